// Summoning: which heroes come, what it costs, and what the summon souls are good for.
#include "core/tools/GameDay.h"
#include "data/ItemConstants.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "practice/GoldenTicket.h"
#include "practice/Goods.h"
#include "practice/Letters.h"
#include "recruit/CallData.h"
#include "recruit/RecruitTables.h"
#include <cmath>

namespace {

enum Pool { Tickets = 1, Diamonds };

std::string cardOf(int hero) { return "hero_" + std::to_string(hero); }
bool beginner(const Deed& d) { return d.role.text("start") == "new"; }

// --- who comes ---

int bestOf(Deed& d, Pool pool) {
    return CallData::qualityOn(int(d.role.number("server_day")),
        d.design.setting("summon_desc_" + std::to_string(pool)));
}

int qualityBy(Deed& d, std::string_view odds, int best) {
    auto all = pairsOf<int, int>(odds); // quality, weight
    std::erase_if(all, [best](auto& one) { return one.first > best; });
    int weights = 0;
    for (auto [quality, weight] : all)
        weights += weight;
    int left = d.chance(std::max(weights, 1));
    for (auto& [quality, weight] : all)
        if ((left -= weight) < 0) return quality;
    return best;
}

int anyHero(Deed& d, int quality, const std::vector<int>& but) { // 0: none is left
    std::vector<int> some;
    for (auto& hero : d.design.heroList)
        if (hero.appraise == quality && practice::canBeMet(d.design, d.role, hero) &&
            !std::ranges::count(but, hero.uid))
            some.push_back(hero.uid);
    return some.empty() ? 0 : some[size_t(d.chance(int(some.size())))];
}

std::vector<int> drawn(Deed& d, Pool pool, int count) {
    auto& record = d.record("call");
    std::string pools = "num_" + std::to_string(pool);
    bool first = !record.number(pools + "_1") && !record.number(pools + "_10");
    std::vector<int> out;
    if (first && beginner(d)) out.push_back(pool == Diamonds ? 1025 : 1003); // Cecily, Rock
    auto& row = *d.design.of<RecruitTables>().SummonInfoList[pool];
    int best = bestOf(d, pool);
    while (int(out.size()) < count) {
        int hero = 0;
        const int wished = qualityBy(d, row.luck_1, best);
        for (int quality = wished; !hero && quality > 1; --quality)
            hero = anyHero(d, quality, out);
        for (int quality = wished + 1; !hero && quality <= best; ++quality) // no lower one is left
            hero = anyHero(d, quality, out);
        if (!hero) break;
        out.push_back(hero);
    }
    auto great = [&](int id) { return d.design.heroList[id]->appraise >= best; };
    if (count > 1 && row.ensure_appraise && std::ranges::none_of(out, great))
        if (int hero = anyHero(d, best, out)) out[size_t(count / 2 + d.chance(count / 2))] = hero;
    return out;
}

// --- what is free ---

double wait(Deed& d, Pool pool) { // grown roles wait only a short time, as they are for trying things out
    constexpr double soon = 30;
    const double hours = d.design.of<RecruitTables>().SummonInfoList[pool]->free_hour * 3600.;
    if (pool == Tickets) return double(d.today()) + hours - d.now(); // "tomorrow"
    return beginner(d) ? hours : soon;
}

void refresh(Deed& d) {
    auto& record = d.record("call");
    for (auto [free, at] : {std::pair("freenum_1", "expire_1"), {"freenum_2", "expire"}}) {
        if (int64_t end = record.number(at); end && double(end) <= d.now()) {
            record.set(free, 1);
            record.set(at, 0);
        }
    }
}

// --- what is asked for ---

void summon(Deed& d) {
    refresh(d);
    Pool pool = d.request["type"].number() == Tickets ? Tickets : Diamonds;
    bool batch = d.request["batch"].number() == 1;
    auto& row = *d.design.of<RecruitTables>().SummonInfoList[pool];
    auto& record = d.record("call");
    const std::string number = std::to_string(pool), free = "freenum_" + number,
                      num = "num_" + number + (batch ? "_10" : "_1"), next = pool == Tickets ? "expire_1" : "expire";
    auto heroes = drawn(d, pool, batch ? 10 : 1);
    if (!batch && record.number(free)) {
        record.add(free, -1);
        record.set(next, int64_t(std::ceil(d.now() + wait(d, pool))));
        d.after(wait(d, pool) + 1, "Tavern.getinfo");
    } else {
        d.pay(batch ? row.req_10 : row.req_1);
    }
    record.add(num, 1);
    JsonObject list;
    for (int hero : heroes) {
        list[std::to_string(hero)] = d.has(hero) ? "1" : "0";
        d.add(cardOf(hero), 1);
    }
    auto soul = ResInfo::str2info(row.res).value_or(ResInfo());
    d.add(soul.key, soul.num * int64_t(heroes.size()));
    practice::countSummons(d, int(heroes.size()));
    d.data = {{"type", int(pool)}, {"batch", int(batch)}, {"freenum", record.number(free)}, {"num", record.number(num)},
        {"expire", pool == Diamonds ? record.number("expire") : 0}, {"list", std::move(list)}};
}

void exchange(Deed& d) {
    int id = d.request["sysid"].number();
    auto* hero = d.design.heroList[id];
    if (!hero || !hero->exchange_start) d.refuse("这位英雄已经离开了");
    auto& record = d.record("call");
    const int64_t times = record["exchanged"][std::to_string(id)].big() + 1;
    if (hero->exchange_limit >= 0 && times > hero->exchange_limit) d.refuse("已经换完了");
    auto price = ResInfo::str2info(hero->special_exchange_req).value_or(ResInfo());
    d.take(price.key, (price.num * hero->discount + 99) / 100);
    record.part("exchanged")[std::to_string(id)] = times;
    record.add("all_num", 1);
    if (!record.number("all") && record.number("all_num") >= d.design.number("summon_everyone_req_num"))
        record.set("all", 1);
    d.add(cardOf(id), 1);
    d.data = {{"sysid", id}, {"num", times}, {"all_num", record.number("all_num")}};
}

void renewExchanges(Deed& d) { // the visitors come round again, and each time they can be taken as often
    auto& record = d.record("call");
    const int64_t round = (d.role.number("server_day") - 1) / std::max(1, d.design.number("summon_again_time"));
    if (record.number("round") != round) record.set({{"round", round}, {"exchanged", JsonObject()}});
}

void gift(Deed& d) {
    static constexpr std::pair<std::string_view, std::string_view> all[] = {{"daily", "summon_login_daily_res"},
        {"weekend", "summon_login_weekend_res"}, {"charge", "summon_charge_res"}, {"all", "summon_everyone_res"}};
    std::string type = d.request["type"].text();
    auto found = std::ranges::find(all, type, &std::pair<std::string_view, std::string_view>::first);
    auto& record = d.record("call");
    if (found == std::end(all) || record.number(type) != 1) d.refuse("现在还不能领取");
    record.set(type, 2);
    auto soul = ResInfo::str2info(d.design.setting(found->second)).value_or(ResInfo());
    d.add(soul.key, soul.num);
    d.data = {{"type", type}};
}

// A gift for each weekend.
void bringWeekend(Deed& d) {
    enum { Sunday, Saturday = 6 };
    const int today = GameDay::weekday(d.today());
    const bool sinceYesterday = today == Sunday && d.request["days"].number() == 1;
    if (today != Saturday && today != Sunday)
        d.record("call").set("weekend", 0);
    else if (!sinceYesterday || !d.record("call").number("weekend"))
        d.record("call").set("weekend", 1);
}

// The others exchange, too: together they fill the count in about two weeks. After its gift it begins anew.
void countOthers(Deed& d) {
    enum { Counts, Full, Claimed };
    constexpr int each = 70; // a day
    auto& record = d.record("call");
    if (record.number("all") == Claimed) record.set({{"all", int(Counts)}, {"all_num", 0}});
    const int64_t full = d.design.number("summon_everyone_req_num"), days = std::max(1, d.request["days"].number());
    record.set("all_num", std::min(full, record.number("all_num") + days * each + d.chance(each)));
    if (record.number("all_num") == full) record.set("all", int(Full));
}

// A gift for the first payment of a day.
void charge(Deed& d) {
    if (d.record("call").number("charge")) return;
    d.record("call").set("charge", 1);
    d.after(0, "Tavern.getinfo");
}

// Lets heroes join until there is one for each open place of the formation.
void inviteMore(Deed& d) {
    std::vector<const hero_info*> guests;
    for (auto& hero : d.design.heroList)
        if (hero.appraise == Quality::Violet && practice::canBeMet(d.design, d.role, hero) && !d.has(hero.uid))
            guests.push_back(&hero);
    std::ranges::sort(guests, std::greater(), &hero_info::comprehensive);
    const size_t places = size_t(practice::openPlaces(d.design, int(d.role.number("level"))));
    for (auto* guest : guests)
        if (d.list("RoleHero.getHeros").size() < places) d.join(guest->uid);
}

// A player who begins at a later level has made the first two draws, and their heroes have joined.
void begin(Deed& d) {
    constexpr int opens = 3; // level
    if (!beginner(d)) return;
    bringWeekend(d);
    if (d.role.number("level") <= opens) return;
    auto& record = d.record("call");
    for (Pool pool : {Tickets, Diamonds}) {
        for (int hero : drawn(d, pool, 1))
            d.join(hero);
        d.quest(301);
        record.set("num_" + std::to_string(pool) + "_1", 1);
        record.set("freenum_" + std::to_string(pool), 0);
        record.set(pool == Tickets ? "expire_1" : "expire", int64_t(std::ceil(d.now() + wait(d, pool))));
    }
    inviteMore(d);
}

} // namespace

void practice::countSummons(Deed& d, int heroes) {
    constexpr int all = 301, daily = 902;
    d.quest(all, heroes);
    d.quest(daily);
}

void practice::openGoldenTickets(Deed& d, int num) {
    for (int left = num, batch = 0; left > 0; left -= batch) {
        batch = left < 10 ? 1 : 10;
        for (int hero : drawn(d, Diamonds, batch))
            d.give("3:" + cardOf(hero) + ":1");
    }
    auto soul = ResInfo::str2info(d.design.of<RecruitTables>().SummonInfoList[Diamonds]->res).value_or(ResInfo());
    d.give("2:" + soul.key + ":" + std::to_string(soul.num * num));
    d.record("call").add("num_2_1", num);
    countSummons(d, num);
}

Deeds CallDeeds() {
    return {
        {"begin", begin},
        {"day",
            [](Deed& d) {
                Thing& record = d.record("call");
                record.set("daily", 1);
                if (record.number("charge") == 1) // it was not fetched
                    practice::post(d,
                        {"召唤的礼物", "充值那天的召唤之魂忘了拿，都在信里。", d.design.setting("summon_charge_res")});
                record.set("charge", 0);
                bringWeekend(d);
                countOthers(d);
            }},
        {"doors", renewExchanges},
        {"paid", charge},
        {"Tavern.getinfo", refresh},
        {"Tavern.start", summon},
        {"Tavern.exchange", exchange},
        {"Tavern.gift", gift},
    };
}
