// The street of events: its booths and their dots.
#include "events/ActivityData.h"
#include "events/ActivityPanel.h"
#include "events/EventsHub.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

namespace {

struct Street : HubTest {
    // Only pages with a row in "menus" are shown.
    static constexpr const char* tables = R"({
        "menus": [{"id": "ActivityPanel", "name": "活动", "level": 7, "order": 2}, {"id": "MealPanel", "name": "大餐", "level": 11, "order": 3},
            {"id": "TargetPanel", "name": "目标", "level": 99, "order": 4}, {"id": "FirstDayPanel", "name": "首充", "level": 30, "order": 6},
            {"id": "VipPanel", "name": "贵族", "level": 10, "order": 8}],
        "setting": [{"name": "act_target_gift_expire", "value": "7"}, {"name": "act_target_gift_desc", "value": "快"},
            {"name": "act_meal_desc", "value": "吃"}, {"name": "act_vip_reward", "value": "礼"},
            {"name": "act_first_pay_reward", "value": "2:coin:50000"}],
        "act_meal": [], "act_vip_reward": [], "act_target_gift": [], "item_info": []})";
    void visit(std::string_view role) {
        makeScene(tables);
        enter(role);
    }
    void SetUp() override {}
    void open(std::string_view page = "") {
        hub->events->showActivityPanel(page);
        client.errors(); // pages without a row are logged
        client.step();
    }
    std::string tabs() { // like "大餐* [首充]": * means a dot, [] the chosen tab
        std::string all;
        for (auto* tab : hub->events->activityPanel->street->tabs->rows()) {
            std::string name = tab->nameTxt->plainText() + (tab->tipNum->isActive() ? "*" : "");
            all += (all.empty() ? "" : " ") + (tab->itself->on() ? "[" + name + "]" : name);
        }
        return all;
    }
    static constexpr const char* events =
        R"({"list": [{"id": "a", "short": "寻宝", "title": "甲", "order": 3, "state": 1},
        {"id": "b", "short": "寻宝", "title": "乙", "order": 7, "state": 1}]})";
    static constexpr const char* ranks =
        R"({"ranks": {"a": {"title_short": "战力榜", "order": 9, "enable": 1, "state": 1},
        "x": {"title_short": "等级榜", "order": 5, "enable": 0, "state": 1}}})";
};

TEST_F(Street, HasATabForWhatTheLevelOpens) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"level": 7})", "[首充]"}, // shown at any level until the first payment
        {R"({"level": 10})", "[首充] 贵族"}, {R"({"level": 60})", "[大餐] 首充 贵族"},
        {R"({"level": 60, "firstaward": 1})", "[大餐] 贵族"}, {R"({"level": 7, "firstaward": 1})", ""},
        {R"({"level": 7, "firstaward": 1, "reg_time": 2000000000})", "[目标]"}, // in the first days
    };
    for (auto& [role, seen] : cases) {
        visit(role);
        open();
        EXPECT_EQ(tabs(), seen) << role;
        hub->node().destroyNow();
    }
}

TEST_F(Street, ShowsWhatWaitsAndForgetsWhatWasSeen) {
    visit(R"({"level": 60, "vip_gift": 1, "firstaward": 1, "act_rank": 1})");
    auto& events = Data->of<ActivityData>();
    open("VipPanel");
    EXPECT_EQ(tabs(), "大餐 [贵族]");
    Data->role->act_meal.update(1);
    client.reply("ActMeal.getinfo", R"({"tips": 0})");
    EXPECT_EQ(tabs(), "大餐 [贵族]") << "the answer knows better";
    client.reply("ActMeal.getinfo", R"({"tips": 2})");
    EXPECT_EQ(tabs(), "大餐* [贵族]");
    client.press("ActivityPanel/street/tabs/#1");
    EXPECT_EQ(tabs(), "[大餐] 贵族*") << "the gift still waits";
    EXPECT_EQ(events.mealTip, 0);
    events.mealTip.update(1);
    client.step();
    EXPECT_EQ(events.mealTip, 0) << "it is being looked at";
    Data->role->act_rank = 1;
    client.press("ActivityPanel/street/returnBtn");
    EXPECT_TRUE(client.shows("IndexPanel"));
    EXPECT_EQ(Data->role->act_rank, 0);
    EXPECT_TRUE(client.shows("activityBtn/tipNum")) << "the gift still waits";
    Data->role->vip_gift.update(0);
    EXPECT_FALSE(client.shows("activityBtn/tipNum"));
}

TEST_F(Street, IsLitInTheTownByEachOfItsBooths) {
    visit(R"({"level": 60, "reg_time": 2000000000})");
    boost::json::array menus{{{"id", "ActivityPanel"}, {"level", 7}}};
    for (auto& page : hub->rows().pages())
        menus.push_back({{"id", page.name}, {"level", 60}, {"order", 1}});
    design(boost::json::serialize(
        JsonObject{{"menus", menus}, {"setting", {{{"name", "act_target_gift_expire"}, {"value", "7"}}}},
            {"act_goblin_shop", boost::json::array()}}));
    for (auto& page : hub->rows().pages()) {
        for (Property<int>& count : page.waits) {
            count.update(1);
            EXPECT_TRUE(client.shows("activityBtn/tipNum")) << page.name << ", " << count.name();
            count.update(0);
            EXPECT_FALSE(client.shows("activityBtn/tipNum")) << page.name << ", " << count.name();
        }
    }
    Data->role->level = 59;
    Data->role->vip_gift.update(1);
    EXPECT_FALSE(client.shows("activityBtn/tipNum")) << "that booth is not there yet";
}

TEST_F(Street, ABoothStaysUntilOneLeavesIt) {
    visit(R"({"level": 60})");
    open("FirstDayPanel");
    EXPECT_EQ(tabs(), "大餐 [首充] 贵族");
    Data->role->firstaward.update(1); // its only gift was claimed
    Data->role->vip_gift.update(1);
    client.step();
    EXPECT_EQ(tabs(), "大餐 [首充] 贵族*");
    client.press("ActivityPanel/street/tabs/#3");
    EXPECT_EQ(tabs(), "大餐 [贵族]");
}

TEST_F(Street, AGoalLightsItsDotWhenItIsReached) {
    visit(R"({"level": 60})");
    auto& role = *Data->role;
    const std::pair<std::string, Property<int>&> goals[] = {{"act_target", role.act_target},
        {"act_active", role.act_active}, {"act_crazy7", role.act_crazy7}};
    for (auto& [name, dot] : goals)
        for (int num : {4, 5, 6}) {
            client.reply("Quest.some", "{}",
                "{\"" + name + R"(": {"1": {"num": )" + std::to_string(num) + R"(, "max": 5}}})");
            EXPECT_EQ(dot, num >= 5) << name;
        }
}

TEST_F(Street, EachListMakesItsTabsWithItsOwnAnswer) {
    visit(R"({"level": 60, "firstaward": 1})");
    open();
    for (auto* command : {"ActMeal.getinfo", "ActSplendid.getinfo", "ActRank.getinfo"})
        EXPECT_EQ(sent(command), 1) << command;
    client.reply("ActSplendid.getinfo", events); // but no answer about the rankings
    client.reply("Role.loginr");
    EXPECT_EQ(sent("ActRank.getinfo"), 2) << "the line was lost";
    EXPECT_EQ(tabs(), "[大餐] 寻宝* 寻宝* 贵族");

    client.press("ActivityPanel/street/tabs/#3");
    EXPECT_EQ(client.text("ActivityPanel/WonderfulPanel/titleTxt"), "乙") << "two events have the same name";
    EXPECT_EQ(tabs(), "大餐 寻宝* [寻宝] 贵族");
    client.reply("ActRank.getinfo", ranks);
    EXPECT_EQ(tabs(), "大餐 寻宝* [寻宝] 贵族 战力榜*") << "the chosen one stays";

    client.press("ActivityPanel/street/tabs/#2");
    EXPECT_EQ(client.text("ActivityPanel/WonderfulPanel/titleTxt"), "甲");
    client.press("ActivityPanel/street/returnBtn");
    open("WonderfulPanel/a");
    EXPECT_EQ(tabs(), "大餐 [寻宝] 寻宝 贵族 战力榜*");
    client.reply("ActSplendid.getinfo", R"({"list": [{"id": "a", "short": "寻宝", "title": "丙", "order": 3}]})");
    EXPECT_EQ(client.text("ActivityPanel/WonderfulPanel/titleTxt"), "丙") << "it may have changed";
    client.reply("ActSplendid.getinfo", R"({"list": []})");
    EXPECT_EQ(tabs(), "[大餐] 贵族 战力榜*") << "they are over";
}

TEST_F(Street, OpensAtTheBoothThatHasLitItsDoor) {
    visit(R"({"level": 60, "vip_gift": 1})");
    for (bool calls : {true, false}) {
        Data->role->vip_gift = calls;
        open();
        EXPECT_EQ(tabs(), calls ? "大餐 首充 [贵族]" : "大餐 [首充] 贵族") << "or else at the one that was left";
        client.press("ActivityPanel/street/tabs/#2");
        client.press("ActivityPanel/street/returnBtn");
    }
}

TEST_F(Street, LinksLeadToTheirTab) {
    visit(R"({"level": 60})");
    open("VipPanel");
    hub->showIndexPanel();
    auto& town = *hub->town->indexPanel.get();
    EXPECT_TRUE(town.showPanelByMenu("MealPanel"));
    client.step();
    EXPECT_EQ(tabs(), "[大餐] 首充 贵族");
    EXPECT_TRUE(client.shows("ActivityPanel/MealPanel/table"));
    EXPECT_FALSE(client.shows("ActivityPanel/VipPanel"));
}

} // namespace
