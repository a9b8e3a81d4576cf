// The crystals of the king war: a daily gift, lucky cards, and goods for crystals.
#include "data/Prices.h"
#include "data/ResInfo.h"
#include "practice/wars/KingWar.h"

namespace {
using boost::json::array;
using practice::KingLands, practice::KingWar;

// The daily gift grows with each card of the player, with an order, and with signing up for the war.
std::vector<KingWarData::GiftDatlyInfo> extras(const KingWar& war) {
    auto all = war.lands.daily;
    constexpr size_t cards = 3, forLife = 2;
    for (size_t i = 0; i < std::min(cards, all.size()); ++i) {
        const int64_t until = war.d.record("cards").number(std::to_string(i + 1));
        all[i].state = until > (i == forLife ? 0 : int64_t(war.d.now()));
    }
    if (all.size() > cards) all[cards].state = !war.d.role.text("union_id").empty();
    if (!all.empty()) all.back().state = war.own.number("applied") != 0;
    return all;
}

int64_t rate(const KingWar& war) {
    int64_t all = 0;
    for (auto& extra : extras(war))
        if (extra.state) all += extra.rate;
    return all;
}

void tell(Deed& d) {
    KingWar war(d);
    array luck;
    for (auto& gift : war.lands.gifts) {
        const size_t at = luck.size();
        luck.push_back(JsonObject{{"id", at + 1}, {"state", war.own["luck"][at].number()}, {"res", gift}});
    }
    d.data = {{"done", war.own.number("done")}, {"rate", rate(war)}, {"daily", toJson(extras(war))},
        {"luckcard", std::move(luck)}, {"exchange", war.own["exchange"].value()}};
}

void claimDaily(Deed& d) {
    KingWar war(d);
    if (war.own.number("done")) d.refuse("already_got");
    war.own.set("done", 1);
    d.add("crystal", amountOf(d.design.setting("kingwar_base_crystal")) * (100 + rate(war)) / 100);
    war.light();
}

void claimLuck(Deed& d) {
    KingWar war(d);
    const int id = d.request["id"].number();
    if (war.own["luck"][id - 1].number() != 1) d.refuse("already_got");
    war.own.rows("luck")[size_t(id) - 1] = 2;
    d.give(KingLands::at(war.lands.gifts, id));
    d.data["id"] = id;
    war.light();
}

void buy(Deed& d) {
    JsonObject* goods = d.record("kingwar").row("exchange", d.request["id"].number());
    if (!goods) d.refuse("item_not_exist");
    d.trade(*goods);
    d.data = {{"id", d.request["id"].number()}, {"num", (*goods)["num"]}};
}

void spend(Deed& d) {
    auto* row = d.design.of<KingWarTables>().KingwarCrystalExchangeList[d.request["id"].number()];
    if (!row) d.refuse("item_not_exist");
    d.pay(row->req);
    d.give(row->res);
}

void newDay(Deed& d) {
    KingWar war(d);
    war.own.set("done", 0);
    constexpr int claimed = 2;
    std::ranges::replace(war.own.rows("luck"), JsonValue(claimed), JsonValue(0));
    for (auto& offer : war.own.rows("exchange"))
        offer.as_object()["num"] = 0;
    war.light();
}

} // namespace

Deeds CrystalDeeds() {
    return {
        {"day", newDay},
        {"KingWar.gift", tell},
        {"KingWar.dailyGift", claimDaily},
        {"KingWar.luckCardGift", claimLuck},
        {"KingWar.goldExchange", buy},
        {"KingWar.exchange", spend},
    };
}
