// The festivals that run on each server, and the festival of lights: its calendar, prayers, gifts and stall.
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "practice/deeds/days/Cards.h"
#include <chrono>

namespace {

using practice::in;
using std::chrono::sys_days;

// --- which one runs ---

enum Mark { Gifts = 1, Calendar = 2, Runs = 4 }; // of the festival of lights: what waits there

struct Switches {
    int server;
    JsonObject role;
};

void open(Deed& d) {
    const Switches all[] = {
        {9, {{"act_festival", Runs | Calendar}, {"act_goldsign", 1}, {"act_anniversary", 1}, {"mgirl_type", 1}}},
        {3, {{"act_festival", Runs}}},
        {2, {{"act_goldsign", 1}}},
        {1, {{"act_anniversary", 1}}},
        {8, {{"mgirl_type", 1}}},
    };
    for (auto& one : all)
        if (one.server == d.role.number("server_id")) d.role.set(one.role);
}

// --- the month ---

constexpr int days = 31;

sys_days today(const Deed& d) { // where the game is played
    return floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(int64_t(d.now()) + 8 * 3600)));
}
std::string dateOf(sys_days day) {
    const std::chrono::year_month_day date{day};
    return std::to_string(unsigned(date.month())) + "." + std::to_string(unsigned(date.day()));
}
sys_days firstDay(Deed& d) { return sys_days(std::chrono::days(d.record("lights").number("start"))); }

std::string giftOf(Deed& d, const std::string& date) { // empty: the festival has no such day
    auto gifts = d.record("lights")["daily"];
    for (int i = 0; i < days; ++i)
        if (dateOf(firstDay(d) + std::chrono::days(i)) == date) return gifts[size_t(i) % gifts.size()].text();
    return "";
}

// It began on a Thursday two or three weeks ago. All days but two were prayed on and claimed, and today's gift waits.
void begin(Deed& d) {
    open(d);
    static constexpr int prayed[] = {1, 2, 1, 1, 2, 1, 1, 3, 0, 1, 2, 1, 0, 2, 1, 1, 3, 1, 2, 1, 2};
    sys_days first = today(d) - std::chrono::days(14);
    while (std::chrono::weekday(first) != std::chrono::Thursday)
        first -= std::chrono::days(1);
    Thing& record = d.record("lights");
    record.set("start", first.time_since_epoch().count());
    JsonObject counts;
    boost::json::array claimed;
    int total = 0, i = 0;
    for (sys_days day = first; day <= today(d); day += std::chrono::days(1), ++i) {
        total += prayed[i];
        if (!prayed[i]) continue;
        counts[dateOf(day)] = prayed[i];
        if (day < today(d)) claimed.emplace_back(dateOf(day));
    }
    record.set({{"prayed", std::move(counts)}, {"daily_done", std::move(claimed)}, {"total", total}});
}

void tell(Deed& d) {
    auto text = [](sys_days day) {
        const std::chrono::year_month_day date{day};
        return std::to_string(unsigned(date.month())) + "月" + std::to_string(unsigned(date.day())) + "日";
    };
    d.data = {{"id", "1"}, {"title", "灯海祈愿节"}, {"desc", "把愿望写在纸灯上，风会带它去天上。"},
        {"start_time", text(firstDay(d))}, {"end_time", text(firstDay(d) + std::chrono::days(days - 1))}};
}

void mark(Deed& d, Mark mark, bool waits) {
    const int64_t before = d.role.number("act_festival");
    if (before) d.role.set("act_festival", waits ? before | mark : before & ~mark);
}

void tellCalendar(Deed& d) {
    mark(d, Calendar, false); // the player is there
    constexpr int fromMonday = 3;
    Thing& record = d.record("lights");
    boost::json::array dates;
    JsonObject daily;
    for (int i = 0; i < days; ++i) {
        const std::string date = dateOf(firstDay(d) + std::chrono::days(i));
        dates.emplace_back(date);
        daily[date] = giftOf(d, date);
    }
    d.data = {{"title", "灯海祈愿节"}, {"today", dateOf(today(d))}, {"space", fromMonday},
        {"calendar", std::move(dates)}, {"daily", std::move(daily)}, {"counter", record["counter"].value()},
        {"daily_done", record.list("daily_done")}, {"counter_done", record.list("counter_done")},
        {"total", record.number("total")}, {"list", record["prayed"].value()}};
}

bool holds(const boost::json::array& list, const std::string& text) {
    return std::ranges::any_of(list, [&](auto& one) { return Json(one).text() == text; });
}

void claimDay(Deed& d) {
    const std::string date = d.request["date"].text();
    const bool madeUp = d.request["force"].number() == 1;
    Thing& record = d.record("lights");
    auto& done = record.rows("daily_done");
    const bool prayed = record["prayed"][date].number() > 0;
    if (giftOf(d, date).empty() || holds(done, date)) d.refuse("这一天的灯已经打开了");
    if (!prayed && !madeUp) d.refuse("这一天还没有祈愿");
    if (madeUp) {
        d.pay(d.design.setting("pray_calendar_repair"));
        record.part("prayed")[date] = 1;
        record.add("total", 1);
    }
    done.emplace_back(date);
    d.give(giftOf(d, date));
    d.data = {{"date", date}, {"force", int(madeUp)}};
}

void claimBoat(Deed& d) {
    const int num = d.request["num"].number();
    Thing& record = d.record("lights");
    auto& done = record.rows("counter_done");
    const std::string res = record["counter"][std::to_string(num)].text();
    if (res.empty() || record.number("total") < num || holds(done, std::to_string(num))) d.refuse("这艘船还没有靠岸");
    done.emplace_back(num);
    d.give(res);
    d.data = {{"num", num}};
}

// --- prayers ---

void pray(Deed& d) {
    static constexpr const char* answers[] = {"3:clover:5", "3:clover:8", "3:clover:5", "2:coin:8000", "3:food_3:1",
        "3:clover:12", "3:food_4:1", "2:ticket:5"};
    const bool ten = d.request["type"].number() == 2;
    const int times = ten ? 10 : 1;
    d.take("pray_ticket", times);
    auto rowOf = [&](const ResInfo& present) { return d.design.ItemList[present.key]; };
    ResInfo best;
    for (int i = 0; i < times; ++i) { // each lantern has its own answer
        const auto one = *ResInfo::str2info(answers[d.chance(int(std::size(answers)))]);
        d.add(one.key, one.num);
        if (best.key.empty() || rowOf(one)->appraise > rowOf(best)->appraise) best = one;
    }

    Thing& record = d.record("lights");
    const std::string date = dateOf(today(d));
    practice::add(record.part("prayed"), date, times);
    record.add("total", times);
    const std::string line = "[FFE08C]" + d.role.text("role_name") + "[-] 放飞" +
                             (ten ? "十盏灯，最好的是 " : "一盏灯，得 ") + rowOf(best)->name + " x" +
                             std::to_string(best.num);
    d.data = {{"text", line}, {"daily", int(!holds(record.list("daily_done"), date))}};
}

// --- gifts and the stall ---

void light(Deed& d) {
    Thing& record = d.record("lights");
    const std::string now = dateOf(today(d));
    mark(d, Calendar, record["prayed"][now].number() > 0 && !holds(record.list("daily_done"), now));
    bool waits = false;
    for (int type = 0; type <= practice::cardForLife; ++type) // the first gift needs no card
        waits |= (!type || practice::ownsCard(d, type)) && !holds(record.list("gift_done"), std::to_string(type));
    mark(d, Gifts, waits);
}

void tellGifts(Deed& d) {
    mark(d, Gifts, false);
    boost::json::array cards;
    for (int card = 1; card <= 3; ++card)
        if (practice::ownsCard(d, card)) cards.emplace_back(card);
    Thing& record = d.record("lights");
    d.data = {{"list", record.list("gifts")}, {"cards", std::move(cards)}, {"done", record.list("gift_done")}};
}

void claimGift(Deed& d) {
    const int type = d.request["type"].number();
    Thing& record = d.record("lights");
    auto& done = record.rows("gift_done");
    if ((type && !practice::ownsCard(d, type)) || holds(done, std::to_string(type))) d.refuse("这份礼物现在不能领取");
    done.emplace_back(type);
    d.give(record["gifts"][type].text());
    d.data = {{"type", type}};
}

void exchange(Deed& d) {
    Thing& record = d.record("lights");
    if (JsonObject* one = record.row("shop", d.request["id"].number())) {
        if (in(*one, "num").number() >= in(*one, "max").number()) d.refuse("已经兑换完了");
        d.pay(in(*one, "req").text());
        d.give(in(*one, "res").text());
        practice::add(*one, "num", 1);
        practice::add(*one, "total", 1);
    }
    d.data = {{"id", d.request["id"].number()}};
}

} // namespace

Deeds FestivalDeeds() {
    return {
        {"begin", begin},
        {"doors", light},
        {"week", begin, {"lights"}},
        {"ActFestival.getinfo", tell},
        {"ActFestival.calendar", tellCalendar},
        {"ActFestival.dailyRes", claimDay},
        {"ActFestival.counterRes", claimBoat},
        {"ActFestival.prayinfo",
            [](Deed& d) {
                d.data = {{"logs", d.record("lights").list("logs")}};
            }},
        {"ActFestival.pray", pray},
        {"ActFestival.gift", tellGifts},
        {"ActFestival.giftres", claimGift},
        {"ActFestival.shop",
            [](Deed& d) {
                d.data = {{"list", d.record("lights").list("shop")}};
            }},
        {"ActFestival.exchange", exchange},
    };
}
