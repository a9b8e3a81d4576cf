// The pages of the street: boxes, rankings, targets, meals, the first payment, the gift of a card, and the lucky cat.
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "events/ActivityData.h"
#include "events/ActivityPanel.h"
#include "events/EventTables.h"
#include "events/EventsHub.h"
#include "events/MealPanel.h"
#include "events/TargetPanel.h"
#include "events/cat/FortuneCatPanel.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

namespace {

struct Booths : HubTest {
    static constexpr const char* tables = R"({
        "menus": [{"id": "ActivityPanel", "name": "活动", "level": 7, "order": 2}, {"id": "MealPanel", "name": "大餐", "level": 1, "order": 3},
            {"id": "TargetPanel", "name": "目标", "level": 1, "order": 4}, {"id": "FirstDayPanel", "name": "首充", "level": 1, "order": 6},
            {"id": "VipPanel", "name": "贵族", "level": 1, "order": 8}, {"id": "FortuneCatPanel", "name": "猫", "level": 1, "order": 13},
            {"id": "LadderPanel", "name": "天梯", "level": 15}, {"id": "MazePanel1", "name": "迷宫", "level": 99}],
        "setting": [{"name": "act_target_gift_expire", "value": "7"}, {"name": "act_target_gift_desc", "value": "快"},
            {"name": "act_meal_desc", "value": "吃"}, {"name": "act_vip_reward", "value": "礼"}, {"name": "act_neko_free", "value": "2"},
            {"name": "act_first_pay_reward", "value": "2:coin:50000"}],
        "item_info": [{"id": "coin", "type": 7, "name": "金币", "icon": "coin"}, {"id": "gold", "type": 7, "name": "钻石", "icon": "gem"}],
        "act_meal": [{"id": 1, "end_day": 9, "type": 1, "time": "12-14", "res": "2:coin:5"}, {"id": 2, "end_day": 0, "type": 1, "time": "9-23"},
            {"id": 7, "end_day": 9, "type": 2, "time": "10", "res": "2:coin:1"}, {"id": 8, "end_day": 9, "type": 2, "time": "30", "res": "2:coin:2"}],
        "act_target_gift": [{"id": 11, "title": "甲", "res": "2:coin:1", "guide_menu": "LadderPanel"}, {"id": 12, "title": "乙", "res": "2:coin:1"},
            {"id": 13, "title": "丙", "res": "2:coin:1", "guide_menu": "MazePanel1"}],
        "act_vip_reward": [{"vip_level": 3, "res": "2:coin:9"}],
        "act_neko": [{"level": 1, "exp": 2, "coin": "2:coin:10", "level_up_reward": "2:coin:100"}, {"level": 2, "exp": 4, "coin": "2:coin:20", "level_up_reward": "2:coin:200"},
            {"level": 3, "exp": 8, "coin": "2:coin:30", "level_up_reward": "2:coin:300"}],
        "act_neko_price": [{"id": 1, "price": "2:gold:5"}, {"id": 2, "price": "2:gold:5"}, {"id": 3, "price": "2:gold:10"}]})";
    void SetUp() override {
        makeScene(tables);
        enter(R"({"level": 30, "vip": 3, "vip_gift": 1, "server_day": 5, "gold": 500, "reg_time": 2000000000})");
    }
    bool rests(const std::string& button) { return !client.at(button).get<Button>()->enabled; }
    template <class Panel> Panel& open(const std::string& page) {
        hub->events->showActivityPanel(page);
        client.errors(); // pages without a row in "menus" are logged
        client.step();
        return *client.at("ActivityPanel/" + page).get<Panel>();
    }
};

TEST_F(Booths, AFullBoxFliesAndTheNextOneTakesItsPlace) {
    hub->events->showActivityPanel("WonderfulPanel/a");
    client.errors();
    client.reply("ActSplendid.getinfo",
        R"({"list": [{"id": "a", "short": "空", "title": "空", "end_time": 2000000000, "box": [
        {"id": "1", "desc": "一", "num": 5, "max": 5, "done": 1}, {"id": "2", "desc": "二", "num": 2, "max": 5},
        {"id": "3", "desc": "三", "num": 5, "max": 5, "res": "2:coin:7"}]}]})");
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "三  5/5") << "the one that can be claimed";
    client.press("WonderfulPanel/getBtn");
    EXPECT_EQ(asked(), R"(ActSplendid.reward {"actid":"a","boxid":"3"})");
    client.reply("ActSplendid.reward", R"({"actid": "a", "boxid": "3"})");
    client.step(1.5);
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "二  2/5");
    EXPECT_TRUE(rests("WonderfulPanel/getBtn")) << "it is not full";
}

TEST_F(Booths, AVisitBeginsWithTheBoxThatCanBeClaimed) {
    constexpr const char* events =
        R"({"list": [{"id": "a", "short": "空", "end_time": 2000000000, "box": [{"id": "1", "num": 1, "max": 5},
        {"id": "2", "num": 2, "max": 5}, {"id": "3", "num": 3, "max": 5}, {"id": "4", "num": 4, "max": 5}]}]})";
    hub->events->showActivityPanel("WonderfulPanel/a");
    client.errors();
    client.reply("ActSplendid.getinfo", events);
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "  1/5");
    client.press("WonderfulPanel/beside1");
    client.reply("ActSplendid.getinfo", events);
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "  2/5") << "an answer that tells nothing new";
    hub->showIndexPanel();
    Data->of<ActivityData>().updateWonder("a", "4", 5, 5);
    hub->events->showActivityPanel();
    client.step();
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "  5/5");
    client.press("WonderfulPanel/beside1");
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "  1/5");
    hub->showIndexPanel();
    hub->events->showActivityPanel("WonderfulPanel/a");
    client.step();
    EXPECT_EQ(client.text("WonderfulPanel/getBtn/countTxt"), "  5/5") << "also if one had chosen another";
}

TEST_F(Booths, ARankIsPaidAnywhereInItsBand) {
    auto told = [&](int rank, int state) {
        client.reply("ActRank.getinfo",
            R"({"act": {"end_time": 5, "box": {"r": [{"start": 1, "end": 3, "first": "前"}, {"start": 4, "end": 10, "first": "后"}]}},
            "ranks": {"r": {"enable": 1, "title_short": "榜", "rank": )" +
                std::to_string(rank) + R"(, "state": )" + std::to_string(state) + "}}}");
    };
    hub->events->showActivityPanel("WonderfulRankPanel/r");
    client.errors();
    told(0, 1);
    EXPECT_EQ(client.text("WonderfulRankPanel/rankTxt"), tr("WonderfulRankPanel.rankStr"));
    EXPECT_EQ(client.text("WonderfulRankPanel/cdTxt"), tr("WonderfulRankPanel.cdTxt.over")) << "it is over";
    EXPECT_TRUE(rests("WonderfulRankPanel/getBtn"));
    const std::pair<int, std::string> bands[] = {{1, "前"}, {3, "前"}, {4, "后"}, {11, tr("WonderfulRankPanel.noBand")},
        {10, "后"}};
    for (auto& [rank, band] : bands) {
        told(rank, 1);
        EXPECT_EQ(client.text("WonderfulRankPanel/getBtn/countTxt"), band) << rank;
    }
    client.press("WonderfulRankPanel/getBtn");
    EXPECT_EQ(asked(), R"(ActRank.reward {"type":"r"})");
    client.refuse("ActRank.reward", "no");
    EXPECT_EQ(client.text("WonderfulRankPanel/getBtn/wordTxt"), tr("ClaimButton.1")) << "nothing was given";
    client.press("WonderfulRankPanel/getBtn");
    client.reply("ActRank.reward");
    EXPECT_EQ(client.text("WonderfulRankPanel/getBtn/wordTxt"), tr("ClaimButton.2"));
}

TEST_F(Booths, ATargetGivesWayToTheNextOfItsKind) {
    auto& page = open<TargetPanel>("TargetPanel");
    client.reply("ActTarget.getinfo",
        R"({"end_time": 2000000000, "list": [{"id": 13, "num": 0, "max": 2}, {"id": 99, "num": 1, "max": 1},
        {"id": 11, "num": 5, "max": 5}]})");
    EXPECT_EQ(client.errors().size(), 1u) << "the target 99 has no row";
    auto titles = [&] {
        std::string all;
        for (auto* row : page.list->rows())
            all += row->titleTxt->text() + (row->getBtn->isActive() ? "! " : row->goBtn->isActive() ? "> " : " ");
        return all;
    };
    EXPECT_EQ(titles(), "甲! 丙 ") << "the maze is locked";
    client.press("TargetPanel/list/#1/getBtn");
    EXPECT_EQ(asked(), R"(ActTarget.reward {"id":11})");
    client.reply("ActTarget.reward", R"({"id": 12, "num": 5, "max": 5, "oldid": 11})");
    EXPECT_EQ(titles(), "乙! 丙 ");
    client.press("TargetPanel/list/#1/getBtn");
    client.reply("ActTarget.reward", R"({"id": 0, "oldid": 12})");
    EXPECT_EQ(titles(), "丙 ");
    client.reply("ActTarget.getinfo", R"({"list": [{"id": 13, "num": 3, "max": 5}, {"id": 11, "num": 5, "max": 5},
        {"id": 12, "num": 6, "max": 5}]})");
    EXPECT_EQ(titles(), "乙! 甲! 丙 ") << "who has done more than needed comes first";
}

TEST_F(Booths, AFriendIsAsFarOnTheRoadAsTheTarget) {
    open<TargetPanel>("TargetPanel");
    EXPECT_FALSE(client.shows("TargetPanel/list")) << "no target is known yet";
    client.reply("ActTarget.getinfo",
        R"({"list": [{"id": 11, "num": 1, "max": 4}, {"id": 12, "num": 3, "max": 4}, {"id": 13, "num": 3, "max": 4}]})");
    auto walker = [&](int row) { return client.at("TargetPanel/list/#" + std::to_string(row) + "/walker").rest().x; };
    EXPECT_LT(walker(1), walker(3));
    EXPECT_FLOAT_EQ(walker(2), -walker(3)) << "after each stretch the road turns back";
}

TEST_F(Booths, MealsComeByTheHourAndSnacksWithTheMinutes) {
    const act_meal noon{.id = 1, .type = 1, .time = "12-14"};
    EXPECT_EQ(noon.span(), "12:00-15:00");
    for (auto* odd : {"12-", "", "14-12", "12-24", "x-3", "12-14-16"})
        EXPECT_EQ((act_meal{.type = 1, .time = odd}).span(), "") << odd;
    const std::pair<int, const char*> names[] = {{10, "morning"}, {11, "noon"}, {15, "noon"}, {16, "evening"},
        {20, "evening"}, {21, "night"}};
    for (auto& [hour, name] : names) {
        const act_meal meal{.type = 1, .time = std::to_string(hour) + "-22"};
        EXPECT_EQ((Meal{&meal, Meal::Later, ""}.name()), tr("MealPanel.name." + std::string(name))) << hour;
    }

    client.reply("ActMeal.getinfo"); // was asked for at the start
    open<MealPanel>("MealPanel");
    client.reply("ActMeal.getinfo", R"({"list": {"7": 1}, "online": 29})");
    auto dishes = [&] {
        return client.text("MealPanel/getBtn/countTxt") + ", " + client.text("MealPanel/other1/titleTxt");
    };
    // The time is 10:00.
    EXPECT_EQ(dishes(), "午餐 12:00-15:00, 点心 1分钟") << "the first snack was eaten, and one meal is over for good";
    for (int day : {9, 10}) {
        Data->role->server_day = day;
        client.step(1);
        EXPECT_EQ(client.shows("MealPanel/getBtn"), day == 9) << "the ninth is the last day of all";
    }
    Data->role->server_day = 5;
    client.step(61);
    EXPECT_EQ(dishes(), "点心 好了, 午餐 12:00-15:00");
    client.press("MealPanel/getBtn");
    EXPECT_EQ(asked(), R"(ActMeal.reward {"id":8})");
    client.reply("ActMeal.reward", R"({"id": 8})");
    client.step(2);
    EXPECT_EQ(client.text("MealPanel/getBtn/countTxt"), "午餐 12:00-15:00");
    EXPECT_FALSE(client.shows("MealPanel/other1"));
    client.process.clock.source = [at = client.process.clock.unix() + 5 * 3600] { return at; };
    client.step(1);
    EXPECT_EQ(client.text("MealPanel/getBtn/wordTxt"), tr("MealPanel.closed")) << "it was the last one today";
}

TEST_F(HubTest, WhoHasEatenIsNotRemindedOfTheMeal) { // also if that was before the start of the game
    makeScene(
        R"({"menus": [{"id": "MealPanel", "name": "大餐", "level": 1}], "act_meal": [{"id": 1, "end_day": 9, "type": 1, "time": "9-11"}],
        "act_bubble_up": [{"id": 1, "time": "09:00-12:00", "des": "大餐", "level": 1, "guide_menu": "MealPanel"}],
        "role_levelup_exp": [], "setting": [{"name": "goblin_shop_reset_time", "value": "9"}]})");
    enter(R"({"level": 30, "server_day": 5})");
    for (bool eaten : {true, false, true}) {
        client.reply("ActMeal.getinfo", eaten ? R"({"list": {"1": 1}})" : R"({"list": {}})");
        client.step(3);
        EXPECT_EQ(hub->town->indexPanel->tipPanels->speaks(), !eaten);
    }
}

TEST_F(HubTest, ANewLevelOpensTheMealThatIsServed) {
    makeScene(
        R"({"menus": [{"id": "MealPanel", "name": "大餐", "level": 11}], "act_meal": [{"id": 1, "end_day": 9, "type": 1, "time": "9-11"}],
        "act_bubble_up": [{"id": 1, "time": "09:00-12:00", "des": "大餐", "level": 11, "guide_menu": "MealPanel"}],
        "role_levelup_exp": [], "setting": [{"name": "goblin_shop_reset_time", "value": "9"}]})");
    enter(R"({"level": 10, "server_day": 1})");
    client.step(1);
    EXPECT_EQ(sent("ActMeal.getinfo"), 0);
    Data->role->level.update(11);
    client.step(1);
    EXPECT_EQ(sent("ActMeal.getinfo"), 1);
    client.reply("ActMeal.getinfo", R"({"list": {}})");
    client.step(3);
    EXPECT_TRUE(hub->town->indexPanel->tipPanels->speaks());
}

TEST_F(Booths, TheFirstPaymentAndTheCardBringTheirGifts) {
    open<BaseBehaviour>("FirstDayPanel");
    EXPECT_TRUE(rests("FirstDayPanel/getBtn")) << "nobody knows yet";
    client.reply("ActFirstPay.getinfo", R"({"state": 0})");
    EXPECT_EQ(client.text("FirstDayPanel/getBtn/wordTxt"), tr("FirstDayPanel.btTxt.2"));
    client.reply("ActFirstPay.getinfo", R"({"state": 1})");
    client.press("FirstDayPanel/getBtn");
    client.reply("ActFirstPay.reward");
    EXPECT_FALSE(client.shows("FirstDayPanel/getBtn"));
    EXPECT_TRUE(client.shows("FirstDayPanel/getTxt"));

    open<BaseBehaviour>("VipPanel");
    EXPECT_EQ(client.numbers("VipPanel/titleTxt"), "3");
    client.press("VipPanel/getBtn");
    client.reply("ActVip.reward", R"({"vip": 3})");
    EXPECT_EQ(Data->role->vip_gift, 0);
    EXPECT_FALSE(client.shows("VipPanel/item1"));
    client.at("VipPanel").setActive(false);
    client.at("VipPanel").setActive(true);
    EXPECT_TRUE(client.shows("VipPanel/item1")) << "what it was today";
    EXPECT_TRUE(rests("VipPanel/getBtn"));
}

// --- the lucky cat ---

struct Cat : Booths {
    FortuneCatPanel* panel = nullptr;
    void SetUp() override {
        Booths::SetUp();
        panel = &open<FortuneCatPanel>("FortuneCatPanel");
    }
    void tell(const char* command, int level, int exp, int num, int crit = 1) {
        client.reply(command, R"({"level": )" + std::to_string(level) + R"(, "exp": )" + std::to_string(exp) +
                                  R"(, "num": )" + std::to_string(num) + R"(, "crit": )" + std::to_string(crit) + "}");
    }
    std::string cost() { return panel->freeTxt->plainText(); }
};

TEST_F(Cat, SaysWhatTheNextKnockCosts) {
    EXPECT_TRUE(rests("FortuneCatPanel/dagu")) << "nobody knows yet what it costs";
    const std::pair<int, std::string> cases[] = {{0, tr("FortuneCatPanel.freeTxt", 2)},
        {1, tr("FortuneCatPanel.freeTxt", 1)}, {2, "5 钻石"}, {4, "10 钻石"},
        {5, "5 钻石"}}; // after the end of the table the price of its last row but one holds
    for (auto& [num, says] : cases) {
        tell("ActNeko.getinfo", 1, 0, num);
        EXPECT_EQ(cost(), says) << num;
        EXPECT_EQ(Data->role->act_neko, num < 2);
    }
    tell("ActNeko.getinfo", 2, 3, 0);
    EXPECT_EQ(client.numbers("FortuneCatPanel/nowTxt") + " " + client.numbers("FortuneCatPanel/nextTxt"), "20 200");
    EXPECT_FLOAT_EQ(panel->lineBar->held, .75f);
}

TEST_F(Cat, HearsQuickTapsButPaysOnlyWhatIsWritten) {
    tell("ActNeko.getinfo", 1, 0, 0);
    for (int i = 0; i < 4; ++i)
        client.press("FortuneCatPanel/dagu");
    client.step(.5);
    EXPECT_EQ(sent("ActNeko.knock"), 1);
    tell("ActNeko.knock", 1, 1, 1, 2);
    EXPECT_EQ(client.text("FortuneCatPanel/boom/showTxt"), tr("FortuneCatPanel.showTxt", 2));
    client.step(.1);
    EXPECT_TRUE(client.shows("FortuneCatPanel/boom"));
    EXPECT_EQ(sent("ActNeko.knock"), 2);
    tell("ActNeko.knock", 2, 0, 2);
    client.step(.5);
    EXPECT_EQ(sent("ActNeko.knock"), 2) << "only two were free";
    EXPECT_EQ(client.text("FortuneCatPanel/levelUpPanel/moneyTxt"), "x100") << "what the level before has brought";
    client.step(1);
    client.press("FortuneCatPanel/levelUpPanel/black");

    client.press("FortuneCatPanel/dagu");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), tr("FortuneCatPanel.DiamondsDialog", 5));
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/okBtn");
    client.step(.5);
    EXPECT_EQ(sent("ActNeko.knock"), 3);
    client.refuse("ActNeko.knock", "no");
    tell("ActNeko.getinfo", 2, 0, 2);
    client.press("FortuneCatPanel/dagu");
    client.step(.5);
    EXPECT_EQ(sent("ActNeko.knock"), 4) << "the drum goes on";
}

} // namespace
