// Mazes: possible ways, fog, the boss, and the price of searching.
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/maze/MazePanel.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "pieces/people/BaseAvatar.h"

namespace {

struct Maze : HubTest {
    std::string walls = "0"; // the walls in the first row
    void SetUp() override {
        makeScene(R"({"fb_chapter":[{"id":103,"type":1,"name":"幽光迷宫","floor":3,"level":30,
                "map":"0,0,0,0,0,0,0,0,0,0,0,0,0,-1|0,0,0,0,0,0,0,0,0,0,0,0,-1|-1,-1"},
                {"id":104,"type":1,"name":"幽光迷宫","floor":4,"level":10},{"id":201,"type":2,"name":"烈焰迷宫","floor":1}],
            "fb_search":[{"id":1,"gold":"2:gold:10"},{"id":2,"gold":"2:gold:20"},{"id":3,"gold":"2:gold:30"}],
            "menus":[{"id":"MazePanel1","level":1},{"id":"MazePanel2","level":20},{"id":"MazePanel3","level":50}],
            "item_info":[{"id":"gold","icon":"gem","type":7}],
            "setting":[{"name":"fb_treasure_free_num","value":"3;1;1"},{"name":"fb_searching_refresh_time","value":"5;12;20"},
                {"name":"fb_cd_time","value":"1800"},{"name":"fb_clearcd_cost","value":"2:gold:2"},{"name":"maze_light_req","value":"2:gold:30"},
                {"name":"fb_debuff_clear","value":"2:gold:20"},{"name":"goblin_shop_reset_time","value":"12"},{"name":"hero_collect_alert_level","value":"99"}]})");
        enter();
        hub->dungeons->showMazePanel();
    }
    MazePanel& panel() { return *hub->dungeons->mazePanel.get(); }
    void info(std::string_view more = "", const char* command = "Maze.getinfo") {
        std::string all = R"({"type":1,"id":103,"row":0,"col":12,"done":0,"list":"0_14,0_12","box_max":1,"npc_max":1,
            "events":[{"row":2,"col":12},{"row":8,"col":4},{"row":12,"col":0}],
            "event_cfgs":[{"type":1},{"type":3},{"type":2,"icon":"feilong_ice","model":"feilong_ice","event_des":"冰龙#feilong_ice#站住。|role##借过。#拔剑"}])";
        client.reply(command, all + std::string(more) + "}");
    }
    std::string arrows() { // stones to which the player can go
        std::string all;
        for (auto& arrow : panel().board->arrows->children())
            if (arrow->active()) {
                Vec2 at = arrow->rest();
                all += std::to_string(6 - int(std::lround((at.y - 10) / 38))) + "_" +
                       std::to_string(7 + int(std::lround(at.x / 38))) + " ";
            }
        return all;
    }
    void stone(const std::string& place) { client.press("board/stones/" + place); }
};

TEST_F(Maze, FogGivesWayAroundEachStoneThatWasVisited) {
    info(R"(,"donelist":{"4_0":"3"})");
    EXPECT_TRUE(client.shows("board/fog/8_4"));
    EXPECT_FALSE(client.shows("board/fog/0_10")) << "beside the player";
    EXPECT_TRUE(client.shows("board/walls/0_13") && client.shows("board/walls/1_12"));
    EXPECT_FALSE(client.shows("board/walls/2_1")) << "still under fog";
    EXPECT_EQ(arrows(), "0_10 ") << "walls to the right and below, and the edge";
    EXPECT_TRUE(client.shows("board/signs/2_12"));
    EXPECT_FALSE(panel().board->signs->find("8_4")) << "nobody has seen it";
    EXPECT_TRUE(client.shows("board/signs/4_0")) << "what was done shows through the fog";
    info(R"(,"donelist":["3"])");
    EXPECT_TRUE(client.shows("board/signs/4_0")) << "a list without places changes nothing";
    client.press("MazePanel/lightBtn");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("Maze.show");
    client.step(2);
    EXPECT_FALSE(client.shows("board/fog/8_4"));
    EXPECT_TRUE(client.shows("board/signs/8_4") && client.shows("board/walls/2_1"));
    EXPECT_FALSE(panel().lightBtn->enabled);
    info(R"(,"list":"0_14","row":0,"col":14,"show":0)");
    EXPECT_TRUE(client.shows("board/fog/8_4")) << "the server has begun the floor anew";
    info(R"(,"list":"")");
    info(R"(,"list":"0_10","col":10)", "Maze.run");
    EXPECT_EQ(panel().avatar->changeState, BaseAvatar::walk) << "the first step on a floor";
}

TEST_F(Maze, NoArrowCoversTheBossWhoComesBesideThePlayer) {
    info(R"(,"row":10,"col":0)");
    EXPECT_NE(arrows().find("12_0"), std::string::npos);
    info(R"(,"row":10,"col":0,"box_num":1,"npc_num":1)", "Maze.run");
    client.step(1);
    EXPECT_TRUE(client.shows("board/guard/boss"));
    EXPECT_EQ(arrows().find("12_0"), std::string::npos);
}

TEST_F(Maze, ATapAsksTheServerUntilTheBossWaits) {
    info();
    stone("0_10");
    EXPECT_EQ(asked(), R"(Maze.run {"row":0,"col":10})");
    info(R"(,"box_num":1,"npc_num":1)", "Maze.run");
    client.step(1);
    EXPECT_TRUE(client.shows("board/guard/boss"));
    stone("12_0");
    EXPECT_EQ(asked(), R"(Maze.run {"row":12,"col":0})") << "too far away to be heard";
    info(R"(,"box_num":1,"npc_num":1,"row":10,"col":0)", "Maze.run");
    client.step(4);
    stone("12_0");
    client.step(2);
    EXPECT_EQ(client.text("monsterPanel/talk/talkTxt"), "站住。");
    client.press("monsterPanel/okBtn");
    EXPECT_EQ(client.text("monsterPanel/okBtn/btnTxt"), "拔剑");
    client.press("monsterPanel/okBtn");
    EXPECT_EQ(asked(), R"(Maze.run {"row":12,"col":0})");
    info(R"(,"box_num":1,"npc_num":1,"row":12,"col":0,"done":1)", "Maze.run");
    client.step(1);
    EXPECT_FALSE(client.shows("board/guard/boss"));
    EXPECT_EQ(client.text("MazePanel/nextLevelTxt"), "30级开放");
    stone("12_0");
    EXPECT_EQ(asked(), "Maze.next");
    client.reply("Maze.next",
        R"({"id":104,"done":0,"list":"0_14","row":0,"col":14,"box_num":0,"events":[],"event_cfgs":[],"kind":3})");
    client.press("DialogManager/yesBtn");
    EXPECT_EQ(panel().avatar->node().scale.x, 1) << "a rune works when it is found";
    EXPECT_EQ(client.text("MazePanel/title"), "幽光迷宫 · 第4层");
    EXPECT_FALSE(client.shows("board/guard/boss")) << "this floor has none";
}

TEST_F(Maze, FurtherMazesAndFloorsOpenWithTheLevel) {
    for (int level : {19, 20, 29, 30, 49, 50}) {
        SCOPED_TRACE(level);
        Data->role->level = level;
        hub->dungeons->hideMazePanel();
        hub->dungeons->showMazePanel();
        info(R"(,"box_num":1,"npc_num":1,"row":12,"col":0,"done":1)");
        EXPECT_EQ(client.shows("MazePanel/tabBtn2"), level >= 20);
        EXPECT_EQ(client.shows("MazePanel/tabBtn3"), level >= 50);
        EXPECT_EQ(client.numbers("MazePanel/nextLevelTxt"), level < 30 ? "30" : "");
    }
}

TEST_F(Maze, RestIsPaidForEachMinuteThatHasBegun) {
    for (auto [seconds, price] : {std::pair(60, "2"), {61, "4"}}) {
        info(",\"expire\":" + std::to_string(Data->role->now() + seconds));
        client.press("MazePanel/cdBtn");
        EXPECT_EQ(client.numbers("DiamondsDialogManager/context"), price) << seconds;
        client.press("DiamondsDialogManager/cancelBtn");
    }
}

TEST_F(Maze, SearchingIsFreeAndThenDearerEachTime) {
    struct {
        int made;
        const char *caption, *price;
    } cases[] = {{2, "免费 1 次", ""}, {3, "免费 0 次", "10"}, {5, "免费 0 次", "30"}, {9, "免费 0 次", "30"}};
    for (auto& c : cases) {
        info(",\"search_num_1\":" + std::to_string(c.made));
        EXPECT_EQ(client.text("searchBtn/Label"), c.caption);
        EXPECT_TRUE(client.text("MazePanel/priceTxt").ends_with(c.price)) << c.made;
    }
    info(R"(,"box_num":1,"box_max":2,"npc_num":3,"npc_max":4,"search_num_1":9)");
    EXPECT_EQ(client.numbers("MazePanel"), "3 1/2 3/4 30 30 00:00 0 12");
    client.press("searchBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 30 钻石寻宝吗？");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("Maze.search", R"({"search_num_1":10,"crit":3})");
    EXPECT_EQ(client.text("MazePanel/critTxt"), "收获 x3");
    EXPECT_TRUE(client.shows("MazePanel/critTxt"));
    client.step(2.5);
    EXPECT_FALSE(client.shows("MazePanel/critTxt"));
    EXPECT_EQ(Data->role->maze1, -7);
}

TEST_F(Maze, TheHourThatStrikesIsTheNextOneUntilItIsOver) {
    info();
    for (auto [hour, next] : {std::pair(4, "5"), {5, "5"}, {6, "12"}, {20, "20"}, {21, "5"}}) {
        Data->role->server_time.update(int(GameDay::begin(Data->role->now())) + hour * 3600 + 100);
        client.step(1.1);
        EXPECT_EQ(client.numbers("MazePanel/awardCDTxt"), next) << hour;
    }
}

TEST_F(Maze, ARefusedMazeLeavesItsTabDark) {
    info();
    EXPECT_FALSE(client.shows("MazePanel/tabBtn3")) << "for later levels";
    client.press("MazePanel/tabBtn2");
    EXPECT_EQ(asked(), R"(Maze.change {"type":2})");
    client.refuse("Maze.change", "no");
    client.step();
    EXPECT_EQ(panel().tabBtn.chosen(), 0);
}

TEST_F(Maze, ARuneCanBeClearedOnlyWhenItHarms) {
    info();
    client.press("MazePanel/clearBtn");
    EXPECT_EQ(client.toasts().back(), "身上没有需要净化的符文");
    info(R"(,"kind":3)");
    client.press("MazePanel/clearBtn");
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "it makes large";
    info(R"(,"kind":4)");
    client.press("MazePanel/clearBtn");
    EXPECT_EQ(client.numbers("DiamondsDialogManager/context"), "20");
    client.press("DiamondsDialogManager/cancelBtn");
    info(R"(,"kind":5)", "Maze.run");
    stone("0_10");
    EXPECT_EQ(asked(), "Maze.getinfo") << "it begins to work first";
    client.step(1);
    EXPECT_EQ(client.text("MazePanel/runeTxt"), "矮人符文：首领显得更高大");
    EXPECT_TRUE(client.shows("MazePanel/runeTxt"));
    client.step(2);
    EXPECT_FALSE(client.shows("MazePanel/runeTxt"));
    stone("0_10");
    EXPECT_EQ(asked(), R"(Maze.run {"row":0,"col":10})");
    client.press("MazePanel/clearBtn");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("Maze.clear");
    EXPECT_EQ(asked(), "Maze.getinfo") << "the boss is as strong as before";
    client.step(1);
    EXPECT_EQ(panel().avatar->node().scale.x, 1);
    EXPECT_FALSE(panel().cdBtn->enabled) << "nobody is tired";
}

TEST_F(Maze, TheTutorialShowsTheWay) {
    Cache->GuideList.set(130002, {.id = 130002, .next_id = 130003, .click = 1, .desc = "步"});
    Cache->GuideList.set(130003, {.id = 130003, .next_id = 130004, .desc = "箱"});
    Cache->GuideList.set(130004, {.id = 130004, .next_id = 130006, .desc = "门"});
    Cache->GuideList.set(130006, {.id = 130006, .click = 1, .desc = "宝"});
    info(R"(,"row":0,"col":14,"list":"0_14")");
    client.step(1);
    auto& guide = *hub->guide;
    guide.showGuide(130002);
    auto tap = [&](const char* path) { // taps the highlighted copy that the tutorial shows
        client.step(1);
        const Vec2 at = client.at(path).onCanvas();
        client.process.touches().press(at);
        client.process.touches().release(at);
        client.step();
    };
    tap("board/stones/0_12");
    EXPECT_EQ(asked(), R"(Maze.run {"row":0,"col":12})");
    info("", "Maze.run");
    for (const char* said : {"箱", "门"}) {
        client.step(1);
        EXPECT_EQ(client.text("msgBox/msgTxt"), said);
        tap("title");
    }
    client.step(1);
    EXPECT_EQ(client.text("msgBox/msgTxt"), "宝");
    tap("searchBtn");
    EXPECT_EQ(asked(), "Maze.search");
    client.reply("Maze.search");
    client.step();
    EXPECT_FALSE(guide.isGuide());
}

} // namespace
