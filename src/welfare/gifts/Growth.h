// Positions on the door post that measures the player's level. The painter and the panel share them.
#pragma once

struct Growth {
    int level = 1;   // the player's level; its notch is at the height of the head
    int missing = 0; // levels until the next gift
    static constexpr float head = 128;
    float notch() const { return missing > 5 ? 17.f : 34.f; }
    float heightOf(float above) const { return head + notch() * above; } // above: levels above the player's
    float shelf() const { return heightOf(float(missing < 1 ? 1 : missing)) - 8; }
    float later() const { return shelf() + 184; }                                 // height of the next shelf
    int number() const { return (missing < 10 ? missing : 10) * 10 + level % 5; } // number of the picture
    static Growth of(int number) { return {10 + number % 10, number / 10}; }
};
