// What others say and write while one plays.
#include "PracticeTest.h"
#include <map>
#include <set>

struct PracticeTalk : PracticeTest {};

TEST_F(PracticeTalk, NobodyRepeatsThemselvesInTheFirstHour) {
    enter(10, 15);
    std::map<std::string, std::set<int64_t>> said; // lines, and when they were said
    for (int minute = 0; minute < 50; ++minute) {
        practice->pass(60);
        ask("Chat.all", {{"types", "1"}}, "");
        for (Json line : Json(last)["data"]["list"])
            said[line["msg"].text()].insert(line["at"].big());
    }
    EXPECT_GT(said.size(), 30u);
    for (auto& [line, when] : said)
        EXPECT_EQ(when.size(), 1u) << line;

    ask("RoleEmail.getlist", {}, "");
    std::map<std::string, int> letters;
    for (Json mail : Json(last)["data"]["list"])
        ++letters[mail["title"].text()];
    EXPECT_EQ(letters.size(), 4u) << "the first one, and three that say something";
    for (auto& [title, times] : letters)
        EXPECT_EQ(times, 1) << title;
}

TEST_F(PracticeTalk, OnlyOnesOwnFactionSpeaksInItsChannel) {
    enter(10, 20);
    ask("League.join", {{"id", 3}}, "");
    practice->pass(3000);
    ask("Chat.all", {{"types", "2"}}, "");
    EXPECT_NE(at(last, "data.list.0.msg"), "");
    for (Json line : Json(last)["data"]["list"])
        EXPECT_EQ(line["short_name"].text(), "银月") << line["msg"].text();
    ask("League.change", {{"id", 1}}, "");
    expect({{"Chat.all", {{"types", "2"}}, "data.list.0.msg", ""}});
    enter(2);
    ask("League.join", {{"id", 3}}, "");
    ask("Union.create", {{"name", "风铃"}, {"short_name", "风"}}, "");
    expect({{"Chat.all", {{"types", "2,4"}}, "data.list.0.msg", ""}});
}

TEST_F(PracticeTalk, WhoHasSpokenCanBeFoundByName) {
    enter(10, 20);
    std::string name;
    for (int lines = 0; lines < 60 && name != "小满"; ++lines) {
        visitor->send("Chat.talk");
        name = at(visitor->hear("Chat.msg"), "data.name");
    }
    expect({{"Friend.addFriendByName", {{"role_name", name}}, "error", ""}});
    EXPECT_EQ(name, "小满") << "who belongs to no faction, and stands on no ladder of a new server";
}

TEST_F(PracticeTalk, WhoHasJustSpokenIsThere) {
    enter(10, 15);
    const std::vector<std::string> friends{"106101", "106102", "106103", "106104", "106105", "106106", "106107"};
    for (auto& uid : friends)
        ask("Friend.addFriend", {{"uid", uid}}, "");
    practice->pass(2400); // all have said something, and those who have just met are no longer there for that alone
    ask("Friend.getinfo", {}, "");
    size_t there = 0;
    for (Json one : Json(last)["data"]["friend"])
        there += size_t(one["online"].number());
    EXPECT_EQ(there, friends.size());
    ask("Friend.online", {}, "");
    for (Json one : Json(last)["data"]["online"])
        EXPECT_NE(one["main"].text(), "迷宫里找路") << "nobody has come that far on the first day";
}

TEST_F(PracticeTalk, TheLetterThatWasWrittenLastIsTheFirst) {
    enter(9);
    const std::string third = ask("WorldWar.getmsgList", {{"type", 1}}, "data.list.2.id");
    ask("WorldWar.sendMsg", {{"type", 1}, {"to", third}, {"text", "我也去"}}, "");
    expect({{"WorldWar.getmsgList", {{"type", 1}}, "data.list.0.id", third},
        {"WorldWar.getmsgList", {{"type", 1}}, "data.list.0.text", "我也去"}});
}
