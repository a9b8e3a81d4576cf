// The whole road, from the first start to the hub, and back there after the server fell.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/HostBridge.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/tree/Scenes.h"
#include "game/Game.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <thread>

namespace {

struct Road : testing::Test {
    Practice practice{{.designData = besideProgram("assets/cache"), .refuse = {"getServers:1", "Role.register:1"}}};
    Process process;
    std::string toast;

    bool until(std::function<bool()> done) {
        for (int i = 0; i < 5000; ++i) {
            if (done()) return true;
            process.frame();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return false;
    }
    bool tap(const std::string& path) {
        return until([&] { return process.tap(path); });
    }
    std::string asked() { // requests to the game server since the last call
        std::string all;
        auto lines = practice.log().recent();
        for (; told_ < lines.size(); ++told_)
            if (lines[told_].text.starts_with("asked: ")) all += lines[told_].text.substr(7) + " ";
        return all;
    }

private:
    size_t told_ = 0;
};

} // namespace

TEST_F(Road, LeadsANewcomerToTheHubAndBack) {
    makeGame(process, practice.host());
    process.one<TipsManager>().heard = [this](const std::string& text) { toast = text; };
    process.scenes().load("Empty");
    ASSERT_TRUE(tap("Empty/RulesPanel/rulesAgreeBtn") && tap("Empty/RulesPanel/rulesAgreeBtn"));
    ASSERT_TRUE(tap("Login/NoticePanel/closeBtn")) << "the list of servers came at the second attempt";
    ASSERT_TRUE(tap("Login/ServerSelectPanel/enterBtn"));
    ASSERT_TRUE(tap("Login/CreatePanel/Container/goBtn"));
    ASSERT_TRUE(until([&] { return toast.find("Role.register") != toast.npos; }));
    ASSERT_TRUE(tap("Login/CreatePanel/Container/goBtn"));
    ASSERT_TRUE(until([&] { return process.scenes().active() == "Index"; }));

    practice.stop();
    auto& socket = *Services::Socket;
    ASSERT_TRUE(until([&] { return !socket.Connected(); }));
    EXPECT_EQ(socket.Send("Comment.getTops"), Sent::Held);
    ASSERT_TRUE(tap("services/DialogManager/okBtn"));
    ASSERT_TRUE(until([&] { return process.root().find("services/DialogManager")->live(); }))
        << "asked again while the server is away";
    practice.start();
    asked();
    ASSERT_TRUE(tap("services/DialogManager/okBtn"));
    std::string all;
    EXPECT_TRUE(until([&] { return (all += asked()).find("Chat.logs") != all.npos; }));
    EXPECT_TRUE(all.starts_with("Role.loginr Chat.logs ")) << all;

    practice.pass(86400);
    EXPECT_TRUE(until([&] { return Services::Data->role->server_day == 2; })) << "a new day has begun";
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}
