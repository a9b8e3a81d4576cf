#include "battle/Pennants.h"
#include "engine/Process.h"

void Pennants::hang(const std::string& picture, size_t standing) {
    constexpr float apart = 16;
    node().halt();
    all_ = standing_ = std::min(standing, pennants.size());
    for (size_t i = 0; i < pennants.size(); ++i) {
        pennants[i].set(picture);
        pennants[i].node().plain();
        pennants[i].node().moveTo({apart * float(i), 0});
        pennants[i].setActive(i < standing);
    }
}

void Pennants::show(size_t standing) {
    constexpr float time = .6f;
    constexpr Vec2 down{0, -90};
    standing = std::min(standing, all_);
    for (size_t i = standing; i < standing_; ++i) {
        Sprite& falls = pennants[i];
        process().tween(falls.node(), Motion::Shift, Vec2{}, down, time).with(Ease::In);
        auto fallen = [&falls] { falls.setActive(false); };
        process().tween(falls.node(), Motion::Alpha, 1, 0, time).with(Ease::In).only({&falls, fallen});
    }
    for (size_t i = standing_; i < standing; ++i) { // somebody was revived
        pennants[i].node().halt();
        pennants[i].node().plain();
        pennants[i].setActive(true);
    }
    standing_ = standing;
}
