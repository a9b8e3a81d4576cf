#include "worldwar/map/land/WorldFloor.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"

using Countdown = WorldWarData::Countdown;

// --- signs ---

static float footOf(int type) { // distance from the middle of the tile to the lower end of its picture
    return type == TILE_CITY || type == TILE_BUILDING_LARGE ? 96 : type == TILE_BUILDING_MIDDLE ? 72 : 44;
}

void WorldCity::show(const WorldWarData::PosInfo& tile) {
    constexpr const char* inks[] = {"E6DCFF", "D8FFBE", "C4E2FF", "FFCEC4"}; // by WorldSide
    constexpr float high = 30, rim = 24, longest = 200;
    nameTxt->set(WorldFloor::title(tile));
    nameTxt->letters = inks[tile.side];
    nameTxt->node().size.x = std::min(nameTxt->measure().x, longest);
    const float wide = nameTxt->node().size.x + rim;
    nameSp->node().size = {wide, high};
    node().moveTo({0, -footOf(tile.type)});
    const bool manned = tile.type == TILE_FORTRESS && tile.armyNum > 0;
    levelTxt->setActive(manned);
    levelTxt->set(std::to_string(tile.armyNum));
    levelTxt->node().moveTo({wide / 2 + 14, 0});
}

// a fortress has its name there
static Vec2 clockOf(const WorldWarData::PosInfo& tile) { return {6, tile.type == TILE_FORTRESS ? -12.f : -30.f}; }

void TileCountdown::show(const WorldWarData::PosInfo& tile) {
    constexpr const char* pictures[] = {"", "worldGiveUp", "build1x", "hoarding1x", "attack a city"}; // by kind
    cancelSp->set(pictures[tile.showCD.kind]);
    const Ref<Node> mark = &node(); // at the end this node may show another tile
    timeTxt->show(tile.showCD.end, {this, [mark] { mark->setActive(false); }}, CountdownLabel::Hours);
    node().moveTo(clockOf(tile));
    fraySp->setActive(tile.showCD.kind == Countdown::Fight);
    process()
        .tween(fraySp->node(), Motion::Scale, Vec2{.86f, .8f}, Vec2{1.04f, 1.06f}, .32f)
        .with(Ease::InOut)
        .looping(Play::PingPong);
}

bool TileCountdown::covers(const WorldWarData::PosInfo& tile, Vec2 place) {
    constexpr Vec2 half{64, 20};
    const Vec2 away = place - placeOf(tile.pos) - clockOf(tile);
    return std::abs(away.x) < half.x && std::abs(away.y) < half.y;
}

void TileGarrison::show(const WorldWarData::PosInfo& tile) {
    const auto& def = tile.def;
    const std::string side = std::to_string(def.side);
    defSp->set((def.num ? "garrisoned" : "garrisonNear") + side);
    numTxt->setActive(def.num);
    numTxt->set(std::to_string(def.num));
    const bool named = tile.type == TILE_FORTRESS || tile.type == TILE_BUILDING_SMALL; // right below the middle
    const bool times = tile.showCD.end > Data->role->now();                            // the countdown has this place
    node().moveTo(named ? Vec2{0, 24} : times ? Vec2{0, 8} : def.num ? Vec2{4, -26} : Vec2{0, -34});
}

std::string WonMark::gainOf(int terrain) {
    std::string gain;
    if (auto* field = Services::Cache->WowPersonalBuildingInfoList[terrain])
        for (auto& item : ResInfo::str2itemList(field->output_h))
            gain += (gain.empty() ? "+" : " +") + StringUtil::format(item.num) + "/h";
    return gain;
}

void WonMark::show(int terrain) { gainTxt->set(gainOf(terrain)); }

// --- the tile ---

bool WorldFloor::tells() const { return (city_ && city_->isActive()) || (cancel_ && cancel_->isActive()); }

std::string WorldFloor::title(const WorldWarData::PosInfo& tile) {
    if (isBuilding(tile.type)) return tile.buildInfo ? tile.buildInfo->name : "";
    if (tile.type == TILE_FORTRESS) return fortressName(tile.city.uname);
    return tile.type == TILE_CITY ? plain(tile.city.uname) : "";
}

// Returns the part, which is made when it is first needed; null and hidden while it isn't needed.
template <class T> static T* partFor(Ref<T>& part, Node& under, const char* name, bool needed) {
    if (needed && !part) {
        part = &under.child(name).add<T>();
        part->node().dress.hint = "free";
    }
    if (part) part->setActive(needed);
    return needed ? part.get() : nullptr;
}

void WorldFloor::showFloor(WorldPos tile, int terrain) {
    const bool same = std::exchange(pos, tile) == tile;
    node().moveTo(placeOf(tile));
    auto& model = Data->of<WorldWarData>();
    auto* info = model.getPosInfo(tile);
    const int64_t now = Data->role->now();
    if (auto* sign = partFor(sign_, node(), "sign", model.checkMark(tile))) {
        sign->set("worldKeep");
        sign->node().size = {34, 34};
        sign->node().moveTo({0, 34});
    }
    if (auto* city = partFor(city_, node(), "city", info && !title(*info).empty())) city->show(*info);
    if (auto* clock = partFor(cancel_, node(), "countdown", info && info->showCD.end > now)) clock->show(*info);
    if (auto* def = partFor(def_, node(), "def", info && info->def.side)) def->show(*info);
    const bool won = model.won.contains(tile) && !(info && isBuilding(info->type));
    if (auto* mark = partFor(won_, node(), "won", won)) mark->show(terrain);
    const int64_t protect = info ? info->protect : 0;
    showProtect(protect, same && protectEnd_ <= now && protect > now);
}

void WorldFloor::hush() {
    for (const Component* part : std::initializer_list<const Component*>{city_.get(), cancel_.get(), protect_.get()})
        if (part) part->node().setActive(false);
}

void WorldFloor::showProtect(int64_t end, bool begins) {
    const int64_t left = end - Data->role->now();
    cancelInvoke(&WorldFloor::endProtect);
    protectEnd_ = end;
    if (auto* dome = partFor(protect_, node(), "protect", left > 0)) {
        dome->set("worldDome");
        auto* info = Data->of<WorldWarData>().getPosInfo(pos);
        const float size = info && isBuilding(info->type) ? 1.6f : 1; // larger, to cover the walls
        dome->node().size = Vec2{150, 160} * size;
        const Vec2 place = Vec2{0, 24} * size; // the foot of the dome lies in the middle of the tile
        dome->node().moveTo(place);
        if (begins) { // the dome closes over a newly taken field
            constexpr float taken = .6f, arches = .3f;
            auto start = [&](Motion what, Amount from, Amount to) {
                process().tween(dome->node(), what, from, to, arches, taken);
            };
            start(Motion::Alpha, 0, 1);
            start(Motion::Scale, Vec2{.8f, 0}, Vec2{1, 1});
            start(Motion::Place, Vec2{0, -40}, place);
        }
        endProtect();
    }
}

void WorldFloor::endProtect() {
    if (protectEnd_ <= Data->role->now())
        protect_->setActive(false);
    else
        invoke(1, &WorldFloor::endProtect);
}
