// The tournament of the orders: its bracket, the final, and the fighters of the player's order.
#include "hub/HubTest.h"
#include "kingwar/KingWarHub.h"
#include "kingwar/tournament/KnightDuelPanel.h"
#include "knights/KnightData.h"

namespace {

struct Tournament : HubTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "union_tournament_weapon_max", "value": "1:1;2:2"},
                {"name": "union_tournament_sign_time", "value": "12:00"}, {"name": "union_tournament_multi", "value": "2"}],
            "union_tournament_reward": [{"id": 1, "name": "参赛", "res": "3:bread:1"}, {"id": 3, "name": "四强"}, {"id": 7, "name": "黑马"}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "type": 5}]})");
    }
    void open(int post) {
        enter(R"({"role_name":"艾琳","level":28,"uid":"me","union_pos":)" + std::to_string(post) +
              R"(,"union_race":1,"server_time":1000})");
        hub->kingWar->showKnightDuelPanel();
    }
    void info(const std::string& data) {
        client.reply("UnionRace.getinfo", "{" + data + "}");
        client.step();
    }
    static std::string race(std::string_view left, std::string_view right, std::string_view more = "") {
        return R"({"left":")" + std::string(left) + R"(","right":")" + std::string(right) + "\"" + std::string(more) +
               "}";
    }
    KnightDuelPanel& panel() { return *hub->kingWar->knightDuelPanel.get(); }
};

TEST_F(Tournament, TheBracketTellsWhoWentOn) {
    open(4);
    EXPECT_EQ(Data->role->union_race, 0);
    info(R"("state":2,"agree":1,"race1":[)" + race("灯塔", "海螺", R"(,"done":1,"self":1,"combatid":"c1")") + "," +
         race("白鹿", "") + R"(],"race2":[)" + race("灯塔", "") + R"(],"race4":[)" +
         race("苍狼", "灯塔", R"(,"done":1,"win":1,"self":2,"combatid":"c9")") + R"(],"race5":[{}])");
    EXPECT_EQ(panel().bracket->lineOf(0, 0).way, Bracket::Own);
    EXPECT_EQ(panel().bracket->lineOf(0, 1).way, Bracket::Lost);
    EXPECT_EQ(panel().bracket->lineOf(0, 2).way, Bracket::Open);
    EXPECT_EQ(panel().bracket->winner(0, 0), 0);
    EXPECT_EQ(client.text("KnightDuelPanel/upOrder4/nameTxt"), "虚位以待");
    EXPECT_EQ(client.text("KnightDuelPanel/vsTxt1"), "灯塔\nvs 待定") << "the next pair";
    client.press("KnightDuelPanel/bracket/bo11");
    EXPECT_EQ(asked(), R"(Arena.combatlog {"id":"c1"})");
    client.reply("Arena.combatlog");

    EXPECT_EQ(client.text("KnightDuelPanel/leftTeam/nameTxt"), "灯塔") << "the right one of the final";
    EXPECT_TRUE(client.shows("KnightDuelPanel/leftTeam/winSp"));
    EXPECT_FALSE(client.shows("KnightDuelPanel/good2Btn"));
    client.press("KnightDuelPanel/good1Btn");
    client.reply("UnionRace.agree");
    EXPECT_FALSE(panel().good1Btn->enabled);
    panel().changeBtn->onRefused();
    EXPECT_EQ(client.toasts().back(), "高级骑士以上才能选人");
}

TEST_F(Tournament, TicksAreOfOneMemberAndOutliveNews) {
    open(1);
    EXPECT_FALSE(panel().changeBtn->enabled) << "nobody knows who fights now";
    const std::string team = R"("list":[{"uid":"a","name":"双","pos":1,"weapon_type":2}])";
    info(team);
    client.press("KnightDuelPanel/changeBtn");
    client.reply("UnionRace.getlist",
        R"({"list":[{"uid":"x","name":"甲","weapon_type":1,"level":45,"cpi":7000},{"uid":"y","name":"乙","weapon_type":1},
            {"uid":"b","name":"双","weapon_type":2},{"uid":"a","name":"双","weapon_type":2},{"uid":"c","weapon_type":2}]})");
    client.step(.3);
    const std::string window = "KnightDuelPanel/KnightDuelMemberPanel/";
    EXPECT_EQ(client.numbers(window + "list/#1"), "45 7000");
    client.press(window + "list/#1");
    client.press(window + "list/#2"); // no more than one sword is allowed
    EXPECT_EQ(client.text(window + "selectTxt"), "已选 2/15");
    client.press(window + "btn2");
    client.step();
    client.press(window + "list/#1");
    client.press(window + "list/#2"); // removes the first of two with the same name
    info(team);
    client.press(window + "okBtn");
    EXPECT_EQ(asked(), R"(UnionRace.save {"uids":"x,b,"})");
    client.refuse("UnionRace.save", "no");
    client.press("KnightDuelPanel/changeBtn");
    EXPECT_EQ(client.text(window + "selectTxt"), "已选 2/15") << "what was ticked, also if it wasn't saved";
}

TEST_F(Tournament, KnightsAndWhoStandsAboveThemChooseWhoFights) {
    for (int post : {KnightData::Knight, KnightData::Member}) {
        open(post);
        info(R"("list":[{"uid":"a","pos":1,"weapon_type":2}])");
        EXPECT_EQ(panel().changeBtn->enabled, post == KnightData::Knight);
        hub->showIndexPanel();
    }
}

TEST_F(Tournament, WhenItBeginsItsStateIsAskedForOnce) {
    open(4);
    info(R"("state":0,"next_time":)" + std::to_string(Data->role->now() + 3));
    const long before = sent("UnionRace.getinfo");
    client.step(3.5);
    client.step(5);
    EXPECT_EQ(sent("UnionRace.getinfo"), before + 1);
}

TEST_F(Tournament, WhatIsOddIsLeftOut) {
    open(4);
    std::string nine;
    for (int i = 0; i < 9; ++i)
        nine += (i ? "," : "") + race("甲", "乙", R"(,"done":1)");
    info(R"("race1":[)" + nine + R"(],"race5":[{}],"list":[{"uid":"a","pos":0,"weapon_type":1},
        {"uid":"b","pos":16,"weapon_type":5},{"uid":"c","pos":3,"weapon_type":6}])");
    EXPECT_EQ(client.errors().size(), 4u) << "a match, two places and a weapon";
    EXPECT_FALSE(client.shows("KnightDuelPanel/good1Btn"));
    client.press("KnightDuelPanel/boxBtn");
    client.reply("UnionRace.getrewardlist", R"({"list":[{"id":1},{"id":3},{"id":7,"state":1},{"id":70}]})");
    client.step(.3);
    EXPECT_TRUE(client.shows("KnightDuelAwardPanel/podium1"));
    EXPECT_TRUE(client.shows("KnightDuelAwardPanel/table/#2")) << "as many prizes as there are";
    EXPECT_EQ(client.errors().size(), 1u);
}

TEST_F(Tournament, APrizeIsUnveiledWhenItIsWon) {
    open(4);
    info("");
    client.press("KnightDuelPanel/boxBtn");
    auto told = [&](int state) {
        client.reply("UnionRace.getrewardlist",
            R"({"list":[{"id":1,"eshort":"灯","ename":"灯塔","state":)" + std::to_string(state) + "}]}");
    };
    const std::string prize = "KnightDuelAwardPanel/table/#1/";
    auto picture = [&] { return client.at(prize + "prize").get<Sprite>()->name(); };
    told(0);
    EXPECT_FALSE(client.at(prize + "getBtn").touchArea()->enabled);
    EXPECT_EQ(picture(), "prize11") << "under its cloth";
    told(1);
    EXPECT_EQ(picture(), "prize1");
    EXPECT_EQ(client.text(prize + "orderTxt"), "☆灯☆灯塔");
    client.press(prize + "getBtn");
    EXPECT_EQ(asked(), R"(UnionRace.reward {"id":1})");
    client.reply("UnionRace.reward", R"({"id":1})");
    EXPECT_TRUE(client.shows(prize + "getedTxt"));
    EXPECT_FALSE(client.shows(prize + "getBtn"));
}

} // namespace
