// The way from the first start to the login screen.
#include "TestClient.h"
#include "core/login/StartScenes.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/GameManager.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Http.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

struct Start : testing::Test {
    TestClient client{TestClient::SignedOut};
    std::string scene() { return client.process.scenes().active(); }
    void answer(const char* callback, const char* json) {
        client.host->answer(callback, json);
        client.step();
    }
    void open(const char* stage) {
        GlobalTools::current().load(stage);
        client.step();
        client.step();
    }
};

TEST_F(Start, AsksForConsentOnceThenLoadsAndSignsIn) {
    client.hostAnswers["openPage"] = "shown";
    open("Empty");
    EXPECT_EQ(client.text("rulesTitleTxt"), "隐私政策");
    client.press("rulesDisAgreeBtn");
    EXPECT_EQ(client.toasts().back(), "您需要同意才能进入下一步");
    EXPECT_TRUE(client.shows("rulesWarningTxt"));
    client.step(4);
    client.press("rulesAgreeBtn");
    EXPECT_EQ(client.text("rulesTitleTxt"), "用户服务协议");
    EXPECT_FALSE(client.shows("rulesWarningTxt"));
    EXPECT_FALSE(client.process.preferences().has(GlobalTools::Privacy2));
    client.press("rulesAgreeBtn");
    EXPECT_EQ(client.text("statusTxt"), "初始渠道...");
    EXPECT_EQ(client.hostCalls.back()[0], "doInit");
    answer("initCallback", R"({"resultCode":1})");
    client.step(1); // tried again
    EXPECT_EQ(client.hostCalls.back()[0], "doInit");
    EXPECT_EQ(scene(), "Empty");
    answer("initCallback", R"({"resultCode":2,"channel":"practice","url":"http://127.0.0.1:9"})");
    client.step();
    EXPECT_EQ(scene(), "PreLoading"); // the art is available, so the download screen ends at once
    client.step(.05);
    EXPECT_NE(client.text("percentTxt"), "100 %"); // the progress moves step by step
    client.step(1);
    EXPECT_EQ(scene(), "Login");
    client.step(1.1); // the splash
    EXPECT_EQ(client.hostCalls.back()[0], "doLogin");
    open("Empty");
    EXPECT_FALSE(client.shows("rulesTitleTxt"));
    EXPECT_NE(scene(), "Empty"); // continues without starting the SDK twice
}

TEST_F(Start, WhatOneAgreesToIsReadWithoutABrowser) {
    HttpRequest answer;
    answer.done = true;
    answer.body = R"(<body><style>p > a {color: red}</style><script>if (a<b) track("x");</script><!-- <p>旧</p> -->
        <h1>隐私政策</h1><p>第一条&nbsp;我们收集 A&amp;B 的数据。</p><hr>
        <table><tr><th>用途</th><th>保存</th></tr><tr>
            <td>登录</td>
            <td>30天</td></tr></table></body></html>)";
    auto& page = client.make<WebPage>("page");
    page.show(answer);
    EXPECT_EQ(page.contentTxt->text(), "[b]隐私政策[/b]\n第一条 我们收集 A&B 的数据。\n用途  保存\n登录  30天");
}

TEST_F(Start, LaterScenesSendBackToTheStart) {
    client.process.preferences().set(GlobalTools::Privacy2, "1");
    open("Login");
    EXPECT_EQ(scene(), "Empty");
}

TEST_F(Start, TheSDKSignsInOutAndEndsTheGame) {
    client.process.preferences().set(GlobalTools::Privacy2, "1");
    auto& manager = *GameManager::Instance();
    answer("loginCallback", R"({"resultCode":4,"data":{"uid":"u1","channelUid":"c1","accessToken":"secret"}})");
    EXPECT_EQ(manager.loginMsg.userName, "u1");
    EXPECT_EQ(manager.loginMsg.token(), "secret");
    for (auto& line : client.process.log.recent())
        EXPECT_EQ(line.text.find("secret"), std::string::npos);
    manager.logout();
    EXPECT_EQ(client.hostCalls.back()[0], "doLogout");
    answer("loginCallback", R"({"resultCode":5})");
    manager.logout();
    EXPECT_EQ(client.hostCalls.back(), (std::vector<std::string>{"showToast", "Please login first!"}));
    answer("exitCallback", R"({"resultCode":9})");
    CheckQuit::Instance()->init();
    client.process.frame();
    client.process.touches().key(Key::Back);
    client.process.frame();
    EXPECT_FALSE(DialogManager::Instance()->isActive()) << "the same key takes the question away";
    answer("exitCallback", R"({"resultCode":9})");
    client.press("okBtn");
    EXPECT_EQ(client.hostCalls.back()[0], "quitGame");
    EXPECT_TRUE(client.process.quitting);
}

TEST_F(Start, OnePaymentIsOpenAtATime) {
    auto& manager = *GameManager::Instance();
    auto begins = [&] {
        size_t before = client.hostCalls.size();
        manager.pay(6, "60钻石");
        return client.hostCalls.size() > before;
    };
    EXPECT_TRUE(begins());
    EXPECT_FALSE(begins());
    answer("payCallback", R"({"resultCode":7})");
    EXPECT_FALSE(begins()) << "it is paid, but has not come";
    manager.pay(6, "抽签", "", "LuckCard.notify"); // is refused as well, so nothing else is waited for
    manager.payArrived();
    EXPECT_TRUE(begins());
    answer("payCallback", R"({"resultCode":6})");
    EXPECT_TRUE(begins()) << "the last one has failed";
    client.step(59);
    EXPECT_FALSE(begins());
    client.step(2);
    EXPECT_TRUE(begins()) << "nothing came within a minute";
}

TEST_F(Start, AQuestionIsAnsweredToTheLastWhoAsked) {
    struct Asker : BaseBehaviour {
        std::string log;
        void one(bool yes) { log += yes ? "1y" : "1n"; }
        void two(bool yes) { log += yes ? "2y" : "2n"; }
        void spend(bool yes, bool ticked) { log += std::string(yes ? "y" : "n") + (ticked ? "t" : "-"); }
    };
    auto& asker = client.make<Asker>("asker");
    auto& dialog = *asker.Dialog;
    dialog.show("a", "b", {&asker, &Asker::one});
    dialog.show("a", "b", {&asker, &Asker::two}, 0, {"", "算了"});
    EXPECT_EQ(client.text("okTxt"), "确定");
    EXPECT_EQ(client.text("cancelTxt"), "算了");
    client.press("cancelBtn");
    EXPECT_EQ(asker.log, "2n");
    asker.log.clear();
    asker.DiamondsDialog->show("a", "b", false, {&asker, &Asker::spend});
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/okBtn");
    asker.DiamondsDialog->show("a", "b", true, {&asker, &Asker::spend}); // confirmed before, so nothing is shown
    EXPECT_EQ(asker.log, "yty-");
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
}

} // namespace
