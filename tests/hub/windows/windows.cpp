// The windows of the hub itself.
#include "arena/ArenaHub.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/Publisher.h"
#include "engine/sound/Sound.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include "hub/HubTest.h"
#include "hub/session/RoleHub.h"
#include "hub/town/PushMsgPanel.h"
#include "hub/town/TownHub.h"
#include "hub/windows/AdventureGuidePanel.h"
#include "hub/windows/SettingPanel.h"
#include "promotions/PromotionsHub.h"

namespace {

struct Windows : HubTest {
    void SetUp() override {
        makeScene();
        client.design(
            R"({"role_levelup_exp": [], "menus": [], "hero_info": [{"uid": 101, "model": "saber", "appraise": 4}, {"uid": 7, "model": "head1"}],
            "league_info": [{"id": 1, "name": "晨光"}, {"id": 2, "name": "银月"}, {"id": 3, "name": "赤炎"}],
            "act_bubble_up": [{"id": 1, "time": "10:01-10:03,10:03-10:04,10：05～10：06", "des": "一\\n行", "level": 5}, {"id": 2, "time": "x,10:00-10:07", "des": "二", "level": 5, "needs": "gold:3-5"},
                {"id": 3, "time": "00:00-24:00", "level": 5, "week": "0,1"}],
            "setting": [{"name": "change_name_req", "value": "2:gold:200"}, {"name": "change_league_req", "value": "2:gold:500"},
                {"name": "change_league_day", "value": "7"}, {"name": "personal_sign", "value": "剑在手"}, {"name": "svn", "value": "1"},
                {"name": "hero_collect_alert_level", "value": "50"}, {"name": "goblin_shop_reset_time", "value": "9"}]})");
    }
    SettingPanel& settings(std::string_view login) {
        enter(login);
        hub->town->showSettingPanel();
        return *hub->town->settingPanel.get();
    }
    void type(std::string_view path, std::string_view text) {
        auto& input = *client.at(path).get<Input>();
        input.set("");
        input.type(text);
    }
};

TEST_F(Windows, RunsOneAnnouncementAfterTheOther) {
    enter();
    auto say = [&](const std::string& text, const char* menu = "") {
        client.reply("MsgBox.message", R"({"msg": ")" + text + R"(", "menu": ")" + menu + "\"}");
    };
    say("0");
    for (int i = 1; i <= 12; ++i)
        say(std::to_string(i), i == 3 ? "MazePanel" : i == 4 ? "IndexPanel" : "");
    auto next = [&] { // a message runs for 2 and 5 seconds
        EXPECT_TRUE(client.shows("PushMsgPanel"));
        std::string now = client.text("PushMsgPanel/strip/msgLabel");
        client.step(7.1);
        return now;
    };
    std::string all;
    for (int i = 0; i < 10; ++i)
        all += next() + " ";
    EXPECT_EQ(all, "0 4 5 6 7 8 9 10 11 12 "); // ten can wait, one of them only for the maze
    EXPECT_FALSE(client.shows("PushMsgPanel"));
}

TEST_F(Windows, AnnouncementsLeaveThePlaceToOthers) {
    enter();
    client.errors();
    client.reply("MsgBox.message", R"({"msg": "世界首领将在五分钟后现身，请做好准备"})");
    client.step(5);
    Node &marquee = client.at("PushMsgPanel"), &strip = client.at("PushMsgPanel/strip"), &text = client.at("msgLabel");
    EXPECT_GT(marquee.alpha, 0);
    hub->role->fightUp.load().show(1100, 100);
    client.process.arrange(); // as for each picture
    client.step(.1);
    float before = text.rest().x;
    client.step(.5);
    EXPECT_FALSE(strip.live()) << "it waits for the combat power";
    EXPECT_EQ(text.rest().x, before);
    client.step(3);
    hub->town->showSettingPanel();
    client.process.arrange();
    client.step(.5);
    EXPECT_TRUE(strip.live());
    EXPECT_LT(text.rest().x, before);
    auto leaves = [&](const char* covered) {
        Node& other = client.at(covered);
        const Vec2 apart = strip.onCanvas() - other.onCanvas(), both = (strip.size + other.size) * .5f;
        EXPECT_TRUE(std::abs(apart.y) >= both.y || std::abs(apart.x) >= both.x) << covered;
    };
    leaves("SettingPanel/smallCloseBtn");
    leaves("SettingPanel/title");
    hub->showIndexPanel();
    hub->arena->showArena2Panel();
    client.step(.5);
    leaves("Arena2Panel/scoreTxt");
    leaves("Arena2Panel/honerTxt");
    hub->promotions->showActRedpacketPanel();
    client.step(.5);
    leaves("ActRedpacketPanel/titleTxt");
    EXPECT_FALSE(strip.touchArea() || marquee.touchArea()) << "it lets touches through";

    hub->showIndexPanel();
    client.step(10);
    client.reply("MsgBox.message", R"({"msg": "城里有人", "menu": "IndexPanel"})");
    client.step(4.5);
    EXPECT_GT(marquee.alpha, 0);
    hub->arena->showArena2Panel();
    client.step(.5);
    EXPECT_EQ(marquee.alpha, 0) << "it tells of the town";
}

TEST_F(Windows, TheGuideTellsOfTheArenaFromItsLevelOn) {
    client.errors();
    design(R"({"menus": [{"id": "ArenaPanel", "level": 12}], "arena_info": [{"id": 2, "name": "白银"}],
        "act_guide": [{"id": 1, "key": 1001, "name": "天梯", "open_level": 12, "guide_menu": "ArenaPanel"},
            {"id": 2, "key": 1001, "type": 2, "res": "3:bread:5", "req": "2:gold:60", "req_show_num": 90, "limit": 4}]})");
    enter();
    for (auto [level, told] : {std::pair(11, "12"), {12, "7"}}) {
        Data->role->level = level;
        hub->town->showAdventureGuidePanel();
        EXPECT_EQ(client.text("AdventureGuidePanel/arenaTxt"), "") << "it is not known yet";
        client.reply("Guide.getinfo", R"({"arena_id": 2, "arena_rank": 7, "cpi": 0})");
        EXPECT_EQ(client.numbers("AdventureGuidePanel/arenaTxt") + client.numbers("AdventureGuidePanel/rankTxt"), told);
        hub->town->adventureGuidePanel->unfold(1);
        EXPECT_EQ(client.shows("scrollView/AdventureGuideItem/goBtn"), level == 12);
        client.reply("RoleMerge.composebuynum", R"({"num": 1})");
        if (level == 12) EXPECT_EQ(client.numbers("scrollView"), "3 5/60 5 90");
        client.press("AdventureGuidePanel/closeBtn");
    }
}

TEST_F(Windows, RenamesFreelyOnce) {
    settings(R"({"level": 1, "role_name": "艾琳", "gold": 5})");
    client.press("role/nameBtn");
    type("namePanel/nameTxt", "[b]夜夜夜😀"); // the last character counts as two units
    client.press("namePanel/saveBtn");
    EXPECT_EQ(asked(), R"(Role.rename {"name":"[b]夜夜夜"})");
    EXPECT_EQ(Data->role->role_name, "艾琳");
    client.refuse("Role.rename", "taken");
    Data->role->rename_num = 1;
    client.press("namePanel/closeBtn");
    client.press("role/nameBtn");
    EXPECT_EQ(client.numbers("namePanel"), "200");
    size_t before = client.sent().size();
    client.press("namePanel/saveBtn");
    EXPECT_EQ(client.sent().size(), before);
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(client.sent().size(), before + 1);
    client.press("namePanel/closeBtn");
    client.press("smallCloseBtn");
    client.reply("Role.rename", R"({"num": 2, "name": "夜"})");
    EXPECT_TRUE(Data->role->role_name == "夜" && Data->role->rename_num == 2);
    client.press("DialogManager/yesBtn");
    client.step();
    EXPECT_EQ(client.process.scenes().active(), "Login");
}

TEST_F(Windows, CloseWhenANewSignInTellsTheNewName) {
    settings(R"({"level": 1, "role_name": "艾琳"})");
    client.press("role/nameBtn");
    client.reply("Role.loginr", R"({"role_name": "艾琳"})");
    EXPECT_TRUE(client.shows("namePanel")) << "the player has only just opened it";
    type("namePanel/nameTxt", "夜");
    client.press("namePanel/saveBtn");
    client.reply("Role.loginr", R"({"role_name": "艾琳"})");
    EXPECT_TRUE(client.shows("namePanel"));
    client.reply("Role.loginr", R"({"role_name": "夜"})");
    EXPECT_FALSE(client.shows("namePanel"));
    EXPECT_EQ(client.text("SettingPanel/role/nameTxt"), "夜");
}

TEST_F(Windows, ShowsASignatureOnceTheServerHasIt) {
    settings(R"({"level": 1, "role_name": "艾琳"})");
    client.press("role/signBtn");
    EXPECT_EQ(client.at("signPanel/nameTxt").get<Input>()->text(), "剑在手");
    type("signPanel/nameTxt", "一二三四五六七八九十一二[-]四");
    client.press("signPanel/saveBtn");
    type("signPanel/nameTxt", "too late");
    EXPECT_EQ(Data->role->sign, "");
    client.reply("Role.sign");
    EXPECT_EQ(client.text("SettingPanel/role/signTxt"), "一二三四五六七八九十一二[-]");
    EXPECT_FALSE(client.shows("signPanel"));
}

TEST_F(Windows, ChangesTheFaction) {
    auto& panel = settings(R"({"level": 1, "league_id": 2, "league_change": 1, "server_day": 6})");
    EXPECT_TRUE(!panel.leagueBtn->enabled && client.shows("leagueTipTxt"));
    client.reply("Daily.init", R"({"open_day": 7})");
    EXPECT_EQ(client.text("SettingPanel/role/leagueTxt"), "银月");
    client.press("role/leagueBtn");
    EXPECT_TRUE(client.shows("faction1/orangeBtn") && !client.shows("faction2/orangeBtn") &&
                client.shows("faction3/orangeBtn"));
    client.reply("League.changeinfo", R"({"list": {"3": 12, "9": 1}})");
    EXPECT_EQ(client.numbers("SettingPanel/leaguePanel"), "12 500");
    EXPECT_TRUE(client.text("faction3/leagueTxt").starts_with("12"));
    client.press("faction3/orangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(League.change {"id":3})");
    EXPECT_EQ(Data->role->league_id, 2);
    client.reply("League.change", R"({"id": 3})");
    EXPECT_EQ(Data->role->league_id, 3);
}

TEST_F(Windows, ChoosesAHead) {
    settings(R"({"level": 1, "icon": "townBard"})");
    client.press("role/headBtn");
    EXPECT_FALSE(client.shows("headPanel/okBtn")) << "it would move when the heads come";
    struct Case {
        const char *reply, *sent; // "sent" is the marked picture
    } cases[] = {{R"({"custom": 0, "list": [101, 7]})", R"({"heroid":0})"},
        {R"({"custom": 7, "list": [5, 101, 7], "list_ex": ["saber"]})", R"({"heroid":7})"},
        {R"({"custom": 0, "list": [101], "list_ex": ["saber", "townBard"]})", R"({"heroid":"townBard","type":1})"},
        {R"({"custom": 101, "list": [5, 101]})", R"({"heroid":101})"}, // the default is 5, an unknown hero
        {R"({"custom": 9, "list": [101]})", ""}};
    for (auto& c : cases) {
        client.reply("Role.getmod", c.reply);
        size_t before = client.sent().size();
        client.press("headPanel/okBtn");
        EXPECT_EQ(client.sent().size() > before ? asked() : "", *c.sent ? "Role.setmod " + std::string(c.sent) : "")
            << c.reply;
        client.refuse("Role.setmod", "no");
        client.press("headPanel/closeBtn");
        client.press("role/headBtn");
    }
    const char* heads = R"({"custom": 0, "list": [101], "list_ex": ["saber"]})";
    client.reply("Role.getmod", heads);
    client.press("headPanel/scrollView/HeadPictureItem");
    client.reply("Daily.init", R"({"open_day": 2})");
    client.reply("Role.getmod", heads);
    client.press("headPanel/okBtn");
    EXPECT_EQ(asked(), R"(Role.setmod {"heroid":"saber","type":1})") << "the player's choice stays, also at midnight";
}

TEST_F(Windows, KeepsItsSwitchesAndSignsOut) {
    settings(R"({"level": 1})");
    auto& p = client.process;
    for (auto* path : {"sound/musicBtn", "sound/screenBtn"})
        client.press(path);
    EXPECT_TRUE(p.sound().musicMuted() && !p.sound().effectsMuted());
    EXPECT_TRUE(
        p.preferences().number(GlobalTools::MuteMusic, 1) == 0 && p.preferences().number(GlobalTools::ScreenMsg) == 1);
    client.press("SettingPanel/quitBtn");
    client.step();
    EXPECT_EQ(p.scenes().active(), "Login");
}

// The clock shows Monday, 10:00.
TEST_F(Windows, RemindsAtItsHours) {
    enter(R"({"level": 5, "gold": 5})");
    client.errors();
    auto at = [&, start = client.process.real()](int minute, int second) { // the text of the visible bubble
        client.step(start + minute * 60 + second - client.process.real());
        return client.shows("tipDescTxt") ? client.text("tipDescTxt") : "";
    };
    EXPECT_EQ(at(0, 5), "二");
    for (auto [second, gold, seen] : {std::tuple(15, 6, ""), {25, 2, ""}, {35, 3, "二"}}) {
        Data->role->gold = gold;
        EXPECT_EQ(at(0, second), seen) << gold;
    }
    EXPECT_EQ(at(1, 5), "一\n行"); // has priority
    client.press("tipCloseBtn");
    EXPECT_EQ(at(2, 5), "二");
    EXPECT_EQ(at(3, 5), "一\n行"); // its next hours, though they follow at once
    EXPECT_EQ(at(5, 5), "一\n行");
    EXPECT_EQ(at(6, 5), "二");
    EXPECT_EQ(at(7, 5), "");
}

TEST_F(Windows, SignsThePageForMembers) {
    enter(R"({"uid": "9", "server_id": 3})");
    auto& file = *(Services::Manager->GameSetting = std::make_shared<IniFile>());
    file.ReadFromString("[Setting]\nMemberPage = https://a.b/c\nMemberApp = 1 2\nMemberKey =\n");
    file.goTo("Setting");
    EXPECT_EQ(Publisher::memberPage(), "");
    file.SetString("MemberKey", "k");
    EXPECT_EQ(Publisher::memberPage(),
        "https://a.b/c?appid=1%202&openid=&openkey=&partition=3&roleid=9&signature=" +
            LoginMsg::GetMD5("appid=1 2&openid=&openkey=&partition=3&roleid=9&appkey=k"));
}

} // namespace
