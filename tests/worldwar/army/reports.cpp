// Battle reports of the world war: their texts, sharing, replays, and the reports of the practice side.
#include "PracticeTest.h"
#include "Watched.h"
#include "core/tools/StringUtil.h"
#include "data/Fight.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/reports/ReportWords.h"
#include "worldwar/army/reports/Wow3ReportPanel.h"
#include "worldwar/army/reports/Wow3ReportResultPanel.h"
#include "worldwar/army/reports/Wow3SiegeAnimationPanel.h"
#include "worldwar/map/WorldWarPanel.h"

namespace {

using Army = WorldWarArmyData;

struct ReportTest : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"hero_info": [{"uid": 11, "name": "甲", "model": "saber", "appraise": 1}],
            "wow_city_map": [{"id": 3, "name": "晨原"}],
            "wow_personal_building_info": [{"id": 23, "name": "麦田", "level": 5}, {"id": 1, "name": "草地", "level": 1}],
            "wow_alliance_building_info": [{"id": 301, "name": "麦浪城", "type": 1, "level": 3}]})");
        enterWar(R"(,"mod":"saber")");
        say("getinfo", R"({"x":436,"y":838,"city":3,"login":{},"list":{}})");
    }
    static std::string side(const std::string& uid, int total, int alive, const std::string& heroes = "") {
        return R"({"id":")" + uid + R"(","name":"某)" + uid + R"(","mod":"saber","total":)" + std::to_string(total) +
               R"(,"alive":)" + std::to_string(alive) + R"(,"list":[)" + heroes + "]}";
    }
    static std::string fight(int win, const std::string& more = "") {
        return R"({"win":)" + std::to_string(win) + R"(,"combat_id":"c)" + std::to_string(win) + "\"" + more +
               R"(,"attacker":)" + side("7", 100, 40, R"({"mod":"saber","num":100,"alive":40,"wounded":9,"level":8})") +
               R"(,"defender":)" + side("8", 90, 0) + "}";
    }
    Wow3ReportResultPanel& open(const std::string& fights,
        const std::string& head = R"("type":1,"tileid":23,"grab":1)") {
        hub->worldArmy->showWow3ReportPanel();
        say("getReportList", R"({"list":[]})");
        hub->worldArmy->lookWow3Report(5, 0);
        say("getReportInfo", R"({"id":5,"x":434,"y":833,)" + head + R"(,"list":[)" + fights + "]}");
        return *hub->worldArmy->wow3ReportResultPanel.get();
    }
};

TEST_F(ReportTest, TheSentenceFitsWhatWasFoughtForAndHowItEnded) {
    struct Case {
        int type, grab, win, hold, durable, limited;
        bool last;
        const char *added, *result; // keys of the texts
    };
    const Case cases[] = {
        {2, 0, 0, 1, 0, 0, false, "", "3"},
        {2, 0, 0, 1, 0, 0, true, "13", "1"},
        {2, 0, 2, 1, 0, 0, true, "", "5"},
        {2, 1, 0, 0, 9, 1, true, "11", "2"},
        {2, 1, 0, 0, 0, 1, true, "12", "2"},
        {2, 1, 0, 0, 0, 0, true, "", ""},
        {3, 0, 0, 0, 0, 0, false, "", "3.2"},
        {3, 1, 0, 1, 0, 0, true, "21", "22"},
        {3, 0, 0, 0, 9, 0, true, "14", "18"},
        {3, 2, 0, 1, 0, 0, true, "", ""},
        {6, 0, 0, 0, 9, 0, true, "26", "25"},
        {5, 1, 1, 0, 0, 0, true, "", "5"},
        {4, 0, 0, 0, 0, 0, false, "", "32"},
        {12, 0, 0, 0, 0, 0, true, "", "31"},
        {12, 0, 2, 0, 0, 0, true, "", "30"},
        {1, 1, 0, 1, 0, 0, true, "9", "10"},
        {1, 1, 0, 0, 0, 1, true, "8", "6"},
        {1, 0, 1, 0, 0, 1, true, "", "2"},
        {99, 0, 1, 1, 0, 0, true, "", "1"},
        {1, 2, 0, 1, 0, 0, true, "", ""},
    };
    auto keyed = [](std::string_view key) { // the text's beginning, up to its first value
        const std::string text = key.empty() ? "" : tr("Wow3ReportResultPanel.resultTxt." + std::string(key));
        return text.substr(0, text.find('{'));
    };
    for (auto& c : cases) {
        Army::ReportDetail report{.type = c.type,
            .tileid = c.type == 2 || c.type == 3 ? 301 : 23,
            .win = c.win,
            .hold = c.hold,
            .durable = c.durable,
            .limited = c.limited,
            .grab = c.grab};
        report.list.resize(2);
        const auto [added, result] = reportOutcome(report, c.last ? 1 : 0);
        SCOPED_TRACE("type " + std::to_string(c.type) + ", grab " + std::to_string(c.grab) + ": " + added + result);
        EXPECT_EQ(added.empty(), std::string_view(c.added).empty());
        EXPECT_EQ(result.empty(), std::string_view(c.result).empty());
        EXPECT_TRUE(added.starts_with(keyed(c.added)));
        EXPECT_TRUE(result.starts_with(keyed(c.result)));
        EXPECT_EQ(result.find('{'), result.npos);
    }
    Army::ReportDetail full{.type = 1, .tileid = 23, .limited = 1};
    full.list.resize(1);
    EXPECT_EQ(reportOutcome(full, 0).result,
        "击败防守者但土地已达到上限," + tr("Wow3ReportResultPanel.resultTxt.2", "麦田", 5));
}

TEST_F(ReportTest, TheLastFightIsShownFirstAndEachCanBeWatched) {
    auto& panel = open(fight(1) + "," + fight(2, R"(,"res":"2:wood:9")") + "," +
                       fight(0, R"(,"alliance_exp":5,"exp":60,"explist":[{"sysid":11,"level":9,"levelup":1}])"));
    auto tabs = panel.btnScrollView->rows();
    ASSERT_EQ(tabs.size(), 3u);
    EXPECT_EQ(tabs[0]->nameTxt->text(), "第3战");
    EXPECT_TRUE(panel.noResSign->node().active());
    EXPECT_FALSE(panel.expItem[0].node().active()) << "no merit";
    EXPECT_EQ(panel.expItem[1].resTxt->text(), "同盟经验 +5");
    auto* hero = panel.heroLeft->rows().at(0);
    EXPECT_EQ(hero->expTxt->text(), "经验+60·9级");
    panel.playBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.replyCombat {"id":5,"combatid":"c0","from":0})");
    client.step(2);
    EXPECT_FLOAT_EQ(panel.heroLeft->progressSp->held, .4f) << "the bars have run down";
    EXPECT_EQ(panel.heroLeft->progressTxt->text(), "40/100");

    tabs[1]->itself->tap();
    EXPECT_FALSE(panel.noResSign->node().active());
    EXPECT_EQ(panel.resItem[0].resTxt->text(), "木材 9");
    EXPECT_FALSE(panel.heroLeft->rows().at(0)->expTxt->node().active());
}

TEST_F(ReportTest, EachHeroWhoLearnedHasALine) {
    const std::string learned = R"(,"exp":60,"explist":[{"sysid":11,"level":9},{"sysid":11,"level":8},{"sysid":99}])";
    auto lines = [](Wow3ReportResultPanel& panel) {
        return std::ranges::count_if(panel.heroLeft->rows(), [](auto* row) { return row->expTxt->isActive(); });
    };
    EXPECT_EQ(lines(open(fight(0, learned))), 3) << "also those of whose soldiers the report doesn't tell";
    const std::string unnamed = R"({"win":0)" + learned + R"(,"attacker":{"id":"7"},"defender":{"id":"8"}})";
    EXPECT_EQ(lines(open(unnamed)), 3);
}

TEST_F(ReportTest, OfACityThatHoldsOneReadsHowManyGuardsAreLeft) {
    Data->of<WorldWarData>().sieges[{434, 833}] = {.step = 3, .total = 7, .revive = Data->role->now() + 60};
    auto& panel = open(fight(1), R"("type":2,"tileid":301,"win":1)");
    EXPECT_EQ(panel.resultTxt->text(), "进攻没有成功，守军还剩 3/7 队");
}

TEST_F(ReportTest, TheNewestOneIsReadOnItsTileToo) {
    const auto& unread = hub->worldMap->news.report;
    auto look = [&](WorldPos tile) {
        say("report", "{}");
        hub->worldArmy->lookReportOf(tile);
        say("getReportList", R"({"list":[{"id":6,"x":434,"y":833,"attacker":{},"defender":{}},
            {"id":5,"x":430,"y":830,"attacker":{},"defender":{}}]})");
        return unread.get();
    };
    EXPECT_EQ(look({430, 830}), 1) << "this one is older";
    EXPECT_EQ(look({434, 833}), 0);
    hub->worldArmy->lookReportOf({1, 1});
    hub->showIndexPanel();
    say("getReportList", "{}");
    EXPECT_FALSE(hub->worldArmy->wow3ReportPanel.visible()) << "the player has gone on";
}

TEST_F(ReportTest, WhatIsSharedIsWhatWasTapped) {
    auto& panel = open(fight(0), R"("type":2,"tileid":301)");
    panel.shareBtn->tap();
    panel.shareBtns[2].tap();
    EXPECT_EQ(client.toasts().back(), tr("Wow3ReportResultPanel.tip")) << "without an alliance";
    EXPECT_EQ(sent("WorldWar.shareReport"), 0);
    panel.shareBtns[1].tap();
    hub->worldArmy->lookWow3Report(6, 0); // another report is open when the answer comes
    say("getReportInfo", R"({"id":6,"type":1,"tileid":1,"x":1,"y":2,"list":[]})");
    say("shareReport", "{}");
    EXPECT_EQ(asked(),
        R"(WorldWar.chat {"type":2,"text":"[url=:5][u]艾琳（晨原）的战报：麦浪城（434,833）[/u][/url]"})");
    EXPECT_NE(client.toasts().back(), tr("Wow3ReportPanel.tip")) << "the chat has not taken it yet";
    say("chat", "{}");
    EXPECT_EQ(client.toasts().back(), tr("Wow3ReportPanel.tip"));
}

TEST_F(ReportTest, ALinkOpensAReportWithoutTheList) {
    hub->worldArmy->showWow3ReportDetail(12);
    EXPECT_EQ(asked(), R"(WorldWar.viewReport {"id":12})");
    say("viewReport",
        R"({"id":12,"type":1,"grab":1,"x":434,"y":833,"count":3,"list":[)" + fight(0) + "," + fight(2) + "]}");
    auto& panel = *hub->worldArmy->wow3ReportResultPanel.get();
    EXPECT_EQ(panel.btnScrollView->rows().size(), 2u) << "one of three was not sent";
    EXPECT_FALSE(panel.shareBtn->enabled);
    panel.moveBtn->tap();
    client.step(.1);
    EXPECT_FALSE(hub->worldArmy->wow3ReportResultPanel.visible());
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    hub->worldArmy->showWow3ReportDetail(12);
    hub->showIndexPanel();
    say("viewReport", "{}");
    EXPECT_FALSE(hub->worldArmy->wow3ReportResultPanel.visible()) << "the player has gone on";
}

TEST_F(ReportTest, WhoLearnedInAFightOfOthersIsKnownByTheFace) {
    hub->worldArmy->showWow3ReportDetail(12);
    say("viewReport", R"({"id":12,"type":1,"x":434,"y":833,"list":[{"win":1,"exp":60,"explist":[{"sysid":11,"level":9}],
        "attacker":{"id":"8","list":[{"mod":"miya","num":5}]},"defender":{"id":"9","list":[{"mod":"saber","num":5}]}}]})");
    auto& panel = *hub->worldArmy->wow3ReportResultPanel.get();
    EXPECT_FALSE(panel.heroLeft->rows().at(0)->expTxt->isActive());
    EXPECT_TRUE(panel.heroRight->rows().at(0)->expTxt->isActive());
}

TEST_F(ReportTest, OddReportsCanBeReadAndClosed) {
    const std::string endless(10000, 'x');
    std::string heroes, gains, lines;
    for (int i = 0; i < 12; ++i) {
        const std::string comma = i ? "," : "";
        heroes += comma + R"({"mod":"nobody","num":0})";
        gains += (i ? ";2:odd" : "2:odd") + std::to_string(i) + ":1";
        lines += comma + R"({"sysid":)" + std::to_string(i) + "}";
    }
    auto& panel = open(R"({"win":7,"res":")" + gains + R"(","explist":[)" + lines + R"(],"attacker":{"name":")" +
                           endless + R"(","list":[)" + heroes + R"(]},"defender":{"name":"[b][FF0000"}})",
        R"("type":77,"tileid":4711,"count":3)");
    EXPECT_EQ(panel.heroLeft->rows().size(), 12u);
    EXPECT_EQ(panel.heroRight->heroNameTxt->plainText(), "[b][FF0000");
    EXPECT_FALSE(panel.playBtn->enabled);
    client.step(2);
    panel.closeBtn->tap();
    client.step(.1);
    EXPECT_FALSE(hub->worldArmy->wow3ReportResultPanel.visible());
    EXPECT_TRUE(hub->worldArmy->wow3ReportPanel.visible());
    for (auto& told : client.errors())
        EXPECT_TRUE(told.starts_with("no model") || told.starts_with("no picture")) << told;
}

TEST_F(ReportTest, TheListKnowsTheSidesAndKeepsItsOrder) {
    hub->worldArmy->showWow3ReportPanel();
    auto row = [](int id, int type, int win, const char* attacker, const char* defender) {
        return R"({"id":)" + std::to_string(id) + R"(,"type":)" + std::to_string(type) +
               R"(,"grab":1,"tileid":301,"win":)" + std::to_string(win) + R"(,"attacker":{"id":")" + attacker +
               R"(","name":"[b]攻","mod":"saber"},"defender":{"id":")" + defender + R"(","name":"守","mod":"saber"}})";
    };
    say("getReportList",
        R"({"list":[)" + row(1, 6, 1, "7", "8") + "," + row(2, 3, 1, "8", "7") + "," + row(3, 1, 2, "9", "8") + "]}");
    auto& panel = *hub->worldArmy->wow3ReportPanel.get();
    auto& list = *panel.scrollView;
    ASSERT_EQ(list.Length(), 3);
    EXPECT_EQ(list.row(0)->resultSp->name(), "losemark");
    EXPECT_EQ(list.row(1)->resultSp->name(), "winmark");
    EXPECT_EQ(list.row(2)->resultSp->name(), "tied");
    EXPECT_EQ(list.row(0)->heroRight->heroNameTxt->text(), "守军") << "nobody in particular has defended";
    EXPECT_EQ(list.row(0)->playerTxt->text(), "守");
    EXPECT_EQ(list.row(1)->posTxt->plainText(), "麦浪城Lv.3");
    panel.tabBtn[1].tap();
    EXPECT_EQ(list.Length(), 1);
    panel.tabBtn[2].tap();
    EXPECT_EQ(list.Length(), 2);
    EXPECT_EQ(list.row(1)->playerTxt->plainText(), "[b]攻");
    panel.returnBtn->tap();
    hub->worldArmy->showWow3ReportPanel();
    EXPECT_EQ(hub->worldArmy->wow3ReportPanel->tabBtn.chosen(), 0) << "a new report may be of any kind";
}

TEST_F(ReportTest, ASiegeIsAnnouncedOverEverythingForFourSeconds) {
    auto& siege = hub->worldArmy->wow3SiegeAnimationPanel;
    hub->worldArmy->showWow3ReportPanel(); // the map is hidden
    say("attackCity", R"({"type":1})");
    ASSERT_TRUE(siege.visible());
    EXPECT_EQ(siege->siege->text(), tr("Wow3SiegeAnimationPanel.siege"));
    client.press("Wow3ReportPanel/tabBtn2"); // taps go through the animation
    EXPECT_EQ(hub->worldArmy->wow3ReportPanel->tabBtn.chosen(), 1);
    client.step(1);
    say("attackCity", R"({"type":3})");
    EXPECT_EQ(siege->siege->text(), tr("Wow3SiegeAnimationPanel.siege.pass"));
    client.step(2.6);
    EXPECT_TRUE(siege.visible());
    client.step(.3);
    EXPECT_FALSE(siege.visible()) << "it ends with the first one";
}

// --- the practice side ---

struct WorldReports : PracticeTest {};

TEST_F(WorldReports, AFightOfATroopIsToldAsItWas) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const int soldiers = std::atoi(ask("WorldWar.troop", {}, "data.heros.5005.num").c_str());
    EXPECT_EQ(ask("WorldWar.attack", {{"x", 434}, {"y", 835}, {"type", 1}, {"troop", 1}}, "error"), "");
    practice->pass(600);
    ask("WorldWar.getReportList", {}, "");
    int id = 0;
    for (Json one : Json(last)["data"]["list"]) // fights of other players
        if (one["x"].number() == 434 && one["y"].number() == 835) id = one["id"].number();
    ASSERT_GT(id, 1000) << "a new one";
    const std::string hero = "data.list.0.attacker.list.0.";
    EXPECT_EQ(ask("WorldWar.getReportInfo", {{"id", id}}, hero + "num"), std::to_string(soldiers));
    const std::string left = at(last, hero + "alive"), combat = at(last, "data.list.0.combat_id");
    const std::string banner = at(last, "data.list.0.attacker.alliance");
    EXPECT_EQ(ask("WorldWar.troop", {}, "data.heros.5005.num"), left);

    visitor->send("WorldWar.replyCombat", {{"id", id}, {"combatid", combat}, {"from", 0}});
    const JsonValue one = visitor->hear("Combat.complete");
    EXPECT_EQ(at(one, "data.type"), std::to_string(Fight::Guest));
    visitor->send("WorldWar.replyCombat", {{"id", id}, {"combatid", combat}, {"from", 1}});
    EXPECT_EQ(visitor->hear("Combat.complete"), one) << "the same fight again";
    ASSERT_NE(banner, "");
    EXPECT_EQ(ask("WorldWar.exitAlliance", {}, "error"), "");
    EXPECT_EQ(ask("WorldWar.getReportInfo", {{"id", id}}, "data.list.0.attacker.alliance"), banner);

    const std::string leader = at(last, "data.list.0.attacker.leader");
    EXPECT_EQ(ask("RoleHero.sell", {{"pid", 5005}}, "error"), "");
    EXPECT_EQ(ask("WorldWar.getReportInfo", {{"id", id}}, "data.list.0.attacker.leader"), leader);
    EXPECT_EQ(at(last, hero + "num"), std::to_string(soldiers)) << "also without whoever has been dismissed since";
}

TEST_F(WorldReports, ReportReplayAndMapTellTheSameNumbers) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const std::string own = ask("WorldWar.getReportList", {}, "data.list.0.attacker.id");
    const WorldPos city{445, 842};
    EXPECT_EQ(ask("WorldWar.attack", {{"x", city.x}, {"y", city.y}, {"type", 1}, {"troop", 1}}, "error"), "");
    practice->pass(600); // allies take it
    ask("WorldWar.getReportList", {}, "");
    const JsonValue all = last;
    int fallen = 0, guarded = 0; // before the city
    for (Json one : Json(all)["data"]["list"]) {
        const int id = one["id"].number();
        ask("WorldWar.getReportInfo", {{"id", id}}, "");
        const JsonValue report = last;
        const bool attacks = Json(report)["data"]["list"][0]["attacker"]["id"].text() == own;
        for (Json fight : Json(report)["data"]["list"]) {
            const std::string combat = fight["combat_id"].text();
            const Json guards = fight["defender"];
            const bool now = id > 1000 && WorldPos{one["x"].number(), one["y"].number()} == city;
            if (now) fallen += guards["total"].number() - guards["alive"].number();
            if (now) guarded += guards["total"].number();
            if (combat.empty()) continue;
            SCOPED_TRACE(combat);
            visitor->send("WorldWar.replyCombat", {{"id", id}, {"combatid", combat}, {"from", 0}});
            const JsonValue replay = visitor->hear("Combat.complete");
            const Watched seen{Json(replay)["data"], false};
            for (int team : {1, 2}) {
                const Json side = fight[(team == 1) == attacks ? "attacker" : "defender"];
                EXPECT_NEAR(seen.left(team), side["alive"].real() / side["total"].real(), .12) << team;
            }
        }
    }
    ask("WorldWar.tile", {{"x", city.x}, {"y", city.y}}, "");
    const JsonValue tile = last;
    int told = 0, sum = 0;
    for (Json hero : Json(tile)["data"]["hurt_rank"]) {
        if (hero["uid"].text() == own) told = hero["value"].number();
        sum += hero["value"].number();
    }
    EXPECT_GT(fallen, 0);
    EXPECT_EQ(told, fallen);
    EXPECT_GT(sum, told);
    EXPECT_LE(sum, guarded) << "who fell before the player doesn't stand before an ally";
}

TEST_F(WorldReports, WhoIsAttackedReadsOfItAndLosesWhatWasLost) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const std::string own = ask("WorldWar.getReportList", {}, "data.list.0.attacker.id");
    practice->pass(150);
    ask("WorldWar.getReportList", {}, "");
    JsonValue attack;
    for (Json one : Json(last)["data"]["list"])
        if (one["id"].number() > 1000 && one["defender"]["id"].text() == own) attack = one.value();
    ASSERT_TRUE(attack.is_object());
    const Json told(attack);
    enum { AttackerWon };
    const std::string holder = told["win"].number() == AttackerWon ? told["attacker"]["id"].text() : own;
    EXPECT_EQ(ask("WorldWar.tile", {{"x", told["x"].number()}, {"y", told["y"].number()}}, "data.uid"), holder);
}

} // namespace
