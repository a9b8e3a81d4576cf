// The battlefield of a city: the players on it, blows, and the practice side's answers.
#include "PracticeTest.h"
#include "battle/BattleHub.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "hub/HubTest.h"
#include "items/BagData.h"

namespace {

struct Siege : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "super_kill_max", "value": "10"}, {"name": "league_war_default_des", "value": "-"},
                {"name": "league_war_auto_level", "value": "40"}, {"name": "league_attack_movie", "value": "wind"},
                {"name": "league_clutch_attack_movie", "value": "fire"},
                {"name": "league_war_life_item", "value": "war_flag"},
                {"name": "league_war_add_morale_item_id", "value": "war_horn"},
                {"name": "league_war_add_morale_pay", "value": "2:gold:10"},
                {"name": "league_war_plunder_time", "value": "12:00-13:00,20:00-21:00"},
                {"name": "act_league_war_time", "value": "12:00-13:00,20:00-21:00"},
                {"name": "league_war_endorse_time", "value": "12:00,19:30"},
                {"name": "league_war_balance_time", "value": "13:00,21:00"}],
            "league_info": [{"id": 1, "name": "晨光王国", "short_name": "晨光"},
                {"id": 2, "name": "赤炎军团", "short_name": "赤炎"},
                {"id": 3, "name": "银月议会", "short_name": "银月"}],
            "league_war_city": [{"id": 4, "name": "晨钟堡", "old_faction": 1, "area": 3, "faction_bonus": 20, "battle_bg": "1"},
                {"id": 5, "name": "风车村", "old_faction": 1, "area": 1, "faction_bonus": 10, "battle_bg": "2"}],
            "league_war_life": [{"num": 2, "req": "2:gold:40", "buy_num": "3:war_flag:2"},
                {"num": 1, "req": "2:gold:20", "buy_num": "3:war_flag:1"}],
            "league_war_event": [{"id": 1, "desc": "谁在敲门？", "type_success": 4, "type_fail": 4, "rate_success": 50}],
            "vip": [{"level": 1, "league_war_life": 3}],
            "league_war_glory": [{"id": 1, "name": "新兵1"}, {"id": 2, "name": "新兵2", "glory_num": 700}],
            "item_info": [{"id": "war_flag", "name": "军旗", "icon": "flag_war", "type": 5},
                {"id": "coin", "name": "金币", "icon": "coin", "type": 7},
                {"id": "gold", "name": "钻石", "icon": "gem", "type": 7}]})");
        HubTest::enter(
            R"({"role_name":"艾琳","level":50,"uid":"me","league_id":2,"mod":"tobi","gold":500,"vip":1,"glory_level":1,"glory":60,"server_time":1000})");
        hub->factionWar->showLeagueWar();
        client.reply("League.getWarInfo", R"({"map": []})");
    }
    LeagueWarData& war() { return Data->of<LeagueWarData>(); }
    LeagueBattleWar& field() { return *hub->factionWar->leagueWar->battleWar; }
    std::string at(const std::string& path) { return client.text("battlePanel/" + path); }

    static std::string city(int id, const std::string& kills = R"("defend_kill": "5", "attack_kill": "5")") {
        return R"("city": {"id": )" + std::to_string(id) + R"(, "status": 1, "defend": 1, "attack": 2, )" + kills + "}";
    }
    static std::string member(const std::string& uid, int side) {
        return R"({"uid": ")" + uid + R"(", "role_name": "甲", "mod": "tobi", "league_id": )" + std::to_string(side) +
               "}";
    }
    void leave() {
        client.press("battlePanel/returnBtn");
        client.reply("League.leavewar", R"({"uid": ""})");
    }
    void open(const std::string& more = "", int id = 4) {
        client.reply("League.enterWar", R"({"league": 2, "num": 2, "super": 3, "remain": 90, "res": "", )" + city(id) +
                                            (more.empty() ? "" : ", " + more) + "}");
        client.step();
    }
    void push(const std::string& method, const std::string& data) {
        client.say(R"({"c": "League", "m": ")" + method + R"(", "data": )" + data + "}");
    }
    static void bag(const std::string& items) {
        Data->bag->initData(boost::json::parse(R"({"max": 50, "list": {)" + items + "}}"));
    }
    int there() { // number of other players on the field
        int all = 0;
        for (auto* side : {&field().crowd->leftShow, &field().crowd->rightShow})
            for (auto& place : *side)
                all += !place->free();
        return all;
    }
};

TEST_F(Siege, SharesFollowEveryKill) {
    open();
    EXPECT_EQ(at("warItem/perTxt1") + " " + at("warItem/perTxt2"), "40% 40%+20%");
    client.step(1);
    const float before = field().warItem->border();
    push("kill",
        R"({"defend_kill": "5", "attack_kill": "35", "league_id": 2, "super": 0})"); // without anybody to show the blow
    EXPECT_EQ(at("warItem/perTxt1") + " " + at("warItem/perTxt2"), "70% 10%+20%");
    EXPECT_EQ(at("warItem/menTxt1"), "击破 35");
    client.step(1);
    EXPECT_GT(field().warItem->border(), before + 100) << "the border of the field has moved with the bar";
    push("kill", R"({"defend_kill": "many", "attack_kill": null, "league_id": 7})");
    EXPECT_EQ(at("warItem/perTxt1") + " " + at("warItem/perTxt2"), "100% 0%") << "without kills there is no bonus";
}

TEST_F(Siege, TheListOfCitiesStaysOpenAfterALostLine) {
    open();
    client.press("battlePanel/changeBtn");
    client.reply("Role.loginr");
    open();
    EXPECT_TRUE(client.shows("WarListPanel"));
}

TEST_F(Siege, OnlyAnnouncementsForTheFieldRunOverIt) {
    open();
    for (const char* place : {"LeagueWar", "LeagueBattleWar"}) {
        client.reply("MsgBox.message", R"({"msg": "晨钟堡告急", "menu": ")" + std::string(place) + "\"}");
        client.step(3);
        EXPECT_EQ(client.shows("PushMsgPanel"), place == std::string("LeagueBattleWar"));
    }
    leave();
    client.step(.5);
    EXPECT_EQ(client.at("PushMsgPanel").alpha, 0);
}

TEST_F(Siege, PeopleComeAndGo) {
    open(R"("list_attack": [)" + member("a", 2) + "," + member("me", 2) + R"(], "list_defend": [)" + member("b", 1) +
         "]");
    EXPECT_EQ(there(), 2) << "the player has a place of their own";
    push("joinwar", member("c", 1));
    push("joinwar", member("c", 1));
    EXPECT_EQ(there(), 3);
    push("leavewar", R"({"uid": "a"})");
    EXPECT_EQ(there(), 2);
    for (int i = 0; i < 1000; ++i) {
        push("joinwar", member("x" + std::to_string(i), 1 + i % 2));
        push("kill", R"({"defend_kill": "6", "attack_kill": "7", "league_id": 1})");
    }
    client.step(2);
    EXPECT_EQ(there(), 24) << "all places are taken";
    EXPECT_TRUE(client.shows("battlePanel"));
    client.press("battlePanel/returnBtn");
    client.refuse("League.leavewar", "no");
    EXPECT_TRUE(client.shows("battlePanel")) << "the server still counts the player among the fighters";
    client.press("battlePanel/returnBtn");
    client.refuse("League.leavewar", "no");
    EXPECT_FALSE(client.shows("battlePanel")) << "but holds nobody for good";
    push("joinwar", member("late", 1));
    EXPECT_EQ(war().list_defend->back().uid, "x998") << "the player has left";

    open();
    push("warClose", R"({"round": 1, "next": "", "reports": []})");
    client.step(.5);
    EXPECT_FALSE(client.shows("battlePanel"));
    push("joinwar", member("late", 1));
    EXPECT_NE(war().list_defend->back().uid, "late") << "the round is over";
}

TEST_F(Siege, ABlowAsksWhenItLands) {
    open();
    client.press("battlePanel/atkBtn");
    client.press("battlePanel/atkBtn");
    EXPECT_EQ(sent("League.combatWar"), 0);
    client.step(.7);
    EXPECT_EQ(asked(), R"(League.combatWar {"batch":1,"id":4})");
    EXPECT_EQ(sent("League.combatWar"), 1);
    client.step(1);
    client.press("battlePanel/atkBtn");
    EXPECT_FALSE(field().crowd->player1->busy()) << "the blow before is unanswered";
    client.reply("League.combatWar", R"({"point": 35, "num": 0, "super": 10, "res": "2:coin:5", )" + city(4) + "}");
    client.step();
    EXPECT_EQ(at("pointTxt"), "获得 35 积分");
    EXPECT_EQ(at("restTxt"), "0");
    client.step(1.5);
    EXPECT_TRUE(client.shows("winPanel"));
    field().blows->winPanel->setActive(false);

    client.press("battlePanel/atkBtn");
    EXPECT_EQ(client.toasts().back(), "已经倒下了，军旗能让你重回战场");
    client.press("battlePanel/skillBtn");
    client.step(.8);
    EXPECT_EQ(sent("League.superWar"), 0);
    client.step(.4);
    EXPECT_EQ(asked(), R"(League.superWar {"id":4})");
    client.refuse("League.superWar", "no");
    client.step(1);
    EXPECT_FALSE(client.shows("winPanel")) << "what the blow before has brought is not shown again";
}

TEST_F(Siege, WhoWatchesAFightIsToldAfterwards) {
    const char* fight =
        R"({"type": 11, "winner": 0, "action": [], "team": [{"index": 0, "name": "晨"}, {"index": 1, "name": "夜"}],
        "hero": [{"index": 1, "teamid": 0, "pos": 1, "hp": 9, "hp_max": 9, "mod": "tobi", "weapon_type": 1},
            {"index": 11, "teamid": 1, "pos": 1, "hp": 9, "hp_max": 9, "mod": "pipu", "weapon_type": 3}]})";
    for (const bool reportFirst : {true, false}) {
        SCOPED_TRACE(reportFirst);
        open();
        field().blows->onceBtn->set(true);
        client.step(1);
        client.press("battlePanel/atkBtn");
        client.step(.7);
        EXPECT_EQ(asked(), R"(League.combatWar {"batch":0,"id":4})");
        auto answer = [&] { client.reply("League.combatWar", R"({"point": 15, "res": "2:coin:5", )" + city(4) + "}"); };
        if (!reportFirst) answer();
        client.step(1.5);
        EXPECT_FALSE(client.shows("winPanel")) << "the fight has not been seen";
        client.reply("Combat.complete", fight);
        EXPECT_TRUE(hub->inBattle());
        client.step(2);
        EXPECT_FALSE(client.shows("winPanel"));
        hub->battle->leave();
        client.step();
        if (reportFirst) answer();
        client.step(1.5);
        EXPECT_TRUE(client.shows("winPanel"));
        field().blows->winPanel->setActive(false);
        client.step(1);
    }
}

TEST_F(Siege, AnAdventureComesBeforeTheNextBlow) {
    open();
    client.press("battlePanel/atkBtn");
    client.step(.7);
    client.reply("League.combatWar", R"({"num": 2, "res": "2:coin:5", "type": 1, )" + city(4) + "}");
    client.step(1.5);
    EXPECT_TRUE(client.shows("winPanel")) << "also without points";
    client.press("battlePanel/atkBtn");
    client.step(1);
    EXPECT_TRUE(client.shows("eventPanel"));
    EXPECT_EQ(sent("League.combatWar"), 1);
    client.press("eventPanel/cancelBtn");
    client.step();
    client.press("battlePanel/atkBtn");
    client.step(1);
    EXPECT_EQ(sent("League.combatWar"), 2);
}

TEST_F(Siege, NothingOpensForWhoHasLeft) {
    open();
    client.press("battlePanel/atkBtn");
    client.step(.7);
    leave();
    client.reply("League.combatWar", R"({"point": 35, "res": "2:coin:5", "type": 1, )" + city(4) + "}");
    client.step();
    EXPECT_EQ(client.toasts().back(), "获得 35 积分");
    client.step(2);
    EXPECT_FALSE(hub->revealing()) << "other windows would wait for ever";
    open();
    client.step(2);
    EXPECT_FALSE(client.shows("winPanel"));
}

TEST_F(Siege, TheRoundEndsAfterWhatTheLastBlowHasBrought) {
    client.reply("League.getWarInfo", "{" + city(4).replace(0, 8, "\"map\": [") + "]}");
    open();
    client.press("battlePanel/atkBtn");
    client.step(.7);
    client.reply("League.combatWar", R"({"point": 35, "res": "2:coin:5", )" + city(4) + "}");
    push("warClose", R"({"next": "20:00", "reports": []})");
    client.step(2);
    EXPECT_TRUE(client.shows("winPanel"));
    EXPECT_FALSE(client.shows("endPanel"));
    client.step(3); // long enough to read them
    EXPECT_TRUE(client.shows("endPanel"));
    EXPECT_FALSE(client.shows("battlePanel"));

    open();
    client.reply("League.getWarInfo", R"({"map": [{"id": 4, "defend": 2}]})");
    EXPECT_FALSE(client.shows("battlePanel")) << "nobody fights there any longer";
}

TEST_F(Siege, TheRoundAlsoWaitsForAnAdventure) {
    open();
    client.press("battlePanel/atkBtn");
    client.step(.7);
    client.reply("League.combatWar", R"({"res": "2:coin:5", "type": 1, )" + city(4) + "}");
    push("warClose", R"({"next": "20:00", "reports": []})");
    client.step(10);
    EXPECT_TRUE(client.shows("winPanel")) << "the adventure comes when the player has tapped";
    client.press("battlePanel/atkBtn");
    client.step(5);
    EXPECT_TRUE(client.shows("eventPanel"));
    EXPECT_FALSE(client.shows("endPanel"));
    client.press("eventPanel/cancelBtn");
    client.step(.5);
    EXPECT_TRUE(client.shows("endPanel"));
}

TEST_F(Siege, AnEventThatNobodyKnowsHoldsNoNewsUp) {
    open();
    client.press("battlePanel/atkBtn");
    client.step(.7);
    client.reply("League.combatWar", R"({"point": 35, "type": 99, )" + city(4) + "}");
    client.step(2);
    EXPECT_FALSE(hub->revealing());
}

TEST_F(Siege, ABlowDoesNotCountInAnotherCity) {
    open();
    client.press("battlePanel/atkBtn");
    client.step(.2);
    open("", 5);
    client.step(1);
    EXPECT_EQ(sent("League.combatWar"), 0);
    EXPECT_EQ(at("warItem/titleTxt"), "风车村");
    client.press("battlePanel/atkBtn");
    client.step(.7);
    EXPECT_EQ(asked(), R"(League.combatWar {"batch":1,"id":5})");
    open("", 4);
    client.reply("League.combatWar", R"({"point": 5, )" + city(5) + "}");
    EXPECT_EQ(war().city.id, 4) << "the answer is about the city before";
    client.reply("League.getWarInfo", R"({"map": [{"id": 4, "status": 1, "defend": 1, "attack": 2}], "city": []})");
    EXPECT_TRUE(client.shows("battlePanel")) << "only who enters a city is told of it";
}

TEST_F(Siege, TheLastLifeAndTheLastPointOfStrengthCount) {
    struct {
        int lives, flags, strength;
        const char* request; // sent by a blow, and by a great one
    } cases[] = {{0, 0, 9, ""}, {1, 0, 9, "League.combatWar"}, {0, 1, 9, "League.combatWar"},
        {0, 0, 10, "League.superWar"}};
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.lives) + " " + std::to_string(c.flags) + " " + std::to_string(c.strength));
        bag(R"("1": {"id": 1, "sysid": "war_flag", "num": )" + std::to_string(c.flags) + "}");
        open(R"("morale": 81, "hurt": )" + std::to_string(c.strength + 2) + R"(, "num": )" + std::to_string(c.lives) +
             R"(, "super": )" + std::to_string(c.strength));
        const size_t before = client.sent().size();
        client.press("battlePanel/atkBtn");
        client.step(1.2);
        client.press("battlePanel/skillBtn");
        client.step(1.5);
        EXPECT_EQ(client.sent().size() > before ? client.sent().back().command : "", c.request);
        if (*c.request) client.refuse(c.request, "no");
        client.step(1);
    }
    const std::pair<const char*, const char*> told[] = {{"moraleTxt", "81 +12%"}, {"skillTxt", "10/10"},
        {"hasTxt", "10"}, {"needTxt", "640"}};
    for (auto& [label, numbers] : told)
        EXPECT_EQ(client.numbers("battlePanel/" + std::string(label)), numbers) << label;
}

TEST_F(Siege, ALifeCostsWhatWasShown) {
    bag("");
    open(R"("life_num": 1)");
    client.press("battlePanel/buyFlagBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 40 钻石购买 2 面军旗吗？\n今天还能购买 2 次。");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("League.buylife", R"({"life_num": 3})",
        R"({"items": {"update": {"1": {"id": 1, "sysid": "war_flag", "num": 2}}}})");
    EXPECT_EQ(client.numbers("battlePanel/flagNumTxt"), "2");
    client.press("battlePanel/buyFlagBtn");
    EXPECT_EQ(client.toasts().back(), "今天不能再买军旗了");
    war().life_num = 0;
    Data->role->vip = 0; // this level has no row
    client.press("battlePanel/buyFlagBtn");
    EXPECT_EQ(client.toasts().back(), "成为贵族才能买军旗");
    EXPECT_EQ(sent("League.buylife"), 1);
}

TEST_F(Siege, LongWordsAreCutBetweenCharacters) {
    open();
    auto say = [&](const std::string& text) {
        client.say(
            R"({"c": "Chat", "m": "msg", "data": {"type": 1, "uid": "7", "name": "甲", "msg": ")" + text + "\"}}");
        return at("talkbg/talkTxt");
    };
    const std::string thirty(30, 'x');
    EXPECT_EQ(say(thirty), thirty);
    EXPECT_EQ(say(thirty + "x"), thirty + "...");
    EXPECT_EQ(say(std::string(29, 'x') + "🦊🦊"), std::string(29, 'x') + "...");
    EXPECT_EQ(say(""), std::string(29, 'x') + "...");
}

struct PracticeSiege : PracticeTest {};

TEST_F(PracticeSiege, FightsForACity) {
    enter(9);
    expect({{"League.getWarInfo", {}, "data.super", "19"},
        {"League.enterWar", {{"id", 19}, {"league", 1}}, "data.league", "1"},
        {"League.superWar", {{"id", 19}}, "error", "力量还没有聚满"}});
    const int64_t kills = std::stoll(ask("League.enterWar", {{"id", 19}, {"league", 1}}, "data.city.attack_kill"));
    EXPECT_GT(std::stoll(ask("League.combatWar", {{"batch", 1}, {"id", 19}}, "data.city.attack_kill")), kills);
    EXPECT_EQ(at(last, "data.super"), "20");
    EXPECT_NE(at(last, "data.res"), "");
    EXPECT_EQ(ask("League.superWar", {{"id", 19}}, "data.super"), "0");
    EXPECT_EQ(at(last, "change.glory_level"), "8");
    EXPECT_EQ(at(last, "change.cpi"), "1800") << "a new grade makes all nine heroes stronger";
    const int64_t joins = std::stoll(ask("RoleHero.getHeros", {}, "data.list.5010.cpi"));
    EXPECT_GT(std::stoll(ask("RoleTeam.sethero", {{"pos", 9}, {"pid", 5010}}, "change.cpi")), joins)
        << "and whoever joins them has it already; the book comes on top";
    expect({{"League.inspire", {}, "data.morale", "91"}, {"League.buylife", {}, "data.life_num", "1"},
        {"League.leavewar", {{"id", 19}}, "data.uid", ""}});
}

TEST_F(PracticeSiege, OnlyOnesOwnFactionSpeaksInItsChannel) {
    enter(9);
    ask("League.enterWar", {{"id", 19}, {"league", 1}}, "");
    practice->pass(200);
    for (int lines = 0; lines < 8; ++lines) {
        const JsonValue line = visitor->hear("Chat.msg");
        if (at(line, "data.type") == "2") EXPECT_EQ(at(line, "data.short_name"), "晨光") << at(line, "data.msg");
    }
}

TEST_F(PracticeSiege, ANewcomerFightsOnAmongEquals) {
    bool unlucky = false;
    for (unsigned chance = 1; chance < 20 && !unlucky; ++chance) {
        enter(10, 13, chance);
        ask("League.join", {{"id", 2}}, "");
        ask("League.enterWar", {{"id", 10}, {"league", 3}}, "");
        std::set<std::string> points;
        int blows = 0, power = 0;
        for (; blows < 40 && ask("League.combatWar", {{"batch", 1}, {"id", 10}}, "error").empty(); ++blows) {
            points.insert(at(last, "data.point"));
            if (at(last, "data.type") == "0") continue; // nobody waits there
            const int before =
                std::exchange(power, std::atoi(ask("League.event", {{"choose", 1}}, "data.hurt").c_str()));
            unlucky |= power < before;
        }
        EXPECT_GT(blows, 9) << "three lives are not all";
        EXPECT_GT(points.size(), 1u) << "some are beaten, and some are not";
    }
    EXPECT_TRUE(unlucky) << "bad luck is felt";
}

} // namespace
