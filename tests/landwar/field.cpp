// A land during the war: its mines, players who arrive and are driven out, and the ways to leave.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"
#include "landwar/field/LandWarPanel.h"

namespace {

struct MineField : HubTest {
    void SetUp() override {
        makeScene(
            R"({"union_war_land": [{"id": 1, "name": "晨光牧场", "star": 1}, {"id": 4, "name": "霜语关", "star": 3},
            {"id": 5, "name": "旧王都外城", "star": 4}, {"id": 7, "name": "迷雾", "star": 7}],
            "setting": [{"name": "union_war_cd_req", "value": "2:gold:10"}, {"name": "union_war_double_req", "value": "2:gold:10"}, {"name": "union_war_relation_bonus", "value": "5"}, {"name": "union_war_time", "value": "20:30-21:15"}]})");
        enter(R"({"role_name":"艾琳","level":28,"uid":"me","union_id":"o1","gold":500,"server_time":1000})");
    }
    static std::string mine(int pos, std::string_view owner, int hp = 100, std::string_view more = "") {
        return R"({"id":)" + std::to_string(pos + 70) + R"(,"pos":)" + std::to_string(pos) +
               R"(,"quality":3,"gem":50,"hp_max":100,"rmod":"tobi","rname":")" + std::string(owner) + R"(","owner":")" +
               std::string(owner) + R"(","hp":)" + std::to_string(hp) + std::string(more) + "}";
    }
    void land(int id, std::string_view mines, std::string_view more = "") {
        hub->landWar->enterLand(id);
        client.reply("UnionWar.enterland", R"({"id":)" + std::to_string(id) +
                                               R"(,"card_expire":2000000000,"card_logs":[],"gems":[)" +
                                               std::string(mines) + "]" + std::string(more) + "}");
        client.step();
    }
    LandWarPanel& panel() { return *hub->landWar->landWarPanel.get(); }
    LandWarMineral& at(int pos) { return panel().mineralList[size_t(pos) - 1]; }
    std::string text(int pos, const std::string& field) {
        return client.text("LandWarPanel/mineral" + std::to_string(pos) + "/" + field);
    }
};

TEST_F(MineField, TheStarsOfALandShapeItsMountain) {
    struct Case {
        int land, mines;
        Vec2 first, second;
    };
    for (auto& c : {Case{1, 6, {0, 0}, {-100, -108}}, {4, 9, {0, 0}, {-100, -108}}, {5, 11, {-100, 0}, {100, 0}}}) {
        land(c.land, mine(1, ""));
        EXPECT_EQ(std::ranges::count_if(panel().mineralList, [](auto& m) { return m->isActive(); }), c.mines);
        const Vec2 top = at(1).node().pos();
        EXPECT_EQ(top.x, c.first.x);
        EXPECT_EQ(at(2).node().pos(), (Vec2{c.second.x, top.y + c.second.y}));
    }
    land(7, mine(1, "a")); // no land has seven stars
    EXPECT_FALSE(client.shows("LandWarPanel/mineral1"));
    client.reply("UnionWar.occupy", mine(1, "b"));
    client.reply("UnionWar.sync", R"({"gems":[{"pos":1,"gem":0}]})");
}

TEST_F(MineField, ATapDigsOrAttacks) {
    land(1, mine(1, "") + "," + mine(2, "foe") + "," + R"({"id":73,"pos":3,"owner":"foe","rmod":"tobi"})");
    client.press("LandWarPanel/mineral1");
    EXPECT_EQ(asked(), R"(UnionWar.occupy {"id":71,"pos":1})");
    client.press("LandWarPanel/mineral2");
    EXPECT_EQ(asked(), R"(UnionWar.fire {"id":72,"pos":2})");
    const size_t before = client.sent().size();
    client.press("LandWarPanel/mineral3"); // free, although the last holder is still shown
    client.press("LandWarPanel/mineral4"); // the server has sent no such mine
    EXPECT_EQ(client.sent().size(), before);
    client.reply("UnionWar.occupy", mine(1, "me"));
    EXPECT_EQ(at(1).side(), LandWarMineral::Own);
    EXPECT_EQ(text(1, "countTimeTxt"), "5");
}

TEST_F(MineField, ANewHolderCountsFromTheFirstMoment) {
    land(1, mine(1, "old") + "," + mine(2, "b"));
    client.reply("UnionWar.occupy", mine(1, "new", 100, R"(,"fly":1)"));
    EXPECT_FALSE(client.shows("LandWarPanel/mineral1/avatar"));
    EXPECT_TRUE(client.shows("LandWarPanel/mineral1/loser"));
    client.reply("UnionWar.kill", R"({"pos":1,"hp":40,"role_name":"[b]乙"})"); // hits the new holder
    client.step(.9);
    EXPECT_EQ(text(1, "heroNameTxt"), "new");
    EXPECT_FLOAT_EQ(at(1).hpProgress->held, .4f);
    client.step(.5);
    EXPECT_EQ(text(1, "countTimeTxt"), "3") << "since the landing";

    client.reply("UnionWar.occupy", mine(2, "new2", 100, R"(,"fly":1)"));
    client.reply("UnionWar.leave", R"({"pos":2})");
    client.step(3);
    EXPECT_TRUE(client.shows("LandWarPanel/mineral2/clickTxt")) << "no ghost stands there";
    EXPECT_FALSE(client.shows("LandWarPanel/mineral2/avatar"));
    EXPECT_FALSE(client.shows("LandWarPanel/mineral2/countTimeTxt"));
    client.press("LandWarPanel/mineral2");
    EXPECT_EQ(asked(), R"(UnionWar.occupy {"id":72,"pos":2})");
}

TEST_F(MineField, WhatIsDugAndLostIsToldOnce) {
    land(1, mine(1, "a") + "," + mine(2, "b"));
    client.reply("UnionWar.kill", R"({"pos":1,"hp":60,"role_name":"[b]乙"})");
    EXPECT_EQ(text(1, "words/#1/first"), "[b]乙");
    EXPECT_EQ(text(1, "words/#1/last"), "-40");
    client.reply("UnionWar.sync", R"({"gems":[{"pos":2,"gem":20,"score":30},{"pos":9,"gem":1}]})");
    EXPECT_EQ(text(2, "words/#1/last"), "+30");
    client.step(2);
    EXPECT_FALSE(client.shows("LandWarPanel/mineral2/words/#1"));
    client.reply("UnionWar.sync", R"({"gems":[{"pos":1,"gem":0}]})");
    client.step();
    EXPECT_FALSE(client.shows("LandWarPanel/mineral2/words/#1"));
    EXPECT_TRUE(client.shows("LandWarPanel/mineral1/noneTxt"));
    EXPECT_FALSE(client.shows("LandWarPanel/mineral1/avatar"));
    client.reply("UnionWar.sync", R"({"gems":[{"pos":1,"gem":5}]})");
    client.press("LandWarPanel/mineral1");
    EXPECT_EQ(asked(), R"(UnionWar.fire {"id":71,"pos":1})") << "there is something to dig for again";
}

TEST_F(MineField, TheRaceNamesTheLeadingOrder) {
    client.reply("Union.getinfo", R"({"id":"o1","name":"灯塔","short_name":"光"})");
    Data->of<LandWarData>().held.edit() = {{4, "霜语团", "语"}};
    land(1,
        mine(1, "a", 9, R"(,"union_id":"o2","uname":"霜语团")") + "," + mine(2, "b", 9, R"(,"union_id":"o1")") + "," +
            mine(3, "c", 9, R"(,"union_id":"o3","uname":"霜叶会")"), // its badge begins with the same character
        R"(,"first":"霜语团","first_score":300000,"first_gem":29,"my":"灯塔","my_score":100000,"my_gem":11,"my_rank":4)");
    const std::pair<const char*, const char*> told[] = {{"leftScoreTxt", "300000"}, {"leftMineralTxt", "29"},
        {"rightScoreTxt", "100000"}, {"rightMineralTxt", "11"}, {"rightRankTxt", "4"}};
    for (auto& [label, number] : told)
        EXPECT_EQ(client.numbers("LandWarPanel/" + std::string(label)), number) << label;
    EXPECT_FLOAT_EQ(panel().race->held, .75f);
    EXPECT_EQ(client.text("LandWarPanel/leftMinesTxt"), "霜语团 1 座矿");
    EXPECT_EQ(client.text("LandWarPanel/leftShortNameTxt") + client.text("LandWarPanel/rightShortNameTxt"), "语光");
    EXPECT_EQ(text(1, "shortNameTxt") + text(3, "shortNameTxt"), "语霜") << "nobody has told the badge of the third";
    EXPECT_EQ(client.text("LandWarPanel/rightMinesTxt"), "1 座矿");
    auto& finger = client.process.touches();
    finger.press(at(3).node().onCanvas());
    client.step(1);
    EXPECT_EQ(client.text("Tooltip/plate/text"), "霜叶会");
    finger.release(finger.finger());
    EXPECT_EQ(sent("UnionWar.fire"), 0) << "it was only read";
    client.step(5.1);
    EXPECT_EQ(asked(), R"(UnionWar.ahead {"id":1})");
    client.reply("UnionWar.ahead", R"({"first":"灯塔","first_score":400,"my":"灯塔","my_score":400,"my_rank":1})");
    EXPECT_TRUE(client.shows("LandWarPanel/aheadTxt"));
    EXPECT_FALSE(client.shows("LandWarPanel/leftScoreTxt"));
}

TEST_F(MineField, RankingsAndReportsGiveEachItsOwnNumbers) {
    land(1, mine(1, "a"));
    client.press("LandWarPanel/warListBtn");
    EXPECT_TRUE(client.shows("LandWarPanel/listPanel/grid/#1/nameTxt")) << "the land is there before its flags";
    EXPECT_FALSE(client.shows("LandWarPanel/listPanel/grid/#1/goToBtn"));
    client.reply("UnionWar.warlist",
        R"({"rank":5,"list":[{"id":1,"rank":4,"percent":11,"top":[{"name":"甲","rank":1,"percent":47},{"name":"乙","rank":2,"percent":23}]}]})");
    EXPECT_EQ(client.numbers("LandWarPanel/listPanel"), "47% 23% 0% 11% 4 5");
    client.press("LandWarPanel/listPanel/closeBtn");
    client.press("LandWarPanel/knightRankBtn");
    client.reply("UnionWar.unionranks",
        R"({"id":1,"rank":6,"list":[{"id":"o2","rank":1,"name":"甲","score":900,"gem":31,"score_percent":52}]})");
    EXPECT_EQ(client.numbers("LandWarPanel/knightPanel"), "6 900 1 31 52%");
    client.press("LandWarPanel/knightPanel/closeBtn");
    for (bool won : {false, true}) {
        client.reply("UnionWar.fire", R"({"hurt":310,"score":60,"win":)" + std::to_string(won) + "}");
        client.step(9);
        EXPECT_TRUE(client.shows("LandWarPanel/_firePanel")) << "until it is tapped away";
        EXPECT_EQ(client.text("LandWarPanel/_firePanel/winTxt"),
            tr(won ? "LandWarFirePanel.winTxt2" : "LandWarFirePanel.winTxt1"));
        EXPECT_EQ(client.numbers("LandWarPanel/_firePanel"), "310 +60");
        EXPECT_EQ(client.process.touches().under(client.at("LandWarPanel/_firePanel/bg").onCanvas()),
            panel()._firePanel->black.get())
            << "a tap on the card closes it, too";
    }
}

TEST_F(MineField, TheCooldownGoesByItselfOrForDiamonds) {
    land(1, mine(1, "a"));
    EXPECT_FALSE(client.shows("LandWarPanel/warCd"));
    const int now = int(Data->role->now());
    client.reply("UnionWar.fire", R"({"hurt":5,"fire_cd":)" + std::to_string(now + 150) + "}");
    client.step(.5);
    client.press("LandWarPanel/_firePanel/black"); // closes the result
    client.press("LandWarPanel/warCd/cdBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 10 钻石清除冷却吗？")
        << "one price for all of it";
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), "UnionWar.clearcd");
    EXPECT_TRUE(client.shows("LandWarPanel/warCd"));
    client.reply("UnionWar.clearcd");
    client.step();
    EXPECT_FALSE(client.shows("LandWarPanel/warCd"));
    client.reply("UnionWar.fire", R"({"fire_cd":)" + std::to_string(int(Data->role->now()) + 2) + "}");
    EXPECT_TRUE(client.shows("LandWarPanel/warCd"));
    client.step(3.5);
    EXPECT_FALSE(client.shows("LandWarPanel/warCd"));
}

TEST_F(MineField, TheSpeedSwitchFollowsTheServer) {
    land(1, mine(1, "a"));
    client.press("LandWarPanel/checkBox");
    EXPECT_EQ(asked(), R"(UnionWar.speed {"type":1})");
    EXPECT_FALSE(panel().checkBox->on());
    client.refuse("UnionWar.speed", "no");
    EXPECT_FALSE(panel().checkBox->on());
    client.press("LandWarPanel/checkBox");
    client.reply("UnionWar.speed");
    EXPECT_TRUE(panel().checkBox->on());
    client.reply("UnionWar.syncdouble", R"({"value":70})");
    EXPECT_EQ(client.text("LandWarPanel/digCount"), "70");
}

TEST_F(MineField, TwoHundredMessagesInASecondLeaveOneStateBehind) {
    client.reply("UnionWar.occupy", mine(1, "early")); // before the land is known
    land(1, mine(1, "a") + "," + mine(1, "double") + "," + mine(12, "nowhere"));
    for (int i = 0; i < 50; ++i) {
        client.reply("UnionWar.occupy", mine(1, "p" + std::to_string(i), 100, R"(,"fly":1)"));
        client.reply("UnionWar.kill", R"({"pos":1,"hp":50})");
        client.reply("UnionWar.kill", R"({"pos":44,"hp":50})");
        client.reply("UnionWar.leave", i % 2 ? R"({"pos":44})" : R"({"pos":1})");
    }
    client.step(4);
    EXPECT_EQ(text(1, "heroNameTxt"), "p49");
    EXPECT_TRUE(client.shows("LandWarPanel/mineral1/avatar"));
    EXPECT_EQ(text(2, "heroNameTxt"), "double");
    const size_t words = at(1).words->children().size();
    client.reply("UnionWar.kill", R"({"pos":1,"hp":40})");
    EXPECT_EQ(at(1).words->children().size(), words) << "what has risen is used again";
}

TEST_F(MineField, TheEndOfTheWarClosesAllWindowsOfTheLand) {
    land(1, mine(1, "a"));
    client.press("LandWarPanel/addBtn");
    client.reply("UnionWar.occupy", mine(1, "b", 100, R"(,"fly":1)"));
    client.reply("UnionWar.close", R"({"reports":[]})");
    client.reply("UnionWar.sync", R"({"gems":[{"pos":1,"gem":3}]})");
    client.step(2);
    EXPECT_FALSE(client.shows("LandWarPanel"));
    EXPECT_TRUE(client.shows("LandWarFirstPanel"));
}

TEST_F(MineField, WhoComesBackAfterALostLineSeesTheLandAnewOrTheMap) {
    land(1, mine(1, "a"));
    client.press("LandWarPanel/addBtn");
    client.reply("Role.loginr", "{}");
    client.reply("UnionWar.enter", R"({"remain": 120, "list": []})"); // of the next war
    EXPECT_EQ(asked(), R"(UnionWar.enterland {"id":1})");
    client.reply("UnionWar.enterland",
        R"({"id":1,"card_expire":2000000000,"card_logs":[],"gems":[)" + mine(1, "b") + "]}");
    client.step();
    EXPECT_EQ(text(1, "heroNameTxt"), "b");
    EXPECT_EQ(client.text("LandWarPanel/endTimeTxt"), "00:02:00");
    EXPECT_TRUE(client.shows("LandWarPanel/buyPanel")) << "nobody has closed it";
    client.reply("Role.loginr", "{}");
    client.refuse("UnionWar.enterland", "over");
    client.step();
    EXPECT_FALSE(client.shows("LandWarPanel"));
    EXPECT_TRUE(client.shows("LandWarListPanel"));

    land(1, mine(1, "a"));
    client.reply("Role.loginr", "{}");
    client.press("LandWarPanel/closeBtn"); // before the answer
    client.reply("UnionWar.enterland", R"({"id":1,"gems":[]})");
    client.step();
    EXPECT_FALSE(client.shows("LandWarPanel"));
}

TEST_F(MineField, AlliesAreFriendsButDigForThemselves) {
    Data->of<LandWarData>().relation.edit() = {{.pos = 4, .name = "热汤屋"}};
    land(1, mine(1, "a", 100, R"(,"uname":"热汤屋")") + "," + mine(2, "b", 100, R"(,"union_id":"o1")"),
        R"(,"first":"热汤屋","my_rank":2)");
    EXPECT_EQ(at(1).side(), LandWarMineral::Ours);
    EXPECT_EQ(client.text("LandWarPanel/leftMinesTxt"), "热汤屋 1 座矿");
    EXPECT_EQ(client.text("LandWarPanel/rightMinesTxt"), "1 座矿");
}

struct MinePractice : PracticeTest {
    JsonValue land; // the answer to entering it
    void SetUp() override {
        enter(9);
        visitor->ask("UnionWar.enter");
        land = visitor->ask("UnionWar.enterland", {{"id", 9}});
    }
    int find(auto&& wanted) { // returns the place of the first matching mine
        for (Json gem : Json(land)["data"]["gems"])
            if (wanted(gem)) return gem["pos"].number();
        return 0;
    }
};

TEST_F(MinePractice, APlayerHoldsOneMineAndRestsAfterAnAttack) {
    const std::string order = "9001";
    auto free = [](Json gem) { return gem["owner"].text().empty() && gem["gem"].number(); };
    const int first = find(free),
              foe = find([&](Json gem) { return !gem["owner"].text().empty() && gem["union_id"].text() != order; });
    const int empty = find([](Json gem) { return !gem["gem"].number(); }),
              comrade = find([&](Json gem) { return gem["union_id"].text() == order; });
    EXPECT_NE(ask("UnionWar.occupy", {{"pos", empty}}, "error"), "");
    EXPECT_NE(ask("UnionWar.occupy", {{"pos", foe}}, "error"), "");
    EXPECT_EQ(ask("UnionWar.fire", {{"pos", comrade}}, "error"), "这是你们骑士团的矿");
    EXPECT_EQ(ask("UnionWar.occupy", {{"pos", first}}, "data.union_id"), order);
    EXPECT_NE(ask("UnionWar.fire", {{"pos", first}}, "error"), "") << "it is their own";
    EXPECT_NE(ask("UnionWar.fire", {{"pos", foe}}, "error"), "") << "out of breath after the way";
    EXPECT_EQ(ask("UnionWar.clearcd", {}, "change.ticket"), "590");
    EXPECT_EQ(ask("UnionWar.clearcd", {}, "change.ticket"), "") << "nothing is paid twice";
    EXPECT_EQ(ask("UnionWar.fire", {{"pos", foe}}, "error"), "");
    EXPECT_NE(ask("UnionWar.fire", {{"pos", foe}}, "error"), "");
}

struct AllyPractice : PracticeTest {};

TEST_F(AllyPractice, NobodyAttacksAnAlly) {
    enter(9);
    const std::string ally = "9004";
    expect({{"UnionWar.relation", {{"pos", 5}, {"unionid", ally}}, "error", ""}, {"UnionWar.enter", {}, "error", ""}});
    for (int id = 1; id <= 9; ++id) {
        const JsonValue land = visitor->ask("UnionWar.enterland", {{"id", id}});
        for (Json gem : Json(land)["data"]["gems"])
            if (gem["union_id"].text() == ally)
                return expect({{"UnionWar.fire", {{"pos", gem["pos"].number()}}, "error", "这是战友的矿"}});
    }
    FAIL() << "none of them digs anywhere";
}

} // namespace
