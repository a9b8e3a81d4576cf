#include "practice/wars/LandWar.h"
#include "core/tools/GameDay.h"
#include "knights/KnightTables.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarTables.h"
#include "landwar/field/MinePlaces.h"
#include "practice/Letters.h"
#include "practice/Presence.h"
#include <algorithm>
#include <map>

namespace practice {
using boost::json::array;

std::string LandWar::hours(int64_t now) {
    constexpr int64_t mark = 300, evening = 4 * 3600, minute = 60;
    const int64_t begin = now / mark * mark, midnight = GameDay::begin(now) + GameDay::length;
    return GameDay::clock(begin) + "-" + GameDay::clock(std::min(begin + evening, midnight - minute));
}

LandWar::LandWar(Deed& d) : orders(d), d_(d) {
    orders.own();
    if (running() && !number("begun")) layOut();
    if (number("begun")) catchUp();
    if (ends() && ends() <= int64_t(d.now())) settle();
}

void LandWar::call() {
    if (ends()) return;
    constexpr int64_t minute = 60; // the entry tells the hour without seconds
    const int64_t now = int64_t(d_.now()), begin = (now / minute + 1) * minute;
    state()["opens"] = begin;
    state()["ends"] = begin + length;
    d_.after(double(begin - now), "UnionWar.start");
}

void LandWar::open() {
    if (running()) return;
    call();
    state()["opens"] = int64_t(d_.now());
    layOut();
}

// Every state of a mine can be seen on the larger lands: free, held by friend and foe, nearly empty, and empty.
void LandWar::layOut() {
    state()["begun"] = 1;
    state()["turns"] = 0;
    state()["scores"] = JsonObject();
    constexpr int outOfBreath = 45; // seconds of rest after the long way
    state()["fire_cd"] = int64_t(d_.now()) + outOfBreath;
    for (auto& [name, value] : state()["lands"].as_object()) {
        JsonObject& land = value.as_object();
        JsonObject shares;
        constexpr size_t most = 5;
        for (auto& order : orders.best()) { // the stronger ones are ahead
            if (shares.size() >= most && order != orders.ownId()) continue;
            const int gem = 200 + 120 * in(orders.of(order), "star").number() + d_.chance(900);
            shares[order] = JsonObject{{"gem", gem}, {"score", gem * 2 + d_.chance(400)}};
        }
        land["shares"] = std::move(shares);
        land["mines"] = layMines(land);
    }
}

array LandWar::layMines(JsonObject& land) {
    const int id = in(land, "id").number();
    auto* row = d_.design.of<LandWarTables>().UnionWarLandList[id];
    const int count = MinePlaces{row ? row->star : 0}.count();
    std::vector<std::string> foes, digging;
    for (auto& order : ranking(land))
        if (const std::string name = in(order, "id").text(); name != orders.ownId()) foes.push_back(name);
    auto somebody = [&](const std::string& order) -> std::string { // a member of that order who is not on this land yet
        for (Json member : in(orders.of(order), "members")) {
            const std::string uid = member["uid"].text();
            if (uid == d_.role.text("uid") || std::ranges::count(digging, uid)) continue;
            return digging.emplace_back(uid);
        }
        return "";
    };
    array mines;
    for (int pos = 1; pos <= count; ++pos) {
        enum { Free, Friend, Foe, Scarce, Friend2, Wounded, Foe2, Kinds };
        const int kind = (pos + id) % Kinds, total = 400 + 200 * row->star;
        const bool empty = pos == count;
        std::string owner;
        if (!empty && (kind == Friend || kind == Friend2)) owner = somebody(orders.ownId());
        if (!empty && (kind == Foe || kind == Foe2 || kind == Wounded) && !foes.empty())
            owner = somebody(foes[size_t(pos) % foes.size()]);
        const int left = empty ? 0 : kind == Scarce && pos > 3 ? 40 : total - d_.chance(total / 3);
        mines.push_back(JsonObject{{"id", id * 100 + pos}, {"pos", pos},
            {"quality", std::clamp(row->star + 1 - pos / 4, 1, 7)}, {"total", total}, {"gem", left},
            {"hp", kind == Wounded ? 420 : 1000}, {"hp_max", 1000}, {"time", int64_t(d_.now())}, {"owner", owner}});
    }
    return mines;
}

std::string LandWar::winner(JsonObject& land) {
    JsonObject& all = state()["lands"].as_object();
    for (auto& order : ranking(land)) { // an order with enough lands leaves this one to the next
        const std::string id = in(order, "id").text();
        auto holds = [&id](auto& one) {
            return Json(one.value())["held"].number() && Json(one.value())["owner"].text() == id;
        };
        auto* level = d_.design.of<KnightTables>().UnionLevelList[in(orders.all(), id)["level"].number()];
        if (!level || std::ranges::count_if(all, holds) < level->land_max) return id;
    }
    return "";
}

void LandWar::settle() {
    JsonObject& all = state()["lands"].as_object();
    for (auto at = all.end(); at != all.begin();) { // the best lands come last
        JsonObject& land = (--at)->value().as_object();
        if (in(land, "held").number()) continue;
        land["owner"] = winner(land);
        land["held"] = 1;
    }
    for (auto& [name, land] : all)
        land.as_object()["held"] = land.as_object()["limit"] = 0;
    JsonObject won;
    for (auto& [name, land] : all)
        if (Json(land)["owner"].text() == orders.ownId()) won[name] = 1;
    hold(std::move(won));
    state()["cross"] = int(crossServer());
    constexpr size_t honoured = 3;
    auto best = fighters();
    const auto own = std::ranges::find(best, d_.role.text("uid"));
    if (own != best.end()) rewardPlace(int(own - best.begin()) + 1);
    best.resize(std::min(best.size(), honoured));
    state()["top"] = array(best.begin(), best.end());
    state()["wars"] = number("wars") + 1;
    state()["over"] = 1; // it is told later
    state()["cards"] = JsonObject();
    state()["card_logs"] = array();
    for (auto* name : {"opens", "ends", "begun", "here", "fire_cd", "agreed"})
        state()[name] = 0;
}

void LandWar::hold(JsonObject lands) {
    std::string left; // waits in the hall, under a flag that is no longer the player's
    for (auto& [name, waits] : orders.state()["lands"].as_object())
        if (Json(waits).number() && !lands.contains(name)) left += ";" + rewardOf(toNumber(name));
    if (left = ResInfo::together(left); !left.empty())
        post(d_, {"领地的奖励", "那里的旗不再是你的了，你还没有领的奖励都在信里。", left});
    orders.state()["lands"] = std::move(lands);
}

// Rewards change with the age of the server, and against orders of other servers there are others.
template <class Row> static bool holds(Deed& d, const Row& row) {
    const int64_t day = d.role.number("server_day");
    return row.start_day <= day && day <= row.end_day;
}

std::string LandWar::rewardOf(int land) {
    for (auto& row : d_.design.of<LandWarTables>().UnionWarLandRewardList)
        if (row.land_id == land && holds(d_, row)) return number("cross") ? row.res_cross : row.res;
    return "";
}

void LandWar::rewardPlace(int place) {
    for (auto& row : d_.design.of<LandWarTables>().UnionWarRankRewardList) {
        if (!holds(d_, row) || place < row.start_rank || place > row.end_rank) continue;
        post(d_, {"领地战的奖励", "你在这场领地战里是第" + std::to_string(place) + "名。\n热汤在炉子上，先歇一歇。",
                     number("cross") ? row.res_cross : row.res});
    }
}

JsonObject& LandWar::landNow(int id) {
    auto* land = state()["lands"].as_object().if_contains(std::to_string(id));
    if (!land) d_.refuse("这片领地还没有人走到过");
    return land->as_object();
}

JsonObject& LandWar::land(int id) {
    JsonObject& land = landNow(id);
    if (in(land, "held").number()) d_.refuse("这片领地已经有了归属");
    return land;
}

JsonObject* LandWar::mine(JsonObject& land, int pos) {
    for (auto& one : land["mines"].as_array())
        if (Json(one)["pos"].number() == pos) return &one.as_object();
    return nullptr;
}

JsonObject LandWar::tellMine(const JsonObject& mine) {
    JsonObject out = mine;
    const std::string uid = in(mine, "owner").text(), order = uid.empty() ? "" : orders.idOf(uid);
    if (uid.empty()) return out;
    noticed(d_, uid);
    const JsonObject who = orders.person({{"uid", uid}});
    out["rname"] = in(who, "role_name").value();
    out["rmod"] = in(who, "mod").value();
    out["rquality"] = in(who, "quality").value();
    out["union_id"] = order;
    out["uname"] = order.empty() ? "" : in(orders.of(order), "name").text();
    return out;
}

std::vector<JsonObject> LandWar::ranking(JsonObject& land) {
    std::vector<JsonObject> all;
    int sum = 0;
    for (auto& [id, share] : land["shares"].as_object()) {
        if (!orders.all().contains(id)) continue; // dissolved during the war
        JsonObject& one = all.emplace_back(share.as_object());
        one["id"] = id;
        sum += in(one, "score").number();
    }
    for (auto& one : all)
        one["percent"] = sum ? in(one, "score").number() * 100 / sum : 0;
    std::ranges::stable_sort(all, std::greater(), [](auto& one) { return in(one, "score").number(); });
    return all;
}

JsonObject LandWar::names(const std::string& order, const char* name, const char* shortName) {
    auto* known = orders.all().if_contains(order);
    return {{name, known ? Json(*known)["name"].text() : ""},
        {shortName, known ? Json(*known)["short_name"].text() : ""}};
}

array LandWar::holders(const char* name, const char* shortName) {
    array all;
    for (auto& [id, land] : state()["lands"].as_object()) {
        JsonObject one = names(Json(land)["owner"].text(), name, shortName);
        one["id"] = Json(land)["id"].number();
        all.push_back(std::move(one));
    }
    return all;
}

void LandWar::changeSides(Deed& d) {
    JsonObject& war = d.record("landwar").all;
    war["relations"] = JsonObject();
    war["card_logs"] = array();
    const std::string own = d.role.text("union_id");
    JsonObject held;
    for (auto& [name, land] : war["lands"].as_object()) {
        if (Json(land)["owner"].text() == own) held[name] = 0;     // its reward comes later
        if (auto* shares = land.as_object().if_contains("shares")) // a war has begun
            shares->as_object().emplace(own, JsonObject{{"gem", 0}, {"score", 0}});
    }
    d.record("knights").all["lands"] = std::move(held);
}

bool LandWar::alive(Json relation) {
    constexpr int patience = 20; // seconds until the other order agrees
    return relation["since"].big() + patience <= int64_t(d_.now());
}

bool LandWar::friends(const std::string& uid, const std::string& other) {
    const std::string one = orders.idOf(uid), two = orders.idOf(other), own = orders.ownId();
    if (one == two) return true;
    if (one != own && two != own) return false;
    return std::ranges::any_of(state()["relations"].as_object(), [&](auto& relation) {
        return toNumber(relation.key()) > LandWarData::rivals &&
               Json(relation.value())["id"].text() == (one == own ? two : one);
    });
}

int LandWar::relations() {
    auto& all = state()["relations"].as_object();
    return int(std::ranges::count_if(all, [this](auto& one) { return alive(one.value()); }));
}

int LandWar::boost(const std::string& order, Boost what) {
    const int more = order == orders.ownId() ? relations() : 0;
    int sum = more * int(d_.design.number("union_war_relation_bonus"));
    for (auto& [id, count] : Json(state()["cards"])[order].members())
        if (auto* card = d_.design.of<LandWarTables>().UnionWarCardList[toNumber(id)])
            if (card->type == what) sum += card->effect_value * (Json(count).number() + more);
    constexpr int least = -80; // something is always left
    return std::max(sum, least);
}

int LandWar::points(const std::string& uid) {
    const bool self = uid == d_.role.text("uid"); // the others also have points from other lands
    return Json(state()["scores"])[uid].number() + (self ? 0 : 300 + toNumber(uid) * 37 % 2600);
}

std::vector<std::string> LandWar::fighters() {
    std::vector<std::string> all;
    for (auto& id : orders.best())
        for (Json member : in(orders.of(id), "members"))
            if (const std::string uid = member["uid"].text(); points(uid)) all.push_back(uid);
    std::ranges::stable_sort(all, std::greater(), [this](auto& uid) { return points(uid); });
    return all;
}

int LandWar::place() {
    std::map<std::string, int> points;
    for (auto& [name, land] : state()["lands"].as_object())
        for (auto& [order, share] : Json(land)["shares"].members())
            points[order] += Json(share)["score"].number();
    const int own = points[orders.ownId()];
    return 1 + int(std::ranges::count_if(points, [&](auto& order) { return order.second > own; }));
}

void LandWar::gain(JsonObject& land, const std::string& uid, int minerals) {
    constexpr int each = 2; // points
    add(part(state(), "scores"), uid, minerals * each);
    auto* share = land["shares"].as_object().if_contains(orders.idOf(uid));
    if (!share) return;
    add(share->as_object(), "gem", minerals);
    add(share->as_object(), "score", minerals * each);
}

JsonObject LandWar::tellLand(JsonObject& land) {
    JsonObject card = state()["card"].as_object();
    JsonObject out{{"id", in(land, "id").number()}, {"limit", in(land, "limit").number()},
        {"card_id", in(card, "id").number()}, {"card_used", in(card, "used").number()},
        {"card_expire", in(card, "expire").big()}, {"card_logs", state()["card_logs"]}, {"fire_cd", number("fire_cd")},
        {"speed", number("speed")}};
    auto all = ranking(land);
    auto nameOf = [this](const JsonObject& one) { return in(orders.of(in(one, "id").text()), "name").text(); };
    out["first"] = nameOf(all[0]);
    out["first_gem"] = in(all[0], "gem").number();
    out["first_score"] = in(all[0], "score").number();
    for (size_t i = 0; i < all.size(); ++i) {
        if (in(all[i], "id").text() != orders.ownId()) continue;
        out["my"] = nameOf(all[i]);
        out["my_rank"] = int(i) + 1;
        out["my_gem"] = in(all[i], "gem").number();
        out["my_score"] = in(all[i], "score").number();
    }
    array gems;
    for (auto& mine : land["mines"].as_array())
        gems.push_back(tellMine(mine.as_object()));
    out["gems"] = std::move(gems);
    return out;
}

} // namespace practice
