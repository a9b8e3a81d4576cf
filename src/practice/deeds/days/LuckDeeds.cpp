// The lucky cards, the wishes on the tree, and the finds of explorers.
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "practice/wars/KingWar.h"
#include "recruit/RecruitTables.h"

namespace {
using practice::KingWar;

struct Draw { // the draws of a day, one after the other
    int pay;  // row of pay_info
    int gold; // the least that it gives
};
constexpr Draw draws[] = {{12, 60}, {13, 120}, {14, 300}};
constexpr const char* voucher = "3:luck_voucher:1"; // pays for the first one as well
constexpr int aDay = 100;                           // limit of explorations; the last one finds the promised hero

struct Level {
    int percent, half; // percent: the chance of this level; half: the gain in halves of "gold"
};
constexpr Level levels[] = {{25, 20}, {20, 6}, {20, 4}, {20, 3}, {15, 2}}; // the best one first

std::string gold(int num) { return "2:gold:" + std::to_string(num); }

// Draws by itself after a payment.
void draw(Deed& d) {
    static constexpr const char* words[] = {"先点灯，再看路。", "绕一点远路，会遇见想见的人。",
        "先把汤喝完，好消息在后面。", "风会把帆吹向该去的地方。", "今天适合把门打开。"};
    auto& record = d.record("luck");
    auto now = std::ranges::find(draws, int(record.number("pay_id")), &Draw::pay);
    if (now == std::end(draws)) d.refuse("今天的签已经抽完了");
    auto next = now + 1;
    int level = 0;
    for (int luck = d.chance(100); luck >= levels[level].percent; ++level)
        luck -= levels[level].percent;
    std::string res = gold(now->gold * levels[level].half / 2);
    int64_t before = record.number("count"), after = before + 100;
    for (auto& gift : d.design.of<RecruitTables>().ActLuckCardBonusList)
        if (gift.num > before && gift.num <= after) res += ";" + gift.res;
    d.bring(res);
    KingWar(d).openGift(size_t(now - std::begin(draws)));
    bool more = next != std::end(draws);
    record.add("id", 1);
    record.set("pay_id", more ? next->pay : 0);
    record.set("req", "");
    record.set("res", JsonValue(more ? gold(next->gold) : ""));
    record.set("count", after);
    d.data = {{"type", 1 + d.chance(3)}, {"level", level + 1}, {"desc", words[d.chance(int(std::size(words)))]},
        {"res", res}, {"id", record.number("id")}, {"pay_id", record.number("pay_id")}, {"req", ""},
        {"next_res", record.text("res")}, {"count", after}};
}

void start(Deed& d) {
    const std::string req = d.record("luck").text("req");
    if (req.empty()) d.refuse("现在没有可以用的券");
    d.pay(req);
    d.record("luck").set("req", ""); // the card is on its way
    d.after(.2, "LuckCard.notify");
}

void begin(Deed& d) { // each day
    auto& first = draws[0];
    d.record("luck").set(
        {{"id", 1}, {"pay_id", first.pay}, {"req", voucher}, {"res", gold(first.gold)}, {"explored", 0}});
}

void light(Deed& d) {
    auto& record = d.record("luck");
    const bool card = !record.text("req").empty() && d.count("luck_voucher") > 0,
               search = d.count("luck_ticket") > 0 && record.number("explored") < aDay;
    d.light("luckcard", card || search); // for what costs nothing
}

void arrive(Deed& d) { // called when a payment has arrived
    constexpr int luckCard = 3;
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    if (offer && offer->type == luckCard) d.after(.5, "LuckCard.notify");
}

void wish(Deed& d) {
    auto& all = d.record("luck").rows("wish");
    if (!all.empty()) all.pop_back();
    all.insert(all.begin(), JsonObject{{"type", d.request["type"].number()}, {"text", d.request["text"].text()},
                                {"role_name", d.role.text("role_name")}, {"quality", d.role.number("quality")}});
    d.data = {{"type", d.request["type"].number()}, {"text", d.request["text"].text()}};
}

void search(Deed& d) {
    static constexpr const char* finds[] = {"3:food_1:5", "3:food_2:2", "3:iron_ore:10", "3:call_ticket:1",
        "2:coin:2000", "2:coin:5000", "3:stone_atk_1:3", "2:ticket:10"};
    bool ten = d.request["type"].number() == 2;
    const int count = ten ? 10 : 1;
    const int64_t before = d.record("luck").number("explored");
    if (before + count > aDay) d.refuse("今天已经探索够了");
    if (d.count("luck_ticket") >= count)
        d.take("luck_ticket", count);
    else
        d.pay(ten ? gold(180) : gold(20));
    d.record("luck").add("explored", count);
    boost::json::array list;
    for (int i = 0; i < count; ++i) {
        const bool promised = before + i + 1 == aDay;
        std::string found = promised ? "3:hero_1046:1" : finds[d.chance(int(std::size(finds)))];
        auto res = ResInfo::str2info(found).value_or(ResInfo());
        d.add(res.key, res.num);
        list.emplace_back(found);
    }
    d.data = {{"type", d.request["type"].number()}, {"reslist", std::move(list)}};
}

} // namespace

Deeds LuckDeeds() {
    return {
        {"day", begin},
        {"doors", light},
        {"paid", arrive},
        {"LuckCard.notify", draw},
        {"LuckCard.start", start},
        {"LuckCard.wish", wish},
        {"LuckCard.search", search},
    };
}
