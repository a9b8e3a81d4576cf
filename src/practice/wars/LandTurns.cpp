// What others do on the lands of the land war, turn by turn: they arrive, dig, attack and leave. Time passes on all
// lands alike, whoever looks.
#include "landwar/LandWarTables.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace practice {
using boost::json::array;

static bool isFree(const JsonObject& mine) { return in(mine, "owner").text().empty(); }
static bool yields(const JsonObject& mine) { return in(mine, "gem").number() > 0; }

void LandWar::catchUp() {
    const int due = int((std::min(d_.now(), double(ends())) - double(opens())) / beat);
    for (int turns = int(number("turns")); turns < due; state()["turns"] = ++turns)
        for (auto& [id, land] : state()["lands"].as_object())
            if (!in(land.as_object(), "held").number()) turn(land.as_object());
}

void LandWar::turn(JsonObject& land) {
    array& mines = land["mines"].as_array();
    constexpr size_t most = 3; // mines where something happens at the same time
    const size_t first = size_t(d_.chance(int(mines.size()))), some = 1 + size_t(d_.chance(most));
    for (size_t i = 0; i < some; ++i)
        act(land, mines[(first + i * mines.size() / most) % mines.size()].as_object());
    dig(land);
    tellWhetherFull(land);
    settleEarly(land);
}

void LandWar::tell(JsonObject& land, const char* command, JsonObject data) {
    if (in(land, "id").number() == number("here")) d_.tell(command, std::move(data));
}

void LandWar::leave(JsonObject& land, JsonObject& mine) {
    mine["owner"] = "";
    tell(land, "UnionWar.leave", {{"pos", mine["pos"]}});
}

JsonObject LandWar::take(JsonObject& land, JsonObject& mine, const std::string& uid) {
    for (auto& [id, other] : state()["lands"].as_object()) {
        if (&other.as_object() != &land && uid != d_.role.text("uid")) continue; // the few others are on all lands
        for (auto& one : other.as_object()["mines"].as_array())
            if (in(one.as_object(), "owner").text() == uid && &one.as_object() != &mine)
                leave(other.as_object(), one.as_object());
    }
    const bool drivenOut = !isFree(mine), summit = in(mine, "pos").number() == 1;
    const bool players = in(mine, "owner").text() == d_.role.text("uid");
    constexpr int full = 1000; // the health of somebody fresh
    mine["owner"] = uid;
    mine["hp"] = full;
    mine["hp_max"] = full;
    mine["time"] = int64_t(d_.now());
    mine["score"] = 0;
    JsonObject record = tellMine(mine);
    record["fly"] = int(drivenOut);
    if (players || summit)
        tell(land, "UnionWar.push", {{"msg", in(record, "rname").text() + (players ? "抢走了你的矿" : "站上了山顶")}});
    return record;
}

int LandWar::blow(const std::string& uid, int usual) { return usual * (100 + boost(orders.idOf(uid), Blows)) / 100; }

bool LandWar::strike(JsonObject& land, JsonObject& mine, const std::string& uid, int hurt) {
    const int left = in(mine, "hp").number() - hurt;
    mine["hp"] = std::max(left, 0);
    const JsonObject who = orders.person({{"uid", uid}});
    tell(land, "UnionWar.kill",
        {{"id", mine["id"]}, {"pos", mine["pos"]}, {"role_name", in(who, "role_name").text()}, {"hp", mine["hp"]}});
    if (left > 0) return false;
    tell(land, "UnionWar.occupy", take(land, mine, uid));
    return true;
}

std::string LandWar::somebody(JsonObject& land) {
    const JsonObject& shares = land["shares"].as_object();
    auto* order = orders.all().if_contains(shares.begin()[d_.chance(int(shares.size()))].key());
    std::vector<std::string> idle;
    for (Json member : order ? Json(*order)["members"] : Json()) { // an order can be dissolved during the war
        const std::string uid = member["uid"].text();
        auto digs = [&uid](auto& mine) { return Json(mine)["owner"].text() == uid; };
        if (uid != d_.role.text("uid") && std::ranges::none_of(land["mines"].as_array(), digs)) idle.push_back(uid);
    }
    return idle.empty() ? "" : idle[size_t(d_.chance(int(idle.size())))];
}

void LandWar::act(JsonObject& land, JsonObject& mine) {
    const std::string uid = somebody(land), owner = in(mine, "owner").text();
    if (!yields(mine) || uid.empty()) return;
    array& mines = land["mines"].as_array();
    const auto dug = std::ranges::count_if(mines, [](auto& one) { return !isFree(one.as_object()); });
    const bool crowded = dug * 4 > int64_t(mines.size()) * 3; // the rest stays free
    if (owner.empty()) {
        if (!crowded) tell(land, "UnionWar.occupy", take(land, mine, uid));
    } else if (crowded && owner != d_.role.text("uid") && d_.chance(3) == 0) {
        leave(land, mine); // they go of their own accord
    } else if (!friends(uid, owner)) {
        strike(land, mine, uid, blow(uid, 150 + d_.chance(250)));
    }
}

void LandWar::dig(JsonObject& land) {
    constexpr int digs = 4; // minerals a turn
    for (auto& one : land["mines"].as_array()) {
        JsonObject& mine = one.as_object();
        const int left = in(mine, "gem").number();
        if (isFree(mine) || !left) continue;
        const std::string owner = in(mine, "owner").text();
        int got = digs;
        const int64_t twice = owner == d_.role.text("uid") && number("speed") ? d_.role.number("union_war_double") : 0;
        if (twice) {
            got *= 2;
            d_.role.set("union_war_double", twice - 1);
            tell(land, "UnionWar.syncdouble", {{"value", twice - 1}});
        }
        // In hundredths: less than a whole mineral comes with a later turn.
        const int each = got * (100 + boost(orders.idOf(owner), Digging)), turn = int(number("turns"));
        got = std::min((turn + 1) * each / 100 - turn * each / 100, left);
        mine["gem"] = left - got;
        if (left == got) mine["owner"] = "";
        add(mine, "score", got);
        gain(land, owner, got);
    }
}

// A land is settled before the war ends when nothing is left there, or when one order has so large a share.
void LandWar::settleEarly(JsonObject& land) {
    const bool exhausted =
        std::ranges::none_of(land["mines"].as_array(), [](auto& one) { return yields(one.as_object()); });
    const auto all = ranking(land);
    const bool large = all.size() > 2 && // with only two orders, one of them always has a large share
                       in(all[0], "percent").number() >= d_.design.number("union_war_immediate_rate");
    if (!exhausted && !large) return;
    const std::string best = winner(land);
    if (!exhausted && best != in(all[0], "id").text()) return; // who has enough lands doesn't end it early
    land["held"] = 1;
    land["owner"] = best;
    JsonObject told = names(best, "name", "short_name");
    told["id"] = land["id"];
    told["type"] = exhausted ? 2 : 1;
    tell(land, "UnionWar.balance", std::move(told));
}

void LandWar::tellWhetherFull(JsonObject& land) { // full: somebody digs in each mine that still yields something
    int rich = 0, open = 0;
    for (auto& one : land["mines"].as_array()) {
        const JsonObject& mine = one.as_object();
        rich += yields(mine);
        open += yields(mine) && isFree(mine);
    }
    const bool full = rich && !open;
    if (full == bool(in(land, "limit").number())) return;
    land["limit"] = int(full);
    tell(land, "UnionWar.notify", {{"land_limit", int(full)}});
}

} // namespace practice
