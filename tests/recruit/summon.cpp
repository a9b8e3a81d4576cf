// Summoning: free draws, questions before paying, the reveal, and visiting heroes.
#include "Visitor.h"
#include "data/CacheData.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "engine/system/Files.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "practice/Practice.h"
#include "recruit/CallData.h"
#include "recruit/CallPanel.h"
#include "recruit/RecruitHub.h"
#include <thread>

namespace {

struct Summon : HubTest {
    void SetUp() override {
        makeScene(R"({"summon_info": [{"id": 1, "req_1": "3:call_ticket:1", "req_10": "3:call_ticket:10"},
                                   {"id": 2, "req_1": "2:gold:100", "req_10": "2:gold:1000"}],
            "setting": [{"name": "summon_normal_res", "value": "2:summon_soul:1"}, {"name": "summon_pro_res", "value": "2:summon_soul:10"},
                {"name": "summon_batch_num", "value": "10"}, {"name": "summon_desc_2", "value": "3:4;7:5"}, {"name": "summon_again_time", "value": "28"},
                {"name": "summon_everyone_req_num", "value": "1000"}, {"name": "summon_login_daily_res", "value": "2:summon_soul:5"},
                {"name": "summon_login_weekend_res", "value": ""}, {"name": "summon_charge_res", "value": ""}, {"name": "summon_everyone_res", "value": ""},
                {"name": "summon_desc_1", "value": ""}, {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}],
            "item_info": [{"id": "call_ticket", "icon": "coin"}, {"id": "call_ticket_gold", "icon": "coin", "type": 5}, {"id": "gold", "icon": "gem", "type": 7}, {"id": "summon_soul", "icon": "gem", "type": 7},
                {"id": "hero_1", "type": 4, "loot_id": "hero:1"}],
            "guide": [{"id": 80001, "next_id": 80003}, {"id": 80003, "desc": "来召唤"}, {"id": 80004, "next_id": 80005, "click": 1, "desc": "请她加入"}, {"id": 80005, "desc": "回城吧"}],
            "hero_info": [{"uid": 1, "name": "米拉", "model": "saber", "appraise": 2, "quote": "开船！"}, {"uid": 2, "name": "菲雅", "model": "saber", "appraise": 5},
                {"uid": 3, "name": "暗羽", "model": "saber", "exchange_start": 1, "exchange_day": 7, "exchange_limit": 3, "discount": 80,
                    "special_exchange_req": "2:summon_soul:100.5"},
                {"uid": 4, "name": "洛克", "model": "saber", "exchange_start": 1, "exchange_day": 7, "exchange_limit": -1, "discount": 100,
                    "special_exchange_req": "2:summon_soul:300"}]})");
        enter(
            R"({"role_name":"艾琳","level":28,"gold":40,"ticket":60,"summon_soul":81,"server_day":5,"open_time":1715817600,"server_time":1716170400})");
        Cache->flashHeroList();
        hub->recruit->showCallPanel();
    }
    void info(std::string_view data) { client.reply("Tavern.getinfo", data); }
    RecuitShowPanel& reveal() { return *hub->recruit->callPanel->showPanel; }
    bool shown() { return reveal().isActive(); }
    void draw(std::string_view list, std::string_view more = "") {
        client.press("CallPanel/goldBtn1");
        client.reply("Tavern.start",
            R"({"type":2,"freenum":1,"num":3,"list":)" + std::string(list) + std::string(more) + "}");
    }
    void wait(double seconds) { // also waits until all pictures are painted
        while (client.process.picture().preparing()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            client.step();
        }
        client.step(seconds);
    }
    void tap() {
        client.press("showPanel/black");
        client.step();
    }
};

TEST_F(Summon, HasMusicOfItsOwn) {
    EXPECT_EQ(client.process.sound().playing(), "Summon");
    hub->showIndexPanel();
    EXPECT_EQ(client.process.sound().playing(), "bgm2");
}

TEST_F(Summon, ADrawIsFreeOrAsksFirst) {
    EXPECT_FALSE(client.at("CallPanel/goldBtn1").touchArea()->enabled) << "nobody knows yet what is free";
    info(R"({"freenum_2":1,"num_2_10":5,"expire":0})");
    EXPECT_FALSE(client.shows("CallPanel/tipTxt"));
    client.press("CallPanel/goldBtn1");
    EXPECT_EQ(asked(), R"(Tavern.start {"type":2,"batch":0})");
    client.reply("Tavern.start", R"({"type":2,"freenum":0,"num":4,"expire":1716170460,"list":{"1":"1"}})");
    EXPECT_EQ(Data->of<CallData>().num_2_1, 4);
    EXPECT_EQ(Data->of<CallData>().num_2_10, 5);
    EXPECT_TRUE(client.text("CallPanel/cdTxt").starts_with("00:")) << "the next free one";
    wait(3.5);
    tap();
    ASSERT_FALSE(shown());

    client.press("CallPanel/goldBtn1"); // diamonds and gift diamonds together are just enough
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 100 钻石召唤 1 次吗？");
    info(R"({"freenum_2":1})");
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "it has become free";
    info(R"({"freenum_2":0})");
    Data->bag->initData(JsonValue(
        boost::json::parse(R"({"max": 50, "list": {"1": {"id": 1, "sysid": "call_ticket_gold", "num": 4}}})")));
    client.press("CallPanel/goldBtn2");
    EXPECT_EQ(client.text("DialogManager/context"), "钻石不足，要去充值吗？\n背包里有 4 张黄金召唤券，打开就能召唤。");
    client.press("DialogManager/cancelBtn");
    for (int level : {10, 9}) {
        Data->role->level = level;
        client.press("CallPanel/goldBtn2");
        EXPECT_EQ(client.shows("DialogManager"), level == 10);
        if (level == 10) client.press("DialogManager/cancelBtn");
    }
    EXPECT_EQ(asked(), R"(Tavern.start {"type":2,"batch":1})") << "beginners hear it from the server";
}

TEST_F(Summon, TellsWhatThereIsAndWhatItCosts) {
    client.reply("Role.getInfo", R"({"item":{"list":{"7":{"id":7,"sysid":"call_ticket","num":3}}}})");
    info(R"({"freenum_1":2,"freenum_2":0,"num_2_10":4,"daily":1,"all_num":997})");
    EXPECT_EQ(client.numbers("CallPanel"),
        "81 02 14:00:00 81 3/3 81/300 +1 +10 2 3 10 1 10 1 10 10 100 1000 5 0 0 997/1000 0");
    EXPECT_TRUE(client.shows("CallPanel/charge/goBtn")) << "nothing was paid today";
    client.press("CallPanel/daily/getBtn");
    EXPECT_EQ(asked(), R"(Tavern.gift {"type":"daily"})");
    client.reply("Tavern.gift", "{}", R"({"items":{"update":{"7":{"id":7,"sysid":"call_ticket","num":5}}}})");
    EXPECT_FALSE(client.at("CallPanel/daily/getBtn").touchArea()->enabled);
    client.step();
    EXPECT_EQ(client.text("CallPanel/pointTxt"), "召唤券 5") << "whatever brought them";
}

TEST_F(Summon, WhoeverWasDrawnWhenTheGameWasClosedIsAskedToJoinAfterAll) {
    info(R"({"freenum_2":1,"num_2_1":1})"); // the next draw is free by now
    client.reply("Role.getInfo", R"({"item":{"list":{"7":{"id":7,"sysid":"hero_1","num":1}}}})");
    auto goOn = [&] { // continues the tutorial after a restart
        hub->guide->showGuide(80001);
        hub->guide->checkNext();
        client.step(1.5); // the button slides in last
        return client.text("GuidePanel/msgBox/msgTxt");
    };
    EXPECT_EQ(goOn(), "请她加入");
    client.press("GuidePanel/target/changeBtn");
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":7,"num":"1"})");
    client.reply("RoleItem.use", "{}", R"({"items":{"delete":[7]},"heros":{"create":{"5":{"pid":5,"sysid":1}}}})");
    client.step(1);
    EXPECT_EQ(client.text("GuidePanel/msgBox/msgTxt"), "回城吧");
    EXPECT_EQ(goOn(), "回城吧") << "nobody waits any more";
}

TEST_F(Summon, WhatShouldBeFreeByNowIsAskedFor) {
    info(R"({"freenum_2":0,"expire":1716170430})");
    EXPECT_TRUE(client.text("CallPanel/cdTxt").starts_with("00:00:"));
    long before = sent("Tavern.getinfo");
    client.step(32);
    EXPECT_EQ(sent("Tavern.getinfo"), before + 1);
    info(R"({"freenum_2":0,"expire":1716170430})"); // the server says that the draw is not free yet
    client.step(1);
    EXPECT_EQ(sent("Tavern.getinfo"), before + 1);
    client.step(5);
    EXPECT_EQ(sent("Tavern.getinfo"), before + 2);
    info(R"({"freenum_2":1})");
    EXPECT_EQ(client.text("CallPanel/cdTxt"), "今天免费 1 次");
}

TEST_F(Summon, CardsTurnOneAfterTheOtherUntilATapShowsAll) {
    info(R"({"freenum_2":1})");
    bool waited = true;
    draw(R"({"1":"1","2":"0","77":"0"})");
    main->addShowList({hub, [&] { waited = !shown(); }});
    wait(1);
    auto card = [&](int n) { return "showPanel/grid/#" + std::to_string(n) + "/"; };
    EXPECT_TRUE(client.shows(card(1) + "pan"));
    EXPECT_FALSE(client.shows(card(2) + "pan"));
    client.step(1.5);
    EXPECT_TRUE(client.shows("showPanel/superLight/dawn")) << "quality 5 is the best before day 7";
    EXPECT_FALSE(client.shows(card(3) + "pan")) << "the show has stopped";
    tap();
    EXPECT_FALSE(client.shows("showPanel/superLight/dawn"));
    EXPECT_EQ(client.text(card(3) + "pan/heroName"), "？？？") << "a hero whom the table lacks";
    tap();
    EXPECT_TRUE(shown()) << "a second tap comes too soon";
    EXPECT_TRUE(waited);
    tap();
    EXPECT_FALSE(shown());
    client.step();
    EXPECT_TRUE(waited) << "pop-ups wait for the end";

    draw(R"({"2":"1"})");
    wait(8);
    EXPECT_FALSE(client.shows("showPanel/superLight/dawn")) << "the sun rises once";
    EXPECT_TRUE(client.shows("showPanel/hero/pan"));
    tap();
    EXPECT_FALSE(shown());

    draw("{}");
    EXPECT_FALSE(shown());
    std::string many = "{";
    for (int i = 100; i < 200; ++i)
        many += "\"" + std::to_string(i) + (i < 199 ? "\":\"1\"," : "\":\"1\"}");
    draw(many);
    tap();
    Node& last = client.at(card(100) + "pan");
    EXPECT_GT(last.onCanvas().y, -568);
    hub->showIndexPanel();
    EXPECT_FALSE(shown());
}

TEST_F(Summon, OfTheRarestHeroesANewOneIsShownAtTheEnd) {
    info(R"({"freenum_2":1})");
    draw(R"({"3":"1","4":"0"})");
    tap();
    EXPECT_EQ(client.text("showPanel/superLight/words/heroName"), "洛克");
}

TEST_F(Summon, WhoeverTapsOnSeesWhoHasComeAndDrawsNoMore) {
    info(R"({"freenum_2":1})");
    const Vec2 button = client.at("CallPanel/goldBtn1").onCanvas();
    auto tapOn = [&](int taps) {
        while (taps--) {
            client.process.touches().press(button);
            client.process.touches().release(button);
            client.step(.2);
        }
    };
    draw(R"({"1":"1","2":"0"})");
    wait(1);
    tapOn(26);
    EXPECT_TRUE(shown());
    client.step(1);
    tapOn(20);
    EXPECT_FALSE(shown());
    EXPECT_EQ(sent("Tavern.start"), 1);
}

TEST_F(Summon, AsksForATapWhenItIsHeard) {
    info(R"({"freenum_2":1})");
    draw(R"({"1":"1"})");
    wait(0);
    while (client.text("showPanel/hintTxt").empty())
        client.step(.1);
    tap();
    EXPECT_FALSE(shown());
}

TEST_F(Summon, ACardThatWasLeftWhileItTurnedIsFaceDownNextTime) {
    info(R"({"freenum_2":1})");
    draw(R"({"1":"1"})");
    wait(.36);
    hub->showIndexPanel();
    hub->recruit->showCallPanel();
    info(R"({"freenum_2":1})");
    draw(R"({"1":"1"})");
    client.step(.08);
    EXPECT_TRUE(client.shows("showPanel/hero/card"));
    EXPECT_FALSE(client.shows("showPanel/hero/pan"));
}

TEST_F(Summon, VisitorsAreHadForSouls) {
    info(R"({"all_num":997})");
    EXPECT_EQ(asked(), R"(Tavern.getlog {"ids":"3,4"})");
    client.reply("Tavern.getlog", R"({"list":{"3":2}})");
    auto button = [&](int n) {
        return client.at("CallPanel/newHero" + std::to_string(n) + "/exchangeBtn").touchArea();
    };
    EXPECT_EQ(client.text("CallPanel/newHero1/limitTxt"), "剩余 1/3");
    EXPECT_FALSE(client.shows("CallPanel/newHero2/limitTxt"));
    EXPECT_FALSE(client.shows("CallPanel/newHero3"));
    EXPECT_TRUE(button(1)->enabled) << "80.4 of 81";
    EXPECT_FALSE(button(2)->enabled);
    // Until the eighth day begins in China.
    EXPECT_EQ(client.text("CallPanel/actTimeTxt").substr(0, std::string("来访英雄 停留 02天").size()),
        "来访英雄 停留 02天");
    client.press("CallPanel/newHero1/exchangeBtn");
    EXPECT_EQ(client.text("DialogManager/context"), "确定花费 81 召唤之魂，换取暗羽的英雄卡吗？");
    EXPECT_EQ(sent("Tavern.exchange"), 0);
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Tavern.exchange {"sysid":3})");
    client.reply("Tavern.exchange", R"({"sysid":3,"num":3,"all_num":1001})", R"({"summon_soul":900})");
    EXPECT_TRUE(shown());
    EXPECT_EQ(Data->of<CallData>().all, 1) << "the number was passed, not met";
    EXPECT_TRUE(client.shows("CallPanel/all/getBtn"));
    EXPECT_FALSE(button(1)->enabled);
    EXPECT_TRUE(button(2)->enabled);
}

TEST_F(Summon, TwoVisitorsAreHadOneAfterTheOtherHoweverSlowTheServerIs) {
    info("{}");
    Data->role->summon_soul.update(900);
    for (const char* visitor : {"newHero1", "newHero2"}) {
        client.step(1);
        client.press("CallPanel/" + std::string(visitor) + "/exchangeBtn");
        client.step(1);
        client.press("DialogManager/okBtn");
    }
    EXPECT_EQ(asked(), R"(Tavern.exchange {"sysid":3})");
    client.reply("Tavern.exchange", R"({"sysid":3,"num":1,"all_num":1})");
    EXPECT_EQ(asked(), R"(Tavern.exchange {"sysid":4})");
    client.reply("Tavern.exchange", R"({"sysid":4,"num":1,"all_num":2})");
    wait(8);
    EXPECT_EQ(client.text("showPanel/hero/pan/heroName"), "洛克");
    tap();
    EXPECT_FALSE(shown());
}

TEST(SummonPractice, BringsCardsForWhatItCosts) {
    Practice practice({.designData = besideProgram("assets/cache"), .chance = 1});
    auto enter = [&](int server) {
        auto v = std::make_unique<Visitor>(practice.port(server));
        v->login("lin");
        v->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        return v;
    };
    auto draw = [&](Visitor& v, int pool, int batch) {
        v.send("Tavern.start", {{"type", pool}, {"batch", batch}});
        JsonValue answer = v.receive();
        while (!answer.is_null() && Json(answer)["m"].text() != "start")
            answer = v.receive(); // skips pushed messages
        return answer;
    };
    auto newcomer = enter(10), grown = enter(9);
    JsonValue golden = draw(*newcomer, 2, 0), common = draw(*newcomer, 1, 0), poor = draw(*newcomer, 1, 0);
    EXPECT_EQ(compact(Json(golden)["data"]["list"].value()), R"({"1025":"0"})");
    EXPECT_EQ(compact(Json(common)["data"]["list"].value()), R"({"1003":"0"})");
    EXPECT_EQ(Json(golden)["change"]["summon_soul"].number(), 10);
    EXPECT_TRUE(Json(poor).has("error")) << "no tickets";

    JsonValue ten = draw(*grown, 2, 1);
    EXPECT_EQ(Json(ten)["data"]["list"].members().size(), 10u);
    EXPECT_EQ(Json(ten)["change"]["ticket"].number(), 0) << compact(Json(ten)["change"].value());
    EXPECT_EQ(Json(ten)["change"]["gold"].number(), 8400);
    EXPECT_EQ(Json(ten)["change"]["items"]["update"].members().size(), 10u);
}

} // namespace
