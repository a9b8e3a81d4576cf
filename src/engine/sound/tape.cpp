#include "engine/sound/tape.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <span>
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
        return float(int32_t(state)) * 0x1p-31f;
    }
};

size_t samplesOf(float seconds) { return size_t(std::max(seconds, 0.f) * rate); }

// Factor per sample with which something fades to a thousandth in this time.
float fall(float seconds) { return std::pow(.001f, 1 / (seconds * rate)); }

// Factor of a low-pass filter for this pitch.
float upTo(float pitch) { return 1 - std::exp(-turn * pitch / rate); }

void soften(Mono& m, float start, float end) { // fades in and out to avoid clicks
    size_t in = std::min(samplesOf(start), m.size()), out = std::min(samplesOf(end), m.size());
    for (size_t i = 0; i < in; ++i)
        m[i] *= float(i) / float(in);
    for (size_t i = 0; i < out; ++i)
        m[m.size() - 1 - i] *= float(i) / float(out);
}

struct Line {
    Mono ring;
    size_t at = 0;
    explicit Line(size_t length = 1) : ring(length) {}
    float& next() { return ring[at = at + 1 == ring.size() ? 0 : at + 1]; }
    float before(size_t samples) const { return ring[(at + ring.size() - samples) % ring.size()]; }
};

// An all-pass filter: keeps the volume of all pitches but spreads them in time.
float spread(Line& line, float x) {
    float& place = line.next();
    const float was = place;
    place = x + .62f * was;
    return was - .62f * place;
}

// The body of an instrument makes some pitches louder.
struct Peak {
    float pitch, much, wide; // octaves
};
constexpr Peak box[] = {{280, .6f, .3f}, {480, .8f, .3f}, {1150, .5f, .4f}, {2700, 1.3f, .5f}, {5200, .5f, .5f}};
constexpr Peak brass[] = {{430, 2, .6f}, {1150, .9f, .5f}};
constexpr Peak mouth[] = {{520, 3, .35f}, {950, 2, .3f}, {2700, 1.4f, .25f}, {3600, .8f, .25f}};

float through(std::span<const Peak> peaks, float pitch) {
    float more = 1;
    for (auto& p : peaks) {
        float away = std::log2(pitch / p.pitch) / p.wide;
        more += p.much * std::exp(-away * away);
    }
    return more;
}

// A plucked string: its shape runs round and round, each time a little duller and weaker.
struct Pluck {
    float where, nail; // where: where it is plucked, as a part of its length; nail: how hard the finger is, from 0 to 1
    float rings;       // seconds at 440 Hz
};

Mono plucked(const Note& n, const Pluck& how, Noise noise) {
    const float dull = .28f, period = rate / n.pitch - dull, force = std::clamp(n.force, 0.f, 1.f);
    auto whole = size_t(period - .2f);
    float rest = period - float(whole), tune = (1 - rest) / (1 + rest), sum = 0;
    const float rings = how.rings * std::clamp(std::sqrt(440 / n.pitch), .6f, 2.f);
    Mono line(whole), out(samplesOf(std::min(n.length, rings)));
    for (size_t i = 0; i < whole; ++i)
        line[i] = (float(i) < how.where * float(whole) ? 1 - how.where : -how.where) + noise() * .1f * how.nail;
    const float touch = upTo((900 + 5200 * how.nail) * (.14f + force * (.35f + force))); // dull when played softly
    float soft = 0;
    for (int round = 0; round < 2; ++round)
        for (float& x : line)
            x = soft += (x - soft) * touch;
    for (float x : line)
        sum += x / float(whole);
    for (float& x : line)
        x -= sum;
    const float keep = std::pow(.001f, 1 / (n.pitch * rings * 1.3f));
    const float knock = how.nail * (.25f + .4f * force), dies = fall(.03f);
    Line near(13), far(31); // reflections from the wood under the string
    float last = line.back(), in = last, turned = last, low = 0, band = 0, nail = knock, scratch = 0;
    for (size_t i = 0, at = 0; i < out.size(); ++i, at = at + 1 == whole ? 0 : at + 1) {
        float now = line[at], x = keep * ((1 - dull) * now + dull * last);
        last = now;
        turned = tune * x + in - tune * turned;
        in = x;
        line[at] = turned;
        low += .034f * band; // resonance of the board at about 240 Hz
        band += .034f * (now - low - .5f * band);
        scratch += .5f * (noise() - scratch);
        out[i] = spread(far, spread(near, now + .35f * band + nail * scratch));
        nail *= dies;
    }
    float power = 1e-6f; // makes high strings as loud as low ones
    size_t first = std::min(out.size(), samplesOf(.12f));
    for (size_t i = 0; i < first; ++i)
        power += out[i] * out[i] / float(first);
    for (float& x : out)
        x *= .34f / std::sqrt(power);
    soften(out, .0015f, std::min(.3f, n.length * .4f));
    return out;
}

// One or several players who hold a note.
struct Player {
    float slope;  // how quickly the partials get weaker: 1 like a bowed string, 2 almost like a whistle
    float softer; // added to slope when played softly
    std::span<const Peak> around;
    float attack, release; // seconds
    float vibrato, slide;  // as parts of the pitch: how far it varies, and how far below it begins
    float breath;
    float lively; // how much the partials change with the vibrato: wood has hundreds of small resonances
    int players = 1;
};

// One period of the sound: played softly, the difference when played strongly, and the difference when the vibrato goes
// up.
struct Wave {
    static constexpr size_t size = 1024;
    std::array<float, size + 1> soft{}, more{}, sways{};

    Wave(const Player& p, float pitch) {
        float all = 0;
        constexpr int most = 48;
        constexpr float highest = 11000;
        for (int k = 1; k <= most && float(k) * pitch < highest; ++k) {
            const float body = p.around.empty() ? 1 : through(p.around, float(k) * pitch);
            const float hard = std::pow(float(k), -p.slope) * body, less = hard * std::pow(float(k), -p.softer);
            const float moves = (hard + less) / 2 * p.lively * std::sin(turn * 7.3f * std::log2(float(k) * pitch));
            all += hard * hard;
            const double c = std::cos(turn * float(k) / size), s = std::sin(turn * float(k) / size);
            double x = std::sin(float(k * k)), y = std::cos(float(k * k)); // so that their peaks don't add up
            for (size_t i = 0; i <= size; ++i) {
                soft[i] += less * float(x);
                more[i] += (hard - less) * float(x);
                sways[i] += moves * float(x);
                const double next = x * c + y * s;
                y = y * c - x * s;
                x = next;
            }
        }
        for (size_t i = 0; i <= size; ++i) { // equally loud at all pitches
            soft[i] /= std::sqrt(all);
            more[i] /= std::sqrt(all);
            sways[i] /= std::sqrt(all);
        }
    }
};

// A held note. It is brighter where it is louder, slides up to its pitch, and then begins its vibrato.
Mono held(const Note& n, const Player& p, Noise noise) {
    const Wave wave(p, n.pitch);
    struct One {
        uint32_t phase, step;
        float speed, sway, lean, drift;
    };
    std::array<One, 4> all{};
    for (One& one : std::span(all).first(size_t(p.players))) {
        const float apart = p.players > 1 ? .0035f : .0012f;
        one = {noise.state, 0, turn * (5.1f + .7f * noise()) / rate, noise() * 3, noise() * apart, 0};
        noise();
    }
    // Short notes start and end faster.
    const float attack = std::min(p.attack, n.length * .35f), release = std::min(p.release, .05f + n.length * .6f);
    const float slide = p.slide * std::min(1.f, n.length * 2);
    Mono out(samplesOf(n.length + release));
    const float force = std::clamp(n.force, 0.f, 1.f), share = 1 / std::sqrt(float(p.players));
    const float airy = upTo(std::min(n.pitch * 5, 7000.f)), deep = upTo(n.pitch * 1.5f);
    float loud = 0, air = 0, under = 0;
    constexpr size_t few = 32; // samples after which everything but the wave itself is updated
    for (size_t from = 0; from < out.size(); from += few) {
        const size_t to = std::min(from + few, out.size());
        const float t = float(to) / rate, late = std::clamp((t - .25f) * 2.2f, 0.f, 1.f);
        const float rise = std::min(t / attack, 1.f);
        const float sink = std::clamp((n.length + release - t) / release, 0.f, 1.f);
        const float swell = 1 + .16f * force * std::sin(turn / 2 * std::min(t / std::max(n.length, .3f), 1.f));
        const float bend = std::pow(n.glide, t / n.length) * (1 - slide * std::exp(-t * 28));
        const float next = rise * rise * (3 - 2 * rise) * sink * sink * swell;
        const float each = (next - loud) / float(to - from);
        const float bright = (.15f + .85f * force) * next, blown = p.breath * (1 + 4 * std::exp(-t * 45));
        for (One& one : std::span(all).first(size_t(p.players))) {
            const float sway = std::sin(one.speed * float(to) + one.sway) * late;
            one.drift += .03f * (noise() * .0012f - one.drift);
            const float pitch = n.pitch * bend * (1 + one.lean + one.drift + p.vibrato * sway);
            one.step = uint32_t(pitch / rate * 0x1p32f);
            const float at = loud * share * (1 + .07f * sway), up = each * share;
            float now = at;
            for (size_t i = from; i < to; ++i, one.phase += one.step, now += up) {
                const size_t place = one.phase >> 22;
                const float part = float(one.phase & 0x3fffff) * 0x1p-22f;
                const float a = wave.soft[place] + bright * wave.more[place] + sway * wave.sways[place];
                const float b = wave.soft[place + 1] + bright * wave.more[place + 1] + sway * wave.sways[place + 1];
                out[i] += now * (a + (b - a) * part);
            }
        }
        if (p.breath > 0) {
            float now = loud * blown;
            for (size_t i = from; i < to; ++i, now += each * blown) {
                air += airy * (noise() - air);
                under += deep * (air - under);
                out[i] += now * (air - under);
            }
        }
        loud = next;
    }
    return out;
}

struct Partial {
    float ratio, level, lasts;
    float rises = 0; // seconds until it reaches its full level
};

// A sound that is struck: partials that fade, the higher ones sooner and stronger after a harder blow.
Mono struck(const Note& n, std::span<const Partial> partials, float knock, Noise noise) {
    Mono out(samplesOf(n.length));
    const float bright = .6f + .8f * std::clamp(n.force, 0.f, 1.f);
    for (auto& p : partials) {
        if (n.pitch * p.ratio > rate * .45f) continue;
        const float less = fall(n.length * p.lasts), bend = std::pow(n.glide, 1 / float(out.size()));
        float x = 0, y = p.level * std::pow(bright, std::log2(p.ratio)), step = turn * n.pitch * p.ratio / rate;
        constexpr size_t few = 64;
        for (size_t from = 0; from < out.size(); from += few, step *= std::pow(bend, float(few))) {
            const float c = std::cos(step) * less, s = std::sin(step) * less;
            const float in = p.rises > 0 ? std::min(1.f, float(from) / rate / p.rises) : 1;
            for (size_t i = from; i < std::min(from + few, out.size()); ++i) {
                out[i] += x * in;
                const float next = x * c + y * s;
                y = y * c - x * s;
                x = next;
            }
        }
    }
    float dull = 0, less = fall(.03f);
    for (float& x : out) {
        dull += (noise() - dull) * .35f;
        x += dull * knock;
        knock *= less;
    }
    soften(out, .001f, n.length * .2f);
    return out;
}

constexpr Partial bell[] = {{1, .7f, 1}, {1.003f, .4f, .9f}, {2, .25f, .6f}, {2.76f, .26f, .4f}, {5.4f, .15f, .15f},
    {8.9f, .08f, .06f}};
constexpr Partial wood[] = {{1, 1, 1}, {2.42f, .35f, .4f}, {4.6f, .12f, .2f}};
// Its high partials come later than the blow.
constexpr Partial gong[] = {{1, 1, 1}, {1.006f, .7f, .9f}, {1.48f, .6f, .8f}, {2.09f, .5f, .7f}, {2.56f, .45f, .6f},
    {3.39f, .4f, .55f, .05f}, {4.1f, .35f, .5f, .08f}, {5.43f, .3f, .45f, .12f}, {6.8f, .26f, .4f, .15f},
    {8.21f, .24f, .36f, .18f}, {10.3f, .2f, .32f, .2f}, {12.9f, .17f, .3f, .22f}, {16.1f, .14f, .26f, .24f},
    {20.7f, .1f, .22f, .25f}};

// A drum: its pitch falls quickly at first. Small loudspeakers mostly play the click of the stick, which a soft blow
// does not have.
Mono drum(const Note& n, Noise noise) {
    Mono out(samplesOf(n.length));
    const float less = fall(n.length * .9f), sink = fall(.1f), quick = fall(.16f), stick = fall(.035f);
    const float force = .5f + .5f * std::clamp(n.force, 0.f, 1.f);
    const float bends = std::pow(n.glide, 1 / float(out.size()));
    float phase = 0, level = 1, high = .8f * force, dull = 0, sharp = 0, skin = 1.1f * force,
          tap = std::pow(force, 4.f);
    float pitch = n.pitch;
    const float low = upTo(n.pitch * 9), all = upTo(5000);
    for (float& x : out) {
        const float any = noise();
        dull += (any - dull) * low;
        sharp += (any - sharp) * all;
        x = (std::sin(phase) + .3f * level * std::sin(phase * 3)) * level +
            .45f * std::sin(phase * 1.59f) * level * level * level +
            (.5f * std::sin(phase * 2.3f) + .35f * std::sin(phase * 3.6f) + dull) * skin + sharp * tap;
        phase += turn * pitch * (1 + high) / rate;
        pitch *= bends;
        level *= less;
        high *= sink;
        skin *= quick;
        tap *= stick;
    }
    soften(out, .0008f, n.length * .3f);
    return out;
}

// Grains in a gourd; a long note sounds like the rim of a cymbal.
Mono shaker(const Note& n, Noise noise) {
    Mono out(samplesOf(n.length));
    const float less = fall(n.length), cut = upTo(n.pitch), top = upTo(11000);
    float low = 0, under = 0, soft = 0, level = 1;
    for (float& x : out) {
        low += (noise() - low) * top;
        under += (low - under) * cut;
        soft += (low - under - soft) * cut;
        x = (low - under - soft) * level;
        level *= less;
    }
    soften(out, std::min(.012f, n.length * .2f), n.length * .3f);
    return out;
}

// A gust: noise around a gliding pitch that gets louder and then quieter.
Mono wind(const Note& n, Noise noise) {
    Mono out(samplesOf(n.length));
    float low = 0, band = 0, soft = 0, f = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        const float part = float(i) / float(out.size()), swell = std::sin(turn / 2 * std::sqrt(part));
        if (i % 32 == 0) f = 2 * std::sin(turn / 2 * std::min(n.pitch * std::pow(n.glide, part) / rate, .16f));
        low += f * band;
        band += f * (noise() - low - .7f * band);
        soft += (band - soft) * .6f; // removes the highest pitches
        out[i] = soft * swell * swell;
    }
    return out;
}

// slope, softer, around, attack, release, vibrato, slide, breath, lively, players
constexpr Player flute{1.55f, .9f, {}, .05f, .12f, .006f, .018f, .09f, .25f};
constexpr Player fiddle{1.05f, .75f, box, .07f, .14f, .009f, .03f, .02f, .4f};
constexpr Player strings{1.1f, .8f, box, .16f, .4f, .0045f, .004f, .02f, .3f, 3};
constexpr Player choir{1.3f, .5f, mouth, .28f, .6f, .007f, .012f, .06f, .2f, 3};
constexpr Player horn{1.35f, 1.3f, brass, .06f, .18f, .003f, .015f, .006f, .1f, 2};

Mono sound(Voice voice, const Note& n, Noise noise) {
    switch (voice) {
    case Voice::Zither: return plucked(n, {.11f, .85f, 2.6f}, noise);
    case Voice::Harp: return plucked(n, {.38f, .35f, 2.8f}, noise);
    case Voice::Bass: return plucked(n, {.27f, .3f, 1.6f}, noise);
    case Voice::Flute: return held(n, flute, noise);
    case Voice::Fiddle: return held(n, fiddle, noise);
    case Voice::Strings: return held(n, strings, noise);
    case Voice::Choir: return held(n, choir, noise);
    case Voice::Horn: return held(n, horn, noise);
    case Voice::Bell: return struck(n, bell, .06f, noise);
    case Voice::Gong: return struck(n, gong, .5f, noise);
    case Voice::Wood: return struck(n, wood, .5f, noise);
    case Voice::Drum: return drum(n, noise);
    case Voice::Shaker: return shaker(n, noise);
    case Voice::Wind: return wind(n, noise);
    }
    return {};
}

} // namespace

// Echoes: first from the nearest walls, then from all of them again and again, each time duller.
struct Tape::Hall {
    struct Wall : Line { // its distance changes a little, or single notes would boom
        float keeps, dull = 0, away = 0, drift;
        Wall(size_t far)
            : Line(far), keeps(std::pow(10.f, -3 * float(far) / (rate * lasts))), drift(7e-7f * float(far)) {}
        float hears() {
            next();
            away += drift;
            if (away < 0 || away > 24) drift = -drift;
            const float whole = std::floor(std::abs(away)), part = std::abs(away) - whole;
            const size_t i = (at + size_t(whole)) % ring.size(), j = i + 1 == ring.size() ? 0 : i + 1;
            return ring[i] + (ring[j] - ring[i]) * part;
        }
    };
    static constexpr float lasts = 2.1f; // seconds
    Line left{2048}, right{2048};
    std::array<Line, 4> spreads{Line(149), Line(397), Line(173), Line(421)};
    std::array<Wall, 8> walls{1741, 2069, 2411, 2753, 3083, 3461, 3847, 4211};
    float bassLeft = 0, bassRight = 0;

    std::pair<float, float> operator()(float l, float r) {
        constexpr float bass = .028f; // low pitches get no echo, or everything sounds muddy
        left.next() = l - (bassLeft += (l - bassLeft) * bass);
        right.next() = r - (bassRight += (r - bassRight) * bass);
        const float nearLeft = .5f * left.before(419) - .42f * right.before(691) + .33f * left.before(1153);
        const float nearRight = .5f * right.before(467) - .42f * left.before(743) + .33f * right.before(1039);
        const float inLeft = spread(spreads[1], spread(spreads[0], left.before(880)));
        const float inRight = spread(spreads[3], spread(spreads[2], right.before(880)));
        std::array<float, 8> x;
        float sum = 0;
        for (size_t i = 0; i < x.size(); ++i) {
            Wall& w = walls[i];
            w.dull += (w.hears() * w.keeps - w.dull) * .7f;
            sum += x[i] = w.dull;
        }
        for (size_t i = 0; i < x.size(); ++i)
            walls[i].ring[walls[i].at] = x[i] - sum * .25f + (i % 2 ? inRight : inLeft);
        return {.32f * nearLeft + .28f * (x[0] - x[2] + x[4] - x[6] + .5f * (x[1] + x[3] - x[5] - x[7])),
            .32f * nearRight + .28f * (x[1] - x[3] + x[5] - x[7] + .5f * (x[0] + x[2] - x[4] - x[6]))};
    }
};

// Rounds loud peaks instead of cutting them. Half of the range is left for other sounds.
static int16_t rounded(float x) {
    constexpr float straight = .3f, most = .5f;
    float y = std::abs(x), over = (y - straight) / (most - straight);
    return int16_t(std::lrint(std::copysign(over > 0 ? straight + (most - straight) * std::tanh(over) : y, x) * 32767));
}

Tape::Tape(uint32_t seed) : hall_(std::make_unique<Hall>()), notes_(seed * 977) {}
Tape::Tape(Tape&&) noexcept = default;
Tape& Tape::operator=(Tape&&) noexcept = default;
Tape::~Tape() = default;

void Tape::play(Voice voice, const Note& note) {
    Note n = note;
    if (n.force <= 0) n.force = std::min(n.level, 1.f);
    const bool many = voice == Voice::Strings || voice == Voice::Choir;
    for (float side : {-.75f, .75f}) { // groups sit on both sides
        const float pan = many ? std::clamp(n.pan + side, -1.f, 1.f) : n.pan;
        const Mono m = sound(voice, n, {++notes_ * 2654435761u | 1});
        const float left = n.level * std::min(1.f, 1 - pan), right = n.level * std::min(1.f, 1 + pan);
        size_t at = size_t(std::max(n.at, 0.) * rate) * 2;
        sound_.resize(std::max(sound_.size(), at + m.size() * 2));
        for (float x : m) {
            sound_[at++] += x * left;
            sound_[at++] += x * right;
        }
        if (!many) break;
    }
}

void Tape::inHall(size_t samples, float much) {
    for (size_t i = 0; i < samples; i += 2) {
        const auto [left, right] = (*hall_)(sound_[i], sound_[i + 1]);
        sound_[i] += much * left;
        sound_[i + 1] += much * right;
    }
}

std::vector<int16_t> Tape::whole(float echo, float loud) {
    sound_.resize(sound_.size() + size_t(rate * 1.5f) * 2);
    inHall(sound_.size(), echo);
    constexpr size_t moment = size_t(rate) / 5 * 2; // a fifth of a second, for both channels
    const float hiss = upTo(1500);
    float most = 1e-6f, bass = 0, low = 0, sum = 0;
    for (size_t i = 0; i < sound_.size() + moment; ++i) { // ears are less sensitive to low pitches than to high ones
        const float x = i < sound_.size() ? sound_[i] : 0;
        bass += (x - bass) * .012f;
        low += (x - low) * hiss;
        const float heard = x - bass + .6f * (x - low);
        sum += heard * heard;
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
