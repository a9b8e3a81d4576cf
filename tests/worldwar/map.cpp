// The map of the world war: the server's messages about tiles, dragging, and the menu of a tile.
#include "PracticeTest.h"
#include "data/records/Menus.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Canvas.h"
#include "engine/widgets/Touches.h"
#include "hub/guide/GuideManager.h"
#include "hub/guide/GuideTables.h"
#include "practice/wars/Campaign.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/Nearest.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/map/land/Route.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/society/WorldWarSocietyData.h"

namespace {

struct WorldMapTest : WorldWarTest {
    const WorldPos home{478, 770};
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_distance_unit", "value": "1.5"}, {"name": "wow_land_change_cd", "value": "3600"},
                {"name": "wow_back_cd", "value": "150"}],
            "wow_personal_building_info": [{"id": 1, "name": "草地", "level": 1, "output_h": "2:food:60"},
                {"id": 10, "name": "水域"}, {"id": 53, "name": "采石场", "level": 2, "output_h": "2:food:90"}],
            "wow_alliance_building_info": [{"id": 303, "name": "麦浪城", "level": 3, "type": 1}],
            "item_info": [{"id": "food", "type": 7, "name": "粮食", "icon": "food"}]})");
        enterWar();
    }
    void know(const std::string& tiles, const std::string& more = "") {
        client.reply("WorldWar.getinfo",
            R"({"x":478,"y":770,"city":3,"alliance_id":"w1","login":{},"list":{"24|39":[)" + tiles +
                R"(],"25|39":[],"24|40":[],"25|40":[]})" + more + "}");
        client.step(.1);
    }
    WorldWarPanel& panel() { return *hub->worldMap->worldWarPanel.get(); }
    WorldWarMap& map() { return *panel().map; }
    WorldWarData& model() { return Data->of<WorldWarData>(); }
    const WorldWarData::PosInfo& at(int x, int y) {
        static const WorldWarData::PosInfo none;
        auto* info = model().getPosInfo({x, y});
        return info ? *info : none;
    }
    void say(const std::string& command, const std::string& data) { client.reply("WorldWar." + command, data); }
    void tile(const std::string& data) {
        map().showPos({474, 770});
        client.step(.7);
        say("tile", R"({"x":474,"y":770,)" + data + "}");
        client.step(.2);
    }
};

TEST(WorldPlaces, TilesHaveAPlaceAndAnArea) {
    for (WorldPos tile : {WorldPos{0, 0}, {999, 0}, {412, 87}, {0, 999}}) {
        EXPECT_EQ(tileAt(placeOf(tile)), tile);
        EXPECT_EQ(tileAt(placeOf(tile) + Vec2{30, -20}), tile) << "anywhere on it";
    }
    EXPECT_EQ(placeOf(WorldPos{11, 10}) - placeOf(WorldPos{10, 10}), (Vec2{75, -51.5f}));
    EXPECT_EQ(areaOf({19, 0}), (WorldPos{1, 1}));
    EXPECT_EQ(areaOf({20, 39}), (WorldPos{2, 2}));
    EXPECT_EQ(areaOf({-1, 40}), (WorldPos{0, 3}));
    EXPECT_EQ(toPoint(p2str({412, 87})), (WorldPos{412, 87}));
}

TEST(WorldPlaces, ArmiesWalkRoundWater) {
    auto dry = [](WorldPos tile) {
        return tile.x != 20 || tile.y < 5 || tile.y > 30;
    }; // a lake across the straight way
    const Route round({10, 10}, {30, 12}, dry);
    for (float part = 0; part <= 1; part += .01f)
        EXPECT_TRUE(dry(tileAt(pointOn(round.corners, part).at))) << part;
    EXPECT_LT(round.corners.size(), 6u) << "straight from corner to corner";
    EXPECT_EQ(Route({10, 10}, {19, 12}, dry).corners.size(), 2u);
    EXPECT_EQ(Route({10, 10}, {30, 12}, [](WorldPos) { return false; }).corners.size(), 2u) << "there is no other way";
    EXPECT_LT(lengthOf(Route({20000000, 10}, {999, 10}, dry).corners), 1) << "the world ends there";
}

TEST_F(WorldMapTest, RecordsTellOfTiles) {
    know(
        R"("2,470,771,1,3-90000,x,1|2,4,90600", "4,471,771,303,2,3|5,700", "7,472,771,3,,赤石堡,-2,2,0", "1,478,770,艾琳,守夜,1")");
    EXPECT_EQ(at(470, 771).showCD, (WorldWarData::Countdown{WorldWarData::Countdown::Farm, 90000}));
    EXPECT_EQ(at(470, 771).def, (WorldWarData::Garrison{SIDE_SELF, 2}));
    EXPECT_EQ(at(470, 771).protect, 90600);
    const std::pair<const char*, WorldWarData::Garrison> marks[] = {{"-1", {SIDE_SELF, 0}}, {"-2", {SIDE_ALLY, 0}},
        {"-3", {SIDE_ENEMY, 0}}, {"1", {SIDE_ENEMY, 0}}, {"2|7", {SIDE_ALLY, 7}}, {"", {}}};
    for (auto& [text, garrison] : marks)
        EXPECT_EQ(WorldWarData::Garrison::read(text), garrison) << text;
    EXPECT_EQ(at(471, 771).buildInfo->name, "麦浪城");
    EXPECT_EQ(at(471, 771).def.num, 5);
    EXPECT_EQ(at(472, 771).city.uname, "赤石堡");
    EXPECT_EQ(at(472, 771).armyNum, 2);
    EXPECT_EQ(at(477, 769).type, TILE_SIDE) << "beside the city, in another area";
    EXPECT_EQ(at(477, 769).side, SIDE_SELF);

    // A damaged record is skipped; the others are read.
    say("load",
        R"({"list":{"24|39":["2,5", "x,1,2,3", "1,462,762,甲", "99,463,763,?", "2,464,764,3"],"900|900":["2,1,1,1"]}})");
    EXPECT_EQ(client.errors().size(), 3u);
    EXPECT_EQ(at(464, 764).side, SIDE_ENEMY);
    EXPECT_EQ(at(470, 771).type, 0) << "the area is told as a whole";
}

TEST_F(WorldMapTest, PushesChangeTheRecord) {
    know(R"("1,478,770,艾琳,守夜,1", "5,470,765,303,3", "1,466,774,邮差,北风,3")");
    say("fight", R"({"x":474,"y":766,"expire":2000})");
    EXPECT_EQ(at(474, 766).showCD.kind, WorldWarData::Countdown::Fight);
    say("occupied", R"({"uid":"7","x":474,"y":766,"alliance":"w1","type":"2"})");
    EXPECT_EQ(at(474, 766).side, SIDE_SELF);
    EXPECT_GT(at(474, 766).protect, 3600);
    EXPECT_EQ(at(474, 766).showCD.kind, 0);
    say("occupied", R"({"uid":"8","x":470,"y":765,"alliance":"w1","type":"5"})");
    EXPECT_EQ(at(470, 765).side, SIDE_ALLY);
    EXPECT_EQ(at(470, 765).type, TILE_BUILDING_MIDDLE) << "a taken city is still one";
    say("notify", R"({"type":7,"x":474,"y":766})");
    EXPECT_EQ(at(474, 766).side, SIDE_NONE);
    say("move", R"({"fx":466,"fy":774,"tx":470,"ty":776,"uid":"9","role_name":"邮差"})");
    EXPECT_EQ(at(466, 774).type, 0);
    EXPECT_EQ(at(465, 773).type, 0) << "nor are there sides of it";
    EXPECT_EQ(at(470, 776).type, TILE_CITY);
    EXPECT_EQ(at(471, 777).side, SIDE_ENEMY);
    EXPECT_EQ(map().middle(), home) << "only the own city takes the player along";
}

TEST_F(WorldMapTest, WhatHappensOnATileIsSeenThereAtOnce) {
    know(R"("1,478,770,艾琳,守夜,1")");
    auto tells = [this](int x, int y) { return map().getFloorTran({x, y})->tells(); };
    const std::string end = std::to_string(Data->role->now() + 60), soon = R"("expire":)" + end;
    struct {
        const char* command;
        std::string data;
        bool counts; // a countdown is seen
    } pushes[] = {{"fight", soon, true}, {"occupied", R"("uid":"7","type":"2")", false},
        {"giveup", R"("type":1,)" + soon, true}, {"giveup", R"("type":2)", false},
        {"notify", R"("type":6,)" + soon, true}, {"notify", R"("type":6,"done":1)", false}};
    for (auto& push : pushes) {
        say(push.command, R"({"x":474,"y":766,)" + push.data + "}");
        EXPECT_EQ(tells(474, 766), push.counts) << push.command << " " << push.data;
    }
    for (int ended = 0; ended < 2; ++ended) // a fortress may still be built where a countdown has ended
        say("load", "{}");
    say("move", R"({"fx":478,"fy":770,"tx":470,"ty":776,"uid":"7","role_name":"艾琳"})");
    EXPECT_EQ(asked(), R"(WorldWar.load {"x":470,"y":776})");
    EXPECT_FALSE(tells(478, 770));
    EXPECT_TRUE(tells(470, 776));
    client.step(1);
    EXPECT_EQ(map().middle(), (WorldPos{470, 776}));
    say("load", R"({"list":{"24|39":["2,472,775,1,2-)" + end + R"("]}})");
    EXPECT_TRUE(tells(472, 775));
}

TEST_F(WorldMapTest, GuardsFallAsTheServerTellsAndTheOpenSheetFollows) {
    know(R"("5,474,770,303,0")");
    const std::string soon = std::to_string(Data->role->now() + 60);
    auto guards = [&](int step) {
        const std::string revival = step < 7 ? R"(,"revive_expire":)" + soon : "";
        return R"("type":5,"id":303,"durable":70,"durable_max":90,"total":7,"step":)" + std::to_string(step) + revival;
    };
    auto lying = [&] {
        return std::ranges::count_if(map().siege->guards,
            [](auto& one) { return one->isActive() && one->action == "lie"; });
    };
    tile(guards(7));
    EXPECT_FALSE(map().siege->isActive());
    EXPECT_EQ(client.text("menu/tipcheckpointDown/guardTxt"), "守军强度 Lv.3(7/7)");

    // An ally arrives, fights and leaves. Each time the map asks for the remaining guards.
    say("path",
        R"({"id":9,"fx":478,"fy":770,"tx":474,"ty":770,"start_time":990,"run_time":10,"uid":"8","alliance_id":"w1"})");
    say("pathcls", R"({"id":9})");
    say("notify", R"({"type":1,"x":474,"y":770,"taskid":9,"expire":)" + soon + "}");
    EXPECT_EQ(asked(), R"(WorldWar.tile {"x":474,"y":770})");
    say("tile", R"({"x":474,"y":770,)" + guards(7) + "}");
    client.step(.2);
    EXPECT_TRUE(map().siege->isActive());
    EXPECT_TRUE(model().stormed({474, 770}));
    EXPECT_EQ(lying(), 0);
    client.step(.8); // the ally has reached the wall
    map().onClick(placeOf(WorldPos{474, 770}) + map().siege->stand(0, at(474, 770)) + Vec2{0, 40});
    EXPECT_TRUE(map().land->chosen) << "whoever fights there hides no land";
    map().showSelect({474, 770});
    say("notify", R"({"type":1,"x":474,"y":770,"taskid":9,"done":1})");
    EXPECT_FALSE(model().stormed({474, 770}));
    say("tile", R"({"x":474,"y":770,)" + guards(5) + "}");
    client.step(1);
    EXPECT_EQ(lying(), 2);
    EXPECT_EQ(client.text("menu/tipcheckpointDown/guardTxt"), "守军强度 Lv.3(5/7)");
    EXPECT_EQ(client.text("menu/tipcheckpointDown/wallTxt"), "耐久 70/90");
    EXPECT_TRUE(client.shows("menu/tipcheckpointDown/recureTxt"));

    // The siege's board is visible as long as the city is; above that there are bars and troops.
    map().hideSelcet();
    client.step(.1);
    EXPECT_TRUE(map().siege->board->active());
    map().show(map().place() - Vec2{0, 480});
    client.step(.1);
    EXPECT_TRUE(map().siege->isActive());
    EXPECT_FALSE(map().siege->board->active());
}

TEST_F(WorldMapTest, AWonPlaceKeepsItsBannerUntilOneHasLooked) {
    know(R"("2,474,770,0", "2,470,770,0")");
    for (const char* x : {"474", "470"})
        say("occupied", R"({"uid":"7","x":)" + std::string(x) + R"(,"y":770,"alliance":"w1","type":"2"})");
    Data->forget<WorldWarData>(); // as after a restart of the program
    say("occupied", R"({"uid":"7","x":472,"y":770,"alliance":"w1","type":"2"})");
    know(R"("2,474,770,1", "2,472,770,1", "2,470,770,3")");
    EXPECT_TRUE(model().won.contains({474, 770}));
    EXPECT_TRUE(model().won.contains({472, 770}));
    EXPECT_FALSE(model().won.contains({470, 770})) << "somebody else holds it by now";
    tile(R"("type":2,"uid":"7")");
    EXPECT_TRUE(model().won.contains({474, 770})) << "one looks";
    map().hideSelcet();
    EXPECT_FALSE(model().won.contains({474, 770}));
}

TEST_F(HubTest, TheDoorTellsOfPlacesWonBeforeTheLastEnd) {
    design(R"({"menus": [{"id": "WorldWarPanel", "name": "世界战争"}]})");
    Data->role->uid = "7";
    Data->of<WorldWarData>().won.add({474, 770});
    Data->forget<WorldWarData>(); // as after a restart of the program
    enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1})");
    client.step(.1);
    EXPECT_TRUE(client.shows("worldWarBtn/tipNum"));
}

TEST_F(WorldMapTest, GarrisonsAreSeenOnTheTilesAroundThem) {
    know(R"("2,470,770,2", "2,471,770,1", "2,472,770,2", "2,470,771,3")");
    auto troop = [this](int x, const std::string& more) {
        say("notify", R"({"type":16,"x":)" + std::to_string(x) + R"(,"y":770,"uid":"8")" + more + "}");
    };
    using Garrison = WorldWarData::Garrison;
    troop(470, "");
    EXPECT_EQ(at(470, 770).def, (Garrison{SIDE_ALLY, 1}));
    EXPECT_EQ(at(471, 770).def, (Garrison{SIDE_ALLY, 0}));
    EXPECT_EQ(at(470, 771).def, Garrison()) << "enemies don't let them in";
    troop(470, "");
    EXPECT_EQ(at(470, 770).def, (Garrison{SIDE_ALLY, 2}));
    troop(472, "");
    troop(470, R"(,"undo":1)");
    troop(470, R"(,"undo":1)");
    EXPECT_EQ(at(470, 770).def, Garrison());
    EXPECT_EQ(at(471, 770).def, (Garrison{SIDE_ALLY, 0})) << "the other one is still there";
    troop(472, R"(,"undo":1)");
    EXPECT_EQ(at(471, 770).def, Garrison());
    troop(471, R"(,"undo":1)");
    EXPECT_EQ(at(471, 770).def, Garrison()) << "nobody was there who could leave";
}

TEST_F(WorldMapTest, TheLandSticksToTheFingerAndGlidesOn) {
    know(R"("1,478,770,艾琳,守夜,1")");
    auto& touches = client.process.touches();
    const Vec2 start = map().place(), finger{100, 0}, bar{0, client.process.canvasSize().y / 2 - 26};
    touches.press(bar);
    touches.drag(bar - Vec2{0, 90});
    touches.release(bar - Vec2{0, 90});
    EXPECT_EQ(map().place(), start) << "the bar above the land is no part of it";
    long asked = sent("WorldWar.load");
    touches.press(finger);
    for (int i = 1; i <= 30; ++i) {
        touches.drag(finger + Vec2{-20.f * float(i), 0});
        client.process.frame();
    }
    EXPECT_EQ(map().place().x, start.x + 600);
    EXPECT_EQ(map().middle(), tileAt(map().place())) << "the window follows";
    EXPECT_TRUE(map().getFloorTran(map().middle()));
    touches.release(finger - Vec2{600, 0});
    client.process.frame();
    EXPECT_GT(map().place().x, start.x + 600);
    client.step(2);
    const Vec2 rest = map().place();
    client.step(1);
    EXPECT_EQ(map().place(), rest);

    // Missing areas are requested while the land moves, but not twice from the same place.
    EXPECT_GT(sent("WorldWar.load"), asked);
    asked = sent("WorldWar.load");
    say("load", R"({"list":{}})");
    client.step(1);
    EXPECT_EQ(sent("WorldWar.load"), asked);
    touches.press(finger);
    touches.drag(finger + Vec2{0, 20});
    touches.release(finger + Vec2{0, 20});
    client.step(1);
    EXPECT_EQ(sent("WorldWar.load"), asked + 1) << "each drag asks again for what an answer has left out";
    EXPECT_LE(model().mapEventList.size(), 4u);
}

TEST_F(WorldMapTest, TheWorldEndsSoftly) {
    know("");
    map().showPos({-40, 2000});
    client.step(1);
    EXPECT_EQ(map().middle(), (WorldPos{0, 999}));
    say("tile", R"({"x":0,"y":999,"type":2})");
    client.process.picture().frame();
}

TEST_F(WorldMapTest, AJumpWaitsForTheFirstAnswer) {
    hub->worldMap->showWorldWarPos(470, 775);
    client.step(1);
    EXPECT_EQ(sent("WorldWar.tile"), 0);
    know("");
    client.step(1);
    EXPECT_EQ(asked(), R"(WorldWar.tile {"x":470,"y":775})");
    EXPECT_EQ(map().middle(), (WorldPos{470, 775}));
}

TEST_F(WorldMapTest, ATileOffersWhatCanBeDoneThere) {
    know(R"("1,478,770,艾琳,守夜,1")");
    using Menu = WorldWarMapMenu;
    struct Case {
        std::string tile;
        Menu::menuType type;
        std::string buttons;
    };
    const Case cases[] = {
        {R"("type":2)", Menu::None_Res, "mBtn1 mBtn2 mBtn5"},
        {R"("type":2,"uid":"7")", Menu::Self_Res, "mBtn1 mBtn2 mBtn3 mBtn4 mBtn5 mBtn6 mBtn7"},
        {R"("type":2,"uid":"7","grow":1)", Menu::Self_Res, "mBtn1 mBtn2 mBtn3 mBtn4 mBtn5 mBtn6"},
        {R"("type":2,"uid":"8","alliance_id":"w1")", Menu::Ally_Res, "mBtn1 mBtn2 mBtn6 emailBtn"},
        {R"("type":2,"uid":"9","alliance_id":"w2")", Menu::Enemy_Res, "mBtn1 mBtn2 mBtn5 emailBtn"},
        {R"("type":3,"uid":"7")", Menu::Self_City_Out, "mBtn1 mBtn2 mBtn3 mBtn6 cityBtn"},
        {R"("type":7,"uid":"7")", Menu::Self_Fortress, "mBtn1 mBtn2 mBtn3 mBtn6 mBtn8 fBtn"},
        {R"("type":5,"id":303)", Menu::Enemy_Building, "mBtn1 mBtn2 mBtn5"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.tile);
        tile(c.tile);
        EXPECT_EQ(map().mapMenu->type(), c.type);
        std::string shown;
        for (auto* name :
            {"mBtn1", "mBtn2", "mBtn3", "mBtn4", "mBtn5", "mBtn6", "mBtn7", "mBtn8", "cityBtn", "fBtn", "emailBtn"})
            if (client.shows(std::string("menu/") + name)) shown += (shown.empty() ? "" : " ") + std::string(name);
        EXPECT_EQ(shown, c.buttons);
    }
    EXPECT_EQ(client.text("menu/topTip/resTxt"), "麦浪城 Lv.3");
    map().showPos({478, 772}); // a quarry
    client.step(.7);
    say("tile", R"({"x":478,"y":772,"type":2,"durable":70,"durable_max":90})");
    client.step(.2);
    EXPECT_EQ(client.numbers("menu"), "2 478,772 70/90 +90 2")
        << "its level, place and strength, what it yields, and its guards";
}

TEST_F(WorldMapTest, AFieldJustWonHasRoomForAllItsButtons) {
    know(R"("1,478,770,艾琳,守夜,1")");
    model().won.add({474, 770});
    tile(R"("type":2,"uid":"7")");
    auto& menu = *map().mapMenu;
    const std::vector<Button*> all{menu.signBtn.get(), menu.posBtn.get(), menu.cancelBtn.get(), menu.reportBtn.get(),
        menu.atkBtn.get(), menu.holdBtn.get(), menu.farmBtn.get(), menu.buildBtn.get()};
    std::set<std::pair<float, float>> places;
    for (Button* button : all) {
        EXPECT_TRUE(button->isActive()) << button->node().name;
        EXPECT_GT(std::abs(button->node().rest().x), 100) << button->node().name << " lies on the tile";
        places.emplace(button->node().rest().x, button->node().rest().y);
    }
    EXPECT_EQ(places.size(), all.size());
}

TEST_F(WorldMapTest, BookmarksAndTilesGiveWayToEachOther) {
    know("");
    tile(R"("type":2)");
    panel().posBtn->tap();
    client.step(.2);
    EXPECT_TRUE(client.shows("posDetail"));
    EXPECT_FALSE(client.shows("menu"));
    map().onClick(Vec2{0, -300});
    client.step(.2);
    EXPECT_FALSE(client.shows("posDetail"));
}

TEST_F(WorldMapTest, TheMenuOfBookmarksIsBackAfterANewConnection) {
    know("");
    say("warlist", R"({"list":[]})");
    client.press("WorldWarPanel/markMenuBtn");
    client.step(.5);
    EXPECT_FALSE(client.shows("WorldWarPanel/markList"));
    say("warlist", R"({"list":[]})");
    EXPECT_TRUE(client.shows("WorldWarPanel/markList"));
    EXPECT_EQ(panel().markList->scale.x, 1) << "and can be seen";
}

TEST_F(WorldMapTest, BookmarksStandAsTheyWereMadeFortressesFirst) {
    know("");
    say("getMarkList", R"({"list":[{"x":9,"y":1,"type":7,"name":"甲"},{"x":8,"y":1,"type":2,"name":"乙"},
        {"x":7,"y":1,"type":7,"name":"丙"},{"x":6,"y":1,"type":2,"name":"丁"}]})");
    say("mark", R"({"op":1,"x":8,"y":1,"type":2,"name":"戊"})");
    panel().posBtn->tap();
    std::string names;
    for (auto* row : panel().markScrollView->rows())
        names += row->nameTxt->text();
    EXPECT_EQ(names, "丙甲戊丁");
}

TEST_F(WorldMapTest, AGoalLeadsToAFieldWhoseMenuFollowsItsHolder) {
    know(R"("1,478,770,艾琳,守夜,1")");
    hub->worldMap->showNearest(Goal::Field);
    client.step(1);
    ASSERT_TRUE(map().land->chosen);
    const WorldPos goal = *map().land->chosen, way = goal - home;
    EXPECT_FALSE(terrain::blocked(map().searchMap(goal)));
    EXPECT_GT(std::max(std::abs(way.x), std::abs(way.y)), 1) << "not beside the own city";
    const std::string place = R"({"x":)" + std::to_string(goal.x) + R"(,"y":)" + std::to_string(goal.y);
    say("tile", place + R"(,"type":2})");
    client.step(.2);
    const long before = sent("WorldWar.tile");
    say("occupied", place + R"(,"uid":"9","alliance":"w2","type":"2"})");
    EXPECT_EQ(sent("WorldWar.tile"), before + 1);
    hub->worldMap->showNearest(Goal::Field);
    client.step(1);
    EXPECT_NE(map().land->chosen, goal) << "somebody else was faster";
}

TEST_F(WorldMapTest, AYesGivesUpTheTileThatWasNamed) {
    know(R"("7,474,770,1,,晨星堡,,1,0")");
    tile(R"("type":7,"uid":"7","name":"晨星堡")");
    client.press("menu/mBtn3");
    EXPECT_EQ(sent("WorldWar.giveup"), 0) << "a fortress is asked about";
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(WorldWar.giveup {"x":474,"y":770,"type":1})");
    say("giveup", R"({"x":474,"y":770,"type":1,"expire":5000})");
    EXPECT_EQ(at(474, 770).showCD.end, 5000);
    say("giveup", R"({"x":474,"y":770,"type":"2"})");
    EXPECT_EQ(at(474, 770).showCD.kind, 0);
    EXPECT_TRUE(asked().starts_with("WorldWar.load")) << "what else goes on there";
    say("load", R"({"list":{}})");
    const long before = sent("WorldWar.load");
    say("notify", R"({"type":6,"x":474,"y":770,"taskid":9,"done":1})");
    EXPECT_EQ(sent("WorldWar.load"), before + 1) << "also after work on the land";
}

TEST_F(WorldMapTest, MarchesFollowTheClock) {
    know(R"("5,474,770,303,0")", R"(,"path":["7,478,770,488,770,1000,600,m1,w2","8,0,0,0,0,1000,0,,","broken"])");
    EXPECT_EQ(client.errors().size(), 1u);
    EXPECT_EQ(model().lineList.at(7).part(1150), .25f);
    EXPECT_EQ(model().lineList.at(8).part(1000), 1) << "it is there already";
    say("path", R"({"id":9,"fx":478,"fy":770,"tx":479,"ty":770,"start_time":1000,"run_time":60,"uid":"7"})");
    map().lookArmy(9);
    EXPECT_TRUE(client.shows("infoItemPanel"));
    Data->role->server_time.update(1000);
    float last = map().marches->followed()->x;
    for (int tenth = 0; tenth < 20; ++tenth) {
        client.step(.1);
        const float at = map().marches->followed()->x;
        EXPECT_GT(at, last) << "an army never steps back";
        last = at;
    }
    say("pathcls", R"({"id":9})");
    say("load", R"({"list":{}})");
    EXPECT_FALSE(map().marches->has(9)) << "also after the next answer";
    EXPECT_TRUE(map().marches->has(7)) << "an answer without marches says nothing of them";
    say("path", R"({"id":10,"fx":478,"fy":770,"tx":474,"ty":770,"run_time":600,"uid":"7","start_time":)" +
                    std::to_string(Data->role->now()) + "}");
    say("pathcls", R"({"id":10})");
    EXPECT_TRUE(model().fighters.empty()) << "who is called back on the way never reaches the city";
}

TEST_F(WorldMapTest, TroopsAreCalledBack) {
    know("");
    say("warlist", R"({"list":[{"id":1,"state":1,"num":500,"leader":3,"taskid":7,"x":480,"y":770,"expire":5000},
        {"id":2,"state":3,"leader":4,"x":1,"y":1},{"id":3,"state":5,"leader":5,"x":2,"y":2}]})");
    struct Case {
        size_t troop;
        std::string button;
    };
    for (auto& c : {Case{0, "recallBtn"}, Case{1, "quickBtn"}, Case{2, "homeBtn"}}) {
        panel().showBackItem(Data->of<WorldWarArmyData>().warList[c.troop]);
        client.step();
        for (auto* name : {"recallBtn", "quickBtn", "homeBtn"})
            EXPECT_EQ(client.shows(std::string("infoItemPanel/") + name), name == c.button) << name;
    }
    panel().showBackItem(Data->of<WorldWarArmyData>().warList[0]);
    client.press("infoItemPanel/recallBtn");
    EXPECT_NE(client.text("DialogManager/context").find("2分钟"), std::string::npos);
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(WorldWar.back {"troop":1})");
    say("back", "{}");
    panel().hideWarInfo();
    const std::string farms = R"({"list":[{"id":4,"state":4,"leader":3,"x":474,"y":770,"expire":5000}]})";
    say("warlist", farms);
    tile(R"("type":2,"uid":"7")");
    client.press("warScrollView/WorldWarBackItem/recallBtn");
    say("warlist", farms); // another troop has come home
    say("tile", R"({"x":474,"y":770,"type":2,"uid":"7"})");
    client.step(.2);
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(WorldWar.back {"troop":4})") << "news of others take no question away";
    panel().showBackItem(Data->of<WorldWarArmyData>().warList[0]);
    client.press("infoItemPanel/recallBtn");
    say("warlist", R"({"list":[{"id":1,"state":3,"num":500,"leader":3,"taskid":7,"x":480,"y":770,"expire":5000}]})");
    client.step(.5);
    EXPECT_FALSE(client.shows("DialogManager")) << "it comes back by itself";
    hub->worldRunes->showRunePanel(0);
    client.step();
    say("warlist", R"({"list":[]})");
    hub->worldRunes->hideRunePanel();
    hub->worldMap->showWorldWarPanel();
    EXPECT_FALSE(client.shows("infoItemPanel")) << "it is at home";
}

TEST_F(WorldMapTest, WhoIsElsewhereHearsOfWhatWasWon) {
    know(R"("5,470,765,303,0")");
    hub->worldMap->hideWorldWarPanel();
    client.step(.1);
    say("occupied", R"({"x":474,"y":770,"uid":"9","alliance":"w2","type":"2"})");
    EXPECT_EQ(hub->worldMap->news.won, 0);
    say("occupied", R"({"x":474,"y":771,"uid":"7","type":"2"})");
    EXPECT_EQ(hub->worldMap->news.won, 1);
    EXPECT_EQ(client.toasts().back(), "新的土地归你了");
    say("occupied", R"({"x":474,"y":772,"uid":"8","alliance":"w1","type":"2"})");
    EXPECT_EQ(hub->worldMap->news.won, 1) << "an ally's field is theirs alone";
    say("occupied", R"({"x":470,"y":765,"uid":"8","alliance":"w1","type":"5"})");
    EXPECT_EQ(hub->worldMap->news.won, 2) << "a city belongs to the whole alliance";
}

TEST_F(WorldMapTest, WhoLeavesEndsOnlyItsOwnLesson) {
    constexpr int first = 161001, second = 161002, elsewhere = 119002;
    Cache->GuideList.set(first, {.id = first, .next_id = second, .click = 1});
    for (int step : {second, elsewhere})
        Cache->GuideList.set(step, {.id = step, .click = 1});
    Cache->of<GuideTables>().GuideTriggerList.set("worldwar:city", {.key = "worldwar:city", .guide_id = second});
    auto goesOn = [&] {
        hub->worldMap->hideWorldWarPanel();
        return hub->guide->isGuide();
    };
    hub->guide->checkShow("worldwar:city");
    EXPECT_FALSE(goesOn());
    hub->guide->showGuide(elsewhere);
    EXPECT_TRUE(goesOn());
    hub->guide->checkShow("worldwar:city");
    EXPECT_TRUE(goesOn()) << "what it had put off";
}

TEST_F(WorldMapTest, ComradesAreKnownByTheirFacesInEachAlliance) {
    auto& society = Data->of<WorldWarSocietyData>();
    auto meet = [&](const std::string& who, const std::string& face) {
        say("getMemberList", R"({"list":[{"role_name":")" + who + R"(","mod":")" + face + R"("}]})");
        client.step(.1);
        EXPECT_EQ(society.faceOf(who), face);
    };
    know(""); // after a login
    EXPECT_EQ(sent("WorldWar.getMemberList"), 1);
    meet("小满", "qila");
    know("");
    EXPECT_EQ(sent("WorldWar.getMemberList"), 1) << "they are known";
    say("agreex", R"({"id":"w2"})");
    client.step(.1);
    EXPECT_TRUE(society.allianceMemberList.empty()) << "the old ones are no comrades any more";
    EXPECT_EQ(sent("WorldWar.getMemberList"), 2);
    meet("慢半拍", "tobi");
    know(""); // the player was elsewhere when the alliance changed
    EXPECT_EQ(sent("WorldWar.getMemberList"), 3);
    hub->showIndexPanel();
    client.hangUp(); // the answer is lost while the map isn't seen
    client.press("DialogManager/okBtn");
    client.reply("Role.loginr", R"({"role_name":"艾琳","uid":"7"})");
    hub->worldMap->showWorldWarPanel();
    know("");
    EXPECT_EQ(sent("WorldWar.getMemberList"), 4);
}

TEST_F(WorldMapTest, TheWarCanBeginAnew) {
    know(R"("1,478,770,艾琳,守夜,1")", R"(,"license_num":3)");
    EXPECT_EQ(client.text("licenceTxt"), "3/20");
    say("finish", "{}"); // a troop is back
    map().clearWorldWar();
    EXPECT_EQ(client.text("licenceTxt"), "0/20");
    client.step(.5);
    know("", R"(,"license_num":5)");
    EXPECT_EQ(client.text("licenceTxt"), "5/20");
    const long before = sent("WorldWar.income");
    say("finish", "{}"); // a troop is back before the first list is there
    say("warlist", R"({"list":[]})");
    EXPECT_EQ(sent("WorldWar.income"), before + 1) << "it depends on the country";
    say("agreex", R"({"id":"w2"})");
    EXPECT_EQ(Data->role->alliance_id.get(), "w2");
    say("tips", R"({"count":0,"apply":0})"); // whoever comes back to the map asks for these
    EXPECT_TRUE(panel().unionTip->isActive()) << "until the player has looked at the alliance";
}

TEST_F(WorldMapTest, RewardsWaitUntilAllAreTaken) {
    auto& society = Data->of<WorldWarSocietyData>();
    society.initLoginInfo(boost::json::parse(
        R"({"reward":[{"id":1,"state":2},{"id":2,"state":1},{"id":3,"state":1},{"id":4,"state":2},{"id":5}]})"));
    society.initTipList(boost::json::parse(R"({"list":{"1":0,"2":3}})"));
    EXPECT_EQ(society.rewardsAt(2), 3);
    EXPECT_EQ(society.rewardsAt(WorldWarSocietyData::loginTip), 2);
    auto order = [&] {
        std::string ids;
        for (auto& one : society._loginInfo->reward)
            ids += std::to_string(one.id);
        return ids;
    };
    EXPECT_EQ(order(), "23541");
    society.updateLoginRewardInfoList(boost::json::parse(R"({"id":2,"state":2})"));
    EXPECT_EQ(order(), "35412");
    EXPECT_EQ(society.rewardsAt(WorldWarSocietyData::loginTip), 1) << "the third one still waits";
}

struct PracticeWorld : PracticeTest {};

TEST_F(PracticeWorld, AnArmyArrivesAndTakesTheTile) {
    enter(9);
    const JsonObject target{{"x", 436}, {"y", 835}};
    ask("WorldWar.getinfo", {}, "");
    EXPECT_EQ(ask("WorldWar.tile", target, "data.uid"), "");
    practice->pass(60);
    EXPECT_NE(ask("WorldWar.tile", target, "data.uid"), "");
    ask("WorldWar.load", {{"x", 436}, {"y", 835}, {"skip", ""}}, "");
    EXPECT_NE(compact(last).find("2,436,835,1,"), std::string::npos) << "the area says the same";
    expect({
        {"WorldWar.giveup", {{"x", 436}, {"y", 838}, {"type", 1}}, "error", "主城不能放弃"},
        {"WorldWar.attack", {{"x", 442}, {"y", 837}, {"type", 12}, {"troop", 1}}, "error", "那里过不去"},
        {"WorldWar.mark", {{"x", 436}, {"y", 835}, {"op", 1}}, "data.op", "1"},
        {"WorldWar.back", {{"troop", 5}}, "error", "这支部队已经在回来的路上了"},
        {"WorldWar.giveup", {{"x", 436}, {"y", 835}, {"type", 1}}, "error", ""},
    });
    practice->pass(60);
    expect({
        {"WorldWar.tile", target, "data.uid", ""},
        {"WorldWar.tile", target, "data.protect", "0"}, // whoever wants it may have it at once
    });
    practice->pass(86400); // the others have time to rest
}

TEST_F(PracticeWorld, ThoseWhoActAroundThePlayerLiveNearby) {
    enter(9);
    visitor->ask("WorldWar.getinfo");
    visitor->ask("WorldWar.getMemberList"); // allies have their cities all over the world
    practice->pass(600);
    visitor->send("Role.version");
    for (JsonValue one = visitor->receive(); at(one, "m") != "version"; one = visitor->receive())
        if (at(one, "m") == "path") EXPECT_LT(std::abs(Json(one)["data"]["fx"].number() - 436), 60) << compact(one);
}

} // namespace

static void holdAll(Deed& d) { // as much land as the player can
    practice::WorldMap world(d);
    for (int x = 600; int(world.lands().size()) < practice::WorldMap::fieldMost; ++x)
        world.change({x, 600}, {{"uid", d.role.text("uid")}});
}

TEST_F(PracticeWorld, WhoHasNoRoomForMoreLandWinsTheFightAlone) {
    const practice::Deeds deeds{{"Test.holdAll", holdAll}};
    own = &deeds;
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    ask("Test.holdAll", {}, "");
    const JsonObject field{{"x", 434}, {"y", 835}, {"type", 12}, {"troop", 1}};
    expect({{"WorldWar.home", {}, "data.field_num", "30"}, {"WorldWar.attack", field, "error", ""}});
    practice->pass(400);
    expect({
        {"WorldWar.tile", field, "data.uid", ""},
        {"WorldWar.getReportInfo", {{"id", 1001}}, "data.win", "0"},
        {"WorldWar.getReportInfo", {{"id", 1001}}, "data.limited", "1"},
    });
}

static void razeAll(Deed& d) { // the cities around the player's
    practice::Campaign war(d);
    for (WorldPos city : war.world.citiesNear(war.world.home()))
        while (war.breach(war.world.at(city)) > 0) {}
}

TEST_F(PracticeWorld, WhoeverRazesAllCitiesAroundIsRaidedFromFartherAway) {
    const practice::Deeds deeds{{"Test.razeAll", razeAll}};
    own = &deeds;
    enter(9);
    const std::string player = at(last, "data.uid");
    ask("WorldWar.getinfo", {}, "");
    ask("Test.razeAll", {}, "");
    practice->pass(70);
    visitor->send("Role.version");
    int raids = 0;
    for (JsonValue one = visitor->receive(); at(one, "m") != "version"; one = visitor->receive()) {
        const Json march = Json(one)["data"];
        const bool here = std::abs(march["tx"].number() - 436) < 9 && std::abs(march["ty"].number() - 838) < 9;
        raids += at(one, "m") == "path" && here && march["uid"].text() != player;
    }
    EXPECT_GT(raids, 0);
}

TEST_F(PracticeWorld, WhoeverComesSeesGuardsOnTheTilesAroundThem) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const std::string map = compact(last);
    const std::pair<const char*, const char*> tiles[] = {
        {"2,439,839,1,,,2|2,", "allies guard a field"},
        {"2,438,839,1,,,-2,", "the field beside it"},
        {"3,438,843,2,,,-2,", "a city's side"},
        {"2,436,833,3,,,,", "an enemy's field beside enemies"},
    };
    for (auto& [record, what] : tiles)
        EXPECT_NE(map.find(record), std::string::npos) << what << ": " << record;
}

TEST_F(PracticeWorld, TwoTroopsOfThePlayerGuardOneField) {
    enter(9, 1, 2); // a chance by which nobody takes the field
    ask("WorldWar.getinfo", {}, "");
    ask("WorldWar.troop", {}, "");
    practice->pass(1000); // the second one takes in soldiers
    const JsonObject field{{"x", 434}, {"y", 839}};
    auto guards = [&](const std::string& mark) {
        ask("WorldWar.getinfo", {}, "");
        return compact(last).find("2,434,839,1,,," + mark + ",") != std::string::npos;
    };
    for (int troop : {1, 2})
        expect({{"WorldWar.attack", {{"x", 434}, {"y", 839}, {"type", 16}, {"troop", troop}}, "error", ""}});
    practice->pass(100);
    EXPECT_TRUE(guards("1|2"));
    expect({{"WorldWar.retreat", {{"troop", 1}}, "error", ""}});
    EXPECT_TRUE(guards("1|1")) << "the other one stays";
}

TEST_F(PracticeWorld, ARecalledArmyTurnsRoundWhereItIs) {
    enter(9);
    auto march = [&] { // the newest march: id, from, to, start, seconds
        ask("WorldWar.getinfo", {}, "");
        return *WorldWarData::LineInfo::getLineInfo(
            Json(last)["data"]["path"][Json(last)["data"]["path"].size() - 1].text());
    };
    ask("WorldWar.getinfo", {}, "");
    expect({{"WorldWar.attack", {{"x", 427}, {"y", 831}, {"type", 2}, {"troop", 1}}, "error", ""}});
    const auto out = march();
    practice->pass(out.run_time / 2.);
    expect({{"WorldWar.back", {{"troop", 1}}, "error", ""}});
    const auto home = march();
    EXPECT_EQ(home.to(), out.from());
    EXPECT_NE(home.from(), out.to());
    EXPECT_NEAR(home.run_time, out.run_time / 2., out.run_time * .2);
    practice->pass(home.run_time + 1);
    expect({{"WorldWar.attack", {{"x", 434}, {"y", 840}, {"type", 6}, {"troop", 1}}, "error", ""}});
    practice->pass(40);
    expect({
        {"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.grow", "1"},
        {"WorldWar.back", {{"troop", 1}}, "error", "这支部队刚刚召回过，过一会儿再说吧"},
        {"WorldWar.giveup", {{"x", 434}, {"y", 840}, {"type", 1}}, "error", ""},
    });
    practice->pass(61);
    expect({{"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.grow", "0"}}); // it has left with the field
}

TEST_F(PracticeWorld, ATroopThatFarmsAnewTakesItsWholeTime) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    practice->pass(3000); // it is rested
    const JsonObject farm{{"x", 434}, {"y", 840}, {"type", 6}, {"troop", 3}};
    expect({{"WorldWar.attack", farm, "error", ""}});
    practice->pass(200);
    expect({{"WorldWar.back", {{"troop", 3}}, "error", ""}});
    practice->pass(200);
    expect({{"WorldWar.attack", farm, "error", ""}});
    practice->pass(1000); // the first time would be over
    expect({{"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.grow", "1"}});
}

TEST_F(PracticeWorld, ACityFallsWithTheSecondVictory) {
    enter(9);
    const JsonObject city{{"x", 434}, {"y", 832}};
    const JsonObject march{{"x", 434}, {"y", 832}, {"type", 1}, {"troop", 1}};
    ask("WorldWar.getinfo", {}, "");
    const std::string owner = ask("WorldWar.tile", city, "data.uid");
    expect({{"WorldWar.attack", march, "error", ""}});
    practice->pass(55);
    expect({
        {"WorldWar.tile", city, "data.uid", owner},
        {"WorldWar.tile", city, "data.durable", "2500"},
    });
    practice->pass(45); // the troop is back in the city
    expect({{"WorldWar.attack", march, "error", ""}});
    practice->pass(55);
    const std::string own = ask("WorldWar.tile", {{"x", 436}, {"y", 838}}, "data.uid");
    EXPECT_EQ(ask("WorldWar.tile", city, "data.uid"), own);
}

TEST(WorldPlaces, ABorderLeadsOnceAround) {
    using Tiles = std::set<WorldPos>;
    const std::pair<Tiles, size_t> cases[] = {{{}, 0}, {{{5, 5}}, 4}, {{{5, 5}, {6, 5}}, 6},
        {{{5, 5}, {6, 5}, {5, 6}}, 8}, // an inner corner
        {{{5, 5}, {6, 6}}, 4}};        // tiles that only touch at a corner are separate areas
    for (auto& one : cases) {
        auto line = FieldWon::outline({5, 5}, [&](WorldPos at) { return one.first.contains(at); });
        EXPECT_EQ(line.size(), 2 * one.second);
    }
}
