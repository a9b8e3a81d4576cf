// The client itself against the practice side: both sides must mean the same bytes.
#include "core/popups/DialogManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/HostBridge.h"
#include "core/publisher/Publisher.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "game/Game.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <thread>

namespace {

struct Player : BaseBehaviour {
    std::string account, answer;
    int connected = 0;
    void signedIn(const std::string&, const std::string& user) { account = user; }
    void onConnect(bool good) { connected += good; }
    void hear(const Message& m) { answer += m.command + " "; }
};

} // namespace

TEST(PracticeClient, SignsInAndComesBack) {
    Practice practice;
    Process process;
    makeGame(process, practice.host());
    auto& player = process.root().child("").add<Player>();
    auto until = [&](auto done) {
        for (int i = 0; i < 60000 && !done(); ++i) {
            process.frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return done();
    };
    auto connect = [&] {
        int before = player.connected;
        player.Socket->SocketInit({&player, &Player::onConnect});
        return until([&] { return player.connected > before; });
    };
    player.Manager->login("", {&player, &Player::signedIn});
    ASSERT_TRUE(until([&] { return !player.account.empty(); }));
    Publisher::loginReport("practice", "晨 旗", "1");

    process.one<GameSocket>().started = true;
    GlobalTools::current().GameIP = "127.0.0.1";
    GlobalTools::current().GamePort = practice.port();
    player.Socket->InitHandler();
    for (auto command : {"Role.logins", "Role.register"})
        player.Socket->addCallBack(command, {&player, &Player::hear});
    ASSERT_TRUE(connect());
    player.Manager->SendLogin();
    EXPECT_TRUE(until([&] { return player.answer == "Role.logins "; }));

    practice.stop();
    EXPECT_TRUE(until([&] { return !player.Socket->Connected(); }));
    practice.start();
    ASSERT_TRUE(connect());
    player.Manager->SendLogin();
    EXPECT_TRUE(until([&] { return player.answer == "Role.logins Role.logins "; }));
    player.Socket->Send("Role.register", {{"roleName", "晨旗/\"\\"}, {"major", 1}});
    EXPECT_TRUE(until([&] { return player.answer.ends_with("Role.register "); }));
    player.Manager->pay(6, "60钻石", "21");
    EXPECT_FALSE(player.Manager->paying()) << "it asks first";
    EXPECT_EQ(player.Dialog->context->text(), "确定支付 6 元购买「60钻石」吗？");
    player.Dialog->okBtn->tap();
    EXPECT_TRUE(player.Manager->paying());
    EXPECT_TRUE(until([&] { return !process.http().running(); }));
    EXPECT_EQ(practice.log().errors(), std::vector<std::string>());
    EXPECT_EQ(std::ranges::count_if(practice.log().recent(),
                  [](auto& line) { return line.text.starts_with("web: GET /Tool_"); }),
        2);
}
