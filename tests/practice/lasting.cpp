// What others do by themselves goes on for weeks, whatever has come of it.
#include "PracticeTest.h"
#include <set>

namespace {

struct PracticeLasting : PracticeTest {
    std::set<std::string> came; // by itself since it was cleared: commands, and what was said

    void pass(double seconds) {
        practice->pass(seconds);
        visitor->send("Role.version");
        for (JsonValue one = visitor->receive(); at(one, "m") != "version"; one = visitor->receive()) {
            ASSERT_FALSE(one.is_null());
            came.insert(at(one, "c") + "." + at(one, "m"));
            came.insert(at(one, "data.msg"));
        }
    }
    void live(int days) { // looks in for two minutes each day, and answers
        for (int day = 0; day < days; ++day) {
            for (auto* window : {"WorldWar.getinfo", "Union.marriage", "Friend.ignore"})
                visitor->ask(window);
            pass(120);
            const JsonValue friends = visitor->ask("Friend.getinfo"), people = visitor->ask("Union.getApplyList"),
                            packet = visitor->ask("Chat.getredpacket");
            visitor->ask("Chat.recvredpacket", {{"id", at(packet, "data.id")}});
            for (Json one : Json(friends)["data"]["bless_in"])
                visitor->ask("Friend.bless", {{"type", 2}, {"uid", one["uid"].text()}});
            for (Json one : Json(people)["data"]["list"])
                visitor->ask("Union.check", {{"type", 1}, {"uid", one["uid"].text()}});
            pass(86400 - 120);
        }
    }
};

TEST_F(PracticeLasting, WhatOthersDoGoesOn) {
    enter(9);
    live(30);
    came.clear();
    live(7);
    for (auto* one : {"Chat.msg", "Chat.redpacket", "Friend.notify", "Friend.blessnew", "Ladder.getinfo", "League.live",
             "Union.notify", "Union.marrynotify", "WorldWar.msg", "WorldWar.path", "WorldWar.putnew"})
        EXPECT_TRUE(came.contains(one)) << one;
    EXPECT_FALSE(came.contains("Union.beinvite"));
    visitor->ask("Union.quit");
    pass(3600);
    EXPECT_TRUE(came.contains("Union.beinvite")) << "though nobody invites who belongs to an order";
}

TEST_F(PracticeLasting, WhoHasJoinedAnOrderNoLongerAppliesToIt) {
    enter(9);
    for (int check : {2, 1}) { // each one asks; then all may join
        EXPECT_EQ(ask("Union.modify", {{"check", check}}, "error"), "");
        for (int hour = 0; hour < 12; ++hour)
            practice->pass(3600);
    }
    const JsonValue people = visitor->ask("Union.getApplyList");
    for (Json one : Json(people)["data"]["list"])
        EXPECT_NE(ask("Union.check", {{"type", 1}, {"uid", one["uid"].text()}}, "error"), "已经是团员了");
}

TEST_F(PracticeLasting, TheLadderWaitsForANewcomer) {
    enter(10, 14);
    pass(3600);
    for (int event : {1, 2, 3})
        visitor->ask("RoleExplore.event", {{"index", event}});
    pass(3600);
    EXPECT_NE(ask("Ladder.getCardLog", {}, "data.list"), "[]");
}

TEST_F(PracticeLasting, WhoTakesTheirTimeHearsOthersTalkButNotOfTheirFirstDay) {
    enter(10, 8);
    live(3);
    EXPECT_TRUE(came.contains("第一天上班，请多关照。"));
    came.clear();
    live(4);
    EXPECT_TRUE(came.contains("Chat.msg"));
    EXPECT_FALSE(came.contains("第一天上班，请多关照。"));
}

} // namespace
