// The game server of the practice side, spoken to over its sockets.
#include "Visitor.h"
#include "core/login/LoginMsg.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include <gtest/gtest.h>

using practice::signature;

TEST(PracticeServer, OnlyWellSignedRequestsAreAnswered) {
    EXPECT_EQ(LoginMsg::GetMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(signature("ABC", ""), "9001"); // letters count as small ones
    Practice practice;
    auto sealed = [](std::string text, const std::string& sign) {
        return text.substr(0, text.size() - 1) + ",\"s\":\"" + sign + "\"}";
    };
    std::string good = R"({"c":"Notice","m":"getinfo","data":{"pf":"\u6668"}})",
                raw = R"({"c":"Notice","m":"getinfo","data":{"pf":"晨"}})";
    struct {
        std::string body, logged; // empty: it is answered
    } cases[] = {
        {sealed(good, signature(good, Visitor::salt)), ""},
        {sealed(good, signature(good, "ABCDE123456")), "signature is"},
        {sealed(raw, signature(raw, Visitor::salt)), "escaped"},
        {good, "does not end in a signature"},
        {R"(["no","object"])", "no request"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.body);
        Visitor v(practice.port());
        v.sendBytes(c.body);
        JsonValue answer = v.receive();
        EXPECT_EQ(Json(answer).has("error"), !c.logged.empty());
        EXPECT_EQ(Json(answer)["data"]["list"].size(), c.logged.empty() ? 3 : 0);
        auto errors = practice.log().errors();
        if (!c.logged.empty()) EXPECT_NE(errors.back().find(c.logged), std::string::npos) << errors.back();
    }
    Visitor v(practice.port());
    v.sendBytes(std::string(2 << 20, ' '));
    EXPECT_TRUE(v.receive().is_null()) << "the server must hang up on a request without measure";
}

TEST(PracticeServer, ARoleIsMadeOnceAndKept) {
    TemporaryFolder folder;
    std::string uid;
    {
        Practice practice({.data = folder.path});
        Visitor v(practice.port());
        JsonValue first = v.ask("Role.getUid", {{"userName", "lin"}});
        uid = Json(first)["data"]["uid"].text();
        EXPECT_FALSE(uid.empty());
        EXPECT_EQ(Json(first)["data"]["role_name"].text("?"), "");
        EXPECT_TRUE(Json(v.ask("Role.register", {{"roleName", "晨"}})).has("error")) << "nobody has logged in";
        EXPECT_TRUE(Json(v.ask("Role.logins", {{"userName", "lin"}, {"token", "guessed"}})).has("error"));
        EXPECT_TRUE(Json(v.login("lin"))["data"].has("create"));
        for (auto blank : {" ", "　　", "\u200b"})
            EXPECT_TRUE(Json(v.ask("Role.register", {{"roleName", blank}})).has("error"));
        EXPECT_FALSE(
            Json(v.ask("Role.register", {{"userName", "lin"}, {"roleName", "晨风"}, {"major", 2}})).has("error"));
        EXPECT_EQ(Json(v.ask("Role.rename", {{"name", "晨光"}}))["data"]["num"].number(), 1);
        v.ask("Role.sign", {{"text", "你好"}});

        Visitor other(practice.port());
        other.login("mo");
        EXPECT_TRUE(Json(other.ask("Role.register", {{"roleName", "晨光"}})).has("error")) << "the name is taken";
        Visitor elsewhere(practice.port(2));
        EXPECT_TRUE(Json(elsewhere.login("lin"))["data"].has("create")) << "every server has roles of its own";
    }
    Practice again({.data = folder.path});
    Visitor v(again.port());
    JsonValue login = v.login("lin");
    Json role = Json(login)["data"];
    EXPECT_FALSE(role.has("create"));
    EXPECT_EQ(role["uid"].text(), uid);
    EXPECT_EQ(role["role_name"].text(), "晨光");
    EXPECT_EQ(role["sign"].text(), "你好");
    EXPECT_EQ(role["rename_num"].number(), 1);
    EXPECT_EQ(role["mod"].text(), "lead_bow_1"); // the figure of the chosen class
}

TEST(PracticeServer, OnlyNewcomersAreWelcomedByTheFirstNotice) {
    Practice practice;
    Visitor v(practice.port(10));
    auto first = [&] { return at(v.ask("Notice.getinfo"), "data.list.0.title"); };
    EXPECT_EQ(first(), "欢迎");
    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
    EXPECT_EQ(first(), "活动");
}

TEST(PracticeServer, BadRoadsCanBeTried) {
    TemporaryFolder folder;
    std::string push =
        folder.write("push.json", R"([{"after": 0.05, "command": "Role.warn", "data": {"msg": "$my.role_name"}}])");
    Practice practice({.late = 0.05, .refuse = {"Notice.getinfo:1"}, .push = {push}});
    Visitor v(practice.port());
    auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(Json(v.ask("Notice.getinfo")).has("error"));
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(50));
    EXPECT_FALSE(Json(v.ask("Notice.getinfo")).has("error"));

    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}});
    EXPECT_EQ(Json(v.login("lin"))["data"]["role_name"].text(), "晨");
    practice.pass(1);
    EXPECT_EQ(Json(v.receive())["data"]["msg"].text(), "晨");

    practice.stop();
    EXPECT_TRUE(v.receive().is_null());
    EXPECT_FALSE(Visitor(practice.port()).connected());
    practice.start();
    EXPECT_FALSE(Json(Visitor(practice.port()).login("lin"))["data"].has("create"));
}
