// Quests, stories, mazes and the collection book of the practice side.
#include "PracticeTest.h"

namespace {

struct PracticeDungeons : PracticeTest {};

TEST_F(PracticeDungeons, QuestsFollowEachOther) {
    enter(10, 2);
    expect({
        {"Quest.done", {{"id", 201}}, "error", "任务还没有完成"},
        {"RoleTeam.sethero", {{"pos", 2}, {"pid", 5002}}, "change.quest.201.state", "1"},
        {"Quest.done", {{"id", 201}}, "change.give", "2:coin:4000;3:food_2:2"},
        {"Quest.done", {{"id", 201}}, "error", "这个任务已经完成了"},
        {"Quest.getinfo", {}, "data.list.202", R"({"id":202,"num":2,"max":3,"state":0})"},
        {"Quest.getinfo", {}, "data.list.201", ""},
        {"Quest.getinfo", {}, "data.list.101.num", "2"},
    });
    enter(10, 12); // two draws were made, and the summoning has opened its quests
    expect({
        {"Quest.done", {{"id", 101}}, "data.nextid", "102"},
        {"Quest.done", {{"id", 102}}, "data.num", "12"},
        {"Quest.getinfo", {}, "data.list.301.state", "1"},
        {"Quest.getinfo", {}, "data.list.904.max", "10"},
    });
}

TEST_F(PracticeDungeons, AQuestCountsWhatAGrownRoleWears) {
    for (int server : {1, 9}) {
        enter(server);
        const JsonValue bag = visitor->ask("RoleItem.list");
        int worn = 0;
        for (auto& [id, item] : Json(bag)["data"]["list"].members())
            worn += Json(item)["flag"].number();
        EXPECT_EQ(ask("Quest.getinfo", {}, "data.list.404.num"), std::to_string(worn)) << server;
    }
}

TEST_F(PracticeDungeons, EveryStoryIsToldOnce) {
    enter(9);
    expect({
        {"RoleScout.getHeroNews", {}, "data.list", "[1025,1034]"},
        {"RoleScout.getHeroReward", {{"id", 1025}}, "data.uid", "1025"},
        {"RoleScout.getHeroReward", {{"id", 1025}}, "error", "这个故事已经听过了"},
        {"RoleScout.getHeroNews", {}, "data.list", "[1034]"},
        {"RoleItem.use", {{"id", 7048}, {"num", 1}}, "error", ""},
        {"Role.getInfo", {}, "data.hero.storyTip", "1"}, // also after a restart
        {"RoleScout.getHeroNews", {}, "data.list", "[1034,1039]"},
        {"Role.getInfo", {}, "data.hero.storyTip", "0"},
    });
}

TEST_F(PracticeDungeons, MazesAreWalkedStoneByStone) {
    enter(9);
    expect({
        {"Maze.getinfo", {}, "data.box_num", "5"},
        {"Maze.run", {{"row", 6}, {"col", 6}}, "error", "一次只能走到相邻的石板"},
        {"Maze.run", {{"row", 4}, {"col", 2}}, "error", "这里过不去"},
        {"Maze.run", {{"row", 6}, {"col", 4}}, "change.give", "2:coin:6000;3:food_2:2;3:iron_ore:3"},
        {"Maze.getinfo", {}, "data.box_num", "6"},
        {"Maze.search", {}, "change.maze1", "1"},
        {"Maze.change", {{"type", 2}}, "data.kind", "5"},
        {"Maze.clear", {}, "change.ticket", "580"},
        {"Maze.search", {}, "change.ticket", "550"},
        {"Maze.change", {{"type", 3}}, "data.done", "1"},
        {"Maze.next", {}, "error", "等级不足"},
        {"Quest.getinfo", {}, "data.list.908.state", "1"},
    });
    enter(10, 30);
    expect({
        {"Maze.getinfo", {}, "data.list", "0_14"},
        {"Maze.change", {{"type", 2}}, "error", "等级不足"},
    });
}

TEST_F(PracticeDungeons, TheBossOfAMazeLetsTheStrongerPass) {
    enter(9);
    auto run = [&](int row, int col) { return visitor->ask("Maze.run", {{"row", row}, {"col", col}}); };
    run(8, 2);
    run(8, 0);
    run(10, 0);
    EXPECT_EQ(at(run(12, 0), "error"), "还有宝箱或迷路的人没有找到");
    for (auto [row, col] : {std::pair(8, 0), {8, 2}, {6, 2}, {6, 4}, {6, 2}, {8, 2}, {8, 0}, {10, 0}})
        run(row, col);
    JsonValue won = run(12, 0);
    EXPECT_EQ(at(won, "data.done"), "1");
    EXPECT_EQ(at(won, "data.row"), "12");
    EXPECT_EQ(at(visitor->ask("Maze.next"), "data.id"), "104");
}

TEST_F(PracticeDungeons, TheCollectionBookKeepsCardsAndPays) {
    enter(9);
    expect({
        {"Collect.getinfo", {}, "data.count.1", "7"},
        {"Collect.set", {{"type", 1}, {"id", 1}, {"pos", 0}}, "error", "这张卡已经放好了"},
        {"Collect.set", {{"type", 1}, {"id", 1}, {"pos", 3}}, "data.count", "8"},
        {"Collect.set", {{"type", 1}, {"id", 6}, {"pos", 0}}, "error", "Resource.Item.Failed.hero_1003"},
        {"Collect.set", {{"type", 2}, {"id", 1}, {"pos", 3}}, "data.count", "7"},
        {"Collect.set", {{"type", 2}, {"id", 999}, {"pos", 0}}, "error", "图鉴里没有这张卡的位置"},
        {"Collect.reward", {{"id", 1}, {"num", 3}}, "error", "这份奖励已经领过了"},
        {"Collect.reward", {{"id", 1}, {"num", 6}}, "change.give", "2:gold:50;3:call_ticket:2"},
        {"Collect.reward", {{"id", 1}, {"num", 10}}, "error", "收录的英雄卡还不够"},
        {"Collect.getinfo", {}, "data.reward.1", R"({"3":1,"6":1})"},
    });
}

TEST_F(PracticeDungeons, ACardCanCompleteACombo) {
    enter(9);
    JsonValue bag = visitor->ask("RoleItem.list");
    int card = 0;
    for (auto& [id, item] : Json(bag)["data"]["list"].members())
        if (Json(item)["sysid"].text() == "hero_1027") card = std::atoi(std::string(id).c_str());
    JsonValue used = visitor->ask("RoleItem.use", {{"id", card}, {"num", 1}});
    EXPECT_EQ(at(used, "data.combo"), R"({"12":2})");
    auto& joined = Json(used)["change"]["heros"]["create"].members();
    ASSERT_EQ(joined.size(), 1u);
    JsonValue sold = visitor->ask("RoleHero.sell", {{"pid", std::atoi(std::string(joined.begin()->key()).c_str())}});
    EXPECT_EQ(at(sold, "data.combo"), R"({"12":0})");
}

} // namespace
