// The land war from its entry to its map: holders, rivals and allies, and its begin and end.
#include "hub/HubTest.h"
#include "knights/KnightsHub.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarFirstPanel.h"
#include "landwar/LandWarHub.h"
#include "landwar/LandWarList.h"

namespace {

struct LandEntry : HubTest {
    void SetUp() override {
        makeScene();
        // Today is a Monday, on which only row 5 is silent.
        design(R"({"union_war_land": [{"id": 1, "name": "晨光牧场", "star": 1}, {"id": 2, "name": "水晶山", "star": 6}],
            "act_bubble_up": [{"id": 5, "time": "x", "week": "1,5"}, {"id": 7, "time": "x", "week": "5"}],
            "setting": [{"name": "union_war_relation_bonus", "value": "5"}, {"name": "union_war_time", "value": ""}]})");
        enter(
            R"({"role_name":"艾琳","level":40,"uid":"me","union_id":"o1","union_medal":335,"server_time":1716170400})");
    }
    void open(std::string_view more = "") {
        hub->landWar->showLandWarFirstPanel();
        info(more);
    }
    void info(std::string_view more) {
        client.reply("UnionWar.getinfo",
            R"({"agree":1,"open":0,"step":0,"open_time":1716170460,"add":5,"held":[],"top":[],
            "relation":[{"pos":1,"id":"o2","name":"苍狼团","alive":1},{"pos":5,"id":"o3","name":"纸船会"},{"pos":0},{"pos":7}])" +
                std::string(more) + "}");
        client.step();
    }
    LandWarFirstPanel& panel() { return *hub->landWar->landWarFirstPanel.get(); }
    std::string text(const std::string& path) { return client.text("LandWarFirstPanel/" + path); }
    bool shows(const std::string& path) { return client.shows("LandWarFirstPanel/" + path); }
};

TEST_F(LandEntry, ALandNamesItsHolderWhereverItStandsInTheList) {
    open(
        R"(,"held":[{"id":2,"uname":"白鹿团","uname_short":"白"},{"id":12,"uname":"x"},{"id":1,"uname":"灯塔","uname_short":""}])");
    EXPECT_EQ(text("land2/unameTxt"), "白鹿团");
    EXPECT_TRUE(shows("land2/badge"));
    EXPECT_EQ(text("land1/unameTxt"), "灯塔");
    EXPECT_FALSE(shows("land1/badge"));
    EXPECT_EQ(text("land2/starTxt"), "★★★★★★");
    EXPECT_FALSE(shows("land3"));
}

TEST_F(LandEntry, TheOwnOrderIsKnownWithoutAVisitToIt) {
    open();
    const std::string others = Data->of<LandWarData>().inkOf("白鹿团");
    EXPECT_EQ(sent("Union.getinfo"), 1);
    client.reply("Union.getinfo", R"({"id":"o1","name":"灯塔"})");
    EXPECT_NE(Data->of<LandWarData>().inkOf("灯塔"), others);
    hub->landWar->showLandWarFirstPanel();
    EXPECT_EQ(sent("Union.getinfo"), 1);
    client.reply("Union.pass", R"({"id":"o2"})"); // another order has accepted the player
    EXPECT_EQ(sent("Union.getinfo"), 2);
}

TEST_F(LandEntry, NothingIsClaimedBeforeTheServerHasAnswered) {
    hub->landWar->showLandWarFirstPanel();
    client.step();
    client.press("LandWarFirstPanel/relation1");
    EXPECT_FALSE(client.shows("LandWarChoicePanel"));
    for (auto* claim : {"relation1/waitBtn", "land1/unameTxt", "effectTxt", "unState"})
        EXPECT_FALSE(shows(claim)) << claim;
    info(R"(,"open_time":0)"); // the next war has no hour yet
    for (auto* fact : {"relation2/waitBtn", "land1/unameTxt", "effectTxt", "unState"})
        EXPECT_TRUE(shows(fact)) << fact;
}

TEST_F(LandEntry, RelationsCountWithTheAnswer) {
    open();
    client.press("LandWarFirstPanel/relation1/reduceBtn");
    EXPECT_EQ(asked(), R"(UnionWar.relation {"pos":1,"unionid":""})");
    EXPECT_TRUE(shows("relation1/badge"));
    client.reply("UnionWar.relation", "{}");
    EXPECT_EQ(asked(), "UnionWar.getinfo");

    client.press("LandWarFirstPanel/goodBtn");
    EXPECT_TRUE(panel().goodBtn->enabled);
    client.reply("UnionWar.agree", "{}");
    EXPECT_FALSE(panel().goodBtn->enabled);

    info(R"(,"open":1,"step":3)");
    client.press("LandWarFirstPanel/relation2");
    EXPECT_FALSE(shows("LandWarChoicePanel")) << "it has begun";
}

TEST_F(LandEntry, ThreePlacesAreForRivalsAndThreeForAllies) {
    open();
    auto related = [&](const std::string& orders) {
        client.reply("UnionWar.getinfo", R"({"open":0,"open_time":1716170460,"add":15,"relation":[)" + orders + "]}");
    };
    related(R"({"pos":1,"id":"a"},{"pos":2,"id":"b"},{"pos":3,"id":"c","name":"丙"},{"pos":4,"id":"d","name":"丁"})");
    EXPECT_EQ(client.numbers("LandWarFirstPanel/effectTxt"), "3/3 1/3 +15%");
    EXPECT_FALSE(Data->of<LandWarData>().isAlly("丙"));
    EXPECT_TRUE(Data->of<LandWarData>().isAlly("丁"));
    EXPECT_EQ(client.numbers("LandWarFirstPanel/medalTxt"), "335");
    related("");
    for (int place : {3, 4}) {
        client.press("LandWarFirstPanel/relation" + std::to_string(place));
        EXPECT_EQ(asked(), R"(UnionWar.select {"type":)" + std::to_string(place == 3 ? 1 : 2) + "}");
        client.reply("UnionWar.select", R"({"list":[]})");
        panel().choicePanel->setActive(false);
    }
}

TEST_F(LandEntry, AGloveIsAlwaysThrownByTheKeeper) {
    open();
    client.press("LandWarFirstPanel/relation2");
    client.reply("UnionWar.select", R"({"list":[{"id":"a"},{"id":"b"}]})");
    client.step(1);
    auto& chooser = *panel().choicePanel;
    auto rivals = chooser.scrollView->rows();
    rivals[0]->toggle1->tap();
    client.step(.2);
    rivals[1]->toggle1->tap();
    rivals[0]->toggle1->tap();
    EXPECT_LT((rivals[0]->glove->node().onCanvas() - chooser.keeper->node().onCanvas()).length(), 1);
}

TEST_F(LandEntry, OneOfTheCandidatesIsChosen) {
    open();
    auto candidates = [&](std::string_view list) {
        client.reply("UnionWar.select", R"({"list":)" + std::string(list) + "}");
        client.step();
    };
    client.press("LandWarFirstPanel/relation2");
    EXPECT_EQ(asked(), R"(UnionWar.select {"type":1})");
    auto& chooser = *panel().choicePanel;
    chooser.show(LandWarData::Ally, 5); // changes to the allies before the answer
    candidates(R"([{"id":"rival"}])");
    EXPECT_FALSE(chooser.scrollView->isActive());
    candidates(R"([{"id":"a","short_name":"甲","num":3,"state":2},{"id":"b"},{"id":"c"}])");
    ASSERT_EQ(chooser.scrollView->Length(), 3);

    const size_t before = client.sent().size();
    chooser.okBtn->tap();
    EXPECT_EQ(client.sent().size(), before) << "nobody is chosen yet";
    EXPECT_FALSE(chooser.okBtn->enabled);
    for (int row : {0, 1})
        chooser.scrollView->rows()[size_t(row)]->toggle1->tap();
    EXPECT_FALSE(chooser.scrollView->rows()[0]->toggle1->on());
    EXPECT_TRUE(chooser.scrollView->rows()[1]->toggle1->on());
    EXPECT_TRUE(chooser.envoy->active()) << "an ally's messenger comes";
    EXPECT_FALSE(chooser.scrollView->rows()[1]->glove->isActive());
    chooser.okBtn->tap();
    EXPECT_EQ(asked(), R"(UnionWar.relation {"pos":6,"unionid":"b"})");
    client.reply("UnionWar.relation", "{}");
    EXPECT_FALSE(chooser.isActive());

    chooser.show(LandWarData::Rival, 2);
    client.refuse("UnionWar.select", "only officers");
    EXPECT_FALSE(chooser.isActive()) << "nobody would ever come there";
}

TEST_F(LandEntry, AsksWhenItOpensUntilItIsOpen) {
    open();
    EXPECT_TRUE(shows("endTimeTxt")) << text("endTimeTxt");
    const long before = sent("UnionWar.getinfo");
    client.step(62);
    EXPECT_EQ(sent("UnionWar.getinfo"), before + 1);
    info(""); // the server's clock is behind
    client.step(6);
    EXPECT_FALSE(shows("endTimeTxt"));
    EXPECT_EQ(sent("UnionWar.getinfo"), before + 2);
    info(R"(,"open":1,"step":1)");
    client.step(30);
    EXPECT_EQ(sent("UnionWar.getinfo"), before + 2);
    client.reply("UnionWar.close", R"({"reports":[]})");
    EXPECT_EQ(sent("UnionWar.getinfo"), before + 3);
    EXPECT_FALSE(client.shows("LandWarEndPanel")) << "who wasn't there";
}

TEST_F(LandEntry, OpensInTimeForADeviceThatHasSlept) {
    open();
    const long before = sent("UnionWar.getinfo");
    auto& clock = client.process.clock.source;
    clock = [awake = clock] { return awake() + 3600; };
    client.step(30);
    EXPECT_EQ(sent("UnionWar.getinfo"), before + 1);
}

TEST_F(LandEntry, OnItsDayTheHourStandsInPlaceOfTheCountdown) {
    open();
    const std::string hour = tr("LandWarFirstPanel.endTimeTxt.today", "10:01");
    EXPECT_NE(text("endTimeTxt"), hour);
    design(R"({"act_bubble_up": [{"id": 5, "time": "x", "week": "1"}, {"id": 7, "time": "x", "week": "1"}],
        "setting": [{"name": "union_war_relation_bonus", "value": "5"}]})");
    info("");
    EXPECT_EQ(text("endTimeTxt"), hour);
}

TEST_F(LandEntry, TheMapForgetsWhoHasLostALand) {
    open(R"(,"open":1,"step":1)");
    client.press("LandWarFirstPanel/startState/enterBtn");
    client.reply("UnionWar.enter",
        R"({"remain":600,"myrank":3,"list":[{"id":1,"owner":"灯塔","owner_short":"灯"},{"id":40}]})");
    client.step();
    const std::string land = "LandWarListPanel/landWarCity1";
    EXPECT_EQ(client.text(land + "/occupyTxt"), "☆灯☆灯塔");
    client.reply("UnionWar.enter", R"({"remain":590,"myrank":3,"list":[]})");
    EXPECT_FALSE(client.shows(land + "/occupyTxt"));
    client.press(land);
    EXPECT_EQ(asked(), R"(UnionWar.enterland {"id":"1"})");
    client.reply("UnionWar.close", R"({"reports":[{"id":1,"name":"灯塔"}]})");
    client.step();
    EXPECT_TRUE(client.shows("LandWarFirstPanel"));
    EXPECT_TRUE(client.shows("LandWarEndPanel"));
}

TEST_F(LandEntry, NobodyIsCalledBackToTheWar) {
    hub->knights->showKnightPanel();
    open(R"(,"open":1,"step":1)");
    client.press("LandWarFirstPanel/startState/enterBtn");
    client.press("LandWarFirstPanel/closeBtn");
    client.reply("UnionWar.enter", R"({"remain":600,"myrank":3,"list":[]})");
    EXPECT_TRUE(client.shows("KnightPanel"));
}

TEST_F(LandEntry, WhoLeavesTheMapReadsHowFarTheWarIsByNow) {
    open(R"(,"open":1,"step":1)");
    client.press("LandWarFirstPanel/startState/enterBtn");
    client.reply("UnionWar.enter", R"({"remain":600,"myrank":3,"list":[]})");
    client.step(60);
    client.press("LandWarListPanel/closeBtn");
    info(R"(,"open":1,"step":11)");
    EXPECT_EQ(sent("UnionWar.getinfo"), 2);
    EXPECT_EQ(client.numbers("LandWarFirstPanel/startState/perTxt"), "11%");
}

TEST_F(LandEntry, WhoHasNoOrderIsLedToTheirList) {
    Data->role->union_id = "";
    hub->landWar->showLandWarFirstPanel();
    EXPECT_TRUE(client.shows("KnightApplyPanel"));
}

TEST_F(LandEntry, WhatIsDugReachesOnlyItsMine) {
    auto& war = Data->of<LandWarData>();
    war.initLandInfo(boost::json::parse(
        R"({"gems":[{"pos":1,"gem":9,"hp":5},{"pos":2,"gem":9},{"pos":2,"gem":8}],"card_logs":[]})"));
    war.updateLandInfo(boost::json::parse(
        R"({"gems":[{"pos":2,"gem":7,"score":1},{"pos":2,"gem":6},{"pos":5},{"pos":1,"gem":3,"hp":1}]})"));
    EXPECT_EQ(war.mineAt(2)->gem, 6);
    EXPECT_EQ(war.landInfo.gems[2].gem, 8);
    EXPECT_EQ(war.mineAt(1)->hp, 5);
    EXPECT_EQ(war.initOccupy(boost::json::parse(R"({"pos":9,"owner":"x"})")).owner, "x");
    EXPECT_EQ(war.landInfo.gems.size(), 3u);
    const auto cards = BaseData::json2info<LandWarData::CardInfo>(boost::json::parse(R"({"cards":{"3":"2"}})")).cards;
    EXPECT_EQ(cards.at("3"), 2) << "counts may be texts";
}

} // namespace
