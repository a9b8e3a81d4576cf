#include "engine/sound/score.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/system/Numbers.h"
#include <cmath>
#include <numbers>
#include <sstream>

static Voice voiceOf(std::string_view name) {
    static constexpr std::pair<std::string_view, Voice> all[] = {{"zither", Voice::Zither}, {"harp", Voice::Harp},
        {"bass", Voice::Bass}, {"flute", Voice::Flute}, {"fiddle", Voice::Fiddle}, {"strings", Voice::Strings},
        {"choir", Voice::Choir}, {"horn", Voice::Horn}, {"bell", Voice::Bell}, {"gong", Voice::Gong},
        {"drum", Voice::Drum}, {"wood", Voice::Wood}, {"shaker", Voice::Shaker}, {"wind", Voice::Wind}};
    auto v = std::ranges::find(all, name, &std::pair<std::string_view, Voice>::first);
    return v == std::end(all) ? Voice::Wood : v->second;
}

static float pitchOf(const std::string& name) { // reads "F#5" or a number of Hz
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
    if (name.size() < 2 || name[0] < 'A' || name[0] > 'G') return toNumber<float>(name);
    int tone = steps[name[0] - 'A'] + (name[1] == '#') + (name.back() - '0') * 12;
    return 440 * std::exp2(float(tone - 57) / 12);
}

static std::vector<std::string> words(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

SoundList soundList(const Files& files, Log& log) {
    SoundList list;
    boost::system::error_code ec;
    auto v = boost::json::parse(files.asset("sounds.json").value_or("{}"), ec);
    if (ec) log.error("sounds.json: " + ec.message());
    readInto(list, v, "sounds.json", [&](auto& where, auto& why) { log.error(where + ": " + why); });
    return list;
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

// --- reading notes ---

static constexpr int scale[] = {0, 2, 4, 5, 7, 9, 11};

static int toneOf(int step) { // semitones above the key
    const int octave = int(std::floor(float(step) / 7.f));
    return scale[step - octave * 7] + octave * 12;
}

std::vector<Band::Sign> Band::read(const std::string& text) {
    std::vector<Sign> all;
    std::istringstream bars(text);
    double bar = 0;
    bool silent = true;
    for (std::string signs; std::getline(bars, signs, '|'); ++bar) {
        auto takesTime = [](char c) { return c != ' ' && c != '\'' && c != ','; };
        const double each = 1. / double(std::max<ptrdiff_t>(1, std::ranges::count_if(signs, takesTime)));
        double at = bar;
        for (char c : signs) {
            if (c == '\'' && !silent) all.back().step += 7;
            if (c == ',' && !silent) all.back().step -= 7;
            if (!takesTime(c)) continue;
            if (c == '-' && !silent) all.back().length += each;
            if (c != '-') silent = c == '0' || c == '.';
            if (c != '-' && !silent) all.push_back({at, each, c >= '1' && c <= '7' ? c - '1' : 0, c});
            at += each;
        }
    }
    return all;
}

// --- the voices ---

// Volume factors that make a melody equally loud on every voice.
static float carries(Voice voice) {
    switch (voice) {
    case Voice::Zither: return .56f;
    case Voice::Harp: return .56f;
    case Voice::Bell: return .26f;
    case Voice::Flute: return .155f;
    case Voice::Fiddle: return .19f;
    case Voice::Horn: return .2f;
    case Voice::Strings: return .15f;
    case Voice::Choir: return .16f;
    default: return .3f;
    }
}

static bool fades(Voice voice) { return voice <= Voice::Bass || voice == Voice::Bell; }

// these sound an octave higher than written
static bool isHigh(Voice voice) { return voice == Voice::Flute || voice == Voice::Bell; }

// How much longer than written a note sounds: plucked strings ring on, a bass string until its next note.
static double ringsOn(Voice voice) { return !fades(voice) ? .97 : voice == Voice::Bass ? 1.05 : 2.6; }

std::vector<int16_t> Band::next() {
    if (bar_ >= chords_.size()) compose();
    if (chords_.empty()) return std::vector<int16_t>(size_t(Tape::rate) * 2);
    const double end = double(++bar_);
    for (; !plan_.empty() && plan_.back().at < end; plan_.pop_back()) {
        Planned& p = plan_.back();
        p.note.at = std::max(0., (p.at - end + 1) * barLength());
        tape_.play(p.voice, p.note);
    }
    return tape_.take(barLength(), how_.echo, how_.loud);
}

void Band::compose() {
    plan_.clear();
    chords_.clear();
    bar_ = 0;
    if (how_.parts.empty()) return;
    auto part = words(how_.parts[part_ % how_.parts.size()]);
    auto tune = list_.tunes.find(part[0]);
    if (tune == list_.tunes.end()) return;
    for (auto& bar : words(tune->second.chords)) {
        auto& all = chords_.emplace_back();
        for (size_t i = 0; i < bar.size(); ++i) {
            const bool low = bar[i] == 'b';
            if (bar[i] == '+') {
                if (!all.empty()) ++all.back()[2];
                continue;
            }
            const int root = std::clamp(bar[i += low] - '1', 0, 6);
            Chord c{};
            for (int step = 0; step < 7; ++step) // the chord of a lowered step has a major scale of its own
                c[size_t(step)] =
                    low ? scale[root] - 1 + scale[step] : scale[(root + step) % 7] + 12 * ((root + step) / 7);
            all.push_back(c);
        }
        if (all.empty()) all.emplace_back();
    }
    const size_t many = part.size() > 1 ? size_t(toNumber(part[1])) : how_.with.size();
    const float share = how_.with.empty() ? 1 : std::clamp(float(many) / float(how_.with.size()), .1f, 1.f);
    strength_ = .3f + .6f * share;
    constexpr float alone = 1.35f;
    evens_ = std::pow(share, -.3f) * (part.size() > 2 ? 1 : alone);
    const bool again = part_ / how_.parts.size() % 2 == 1;
    if (again && part.size() > 3) std::swap(part[2], part[3]); // the next time, another voice has the melody
    ++part_;
    melody_.clear();
    if (part.size() > 2) {
        melody_ = read(tune->second.melody);
        lead(melody_, voiceOf(part[2]), 0, 1, .12f);
    }
    if (part.size() > 3) below(melody_, voiceOf(part[3]));
    if (part.size() > 4) lead(melody_, voiceOf(part[4]), -!isHigh(voiceOf(part[2])), .6f, -.2f);
    for (size_t i = 0; i < std::min(many, how_.with.size()); ++i)
        if (auto who = list_.companions.find(how_.with[i]); who != list_.companions.end()) accompany(who->second);
    std::ranges::stable_sort(plan_, std::greater(), &Planned::at);
}

const Band::Chord& Band::chordAt(double bar) const {
    auto& all = chords_[std::min(size_t(std::max(bar, 0.)), chords_.size() - 1)];
    return all[std::min(size_t((bar - std::floor(bar)) * double(all.size()) + .001), all.size() - 1)];
}

float Band::chance() {
    hand_ = hand_ * 1664525 + 1013904223;
    return float(hand_ >> 8) * 0x1p-24f;
}

// When a note is really played: slightly early or late, as by a person.
double Band::played(double at) {
    const double eighth = .5 / how_.beats;
    const bool off = how_.swing > 0 && std::lround(at / eighth) % 2 == 1;
    return at + chance() * .012 / barLength() + (off ? how_.swing * eighth : 0);
}

void Band::add(Voice voice, double at, double length, float semitones, float level, float pan, float force) {
    plan_.push_back({played(at), voice,
        {0, 440 * std::exp2((float(how_.key - 69) + semitones) / 12), float(length * barLength()),
            level * evens_ * (.92f + .16f * chance()), 1, pan, std::clamp(force * (.9f + .2f * chance()), .05f, 1.f)}});
}

void Band::lead(const std::vector<Sign>& melody, Voice voice, int octave, float level, float pan) {
    for (auto& s : melody) {
        const double beat = std::fmod(s.at, 1.) * how_.beats;
        const float accent = beat < .01 ? 1 : std::fmod(beat, 1.) < .01 ? .9f : .8f;
        const float phrase = std::sin(std::numbers::pi_v<float> * float(std::fmod(s.at, 4.) / 4)); // rises and sinks
        const float loud = carries(voice) * level * accent * (.8f + .25f * phrase) * (.5f + 1.05f * strength_);
        const float force = strength_ * (.75f + .35f * phrase) * accent;
        const auto tone = float(toneOf(s.step) + 12 * (octave + isHigh(voice)));
        double at = s.at, lasts = s.length * ringsOn(voice);
        const double grace = .075 / barLength();
        if (!fades(voice) && octave == 0 && s.length * how_.beats >= 1.5 && chance() < .3f) { // a grace note
            const int degree = (s.step + 14) % 7, above = degree == 2 || degree == 5 ? 2 : 1; // in a five-tone scale
            add(voice, at, grace, tone + float(toneOf(s.step + above) - toneOf(s.step)), loud * .7f, pan, force);
            at += grace;
            lasts -= grace;
        }
        add(voice, at, lasts, tone, loud, pan, force);
        if (fades(voice) && octave == 0 && s.length * how_.beats >= 2) // a soft answer an octave lower
            add(voice, s.at + 1. / how_.beats, s.length * 2, tone - 12, loud * .35f, pan + .2f, force * .6f);
    }
}

// The second voice plays the next lower tone of the chord, but only under long notes of the melody.
void Band::below(const std::vector<Sign>& melody, Voice voice) {
    constexpr int nearest = 3;
    for (auto& s : melody) {
        if (s.length * how_.beats < 1) continue;
        const int top = toneOf(s.step) - nearest;
        int best = -100;
        const auto& chord = chordAt(s.at + .5 / how_.beats); // a tone held over the bar line sounds with the next chord
        for (int tone : {0, 2, 4}) {
            const int under = chord[size_t(tone)];
            best = std::max(best, under + 12 * int(std::floor(float(top - under) / 12)));
        }
        add(voice, s.at, s.length * ringsOn(voice), float(best + 12 * isHigh(voice)), carries(voice) * .55f, -.35f,
            strength_ * .7f);
    }
}

// True if a tone would lie a semitone beside the melody; accompanying voices then leave it out.
bool Band::rubs(double at, double length, int tone) const {
    const double least = .5 / how_.beats;
    return std::ranges::any_of(melody_, [&](const Sign& s) {
        const int apart = std::abs(toneOf(s.step) - tone) % 12;
        const double together = std::min(s.at + s.length, at + length) - std::max(s.at, at);
        return (apart == 1 || apart == 11) && together >= least - .001;
    });
}

// True for a step between the tones of a chord that is a semitone away from one of them.
bool Band::bites(const Chord& chord, size_t step) {
    return step % 2 == 1 && (chord[step] - chord[step - 1] == 1 || (step < 4 && chord[step + 1] - chord[step] == 1));
}

// The middle of the accompaniment, whatever the key: from the A below middle C to the F sharp above it. Lower chords
// sound muddy.
Band::Hand Band::middle() const {
    const int low = 57 - how_.key;
    return {low, low + 4, low + 9};
}

// Of the three positions of a chord, the one nearest to the last chord and not too far from the middle.
Band::Hand Band::voicing(const Chord& chord, const Hand& before) const {
    Hand best{};
    int least = 1000;
    for (int turned = 0; turned < 3; ++turned)
        for (int octave : {-12, 0, 12}) {
            Hand now{chord[0], chord[2], chord[4]};
            for (int i = 0; i < turned; ++i)
                now[size_t(i)] += 12;
            std::ranges::sort(now);
            int far = 0;
            for (size_t i = 0; i < 3; ++i) {
                now[i] += octave;
                far += std::abs(now[i] - before[i]) * 3 + std::abs(now[i] - middle()[i]);
            }
            if (far < least) {
                least = far;
                best = now;
            }
        }
    return best;
}

// Semitones by which the tones of a chord are moved: the tones of a part stay within an octave, and those of the bass
// above D, as small loudspeakers play nothing lower.
int Band::moved(const Chord& chord, int octave) const {
    constexpr int lowest = 38;
    if (octave > deep) return chord[0] > 6 ? -12 : 0;
    const int root = how_.key + chord[0] + 12 * octave;
    return lowest + (root - lowest + 120) % 12 - root;
}

std::vector<int> Band::tonesOf(const Sign& s, const Chord& chord, int octave, Hand& hand) const {
    if (s.letter == '*') {
        hand = voicing(chord, hand);
        return {hand.begin(), hand.end()};
    }
    int step = (s.step + 14) % 7;
    const int octaves = (s.step + 14) / 7 - 2;
    if (s.length * how_.beats >= .5 && bites(chord, size_t(step))) --step;
    return {chord[size_t(step)] + moved(chord, octave) + 12 * octaves};
}

// Plays one sign of a part. If it lasts through several chords, its tones change with them.
void Band::follow(const Companion& who, Sign s, Hand& hand) {
    const Voice voice = voiceOf(who.voice);
    const double end = s.at + s.length;
    while (s.at < end - .001) {
        const double chordLasts = 1. / double(chords_[std::min(size_t(s.at + .001), chords_.size() - 1)].size());
        const double next = (std::floor(s.at / chordLasts + .001) + 1) * chordLasts;
        const double stop = !fades(voice) && s.length >= chordLasts ? std::min(end, next) : end;
        const float accent = std::fmod(s.at, 1.) < .01 ? 1 : .86f;
        const float force = strength_ * accent * .9f, level = who.level * accent * (.75f + .4f * strength_);
        const auto tones = tonesOf(s, chordAt(s.at), who.octave, hand);
        for (size_t i = 0; i < tones.size(); ++i) {
            if (who.octave > deep && rubs(s.at, stop - s.at, tones[i])) continue;
            const double fingers = fades(voice) ? double(i) * .022 / barLength() : 0; // the lowest tone first
            add(voice, s.at + fingers, (stop - s.at) * ringsOn(voice), float(tones[i] + 12 * who.octave), level,
                who.pan, force);
        }
        s.at = stop;
    }
}

void Band::accompany(const Companion& who) {
    const auto signs = read(who.plays);
    const double bars = double(std::ranges::count(who.plays, '|') + 1);
    Hand hand = middle();
    for (double first = 0; first < double(chords_.size()); first += bars)
        for (Sign s : signs) {
            s.at += first;
            if (s.at >= double(chords_.size())) break;
            who.voice == "drums" ? drum(who, s) : follow(who, s, hand);
        }
}

void Band::drum(const Companion& who, const Sign& s) {
    struct Hit {
        char letter;
        Voice voice;
        float pitch, length, level, pan;
    };
    static constexpr Hit hits[] = {{'D', Voice::Drum, 66, .9f, 1, -.08f}, {'d', Voice::Drum, 118, .4f, .55f, .3f},
        {'x', Voice::Wood, 880, .07f, .16f, -.5f}, {'s', Voice::Shaker, 5200, .07f, .3f, .45f},
        {'S', Voice::Shaker, 4200, 1.6f, .4f, -.3f}, {'G', Voice::Gong, 98, 5, .4f, -.2f}};
    const float accent = (std::fmod(s.at, 1.) < .01 ? 1 : .82f) * (.85f + .15f * chance());
    const double at = played(s.at);
    for (auto& h : hits)
        if (h.letter == s.letter)
            plan_.push_back({at, h.voice,
                {0, h.pitch * (.98f + .04f * chance()), h.length, who.level * h.level * accent, 1, h.pan,
                    strength_ * accent}});
    for (int chirp = 0; s.letter == 'c' && chirp < 3; ++chirp)
        plan_.push_back(
            {at + chirp * .045 / barLength(), Voice::Bell, {0, 4300, .05f, who.level * .08f * accent, 1, .7f, .3f}});
}
