#include "worldwar/map/WorldWarData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"

WorldWarData::WorldWarData() = default;
WorldWarData::~WorldWarData() = default;

using Countdown = WorldWarData::Countdown;
using Garrison = WorldWarData::Garrison;
using LineInfo = WorldWarData::LineInfo;
using PosInfo = WorldWarData::PosInfo;

std::string fortressName(const std::string& given) {
    return given.find_first_not_of(' ') == given.npos ? tr("WorldWarData.fortress") : plain(given);
}

// --- records in text form ---

static bool isNumber(const std::string& text) {
    const size_t sign = text.starts_with('-');
    return text.size() > sign && text.size() < 11 && text.find_first_not_of("0123456789", sign) == text.npos;
}

static Countdown countdownOf(const std::string& text) { // format: "3-90000"
    const size_t cut = text.find('-');
    if (cut == text.npos) return {};
    const int kind = toNumber(text.substr(0, cut));
    if (kind < Countdown::GiveUp || kind > Countdown::Fight) return {};
    return {kind, toNumber(text.substr(cut + 1))};
}

Garrison Garrison::read(std::string_view text) {
    if (text.empty()) return {};
    auto sideOf = [](std::string_view digit) {
        return digit == "1" ? SIDE_SELF : digit == "2" ? SIDE_ALLY : SIDE_ENEMY; // every other value means an enemy
    };
    const size_t cut = text.find('|');
    if (cut == text.npos) return {text[0] == '-' ? sideOf(text.substr(1)) : SIDE_ENEMY, 0};
    return {sideOf(text.substr(0, cut)), std::max(1, toNumber(text.substr(cut + 1)))};
}

// The fields of a record depend on its type. Records with missing fields, or with letters in place of numbers, are
// ignored.
static std::optional<PosInfo> tileOf(const std::string& text) {
    const auto field = StringUtil::Split(text, ',');
    const size_t count = field.size();
    if (count < 3 || !isNumber(field[0]) || !isNumber(field[1]) || !isNumber(field[2])) return {};
    auto number = [&](size_t at) { return toNumber(field[at]); };
    auto garrisonFrom = [&](size_t at) { return count > at ? Garrison::read(field[at]) : Garrison(); };
    PosInfo tile{.type = number(0), .pos = {number(1), number(2)}};
    size_t side = 3, tail = count; // tail: index of garrison, troops and protection
    switch (tile.type) {
    case TILE_CITY:
        side = 5;
        tile.def = garrisonFrom(6);
        if (count > side) tile.city = {field[3], field[4]};
        break;
    case TILE_BUILDING_SMALL:
    case TILE_BUILDING_MIDDLE:
    case TILE_BUILDING_LARGE:
    case TILE_BUILDING_WALL:
        side = 4;
        tile.def = garrisonFrom(5);
        tile.buildInfo = Services::Cache->WowAllianceBuildingInfoList[count > 3 ? number(3) : 0];
        if (count > 6) tile.protect = number(6);
        break;
    case TILE_LAND:
    case TILE_FORTRESS:
        if (count > 4) tile.showCD = countdownOf(field[4]);
        if (tile.type == TILE_FORTRESS && count > 5) tile.city.uname = field[5];
        tail = 6;
        break;
    case TILE_SIDE: tile.def = garrisonFrom(6); break;
    default: return tile;
    }
    if (count <= side) return {};
    tile.side = WorldSide(std::clamp(number(side), int(SIDE_NONE), int(SIDE_ENEMY)));
    if (count > tail) tile.def = Garrison::read(field[tail]);
    if (count > tail + 1) tile.armyNum = number(tail + 1);
    if (count > tail + 2) tile.protect = number(tail + 2);
    return tile;
}

std::optional<LineInfo> LineInfo::getLineInfo(std::string_view text) {
    const auto field = StringUtil::Split(text, ',');
    constexpr size_t numbers = 7, all = 9;
    if (field.size() < all) return {};
    for (size_t i = 0; i < numbers; ++i)
        if (!isNumber(field[i])) return {};
    auto number = [&](size_t at) { return toNumber(field[at]); };
    return LineInfo{.id = number(0),
        .fx = number(1),
        .fy = number(2),
        .tx = number(3),
        .ty = number(4),
        .start_time = number(5),
        .run_time = number(6),
        .model = field[7],
        .alliance_id = field[8]};
}

float LineInfo::part(double now) const {
    return run_time > 0 ? float(std::clamp((now - start_time) / run_time, 0., 1.)) : 1;
}

// --- whole answers ---

void WorldWarData::initInfo(Json answer, Answer how) {
    auto odd = [](Json record) { Process::current().log.error("the world war: no such record: " + record.text()); };
    if (how == Anew) mapEventList.clear();
    for (auto& [key, records] : answer["list"].members()) {
        auto& area = mapEventList[toPoint(key)].posList;
        area.clear();
        for (Json record : Json(records)) {
            if (auto tile = tileOf(record.text()))
                area[tile->pos] = std::move(*tile);
            else
                odd(record);
        }
    }
    std::vector<PosInfo> cities; // cities of all areas: one at the edge reaches into the next area
    for (auto& [key, area] : mapEventList)
        for (auto& [pos, tile] : area.posList)
            if (tile.type == TILE_CITY) cities.push_back(tile);
    for (auto& one : cities)
        addSides(one);
    if (how == Anew) {
        mainCityPos = x || y ? std::optional<Pos>({x, y}) : std::nullopt;
        fighters.clear();
        won.recall();
    }
    for (auto& [pos, since] : std::map(won.all())) { // another player may have taken it meanwhile
        const PosInfo* tile = getPosInfo(pos);
        const bool ours = tile && (tile->side == SIDE_SELF || tile->side == SIDE_ALLY);
        if (!ours && knows(areaOf(pos))) won.drop(pos);
    }
    if (!answer.has("path")) return;
    lineList.clear();
    for (Json record : answer["path"]) {
        if (auto line = LineInfo::getLineInfo(record.text()))
            lineList[line->id] = std::move(*line);
        else
            odd(record);
    }
}

void WorldWarData::addSides(const PosInfo& city) {
    for (Pos step : around8) {
        PosInfo* tile = findOrMake(city.pos + step);
        if (!tile || tile->type == TILE_CITY) continue;
        tile->uid = city.uid;
        tile->side = city.side;
        tile->type = TILE_SIDE;
    }
}

void WorldWarData::initMarkList(Json answer) {
    markList.emplace();
    for (Json one : answer["list"])
        mark(json2info<MarkInfo>(one), true);
}

void WorldWarData::mark(const MarkInfo& info, bool on) {
    if (!markList) return;
    auto known = std::ranges::find(*markList, info.pos(), &MarkInfo::pos);
    if (!on && known != markList->end()) markList->erase(known);
    if (!on) return;
    if (known == markList->end())
        markList->push_back(info);
    else
        *known = info;
}

bool WorldWarData::checkMark(Pos pos) const { return markList && std::ranges::count(*markList, pos, &MarkInfo::pos); }

void WorldWarData::keepAreas(const std::set<Pos>& near) {
    std::erase_if(mapEventList, [&](auto& area) { return !near.contains(area.first); });
}

// --- one tile ---

PosInfo* WorldWarData::find(Pos pos) {
    auto area = mapEventList.find(areaOf(pos));
    if (area == mapEventList.end()) return nullptr;
    auto tile = area->second.posList.find(pos);
    return tile == area->second.posList.end() ? nullptr : &tile->second;
}

const PosInfo* WorldWarData::getPosInfo(Pos pos) const { return const_cast<WorldWarData*>(this)->find(pos); }

int WorldWarData::typeOf(Pos pos) const {
    const PosInfo* tile = getPosInfo(pos);
    return tile ? tile->type : 0;
}

WorldSide WorldWarData::sideAt(Pos pos) const {
    const PosInfo* tile = getPosInfo(pos);
    return tile ? tile->side : SIDE_NONE;
}

const wow_alliance_building_info* WorldWarData::cityAt(Pos pos) {
    for (auto& city : Services::Cache->WowAllianceBuildingInfoList)
        if (toPoint(city.position) == pos) return &city;
    return nullptr;
}

PosInfo* WorldWarData::findOrMake(Pos pos) {
    if (auto* known = find(pos)) return known;
    auto area = mapEventList.find(areaOf(pos));
    if (area == mapEventList.end() || !inWorld(pos)) return nullptr;
    return &(area->second.posList[pos] = PosInfo{.type = TILE_LAND, .pos = pos});
}

void WorldWarData::savePosInfo(Pos pos, PosInfo info) {
    if (auto* tile = findOrMake(pos)) *tile = std::move(info);
}

bool WorldWarData::occupied(Json push) {
    const auto& role = *Services::Data->role;
    const Pos pos{push["x"].number(), push["y"].number()};
    const std::string uid = push["uid"].text(), alliance = push["alliance"].text();
    const bool ally = !alliance.empty() && alliance == role.alliance_id.get();
    const WorldSide side = uid == role.uid.get() ? SIDE_SELF : ally ? SIDE_ALLY : SIDE_ENEMY;
    PosInfo* tile = findOrMake(pos);
    const bool city = isBuilding(tile ? tile->type : push["type"].number());
    auto ours = [city](WorldSide whose) { return whose == SIDE_SELF || (city && whose == SIDE_ALLY); };
    const bool wins = ours(side) && !(tile && ours(tile->side));
    sieges.erase(pos);
    std::erase_if(fighters, [pos](auto& one) { return one.second.line.to() == pos; });
    if (wins)
        won.add(pos);
    else if (!ours(side))
        won.drop(pos);
    if (!tile) return wins;
    if (tile->type == TILE_FORTRESS) { // the fortress was torn down
        tile->type = TILE_LAND;
        tile->city = {};
        tile->armyNum = 0;
    }
    tile->uid = uid;
    tile->side = side;
    tile->protect = role.now() + Services::Cache->number("wow_land_change_cd");
    tile->showCD = {};
    tile->def = {};
    markAround(pos);
    return wins;
}

void WorldWarData::lost(Pos pos) {
    won.drop(pos);
    PosInfo* tile = find(pos);
    if (!tile) return;
    if (!isBuilding(tile->type) && tile->type != TILE_BUILDING_WALL) {
        tile->type = TILE_LAND;
        tile->city = {};
    }
    tile->side = SIDE_NONE;
    tile->uid.clear();
    tile->showCD = {};
    tile->armyNum = 0;
    tile->protect = 0;
    tile->def = {};
    markAround(pos);
}

// --- sieges ---

static constexpr int64_t patience = 5; // seconds to wait for the server's next message

const WorldWarData::Siege* WorldWarData::siegeAt(Pos tile) const {
    auto known = sieges.find(tile);
    const bool runs = known != sieges.end() && known->second.revive > Services::Data->role->now();
    return runs ? &known->second : nullptr;
}

bool WorldWarData::stormed(Pos tile) const {
    return std::ranges::any_of(fighters,
        [tile](auto& one) { return one.second.fights && one.second.line.to() == tile; });
}

void WorldWarData::guarded(const TileInfo& tile) {
    const PosInfo* known = getPosInfo(tile.pos());
    const int64_t fight = known && known->showCD.kind == Countdown::Fight ? known->showCD.end + patience : 0;
    const int64_t end = std::max<int64_t>(fight, tile.step < tile.total ? tile.revive_expire : 0);
    if (isBuilding(tile.type) && end > Services::Data->role->now())
        sieges[tile.pos()] = {tile.step, tile.total, end};
    else
        sieges.erase(tile.pos());
}

void WorldWarData::arrived(int march) {
    const auto line = lineList.extract(march);
    const bool there = line && line.mapped().left(Services::Data->role->now()) < patience; // else it was called back
    if (!there || !isBuilding(typeOf(line.mapped().to()))) return;
    const Pos goal = line.mapped().to();
    auto stands = [&](int place) {
        return std::ranges::any_of(fighters,
            [&](auto& one) { return one.second.place == place && one.second.line.to() == goal; });
    };
    int place = 0;
    while (stands(place))
        ++place;
    fighters[march] = {.line = line.mapped(), .place = place, .until = Services::Data->role->now() + patience};
}

void WorldWarData::fight(int march, int64_t end) {
    if (lineList.contains(march)) arrived(march); // this message can arrive before the end of the march
    auto one = fighters.find(march);
    if (one == fighters.end()) return;
    one->second.fights = true;
    one->second.until = end + patience;
    if (!end) fighters.erase(one);
}

void WorldWarData::countdown(Pos pos, Countdown::Kind kind, int64_t end) {
    PosInfo* tile = end ? findOrMake(pos) : find(pos);
    if (tile) tile->showCD = end ? Countdown{kind, end} : Countdown{};
}

void WorldWarData::fortress(Pos pos, const std::string& name, int more) {
    PosInfo* tile = find(pos);
    if (!tile) return;
    tile->type = TILE_FORTRESS;
    if (!name.empty()) tile->city.uname = name;
    tile->armyNum = std::max(0, tile->armyNum + more);
    tile->showCD = {};
}

void WorldWarData::dropSides(Pos city) { // keeps tiles that also belong to another city
    for (Pos step : around8) {
        const Pos pos = city + step;
        PosInfo* tile = find(pos);
        if (!tile || tile->type != TILE_SIDE) continue;
        const PosInfo* other = nullptr;
        for (Pos next : around8)
            if (auto* near = find(pos + next); near && near->type == TILE_CITY) other = near;
        if (other) {
            tile->side = other->side;
        } else {
            mapEventList[areaOf(pos)].posList.erase(pos);
        }
    }
}

void WorldWarData::moved(const moveInfo& move, WorldSide side) {
    const Pos from{move.fx, move.fy}, to{move.tx, move.ty};
    PosInfo city{.type = TILE_CITY, .side = side, .uid = move.uid, .city = {.uname = move.role_name}};
    if (auto* old = find(from); old && old->type == TILE_CITY) {
        city.city.league_short = old->city.league_short;
        mapEventList[areaOf(from)].posList.erase(from);
        dropSides(from);
    }
    city.pos = to;
    if (auto* place = findOrMake(to)) {
        *place = city;
        addSides(city);
    }
    if (side == SIDE_SELF) mainCityPos = to;
}

// --- garrisons: troops on a tile are also shown on the tiles beside it ---

void WorldWarData::garrison(Pos pos, WorldSide side, int more) {
    PosInfo* tile = find(pos);
    if (!tile) return;
    if (!tile->def.num && more < 0) return; // there was no garrison
    tile->def = {side, tile->def.num + more};
    if (tile->def.num <= 0) tile->def = {};
    markAround(pos);
}

void WorldWarData::markAround(Pos middle) {
    auto follow = [this](Pos pos) {
        PosInfo* tile = find(pos);
        if (!tile || tile->def.num) return;
        WorldSide side = SIDE_NONE; // holder of the troops beside the tile: the player counts before allies
        for (Pos step : around8)
            if (auto* near = find(pos + step); near && near->def.num)
                side = side ? std::min(side, near->def.side) : near->def.side;
        if (tile->side != SIDE_ENEMY || !side) tile->def = {side, 0}; // enemies don't let them in
    };
    follow(middle);
    for (Pos step : around8)
        follow(middle + step);
}
