// Events on the road, and the opening story with its fight.
#include "adventure/AdventureHub.h"
#include "adventure/older/CGPanel1.h"
#include "adventure/story/EventPanels.h"
#include "adventure/story/NewFirstMoviePanel.h"
#include "battle/BattleHub.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "hub/HubTest.h"
#include "items/BagData.h"

namespace {

struct Story : HubTest {
    void SetUp() override {
        makeScene(
            R"({"guide": [{"id": 10001, "desc": "出发"}], "hero_info": [{"uid": 2, "model": "miya"}], "item_info": [{"id": "food_1", "name": "面包"}, {"id": "coin", "name": "金币"}]})");
    }
    void begin(int level = 28) {
        enter(R"({"role_name": "[b]晨", "icon": "saber", "cpi": 1000, "signin": 1, "level": )" + std::to_string(level) +
              "}");
        client.reply("RoleExplore.getinfo", R"({"id": 1, "current": {"id": 1, "events": {"1": 1}}})");
    }
    std::string said() { return client.text("talk/nameTxt") + ": " + client.text("talk/talkTxt"); }
};

TEST_F(Story, LinesSayWhoSpeaks) {
    begin();
    struct Case {
        const char *lines, *left, *name, *answer;
        bool own;
    };
    for (auto& c : {Case{"role##你好", "", "[b]晨", "", true}, {"米娅#miya#你好#再见", "", "米娅", "再见", false},
             {"|米娅#miya#你好|", "miya", "米娅", "", true}}) {
        auto lines = TalkLine::read(c.lines, c.left);
        ASSERT_EQ(lines.size(), 1u) << c.lines;
        EXPECT_EQ(lines[0].name, c.name == std::string("[b]晨") ? plain("[b]晨") : c.name);
        EXPECT_EQ(lines[0].answer, c.answer);
        EXPECT_EQ(lines[0].own, c.own);
    }
    EXPECT_TRUE(TalkLine::read("米娅#miya").empty());
    EXPECT_EQ(client.errors().size(), 1u);
}

TEST_F(Story, ATalkGoesOnWithTheButtonAndTellsItsEndOnce) {
    begin();
    int heard = 0;
    hub->adventure->showTalkPanel("role##谁？||米娅#miya#我。#走吧", "", "miya", {hub, [&] { ++heard; }});
    EXPECT_FALSE(client.process.tap("Index/panels/TalkPanel/okBtn")) << "they are still on their way";
    client.step(1.5);
    EXPECT_EQ(said(), "[b]晨: 谁？");
    client.press("TalkPanel/okBtn");
    EXPECT_EQ(said(), "米娅: 我。");
    EXPECT_EQ(client.text("TalkPanel/okBtn/btnTxt"), "走吧");
    client.press("TalkPanel/okBtn");
    EXPECT_EQ(heard, 1);
    EXPECT_FALSE(hub->adventure->talkPanel.loaded());
}

TEST_F(Story, NobodyStandsOnBothSides) {
    begin();
    client.reply("RoleHero.getHeros", R"({"list": {"1": {"pid": 1, "sysid": 1, "pos": 1, "mod": "saber"},
        "2": {"pid": 2, "sysid": 2, "pos": 2, "mod": "miya"}}})");
    hub->adventure->showTalkPanel("米娅#miya#早", "", "miya", {});
    auto& own = hub->adventure->talkPanel->avatarPanel->avatarList;
    EXPECT_EQ(std::ranges::count_if(own, [](auto& one) { return one->isActive(); }), 1);
}

TEST_F(Story, AFightIsAskedForWhenAllWasSaid) {
    begin();
    hub->adventure->showMonsterPanel(
        {.id = 2, .type = 1, .model = "slime_green", .event_des = "史莱姆#slime_green#咕噜", .award = "2:coin:5"});
    client.step(1.5);
    client.press("MonsterAttackPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleExplore.event {"index":2})");
    EXPECT_FALSE(hub->adventure->monsterPanel.loaded());
    client.reply("RoleExplore.event");

    hub->adventure->showMonsterPanel({.id = 2, .type = 1, .model = "slime_green"}); // an event without a conversation
    client.step(1.5);
    client.press("MonsterAttackPanel/okBtn");
    EXPECT_EQ(sent("RoleExplore.event"), 2);
}

TEST_F(Story, WhoAsksForAGiftTellsHowMuchIsThereAndSaysThanks) {
    begin();
    Data->bag->initData(JsonValue{{"list", {{"1", {{"id", 1}, {"sysid", "food_1"}, {"num", 1}}}}}});
    hub->adventure->showGivePanel(
        {.id = 2, .type = 3, .item = "3:food_1:2", .complete_des = "女孩#npc_girl#谢谢你！", .award = "2:coin:5"});
    EXPECT_EQ(client.text("GivePanel/moneyTxt"), "1/2");
    client.step(1.5);
    client.press("GivePanel/okBtn");
    client.refuse("RoleExplore.event", "面包不够");
    EXPECT_TRUE(client.shows("GivePanel/moneyTxt")) << "it can be tried again";
    client.press("GivePanel/okBtn");
    client.reply("RoleExplore.event", R"({"events": {"1": 1, "2": 1}})", R"({"give": "3:food_1:2"})");
    EXPECT_EQ(client.text("GivePanel/talk/talkTxt"), "谢谢你！");
    EXPECT_TRUE(hub->revealing()) << "the reward comes after it";
    client.step(1);
    client.press("GivePanel/okBtn");
    EXPECT_EQ(sent("RoleExplore.event"), 2);
    EXPECT_FALSE(hub->adventure->givePanel.loaded());
}

TEST_F(Story, AnEventWhoseAnswerWasLostIsOver) {
    begin();
    hub->adventure->showGivePanel({.id = 2, .type = 3});
    client.reply("RoleExplore.getinfo", R"({"id": 1, "current": {"id": 1, "events": {"1": 1}}})");
    EXPECT_TRUE(hub->adventure->givePanel.loaded());
    client.reply("RoleExplore.getinfo", R"({"id": 1, "current": {"id": 1, "events": {"1": 1, "2": 1}}})");
    EXPECT_FALSE(hub->adventure->givePanel.loaded()) << "a tap would ask for the next event";
}

TEST_F(Story, AChestOpensWithTheAnswer) {
    begin();
    hub->adventure->showChestPanel({.id = 3, .type = 4, .event_des = "一只箱子", .complete_des = "里面有面包"});
    client.step(.1);
    client.press("ChestPanel/bigChest");
    client.press("ChestPanel/bigChest");
    EXPECT_EQ(sent("RoleExplore.event"), 1);
    client.refuse("RoleExplore.event", "还没到时候");
    client.step(3);
    EXPECT_TRUE(hub->adventure->chestPanel.visible()) << "it can be tried again";
    client.press("ChestPanel/bigChest");
    client.reply("RoleExplore.event", "{}", R"({"give": "3:food_1:2"})");
    client.step(1.5);
    EXPECT_EQ(client.text("ChestPanel/talk/talkTxt"), "里面有面包");
    EXPECT_TRUE(client.shows("ChestPanel/smallIcon1"));
    client.step(4);
    EXPECT_FALSE(hub->adventure->chestPanel.loaded());

    hub->adventure->showChestPanel({.id = 3, .type = 4});
    client.press("ChestPanel/bigChest");
    client.refuse("RoleExplore.event", "还没到时候");
    client.step(3);
    client.press("ChestPanel/black");
    EXPECT_FALSE(hub->adventure->chestPanel.loaded()) << "or left";
}

TEST_F(Story, AFurtherSiteAsksForALevel) {
    begin();
    ::main site;
    site.level_limit = 30;
    site.small_icon = "1";
    hub->adventure->showFightNotenoughPanel(&site);
    EXPECT_TRUE(client.shows("FightNotenoughPanel/bgRed"));
    client.press("FightNotenoughPanel/goBtn");
    EXPECT_FALSE(hub->adventure->fightNotenoughPanel.visible());
    client.step(1);
    EXPECT_EQ(sent("RoleExplore.start"), 0);
    hub->adventure->showFightNotenoughPanel(nullptr);
    EXPECT_EQ(client.toasts().back(), tr("FightNotenoughPanel.show.tip"));
}

TEST_F(Story, TheTaleOfTheStoneEndsByItselfOrWhenItIsSkipped) {
    begin();
    int ended = 0;
    for (bool skipped : {false, true}) {
        auto& tale = client.make<CGPanel1>("CGPanel1");
        tale.show({hub, [&] { ++ended; }});
        client.step(4);
        if (skipped) client.press("CGPanel1/testBtn");
        client.step(skipped ? 1.5 : 240);
        EXPECT_EQ(ended, skipped ? 2 : 1);
        client.step(30);
        EXPECT_TRUE(tale.people->children().empty()) << "it does not play on unseen";
        tale.node().destroyNow();
    }
    EXPECT_EQ(ended, 2);
}

struct Opening : Story {
    void tapTo(int step) { // taps from the first step on
        for (int tries = 0; film().step < step && tries < 60; ++tries) {
            client.press("NewFirstMoviePanel/black");
            client.step(1);
        }
        ASSERT_EQ(film().step, step);
    }
    NewFirstMoviePanel& film() { return *hub->adventure->newFirstMoviePanel.get(); }
};

TEST_F(Opening, LeadsThroughItsFightToTheFirstStep) {
    begin(1);
    client.press("NewFirstMoviePanel/black");
    EXPECT_EQ(film().step, 1) << "the picture is still coming";
    client.step(1);
    EXPECT_EQ(film().nameTxt->plainText(), "[[b]晨]");
    EXPECT_TRUE(film().nextTxt->isActive());
    tapTo(3);
    EXPECT_FALSE(film().nextTxt->isActive()) << "it is told only once";
    tapTo(8);
    client.press("NewFirstMoviePanel/black");
    client.step(1.2);
    EXPECT_EQ(asked(), "Role.firstCombat");
    client.press("NewFirstMoviePanel/black");
    EXPECT_EQ(sent("Role.firstCombat"), 1);
    client.reply("Role.firstCombat");
    hub->battle->showBattlePanel();
    EXPECT_FALSE(client.shows("NewFirstMoviePanel")) << "the town would be seen between the two";
    hub->adventure->resumeStory(); // what the fight calls when it ends
    EXPECT_EQ(film().step, 9);
    client.step(2);
    client.press("NewFirstMoviePanel/black");
    client.step(6);
    EXPECT_FALSE(hub->adventure->newFirstMoviePanel.loaded());
    client.step(5);
    client.press("OpenMoviePanel/black");
    client.step(1);
    EXPECT_TRUE(client.shows("GuidePanel"));
}

TEST_F(Opening, BeginsAnewWithEachLoginUntilLevel2) {
    begin(1);
    tapTo(7);
    client.process.preferences().set("guide 7 0", 10001); // it may also have been seen to its end
    for (int level : {1, 2}) {
        hub->node().destroyNow();
        SetUp();
        Data->role->balance = JsonValue{{"time", 3725}, {"coin", 500}};
        Data->role->initBalance();
        enter(R"({"uid": "7", "signin": 1, "level": )" + std::to_string(level) + "}");
        client.step(3);
        EXPECT_EQ(client.shows("NewFirstMoviePanel/film/step1"), level == 1);
        EXPECT_EQ(client.shows("BalancePanel"), level == 2) << "earnings are told from then on";
    }
}

TEST_F(Opening, GoesOnWhenItsFightDoesNotCome) {
    begin(1);
    tapTo(8);
    client.press("NewFirstMoviePanel/black");
    client.step(11.3);
    client.press("NewFirstMoviePanel/black"); // there was no answer: a tap repeats the request
    EXPECT_EQ(sent("Role.firstCombat"), 2);
    client.refuse("Role.firstCombat", "稍后再试");
    client.step(.1);
    EXPECT_EQ(film().step, 8);
    client.press("NewFirstMoviePanel/black");
    client.refuse("Role.firstCombat", "稍后再试");
    client.step(.1);
    EXPECT_EQ(film().step, 9) << "refused twice";
}

TEST_F(Story, WhoeverTapsOnHearsTheTalkToItsEnd) {
    begin();
    auto& fingers = client.process.touches();
    constexpr double walking = .1, talking = 2;
    constexpr const char *brief = "米娅#miya#三", *longer = "米娅#miya#一|米娅#miya#二|米娅#miya#三";
    struct Case {
        const char* lines;
        double begins;
        int atTheEnd; // taps while the last line is shown, so that it can be read
    };
    for (auto& c : {Case{longer, walking, 5}, {longer, talking, 5}, {brief, walking, 6}, {brief, talking, 1}}) {
        int heard = 0, atTheEnd = 0;
        hub->adventure->showTalkPanel(c.lines, "", "miya", {hub, [&] { ++heard; }});
        client.step(c.begins);
        const Vec2 at = client.at("TalkPanel/okBtn").onCanvas();
        for (int taps = 0; taps < 20 && !heard; ++taps) {
            atTheEnd += client.text("talk/talkTxt") == "三";
            fingers.press(at);
            fingers.release(at);
            client.step(.22);
        }
        EXPECT_EQ(heard, 1) << c.lines << c.begins;
        EXPECT_EQ(atTheEnd, c.atTheEnd) << c.lines << c.begins;
    }
}

} // namespace
