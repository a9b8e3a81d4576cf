// Fortresses of the world war: their troops, founding, and raising the level.
#include "PracticeTest.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/widgets/Touches.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/fortress/Wow3FortPanel.h"
#include "worldwar/army/fortress/Wow3FortressPanel.h"
#include "worldwar/army/troops/Wow3BattlePanel.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/map/land/WorldFloor.h"

namespace {

struct FortressTest : WorldWarTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "wow_stamina_cost", "value": "10"},
                {"name": "wow_troop_per_base", "value": "100"}, {"name": "wow_land_change_cd", "value": "60"},
                {"name": "wow_fortress_immediately_cost", "value": "50"},
                {"name": "wow_fortress_create_des_1", "value": "甲"}, {"name": "wow_fortress_create_des_2", "value": "乙"},
                {"name": "wow_fortress_lvup_des", "value": "丙"}, {"name": "wow_fortress_create_cd", "value": "90"},
                {"name": "wow_fortress_create_license", "value": "2"},
                {"name": "wow_fortress_create_cost", "value": "2:wood:1000;2:gold:99"}],
            "wow_fortress_level": [{"level": 1, "value1": 1}, {"level": 2, "value1": 2, "value2": 2000, "cost": "2:wood:1000"},
                {"level": 3, "value1": 3, "value2": 5000, "cost": "2:wood:1000"}, {"level": 4, "value1": 4, "value2": 9000, "cost": "2:wood:1001"}],
            "wow_personal_building_info": [{"id": 1, "name": "草地", "level": 1}, {"id": 10, "name": "水域"}]})");
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"server_time":1000,"wood":1000,"gold":500})");
        client.reply("RoleHero.getHeros", R"({"list":{"11":{"pid":11,"name":"甲"},"12":{"pid":12,"name":"乙"}}})");
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
        say("getinfo", R"({"x":478,"y":770,"city":3,"license_num":1,"login":{},"list":{"24|39":[],"25|39":[]}})");
    }
    static std::string fort(int level, int seconds) { // seconds: of construction left
        const int buildup = seconds ? Data->role->now() + seconds : 0;
        return R"({"id":3,"name":"晨星堡","x":480,"y":772,"level":)" + std::to_string(level) + R"(,"buildup":)" +
               std::to_string(buildup) + R"(,"troop":[
            {"id":1,"leader":11,"state":1,"num":500,"max":600,"heros":[{"heroid":11,"pos":2,"num":500,"max":600,"speed":30,"conscript":5,"expire":9000}]},
            {"id":4,"leader":12,"state":1,"num":90,"max":600,"heros":[{"heroid":12,"pos":1,"num":90,"max":600,"speed":0,"conscript":5,"expire":9000}]}]})";
    }
    Wow3FortPanel& open(int level, int seconds = 0) {
        hub->worldMap->worldWarPanel->map->openFortress(3);
        client.step(.1);
        say("fortressInfo", fort(level, seconds));
        client.step(1);
        say("fortressInfo", fort(level, seconds)); // the panel's own request
        return *hub->worldArmy->wow3FortPanel.get();
    }
    std::string whyNot(Button& button) { // what a tap on it is told
        const size_t before = client.toasts().size();
        const Vec2 at = button.node().onCanvas();
        client.process.touches().press(at);
        client.process.touches().release(at);
        client.step(3); // until it can be read no more
        return client.toasts().size() > before ? client.toasts().back() : "";
    }
    WorldWarArmyData::Base& fortress() { return Data->of<WorldWarArmyData>().base(3); }
};

TEST_F(FortressTest, EachLevelIsAFloorForATroop) {
    auto& panel = open(3, 500);
    ASSERT_TRUE(panel.isActive());
    auto& floors = panel.itemList;
    EXPECT_TRUE(floors[1].backBtn->isActive());
    EXPECT_TRUE(floors[2].black->isActive()) << "free";
    EXPECT_FALSE(floors[3].floor->isActive());
    EXPECT_FALSE(floors[3].black->isActive());
    EXPECT_FALSE(panel.upBtn->isActive());
    EXPECT_TRUE(panel.quick->isActive());
    say("notify", R"({"type":9,"x":1,"y":1})");
    EXPECT_EQ(fortress().level, 3) << "another one has grown";
    say("notify", R"({"type":9,"x":480,"y":772})");
    client.step(2);
    EXPECT_EQ(fortress().level, 4);
    EXPECT_TRUE(floors[3].black->isActive()) << "somebody can live there at once";
    EXPECT_FALSE(panel.quick->isActive());
    EXPECT_TRUE(panel.upBtn->isActive());

    floors[2].black->tap(); // the troop marches here, not to the tile viewed last
    const auto& march = *hub->worldArmy->wow3BattlePanel.get();
    EXPECT_EQ(march.tileInfo.pos(), (WorldPos{480, 772}));
    EXPECT_EQ(march.type, March::MoveIn);
}

TEST_F(FortressTest, WhatEndsEarlierIsPaidOnceAndGoesWithTheCountdown) {
    auto& panel = open(1, 10);
    panel.quick->cdBtn->tap();
    client.step(.1);
    DiamondsDialog->okBtn->tap();
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.speedFortress {"x":480,"y":772})");
    panel.quick->cdBtn->tap();
    EXPECT_EQ(sent("WorldWar.speedFortress"), 1);
    client.step(20);
    EXPECT_FALSE(panel.quick->isActive());
    panel.show();
    EXPECT_FALSE(panel.quick->isActive());
}

TEST_F(FortressTest, NewSoldiersCountForEveryTroopThere) {
    auto& panel = open(2);
    say("conscriptdone", R"({"list":{"11":505,"12":95,"99":1}})");
    for (int id : {1, 4})
        EXPECT_EQ(troopOf(id)->state, 0) << id;
    EXPECT_EQ(troopOf(4)->num, 95);
    say("notify", R"({"type":10,"x":480,"y":772})");
    EXPECT_EQ(asked(), R"(WorldWar.fortressInfo {"id":3})") << "somebody has come";
    say("fortressInfo", fort(2, 0));
    say("finish", R"({"troop":4,"state":1})");
    EXPECT_EQ(troopOf(4)->state, 2);
    say("finish", R"({"troop":4,"state":4})");
    EXPECT_EQ(troopOf(4)->state, 0);
    panel.itemList[1].backBtn->tap();
    Dialog->okBtn->tap();
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.retreat {"troop":4})");
    say("notify", R"({"type":10,"undo":1,"x":480,"y":772})"); // the fortress asks who is left
    say("retreat", "{}");
    say("fortressInfo", fort(2, 0));
    EXPECT_FALSE(hub->worldArmy->wow3FortPanel.visible());
}

TEST_F(FortressTest, ATroopIsFoundOnWhicheverFloorItLives) {
    hub->worldMap->worldWarPanel->skip2Fort = 4;
    auto& detail = *open(2).detailPanel;
    ASSERT_TRUE(detail.isActive());
    EXPECT_EQ(detail.tNumTxt->text(), "4");
    EXPECT_EQ(hub->worldMap->worldWarPanel->skip2Fort, 0);
    EXPECT_TRUE(detail.Grid->places[0].info);
    EXPECT_FALSE(detail.Grid->places[1].info);
    EXPECT_EQ(detail.totals->speedTxt->text(), "0") << "nobody moves";
    const Vec2 hero = detail.Grid->places[0].node().onCanvas();
    auto& touches = client.process.touches();
    touches.press(hero);
    touches.drag(hero + Vec2{100, 0});
    EXPECT_FALSE(client.process.root().find("carried")) << "there is nowhere to carry them to";
    touches.release(hero + Vec2{100, 0});
    detail.rightBtn->tap();
    EXPECT_EQ(detail.tNumTxt->text(), "1");
    EXPECT_EQ(detail.totals->speedTxt->text(), "30");
    EXPECT_EQ(detail.totals->progressTxt->text(), "500/600");
    std::string said;
    Tip->heard = [&](const std::string& msg) { said = msg; };
    detail.Grid->places[0].onClick(detail.Grid->places[0]); // an empty place
    detail.infoBtn->tap();
    EXPECT_EQ(said, tr("Wow3ArmyPanel.infoBtn.tip"));
    say("fortressInfo", R"({"id":3,"x":480,"y":772,"level":2,"troop":[]})"); // the troop has left
    EXPECT_FALSE(detail.isActive());
}

TEST_F(FortressTest, AnEndThatNobodyToldIsAskedAbout) {
    auto& panel = open(2, 3);
    const long before = sent("WorldWar.fortressInfo");
    client.step(7);
    EXPECT_EQ(sent("WorldWar.fortressInfo"), before + 1);
    say("fortressInfo", fort(3, 0));
    say("notify", R"({"type":9,"x":480,"y":772})"); // it comes after all
    EXPECT_EQ(fortress().level, 3);
    EXPECT_TRUE(panel.upBtn->isActive());
    say("notify", R"({"type":7,"x":480,"y":772})");
    client.step(.5);
    EXPECT_FALSE(hub->worldArmy->wow3FortPanel.visible()) << "it is lost";
}

TEST_F(FortressTest, OddOnesAreShownAsFarAsTheyGo) {
    auto& panel = open(2);
    std::string troops;
    for (int id = 1; id <= 5; ++id)
        troops += (id > 1 ? "," : "") + std::string(R"({"id":)") + std::to_string(id) +
                  R"(,"state":9,"heros":[{"heroid":11,"pos":7},{"heroid":99,"pos":1}]})";
    const std::string name(10000, '[');
    for (int level : {0, 2, 7}) {
        say("fortressInfo", R"({"id":3,"x":480,"y":772,"level":)" + std::to_string(level) + R"(,"name":")" + name +
                                R"(","troop":[)" + troops + "]}");
        say("notify", R"({"type":9,"x":480,"y":772})");
        client.step(2);
        int housed = 0;
        for (auto& floor : panel.itemList)
            housed += floor->backBtn->isActive();
        EXPECT_EQ(housed, std::min(level + 1, 4));
    }
    panel.itemList[3].itself->tap();
    client.step(.5);
    EXPECT_TRUE(panel.detailPanel->isActive());
    for (auto& place : panel.detailPanel->Grid->places)
        EXPECT_FALSE(place->info) << "nobody stands there";
    panel.detailPanel->leftBtn->tap();
    EXPECT_EQ(panel.detailPanel->tNumTxt->text(), "3");
}

TEST_F(FortressTest, AFieldBecomesOneWhenItIsPaidAndNamed) {
    hub->worldArmy->buildFortress({.type = TILE_LAND, .x = 480, .y = 773}, Cache->WowPersonalBuildingInfoList[1]);
    client.step(.5);
    auto& plan = *hub->worldArmy->wow3FortressPanel.get();
    auto& page = *plan.buildPanel;
    EXPECT_TRUE(page.buildBtn->enabled) << "diamonds are no part of the price";
    page.buildBtn->tap();
    EXPECT_FALSE(page.buildOkPanel->isActive()) << "a licence is missing";
    Data->of<WorldWarData>().license_num = 2;
    page.buildBtn->tap();
    ASSERT_TRUE(page.buildOkPanel->isActive());
    const std::string longName(300, 'a');
    page.buildOkPanel->inputTxt->type(longName);
    page.buildOkPanel->okBtn->tap();
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.fortress {"x":480,"y":773,"name":")" + longName + "\"}");
    client.refuse("WorldWar.fortress", "no");
    client.step(1);
    page.buildBtn->tap();
    page.buildOkPanel->okBtn->tap();
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.fortress {"x":480,"y":773,"name":")" + longName + "\"}")
        << "it needn't be typed again";
    EXPECT_EQ(WorldFloor::title({.type = TILE_FORTRESS}), "要塞") << "it can be seen and tapped all the same";
    say("fortress", R"({"x":480,"y":773,"expire":1090})");
    client.step(.5);
    EXPECT_FALSE(plan.isActive());
    EXPECT_EQ(page.buildOkPanel->inputTxt->text(), "") << "the next one gets a name of its own";
    const auto* tile = Data->of<WorldWarData>().getPosInfo({480, 773});
    ASSERT_TRUE(tile);
    EXPECT_EQ(tile->showCD.end, 1090);

    Data->role->wood = 999;
    hub->worldArmy->buildFortress({.type = TILE_LAND, .x = 480, .y = 773}, nullptr);
    client.step(.5);
    EXPECT_FALSE(page.buildBtn->enabled);
    say("occupied", R"({"uid":"9","x":480,"y":773,"type":"2"})");
    client.step(.5);
    EXPECT_FALSE(plan.isActive()) << "the field is lost";
}

TEST_F(FortressTest, ThePlanShowsWhatTheNextLevelBrings) {
    auto& plan = [&]() -> Wow3FortressPanel& {
        open(2).upBtn->tap();
        return *hub->worldArmy->wow3FortressPanel.get();
    }();
    auto& page = *plan.upPanel;
    client.step(1);
    struct Case {
        int level;
        const char *troops, *next, *endures, *then, *whyNot;
    };
    const Case cases[] = {{2, "2", "3", "+2000", "+5000", ""}, {4, "4", "MAX", "+9000", "MAX", "已经是最高一级"},
        {3, "3", "4", "+5000", "+9000", "木材数量不足"}, {7, "4", "MAX", "+9000", "MAX", "已经是最高一级"}};
    for (auto& c : cases) {
        fortress().level = c.level;
        page.show();
        EXPECT_EQ(page.troopCurrentTxt->text(), c.troops) << c.level;
        EXPECT_EQ(page.troopNextTxt->text(), c.next) << c.level;
        EXPECT_EQ(page.durCurrentTxt->text(), c.endures) << c.level;
        EXPECT_EQ(page.durNextTxt->text(), c.then) << c.level;
        EXPECT_EQ(whyNot(*page.upBtn), c.whyNot) << c.level;
    }
}

struct PracticeFortress : PracticeTest {};

TEST_F(PracticeFortress, BuildingTakesItsTimeOrDiamonds) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const JsonObject field{{"x", 437}, {"y", 840}, {"name", "落日,堡"}};
    expect({
        {"WorldWar.fortress", {{"x", 434}, {"y", 832}}, "error", "只能在自己的土地上筑要塞"},
        {"WorldWar.fortress", field, "change.wood", "78400"},
        {"WorldWar.fortress", field, "error", "这里已经在施工"},
        {"WorldWar.tile", field, "data.type", "2"},
    });
    practice->pass(100);
    expect({{"WorldWar.tile", field, "data.type", "7"}, {"WorldWar.tile", field, "data.name", "落日，堡"}});
    const JsonObject it{{"id", std::stoi(ask("WorldWar.tile", field, "data.fortress_id"))}};
    expect({
        {"WorldWar.fortressInfo", it, "data.level", "1"},
        {"WorldWar.upfortress", field, "change.wood", "58400"},
        {"WorldWar.fortressInfo", it, "data.level", "1"},
        {"WorldWar.speedFortress", field, "error", ""},
        {"WorldWar.fortressInfo", it, "data.level", "2"},
        {"WorldWar.speedFortress", field, "error", "要塞已经完工了"},
    });
    practice->pass(4000);
    expect(
        {{"WorldWar.fortressInfo", it, "data.level", "2"}, {"WorldWar.fortressInfo", {{"id", 1}}, "data.level", "3"}});
}

TEST_F(PracticeFortress, SendsItsTroopHomeWhenItIsGivenUp) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    expect({
        {"WorldWar.troop", {}, "data.list.3.place", "1"},
        {"WorldWar.giveup", {{"x", 435}, {"y", 841}, {"type", 1}}, "error", ""},
    });
    practice->pass(58);
    expect({{"WorldWar.attack", {{"x", 435}, {"y", 841}, {"type", 10}, {"troop", 1}}, "error", ""}});
    practice->pass(600);
    expect({
        {"WorldWar.troop", {}, "data.list.3.place", "0"},
        {"WorldWar.troop", {}, "data.list.0.place", "0"},
        {"WorldWar.tile", {{"x", 435}, {"y", 841}}, "data.type", "2"},
        {"WorldWar.attack", {{"x", 435}, {"y", 841}, {"type", 10}, {"troop", 1}}, "error", "这里没有你的要塞"},
    });
}

TEST_F(PracticeFortress, HasRoomForATroopOnEachFloor) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const JsonObject first{{"x", 439}, {"y", 840}, {"type", 10}, {"troop", 1}};
    JsonObject other = first;
    other["troop"] = 3;
    expect({{"WorldWar.attack", first, "error", ""}, {"WorldWar.attack", other, "error", "要塞里没有空位了"}});
}

TEST_F(PracticeFortress, SoldiersArriveAlsoForWhoeverLooksThereFirst) {
    enter(9);
    const JsonObject fort{{"id", 1}};
    expect({{"WorldWar.fortressInfo", fort, "data.troop.0.state", "1"}});
    practice->pass(900);
    expect({{"WorldWar.fortressInfo", fort, "data.troop.0.state", "0"}});
}

TEST_F(PracticeFortress, CountsAmongTheFiveWhileItIsStillBeingBuilt) {
    enter(9); // three stand and one is begun
    expect({
        {"WorldWar.fortress", {{"x", 437}, {"y", 840}}, "error", ""},
        {"WorldWar.fortress", {{"x", 438}, {"y", 840}}, "error", "要塞已经够多了"},
    });
}

TEST_F(PracticeFortress, HasANameEvenIfNobodyGaveIt) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const JsonObject field{{"x", 437}, {"y", 840}, {"name", " "}};
    expect({{"WorldWar.fortress", field, "error", ""}, {"WorldWar.tile", field, "data.name", "林地堡"}});
}

} // namespace
