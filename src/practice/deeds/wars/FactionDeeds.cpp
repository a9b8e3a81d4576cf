// The player's faction: choosing one, its members, its court and the decisions of its king.
#include "core/tools/GameDay.h"
#include "data/records/Factions.h"
#include "practice/Presence.h"
#include "practice/wars/Faction.h"
#include <algorithm>
#include <map>

namespace {
using boost::json::array;
using practice::isKing;

enum Post { King = 1, Consort = 2 };

Thing& faction(Deed& d) { return d.record("faction"); }
int64_t idOf(Deed& d) { return d.role.number("league_id"); }

// A row of a list: from the member's card, with the post that they hold by now.
JsonObject member(Deed& d, const std::string& uid) {
    JsonObject out = d.person(uid, {"role_name", "mod", "vip", "quality", "level"});
    out["pos"] = practice::postOf(d, uid);
    out["order"] = faction(d)["posts"][uid]["order"].number();
    return out;
}

std::vector<JsonObject> members(Deed& d) { // the highest posts first
    std::vector<JsonObject> all{member(d, d.role.text("uid"))};
    for (auto& uid : faction(d).list("people" + std::to_string(idOf(d)))) {
        auto one = member(d, Json(uid).text());
        if (!isKing(d) || one["pos"] != King) all.push_back(std::move(one));
    }
    auto rank = [](const JsonObject& one) { return one.at("pos") == 0 ? 99 : Json(one.at("pos")).number(); };
    std::ranges::stable_sort(all, {}, rank);
    return all;
}

void light(Deed& d) { d.light("league_gift", isKing(d) && !faction(d).number("is_gift")); }

void newDay(Deed& d) { // the court meets anew: its posts have gifts again
    faction(d).set({{"today", 0}, {"is_gift", 0}});
}

void tellInfo(Deed& d) {
    if (!idOf(d)) d.refuse("请先加入一个阵营");
    auto all = members(d);
    Thing& own = faction(d);
    d.data = {{"id", idOf(d)}, {"level", 12}, {"exp", 4300}, {"is_gift", own.number("is_gift")},
        {"flush_time", d.today() + GameDay::length}};
    for (auto* name : {"title", "short_name", "info", "type", "contact"}) // only faction 1 can have the player as king
        d.data[name] = idOf(d) == 1 ? own[name].value() : "";
    if (idOf(d) != 1) d.data["contact"] = "308 " + std::to_string(215 + idOf(d));
    d.data["position"] = isKing(d) ? "1" : "";
    d.data["owner"] = all.front()["uid"];
    d.data["owner_name"] = all.front()["role_name"];
}

void tellMembers(Deed& d) {
    array list;
    const JsonValue away = faction(d)["away"].value();
    size_t i = 0;
    for (auto& one : members(d)) {
        const bool own = one["uid"] == d.role["uid"].value();
        const int64_t now = int64_t(d.now()), minutes = practice::inTurn(away, i).big();
        const int64_t since =
            own ? 0 : practice::awaySince(d, Json(one["uid"]).text(), minutes ? now - minutes * 60 : 0);
        one["online"] = int(!since);
        one["time"] = since ? since : now;
        one["point"] = own ? d.role.number("league_point") : Json(one["level"]).big() * 2300 - int64_t(i) * 700;
        const bool quiet = i % 4 == 3 || (since && since < d.today()); // nothing from them today
        one["daily_point"] = own ? faction(d).number("today") : quiet ? 0 : 90 + int64_t(i * 37 % 400);
        list.push_back(std::move(one));
        ++i;
    }
    d.data["list"] = std::move(list);
}

int placeByCities(Deed& d) { // of the player's faction, by its cities
    std::map<int64_t, int> cities;
    for (auto& [id, city] : d.record("factionwar")["cities"].members())
        ++cities[Json(city)["defend"].big()];
    return 1 + int(std::ranges::count_if(cities, [own = cities[idOf(d)]](auto& one) { return one.second > own; }));
}

void tellCourt(Deed& d) {
    array list;
    for (auto& one : members(d))
        if (one["pos"] != 0) list.push_back(one);
    d.data["list"] = std::move(list);
    d.data["rank"] = placeByCities(d);
}

std::string dayAndHour(Deed& d, int64_t then) {
    static constexpr const char* days[] = {"今天 ", "昨天 ", "前天 "};
    const auto ago = size_t((d.today() - GameDay::begin(then)) / GameDay::length);
    return ago < std::size(days) ? days[ago] + GameDay::clock(then) : GameDay::text(then);
}

std::string darkened(std::string line) { // names were pale when the chronicle stood on dark ground
    for (auto [pale, dark] : {std::pair<std::string_view, const char*>{"[FFE9A8]", "[b]"}, {"[-]", "[/b]"}})
        if (const size_t at = line.find(pale); at != line.npos) line.replace(at, pale.size(), dark);
    return line;
}

void tellLog(Deed& d) {
    array list;
    for (Json line : faction(d)[factionLog(d)]) {
        const std::string msg = line["msg"].text();
        if (const int64_t at = line["at"].big())
            list.push_back(JsonObject{{"time", dayAndHour(d, at)}, {"msg", msg}});
        else // an older program wrote it, without a date
            list.push_back(JsonObject{{"time", "以前"}, {"msg", darkened(msg)}});
    }
    d.data["list"] = std::move(list);
}

void live(Deed& d) { // now and then a member does something that the chronicle tells
    static constexpr const char* did[] = {"祈福得到了 2 倍回应", "祈福得到了 5 倍回应", "向女神献上了花束",
        "给城门的灯添了油", "在城墙上值了一夜"};
    const array all = faction(d).list("people" + std::to_string(idOf(d)));
    if (all.empty()) d.refuse("请先加入一个阵营");
    const std::string who = Json(all[size_t(d.chance(int(all.size())))]).text();
    writeInFaction(d, d.card(who).text("role_name"), did[d.chance(std::size(did))]);
    practice::noticed(d, who);
}

void join(Deed& d) {
    if (idOf(d)) d.refuse("你已经属于一个阵营");
    int id = d.request["id"].number();
    if (!id) { // without a wish one is drawn and brings a gift, which is shown with the faction
        id = 1 + d.chance(3);
        d.bring(d.design.setting("league_select_res"));
    }
    if (!d.design.LeagueInfoList[id]) d.refuse("没有这个阵营");
    practice::enterFaction(d, id);
    d.data["id"] = id;
    writeInFaction(d, d.role.text("role_name"), "加入了阵营，大家鼓掌");
}

void modify(Deed& d) {
    if (!isKing(d)) d.refuse("只有国王可以修改");
    for (auto* name : {"title", "short_name", "info", "type", "contact"})
        faction(d).set(name, d.request[name].value());
    auto* row = d.design.LeagueInfoList[int(idOf(d))]; // an empty name becomes the one that is shown there
    if (faction(d).text("title").empty()) faction(d).set("title", row->name.c_str());
    if (faction(d).text("short_name").empty()) faction(d).set("short_name", row->short_name.c_str());
}

// Returns the uid; empty: no friend in this faction has this name.
std::string friendCalled(Deed& d, const std::string& name) {
    for (Json one : d.record("friends")["friend"]) {
        std::string uid = one["uid"].text();
        const Thing& card = d.card(uid);
        if (card.text("role_name") == name && card.number("league_id") == idOf(d)) return uid;
    }
    return {};
}

void appoint(Deed& d) { // takes two names; a prince who already has a seat keeps it
    if (!isKing(d)) d.refuse("只有国王可以任命亲王");
    for (auto [side, order] : {std::pair{"left", 0}, {"right", 1}}) {
        std::string name = d.request[side].text(), uid = friendCalled(d, name);
        if (uid.empty() || faction(d)["posts"].has(uid)) continue;
        faction(d).part("posts")[uid] = JsonObject{{"pos", Consort}, {"order", order}};
        writeInFaction(d, name, "被任命为亲王");
    }
}

void takeGift(Deed& d) {
    if (!isKing(d) || faction(d).number("is_gift")) d.refuse("今天的俸禄已经领过了");
    d.give(d.design.LeaguePositionList["1"]->reward);
    faction(d).set("is_gift", 1);
}

} // namespace

Deeds FactionDeeds() {
    return {
        {"enter", [](Deed& d) { d.nowAndThen(600, 900, "League.live"); }},
        {"day", newDay},
        {"doors", light},
        {"League.live", live},
        {"League.join", join},
        {"League.getinfo", tellInfo},
        {"League.modify", modify},
        {"League.getMembers", tellMembers},
        {"League.getLogs", tellLog},
        {"League.getPosList", tellCourt},
        {"League.setManager", appoint},
        {"League.gift", takeGift},
    };
}
