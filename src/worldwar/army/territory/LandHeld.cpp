#include "worldwar/army/territory/LandHeld.h"
#include "core/tools/Texts.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/land/Terrain.h"

static constexpr auto& Cache = Services::Cache;

LandHeld::Kind landOf(std::string_view resource) {
    constexpr std::string_view all[] = {"wood", "food", "iron", "rock", "hinotama", "mizunotama", "kinotama"};
    for (size_t i = 0; i < std::size(all); ++i)
        if (all[i] == resource) return LandHeld::Kind(i + LandHeld::Wood);
    return LandHeld::Vacant;
}

LandHeld heldAs(const WorldWarArmyData::FieldInfo& field) {
    LandHeld held{.pos = {field.x, field.y}, .durable = field.durable, .whole = field.durable};
    if (field.type == TILE_BUILDING_WALL) {
        held.kind = LandHeld::Ally;
        held.picture = "barrier1";
        auto* row = Cache->WowAllianceBuildingInfoList[field.id];
        if (!row) return held;
        constexpr int pass = 3;
        held.name = row->type == pass ? row->name : tr("Wow3RoleManorItem.allianceTxt", row->name);
        held.level = row->level;
        if (!row->wall_durable.empty()) held.whole = toNumber(row->wall_durable);
        for (auto& one : ResInfo::str2list(row->wall_reward))
            held.resources.push_back(one.key);
    } else if (field.type == TILE_LAND) {
        auto* row = Cache->WowPersonalBuildingInfoList[field.id];
        if (!row) return held;
        held.kind = landOf(row->type);
        held.picture = "tile_" + terrainName(field.id);
        held.name = row->name;
        held.level = row->level;
        held.whole = row->durable;
        if (!row->type.empty()) held.resources.push_back(row->type);
    }
    return held;
}

LandHeld heldAs(const WorldWarArmyData::FortressBasicInfo& fortress) {
    return {.kind = LandHeld::Fortress,
        .pos = {fortress.x, fortress.y},
        .name = fortressName(fortress.name),
        .picture = "Fortress1",
        .level = fortress.level,
        .durable = fortress.durable,
        .whole = fortress.durable_max,
        .troops = fortress.num};
}
