// The whole road, from the first start to the hub, and back there after the server fell.
#include "Walk.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "engine/tree/Scenes.h"
#include <gtest/gtest.h>

namespace {

struct Road : testing::Test, Walk {
    std::string toast;
    Road() : Walk({.refuse = {"getServers:1", "Role.register:1"}}) {}
    bool until(std::function<bool()> done) {
        constexpr int patience = 5000;
        for (int i = 0; i < patience; ++i) {
            if (done()) return true;
            frame();
        }
        return false;
    }
    bool tap(const std::string& path) {
        return until([&] { return process.tap(path); });
    }
};

} // namespace

TEST_F(Road, LeadsANewcomerToTheHubAndBack) {
    process.one<TipsManager>().heard = [this](const std::string& text) { toast = text; };
    ASSERT_TRUE(tap("Empty/RulesPanel/rulesAgreeBtn") && tap("Empty/RulesPanel/rulesAgreeBtn"));
    ASSERT_TRUE(tap("Login/NoticePanel/closeBtn")) << "the list of servers came at the second attempt";
    ASSERT_TRUE(tap("Login/ServerSelectPanel/enterBtn"));
    ASSERT_TRUE(tap("Login/CreatePanel/Container/goBtn"));
    ASSERT_TRUE(until([&] { return toast.find("Role.register") != toast.npos; }));
    ASSERT_TRUE(tap("Login/CreatePanel/Container/goBtn"));
    ASSERT_TRUE(until([&] { return process.scenes().active() == "Index"; }));

    practice.stop();
    ASSERT_TRUE(until([&] { return !Socket->Connected(); }));
    EXPECT_EQ(Socket->Send("Comment.getTops"), Sent::Held);
    ASSERT_TRUE(tap("services/DialogManager/okBtn"));
    ASSERT_TRUE(until([&] { return process.root().find("services/DialogManager")->live(); }))
        << "asked again while the server is away";
    practice.start();
    const size_t before = asked().size();
    ASSERT_TRUE(tap("services/DialogManager/okBtn"));
    ASSERT_TRUE(until([&] { return asked().size() > before + 1; }));
    EXPECT_EQ(asked()[before], "Role.loginr#1");
    EXPECT_EQ(asked()[before + 1], "Chat.logs#1");

    pass(86400);
    rest();
    EXPECT_EQ(Data->role->server_day, 2) << "a new day has begun";
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}
