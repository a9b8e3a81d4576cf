#include "heroes/HeroLevelUp.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"

void HeroLevelUp::show(const std::vector<HeroPtr>& risen) {
    if (risen.empty()) return;
    list.assign(risen.begin(), risen.end());
    next();
}

void HeroLevelUp::next() {
    if (list.empty()) return;
    HeroPtr hero = list.front();
    list.pop_front();
    main->adventure->showHeroLevelUp(hero->pid);
    if (!isActive()) showMovie(*hero);
}

void HeroLevelUp::showMovie(const HeroInfo& hero) {
    setActive(true);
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
                   setActive(false);
                   next();
               }});
}
