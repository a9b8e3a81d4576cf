// A piece of stereo sound, and the voices that play on it. The same notes always give the same samples.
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
    Strings, // many players together
    Choir,
    Horn,
    Bell, // struck
    Gong,
    Drum,
    Wood,
    Shaker, // noise
    Wind,
};

struct Note {
    double at = 0;     // seconds
    float pitch = 440; // Hz
    float length = 1;  // plucked and struck voices fade by themselves
    float level = 1;
    float glide = 1; // factor for the pitch at the end
    float pan = 0;   // -1 left, 1 right
    float force = 0; // 0 to 1; stronger is brighter. 0: follows from level
};

class Tape {
public:
    static constexpr int rate = 44100;
    explicit Tape(uint32_t seed = 0); // seed: varies the noise in the notes
    Tape(Tape&&) noexcept;
    Tape& operator=(Tape&&) noexcept;
    ~Tape();
    void play(Voice voice, const Note& note);

    // For sounds that end: all of it, in a small hall, with this peak level.
    std::vector<int16_t> whole(float echo, float loud);
    // For sounds that continue: removes and returns the first seconds; time 0 is then behind them. Echoes are kept.
    std::vector<int16_t> take(double seconds, float echo, float level);

private:
    struct Hall;
    void inHall(size_t samples, float much);
    std::vector<float> sound_; // left and right alternate
    std::unique_ptr<Hall> hall_;
    uint32_t notes_ = 0;
};
