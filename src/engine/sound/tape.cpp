#include "engine/sound/tape.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <utility>

namespace {

constexpr float rate = Tape::rate, turn = 2 * std::numbers::pi_v<float>;
using Mono = std::vector<float>;

struct Noise {
    uint32_t state;
    float operator()() {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return float(state) * 0x1p-31f - 1;
    }
};

size_t samplesOf(float seconds) { return size_t(seconds * rate); }

// How fast something falls to a thousandth in that many seconds.
float fall(float seconds) { return std::pow(.001f, 1 / (seconds * rate)); }

void soften(Mono& m, float start, float end) { // no click where it begins and ends
    size_t in = std::min(samplesOf(start), m.size()), out = std::min(samplesOf(end), m.size());
    for (size_t i = 0; i < in; ++i)
        m[i] *= float(i) / float(in);
    for (size_t i = 0; i < out; ++i)
        m[m.size() - 1 - i] *= float(i) / float(out);
}

// A box of wood or bamboo around the sound: some pitches come out of it stronger.
float body(float pitch) {
    float more = 1;
    for (auto [at, much] : {std::pair{260.f, .5f}, {520.f, .9f}, {1250.f, .7f}, {2900.f, 1.1f}}) {
        float away = std::log2(pitch / at) / .32f;
        more += much * std::exp(-away * away);
    }
    return more;
}

// A string, plucked near its end: its shape goes round, a little duller and weaker each time.
Mono string(const Note& n, float finger, Noise noise) {
    constexpr float dull = .34f;
    float period = rate / n.pitch - dull;
    auto whole = size_t(period - .2f);
    float rest = period - float(whole), tune = (1 - rest) / (1 + rest), sum = 0;
    Mono line(whole), out(samplesOf(std::min(n.length, std::clamp(1100 / n.pitch, 1.2f, 4.f))));
    for (size_t i = 0; i < whole; ++i)
        line[i] = (float(i) < finger * float(whole) ? 1 - finger : -finger) + noise() * .12f;
    float nail = std::clamp(.34f + .6f * n.level, .34f, .8f), soft = 0; // a soft touch is a dull one
    for (int round = 0; round < 2; ++round)
        for (float& x : line)
            x = soft += (x - soft) * nail;
    for (float x : line)
        sum += x / float(whole);
    for (float& x : line)
        x -= sum;
    float keep = std::pow(.001f, 1 / (n.pitch * std::clamp(1500 / n.pitch, 1.5f, 6.f)));
    float last = line.back(), in = last, turned = last, low = 0, band = 0;
    for (size_t i = 0, at = 0; i < out.size(); ++i, at = at + 1 == whole ? 0 : at + 1) {
        float now = line[at], x = keep * ((1 - dull) * now + dull * last);
        last = now;
        turned = tune * x + in - tune * turned;
        in = x;
        line[at] = turned;
        low += .038f * band; // the board below, around 270 Hz
        band += .038f * (now - low - .5f * band);
        out[i] = now + .3f * band;
    }
    float power = 1e-6f; // high strings are as loud as low ones
    size_t first = std::min(out.size(), samplesOf(.12f));
    for (size_t i = 0; i < first; ++i)
        power += out[i] * out[i] / float(first);
    for (float& x : out)
        x *= .34f / std::sqrt(power);
    soften(out, .002f, .3f);
    return out;
}

// Somebody who holds a note.
struct Player {
    float slope;           // of the partials: 1 is a bow's, 2 nearly a whistle
    bool box;              // the sound comes through a body
    float attack, release; // seconds
    float vibrato, slide;  // parts of the pitch: how far it sways, how far below it begins
    float breath;
};

// Nothing stands still in it: it is brighter where it is louder, slides to its pitch, and sways once it has arrived.
Mono held(const Note& n, const Player& p, Noise noise) {
    static constexpr size_t size = 1024;
    std::array<float, size + 1> soft{}, more{};
    for (int k = 1; k <= 20 && float(k) * n.pitch < 9000; ++k) {
        float level = std::pow(float(k), -p.slope) * (p.box ? body(float(k) * n.pitch) / body(n.pitch) : 1);
        float less = level * std::pow(float(k), -1.3f);
        double c = std::cos(turn * float(k) / size), s = std::sin(turn * float(k) / size), x = 0, y = 1;
        for (size_t i = 0; i <= size; ++i) {
            soft[i] += less * float(x);
            more[i] += (level - less) * float(x);
            double next = x * c + y * s;
            y = y * c - x * s;
            x = next;
        }
    }
    Mono out(samplesOf(n.length + p.release));
    float speed = turn * (5 + .5f * noise()) / rate, lean = noise() * .0012f, bend = 1, slide = p.slide;
    float bends = std::pow(n.glide, 1 / (n.length * rate)), arrives = fall(.25f), chiff = 5, calms = fall(.12f);
    float air = 0, low = 0, f = 2 * std::sin(turn / 2 * std::min(n.pitch * 3, 6000.f) / rate),
          hard = .45f + .55f * std::min(n.level, 1.f);
    double phase = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        float t = float(i) / rate, late = std::clamp((t - .22f) * 2.5f, 0.f, 1.f);
        float sway = late > 0 ? std::sin(speed * float(i)) * late : 0;
        phase += n.pitch * bend * (1 + lean + p.vibrato * sway - slide) / rate;
        phase -= std::floor(phase);
        bend *= bends;
        slide *= arrives;
        chiff *= calms;
        float rise = std::min(t / p.attack, 1.f), sink = std::clamp((n.length + p.release - t) / p.release, 0.f, 1.f);
        float loud = rise * rise * (3 - 2 * rise) * sink * sink * (1 + .08f * sway);
        float place = float(phase) * size, part = place - std::floor(place), bright = hard * loud;
        auto at = size_t(place);
        low += f * air;
        air += f * (noise() - low - air);
        out[i] = loud * (soft[at] * (1 - part) + soft[at + 1] * part +
                            bright * (more[at] * (1 - part) + more[at + 1] * part) + air * p.breath * (1 + chiff));
    }
    return out;
}

struct Partial {
    float ratio, level, lasts;
};

// Something struck: partials that fade, the higher ones sooner.
Mono struck(const Note& n, std::initializer_list<Partial> partials, float knock, Noise noise) {
    Mono out(samplesOf(n.length));
    for (auto& p : partials) {
        float level = p.level, less = fall(n.length * p.lasts), phase = 0, step = turn * n.pitch * p.ratio / rate;
        float bend = std::pow(n.glide, 1 / float(out.size()));
        for (float& x : out) {
            x += std::sin(phase) * level;
            phase += step;
            step *= bend;
            level *= less;
        }
    }
    float dull = 0, less = fall(.03f);
    for (float& x : out) {
        dull += (noise() - dull) * .2f;
        x += dull * knock;
        knock *= less;
    }
    soften(out, .002f, n.length * .2f);
    return out;
}

// A drum's skin: its tone falls quickly at first.
Mono drum(const Note& n, Noise noise) {
    Mono out(samplesOf(n.length));
    float phase = 0, level = 1, less = fall(n.length), high = .9f, sink = fall(.12f), dull = 0, knock = .7f,
          quick = fall(.05f);
    for (float& x : out) {
        dull += (noise() - dull) * .12f;
        x = std::sin(phase) * level + .35f * std::sin(phase * 1.59f) * level * level + dull * knock;
        phase += turn * n.pitch * (1 + high) / rate;
        level *= less;
        high *= sink;
        knock *= quick;
    }
    soften(out, .001f, n.length * .3f);
    return out;
}

// Air that is cut: noise around a pitch that glides, coming and going.
Mono wind(const Note& n, Noise noise) {
    Mono out(samplesOf(n.length));
    float low = 0, band = 0, soft = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        float part = float(i) / float(out.size()), swell = std::sin(turn / 2 * std::sqrt(part));
        float f = 2 * std::sin(turn / 2 * n.pitch * std::pow(n.glide, part) / rate);
        low += f * band;
        band += f * (noise() - low - .7f * band);
        soft += (band - soft) * .45f; // without the hiss on top
        out[i] = soft * swell * swell;
    }
    return out;
}

Mono sound(Voice voice, const Note& n, Noise noise) {
    switch (voice) {
    case Voice::Zither: return string(n, .13f, noise);
    case Voice::Flute: return held(n, {1.7f, false, .06f, .14f, .006f, .02f, .05f}, noise);
    case Voice::Fiddle: return held(n, {1.05f, true, .08f, .14f, .009f, .035f, .012f}, noise);
    case Voice::Pad: return held(n, {1.5f, true, .8f, 1.6f, .002f, 0, 0}, noise);
    case Voice::Bass: return string(n, .3f, noise);
    case Voice::Bell:
        return struck(n, {{1, .7f, 1}, {1.003f, .4f, .9f}, {2, .22f, .6f}, {2.76f, .16f, .4f}, {5.4f, .05f, .15f}}, 0,
            noise);
    case Voice::Gong:
        return struck(n,
            {{1, 1, 1}, {1.006f, .7f, .9f}, {1.48f, .6f, .8f}, {2.09f, .5f, .7f}, {2.56f, .4f, .6f}, {3.39f, .35f, .5f},
                {4.1f, .3f, .4f}, {5.3f, .2f, .3f}},
            .4f, noise);
    case Voice::Wood: return struck(n, {{1, 1, 1}, {2.42f, .3f, .4f}}, .5f, noise);
    case Voice::Drum: return drum(n, noise);
    case Voice::Wind: return wind(n, noise);
    }
    return {};
}

// One side of a hall: sound goes round between its walls, and each throws it back to all others.
struct Side {
    struct Line {
        Mono ring;
        size_t at = 0;
        float dull = 0;
        float& next() { return ring[at = at + 1 == ring.size() ? 0 : at + 1]; }
    };
    struct Wall : Line { // moves a little, or single notes would boom
        float away = 0, drift = 0;
        float hears() {
            next();
            away += drift;
            if (away < 0 || away > 40) drift = -drift;
            float part = std::abs(away), whole = std::floor(part);
            size_t i = (at + size_t(whole)) % ring.size(), j = i + 1 == ring.size() ? 0 : i + 1;
            return ring[i] + (ring[j] - ring[i]) * (part - whole);
        }
    };
    Line way; // to the walls
    std::array<Wall, 8> walls;
    std::array<Line, 3> spreads;
    float bass = 0;
    explicit Side(size_t wider) : way{Mono(900 + wider * 9)} {
        constexpr size_t far[] = {1559, 1723, 1867, 2003, 2141, 2273, 2411, 2539}, near[] = {557, 443, 337};
        for (size_t i = 0; i < walls.size(); ++i) {
            walls[i].ring.resize(far[i] + wider);
            walls[i].drift = .0012f + .0002f * float(i);
        }
        for (size_t i = 0; i < spreads.size(); ++i)
            spreads[i].ring.resize(near[i] + wider);
    }
    float operator()(float in) {
        bass += (in - bass) * .03f; // stays outside, or all becomes mud
        float arrived = std::exchange(way.next(), in - bass), out = 0, sum = 0, sign = 1;
        for (auto& l : walls) {
            float x = l.hears();
            l.dull += (x - l.dull) * .55f;
            sum += l.dull;
            out += x * sign;
            sign = -sign;
        }
        for (auto& l : walls)
            l.ring[l.at] = arrived + .84f * (l.dull - sum * (2.f / float(walls.size())));
        for (auto& l : spreads) {
            float& x = l.next();
            float was = x;
            x = out + was * .5f;
            out = was - out * .5f;
        }
        return out * .1f;
    }
};

// Peaks are rounded, never cut: half of what there is belongs to what else sounds.
int16_t rounded(float x) {
    constexpr float straight = .3f, most = .5f;
    float y = std::abs(x), over = (y - straight) / (most - straight);
    return int16_t(std::lrint(std::copysign(over > 0 ? straight + (most - straight) * std::tanh(over) : y, x) * 32767));
}

} // namespace

struct Tape::Hall {
    Side left{0}, right{23};
};

Tape::Tape(uint32_t seed) : hall_(std::make_unique<Hall>()), notes_(seed * 977) {}
Tape::Tape(Tape&&) noexcept = default;
Tape& Tape::operator=(Tape&&) noexcept = default;
Tape::~Tape() = default;

void Tape::play(Voice voice, const Note& n) {
    Mono m = sound(voice, n, {++notes_ * 2654435761u | 1});
    float left = n.level * std::min(1.f, 1 - n.pan), right = n.level * std::min(1.f, 1 + n.pan);
    size_t at = size_t(std::max(n.at, 0.) * rate) * 2;
    sound_.resize(std::max(sound_.size(), at + m.size() * 2));
    for (float x : m) {
        sound_[at++] += x * left;
        sound_[at++] += x * right;
    }
}

void Tape::inHall(size_t samples, float much) {
    for (size_t i = 0; i < samples; i += 2) {
        float l = sound_[i], r = sound_[i + 1];
        sound_[i] += much * hall_->left(l + .3f * r);
        sound_[i + 1] += much * hall_->right(r + .3f * l);
    }
}

std::vector<int16_t> Tape::whole(float echo, float loud) {
    sound_.resize(sound_.size() + size_t(rate * 1.5f) * 2);
    inHall(sound_.size(), echo);
    constexpr size_t moment = size_t(rate) / 5 * 2; // a fifth of a second, both sides
    float most = 1e-6f, bass = 0, sum = 0;
    for (size_t i = 0; i < sound_.size() + moment; ++i) { // ears and small speakers care little for the bass
        float x = i < sound_.size() ? sound_[i] : 0;
        bass += (x - bass) * .012f;
        sum += (x - bass) * (x - bass);
        if (i % moment == moment - 1) {
            most = std::max(most, std::sqrt(sum / moment));
            sum = 0;
        }
    }
    std::vector<int16_t> out(sound_.size());
    std::ranges::transform(sound_, out.begin(), [&](float x) { return rounded(x * loud / most); });
    constexpr int unheard = 16;
    while (out.size() > 2 && std::abs(out.back()) < unheard && std::abs(out[out.size() - 2]) < unheard)
        out.resize(out.size() - 2);
    return out;
}

std::vector<int16_t> Tape::take(double seconds, float echo, float level) {
    size_t samples = size_t(seconds * rate) * 2;
    sound_.resize(std::max(sound_.size(), samples));
    inHall(samples, echo);
    std::vector<int16_t> out(samples);
    std::transform(sound_.begin(), sound_.begin() + long(samples), out.begin(),
        [&](float x) { return rounded(x * level); });
    sound_.erase(sound_.begin(), sound_.begin() + long(samples));
    return out;
}
