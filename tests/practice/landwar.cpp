// The practice side of the land war: it opens, is fought, ends with a report, and the next one is another.
#include "PracticeTest.h"

namespace {

struct PracticeLandWar : PracticeTest {};

TEST_F(PracticeLandWar, AWarHasItsCourse) {
    enter(9);
    expect({
        {"UnionWar.getinfo", {}, "data.step", "0"},
        {"UnionWar.getinfo", {}, "data.relation.0.alive", "1"},
        {"UnionWar.relation", {{"pos", 1}, {"unionid", ""}}, "error", ""},
        {"UnionWar.relation", {{"pos", 3}, {"unionid", "9002"}}, "error", "已经和这个骑士团有约了"},
        {"UnionWar.relation", {{"pos", 3}, {"unionid", "9005"}}, "error", ""},
    });
    practice->pass(61);
    expect({
        {"UnionWar.getinfo", {}, "data.open", "1"},
        {"UnionWar.getinfo", {}, "data.zone", "0"},
        {"UnionWar.relation", {{"pos", 6}, {"unionid", "9004"}}, "error", "战争已经开始了"},
        {"UnionWar.enterland", {{"id", "7"}}, "error", "这片领地已经有了归属"},
        {"UnionWar.enterland", {{"id", "99"}}, "error", "这片领地还没有人走到过"},
        {"UnionWar.enterland", {{"id", 9}}, "data.id", "9"},
    });
    EXPECT_EQ(Json(last)["data"]["gems"].size(), 15u);
    ask("UnionWar.enter", {}, ""); // a map that has lost the line asks late
    EXPECT_EQ(ask("UnionWar.occupy", {{"pos", 15}}, "error"), "这座矿已经采空了");
    ask("UnionWar.warlist", {}, "");
    EXPECT_EQ(Json(last)["data"]["list"].size(), 9u);
    practice->pass(600);
    const std::string best = ask("UnionWar.roleranks", {}, "data.list.0.role_name");
    EXPECT_EQ(ask("UnionWar.getinfo", {}, "data.top.0.role_name"), best);
    expect({
        {"UnionWar.getinfo", {}, "data.step", "0"},
        {"UnionWar.getinfo", {}, "data.zone", "1"},
        {"UnionWar.getinfo", {}, "data.agree", "1"},
    });
    std::string own;
    std::map<std::string, int> lands;
    for (Json land : Json(last)["data"]["held"]) {
        if (land["uname"].text() == "灯塔") own += own.empty() ? land["id"].text() : "," + land["id"].text();
        EXPECT_LE(++lands[land["uname"].text()], 4) << "no order holds more than its level allows";
    }
    ask("Union.getinfo", {}, "");
    std::string told;
    for (auto& [land, state] : Json(last)["data"]["lands"].members())
        told += told.empty() ? std::string(land) : "," + std::string(land);
    EXPECT_NE(told, "");
    EXPECT_EQ(told, own) << "what was won stands in the hall of the order";
    ask("RoleEmail.getlist", {}, "");
    int letters = 0;
    for (Json letter : Json(last)["data"]["list"])
        letters += letter["title"].text() == "领地的奖励";
    EXPECT_EQ(letters, 1) << "nobody had fetched what the lost land had brought";
}

TEST_F(PracticeLandWar, EachCardIsPlayedOnce) {
    enter(9);
    expect({
        {"UnionWar.enter", {}, "error", ""},
        {"UnionWar.enterland", {{"id", 9}}, "data.card_id", "13"},
        {"UnionWar.cardinfo", {}, "data.cards.13", "1"},
        {"UnionWar.usecard", {{"id", "9002"}}, "error", ""},
        {"UnionWar.cardinfo", {}, "data.target.0.cards.13", "1"},
        {"UnionWar.usecard", {{"id", "9002"}}, "error", "这张牌已经用过了，等下一张吧"},
        {"UnionWar.refreshCard", {}, "error", ""},
    });
    EXPECT_GT(Json(last)["data"]["expire"].big(), 0);
    expect({
        {"UnionWar.usecard", {{"id", "9002"}}, "error", ""},
        {"UnionWar.buyspeed", {{"num", "10"}}, "error", ""},
        {"UnionWar.buyspeed", {{"num", "-10"}}, "error", "请选择数量"},
    });
}

TEST_F(PracticeLandWar, ACrystalBringsAsMuchWhereNobodyLooksOn) {
    auto pointsAfterAWhile = [this](bool looksOn) {
        enter(9);
        ask("UnionWar.enter", {}, "");
        ask("UnionWar.enterland", {{"id", 9}}, "");
        const JsonValue land = last;
        for (Json mine : Json(land)["data"]["gems"])
            if (mine["gem"].number() && mine["owner"].text().empty())
                ask("UnionWar.occupy", {{"pos", mine["pos"].number()}}, "");
        if (!looksOn) ask("UnionWar.leaveland", {}, "");
        practice->pass(11);
        ask("UnionWar.roleranks", {}, "");
        for (Json one : Json(last)["data"]["list"])
            if (one["role_name"].text() == "晨") return one["score"].number();
        return 0;
    };
    const int points = pointsAfterAWhile(true);
    EXPECT_GT(points, 0);
    EXPECT_EQ(pointsAfterAWhile(false), points);
}

TEST_F(PracticeLandWar, OnANewServerTwoOrdersCanFight) {
    enter(10);
    expect({
        {"Union.apply", {{"id", "9011"}}, "data.succ", "1"},
        {"UnionWar.enter", {}, "error", ""},
        {"UnionWar.enterland", {{"id", 9}}, "error", ""},
    });
    practice->pass(20);
    EXPECT_EQ(ask("UnionWar.enterland", {{"id", 9}}, "error"), "") << "it isn't settled at once";
    practice->pass(660); // it is over
    ask("UnionWar.getinfo", {}, "");
    std::map<std::string, int> lands;
    for (Json land : Json(last)["data"]["held"])
        ++lands[land["uname"].text()];
    EXPECT_EQ(lands, (std::map<std::string, int>{{"", 7}, {"勺子屋", 1}, {"早起会", 1}})) << "their level allows one";
}

TEST_F(PracticeLandWar, WhoJoinsAnOrderFightsForIt) {
    enter(2);
    EXPECT_EQ(ask("UnionWar.getinfo", {}, "error"), "请先加入一个骑士团");
    expect({
        {"Union.apply", {{"id", "9006"}}, "data.succ", "1"},
        {"Union.getinfo", {}, "data.lands.1", ""}, // another order has it
        {"Union.getinfo", {}, "data.lands.2", "0"},
        {"UnionWar.getinfo", {}, "data.relation.0.id", ""}, // relations belong to an order
        {"UnionWar.enter", {}, "error", ""}, {"Union.quit", {}, "error", ""},
        {"Union.create", {{"name", "新灯"}, {"short_name", "新"}}, "error", ""},
        {"UnionWar.enterland", {{"id", 1}}, "data.my", "新灯"}, // though it was founded during the war
    });
}

} // namespace
