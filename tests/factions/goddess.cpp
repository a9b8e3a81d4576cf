// The goddesses, the prayer and the boss hunt.
#include "PracticeTest.h"
#include "battle/BattleHub.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/widgets/Touches.h"
#include "factions/FactionsHub.h"
#include "factions/LeagueData.h"
#include "factions/LeaguePanel.h"
#include "factions/goddess/GoddessTables.h"
#include "hub/HubTest.h"
#include "items/ItemsHub.h"

namespace {

struct Goddesses : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "league_boss_auto_level", "value": "20"}, {"name": "act_league_war_time", "value": "1"}, {"name": "league_war_level_recover", "value": "3"}, {"name": "goblin_shop_reset_time", "value": "12"},
                {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}, {"name": "league_war_default_des", "value": "冲"},
                {"name": "league_war_endorse_time", "value": "12:00"}, {"name": "league_war_auto_level", "value": "40"}],
            "menus": [{"id": "WelfarePanel", "name": "祈福", "level": 14}, {"id": "HunterPanel", "name": "猎场", "level": 15},
                {"id": "GodnessPanel", "name": "女神殿堂", "level": 16}, {"id": "LeagueWarPanel", "name": "阵营战", "level": 17}],
            "league_godness_info": [{"id": 1, "name": "晨曦", "formulas": "$level+10;$level*2", "desc": "攻击{1}，命中{2}"},
                {"id": 2, "name": "月华", "formulas": "$level*0.5;0/0", "desc": "防御{1}，闪避{2}"}],
            "league_godness_level": [{"level": 1, "exp": 10}, {"level": 2, "exp": 40}, {"level": 3, "exp": 120}],
            "league_donate": [{"id": 1, "req": "2:coin:50000", "res": "2:league_point:20"},
                {"id": 2, "req": "2:coin:500000", "res": ""}, {"id": 3, "req": "2:gold:25", "res": ""}],
            "league_gift": [{"level": 4, "res": "2:coin:10;2:gold:2"}],
            "league_gift_pay": [{"num": 1, "req": "2:league_medal:10"}, {"num": 2, "req": "2:league_medal:30"}],
            "league_boss": [{"id": 1, "name": "甲", "model": "tobi", "cpi": 100, "add_effect": "atk:5;hp:10", "give_res": "2:coin:1"},
                {"id": 2, "name": "乙", "model": "tobi", "cpi": 200, "give_res": "2:coin:2"},
                {"id": 3, "name": "丙", "model": "tobi", "cpi": 300, "give_res": "2:coin:3"}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7}, {"id": "gold", "name": "钻石", "icon": "gem", "type": 7},
                {"id": "league_medal", "name": "勋章", "icon": "medal_purple", "type": 7},
                {"id": "league_point", "name": "贡献", "icon": "flag_token", "type": 7}]})");
        enter(R"({"role_name":"艾琳","level":28,"uid":"9","league_id":1,"league_medal":30})");
    }
    void open(LeaguePage page, const std::string& info = "{}") {
        hub->factions->showPage(page);
        for (int question = 0; question < 2; ++question) // the faction's page asks first, then the page behind its door
            client.reply("League.getinfo", info);
        client.step();
    }
    LeagueInfoPanel& info() { return *hub->factions->leaguePanel->info; }
    std::string at(const std::string& path) { return client.text(path); }
};

TEST_F(Goddesses, GrowByWhatIsGiven) {
    open(LeaguePage::Goddesses, R"({"donate_max": 9000000, "donate_role_max": 500000})");
    client.reply("League.getGoddess",
        R"({"list": {"a": {"id": 1, "level": 2, "exp": 30}, "b": {"id": 2, "level": 3}}})");
    auto& page = *info().godnessPanel;
    client.step(2);
    EXPECT_EQ(at("godnessPanel/descTxt"), "攻击12，命中4");
    EXPECT_EQ(at("restTxt"), "今日还可捐献金币 50万 / 阵营 900万");
    EXPECT_FLOAT_EQ(page.line->held, .25f);
    EXPECT_EQ(client.numbers("godnessPanel/coinBtn1"), "50000");
    EXPECT_EQ(client.numbers("godnessPanel/goldBtn1"), "25");
    EXPECT_EQ(client.numbers("godnessPanel/btnTxt1"), "+20") << "for the giver";

    client.press("godnessPanel/coinBtn1");
    client.press("godnessPanel/girlBtn2");
    client.reply("League.donate", R"({"id": 1, "level": 2, "exp": 35})");
    const Vec2 sameButton = client.at("godnessPanel/coinBtn1").onCanvas();
    client.process.touches().press(sameButton);
    client.process.touches().release(sameButton);
    EXPECT_EQ(sent("League.donate"), 1) << "this gift was meant for the second one";
    client.step(2);

    client.press("godnessPanel/coinBtn1");
    EXPECT_EQ(asked(), R"(League.donate {"id":1,"type":1})");
    client.press("godnessPanel/girlBtn2");
    client.reply("League.donate", R"({"id": 1, "level": 3, "exp": 5, "coin": 0, "donate_max": 1})");
    client.step(2);
    EXPECT_EQ(at("godnessName"), "晨曦女神") << "the page shows what the gift has done";
    EXPECT_EQ(at("girlBtn1/levelTxt"), "Lv.3");
    EXPECT_EQ(at("restTxt"), "今日还可捐献金币 50万 / 阵营 900万") << "no coins were given";
    client.press("godnessPanel/girlBtn2");

    const long before = sent("League.donate");
    for (auto* button : {"godnessPanel/coinBtn2", "godnessPanel/goldBtn1"})
        client.press(button);
    EXPECT_EQ(sent("League.donate"), before) << "she is at her highest level";
    EXPECT_TRUE(page.maxSign->isActive());

    client.reply("League.getGoddess",
        R"({"list": {"x": {"id": 2, "level": 1, "exp": 39}, "y": {"id": 7, "level": 9}}})");
    client.press("godnessPanel/goldBtn1");
    EXPECT_EQ(at("DiamondsDialogManager/context"), "确定捐献 25 钻石吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(League.donate {"id":2,"type":3})");
    client.reply("League.donate",
        R"({"id": 2, "level": 2, "exp": 19, "coin": 9, "donate_max": 7, "donate_role_max": 8})");
    client.step(3);
    EXPECT_EQ(at("marks/levelTxt"), "Lv.2");
    EXPECT_EQ(at("marks/needTxt"), "还差 101");
    EXPECT_EQ(at("restTxt"), "今日还可捐献金币 8 / 阵营 7");
    client.press("godnessPanel/coinBtn1");
    client.reply("League.donate", R"({"id": 2, "level": 2, "exp": 59})");
    client.step(2);
    EXPECT_EQ(client.numbers("marks/needTxt"), "61") << "also when she doesn't grow";
    client.errors(); // drops the error about the formula without a value
}

TEST_F(Goddesses, AreFoundAtTheirLevelLikeAllBehindTheseDoors) {
    auto& role = *Data->role;
    struct {
        int opens;
        std::string door;
        Property<int>& waits;
        const char* leadsTo;
    } cases[] = {{14, "info/btn2", role.league_pray, "welfarePanel"},
        {15, "info/btn3", role.league_boss, "hunterPanel"}, {16, "info/btn4", role.league_donate, "godnessPanel"},
        {17, "info/btn5", role.league_auto, "LeagueWar"}};
    for (auto& c : cases)
        for (int level : {c.opens - 1, c.opens}) {
            SCOPED_TRACE(c.leadsTo + std::to_string(level));
            hub->factions->showLeaguePanel(0);
            role.level = level;
            for (auto& one : cases)
                one.waits = one.door == c.door;
            client.reply("League.getinfo");
            const bool open = level == c.opens;
            for (auto& one : cases)
                EXPECT_EQ(client.shows(one.door + "/tip"), open && one.door == c.door) << one.door;
            client.press(open ? c.door : c.door + "/lock");
            client.step(.5);
            EXPECT_EQ(client.shows(c.leadsTo), open);
            if (!open) EXPECT_NE(client.toasts().back().find(std::to_string(c.opens)), std::string::npos);
            hub->showIndexPanel();
        }
}

TEST_F(Goddesses, SkillsAreRoundedToTheEvenNumber) {
    auto& all = Cache->of<GoddessTables>().LeagueGodnessInfoList;
    EXPECT_EQ(all[2]->skillDesc(5), "防御2，闪避0");
    EXPECT_EQ(all[2]->skillDesc(7), "防御4，闪避0");
    client.errors();
}

TEST_F(Goddesses, APrayerCostsWhatWasShown) {
    struct Case {
        int left;
        const char *says, *price;
    };
    open(LeaguePage::Prayer, R"({"pray_num": 2, "gift_level": 4})");
    EXPECT_EQ(at("welfarePanel/countTxt"), "今天还能免费祈福 2 次");
    auto& touches = client.process.touches();
    const Vec2 finger = client.at("welfarePanel/okBtn").onCanvas();
    for (auto [left, says, price] : {Case{1, "今天还能免费祈福 1 次", ""}, {0, "下一次需要勋章 30/10", "10"},
             {-1, "下一次需要勋章 30/30", "30"}, {-9, "下一次需要勋章 30/30", "30"}}) {
        SCOPED_TRACE(left);
        client.press("welfarePanel/okBtn");
        client.step(1.5); // a slow line
        client.reply("League.pray", R"({"crit": 1, "gift_level": 4, "pray_num": )" + std::to_string(left) + "}");
        EXPECT_EQ(at("welfarePanel/countTxt"), says);
        EXPECT_EQ(client.numbers("welfarePanel/okBtn"), price);
        EXPECT_FALSE(client.shows("welfarePanel/showTxt"));
        if (left > 0) continue;
        const long before = sent("League.pray");
        client.step(.6);
        touches.press(finger); // taps on, and couldn't read the price yet
        touches.release(finger);
        EXPECT_EQ(sent("League.pray"), before);
    }
    Data->role->league_medal.update(29);
    EXPECT_EQ(at("welfarePanel/countTxt"), "下一次需要勋章 29/30");
    client.press("welfarePanel/okBtn");
    client.reply("League.pray", R"({"crit": 3, "gift_level": 4, "pray_num": -2})");
    client.step(1);
    EXPECT_EQ(at("welfarePanel/showTxt"), "3 倍回应");
    EXPECT_EQ(at("welfarePanel/grid/itembox1/countTxt"), "x30");
    client.step(2);
    EXPECT_FALSE(client.shows("welfarePanel/showTxt"));
    EXPECT_EQ(at("welfarePanel/grid/itembox1/countTxt"), "x10");
}

struct Hunt : Goddesses {
    void fight() {
        client.reply("Combat.complete",
            R"({"type": 6, "winner": 0, "action": [], "team": [{"index": 0, "name": "晨"}, {"index": 1, "name": "夜"}],
            "hero": [{"index": 1, "teamid": 0, "pos": 1, "hp": 9, "hp_max": 9, "mod": "tobi", "weapon_type": 1},
                {"index": 11, "teamid": 1, "pos": 1, "hp": 9, "hp_max": 9, "mod": "pipu", "weapon_type": 3}]})");
        EXPECT_TRUE(hub->inBattle());
        hub->battle->leave();
        client.step();
    }
    std::string floor() { // the floor shown, whether it can be fought, whether it is won
        auto& page = *info().hunterPanel;
        return client.text("hunterPanel/tower/rankTxt") + (page.attackBtn->enabled ? " open" : "") +
               (page.winSign->isActive() ? " won" : "");
    }
};

TEST_F(Hunt, OnlyTheNextFloorIsFought) {
    open(LeaguePage::Hunt, R"({"boss_id": 2, "boss_max": 1, "killer": "[ff0000]甲"})");
    EXPECT_EQ(floor(), "第2层 open");
    EXPECT_EQ(at("hunterPanel/rushTxt"), "阵营纪录：[ff0000]甲登上了第1层");
    client.press("hunterPanel/leftBtn");
    EXPECT_EQ(floor(), "第1层 won");
    EXPECT_EQ(at("hunterPanel/addTxt"), "本层加成：攻击 5%，生命 10%。");
    EXPECT_FALSE(client.shows("hunterPanel/leftBtn"));
    client.press("hunterPanel/rightBtn");
    client.press("hunterPanel/rightBtn");
    EXPECT_EQ(floor(), "第3层");
    EXPECT_FALSE(client.shows("hunterPanel/rightBtn"));
    open(LeaguePage::Hunt, R"({"boss_id": 4})");
    EXPECT_EQ(floor(), "第3层 won") << "the tower is empty";
}

TEST_F(Hunt, RunsByItselfFromALevelOn) {
    for (int level : {19, 20}) {
        Data->role->level = level;
        open(LeaguePage::Hunt, R"({"boss_id": 1})");
        EXPECT_EQ(client.shows("hunterPanel/autoBtn"), level == 20);
    }
}

TEST_F(Hunt, IsOpenAgainAfterAFight) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/attackBtn");
    fight();
    EXPECT_EQ(floor(), "第1层 open") << "it is not known yet how it ended";
    EXPECT_TRUE(client.shows("hunterPanel"));
    client.reply("League.boss", R"({"boss_id": 2, "boss_max": 2, "killer": "艾琳", "auto": 0, "succ": 1})");
    client.step(2);
    EXPECT_EQ(floor(), "第2层 open");
}

TEST_F(Hunt, RunsOnWhileAFightIsStillCelebrated) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/attackBtn");
    fight();
    client.reply("League.boss", R"({"boss_id": 2, "succ": 1})");
    client.press("hunterPanel/autoBtn");
    client.reply("League.boss", R"({"boss_id": 3, "auto": 1, "succ": 1})");
    client.step(4);
    EXPECT_EQ(sent("League.boss"), 3);
}

TEST_F(Hunt, AnAnswerElsewhereOpensNothing) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/attackBtn");
    hub->showIndexPanel();
    client.reply("League.boss", R"({"boss_id": 2, "succ": 1})");
    client.step(4);
    EXPECT_TRUE(client.shows("IndexPanel") && !client.shows("LeaguePanel"));
    EXPECT_EQ(Data->of<LeagueData>().boss_id, 2);
}

TEST_F(Hunt, IsFoughtOnceHoweverOftenOneTaps) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/attackBtn");
    client.press("hunterPanel/attackBtn");
    client.step();
    fight();
    EXPECT_TRUE(client.shows("hunterPanel"));
    EXPECT_EQ(sent("League.boss"), 1);
}

TEST_F(Hunt, RunsUntilADefeat) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/rightBtn");
    client.press("hunterPanel/autoBtn");
    EXPECT_TRUE(client.shows("hunterPanel/black")) << "from the tap on";
    EXPECT_EQ(floor(), "第1层 open");
    EXPECT_EQ(asked(), R"(League.boss {"auto":1})");
    client.reply("League.boss", R"({"boss_id": 2, "auto": 1, "succ": 1})");
    client.step(1);
    EXPECT_TRUE(hub->items->awardGivePanel.visible());
    client.step(1.5);
    EXPECT_FALSE(hub->items->awardGivePanel.visible());
    EXPECT_EQ(sent("League.boss"), 2);
    client.reply("League.boss", R"({"boss_id": 2, "auto": 1, "succ": 0})");
    client.step(2);
    EXPECT_FALSE(client.shows("hunterPanel/black"));
    EXPECT_EQ(floor(), "第2层 open");

    client.press("hunterPanel/autoBtn");
    client.refuse("League.boss", "no");
    client.step();
    EXPECT_FALSE(client.shows("hunterPanel/black")) << "the server refuses";

    client.press("hunterPanel/autoBtn");
    client.reply("League.boss", R"({"boss_id": 3, "auto": 1, "succ": 1})");
    client.step(.8);
    hub->showIndexPanel();
    client.step(3);
    EXPECT_EQ(sent("League.boss"), 4) << "nobody looks on";
    EXPECT_FALSE(hub->items->awardGivePanel.visible());
    open(LeaguePage::Hunt, R"({"boss_id": 3})");
    client.press("hunterPanel/autoBtn");
    client.reply("League.boss", R"({"boss_id": 4, "auto": 1, "succ": 1})");
    client.step(3);
    EXPECT_EQ(sent("League.boss"), 5) << "that was the last floor";
    EXPECT_EQ(floor(), "第3层 won");
    EXPECT_EQ(asked(), R"(League.boss {"auto":1})") << "all is known already";
    client.press("hunterPanel/autoBtn");
    EXPECT_EQ(sent("League.boss"), 6) << "the server says that the tower is empty";
}

TEST_F(Hunt, ALostAnswerIsAskedFor) {
    auto lose = [this](const char* button) {
        client.press(button);
        for (int i = 0; i < 21; ++i) { // the connection itself is alive
            client.step(1);
            client.reply("Chat.msg");
        }
        client.reply("Role.loginr"); // the sign-in sends the player's state again
        client.reply("Role.getInfo", R"({"nothing":{}})");
    };
    open(LeaguePage::Hunt, R"({"boss_id": 1, "pray_num": 0, "gift_level": 4})");
    long before = sent("League.getinfo");
    lose("hunterPanel/attackBtn");
    EXPECT_GT(sent("League.getinfo"), before);
    client.reply("League.getinfo", R"({"boss_id": 2})");
    EXPECT_EQ(floor(), "第2层 open");

    open(LeaguePage::Prayer);
    before = sent("League.getinfo");
    lose("welfarePanel/okBtn");
    EXPECT_GT(sent("League.getinfo"), before);
    client.reply("League.getinfo", R"({"pray_num": -1})");
    EXPECT_EQ(at("welfarePanel/countTxt"), "下一次需要勋章 30/30");
}

TEST_F(Hunt, StopsAfterTheFloorAtATap) {
    open(LeaguePage::Hunt, R"({"boss_id": 1})");
    client.press("hunterPanel/autoBtn");
    client.press("hunterPanel/black");
    client.reply("League.boss", R"({"boss_id": 2, "auto": 1, "succ": 1})");
    client.step(1);
    EXPECT_TRUE(hub->items->awardGivePanel.visible()) << "what was won is still shown";
    client.step(2);
    EXPECT_EQ(sent("League.boss"), 1);
    EXPECT_FALSE(client.shows("hunterPanel/black"));
    EXPECT_EQ(floor(), "第2层 open");

    client.reply("League.getinfo", R"({"boss_id": 3})"); // after a new sign-in
    EXPECT_EQ(floor(), "第3层 open");
}

TEST_F(Hunt, OddRowsAreNeitherFoughtNorPaidFor) {
    client.design(R"({"league_gift": [], "league_boss": [], "league_donate": [], "league_gift_pay": []})");
    open(LeaguePage::Prayer, R"({"pray_num": 0, "gift_level": 99})");
    EXPECT_FALSE(info().welfarePanel->okBtn->enabled);
    client.press("welfarePanel/returnBtn");
    open(LeaguePage::Hunt, R"({"boss_id": -3})");
    EXPECT_FALSE(info().hunterPanel->attackBtn->enabled);
    client.press("hunterPanel/returnBtn");
    open(LeaguePage::Goddesses);
    const long before = sent("League.donate");
    client.press("godnessPanel/coinBtn1"); // before the first answer
    client.reply("League.getGoddess", R"({"list": {"x": {"id": 7}}})");
    client.press("godnessPanel/coinBtn1");
    EXPECT_EQ(sent("League.donate"), before);
    client.press("godnessPanel/returnBtn");
    EXPECT_FALSE(client.shows("godnessPanel"));
    EXPECT_FALSE(client.errors().empty());
}

struct PracticeGoddesses : PracticeTest {};

TEST_F(PracticeGoddesses, RememberWhatWasGiven) {
    enter(9);
    expect({
        {"League.donate", {{"id", 1}, {"type", 1}}, "change.coin", "12450000"},
        {"League.getGoddess", {}, "data.list.1", R"({"id":1,"level":32,"exp":0,"effect":{}})"},
        {"League.donate", {{"id", 6}, {"type", 1}}, "error", "她已经到了最高的等级"},
        {"League.donate", {{"id", 7}, {"type", 1}}, "error", "item_not_exist"},
        {"League.getinfo", {}, "data.donate_role_max", "1950000"},
        {"League.donate", {{"id", 3}, {"type", 2}}, "change.cpi", "424"},
        {"Role.getInfo", {}, "change.league_donate", "0"},
        {"League.pray", {}, "data.pray_num", "1"},
        {"League.pray", {}, "change.give", ""},
        {"Role.getInfo", {}, "change.league_pray", "0"},
        {"League.boss", {{"auto", 1}}, "data.boss_id", "38"},
        {"League.boss", {{"auto", 1}}, "data.succ", "1"},
        {"League.boss", {{"auto", 1}}, "data.succ", "1"},
        {"League.boss", {{"auto", 1}}, "data.succ", "1"}, // the floor's bonus makes up for what is missing
        {"League.boss", {{"auto", 1}}, "data.succ", "0"},
        {"League.gloryDaily", {}, "change.glory_get", "0"},
        {"League.gloryDaily", {}, "error", "今天已经领取过了"},
    });
    enter(10, 14);
    expect({
        {"League.pray", {}, "error", "请先加入一个阵营"},
        {"League.join", {{"id", 2}}, "data.id", "2"},
        {"League.pray", {}, "data.gift_level", "2"},
        {"League.boss", {}, "data.boss_id", "2"},
        {"League.boss", {{"auto", 1}}, "error", "等级不足"},
    });
}

} // namespace
