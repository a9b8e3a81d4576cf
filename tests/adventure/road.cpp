// The road below the town: its clock, events, drops, and the change of heroes.
#include "adventure/AdventureData.h"
#include "adventure/AdventureHub.h"
#include "adventure/BalancePanel.h"
#include "adventure/WorldPanel.h"
#include "adventure/road/AdventrueMovie.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/system/Preferences.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/ChatData.h"
#include "social/SocialHub.h"

namespace {

// The server's clock is at 1000 when the player enters.
struct RoadTest : HubTest {
    void SetUp() override {
        makeScene(
            R"({"hero_info": [{"uid": 1, "model": "saber"}, {"uid": 2, "model": "tobi"}], "menus": [], "item_info": [{"id": "bread", "name": "面包"}, {"id": "gold", "name": "钻石"}], "main": [
            {"id": 1, "site_id": 1, "area_id": 1, "site": "磨坊", "event_1": "1:10", "event_2": "2:10", "event_3": "3:10", "level_fit": "1,5", "hero_show": "2", "box_item": "3:bread:1;2:gold:3",
                "team_exp_sec": 1, "coin_sec": 2, "scene_show": "slime_green", "scene": "plain_far,plain_middle"},
            {"id": 2, "site_id": 2, "area_id": 1, "site": "田", "event_1": "1:0", "event_2": "9:0", "event_3": "3:0", "cpi_limit": 1000, "level_limit": 6, "small_icon": "1", "level_fit": "6,9"},
            {"id": 3, "site_id": 3, "area_id": 1, "site": "河", "level_fit": "10,14"}],
            "main_event": [{"id": 1, "type": 1, "model": "slime_green", "event_des": "role##走开"}, {"id": 2, "type": 2, "event_des": "艾琳#ailin#早", "joined": 3}, {"id": 3, "type": 2, "event_des": "船夫#npc_boatman#早"}],
            "main_area": [{"id": 1, "area": "晨光平原"}], "role_levelup_exp": [{"level": 6, "value": "200"}],
            "setting": [{"name": "main_drop_period", "value": "2,2,0,4"}, {"name": "guide_mark_main_id", "value": "2"},
                {"name": "guide_mark_role_level", "value": "10"}, {"name": "level_catch_up_min", "value": "20"},
                {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}]})");
        enter(
            R"({"role_name": "艾琳", "level": 5, "cpi": 1000, "mod": "saber", "fight_max": 3, "server_time": 1000, "signin": 1})");
        Data->role->init();
    }
    void stand(int site, int point, std::string_view events = "{}",
        int open = 0) { // open: the newest open site; 0: the same one
        const std::string id = std::to_string(site);
        client.reply("Role.getInfo", R"({"explore": {"id": )" + id + R"(, "openid": )" +
                                         std::to_string(open ? open : site) + R"(, "current": {"id": )" + id +
                                         R"(, "startTime": )" + std::to_string(Data->role->now()) + R"(, "point": )" +
                                         std::to_string(point) + R"(, "events": )" + std::string(events) + "}}}");
    }
    AdventrueMovie& road() { return *hub->adventure->adventrue; }
    std::string button() { return road().goal->eventSp->name(); }
    std::string bar() { return road().loot->expBar->expTxt->text(); }
};

TEST_F(RoadTest, EventsOpenOneAfterTheOther) {
    struct Case {
        int point;
        const char *events, *button, *time;
        float bar;
    };
    for (auto& c : {Case{0, "{}", "Eventqusetion", "00:10", 0}, {10, "{}", "Eventqusetion", "", 1},
             {11, "{}", "Eventfight", "00:09", .1f}, {11, R"({"1": 1})", "Eventqusetion", "00:09", .1f},
             {25, R"({"1": 1})", "Eventall", "00:05", .5f},
             {99, R"({"1": 1, "2": 1, "3": 1})", "Eventnextworld", "", 1}}) {
        SCOPED_TRACE(std::to_string(c.point) + " " + c.events);
        stand(1, c.point, c.events);
        EXPECT_EQ(button(), c.button);
        EXPECT_EQ(road().goal->eventCDTxt->text(), c.time);
        EXPECT_FLOAT_EQ(road().line1->held, c.bar);
        if (!*c.time) continue;
        const bool waits = std::string_view(c.button) == "Eventqusetion"; // then its time stands below the button
        EXPECT_EQ(road().goal->eventCDTxt->node().rest().y < road().goal->eventBtn->node().rest().y, waits);
    }
    stand(1, 3);
    client.press("road/eventBtn");
    EXPECT_EQ(client.toasts().back(), tr("AdventrueMovie.showMainEvent.tip2", 10, 3));
    stand(1, 10); // the last second
    client.press("road/eventBtn");
    EXPECT_EQ(client.toasts().back(), tr("AdventrueMovie.showMainEvent.tip1"));
    stand(2, 1); // all events can be opened at once
    EXPECT_EQ(button(), "Eventfight");
}

TEST_F(RoadTest, TheBeatenAreToldWhenTheyAreStrongEnough) {
    stand(2, 11);
    client.reply("RoleExplore.event", R"({"events": {}, "openid": 0, "waits": 1080})");
    auto told = [&](int more) {
        const size_t before = client.toasts().size();
        client.reply("Role.notify", "{}", R"({"cpi": )" + std::to_string(more) + "}");
        return client.toasts().size() > before && client.toasts().back() == tr("AdventureHub.enough");
    };
    EXPECT_FALSE(told(79));
    EXPECT_TRUE(told(1));
    EXPECT_FALSE(told(100)) << "once";
}

TEST_F(RoadTest, AnArrowPointsToAnOpenEvent) {
    Cache->GuideList.set(1, {.id = 1, .click = 1});
    struct Case {
        int site, level;
        bool waits, marked; // waits: a lesson does, for a button that is elsewhere
    };
    for (auto& c : {Case{1, 5, false, false}, {2, 10, false, true}, {2, 10, true, true}, {2, 11, false, false}}) {
        Data->role->level = c.level;
        c.waits ? hub->guide->showGuide(1) : hub->guide->skip();
        stand(c.site, 11);
        EXPECT_EQ(road().goal->arrow->isActive(), c.marked) << c.site << " " << c.level << " " << c.waits;
    }
}

TEST_F(RoadTest, TheNextSiteOpensWithItsLevel) {
    for (int level : {5, 6}) {
        Data->role->level = level;
        stand(1, 99, R"({"1": 1, "2": 1, "3": 1})");
        client.step(10); // something gathers
        EXPECT_EQ(client.numbers("eventBtn/eventSign"), level == 6 ? "" : "6");
        client.press("road/eventBtn");
        EXPECT_EQ(client.numbers("FightNotenoughPanel"), "6 " + std::to_string(level));
        EXPECT_EQ(client.shows("FightNotenoughPanel/bgRed"), level == 5);
        hub->town->indexPanel->showBottomMask(level == 6);
        client.press("FightNotenoughPanel/goBtn");
        client.step(.5);
        EXPECT_EQ(sent("RoleExplore.start"), level == 6);
        EXPECT_FALSE(client.shows("bottomMask")) << "it lies over the road's button";
        EXPECT_EQ(sent("RoleExplore.update"), 1) << "below the level, the button picks up what lies on the road";
    }
}

TEST_F(RoadTest, TheMapAndTheArrowsLeadAsFarAsTheNewestSite) {
    for (int newest : {1, 2}) {
        stand(1, 0, "{}", newest);
        client.step(3);
        EXPECT_EQ(client.shows("road/newRightBtn"), newest == 2);
        EXPECT_EQ(client.shows("road/enterNew"), newest == 2) << "the next site is new";
        EXPECT_FALSE(client.shows("road/newLeftBtn")) << "this is the first one";
        EXPECT_EQ(client.shows("road/heroNew"), newest == 1) << "who is seen there tells of the newest site";
        hub->adventure->showWorldPanel();
        EXPECT_EQ(client.numbers("WorldPanel/m1"), "1 14");
        client.press("WorldPanel/m1");
        EXPECT_EQ(client.numbers("selectPanel/levelTxt"), "1 14");
        client.press("selectPanel/rightBtn");
        EXPECT_EQ(client.toasts().back(), tr("WorldSelectPanel.Tip1"));
        EXPECT_EQ(client.at("selectPanel/worldItem2").touchArea()->enabled, newest == 2);
        EXPECT_TRUE(client.shows("selectPanel/worldItem1/aSign")) << "they are there";
        EXPECT_FALSE(client.at("selectPanel/worldItem3").touchArea()->enabled);
        client.press("selectPanel/backBtn");
        hub->showIndexPanel();
    }
    hub->adventure->showWorldPanel();
    client.press("WorldPanel/m1");
    for (const char* button : {"smallCloseBtn", "goBtn"}) { // this one leads back to the road: the level is too low
        client.press("selectPanel/worldItem2");
        client.press(std::string("FightNotenoughPanel/") + button);
        EXPECT_EQ(client.shows("selectPanel"), button == std::string_view("smallCloseBtn"));
    }
    hub->adventure->showWorldPanel();
    EXPECT_FALSE(client.shows("selectPanel")) << "the map opens with all areas";
    hub->adventure->showBoxTip();
    EXPECT_TRUE(client.says("BoxTipPanel").ends_with("面包 · 钻石")) << client.says("BoxTipPanel");
    EXPECT_EQ(client.numbers("road/perExpTxt"), "3600");
    EXPECT_EQ(client.numbers("road/perGoldTxt"), "7200");
    stand(2, 0, "{}", 3);
    client.step(3);
    EXPECT_TRUE(client.shows("road/newLeftBtn")) << "the way back to the first one";
    client.reply("RoleExplore.start", R"({"id": 1, "events": {"1": 1, "2": 1, "3": 1}})");
    EXPECT_FALSE(client.shows("road/enterNew")) << "the next site is an old one";
}

TEST_F(RoadTest, StarsAreAskedForHoweverQuicklyThePagesTurn) {
    stand(1, 0);
    hub->adventure->showWorldPanel();
    auto& page = *hub->adventure->worldPanel->selectPanel;
    page.show(2);
    page.show(1);
    client.reply("RoleExplore.getlist", R"({"list": {}})"); // for the page that was left
    EXPECT_EQ(asked(), R"(RoleExplore.getlist {"areaid":1})");
    client.reply("RoleExplore.getlist", R"({"list": {"1": "1,3"}})");
    EXPECT_EQ(client.text("selectPanel/worldItem1/starTxt"), "★☆★");
}

TEST_F(RoadTest, WhatWasHeardIsToldToTheServer) {
    stand(1, 30, R"({"1": 1})");
    client.press("road/eventBtn");
    client.step(2);
    client.press("TalkPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleExplore.event {"index":2})");
    client.reply("RoleExplore.event", R"({"openid": 0, "events": {"1": 1, "2": 1}})");
    EXPECT_EQ(Data->of<AdventureData>().getCrossCount(), 3);
}

TEST_F(RoadTest, WhoWasMetHasGoneAtOnce) {
    stand(1, 15);
    EXPECT_EQ(button(), "Eventfight");
    client.reply("RoleExplore.event", R"({"openid": 0, "events": {"1": 1}})");
    EXPECT_EQ(button(), "Eventqusetion");
}

TEST_F(RoadTest, WhoHasJoinedIsNotMetAgain) {
    client.reply("RoleHero.getHeros", R"({"list": {"2": {"pid": 2, "sysid": 2, "pos": 2, "mod": "tobi"}}})");
    stand(1, 30, R"({"1": 1})");
    EXPECT_FALSE(client.shows("road/heroNew"));
    client.press("road/eventBtn");
    client.step(2);
    EXPECT_NE(client.says("TalkPanel").find("船夫"), std::string::npos) << client.says("TalkPanel");
}

TEST_F(RoadTest, HeroesKeepTheirPlacesWhenTheyLearnSomething) {
    auto hero = [](int pid, int exp, int pos) {
        const std::string id = std::to_string(pid);
        return '"' + id + R"(": {"pid": )" + id + R"(, "sysid": )" + id + R"(, "pos": )" + std::to_string(pos) +
               R"(, "exp": )" + std::to_string(exp) + "}";
    };
    client.reply("RoleHero.getHeros", R"({"list": {)" + hero(1, 0, 1) + ", " + hero(2, 0, 2) + "}}");
    stand(1, 0);
    road().monsters->setActive(false);
    const Node &first = road().heroes->avatars[4].node(), &second = road().heroes->avatars[3].node();
    EXPECT_GT(first.rest().x, second.rest().x);
    constexpr int turns = 5;
    road().heroes->hit(turns);
    client.step(3);
    EXPECT_LT(first.rest().x, second.rest().x) << "the first one was thrown back";
    client.reply("Role.notify", "{}", R"({"heros": {"update": {)" + hero(1, 9, 1) + "}}}");
    client.step(2);
    EXPECT_LT(first.rest().x, second.rest().x);
    client.reply("Role.notify", "{}", R"({"heros": {"update": {)" + hero(1, 9, 3) + "}}}");
    client.step(2);
    EXPECT_GT(first.rest().x, second.rest().x) << "another formation sets out anew";
}

TEST_F(RoadTest, WhatGatheredWhileTheGameWasClosedIsCounted) {
    client.process.preferences().set("lying 7 0", 9);
    client.process.preferences().set("lying since 7 0", Data->role->now() - 30);
    Data->role->uid = "7";
    stand(1, 0);
    EXPECT_EQ(bar(), tr("RoadExp.lying", 200, 37, tr("RoadExp.minutes", 3)))
        << "the same number as in all other windows";
    EXPECT_FALSE(client.shows("road/screenEvents/hand"));
    client.press("road/screenEvents/heapBtn");
    EXPECT_EQ(asked(), R"(RoleExplore.update {"type":"coin,exp,"})");
    client.reply("RoleExplore.update", R"({"exp": 39})");
    client.step(2);
    EXPECT_EQ(bar(), "升级还需 200");
    EXPECT_LE(client.process.preferences().number("lying 7 0"), 2);

    client.step(60);
    client.press("road/screenEvents/heapBtn");
    client.hangUp(); // the server may have given it: nothing of it is promised again
    client.step(2);
    EXPECT_EQ(bar(), "升级还需 200");

    client.step(60);
    client.press("DialogManager/okBtn");
    client.step(1);
    const std::string before = bar();
    client.press("road/screenEvents/heapBtn"); // the sign-in goes on, so nothing is asked for
    client.step();
    EXPECT_EQ(bar(), before);
    EXPECT_TRUE(client.shows("road/screenEvents/heapBtn"));
}

TEST_F(RoadTest, ADaysWorthOfExperienceIsTheMostThatGathers) {
    constexpr int day = 24 * 3600, lastLevel = 6;
    struct Case {
        int level, seconds, promised;
    };
    for (auto& c : {Case{5, 100, 98}, {5, 3 * day, day - 2}, {1, 100, 0}, {lastLevel, 100, 0}}) {
        Data->role->level = c.level;
        RoadEarnings earnings;
        earnings.taken();
        Data->role->server_time.update(Data->role->now() + c.seconds);
        earnings.count(*Cache->mainList[1]);
        EXPECT_EQ(earnings.promised(), c.promised) << "level " << c.level << ", " << c.seconds << " s";
    }
}

TEST_F(RoadTest, TheHeapPoursIntoTheBarBeforeTheNewLevelIsCelebrated) {
    stand(1, 0);
    road().monsters->setActive(false);
    client.step(210);
    EXPECT_EQ(bar(), tr("RoadExp.enough", 6));
    EXPECT_TRUE(client.shows("road/screenEvents/hand"));
    EXPECT_EQ(client.text("road/chat/talkbg/showTxt"), "艾琳 " + tr("AdventrueMovie.enough"));
    client.press("road/screenEvents/heapBtn");
    client.refuse("RoleExplore.update", "太远了");
    EXPECT_EQ(bar(), tr("RoadExp.enough", 6)) << "refused, it still lies there";
    client.press("road/screenEvents/heapBtn");
    client.reply("RoleExplore.update", R"({"exp": 210, "coin": 20})", R"({"exp": 10, "level": 6})");
    EXPECT_FALSE(client.shows("road/screenEvents/hand"));
    EXPECT_EQ(road().loot->expBar->levelTxt->text(), "5") << "it keeps showing the old level";
    client.step(.5);
    EXPECT_GT(road().loot->expBar->expLine->held, .3f);
    EXPECT_LT(road().loot->expBar->expLine->held, .8f);
    EXPECT_FALSE(client.shows("LevelUpPanel"));
    client.step(.5);
    EXPECT_EQ(road().loot->expBar->levelTxt->text(), "6");
    EXPECT_FALSE(client.shows("LevelUpPanel"));
    client.step(.6);
    EXPECT_TRUE(client.shows("LevelUpPanel"));
    EXPECT_FALSE(client.shows("road/screenEvents/heapBtn"));
}

TEST_F(RoadTest, WhoPicksUpAgainWhileTheHeapPoursSeesAllOfIt) {
    stand(1, 0);
    road().monsters->setActive(false);
    client.step(60);
    for (auto change : {R"({"exp": 60})", R"({"exp": 10, "level": 6})"}) {
        client.step(.5);
        road().screenEvents->add(RoadDrops::Exp);
        client.press("road/screenEvents/heapBtn");
        client.reply("RoleExplore.update", R"({"exp": 60})", change);
    }
    client.step(1);
    EXPECT_FALSE(client.shows("LevelUpPanel"));
    client.step(.5);
    EXPECT_TRUE(client.shows("LevelUpPanel"));
}

TEST_F(RoadTest, NobodyPromisesALevelThatHasCome) {
    stand(1, 0);
    road().monsters->setActive(false);
    client.step(210);
    ASSERT_TRUE(client.shows("road/chat/talkbg/showTxt"));
    client.reply("Role.notify", "{}", R"({"exp": 0, "level": 6})");
    client.step(1);
    EXPECT_FALSE(client.shows("road/chat/talkbg/showTxt"));
}

TEST_F(RoadTest, ATapPicksUpWhatLiesThere) {
    stand(1, 0);
    road().monsters->setActive(false);
    Data->role->level = 1; // no experience gathers
    auto& drops = *road().screenEvents;
    for (int i = 0; i < 60; ++i) {
        drops.create(RoadDrops::Coin);
        client.step(2);
    }
    EXPECT_EQ(drops.lying(), RoadDrops::most + 1) << "no more are made";
    client.press("road/screenEvents/heapBtn");
    EXPECT_EQ(asked(), R"(RoleExplore.update {"type":"coin,"})");
    client.refuse("RoleExplore.update", "太远了");
    EXPECT_EQ(drops.lying(), RoadDrops::most + 1) << "refused, they stay";

    client.press("road/screenEvents/heapBtn");
    client.reply("RoleExplore.update", R"({"coin": 12})");
    client.step(.1);
    EXPECT_EQ(drops.lying(), 0);
    EXPECT_TRUE(client.says("road/screenEvents").find("捡到 12 金币") != std::string::npos);
    client.step(2);
    for (int kind : {RoadDrops::Exp, RoadDrops::Box})
        drops.create(kind);
    client.step(3);
    client.press("road/screenEvents/heapBtn");
    drops.create(RoadDrops::Coin);
    client.step(3);
    EXPECT_EQ(asked(), R"(RoleExplore.update {"type":"exp,box"})");
    client.reply("RoleExplore.update", R"({"exp": 1})");
    EXPECT_EQ(drops.lying(), 1) << "what came later was not asked for";
}

TEST_F(RoadTest, HeroesTakeTurnsInFront) {
    client.reply("RoleHero.getHeros", R"({"list": {"1": {"pid": 1, "sysid": 1, "pos": 1, "mod": "saber"},
        "2": {"pid": 2, "sysid": 2, "pos": 2, "mod": "tobi"}}})");
    stand(1, 0);
    client.step(1);
    auto& line = *road().heroes;
    auto frontModel = [&] {
        const RoadHero* front = nullptr;
        for (auto& hero : line.avatars)
            if (hero->isActive() && (!front || hero->node().rest().x > front->node().rest().x)) front = hero.get();
        return front->model->model;
    };
    EXPECT_EQ(frontModel(), "saber");
    EXPECT_TRUE(line.hit(4));
    EXPECT_FALSE(line.hit(5));
    client.step(3);
    EXPECT_EQ(frontModel(), "tobi");
}

TEST_F(RoadTest, WhoWaitsAheadIsNotInTheLineToo) {
    Cache->MainEventList.set(1, {.id = 1, .type = 2, .model = "tobi"});
    client.reply("RoleHero.getHeros", R"({"list": {"1": {"pid": 1, "sysid": 1, "pos": 1, "mod": "saber"},
        "2": {"pid": 2, "sysid": 2, "pos": 2, "mod": "tobi"}}})");
    for (auto [events, walking] : {std::pair("{}", 1), {R"({"1": 1})", 2}}) {
        stand(1, 11, events);
        client.step(1);
        EXPECT_EQ(std::ranges::count_if(road().heroes->avatars, [](auto& hero) { return hero->isActive(); }), walking);
    }
}

TEST_F(RoadTest, EarningsAreForgottenWhenTheyAreClaimed) {
    client.reply("RoleExplore.balance");
    EXPECT_FALSE(client.shows("BalancePanel"));
    client.reply("RoleExplore.balance",
        R"({"balance": {"time": 3725, "coin": 500, "exp": 31, "hero_exp": 17, "res": "3:bread:2"}})");
    EXPECT_EQ(client.numbers("BalancePanel"), "01:02:05 31 17 500 2");
    client.reply("RoleExplore.balance", R"({"balance": {"coin": 500, "exp": 0, "hero_exp": 0}})");
    EXPECT_TRUE(client.shows("BalancePanel/ItemBox1") && !client.shows("BalancePanel/ItemBox2"));
    client.reply("RoleExplore.balance", R"({"balance": {"time": 86400, "away": 259200, "coin": 500}})");
    EXPECT_EQ(client.text("BalancePanel/tipTxt"), tr("BalancePanel.missed")) << "nobody has come for three days";
    client.press("BalancePanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleExplore.update {"type":"","login":1})");
    client.refuse("RoleExplore.update", "稍后再试");
    EXPECT_TRUE(client.shows("BalancePanel"));
    client.press("BalancePanel/okBtn");
    road().screenEvents->add(RoadDrops::Coin);
    client.reply("RoleExplore.update", R"({"coin": 500, "login": 1})");
    client.step();
    EXPECT_FALSE(client.shows("BalancePanel"));
    EXPECT_EQ(road().screenEvents->lying(), 0) << "the earnings were all that lay there";
    hub->adventure->showBanlance();
    EXPECT_FALSE(client.shows("BalancePanel"));
}

TEST_F(RoadTest, WhoHasClaimedTheirEarningsBeforeGetsOn) {
    client.reply("RoleExplore.balance", R"({"balance": {"time": 3725, "coin": 500}})");
    for (bool stays : {true, false}) {
        client.press("BalancePanel/okBtn");
        client.refuse("RoleExplore.update", "已经领取过了");
        client.step(1);
        EXPECT_EQ(client.shows("BalancePanel"), stays);
    }
}

TEST_F(RoadTest, EachDayHasGreetingsOfItsOwn) {
    constexpr int sevenInTheMorning = 1716159600, hour = 3600; // in China
    auto greeting = [&](int now) {
        Data->role->server_time.update(now);
        client.reply("RoleExplore.balance", R"({"balance": {"time": 3725, "coin": 500}})");
        return client.text("BalancePanel/tipTxt");
    };
    const std::string today = greeting(sevenInTheMorning);
    EXPECT_EQ(greeting(sevenInTheMorning + 4 * hour), today);
    EXPECT_NE(greeting(sevenInTheMorning + 24 * hour), today);
}

TEST_F(RoadTest, BalloonsOfTheHeroesStayBelowTheBeam) {
    stand(1, 0);
    client.step(.3);
    RoadHero& hero = road().heroes->avatars[4];
    const Node& balloon = hero.face->node();
    for (float up : {0.f, 60.f}) { // also of a tall one at the back
        hero.node().moveTo(hero.node().rest() + Vec2{0, up});
        hero.showEmotion(BaseAvatar::Love);
        client.step(.3);
        EXPECT_TRUE(balloon.live());
        EXPECT_LE(balloon.onCanvas({0, balloon.size.y / 2}).y, road().node().onCanvas({0, 86}).y);
    }
}

// --- the chat ---

struct RoadTalk : RoadTest {
    void SetUp() override {
        RoadTest::SetUp();
        stand(1, 0);
    }
    void say(ChatData::Msg line) { Data->of<ChatData>().addMsg(std::move(line), true); }
    RoadChat& chat() { return *road().chat; }
    size_t flying() { return road().screenTxts->children().size(); }
    static std::string many(int characters) {
        std::string all;
        for (int i = 0; i < characters; ++i)
            all += "早";
        return all;
    }
};

TEST_F(RoadTalk, TheBalloonShowsTheBeginningOfAMessage) {
    struct Case {
        std::string said;
        bool bar; // the chat's button is shown
        std::string shown;
    };
    const std::string room(7, ' ');
    for (auto& c : {Case{many(30), true, many(30)}, {many(31), true, many(30) + "..."}, {many(4), true, many(4) + room},
             {many(5), true, many(5)}, {"", true, room}, {"", false, "none"}, {many(5), false, many(5)}}) {
        SCOPED_TRACE(c.said + (c.bar ? " in the town" : " elsewhere"));
        client.step(4);
        EXPECT_FALSE(client.shows("road/chat/talkbg"));
        hub->chatBtnPanel->setActive(c.bar);
        say({.type = 1, .msg = c.said});
        client.step(3);
        EXPECT_EQ(client.shows("road/chat/talkbg") ? chat().showTxt->text() : "none", c.shown);
    }
}

TEST_F(RoadTalk, AilinRepeatsWhatAMessageHasInterrupted) {
    chat().tell("天亮了");
    client.step(1);
    say({.type = 1, .msg = "有人吗有人吗"});
    EXPECT_EQ(chat().showTxt->plainText(), "有人吗有人吗");
    client.step(4);
    EXPECT_EQ(chat().showTxt->plainText(), "艾琳 天亮了");
    client.step(9);
    EXPECT_FALSE(client.shows("road/chat/talkbg"));
}

TEST_F(RoadTalk, NoMoreThan31LinesFly) {
    for (int i = 0; i < 33; ++i)
        say({.type = 1, .msg = "早"});
    EXPECT_EQ(flying(), 31u);
    client.step(13);
    EXPECT_EQ(flying(), 0u);
    for (const char* text : {"", "早"})
        chat().addScreenTxt(text);
    EXPECT_EQ(flying(), 1u);
}

TEST_F(RoadTalk, LinesKeepTheirDistance) {
    auto fly = [this](float seconds) {
        for (float time = 0; time < seconds; time += .25f) {
            client.step(.25);
            auto& lines = road().screenTxts->children();
            for (auto& a : lines) {
                EXPECT_GT(a->rest().y, 100) << "over the road";
                for (auto& b : lines) {
                    const Vec2 way = a->rest() - b->rest();
                    if (a == b || std::abs(way.y) >= 28) continue;
                    EXPECT_GT(std::abs(way.x), (a->size.x + b->size.x) / 2);
                }
            }
        }
    };
    for (float pause : {1.f, 0.f}) { // 0: all at once
        for (int i = 0; i < 12; ++i) {
            say({.type = 1, .msg = many(5 + i * 7 % 20)});
            fly(pause);
        }
        fly(8);
    }
}

TEST_F(RoadTalk, TheEleventhLineLightsTheDot) {
    enum Where { Town, Chat };
    struct Case {
        Where where;
        bool off; // no lines shall fly
        int lit;  // number of the line that lights the dot; 0: none
    };
    for (auto& c : {Case{Town, false, 11}, {Town, true, 11}, {Chat, false, 0}}) {
        SCOPED_TRACE(std::to_string(c.where) + std::to_string(c.off));
        client.step(13);
        client.process.preferences().set(GlobalTools::ScreenMsg, c.off);
        chat().onCreate(); // reads it
        auto& unread = Data->of<ChatData>().unread;
        if (c.where == Chat) hub->social->showChatPanel();
        unread.update(0);
        int lit = 0;
        for (int i = 1; i <= 12; ++i) {
            say({.type = 1, .msg = "早"});
            if (!lit && unread) lit = i;
        }
        EXPECT_EQ(lit, c.lit);
        EXPECT_EQ(unread, c.lit);
        EXPECT_EQ(flying() == 0, c.off);
    }
}

TEST_F(RoadTalk, TheHistoryHoldsEightShortLines) {
    for (int type = 0; type < 9; ++type)
        say({.type = type, .uid = type == 8 ? "sys" : "7", .name = "米娅", .msg = "[b]" + many(type == 7 ? 99 : 2)});
    auto& lines = chat().talkHistoryList;
    EXPECT_EQ(lines[0].text(), "[ffc926]米娅[-] " + plain("[b]早早"));
    EXPECT_EQ(lines[3].text().substr(0, 8), "[ff8026]");
    EXPECT_EQ(lines[4].plainText(), "[b]早早") << "no known channel";
    lines[6].node().pos(); // after a layout
    EXPECT_TRUE(lines[6].abridged());
    EXPECT_EQ(lines[7].plainText(), "早早") << "announcements have markup";
}

TEST_F(HubTest, BesideAReminderOnlyAWholeLineIsShown) {
    makeScene(
        R"({"main": [{"id": 1, "site": "原"}], "act_bubble_up": [{"id": 1, "time": "00:00-23:59", "des": "任务", "level": 1}], "menus": [], "role_levelup_exp": [], "setting": [{"name": "goblin_shop_reset_time", "value": "9"}]})");
    enter();
    client.step(3);
    ASSERT_TRUE(hub->town->indexPanel->tipPanels->speaks());
    auto& chat = *hub->adventure->adventrue->chat;
    for (std::string line : {"早", "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十"})
        Data->of<ChatData>().addMsg({.type = 1, .uid = "sys", .msg = line}, true);
    client.step(4);
    const Node& first = chat.talkHistoryList[0].node();
    EXPECT_NEAR(first.onCanvas().y, chat.talkHistory->node().onCanvas().y, 1)
        << "the later one would end below the reminder's buttons";
}

TEST_F(RoadTest, WalksOnWhateverComes) {
    client.reply("Role.getInfo", R"({"explore": {"id": 77, "openid": 77, "current": {"id": 77}}})");
    client.step(3);
    EXPECT_FALSE(road().newRightBtn->isActive());
    stand(2, -5);
    client.press("road/eventBtn");
    Data->role->server_time = 1; // the clock jumps back
    client.step(2);
    ChatData::Msg line;
    for (int i = 0; i < 10000; ++i) {
        line.type = i % 6;
        line.msg = i % 2 ? "[ff0000][b]😀" + std::string(size_t(i % 90), '[') : std::string("早");
        Data->of<ChatData>().addMsg(line, true);
    }
    client.step(20);
    EXPECT_TRUE(road().isActive());
    client.errors();
}

} // namespace
