// Results of fights and rounds in the factions' war.
#include "PracticeTest.h"
#include "core/tools/ToolKit.h"
#include "engine/widgets/Touches.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "factionwar/results/LeagueWarStone.h"
#include "factionwar/results/LeagueWarWinPanel.h"
#include "hub/HubTest.h"

namespace {

struct WarResults : HubTest {
    Node* field = nullptr; // parent of the windows
    LeagueWarWinPanel* winPanel = nullptr;
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "league_war_default_des", "value": "旗帜所指"},
                {"name": "league_war_endorse_time", "value": "12:00,19:30"},
                {"name": "act_league_war_time", "value": "12:30-13:00,20:00-20:30"},
                {"name": "league_war_auto_level", "value": "40"}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "appraise": 3, "type": 5}],
            "league_info": [{"id": 1, "short_name": "晨光"}, {"id": 2, "short_name": "赤炎"},
                {"id": 3, "short_name": "银月"}],
            "league_war_city": [{"id": 4, "name": "晨钟堡"}, {"id": 10, "name": "铁岭关"}],
            "league_war_event": [{"id": 2, "desc": "汤", "rate_success": 30, "type_success": 1,
                "value_success": "5", "desc_success": "甜",
                "type_fail": 1, "value_fail": "-5", "desc_fail": "漏"}]})");
        enter(R"({"role_name":"艾琳","level":50,"uid":"me","league_id":1,"mod":"saber"})");
        field = &client.process.root().child("field");
        field->page = true;
        field->depth = 10; // above the town
        winPanel = &ToolKit::loadPrefab<LeagueWarWinPanel>(*field, "winPanel");
        Data->of<LeagueWarData>().city.id = 4;
    }
    void fought(const std::string& res, int event) {
        Data->of<LeagueWarData>().type = event;
        winPanel->show(res, true);
        client.step(1.5);
    }
};

TEST_F(WarResults, AReportNamesWinnersInTheServersOrder) {
    hub->factionWar->showLeagueWar();
    client.reply("League.getWarInfo", R"({"longname1": "晨光王国", "longname2": "赤炎军团", "longname3": "银月议会"})");
    client.reply("League.warClose", R"({"next": "20:00", "reports": [
        {"id": 10, "attack": 2, "defend": 3, "win": 1, "attack_rate": 61.25, "defend_rate": 38.75},
        {"id": 4, "attack": 2, "defend": 1, "win": 0, "attack_rate": 40, "defend_rate": 60},
        {"id": 77, "attack": 9, "defend": 2, "win": 0}]})");
    client.step(.5);
    const std::string list = "endPanel/list/#", line = "/contentTxt";
    EXPECT_EQ(client.text(list + "1" + line), "赤炎军团 61.3% VS 银月议会 38.8%");
    EXPECT_EQ(client.text(list + "1/stateTxt"), "赤炎夺下");
    EXPECT_EQ(client.text(list + "2/cityTxt"), "晨钟堡");
    EXPECT_EQ(client.text(list + "2" + line), "赤炎军团 40% VS 晨光王国 60%");
    EXPECT_EQ(client.text(list + "2/stateTxt"), "晨光守住");
    EXPECT_EQ(client.text(list + "3" + line), " 0% VS 赤炎军团 0%") << "nobody knows this city, nor who attacked it";
    EXPECT_EQ(client.text("endPanel/rankTxt"), "下一轮 20:00 开始");
    const std::pair<const char*, const char*> changes[] = {{"changeTxt1", "0"}, {"changeTxt2", "+1"},
        {"changeTxt3", "-1"}};
    for (auto& [faction, cities] : changes)
        EXPECT_EQ(client.numbers("endPanel/" + std::string(faction)), cities);
    client.press("endPanel/okBtn");
    client.reply("League.warClose", R"({"next": "", "reports": []})");
    client.step(.5);
    EXPECT_EQ(client.text("endPanel/rankTxt"), "今天的战斗都结束了");
}

TEST_F(WarResults, AnAdventureFollowsTheRewardsOfItsOwnFight) {
    auto offered = [&] {
        client.step(.1);
        return client.shows("field/eventPanel");
    };
    fought("3:bread:2", 2);
    client.step(9);
    EXPECT_FALSE(offered()) << "the rewards stay until they are tapped";
    constexpr Vec2 besideThem{0, -300};
    client.process.touches().press(besideThem);
    EXPECT_TRUE(offered());
    client.process.touches().release(besideThem);
    client.press("eventPanel/cancelBtn");
    EXPECT_EQ(asked(), R"(League.event {"id":4,"choose":0})");
    EXPECT_FALSE(offered());
    EXPECT_EQ(Data->of<LeagueWarData>().type, 0);
    client.reply("League.event", R"({"choose": 0})");

    fought("3:bread:2", 0);
    Node& other = client.process.root().child("other");
    other.page = true;
    other.depth = 20;
    other.size = Process::canvas;
    EXPECT_FALSE(offered()) << "this fight led to none";
    EXPECT_FALSE(client.shows("field/winPanel")) << "it makes room for other news";
    other.destroy();
    fought("", 2);
    EXPECT_TRUE(offered()) << "also without a reward";
    client.press("eventPanel/cancelBtn");
    fought("", 99);
    EXPECT_FALSE(offered()) << "nobody knows this one";

    fought("3:bread:2", 2);
    field->setActive(false); // the battlefield closes
    field->setActive(true);
    client.step(1);
    EXPECT_FALSE(offered());
    EXPECT_FALSE(client.shows("field/winPanel"));
}

TEST_F(WarResults, LuckDecidesOnceAndIsTold) {
    fought("", 2);
    EXPECT_EQ(client.text("eventPanel/descTxt"), "30% 成功　士气 +5\n70% 失败　士气 -5");
    client.press("eventPanel/okBtn");
    client.refuse("League.event", "等一等");
    client.press("eventPanel/okBtn");
    EXPECT_EQ(asked(), R"(League.event {"id":4,"choose":1})");
    EXPECT_EQ(sent("League.event"), 2) << "after a refusal it can be tried again";
    client.reply("League.event", R"({"choose": 1, "success": 0, "morale": 81, "hurt": 12})");
    EXPECT_EQ(Data->of<LeagueWarData>().morale, 81);
    EXPECT_EQ(Data->of<LeagueWarData>().hurt, 12);
    client.step(2);
    EXPECT_EQ(client.text("eventPanel/showTxt"), "漏");
    EXPECT_EQ(client.text("eventPanel/descTxt"), "失败　士气 -5");
    client.press("eventPanel/goodBtn");
    EXPECT_FALSE(client.shows("field/eventPanel"));
}

TEST_F(WarResults, TheLastOfSeveralHitsIsNeverDrawn) {
    design(R"({"setting": [{"name": "league_attack_movie", "value": "wind,fire,ice"},
        {"name": "league_clutch_attack_movie", "value": "thunder"}]})");
    auto& stone = field->child("stone2").add<LeagueWarStone>();
    std::set<std::string> great, ordinary;
    for (int i = 0; i < 30; ++i) {
        stone.UnderAttack(true);
        great.insert(stone.skillEffect->name());
        stone.UnderAttack(false);
        ordinary.insert(stone.skillEffect->name());
    }
    EXPECT_EQ(great, (std::set<std::string>{"BattleHit_fire", "BattleHit_wind"}));
    EXPECT_EQ(ordinary, std::set<std::string>{"BattleHit_thunder"});
    client.step(1);
    EXPECT_EQ(stone.stone->node().tint, Color{}) << "it has its own colour again";
    EXPECT_EQ(stone.stone->node().rest(), Vec2{});
}

struct PracticeAdventure : PracticeTest {
    int fightOn() { // until a fight brings an event
        ask("League.enterWar", {{"id", 19}, {"league", 1}}, "");
        for (int fights = 0; fights < 40; ++fights)
            if (int event = std::atoi(ask("League.combatWar", {{"batch", 1}, {"id", 19}}, "data.type").c_str()))
                return event;
        return 0;
    }
    int choose(int tries, const std::string& path) {
        return std::atoi(ask("League.event", {{"id", 19}, {"choose", tries}}, path).c_str());
    }
};

TEST_F(PracticeAdventure, WhoWalksOnKeepsWhatTheyHaveAndNobodyTriesTwice) {
    enter(9);
    for (int i = 0; i < 60; ++i)
        ask("League.inspire", {}, ""); // a player who always wins needs no more lives
    std::set<int> morale;
    for (int tries = 0; tries < 30 && morale.size() < 2; ++tries) {
        EXPECT_NE(fightOn(), 0);
        const int before = std::atoi(ask("League.getWarInfo", {}, "data.morale").c_str());
        EXPECT_EQ(choose(0, "data.morale"), before);
        EXPECT_NE(fightOn(), 0);
        morale.insert(choose(1, "data.morale"));
        EXPECT_EQ(ask("League.event", {{"id", 19}, {"choose", 1}}, "error"), "他已经走远了");
    }
    EXPECT_GT(morale.size(), 1u) << "courage comes and goes";
}

} // namespace
