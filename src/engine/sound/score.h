// What is played where no sound file has the name: effects note by note, music as tunes with those who go along.
#pragma once
#include "engine/sound/tape.h"
#include "engine/system/Json.h"
#include <array>

class Files;
class Log;

// Each note: "voice at pitch length level glide": seconds, a pitch by name (A4, F#5) or in Hz; the last two may be left
// out.
struct Effect {
    float loud = .1f, echo = .2f;
    float vary = 0; // what is heard often has four versions, their pitches up to so much apart
    std::vector<std::string> notes;
};
BOOST_DESCRIBE_STRUCT(Effect, (), (loud, echo, vary, notes))

// In numbers: 1 to 7 are the steps of the major scale, a minor tune rests on 6. Bars end with "|", and the signs of a
// bar share its time evenly, so that eight are eighths and sixteen sixteenths: a note, "-" while it lasts, which may be
// into the next bar, "0" silence; ' behind a note is an octave up, a comma one down. Blanks are for the eye.
// Chords: one word a bar, named by their lowest step; "25" are two in one bar. "b7" is the major chord below the key
// that a hymn turns to, "3+" the one with a high third that leads home to 6.
struct Tune {
    std::string chords, melody;
};
BOOST_DESCRIBE_STRUCT(Tune, (), (chords, melody))

// Who goes along, bar after bar, in the steps of the chord of the moment: 1 3 5 are its tones, 1' the octave, "*" all
// of it, moving as little as it can. Of a drummer: D d deep and high, x wood, s grains, S a long hiss, G the gong, c a
// cricket.
struct Companion {
    std::string voice, plays;
    int octave = 0;
    float level = .1f, pan = 0;
};
BOOST_DESCRIBE_STRUCT(Companion, (), (voice, plays, octave, level, pan))

// A piece has no end: its parts follow each other again and again.
struct Arrangement {
    // "tune 2 voice voice voice": how many of those in "with" go along, who has the melody, who the voice below it, and
    // who doubles it an octave deeper. Without a voice the others play alone.
    std::vector<std::string> parts;
    std::vector<std::string> with; // the first is there from the beginning
    int key = 62;                  // of step 1, as a MIDI number
    int beats = 4;                 // of a bar
    float tempo = 72;              // beats a minute
    float loud = 1, echo = .5f;
    float swing = 0; // so much of an eighth does every second one come later
};
BOOST_DESCRIBE_STRUCT(Arrangement, (), (parts, with, key, beats, tempo, loud, echo, swing))

struct SoundList {
    std::map<std::string, Effect> effects;
    std::map<std::string, std::string> names; // of sounds that are played as another one
    std::map<std::string, Tune> tunes;
    std::map<std::string, Companion> companions;
    std::map<std::string, Arrangement> music;
};
BOOST_DESCRIBE_STRUCT(SoundList, (), (effects, names, tunes, companions, music))
SoundList soundList(const Files& files, Log& log); // sounds.json; what is wrong in it is logged

std::vector<int16_t> play(const Effect& effect, uint32_t version = 0);

// Plays one piece, bar by bar.
class Band {
public:
    Band(const Arrangement& how, const SoundList& list, size_t part = 0) : how_(how), list_(list), part_(part) {}
    std::vector<int16_t> next();              // the next bar, which follows the one before without a seam
    size_t nextPart() const { return part_; } // for a band that takes up the piece later

private:
    using Chord = std::array<int, 7>; // half tones above the key, for each step above its lowest tone
    using Hand = std::array<int, 3>;  // the tones of a chord as they lie under somebody's fingers
    static constexpr int deep = -2;   // the octave of the bass
    struct Sign {                     // a note of a melody; times in bars
        double at, length;
        int step;
        char letter; // "*", or of a drummer
    };
    struct Planned {
        double at; // in bars
        Voice voice;
        Note note;
    };
    static std::vector<Sign> read(const std::string& text);
    void compose(); // all notes of the next part
    void lead(const std::vector<Sign>& melody, Voice voice, int octave, float level, float pan);
    void below(const std::vector<Sign>& melody, Voice voice);
    void accompany(const Companion& who);
    void follow(const Companion& who, Sign s, Hand& hand);
    std::vector<int> tonesOf(const Sign& s, const Chord& chord, int octave, Hand& hand) const;
    int moved(const Chord& chord, int octave) const;
    bool rubs(double at, double length, int tone) const;
    static bool bites(const Chord& chord, size_t step);
    void drum(const Companion& who, const Sign& s);
    void add(Voice voice, double at, double length, float semitones, float level, float pan, float force);
    const Chord& chordAt(double bar) const;
    Hand middle() const;
    Hand voicing(const Chord& chord, const Hand& before) const;
    float chance(); // from 0 to 1
    double played(double at);
    double barLength() const { return how_.beats * 60. / how_.tempo; }

    const Arrangement how_;
    const SoundList& list_;
    Tape tape_;
    std::vector<Planned> plan_;              // of this part, the last first
    std::vector<std::vector<Chord>> chords_; // of each bar
    std::vector<Sign> melody_;
    size_t part_, bar_ = 0;
    uint32_t hand_ = 1;
    float strength_ = .5f; // how hard everybody plays in this part
    float evens_ = 1;      // few play a little louder, or they would be lost in a noisy place
};
