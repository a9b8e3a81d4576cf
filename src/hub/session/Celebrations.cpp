#include "hub/session/Celebrations.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "data/records/Settings.h"
#include "heroes/HeroTables.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "welfare/WelfareHub.h"

// --- a new level ---

void LevelUpPanel::onCreate() {
    ok->onClick = {this, &LevelUpPanel::onClick};
    celebration->closes(*black, ok->onClick);
}

void LevelUpPanel::show(bool showNow) {
    cancelInvokes();
    showNow ? invoke(.2f, &LevelUpPanel::showlevelup) : main->addShowList({this, &LevelUpPanel::showlevelup});
}

void LevelUpPanel::showlevelup() {
    if (GlobalTools::current().isReviewBuild) return;
    auto& role = *Data->role;
    const int level = level_ = role.level;
    auto* row = Cache->RoleLevelupExpList[level];
    const bool morePlaces = std::ranges::count(Cache->of<HeroTables>().HeroNumList, level, &hero_num::level);
    openTxt->set((row ? row->desc : "") + (morePlaces ? "\n" + tr("LevelUpPanel.place") : ""));
    lastTxt->set(std::to_string(level - 1));
    levelTxt->set(tr("LevelUpPanel.levelTxt", level));
    nextTxt->set(Cache->RoleLevelupExpList[level + 1] ? std::to_string(level + 1) : "");
    heroHead->show(role.icon.get());
    setActive(true);
    constexpr Vec2 lastStone{-196, -57}, newStone{0, 17}, above{-60, 90};
    constexpr float leap = .16f;
    celebration->begin("levelup").together({
        {heroHead, Motion::Place, lastStone, above, leap},
        {heroHead, Motion::Place, above, newStone, leap, leap},
        {levelTxt, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .3f, 2 * leap, Ease::OutBack},
    });
}

void LevelUpPanel::onClick() {
    setActive(false);
    main->addShowList({main->welfare, &WelfareHub::offerLevelGift});
}

void LevelUpPanel::onDisable() {
    if (!main || !main->isActive() || main->inBattle()) return; // the session is ending, or a fight covers it
    main->addShowList({main->heroes, [heroes = main->heroes, level = level_] { heroes->showNewJob(level); }});
}

// --- combat power ---

// It lies on the beam above the road, elsewhere on the picture at the top of most windows.
static Vec2 inLane(float x) {
    constexpr float aboveFoot = 533, fromTop = 300;
    const float half = Process::current().canvasSize().y / 2;
    const bool inTown = Services::main && Services::main->town->indexPanel.visible();
    return {x, inTown ? aboveFoot - half : half - fromTop};
}

void FightUp::show(int cpi, int64_t addCpi) {
    if (addCpi < 1) return;
    addFightTxt->set("+" + std::to_string(addCpi));
    fightTxt->set(std::to_string(cpi - addCpi));
    showCpi = cpi;
    movie();
    cancelInvoke(&FightUp::hide);
    invoke(5, &FightUp::hide);
}

void FightUp::movie() {
    constexpr float quick = .05f;
    const Vec2 away = inLane(-720), rest = inLane(-94);
    setActive(true);
    moves
        ->play({
            {banner, Motion::Place, away, rest, quick},
            {banner, Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, quick},
            {banner, Motion::Alpha, 0, 1, quick},
        })
        .then({this, [this] { fightTxt->showCount(showCpi); }})
        .together({{cpiEffect, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .4f}})
        .after(1.1f, {{banner, Motion::Alpha, 1, 0, .5f}})
        .then({this, &FightUp::hide});
}

void FightUp::hide() {
    cancelInvoke(&FightUp::hide);
    moves->stop();
    banner->moveTo(inLane(-720));
    main->role->fightUp.hide(); // also if a fight covers it, which would bring it back
}
