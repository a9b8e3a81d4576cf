#include "factionwar/glory/GloryPanels.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/glory/GloryTables.h"
#include "hub/IndexMain.h"

static const league_war_glory* gradeOf(int level) {
    return Services::Cache->of<GloryTables>().LeagueWarGloryList[level];
}

// --- the daily reward ---

void LeagueGradeAwardPanel::onCreate() {
    auto claimed = [this](const Message&) {
        Data->role->glory_get = 0;
        setActive(false);
    };
    okBtn->onClick = {this, [this, claimed] { Socket->Ask(CMD.League_gloryDaily, {}, {this, claimed}); }};
}

void LeagueGradeAwardPanel::show() {
    grid->show(Data->of<LeagueWarData>().glory_res.get());
    auto* grade = gradeOf(Data->role->glory_level);
    gradeTxt1->set(grade ? grade->name : "");
    gradeIcon1->set(grade ? grade->icon : "");
    auto bonus = [](auto& one) { return " " + one.first + " [00ff00] + " + one.second + "[-]"; };
    auto bonuses = HeroConstants::getFightEffect(grade ? grade->effect_value : "");
    descTxt->set(tr("LeagueGradeAwardPanel.descTxt") + StringUtil::join(bonuses, " ", bonus));
    setActive(true);
}

void LeagueGradeAwardPanel::follow(Bindings& bind) { // a new day has another one
    auto waits = [this](const int& reward) {
        okBtn->enable(reward == 1,
            tr(Data->role->glory ? "LeagueGradeAwardPanel.tomorrow" : "LeagueGradeAwardPanel.noGlory"));
    };
    bind(Data->role->glory_get, {this, waits}, AtOnce);
}

// --- a new grade ---

void LeagueGradeUpPanel::onCreate() {
    auto tap = [this] { // the first two taps were meant for the war below, and only make the new grade shine
        if (++taps_ > 2) return setActive(false);
        process().tween(gradeIcon2->node(), Motion::Flash, .7f, 0, .4f);
        process().tween(gradeIcon2->node(), Motion::Scale, Vec2{1.15f, 1.15f}, Vec2{1, 1}, .3f);
    };
    black->onClick = {this, tap};
}

void LeagueGradeUpPanel::show(const std::string& resStr) {
    taps_ = 0;
    grid->show(resStr);
    const int level = Data->role->glory_level;
    auto *held = gradeOf(level), *next = gradeOf(level + 1);
    if (!next) std::swap(held, next); // the highest grade is shown alone
    showIf(held, gradeIcon1, gradeLevel1, gradeTxt1, arrow);
    gradeIcon1->set(held ? held->icon : "");
    gradeTxt1->set(held ? held->name : "");
    gradeIcon2->set(next ? next->icon : "");
    gradeTxt2->set(next ? next->name : "");
    getTxt->set(tr("LeagueGradeUpPanel.getTxt", Cache->setting("league_war_level_recover")));
    invoke(2, &LeagueGradeUpPanel::delayShow);
}

void LeagueGradeUpPanel::delayShow() {
    if (main->revealing()) return main->addShowList({this, &LeagueGradeUpPanel::delayShow});
    setActive(true);
    main->reveal(*this); // rewards and encounter of the blow come afterwards
    celebration->begin("levelup", {{gradeIcon1, Motion::Alpha, 0, 1, .2f}})
        .together({{arrow, Motion::Alpha, 0, 1, .3f}, {gradeIcon2, Motion::Scale, Vec2{2.4f, 2.4f}, Vec2{1, 1}, .25f},
            {gradeIcon2, Motion::Flash, .9f, 0, .5f}});
}

// --- PanelList ---

void FactionWarHub::gloryPanels(PanelList& all) {
    all.made<LeagueGradeAwardPanel>("LeagueGradeAwardPanel", [](auto& panel) {
        Data->of<LeagueWarData>().glory_res = "2:league_medal:60;2:coin:40000;3:food_3:2";
        panel.show();
    });
    constexpr float comes = 2, settled = 1;
    all.made<LeagueGradeUpPanel>("LeagueGradeUpPanel", [](auto& panel) { panel.show("2:gold:50;3:food_3:2"); })
        .after(comes + settled);
}
