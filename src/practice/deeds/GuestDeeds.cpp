// Heroes for a few days: guests who wait for the end of the rain, golden statues, cards that are collected; and the
// goblin merchant.
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "practice/GoldenTicket.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionTables.h"

namespace {
using practice::in;

constexpr int lit = 2; // the number of a door behind which something waits

// --- in the rain ---

const hero_info* found(Deed& d, Json pool) { // two are drawn, and the less rare one comes
    auto any = [&] { return d.design.heroList[pool[size_t(d.chance(int(pool.size())))].number()]; };
    const hero_info *one = any(), *other = any();
    return one && other && other->appraise < one->appraise ? other : one;
}

void search(Deed& d) {
    const JsonValue info = d.look("ActHeroLimit.getinfo", {});
    const Json event = info;
    const bool ten = d.request["type"].number() == 2;
    const char* price = ten ? "gold" : "ticket";
    auto of = [&](const char* what) { return event[std::string(price) + what].number(); };
    d.take("gold", PromotionData::ActHeroLimit::price(of("_origin"), of("_discount"))); // the price that is shown
    boost::json::array list, logs;
    for (int i = 0; i < (ten ? 10 : 1); ++i) {
        auto* hero = found(d, event["hero_list"]);
        if (!hero) continue;
        const std::string id = std::to_string(hero->uid);
        list.emplace_back(id + (d.has(hero->uid) ? ",1" : ",0"));
        d.bring("3:hero_" + id + ":1");
        if (hero->appraise >= Quality::Red)
            logs.emplace_back(d.role.text("role_name") + " 在雨里找到了 " + HeroConstants::getHeroName(*hero));
    }
    constexpr size_t most = 20;
    for (size_t i = logs.size(); i-- > 0;)
        practice::addFirst(d.record("rain").rows("logs"), logs[i], most);
    practice::countSummons(d, int(list.size()));
    d.data = {{"type", d.request["type"].number()}, {"list", std::move(list)}, {"logs", std::move(logs)}};
}

// --- golden ---

void awaken(Deed& d) { // lights the statues of heroes that the player has got meanwhile, and then the door
    if (!d.role.number("act_goldenhero")) return;
    for (auto& [id, award] : d.list("ActGoldenHero.getinfo")) {
        if (!award.number("state") && d.has(int(award.number("heroid")))) award.set("state", 1);
        if (award.number("state") == 1) d.light("act_goldenhero", lit);
    }
}

void takeGolden(Deed& d) {
    auto& all = d.list("ActGoldenHero.getinfo");
    auto award = all.find(d.request["index"].text());
    if (award == all.end()) d.refuse("这个活动已经换了内容");
    d.claim(award->second.all);
}

// --- cards ---

JsonObject& cardOf(Deed& d, const std::string& id) {
    if (!d.record("mirror")[id].isObject()) d.refuse("这张卡已经不在了");
    return d.record("mirror").part(id);
}

void markCards(Deed& d) { // each that still has something for today, and then the door
    if (!d.role.number("collect_card")) return;
    for (auto& [id, card] : d.list("ActCollectCard.getinfo")) {
        const Json own = d.record("mirror")[id];
        const bool waits = card.number("end_time") && (!own["daily"].number() || !own["list"].has(own["day"].text()));
        card.set("tips", int(waits));
        if (waits) d.light("collect_card", lit);
    }
}

void giveDay(Deed& d, int64_t day) {
    auto& tables = d.design.of<PromotionTables>();
    auto* row = tables.CardCollectListList[d.request["id"].number()];
    if (auto* reward = row ? tables.CardCollectRewardList[row->type * 8 - 7 + int(day)] : nullptr) d.give(reward->res);
}

void takePiece(Deed& d) { // day 0 is today; an earlier one was missed and costs something
    constexpr size_t pieces = 7;
    JsonObject& card = cardOf(d, d.request["id"].text());
    const int64_t today = in(card, "day").big(), missed = d.request["day"].big(), day = missed ? missed : today;
    auto& taken = card["list"].as_object();
    const std::string name = std::to_string(day);
    if (taken.contains(name) || day > today || day < 1) d.refuse("这一片已经拼上了");
    if (missed) d.pay(d.design.setting("card_collect_pay"));
    taken[name] = 1;
    if (taken.size() == pieces) card["done"] = 1;
    giveDay(d, day);
    d.data = card;
}

void takeDaily(Deed& d) {
    JsonObject& card = cardOf(d, d.request["id"].text());
    if (in(card, "daily").number()) d.refuse("今天已经领过了");
    card["daily"] = 1;
    giveDay(d, 0);
    d.data = card;
}

void wear(Deed& d) { // without a card, the figure looks like the player's portrait again
    const std::string id = d.request["cardid"].text();
    if (id.empty()) return d.role.set("mod", JsonValue(d.role.text("icon")));
    const JsonObject& card = cardOf(d, id);
    auto* row = d.design.of<PromotionTables>().CardCollectListList[toNumber(id)];
    if (!row || !in(card, "done").number()) d.refuse("镜子还没有拼完");
    d.role.set("mod", JsonValue(row->model));
}

void newDay(Deed& d) {
    constexpr int64_t last = 7;
    if (!d.role.number("collect_card")) return;
    const int64_t days = d.request["days"].big(), today = d.dayOf("collect_card");
    const bool comesRound = today <= days; // all pieces stay in their places
    for (auto& [id, value] : d.record("mirror").all) {
        JsonObject& card = value.as_object();
        card["day"] = std::min(last, comesRound ? today : in(card, "day").big() + days);
        card["daily"] = 0;
    }
}

// --- the goblin ---

void tellCoat(Deed& d) {
    Thing& own = d.record("promotions");
    const auto sold = own.list("sold");
    JsonObject list;
    for (auto& goods : own.list("goods"))
        list[Json(goods).text()] = std::ranges::find(sold, goods) == sold.end() ? "1" : "0";
    d.data = {{"num", own.number("num")}, {"buy", own.number("buy")}, {"list", std::move(list)}};
}

void fillCoat(Deed& d) { // other goods than before
    constexpr size_t pockets = 4;
    Thing& own = d.record("promotions");
    const auto before = own.list("goods");
    boost::json::array all, goods;
    for (auto& row : d.design.of<PromotionTables>().ActGoblinShopList)
        if (std::ranges::find(before, JsonValue(row.id)) == before.end()) all.emplace_back(row.id);
    while (goods.size() < pockets && !all.empty()) {
        const size_t one = size_t(d.chance(int(all.size())));
        goods.push_back(all[one]);
        all.erase(all.begin() + long(one));
    }
    own.set("goods", std::move(goods));
    own.set("sold", boost::json::array());
}

void keepHours(Deed& d) {
    if (!d.struck("goblin_shop_reset_time")) return;
    fillCoat(d);
    d.record("promotions").set({{"num", 2}, {"buy", 0}});
}

void refreshCoat(Deed& d) {
    Thing& own = d.record("promotions");
    if (own.number("num") > 0) {
        own.add("num", -1);
    } else {
        auto& prices = d.design.of<PromotionTables>().ActGoblinShopRefreshList;
        const int time = std::min(int(own.number("buy")) + 1, prices.Count());
        if (auto* price = prices[time]) d.pay(price->req);
        own.add("buy", 1);
    }
    fillCoat(d);
    tellCoat(d);
}

void buyFromCoat(Deed& d) {
    Thing& own = d.record("promotions");
    auto& sold = own.rows("sold");
    const auto goods = own.list("goods");
    const JsonValue id = d.request["id"].number();
    auto* row = d.design.of<PromotionTables>().ActGoblinShopList[d.request["id"].number()];
    if (!row || std::ranges::find(goods, id) == goods.end() || std::ranges::find(sold, id) != sold.end())
        d.refuse("这件已经卖掉了");
    auto price = ResInfo::str2info(row->req).value_or(ResInfo());
    d.take(price.key, (price.num * row->discount + 99) / 100);
    d.give(row->res);
    sold.push_back(id);
    d.data["id"] = id;
}

} // namespace

Deeds GuestDeeds() {
    return {
        {"day", newDay},
        {"hour", keepHours},
        {"quest", awaken},
        {"doors", awaken},
        {"doors", markCards},
        {"ActHeroLimit.search", search},
        {"ActGoldenHero.getinfo", awaken},
        {"ActGoldenHero.reward", takeGolden},
        {"ActCollectCard.getinfo", markCards},
        {"ActCollectCard.card", [](Deed& d) { d.data = cardOf(d, d.request["id"].text()); }},
        {"ActCollectCard.gift", takePiece},
        {"ActCollectCard.dailyGift", takeDaily},
        {"ActCollectCard.avatar", wear},
        {"ActGoblin.getinfo", tellCoat},
        {"ActGoblin.refresh", refreshCoat},
        {"ActGoblin.buy", buyFromCoat},
    };
}
