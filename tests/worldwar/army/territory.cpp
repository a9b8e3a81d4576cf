// The player's land in the world war: the lists, their links to the map, and the lord's words.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/territory/Wow3RolePanel.h"
#include "worldwar/map/WorldWarPanel.h"

namespace {

struct TerritoryTest : WorldWarTest {
    static constexpr const char* fields =
        R"({"list":[{"id":11,"x":3,"y":4,"durable":500,"type":2},{"id":19,"x":5,"y":6,"durable":600,"type":2},
        {"id":350,"x":7,"y":8,"durable":900,"type":8},{"id":9999,"x":1,"y":1,"type":2}]})";
    Wow3RolePanel* panel = nullptr;
    void SetUp() override {
        makeScene(
            R"({"wow_personal_building_info": [{"id": 11, "name": "林地", "level": 2, "type": "wood", "durable": 600},
                {"id": 19, "name": "麦田", "level": 1, "type": "food", "durable": 600}],
            "wow_alliance_building_info": [{"id": 350, "name": "晨星城", "type": 1, "level": 4, "wall_durable": "1000", "wall_reward": "2:wood:1;2:food:2"}],
            "wow_city_map": [{"id": 3, "name": "晨原"}]})");
        enter(R"({"role_name":"艾琳[","uid":"7","level":60,"wow_open":1,"server_time":1000})");
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
        say("getinfo", R"({"x":478,"y":770,"city":3,"login":{},"list":{"24|39":[],"25|39":[]}})");
        hub->worldArmy->showWow3RolePanel();
        client.step(.1);
        panel = hub->worldArmy->wow3RolePanel.get();
    }
    void home(const std::string& more) {
        say("home", R"({"city":3,"field_num":4,"field_max":9,"alliance":"守夜人",)" + more + "}");
        say("field", fields);
        say("getFortressList",
            R"({"max":3,"list":[{"id":1,"x":9,"y":9,"name":"[b]堡","level":2,"durable":10,"durable_max":20,"num":1}]})");
    }
};

TEST_F(TerritoryTest, TheMantleShowsAllAndOnePatchLeadsToItsPlace) {
    home(R"("text":"","income":"2:food:300000;2:wood:5")");
    auto& page = *panel->basic;
    EXPECT_EQ(page.patch[0].fortTxt->plainText(), "2 [b]堡") << "fortresses first";
    EXPECT_EQ(page.patch[1].tornTxt->text(), "900/1000") << "then what is damaged";
    EXPECT_EQ(page.income[0].sprite->name(), "mantleTassel2");
    EXPECT_EQ(page.income[0].txt->text(), "+300000");
    EXPECT_FALSE(page.income[2].isActive()) << "two incomes, two pendants";
    EXPECT_EQ(panel->manorCount->text(), "4/9");
    const Vec2 wood = page.patch[2].node().onCanvas();
    auto& touches = client.process.touches();
    touches.press(wood);
    touches.release(wood);
    client.step(.2);
    EXPECT_FALSE(hub->worldArmy->wow3RolePanel.visible());
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
}

TEST_F(TerritoryTest, WhatWasWonSinceTheLastVisitIsSewnOn) {
    home(R"("text":"")");
    client.step(2);
    EXPECT_FALSE(panel->basic->needle->isActive()) << "all of it is known from now on";
    hub->worldArmy->hideWow3RolePanel();
    hub->worldArmy->showWow3RolePanel();
    client.step(.1);
    panel = hub->worldArmy->wow3RolePanel.get();
    say("home", R"({"field_num":5,"field_max":9})");
    say("getFortressList", "{}");
    say("field",
        R"({"list":[{"id":11,"x":3,"y":4,"durable":600,"type":2},{"id":11,"x":3,"y":5,"durable":600,"type":2}]})");
    client.step(1.1);
    EXPECT_TRUE(panel->basic->needle->isActive());
}

TEST_F(TerritoryTest, WhatIsTypedIsSaved) {
    home(R"("text":"")");
    auto& page = *panel->basic;
    page.editBtn->tap();
    page.editBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.save {"text":""})") << "not the hint that stands in its place";
    say("save", "{}");
    EXPECT_FALSE(page.inputGo->isActive());
    page.editBtn->tap();
    page.inputGo->set("[b]晨光");
    page.editBtn->tap();
    client.refuse("WorldWar.save", "不行");
    client.step(.1);
    EXPECT_EQ(page.inputGo->text(), "[b]晨光") << "it can be written on";
    page.editBtn->tap();
    say("save", "{}");
    EXPECT_EQ(page.inputTxt->plainText(), "[b]晨光");
}

TEST_F(TerritoryTest, AFilterStaysWhenTheAnswerComes) {
    panel->tabBtn[1].tap();
    client.step(.1);
    auto& page = *panel->manor;
    say("field", fields);
    EXPECT_EQ(page.list->Length(), 4);
    const std::pair<int, int> kept[] = {{1, 1}, {2, 0}, {3, 1}, {8, 1}}; // wood, iron, food, alliances
    for (auto [word, rows] : kept) {
        page.manorType->choose(word);
        say("field", fields);
        EXPECT_EQ(page.list->Length(), rows) << word;
    }
    auto& row = *page.list->row(0);
    EXPECT_TRUE(row.resSp[1].isActive());
    EXPECT_FALSE(row.resSp[2].isActive());
    EXPECT_EQ(row.durTxt->text(), "900/1000");
    row.posBtn->tap();
    client.step(.1);
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    hub->worldArmy->showWow3RolePanel();
    EXPECT_EQ(hub->worldArmy->wow3RolePanel->tabBtn.chosen(), 1) << "the list is at hand for the next field";
    say("home", R"({"field_num":5,"field_max":9})");
    EXPECT_EQ(panel->manorCount->text(), "5/9") << "its tab tells how many there are by now";
}

struct PracticeTerritory : PracticeTest {};

TEST_F(PracticeTerritory, CountsWhatIsHeld) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    practice->pass(120); // the marching troops have arrived
    const int before = std::stoi(ask("WorldWar.home", {}, "data.field_num"));
    EXPECT_EQ(ask("WorldWar.attack", {{"x", 434}, {"y", 835}, {"type", 1}, {"troop", 1}}, "error"), "");
    practice->pass(60);
    expect({
        {"WorldWar.home", {}, "data.field_num", std::to_string(before + 1)},
        {"WorldWar.getFortressList", {}, "data.list.0.name", "晨星堡"},
        {"WorldWar.save", {{"text", "天亮了"}}, "error", ""},
        {"WorldWar.home", {}, "data.text", "天亮了"},
    });
}

} // namespace
