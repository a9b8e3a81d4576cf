// From the login screen to the hub.
#include "TestClient.h"
#include "core/login/LoginMain.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/session/Packing.h"
#include "core/tools/GlobalTools.h"
#include "engine/flow/Audit.h"
#include "engine/system/Desktop.h"
#include "engine/system/Http.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include <gtest/gtest.h>

namespace {

struct Login : testing::Test {
    TestClient client{TestClient::SignedOut};
    Preferences& known = client.process.preferences();
    LoginMain* login = nullptr;

    void SetUp() override {
        GlobalTools::current().isUpToDate = client.socket().started = true;
        PemrixSDK::Instance()->SetChannel("ch", "http://127.0.0.1:1");
        client.design(
            R"({"setting":[{"name":"goblin_shop_reset_time","value":"12"},{"name":"hero_collect_alert_level","value":"9"}],
            "weapon_type_info":[{"id":1,"intro":"剑"},{"id":5,"intro":"灯"}],
            "weapon_type_change":[{"id":52,"type":5,"name":"乙"},{"id":51,"type":5,"name":"甲"},{"id":11,"type":1,"name":"丙"}]})");
        open();
    }
    void open() {
        GlobalTools::current().load("Login");
        client.step();
        client.step(1.1);
        login = client.process.scenes().scene()->get<LoginMain>();
        Services::Manager->loginMsg.userName = "u1";
    }
    void list(const std::string& body) {
        HttpRequest answer;
        answer.done = true;
        answer.status = 200;
        answer.body = body;
        login->checkServerList(answer);
        client.step();
    }
    void servers(const std::string& entries) { list(compress(R"({"list":{)" + entries + "}}")); }
    void choose(const std::string& members = "") { // also connects to it
        servers(R"("1":{"id":"1","open":"2","title":"晨","short":"1","server":"h:1")" + members + "}");
        client.step(.8);
    }
    std::string said() { return client.sent().empty() ? "" : client.sent().back().text(); }
    size_t asked(std::string_view command) {
        return size_t(std::ranges::count(client.sent(), command, &TestClient::Request::command));
    }
};

TEST_F(Login, WaitsForTheSignInAndOffersItAgain) {
    EXPECT_EQ(client.hostCalls.back(), (std::vector<std::string>{"doLogin", "login"}));
    std::string dots;
    for (int i = 0; i < 4; ++i) {
        client.step(1);
        dots += std::to_string(client.text("waitTxt").size() - tr("LoginMain.str").size());
    }
    EXPECT_EQ(dots, "1231");
    client.press("loginBtn");
    EXPECT_EQ(client.hostCalls.back()[0], "doLogin");
    open();
    EXPECT_FALSE(client.shows("BanquanPanel")) << "only once";
}

TEST_F(Login, NothingIsAskedAnyMoreThatTheLastSessionAsked) {
    confirm("卖掉吗？", {login, [] {}});
    confirmSpend(DiamondsTip::CatBuy, "花钻石吗？", {login, [] {}});
    open();
    EXPECT_FALSE(client.shows("DialogManager"));
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
}

TEST_F(Login, ReadsWhateverListComes) {
    auto own = [](int id, int time) {
        return "\"" + std::to_string(id) + R"(":{"id":")" + std::to_string(id) +
               R"(","open":"3","server":"h:1","time":)" + std::to_string(time) + "}";
    };
    std::string two = R"({"list":{"a":{"id":"7","server":"h:1"},"b":{"id":"8","server":"h:1"}})";
    struct {
        std::string body, shows, chosen;
    } cases[] = {
        {compress(two + "}"), "", "8"},
        {compress(two + R"(,"self":{)" + own(1, 5) + "," + own(2, 9) + "," + own(3, 9) + "," + own(4, 2) + "}}"), "",
            "2"},
        {compress(R"({"list":{"a":7,"b":{}},"self":[],"vip":1})"), "", ""}, // without usable entries
        {compress("{}"), tr("LoginMain.showInfo9"), "-"},
        {compress("[1"), tr("LoginMain.showInfo7", tr("LoginMain.unreadable")), "-"},
        {R"({"list":{}})", tr("LoginMain.showInfo7", tr("LoginMain.unreadable")), "-"},
        {"", tr("LoginMain.showInfo7", tr("LoginMain.unreadable")), "-"},
    };
    for (auto& c : cases) {
        open();
        Services::Data->role->zone_id = "-";
        list(c.body);
        EXPECT_EQ(Services::Data->role->zone_id.get(), c.chosen) << c.body;
        if (!c.shows.empty()) EXPECT_EQ(client.text("infoTxt"), c.shows);
    }
}

TEST_F(Login, ServersCarryTheirMarks) {
    struct {
        const char *open, *status, *date, *icon, *word;
    } cases[] = {{"1", "2", "", "", "LoginMain.str1"}, {"2", "1", "", "", "LoginMain.str3"},
        {"2", "2", "", "newmark", "LoginMain.str4"}, {"2", "3", "", "hotmark", "LoginMain.str5"},
        {"2", "3", "2024-05-20", "hotmark", "LoginMain.str2"}, {"2", "7", "", "", ""},
        {"3", "2", "2024-05-20", "maintainmark", ""}, {"4", "2", "", "", "[FFFF00]❤[-]"}, {"", "", "", "", ""}};
    for (auto& c : cases) {
        ServerInfo info;
        info.open = c.open;
        info.status = c.status;
        info.date = c.date;
        info.title = "[b]晨";
        ServerMark mark(info);
        EXPECT_EQ(mark.icon, c.icon);
        EXPECT_EQ(mark.name, "[FFE818]" + plain("[b]晨") + "[-] " + (*c.word ? tr(c.word) : ""));
    }
}

TEST_F(Login, OnlyUsableServersAreConnected) {
    struct {
        const char *entry, *vip, *toast;
        bool connects;
    } cases[] = {
        {R"("open":"2","server":"h:65535")", "0", "", true},
        {R"("open":"2","server":"h")", "0", "服务器地址无效：h", false},
        {R"("open":"2","server":"h:0")", "0", "服务器地址无效：h:0", false},
        {R"("open":"2","server":"h:65536")", "0", "服务器地址无效：h:65536", false},
        {R"("open":"2","server":"h:8001x")", "0", "服务器地址无效：h:8001x", false},
        {R"("open":"4","server":"h:1","tips":"邀请")", "0", "邀请", false},
        {R"("open":"4","server":"h:1")", "1", "", true},
        {R"("open":"3","server":"h:1")", "1", "服务器正在维护，请稍后再来", false},
    };
    for (auto& c : cases) {
        open();
        client.socket().Closed();
        size_t before = client.toasts().size();
        list(compress(std::string(R"({"vip":")") + c.vip + R"(","list":{"1":{)" + c.entry + "}}}"));
        EXPECT_EQ(client.text("contactTxt"), std::string_view(c.vip) == "1" ? tr("LoginMain.toloTxt") : "");
        client.step(.8);
        EXPECT_EQ(client.socket().Connected(), c.connects) << c.entry;
        if (!c.connects) client.press("enterBtn");
        EXPECT_EQ(client.toasts().size() > before ? client.toasts()[before] : "", c.toast);
    }
    EXPECT_EQ(asked("Role.logins"), 0u);
}

TEST_F(Login, ServersAreChosenFromTheirList) {
    servers(
        R"("1":{"id":"1","open":"2","title":"甲","server":"h:1"},"2":{"id":"2","open":"3","title":"乙","server":"h:1","tips":"维护"},
        "3":{"id":"3","open":"2","title":"丙","server":"h:1"})");
    client.press("selectBtn");
    EXPECT_FALSE(client.shows("selfList")) << "a newcomer has used none";
    client.press("allList/#2");
    EXPECT_EQ(client.toasts().back(), "维护");
    EXPECT_TRUE(client.shows("ServerListPanel"));
    client.press("allList/#1");
    EXPECT_FALSE(client.shows("ServerListPanel"));
    EXPECT_EQ(client.text("serverNameTxt"), "甲 ");
    EXPECT_EQ(Services::Data->role->server_name.get(), "甲");
    client.press("selectBtn");
    auto look = [&](const char* row) { return client.at(row).dress.look; };
    EXPECT_NE(look("allList/#1"), look("allList/#2")) << "the current one is marked";
    EXPECT_EQ(look("allList/#3"), look("allList/#2"));

    // The list of servers is loaded again.
    HttpRequest answer;
    answer.done = true;
    answer.body = compress(R"({"list":{"1":{"id":"1","open":"2","title":"甲","server":"moved:1"}}})");
    login->onNewServers(answer);
    client.step();
    client.press("allList/#1");
    EXPECT_EQ(login->serverSelect->nowInfo.server, "moved:1");
}

TEST_F(Login, OnlyTheServerChosenLastIsEntered) {
    struct Mute : Wire {
        void send(std::string) override {}
    };
    std::vector<std::shared_ptr<Wire::User>> doors;
    client.socket().open = [&](auto&, int, auto user) {
        doors.push_back(user);
        return std::make_unique<Mute>();
    };
    servers(R"("1":{"open":"2","server":"one:1"},"2":{"open":"2","server":"two:1"})");
    client.step(.8);
    client.press("selectBtn");
    client.press("allList/#1");
    doors.at(0)->connected(); // too late
    client.step(.8);
    EXPECT_EQ(client.socket().IP, "one");
}

TEST_F(Login, EntersOnceAndReportsThePlayer) {
    choose();
    client.press("enterBtn");
    EXPECT_EQ(asked("Role.getUid"), 1u);
    EXPECT_EQ(asked("Role.logins"), 1u);
    EXPECT_FALSE(client.process.tap("Login/ServerSelectPanel/enterBtn")) << "for five seconds";
    PemrixSDK::Instance()->isLogin = true;
    client.reply("Role.getUid", R"({"uid":"77","level":0,"role_name":""})");
    EXPECT_EQ(client.hostCalls.back(),
        (std::vector<std::string>{"setExtData",
            R"({"ACTION":"1","ROLE_ID":"77","ROLE_NAME":"旅人 77","CREATE_TIME":"0","ROLE_LEVEL":"1","ZONE_ID":"1",)"
            R"("ZONE_NAME":"晨","BALANCE":"0","VIP":"1","PARTY_NAME":"无骑士团","app_version":"app_version","app_res_version":""})"}));
    client.refuse("Role.logins", "满员");
    client.reply("Role.logins", "[]");
    EXPECT_EQ(client.text("infoTxt"), tr("LoginMain.failed"));
    client.step(5);
    client.press("enterBtn");
    EXPECT_EQ(asked("Role.logins"), 2u);
    GlobalTools::current().CacheVer = 1;
    for (int answers = 0; answers < 2; ++answers)
        client.reply("Role.logins", R"({"uid":"77","version":2})");
    EXPECT_NE(GlobalTools::current().NextStage, "Index") << "the new design data is still on its way";
}

TEST_F(Login, AServerThatWentAwayIsFoundAgain) {
    client.server = TestClient::Refuses;
    choose();
    client.step(10);
    EXPECT_EQ(client.toasts(), std::vector{tr("ServerSelectPanel.Tip.show5")}) << "it tries again quietly";
    EXPECT_FALSE(client.process.tap("Login/ServerSelectPanel/enterBtn"));
    client.server = TestClient::Answers;
    client.step(4);
    client.hangUp();
    client.press("enterBtn");
    client.step();
    EXPECT_EQ(asked("Role.logins"), 1u);

    client.reply("Role.logins", R"({"create":1})");
    client.step();
    client.hangUp();
    // The new connection doesn't know the player yet.
    client.press("goBtn");
    client.step();
    EXPECT_EQ(asked("Role.logins"), 2u);
    EXPECT_EQ(asked("Role.register"), 0u);
    client.reply("Role.logins", R"({"create":1})");
    EXPECT_EQ(asked("Role.register"), 1u);
}

TEST_F(Login, ARoleThatMayExistIsNotMadeAgain) {
    choose();
    client.reply("Role.logins", R"({"create":1})");
    client.step();
    client.press("goBtn"); // no answer comes
    client.step(5.1);
    client.press("goBtn");
    EXPECT_EQ(asked("Role.register"), 1u);
    client.reply("Role.logins", R"({"create":1})"); // the account still has no role
    EXPECT_EQ(asked("Role.register"), 2u);
    client.reply("Role.register", "null");
    client.reply("Role.logins", "null");
    client.step(5.1);
    client.press("goBtn");
    EXPECT_EQ(asked("Role.register"), 2u);
    client.press("heroBtn5"); // too late: the player reads who begins
    client.reply("Role.logins", R"({"uid":"7"})");
    EXPECT_NE(GlobalTools::current().NextStage, "Index");
    client.press("DialogManager/yesBtn");
    EXPECT_EQ(GlobalTools::current().NextStage, "Index");
}

TEST_F(Login, WhoReadsThatTheirRoleIsThereIsNotToldToTryAgain) {
    choose();
    client.reply("Role.logins", R"({"create":1})");
    client.step();
    client.press("goBtn"); // no answer comes
    client.step(5.1);
    client.press("heroBtn5");
    client.press("goBtn");
    client.reply("Role.logins", R"({"uid":"7"})");
    client.step(20);
    EXPECT_TRUE(client.shows("DialogManager"));
    EXPECT_EQ(client.toasts(), std::vector<std::string>());
}

TEST_F(Login, WhoLeavesTheCreationOfARoleHasNone) {
    choose();
    client.reply("Role.logins", R"({"create":1})");
    client.step();
    client.hangUp();
    client.press("goBtn"); // it waits for the connection
    client.press("serverBtn");
    client.step(.8);
    client.press("enterBtn");
    client.reply("Role.logins", R"({"create":1})");
    client.step();
    EXPECT_TRUE(client.shows("CreatePanel"));
    EXPECT_EQ(asked("Role.register"), 0u);
    client.press("goBtn"); // no answer comes
    client.press("serverBtn");
    client.step(.8);
    EXPECT_EQ(client.toasts(), std::vector<std::string>()) << "the player doesn't want to enter";
}

TEST_F(Login, AnExpiredSignInIsRepeated) {
    choose();
    client.press("enterBtn");
    client.refuse("Role.logins", "expired");
    client.step();
    size_t calls = client.hostCalls.size();
    client.press("loginBtn");
    ASSERT_GT(client.hostCalls.size(), calls);
    EXPECT_EQ(client.hostCalls.back()[0], "doLogin");
}

TEST_F(Login, ASilentServerIsConnectedAnew) {
    choose();
    client.press("enterBtn");
    client.step(11);
    EXPECT_EQ(asked("Role.version"), 1u);
    client.step(3);
    EXPECT_EQ(asked("Role.version"), 2u) << "as after each connection";
    EXPECT_EQ(client.text("infoTxt"), tr("ServerSelectPanel.again"));
    client.press("enterBtn");
    EXPECT_EQ(asked("Role.logins"), 2u);
}

TEST_F(Login, AnOldClientMustBeRenewed) {
    struct {
        const char *store, *urls, *opened;
        int client;
    } cases[] = {{"http://s", "", "-", 7}, {"http://s", "", "http://s", 8},
        {"http://s", "a.b|http://1;com.dawnbanner.game|http://2", "http://2", 8},
        {"http://s", "com.dawnbanner.game;com.dawnbanner.game|;a.b|http://1", "http://s", 8}, {"", "", "quit", 8}};
    for (auto& c : cases) {
        open();
        choose();
        client.hostAnswers["getMainifestMetaData"] = c.store;
        client.process.one<Desktop>().opened = "-";
        client.reply("Role.logins",
            R"({"create":1,"client":)" + std::to_string(c.client) + R"(,"client_url":")" + c.urls + "\"}");
        bool old = client.shows("DialogManager/yesBtn");
        EXPECT_EQ(old, c.client > 7);
        EXPECT_EQ(client.shows("CreatePanel"), !old);
        if (old) client.press("DialogManager/yesBtn");
        if (c.opened == std::string("quit"))
            EXPECT_EQ(client.hostCalls.back()[0], "doExit");
        else
            EXPECT_EQ(client.process.one<Desktop>().opened, c.opened);
    }
}

TEST_F(Login, ANewcomerPicksAClassAndAName) {
    choose();
    client.reply("Role.logins", R"({"create":1,"version":3})");
    client.step();
    EXPECT_EQ(client.text("majorTxt"), "剑");
    client.press("heroBtn5");
    EXPECT_EQ(client.text("Container/majorTxt"), "灯");
    EXPECT_EQ(client.text("majorTxt1") + client.text("majorTxt2") + client.text("majorTxt3"), "甲乙");
    std::string name = client.at("username").get<Input>()->text();
    EXPECT_FALSE(name.empty());
    client.press("goBtn");
    EXPECT_EQ(client.sent().back().data, (JsonObject{{"userName", "u1"}, {"roleName", name}, {"major", 5}}));
    client.refuse("Role.register", "重名");
    EXPECT_EQ(asked("Role.logins"), 0u);
    client.at("username").get<Input>()->set("");
    client.press("goBtn");
    EXPECT_EQ(Json(client.sent().back().data)["roleName"].text("?"), "") << "the server decides";
    client.reply("Role.register");
    EXPECT_EQ(asked("Role.logins"), 1u);
    client.reply("Role.logins", R"({"uid":"7","role_name":"晨","server_time":100,"version":3})");
    client.step(.5);
    EXPECT_EQ(Services::Data->role->local_time.get(), 100);
    EXPECT_EQ(GlobalTools::current().NextStage, "Index");
}

TEST_F(Login, RightsOfDevelopersStandOnTheDevice) {
    struct {
        const char *super, *gm;
        bool isSuper, isGm;
    } cases[] = {{"", "", false, false}, {"1", "0", true, true}, {"0", "1", false, false}, {"", "1", false, true}};
    for (auto& c : cases) {
        open();
        choose();
        known.remove(GlobalTools::IsSuper);
        known.remove(GlobalTools::IsGM);
        if (*c.super) known.set(GlobalTools::IsSuper, c.super);
        if (*c.gm) known.set(GlobalTools::IsGM, c.gm);
        client.reply("Role.logins", R"({"uid":"7"})");
        EXPECT_EQ(Services::Data->role->isSuper, c.isSuper);
        EXPECT_EQ(Services::Data->role->isGm, c.isGm);
    }
}

TEST_F(Login, NoticesPopUpOnceADayForWhoWantsIt) {
    choose();
    EXPECT_EQ(asked("Notice.getinfo"), 1u);
    client.reply("Notice.getinfo",
        R"({"list":[{"title":"一","tag":"1","content":"甲","version":"9","time":0},{"tag":"2"},{"tag":"5","content":"丙"}]})");
    EXPECT_EQ(client.text("view/titleTxt"), tr("NoticeScrollItem.titleTxt", "9", "1970-01-01 08:00:00"));
    std::string icons;
    for (auto& tab : client.at("tabGrid").children())
        icons += tab->find("descSp")->get<Sprite>()->name() + " ";
    EXPECT_EQ(icons, "gengxin huod tongzhi ");
    client.press("tabGrid/#3");
    EXPECT_EQ(client.text("view/contentTxt"), "丙");
    client.press("NoticePanel/closeBtn");
    choose();
    EXPECT_EQ(asked("Notice.getinfo"), 2u) << "the box is not ticked";
    client.reply("Notice.getinfo", R"({"list":[{"title":"一"}]})");
    client.press("NoticePanel/checkBox");
    client.press("NoticePanel/closeBtn");

    choose();
    EXPECT_EQ(asked("Notice.getinfo"), 2u) << "the same day";
    client.press("noticeBtn");
    EXPECT_EQ(asked("Notice.getinfo"), 3u);
    client.reply("Notice.getinfo", R"({"list":[]})");
    EXPECT_EQ(client.toasts().back(), "没有公告");
    EXPECT_FALSE(client.shows("NoticePanel"));
    known.set(GlobalTools::serverID, 19);
    choose();
    EXPECT_EQ(asked("Notice.getinfo"), 4u) << "another day";
    client.reply("Notice.getinfo", R"({"list":[{"content":"甲"},{"content":"丁","time":86400}]})");
    EXPECT_EQ(client.text("view/contentTxt"), "甲") << "the server says what is read first";
}

TEST_F(Login, EachNoticeIsReadFromItsStart) {
    choose();
    std::string long_;
    for (int line = 0; line < 100; ++line)
        long_ += R"(甲\n)";
    client.reply("Notice.getinfo",
        R"({"list":[{"version":"1.1","content":")" + long_ + R"("},{"version":"1.2","content":"甲"}]})");
    client.step();
    auto& pane = *client.at("view").get<Scroll>();
    pane.moveTo(pane.room());
    EXPECT_GT(pane.offset, 0);
    client.press("tabGrid/#2");
    EXPECT_EQ(pane.offset, 0);
    EXPECT_EQ(pane.room(), 0) << "nothing lies below a short notice";
}

TEST_F(Login, ScreensHaveRoomForAll) {
    std::string window;
    auto look = [&](const char* what) {
        client.step(.4);
        for (auto* page : client.process.pages())
            for (auto& fault : audit(*page))
                ADD_FAILURE() << window << ", " << what << ": " << fault;
    };
    for (auto [w, h] : {std::pair(640, 1136), std::pair(640, 1386), std::pair(1280, 800)}) {
        window = std::to_string(w) + " x " + std::to_string(h);
        client.process.fitCanvas(w, h);
        open();
        look("signing in");
        servers(
            R"("1":{"id":"1","open":"2","status":"3","title":"一个名字非常非常长的服务器也要好看","short":"1024","server":"h:1"})");
        client.step(1);
        look("a server");
        client.press("selectBtn");
        look("servers");
        client.press("ServerListPanel/closeBtn");
        client.press("noticeBtn");
        client.reply("Notice.getinfo",
            R"({"list":[{"title":"一条题目非常非常长的公告","content":"短"},{"title":"二"},{"title":"三"},{"title":"四"}]})");
        look("notices");
        client.press("NoticePanel/closeBtn");
        client.step();
        client.press("notice16Btn");
        look("age");
        client.press("notice16Content/closeBtn");
        client.reply("Role.logins", R"({"create":1})");
        look("a new role");
    }
}

} // namespace
