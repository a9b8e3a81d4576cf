// The countries of the world war: their pictures, the first choice, the overview, and moving.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/countries/Wow3BornPanel.h"
#include "worldwar/army/countries/Wow3MapPanel.h"
#include "worldwar/army/countries/Wow3MigratePanel.h"
#include "worldwar/map/WorldWarPanel.h"

namespace {

TEST(WorldViews, TilesLieWhereTheyAreSeen) {
    const WorldView world, crown = WorldView::of(9);
    const Vec2 right = world.Map2Scene({501, 500}), left = world.Map2Scene({500, 501});
    EXPECT_EQ(world.Map2Scene({500, 500}), Vec2());
    EXPECT_NEAR(right.x, .3885, 1e-4);
    EXPECT_NEAR(right.y, -.27471, 1e-4);
    EXPECT_NEAR(left.x, -.3885, 1e-4);
    EXPECT_EQ(crown.Map2Scene({455, 462}), (Vec2{13, 0}));
    EXPECT_NEAR(crown.Map2Scene({456, 462}).x, 13.97125, 1e-4);
    for (int country = 0; country <= 10; ++country) {
        const WorldView view = WorldView::of(country);
        const Vec2 back = view.Scene2Map(view.Map2Scene({301.5f, 121.25f}));
        EXPECT_NEAR(back.x, 301.5, .001) << country;
        EXPECT_NEAR(back.y, 121.25, .001) << country;
    }
}

TEST(WorldViews, EveryCountryHasRoomForItsPicture) {
    for (float x = 0; x < 1000; x += 7)
        for (float y = 0; y < 1000; y += 7)
            if (const int country = countryAt({x, y})) {
                const auto [middle, half] = countryRoom(country);
                const Vec2 away = worldPlace({x, y}) - middle;
                ASSERT_LE(std::abs(away.x), half.x) << country << ": " << x << ", " << y;
                ASSERT_LE(std::abs(away.y), half.y) << country << ": " << x << ", " << y;
            }
}

struct CountryTest : WorldWarTest {
    static constexpr Vec2 wheat{491, 790}, snow{232, 146}, sea{20, 20};
    void SetUp() override {
        makeScene();
        std::string countries, capitals;
        const std::pair<const char*, const char*> all[] = {{"霜林", "232,146"}, {"星湖", "174,708"},
            {"晨原", "491,790"}, {"铁岭", "767,507"}, {"远岛", "642,162"}, {"赤峡", "391,592"}, {"云驿", "427,324"},
            {"天廊", "598,500"}, {"王都", "455,462"}};
        for (int id = 1; auto [name, position] : all) {
            const std::string number = std::to_string(id++), comma = id == 2 ? "" : ",";
            countries += comma + R"({"id":)" + number + R"(,"name":")" + name + R"(","capital_id":)" + number +
                         R"(00,"des":"你好。","born":1,"area":"31","barrier":"350"})";
            capitals += comma + R"({"id":)" + number + R"(00,"name":"首府","type":2,"level":5,"position":")" +
                        position + R"("})";
        }
        design(
            R"({"setting": [{"name": "wow_distance_unit", "value": "1.5"}, {"name": "wow_immigrant_cd", "value": "259199"}],
            "wow_city_map": [)" +
            countries + R"(], "wow_city_area": [{"id": 31, "duke_city": 301, "marquis_city": "300,301,302"}],
            "wow_personal_building_info": [{"id": 1, "name": "草地", "level": 1}],
            "wow_alliance_building_info": [)" +
            capitals + R"(,{"id":301,"name":"麦浪城","type":1,"level":3,"position":"445,842"},
            {"id":302,"name":"风车城","type":1,"level":3,"position":"540,800"},
            {"id":350,"name":"麦浪关","type":3,"level":4,"position":"430,700"}]})");
        enterWar(R"(,"mod":"saber")");
    }
    void live(const std::string& more = "") {
        say("getinfo", R"({"x":436,"y":838,"city":3,"login":{},"list":{})" + more + "}");
    }
    void tap(Vec2 place, double seconds = .05, Vec2 slip = {}) {
        auto& touches = client.process.touches();
        touches.press(place);
        client.step(seconds);
        if (slip != Vec2()) touches.drag(place + slip);
        touches.release(place + slip);
        client.step(.6);
    }
};

TEST_F(CountryTest, WhoWantsToTheCityIsLedThereOnceTheMapKnowsItUnlessOneHasLeft) {
    for (bool leaves : {true, false}) {
        hub->worldMap->showWorldWarPanel();
        hub->worldArmy->showWow3ArmyPanel();
        client.step(.1);
        EXPECT_FALSE(hub->worldArmy->wow3BornPanel.visible()) << "there may be a city";
        if (leaves) hub->showIndexPanel();
        live();
        EXPECT_NE(hub->worldArmy->wow3MainPanel.visible(), leaves);
    }
}

struct BornTest : CountryTest {
    Wow3BornPanel& panel() { return *hub->worldArmy->wow3BornPanel.get(); }
    void SetUp() override {
        CountryTest::SetUp();
        say("getinfo", R"({"x":0,"y":0,"login":{}})");
        ASSERT_TRUE(hub->worldArmy->wow3BornPanel.visible());
    }
};

TEST_F(BornTest, WhoHasNoCityChoosesACountry) {
    EXPECT_EQ(asked(), "WorldWar.state");
    EXPECT_FALSE(panel().select) << "nobody knows yet where there is room";
    say("state", R"({"list":[{"id":1,"state":1},{"id":3,"state":2},{"id":40,"state":1}]})");
    ASSERT_TRUE(panel().select);
    EXPECT_LE(panel().select->id(), 5) << "at the sea";
    client.step(1);

    tap(worldPlace(snow));
    EXPECT_EQ(client.text("nameTxt"), "霜林");
    tap(worldPlace(wheat), .25);
    EXPECT_EQ(client.text("nameTxt"), "霜林") << "a long press is no tap";
    tap(worldPlace(wheat), .05, {6, 0});
    EXPECT_EQ(client.text("nameTxt"), "霜林") << "nor is one that slips";
    tap(worldPlace(sea));
    EXPECT_EQ(client.text("nameTxt"), "霜林");
    tap(panel().areaList[6].node().rest() + Vec2{44, 0}); // on the sea
    EXPECT_EQ(client.text("nameTxt"), "云驿") << "a name stands for its country";
    tap(worldPlace(wheat));
    EXPECT_EQ(client.text("nameTxt"), "晨原");
    EXPECT_EQ(client.text("stateTxt"), "已满员");

    client.press("Wow3BornPanel/goBtn");
    EXPECT_EQ(asked(), "WorldWar.state") << "it is for a season, so the player is asked first";
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(WorldWar.enter {"cityid":3})") << "the server decides whether there is room";
    client.refuse("WorldWar.enter", "已满");
    client.step(.1);
    EXPECT_TRUE(hub->worldArmy->wow3BornPanel.visible());
    tap(worldPlace(snow));
    client.press("Wow3BornPanel/goBtn");
    client.press("DialogManager/okBtn");
    say("enter", "{}");
    EXPECT_EQ(sent("WorldWar.getinfo"), 2);
    live();
    client.step(1);
    EXPECT_FALSE(hub->worldArmy->wow3BornPanel.loaded());
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    EXPECT_EQ(Data->of<WorldWarData>().selfPos(), (WorldPos{436, 838}));
}

TEST_F(BornTest, WhoLeavesWithoutACityIsAskedAgain) {
    say("state", R"({"list":[]})");
    client.step(1);
    client.press("Wow3BornPanel/ReturnBtn");
    client.step(.5);
    EXPECT_FALSE(hub->worldArmy->wow3BornPanel.loaded());
    EXPECT_FALSE(hub->worldMap->worldWarPanel.visible());
    hub->worldMap->showWorldWarPanel();
    client.step(.1);
    say("getinfo", R"({"x":0,"y":0,"login":{}})");
    EXPECT_TRUE(hub->worldArmy->wow3BornPanel.visible());
}

struct OverviewTest : CountryTest {
    Wow3MapPanel& panel() { return *hub->worldArmy->wow3MapPanel.get(); }
    void open(int country) {
        hub->worldArmy->showWow3MapPanel();
        client.step(.1);
        say("tile", R"({"x":436,"y":838,"city":)" + std::to_string(country) + "}");
        say("getFortressList", R"({"list":[{"id":1,"x":435,"y":841,"level":2,"name":"晨星堡"}]})");
        say("building", R"({"country":0,"list":[{"id":300,"state":2}],"field":["434-840-3","230-140-1"]})");
    }
    void tellCountry(int country) {
        say("building", R"({"country":)" + std::to_string(country) +
                            R"(,"list":[{"id":300,"state":1},{"id":301,"state":2}],"ally":["440-843"]})");
    }
    size_t marks(const Node& under) { return under.children().size(); }
};

TEST_F(OverviewTest, ItOpensWithTheCountryInView) {
    live();
    EXPECT_FALSE(hub->worldMap->worldWarPanel->map->mapMenu->isActive());
    open(3);
    EXPECT_EQ(asked(), R"(WorldWar.building {"country":3})");
    EXPECT_EQ(marks(*panel().points), 9u);
    EXPECT_EQ(marks(*panel().greenPoints), 3u) << "fields, then fortresses";
    EXPECT_FALSE(hub->worldMap->worldWarPanel->map->mapMenu->isActive()) << "that question was not the map's";
    tellCountry(3);
    auto& near = *panel().detailPanel;
    ASSERT_TRUE(near.isActive());
    EXPECT_EQ(marks(*near.points), 4u);
    EXPECT_EQ(marks(*near.greenPoints), 2u) << "its own fields, and all fortresses";
    EXPECT_EQ(marks(*near.bluePoints), 1u);
    EXPECT_TRUE(near.selfCity->isActive());
    EXPECT_EQ(panel().scrollView->Length(), 4) << "three cities, and an empty place";
    EXPECT_EQ(panel().xPosTxt->text(), "436");

    client.step(.5);
    auto point = [&](Vec2 tile) { tap(near.clickArea->node().onCanvas(near.clickArea->place(tile))); };
    point({445, 842});
    EXPECT_EQ(panel().xPosTxt->text(), "445");
    EXPECT_EQ(panel().yPosTxt->text(), "842");
    point({247, 852}); // beside the country
    EXPECT_EQ(panel().xPosTxt->text(), "445");

    near.closeBtn->tap();
    EXPECT_FALSE(near.isActive());
    EXPECT_EQ(panel().scrollView->Length(), 9);
    hub->worldArmy->wow3MapPanel.hide();
    open(3);
    EXPECT_FALSE(near.isActive()) << "it stays with the whole world";
    tap(worldPlace(snow));
    EXPECT_EQ(asked(), R"(WorldWar.building {"country":1})");
    tellCountry(1);
    EXPECT_TRUE(near.isActive());
    EXPECT_FALSE(near.selfCity->isActive());
}

TEST_F(OverviewTest, ACountryTappedBeforeTheWorldIsToldOpensThen) {
    live();
    open(12);
    hub->worldArmy->wow3MapPanel.hide();
    hub->worldArmy->showWow3MapPanel();
    client.step(.1);
    tap(worldPlace(snow));
    open(3);
    EXPECT_EQ(asked(), R"(WorldWar.building {"country":1})");
    tellCountry(1);
    EXPECT_TRUE(panel().detailPanel->isActive());
    EXPECT_EQ(marks(*panel().detailPanel->greenPoints), 2u) << "with the player's land";
}

TEST_F(OverviewTest, ARefusedQuestionAboutTheWorldDoesntKeepACountryClosed) {
    live();
    for (std::string refused : {"tile", "getFortressList", "building"}) {
        SCOPED_TRACE(refused);
        hub->worldArmy->showWow3MapPanel();
        client.step(1);
        tap(worldPlace(snow));
        for (std::string question : {"tile", "getFortressList", "building"}) {
            if (question == refused)
                client.refuse("WorldWar." + question, "稍后再试");
            else
                say(question);
            client.step(.1);
        }
        EXPECT_EQ(asked(), R"(WorldWar.building {"country":1})");
        tellCountry(1);
        EXPECT_TRUE(panel().detailPanel->isActive());
        panel().detailPanel->closeBtn->tap();
        hub->worldArmy->wow3MapPanel.hide();
    }
}

TEST_F(OverviewTest, AnyPlaceIsOneTapFromTheMap) {
    live();
    open(12); // a tap on the sea
    EXPECT_FALSE(panel().detailPanel->isActive());
    struct Case {
        const char *x, *y, *x1, *y1;
    };
    for (auto& c : {Case{"1200", "-5", "1000", "0"}, Case{"", "七", "0", "0"}, Case{"478", "770", "478", "770"}}) {
        panel().xPosTxt->set(c.x);
        panel().yPosTxt->set(c.y);
        panel().showYellowPoint();
        EXPECT_EQ(panel().xPosTxt->text(), c.x1);
        EXPECT_EQ(panel().yPosTxt->text(), c.y1);
    }
    client.press("Wow3MapPanel/goBtn");
    client.step(1);
    EXPECT_FALSE(hub->worldArmy->wow3MapPanel.visible());
    EXPECT_EQ(hub->worldMap->worldWarPanel->map->middle(), (WorldPos{478, 770}));
}

TEST_F(CountryTest, NobodyMovesByMistake) {
    live();
    auto& panel = client.make<Wow3MigratePanel>("Wow3MigratePanel");
    client.step(.1);
    say("migrateInfo", R"({"field_num":14})");
    EXPECT_EQ(client.text("Wow3MigratePanel/areaTxt"), "14");
    EXPECT_EQ(client.text("Wow3MigratePanel/allianceTxt"), "在野");
    panel.okBtn->tap();
    EXPECT_NE(client.text("txt1").find("2天"), std::string::npos) << "whole days";
    const std::string phrase = tr("Wow3MigratePanel.inputTxt");
    panel.transfer->UIInput->set(phrase + " ");
    panel.confirm();
    EXPECT_EQ(sent("WorldWar.migrate"), 0);
    EXPECT_TRUE(panel.transfer->isActive());
    panel.transfer->UIInput->set(phrase);
    say("migrateInfo", R"({"field_num":15})"); // told anew, which takes no word away
    panel.confirm();
    EXPECT_EQ(sent("WorldWar.migrate"), 1);
    EXPECT_FALSE(panel.isActive());
    say("migrate", "{}");
    EXPECT_TRUE(hub->worldArmy->wow3BornPanel.visible());
}

struct PracticeCountries : PracticeTest {};

TEST_F(PracticeCountries, ANewcomerSettlesAndCanMove) {
    enter(10, 45);
    expect({
        {"WorldWar.getinfo", {}, "data.x", "0"}, {"WorldWar.enter", {{"cityid", 2}}, "error", "这个公国已经满员了"},
        {"WorldWar.enter", {{"cityid", 40}}, "error", "没有这个公国"}, {"WorldWar.enter", {{"cityid", 4}}, "error", ""},
        {"WorldWar.getinfo", {}, "data.city", "4"},
        {"WorldWar.troop", {}, "data.list.0.num", "800"}, // the first troop can set out at once
        {"WorldWar.troop", {}, "data.bonus", "99"},       // and more soldiers come in seconds
    });
    enter(9);
    expect({
        {"WorldWar.migrateInfo", {}, "data.alliance", "守夜人"},
        {"WorldWar.tips", {}, "data.apply", "3"}, // applicants for the player's alliance
        {"WorldWar.migrate", {}, "error", ""},
        {"WorldWar.getinfo", {}, "data.x", "0"},
        {"WorldWar.enter", {{"cityid", 1}}, "error", ""},
        {"WorldWar.getinfo", {}, "data.city", "1"},
        {"WorldWar.getinfo", {}, "data.alliance_id", ""},
        {"WorldWar.tips", {}, "data.apply", "0"},
        {"WorldWar.migrateInfo", {}, "data.field_num", "0"},
        {"WorldWar.migrate", {}, "error", "刚刚迁居不久，过几天再说吧"},
    });
}

TEST_F(PracticeCountries, WhoseLandIsLostOrLeftHasNoGuardsThere) {
    for (WorldPos ally : {WorldPos{440, 844}, {436, 843}}) { // an enemy's army is on its way to the second one
        enter(9);
        ask("WorldWar.getinfo", {}, "");
        ask("WorldWar.attack", {{"x", ally.x}, {"y", ally.y}, {"type", 16}, {"troop", 1}}, "");
        practice->pass(50);
        const JsonObject place{{"x", ally.x}, {"y", ally.y}};
        EXPECT_EQ(ask("WorldWar.tile", place, "data.guard_list.0.troop"), "1");
        if (ally.x == 440) ask("WorldWar.migrate", {}, "");
        practice->pass(50);
        EXPECT_EQ(ask("WorldWar.tile", place, "data.guard_list.0.troop"), "");
        ask("WorldWar.load", place, "");
        EXPECT_EQ(compact(last).find(",1|1,"), std::string::npos);
    }
}

} // namespace
