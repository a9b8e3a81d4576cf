#include "practice/wars/Alliances.h"
#include "core/tools/GameDay.h"
#include "data/records/WorldWar.h"
#include "practice/wars/Harvest.h"
#include "practice/wars/Reports.h"
#include "worldwar/map/WorldMapTables.h"
#include "worldwar/map/land/Terrain.h"
#include "worldwar/society/alliance/AllianceTables.h"
#include <algorithm>

namespace practice {
using boost::json::array;

enum Post { Leader = 1, Deputy, Member };

JsonObject& Alliances::of(const std::string& id) {
    if (!all().contains(id)) d_.refuse("这个同盟已经解散了");
    return all()[id].as_object();
}

std::vector<std::string> Alliances::ids() {
    std::vector<std::string> ids;
    for (auto& [id, one] : all())
        ids.emplace_back(id);
    return ids;
}

int Alliances::level(const std::string& id) { return in(of(id), "level").number(1); }

int Alliances::room(const std::string& id) {
    auto* row = d_.design.of<AllianceTables>().WowalliancelevelList[level(id)];
    return row ? row->member_max : 0;
}

int Alliances::plus(const std::string& id) {
    auto* row = d_.design.of<AllianceTables>().WowalliancelevelList[level(id)];
    return row ? row->plus : 0;
}

// --- who belongs to it ---

int Alliances::postOf(const std::string& uid) {
    if (world_.people.allianceOf(uid).empty()) return 0;
    return Json(state()["posts"])[uid].number(Member);
}

void Alliances::appoint(const std::string& uid, int post) { state()["posts"].as_object()[uid] = post; }

std::vector<std::string> Alliances::members(const std::string& id) {
    std::vector<std::string> uids = world_.people.all();
    uids.insert(uids.begin(), d_.role.text("uid"));
    std::erase_if(uids, [&](auto& uid) { return world_.people.allianceOf(uid) != id; });
    std::ranges::stable_sort(uids, std::less(), [this](auto& uid) { return postOf(uid) != Leader; });
    return uids;
}

void Alliances::add(const std::string& uid, const std::string& id) {
    if (int(members(id).size()) >= room(id)) d_.refuse("这个同盟已经满员了");
    const bool own = uid == d_.role.text("uid");
    if (own)
        world_.state()["alliance"] = id;
    else
        world_.state()["allies"].as_object()[uid] = id;
    appoint(uid, Member);
    part(state(), "before")[uid] = own ? Reports::exploit(d_) : 0;
}

void Alliances::remove(const std::string& uid) {
    const std::string id = world_.people.allianceOf(uid);
    const bool led = postOf(uid) == Leader;
    if (uid == d_.role.text("uid"))
        world_.state()["alliance"] = "";
    else
        world_.state()["allies"].as_object()[uid] = "";
    relieveGuards();
    const auto left = members(id);
    if (left.empty()) return void(all().erase(id));
    if (led) appoint(*std::ranges::min_element(left, std::less(), [this](auto& one) { return postOf(one); }), Leader);
    for (auto& city : d_.design.WowAllianceBuildingInfoList) // the others keep those that they have taken
        if (const WorldPos pos = toPoint(city.position); world_.at(pos).uid == uid)
            world_.change(pos, {{"uid", left.back()}});
}

void Alliances::relieveGuards() {
    const std::string own = d_.role.text("uid");
    for (auto& [pos, tile] : world_.state()["tiles"].as_object())
        if (auto* guards = tile.as_object().if_contains("guards"))
            eraseIf(guards->as_array(), [&, holder = Json(tile)["uid"].text()](Json one) {
                return one.text() != own && !world_.people.friends(holder, one.text());
            });
}

// --- what it holds ---

std::vector<const wow_alliance_building_info*> Alliances::cities(const std::string& id) {
    std::vector<const wow_alliance_building_info*> held;
    for (auto& building : d_.design.WowAllianceBuildingInfoList)
        if (const std::string uid = world_.at(toPoint(building.position)).uid;
            !uid.empty() && world_.people.allianceOf(uid) == id)
            held.push_back(&building);
    std::ranges::reverse(held); // the table begins with the highest number
    return held;
}

void Alliances::win(const std::string& id) { // adds experience, for the time since the last call and for each new city
    constexpr int each = 3, city = 400;      // experience for a second, and for a city
    JsonObject& one = of(id);
    const int64_t now = int64_t(d_.now()), since = in(one, "since").big(now);
    const int held = int(cities(id).size()), before = in(one, "held").number(held);
    int64_t exp = in(one, "exp").big() + each * (now - since) + city * std::max(0, held - before);
    auto& levels = d_.design.of<AllianceTables>().WowalliancelevelList;
    for (auto* next = levels[level(id) + 1]; next && exp >= next->next_exp; next = levels[next->level + 1]) {
        exp -= next->next_exp;
        one["level"] = next->level;
    }
    one["exp"] = exp;
    one["since"] = now;
    one["held"] = held;
}

// --- what the client is told ---

JsonObject Alliances::card(const std::string& id) {
    if (id == ownId()) win(id);
    JsonObject& one = of(id);
    const auto all = members(id);
    const auto held = cities(id);
    Harvest harvest;
    for (auto* city : held)
        harvest.add(city->center_output);
    int64_t sum = 0;
    for (auto& uid : all)
        sum += d_.card(uid).number("cpi");
    const std::string owner = all.empty() ? "" : all.front();
    JsonObject out{{"id", id}, {"name", People::allianceName(id)}, {"level", std::to_string(level(id))},
        {"exp", one["exp"]}, {"city", one["city"]}, {"owner", owner}, {"owner_name", d_.card(owner).text("role_name")},
        {"num", all.size()}, {"max", room(id)}, {"notice", in(one, "notice").text()}, {"city_res", harvest.text()},
        {"power", sum}, {"city_num", held.size()}, {"pos", 0}, {"apply_num", 0}};
    if (id != ownId()) return out;
    out["pos"] = postOf(d_.role.text("uid"));
    out["apply_num"] = Json(state()["applicants"]).size();
    return out;
}

JsonObject Alliances::entry(const std::string& id) {
    JsonObject& one = of(id);
    return {{"id", id}, {"name", People::allianceName(id)}, {"level", std::to_string(level(id))}, {"exp", one["exp"]},
        {"city", one["city"]}, {"num", members(id).size()}, {"max", room(id)},
        {"apply", int(contains(d_.record("alliance")["applied"], id))}};
}

array Alliances::tellMembers(const std::string& id) {
    const auto all = members(id);
    const int64_t today = d_.today(), monday = today - (GameDay::weekday(today) + 6) % 7 * GameDay::length;
    array out;
    for (auto& uid : all) {
        const WorldPos pos = world_.homeOf(uid);
        const unsigned luck = terrain::luck({toNumber(uid) % 997, 17}, 9);
        JsonObject row = d_.person(uid, {"role_name", "mod", "quality"});
        row["pos"] = postOf(uid);
        row["x"] = pos.x;
        row["y"] = pos.y;
        row["server"] = d_.role.text("server_id") + "区"; // all are met elsewhere on this server, too
        const bool own = uid == d_.role.text("uid");
        const int64_t exploit = own ? Reports::exploit(d_) : int64_t(300 + luck / 11 % 12000);
        const Json before = in(state(), "before")[uid]; // none: they have always been here
        constexpr int each = 4;                         // points
        const int64_t points = own ? each * (exploit - before.big()) : int64_t(before ? 0 : 2000 + luck % 90000);
        row["point"] = points;
        row["week_point"] = std::min(points, own ? each * Reports::exploit(d_, monday) : int64_t(luck / 7 % 2600));
        row["city"] = spotAt(pos).country;
        row["power"] = d_.card(uid).number("cpi");
        row["exploit"] = exploit;
        out.push_back(std::move(row));
    }
    return out;
}

array Alliances::tellCities(const std::string& id) {
    enum { Capital = 2, Pass, Duke };
    array out;
    for (auto* city : cities(id)) {
        const WorldPos pos = toPoint(city->position);
        int type = city->type;
        if (type < Capital)
            for (auto& area : d_.design.of<WorldMapTables>().WowCityAreaList)
                if (area.duke_city == city->id) type = Duke;
        auto* country = d_.design.WowCityMapList[spotAt(pos).country];
        out.push_back(JsonObject{{"id", city->id}, {"name", city->name}, {"level", city->level}, {"x", pos.x},
            {"y", pos.y}, {"type", type}, {"country", country ? country->name : ""}});
    }
    return out;
}

} // namespace practice
