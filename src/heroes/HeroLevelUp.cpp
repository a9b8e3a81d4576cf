#include "heroes/HeroLevelUp.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>

void HeroLevelUp::show(const std::vector<HeroPtr>& risen) {
    const bool idle = list.empty();
    for (auto& hero : risen) {
        auto waiting = std::ranges::find(list.begin() + !idle, list.end(), hero->pid, &HeroInfo::pid);
        if (waiting == list.end())
            list.push_back(hero);
        else
            *waiting = hero; // still in the queue: shows the newer level
    }
    if (idle) next();
}

void HeroLevelUp::next() {
    setActive(!list.empty());
    if (list.empty()) return;
    main->adventure->showHeroLevelUp(list.front()->pid);
    showMovie(*list.front());
}

void HeroLevelUp::showMovie(const HeroInfo& hero) {
    const bool lead = hero.master == 1;
    auto& role = *Data->role;
    avatar->show(lead ? role.icon : hero.mod);
    nameTxt->set(lead ? HeroConstants::getHeroName(plain(role.role_name.get()), role.quality)
                      : HeroConstants::getHeroName(hero));
    levelTxt->set("Lv." + std::to_string(hero.level));
    levelUpEffect->setActive(false);
    levelUpSign->setActive(false);
    const float y = banner->rest().y, x = levelUpSign->node().rest().x;
    constexpr Vec2 none{0, 0}, full{1, 1};
    banner->alpha = 1;
    moves_->play({{banner, Motion::Place, Vec2{-460, y}, Vec2{-206, y}, .3f}})
        .then({{levelUpEffect, Motion::Scale, Vec2{.3f, .3f}, full, .3f},
            {levelUpSign, Motion::Scale, none, full, .15f, .3f, Ease::OutBack},
            {levelUpSign, Motion::Alpha, 0, 1, .1f, .15f},
            {levelUpSign, Motion::Place, Vec2{x, 35}, Vec2{x, 70}, .6f, .45f},
            {levelUpSign, Motion::Alpha, 1, 0, .5f, .55f}, {banner, Motion::Alpha, 1, 0, .5f, 1.2f}})
        .then({this, [this] {
                   list.pop_front();
                   next();
               }});
}
