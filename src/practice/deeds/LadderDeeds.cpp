// The ladder: a group of sixteen whose places are fought for, cards that players play on each other, and the evening on
// which some rise and some fall. Others act there, too.
#include "arena/ladder/LadderData.h"
#include "arena/ladder/LadderTables.h"
#include "data/Prices.h"
#include "practice/Letters.h"
#include "practice/Presence.h"
#include "practice/wars/CardEvents.h"
#include "practice/wars/Orders.h"
#include <algorithm>

namespace {
using boost::json::array;

constexpr size_t kept = 30; // lines of a log

std::string me(Deed& d) { return d.role.text("uid"); }
Thing& own(Deed& d) { return d.record("ladder"); }
LadderTables& tables(Deed& d) { return d.design.of<LadderTables>(); }
bool isOpen(Deed& d) { return d.role.number("level") >= 15; }

std::vector<std::string> group(Deed& d) { // the first place comes first
    std::vector<std::string> all;
    for (Json one : own(d)["group"])
        all.push_back(one.text());
    return all;
}
void setGroup(Deed& d, const std::vector<std::string>& all) { own(d).set("group", array(all.begin(), all.end())); }

int placeOf(const std::vector<std::string>& all, const std::string& uid) { // 0: not there
    auto found = std::ranges::find(all, uid);
    return found == all.end() ? 0 : int(found - all.begin()) + 1;
}

void log(Deed& d, const char* list, JsonObject line) { // the latest stands first
    line["time"] = int64_t(d.now());
    practice::addFirst(own(d).rows(list), std::move(line), kept);
}

void count(Deed& d, const std::string& uid, const played_card& card) { // one more card lies on somebody
    practice::add(own(d).part(card.bad() ? "bad" : "good"), uid, 1);
}

void tire(Deed& d, int64_t seconds) {
    int64_t until = std::max(own(d).number("cd"), int64_t(d.now())) + seconds;
    own(d).set("cd", until > int64_t(d.now()) ? until : 0);
}

// --- hours ---

void dealCards(Deed& d) {
    array cards;
    for (int i = 0; i < d.design.number("ladder_card_num"); ++i)
        cards.push_back(1 + d.chance(tables(d).ladderCardList.Count()));
    own(d).set("cards", std::move(cards));
}

std::string unclaimed(Deed& d) { // the reward of the last evening
    Thing& l = own(d);
    const int64_t place = l.number("last_rank"), day = d.role.number("server_day");
    std::string res;
    if (l.number("reward")) return res;
    for (auto& row : tables(d).LadderRankRewardList)
        if (row.ladder_rank == l.number("last_id") && row.start_rank <= place && place <= row.end_rank &&
            row.start_day <= day && day <= row.end_day)
            res += ";" + row.res;
    return ResInfo::together(res);
}

// Some rise a division, some fall. The others of the group line up by their power.
void settle(Deed& d) {
    Thing& l = own(d);
    auto all = group(d);
    const int place = placeOf(all, me(d));
    auto* division = tables(d).LadderList[int(l.number("id"))];
    if (!division) return;
    const int64_t hour = int64_t(d.design.number("ladder_balance_time")) * 3600,
                  evening = GameDay::begin(int64_t(d.now()) - hour) + hour; // the player may come much later
    if (const std::string res = unclaimed(d); !res.empty())
        practice::post(d, {"天梯的奖励", "上一次你是第" + l.text("last_rank") + "名，奖励忘了拿。", res, evening});
    for (auto* member : {"id", "gid"})
        l.set("last_" + std::string(member), l[member].value());
    l.set("last_rank", place);
    l.set("reward", 0);
    const bool rises = place <= division->up_num, falls = place > LadderData::places - division->down_num;
    if (!rises && !falls) return;
    l.set("change", 1);
    l.set("id", rises ? division->next_id : division->prev_id);
    l.set("gid", 1 + d.chance(40));
    std::erase(all, me(d));
    std::ranges::sort(all, std::greater(), [&](auto& uid) { return d.card(uid).number("cpi"); });
    all.insert(rises ? all.end() - 3 : all.begin() + 4, me(d));
    setGroup(d, all);
    for (auto* kind : {"good", "bad"})
        l.set(kind, JsonObject());
}

void keepHours(Deed& d) {
    if (!isOpen(d)) return;
    if (d.struck("ladder_card_flush_time")) dealCards(d);
    if (d.struck("ladder_balance_time")) settle(d);
}

// --- what the client is told ---

JsonObject member(Deed& d, const std::string& uid, int place) {
    const Thing& card = d.card(uid);
    return {{"id", uid}, {"name", card.text("role_name")}, {"level", card.number("level")}, {"mod", card.text("mod")},
        {"quality", card.number("quality")}, {"rank", place}, {"good", own(d)["good"][uid].number()},
        {"bad", own(d)["bad"][uid].number()}, {"cpi", card.number("cpi")}, {"sign", card.text("sign")}, {"pc", 0},
        {"uname", practice::Orders(d).nameOf(uid)}};
}

void tellCards(Deed& d) { d.data["cards"] = own(d)["cards"].value(); }

void tell(Deed& d) {
    Thing& l = own(d);
    auto all = group(d);
    for (auto* part : {"id", "gid", "change", "last_id", "last_gid", "last_rank", "reward", "cd"})
        d.data[part] = l.number(part);
    d.data["rank"] = placeOf(all, me(d));
    array members, events;
    for (size_t i = 0; i < all.size(); ++i)
        members.push_back(member(d, all[i], int(i) + 1));
    for (Json event : l["events"]) {
        const Thing& who = d.card(event["from"].text());
        JsonObject out = event.members();
        out["fromName"] = who.text("role_name");
        out["mod"] = who.text("mod");
        out["quality"] = who.number("quality");
        events.push_back(std::move(out));
    }
    d.data["members"] = std::move(members);
    d.data["events"] = std::move(events);
    tellCards(d);
}

// --- fights ---

// An attacker who wins takes the better place.
void swapPlaces(std::vector<std::string>& all, int attacker, int defender) {
    if (attacker > defender) std::swap(all[size_t(attacker) - 1], all[size_t(defender) - 1]);
}

void logFight(Deed& d, const std::string& with, const Deed::Fought& fought, int before,
    int now) { // both: the player's place
    log(d, "fights",
        {{"uid", with}, {"oldrank", before}, {"newrank", now}, {"win", int(fought.won)},
            {"combatid", fought.combatid}});
}

void tellFights(Deed& d) {
    array list;
    for (Json line : own(d)["fights"])
        list.push_back(d.person(line, {"role_name", "short_name", "mod", "league_id", "level", "quality"}));
    d.data["list"] = std::move(list);
}

practice::Army rivalOf(Deed& d, const std::string& uid) {
    practice::Army rival = d.player(uid);
    rival.planned = d.isFirstDay(); // until then more power wins everywhere
    return rival;
}

void fight(Deed& d) {
    auto all = group(d);
    const std::string uid = d.request["id"].text();
    const int from = placeOf(all, me(d)), at = placeOf(all, uid);
    if (!at) d.refuse("这位冒险者已经不在这一组了");
    if (own(d).number("cd") - int64_t(d.now()) > d.design.number("ladder_max_cdtime"))
        d.refuse("大家都累了，先歇一会儿吧");
    auto fought = d.fight(Fight::Ladder, rivalOf(d, uid));
    if (fought.won) swapPlaces(all, from, at);
    if (!fought.won) tire(d, 600);
    setGroup(d, all);
    d.quest(905);
    logFight(d, uid, fought, from, placeOf(all, me(d)));
}

// --- cards ---

practice::CardEvents<ladder_card> events(Deed& d) { return {d, own(d), "cardid", tables(d).ladderCardList}; }

void play(Deed& d) {
    Thing& l = own(d);
    array& cards = l.rows("cards");
    const std::string uid = d.request["id"].text();
    const int event = d.request["evid"].number();
    if (!placeOf(group(d), uid)) d.refuse("这位冒险者已经不在这一组了");
    auto* card = cards.empty() ? nullptr : tables(d).ladderCardList[Json(cards.front()).number()];
    if (!card) d.refuse("手里已经没有牌了");
    cards.erase(cards.begin());
    events(d).remove(event);
    count(d, uid, *card);
    log(d, "cardlog", {{"type", 1}, {"name", d.card(uid).text("role_name")}, {"cardid", card->id}});
    tellCards(d);
    if (!event) d.after(20 + d.chance(20), "Ladder.getinfo", {{"from", uid}, {"card", card->bad() ? 2 : 1}});
}

// --- the evening ---

void reward(Deed& d) {
    Thing& l = own(d);
    if (!l.number("last_rank") || l.number("reward")) d.refuse("already_got");
    d.give(unclaimed(d));
    l.set("reward", 1);
}

void clear(Deed& d) {
    const int64_t left = own(d).number("cd") - int64_t(d.now());
    if (left > 0) d.take("gold", amountOf(d.design.setting("ladder_clearcd_cost")) * ((left + 59) / 60));
    own(d).set("cd", 0);
}

void rank(Deed& d) {
    array list;
    auto all = group(d);
    for (size_t i = 0; i < all.size(); ++i) {
        JsonObject one = member(d, all[i], int(i) + 1);
        one["win"] = int(all.size() - i) * 3 / 4;
        one["hurt"] = Json(one["cpi"]).big() * 3;
        list.push_back(std::move(one));
    }
    own(d).set("ranking", std::move(list));
}

// --- the others ---

void hit(Deed& d, const std::string& uid, int card) {
    auto* row = tables(d).ladderCardList[card];
    if (!row) return;
    constexpr size_t most = 9; // older ones are swept off the table
    events(d).add({{"from", uid}, {"cardid", card}, {"time", int64_t(d.now())}}, most);
    count(d, me(d), *row);
    if (row->type != 1) tire(d, (row->bad() ? 1 : -1) * toNumber(row->effect_value));
    log(d, "cardlog", {{"type", 2}, {"name", d.card(uid).text("role_name")}, {"cardid", card}});
}

void attack(Deed& d, const std::string& uid) {
    auto all = group(d);
    const int from = placeOf(all, uid), at = placeOf(all, me(d));
    const auto fought = d.fightUnseen(d.own(), rivalOf(d, uid));
    if (!fought.won) swapPlaces(all, from, at);
    setGroup(d, all);
    logFight(d, uid, fought, at, placeOf(all, me(d)));
}

// A player on whom a card was played answers in kind. Others act when they feel like it: those below want the player's
// place, and all like to play cards.
void act(Deed& d) {
    auto all = group(d);
    const int place = placeOf(all, me(d));
    std::string uid = d.request["from"].text();
    int card = d.request["card"].number(); // its kind: 1 kind, 2 mean
    if (uid == me(d)) {
        std::erase(all, me(d));
        const int below = place - 1 + d.chance(3);
        const bool fights = d.chance(2) && below < int(all.size());
        uid = all[size_t(fights ? below : d.chance(int(all.size())))];
        if (fights) attack(d, uid);
        if (!fights) card = 1 + d.chance(2);
    }
    if (card) hit(d, uid, card + 2 * d.chance(3));
    practice::noticed(d, uid);
    d.role.set("ladder", 1);
}

void info(Deed& d) {
    if (!isOpen(d)) return;
    const bool asked = d.request["from"].text().empty();
    if (!asked) act(d);
    tell(d);
    if (!asked) return;
    own(d).set("change", 0); // told only once
    d.role.set("ladder", 0);
}

} // namespace

Deeds LadderDeeds() {
    return {
        {"hour", keepHours},
        {"doors",
            [](Deed& d) {
                if (isOpen(d) && !unclaimed(d).empty()) d.light("ladder", 1);
            }},
        {"enter", [](Deed& d) { d.nowAndThen(400, 300, "Ladder.getinfo", {{"from", me(d)}}); }},
        {"Ladder.getinfo", info},
        {"Ladder.fight", fight},
        {"Ladder.clearcd", clear},
        {"Ladder.getrank", rank},
        {"Ladder.reward", reward},
        {"Ladder.card", play},
        {"Ladder.delEvent", [](Deed& d) { events(d).remove(d.request["id"].number()); }},
        {"Ladder.getEventRes", [](Deed& d) { events(d).claim(d.request["id"].number()); }},
        {"Ladder.getCardLog", [](Deed& d) { d.data["list"] = own(d)["cardlog"].value(); }},
        {"Ladder.getFightLog", tellFights},
    };
}
