// How a session starts, continues after problems, and ends.
#include "core/login/StartScenes.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "engine/sound/Sound.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "events/ActivityData.h"
#include "hub/HubTest.h"
#include "hub/session/SessionHub.h"

namespace {

struct Session : HubTest {
    double away = 0; // seconds added to the device's clock
    void SetUp() override {
        makeScene();
        client.process.clock.source = [&process = client.process, &away = away] { // also while the client ends
            return 1716170400 + process.real() + away;
        };
    }
    void background(double seconds) {
        auto tell = [&](bool on) {
            for (auto now = client.process.onBackground; auto& h : now)
                h(on);
        };
        tell(true);
        away += seconds;
        tell(false);
    }
};

TEST_F(Session, AsksForTheBundleUntilItComes) {
    bundleComes = false;
    enter();
    EXPECT_EQ(sent("Role.getInfo"), 1);
    for (int i = 0; i < 6; ++i) { // without answers, the second request would count as unanswered
        client.socket().Send("Friend.list" + std::to_string(i));
        client.reply("Friend.list"); // so that the server doesn't seem silent
        client.step(2);
    }
    EXPECT_EQ(sent("Role.getInfo"), 4);
    EXPECT_EQ(client.toasts().size(), 1u); // tells the player that it takes longer
    int asked = 4;
    for (auto nothing : {"null", "{}", "[]"}) { // none of these contains data
        client.reply("Role.getInfo", nothing);
        for (int i = 0; i < 3; ++i) {
            client.step(10);
            client.reply("Friend.list");
        }
        EXPECT_EQ(sent("Role.getInfo"), ++asked);
    }
    client.reply("Role.getInfo", R"({"item":{"list":{}}})");
    client.step(10);
    client.reply("Daily.init", R"({"open_day":5})");
    EXPECT_EQ(sent("Role.getInfo"), asked + 1);
    EXPECT_EQ(Data->role->server_day, 5);
}

TEST_F(Session, WhatWaitsForTheEndOfAFightIsNotLate) {
    bundleComes = false;
    enter();
    client.reply("Combat.complete", R"({"team": [{"index": 1}, {"index": 2}],
        "hero": [{"index": 1, "teamid": 1, "pos": 1}, {"index": 2, "teamid": 2, "pos": 1}]})");
    client.reply("Role.getInfo");
    client.step(12);
    EXPECT_EQ(sent("Role.getInfo"), 1);
    EXPECT_EQ(client.toasts().size(), 0u);
}

TEST_F(Session, GoesOnWhereverTheConnectionIsLost) {
    bundleComes = false;
    for (double after : {-1, 0, 3, 9}) { // seconds in the hub; -1: before it
        SCOPED_TRACE(after);
        if (after < 0) client.hangUp();
        enter();
        if (after > 0) client.step(after);
        if (after >= 0) client.hangUp("reset");
        client.socket().Send("Friend.list"); // replaces the request that was kept
        client.step(10);
        ASSERT_TRUE(client.shows("DialogManager/okBtn"));
        client.press("DialogManager/okBtn");
        client.step();
        auto before = sent("Role.getInfo");
        client.reply("Role.loginr", R"({"uid":"1","gold":77})"); // a change was lost with the connection
        EXPECT_EQ(client.text("TopPanel/res/goldTxt"), "77");
        const Touch* door = client.at("IndexPanel/challengeBtn").touchArea();
        EXPECT_TRUE(Socket->rests(door)) << "until the player's things are known again";
        client.step(3);
        EXPECT_GT(sent("Role.getInfo"), before);
        client.reply("Role.getInfo", R"({"item":{"list":{}}})");
        EXPECT_FALSE(Socket->rests(door));
        client.step(20);
        hub->node().destroyNow();
        makeScene();
    }
}

TEST_F(Session, LogsInAgainAfterALongAbsence) {
    enter();
    background(60);
    EXPECT_EQ(sent("Role.loginr"), 0);
    background(61);
    EXPECT_EQ(sent("Role.loginr"), 1);
    client.reply("Role.loginr");
    EXPECT_EQ(sent("RoleExplore.balance"), 1);
    client.hangUp();
    background(600);
    EXPECT_TRUE(client.shows("DialogManager"));
}

TEST_F(Session, TellsOfADayThatBeganWhileTheLineWasDown) {
    enter(R"({"uid":"1","server_day":5})");
    std::string days;
    client.socket().addCallBack("Daily.init",
        {hub, [&](const Message& msg) { days += msg.data()["open_day"].text() + " "; }});
    for (auto* role : {R"({"uid":"1","server_day":5})", R"({"uid":"1","server_day":6})", R"({"uid":"1"})"}) {
        client.reply("Role.loginr", role);
        client.step();
    }
    EXPECT_EQ(days, "6 ");
}

TEST_F(Session, WhoStaysAfterAFarewellSignsInAgain) {
    enter();
    CheckQuit::Instance()->init();
    client.step();
    auto escape = [&] {
        client.process.touches().key(Key::Back);
        client.step();
    };
    client.reply("Role.warn", R"({"msg":"维护","quit":1})");
    client.hangUp();
    client.socket().Send("Friend.list");
    escape();
    escape();
    EXPECT_EQ(client.text("DialogManager/context"), "维护") << "it has no Cancel";
    client.press("DialogManager/yesBtn");
    Manager->onHostCallback("exitCallback", R"({"resultCode":9})");
    client.step(1);
    EXPECT_EQ(client.text("DialogManager/title"), tr("GameManager.exitCallback.title"));
    escape();
    client.step(1);
    EXPECT_EQ(client.text("DialogManager/title"), tr("GameSocket.Dialog1"));
    client.press("DialogManager/okBtn");
    client.step();
    EXPECT_EQ(sent("Role.loginr"), 1);
    client.refuse("Role.loginr", "expired");
    client.step();
    EXPECT_EQ(client.process.scenes().active(), "Login");
}

struct Farewell {
    const char *command, *data;
    bool sdk;         // signed in to the publisher's SDK
    const char* call; // method called on the host
    bool login;       // returns to the login at once
};
struct Farewells : Session, testing::WithParamInterface<Farewell> {};

TEST_P(Farewells, AreReadBeforeTheyHappen) {
    auto& c = GetParam();
    enter();
    PemrixSDK::Instance()->isLogin = c.sdk;
    client.reply(c.command, c.data);
    std::string why = client.text("DialogManager/context");
    if (*c.call || c.login) { // no question replaces the message
        client.hangUp();
        client.socket().Send("Friend.list");
        client.step();
    }
    EXPECT_EQ(client.text("DialogManager/context"), why);
    client.press("DialogManager/yesBtn");
    client.step();
    EXPECT_EQ(client.hostCalls.empty() ? "" : client.hostCalls[0][0], c.call);
    EXPECT_EQ(client.process.scenes().active(), c.login ? "Login" : "");
}

INSTANTIATE_TEST_SUITE_P(All, Farewells,
    testing::Values(Farewell{"Role.kick", "{}", false, "", true}, Farewell{"Role.kick", "{}", true, "doLogout", false},
        Farewell{"Role.warn", R"({"msg":"维护","quit":1,"logout":1})", true, "doExit", false},
        Farewell{"Role.warn", R"({"msg":"维护","quit":0,"logout":1})", true, "", false},
        Farewell{"Role.warn", R"({"msg":"维护","logout":1})", false, "", true},
        Farewell{"Role.warn", R"({"msg":"小心"})", true, "", false}));

TEST_F(Session, ASignInIsOfferedAlsoWhenThePhoneSaidNothingOfTheSignOut) {
    enter();
    GlobalTools::current().isUpToDate = true;
    PemrixSDK::Instance()->isLogin = true;
    hub->session->signOut();
    client.step(10);
    client.host->answer("loginCallback", R"({"resultCode":3})");
    client.step();
    EXPECT_TRUE(client.shows("loginBtn"));
}

TEST_F(Session, WarnsAfterAnOpenQuestion) {
    enter();
    bool agreed = false;
    confirm("卖掉吗？", {hub, [&] { agreed = true; }});
    client.reply("Role.warn", R"({"msg":"小心"})");
    client.step();
    client.press("DialogManager/okBtn");
    EXPECT_TRUE(agreed);
    client.step(.3);
    EXPECT_EQ(client.text("DialogManager/context"), "小心");
}

TEST_F(Session, KeepsTheServersClockAndTheMusicOfTheHour) {
    enter(R"({"role_name":"艾琳","level":28,"server_time":1000})");
    Data->role->server_time.update(50000); // the device says ten in the morning
    client.step(10.1);
    EXPECT_EQ(Data->role->local_time, 50010);
    EXPECT_EQ(client.process.sound().playing(), "bgm4"); // music for the late evening
    EXPECT_EQ(client.text("TopPanel/res/timeTxt"), "09:53PM");
}

TEST_F(Session, TellsOfEachMealOnce) {
    design(R"({"act_meal": [{"id": 1, "type": 1, "time": "12-14"}, {"id": 2, "type": 1, "time": "18-20"},
        {"id": 3, "type": 1, "time": "0-23"}, {"id": 4, "type": 1, "time": "12-"}, {"id": 5, "type": 2, "time": "30"}]})");
    enter();
    EXPECT_EQ(client.errors(), std::vector<std::string>{R"(act_meal[4] is served at "12-")"});
    auto& tip = Data->of<ActivityData>().mealTip;
    std::string told;
    for (int hour = 11; hour < 60; ++hour) { // from eleven o'clock on
        away += 3600;
        client.step(1);
        if (std::exchange(tip.edit(), 0)) told += std::to_string(hour % 24) + " ";
    }
    EXPECT_EQ(told, "12 18 12 18 ");
}

} // namespace
