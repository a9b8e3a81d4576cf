// What is played where no sound file has the name: effects note by note, music as tunes above their chords.
#pragma once
#include "engine/sound/tape.h"
#include "engine/system/Json.h"
#include <atomic>

// Each note: "voice at pitch length level glide": seconds, a pitch by name (A4, F#5) or in Hz; the last two may be left
// out.
struct Effect {
    float loud = .1f, echo = .2f;
    float vary = 0; // what is heard often has four versions, their pitches up to so much apart
    std::vector<std::string> notes;
};
BOOST_DESCRIBE_STRUCT(Effect, (), (loud, echo, vary, notes))

// In numbers: 1 to 7 are the steps of the major scale, a minor tune rests on 6. One sign is an eighth of a bar:
// a note, "-" while it lasts, "0" silence; ' behind a note is an octave up, a comma one down. Blanks and | are for the
// eye. Chords: one word a bar, named by their lowest step; "25" are two in one bar.
struct Tune {
    std::string chords, melody;
};
BOOST_DESCRIBE_STRUCT(Tune, (), (chords, melody))

// A piece has no end: its parts follow each other again and again, each time with other figures and ornaments.
struct Arrangement {
    // "tune voice voice": who has the melody, and who goes along below it. Without a voice the others play alone.
    std::vector<std::string> parts;
    std::string drums; // eighths: D d x, G for the gong, c for a cricket, .
    int key = 62;      // of step 1, as a MIDI number
    float tempo = 72;  // quarters a minute
    float loud = 1, echo = .5f, strings = 1, pad = 1;
};
BOOST_DESCRIBE_STRUCT(Arrangement, (), (parts, drums, key, tempo, loud, echo, strings, pad))

struct SoundList {
    std::map<std::string, Effect> effects;
    std::map<std::string, std::string> names; // of sounds that are played as another one
    std::map<std::string, Tune> tunes;
    std::map<std::string, Arrangement> music;
};
BOOST_DESCRIBE_STRUCT(SoundList, (), (effects, names, tunes, music))

std::vector<int16_t> play(const Effect& effect, uint32_t version = 0);

// Plays one piece, part by part.
class Band {
public:
    Band(const Arrangement& how, const std::map<std::string, Tune>& tunes) : how_(how), tunes_(tunes) {}
    std::vector<int16_t> next(const std::atomic<bool>& stop); // follows the one before without a seam

private:
    float pitch(int step, int octave = 0) const;
    double time(size_t eighth);
    uint32_t chance(uint32_t of);
    void lead(const std::string& melody, Voice voice);
    void below(const std::string& melody, Voice voice);
    void chord(int root, size_t at, size_t eighths, size_t bar);
    void sweep(size_t end);
    void drums(size_t eighths);

    const Arrangement how_;
    const std::map<std::string, Tune>& tunes_;
    Tape tape_;
    size_t played_ = 0, beats_ = 0;
    uint32_t hand_ = 1, figure_ = 0;
    float full_ = 1; // how much the others play
};
