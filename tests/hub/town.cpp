// The town menu: what opens at which level, what a red dot tells, where links lead.
#include "HubTest.h"
#include "engine/Touches.h"
#include "hub/IndexPanel.h"
#include "hub/TownHub.h"

namespace {

struct Town : HubTest {
    IndexPanel* town = nullptr;
    void SetUp() override {
        makeScene();
        client.design(R"({"menus": [{"id": "HerosPanel", "name": "英雄", "level": 1}, {"id": "MazePanel1", "name": "迷宫", "level": 12},
            {"id": "LadderPanel", "name": "天梯", "level": 15}, {"id": "ArenaPanel", "name": "竞技场", "level": 15},
            {"id": "FirendFightPanel", "name": "友谊战", "level": 15}, {"id": "KnightWarPanel", "name": "王者之战", "level": 15},
            {"id": "BottomMask", "name": "挑战", "level": 15}, {"id": "ActForeverPanel", "name": "终身", "level": 12},
            {"id": "HerosPanel_EvolutionPanel", "name": "进化", "level": 16}, {"id": "GodnessPanel", "name": "女神", "level": 1}],
            "setting": [], "role_levelup_exp": [], "hero_info": []})");
    }
    void visit(std::string_view role) {
        enter(role);
        town = hub->town->indexPanel.get();
        client.errors(); // the other entries have no row here
    }
    void touch(std::string_view path) { // also what is disabled
        auto& t = client.process.touches();
        Vec2 at = client.at(path).onCanvas();
        t.press(at), t.release(at);
    }
};

TEST_F(Town, OpensItsDoorsWithTheLevel) {
    visit(R"({"level": 10, "act_forever": 2})");
    EXPECT_FALSE(town->mazeBtn->enabled || town->challengeBtn->enabled || client.shows("giftBtn12"));
    touch("mazeBtn");
    EXPECT_EQ(client.toasts().back(), "迷宫将在12级开放");
    role().level.update(13);
    EXPECT_TRUE(town->mazeBtn->enabled && !town->challengeBtn->enabled && client.shows("giftBtn12/tipNum"));
}

} // namespace
