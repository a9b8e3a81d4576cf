// The king war: its doors, signing up, the knock-outs with their cards, the rankings and the crystals.
#include "core/tools/StringUtil.h"
#include "hub/HubTest.h"
#include "kingwar/KingWarHub.h"
#include "kingwar/KnightWarPanel.h"
#include "kingwar/crown/KnightWarRankPanel.h"
#include "kingwar/crystals/KnightWarRewardPanel.h"
#include "kingwar/crystals/KnightWarShopPanel.h"
#include "kingwar/race/KnightWarDuelPanel.h"

namespace {

struct KingWar : HubTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "kingwar_base_crystal", "value": "2:crystal:250"},
                {"name": "kingwar_moments", "value": "4,9"}],
            "kingwar_card": [{"id": 1, "name": "花", "type": 1, "point": "[00FF00]士气"},
                {"id": 2, "name": "香蕉", "debuff": 1, "point": "滑倒"}],
            "kingwar_crystal_exchange": [{"id": 1, "res": "3:bread:2", "req": "2:crystal:60"}, {"id": 4, "res": "odd"}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "type": 5, "appraise": 3},
                {"id": "crystal", "name": "水晶", "icon": "crystal_gold", "type": 7}],
            "hero_info": [{"id": 1021, "uid": 1021, "name": "艾琳", "model": "ailin", "appraise": 4}]})");
        enter(
            R"({"role_name":"艾琳","level":60,"uid":"me","mod":"ailin","crystal":100,"kingwar":159,"server_time":1000})");
    }
    void info(const std::string& data) {
        client.reply("KingWar.getinfo", "{" + data + "}");
        client.step(.3);
    }
    void open(int door) {
        hub->kingWar->showKnightWarPanel(door);
        client.step();
    }
    static std::string racers(int count = 16) {
        std::string all;
        for (int i = 0; i < count; ++i)
            all += (i ? "," : "") + (R"({"uid":")" + (i == 3 ? "me" : "p" + std::to_string(i)) +
                                        R"(","role_name":"甲)" + std::to_string(i) + R"(","mod":"tobi"})");
        return R"("list":[)" + all + "]";
    }
    // The first of each pair wins, except in the second match of the first round.
    static std::string round(const std::string& name, const std::vector<std::string>& winners) {
        std::string all;
        for (size_t i = 0; i < winners.size(); ++i)
            all += (i ? "," : "") + (R"({"uid":")" + winners[i] + R"(","winner":)" +
                                        std::to_string(int(winners[i] == "me" && winners.size() > 2)) +
                                        R"(,"combatid":"c)" + winners[i] + "\"}");
        return "\"" + name + R"(":[)" + all + "]";
    }
    static std::string beforeFinal() {
        return racers() +
               R"(,"step":3,"cards":["1",2],"areaid":1,"star":4,"name":"灯火镇","events":[{"id":5,"cid":2}],)" +
               round("race1", {"p0", "me", "p4", "p6", "p8", "p10", "p12", "p14"}) + "," +
               round("race2", {"me", "p4", "p8", "p12"}) + "," + round("race3", {"me", "p8"});
    }
    void race(const std::string& data, const char* command = "KingWar.getRaceInfo") {
        client.reply(command, "{" + data + "}");
        client.step();
    }
    KnightWarPanel& panel() { return *hub->kingWar->knightWarPanel.get(); }
    template <class T> T& page() { return *panel().node().find(classNameOf<T>())->template get<T>(); }
    template <class T> static std::string classNameOf();
};
template <> std::string KingWar::classNameOf<KnightWarDuelPanel>() { return "KnightWarDuelPanel"; }
template <> std::string KingWar::classNameOf<KnightWarRewardPanel>() { return "KnightWarRewardPanel"; }
template <> std::string KingWar::classNameOf<KnightWarRankPanel>() { return "KnightWarRankPanel"; }
template <> std::string KingWar::classNameOf<KnightWarShopPanel>() { return "KnightWarShopPanel"; }

const std::string duel = "KnightWarPanel/KnightWarDuelPanel/", ranks = "KnightWarPanel/KnightWarRankPanel/";

TEST_F(KingWar, ThePageIsThatOfTheWarAndStaysWhereThePlayerIs) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":0,"round":12)");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarSignPanel"));
    EXPECT_EQ(Data->role->kingwar, 159 - 4) << "that was seen";
    info(R"("check":1)");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarLandPanel")) << "the war has gone on";
    Data->role->kingwar = 159;
    info(R"("check":1,"state":2)");
    EXPECT_EQ(client.text("KnightWarPanel/KnightWarLandPanel/doingTxt"), "已经到站");
    EXPECT_EQ(Data->role->kingwar, 159 - 4) << "so is what comes while one looks";
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn2");
    Data->role->kingwar = 8;
    info(R"("check":1)");
    EXPECT_EQ(Data->role->kingwar, 8) << "behind the other doors only what they were tapped for";
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn4");
    info(R"("check":2)");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarRankPanel"));
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn1");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarDuelPanel"));
    client.press("KnightWarPanel/KnightWarDoorsPanel/closeBtn");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarLandPanel")) << "behind the knock-out of a land lies its ranking";
    client.press("KnightWarPanel/KnightWarDoorsPanel/closeBtn");
    EXPECT_FALSE(hub->kingWar->knightWarPanel.loaded());
    open(KnightWarPanel::Rewards);
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarRewardPanel")) << "before the server has said a word";
}

TEST_F(KingWar, NothingIsShownOfTheWarBeforeTheServerHasToldIt) {
    open(KnightWarPanel::Rewards);
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn1");
    EXPECT_FALSE(client.shows("KnightWarPanel/KnightWarSignPanel"));
    info(R"("check":1)");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarLandPanel"));
}

// The coaches leave in 100 seconds. The second of two lands is chosen.
struct KingWarSignUp : KingWar {
    void SetUp() override {
        KingWar::SetUp();
        hub->kingWar->showKnightWarPanel();
        info(R"("check":0,"num1":100,"res1":"3:hero_1021:1","res2":"3:bread:1",)" + leaves(100));
        client.reply("KingWar.getAreaInfo",
            R"({"areaid":1,"lands":[{"star":7,"name":"甲","num":15},{"star":8,"name":"丙","num":16},{"name":"乙","num":25}]})");
        client.step();
    }
    static std::string leaves(int in) { return R"("apply_end_time":)" + std::to_string(Data->role->now() + in); }
    void signUp() {
        client.press(page + "signBtn");
        client.press("DialogManager/okBtn");
    }
    void lookAwayFor(double seconds) { // the panel is hidden, for example by a fight
        panel().setActive(false);
        client.step(seconds);
        panel().setActive(true);
        client.step();
    }
    const std::string sign = "KnightWarPanel/KnightWarSignPanel/", page = sign + "before/";
};

TEST_F(KingWarSignUp, OnlyWhatWasChosenIsSignedUpFor) {
    EXPECT_EQ(client.text(page + "btn1/numTxt"), "200人");
    EXPECT_EQ(client.text(page + "btn1/heroTxt"), "招牌英雄 艾琳");
    EXPECT_EQ(client.text(page + "btn2/heroTxt"), "") << "bread is no hero";
    EXPECT_EQ(client.text(page + "landTxt"), "乙 ★3") << "the highest";
    EXPECT_EQ(client.text(page + "countTxt"), "30 人抢 16 个座位");
    client.press(page + "items/#2");
    EXPECT_EQ(client.text(page + "countTxt"), "20 人抢 16 个座位") << "sixteen fill it";
    client.press(page + "items/#1");
    EXPECT_EQ(client.text(page + "countTxt"), "16 个座位，还有空位");
    signUp();
    EXPECT_EQ(asked(), R"(KingWar.apply {"areaid":1,"star":1})");
    client.hangUp();
    client.step(1);
    EXPECT_TRUE(client.shows(page + "signBtn")) << "nobody knows whether it arrived";
}

TEST_F(KingWarSignUp, WhoIsInTheCoachIsOnTheWayAlsoWhenNobodyLooks) {
    signUp();
    client.reply("KingWar.apply");
    client.step(.5);
    EXPECT_TRUE(client.shows(page + "signBtn")) << "it has not rolled away yet";
    client.press(page + "signBtn");
    EXPECT_FALSE(client.shows("DialogManager")) << "nobody signs up twice";
    lookAwayFor(0);
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarLandPanel"));
}

TEST_F(KingWarSignUp, TheCoachLeavesOnTimeAndComesBackForTheNextWar) {
    client.press(page + "signBtn");
    client.step(100.5);
    EXPECT_FALSE(client.shows("DialogManager")) << "there is nothing left to agree to";
    client.step(2);
    EXPECT_FALSE(client.shows(page + "signBtn"));
    EXPECT_TRUE(client.shows(sign + "after/lookBtn"));
    info(leaves(100));
    EXPECT_TRUE(client.shows(page + "signBtn"));
    lookAwayFor(101);
    EXPECT_TRUE(client.shows(sign + "after/lookBtn"));
}

TEST_F(KingWarSignUp, TheServerDecidesAboutTheLastMoment) {
    client.step(99);
    signUp();
    client.step(1.5);
    client.refuse("KingWar.apply", "车已经开走了");
    client.step(2);
    EXPECT_EQ(client.toasts().back(), "[FF3333]车已经开走了[-]");
    EXPECT_EQ(Data->of<KingWarData>().check, KingWarData::SignUp);
    EXPECT_TRUE(client.shows(sign + "after/lookBtn"));

    info(leaves(3));
    client.step(1);
    signUp();
    client.step(2.5);
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn4");
    client.reply("KingWar.apply");
    client.step();
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarRankPanel")) << "nobody is called away from there";
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn1");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarLandPanel")) << "it has left with the player";
}

TEST_F(KingWar, TheSixteenthHasTheLastSeat) {
    hub->kingWar->showKnightWarPanel();
    const std::string land = "KnightWarPanel/KnightWarLandPanel/";
    const std::string people =
        R"([{"rank":3,"cpi":900},{"rank":4,"cpi":800},{"rank":16,"cpi":70},{"rank":17,"cpi":60}])";
    for (auto [state, rank, told] : {std::tuple(1, 17, "第17名"), {2, 16, "第16名 有座"}, {2, 17, "第17名 没座"}}) {
        info(R"("check":1,"state":)" + std::to_string(state));
        client.reply("KingWar.getLandInfo",
            R"({"areaid":1,"star":3,"rank":)" + std::to_string(rank) + R"(,"list":)" + people + "}");
        client.step();
        EXPECT_EQ(client.text(land + "resultTxt"), told);
    }
    EXPECT_EQ(client.numbers(land + "scrollView"), "900 4 800 16 70 16 17 60") << "the first three have medals";
}

TEST_F(KingWar, EachRaceShowsItsOwnRacers) {
    open(KnightWarPanel::Emperor);
    race(beforeFinal(), "KingWar.getEmperorRaceInfo");
    EXPECT_EQ(client.text(duel + "leftPlayer1/heroNameTxt"), "甲0");
    info(R"("check":2)");
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn1");
    client.step();
    EXPECT_EQ(client.text(duel + "leftPlayer1/heroNameTxt"), "待定") << "those were of the other race";
    race(beforeFinal(), "KingWar.getEmperorRaceInfo"); // a late answer
    EXPECT_EQ(client.text(duel + "leftPlayer1/heroNameTxt"), "待定");
    race(beforeFinal());
    EXPECT_EQ(client.text(duel + "leftTeam/heroNameTxt"), "甲3");
    EXPECT_EQ(client.text(duel + "rightTeam/heroNameTxt"), "甲8");
    auto& lines = *page<KnightWarDuelPanel>().bracket;
    EXPECT_EQ(lines.lineOf(2, 0).way, Bracket::Own);
    EXPECT_EQ(lines.lineOf(2, 2).way, Bracket::Rival);
    EXPECT_EQ(lines.lineOf(0, 2).way, Bracket::Lost);
    client.press(duel + "bracket/bo31");
    EXPECT_EQ(asked(), R"(Arena.combatlog {"id":"cme"})");
}

TEST_F(KingWar, TheWayBackFromTheLastRaceLeadsToTheNextCoach) {
    hub->kingWar->showKnightWarPanel();
    for (auto [check, page] : {std::pair(0, "KnightWarSignPanel"), {2, "KnightWarLandPanel"}}) {
        info(R"("check":)" + std::to_string(check));
        hub->kingWar->knightWarPanel->showDuelPanel(KingWarData::AreaRace);
        client.press("KnightWarPanel/KnightWarDoorsPanel/closeBtn");
        EXPECT_TRUE(client.shows("KnightWarPanel/" + std::string(page))) << check;
    }
}

TEST_F(KingWar, ARoundThatComesLateIsAskedForAgain) {
    open(KnightWarPanel::Race);
    info(R"("check":2,"state":2,"apply_end_time":)" + std::to_string(Data->role->now()));
    race(racers() + R"(,"step":0)");
    EXPECT_TRUE(client.shows(duel + "nextTxt"));
    client.step(5);
    const int64_t first = sent("KingWar.getRaceInfo");
    race(racers() + R"(,"step":0)");
    client.step(6);
    EXPECT_EQ(sent("KingWar.getRaceInfo"), first + 1);
    race(racers() + R"(,"step":4)");
    EXPECT_FALSE(client.shows(duel + "nextTxt"));
}

TEST_F(KingWar, WhoWonSinceTheLastLookIsCrownedBeforeThePlayer) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":2,"round":13)");
    race(beforeFinal());
    const Sprite& laurel = *page<KnightWarDuelPanel>().winSign;
    std::string decided = beforeFinal() + "," + round("race4", {"me"});
    decided.replace(decided.find(R"("step":3)"), 8, R"("step":4)");
    race(decided);
    EXPECT_FALSE(laurel.isActive());
    client.step(2);
    EXPECT_TRUE(laurel.isActive());
    race(decided);
    EXPECT_TRUE(laurel.isActive()) << "that is no news";

    info(R"("check":0)"); // the player has not signed up for this war
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn2");
    race(decided, "KingWar.getEmperorRaceInfo");
    EXPECT_EQ(client.numbers(duel + "roundTxt"), "13");
}

TEST_F(KingWar, ACardCountsWhereverItsRacerIsSeen) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":2)");
    race(beforeFinal());
    client.press(duel + "rightTeam");
    client.step(.3);
    client.press(duel + "rightTeam/menu/atkBtn");
    client.step(.3);
    client.press(duel + "KnightWarCardOKPanel/okBtn");
    EXPECT_EQ(asked(), R"(KingWar.card {"type":1,"uid":"p8","evid":0})");
    client.reply("KingWar.card", R"({"cards":[2],"uid":"p8","good":4,"bad":0,"evid":0,"cardid":1})");
    client.step(1);
    EXPECT_EQ(client.toasts().back(), "[00FF00]士气");
    EXPECT_EQ(client.text(duel + "rightTeam/goodTxt"), "4");
    EXPECT_EQ(client.text(duel + "rightPlayer1/goodTxt"), "4");
    EXPECT_EQ(client.text(duel + "restTxt"), "手里还有 1 张");

    client.press(duel + "scrollView/#1/card");
    client.reply("KingWar.event", R"({"type":1,"id":5,"uid":"p0","cid":2,"role_name":"乙","mod":"tobi"})");
    client.step(.3);
    client.press(duel + "KnightWarEventPanel/answerBtn");
    client.step(.3);
    client.press(duel + "KnightWarCardOKPanel/okBtn");
    EXPECT_EQ(asked(), R"(KingWar.card {"type":1,"uid":"p0","evid":5})");
    client.reply("KingWar.card", R"({"cards":[],"uid":"p0","good":0,"bad":1,"evid":5,"cardid":2})");
    client.step(1);
    EXPECT_EQ(page<KnightWarDuelPanel>().scrollView->Length(), 0);

    race(beforeFinal());
    client.press(duel + "scrollView/#1/card");
    client.reply("KingWar.event", R"({"type":1,"id":5,"cid":2})");
    client.step(.3);
    client.press(duel + "KnightWarEventPanel/delBtn");
    EXPECT_EQ(asked(), R"(KingWar.delEvent {"type":1,"id":5})");
    client.reply("KingWar.delEvent", R"({"id":5})");
    EXPECT_EQ(page<KnightWarDuelPanel>().scrollView->Length(), 0);

    race(beforeFinal());
    client.press(duel + "scrollView/#1/card");
    client.reply("KingWar.event", R"({"type":1,"id":5,"cid":2})");
    client.step(.3);
    EXPECT_TRUE(client.shows(duel + "KnightWarEventPanel"));
    race(racers() + R"(,"step":0,"areaid":1,"star":4,"name":"灯火镇")");
    EXPECT_FALSE(client.shows(duel + "KnightWarEventPanel")) << "it has ended with its race";
}

TEST_F(KingWar, ACardChangesOnlyTheRaceInWhichItWasPlayed) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":2)");
    race(beforeFinal());
    client.press(duel + "rightTeam");
    client.step(.3);
    client.press(duel + "rightTeam/menu/atkBtn");
    client.step(.3);
    client.press(duel + "KnightWarCardOKPanel/okBtn");
    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn2");
    race(beforeFinal(), "KingWar.getEmperorRaceInfo");
    client.reply("KingWar.card", R"({"cards":[],"uid":"p8","good":4,"bad":0,"evid":0,"cardid":1})");
    EXPECT_EQ(client.text(duel + "restTxt"), "手里还有 2 张");
}

TEST_F(KingWar, AnAnswerOpensNoWindowBehindAnotherDoor) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":2)");
    race(beforeFinal());
    const std::string doors = "KnightWarPanel/KnightWarDoorsPanel/";
    for (auto [button, command, window] : {std::tuple("scrollView/#1/card", "KingWar.event", "KnightWarEventPanel"),
             {"rankRewardBtn", "KingWar.getLandRes", "KnightWarDuelRewardPanel"}}) {
        client.press(duel + button);
        client.press(doors + "bottomBtn3");
        client.reply(command, R"({"type":1,"id":5,"cid":2})");
        client.press(doors + "bottomBtn1");
        client.step(.3);
        EXPECT_FALSE(client.shows(duel + window));
    }
}

TEST_F(KingWar, WhatIsOddInARaceIsLeftOut) {
    hub->kingWar->showKnightWarPanel();
    info(R"("check":2)");
    race(racers(17) + R"(,"step":9,"cards":[99],)" + round("race1", {"nobody", "p2", "", "", "", "", "", "", "p1"}) +
         R"(,"race4":[{"uid":"p0"}])");
    EXPECT_EQ(client.errors().size(), 3u) << "a racer, a match, and a winner";
    race(racers(15) + R"(,"events":[{"id":1,"cid":99}])");
    EXPECT_EQ(client.text(duel + "rightPlayer8/heroNameTxt"), "空位");
    EXPECT_EQ(client.errors().size(), 1u);
    client.press("KnightWarPanel/KnightWarDoorsPanel/closeBtn");
}

TEST_F(KingWar, EachRankingLightsThePlayersOwnRow) {
    open(KnightWarPanel::Ranks);
    struct {
        const char *tab, *command, *data, *told;
    } cases[] = {
        {"btn1", "KingWar.areaRank",
            R"({"areaid":1,"rank":3,"star":5,"union_name":"灯塔","list":[{"rank":1,"star":9},{"rank":2},{"rank":3,"star":5,"cpi":77}]})",
            "5 3"},
        {"btn4", "KingWar.emperorRank", R"({"rank":3,"list":[{"rank":1},{"rank":2},{"rank":3,"cpi":77}]})", "3"},
        {"btn5", "KingWar.roleRank",
            R"({"rank":3,"list":[{"rank":1,"uid":"a"},{"rank":2,"uid":"b"},{"rank":3,"uid":"me","cpi":77}]})", "3"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.command);
        client.press(ranks + c.tab);
        client.reply(c.command, c.data);
        client.step(.2);
        for (int row : {0, 1, 2})
            EXPECT_EQ(page<KnightWarRankPanel>().scrollView->row(row)->node().dress.look,
                row == 2 ? "paperGold" : "paper");
        EXPECT_EQ(client.numbers(ranks + "knightsTxt"), c.told);
    }
}

TEST_F(KingWar, AClaimIsThatOfItsOwnRanking) {
    open(KnightWarPanel::Ranks);
    auto area = [&](int id, const char* order) {
        client.reply("KingWar.areaRank", R"({"areaid":)" + std::to_string(id) +
                                             R"(,"rank":2,"state":1,"union_name":")" + order +
                                             R"(","list":[{"rank":1,"union_id":"7"},{"rank":2}]})");
        client.step(.2);
    };
    area(1, "灯塔");
    client.press(ranks + "occupyBtn");
    area(1, "灯塔");
    client.reply("KingWar.getAreaRes",
        R"({"list":[{"start_rank":"1","end_rank":"1","res":"3:bread:9"},{"start_rank":"2","end_rank":"2","res":"3:bread:4"},{"start_rank":"3","end_rank":"5","res":"3:bread:1"},
            {"start_rank":"x","end_rank":"5"}]})");
    client.step(.5);
    EXPECT_EQ(client.errors().size(), 1u) << "a band that is no number";
    EXPECT_EQ(client.numbers(ranks + "KnightWarAreaRankRewardPanel"), "2 1 9 2 4 3-5 1");
    client.press(ranks + "KnightWarAreaRankRewardPanel/decree/btnGetReward");
    EXPECT_EQ(asked(), R"(KingWar.fetchAreaRes {"areaid":1})");
    client.press(ranks + "btn2");
    client.reply("KingWar.fetchAreaRes");
    client.step();
    EXPECT_EQ(Data->role->kingwar & (16 | 128), 128) << "the flag of the first area is out, that of the crown stays";
    area(2, "");
    EXPECT_EQ(client.text(ranks + "knightsTxt"), "榜上没有你的骑士团");

    client.press(ranks + "btn4");
    client.reply("KingWar.emperorRank", R"({"rank":5,"state":1,"list":[{"rank":5}]})");
    client.press(ranks + "occupyBtn");
    client.reply("KingWar.emperorRank", R"({"rank":5,"state":1,"list":[{"rank":5}]})");
    client.reply("KingWar.getEmperorRes", R"({"list":[]})");
    client.step(.5);
    const std::string decree = ranks + "KnightWarAreaRankRewardPanel/decree/";
    EXPECT_EQ(client.text(decree + "rewardTxt"), "奖励可以领取了") << "whatever the area was that was seen last";
    client.press(decree + "btnGetReward");
    client.reply("KingWar.fetchEmperorRes");
    client.step();
    EXPECT_EQ(client.text(decree + "rewardTxt"), "奖励已经领取");
    info(R"("check":2)");
    client.reply("KingWar.emperorRank", R"({"rank":1,"state":1,"list":[{"rank":1}]})");
    client.step();
    EXPECT_EQ(client.text(decree + "rewardTxt"), "奖励可以领取了") << "the war has gone on";
}

TEST_F(KingWar, CrystalsComeOnceADayAndAreSpentInTheWardrobe) {
    open(KnightWarPanel::Rewards);
    client.reply("KingWar.gift", R"({"done":0,"rate":15,"daily":[{"name":"周卡","state":1,"rate":15}],
        "luckcard":[{"id":1,"state":2},{"id":2,"state":1,"res":"3:bread:1"},{"id":3,"state":0},{"id":4,"state":1}],
        "exchange":[{"id":9,"req":"2:gold:1","res":"2:crystal:5","num":7,"max":3},
            {"id":10,"req":"2:gold:1","res":"2:crystal:60","num":2,"max":3}]})");
    client.step(.3);
    const std::string rewards = "KnightWarPanel/KnightWarRewardPanel/";
    EXPECT_EQ(client.text(rewards + "numberTxt"), "250+37.5");
    EXPECT_EQ(client.text(rewards + "card3/freTxt"), "幸运签 2/3");
    for (int card : {2, 3}) {
        const std::string text = client.at(rewards + "card" + std::to_string(card) + "/freTxt").get<Label>()->text();
        EXPECT_EQ(text.find(StringUtil::inked(true, "2")) != text.npos, card == 2) << "two are enough for the second";
    }
    client.press(rewards + "exchangeBtn");
    EXPECT_EQ(client.numbers(rewards + "KnightWarExchangePanel"), "1 0/3 5 0/1 1/3 60");
    client.press(rewards + "KnightWarExchangePanel/scrollView/#2/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(KingWar.goldExchange {"id":10})") << "the server says that there are no diamonds";
    client.reply("KingWar.goldExchange", R"({"id":10,"num":3})");
    client.step();
    EXPECT_EQ(client.numbers(rewards + "KnightWarExchangePanel"), "1 0/3 5 1 0/3 60");
    client.press(rewards + "KnightWarExchangePanel/closeBtn");
    client.press(rewards + "card2");
    EXPECT_EQ(asked(), R"(KingWar.luckCardGift {"id":2})");
    client.reply("KingWar.luckCardGift", R"({"id":2})");
    EXPECT_TRUE(client.shows(rewards + "card2/receivedTxt"));
    client.press(rewards + "receiveBtn");
    client.reply("KingWar.dailyGift", "{}", R"({"crystal":387})");
    client.step(3);
    EXPECT_EQ(client.text(rewards + "numTxt"), "387");
    EXPECT_FALSE(page<KnightWarRewardPanel>().receiveBtn->enabled);

    client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn5");
    client.step(.3);
    EXPECT_EQ(client.errors().size(), 2u) << "a row that sells nothing: its text is damaged, too";
    EXPECT_EQ(client.numbers("KnightWarPanel/KnightWarShopPanel"), "387 60 2 60")
        << "held, its price twice, and how many";
    client.press("KnightWarPanel/KnightWarShopPanel/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(KingWar.exchange {"id":1})");
    client.reply("KingWar.exchange", "{}", R"({"crystal":27})");
    client.step(1);
    client.press("KnightWarPanel/KnightWarShopPanel/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(KingWar.exchange {"id":1})") << "the server says what is missing";
    client.press("KnightWarPanel/KnightWarShopPanel/addBtn");
    EXPECT_TRUE(client.shows("KnightWarPanel/KnightWarRewardPanel"));
}

TEST_F(KingWar, OnEachVisitTheWholeWardrobeCanBeReached) {
    std::string goods;
    for (int id = 1; id <= 11; ++id)
        goods += (id > 1 ? "," : "") + (R"({"id":)" + std::to_string(id) + R"(,"res":"3:bread:2","req":"3:bread:1"})");
    design(R"({"item_info":[{"id":"bread","type":5}],"kingwar_crystal_exchange":[)" + goods + "]}");
    open(KnightWarPanel::Shop);
    auto& rails = *page<KnightWarShopPanel>().scrollView;
    for (auto* visit : {"first", "second"}) {
        const float edge = rails.node().size.x / 2;
        EXPECT_GT(rails.rows().front()->node().rest().x, -edge) << visit;
        rails.moveTo(rails.room());
        EXPECT_LT(rails.rows().back()->node().rest().x, edge) << visit;
        client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn4");
        client.press("KnightWarPanel/KnightWarDoorsPanel/bottomBtn5");
    }
}

} // namespace
