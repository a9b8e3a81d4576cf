// The offers of the event column: how payments fill them, and what can be claimed, traded and bought. The calendar
// tells when each one runs; after that nothing here is asked.
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "practice/Letters.h"
#include "promotions/PromotionTables.h"

namespace {

// --- the lights of the doors: the calendar tells their values ---

void kindle(Deed& d, std::string_view door) {
    auto& values = d.calendar().event(door).door; // none if somebody has taken the event out of the calendar
    if (!values.empty()) d.light(door, values.front());
}

bool lightDoor(Deed& d, std::string_view door) { // false: the offer doesn't run
    if (!d.role.number(door)) return false;
    kindle(d, door);
    return true;
}

void lightLamp(Deed& d) { // its door stays open as long as a card for life has not lit it
    if (d.record("promotions").number("forever") == 1) kindle(d, "act_forever");
}

void light(Deed& d) { // an offer that has nothing to give stays as it is
    auto wait = [&](const char* door, bool waits) {
        if (waits) lightDoor(d, door);
    };
    auto open = [&](const char* list) {
        return std::ranges::any_of(d.list(list), [](auto& row) { return row.second.number("state") == 1; });
    };
    wait("paymore", open("ActPayMore.getinfo"));
    wait("payonce", open("ActPayOnce.getinfo"));
    wait("herobank", open("ActHeroBank.getinfo"));
    lightLamp(d);
    wait("act_redpacket", std::ranges::any_of(d.list("ActRedpacket.getinfo"), [](auto& row) {
        constexpr int free = 1;
        return row.second.number("index") == free && !row.second.number("done");
    }));
    auto& read = d.record("promotions").rows("versions");
    bool gift = false;
    for (auto& version : d.design.of<PromotionTables>().ReleaseLogsList)
        gift |= !version.res.empty() && std::ranges::find(read, JsonValue(version.id)) == read.end();
    d.light("act_version", gift);
}

// --- what is claimed and traded ---

Thing& rowOf(Deed& d, const char* list, const char* key = "id") {
    auto& all = d.list(list);
    auto found = all.find(d.request[key].text());
    if (found == all.end()) d.refuse("这个活动已经换了内容");
    return found->second;
}

void claim(Deed& d, const char* list, const char* key = "id") { d.claim(rowOf(d, list, key).all); }

void trade(Deed& d, const char* list) {
    Thing& goods = rowOf(d, list);
    d.trade(goods.all);
    d.data["count"] = goods.number("num");
}

// --- payments ---

void fillFountain(Deed& d, const pay_info& payment) {
    bool full = false, springs = false, floats = false;
    for (auto& [id, sum] : d.list("ActPayMore.getinfo")) {
        sum.set("num", std::min(sum.number("max"), sum.number("num") + payment.price));
        if (sum.number("state") || sum.number("num") < sum.number("max")) continue;
        sum.set("state", 1);
        full = true;
    }
    for (auto& [id, one] : d.list("ActPayOnce.getinfo"))
        if (!one.number("state") && one.number("amount") == payment.price) {
            one.set("state", 1);
            springs = true;
        }
    const int64_t today = d.dayOf("herobank");
    for (auto& [id, day] : d.list("ActHeroBank.getinfo")) {
        if (day.number("day") != today || day.number("state")) continue;
        day.add("num", payment.price);
        if (day.number("num") < day.number("value")) continue;
        day.set("state", 1);
        floats = true;
    }
    if (full && lightDoor(d, "paymore")) d.tell("ActPayMore.notify", {});
    if (springs && lightDoor(d, "payonce")) d.tell("ActPayOnce.notify", {});
    if (floats && lightDoor(d, "herobank")) d.tell("ActHeroBank.notify", {});
}

void paid(Deed& d) {
    constexpr int forLife = 3, packOfPackets = 4;
    auto* payment = d.design.PayInfo[d.request["id"].number()];
    if (!payment) return;
    fillFountain(d, *payment);
    Thing& own = d.record("promotions");
    if (payment->id == forLife && own.number("forever") == 0) own.set("forever", 1);
    lightLamp(d);
    if (payment->type != packOfPackets) return;
    for (auto& [id, pack] : d.list("ActRedpacket.getinfo"))
        if (pack.number("pay_id") == payment->id) d.after(.5, "ActRedpacket.notify", {{"index", pack.number("index")}});
}

void sendLeft(Deed& d) {
    static constexpr std::pair<const char*, const char*> offers[] = {{"paymore", "ActPayMore.getinfo"},
        {"payonce", "ActPayOnce.getinfo"}, {"herobank", "ActHeroBank.getinfo"},
        {"act_goldenhero", "ActGoldenHero.getinfo"}};
    for (auto [offer, list] : offers) {
        if (!practice::closedAt(d, offer)) continue;
        std::string left;
        for (auto& [id, gift] : d.list(list)) {
            if (gift.number("state") != 1) continue;
            gift.set("state", 2);
            left += ";" + gift.text("res");
        }
        practice::sendLeft(d, offer, left);
    }
}

void takeForever(Deed& d) {
    Thing& own = d.record("promotions");
    const bool runs = d.hours("act_forever").open(d.now());
    if (own.number("forever") != 1) d.refuse(runs ? "现在还不能领取" : "time_over");
    own.set("forever", 2);
    if (!runs) d.role.set("act_forever", 0);
    d.give(d.design.setting("act_card_forever_bonus"));
}

// --- packs of red packets ---

void openPack(Deed& d) { // the packets go to the chat, where they are handed out
    Thing& pack = rowOf(d, "ActRedpacket.getinfo", "index");
    pack.set("done", 1);
    d.give(pack.text("res"));
    if (!pack.text("res_ex").empty()) d.give(pack.text("res_ex"));
    Thing& chat = d.record("chat");
    chat.set("my", std::max(chat.number("my"), pack.number("red_id"))); // those that the player has lose nothing
    chat.add("mycount", pack.number("red_num"));
}

void takePack(Deed& d) {
    constexpr int free = 1;
    Thing& pack = rowOf(d, "ActRedpacket.getinfo", "index");
    if (pack.number("done")) d.refuse("已经领过了");
    if (pack.number("index") != free) {
        if (pack.text("req").empty()) d.refuse("请先购买");
        d.pay(pack.text("req"));
    }
    openPack(d);
}

// --- the chain ---

Json chainOf(const JsonValue& info) { return Json(info)["act"]["list"]; }

// The door that is for sale; 0: all are open.
int64_t nextDoor(Deed& d, size_t doors) {
    const size_t open = d.record("doors")["bought"].size();
    return open < doors ? int64_t(open) + 1 : 0;
}

void tellDoors(Deed& d) {
    const JsonValue info = d.look("ActSpecial.getinfo", {});
    d.data = {{"index", nextDoor(d, chainOf(info).size())}, {"count", d.record("doors")["bought"].members()}};
}

void openDoor(Deed& d) {
    const JsonValue info = d.look("ActSpecial.getinfo", {});
    const Json all = chainOf(info);
    const int64_t door = nextDoor(d, all.size());
    if (!door) d.refuse("所有的门都打开了");
    const Json offer = all[size_t(door) - 1];
    d.take("gold", offer["gold"].big());
    d.give(offer["res"].text());
    d.record("doors").part("bought")[std::to_string(door)] = 1;
    d.data["next"] = nextDoor(d, all.size());
}

// --- codes, versions and a question ---

void redeem(Deed& d) {
    constexpr std::string_view code = "晨旗升起"; // the newest version tells it
    Thing& own = d.record("promotions");
    if (d.request["id"].text() != code) d.refuse("没有这个礼包码");
    if (own.number("redeemed")) d.refuse("这个礼包码已经用过了");
    own.set("redeemed", 1);
    d.give("2:gold:188;3:call_ticket:3");
}

void readVersion(Deed& d) {
    Thing& own = d.record("promotions");
    auto& read = own.rows("versions");
    const JsonValue id = d.request["id"].number();
    if (std::ranges::find(read, id) != read.end()) d.refuse("已经领过了");
    auto* version = d.design.of<PromotionTables>().ReleaseLogsList[d.request["id"].number()];
    if (!version || version->res.empty()) d.refuse("这个版本没有礼物");
    d.give(version->res);
    read.push_back(id);
    d.data["id"] = id;
}

} // namespace

Deeds OfferDeeds() {
    return {
        {"paid", paid},
        {"enter", lightLamp}, // so that its door is already there when the town is seen
        {"over", sendLeft},
        {"doors", light},
        {"ActSpecial.getinfo", tellDoors},
        {"ActPayMore.reward", [](Deed& d) { claim(d, "ActPayMore.getinfo"); }},
        {"ActPayOnce.reward", [](Deed& d) { claim(d, "ActPayOnce.getinfo"); }},
        {"ActHeroBank.reward", [](Deed& d) { claim(d, "ActHeroBank.getinfo", "day"); }},
        {"ActMall.exchange", [](Deed& d) { trade(d, "ActMall.getinfo"); }},
        {"ActMallSpecial.exchange", [](Deed& d) { trade(d, "ActMallSpecial.getinfo"); }},
        {"ActForever.reward", takeForever},
        {"ActRedpacket.reward", takePack},
        {"ActRedpacket.notify", openPack},
        {"ActSpecial.buy", openDoor},
        {"ActVote.vote", [](Deed& d) { d.record("vote").set("done", 1); }},
        {"ActGift.fetch", redeem},
        {"ActVersion.reward", readVersion},
    };
}
