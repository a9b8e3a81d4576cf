#include "worldwar/army/countries/Wow3MapItem.h"
#include "core/models/DataManager.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldWarData.h"

std::string Wow3MapItem::cityName(int type, int state, bool isDuke) {
    enum { City = 1, Capital, Barrier };
    const std::string whose = std::to_string(std::clamp(state, 0, 2) + 1);
    switch (type) {
    case City: return (isDuke ? "town0" : "smallcity0") + whose;
    case Capital: return "bigcity0" + whose;
    case Barrier: return "Customs0" + whose;
    }
    return "";
}

void Wow3MapItem::show(const wow_alliance_building_info* building, BuildingInfo record, bool isDuke) {
    _info = building;
    if (!building) return;
    enum { Capital = 2 };
    const bool high = isDuke || building->type == Capital;
    bgSp->setActive(true);
    bgSp->set(high ? "bg1" : "rectangle-brown");
    typeSp->setActive(true);
    typeSp->set(cityName(building->type, record.state, isDuke));
    static constexpr const char* colors[] = {"", "[1A5CED]", "[FF0000]"}; // of nobody, allied, hostile
    nameTxt->set(colors[std::clamp(record.state, 0, 2)] + tr("Wow3MapItem.building", building->name, building->level));
}

void Wow3MapItem::show(const FortressBasicInfo& fortress) {
    _fInfo = fortress;
    bgSp->setActive(true);
    bgSp->set("rectangle-brown");
    typeSp->setActive(true);
    typeSp->set("smallcity01");
    nameTxt->set(tr("Wow3MapItem.fortress", fortressName(fortress.name), fortress.level, fortress.x, fortress.y));
}

std::optional<WorldPos> Wow3MapItem::pos() const {
    if (_info) return toPoint(_info->position);
    if (_fInfo) return WorldPos{_fInfo->x, _fInfo->y};
    return {};
}
