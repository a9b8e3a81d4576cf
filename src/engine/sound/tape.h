// A stretch of stereo sound and the voices that play on it. The same notes always sound the same.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

enum class Voice { Zither, Flute, Fiddle, Pad, Bass, Bell, Drum, Wood, Wind };

struct Note {
    double at = 0;     // seconds
    float pitch = 440; // Hz
    float length = 1;  // seconds; struck and plucked voices fade by themselves
    float level = 1;
    float glide = 1; // the pitch at the end is this much higher
    float pan = 0;   // -1 left, 1 right
};

class Tape {
public:
    static constexpr int rate = 44100;
    Tape() = default; // as long as what is played
    // seconds; what rings on at its end is heard at its start
    explicit Tape(double loop) : sound_(size_t(loop * rate) * 2), loop_(true) {}
    void play(Voice voice, const Note& note);
    void echo(float much);     // of a quiet hall, on all that was played so far
    void loudness(float want); // of the loudest moment, 0 to 1
    std::vector<int16_t> samples() const;

private:
    std::vector<float> sound_; // left and right in turn
    bool loop_ = false;
    uint32_t notes_ = 0; // gives each note a noise of its own
};
