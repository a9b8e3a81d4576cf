// The friendship challenge and its shop. At its hours a new round begins, for diamonds an earlier one.
#include "data/Prices.h"
#include "practice/Letters.h"
#include "social/friends/FirendFightData.h"
#include "social/friends/FriendTables.h"
#include <algorithm>
#include <cmath>

namespace {
using boost::json::array;

Thing& war(Deed& d) { return d.record("friendwar"); }
FriendTables& tables(Deed& d) { return d.design.of<FriendTables>(); }

JsonObject card(Deed& d, const std::string& uid) {
    const Thing& told = d.card(uid);
    return {{"id", uid}, {"name", told.text("role_name")}, {"level", told.number("level")}, {"mod", told.text("mod")},
        {"cpi", told.number("cpi")}, {"quality", told.number("quality")}, {"robot", 0}, {"died", 0}};
}

// Six players with about the own power, the weakest first.
array rivals(Deed& d) {
    static constexpr const char* players[] = {"101820", "103015", "101902", "101544", "103222", "102901", "104108",
        "102377", "105003", "105117", "105230", "105344", "105452", "105561", "105670", "105783", "105894", "105905",
        "105911", "105922", "105933", "105944", "105955", "105966", "105977", "105988", "106101", "106102", "106103",
        "106104", "106105", "106106", "106107", "106108", "106109", "106110", "106111", "106112", "106113", "106114",
        "106115"};
    std::vector<JsonObject> all;
    for (auto* uid : players)
        all.push_back(card(d, uid));
    double own = std::max<double>(1, double(d.role.number("cpi")));
    auto power = [](const JsonObject& one) { return one.at("cpi").to_number<int64_t>(); };
    // A tenth of the power is as far away as ten times as much.
    auto distance = [&](const JsonObject& one) { return std::abs(std::log(double(power(one)) * 1.15 / own)); };
    std::ranges::sort(all, {}, distance);
    all.resize(8);
    while (int(all.size()) > FirendFightData::opponents)
        all.erase(all.begin() + d.chance(int(all.size())));
    std::ranges::sort(all, {}, power);
    return array(all.begin(), all.end());
}

// --- chests ---

bool isFull(Deed& d, const friendship_award& chest) { // won in this round and not opened yet
    auto& w = war(d);
    return w.number("win_num") >= chest.win_num && !w["reward"].has(std::to_string(chest.id));
}

std::string unpack(Deed& d, const friendship_award& chest) { // returns what was in it
    auto& w = war(d);
    const std::string id = std::to_string(chest.id);
    const bool first = !w["reward_first"].has(id);
    for (auto* member : {"reward", "reward_first"})
        w.part(member)[id] = 1;
    return chest.award + (first ? ";" + chest.award_first : "");
}

void sendLeft(Deed& d) {
    std::string left;
    for (auto& chest : tables(d).FriendshipAwardList)
        if (isFull(d, chest)) left += ";" + unpack(d, chest);
    if (left.empty()) return;
    practice::post(d, {"友谊战的宝箱", "新的对手来了，上一轮的宝箱你还没有打开。", ResInfo::together(left)});
}

// --- rounds ---

void renew(Deed& d) {
    sendLeft(d);
    auto& w = war(d);
    for (auto* member : {"win_num", "fight_num", "inspire"})
        w.set(member, 0);
    w.set("reward", JsonObject());
    w.set("list", array()); // whoever comes finds others
}

array& list(Deed& d) {
    auto& w = war(d);
    if (w["list"].empty()) w.set("list", rivals(d));
    return w.rows("list");
}

void keepHours(Deed& d) {
    if (!d.struck("friendship_expire_time")) return;
    renew(d);
    war(d).set("refresh_num", 0);
    d.light("friendwar", 1);
}

bool waits(Deed& d) { // opponents whom the player has not seen yet, or a chest
    auto full = [&](auto& chest) { return isFull(d, chest); };
    return war(d)["list"].empty() || std::ranges::any_of(tables(d).FriendshipAwardList, full);
}

void tell(Deed& d) {
    for (auto& one : list(d)) {
        const int died = Json(one)["died"].number();
        one = card(d, Json(one)["id"].text());
        one.as_object()["died"] = died;
    }
    d.data = war(d).all;
}

void refresh(Deed& d) {
    auto* row = rowOrLastButOne(tables(d).FriendshipRefreshList, int(war(d).number("refresh_num")) + 1);
    if (row) d.pay(row->cost);
    war(d).add("refresh_num", 1);
    renew(d);
    tell(d);
}

void fight(Deed& d) {
    auto& w = war(d);
    array& all = list(d);
    size_t index = size_t(d.request["index"].number());
    if (index >= all.size() || Json(all[index])["died"].number()) d.refuse("这位对手已经输过一场了");
    if (w.number("fight_num") >= FirendFightData::fights) d.refuse("这一轮的挑战用完了，等新对手来吧");
    JsonObject& rival = all[index].as_object();
    auto enemy = d.player(Json(rival["id"]).text());
    int64_t morale = 100 + w.number("inspire") * d.design.number("friendship_inspire_effect");
    bool alone = d.request["auto"].number() == 1; // without a report
    bool won = d.role.number("cpi") * morale / 100 >= enemy.power;
    if (!alone) {
        const auto fought = d.fight(Fight::Friendship, enemy, morale);
        won = fought.won;
        constexpr size_t kept = 20;
        practice::addFirst(d.record("fights").rows("friendly"),
            JsonObject{{"uid", rival["id"]}, {"combatid", fought.combatid}, {"win", int(won)},
                {"time", int64_t(d.now())}},
            kept);
    }
    w.add("fight_num", 1);
    d.quest(906);
    if (won) {
        w.add("win_num", 1);
        rival["died"] = 1;
        d.add("friendship", 10);
    }
    d.data = {{"succ", won ? 1 : 0}};
}

void open(Deed& d) {
    auto& w = war(d);
    auto* chest = tables(d).FriendshipAwardList[d.request["id"].number()];
    if (!chest) d.refuse("item_not_exist");
    if (w.number("win_num") < chest->win_num)
        d.refuse("再赢 " + std::to_string(chest->win_num - w.number("win_num")) + " 场就能打开");
    if (!isFull(d, *chest)) d.refuse("already_got");
    d.give(unpack(d, *chest));
    d.data = {{"reward", w["reward"].value()}};
}

void inspire(Deed& d) {
    d.pay(d.design.setting("friendship_inspire_req"));
    war(d).add("inspire", 1);
}

void exchange(Deed& d) {
    auto* offer = tables(d).FriendshipExchangeList[d.request["id"].number()];
    if (!offer) d.refuse("item_not_exist");
    d.pay(offer->source);
    d.give(offer->target);
}

} // namespace

Deeds FriendWarDeeds() {
    return {
        {"hour", keepHours},
        {"doors", [](Deed& d) { d.light("friendwar", waits(d)); }},
        {"FriendWar.getinfo", tell},
        {"FriendWar.refresh", refresh},
        {"FriendWar.fight", fight},
        {"FriendWar.reward", open},
        {"FriendWar.inspire", inspire},
        {"FriendWar.exchange", exchange},
    };
}
