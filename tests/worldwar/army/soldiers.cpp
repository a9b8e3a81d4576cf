// Soldiers for the heroes of the world war: the reach of the pots, the request, and the result.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/soldiers/Wow3RecruitAccPanel.h"
#include "worldwar/army/soldiers/Wow3RecruitPanel.h"

namespace {

TEST(SharedStocks, AreTakenByOneOrTheOther) {
    SharedStock stock{.held = {1000, 100000},
        .takers = {{.id = 11, .room = 500, .price = {3, 1}}, {.id = 12, .room = 500, .price = {3, 0}}, {.id = 13}}};
    EXPECT_EQ(stock.most(0), 333);
    stock.takers[1].num = 100;
    EXPECT_EQ(stock.most(0), 233);
    stock.takers[0].num = 33;
    EXPECT_EQ(stock.most(0), 233) << "what it has itself is still its own";
    EXPECT_EQ(stock.left(), 200);
    EXPECT_EQ(stock.list(), "11:33;12:100");
    stock.held = {-50, 0};
    EXPECT_EQ(stock.most(2), 0);
    EXPECT_EQ(stock.most(0), 0) << "more was spent than there is";
    EXPECT_EQ((SharedStock{.held = {0}, .takers = {{.room = 7, .price = {0}}}}.most(0)), 7) << "for nothing";
}

struct SoldierTest : WorldWarTest {
    static constexpr const char* heroes = R"({"rnum":%,"bonus":15,"heros":{
        "11":{"troopid":1,"num":100,"max":600,"level":20},
        "12":{"troopid":1,"num":100,"max":600,"level":20},
        "13":{"troopid":1,"num":50,"max":600,"conscript":200,"expire":@,"level":20},
        "14":{"troopid":1,"num":600,"max":600,"level":20},
        "15":{"troopid":2,"num":10,"max":600,"conscript":5,"expire":2000}},
        "list":[{"id":1,"num":850,"max":2400,"leader":11,"posmax":5,"state":1},{"id":2,"posmax":2}]})";
    int told = 0;
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "wow_troop_conscription_per", "value": "10"},
                {"name": "wow_conscription_cost_1", "value": "2:gold:9;2:wood:3"}, {"name": "wow_conscription_cost_2", "value": "2:wood:3;2:iron:1"}],
            "hero_info": [{"uid": 1, "weapon_type": 1}, {"uid": 2, "weapon_type": 2}]})");
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"server_time":1000,"wood":1000,"iron":5000})");
        client.reply("RoleHero.getHeros", R"({"list":{"11":{"pid":11,"sysid":1},"12":{"pid":12,"sysid":2},
            "13":{"pid":13,"sysid":1},"14":{"pid":14,"sysid":1},"15":{"pid":15,"sysid":1}}})");
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
        client.reply("WorldWar.getinfo", R"({"x":478,"y":770,"city":3,"login":{},"list":{"24|39":[],"25|39":[]}})");
        client.step(.1);
    }
    std::string troops(int reserve) {
        std::string all = heroes;
        all.replace(all.find('%'), 1, std::to_string(reserve));
        return all.replace(all.find('@'), 1, std::to_string(Data->role->now() + 600));
    }
    template <class Open> void open(int reserve, Open open) {
        say("troop", troops(reserve));
        say("conscriptinfo", R"({"troopid":1,"heros":{"1":11,"2":12,"3":13,"4":14}})");
        open(1, Handler<>(hub, [this] { ++told; }));
        client.step(.1);
        say("troop", troops(reserve));
    }
    Wow3RecruitPanel& recruits(int reserve = 40) {
        open(reserve, [this](int troop, Handler<> changed) { hub->worldArmy->showRecruitPanel(troop, changed); });
        return *hub->worldArmy->wow3RecruitPanel.get();
    }
    Wow3RecruitAccPanel& hurries(int reserve) {
        open(reserve, [this](int troop, Handler<> changed) { hub->worldArmy->showRecruitAccPanel(troop, changed); });
        return *hub->worldArmy->wow3RecruitAccPanel.get();
    }
    void push(MusterTable& table, float part) { // drags the pot of a table like a finger
        const Vec2 from = table.node().onCanvas(table.slider->knob());
        const auto way = table.slider->way;
        auto& touches = client.process.touches();
        touches.press(from);
        touches.drag(from + Vec2{0, 20});
        touches.drag(table.node().onCanvas(way.from + (way.to - way.from) * part));
        touches.release(table.node().onCanvas(way.from + (way.to - way.from) * part));
        client.step(.1);
    }
};

TEST_F(SoldierTest, PotsDrawOnOneStockAndTheWholeChoiceGoesOut) {
    auto& panel = recruits();
    auto& item = panel.itemList;
    EXPECT_EQ(item[0].maxNum, 333) << "gold is no part of the price";
    EXPECT_FALSE(item[2].pot->isActive()) << "takes in soldiers";
    EXPECT_FALSE(item[3].pot->isActive()) << "full";
    EXPECT_TRUE(item[4].noneSign->isActive());
    panel.recruitBtn->tap();
    EXPECT_EQ(sent("WorldWar.conscript"), 0) << "nobody is chosen";
    push(item[1], 1);
    EXPECT_EQ(panel.stock().takers[1].num, 333);
    EXPECT_EQ(item[0].maxNum, 0);
    push(item[1], 0);
    EXPECT_EQ(item[0].maxNum, 333);
    push(item[0], 1);
    EXPECT_EQ(panel.store[0].resTxt->text(), "1000/999");
    EXPECT_EQ(panel.store[3].resTxt->text(), "0/0") << "soldiers cost no rock";
    EXPECT_EQ(panel.timeTxt->text(), "00:47:10") << "333 times 8.5 seconds";

    say("conscriptdone", R"({"list":{"13":250,"15":15}})"); // these were already under way
    EXPECT_EQ(panel.stock().takers[0].num, 333) << "what was chosen stays";
    EXPECT_EQ(item[2].num1Txt->text(), "250/600");
    panel.recruitBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.conscript {"troopid":1,"list":"11:333","reserve":0})");
    say("conscript", R"({"reserve":0,"rnum":0,"list":[{"heroid":11,"num":0,"conscript":333,"expire":3830}]})");
    EXPECT_EQ(soldiersOf(11).conscript, 333);
    EXPECT_EQ(soldiersOf(11).num, 100) << "nobody has come yet";
    EXPECT_EQ(told, 0) << "whoever opened the sheet waits until it is over";
    panel.checkBox->tap(); // while the cook strikes the kettle
    push(item[1], 1);
    client.step(2);
    EXPECT_FALSE(hub->worldArmy->wow3RecruitPanel.visible());
    EXPECT_EQ(told, 1);
}

TEST_F(SoldierTest, TheTimeIsNeverLessThanThoseWhoAreChosenTake) {
    auto& panel = recruits();
    push(panel.itemList[0], .1f);
    const int chosen = int(8.5 * panel.stock().takers[0].num);
    ASSERT_GT(chosen, 60);
    EXPECT_EQ(panel.timeTxt->text(), StringUtil::timeFormat(600, true)) << "others are under way for longer";
    client.step(600 - chosen + 30);
    EXPECT_EQ(panel.timeTxt->text(), StringUtil::timeFormat(8.5 * panel.stock().takers[0].num, true));
}

TEST_F(SoldierTest, PreparedOnesComeAtOnceAndAConscriptionCanBeCalledOff) {
    auto& panel = recruits(40);
    push(panel.itemList[0], 1);
    panel.checkBox->tap();
    EXPECT_EQ(panel.stock().taken(), 0) << "the choice begins anew";
    EXPECT_EQ(panel.itemList[0].maxNum, 40);
    push(panel.itemList[0], 1);
    EXPECT_EQ(panel.itemList[1].maxNum, 0);
    EXPECT_EQ(panel.stayTxt->text(), tr("Wow3RecruitPanel.stays")) << "others are still under way";
    panel.itemList[2].cancelBtn->tap();
    panel.tipPanel->okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.cancel {"heroid":13})");
    say("cancel", R"({"heroid":13})");
    EXPECT_EQ(soldiersOf(13).conscript, 0);
    EXPECT_EQ(panel.stayTxt->text(), tr("Wow3RecruitPanel.atOnce"));
    EXPECT_EQ(panel.stock().takers[0].num, 40) << "what was chosen stays";
    panel.recruitBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.conscript {"troopid":1,"list":"11:40","reserve":1})");
    client.refuse("WorldWar.conscript", "不行");
    client.step(.1);
    EXPECT_EQ(panel.stock().takers[0].num, 40) << "refused, the choice stays";
    panel.recruitBtn->tap();
    say("conscript", R"({"reserve":1,"rnum":0,"list":[{"heroid":11,"num":140},{"heroid":99,"num":5}]})");
    EXPECT_EQ(soldiersOf(11).num, 140);
    EXPECT_EQ(Data->of<WorldWarArmyData>().reserve, 0);
    client.step(2);

    auto& again = recruits();
    push(again.itemList[0], 1);
    again.recruitBtn->tap();
    client.step(25);
    EXPECT_EQ(again.stock().taken(), 0) << "nobody knows whether they have come: they are not asked for twice";
}

TEST_F(SoldierTest, TheReserveShortensAWait) {
    auto& panel = hurries(100);
    auto& item = panel.itemList;
    EXPECT_EQ(item[2].maxNum, 71) << "600 seconds, 8.5 for each";
    EXPECT_EQ(item[2].time2Txt->text(), "00:00:00");
    EXPECT_EQ(panel.prepareTxt->text(), "71/100");
    push(item[2], 0);
    panel.accBtn->tap();
    EXPECT_EQ(sent("WorldWar.speed"), 0);
    push(item[2], 1);
    panel.accBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.speed {"troopid":1,"list":"13:71"})");
    say("speed", R"({"rnum":29,"list":[{"heroid":13,"num":250,"conscript":0,"expire":0}]})");
    EXPECT_EQ(soldiersOf(13).num, 250);
    client.step(1);
    EXPECT_FALSE(hub->worldArmy->wow3RecruitAccPanel.visible());
    auto& again = hurries(45);
    EXPECT_EQ(again.itemList[2].maxNum, 45);
    std::string earlier = troops(100); // they began with a lower bonus, when each took ten seconds
    earlier.replace(earlier.find("200"), 3, "60");
    say("troop", earlier);
    EXPECT_EQ(again.itemList[2].maxNum, 60) << "more aren't under way";
    push(again.itemList[2], 1);
    EXPECT_EQ(again.itemList[2].time2Txt->text(), "00:00:00");
}

struct PracticeSoldiers : PracticeTest {};

TEST_F(PracticeSoldiers, CostResourcesAndTimeOrComeFromTheReserve) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    auto hero = [this](int pid, const char* member) {
        return std::stoi(ask("WorldWar.troop", {}, "data.heros." + std::to_string(pid) + "." + member));
    };
    const int before = hero(5013, "num");
    const JsonObject some{{"troopid", 4}, {"list", "5013:60"}, {"reserve", 0}};
    EXPECT_EQ(ask("WorldWar.conscript", some, "error"), "");
    EXPECT_NE(at(last, "change.food"), "") << "they eat";
    expect({
        {"WorldWar.conscript", some, "error", "这位英雄正在征兵"},
        {"WorldWar.speed", {{"troopid", 4}, {"list", "5013:20"}}, "data.list.0.conscript", "40"},
    });
    EXPECT_EQ(hero(5013, "num"), before + 20);
    EXPECT_EQ(ask("WorldWar.cancel", {{"heroid", 5013}}, "data.heroid"), "5013");
    EXPECT_NE(at(last, "change.food"), "") << "most of their food comes back";
    expect({{"WorldWar.conscript", some, "data.list.0.conscript", "60"}});
    practice->pass(130);
    EXPECT_EQ(hero(5013, "num"), before + 20) << "the time of those who were called off brings nobody";
    practice->pass(60);
    EXPECT_EQ(hero(5013, "num"), before + 80);
    const JsonValue outside = visitor->ask("WorldWar.warlist");
    for (Json troop : Json(outside)["data"]["list"])
        if (troop["id"].number() == 4)
            EXPECT_EQ(troop["num"].text(), ask("WorldWar.troop", {}, "data.list.3.num")) << "the map tells of them";
    const JsonObject ready{{"troopid", 4}, {"list", "5013:5"}, {"reserve", 1}};
    const int reserve = std::stoi(ask("WorldWar.conscriptinfo", {{"troopid", 4}}, "data.rnum"));
    const int left = std::stoi(ask("WorldWar.conscript", ready, "data.rnum"));
    EXPECT_NEAR(left, reserve - 5, 3);
    practice->pass(600);
    EXPECT_GT(std::stoi(ask("WorldWar.conscriptinfo", {{"troopid", 4}}, "data.rnum")), left + 300) << "more have come";
    expect({
        {"WorldWar.conscript", {{"troopid", 4}, {"list", "5013:99999"}, {"reserve", 0}}, "error", "带不了这么多士兵"},
        {"WorldWar.conscript", {{"troopid", 1}, {"list", "5013:5"}, {"reserve", 0}}, "error", "这位英雄不在部队里"},
    });
}

} // namespace
