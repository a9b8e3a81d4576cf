// The dice board: reading a floor, throwing the die, events, and lost or refused answers.
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "dungeons/board/BoardHub.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/MysteryPanel.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "items/ItemsHub.h"

namespace {

struct Board : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"},
                {"name": "food_alert_num", "value": "9"}, {"name": "rich_num_recover_time", "value": "600"},
                {"name": "rich_default_num", "value": "5"}, {"name": "dungeon_dice_item", "value": "dice"},
                {"name": "dungeon_auto_level", "value": "20"}, {"name": "dungeon_fast_level", "value": "40"}],
            "dungeon": [{"id": 1, "name": "小径", "stone_res_1": "3:ore:1-3", "background": 1}, {"id": 2, "name": "石桥"}],
            "dungeon_event": [{"id": 7, "type": 8, "model": "saber", "trigger": 1, "level": "1", "choose": 1, "item": "2:gold:50"},
                {"id": 8, "type": 2, "model": "saber"}, {"id": 9, "type": 1, "model": "saber", "cpi": 900,
                 "event_des": "role##甲||狼#saber#丙#拔剑"}, {"id": 10, "type": 77}, {"id": 11, "type": 5, "effect": "hp_per:20"},
                 {"id": 12, "type": 3, "choose": 1, "item": "3:ore:1", "event_des": "甲#saber#乙", "undone_des": "甲#saber#再见"},
                 {"id": 13, "type": 3, "item": "3:ore:1", "event_des": "甲#saber#乙"}],
            "dungeon_play": [{"id": 1, "cost": "2:gold:10"}, {"id": 2, "cost": "2:gold:25"}],
            "enemy_evaluate": [{"id": 1, "desc": "弱", "cpi_rate_max": 80}, {"id": 2, "desc": "强", "cpi_rate_min": 80, "cpi_rate_max": 1000}],
            "item_info": [{"id": "ore", "name": "矿", "icon": "coin", "type": 5}, {"id": "gold", "name": "钻", "icon": "gem", "type": 7}, {"id": "dice", "type": 5}]})");
        enter(R"({"role_name":"艾琳","level":28,"quality":4,"cpi":1000,"gold":500,"server_time":1716170400})");
        hub->board->showMysteryPanel(0);
    }
    void info(std::string_view cells, std::string_view more = "") {
        client.reply("Rich.getinfo",
            R"({"id":1,"maxid":0,"position":0,"oldposition":0,"done":1,"auto":1,"list":)" + std::string(cells) +
                R"(,"total":)" + std::to_string(boost::json::parse(cells).as_array().size()) + std::string(more) + "}");
    }
    void rolled(int to, int from = 0, std::string_view more = "") {
        client.press("MysteryPanel/diceBtn");
        client.reply("Rich.play", R"({"point":)" + std::to_string(std::clamp(to - from, 1, 6)) + R"(,"oldposition":)" +
                                      std::to_string(from) + R"(,"position":)" + std::to_string(to) + R"(,"done":0)" +
                                      std::string(more) + "}");
        client.step(5);
    }
    MysteryPanel& board() { return *hub->board->mysteryPanel.get(); }
    bool idle() { return client.shows("MysteryPanel/diceBtn") && !client.shows("MysteryPanel/cover"); }
    MysteryData& data() { return Data->of<MysteryData>(); }
};

TEST_F(Board, ReadsItsCells) {
    info(R"(["", null, "1:3", "2:7", "3:7", "3:7:4:2", "5:7"])", R"(,"block":[3,"8"])");
    struct {
        int id;
        std::string item, level;
        int trigger;
    } cells[] = {{0, "", "", 0}, {0, "", "", 0}, {1, "3", "", 0}, {2, "2:gold:50", "1", 1}, {7, "2:gold:50", "1", 1},
        {7, "2:gold:50", "2", 4}, {1, "7", "", 0}};
    for (int i = 0; auto& cell : cells) {
        EXPECT_EQ(data().cell(i).id, cell.id) << i;
        EXPECT_EQ(data().cell(i).item, cell.item) << i;
        EXPECT_EQ(data().cell(i).level, cell.level) << i;
        EXPECT_EQ(data().cell(i).trigger, cell.trigger) << i;
        ++i;
    }
    EXPECT_TRUE(data().checkBlock(3) && data().checkBlock(8));
    EXPECT_FALSE(data().checkBlock(4));
    EXPECT_EQ(client.at("track/#4/barricade").get<Sprite>()->name(), "barricade") << "a chosen face would be wasted";
}

TEST_F(Board, TheListOfFloorsTurnsToThePageOfTheNewestOne) {
    info(R"(["", ""])");
    for (int cleared : {8, 9}) { // the tenth floor opens the second page, which this table doesn't have
        data().maxid = cleared;
        board().selectPanel->show(1);
        client.press("selectPanel/RightBtn");
        EXPECT_EQ(client.toasts().back(),
            cleared == 9 ? tr("FloorSelectPanel.show.tip") : tr("FloorSelectPanel.onClick.tip.2", 9));
    }
}

TEST_F(Board, AStoneIsDugByItselfFromTheSecondFloorOn) {
    for (int floor : {1, 2}) {
        info(R"(["", "1:1", "", ""])", R"(,"id":)" + std::to_string(floor));
        rolled(1);
        EXPECT_EQ(client.shows("digPanel/digBtn"), floor == 1);
        EXPECT_EQ(sent("Rich.event"), floor - 1);
        client.step(2);
    }
}

TEST_F(Board, TheDieIsThrownAgainWhileAFingerHoldsIt) {
    info(R"(["", "", "", "", "", "", ""])");
    auto answer = [&](int at) {
        client.reply("Rich.play", R"({"point":1,"oldposition":)" + std::to_string(at - 1) + R"(,"position":)" +
                                      std::to_string(at) + R"(,"done":0})");
        client.step(2.5);
        client.reply("Rich.event", R"({"done":1})");
        client.step(.5);
    };
    board().diceBtn->onHold(true);
    board().diceBtn->onLong();
    client.step(.5);
    EXPECT_EQ(sent("Rich.play"), 1);
    EXPECT_EQ(sent("Rich.getinfo"), 1) << "the answer is on its way";
    answer(1);
    EXPECT_EQ(sent("Rich.play"), 2);
    board().diceBtn->onHold(false);
    answer(2);
    EXPECT_EQ(sent("Rich.play"), 2);
    EXPECT_TRUE(client.shows("MysteryPanel/~holdTxt"));
    Cache->GuideList.set(1, {.id = 1, .click = 1});
    hub->guide->showGuide(1);
    client.step(1);
    EXPECT_FALSE(client.shows("MysteryPanel/~holdTxt")) << "in a lesson a long touch is one throw";
}

TEST_F(Board, CountsItsDice) {
    info(R"(["", "1:1", "", ""])", R"(,"position":1)");
    EXPECT_EQ(client.text("MysteryPanel/percentTxt"), "33%");
    const int now = Data->role->now();
    struct {
        int later, dice, left;
    } cases[] = {{-5, 5, -1}, {1201, 2, 1}, {1200, 3, 0}, {999999, 0, 399}};
    for (auto& c : cases) {
        data().expireTime = now + c.later;
        EXPECT_EQ(data().pool().dice, c.dice) << c.later;
        EXPECT_EQ(data().pool().left, c.left) << c.later;
    }
    client.reply("Daily.init"); // on a new day there are dice to buy again
    EXPECT_EQ(sent("Rich.getinfo"), 2);
}

TEST_F(Board, AThrowLeadsToWhatWaitsOnTheCell) {
    info(R"(["", "", "1:1", "", "3:8"])");
    rolled(2);
    EXPECT_EQ(client.text("digPanel/talk/talkTxt"), "这块石头里有东西！");
    EXPECT_EQ(client.numbers("digPanel/descTxt"), "1 3");
    EXPECT_TRUE(idle());
    client.press("digPanel/digBtn");
    client.step(1.5);
    EXPECT_EQ(sent("Rich.event"), 0);
    client.step(.2);
    EXPECT_EQ(asked(), R"(Rich.event {"params":0})");
    client.reply("Rich.event", R"({"done":1})", R"({"give":"3:ore:2"})");
    client.step(1);
    EXPECT_FALSE(client.shows("digPanel"));
    EXPECT_TRUE(client.shows("loot/box1"));

    rolled(4, 2);                          // a goblin
    client.press("clickGamePanel/target"); // this tap only starts the game
    for (int i = 0; i < 30; ++i)
        client.press("clickGamePanel/target");
    EXPECT_EQ(client.at("clickGamePanel/drops").children().size(), 20u);
    client.step(10.5);
    client.press("clickGamePanel/target"); // too late to count
    client.step(1);
    EXPECT_EQ(asked(), R"(Rich.event {"params":30})");
}

TEST_F(Board, WhatTheServerRefusedStillWaitsButHoldsNobody) {
    info(R"(["", "1:1", "3:10", ""])");
    rolled(1);
    for (bool again : {true, false}) {
        client.press("digPanel/digBtn");
        client.step(1.7);
        client.refuse("Rich.event", "x");
        client.step(1.5);
        EXPECT_EQ(client.shows("digPanel"), again);
        EXPECT_EQ(client.at("digPanel/stone").alpha, again);
    }
    EXPECT_TRUE(idle());
    info(R"(["", "1:1", "3:10", ""])", R"(,"position":1,"done":0)");
    client.step(1);
    client.press("digPanel/digBtn");
    client.step(1.65);
    info(R"(["", "1:1", "3:10", ""])", R"(,"position":1,"done":0)"); // the screen opens again before the answer
    client.reply("Rich.event", R"({"done":1})");
    client.step(1);
    EXPECT_FALSE(client.shows("digPanel"));
    info(R"(["", "3:13", "3:10", ""])", R"(,"position":1,"done":0)");
    for (bool again : {true, false}) { // the player can only give, but has nothing to give
        client.step(1);
        client.press("givePanel/giveBtn");
        client.refuse("Rich.event", "x");
        client.step(1);
        EXPECT_EQ(client.shows("givePanel"), again);
    }
    rolled(2, 1); // an unknown event
    EXPECT_EQ(sent("Rich.event"), 6);
    client.refuse("Rich.event", "x");
    client.step(1);
    EXPECT_EQ(sent("Rich.event"), 6);
    info(R"(["", "3:8", "3:10", ""])", R"(,"position":1,"done":0)"); // a goblin, who has run off meanwhile, comes back
    const Vec2 place = client.at("clickGamePanel/target").rest();
    client.press("clickGamePanel/target");
    client.step(12);
    client.refuse("Rich.event", "x");
    client.step(2);
    EXPECT_EQ(client.at("clickGamePanel/target").rest(), place);
}

TEST_F(Board, GoesOnFromWhatTheServerTellsInTheMiddleOfAThrow) {
    const char* cells = R"(["", "", "1:1", "1:2", "3:8", ""])";
    for (double when : {.5, 1.5, 2.3}) { // the die flies, the party walks, and stands
        info(cells);
        client.press("MysteryPanel/diceBtn");
        client.reply("Rich.play", R"({"point":2,"oldposition":0,"position":2,"done":0})");
        client.step(when);
        info(cells, R"(,"position":2)");
        client.step(3);
        EXPECT_TRUE(idle()) << when;
        EXPECT_TRUE(client.shows("track/#2/stone")) << "the party stands before the last stone, " << when;
        rolled(3, 2);
        EXPECT_TRUE(client.shows("digPanel")) << when;
    }
}

TEST_F(Board, IsIdleWheneverItIsShown) {
    info(R"(["", "1:1"])", R"(,"position":1,"done":0)");
    EXPECT_TRUE(client.shows("digPanel"));
    info(R"(["", "1:1", ""])", R"(,"position":1)"); // the answer was lost, but the event is settled
    EXPECT_FALSE(client.shows("digPanel"));
    info(R"(["", "1:1", "", ""])");
    client.press("MysteryPanel/diceBtn");
    client.reply("Rich.play", R"({"point":3,"oldposition":0,"position":3,"done":0})");
    client.step(.5);
    EXPECT_FALSE(idle());
    board().diceBtn->tap(); // of a finger that went down before
    EXPECT_EQ(sent("Rich.play"), 1);
    for (auto* button : {"autoBtn", "freshBtn", "returnBtn", "goldBtn"})
        EXPECT_FALSE(client.process.tap(std::string("Index/panels/MysteryPanel/") + button)) << button;
    hub->showIndexPanel();
    client.step(5);
    hub->board->showMysteryPanel(0);
    client.step();
    EXPECT_TRUE(idle());
    EXPECT_TRUE(client.shows("MysteryPanel/diceBtn"));
}

TEST_F(Board, PeopleOnTheWay) {
    info(R"(["", "3:7:3:2", "3:12", "3:11", "3:9"])");
    rolled(1);
    EXPECT_EQ(client.text("caravanPanel/typeTxt"), "大商队");
    EXPECT_NE(client.text("caravanPanel/priceTxt").find("150"), std::string::npos);
    client.press("caravanPanel/outBtn");
    EXPECT_EQ(asked(), R"(Rich.event {"params":0})");
    client.reply("Rich.event", R"({"done":1})");
    client.step(1);
    EXPECT_FALSE(client.shows("caravanPanel"));

    rolled(2, 1);
    client.press("givePanel/payBtn");
    client.refuse("Rich.event", "x");
    client.step(1);
    client.press("givePanel/outBtn");
    client.reply("Rich.event", R"({"done":1})");
    client.step(1);
    EXPECT_EQ(client.text("givePanel/talk/talkTxt"), "再见") << "the words belong to what was answered";
    client.press("givePanel/okBtn");

    rolled(3, 2);
    client.press("buffPanel/okBtn");
    client.reply("Rich.event", R"({"done":1,"effect":{"hp_per":20}})");
    client.step(.1);
    EXPECT_EQ(client.toasts().back(), "全队生命 +20%");
    EXPECT_TRUE(client.shows("MysteryPanel/state"));

    rolled(4, 3);
    EXPECT_EQ(client.text("monsterPanel/descTxt"), "对手实力：弱") << "for whoever has drunk from the spring";
    EXPECT_EQ(client.text("monsterPanel/talk/talkTxt"), "甲");
    EXPECT_EQ(client.text("monsterPanel/okBtn/okTxt"), "继续");
    client.press("monsterPanel/okBtn");
    client.step(1);
    EXPECT_EQ(client.text("monsterPanel/talk/talkTxt"), "丙");
    EXPECT_EQ(client.text("monsterPanel/okBtn/okTxt"), "拔剑");
    EXPECT_NE(asked(), R"(Rich.event {"params":0})");
    client.press("monsterPanel/okBtn");
    EXPECT_EQ(asked(), R"(Rich.event {"params":0})");
    EXPECT_FALSE(client.shows("monsterPanel"));
}

TEST_F(Board, NothingThatCostsComesUpUnderAQuickFinger) {
    struct Place {
        Vec2 at, size;
        bool meets(const Place& other) const {
            const Vec2 apart = at - other.at, room = (size + other.size) * .5f;
            return std::abs(apart.x) < room.x && std::abs(apart.y) < room.y;
        }
    };
    auto seen = [this](const char* button) {
        client.step(.5);
        EXPECT_TRUE(client.shows(button)) << button;
        const Node& n = client.at(button);
        return Place{n.onCanvas(), n.size};
    };
    auto met = [&](auto& screen, int event, const char* button) {
        screen->show(*Cache->of<BoardTables>().DungeonEventList[event]);
        const Place place = seen(button);
        screen->setActive(false);
        return place;
    };
    info(R"(["", ""])");
    const Place harmless[] = {seen("MysteryPanel/diceBtn"), met(board().cell->buffPanel, 11, "buffPanel/okBtn"),
        met(board().cell->monsterPanel, 9, "monsterPanel/okBtn")};
    const Place costs[] = {met(board().cell->givePanel, 12, "givePanel/payBtn"),
        met(board().cell->givePanel, 13, "givePanel/giveBtn"),
        met(board().cell->caravanPanel, 7, "caravanPanel/payBtn")};
    for (auto& one : harmless)
        for (auto& other : costs)
            EXPECT_FALSE(one.meets(other)) << &one - harmless << " " << &other - costs;
    client.press("MysteryPanel/goldBtn");
    const Place die = seen("dicePanel/dice6");
    client.press("dicePanel/dice6");
    EXPECT_FALSE(die.meets(seen("DiamondsDialogManager/okBtn")));
}

TEST_F(Board, ADieWithAChosenFaceIsPaidOnce) {
    client.reply("Role.getInfo", R"({"item": {"list": {"1": {"id": 1, "sysid": "dice", "num": 4}}}})");
    info(R"(["", "", ""])");
    EXPECT_EQ(client.numbers("MysteryPanel"), "0 0 500 1 0% 1 3 5 10 4");
    EXPECT_FALSE(client.shows("MysteryPanel/leftBtn")) << "this is the first floor";
    client.press("MysteryPanel/goldBtn");
    EXPECT_EQ(client.numbers("dicePanel"), "10");
    client.press("dicePanel/dice3");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Rich.play {"point":"3"})");
    client.refuse("Rich.play", "x");
    client.step(.1);
    EXPECT_TRUE(idle());
    EXPECT_EQ(asked(), "Rich.getinfo") << "the die may have fallen unseen";
    EXPECT_EQ(client.numbers("MysteryPanel/goldTxt"), "10");
    client.reply("Rich.event", R"({"done":1,"payUsed":1})");
    EXPECT_EQ(client.numbers("MysteryPanel/goldTxt"), "25");
    info(R"(["", "", ""])", R"(,"payUsed":2)");
    client.press("MysteryPanel/goldBtn");
    client.press("dicePanel/dice3");
    EXPECT_EQ(client.toasts().back(), "明天再来");
    EXPECT_EQ(sent("Rich.play"), 1);
}

TEST_F(Board, LevelsAndFloorsOpenWhatTheyPromise) {
    for (int level : {19, 20, 39, 40}) {
        Data->role->level = level;
        info(R"(["", "", ""])");
        EXPECT_EQ(client.shows("MysteryPanel/autoBtn"), level >= 20) << level;
        EXPECT_EQ(client.shows("MysteryPanel/quickAutoBtn"), level >= 40) << level;
    }
    for (int done : {0, 1}) { // open floors
        info(R"(["", "", ""])", ",\"maxid\":" + std::to_string(done));
        client.press("MysteryPanel/freshBtn");
        EXPECT_EQ(client.at("selectPanel/floorItem1").touchArea()->enabled, done == 1) << "the second floor";
        EXPECT_TRUE(client.at("selectPanel/floorItem2").touchArea()->enabled);
        EXPECT_TRUE(client.shows("selectPanel/floorItem2/hereSign"));
        EXPECT_EQ(client.numbers("selectPanel/floorItem2"), "1 1 3");
        client.press("selectPanel/closeBtn");
    }
}

TEST_F(Board, WhoeverOnlyClosesTheRulesOfARunKeepsTheirDice) {
    info(R"(["", "1:1"])");
    data().auto_ = 0;
    client.press("MysteryPanel/autoBtn");
    client.press("autoRulePanel/closeBtn");
    EXPECT_EQ(sent("Rich.autoplay"), 0);
    client.press("MysteryPanel/autoBtn");
    client.press("autoRulePanel/okBtn");
    EXPECT_EQ(sent("Rich.autoplay"), 1);
}

TEST_F(Board, ARunGoesOnUntilSomethingEndsIt) {
    info(R"(["", "", "1:1", "3:8", ""])", R"(,"expireTime":0)");
    client.press("MysteryPanel/autoBtn");
    EXPECT_EQ(asked(), "Rich.autoplay");
    auto run = [this](int state) {
        client.reply("Rich.autoplay", R"({"position":4,"done":1,"give":"3:ore:5","state":)" + std::to_string(state) +
                                          R"(,"run":[{"point":2,"res":"3:ore:5"},{"point":2,"res":""}]})");
        client.step(4);
    };
    run(0);
    EXPECT_TRUE(client.shows("autoReportPanel/continueBtn"));
    client.press("autoReportPanel/continueBtn");
    EXPECT_EQ(asked(), R"(Rich.enter {"id":2})");
    client.refuse("Rich.enter", "x"); // the screen must not stay empty
    client.step(.5);
    EXPECT_FALSE(client.shows("autoPanel") || client.shows("autoReportPanel"));
    EXPECT_EQ(client.text("MysteryPanel/percentTxt"), "100%") << "the party is where the run has led";
    info(R"(["", "", "1:1", "3:8", ""])");
    EXPECT_EQ(sent("Rich.autoplay"), 1) << "no later visit begins that run";

    client.press("MysteryPanel/autoBtn");
    run(2);
    EXPECT_TRUE(client.shows("autoReportPanel/sorry"));
    client.press("autoReportPanel/okBtn");
    EXPECT_EQ(asked(), "Rich.getinfo");
    client.step(.5);
    EXPECT_FALSE(client.shows("autoPanel"));

    for (int dice : {1, 0}) { // the next run needs a die that the server has counted
        info(R"(["", "", "1:1", "3:8", ""])");
        client.press("MysteryPanel/autoBtn");
        run(0);
        client.press("autoReportPanel/resetBtn");
        client.reply("Rich.reset",
            R"({"id":1,"list":["",""],"total":2,"position":0,"done":1,"num":)" + std::to_string(dice) + "}");
        EXPECT_EQ(asked(), dice ? "Rich.autoplay" : R"(Rich.reset {"id":1})");
        if (dice) client.refuse("Rich.autoplay", "x");
        client.step(.5);
        EXPECT_FALSE(client.shows("autoPanel"));
    }
}

TEST_F(Board, AFinishedFloorLeadsToTheNextOneAndTheLastBeginsAnew) {
    for (auto* next : {R"(Rich.enter {"id":2})", R"(Rich.reset {"id":2})"}) {
        client.step(2);
        client.reply("Rich.getinfo", R"({"id":)" + std::to_string(next[5] == 'e' ? 1 : 2) +
                                         R"(,"list":["",""],"total":2,"position":1,"done":1})");
        client.step(2);
        client.press("DialogManager/yesBtn");
        EXPECT_EQ(asked(), next);
        client.refuse(next[5] == 'e' ? "Rich.enter" : "Rich.reset", "x");
    }
}

TEST_F(Board, TheSumOfAFloorHasWhatAFightBrought) {
    info(R"(["", "3:9", "2:9"])");
    hub->board->mysteryPanel.hide(); // for the fight: its answer may come before or after that
    client.reply("Rich.event", R"({"done":1})", R"({"give":"3:ore:4"})");
    hub->board->showMysteryPanel(0);
    info(R"(["", "3:9", "2:9"])", R"(,"position":2)");
    client.step(2);
    EXPECT_EQ(client.numbers("AwardGivePanel"), "4");
    EXPECT_EQ(client.text("AwardGivePanel/title/~text"), "这次的收获") << "nothing comes a second time";
    hub->showIndexPanel();
    hub->items->awardGivePanel.close();
    client.step(1);
    EXPECT_FALSE(client.shows("DialogManager")) << "nobody is sent to the next floor from the town";
}

TEST_F(Board, ARedPacketFromTheChatAboveItShowsWhatWasInside) {
    info(R"(["", "3:8"])");
    for (std::string command : {"Rich.event", "Chat.recvredpacket"}) {
        client.reply(command, "{}", R"({"give":"3:ore:5;3:dice:2"})");
        client.step(1);
        EXPECT_EQ(client.shows("AwardGivePanel"), command != "Rich.event") << command;
    }
}

TEST_F(Board, OddFloorsCanBeLeft) {
    struct {
        const char *cells, *more;
    } floors[] = {{"[]", ""}, {R"([""])", ""}, {R"(["x", "3:999", "3:", ":"])", R"(,"position":1,"done":0)"},
        {R"(["", ""])", R"(,"position":9,"done":0)"}, {R"(["", ""])", R"(,"id":77)"}};
    for (auto& floor : floors) {
        info(floor.cells, floor.more);
        client.step(2);
        client.errors(); // the log reports the odd cell
        if (auto* dialog = Dialog.get()) dialog->hide();
        EXPECT_TRUE(idle()) << floor.cells << floor.more;
        for (auto [to, from] : {std::pair{0, 0}, {1, 4}}) { // no movement, or backwards
            client.reply("Rich.play", R"({"point":1,"oldposition":)" + std::to_string(from) + R"(,"position":)" +
                                          std::to_string(to) + R"(,"done":1})");
            client.step(5);
            EXPECT_TRUE(idle());
        }
    }
    client.press("MysteryPanel/returnBtn");
    EXPECT_FALSE(client.shows("MysteryPanel"));
}

TEST_F(Board, TheTutorialWaitsUntilAStoneCanBeDug) {
    Cache->GuideList.set(17003, {.id = 17003, .click = 1, .desc = "敲"});
    hub->guide->showGuide(17003);
    info(R"(["", "1:1"])", R"(,"position":1,"done":0)");
    client.step(.2);
    EXPECT_FALSE(client.shows("GuidePanel"));
    client.step(3);
    EXPECT_TRUE(client.shows("GuidePanel"));
}

TEST_F(Board, TheTutorialGoesOnAlsoForWhoeverPaysTheCaravan) {
    Cache->GuideList.set(17009, {.id = 17009, .next_id = 17010, .type = 3, .click = 1, .desc = "让他们过去"});
    Cache->GuideList.set(17010, {.id = 17010, .click = 1, .desc = "再掷一次"});
    hub->guide->showGuide(17009);
    info(R"(["", "3:7:3:2", ""])", R"(,"position":1,"done":0)");
    client.step(2);
    EXPECT_EQ(client.text("GuidePanel/msgBox/msgTxt"), "让他们过去");
    client.press("caravanPanel/payBtn");
    client.reply("Rich.event", R"({"done":1})");
    client.step(1);
    EXPECT_EQ(client.text("GuidePanel/msgBox/msgTxt"), "再掷一次");
}

TEST_F(Board, NobodyPaysACaravanThatHasOnlyJustCome) {
    info(R"(["", "3:7:3:2", ""])", R"(,"position":1,"done":0)");
    for (int i = 0; i < 100 && !client.shows("caravanPanel"); ++i)
        client.step(.05f);
    auto tap = [this] {
        const Vec2 at = client.at("caravanPanel/payBtn").onCanvas();
        client.process.touches().press(at);
        client.process.touches().release(at);
    };
    tap();
    EXPECT_EQ(sent("Rich.event"), 0);
    client.step(1);
    tap();
    EXPECT_EQ(sent("Rich.event"), 1);
}

TEST_F(Board, WhoeverThrowsOnIsNoLongerShownTheWayBack) {
    Cache->GuideList.set(17014, {.id = 17014, .type = 3, .click = 1, .desc = "回城"});
    hub->guide->showGuide(17014);
    info(R"(["", "", ""])");
    client.step(1);
    EXPECT_TRUE(client.shows("GuidePanel"));
    client.press("MysteryPanel/diceBtn");
    client.step(1);
    EXPECT_FALSE(client.shows("GuidePanel"));
}

} // namespace
