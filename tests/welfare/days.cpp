// The calendar, the tasks of each day, and the newcomer week.
#include "engine/widgets/Touches.h"
#include "events/EventsHub.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/ItemBox.h"
#include "welfare/SignInData.h"
#include "welfare/WelfareHub.h"
#include "welfare/days/ColorDiamonWelfarePanel.h"
#include "welfare/days/DailyPanel.h"
#include "welfare/days/SevenDaysPanel.h"
#include "welfare/days/SignInPanel.h"

namespace {

struct Days : HubTest {
    static std::string rows() {
        std::string calendar;
        for (int id = 1; id <= 2 * SignInData::days; ++id) // two rounds; only day 4 of the first has a single extra
            calendar += (id > 1 ? "," : "") + std::string(R"({"base_res":"2:coin:5","extra_res":"2:coin:1)") +
                        (id == 4 ? "" : ";2:coin:2;2:coin:3;2:coin:4;2:coin:5;2:coin:6") + R"(","id":)" +
                        std::to_string(id) + R"(,"round":)" + std::to_string(1 + (id - 1) / SignInData::days) +
                        R"(,"count":)" + std::to_string(1 + (id - 1) % SignInData::days) + "}";
        return R"({"gift_sign_in": [)" + calendar + R"(],
            "gift_sign_add": [{"num": 1, "req": "2:gold:20"}, {"num": 2, "req": "2:gold:30"}],
            "menus": [{"id": "SignInPanel", "level": 7}, {"id": "CallPanel", "level": 3},
                {"id": "VipPanel", "order": 1}, {"id": "ActivePanel", "order": 2}],
            "act_active": [{"id": 1, "show_id": 3, "title": "A", "active_point": 10, "res": "2:coin:5"}, {"id": 2, "show_id": 1, "title": "B"}, {"id": 3, "show_id": 2, "title": "C", "level_limit": 30}],
            "act_active_box": [{"id": 1, "active_point": 20, "reward": "2:coin:5"}, {"id": 2, "active_point": 40}, {"id": 3, "active_point": 60, "reward": "2:coin:9"}],
            "so_many_gold": [{"id": 1, "day": 1, "normal_reward": "2:coin:10", "super_reward": "2:coin:20"}, {"id": 2, "day": 2, "normal_reward": "2:coin:30", "super_reward": "2:coin:40"},
                {"id": 3, "day": 3, "normal_reward": "2:coin:50", "super_reward": "2:coin:60"}],
            "act_active_day": [{"id": 1, "name": "骰子", "open_level": 10, "menu": "CallPanel"}, {"id": 4, "name": "阵营战", "open_level": 20}, {"id": 5, "name": "竞技场", "open_level": 99}],
            "act_seven_new": [{"id": 101, "open_day": 1, "title": "X", "reward": "2:coin:5"}, {"id": 102, "open_day": 1, "title": "sale", "sale_price": 90, "original_price": 200, "goods": "2:coin:5"},
                {"id": 701, "open_day": 7, "title": "Y", "reward": "2:coin:5;2:coin:6"}, {"id": 702, "open_day": 7, "title": "sale", "sale_price": 40}],
            "setting": [{"name": "so_many_gold_special", "value": "2"}, {"name": "act_vip_reward"}, {"name": "act_active_desc"}, {"name": "league_war_endorse_time", "value": "12:00,19:30"}, {"name": "rich_default_num", "value": "50"}, {"name": "act_seven_deadline", "value": "7"}, {"name": "act_seven_day_gold_num_show", "value": "限购1份"}, {"name": "league_war_life_limit", "value": "10"},
                {"name": "arena_free_num", "value": "5"}, {"name": "ladder_card_num", "value": "10"}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7}]})";
    }
    void visit(std::string_view role) {
        makeScene(rows());
        enter(role);
        client.step(.5);
    }
    void SetUp() override {}
    std::string text(std::string_view path) { return client.text(path); }
};

constexpr const char* grown =
    R"({"role_name":"艾琳","level":28,"gold":500,"signin":0,"reg_time":1600000000,"server_time":1600001000})";

TEST_F(Days, TheCalendarOpensWithItsLevel) {
    visit(R"({"level":6,"signin":0})");
    EXPECT_EQ(sent("Sign.getinfo"), 0);
    visit(R"({"level":7,"signin":1})");
    EXPECT_EQ(sent("Sign.getinfo"), 0);
    visit(R"({"level":7,"signin":0})");
    EXPECT_EQ(sent("Sign.getinfo"), 1);
}

TEST_F(Days, WhoIsNotBehindGetsNoOfferToCatchUp) {
    visit(grown);
    const char *behind = R"({"level_hi":70,"level":55})", *level = R"({"level":0})";
    for (auto [told, offered] : {std::pair(behind, true), {level, false}, {behind, false}}) {
        client.reply("ActCatchup.info", told);
        EXPECT_EQ(client.shows("giftBtn10"), offered) << told;
    }
}

TEST_F(Days, TheCalendarComesAfterARewardThatIsRead) {
    visit(R"({"level":7,"signin":0})");
    client.reply("Role.notify", "{}", R"({"give":"2:coin:5;2:gold:5"})");
    client.step(.5);
    client.reply("Sign.getinfo", R"({"round":1,"count":2,"add":1,"list":{"1":1}})");
    client.step(.5);
    EXPECT_FALSE(client.shows("SignInPanel"));
    client.press("AwardGivePanel/black");
    client.step(.5);
    EXPECT_TRUE(client.shows("SignInPanel"));
}

TEST_F(Days, WhoLeavesWhileTheyRunHasSigned) {
    visit(grown);
    client.reply("Sign.getinfo", R"({"round":1,"count":5,"add":0,"list":{"1":1,"3":1}})");
    client.step(.5);
    EXPECT_TRUE(client.shows("bg/day1/gou"));
    EXPECT_TRUE(client.shows("bg/day2/bu"));
    EXPECT_FALSE(client.shows("bg/day5/bu"));
    EXPECT_TRUE(client.shows("bg/day5/today"));
    EXPECT_FALSE(client.shows("bg/day6/gou"));
    EXPECT_FALSE(client.shows("bg/tipTxt"));
    client.press("bg/signBtn");
    client.step(1);
    client.process.touches().press(client.at("bg/signBtn").onCanvas());
    client.process.touches().release(client.at("bg/signBtn").onCanvas());
    EXPECT_TRUE(client.toasts().empty()) << "a second tap is not refused";
    EXPECT_EQ(sent("Sign.start"), 0);
    client.press("SignInPanel/closeBtn");
    EXPECT_EQ(asked(), R"(Sign.start {"point":"0"})");
    client.reply("Sign.start", R"({"pos":5})");
    EXPECT_EQ(Data->role->signin, 1);
    client.step(4);
    EXPECT_EQ(sent("Sign.start"), 1);
}

TEST_F(Days, ANewRoundBeginsWithAnyList) {
    visit(grown);
    client.reply("Sign.getinfo", R"({"round":1,"count":25,"list":{"9":1}})");
    client.step(.5);
    EXPECT_TRUE(client.shows("bg/tipTxt"));
    for (const char* list : {R"(,"list":[])", ""}) { // a round without rows in the table
        client.reply("Sign.getinfo", R"({"round":7,"count":1,"add":0)" + std::string(list) + "}");
        client.step(.5);
        EXPECT_FALSE(client.shows("bg/day9/gou"));
        client.press("bg/signBtn");
        client.step(3.1);
        client.reply("Sign.start", R"({"pos":1})");
        EXPECT_TRUE(Data->of<SignInData>().getSignState(1));
        client.step(1);
        EXPECT_TRUE(client.shows("panel/item4")) << "six more rewards have four places";
        client.press("panel/okBtn");
        EXPECT_FALSE(hub->welfare->signInPanel.loaded());
        Data->role->signin = 0;
    }
}

TEST_F(Days, AMissedDayCostsWhatItsTurnSays) {
    visit(grown);
    client.reply("Sign.getinfo", R"({"round":1,"count":9,"add":1,"list":{"1":1}})");
    client.step(.5);
    client.press("bg/day4/item");
    EXPECT_EQ(text("DiamondsDialogManager/context"), "确定花费 30 钻石补签这一天吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Sign.start {"point":4})");
    client.reply("Sign.start", R"({"pos":4,"add":2})");
    EXPECT_EQ(Data->role->signin, 0) << "that was not today";
    client.step(1);
    EXPECT_TRUE(client.shows("panel/item1"));
    EXPECT_FALSE(client.shows("panel/item2")) << "one thing more is all";
    client.press("panel/okBtn");
    client.reply("Sign.getinfo", R"({"round":1,"count":9,"add":2,"list":{"1":1,"4":1}})");
    client.step(.5);
    client.press("bg/day5/item");
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "there is no price for a third one";
}

TEST_F(Days, TheCalendarTurnsOverBeforeWhoeverLooks) {
    visit(grown);
    Data->role->signin.update(1);
    client.reply("Sign.getinfo", R"({"round":1,"count":5,"add":0,"list":{"5":1}})");
    client.step(.5);
    EXPECT_FALSE(client.at("bg/signBtn").get<Button>()->enabled);
    client.reply("Daily.init", "{}", R"({"signin":0})");
    EXPECT_EQ(asked(), "Sign.getinfo");
    client.reply("Sign.getinfo", R"({"round":1,"count":6,"add":0,"list":{"5":1}})");
    EXPECT_TRUE(client.at("bg/signBtn").get<Button>()->enabled);
    EXPECT_TRUE(client.shows("bg/day6/today"));
}

TEST_F(Days, ADayClaimedJustBeforeMidnightShowsItsReward) {
    visit(grown);
    client.reply("Sign.getinfo", R"({"round":1,"count":25,"add":0,"list":[]})");
    client.step(.5);
    client.reply("Sign.start", R"({"pos":4})");
    client.reply("Daily.init", "{}", R"({"signin":0})");
    client.reply("Sign.getinfo", R"({"round":2,"count":1,"add":0,"list":[]})");
    client.step(1);
    EXPECT_TRUE(client.shows("panel/item1"));
    EXPECT_FALSE(client.shows("panel/item2")) << "it is not that of the new round";
}

TEST_F(Days, TheDailyWindowTellsWhatIsLeft) {
    visit(grown);
    hub->welfare->showDailyPanel();
    client.reply("Role.quick", R"({"rich":8,"leaguewar":3,"leaguewar_open":0,"arena":2,"arena_open":1})");
    // Below and at the level that opens the arena.
    const std::pair<int, const char*> hours[] = {{98, "99"}, {99, "2/5"}};
    for (auto& [level, says] : hours) {
        Data->role->level = level;
        client.reply("Role.quick", R"({"rich":8,"leaguewar":3,"leaguewar_open":0,"arena":2,"arena_open":1})");
        EXPECT_EQ(client.numbers("activeItem5"), says);
    }
    Data->role->level = 28;
    client.reply("Role.quick", R"({"rich":8,"leaguewar":3,"leaguewar_open":0,"arena":2,"arena_open":1})");
    EXPECT_EQ(text("titleTxt"), "今天还有 1 件事");
    client.press("btn2");
    for (int points : {39, 40}) {
        client.reply("ActActive.getinfo", R"({"list":[],"box":[1],"point":)" + std::to_string(points) + "}");
        client.step(1);
        EXPECT_EQ(client.shows("box2/getTxt"), points == 40);
        EXPECT_EQ(text("sayTxt"), points == 40 ? "箱子在发光！" : "30级还有\n更多任务！");
    }
    EXPECT_EQ(client.numbers("box3"), "60");
    client.reply("ActActive.getinfo",
        R"({"point":40,"box":[1],"list":[{"id":1,"num":1,"max":1},{"id":2,"num":0,"max":2},{"id":3,"num":2,"max":2},{"id":99,"num":1,"max":1}]})");
    client.step(1);
    EXPECT_EQ(text("titleTxt"), "今天还有任务") << "more than the one mode";
    EXPECT_EQ(text("activeItem1/countTxt"), "8/50");
    EXPECT_EQ(text("activeItem4/timeTxt"), "12:00 开战");
    EXPECT_EQ(text("activeItem5/timeTxt"), "99级开放");
    std::string order;
    for (auto* row : hub->welfare->dailyPanel->list->rows())
        order += row->titleTxt->text();
    EXPECT_EQ(order, "CAB") << "the answer has not turned the page";

    client.press("box3");
    EXPECT_EQ(sent("ActActive.box"), 0);
    EXPECT_EQ(text("resTip/needTxt"), "活跃度达到 60 就能打开");
    client.press("box2");
    EXPECT_EQ(asked(), R"(ActActive.box {"id":2})");
    client.reply("ActActive.box", R"({"id":2})");
    client.press("box2");
    EXPECT_EQ(sent("ActActive.box"), 1);
    client.press("list/#2/getBtn");
    client.reply("ActActive.reward", R"({"oldid":1,"point":60})");
    EXPECT_EQ(text("pointTxt"), "60");
    EXPECT_NE(text("list/#2/titleTxt"), "A") << "it leaves, and the others move up";
    client.reply("Daily.init");
    client.reply("ActActive.getinfo",
        R"({"list":[{"id":1,"num":1,"max":1},{"id":2,"num":0,"max":2},{"id":3,"num":0,"max":2}]})");
    EXPECT_EQ(text("list/#1/titleTxt"), "A") << "the new day has an order of its own";
    client.reply("Role.quick", "{}");
    EXPECT_EQ(text("titleTxt"), "今天还有任务") << "no mode is open";
}

TEST_F(Days, TheDailyWindowBeginsWithTheTasksUntilAModeIsOpen) {
    for (int level : {9, 10}) {
        visit(R"({"signin":1,"level":)" + std::to_string(level) + "}");
        hub->welfare->showDailyPanel();
        EXPECT_EQ(client.shows("DailyPanel/modes"), level == 10);
        hub->node().destroyNow();
    }
}

TEST_F(Days, TheMillHasAFullSackForATaskThatIsDone) {
    visit(grown);
    const char* told = R"({"list":[{"id":3,"max":1},{"id":2,"max":1},{"id":2,"max":2},{"id":2,"max":3},{"id":2,"max":4},
        {"id":2,"max":5},{"id":2,"max":6},{"id":2,"max":7},{"id":1,"num":1,"max":1}]})";
    hub->events->showActivityPanel("VipPanel");
    client.reply("ActActive.getinfo", told);
    hub->events->showActivityPanel("ActivePanel");
    client.step(.5);
    client.reply("ActActive.getinfo", told);
    auto sacks = [&] { return text("ActivePanel/list/#1/titleTxt") + text("ActivePanel/list/#2/titleTxt"); };
    EXPECT_EQ(sacks(), "AC");
    client.press("ActivePanel/list/#1");
    EXPECT_EQ(asked(), R"(ActActive.reward {"id":1})");
    client.reply("ActActive.reward", R"({"oldid":1,"point":10})");
    EXPECT_EQ(sacks(), "CB");
    auto& list = client.at("ActivePanel/list").need<TaskList>();
    list.moveTo(list.room());
    EXPECT_GT(list.offset, 0);
    hub->showIndexPanel();
    hub->events->showActivityPanel("ActivePanel");
    EXPECT_EQ(list.offset, 0) << "full ones stand first";
}

TEST_F(Days, DiamondsComeWithTheDayAndTwiceWithACard) {
    visit(grown);
    auto open = [&] { // the gifts that can be taken
        std::string all;
        for (auto& day : hub->welfare->colordiamondPanel->list->rows().at(0)->days)
            for (auto* gift : {&day->free, &day->card})
                if ((*gift)->getBtn->state() == ClaimButton::Open) all += (*gift)->item->countTxt->text() + " ";
        return all;
    };
    for (int card : {1, 2}) {
        hub->welfare->showColorDiamondPanel();
        EXPECT_EQ(open(), "") << "before the server has told the days";
        client.reply("ActManyGold.getinfo", R"({"days":2,"list":{"1":"1"},"vip":)" + std::to_string(card) + "}");
        EXPECT_EQ(open(), card == 1 ? "x30 " : "x20 x30 x40 ");
        if (card == 1) hub->welfare->hideColorDiamond();
    }
    client.press("ColorDiamonWelfarePanel/list/#1/day2/card/item");
    EXPECT_EQ(asked(), R"(ActManyGold.reward {"day":2,"type":2})");
    client.reply("ActManyGold.reward", "{}");
    EXPECT_EQ(open(), "x20 x30 ");
    client.press("ColorDiamonWelfarePanel/list/#1/day1/card/item");
    client.reply("ActManyGold.reward", "{}");
    EXPECT_EQ(client.numbers("ColorDiamonWelfarePanel/list/#1/day3/titleTxt"), "1") << "nothing is left there";
}

TEST_F(Days, TheWeekIsOpenUpToToday) {
    visit(grown);
    Data->role->act_crazy7 = 1;
    hub->welfare->showSevenDaysPanel();
    EXPECT_EQ(asked(), "ActCrazy7.getinfo") << "today is asked for without data";
    client.reply("ActCrazy7.getinfo", R"({"day":3})");
    EXPECT_EQ(Data->role->act_crazy7, 0) << "or the quests would send the player back here";
    client.step(3);
    for (int day : {3, 4})
        EXPECT_EQ(client.at("SevenDaysPanel/day" + std::to_string(day)).touchArea()->enabled, day == 3);
    client.reply("ActCrazy7.getinfo", R"({"day":4})");
    EXPECT_TRUE(client.at("SevenDaysPanel/day4").touchArea()->enabled) << "the night has passed";
}

TEST_F(Days, TheServerTellsOfTheSevenGiftsUnasked) {
    makeScene(R"({"menus": [{"id": "ActivityPanel", "level": 1}, {"id": "SevenDayPanel", "level": 1, "order": 1}],
        "setting": [{"name": "act_seven_day", "value": "七天"}],
        "act_seven_day": [{"day": 1, "res": "2:coin:5"}, {"day": 2, "res": "2:coin:5"}, {"day": 3, "res": "2:coin:5"}]})");
    enter(R"({"level":20,"act7":1,"signin":1})");
    client.reply("Act7Day.getinfo", R"({"days":2,"list":{"1":1}})");
    hub->events->showActivityPanel("SevenDayPanel");
    client.step(1);
    EXPECT_EQ(sent("Act7Day.getinfo"), 0);
    client.press("ActivityPanel/SevenDayPanel/day2/getBtn");
    EXPECT_EQ(asked(), R"(Act7Day.reward {"day":2})");
    client.reply("Act7Day.reward", R"({"day":"3"})");
    EXPECT_TRUE(client.shows("SevenDayPanel/day2/getBtn"));
    EXPECT_TRUE(client.shows("SevenDayPanel/day3/getedTxt")) << "the server says which gift was given";
}

TEST_F(Days, ABargainBelongsToItsDay) {
    visit(grown);
    hub->welfare->showSevenDaysPanel();
    client.reply("ActCrazy7.getinfo", R"({"day":9,"item_tips":[1]})");
    EXPECT_EQ(asked(), R"(ActCrazy7.getinfo {"day":7})");
    client.reply("ActCrazy7.getinfo", R"({"day":7,"item_tips":[1],"list":[{"id":701,"max":0}]})");
    client.step(.5);
    EXPECT_TRUE(client.shows("day1/tipNum"));
    EXPECT_FALSE(client.shows("day6/flag"));
    client.step(2);
    EXPECT_TRUE(client.shows("day6/flag")) << "they have walked to the new day";
    client.press("sale/buyBtn");
    EXPECT_TRUE(client.shows("DiamondsDialogManager"));
    client.reply("ActCrazy7.getinfo", R"({"day":1,"list":[{"id":101,"num":7,"max":5,"state":1}]})");
    client.step(.1);
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
    EXPECT_FALSE(client.shows("day1/tipNum"));
    EXPECT_EQ(text("SevenDaysPanel/list/#1/countTxt"), "5/5") << "a task that is done has no more steps";
    EXPECT_EQ(client.numbers("sale/buyBtn/Label"), "90 200") << "what it costs now, and what it did";
    client.press("sale/buyBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActCrazy7.buy {"id":102})");
    client.reply("ActCrazy7.buy");
    EXPECT_TRUE(client.shows("sale/getedTxt"));
}

} // namespace
