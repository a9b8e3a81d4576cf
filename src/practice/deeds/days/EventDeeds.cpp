// The events of the street: boxes that fill while one plays elsewhere, meals, targets, the first payment and the lucky
// cat.
#include "core/tools/GameDay.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "data/records/Menus.h"
#include "events/EventTables.h"
#include "practice/Letters.h"

namespace {
constexpr const char *splendid = "ActSplendid.getinfo", *targets = "ActTarget.getinfo", *already = "已经领取过了",
                     *notYet = "条件还没有达成";

Thing& own(Deed& d) { return d.record("events"); }

// --- splendid events: "achievement_id" of a box names the quest with which it counts ---

bool isOpen(Json box) { return !box["done"].flag() && box["num"].big() >= box["max"].big(); }

void lightBoxes(Thing& event) {
    event.set("state", std::ranges::any_of(event.list("box"), [](auto& box) { return isOpen(box); }) ? 1 : 0);
}

void fill(Deed& d) {
    for (auto& [id, event] : d.list(splendid)) {
        if (!d.hours(id).runs(d.now())) continue;
        boost::json::array moved;
        for (auto& box : event.rows("box")) {
            const int64_t before = Json(box)["num"].big();
            const int64_t now = d.counted(Json(box)["achievement_id"].number(), before);
            if (now == before) continue;
            box.as_object()["num"] = now;
            moved.push_back({{"id", Json(box)["id"].text()}, {"num", now}, {"max", Json(box)["max"].big()}});
        }
        if (moved.empty()) continue;
        lightBoxes(event);
        practice::part(d.change, "act_splendidx")[id] = std::move(moved);
    }
}

// No event is told on a newcomer's first day. When it is over, what was done then counts for those that ran.
void fillFromFirstDay(Deed& d) {
    if (d.role.text("start") != "new" || d.request["days"].big() < d.days()) return;
    for (auto& [id, event] : d.list(splendid)) {
        if (!d.hours(id).runs(double(d.role.number("reg_time")))) continue;
        for (auto& box : event.rows("box"))
            box.as_object()["num"] =
                d.record("quests").number(std::to_string(d.chainOf(Json(box)["achievement_id"].number())));
        lightBoxes(event);
    }
}

void claimBox(Deed& d) {
    auto& events = d.list(splendid);
    auto event = events.find(d.request["actid"].text());
    if (event == events.end()) d.refuse("time_over");
    auto& boxes = event->second.rows("box");
    auto box = std::ranges::find(boxes, d.request["boxid"].text(), [](auto& b) { return Json(b)["id"].text(); });
    if (box == boxes.end() || !isOpen(*box)) d.refuse(notYet);
    d.bring(Json(*box)["res"].text());
    box->as_object()["done"] = 1;
    lightBoxes(event->second);
    d.data = {{"actid", d.request["actid"].text()}, {"boxid", d.request["boxid"].text()}};
}

void sendLeft(Deed& d) { // boxes that nobody has opened in time
    for (auto& [id, event] : d.list(splendid)) {
        if (!practice::closedAt(d, id)) continue;
        std::string left;
        for (auto& box : event.rows("box")) {
            if (!isOpen(box)) continue;
            box.as_object()["done"] = 1;
            left += ";" + Json(box)["res"].text();
        }
        practice::sendLeft(d, id, left);
    }
}

// --- targets of the first days ---

int64_t endOfTargets(Deed& d) {
    return d.role.number("reg_time") + d.design.number("act_target_gift_expire") * GameDay::length;
}

bool isReached(const Thing& target) { return !target.gone && target.number("num") >= target.number("max"); }

void sendTargets(Deed& d) { // those that were reached but not fetched in time
    if (!practice::justPassed(d, endOfTargets(d))) return;
    std::string left;
    for (auto& [id, target] : d.list(targets)) {
        auto* row = d.design.of<EventTables>().ActTargetGiftList[toNumber(id)];
        if (!row || !isReached(target)) continue;
        target.gone = true;
        left += ";" + row->res;
    }
    if (left.empty()) return;
    practice::post(d,
        {"冒险目标的礼物", "这一周过去了，你的那一份还在这里。", ResInfo::together(left), endOfTargets(d)});
}

void claimTarget(Deed& d) {
    auto& all = d.list(targets);
    auto& rows = d.design.of<EventTables>().ActTargetGiftList;
    const int id = d.request["id"].number();
    if (d.now() >= double(endOfTargets(d))) d.refuse("time_over");
    auto target = all.find(std::to_string(id));
    if (target == all.end() || target->second.gone || !rows[id]) d.refuse(already);
    if (target->second.number("num") < target->second.number("max")) d.refuse(notYet);
    d.bring(rows[id]->res);
    const int64_t num = std::max(target->second.number("num"), target->second.number("all"));
    target->second.gone = true;
    d.data = {{"id", 0}, {"num", 0}, {"max", 0}, {"oldid", id}};
    const std::map<int, int> aims{{2, 20}, {3, 50}, {12, 60}, {22, 15}, {32, 10}, {42, 10}}; // by id
    for (auto& row : rows) {
        if (row.pre_quest_id != id) continue;
        const JsonObject next{{"id", row.id}, {"num", num}, {"max", aims.at(row.id)}};
        all[std::to_string(row.id)].all = next;
        for (auto& [name, value] : next)
            d.data[name] = value;
    }
}

// --- meals ---

int64_t minutesOnline(Deed& d) { return (int64_t(d.now()) - own(d).number("since")) / 60 + own(d).number("online"); }

bool isServed(Deed& d, const act_meal& meal) {
    const int64_t day = d.role.number("server_day");
    if (day < meal.start_day || day > meal.end_day || own(d)["eaten"].has(std::to_string(meal.id))) return false;
    return meal.type == act_meal::Online ? minutesOnline(d) >= meal.minutes()
                                         : meal.hours().running(int64_t(d.now())).has_value();
}

int64_t mealsOpen(Deed& d) {
    return std::ranges::count_if(d.design.of<EventTables>().ActMealList,
        [&d](auto& meal) { return isServed(d, meal); });
}

void tellMeals(Deed& d) {
    d.data = {{"list", own(d)["eaten"].value()}, {"online", minutesOnline(d)}, {"tips", mealsOpen(d)}};
}

void eat(Deed& d) {
    const int id = d.request["id"].number();
    auto* meal = d.design.of<EventTables>().ActMealList[id];
    if (!meal || !isServed(d, *meal)) d.refuse("现在没有这份餐点");
    d.bring(meal->res);
    own(d).part("eaten")[std::to_string(id)] = 1;
    d.data = {{"id", id}};
}

// --- what is paid for ---

void paid(Deed& d) {
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    constexpr int card = 1;
    if (offer && offer->type == card) { // a new card brings a new gift
        own(d).set("vip_day", 0);
        d.role.set("vip_gift", 1);
    }
    if (own(d).number("first_pay")) return;
    own(d).set("first_pay", 1);
    d.tell("ActFirstPay.update", {});
}

void claimFirstPay(Deed& d) {
    if (own(d).number("first_pay") != 1) d.refuse(own(d).number("first_pay") ? already : notYet);
    d.bring(d.design.setting("act_first_pay_reward"));
    own(d).set("first_pay", 2);
    d.role.set("firstaward", 1);
}

bool vipGiftWaits(Deed& d) { return d.role.number("vip") && own(d).number("vip_day") != d.today(); }

void claimVip(Deed& d) {
    auto* gift = d.design.of<EventTables>().ActVipRewardList[int(d.role.number("vip"))];
    if (!gift || !vipGiftWaits(d)) d.refuse(already);
    own(d).set("vip_day", d.today());
    d.bring(gift->res);
    d.role.set("vip_gift", 0);
    d.data = {{"vip", gift->vip_level}};
}

// --- the lights of the booths ---

bool hasFreeKnock(Deed& d) {
    const Json knocks = own(d)["cat"]["num"];
    return d.role.number("level") >= d.design.MenusList["FortuneCatPanel"]->level &&
           knocks.number() < d.design.number("act_neko_free");
}

void lightTargets(Deed& d) {
    d.light("act_target", std::ranges::any_of(d.list(targets), [](auto& target) { return isReached(target.second); }));
}

void light(Deed& d) {
    for (auto& [id, event] : d.list(splendid)) {
        lightBoxes(event);
        const practice::Hours hours = d.hours(id); // an earlier program has kept others
        event.set({{"start_time", hours.start}, {"end_time", hours.end}, {"close_time", hours.close}});
    }
    lightTargets(d);
    d.light("act_meal", mealsOpen(d));
    d.light("act_neko", hasFreeKnock(d));
    d.light("vip_gift", vipGiftWaits(d));
    if (own(d).number("first_pay") == 1) d.tell("ActFirstPay.update", {});
}

// --- the lucky cat ---

void knock(Deed& d) {
    auto& tables = d.design.of<EventTables>();
    JsonObject& cat = own(d).part("cat");
    auto number = [&](const char* name) { return Json(cat[name]).number(); };
    const int paidKnock = number("num") + 1 - d.design.number("act_neko_free");
    if (auto* price = paidKnock > 0 ? rowOrLastButOne(tables.ActNekoPriceList, paidKnock) : nullptr)
        d.pay(price->price);
    const int luck = d.chance(100), crit = luck < 4 ? 10 : luck < 12 ? 5 : luck < 30 ? 2 : 1;
    cat["crit"] = crit;
    cat["num"] = number("num") + 1;
    if (auto* level = rowOrLastButOne(tables.ActNekoList, number("level"))) {
        d.bring(level->coin, crit);
        int exp = number("exp") + 1;
        if (level->exp > 0 && exp >= level->exp) {
            d.bring(level->level_up_reward);
            cat["level"] = number("level") + 1;
            exp = 0;
        }
        cat["exp"] = exp;
    }
    d.role.set("act_neko", int(hasFreeKnock(d)));
    d.data = cat;
}

void begin(Deed& d) { own(d).set("since", int64_t(d.now())); }

void newDay(Deed& d) {
    begin(d);
    sendTargets(d);
    own(d).part("cat")["num"] = 0;
    own(d).set({{"online", 0}, {"eaten", JsonObject()}});
    fillFromFirstDay(d);
}

} // namespace

Deeds EventDeeds() {
    return {
        {"begin", begin},
        {"enter",
            [](Deed& d) { // the time while the game was closed does not count as online
                own(d).set("since", std::min(int64_t(d.now()), own(d).number("since") + d.request["away"].big()));
            }},
        {"day", newDay},
        {"paid", paid},
        {"quest",
            [](Deed& d) {
                fill(d);
                if (d.countTasks(d.list(targets), d.design.of<EventTables>().ActTargetGiftList)) lightTargets(d);
            }},
        {"over", sendLeft},
        {"doors", light},
        {"ActSplendid.reward", claimBox},
        {"ActTarget.reward", claimTarget},
        {"ActMeal.getinfo", tellMeals},
        {"ActMeal.reward", eat},
        {"ActFirstPay.getinfo", [](Deed& d) { d.data = {{"state", own(d).number("first_pay")}, {"expire", 0}}; }},
        {"ActFirstPay.reward", claimFirstPay},
        {"ActVip.reward", claimVip},
        {"ActNeko.getinfo", [](Deed& d) { d.data = own(d)["cat"].members(); }},
        {"ActNeko.knock", knock},
    };
}
