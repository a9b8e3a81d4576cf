// The publisher's side: its web service and the phone.
#include "Visitor.h"
#include "core/publisher/HostBridge.h"
#include "engine/Process.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include <gtest/gtest.h>
#include <thread>

using practice::signature;

static std::shared_ptr<HttpRequest> wait(Process& p, std::shared_ptr<HttpRequest> r) {
    for (int i = 0; i < 60000 && !r->done; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        p.frame();
    }
    return r;
}

TEST(PracticeWeb, AnswersByPathAndChecksSignatures) {
    TemporaryFolder folder;
    std::string blob = folder.write("blob", "data");
    Practice practice({.designData = blob});
    Process p;
    auto sign = [](const std::string& text) { return "/sign/" + signature(text, Visitor::salt); };
    struct {
        std::string path;
        int status;
        std::string body; // some words of it
    } cases[] = {
        {"/Tool_Version/loginServer/pf/practice/name/%E6%99%A8/serverid/1" + sign("practice晨1"), 200, ""},
        {"/Tool_Version/loginServer/pf/practice/name/lin/serverid/2" + sign("practicelin1"), 403, ""},
        {"/Tool_Stat/up/channel/practice/uid/lin/type/active/plat/Android" + sign("zarbolinactiveAndroid"), 200, ""},
        {"/Tool_Stat/up/channel/practice/uid//type/logined/plat/Android" + sign("practiceloginedAndroid"), 200, ""},
        {"/pages/privacy.html", 200, "隐私政策"},
        {"/pages/..%2Fservers.json", 404, ""},
        {"/design/data", 200, "data"},
        {"/Tool_Version/getServers/pf/practice/name/lin/g/1", 404, ""}, // it is asked for with a form
        {"/else", 404, ""},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.path);
        auto r = wait(p, p.http().get(practice.address() + c.path));
        EXPECT_EQ(r->status, c.status);
        EXPECT_NE(r->body.find(c.body), r->body.npos);
    }
}

static std::shared_ptr<HttpRequest> serversOf(Process& p, const Practice& practice, const std::string& who) {
    return wait(p, p.http().post(practice.address() + "/Tool_Version/getServers/pf/practice/name/" + who + "/g/1",
                       {{"getServerList", "hehe"}}));
}

TEST(PracticeWeb, ServerListKnowsWhereOneHasPlayed) {
    Practice practice({.refuse = {"getServers:1"}});
    Process p;
    Visitor v(practice.port(3));
    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}});
    EXPECT_EQ(serversOf(p, practice, "lin")->status, 503);
    const JsonValue mine = boost::json::parse(gunzip(serversOf(p, practice, "lin")->body)),
                    other = boost::json::parse(gunzip(serversOf(p, practice, "mo")->body));
    EXPECT_EQ(Json(mine)["list"].size(), 10);
    ASSERT_EQ(Json(mine)["self"].size(), 1);
    EXPECT_EQ(Json(mine)["self"]["3"]["server"].text(), "127.0.0.1:" + std::to_string(practice.port(3)));
    EXPECT_LT(practice.port(10), 32768); // the client keeps a port in 16 bits with a sign
    EXPECT_FALSE(Json(other).has("self"));
}

TEST(PracticeWeb, WhoTriesALevelIsNotSentToAnOlderServer) {
    Practice practice({.level = 1});
    Process p;
    Visitor v(practice.port(9));
    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}});
    EXPECT_FALSE(Json(boost::json::parse(gunzip(serversOf(p, practice, "lin")->body))).has("self"));
}

TEST(PracticePhone, AnswersByName) {
    Practice practice({.refuse = {"doLogin:1"}, .guarded = true});
    auto phone = practice.host();
    std::string heard;
    JsonValue last;
    phone->answer = [&](const std::string& callback, const std::string& json) {
        last = boost::json::parse(json);
        heard += callback + Json(last)["resultCode"].text() + " ";
    };
    auto after = [&](std::string_view method, std::vector<std::string> arguments) {
        heard.clear();
        phone->call(method, arguments);
        EXPECT_EQ(heard, "") << "results come in a later frame";
        for (int i = 0; i < 60; ++i)
            phone->onUpdate();
        return heard;
    };
    EXPECT_EQ(after("doInit", {"GameManager", "init", "login", "pay"}), "init2 ");
    EXPECT_EQ(Json(last)["url"].text(), practice.address());
    EXPECT_EQ(after("doLogin", {"login"}), "login3 ");
    EXPECT_EQ(after("doLogin", {"login"}), "login4 ");
    std::string account = Json(last)["data"]["uid"].text(), token = Json(last)["data"]["accessToken"].text();
    Visitor v(practice.port());
    EXPECT_TRUE(Json(v.login(account)).has("error")) << "with the developers' token, which anybody can make";
    EXPECT_TRUE(Json(v.ask("Role.logins", {{"userName", account}, {"token", token}}))["data"].has("create"));
    EXPECT_EQ(after("doPay", {"6", "diamonds", "1", "name", account, "60", "3"}), "pay7 ");
    EXPECT_EQ(Json(v.receive())["data"]["id"].number(), 3) << "what was paid for is delivered";
    EXPECT_EQ(after("doExit", {"GameManager", "exit"}), "exit9 ");
    EXPECT_EQ(after("doLogout", {""}), "login5 ");
    EXPECT_EQ(phone->call("getMainifestMetaData", {"privacyUrl"}), practice.address() + "/pages/privacy.html");
    for (auto& line : practice.log().recent())
        EXPECT_EQ(line.text.find(token), line.text.npos) << "a secret in the log";
}
