// How the door post stands at which one is measured. Painter and panel both keep to it.
#pragma once

struct Growth {
    int level = 1;   // whose notch lies at the head
    int missing = 0; // levels up to the next gift
    static constexpr float head = 128;
    float notch() const { return missing > 5 ? 17.f : 34.f; }
    float heightOf(float above) const { return head + notch() * above; } // above: levels
    float shelf() const { return heightOf(float(missing < 1 ? 1 : missing)) - 8; }
    float later() const { return shelf() + 184; }                                 // the shelf above it
    int number() const { return (missing < 10 ? missing : 10) * 10 + level % 5; } // of the picture
    static Growth of(int number) { return {10 + number % 10, number / 10}; }
};
