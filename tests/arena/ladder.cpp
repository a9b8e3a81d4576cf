// The ladder: its places, their changes, and cards.
#include "PracticeTest.h"
#include "arena/ArenaHub.h"
#include "arena/ladder/ArenaPanel.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"

namespace {

struct Ladder : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "ladder_max_cdtime", "value": "1800"}, {"name": "ladder_card_num", "value": "5"},
                {"name": "ladder_card_deadline", "value": "22"}, {"name": "ladder_balance_time", "value": "22"},
                {"name": "ladder_clearcd_cost", "value": "2:gold:10"}, {"name": "ladder_card_flush_time", "value": "12,18,0"},
                {"name": "personal_sign", "value": "早安"}, {"name": "goblin_shop_reset_time", "value": "12"},
                {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
            "ladder": [{"ladder_rank": 1, "name": "草坡", "up_num": 5, "down_num": 2}, {"ladder_rank": 2, "name": "林梢"},
                {"ladder_rank": 7, "name": "天穹"}],
            "ladder_card": [{"id": 1, "name": "花", "type": 1, "desc": "{0}送花", "point": "[00FF00]金币"},
                {"id": 2, "name": "香蕉", "debuff": 1, "tips_des": "扔到脚下", "desc": "{0}请客", "point": "短"}],
            "ladder_rank_reward": [{"id": 1, "ladder_rank": 1, "start_rank": 2, "end_rank": 16, "res": "3:bread:1", "end_day": 99},
                {"id": 2, "ladder_rank": 1, "start_rank": 1, "end_rank": 1, "res": "3:bread:2", "end_day": 99},
                {"id": 3, "ladder_rank": 2, "start_rank": 1, "end_rank": 16, "res": "3:bread:3", "start_day": 3, "end_day": 3},
                {"id": 4, "ladder_rank": 2, "start_rank": 1, "end_rank": 16, "res": "3:bread:4", "start_day": 4, "end_day": 99}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "appraise": 3, "type": 5}],
            "guide": [{"id": 15004, "style": 92, "click": 1, "model": "ailin", "desc": "点一下上面这位"}]})");
        enter(R"({"role_name":"艾琳","level":28,"cpi":9,"uid":"me","server_day":3,"server_time":1716170400})"); // 10:00
        hub->arena->showArenaPanel();
    }
    static std::string member(std::string_view id, int rank) {
        return R"({"id":")" + std::string(id) + R"(","name":"甲","mod":"tobi","cpi":5,"good":1,"rank":)" +
               std::to_string(rank) + "}";
    }
    // The player has this place; p1, p2 and so on have the others.
    void info(int rank, std::string_view more = "", int others = 15) {
        std::string all = member("me", rank);
        for (int place = 1, other = 1; other <= others; ++place)
            if (place != rank) all += "," + member("p" + std::to_string(other++), place);
        client.reply("Ladder.getinfo", R"({"id":1,"gid":3,"rank":)" + std::to_string(rank) + R"(,"members":[)" + all +
                                           R"(],"events":[],"cards":[2,1])" + std::string(more) + "}");
        client.step();
    }
    ArenaPanel& panel() { return *hub->arena->arenaPanel.get(); }
    std::string at(int rank) { // the player shown at this place
        auto& place = rank <= 8 ? panel().player[size_t(rank) - 1] : panel().losePlayer[size_t(rank) - 9];
        return place.member() ? place.member()->id : "";
    }
};

TEST_F(Ladder, TheWayToANewPlaceIsSeenOnceAndEndsAtATap) {
    info(10);
    EXPECT_EQ(at(10), "me");
    EXPECT_FALSE(client.shows("ArenaPanel/movedTxt"));
    client.press("ArenaPanel/backBtn");
    hub->arena->showArenaPanel();
    info(5);
    EXPECT_EQ(client.numbers("ArenaPanel/titleTxt"), "3");
    EXPECT_EQ(at(10), "me") << "as it was seen last";
    EXPECT_EQ(at(5), "p9") << "who stands there now";
    client.step(2);
    EXPECT_EQ(at(5), "me");
    EXPECT_EQ(at(10), "p9");
    EXPECT_EQ(client.text("ArenaPanel/movedTxt"), "上升 5 名");
    EXPECT_EQ(client.text("ArenaPanel/losePlayer2/lostTxt"), "▼5");
    info(5);
    EXPECT_TRUE(client.shows("ArenaPanel/movedTxt")) << "as long as one looks";
    client.press("ArenaPanel/backBtn");
    hub->arena->showArenaPanel();
    info(5);
    EXPECT_FALSE(client.shows("ArenaPanel/movedTxt"));
    info(7);
    client.press("ArenaPanel/cover");
    client.step();
    EXPECT_EQ(at(7), "me");
    EXPECT_EQ(client.text("ArenaPanel/movedTxt"), "下降 2 名");
    EXPECT_FALSE(client.shows("ArenaPanel/cover"));
    EXPECT_FALSE(client.shows("ArenaPanel/climb"));
    info(2, R"(,"gid":9)");
    EXPECT_EQ(at(2), "me") << "another group has other places";
}

TEST_F(Ladder, TheLessonFightsForAPlaceAbove) {
    for (int power : {9, 1}) { // 1: all others have more
        Data->role->cpi.update(power);
        info(16);
        client.step(4);
        hub->guide->showGuide(15004);
        client.step(.5);
        EXPECT_TRUE(client.shows("GuidePanel/target/player5")) << power;
    }
}

TEST_F(Ladder, TheMenuStaysWithItsPlayer) {
    client.press("ArenaPanel/player1"); // before the first answer
    info(5);
    client.press("ArenaPanel/player5");
    EXPECT_EQ(client.toasts().back(), "这是你自己的位置");
    client.press("ArenaPanel/player2");
    EXPECT_TRUE(client.shows("ArenaPanel/menu"));
    client.press("ArenaPanel/player2");
    EXPECT_FALSE(client.shows("ArenaPanel/menu"));
    client.press("ArenaPanel/player2");
    info(5, "", 1); // the group has only one other player left
    EXPECT_FALSE(client.shows("ArenaPanel/menu"));
    EXPECT_EQ(at(2), "") << "the place is free";
    info(5);
    client.press("ArenaPanel/player2");
    client.step(.2);
    client.press("ArenaPanel/menu/atkBtn");
    EXPECT_EQ(asked(), R"(Ladder.fight {"id":"p2"})");
}

TEST_F(Ladder, OnlyTheCardThatIsNamedIsPlayed) {
    info(5);
    auto ask = [&] {
        client.press("ArenaPanel/player2");
        client.step(.2);
        client.press("ArenaPanel/menu/cardBtn");
        client.step();
    };
    ask();
    EXPECT_EQ(client.text("ArenaPanel/cardOKPanel/disTxt"), "香蕉");
    info(5, R"(,"cards":[1])");
    EXPECT_FALSE(client.shows("ArenaPanel/cardOKPanel")) << "other cards were dealt";
    ask();
    client.press("ArenaPanel/cardOKPanel/okBtn");
    EXPECT_EQ(asked(), R"(Ladder.card {"id":"p2","evid":0})");
    client.reply("Ladder.card", R"({"cards":[]})");
    EXPECT_EQ(asked(), "Ladder.getinfo");
    EXPECT_EQ(client.text("ArenaPanel/restCardTxt"), "还有 0/5 张");
    ask();
    EXPECT_EQ(client.toasts().back(), "手里已经没有牌了");
}

TEST_F(Ladder, TheCardCanBeTappedBeforeThePlayer) {
    info(5);
    client.press("ArenaPanel/card");
    client.press("ArenaPanel/player2");
    EXPECT_TRUE(client.shows("ArenaPanel/cardOKPanel"));
    client.press("ArenaPanel/cardOKPanel/cancelBtn");
    client.press("ArenaPanel/player2");
    EXPECT_TRUE(client.shows("ArenaPanel/menu")) << "the card was put back";
    client.press("ArenaPanel/card");
    EXPECT_TRUE(client.shows("ArenaPanel/cardOKPanel")) << "the other way round";
    client.press("ArenaPanel/cardOKPanel/cancelBtn");

    auto& finger = client.process.touches();
    finger.rest();
    finger.press(client.at("ArenaPanel/card").onCanvas());
    client.step(1);
    EXPECT_TRUE(client.shows("Tooltip"));
    finger.release(finger.finger());
    client.press("ArenaPanel/player2");
    EXPECT_TRUE(client.shows("ArenaPanel/menu")) << "whoever has read a card has not taken it up";
}

TEST_F(Ladder, EachCardThatWasReceivedCanBeReached) {
    std::string all;
    for (int i = 1; i <= 9; ++i)
        all += (i > 1 ? "," : "") + (R"({"id":)" + std::to_string(i) + R"(,"from":"p3","cardid":1})");
    info(5, R"(,"events":[)" + all + "]");
    auto& list = *panel().list;
    EXPECT_EQ(list.Length(), 9);
    client.press("ArenaPanel/list/#9/card");
    const float far = list.offset;
    EXPECT_GT(far, 0);
    client.press("ArenaPanel/arenaEventPanel/closeBtn");
    info(5, R"(,"events":[)" + all + "]");
    EXPECT_EQ(list.offset, far) << "news do not scroll it back";
}

TEST_F(Ladder, EventsAreAnsweredInKind) {
    info(5, R"(,"events":[{"id":7,"from":"p3","fromName":"乙","cardid":1},{"id":8,"from":"p4","cardid":2},
        {"id":9,"from":"gone","cardid":2},{"id":6,"from":"p3","cardid":99}])");
    EXPECT_EQ(client.errors().size(), 1u) << "there is no card 99";
    EXPECT_EQ(panel().list->Length(), 3);
    EXPECT_EQ(client.numbers("ArenaPanel/eventTxt"), "3");
    client.press("ArenaPanel/list/#1/card");
    EXPECT_EQ(client.text("ArenaPanel/arenaEventPanel/msgTxt"), "乙送花");
    EXPECT_FALSE(panel().arenaEventPanel->replayBtn->enabled) << "a mean card is in hand";
    client.press("ArenaPanel/arenaEventPanel/getBtn");
    client.refuse("Ladder.getEventRes", "no");
    EXPECT_TRUE(client.shows("ArenaPanel/arenaEventPanel/getBtn"));
    client.press("ArenaPanel/arenaEventPanel/getBtn");
    client.reply("Ladder.getEventRes");
    EXPECT_TRUE(client.shows("ArenaPanel/arenaEventPanel/getTxt"));
    client.press("ArenaPanel/arenaEventPanel/delBtn");
    EXPECT_EQ(panel().list->Length(), 3) << "until the server agrees";
    client.reply("Ladder.delEvent");
    EXPECT_EQ(panel().list->Length(), 2);

    client.press("ArenaPanel/list/#2/card");
    EXPECT_FALSE(panel().arenaEventPanel->fightBackBtn->enabled) << "they have left the group";
    client.press("ArenaPanel/arenaEventPanel/closeBtn");
    client.press("ArenaPanel/list/#1/card");
    client.press("ArenaPanel/arenaEventPanel/answerBtn");
    client.press("ArenaPanel/cardOKPanel/okBtn");
    EXPECT_EQ(asked(), R"(Ladder.card {"id":"p4","evid":8})");
}

TEST_F(Ladder, RewardsAreThoseOfTheDivisionThatWasSettled) {
    info(5, R"(,"id":2,"last_id":1,"last_rank":3,"change":1)");
    EXPECT_EQ(client.text("ArenaPanel/arenaResultPanel/msgTxt"), "上一次结算，你是第3名，升入了林梢。");
    client.step(1);
    client.press("ArenaPanel/arenaResultPanel/black");
    EXPECT_TRUE(client.shows("ArenaPanel/settlement/claimBtn"));
    client.press("ArenaPanel/settlement/boxBtn");
    auto& list = *hub->arena->awardPanel->list;
    EXPECT_EQ(client.numbers("AwardPanel"), "3 2 1 1 2-16");
    EXPECT_EQ(client.text("AwardPanel/list/#1/step1/rankTxt"), "1") << "the best comes first";
    client.press("AwardPanel/okBtn");
    client.reply("Ladder.reward");
    EXPECT_EQ(client.numbers("ArenaPanel/settlement"), "11 59") << "until the next evening";
    EXPECT_EQ(list.Length(), 1) << "of the division where the player stands now, and of this day";
    EXPECT_FALSE(hub->arena->awardPanel->okBtn->enabled);
    EXPECT_EQ(client.numbers("AwardPanel/rankTxt"), "3 5") << "the place of last evening, and the one now";

    info(5, R"(,"id":2,"last_id":1,"last_rank":3,"reward":0)");
    hub->arena->showAwardPanel(1);
    client.step(1);
    client.press("AwardPanel/okBtn");
    client.press("AwardPanel/returnBtn");
    client.press("ArenaPanel/backBtn");
    client.reply("Ladder.reward");
    EXPECT_FALSE(client.shows("AwardPanel")) << "the player is in the town";
}

TEST_F(Ladder, OneTapPutsTheNewsOfAFallAway) {
    info(5, R"(,"last_id":2,"last_rank":15,"change":1)");
    client.step(1);
    client.press("ArenaPanel/arenaResultPanel/black");
    EXPECT_FALSE(client.shows("ArenaPanel/arenaResultPanel"));
}

TEST_F(Ladder, CardsComeAtTheirHoursAndTheCooldownByTheMinute) {
    info(5, R"(,"cd":1716170461)");
    EXPECT_EQ(client.text("ArenaPanel/useTimeTxt"), "12:00:00 换新牌");
    client.press("ArenaPanel/player4");
    client.step(.2);
    client.press("ArenaPanel/menu/atkBtn");
    client.press("ArenaPanel/cd/cdBtn");
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "the fight makes it longer";
    client.refuse("Ladder.fight", "他不在");
    client.press("ArenaPanel/cd/cdBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 20 钻石清除冷却吗？");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("Ladder.clearcd");
    client.step();
    EXPECT_FALSE(client.shows("ArenaPanel/cd"));

    const long before = sent("Ladder.getinfo");
    client.process.clock.source = [now = client.process.clock.unix() + 7201] { return now; };
    client.step(2);
    EXPECT_EQ(client.text("ArenaPanel/useTimeTxt"), "18:00:00 换新牌");
    EXPECT_EQ(sent("Ladder.getinfo"), before + 1);
}

TEST_F(Ladder, CardsRestInTheLastHours) {
    info(5);
    for (auto [hour, says] : {std::pair(17, "18:00:00"), {18, "24:00:00"}, {22, "24:00:00"}, {23, ""}}) {
        const double midnight = 1716134400; // midnight in the time zone of the game
        client.process.clock.source = [now = midnight + hour * 3600 + 1] { return now; };
        client.step(2);
        EXPECT_EQ(client.numbers("ArenaPanel/useTimeTxt"), says) << hour;
    }
    client.reply("Ladder.getrank", R"([{"id":"p1","name":"甲","level":28,"hurt":500,"win":7}])");
    EXPECT_EQ(client.numbers("ArenaPanel/rankPanel"), "5 2 28 1 500 7");
}

TEST_F(Ladder, WhatIsOddIsLeftOut) {
    client.reply("Ladder.getinfo", "{}");
    client.reply("Ladder.getinfo", R"({"id":44,"rank":17,"cards":[77],"members":[)" + member("a", 0) + "," +
                                       member("b", 17) + "," + member("c", 3) + "," + member("d", 3) +
                                       R"(,{"rank":4}]})");
    client.step(1);
    EXPECT_EQ(at(3), "c");
    EXPECT_EQ(client.errors().size(), 4u) << "two places that don't exist, one that is taken, an unknown card";
    client.press("ArenaPanel/player3");
    client.step(.2);
    client.press("ArenaPanel/menu/cardBtn");
    EXPECT_EQ(client.toasts().back(), "手里已经没有牌了");
    client.reply("Ladder.card", R"({"cards":[],"members":[)" + member("b", 40) + "," + member("c", 3) + "]}");
    client.press("ArenaPanel/backBtn");
    hub->arena->showArenaPanel(); // before the next answer
    EXPECT_EQ(at(3), "c");
    EXPECT_EQ(client.errors().size(), 1u);
}

struct LadderPractice : PracticeTest {};

TEST_F(LadderPractice, PlacesAndRewardsAreWonOnce) {
    enter(9);
    auto place = [&](std::string_view uid) {
        JsonValue told = visitor->ask("Ladder.getinfo");
        for (Json member : Json(told)["data"]["members"])
            if (member["id"].text() == uid) return member["rank"].number();
        return 0;
    };
    EXPECT_EQ(place("105003"), 4);
    JsonValue fought = visitor->ask("Ladder.fight", {{"id", "105003"}});
    EXPECT_TRUE(Json(fought)["change"]["quest"].has("905"));
    for (int times = 1; times < 20 && place("105003") == 4; ++times) { // the player is only a little stronger
        visitor->ask("Ladder.clearcd");
        visitor->ask("Ladder.fight", {{"id", "105003"}});
    }
    EXPECT_EQ(place("105003"), 5);
    visitor->ask("Ladder.fight", {{"id", "101820"}}); // too strong for the player
    EXPECT_EQ(place("101820"), 1);
    JsonValue told = visitor->ask("Ladder.getFightLog");
    Json last = Json(told)["data"]["list"][0];
    EXPECT_EQ(last["win"].number(), 0);
    EXPECT_EQ(last["newrank"].number(), 4);

    JsonValue claimed = visitor->ask("Ladder.reward");
    EXPECT_TRUE(Json(claimed)["change"].has("coin"));
    claimed = visitor->ask("Ladder.reward");
    EXPECT_TRUE(Json(claimed).has("error"));
}

TEST_F(LadderPractice, TheGiftOfACardWaitsForThePlayer) {
    const JsonObject gift{{"id", 4}}, answer{{"id", "105230"}, {"evid", 4}};
    for (auto& [command, request] :
        {std::pair("Ladder.getEventRes", gift), {"Ladder.card", answer}, {"Ladder.delEvent", gift}}) {
        enter(9);
        for (int i = 0; i < 20; ++i) // more than lie on the table
            ask("Ladder.getinfo", {{"from", "101820"}, {"card", 2}}, "");
        expect({{command, request, "change.give", "2:coin:8000"}, {"Ladder.delEvent", gift, "change.give", ""}});
    }
}

} // namespace
