#include "heroes/HeroesHub.h"
#include "core/DataManager.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include <algorithm>

void HeroesHub::join(HubRows& hub) {
    auto& heroes = *Data->hero;
    auto tab = [this](int n) { return Handler<>(this, [this, n] { showHerosPanel(n); }); };
    Handler<> role{this, &HeroesHub::showMagicAndProfilePanel}, job{this, [this] { showChangeMajorPanel(nullptr); }};
    hub.menu({.name = "HerosPanel",
        .button = "heroBtn",
        .open = tab(0),
        .link = tab(0),
        .waits = {heroes.formationTip, Data->equip->majorTip, {heroes.stoneTip, "HerosPanel_StonePanel"}, {Data->bag->foodTip, "HerosPanel_ExpPanel"},
            {heroes.evolutionTip, "HerosPanel_EvolutionPanel"}, {heroes.gemTip, "HerosPanel_GemPanel"}},
        .guide = {60001, 70001, 80006, 13004, 22001, 106002, 120002, 121002, 150007}});
    hub.menu({.name = "HerosPanel_Formation", .link = tab(0)});
    hub.menu({.name = "HerosPanel_ExpPanel", .link = tab(1)});
    hub.menu({.name = "HerosPanel_StonePanel", .link = tab(2)});
    hub.menu({.name = "HerosPanel_EvolutionPanel", .link = tab(3)});
    hub.menu({.name = "HeroMajorPanel1", .link = {this, [this] { showHerosPanel(0), showMajorPanel(); }}});
    hub.menu({.name = "MagicAndProfilePanel", .button = "roleBtn", .open = role, .link = role, .guide = {900012}});
    hub.menu({.name = "ChangeMajorPanel", .button = "changeBtn", .open = job, .link = job});
}

void HeroesHub::onHeroInfoBack(Json heros) {
    Data->hero->heroUpdate(heros["create"]);
    Data->hero->heroUpdate(heros["update"]);
    Data->hero->heroDelete(heros["delete"]);
}

bool HeroesHub::checkHeroComprehensive(const hero_info& who) const {
    return std::ranges::any_of(Data->hero->fightList, [&](auto& place) {
        auto& [pos, hero] = place;
        return hero->master != 1 && hero->baseInfo && hero->baseInfo->hero_compose_index < who.hero_compose_index;
    });
}
