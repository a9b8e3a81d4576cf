// The festival of lights: its calendar, prayers, gifts and stall.
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "practice/Letters.h"
#include "practice/deeds/days/Cards.h"

namespace {

constexpr const char* festival = "act_festival";
enum Mark { Gifts = 1, Calendar = 2 }; // of its door: what waits there

Thing& book(Deed& d) { return d.record("lights"); }

// --- its days, from 1 ---

int days(Deed& d) { return d.calendar().event(festival).days; }

std::string dateOf(Deed& d, int day) { return GameDay::text(GameDay::begin(d.hours(festival).start, day), "M.d"); }

std::string giftOf(Deed& d, int day) { return practice::inTurn(book(d)["daily"], size_t(day - 1)).text(); }

int64_t prayers(Deed& d, int day) { return book(d)["prayers"][std::to_string(day)].big(); }

int64_t allPrayers(Deed& d) {
    int64_t all = 0;
    for (int day = 1; day <= days(d); ++day)
        all += prayers(d, day);
    return all;
}

bool boatWaits(Deed& d, int num) { // it comes with so many prayers
    return book(d)["counter"].has(std::to_string(num)) && allPrayers(d) >= num &&
           !practice::contains(book(d)["counter_done"], num);
}

std::string onCalendar(Deed& d) { // what waits there: lanterns to open, and boats that have come
    std::string all;
    for (int day = 1; day <= days(d); ++day)
        if (prayers(d, day) && !practice::contains(book(d)["opened"], day)) all += ";" + giftOf(d, day);
    for (auto& [num, gift] : book(d)["counter"].members())
        if (boatWaits(d, toNumber(num))) all += ";" + Json(gift).text();
    return all;
}

bool calendarWaits(Deed& d) { return !onCalendar(d).empty(); }

void sendLeft(Deed& d) {
    if (!practice::closedAt(d, festival)) return;
    practice::sendLeft(d, festival, onCalendar(d));
    book(d).set("prayers", JsonObject());
}

void tell(Deed& d) {
    const practice::Hours hours = d.hours(festival);
    d.data = {{"id", "1"}, {"title", "灯海祈愿节"}, {"desc", "把愿望写在纸灯上，风会带它去天上。"},
        {"start_time", GameDay::text(hours.start)}, {"end_time", GameDay::text(hours.end)}};
}

void mark(Deed& d, Mark mark, bool waits) {
    const int64_t before = d.role.number(festival);
    if (before) d.light(festival, waits ? before | mark : before & ~mark);
}

void tellCalendar(Deed& d) {
    boost::json::array dates, opened;
    JsonObject gifts, prayed;
    for (int day = 1; day <= days(d); ++day) {
        const std::string date = dateOf(d, day);
        dates.emplace_back(date);
        gifts[date] = giftOf(d, day);
        if (prayers(d, day)) prayed[date] = prayers(d, day);
        if (practice::contains(book(d)["opened"], day)) opened.emplace_back(date);
    }
    const int before = (GameDay::weekday(d.hours(festival).start) + 6) % 7; // its weeks begin on Monday
    d.data = {{"title", "灯海祈愿节"}, {"today", dateOf(d, d.dayOf(festival))}, {"space", before},
        {"calendar", std::move(dates)}, {"daily", std::move(gifts)}, {"counter", book(d)["counter"].value()},
        {"daily_done", std::move(opened)}, {"counter_done", book(d).list("counter_done")}, {"total", allPrayers(d)},
        {"list", std::move(prayed)}};
}

void claimDay(Deed& d) {
    const std::string date = d.request["date"].text();
    int day = d.dayOf(festival);
    while (day && dateOf(d, day) != date)
        --day;
    if (!day || practice::contains(book(d)["opened"], day)) d.refuse("这一天的灯已经打开了");
    const bool madeUp = !prayers(d, day);
    if (madeUp && d.request["force"].number() != 1) d.refuse("这一天还没有祈愿");
    if (madeUp) {
        d.pay(d.design.setting("pray_calendar_repair"));
        book(d).part("prayers")[std::to_string(day)] = 1;
    }
    book(d).rows("opened").emplace_back(day);
    d.give(giftOf(d, day));
    d.data = {{"date", date}, {"force", int(madeUp)}};
}

void claimBoat(Deed& d) {
    const int num = d.request["num"].number();
    if (!boatWaits(d, num)) d.refuse("这艘船还没有靠岸");
    book(d).rows("counter_done").emplace_back(num);
    d.give(book(d)["counter"][std::to_string(num)].text());
    d.data = {{"num", num}};
}

// --- prayers ---

void pray(Deed& d) {
    static constexpr const char* answers[] = {"3:clover:5", "3:clover:8", "3:clover:5", "2:coin:8000", "3:food_3:1",
        "3:clover:12", "3:food_4:1", "2:ticket:5"};
    const bool ten = d.request["type"].number() == 2;
    const int times = ten ? 10 : 1;
    d.take("pray_ticket", times);
    std::map<std::string, int64_t> presents;
    for (int i = 0; i < times; ++i) { // each lantern has its own answer
        const auto one = *ResInfo::str2info(answers[d.chance(int(std::size(answers)))]);
        d.add(one.key, one.num);
        presents[one.key] += one.num;
    }
    auto rank = [&](auto& present) { return std::pair(d.design.ItemList[present.first]->appraise, -present.second); };
    const auto [best, num] = *std::ranges::max_element(presents, {}, rank); // the one that GrantedWishes shows last
    const std::string& name = d.design.ItemList[best]->name;

    const int today = d.dayOf(festival);
    practice::add(book(d).part("prayers"), std::to_string(today), times);
    const std::string line =
        ItemConstants::getColorNameByQuality(d.role.text("role_name"), int(d.role.number("quality"))) + " 放飞" +
        (ten ? "十盏灯，最好的是 " + name : "一盏灯，得 " + name + " x" + std::to_string(num));
    constexpr size_t most = 20;
    practice::addFirst(book(d).rows("logs"), JsonValue(line), most);
    d.data = {{"text", line}, {"daily", int(calendarWaits(d))}};
}

// --- gifts and the stall ---

void light(Deed& d) {
    mark(d, Calendar, calendarWaits(d));
    bool waits = false;
    for (int type = 0; type <= practice::cardForLife; ++type) // the first gift needs no card
        waits |= (!type || practice::ownsCard(d, type)) && !practice::contains(book(d)["gift_done"], type);
    mark(d, Gifts, waits);
}

void tellGifts(Deed& d) {
    boost::json::array cards;
    for (int card = 1; card <= 3; ++card)
        if (practice::ownsCard(d, card)) cards.emplace_back(card);
    d.data = {{"list", book(d).list("gifts")}, {"cards", std::move(cards)}, {"done", book(d).list("gift_done")}};
}

void claimGift(Deed& d) {
    const int type = d.request["type"].number();
    auto& done = book(d).rows("gift_done");
    if ((type && !practice::ownsCard(d, type)) || practice::contains(book(d)["gift_done"], type))
        d.refuse("这份礼物现在不能领取");
    done.emplace_back(type);
    d.give(book(d)["gifts"][type].text());
    d.data = {{"type", type}};
}

// The first boat comes each day: with its ticket, whoever is there each evening lights all lanterns.
void newFestivalDay(Deed& d) {
    practice::eraseIf(book(d).rows("gift_done"), [](Json type) { return !type.number(); });
}

void exchange(Deed& d) {
    if (JsonObject* goods = book(d).row("shop", d.request["id"].number())) d.trade(*goods);
    d.data = {{"id", d.request["id"].number()}};
}

} // namespace

Deeds FestivalDeeds() {
    return {
        {"day", newFestivalDay},
        {"over", sendLeft},
        {"doors", light},
        {"ActFestival.getinfo", tell},
        {"ActFestival.calendar", tellCalendar},
        {"ActFestival.dailyRes", claimDay},
        {"ActFestival.counterRes", claimBoat},
        {"ActFestival.prayinfo", [](Deed& d) { d.data = {{"logs", book(d).list("logs")}}; }},
        {"ActFestival.pray", pray},
        {"ActFestival.gift", tellGifts},
        {"ActFestival.giftres", claimGift},
        {"ActFestival.shop", [](Deed& d) { d.data = {{"list", book(d).list("shop")}}; }},
        {"ActFestival.exchange", exchange},
    };
}
