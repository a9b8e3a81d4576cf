#include "worldwar/map/land/Marches.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/land/WorldWarMap.h"

double Marches::now() const { // including fractions of a second
    const double device = process().clock.unix();
    return Data->role->now() + device - std::rint(device); // as now() is rounded
}

bool Marches::isFriendly(const LineInfo& line) const {
    const std::string& own = Data->role->alliance_id;
    return (!line.uid.empty() && line.uid == Data->role->uid.get()) ||
           (!line.alliance_id.empty() && line.alliance_id == own) ||
           Data->of<WorldWarArmyData>().getWarListInfo(line.id);
}

// --- where they are ---

std::vector<Vec2> Marches::wayOf(const LineInfo& line) {
    Route& route = routes_[line.id];
    if (route.corners.empty() || route.from != line.from() || route.to != line.to()) {
        std::set<WorldPos> gates; // cities and passes let armies through, also in the mountains
        for (auto& city : Cache->WowAllianceBuildingInfoList)
            gates.insert(toPoint(city.position));
        auto open = [&](WorldPos tile) { return !terrain::blocked(map_->searchMap(tile)) || gates.contains(tile); };
        route = Route(line.from(), line.to(), open);
    }
    std::vector<Vec2> corners = route.corners;
    if (!isBuilding(Data->of<WorldWarData>().typeOf(line.to()))) return corners;
    constexpr Vec2 walls{165, 120}; // an army stops before those of a city
    const Vec2 city = corners.back();
    auto away = [&](Vec2 from) { return Vec2{(from.x - city.x) / walls.x, (from.y - city.y) / walls.y}.length(); };
    while (corners.size() > 2 && away(corners[corners.size() - 2]) <= 1) // beside the walls already
        corners.pop_back();
    const Vec2 last = corners[corners.size() - 2];
    if (away(last) > 1) corners.back() = city + (last - city) * (1 / away(last));
    return corners;
}

std::vector<MarchWays::Way> Marches::move(Vec2 middle, Vec2 size, CitySiege& siege) {
    middle_ = middle;
    sight_ = size * .5f + Vec2{90, 110};
    std::vector<MarchWays::Way> ways;
    seen.clear();
    auto& world = Data->of<WorldWarData>();
    for (auto& [id, line] : world.lineList) {
        const auto& way = ways.emplace_back(MarchWays::Way{wayOf(line), line.part(now()), isFriendly(line)});
        const auto [at, toTheRight] = pointOn(way.corners, way.part);
        if (auto* army = armyOf(line, at)) army->goTo(at, toTheRight);
    }
    std::erase_if(routes_, [&](auto& route) { return !world.lineList.contains(route.first); });
    fight(siege);
    std::erase_if(armyList_, [&](auto& army) { // its march has ended
        const bool gone = !world.lineList.contains(army.first) && !world.fighters.contains(army.first);
        if (gone) pool_.give(*army.second);
        return gone;
    });
    return ways;
}

void Marches::fight(CitySiege& siege) {
    const int64_t second = Data->role->now();
    auto& world = Data->of<WorldWarData>();
    std::erase_if(world.fighters, [second](auto& one) { return one.second.until < second; });
    bool sides[] = {false, false}; // where guards of the shown siege are attacked: left, right
    for (auto& [id, fighter] : world.fighters) {
        const auto* city = world.getPosInfo(fighter.line.to());
        if (!city) continue;
        const Vec2 from = siege.stand(fighter.place, *city), at = ::placeOf(city->pos) + from;
        if (auto* army = armyOf(fighter.line, at)) army->fightAt(at, from.x < 0);
        if (city->pos == siege.tile()) sides[fighter.place % 2] = true;
    }
    siege.fight(sides[0], sides[1]);
}

// --- the armies in view ---

WorldArmy* Marches::armyOf(const LineInfo& line, Vec2 at) { // null: it is out of view
    const Vec2 away = at - middle_;
    const bool friendly = isFriendly(line), near = std::abs(away.x) < sight_.x && std::abs(away.y) < sight_.y;
    auto known = armyList_.find(line.id);
    if (!near) {
        if (known == armyList_.end()) return nullptr;
        pool_.give(*known->second);
        armyList_.erase(known);
        return nullptr;
    }
    if (known == armyList_.end()) {
        WorldArmy& army = pool_.take(node());
        army.show(line, friendly);
        army.tellTime(line.id == followed_ ? line.arrival() : 0);
        known = armyList_.emplace(line.id, &army).first;
    }
    WorldArmy& army = *known->second;
    if (army.friendly != friendly) army.show(line, friendly); // the alliance became known only now
    army.tellName(friendly ? nameOf(line) : "");
    seen.push_back(at);
    return &army;
}

void Marches::clear() {
    names_.clear();
    cancelFollow();
    redraw();
}

void Marches::redraw() {
    for (auto& [id, army] : std::exchange(armyList_, {}))
        pool_.give(*army);
}

int Marches::at(Vec2 place) const {
    const WorldArmy* nearest = nullptr;
    for (auto& [march, army] : armyList_)
        if (has(march) && army->covers(place) && (!nearest || army->node().depth > nearest->node().depth))
            nearest = army;
    return nearest ? nearest->march : 0;
}

// Allies who come to a city are known by name. The server is asked once for each.
std::string Marches::nameOf(const LineInfo& line) {
    const bool helps =
        isBuilding(Data->of<WorldWarData>().typeOf(line.to())) && !Data->of<WorldWarArmyData>().getWarListInfo(line.id);
    if (!helps) return "";
    auto [known, fresh] = names_.try_emplace(line.id);
    constexpr int asks = 2; // seconds: the server doesn't answer for an army that has arrived
    if (fresh && line.uid != Data->role->uid.get() && line.left(Data->role->now()) > asks)
        Socket->AskInTurn(CMD.WorldWar_pathInfo, {{"id", line.id}},
            {this, [this, id = line.id](const Message& msg) { name(id, msg.data()["role_name"].text()); }});
    return known->second;
}

void Marches::name(int march, const std::string& roleName) { // shown as soon as the leader's figure is painted
    names_.try_emplace(march);
    WorldArmy::prepare(process(), roleName, {this, [this, march, roleName] { names_[march] = roleName; }});
}

// --- questions of the map ---

bool Marches::has(int march) const { return Data->of<WorldWarData>().lineList.contains(march); }

bool Marches::storms(WorldPos city) const {
    auto comes = [&](const LineInfo& line) { return line.to() == city && isFriendly(line); };
    auto& world = Data->of<WorldWarData>();
    return std::ranges::any_of(world.lineList, comes, [](auto& one) -> auto& { return one.second; }) ||
           std::ranges::any_of(world.fighters, comes, [](auto& one) -> auto& { return one.second.line; });
}

void Marches::follow(int march) {
    auto tell = [this](int64_t arrival) {
        if (auto army = armyList_.find(followed_); army != armyList_.end()) army->second->tellTime(arrival);
    };
    tell(0);
    followed_ = march;
    if (has(march)) tell(Data->of<WorldWarData>().lineList[march].arrival());
}

std::optional<Vec2> Marches::followed() {
    if (!followed_) return {};
    auto& world = Data->of<WorldWarData>();
    auto line = world.lineList.find(followed_);
    if (line != world.lineList.end()) return pointOn(wayOf(line->second), line->second.part(now())).at;
    cancelFollow();
    return {};
}

// --- what the server says ---

void Marches::onPathInfo(const Message& msg) {
    const auto line = msg.as<LineInfo>();
    Data->of<WorldWarData>().lineList[line.id] = line;
}

void Marches::onPathClsInfo(const Message& msg) { Data->of<WorldWarData>().arrived(msg.data()["id"].number()); }

void Marches::onMembers(const Message&) { // the leaders' own faces are known now
    for (auto& [march, leader] : names_)
        if (!leader.empty() && armyList_.contains(march))
            WorldArmy::prepare(process(), leader, {this, &Marches::redraw});
}
