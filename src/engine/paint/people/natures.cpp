// Characters of people. The art lists name one of these ("nature"); otherwise it is chosen by the name of the model.
#include "engine/paint/people/body.h"

static constexpr Nature natures[] = {
    {"merry", 1.05f, 1.04f, 0, 0, -.6f, Mouth::Grin, Stance::Salute, OtherHand::OnHip, Habit::Laughs, 7, -4},
    {"brave", 1.03f, 1.02f, 4, 0, 1.1f, Mouth::Smile, Stance::Ready, OtherHand::OnHip, Habit::Raises, 8, 0},
    {"bold", 1, .96f, 9, 0, 1.9f, Mouth::Smirk, Stance::Ready, OtherHand::OnHip, Habit::Raises, 10, 2},
    {"kind", 1, 1.04f, -7, 0, -1, Mouth::Smile, Stance::Low, OtherHand::AtHeart, Habit::Beams, 0, -3},
    {"shy", .98f, 1.1f, -5, 0, -2.2f, Mouth::Small, Stance::Low, OtherHand::AtHeart, Habit::Hides, -3, 4},
    {"calm", 1, 1, 0, .3f, 0, Mouth::Calm, Stance::Planted, OtherHand::Hangs, Habit::Breathes, 2, 0},
    {"sly", 1.06f, .9f, 13, .16f, .8f, Mouth::Smirk, Stance::Ready, OtherHand::OnHip, Habit::Winks, 5, -5},
    {"stern", 1, .86f, 7, .22f, 2.4f, Mouth::Firm, Stance::Planted, OtherHand::Hangs, Habit::Taps, 6, 2},
    {"proud", 1.03f, .98f, 8, .2f, .6f, Mouth::Calm, Stance::Planted, OtherHand::OnHip, Habit::Flicks, 4, -5},
    {"learned", 1, 1, 0, .1f, .4f, Mouth::Calm, Stance::Low, OtherHand::AtChin, Habit::Ponders, 0, 3, true},
};

const Nature& natureOf(const Figure& f) {
    if (auto known = std::ranges::find(natures, f.nature, &Nature::name); known != std::end(natures)) return *known;
    return natures[(f.seed * 2246822519u >> 20) % (std::size(natures) - 1)]; // only the lists can give glasses
}
