// The offers of the event column: where each one runs, how payments fill them, and what can be claimed, traded and
// bought.
#include "core/tools/GameDay.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "practice/Deed.h"
#include "promotions/PromotionTables.h"

namespace {

// --- which offers run ---

struct Door { // an event's switch in the role: while the player has not been there, and afterwards
    const char* name;
    int fresh = 2, seen = 1;
};
constexpr Door forever{"act_forever"}, chain{"act_special", 1, 2}, goldHero{"act_goldenhero"}, packets{"act_redpacket"},
    payMore{"paymore"}, payOnce{"payonce"}, fair{"act_mall"}, bank{"herobank"}, cards{"collect_card"}, vote{"vote"},
    sale{"act_mallsp"}, guest{"act_herolimit", 1, 2};
constexpr const Door* all[] = {&forever, &chain, &goldHero, &packets, &payMore, &payOnce, &fair, &bank, &cards, &vote,
    &sale, &guest};
struct Week {
    int server;
    const Door* doors[3];
};
constexpr Week weeks[] = {
    {3, {&fair, &payMore, &guest}},
    {2, {&goldHero, &payOnce, &cards}},
    {1, {&packets, &chain, &sale}},
    {8, {&forever, &bank, &vote}},
};

constexpr int grownKing = 9, someDays = 3 * GameDay::length;

void openDoors(Deed& d, int special) { // "special": so many seconds the special mall is open
    const int server = int(d.role.number("server_id"));
    if (server == grownKing)
        for (auto* door : all)
            d.role.set(door->name, door->seen);
    for (auto& week : weeks)
        for (auto* door : week.doors)
            if (week.server == server) d.role.set(door->name, door->fresh);
    d.record("promotions").set("soon", int64_t(d.now()) + special);
    if (d.role.number("act_mallsp")) d.after(special + 1, "ActMallSpecial.over");
}

void begin(Deed& d) {
    constexpr int soon = 120; // one looks while it ends
    openDoors(d, d.role.number("server_id") == grownKing ? soon : someDays);
    if (d.role.text("start") != "new" && !d.role.number("crystal")) d.role.set("crystal", 860);
}

void newWeek(Deed& d) { // codes, versions and the bonus for life are had only once
    openDoors(d, someDays);
    d.record("promotions").set({{"chain", 1}, {"chain1", 0}, {"chain2", 0}, {"chain3", 0}, {"chain4", 0}, {"vote", 1}});
}

// --- the lights of the doors ---

template <const Door& door> void visit(Deed& d) { // the window asks for what it shows
    if (d.role.number(door.name)) d.role.set(door.name, door.seen);
}

void light(Deed& d) { // an offer that has nothing to give stays as it is
    auto wait = [&](const Door& door, bool waits) {
        if (waits && d.role.number(door.name)) d.role.set(door.name, door.fresh);
    };
    auto open = [&](const char* list) {
        return std::ranges::any_of(d.list(list), [](auto& row) { return row.second.number("state") == 1; });
    };
    wait(payMore, open("ActPayMore.getinfo"));
    wait(payOnce, open("ActPayOnce.getinfo"));
    wait(bank, open("ActHeroBank.getinfo"));
    wait(goldHero, open("ActGoldenHero.getinfo"));
    wait(forever, d.record("promotions").number("forever") == 1);
    wait(packets, std::ranges::any_of(d.list("ActRedpacket.getinfo"), [](auto& row) {
        constexpr int free = 1;
        return row.second.number("index") == free && !row.second.number("done");
    }));
    auto& read = d.record("promotions").rows("versions");
    bool gift = false;
    for (auto& version : d.design.of<PromotionTables>().ReleaseLogsList)
        gift |= !version.res.empty() && std::ranges::find(read, JsonValue(version.id)) == read.end();
    d.role.set("act_version", int(gift));
}

// --- what is claimed and traded ---

Thing& rowOf(Deed& d, const char* list, const char* key = "id") {
    auto& all = d.list(list);
    auto found = all.find(d.request[key].text());
    if (found == all.end()) d.refuse("这个活动已经换了内容");
    return found->second;
}

void claim(Deed& d, const char* list, const char* key = "id") {
    Thing& row = rowOf(d, list, key);
    if (row.number("state") != 1) d.refuse("现在还不能领取");
    row.set("state", 2);
    d.give(row.text("res"));
}

void trade(Deed& d, const char* list) {
    Thing& ware = rowOf(d, list);
    if (ware.number("num") >= ware.number("max")) d.refuse("已经换完了");
    d.pay(ware.text("req"));
    d.give(ware.text("res"));
    ware.add("num", 1);
    ware.add("total", 1);
    d.data["count"] = ware.number("num");
}

// --- payments ---

void light(Deed& d, const char* door, const char* push) { // only while the offer runs
    if (!d.role.number(door)) return;
    d.role.set(door, 2);
    d.tell(push, {});
}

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
    const JsonValue bank = d.look("ActHeroBank.getinfo", {});
    const int64_t today = 1 + (int64_t(d.now()) - Json(bank)["start_time"].big()) / GameDay::length;
    for (auto& [id, day] : d.list("ActHeroBank.getinfo")) {
        if (day.number("day") != today || day.number("state") || payment.price < day.number("value")) continue;
        day.set("state", 1);
        floats = true;
    }
    if (full) light(d, "paymore", "ActPayMore.notify");
    if (springs) light(d, "payonce", "ActPayOnce.notify");
    if (floats) light(d, "herobank", "ActHeroBank.notify");
}

void paid(Deed& d) {
    constexpr int forLife = 3, packOfPackets = 4;
    auto* payment = d.design.PayInfo[d.request["id"].number()];
    if (!payment) return;
    fillFountain(d, *payment);
    Thing& own = d.record("promotions");
    if (payment->id == forLife && own.number("forever") == 0) own.set("forever", 1);
    if (payment->type != packOfPackets) return;
    for (auto& [id, pack] : d.list("ActRedpacket.getinfo"))
        if (pack.number("pay_id") == payment->id) d.after(.5, "ActRedpacket.notify", {{"index", pack.number("index")}});
}

void takeForever(Deed& d) {
    Thing& own = d.record("promotions");
    if (own.number("forever") != 1) d.refuse("现在还不能领取");
    own.set("forever", 2);
    d.give(d.design.setting("act_card_forever_bonus"));
}

// --- packs of red packets ---

void openPack(Deed& d) { // the packets go to the chat, where they are handed out
    Thing& pack = rowOf(d, "ActRedpacket.getinfo", "index");
    if (pack.number("done")) d.refuse("已经领过了");
    pack.set("done", 1);
    d.give(pack.text("res"));
    if (!pack.text("res_ex").empty()) d.give(pack.text("res_ex"));
    Thing& chat = d.record("chat");
    chat.set("my", pack.number("red_id"));
    chat.add("mycount", pack.number("red_num"));
}

void takePack(Deed& d) {
    constexpr int free = 1;
    Thing& pack = rowOf(d, "ActRedpacket.getinfo", "index");
    if (pack.number("index") != free && !pack.number("done")) {
        if (pack.text("req").empty()) d.refuse("请先购买");
        d.pay(pack.text("req"));
    }
    openPack(d);
}

// --- the chain ---

void openDoor(Deed& d) {
    Thing& own = d.record("promotions");
    const JsonValue info = d.look("ActSpecial.getinfo", {});
    const int64_t door = own.number("chain");
    const Json all = Json(info)["act"]["list"];
    for (Json offer : all) {
        if (offer["index"].big() != door) continue;
        d.take("gold", offer["gold"].big());
        d.give(offer["res"].text());
        own.add("chain" + std::to_string(door), 1);
        own.set("chain", door < int64_t(all.size()) ? door + 1 : 0);
        d.data["next"] = own.number("chain");
        return;
    }
    d.refuse("所有的门都打开了");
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
        {"begin", begin},
        {"week", newWeek,
            {"ActPayMore.getinfo", "ActPayOnce.getinfo", "ActHeroBank.getinfo", "ActMall.getinfo",
                "ActMallSpecial.getinfo", "ActRedpacket.getinfo"}},
        {"paid", paid},
        {"doors", light},
        {"ActPayMore.getinfo", visit<payMore>},
        {"ActPayOnce.getinfo", visit<payOnce>},
        {"ActHeroBank.getinfo", visit<bank>},
        {"ActMall.getinfo", visit<fair>},
        {"ActMallSpecial.getinfo", visit<sale>},
        {"ActForever.getinfo", visit<forever>},
        {"ActRedpacket.getinfo", visit<packets>},
        {"ActVote.getinfo", visit<vote>},
        {"ActCollectCard.getinfo", visit<cards>},
        {"ActSpecial.getinfo", visit<chain>},
        {"ActHeroLimit.getinfo", visit<guest>},
        {"ActVersion.getinfo", [](Deed& d) { d.role.set("act_version", 0); }},
        {"ActPayMore.reward", [](Deed& d) { claim(d, "ActPayMore.getinfo"); }},
        {"ActPayOnce.reward", [](Deed& d) { claim(d, "ActPayOnce.getinfo"); }},
        {"ActHeroBank.reward", [](Deed& d) { claim(d, "ActHeroBank.getinfo", "day"); }},
        {"ActMall.exchange", [](Deed& d) { trade(d, "ActMall.getinfo"); }},
        {"ActMallSpecial.exchange", [](Deed& d) { trade(d, "ActMallSpecial.getinfo"); }},
        {"ActMallSpecial.over", [](Deed& d) { d.role.set("act_mallsp", 0); }},
        {"ActForever.reward", takeForever},
        {"ActRedpacket.reward", takePack},
        {"ActRedpacket.notify", openPack},
        {"ActSpecial.buy", openDoor},
        {"ActVote.vote", [](Deed& d) { d.record("promotions").set("vote", 2); }},
        {"ActGift.fetch", redeem},
        {"ActVersion.reward", readVersion},
    };
}
