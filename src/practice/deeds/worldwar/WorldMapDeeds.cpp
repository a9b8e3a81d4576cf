// The map of the world war. The player's troops march, fight, farm and stand guard; others do the same near the
// player's city every few seconds, as long as the map asks for its income.
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "practice/wars/Alliances.h"
#include "practice/wars/Reports.h"
#include "practice/wars/Research.h"
#include "practice/wars/Troops.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/map/land/Terrain.h"

namespace {
using boost::json::array;
using practice::in, practice::Reports, practice::Troops, practice::WorldMap;
using Tile = WorldMap::Tile;

constexpr double fight = 12, beat = 6;            // seconds
constexpr const char* finish = "WorldWar.finish"; // something of the player's has come to an end
constexpr const char* update = "WorldWar.update"; // somebody else does something

int64_t now(Deed& d) { return int64_t(d.now()); }
std::string own(Deed& d) { return d.role.text("uid"); }
WorldPos posOf(Json from) { return {from["x"].number(), from["y"].number()}; }
WorldPos posOf(const Thing& troop) { return {int(troop.number("x")), int(troop.number("y"))}; }

void notify(Deed& d, int type, WorldPos pos, JsonObject more = {}) {
    more["type"] = type;
    more["x"] = pos.x;
    more["y"] = pos.y;
    d.tell("WorldWar.notify", std::move(more));
}
enum { Fights = 1, Farms = 6, Lost = 7, MovesIn = 10, Guards = 16 }; // notices
enum { Idle = 0, SetsOut = 1, Busy = 3, AtHome = 4 };                // what a troop does by now, as "finish" tells it

// --- what is seen ---

void look(Deed& d, WorldMap& world) { // from now on others act
    world.state()["looked"] = now(d);
    if (Json(world.state()["beating"]).number()) return;
    world.state()["beating"] = 1;
    d.after(beat, update, {{"beat", 1}});
}

void info(Deed& d) {
    WorldMap world(d);
    const WorldPos home = world.home();
    if (home == WorldPos{}) return void(d.data = {{"x", 0}, {"y", 0}, {"login", JsonObject()}});
    if (!Json(world.state()["begun"]).number()) { // those who are on their way arrive
        world.state()["begun"] = 1;
        for (auto& [id, line] : world.state()["marches"].as_object()) {
            const double end = Json(line)["start_time"].real() + Json(line)["run_time"].real();
            const bool mine = Json(line)["troop"].number();
            d.after(std::max(1., end - d.now()), mine ? finish : update, {{"march", Json(line)["id"].number()}});
        }
        for (auto& [key, tile] : world.state()["tiles"].as_object()) // what is being built will stand
            if (const int64_t end = Json(tile)["build"].big())
                d.after(std::max(1., double(end) - d.now()), "WorldWar.fieldnotify",
                    {{"x", toPoint(key).x}, {"y", toPoint(key).y}});
        for (auto& [id, troop] : d.list("WorldWar.warlist")) {
            troop.set("begun",
                1); // a changed row is remembered, and with it its hour; the file counts from each answer
            const bool fights = troop.number("state") == WorldMap::Fighting;
            if (fights || troop.number("state") == WorldMap::Farming)
                d.after(double(troop.number("expire")) - d.now(), finish,
                    {{fights ? "fought" : "farmed", troop.number("id")}});
        }
    }
    look(d, world);
    const std::string alliance = world.allianceOf(own(d));
    d.data = {{"x", home.x}, {"y", home.y}, {"city", spotAt({float(home.x), float(home.y)}).country},
        {"alliance_id", alliance}, {"license_num", world.licences()}, {"license_buy", world.state()["license_buy"]},
        {"license_expire", 0}, {"exchange", int(practice::Research(d).level(29) > 0)},
        {"list", world.tellAreas(home, "")}, {"path", world.tellMarches()}};
}

void load(Deed& d) {
    WorldMap world(d);
    d.data = {{"list", world.tellAreas(posOf(d.request), d.request["skip"].text())}};
}

void tile(Deed& d) { d.data = WorldMap(d).tellTile(posOf(d.request)); }

void income(Deed& d) { // what the player's land has brought since then is there
    WorldMap world(d);
    look(d, world);
    const WorldMap::Gains gain = world.gains();
    const practice::Research research(d);
    const int64_t room = 120000 + research.sum(ScienceType::Stores);
    constexpr int orbs = 2000, hour = 3600;
    const int64_t since = Json(world.state()["gained"]).big(now(d));
    const int64_t first = Json(world.state()["harvest"]).big(since);
    world.state()["gained"] = now(d);
    world.state()["harvest"] = first;
    std::string text;
    for (auto& [key, num] : gain.each) {
        const int64_t most = key.ends_with("tama") ? orbs : room, held = d.count(key);
        const int64_t grown = num * (now(d) - first) / hour - num * (since - first) / hour; // however often one asks
        const int64_t more = std::min(grown, most - held);
        if (more > 0) d.add(key, more);
        text += (text.empty() ? "2:" : ";2:") + key + ":" + std::to_string(num);
    }
    const int64_t people = 900 + research.sum(ScienceType::People), fame = 2000 + research.sum(ScienceType::Prestige);
    const int64_t live = std::min<int64_t>(people, 320 + 40 * gain.fields), deeds = Reports::exploit(d) / 10;
    d.data = {{"num", live}, {"max", people}, {"res", text}, {"res_max", room}, {"rune_max", orbs},
        {"prestige", std::min(fame, deeds)}, {"prestige_max", fame}};
}

void pathInfo(Deed& d) {
    WorldMap world(d);
    auto* line = world.marchOf(d.request["id"].number());
    if (!line) d.refuse("这支军队已经到了");
    const JsonObject who = world.person(in(*line, "uid").text());
    d.data = {{"role_name", in(who, "role_name").value()}, {"quality", in(who, "quality").value()}};
}

// --- bookmarks ---

void marks(Deed& d) {
    array list;
    for (auto& [key, mark] : WorldMap(d).state()["marks"].as_object())
        list.push_back(mark);
    d.data = {{"list", std::move(list)}};
}

void mark(Deed& d) {
    WorldMap world(d);
    const WorldPos pos = posOf(d.request);
    const Tile tile = world.at(pos);
    auto* land = d.design.WowPersonalBuildingInfoList[tile.terrain];
    auto* building = tile.building ? d.design.WowAllianceBuildingInfoList[tile.building] : nullptr;
    std::string name = building ? building->name : land ? land->name + "Lv" + std::to_string(land->level) : "";
    if (tile.type == TILE_FORTRESS) name = tile["name"].text();
    if (tile.type == TILE_CITY) name = in(world.person(tile.uid), "role_name").text();
    const int op = d.request["op"].number();
    d.data = {{"x", pos.x}, {"y", pos.y}, {"type", tile.type}, {"name", name}, {"op", op}};
    auto& all = world.state()["marks"].as_object();
    if (op == 1)
        all[p2str(pos)] = d.data;
    else
        all.erase(p2str(pos));
}

// --- giving up ---

void giveUp(Deed& d) {
    constexpr int patience = 60;
    WorldMap world(d);
    const WorldPos pos = posOf(d.request);
    const int type = d.request["type"].number(); // 2 calls it off
    const Tile tile = world.at(pos);
    if (tile.uid != own(d)) d.refuse("这块土地已经不是你的了");
    if (tile.type == TILE_CITY) d.refuse("主城不能放弃");
    const int64_t end = type == 1 ? now(d) + patience : 0;
    world.change(pos, {{"uid", own(d)}, {"giveup", end ? JsonValue(end) : JsonValue()}});
    if (end) d.after(patience, "WorldWar.notify", {{"x", pos.x}, {"y", pos.y}});
    d.data = {{"x", pos.x}, {"y", pos.y}, {"type", type}, {"expire", end}};
}

void givenUp(Deed& d) { // its time is over, unless it was called off
    WorldMap world(d);
    const WorldPos pos = posOf(d.request);
    const int64_t end = world.at(pos)["giveup"].big();
    if (!end || end > now(d)) return;
    world.change(pos, {{"uid", ""}, {"type", TILE_LAND}, {"giveup", nullptr}, {"guards", nullptr}, {"name", nullptr},
                          {"troops", nullptr}});
    d.data = {{"type", Lost}, {"x", pos.x}, {"y", pos.y}};
    d.tell("WorldWar.fieldnotify", {});
}

// --- the player's troops ---

void stand(Deed& d, WorldMap& world, WorldPos pos, bool comes) { // guard
    array guards;
    const Tile before = world.at(pos);
    for (Json guard : before["guards"])
        if (guard.text() != "me") guards.push_back(guard.value());
    if (comes) guards.push_back(JsonValue("me"));
    array uids;
    for (auto& guard : guards)
        uids.push_back(Json(guard).text() == "me" ? JsonValue(own(d)) : guard);
    world.change(pos, {{"guards", guards.empty() ? JsonValue() : JsonValue(guards)}});
    notify(d, Guards, pos, {{"uid", own(d)}, {"undo", int(!comes)}, {"uids", std::move(uids)}});
}

void does(Thing& troop, int state, int64_t end) {
    troop.set("state", state);
    troop.set("expire", end);
}

void goHome(Deed& d, WorldMap& world, Thing& troop) {
    const int id = int(troop.number("id"));
    const double seconds = Troops(d, world).seconds(id, posOf(troop), world.home());
    const int march = world.march({.from = posOf(troop),
        .to = world.home(),
        .uid = own(d),
        .goal = WorldMap::Home,
        .troop = id,
        .seconds = seconds});
    const int64_t end = now(d) + in(*world.marchOf(march), "run_time").number();
    does(troop, WorldMap::Returning, end);
    troop.set("taskid", march);
    d.after(double(end) - d.now(), finish, {{"march", march}});
}

void leave(Deed& d, WorldMap& world, Thing& troop) { // whatever it does there ends
    const WorldPos pos = posOf(troop);
    switch (troop.number("state")) {
    case WorldMap::Marching: world.endMarch(int(troop.number("taskid"))); break;
    case WorldMap::Fighting:
        world.change(pos, {{"fight", nullptr}});
        notify(d, Fights, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
        break;
    case WorldMap::Farming:
        world.change(pos, {{"farm", nullptr}});
        notify(d, Farms, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
        break;
    case WorldMap::Holding: stand(d, world, pos, false); break;
    case WorldMap::Stationed:
        world.change(pos, {{"troops", std::max(0, world.at(pos)["troops"].number() - 1)}});
        notify(d, MovesIn, pos, {{"undo", 1}});
        troop.set("place", 0);
        break;
    default: break;
    }
}

void farm(Deed& d, WorldMap& world, Thing& troop, int task) { // where it is
    const WorldPos pos = posOf(troop);
    const int work = farmSeconds(Troops(d, world).soldiers(int(troop.number("id"))));
    world.change(pos, {{"farm", now(d) + work}});
    does(troop, WorldMap::Farming, now(d) + work);
    troop.set("taskid", task);
    d.after(work, finish, {{"farmed", troop.number("id")}});
    notify(d, Farms, pos, {{"expire", now(d) + work}, {"taskid", task}});
}

void arrive(Deed& d, WorldMap& world, JsonObject line) {
    const WorldPos pos{in(line, "tx").number(), in(line, "ty").number()};
    Thing& troop = world.troop(in(line, "troop").number());
    const int id = in(line, "id").number();
    world.endMarch(id);
    d.data = {{"troop", troop.number("id")}, {"state", Busy}};
    switch (in(line, "goal").number()) {
    case WorldMap::Home:
        d.data["state"] = AtHome;
        troop.gone = true;
        return;
    case WorldMap::Hold: does(troop, WorldMap::Holding, 0); return stand(d, world, pos, true);
    case WorldMap::MoveIn:
        d.data["state"] = Idle;
        does(troop, WorldMap::Stationed, 0);
        troop.set("place", std::max(1, world.at(pos)["fortress"].number()));
        troop.set("since", now(d));
        world.change(pos, {{"troops", world.at(pos)["troops"].number() + 1}});
        return notify(d, MovesIn, pos);
    case WorldMap::Farm: return farm(d, world, troop, id);
    default: break;
    }
    const Tile tile = world.at(pos);
    if (world.friends(tile.uid, own(d))) { // they were faster, and can use a guard
        does(troop, WorldMap::Holding, 0);
        return stand(d, world, pos, true);
    }
    if (tile["protect"].big() > now(d)) {
        d.data["state"] = SetsOut;
        return goHome(d, world, troop);
    }
    world.change(pos, {{"fight", now(d) + int(fight)}});
    if (auto* building = d.design.WowAllianceBuildingInfoList[tile.building])
        d.tell("WorldWar.attackCity", {{"type", building->type}});
    does(troop, WorldMap::Fighting, now(d) + int(fight));
    notify(d, Fights, pos, {{"expire", now(d) + int(fight)}, {"taskid", id}, {"uid", own(d)}});
    d.after(fight, finish, {{"fought", troop.number("id")}});
}

void moveTo(Deed& d, WorldMap& world, WorldPos from, WorldPos to, const std::string& uid) { // a city
    world.change(from, {{"type", TILE_LAND}, {"uid", ""}});
    world.change(to, {{"type", TILE_CITY}, {"uid", uid}});
    d.tell("WorldWar.move", {{"fx", from.x}, {"fy", from.y}, {"tx", to.x}, {"ty", to.y}, {"uid", uid},
                                {"role_name", in(world.person(uid), "role_name").value()}});
}

// A city falls with the second victory at its walls. Who lived there builds it anew somewhere else. Tells how much of
// the walls still stands.
int breach(Deed& d, WorldMap& world, const Tile& tile) {
    const Tile castle = world.cityBeside(tile);
    const WorldPos city = castle.pos;
    const int damage = castle["damage"].number() + WorldMap::walls / 2;
    if (damage < WorldMap::walls) {
        world.change(city, {{"uid", castle.uid}, {"damage", damage}});
        return WorldMap::walls - damage;
    }
    const auto place = world.placeIn(world.countryOf(castle.uid));
    world.change(city, {{"type", TILE_LAND}, {"uid", ""}, {"damage", nullptr}});
    if (place) moveTo(d, world, city, *place, castle.uid);
    return 0;
}

int beatenBy(int64_t power, const Troops::Guard& guard) { // of its teams
    return guardsBeaten(guard.teams, (guard.power * 100 + power - 1) / std::max<int64_t>(1, power));
}

// The teams that guard a building fall one after the other, and one army is seldom enough. True: none is left.
bool storm(Deed& d, WorldMap& world, const Tile& tile, const std::string& uid, int64_t power, float far = 0) {
    constexpr int64_t rest = 1500; // until all are back
    const auto guard = Troops(d, world).guard(tile, far);
    const double part = std::min(1., double(power) / double(std::max<int64_t>(1, guard.power)));
    const int beaten = beatenBy(power, guard), left = world.teamsOf(tile) - beaten;
    world.credit(tile, uid, int(part * guard.soldiers));
    if (left <= 0) return true;
    if (beaten) world.change(tile.pos, {{"step", left}, {"revive", now(d) + rest}});
    return false;
}

// Where the player has stormed a building, others of their alliance come to help.
void callAllies(Deed& d, WorldMap& world, WorldPos pos) {
    constexpr int many = 3;
    const std::string alliance = world.allianceOf(own(d));
    if (alliance.empty()) return;
    int come = 0;
    for (auto& uid : practice::Alliances(d, world).members(alliance)) {
        if (uid == own(d) || come == many) continue;
        const double seconds = 15 + 10 * come;
        const WorldPos from = pos + WorldPos{4 - 3 * come, -4};
        const int id = world.march({.from = from, .to = pos, .uid = uid, .seconds = seconds});
        d.after(seconds, update, {{"march", id}});
        ++come;
    }
}

void fought(Deed& d, WorldMap& world, Thing& troop) {
    const WorldPos pos = posOf(troop);
    if (troop.number("state") != WorldMap::Fighting) return; // it was called back
    const Tile tile = world.at(pos);
    const int id = int(troop.number("id"));
    Troops troops(d, world);
    const auto guard = troops.guard(tile, float(troop.number("far")));
    const bool won = guard.power <= troops.power(id);
    const int beaten = beatenBy(troops.power(id), guard);
    const int met = won ? guard.teams : std::min(guard.teams, beaten + 1); // the others had nothing to do
    if (tile.building && !storm(d, world, tile, own(d), troops.power(id), float(troop.number("far"))))
        callAllies(d, world, pos);
    const std::string loot = won ? troops.yield(tile) : "";
    const int walls = won && (tile.type == TILE_CITY || tile.type == TILE_SIDE) ? breach(d, world, tile) : 0;
    Reports(d, world, troops)
        .add({.tile = tile,
            .troop = id,
            .won = won,
            .foe = tile.uid,
            .teams = met,
            .soldiers = guard.soldiers * met / std::max(1, guard.teams),
            .heroes = troops.fight(id, guard),
            .loot = loot,
            .walls = walls});
    if (!loot.empty()) d.bring(loot);
    troop.set("num", troops.soldiers(id));
    notify(d, Fights, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
    world.change(pos, {{"fight", nullptr}});
    d.tell("WorldWar.report", {});
    d.data = {{"troop", id}, {"state", SetsOut}};
    if (won && !walls) {
        world.occupy(pos, own(d));
        d.tell("WorldWar.fieldnotify", {});
    }
    goHome(d, world, troop); // and is ready for the next place; to stand guard is another order
}

// Somebody attacks the player's land. Their troop fights if it holds the place, else only its guards do.
void defend(Deed& d, WorldMap& world, const Tile& tile, const std::string& foe) {
    Troops troops(d, world);
    Thing* there = nullptr;
    for (auto& [id, troop] : d.list("WorldWar.warlist"))
        if (!troop.gone && posOf(troop) == tile.pos && troop.number("state") == WorldMap::Holding) there = &troop;
    const int id = there ? int(there->number("id")) : 0;
    Troops::Guard enemy = troops.guard(tile, 0);
    const int64_t power = there ? troops.power(id) : enemy.power;
    const int strength = 40 + d.chance(80); // of 100
    enemy.power = power * strength / 100;
    enemy.soldiers = std::max(600, enemy.soldiers * strength / 100);
    const bool held = enemy.power <= power;
    Reports(d, world, troops)
        .add({.tile = tile,
            .troop = id,
            .attacks = false,
            .won = held,
            .foe = foe,
            .soldiers = enemy.soldiers,
            .heroes = there ? troops.fight(id, enemy) : array()});
    d.tell("WorldWar.report", {});
    if (there) there->set("num", troops.soldiers(id));
    if (held) return;
    if (there) {
        leave(d, world, *there);
        goHome(d, world, *there);
    }
    world.occupy(tile.pos, foe);
    d.tell("WorldWar.fieldnotify", {});
    const std::string at = std::to_string(tile.pos.x) + "," + std::to_string(tile.pos.y);
    world.announce("[C8741E]" + in(world.person(foe), "role_name").text() + "[-] 夺走了你的土地 [url=" + at + "][u](" +
                   at + ")[/u][/url]");
}

void finished(Deed& d) {
    WorldMap world(d);
    d.data = {{"troop", 0}, {"state", 0}};
    if (auto* line = world.marchOf(d.request["march"].number())) return arrive(d, world, *line);
    auto& troops = d.list("WorldWar.warlist");
    auto out = [&](const char* member) -> Thing* {
        auto troop = troops.find(d.request[member].text());
        return troop == troops.end() || troop->second.gone ? nullptr : &troop->second;
    };
    if (auto* troop = out("fought")) return fought(d, world, *troop);
    if (auto* troop = out("farmed"); troop && troop->number("state") == WorldMap::Farming) {
        const std::string yield = Troops(d, world).yield(world.at(posOf(*troop)));
        if (!yield.empty()) d.bring(yield);
        leave(d, world, *troop);
        goHome(d, world, *troop);
        d.data = {{"troop", troop->number("id")}, {"state", SetsOut}};
    }
}

void attack(Deed& d) {
    WorldMap world(d);
    Troops troops(d, world);
    enum { Shift = 5 };
    const WorldPos pos = posOf(d.request);
    const int type = d.request["type"].number(), id = d.request["troop"].number();
    const bool farms = type == WorldMap::Farm, movesIn = type == WorldMap::MoveIn;
    const bool fights = !farms && !movesIn && type != WorldMap::Hold && type != Shift;
    if (!WorldMap::passable(world.at(pos))) d.refuse("那里过不去");
    if (fights && world.at(pos)["protect"].big() > now(d)) d.refuse("免战期间不能进攻");
    if (farms && world.at(pos).uid != own(d)) d.refuse("只能在自己的土地上屯田");
    const int left = world.licences(), price = farms ? d.design.number("wow_grow_cost") : 0;
    if (left < price) d.refuse("开拓令不足");
    if (!troops.known(id) || !troops.soldiers(id)) d.refuse("这支部队还没有士兵");
    const bool out = troops.away(id);
    if (out && farms && world.troop(id).number("state") == WorldMap::Holding && posOf(world.troop(id)) == pos) {
        Thing& troop = world.troop(id); // it is there already
        troops.tire(id, d.design.number("wow_stamina_cost"));
        world.licences(left - price);
        leave(d, world, troop);
        farm(d, world, troop, int(troop.number("taskid")));
        return d.tell(finish, {{"troop", id}, {"state", Busy}});
    }
    if (out && world.troop(id).number("state") != WorldMap::Stationed) d.refuse("这支部队还没有回来");
    const WorldPos from = world.standOf(id);
    if (from == pos) d.refuse("部队已经在那里了");
    for (auto& [place, pid] : troops.heroes(id))
        if (in(troops.hero(pid), "conscript").number()) d.refuse("这支部队还在征兵");
    troops.tire(id, d.design.number("wow_stamina_cost"));
    Thing& troop = world.troop(id);
    if (out) leave(d, world, troop);
    if (price) world.licences(left - price);
    const int march = world.march({.from = from,
        .to = pos,
        .uid = own(d),
        .goal = fights          ? WorldMap::Attack
                : type == Shift ? WorldMap::Hold
                                : type,
        .troop = id,
        .seconds = double(troops.seconds(id, from, pos, movesIn))});
    const int64_t end = now(d) + in(*world.marchOf(march), "run_time").number();
    does(troop, WorldMap::Marching, end);
    troop.set({{"taskid", march}, {"x", pos.x}, {"y", pos.y}, {"num", troops.soldiers(id)},
        {"leader", troops.leader(id)}, {"far", troops.distance(from, pos)}, {"place", 0}});
    d.after(double(end) - d.now(), finish, {{"march", march}});
    d.tell(finish, {{"troop", id}, {"state", SetsOut}});
}

// Where an army is by now.
WorldPos onItsWay(Deed& d, const JsonObject& line) {
    const double run = std::max(1., in(line, "run_time").real());
    const double part = std::clamp((d.now() - in(line, "start_time").real()) / run, 0., 1.);
    auto at = [&](const char* from, const char* to) {
        const int begins = in(line, from).number(), ends = in(line, to).number();
        return int(std::lround(begins + (ends - begins) * part));
    };
    return {at("fx", "tx"), at("fy", "ty")};
}

void back(Deed& d) {
    WorldMap world(d);
    Thing& troop = world.troop(d.request["troop"].number());
    if (!troop.number("leader")) d.refuse("这支部队已经在主城了");
    if (d.request["urgent"].number()) {
        d.pay("2:gold:" + d.design.setting("wow_back_immediately_cost"));
        world.endMarch(int(troop.number("taskid")));
        troop.gone = true;
    } else {
        const bool marches = troop.number("state") == WorldMap::Marching;
        if (auto* line = marches ? world.marchOf(int(troop.number("taskid"))) : nullptr) { // it turns round there
            const WorldPos here = onItsWay(d, *line);
            troop.set({{"x", here.x}, {"y", here.y}});
        }
        leave(d, world, troop);
        goHome(d, world, troop);
    }
    d.tell(finish, {{"troop", d.request["troop"].number()}, {"state", troop.gone ? AtHome : SetsOut}});
}

void buyLicence(Deed& d) {
    WorldMap world(d);
    const int bought = Json(world.state()["license_buy"]).number();
    if (bought >= d.design.number("wow_license_card_buy_max")) d.refuse("今天的次数用完了");
    d.pay("2:gold:" + d.design.setting("wow_license_card_buy"));
    const int more = d.design.number("wow_license_card_buy_num");
    world.licences(world.licences() + more); // they come on top
    world.state()["license_buy"] = bought + 1;
    d.data = {{"buy", bought + 1}};
}

void newDay(Deed& d) {
    WorldMap world(d);
    if (in(world.state(), "license_buy").number()) world.state()["license_buy"] = 0;
}

// --- everybody else ---

// Somebody near the player's city sets out for a tile beside their own ones.
void setOut(Deed& d, WorldMap& world) {
    constexpr size_t most = 14; // marches at a time
    const auto cities = world.citiesNear(world.home());
    if (cities.empty() || world.state()["marches"].as_object().size() >= most) return;
    const WorldPos from = cities[size_t(d.chance(int(cities.size())))];
    const std::string uid = world.at(from).uid;
    const WorldPos to = from + WorldPos{d.chance(9) - 4, d.chance(9) - 4};
    const Tile tile = world.at(to);
    const bool free =
        tile.type == TILE_LAND && tile.uid != uid && tile.uid != own(d) && !terrain::blocked(tile.terrain);
    if (!free || world.sideOf(tile.uid) == world.sideOf(uid) || tile["protect"].big() > now(d)) return;
    const double seconds = 14 + d.chance(16);
    const int id = world.march({.from = from, .to = to, .uid = uid, .seconds = seconds});
    d.after(seconds, update, {{"march", id}});
}

void moveCity(Deed& d, WorldMap& world) { // now and then somebody wants to live elsewhere
    const auto cities = world.citiesNear(world.home());
    if (cities.empty()) return;
    const WorldPos from = cities[size_t(d.chance(int(cities.size())))],
                   to = from + WorldPos{d.chance(13) - 6, d.chance(13) - 6};
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            if (const Tile tile = world.at(to + WorldPos{x, y});
                tile.type != TILE_LAND || !tile.uid.empty() || terrain::blocked(tile.terrain))
                return;
    moveTo(d, world, from, to, world.at(from).uid);
}

// An enemy nearby wants land of the player: where a troop of theirs stands guard if there is such a place.
void raid(Deed& d, WorldMap& world) {
    auto cities = world.citiesNear(world.home());
    std::erase_if(cities, [&](WorldPos at) { return world.sideOf(world.at(at).uid) != SIDE_ENEMY; });
    std::vector<WorldPos> lands, held;
    for (auto& [key, member] : world.state()["tiles"].as_object()) {
        const Tile tile = world.at(toPoint(key));
        const bool busy = tile["farm"].big() > now(d) || tile["build"].big() > now(d) || tile["fight"].big() > now(d);
        if (tile.uid != own(d) || tile.type != TILE_LAND || busy || tile["protect"].big() > now(d)) continue;
        lands.push_back(tile.pos);
        for (Json guard : tile["guards"])
            if (guard.text() == "me") held.push_back(tile.pos);
    }
    if (!held.empty()) lands = held;
    if (cities.empty() || lands.empty()) return;
    const WorldPos from = cities[size_t(d.chance(int(cities.size())))];
    constexpr double seconds = 20;
    const int id = world.march({.from = from,
        .to = lands[size_t(d.chance(int(lands.size())))],
        .uid = world.at(from).uid,
        .seconds = seconds});
    d.after(seconds, update, {{"march", id}});
}

void live(Deed& d) {
    WorldMap world(d);
    if (auto* known = world.marchOf(d.request["march"].number())) { // an army has arrived
        const JsonObject line = *known;
        const WorldPos to{in(line, "tx").number(), in(line, "ty").number()};
        world.endMarch(in(line, "id").number());
        const Tile tile = world.at(to); // others may have been faster
        if (tile["protect"].big() > now(d) || world.friends(tile.uid, in(line, "uid").text())) return;
        world.change(to, {{"fight", now(d) + int(fight)}});
        notify(d, Fights, to, {{"expire", now(d) + int(fight)}, {"taskid", in(line, "id").number()}});
        return d.after(fight, update,
            {{"x", to.x}, {"y", to.y}, {"uid", in(line, "uid").text()}, {"taskid", in(line, "id").number()}});
    }
    if (d.request["uid"]) {
        const WorldPos pos = posOf(d.request);
        notify(d, Fights, pos, {{"done", 1}, {"taskid", d.request["taskid"].number()}});
        world.change(pos, {{"fight", nullptr}});
        const Tile tile = world.at(pos);
        const std::string uid = d.request["uid"].text();
        if (world.friends(tile.uid, uid)) return; // who fought beside them was faster
        if (tile.uid == own(d)) return defend(d, world, tile, uid);
        constexpr int64_t army = 300000; // so strong is one
        if (tile.building && !storm(d, world, tile, uid, army)) return;
        const bool ours = tile.building && (world.friends(own(d), uid) || world.friends(own(d), tile.uid));
        world.occupy(pos, uid);
        if (ours) d.tell("WorldWar.fieldnotify", {}); // the player's harvest is another one now
        return;
    }
    constexpr int patience = 700; // the map asks for its income every ten minutes
    if (Json(world.state()["looked"]).big() + patience < now(d)) return void(world.state()["beating"] = 0);
    const int beats = Json(world.state()["beating"]).number() + 1;
    world.state()["beating"] = beats;
    if (const int before = Json(world.state()["license_num"]).number(); world.licences() != before)
        d.change["license_num"] = world.licences();
    setOut(d, world);
    if (beats % 15 == 0) moveCity(d, world);
    if (beats % 14 == 0) d.after(.1, "WorldWar.msg"); // somebody writes
    if (beats % 30 == 10) raid(d, world);
    d.after(beat, update, {{"beat", 1}});
}

} // namespace

Deeds WorldMapDeeds() {
    return {
        {"WorldWar.getinfo", info},
        {"WorldWar.load", load},
        {"WorldWar.tile", tile},
        {"WorldWar.income", income},
        {"WorldWar.pathInfo", pathInfo},
        {"WorldWar.getMarkList", marks},
        {"WorldWar.mark", mark},
        {"WorldWar.giveup", giveUp},
        {"WorldWar.notify", givenUp},
        {"WorldWar.finish", finished},
        {"WorldWar.attack", attack},
        {"WorldWar.back", back},
        {"WorldWar.retreat", back},
        {"WorldWar.buyLicense", buyLicence},
        {"WorldWar.update", live},
        {"day", newDay},
    };
}
