#include "engine/sound/score.h"
#include <cmath>
#include <sstream>

static Voice voiceOf(std::string_view name) {
    static constexpr std::pair<std::string_view, Voice> all[] = {{"zither", Voice::Zither}, {"flute", Voice::Flute},
        {"fiddle", Voice::Fiddle}, {"pad", Voice::Pad}, {"bass", Voice::Bass}, {"bell", Voice::Bell},
        {"drum", Voice::Drum}, {"wood", Voice::Wood}, {"wind", Voice::Wind}};
    auto v = std::ranges::find(all, name, &std::pair<std::string_view, Voice>::first);
    return v == std::end(all) ? Voice::Wood : v->second;
}

static std::vector<std::string> words(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

Tape play(const Effect& effect) {
    Tape tape;
    for (auto& line : effect.notes) {
        std::istringstream in(line);
        std::string voice;
        Note n;
        in >> voice >> n.at >> n.pitch >> n.length;
        if (float level; in >> level) n.level = level;
        if (float glide; in >> glide) n.glide = glide;
        tape.play(voiceOf(voice), n);
    }
    tape.echo(effect.echo);
    tape.loudness(effect.loud);
    return tape;
}

namespace {

// Plays one arrangement, bar by bar, onto its tape.
class Band {
public:
    Band(const Arrangement& how, const Tune& tune)
        : how_(how),
          bars_(words(tune.chords)),
          leads_(words(how.leads)),
          eighth_(30. / how.tempo),
          tape_(double(bars_.size() * std::max<size_t>(leads_.size(), 1) * 8) * eighth_) {}

    Tape play(const std::string& melody, const std::atomic<bool>& stop) {
        for (size_t round = 0; round < leads_.size(); ++round) {
            size_t first = round * bars_.size() * 8;
            lead(melody, voiceOf(leads_[round]), first);
            for (size_t bar = 0; bar < bars_.size() && !stop; ++bar) {
                const std::string& chords = bars_[bar];
                size_t each = 8 / chords.size();
                for (size_t i = 0; i < chords.size(); ++i)
                    chord(chords[i] - '1', first + bar * 8 + i * each, each, bar);
            }
        }
        drums();
        if (!stop) tape_.echo(how_.echo);
        tape_.loudness(how_.loud);
        return std::move(tape_);
    }

private:
    float pitch(int step, int octave = 0) const { // step 0 is the key
        static constexpr int scale[] = {0, 2, 4, 5, 7, 9, 11};
        int up = int(std::floor(step / 7.f));
        return 440 * std::exp2(float(how_.key + scale[step - up * 7] + (up + octave) * 12 - 69) / 12);
    }
    double time(size_t eighth) { // nobody plays like a clock
        hand_ = hand_ * 1664525 + 1013904223;
        return double(eighth) * eighth_ + double(hand_ >> 16) * (.012 / 65536);
    }

    void lead(const std::string& melody, Voice voice, size_t at) {
        for (size_t i = 0; i < melody.size();) {
            char c = melody[i++];
            if (c == ' ' || c == '|') continue;
            int step = c - '1';
            size_t length = 1;
            for (; i < melody.size() && std::string_view("',- |").find(melody[i]) != std::string_view::npos; ++i) {
                step += melody[i] == '\'' ? 7 : melody[i] == ',' ? -7 : 0;
                length += melody[i] == '-';
            }
            float accent = at % 8 == 0 ? 1 : at % 4 == 0 ? .92f : .82f;
            float held = voice == Voice::Zither ? .62f : voice == Voice::Flute ? .34f : .24f;
            float lasts = float(length * eighth_) * (voice == Voice::Zither ? 2.5f : .92f);
            if (c != '0') tape_.play(voice, {time(at), pitch(step), lasts, accent * held, 1, .12f});
            at += length;
        }
    }

    void chord(int root, size_t at, size_t eighths, size_t bar) {
        float length = float(eighths * eighth_);
        for (int third : {0, 2, 4}) {
            int step = (root + third) % 7; // all within one octave, so that the chords move little
            float side = float(third - 2) * .35f;
            tape_.play(Voice::Pad,
                {double(at) * eighth_, pitch(step, step > 4 ? -1 : 0), length, .055f * how_.pad, 1, side});
        }
        int low = root > 3 ? root - 7 : root;
        tape_.play(Voice::Bass, {time(at), pitch(low, -1), std::min(length * 1.2f, 2.4f), .3f});
        if (eighths > 4) tape_.play(Voice::Bass, {time(at + 4), pitch(low + (bar % 2 ? 4 : 0), -1), length * .6f, .2f});
        static constexpr int broken[2][8] = {{0, 4, 7, 9, 11, 9, 7, 4}, {0, 4, 7, 11, 9, 7, 9, 4}};
        for (size_t i = 0; i < eighths && how_.strings > 0; ++i)
            tape_.play(Voice::Zither, {time(at + i), pitch(low + broken[bar % 2][i], -1), 1.6f,
                                          (i % 4 ? .17f : .24f) * how_.strings, 1, -.3f + .08f * float(i)});
    }

    void drums() {
        size_t all = bars_.size() * leads_.size() * 8;
        for (size_t i = 0; i < all && !how_.drums.empty(); ++i) {
            char c = how_.drums[i % how_.drums.size()];
            if (c == 'D') tape_.play(Voice::Drum, {time(i), 76, .6f, .5f});
            if (c == 'd') tape_.play(Voice::Drum, {time(i), 112, .3f, .24f, 1, .3f});
            if (c == 'x') tape_.play(Voice::Wood, {time(i), 880, .07f, .09f, 1, -.4f});
        }
    }

    const Arrangement& how_;
    std::vector<std::string> bars_, leads_;
    double eighth_; // in seconds
    Tape tape_;
    uint32_t hand_ = 1;
};

} // namespace

Tape play(const Arrangement& how, const Tune& tune, const std::atomic<bool>& stop) {
    return Band(how, tune).play(tune.melody, stop);
}
