#include "practice/wars/Campaign.h"
#include "worldwar/army/troops/March.h"

namespace practice {

void Campaign::watch() {
    world.state()["looked"] = now();
    d.goOn(beat, update);
}

void Campaign::notify(WorldWarData::Notice type, WorldPos pos, JsonObject more) {
    more["type"] = int(type);
    more["x"] = pos.x;
    more["y"] = pos.y;
    d.tell("WorldWar.notify", std::move(more));
}

int Campaign::march(const March& m) {
    constexpr double eachTile = 5, least = 8;
    const WorldPos way = m.to - m.from;
    const double seconds = m.seconds > 0 ? m.seconds : std::max(least, eachTile * std::hypot(way.x, way.y));
    const int id = Json(world.state()["next"]).number(100);
    world.state()["next"] = id + 1;
    JsonObject line{{"id", id}, {"fx", m.from.x}, {"fy", m.from.y}, {"tx", m.to.x}, {"ty", m.to.y},
        {"start_time", now()}, {"run_time", int(seconds)}, {"uid", m.uid}, {"model", ""},
        {"alliance_id", world.people.allianceOf(m.uid)}};
    d.tell("WorldWar.path", line);
    line["goal"] = m.goal;
    line["troop"] = m.troop;
    world.state()["marches"].as_object()[std::to_string(id)] = std::move(line);
    return id;
}

JsonObject* Campaign::marchOf(int id) {
    auto* march = world.state()["marches"].as_object().if_contains(std::to_string(id));
    return march ? &march->as_object() : nullptr;
}

void Campaign::endMarch(int id) {
    world.state()["marches"].as_object().erase(std::to_string(id));
    d.tell("WorldWar.pathcls", {{"id", id}});
}

void Campaign::set(Thing& troop, Troops::State state, int64_t end) {
    troop.set("state", int(state));
    troop.set("expire", end);
}

void Campaign::hold(WorldPos pos, bool comes) {
    auto guards = world.at(pos)["guards"].as<std::vector<std::string>>();
    if (comes)
        guards.push_back(me);
    else if (auto one = std::ranges::find(guards, me); one != guards.end())
        guards.erase(one);
    const JsonValue uids = boost::json::value_from(guards);
    world.change(pos, {{"guards", guards.empty() ? JsonValue() : uids}});
    notify(Guards, pos, {{"uid", me}, {"undo", int(!comes)}, {"uids", uids}});
}

void Campaign::farm(Thing& troop, int task) {
    const WorldPos pos = posOf(troop);
    const int work = farmSeconds(troops.soldiers(int(troop.number("id"))));
    world.change(pos, {{"farm", now() + work}});
    set(troop, Farming, now() + work);
    troop.set("taskid", task);
    d.after(work, finish, {{"farmed", troop.number("id")}});
    notify(Farms, pos, {{"expire", now() + work}, {"taskid", task}});
}

void Campaign::leave(Thing& troop) {
    const WorldPos pos = posOf(troop);
    switch (troop.number("state")) {
    case Marching:
    case Returning: endMarch(int(troop.number("taskid"))); break;
    case Fighting:
        world.change(pos, {{"fight", nullptr}});
        notify(Fights, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
        break;
    case Farming:
        world.change(pos, {{"farm", nullptr}});
        notify(Farms, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
        break;
    case Holding: hold(pos, false); break;
    case Stationed:
        world.change(pos, {{"troops", std::max(0, world.at(pos)["troops"].number() - 1)}});
        notify(MovesIn, pos, {{"undo", 1}});
        troop.set("place", 0);
        break;
    default: break;
    }
}

void Campaign::goHome(Thing& troop) {
    const int id = int(troop.number("id"));
    const int task = march({.from = posOf(troop),
        .to = world.home(),
        .uid = me,
        .goal = Home,
        .troop = id,
        .seconds = double(troops.seconds(id, posOf(troop), world.home()))});
    const int64_t end = now() + in(*marchOf(task), "run_time").number();
    set(troop, Returning, end);
    troop.set("taskid", task);
    d.after(double(end) - d.now(), finish, {{"march", task}});
}

void Campaign::withdraw() {
    for (auto& [id, troop] : d.list("WorldWar.warlist")) {
        const int64_t does = troop.number("state");
        const bool stays = does == Stationed || does == Holding || does == Farming;
        if (troop.gone || !stays || world.people.friends(world.at(posOf(troop)).uid, me)) continue;
        leave(troop);
        goHome(troop);
        d.tell(finish, {{"troop", troop.number("id")}, {"state", int(SetsOut)}});
    }
}

void Campaign::dismiss(int pid) {
    for (auto& [id, rune] : d.list("WorldWar.getRuneList"))
        if (rune.number("heroid") == pid) rune.set("heroid", 0);
    const int id = in(troops.hero(pid), "troop").number();
    part(troops.state(), "heroes").erase(std::to_string(pid));
    if (!troops.away(id)) return;
    Thing& troop = troops.out(id);
    if (const int leader = troops.leader(id)) return troop.set("leader", leader);
    leave(troop);
    troop.gone = true;
}

int Campaign::beatenBy(int64_t power, const Troops::Guard& guard) {
    return guardsBeaten(guard.teams, (guard.power * 100 + power - 1) / std::max<int64_t>(1, power));
}

int Campaign::wornBy(int64_t power, const Troops::Guard& guard) {
    constexpr int part = 40; // percent of those whom the army still meets
    const int beaten = beatenBy(power, guard), before = beaten ? 0 : guard.worn;
    return beaten < guard.teams ? before + (100 - before) * part / 100 : 0;
}

int Campaign::fallenBy(int64_t power, const Troops::Guard& guard) {
    const int team = guard.inTeam();
    return team * beatenBy(power, guard) + team * wornBy(power, guard) / 100 - team * guard.worn / 100;
}

bool Campaign::storm(const WorldMap::Tile& tile, const std::string& uid, int64_t power, float far) {
    constexpr int64_t rest = 1500; // until all are back
    const auto guard = troops.guard(tile, far);
    const int beaten = beatenBy(power, guard), left = world.teamsOf(tile) - beaten;
    world.credit(tile, uid, fallenBy(power, guard));
    if (left <= 0) return true;
    world.change(tile.pos, {{"step", left}, {"worn", wornBy(power, guard)}, {"revive", now() + rest}});
    return false;
}

int Campaign::breach(const WorldMap::Tile& tile) {
    const WorldMap::Tile city = world.cityBeside(tile);
    const int damage = city["damage"].number() + WorldMap::walls / 2;
    if (damage < WorldMap::walls) {
        world.change(city.pos, {{"uid", city.uid}, {"damage", damage}});
        return WorldMap::walls - damage;
    }
    const auto place = world.placeIn(world.countryOf(city.uid));
    world.change(city.pos, {{"type", TILE_LAND}, {"uid", ""}, {"damage", nullptr}});
    if (place) moveCity(city.pos, *place, city.uid);
    return 0;
}

void Campaign::moveCity(WorldPos from, WorldPos to, const std::string& uid) {
    world.change(from, {{"type", TILE_LAND}, {"uid", ""}});
    world.change(to, {{"type", TILE_CITY}, {"uid", uid}});
    d.tell("WorldWar.move", {{"fx", from.x}, {"fy", from.y}, {"tx", to.x}, {"ty", to.y}, {"uid", uid},
                                {"role_name", d.card(uid).text("role_name")}});
}

} // namespace practice
