#include "heroes/HeroesHub.h"
#include "core/DataManager.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include <algorithm>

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
