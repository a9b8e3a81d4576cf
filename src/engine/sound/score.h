// What is played where no sound file has the name: effects note by note, music as a tune above its chords.
#pragma once
#include "engine/sound/tape.h"
#include "engine/system/Json.h"
#include <atomic>

// Each note: "voice at pitch length level glide", in seconds and Hz; the last two may be left out.
struct Effect {
    float loud = .1f, echo = .2f;
    std::vector<std::string> notes;
};
BOOST_DESCRIBE_STRUCT(Effect, (), (loud, echo, notes))

// In numbers: 1 to 7 are the steps of the major scale, a minor tune rests on 6. One sign is an eighth of a bar:
// a note, "-" while it lasts, "0" silence; ' behind a note is an octave up, a comma one down. Blanks and | are for the
// eye. Chords: one word a bar, named by their lowest step; "25" are two in one bar.
struct Tune {
    std::string chords, melody;
};
BOOST_DESCRIBE_STRUCT(Tune, (), (chords, melody))

struct Arrangement {
    // leads: the voices that have the melody, once through for each; drums: eighths, D d x .
    std::string tune, leads, drums;
    int key = 60;     // of step 1, as a MIDI number
    float tempo = 72; // quarters a minute
    float loud = .1f, echo = .5f, strings = 1, pad = 1;
};
BOOST_DESCRIBE_STRUCT(Arrangement, (), (tune, leads, drums, key, tempo, loud, echo, strings, pad))

struct SoundList {
    std::map<std::string, Effect> effects;
    std::map<std::string, std::string> names; // of sounds that are played as another one
    std::map<std::string, Tune> tunes;
    std::map<std::string, Arrangement> music;
};
BOOST_DESCRIBE_STRUCT(SoundList, (), (effects, names, tunes, music))

Tape play(const Effect& effect);
Tape play(const Arrangement& how, const Tune& tune, const std::atomic<bool>& stop); // a loop
