#include "worldwar/army/countries/Wow3MapArea.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "worldwar/army/countries/WorldPicture.h"

int Wow3MapArea::id() const { return _info ? _info->id : 0; }

void Wow3MapArea::show(const wow_city_map& row, int state) {
    _info = &row;
    _state = state;
    nameTxt->set(row.name);
    iconSp->set("countrySign" + std::to_string(row.id));
    stateSp->setActive(state > Unknown);
    if (state > Unknown) stateSp->set(state == Full ? "House full" : "free");
}

const wow_alliance_building_info* Wow3MapArea::capitalOf(int country) {
    const auto* row = Cache->WowCityMapList[country];
    return row ? Cache->WowAllianceBuildingInfoList[row->capital_id] : nullptr;
}

int Wow3MapArea::meant(const Fields<Wow3MapArea>& areas, const WorldPicture& map, Vec2 tile) {
    const Vec2 place = map.place(tile);
    for (auto& area : areas) {
        const Vec2 away = place - area->node().rest(), half = area->node().size * .5f;
        if (area->isActive() && std::abs(away.x) <= half.x && std::abs(away.y) <= half.y) return area->id();
    }
    return countryAt(tile);
}
