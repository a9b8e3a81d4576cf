// The session with the game server, as the rest of the client uses it.
#include "TestClient.h"
#include "core/aids/Debuger.h"
#include "core/publisher/GameManager.h"
#include "core/session/Frames.h"
#include "core/session/RemoteLog.h"
#include "core/session/Replies.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/TakenTools.h"
#include "data/ItemConstants.h"
#include <gtest/gtest.h>

namespace {

using std::literals::operator""s;

struct ShopPanel : BaseBehaviour {
    Field<Button> buyBtn{this, "buyBtn"};
    Field<Label> coinTxt{this, "coinTxt"};
    Replies replies{this, {
                              {CMD.Mall_buy, {this, &ShopPanel::onBuy}},
                              {CMD.Change, {this, &ShopPanel::onChange}, Replies::Alive},
                          }};
    std::string heard;
    void onCreate() override { buyBtn->onClick = {this, &ShopPanel::buy}; }
    void buy() {
        Socket->Send(CMD.Mall_buy, {{"id", 7}}, {this, [this] { heard += "lost "; }});
    }
    void onBuy(const Message& m) {
        coinTxt->set(m.data()["coin"].text());
        heard += "buy ";
    }
    void onInfo(const Message&) {
        setActive(true);
        heard += "info ";
    }
    void onChange(const Message& m) { heard += "change" + m["change"]["coin"].text() + " "; }
};

struct Ear : BaseBehaviour { // records all messages
    std::string heard;
    void on(const Message& m) { heard += m.command + " "; }
    void connected(bool yes) { heard += yes ? "connected " : "failed "; }
    void lost() { heard += "lost "; }
    Handler<> whenLost() { return {this, &Ear::lost}; }
};

TEST(Session, APanelAsksAndHears) {
    TestClient client;
    auto& shop = client.make<ShopPanel>("ShopPanel");
    client.press("ShopPanel/buyBtn");
    EXPECT_EQ(client.sent().back().text(), R"(Mall.buy {"id":7})");
    client.reply("Mall.buy", R"({"coin":12})", R"({"coin":12})");
    EXPECT_EQ(client.text("ShopPanel/coinTxt"), "12");
    client.reply("Mall.getinfo"); // not requested
    shop.setActive(false);
    client.reply("Mall.buy", "{}", R"({"coin":13})"); // hidden, but still listening
    client.socket().AskNewest("Mall.getinfo", {}, {&shop, &ShopPanel::onInfo});
    client.reply("Mall.getinfo");
    EXPECT_EQ(shop.heard, "change12 buy change13 info ");
    EXPECT_TRUE(client.shows("ShopPanel"));
    EXPECT_EQ(client.sent().back().text(), "Mall.getinfo");
}

TEST(Session, SignsWhatItSends) {
    TestClient client;
    std::string raw;
    client.onBytes = [&](std::string_view bytes) { raw = bytes; };
    client.socket().Send("Mall.buy", {{"id", 7}});
    EXPECT_EQ(raw, "\0\0\0\x31"s + R"({"c":"Mall","m":"buy","data":{"id":7},"s":"0d1f"})");
    client.socket().Send("Role.getInfo");
    EXPECT_EQ(raw, "\0\0\0\x25"s + R"({"c":"Role","m":"getInfo","s":"3c66"})");
    EXPECT_EQ(TakenTools::getSign("ABC晨"), TakenTools::getSign("abc晨"));
}

TEST(Session, ARepeatedRequestWaitsForItsAnswer) {
    TestClient client;
    auto& socket = client.socket();
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Sent);
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Dropped);
    client.step(9.9);
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Dropped);
    client.step(.2);
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Sent);
    client.refuse("Mall.buy", "no");
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Sent);
    EXPECT_EQ(socket.Send("Mall.getinfo"), Sent::Sent);
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Sent);
    EXPECT_EQ(socket.Send("Mall.buy", {{"id", 7}}), Sent::Sent) << "something else";
    client.hangUp();
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Held);
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Held);
    socket.SocketInit();
    client.step();
    EXPECT_EQ(socket.Send("Mall.buy"), Sent::Sent);
}

TEST(Session, ARefusalIsShownAndTheSenderHears) {
    TestClient client;
    auto& shop = client.make<ShopPanel>("ShopPanel");
    client.process.texts = [](std::string_view key) {
        return key == "Coin.Failed" ? "金币不足" : key == "GameSocket.Instance1" ? "{0}不足" : ""s;
    };
    client.design(R"({"item_info": [{"id": "31", "name": "药水", "appraise": 2}]})");
    client.press("ShopPanel/buyBtn");
    client.say(R"({"c":"Mall","m":"buy","error":"Coin.Failed","change":{"coin":1}})");
    EXPECT_EQ(shop.heard, "lost ");
    client.refuse("Mall.buy", "Resource.Item.Failed.31");
    client.refuse("Mall.buy", "Resource.Item.Failed.32");
    client.refuse("Mall.buy", "Unknown");
    client.refuse("Mall.buy", "Unknown");
    EXPECT_EQ(shop.heard, "lost "); // once
    EXPECT_EQ(client.toasts(),
        (std::vector{"[FF3333]金币不足[-]"s, ItemConstants::getColorNameByQuality("药水", Quality::Green) + "不足",
            "[FF3333]Unknown[-]"s}))
        << "what can still be read isn't said again";
}

TEST(Session, AChangeIsAppliedWhoeverHearsTheRest) {
    TestClient client;
    auto &hub = client.make<Ear>("hub"), &one = client.make<Ear>("one"), &two = client.make<Ear>("two");
    auto& socket = client.socket();
    socket.addCallBack("Change", {&hub, &Ear::on});
    for (Ear* e : {&one, &two})
        socket.addCallBack("A.a", {e, &Ear::on});
    socket.addCallBack("A.a", {&one, [&](const Message&) { throw std::runtime_error("broken"); }});
    client.reply("A.a", "{}", "{}");
    client.reply("A.b", "{}", "{}");
    EXPECT_EQ(hub.heard + one.heard + two.heard, "A.a A.b A.a A.a ");
    EXPECT_EQ(client.errors(), std::vector{"A.a failed: broken"s});

    socket.holdReplies(&two); // like a fight
    client.reply("A.a", "{}", "{}");
    one.node().destroyNow();
    hub.heard.clear();
    client.step(1);
    EXPECT_EQ(hub.heard, "");
    two.node().destroyNow();
    client.step();
    EXPECT_EQ(hub.heard, "A.a ");
}

TEST(Session, AFightStopsWhatFollows) {
    TestClient client;
    auto &fight = client.make<Ear>("fight"), &other = client.make<Ear>("other");
    auto& socket = client.socket();
    socket.addCallBack("A.fight", {&fight, [&](const Message&) { socket.holdReplies(&fight); }});
    socket.addCallBack("A.fight", {&other, &Ear::on});
    client.reply("A.fight");
    EXPECT_EQ(other.heard, "");
    socket.holdReplies(nullptr);
    client.step();
    EXPECT_EQ(other.heard, "A.fight ");
}

TEST(Session, WhatWaitsForTheEndOfAFightHasABound) {
    TestClient client;
    auto& ear = client.make<Ear>("ear");
    client.socket().addCallBack("A.a", {&ear, &Ear::on});
    const std::string large = framed(compress(R"({"c":"A","m":"a","data":")" + std::string(10 << 20, 'x') + "\"}"));
    auto bears = [&](int messages) {
        for (int i = 0; i < messages; ++i)
            client.bytes(large);
        return client.socket().Connected();
    };
    EXPECT_TRUE(bears(10)) << "each is handled at once";
    ear.heard.clear();
    client.socket().holdReplies(&ear);
    EXPECT_TRUE(bears(3));
    EXPECT_FALSE(bears(1));
    client.step();
    client.press("DialogManager/okBtn");
    EXPECT_TRUE(bears(1)) << "whoever connects again can go on";
    client.socket().holdReplies(nullptr);
    client.step(1);
    EXPECT_EQ(std::ranges::count(ear.heard, ' '), 4) << "nothing that came before is lost";
}

TEST(Session, WhatIsTooMuchForOneFrameWaitsInOrder) {
    TestClient client;
    auto& ear = client.make<Ear>("ear");
    auto told = [&](int messages, size_t length) {
        ear.heard.clear();
        for (int i = 0; i < messages; ++i)
            client.socket().receive({"A." + std::to_string(i), JsonObject(), length});
        std::vector<int> frames;
        do {
            client.process.frame();
            frames.push_back(int(std::ranges::count(ear.heard, ' ')));
        } while (frames.back() < messages);
        return frames;
    };
    std::string all;
    for (int i = 0; i < 500; ++i) {
        client.socket().addCallBack("A." + std::to_string(i), {&ear, &Ear::on});
        all += "A." + std::to_string(i) + " ";
    }
    EXPECT_EQ(told(500, 100), (std::vector{200, 400, 500}));
    EXPECT_EQ(ear.heard, all);
    EXPECT_EQ(told(3, 5 << 20), (std::vector{1, 2, 3})) << "each as a whole";
}

TEST(Session, ConnectsOrSaysThatItDidNot) {
    struct {
        decltype(TestClient::server) server;
        double early, late; // seconds after which nothing has happened yet, and after which it has
        std::string heard;
        size_t toasts;
    } cases[] = {{TestClient::Answers, 0, .02, "connected ", 0}, {TestClient::Refuses, .15, .25, "failed ", 0},
        {TestClient::Silent, 2.9, 3.1, "failed ", 1}};
    for (auto& c : cases) {
        TestClient client(TestClient::SignedOut);
        auto &first = client.make<Ear>("first"), &ear = client.make<Ear>("ear");
        client.server = TestClient::Silent;
        client.socket().SocketInit({&first, &Ear::connected});
        client.step(1);
        client.server = c.server;
        client.socket().SocketInit({&ear, &Ear::connected});
        client.process.step(c.early);
        EXPECT_EQ(ear.heard, "");
        client.step(c.late - c.early);
        client.step(10);
        EXPECT_EQ(ear.heard, c.heard);
        EXPECT_EQ(first.heard, ""); // replaced by another request
        EXPECT_EQ(client.toasts(), std::vector(c.toasts, tr("GameSocket.Instance")));
    }
}

TEST(Session, ALostRequestIsSentAgainAfterTheLogin) {
    TestClient client;
    auto& ear = client.make<Ear>("ear");
    auto& socket = client.socket();
    Services::Manager->loginMsg.userName = "ann";
    socket.Send("Mall.getinfo", ear.whenLost());
    client.hangUp();
    EXPECT_EQ(ear.heard, "lost "); // no reply can arrive any more
    EXPECT_TRUE(client.shows("DialogManager")) << "at once: somebody may wait for news";
    EXPECT_EQ(socket.Send("Mall.sell", ear.whenLost()), Sent::Held);
    EXPECT_EQ(socket.Send("Mall.buy", {{"id", 7}}, ear.whenLost()), Sent::Held);
    client.step();
    EXPECT_EQ(ear.heard, "lost lost "); // only one request is kept
    EXPECT_EQ(client.text("DialogManager/context"), tr("GameSocket.Dialog2"));

    auto connect = [&] {
        size_t before = client.sent().size();
        client.press("DialogManager/okBtn");
        client.step(1);
        std::string out;
        for (size_t i = before; i < client.sent().size(); ++i)
            out += client.sent()[i].command + " ";
        return out;
    };
    client.server = TestClient::Refuses;
    EXPECT_EQ(connect(), "");
    client.server = TestClient::Answers; // tries again
    EXPECT_EQ(connect(), "Role.loginr Chat.logs Mall.buy ");
    EXPECT_EQ(client.sent()[client.sent().size() - 3].data.at("userName"), "ann");
    EXPECT_FALSE(client.shows("DialogManager"));
    client.refuse("Mall.buy", "no");
    EXPECT_EQ(ear.heard, "lost lost lost ");

    client.hangUp();
    socket.Send("RoleExplore.update", ear.whenLost());
    EXPECT_EQ(connect(), "Role.loginr Chat.logs ");
    EXPECT_EQ(ear.heard, "lost lost lost lost ");
    client.hangUp();
    socket.Send("Mall.buy");
    client.press("DialogManager/cancelBtn");
    EXPECT_EQ(client.hostCalls.back()[0], "doExit");
}

TEST(Session, OnTheWayIntoTheGameItConnectsSilently) {
    TestClient client;
    GlobalTools::current().NextStage = GlobalTools::LoginStage;
    client.hangUp();
    size_t before = client.sent().size();
    EXPECT_EQ(client.socket().Send("Mall.buy"), Sent::Held);
    client.step();
    EXPECT_TRUE(client.socket().Connected());
    EXPECT_FALSE(client.shows("DialogManager"));
    EXPECT_EQ(client.sent().size(), before); // the login scene connects again by itself
    client.hangUp();
    client.server = TestClient::Refuses;
    auto& ear = client.make<Ear>("ear");
    EXPECT_EQ(client.socket().Send("Mall.buy", ear.whenLost()), Sent::Held);
    client.step(1);
    EXPECT_EQ(ear.heard, "lost ");
}

TEST(Session, LogsHoldNoSecrets) {
    TestClient client;
    Debuger::enable(true);
    auto& socket = client.socket();
    LoginMsg login;
    login.setToken("SECRET");
    socket.Send("Role.logins", login);
    socket.Send("ActGift.fetch", {{"id", "SECRET"}});
    socket.Send("A.a", {{"list", {{{"accessToken", "SECRET"}, {"name", "ann"}}}}});
    client.reply("K5Pay.order", R"({"game_orderid":"5","game_sign":"SECRET"})");
    client.say(R"({"c":"A","m":"a","error":"No","token":"SECRET"})");
    std::string log;
    for (auto& line : client.process.log.recent())
        log += line.text + "\n";
    EXPECT_EQ(log.find("SECRET"), log.npos) << log;
    EXPECT_NE(log.find(R"(send -->{"c":"A","m":"a","data":{"list":[{"accessToken":"***","name":"ann"}]})"), log.npos)
        << log;
    EXPECT_NE(log.find(R"(recMsg:{"c":"K5Pay","m":"order","data":{"game_orderid":"5")"), log.npos) << log;
    EXPECT_NE(log.find(R"(error->{"c":"A","m":"a","error":"No")"), log.npos) << log;
}

TEST(Session, LoggingHasAGate) {
    Process p;
    RemoteLog::Instance().StartLog("127.0.0.1", 1);
    Debuger::Log("a");
    p.log.info("b");
    Debuger::enable(true);
    Debuger::Log("c");
    ASSERT_EQ(p.log.recent().size(), 2u);
    EXPECT_EQ(p.log.recent()[1].text, "c");
    EXPECT_EQ(RemoteLog::Instance().waiting(), 2u);
}

TEST(Session, TheLoginMessageNamesThePlayer) {
    Process p;
    LoginMsg login;
    login.userName = "ann";
    JsonObject o = login;
    EXPECT_EQ(compact(o["token"]), "\"06e23166d0b7fcc574940edf12fc6de7\"");
    login.setToken("T");
    std::string text = compact(JsonObject(login));
    EXPECT_TRUE(text.starts_with(R"({"token":"T","client":)")) << text;
    EXPECT_TRUE(text.ends_with(R"(,"userName":"ann","channel":"","channelEx":"","channelUid":"","productId":""})"))
        << text;
}

} // namespace
