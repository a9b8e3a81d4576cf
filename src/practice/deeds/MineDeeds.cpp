// A land while its mines are fought for. The player digs and attacks; others do so every few seconds, are driven out
// and leave. All on the land are told, also of the player's own deeds.
#include "data/Prices.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::in, practice::LandWar;

constexpr double beat = 2.5;         // seconds between two turns of digging
constexpr int digs = 4, full = 1000; // minerals a turn; the health of somebody fresh

JsonObject& here(Deed& d, LandWar& war) {
    const int land = int(war.number("here"));
    if (!land) d.refuse("你不在任何一片领地上");
    return war.land(land);
}

bool free(const JsonObject& mine) { return in(mine, "owner").text().empty(); }
bool yields(const JsonObject& mine) { return in(mine, "gem").number() > 0; }

JsonObject& mineOf(Deed& d, LandWar& war) {
    auto* mine = war.mine(here(d, war), d.request["pos"].number());
    if (!mine || !yields(*mine)) d.refuse("这座矿已经采空了");
    return *mine;
}

void empty(Deed& d, JsonObject& mine) {
    mine["owner"] = "";
    d.tell("UnionWar.leave", {{"pos", in(mine, "pos").number()}});
}

// Nobody digs in two mines. Returns the new record, which goes to everybody.
JsonObject take(Deed& d, LandWar& war, JsonObject& land, JsonObject& mine, const std::string& uid) {
    for (auto& other : land["mines"].as_array())
        if (in(other.as_object(), "owner").text() == uid && &other.as_object() != &mine) empty(d, other.as_object());
    const bool drivenOut = !free(mine), summit = in(mine, "pos").number() == 1;
    const bool players = in(mine, "owner").text() == d.role.text("uid");
    mine["owner"] = uid;
    mine["hp"] = full;
    mine["hp_max"] = full;
    mine["time"] = int64_t(d.now());
    JsonObject record = war.tellMine(mine);
    record["fly"] = int(drivenOut);
    if (players || summit)
        d.tell("UnionWar.push", {{"msg", in(record, "rname").text() + (players ? "抢走了你的矿" : "站上了山顶")}});
    return record;
}

int blow(LandWar& war, const std::string& uid, int usual) {
    return usual * (100 + war.boost(war.orders.idOf(uid), LandWar::Blows)) / 100;
}

// A blow against the holder of a mine. True: it has driven them out.
bool strike(Deed& d, LandWar& war, JsonObject& land, JsonObject& mine, const std::string& uid, int hurt) {
    const int left = in(mine, "hp").number() - hurt;
    mine["hp"] = std::max(left, 0);
    const JsonObject who = war.orders.person({{"uid", uid}});
    d.tell("UnionWar.kill", {{"id", in(mine, "id").number()}, {"pos", in(mine, "pos").number()},
                                {"role_name", in(who, "role_name").text()}, {"hp", std::max(left, 0)}});
    if (left > 0) return false;
    d.tell("UnionWar.occupy", take(d, war, land, mine, uid));
    return true;
}

// --- the player ---

void occupy(Deed& d) {
    LandWar war(d);
    JsonObject& mine = mineOf(d, war);
    if (!free(mine)) d.refuse("晚了一步，这里已经有人了");
    d.data = take(d, war, here(d, war), mine, d.role.text("uid"));
}

void fire(Deed& d) {
    LandWar war(d);
    JsonObject& mine = mineOf(d, war);
    const std::string uid = d.role.text("uid"), holder = in(mine, "owner").text();
    if (holder.empty()) d.refuse("这座矿现在没有人，可以直接开采");
    if (holder == uid) d.refuse("这是你自己的矿");
    if (war.orders.idOf(holder) == war.orders.idOf(uid)) d.refuse("这是你们骑士团的矿");
    if (war.friends(holder, uid)) d.refuse("这是战友的矿");
    if (war.number("fire_cd") > int64_t(d.now())) d.refuse("先喘口气，冷却结束再出手");
    const bool stronger = d.role.number("cpi") > d.player(holder).power;
    const int hurt = std::min(blow(war, uid, (stronger ? 520 : 260) + d.chance(160)), in(mine, "hp").number());
    JsonObject& land = here(d, war);
    const bool held = strike(d, war, land, mine, uid, hurt);
    const int score = held ? 60 : 20;
    war.gain(land, uid, score / 2);
    constexpr int rest = 45;
    war.state()["fire_cd"] = int64_t(d.now()) + rest;
    d.data = {{"held", int(held)}, {"score", score}, {"hurt", hurt}, {"win", int(held || stronger)},
        {"fire_cd", war.number("fire_cd")}};
}

void clear(Deed& d) {
    LandWar war(d);
    if (war.number("fire_cd") > int64_t(d.now())) d.pay(d.design.setting("union_war_cd_req"));
    war.state()["fire_cd"] = 0;
}

void speed(Deed& d) {
    const int on = d.request["type"].number();
    if (on && !d.role.number("union_war_double")) d.refuse("双倍采集用完了，先补充一些吧");
    LandWar(d).state()["speed"] = on;
}

void ahead(Deed& d) {
    LandWar war(d);
    const JsonObject all = war.tellLand(war.landNow(d.request["id"].number()));
    for (auto* name : {"first", "first_gem", "first_score", "my", "my_rank", "my_gem", "my_score"})
        d.data[name] = in(all, name).value();
}

// --- everybody ---

// Some of all orders who are not on this land yet.
std::vector<std::string> others(Deed& d, LandWar& war, JsonObject& land) {
    std::vector<std::string> all;
    for (auto& id : war.orders.best()) {
        for (Json member : in(war.orders.of(id), "members")) {
            const std::string uid = member["uid"].text();
            const bool digs = std::ranges::any_of(land["mines"].as_array(),
                [&](auto& mine) { return in(mine.as_object(), "owner").text() == uid; });
            if (uid != d.role.text("uid") && !digs) all.push_back(uid);
        }
    }
    return all;
}

void dig(Deed& d, LandWar& war, JsonObject& land) {
    array gems;
    const std::string uid = d.role.text("uid");
    for (auto& one : land["mines"].as_array()) {
        JsonObject& mine = one.as_object();
        const int left = in(mine, "gem").number();
        if (free(mine) || !left) continue;
        const std::string owner = in(mine, "owner").text();
        int got = digs;
        if (const int64_t more = d.role.number("union_war_double"); owner == uid && war.number("speed") && more) {
            got *= 2;
            d.role.set("union_war_double", more - 1);
            d.tell("UnionWar.syncdouble", {{"value", more - 1}});
        }
        got = std::min(got * (100 + war.boost(war.orders.idOf(owner), LandWar::Digging)) / 100, left);
        mine["gem"] = left - got;
        if (left == got) mine["owner"] = "";
        war.gain(land, owner, got);
        gems.push_back(JsonObject{{"pos", in(mine, "pos").number()}, {"gem", left - got}, {"score", got}});
    }
    d.data["gems"] = std::move(gems);
}

void act(Deed& d, LandWar& war, JsonObject& land, size_t at) {
    const auto idle = others(d, war, land);
    array& mines = land["mines"].as_array();
    JsonObject& mine = mines[at % mines.size()].as_object();
    if (!yields(mine) || idle.empty()) return;
    const std::string uid = idle[size_t(d.chance(int(idle.size())))];
    const auto dug = std::ranges::count_if(mines, [](auto& one) { return !free(one.as_object()); });
    const bool crowded = dug * 4 > int64_t(mines.size()) * 3; // the rest stays free
    if (free(mine)) {
        if (!crowded) d.tell("UnionWar.occupy", take(d, war, land, mine, uid));
    } else if (crowded && in(mine, "owner").text() != d.role.text("uid") && d.chance(3) == 0) {
        empty(d, mine); // they go of their own accord
    } else if (!war.friends(uid, in(mine, "owner").text())) {
        strike(d, war, land, mine, uid, blow(war, uid, 240 + d.chance(400)));
    }
}

// A land is settled before the war ends when nothing is left there, or when one order has so large a share.
bool settle(Deed& d, LandWar& war, JsonObject& land) {
    const bool exhausted =
        std::ranges::none_of(land["mines"].as_array(), [](auto& one) { return yields(one.as_object()); });
    const auto all = war.ranking(land);
    const JsonObject& first = all[0];
    const bool large = all.size() > 2 && // with only two orders, one of them always has a large share
                       in(first, "percent").number() >= d.design.number("union_war_immediate_rate");
    if (!exhausted && !large) return false;
    land["held"] = 1;
    land["owner"] = in(first, "id").text();
    JsonObject& order = war.orders.of(in(first, "id").text());
    d.tell("UnionWar.balance", {{"id", land["id"]}, {"type", exhausted ? 2 : 1}, {"name", order["name"]},
                                   {"short_name", order["short_name"]}});
    return true;
}

void tellWhetherFull(Deed& d, JsonObject& land) { // full: somebody digs in each mine that still yields something
    int rich = 0, open = 0;
    for (auto& one : land["mines"].as_array()) {
        const JsonObject& mine = one.as_object();
        rich += yields(mine);
        open += yields(mine) && free(mine);
    }
    const bool full = rich && !open;
    if (full == bool(in(land, "limit").number())) return;
    land["limit"] = int(full);
    d.tell("UnionWar.notify", {{"land_limit", int(full)}});
}

// Goes on while the player is on a land.
void sync(Deed& d) {
    LandWar war(d);
    if (!war.number("here") || !war.running()) return;
    JsonObject& land = war.landNow(int(war.number("here")));
    const size_t mines = land["mines"].as_array().size(), first = size_t(d.chance(int(mines)));
    constexpr size_t most = 3; // mines where something happens at the same time
    const size_t some = 1 + size_t(d.chance(most));
    for (size_t i = 0; i < some; ++i)
        act(d, war, land, first + i * mines / most);
    dig(d, war, land);
    tellWhetherFull(d, land);
    if (settle(d, war, land)) return;
    d.goOn(beat, "UnionWar.sync");
}

void leave(Deed& d) { LandWar(d).state()["here"] = 0; }

} // namespace

Deeds MineDeeds() {
    return {
        {"UnionWar.occupy", occupy},
        {"UnionWar.fire", fire},
        {"UnionWar.clearcd", clear},
        {"UnionWar.speed", speed},
        {"UnionWar.ahead", ahead},
        {"UnionWar.sync", sync},
        {"UnionWar.leaveland", leave},
    };
}
