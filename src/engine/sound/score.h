// The notes of sounds without a file: effects note by note, music as melodies with accompanying voices.
#pragma once
#include "engine/sound/tape.h"
#include "engine/system/Json.h"
#include <array>

class Files;
class Log;

// Each note is "voice at pitch length level glide". Times are in seconds; a pitch is a name (A4, F#5) or a number of
// Hz. Level and glide may be left out.
struct Effect {
    float loud = .1f, echo = .2f;
    float vary = 0; // for frequent effects: four versions, whose pitches differ by up to this part
    std::vector<std::string> notes;
};
BOOST_DESCRIBE_STRUCT(Effect, (), (loud, echo, vary, notes))

// Melody: 1 to 7 are the steps of the major scale; a minor melody ends on 6. Bars end with "|". The signs of a bar
// share its time equally: eight are eighth notes, sixteen are sixteenths. "-" continues the last note, also from the
// last bar; "0" is silence; ' after a note means an octave higher, a comma an octave lower. Spaces have no meaning.
// Chords: one word for each bar, named by their lowest step; "25" means two chords in one bar. "b7" is the major chord
// below the key, "3+" the major chord on 3, which leads back to 6.
struct Tune {
    std::string chords, melody;
};
BOOST_DESCRIBE_STRUCT(Tune, (), (chords, melody))

// An accompanying voice. "plays" is repeated, its steps counted from the root of the current chord: 1 3 5 are the tones
// of the chord, 1' its octave, "*" the whole chord, played near the last one. For a drummer: D deep drum, d high drum,
// x wood, s shaker, S a long hiss, G gong, c cricket.
struct Companion {
    std::string voice, plays;
    int octave = 0;
    float level = .1f, pan = 0;
};
BOOST_DESCRIBE_STRUCT(Companion, (), (voice, plays, octave, level, pan))

// A piece of music. It has no end: its parts are repeated in turn.
struct Arrangement {
    // "tune 2 voice voice voice": the melody, how many entries of "with" accompany it, then the voices for the melody,
    // for the second voice, and for the melody an octave lower. Without voices, only the accompaniment plays.
    std::vector<std::string> parts;
    std::vector<std::string> with; // companions; the first ones are used first
    int key = 62;                  // MIDI number of step 1
    int beats = 4;                 // in a bar
    float tempo = 72;              // beats per minute
    float loud = 1, echo = .5f;
    float swing = 0; // delay of every second eighth, as a part of an eighth
};
BOOST_DESCRIBE_STRUCT(Arrangement, (), (parts, with, key, beats, tempo, loud, echo, swing))

struct SoundList {
    std::map<std::string, Effect> effects;
    std::map<std::string, std::string> names; // sounds that are played as another one
    std::map<std::string, Tune> tunes;
    std::map<std::string, Companion> companions;
    std::map<std::string, Arrangement> music;
};
BOOST_DESCRIBE_STRUCT(SoundList, (), (effects, names, tunes, companions, music))
SoundList soundList(const Files& files, Log& log); // reads sounds.json; errors are logged

std::vector<int16_t> play(const Effect& effect, uint32_t version = 0);

// Plays one piece of music, bar by bar.
class Band {
public:
    Band(const Arrangement& how, const SoundList& list, size_t part = 0) : how_(how), list_(list), part_(part) {}
    std::vector<int16_t> next();              // continues the last bar without a gap
    size_t nextPart() const { return part_; } // to continue the piece later with another Band

private:
    using Chord = std::array<int, 7>; // for each step above the root: semitones above the key
    using Hand = std::array<int, 3>;  // the three tones of a chord as they are played
    static constexpr int deep = -2;   // octave of the bass
    struct Sign {                     // a note of a part; times in bars
        double at, length;
        int step;
        char letter; // "*", or a letter for a drummer
    };
    struct Planned {
        double at; // in bars
        Voice voice;
        Note note;
    };
    static std::vector<Sign> read(const std::string& text);
    void compose(); // plans all notes of the next part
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
    std::vector<Planned> plan_;              // notes of this part, the last one first
    std::vector<std::vector<Chord>> chords_; // for each bar
    std::vector<Sign> melody_;
    size_t part_, bar_ = 0;
    uint32_t hand_ = 1;
    float strength_ = .5f; // how strongly this part is played
    float evens_ = 1;      // louder if only few voices play
};
