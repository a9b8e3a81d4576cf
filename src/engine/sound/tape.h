// A stretch of stereo sound and the voices that play on it. The same notes always sound the same.
#pragma once
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

enum class Voice {
    Zither, // plucked
    Harp,
    Bass,
    Flute, // held
    Fiddle,
    Strings, // many who play together
    Choir,
    Horn,
    Bell, // struck
    Gong,
    Drum,
    Wood,
    Shaker, // air and grains
    Wind,
};

struct Note {
    double at = 0;     // seconds
    float pitch = 440; // Hz
    float length = 1;  // seconds; struck and plucked voices fade by themselves
    float level = 1;
    float glide = 1; // the pitch at the end is this much higher
    float pan = 0;   // -1 left, 1 right
    float force = 0; // from 0 to 1: played harder is brighter; 0: as hard as it is loud
};

class Tape {
public:
    static constexpr int rate = 44100;
    explicit Tape(uint32_t seed = 0); // gives the notes another noise
    Tape(Tape&&) noexcept;
    Tape& operator=(Tape&&) noexcept;
    ~Tape();
    void play(Voice voice, const Note& note);

    // Something that ends: all of it, in a quiet hall, its loudest moment as loud as wanted.
    std::vector<int16_t> whole(float echo, float loud);
    // Something that goes on: what comes first is cut off, and time begins anew behind it. What rings on is kept.
    std::vector<int16_t> take(double seconds, float echo, float level);

private:
    struct Hall;
    void inHall(size_t samples, float much);
    std::vector<float> sound_; // left and right in turn
    std::unique_ptr<Hall> hall_;
    uint32_t notes_ = 0;
};
