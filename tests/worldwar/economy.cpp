// Research in the world war, and the exchange of resources that it opens.
#include "PracticeTest.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "engine/widgets/Touches.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/troops/Wow3MainPanel.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/economy/Wow3PolicyPanel.h"
#include "worldwar/economy/Wow3SciencePanel.h"
#include "worldwar/map/WorldWarPanel.h"

namespace {

struct ScienceTest : WorldWarTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "wow_science_clearcd_cost", "value": "2:gold:100"},
                {"name": "wow_resource_exchange", "value": "4:1"}, {"name": "wow_rune_resource_exchange", "value": "4:0"},
                {"name": "wow_stamina_cost", "value": "10"}],
            "wow_science_type": [{"id": 4, "des": "守军"}, {"id": 9, "des": "战力"}, {"id": 21, "des": "伤亡"}],
            "wow_city_science": [{"id": 1, "name": "甲", "level_max": 3}, {"id": 2, "name": "乙", "open_condition": "3:0", "level_max": 5},
                {"id": 3, "name": "丙", "open_condition": "1:3", "level_max": 5}, {"id": 4, "name": "丁", "open_condition": "3:0;1:2", "level_max": 5},
                {"id": 5, "name": "戊", "open_condition": "9:1;1:x;;7", "level_max": 5}, {"id": 31, "name": "坚", "level_max": 5}],
            "wow_city_science_level": [
                {"id": 10101, "science_id": 1, "level": 1, "type_id_1": 4, "type_value_1": "5", "cost": "2:wood:10;2:gold:7", "cd": 90},
                {"id": 10102, "science_id": 1, "level": 2, "type_id_1": 4, "type_value_1": "8", "type_id_2": 9, "type_value_2": "2:5.0", "cost": "2:wood:2000", "cd": 60},
                {"id": 10103, "science_id": 1, "level": 3, "type_id_1": 4, "type_value_1": "9"},
                {"id": 13101, "science_id": 31, "level": 1, "type_id_1": 21, "type_value_1": "10"}]})");
        enterWar(R"(,"wood":1003,"rock":9,"gold":500)");
        say("getinfo", R"({"x":478,"y":770,"city":3,"exchange":1,"login":{},"list":{}})");
    }
    Wow3SciencePanel& sky(const std::string& known) {
        hub->worldArmy->showWow3MainPanel();
        client.step(.1);
        say("tech", R"({"list":[)" + known + "]}");
        say("troop", R"({"heros":{},"list":[{"id":1,"leader":0}]})");
        return *hub->worldEconomy->wow3SciencePanel.get();
    }
};

TEST_F(ScienceTest, WhatOpensWithAnotherOneDoesSoInOnePass) {
    Sciences::Known known{{1, {1, 2, 50}}};
    Sciences all{Cache->of<WorldEconomyTables>(), known};
    EXPECT_TRUE(all.checkOpen(3));
    EXPECT_EQ(all.finish(1, 3), (std::vector{1, 3, 4})) << "2 has a lower number than 3, which opens it";
    EXPECT_EQ(known[1].expire, 0);
    EXPECT_FALSE(all.checkOpen(2));
    EXPECT_TRUE(all.checkOpen(5)) << "a damaged condition isn't met";
    EXPECT_EQ(all.finish(99, 1), std::vector<int>());
    EXPECT_EQ(all.HandleFormation(1).next, nullptr);
    EXPECT_FALSE(all.changesTroops(1, 3));
    EXPECT_TRUE(all.changesTroops(1, 2)) << "by its second effect";
}

TEST_F(ScienceTest, AResearchIsBegunHurriedAndEnds) {
    auto& panel = sky(R"({"id":1,"level":0},{"id":31,"level":0})");
    panel.popupAllPanel->showMovie(1, {});
    client.step(.5);
    auto& window = *panel.popupAllPanel;
    EXPECT_EQ(window.effecTxt[0].numTxt->text(), "0");
    EXPECT_EQ(window.effecTxt[0].maxTxt->text(), "-5%");
    EXPECT_EQ(window.timeTxt->text(), "00:01:30");
    for (int wood : {9, 10}) {
        Data->role->wood = wood;
        window.redraw();
        EXPECT_EQ(window.woodTxt->plainText(), std::to_string(wood) + "/10");
        EXPECT_EQ(window.woodTxt->text().find("[FF8C80]") == std::string::npos, wood == 10) << "red is too little";
    }
    window.okBtn->tap(); // this level costs diamonds
    EXPECT_EQ(sent("WorldWar.upgradeTech"), 0);
    Dialog->okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.upgradeTech {"id":1})");
    say("upgradeTech", R"({"id":1,"level":0,"expire":1090})");
    client.step(.5);
    EXPECT_FALSE(window.isActive());
    EXPECT_EQ(panel.missionPanel->cdTxt[0].plainText().substr(0, 4), "甲1");
    EXPECT_TRUE(panel.missionPanel->tipNum->isActive());

    panel.missionPanel->showMovie();
    client.step(.5);
    panel.missionPanel->accBtn[0].tap();
    ASSERT_TRUE(DiamondsDialog->isActive());
    say("techdone", R"({"id":1,"level":1})"); // arrives before the player confirms
    EXPECT_FALSE(DiamondsDialog->isActive()) << "nobody pays for what is over";
    client.step(.5);
    EXPECT_FALSE(panel.missionPanel->open()) << "nothing runs any more";
    EXPECT_FALSE(panel.missionPanel->tipNum->isActive());
    EXPECT_EQ(Data->of<WorldWarEconomyData>().scienceList->at(1).level, 1);

    panel.popupAllPanel->showMovie(31, {});
    EXPECT_EQ(window.effecTxt[0].numTxt->text(), "0 %");
    EXPECT_EQ(window.effecTxt[0].maxTxt->text(), "90 %");
    const long before = sent("WorldWar.troop");
    say("techdone", R"({"id":1,"level":2})");
    EXPECT_EQ(sent("WorldWar.troop"), before + 1) << "the troops are stronger now";
}

TEST_F(ScienceTest, APlaceThatWasOpenedInATroopIsMarkedAtTheArmysDoor) {
    sky("");
    auto& dot = *hub->worldMap->worldWarPanel->armyTip;
    for (int places : {1, 0}) {
        say("troop", R"({"heros":{},"list":[{"id":1,"posmax":)" + std::to_string(places) + "}]}");
        client.press("Wow3SciencePanel/closeBtn");
        EXPECT_EQ(dot.isActive(), places == 1);
        hub->worldArmy->showWow3MainPanel();
        client.step(.1);
    }
}

TEST_F(ScienceTest, AResearchThatRaisesTheIncomeAsksForIt) {
    const std::pair<int, bool> cases[] = {{17, false}, {18, true}, {19, false}, {20, false}, {21, true}, {28, true},
        {29, false}};
    for (auto& [science, raises] : cases) {
        say("income", "{}");
        client.step(10); // nothing is asked for too often
        const long before = sent("WorldWar.income");
        say("techdone", R"({"level":1,"id":)" + std::to_string(science) + "}");
        EXPECT_EQ(sent("WorldWar.income") - before, raises) << science;
    }
}

TEST_F(ScienceTest, AnEndThatNobodyToldIsAskedAbout) {
    sky(R"({"id":1,"level":0,"expire":1002})");
    const long before = sent("WorldWar.tech");
    client.step(8);
    EXPECT_EQ(sent("WorldWar.tech"), before + 1);
}

TEST_F(ScienceTest, EachPageLeavesTheDoorsToTheFinger) {
    auto& panel = sky(R"({"id":1,"level":0})");
    client.step(2);
    for (int page = 0; page < 3; ++page) {
        panel.tabBtn[size_t(page)].tap();
        client.step(.5);
        for (const Node* door : {&panel.closeBtn->node(), &panel.tabBtn[2].node(), &panel.mainList[0].node(),
                 &panel.missionPanel->showhideBtn->node()})
            EXPECT_EQ(client.process.touches().under(door->onCanvas()), door->touchArea()) << page << " " << door->name;
    }
    panel.mainList[0].itself->tap();
    client.step(.5);
    EXPECT_TRUE(hub->worldArmy->wow3MainPanel.visible());
    EXPECT_FALSE(hub->worldEconomy->wow3SciencePanel.visible());
}

TEST_F(ScienceTest, EachHouseOfTheCityOpensItsOwnPage) {
    for (int page : {2, 3, 1}) {
        hub->worldArmy->skip2Wow3SciencePanel(page, 0);
        client.step(.1);
        say("tech", R"({"list":[]})");
        EXPECT_EQ(hub->worldEconomy->wow3SciencePanel->tabBtn.chosen(), page - 1);
    }
}

TEST_F(ScienceTest, WhoComesFromTheArmyGoesBackThere) {
    auto& army = hub->worldArmy->wow3MainPanel;
    hub->worldArmy->showWow3ArmyPanel();
    client.step(.1);
    say("troop", R"({"heros":{},"list":[{"id":1},{"id":2}]})");
    say("conscriptinfo", R"({"troopid":1,"heros":{}})");
    army->armyPanel->barn->tap();
    client.step(.1);
    client.press("Wow3SciencePanel/closeBtn");
    EXPECT_EQ(hub->nowPanel(), army.node());
    army->armyPanel->barn->tap();
    client.step(.1);
    say("tech", R"({"list":[]})");
    say("troop", R"({"heros":{},"list":[{"id":1},{"id":2}]})");
    say("conscriptinfo", R"({"troopid":1,"heros":{}})");
    hub->worldEconomy->wow3SciencePanel->mainList[1].itself->tap();
    client.step(.1);
    EXPECT_EQ(hub->nowPanel(), army.node());
    EXPECT_EQ(asked(), R"(WorldWar.conscriptinfo {"troopid":2})");
    client.press("Wow3MainPanel/Wow3ArmyPanel/closeBtn");
    EXPECT_EQ(hub->nowPanel(), hub->worldMap->worldWarPanel.node());
}

TEST_F(ScienceTest, AResearchThatEndsWhileTheTroopsAreLookedAtAsksForThem) {
    hub->worldArmy->showWow3ArmyPanel();
    client.step(.1);
    say("troop", R"({"heros":{},"list":[{"id":1}]})");
    Data->of<WorldWarEconomyData>().scienceList.reset(); // as if the sciences had never been requested
    const long before = sent("WorldWar.troop");
    say("techdone", R"({"id":1,"level":2})");
    EXPECT_EQ(sent("WorldWar.troop"), before + 1);
    EXPECT_FALSE(hub->worldEconomy->wow3SciencePanel.visible());
}

TEST_F(ScienceTest, TheExchangeNeverAsksForMoreThanTheStockBuys) {
    hub->worldEconomy->showWow3PolicyPanel();
    client.step(.1);
    auto& stores = *hub->worldEconomy->wow3PolicyPanel->exchangePanel->resList;
    for (int room : {1002, 1003}) {
        say("income", R"({"num":1,"max":2,"prestige":3,"prestige_max":4,"res":"2:wood:5;2:hinotama:4","res_max":)" +
                          std::to_string(room) + "}");
        EXPECT_EQ(stores.basic[0].heldTxt->text().find("[FF8C80]") == std::string::npos, room == 1003)
            << "red is more than there is room for";
    }
    EXPECT_EQ(client.numbers("resList/res1/store1"), "1003/1003 +5");
    stores.turn(true);
    EXPECT_EQ(client.numbers("resList/res2/store2"), "0/0 +4");
    EXPECT_EQ(client.numbers("resList/res2/popularTxt1") + " " + client.numbers("resList/res2/popularTxt2"), "1/2 3/4");
    auto& market = *hub->worldEconomy->wow3PolicyPanel->exchangePanel->up;
    auto slide = [&](float to) {
        market.sliderBack->set(to);
        market.sliderBack->onChange(to);
        return std::pair(market.given(), market.received());
    };
    using Trade = std::pair<int64_t, int64_t>;
    EXPECT_EQ(slide(1), Trade(1000, 250)) << "251 would cost 1004";
    EXPECT_EQ(slide(.5f), Trade(500, 125)) << "what the server takes, not half of the stock";
    slide(.001f); // a single piece of wood
    market.okBtn->tap();
    EXPECT_FALSE(Dialog->isActive()) << "buys nothing";
    slide(1);
    market.target[0].itself->tap(); // wood for wood isn't possible
    EXPECT_EQ(market.received(), 250);
    market.okBtn->tap();
    Dialog->okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.exchange {"source":"wood","target":"rock","num":250})");
    say("exchange", "{}");
    EXPECT_EQ(market.given(), 0);
    EXPECT_EQ(hub->worldEconomy->wow3PolicyPanel->exchangePanel->down->received(), 0) << "4:0 buys nothing";
}

TEST(ExchangeRates, CanBeFractions) {
    const auto rate = ExchangeRate::read("2.5:1");
    EXPECT_EQ(rate.mostFor(1000), 400);
    EXPECT_EQ(rate.priceOf(3), 8) << "rounded up";
    EXPECT_FALSE(ExchangeRate::read("4:0").valid());
}

TEST_F(ScienceTest, AClosedExchangeLeadsToItsScience) {
    Data->of<WorldWarData>().exchange = 0;
    hub->worldEconomy->showWow3PolicyPanel();
    client.step(.5);
    auto& menu = *hub->worldEconomy->wow3PolicyPanel.get();
    EXPECT_TRUE(menu.migratePanel->isActive());
    for (bool told : {false, true}) {
        Data->of<WorldWarData>().Init = told;
        menu.mBtn1->tap();
        EXPECT_TRUE(menu.mBtn2->on());
        EXPECT_FALSE(menu.exchangePanel->isActive());
        EXPECT_EQ(Dialog->isActive(), told) << "before the server has spoken, it may be open";
    }
    Dialog->okBtn->tap();
    client.step(.5);
    say("tech", R"({"list":[]})");
    auto& panel = *hub->worldEconomy->wow3SciencePanel.get();
    EXPECT_EQ(panel.tabBtn.chosen(), 2);
    EXPECT_EQ(panel.kuang->node().parent(), &panel.itemOf(29)->node());
    EXPECT_FALSE(hub->worldEconomy->wow3PolicyPanel.loaded()) << "it doesn't wait on the map";
}

TEST_F(ScienceTest, NewsOfTheWarTurnNoPageOfThePolicies) {
    hub->worldEconomy->showWow3PolicyPanel();
    client.step(.5);
    auto& menu = *hub->worldEconomy->wow3PolicyPanel.get();
    EXPECT_TRUE(menu.exchangePanel->isActive());
    menu.mBtn2->tap();
    say("getinfo", R"({"x":478,"y":770,"city":3,"exchange":1,"login":{},"list":{}})");
    EXPECT_TRUE(menu.migratePanel->isActive());
}

struct PracticeScience : PracticeTest {};

TEST_F(PracticeScience, WhatIsResearchedIsFelt) {
    enter(3);
    expect({
        {"WorldWar.tech", {}, "data.list.5.level", "4"},
        {"WorldWar.troop", {}, "data.list.2.posmax", "4"},
        {"WorldWar.upgradeTech", {{"id", 18}}, "error", "两架望远镜都在使用"},
        {"WorldWar.exchange", {{"source", "wood"}, {"target", "rock"}, {"num", 10}}, "error", "商路还没有开通"},
    });
    practice->pass(30); // one of the two researches ends
    expect({
        {"WorldWar.tech", {}, "data.list.5.level", "5"},
        {"WorldWar.troop", {}, "data.list.2.posmax", "5"},
        {"WorldWar.income", {}, "data.res_max", "120000"},
        {"WorldWar.upgradeTech", {{"id", 31}}, "error", "这项科技还没有开放"},
        {"WorldWar.upgradeTech", {{"id", 18}}, "change.wood", "85600"},
        {"WorldWar.speedTech", {{"id", 18}}, "error", ""},
    });
    practice->pass(1);
    expect({
        {"WorldWar.income", {}, "data.res_max", "130000"},
        {"WorldWar.upgradeTech", {{"id", 29}}, "error", ""},
    });
    practice->pass(11);
    expect({
        {"WorldWar.exchange", {{"source", "wood"}, {"target", "hinotama"}, {"num", 1}}, "error", "不能这样交换"},
        {"WorldWar.exchange", {{"source", "iron"}, {"target", "rock"}, {"num", 10}}, "change.iron", "41310"},
    });
}

TEST_F(PracticeScience, ATroopKeepsThePlacesThatItHadBeforeItsScience) {
    enter(10, 45);
    ask("WorldWar.enter", {{"cityid", 3}}, "");
    for (int id : {2, 2, 2, 3, 3}) {
        expect({{"WorldWar.upgradeTech", {{"id", id}}, "error", ""}});
        practice->pass(700);
    }
    const std::string places = ask("WorldWar.troop", {}, "data.list.0.posmax");
    ask("WorldWar.tech", {}, "");
    std::string level; // of the first troop's science
    for (Json science : Json(last)["data"]["list"])
        if (science["id"].number() == 4) level = science["level"].text();
    EXPECT_EQ(level, places);
}

TEST_F(PracticeScience, WhoLooksOnAsksForTheHarvestTwiceAMinute) {
    enter(9);
    ask("WorldWar.income", {}, "");
    practice->pass(31);
    EXPECT_FALSE(visitor->hear("WorldWar.fieldnotify").is_null());
    EXPECT_NE(ask("WorldWar.income", {}, "change.wood"), "");
}

TEST_F(PracticeScience, WhatIsRareIsHarvestedHoweverOftenOneAsks) {
    enter(9);
    auto hourly = [this] {
        constexpr std::string_view rare = "kinotama:";
        const std::string all = at(last, "data.res");
        const size_t found = all.find(rare);
        return found == all.npos ? 0 : std::stod(all.substr(found + rare.size()));
    };
    ask("WorldWar.income", {}, "");
    EXPECT_EQ(hourly(), 4);
    constexpr int wait = 305;
    int came = 0;
    double grown = 0; // an enemy may have taken that land meanwhile
    for (int i = 0; i < 12; ++i) {
        practice->pass(wait);
        came += !ask("WorldWar.income", {}, "change.kinotama").empty();
        grown += hourly() * wait / 3600;
    }
    EXPECT_NEAR(came, grown, 1);
}

} // namespace
