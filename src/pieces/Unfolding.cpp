#include "pieces/Unfolding.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"

void Unfolding::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
}

void Unfolding::cover(bool on) {
    if (!main || !main->isActive()) return; // the session is ending
    auto& levelUp = main->role->levelUpPanel;
    if (levelUp.loaded()) levelUp.node()->alpha = on ? 0 : 1;
}

Moves& Unfolding::unfold(std::string_view sound) {
    constexpr Vec2 full{1, 1};
    title->setActive(false);
    return celebration->begin(sound, {{bg, Motion::Scale, Vec2{1, .1f}, full, .1f}})
        .together({{title, Motion::Scale, Vec2{.1f, .1f}, full, .15f}});
}
