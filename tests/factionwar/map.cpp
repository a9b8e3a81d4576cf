// The map of the factions' war: what it computes from the server's numbers, and how a city is entered.
#include "PracticeTest.h"
#include "core/popups/TipsManager.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "hub/HubTest.h"

namespace {

struct FactionWars : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "act_league_war_time", "value": "12:00-13:00,20:00-21:00"},
                {"name": "league_war_plunder_time", "value": "12:30-13:00,20:30-21:00"},
                {"name": "league_war_balance_time", "value": "13:00,21:00"},
                {"name": "league_war_endorse_time", "value": "11:30,19:30"},
                {"name": "league_war_endorse_battle_num", "value": "3"},
                {"name": "league_war_default_des", "value": "旗帜所指"},
                {"name": "league_war_auto_level", "value": "20"},
                {"name": "league_war_level_recover", "value": "3"},
                {"name": "league_select_res", "value": "2:gold:100"}],
            "league_info": [{"id": 1, "name": "晨光王国"}, {"id": 2, "name": "赤炎军团"},
                {"id": 3, "name": "银月议会"}],
            "league_war_glory": [{"id": 1, "name": "卫士3"}],
            "league_war_bonus_pay": [{"num": 1, "bonus_rate": 120}],
            "league_war_city": [{"id": 1, "name": "甲", "old_faction": 1, "faction_bonus": 20, "area": 1},
                {"id": 2, "name": "乙", "old_faction": 2, "faction_bonus": 10, "area": 1},
                {"id": 3, "name": "丙", "old_faction": 1, "faction_bonus": 10, "area": 4},
                {"id": 900, "name": "没有地方", "old_faction": 3, "area": 1}]})");
    }
    void open(int faction) {
        enter(
            R"({"role_name":"艾琳","uid":"9","level":28,"glory_level":1,"league_id":)" + std::to_string(faction) + "}");
        hub->factionWar->showLeagueWar();
    }
    void told(const std::string& more = "") {
        client.reply("League.getWarInfo",
            R"({"map": [{"id": 2, "status": 1, "defend": 2, "attack": 3, "defend_kill": "1", "attack_kill": "3", "end_time": 1999999999},
                {"id": 1, "status": 1, "defend": 1, "attack": 2, "defend_kill": "5", "attack_kill": "5"}, {"id": 3, "status": 0, "defend": 1}],
                "name1": "晨光", "name2": "赤炎", "name3": "银月", "longname2": "赤炎军团", "longname3": "银月议会")" +
                more + "}");
    }
    LeagueWar& map() { return *hub->factionWar->leagueWar.get(); }
};

TEST_F(FactionWars, SharesFollowTheKillsAndTheBonusOfWhoIsAtHome) {
    struct Case {
        int city, defend;
        std::string kills, attacks;
        int defended, attacked;
    };
    for (auto& c : {Case{1, 1, "5", "5", 60, 40}, {3, 1, "1", "3", 32, 68}, {3, 1, "3", "1", 78, 22},
             {1, 3, "5", "5", 40, 60}, {1, 1, "0", "0", 0, 100}, {1, 3, "", "", 100, 0}, {1, 1, "many", "-4", 0, 100},
             {1, 1, "99999999999999999999", "5", 20, 80}}) {
        SCOPED_TRACE(c.kills + ":" + c.attacks);
        LeagueWarData war;
        war.initData(
            boost::json::parse(R"({"map": [{"id": )" + std::to_string(c.city) +
                               R"(, "status": 1, "attack": 2, "defend": )" + std::to_string(c.defend) +
                               R"(, "defend_kill": ")" + c.kills + R"(", "attack_kill": ")" + c.attacks + "\"}]}"));
        war.init();
        ASSERT_EQ(war.battleList.size(), 1u);
        EXPECT_EQ(war.battleList[0].defend_per, c.defended);
        EXPECT_EQ(war.battleList[0].attack_per, c.attacked);
    }
}

TEST_F(FactionWars, TheMapTellsWhoHoldsWhat) {
    open(1);
    told(R"(, "owner_name": "老[ff0000]周", "war": "[b]冲)" + std::string(10000, 'x') + R"(")");
    EXPECT_EQ(client.text("perTxt1") + client.text("perTxt2") + client.text("perTxt3"), "67%33%0%");
    EXPECT_EQ(Data->of<LeagueWarData>().mapList.front().id, 1);
    EXPECT_EQ(Data->of<LeagueWarData>().battleList.front().id, 2) << "as the server tells them";
    EXPECT_TRUE(client.shows("point2/fightSign"));
    EXPECT_FALSE(client.shows("point3/clickSign")) << "it is quiet";
    EXPECT_FALSE(client.shows("point4")) << "nobody has told of it";
    EXPECT_EQ(client.text("sloganTxt").substr(0, 6), "[b]冲");
    client.process.arrange();
    EXPECT_LT(client.at("sloganTxt").get<Label>()->cut.size(), 200u) << "as much as there is room for";
    EXPECT_EQ(client.text("box1/grade1Txt") + client.text("box1/grade2Txt"), "卫士3级");
    for (int level : {19, 20}) {
        Data->role->level = level;
        told();
        EXPECT_EQ(client.shows("hangBtn"), level == 20) << "the automatic war";
    }

    told(R"(, "name2": "余烬")");
    client.press("box2");
    client.reply("League.getCityInfo");
    EXPECT_EQ(client.text("cityPanel/btn2/btnTxt"), "余烬") << "as its king has named it";
    client.press("cityPanel/btn3");
    client.reply("Role.loginr"); // a claim may be lost, so it is asked again
    client.reply("League.getCityInfo");
    EXPECT_EQ(map().cityPanel->btn.chosen(), 2) << "nobody has turned the page";
    client.reply("Role.loginr");
    client.press("cityPanel/closeBtn");
    client.reply("League.getCityInfo");
    EXPECT_FALSE(client.shows("cityPanel"));

    client.reply("League.getWarInfo", R"({"map": [{"id": 900, "defend": 3}, {"id": 3, "defend": 7}]})");
    EXPECT_EQ(client.text("perTxt3"), "50%");
    client.reply("League.getWarInfo", R"({"map": []})");
    EXPECT_EQ(client.text("perTxt1"), "0%");
    client.reply("League.getWarInfo", R"({"map": [{"id": 77, "status": 1}]})");
    EXPECT_EQ(client.errors().size(), 1u) << "there is no such city";
    client.press("returnBtn");
    EXPECT_FALSE(hub->factionWar->leagueWar.loaded());
}

TEST_F(FactionWars, ACityIsEnteredOnTheSideThatWasChosenForIt) {
    open(3);
    told();
    client.press("point2/clickSign");
    client.press("point1/clickSign");
    EXPECT_EQ(asked(), R"(League.getEnterInfo {"id":2})") << "the first one counts";
    client.reply("League.getEnterInfo", R"({"league": 0})");
    EXPECT_EQ(asked(), R"(League.enterWar {"id":2,"league":3})") << "the own faction attacks there";
    client.press("point1/clickSign");
    EXPECT_EQ(sent("League.getEnterInfo"), 1);
    client.refuse("League.enterWar", "no");

    client.press("point1/clickSign");
    client.reply("League.getEnterInfo", R"({"league": 2})");
    EXPECT_EQ(asked(), R"(League.enterWar {"id":1,"league":2})") << "the player helps them already";
    client.refuse("League.enterWar", "no");

    client.press("point1/clickSign");
    client.reply("League.getEnterInfo");
    EXPECT_EQ(client.text("fightOKPanel/side1/txt1"), "赤炎军团");
    client.reply("League.getWarInfo", R"({"map": [{"id": 1, "defend": 2}]})");
    EXPECT_FALSE(client.shows("fightOKPanel")) << "that fight is over";
    told();
    client.press("point1/clickSign");
    client.reply("League.getEnterInfo");
    client.press("fightOKPanel/side2/btn2");
    EXPECT_EQ(asked(), R"(League.enterWar {"id":1,"league":1})");
    client.refuse("League.enterWar", "no");

    told(R"(, "auto": 1)");
    client.press("point1/clickSign");
    EXPECT_EQ(client.toasts().back(), "自动作战进行中，先把它停下来");
}

TEST_F(FactionWars, TheListHasADoorToEachSide) {
    open(1);
    told();
    client.press("fightBtn");
    client.reply("League.getWarList");
    auto& list = *map().warListPanel->list;
    ASSERT_EQ(list.Length(), 2);
    EXPECT_TRUE(list.rows()[0]->atkBtn1->enabled && list.rows()[0]->atkBtn2->enabled) << "others fight there";
    EXPECT_FALSE(list.rows()[1]->atkBtn1->enabled) << "the own faction defends this one";
    EXPECT_EQ(asked(), "League.getWarInfo");
    client.reply("League.getWarInfo", R"({"map": [{"id": 1, "status": 1, "defend": 1, "attack": 2}]})");
    ASSERT_EQ(list.Length(), 1) << "as it stands by now";
    list.rows()[0]->atkBtn2->tap();
    EXPECT_EQ(asked(), R"(League.enterWar {"id":1,"league":1})");
}

TEST_F(FactionWars, HoursAreCountedFromTheStartOfTheWarsDay) {
    open(1);
    struct Case {
        int hour, minute, reset; // hours until the reset
        std::string says;
    };
    for (auto& c : {Case{11, 0, 10, "12:00 开战"}, {12, 30, 10, ""}, {13, 0, 10, ""}, {15, 0, 10, "20:00 开战"},
             {20, 0, 10, ""}, {21, 30, 10, "明天 12:00 开战"}, {21, 30, 48, "休战，下一场 12:00 开战"}}) {
        const int now = 1716134400, at = now + c.hour * 3600 + c.minute * 60;
        told(R"(, "pos": 1, "today_time": )" + std::to_string(now) + R"(, "server_time": )" + std::to_string(at) +
             R"(, "reset_time": )" + std::to_string(at + c.reset * 3600));
        EXPECT_EQ(client.shows("tipTxt") ? client.text("tipTxt") : "", c.says) << c.hour;
        EXPECT_EQ(client.shows("roundTxt"), c.says.empty()) << "it isn't the round that comes";
    }
    const int later = 1716134400 + 90 * 60; // the war's day can begin at any hour
    told(R"(, "today_time": )" + std::to_string(later) + R"(, "server_time": )" + std::to_string(later + 15 * 3600) +
         R"(, "reset_time": )" + std::to_string(later + 24 * 3600));
    EXPECT_EQ(client.text("tipTxt"), "21:30 开战");
    told(R"(, "today_time": )" + std::to_string(later) + R"(, "server_time": )" + std::to_string(later - 600) +
         R"(, "reset_time": )" + std::to_string(later));
    EXPECT_EQ(client.text("tipTxt"), "13:30 开战") << "on the same day, though that of the war has yet to begin";

    const long before = sent("League.getWarInfo");
    told(R"(, "reset_time": 1999999999, "today_time": )" + std::to_string(Data->role->now() - 13 * 3600 + 5));
    client.step(3);
    EXPECT_EQ(sent("League.getWarInfo"), before);
    client.step(4);
    EXPECT_EQ(sent("League.getWarInfo"), before + 1) << "the round has ended";
}

TEST_F(FactionWars, WhatHasChangedHandsIsSeenAfterTheReport) {
    open(1);
    told();
    client.reply("League.warClose", R"({"next": "20:00", "reports": [{"id": 1, "attack": 2, "defend": 1, "win": 1}]})");
    client.step(.5);
    EXPECT_EQ(asked(), "League.getWarInfo");
    client.reply("League.getWarInfo", R"({"map": [{"id": 1, "defend": 2}, {"id": 2, "defend": 2}]})");
    client.step(2);
    EXPECT_FALSE(client.shows("point1/glow")) << "the report lies over it";
    map().endPanel->setActive(false);
    client.step(1.1);
    EXPECT_TRUE(client.shows("point1/glow"));
    EXPECT_FALSE(client.shows("point2/glow"));
    client.step(2);
    EXPECT_FALSE(client.shows("point1/glow"));
}

TEST_F(FactionWars, WhatIsSaidDuringAFightIsToldAfterIt) {
    open(1);
    told();
    map().setActive(false); // hidden by a fight
    client.reply("League.gloryUp", R"({"res": ""})");
    client.reply("League.warClose", R"({"next": "20:00"})");
    map().setActive(true);
    client.step(2.5);
    EXPECT_TRUE(client.shows("gradeUpPanel"));
    EXPECT_TRUE(client.shows("endPanel"));

    for (const bool runs : {true, false}) {
        map().endPanel->setActive(false);
        map().setActive(false); // the player has left
        client.reply("League.warClose", R"({"next": "20:00"})");
        client.step(1);
        map().setActive(true);
        runs ? told() : client.reply("League.getWarInfo", R"({"map": []})");
        EXPECT_NE(client.shows("endPanel"), runs) << "it names the hour of the next round";
    }
}

TEST_F(FactionWars, WhatIsRefusedDoesNotCount) {
    open(1);
    told(R"(, "agree": 1, "pos": 1, "today_time": 1716134400, "reset_time": 1999999999, "owner_id": "9")");
    client.press("goodBtn");
    client.refuse("League.agree", "no");
    EXPECT_TRUE(map().goodBtn->enabled);
    client.press("goodBtn");
    client.reply("League.agree", R"({"num": 4})");
    EXPECT_FALSE(map().goodBtn->enabled);
    EXPECT_EQ(client.text("goodTxt"), "19:30 再来");
    EXPECT_EQ(Data->of<LeagueWarData>().num, 4);

    client.press("editBtn");
    map().talkTxt->set("为了早餐");
    client.press("editBtn");
    EXPECT_EQ(asked(), R"(League.modifyWar {"war":"为了早餐"})");
    client.refuse("League.modifyWar", "no");
    EXPECT_TRUE(map().talkTxt->isActive());
    EXPECT_EQ(map().talkTxt->text(), "为了早餐") << "it can be changed and sent again";
    map().talkTxt->onSubmit("为了早餐");
    client.reply("League.modifyWar");
    EXPECT_FALSE(map().talkTxt->isActive());
}

TEST_F(FactionWars, WhoHasNoFactionChoosesOneFirst) {
    open(0);
    EXPECT_TRUE(client.shows("LeagueSelectPanel"));
    EXPECT_FALSE(client.shows("LeagueWar"));
}

struct PracticeFactionWar : PracticeTest {};

TEST_F(PracticeFactionWar, RoundsFollowEachOtherAndCitiesChangeHands) {
    enter(9);
    expect({
        {"League.getWarInfo", {}, "data.map.3.status", "1"},
        {"League.getEnterInfo", {{"id", 10}}, "data.league", "0"},
        {"League.enterWar", {{"id", 3}, {"league", 1}}, "error", "这座城市的战斗已经结束了"},
        {"League.enterWar", {{"id", 10}, {"league", 1}}, "error", "只能帮助交战的一方"},
        {"League.enterWar", {{"id", 10}, {"league", 3}}, "data.city.id", "10"},
        {"League.getEnterInfo", {{"id", 10}}, "data.league", "3"},
        {"League.agree", {}, "data.num", "4"},
        {"League.agree", {}, "error", "下一轮再来助威吧"},
        {"League.cityAward", {{"h", 1}}, "error", ""},
        {"League.cityAward", {{"h", 1}}, "error", "already_got"},
    });
    auto left = [&] { // seconds until the current round ends
        ask("League.getWarInfo", {}, "");
        return std::stoi(at(last, "data.map.3.end_time")) - std::stoi(at(last, "data.server_time")) + 1;
    };
    const std::string claimed = ask("League.getCityInfo", {}, "data.res.c1.h1");
    practice->pass(left());
    expect({
        {"League.getCityInfo", {}, "data.res.c1.h1", claimed},
        {"League.getWarInfo", {}, "data.map.3.status", "0"},
        {"League.getWarInfo", {}, "data.city_tips", "1"}, // the second reward waits
        {"League.getWarInfo", {}, "data.map.18.defend", "1"},
        {"League.enterWar", {{"id", 10}, {"league", 3}}, "error", "这座城市的战斗已经结束了"},
    });
    practice->pass(301);
    EXPECT_NE(ask("League.getWarInfo", {}, "data.map").find(R"("status":1)"), std::string::npos) << "the next round";

    practice->pass(left());
    practice->pass(1500); // nobody asks during the third round
    std::vector<std::string> reports;
    while (reports.size() < 2) {
        const JsonValue said = visitor->receive();
        ASSERT_FALSE(said.is_null());
        if (at(said, "m") == "warClose") reports.push_back(at(said, "data.reports"));
    }
    EXPECT_NE(reports[1], "[]") << "others have fought";
}

TEST_F(PracticeFactionWar, CitiesGoBackToTheirFactionsWhenTheMapSaysSo) {
    enter(9);
    const int reset = std::stoi(ask("League.getWarInfo", {}, "data.reset_time"));
    practice->pass(reset - std::stoi(at(last, "data.server_time")) + 1);
    ask("League.getWarInfo", {}, "");
    for (Json city : Json(last)["data"]["map"]) {
        const int id = city["id"].number(), home = id <= 7 ? 1 : id <= 13 ? 2 : 3;
        if (!city["attack"].number()) EXPECT_EQ(city["defend"].number(), home) << id;
    }
}

TEST_F(PracticeFactionWar, WhoStaysAtHomeIsNotRewardedAgain) {
    enter(9);
    ask("League.getWarInfo", {}, "");
    constexpr int day = 2 * (1200 + 300); // length of the war's day, in seconds
    for (int days = 1; days <= 3; ++days) {
        practice->pass(day);
        int letters = 0;
        const JsonValue told = visitor->ask("RoleEmail.getlist");
        for (Json letter : Json(told)["data"]["list"])
            letters += letter["title"].text() == "阵营战的奖励";
        EXPECT_EQ(letters, 1) << days;
    }
}

} // namespace
