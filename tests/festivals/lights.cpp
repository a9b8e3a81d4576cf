// The festival of lights: calendar, prayers, gifts and shop.
#include "PracticeTest.h"
#include "core/tools/GameDay.h"
#include "engine/widgets/Touches.h"
#include "festivals/FestivalData.h"
#include "festivals/FestivalsHub.h"
#include "festivals/lights/GrantedWishes.h"
#include "hub/HubTest.h"
#include "hub/session/RoleHub.h"
#include "items/BagData.h"

namespace {

using Calendar = ActFestivalCalendar;

TEST(FestivalCalendar, GoesByTheOrderOfItsDays) {
    Calendar month{.calendar = {"12.30", "12.31", "1.1", "1.2", "1.30"},
        .daily = {{"12.30", "2:coin:1"}, {"12.31", "2:coin:1"}, {"1.1", "2:coin:1"}, {"1.2", "2:coin:1"}, {"1.30", ""}},
        .daily_done = {"12.31"},
        .list = {{"1.1", 2}, {"1.2", 0}}};
    struct Case {
        const char *today, *date;
        Calendar::Day day;
    };
    for (auto& c : std::vector<Case>{
             {"12.31", "1.1", Calendar::Coming},  // next year
             {"1.30", "12.30", Calendar::Missed}, // the same day of another month is not today
             {"1.2", "12.31", Calendar::Claimed},
             {"1.2", "1.1", Calendar::Open},
             {"1.2", "1.2", Calendar::Quiet},
             {"1.2", "2.2", Calendar::Plain},   // no reward
             {"2.5", "1.30", Calendar::Missed}, // today is not in the calendar
             {"1.02", "1.2", Calendar::Quiet},
         }) {
        SCOPED_TRACE(std::string(c.date) + " on " + c.today);
        month.today = c.today;
        EXPECT_EQ(month.dayOf(c.date), c.day);
    }
}

struct Festival : HubTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "pray_calendar_repair", "value": "2:gold:30"}],
            "item_info": [{"id": "coin", "icon": "coin", "type": 7}, {"id": "clover", "icon": "festClover", "type": 5},
                {"id": "ticket", "icon": "ticket", "type": 7}]})");
        enter(R"({"role_name":"艾琳","mod":"saber","level":28,"gold":500,"act_festival":7})");
        hub->festivals->showActFestivalPanel();
        client.step();
    }
    void info() {
        client.reply("ActFestival.getinfo",
            R"({"title":"灯海","desc":"放灯","start_time":"5月1日","end_time":"5月3日"})");
    }
    void calendar(int space = 3, const std::string& done = "") {
        client.reply("ActFestival.calendar",
            R"({"title":"五月","today":"5.3","calendar":["5.1","5.2","5.3","5.4"],
            "daily":{"5.1":"2:coin:1","5.2":"2:coin:1","5.3":"2:coin:1","5.4":"2:coin:1"},"counter":{"10":"2:coin:5","3":"2:coin:3"},
            "counter_done":[],"total":2,"list":{"5.1":"2"},"space":)" +
                std::to_string(space) + R"(,"daily_done":[)" + done + "]}");
    }
};

TEST_F(Festival, OnlyTheLastDoorOpensAndDotsGoAtOnce) {
    EXPECT_FALSE(client.shows("mainPanel/prayBtn"));
    EXPECT_TRUE(client.shows("ActFestivalPanel/closeBtn")) << "also when the answer never comes";
    info();
    EXPECT_TRUE(client.shows("mainPanel/gifBtn/tipNum"));
    client.press("mainPanel/calendarBtn");
    client.press("mainPanel/exchangeBtn");
    EXPECT_EQ(Data->role->act_festival, 5) << "the door in the town stays";
    calendar();
    EXPECT_FALSE(client.shows("calendarPanel/monthTxt"));
    client.reply("ActFestival.shop",
        R"({"list":[{"id":4,"desc":"券","req":"3:clover:3","res":"2:coin:9","num":1,"max":2,"total":7}]})");
    EXPECT_TRUE(client.shows("shopPanel/scrollView"));
    EXPECT_EQ(client.numbers("shopPanel/scrollView"), "9 0/3 1/2 7");
    info(); // as after a reconnection
    EXPECT_TRUE(client.shows("shopPanel/scrollView")) << "the player stays where they are";
    client.press("shopPanel/closeBtn");
    EXPECT_FALSE(client.shows("shopPanel/scrollView"));
}

TEST_F(Festival, ALightBurnsOverWhatThePlayerCanPay) {
    info();
    client.press("mainPanel/exchangeBtn");
    Data->role->coin = 5;
    client.reply("ActFestival.shop", R"({"list":[{"id":1,"req":"2:coin:5","res":"2:coin:9","max":2},
        {"id":2,"req":"2:coin:6","res":"2:coin:9","max":2},{"id":3,"req":"2:coin:5","res":"2:coin:9","num":2,"max":2},
        {"id":4,"req":"2:coin:5","res":"2:coin:9","max":0}]})");
    auto tray = [this](const std::string& good) {
        return client.at("shopPanel/scrollView/" + good + "/tray").get<Sprite>()->name();
    };
    EXPECT_EQ(tray("#1"), "festTray2");
    EXPECT_EQ(tray("#2"), "festTray1") << "it is dark";
    EXPECT_EQ(tray("#3"), "festTray0") << "all are sold, and the light has flown away";
    EXPECT_EQ(tray("#4"), "festTray0") << "there never was one";
    client.press("shopPanel/scrollView/#2/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActFestival.exchange {"id":2})") << "the server says what is missing";
}

TEST_F(Festival, ADayIsClaimedOrMadeUpFor) {
    info();
    client.press("mainPanel/calendarBtn");
    calendar();
    EXPECT_FALSE(client.at("calendarPanel/item3").active());
    EXPECT_EQ(client.text("calendarPanel/item4/dateTxt"), "1");
    client.press("calendarPanel/item4");
    EXPECT_EQ(asked(), R"(ActFestival.dailyRes {"date":"5.1"})");
    client.reply("ActFestival.dailyRes", R"({"date":"5.1","force":0})");
    client.press("calendarPanel/item5"); // a missed day
    client.press("awardPanel/okBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 30 钻石补签吗？");
    client.press("DiamondsDialogManager/cancelBtn");
    client.step(1);
    client.press("awardPanel/okBtn"); // still there
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_FALSE(client.shows("awardPanel"));
    EXPECT_EQ(asked(), R"(ActFestival.dailyRes {"date":"5.2","force":1})");
    client.reply("ActFestival.dailyRes", R"({"date":"5.2","force":1})");
    EXPECT_EQ(client.text("calendarPanel/item5/slip/prayTxt"), "祈愿\n次数 x1");
    EXPECT_TRUE(client.shows("calendarPanel/roundLight1")) << "the third prayer has reached the first boat";
    EXPECT_FALSE(client.at("calendarPanel/boxBtn3").active());
    client.press("calendarPanel/boxBtn2"); // not reached yet, so it only shows the gift
    EXPECT_EQ(client.numbers("awardPanel"), "5 7") << "what it brings, and how many prayers are missing";
    client.press("awardPanel/okBtn");
    EXPECT_EQ(sent("ActFestival.counterRes"), 0);
    client.press("calendarPanel/boxBtn1");
    client.press("awardPanel/okBtn");
    EXPECT_EQ(asked(), R"(ActFestival.counterRes {"num":3})");
    client.reply("ActFestival.counterRes", R"({"num":3})");
    EXPECT_TRUE(client.shows("calendarPanel/boxBtn1/getedTxt"));
    client.reply("Daily.init", R"({"open_day":9})");
    info();
    EXPECT_EQ(sent("ActFestival.calendar"), 2) << "another day is today";
    EXPECT_TRUE(client.shows("calendarPanel/monthTxt"));
}

TEST_F(Festival, TheMissedDayIsTheOneThatWasAskedAbout) {
    info();
    client.press("mainPanel/calendarBtn");
    calendar();
    client.press("calendarPanel/item5");
    client.press("awardPanel/okBtn");
    info();      // as after a reconnection
    calendar(2); // another day hangs there now
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActFestival.dailyRes {"date":"5.2","force":1})");
    client.refuse("ActFestival.dailyRes", "");
    client.step(1);
    client.press("calendarPanel/item4");
    client.press("awardPanel/okBtn");
    info();
    calendar(2, R"("5.2")");
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "it isn't missed any more";
}

TEST_F(Festival, EachGiftBoatWaitsForItsCard) {
    info();
    client.press("mainPanel/gifBtn");
    client.reply("ActFestival.gift",
        R"({"list":["2:coin:1","2:coin:2","2:coin:3;3:clover:4","2:coin:5"],"cards":[2],"done":[0,3]})");
    auto shown = [&](int boat) { // at its landing
        std::string all;
        for (const char* part : {"getBtn", "rechargeBtn", "getedTxt"})
            if (client.shows("giftPanel/boat" + std::to_string(boat) + "/" + part)) all += part;
        return all;
    };
    EXPECT_EQ(shown(1), "getedTxt") << "it needs no card";
    EXPECT_EQ(shown(2), "rechargeBtn");
    EXPECT_EQ(shown(3), "getBtn");
    EXPECT_EQ(shown(4), "rechargeBtngetedTxt") << "the card has run out since";
    EXPECT_EQ(client.numbers("giftPanel/boat3/boat"), "3 4");
    client.press("giftPanel/boat3/getBtn");
    EXPECT_EQ(asked(), R"(ActFestival.giftres {"type":2})");
    client.reply("ActFestival.giftres", R"({"type":2})");
    EXPECT_EQ(shown(3), "getedTxt");
    const Vec2 landing = client.at("giftPanel/boat3/boat").rest();
    client.step(4);
    EXPECT_LT(client.at("giftPanel/boat3/boat").rest().x, landing.x) << "it sails home";
}

TEST_F(Festival, APrayerIsToldAndMayOpenADay) {
    info();
    client.press("mainPanel/calendarBtn");
    client.press("mainPanel/prayBtn");
    client.reply("ActFestival.prayinfo", R"({"logs":["a","b","c","d"]})");
    client.press("prayPanel/buttonBtn2");
    EXPECT_EQ(asked(), R"(ActFestival.pray {"type":2})");
    client.reply("ActFestival.pray", R"({"text":"e","daily":1})");
    EXPECT_EQ(client.text("tipsGrid/line4"), "e");
    client.step(5);
    client.press("prayPanel/closeBtn");
    EXPECT_TRUE(client.shows("mainPanel/calendarBtn/tipNum"));
}

TEST(GrantedWishes, ShareOutAllThatCame) {
    struct Case {
        std::vector<int64_t> came; // amounts of each kind, the best kind first
        size_t lanterns;
        std::string hold;
    };
    for (auto& c : std::vector<Case>{
             {{1, 43, 16001}, 9, "a1 b11 c4100 b11 c4000 b11 c4000 b10 c3901 "}, // the kinds take turns
             {{2, 1}, 10, "a1 b1 a1 "},
             {{5, 8000}, 1, "a5 "},
             {{}, 10, ""},
         }) {
        std::vector<ItemInfo> came;
        for (int64_t num : c.came)
            came.push_back({.sysid = std::string(1, char('a' + came.size())), .num = num});
        std::string hold;
        for (auto& present : shareOut(came, c.lanterns))
            hold += present.sysid + std::to_string(present.num) + " ";
        EXPECT_EQ(hold, c.hold);
    }
}

TEST_F(Festival, HastyTapsSpendNothingWhileWishesAreGranted) {
    Data->bag->Init = true;
    info();
    client.press("mainPanel/prayBtn");
    client.reply("ActFestival.prayinfo");
    const Vec2 dear = client.at("prayPanel/buttonBtn2").onCanvas();
    auto tapThere = [&] {
        client.process.touches().press(dear);
        client.process.touches().release(dear);
        client.step(.45);
    };
    client.press("prayPanel/buttonBtn2");
    client.press("prayPanel/buttonBtn1"); // not sent, as the first one is not answered yet
    client.reply("ActFestival.pray", R"({"daily":0})",
        R"({"items":{"update":{"7":{"id":7,"sysid":"clover","num":12,"addnum":12}}},"ticket":5})");
    client.step(.4);
    tapThere(); // speeds the animation up
    EXPECT_EQ(client.at("granted/sum").alpha, 0);
    tapThere(); // skips to the totals
    EXPECT_EQ(client.at("granted/sum").alpha, 1);
    tapThere(); // too early to close it
    EXPECT_TRUE(client.shows("granted/sum"));
    EXPECT_EQ(client.text("prayPanel/exchangeTxt"), "0");
    tapThere();
    EXPECT_FALSE(client.shows("granted/sum"));
    tapThere();
    tapThere();
    EXPECT_EQ(sent("ActFestival.pray"), 1);
    EXPECT_EQ(client.text("prayPanel/exchangeTxt"), "12");
    EXPECT_EQ(std::ranges::count_if(hub->role->diamond.node()->children(), &Node::active), 12 + 5) << "fly home";
    client.step(1);
    client.press("prayPanel/buttonBtn2");
    EXPECT_EQ(sent("ActFestival.pray"), 2);
}

struct FestivalPractice : PracticeTest {};

TEST_F(FestivalPractice, LightsAndTheirGifts) {
    enter(9);
    const std::string total = ask("ActFestival.calendar", {}, "data.total"), today = at(last, "data.today");
    expect({
        {"ActFestival.pray", {{"type", 2}}, "data.daily", "1"},
        {"ActFestival.calendar", {}, "data.total", std::to_string(std::stoi(total) + 10)},
        {"ActFestival.dailyRes", {{"date", today}}, "data.date", today},
        {"ActFestival.dailyRes", {{"date", today}}, "error", "这一天的灯已经打开了"},
        {"ActFestival.counterRes", {{"num", 10}}, "error", "这艘船还没有靠岸"},
        {"ActFestival.counterRes", {{"num", 20}}, "data.num", "20"},
        {"ActFestival.pray", {{"type", 1}}, "data.daily", "1"}, // the next boat has come
        {"ActFestival.counterRes", {{"num", 30}}, "data.num", "30"},
        {"ActFestival.pray", {{"type", 1}}, "data.daily", "0"},
        {"ActFestival.giftres", {{"type", 0}}, "data.type", "0"},
        {"ActFestival.gift", {}, "data.cards", "[1,2,3]"}, // the role has all three cards
        {"ActFestival.giftres", {{"type", 1}}, "data.type", "1"},
        {"ActFestival.exchange", {{"id", 1}}, "data.id", "1"},
    });

    practice->pass(GameDay::length);
    ask("ActFestival.pray", {{"type", 1}}, "");
    practice->pass(GameDay::length);
    constexpr int calendar = 2;
    EXPECT_TRUE(std::stoi(ask("ActSplendid.getinfo", {}, "change.act_festival")) & calendar) << "yesterday's lantern";
}

} // namespace
