#include "engine/sound/score.h"
#include <cmath>
#include <numbers>
#include <sstream>

static Voice voiceOf(std::string_view name) {
    static constexpr std::pair<std::string_view, Voice> all[] = {{"zither", Voice::Zither}, {"flute", Voice::Flute},
        {"fiddle", Voice::Fiddle}, {"pad", Voice::Pad}, {"bass", Voice::Bass}, {"bell", Voice::Bell},
        {"gong", Voice::Gong}, {"drum", Voice::Drum}, {"wood", Voice::Wood}, {"wind", Voice::Wind}};
    auto v = std::ranges::find(all, name, &std::pair<std::string_view, Voice>::first);
    return v == std::end(all) ? Voice::Wood : v->second;
}

static float pitchOf(const std::string& name) { // "F#5", or a number of Hz
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
    if (name.size() < 2 || name[0] < 'A' || name[0] > 'G') return std::strtof(name.c_str(), nullptr);
    int tone = steps[name[0] - 'A'] + (name[1] == '#') + (name.back() - '0') * 12;
    return 440 * std::exp2(float(tone - 57) / 12);
}

static std::vector<std::string> words(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

std::vector<int16_t> play(const Effect& effect, uint32_t version) {
    Tape tape(version);
    float other = 1 + effect.vary * (float(version % 4) / 1.5f - 1);
    for (auto& line : effect.notes) {
        std::istringstream in(line);
        std::string voice, pitch;
        Note n;
        in >> voice >> n.at >> pitch >> n.length;
        n.pitch = pitchOf(pitch) * other;
        if (float level; in >> level) n.level = level;
        if (float glide; in >> glide) n.glide = glide;
        tape.play(voiceOf(voice), n);
    }
    return tape.whole(effect.echo, effect.loud);
}

// --- the band ---

namespace {

struct Sign { // a note of a melody
    size_t at, length;
    int step;
};

std::vector<Sign> read(const std::string& melody) {
    std::vector<Sign> all;
    size_t at = 0;
    for (char c : melody) {
        if (c >= '0' && c <= '7') all.push_back({at++, 1, c == '0' ? -99 : c - '1'});
        if (c == '-' && !all.empty()) {
            ++at;
            ++all.back().length;
        }
        if (c == '\'') all.back().step += 7;
        if (c == ',') all.back().step -= 7;
    }
    std::erase_if(all, [](auto& s) { return s.step < -50; });
    return all;
}

float heldBy(Voice voice) {
    return voice == Voice::Zither ? .5f : voice == Voice::Bell ? .3f : voice == Voice::Flute ? .19f : .14f;
}

} // namespace

std::vector<int16_t> Band::next(const std::atomic<bool>& stop) {
    auto part = how_.parts.empty() ? std::vector<std::string>{""} : words(how_.parts[played_++ % how_.parts.size()]);
    auto tune = tunes_.find(part[0]);
    if (tune == tunes_.end()) return std::vector<int16_t>(size_t(Tape::rate) * 2);
    auto bars = words(tune->second.chords);
    full_ = part.size() > 2 ? 1.1f : part.size() > 1 ? 1 : 1.3f;
    figure_ = chance(4);
    if (part.size() > 1) lead(tune->second.melody, voiceOf(part[1]));
    if (part.size() > 2) below(tune->second.melody, voiceOf(part[2]));
    for (size_t bar = 0; bar < bars.size() && !stop; ++bar) {
        size_t each = 8 / bars[bar].size();
        for (size_t i = 0; i < bars[bar].size(); ++i)
            chord(bars[bar][i] - '1', bar * 8 + i * each, each, bar);
    }
    size_t eighths = bars.size() * 8;
    if (how_.strings > 0 && chance(2)) sweep(eighths);
    drums(eighths);
    return tape_.take(double(eighths) * 30 / how_.tempo, how_.echo, how_.loud);
}

float Band::pitch(int step, int octave) const { // step 0 is the key
    static constexpr int scale[] = {0, 2, 4, 5, 7, 9, 11};
    int up = int(std::floor(float(step) / 7.f));
    return 440 * std::exp2(float(how_.key + scale[step - up * 7] + (up + octave) * 12 - 69) / 12);
}

uint32_t Band::chance(uint32_t of) {
    hand_ = hand_ * 1664525 + 1013904223;
    return (hand_ >> 16) % of;
}

double Band::time(size_t eighth) { // nobody plays like a clock
    return double(eighth) * 30 / how_.tempo + double(chance(1000)) * .000014;
}

void Band::lead(const std::string& melody, Voice voice) {
    double eighth = 30. / how_.tempo;
    for (auto& s : read(melody)) {
        float accent = s.at % 8 == 0 ? 1 : s.at % 4 == 0 ? .92f : .82f;
        float arch =
            .82f + .18f * std::sin(std::numbers::pi_v<float> * float(s.at % 32) / 32); // a phrase rises and sinks
        float level = heldBy(voice) * accent * arch;
        bool plucked = voice == Voice::Zither || voice == Voice::Bell;
        double at = time(s.at), lasts = double(s.length) * eighth * (plucked ? 2.5 : .94);
        if (s.length > 1 && !plucked && chance(4) == 0) { // comes from the tone above
            tape_.play(voice, {at, pitch(s.step + 1), .07f, level * .7f, 1, .15f});
            at += .07;
            lasts -= .07;
        }
        tape_.play(voice, {at, pitch(s.step), float(lasts), level, 1, .15f});
        if (plucked && s.length > 3) tape_.play(voice, {time(s.at + 2), pitch(s.step, -1), 2, level * .4f, 1, .3f});
    }
}

// The second voice: tones of the scale of five, a third to a sixth below, only where the melody rests a little.
void Band::below(const std::string& melody, Voice voice) {
    static constexpr int under[] = {-3, -3, -2, -2, -2, -3, -2}; // 1 has 5, 2 has 6, 3 has 1, 5 has 3, 6 has 3
    for (auto& s : read(melody))
        if (s.length > 1)
            tape_.play(voice, {time(s.at) + .01, pitch(s.step + under[(s.step + 14) % 7]),
                                  float(s.length) * 28 / how_.tempo, heldBy(voice) * .55f, 1, -.35f});
}

void Band::chord(int root, size_t at, size_t eighths, size_t bar) {
    float length = float(eighths) * 30 / how_.tempo;
    for (int third : {0, 2, 4}) {
        int step = (root + third) % 7; // all within one octave, so that the chords move little
        for (float side : {-.8f, .8f}) // two players for each, never quite together
            tape_.play(Voice::Pad, {double(at) * 30 / how_.tempo, pitch(step, step > 4 ? -1 : 0) * (1 + side * .0028f),
                                       length, .021f * how_.pad, 1, side});
    }
    int low = root > 3 ? root - 7 : root;
    tape_.play(Voice::Bass, {time(at), pitch(low, -1), std::min(length * 1.2f, 2.4f), .26f * full_});
    if (eighths > 4)
        tape_.play(Voice::Bass, {time(at + 4), pitch(low + (bar % 2 ? 4 : 0), -1), length * .6f, .18f * full_});
    static constexpr int broken[][8] = {{0, 4, 7, 9, 11, 9, 7, 4}, {0, 4, 7, 11, 9, 7, 9, 4},
        {0, -9, 4, 7, 9, -9, 7, 4}, {0, 4, 9, 7, 11, -9, 9, 7}, {0, 7, 4, 9, -9, 7, 11, 9}}; // -9 is a rest
    for (size_t i = 0; i < eighths && how_.strings > 0; ++i)
        if (int step = broken[(figure_ + bar % 2) % 5][i]; step > -9)
            tape_.play(Voice::Zither, {time(at + i), pitch(low + step, -1), 1.8f,
                                          (i % 4 ? .2f : .27f) * how_.strings * full_, 1, -.6f + .14f * float(i)});
}

// All strings from low to high, into the next part.
void Band::sweep(size_t end) {
    static constexpr int five[] = {-3, -2, 0, 1, 2, 4, 5, 7, 8, 9};
    for (size_t i = 0; i < std::size(five); ++i)
        tape_.play(Voice::Zither, {double(end) * 30 / how_.tempo - .055 * double(std::size(five) - i), pitch(five[i]),
                                      1.2f, (.07f + .012f * float(i)) * how_.strings, 1, -.5f + .1f * float(i)});
}

void Band::drums(size_t eighths) {
    for (size_t i = 0; i < eighths && !how_.drums.empty(); ++i) {
        char c = how_.drums[beats_++ % how_.drums.size()];
        float hand = .85f + .15f * float(chance(100)) / 100;
        if (c == 'G') tape_.play(Voice::Gong, {time(i), 98, 4, .2f, .97f, -.2f});
        if (c == 'D') tape_.play(Voice::Drum, {time(i), 76, .6f, .42f * hand, 1, -.1f});
        if (c == 'd') tape_.play(Voice::Drum, {time(i), 112, .3f, .22f * hand, 1, .35f});
        if (c == 'x') tape_.play(Voice::Wood, {time(i), 880, .07f, .08f * hand, 1, -.5f});
        if (c == 'c')
            for (int chirp : {0, 1, 2})
                tape_.play(Voice::Bell, {time(i) + chirp * .045, 4300, .05f, .03f * hand, 1, .7f});
    }
}
