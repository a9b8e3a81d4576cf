#include "engine/sound/tape.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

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

// A string, plucked near its end: its shape goes round, a little duller and weaker each time.
Mono string(const Note& n, Noise noise) {
    constexpr float dull = .4f, finger = .14f;
    float period = rate / n.pitch - dull;
    auto whole = size_t(period - .2f);
    float rest = period - float(whole), tune = (1 - rest) / (1 + rest), soft = 0, sum = 0;
    Mono line(whole), out(samplesOf(std::min(n.length, std::clamp(1100 / n.pitch, 1.2f, 4.f))));
    for (size_t i = 0; i < whole; ++i) {
        float part = std::fmod(float(i) / float(whole) + finger / 2, 1.f); // from rest
        soft += (noise() - soft) * .3f;
        line[i] = (part < finger ? part / finger : (1 - part) / (1 - finger)) * 2 - 1 + soft * .25f;
        sum += line[i];
    }
    for (float& x : line)
        x -= sum / float(whole);
    float keep = std::pow(.001f, 1 / (n.pitch * std::clamp(1500 / n.pitch, 1.5f, 6.f)));
    float last = line.back(), in = last, turned = last;
    for (size_t i = 0, at = 0; i < out.size(); ++i, at = at + 1 == whole ? 0 : at + 1) {
        float now = line[at], x = keep * ((1 - dull) * now + dull * last);
        last = now;
        turned = tune * x + in - tune * turned;
        in = x;
        line[at] = turned;
        out[i] = now;
    }
    soften(out, .003f, .3f);
    return out;
}

struct Blown {
    std::array<float, 8> partials;
    float attack, release, vibrato, breath;
};

// A voice that is held: partials, a vibrato that comes late, a little breath.
Mono held(const Note& n, const Blown& b, Noise noise) {
    static constexpr size_t size = 2048;
    std::array<float, size + 1> wave{};
    for (size_t k = 0; k < b.partials.size(); ++k)
        if (float(k + 1) * n.pitch < rate * .4f)
            for (size_t i = 0; i <= size; ++i)
                wave[i] += b.partials[k] * std::sin(turn * float(k + 1) * float(i) / size);
    Mono out(samplesOf(n.length + b.release));
    double phase = 0;
    float air = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        float t = float(i) / rate;
        float sway = std::sin(turn * 5.1f * t) * b.vibrato * std::clamp((t - .2f) * 2.5f, 0.f, 1.f);
        phase += n.pitch * (1 + sway) * std::pow(n.glide, t / n.length) / rate;
        phase -= std::floor(phase);
        float place = float(phase) * size, part = place - std::floor(place);
        auto at = size_t(place);
        air += (noise() - air) * .25f;
        out[i] = wave[at] * (1 - part) + wave[at + 1] * part + air * b.breath;
        float rise = std::min(t / b.attack, 1.f), sink = std::clamp((n.length + b.release - t) / b.release, 0.f, 1.f);
        out[i] *= rise * rise * (3 - 2 * rise) * sink * sink;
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
    float phase = 0, level = 1, less = fall(n.length), high = .9f, sink = fall(.12f), dull = 0, knock = 1.2f,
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
    float low = 0, band = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        float part = float(i) / float(out.size()), swell = std::sin(turn / 2 * std::sqrt(part));
        float f = 2 * std::sin(turn / 2 * n.pitch * std::pow(n.glide, part) / rate);
        low += f * band;
        band += f * (noise() - low - .7f * band);
        out[i] = band * swell * swell;
    }
    return out;
}

Mono sound(Voice voice, const Note& n, Noise noise) {
    switch (voice) {
    case Voice::Zither: return string(n, noise);
    case Voice::Flute: return held(n, {{1, .32f, .16f, .05f, .02f}, .07f, .16f, .005f, .05f}, noise);
    case Voice::Fiddle: return held(n, {{1, .62f, .42f, .3f, .16f, .1f, .06f, .03f}, .09f, .14f, .007f, .02f}, noise);
    case Voice::Pad: return held(n, {{1, .4f, .2f, .1f, .05f, .02f}, .9f, 1.4f, .002f, 0}, noise);
    case Voice::Bass: return struck(n, {{1, 1, 1}, {2, .4f, .6f}, {3, .12f, .3f}}, .1f, noise);
    case Voice::Bell: return struck(n, {{1, 1, 1}, {2, .22f, .6f}, {2.76f, .18f, .4f}, {5.4f, .05f, .15f}}, 0, noise);
    case Voice::Wood: return struck(n, {{1, 1, 1}, {2.42f, .3f, .4f}}, .5f, noise);
    case Voice::Drum: return drum(n, noise);
    case Voice::Wind: return wind(n, noise);
    }
    return {};
}

// One side of a hall: sound that goes round in lines of different lengths.
struct Hall {
    struct Line {
        Mono ring;
        size_t at = 0;
        float dull = 0;
        float& next() { return ring[at = at + 1 == ring.size() ? 0 : at + 1]; }
    };
    std::vector<Line> rounds, spreads;
    explicit Hall(size_t wider) {
        for (size_t length : {1129, 1201, 1283, 1367, 1433, 1511})
            rounds.push_back({Mono(length + wider)});
        for (size_t length : {557, 443, 337})
            spreads.push_back({Mono(length + wider)});
    }
    float operator()(float in) {
        float out = 0;
        for (auto& l : rounds) {
            float& x = l.next();
            out += x;
            l.dull += (x - l.dull) * .6f;
            x = in + l.dull * .8f;
        }
        for (auto& l : spreads) {
            float& x = l.next();
            float was = x;
            x = out + was * .5f;
            out = was - out * .5f;
        }
        return out * .12f;
    }
};

} // namespace

void Tape::play(Voice voice, const Note& n) {
    if (loop_ && sound_.empty()) return;
    Mono m = sound(voice, n, {++notes_ * 2654435761u | 1});
    float left = n.level * std::min(1.f, 1 - n.pan), right = n.level * std::min(1.f, 1 + n.pan);
    size_t at = size_t(std::max(n.at, 0.) * rate) * 2;
    for (float x : m) {
        if (at >= sound_.size()) {
            if (loop_)
                at %= sound_.size();
            else
                sound_.resize(at + 2);
        }
        sound_[at++] += x * left;
        sound_[at++] += x * right;
    }
}

void Tape::echo(float much) {
    Hall left(0), right(23);
    if (!loop_) sound_.resize(sound_.size() + size_t(rate) * 2);
    if (loop_) { // the hall is still full of the end when the loop begins again
        for (size_t i = sound_.size() - std::min(sound_.size(), size_t(rate) * 6); i < sound_.size(); i += 2) {
            left(sound_[i]);
            right(sound_[i + 1]);
        }
    }
    for (size_t i = 0; i < sound_.size(); i += 2) {
        float l = left(sound_[i]), r = right(sound_[i + 1]);
        sound_[i] += much * l;
        sound_[i + 1] += much * r;
    }
}

void Tape::loudness(float want) {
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
    for (float& x : sound_) {
        x *= want / most;
        // peaks are rounded, never cut
        if (std::abs(x) > .6f) x = std::copysign(.6f + .35f * std::tanh((std::abs(x) - .6f) / .35f), x);
    }
    while (!loop_ && sound_.size() > 2 && std::abs(sound_.back()) < 3e-4f) {
        sound_.pop_back();
        sound_.pop_back();
    }
}

std::vector<int16_t> Tape::samples() const {
    std::vector<int16_t> out(sound_.size());
    std::ranges::transform(sound_, out.begin(),
        [](float x) { return int16_t(std::lrint(std::clamp(x, -1.f, 1.f) * 32767)); });
    return out;
}
