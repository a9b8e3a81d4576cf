// Payments with real money, cards with their gifts, and the shop, whose limits hold for a day.
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "practice/Letters.h"
#include "practice/deeds/days/Cards.h"
#include "welfare/WelfareTables.h"

namespace {
constexpr int forLife = practice::cardForLife;

// --- the cards ---

// "1" to "3": the end of that card. "gift 1": 1 while its gift waits. "daily 1": the day of its last diamonds.
struct Card {
    Card(Deed& d, int id) : d(d), id(id), name(std::to_string(id)), all(d.record("cards")) {}
    int64_t daysLeft() const { return practice::cardDaysLeft(d, id); }
    bool owned() const { return practice::ownsCard(d, id); }
    bool ripe() const { return owned() && all.number("daily " + name) != d.today(); }
    void extend(int days) {
        if (!owned()) all.set("daily " + name, 0);
        all.set(name, std::max(all.number(name), d.today()) + std::max(days, 1) * GameDay::length);
        if (!all["gift " + name]) all.set("gift " + name, 1);
    }
    Deed& d;
    int id;
    std::string name;
    Thing& all;
};

void tellTier(Deed& d) { // the player's highest card
    int tier = 0;
    for (int id = 1; id <= forLife; ++id)
        if (Card(d, id).owned()) tier = id;
    d.role.set("vip", tier);
}

void tellCards(Deed& d) {
    boost::json::array cards;
    for (int id = 1; id <= forLife; ++id)
        if (Card card(d, id); card.owned())
            cards.push_back(JsonObject{{"id", id}, {"expire", id == forLife ? 0 : card.daysLeft()},
                {"gift", card.all.number("gift " + card.name) == 1 ? 1 : 0}, {"daily", card.ripe() ? 1 : 0}});
    JsonObject logs; // how often each row was bought
    for (auto* offer : d.paid()) {
        auto& times = logs[std::to_string(offer->id)];
        times = Json(times).number() + 1;
    }
    d.data = {{"logs", std::move(logs)}, {"cards", std::move(cards)}};
}

void light(Deed& d) {
    bool waits = false;
    for (int id = 1; id <= forLife; ++id) {
        Card card(d, id);
        waits |= card.owned() && (card.ripe() || card.all.number("gift " + card.name) == 1);
    }
    d.light("vip_tips", waits);
}

Card owned(Deed& d) { // the card that is asked for
    Card card(d, d.request["id"].number());
    if (card.id < 1 || card.id > forLife || !card.owned()) d.refuse("还没有这张卡");
    return card;
}

void daily(Deed& d) {
    Card card = owned(d);
    if (!card.ripe()) d.refuse("今天已经领过了");
    card.all.set("daily " + card.name, d.today());
    d.add("gold", d.design.PayInfo[card.id]->gold_day);
    d.data["id"] = card.id;
}

void gift(Deed& d) {
    Card card = owned(d);
    if (card.all.number("gift " + card.name) != 1) d.refuse("这份礼包已经领过了");
    card.all.set("gift " + card.name, 2);
    d.give(d.design.VipList[card.id]->special_offer);
    d.data["id"] = card.id;
}

void sendLeft(Deed& d) { // the gifts that nobody fetched until their card ended
    for (int id = 1; id < forLife; ++id) {
        Card card(d, id);
        if (card.owned() || card.all.number("gift " + card.name) != 1) continue;
        card.all.set("gift " + card.name, 2);
        practice::post(d, {d.design.PayInfo[id]->name + "的礼包", "卡到期了，它的礼包还在这里。",
                              d.design.VipList[id]->special_offer});
    }
}

// --- what arrives ---

void paid(Deed& d) { // the purchase waits until the client fetches it
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    if (!offer) return;
    const auto before = d.paid();
    const bool first = std::ranges::find(before, offer) == before.end();
    d.receive(*offer);
    constexpr int card = 1;
    if (offer->type == card) {
        Card(d, offer->id).extend(offer->days);
        tellTier(d);
    }
    d.record("cards").add("bought", offer->gold_now + (first ? offer->gold_extra : 0));
}

void fetch(Deed& d) {
    Thing& own = d.record("cards");
    d.add("gold", own.number("bought"));
    own.set("bought", 0);
}

// --- while the game is tried out ---

struct Trial { // what was paid
    explicit Trial(Deed& d) {
        for (auto* offer : d.paid()) {
            yuan += offer->price;
            gold += offer->gold_now;
        }
    }
    int64_t yuan = 0, gold = 0;
};

void tellTrial(Deed& d) {
    const Trial trial(d);
    d.data = {{"beta", 1}, {"beta_pay", trial.yuan}, {"beta_gold", trial.gold}};
}

void endTrial(Deed& d) { // on the first new day a part of it comes back, as the window has promised
    if (!d.role.number("beta")) return;
    d.role.set("beta", 0);
    const Trial trial(d);
    for (auto& step : d.design.of<WelfareTables>().CloseBetaRewardList) { // the highest one first
        if (trial.yuan < step.price_max) continue;
        const int64_t back = std::min<int64_t>(trial.gold * (step.back_percent - 100) / 100, step.reward_max);
        return practice::post(d, {"测试返利", "测试结束了。谢谢你来得这么早，这是多分给你的一份。",
                                     "2:gold:" + std::to_string(back), d.today() + practice::morning});
    }
}

// --- the shop ---

void tellMall(Deed& d) { // payments count as purchases of the packs of diamonds
    JsonObject logs = d.record("mall").all;
    for (auto* offer : d.paid()) {
        auto& times = logs[std::to_string(offer->id)];
        times = Json(times).number() + 1;
    }
    d.data["logs"] = std::move(logs);
}

void buy(Deed& d) {
    const int id = d.request["id"].number();
    const int64_t num = d.request["num"].big();
    const mall* good = nullptr;
    for (auto& row : d.design.of<WelfareTables>().MallList)
        if (row.id == id) good = &row;
    if (!good || num < 1) d.refuse("item_not_exist");
    Thing& bought = d.record("mall");
    const std::string name = std::to_string(id);
    if (good->buy_max > 0 && bought.number(name) + num > good->buy_max) d.refuse("num_limit");
    auto price = ResInfo::str2info(good->buy_money);
    if (!price || num > 9999) d.refuse("num_limit");
    d.take(price->key, price->num * num);
    d.bring(good->buy_value, num);
    bought.add(name, num);
    d.data = {{"id", id}, {"buy_num", bought.number(name)}};
}

} // namespace

Deeds WelfareDeeds() {
    return {
        {"begin", tellTier},
        {"day",
            [](Deed& d) {
                tellTier(d);
                sendLeft(d);
                endTrial(d);
                d.record("mall").all.clear(); // the shelves are full again
            }},
        {"doors", light},
        {"Resource.new", paid},
        {"Resource.fetch", fetch},
        {"ActBeta.getinfo", tellTrial},
        {"Vip.getinfo", tellCards},
        {"Vip.dailyGift", daily},
        {"Vip.gift", gift},
        {"Mall.getinfo", tellMall},
        {"Mall.buy", buy},
    };
}
