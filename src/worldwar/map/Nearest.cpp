#include "worldwar/map/Nearest.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldWarData.h"

static bool isFree(const WorldWarData& world, WorldPos tile) { // areas out of view are unknown
    const auto* known = world.getPosInfo(tile);
    return !known || (known->side == SIDE_NONE && known->protect <= Services::Data->role->now());
}

static std::optional<WorldPos> nearestCity(const WorldWarData& world, WorldPos home) {
    constexpr int pass = 3;
    std::optional<WorldPos> best;
    auto far = [home](WorldPos at) { return std::hypot(float(at.x - home.x), float(at.y - home.y)); };
    for (auto& one : Services::Cache->WowAllianceBuildingInfoList) {
        const WorldPos at = toPoint(one.position);
        if (one.type != pass && isFree(world, at) && (!best || far(at) < far(*best))) best = at;
    }
    return best;
}

std::optional<WorldPos> nearestFor(Goal goal, const Land& terrain, std::string_view yields) {
    auto& world = Services::Data->of<WorldWarData>();
    const WorldPos home = world.selfPos();
    if (goal == Goal::City) return nearestCity(world, home);
    constexpr int reach = 60;
    constexpr float stronger = 6; // a field of the next level is as good as a weak one so many tiles farther away
    std::optional<WorldPos> best;
    float least = 0;
    for (int y = home.y - reach; y <= home.y + reach; ++y)
        for (int x = home.x - reach; x <= home.x + reach; ++x) {
            const WorldPos at{x, y};
            const int kind = terrain.at(at);
            const auto* field = terrain::blocked(kind) ? nullptr : Services::Cache->WowPersonalBuildingInfoList[kind];
            if (!field) continue;
            const float cost = std::hypot(float(x - home.x), float(y - home.y)) + stronger * float(field->level);
            if (best && cost >= least) continue;
            const auto* known = world.getPosInfo(at);
            const bool land = !known || known->type == TILE_LAND;
            const bool own = known && known->side == SIDE_SELF && known->showCD.kind == WorldWarData::Countdown::None;
            if (!land || !(goal == Goal::Own ? own : isFree(world, at))) continue;
            auto brings = [yields](const ResInfo& one) { return one.key == yields; };
            if (!yields.empty() && !std::ranges::any_of(ResInfo::str2list(field->output_h), brings)) continue;
            best = at;
            least = cost;
        }
    return best;
}
