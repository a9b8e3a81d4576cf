// Chat of the world war: the panel and the strip above the map, links to places and reports, cards and contacts.
#include "worldwar/society/talk/Talk.h"
#include "PracticeTest.h"
#include "core/popups/DialogManager.h"
#include "engine/draw/Text.h"
#include "engine/widgets/Touches.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/talk/WorldLink.h"
#include "worldwar/society/talk/Wow3ChatPanel.h"
#include "worldwar/society/talk/Wow3FirendPanel.h"
#include "worldwar/society/talk/Wow3InformationPanel.h"

namespace {

TEST(WorldLinks, LeadToAPlaceOrAReport) {
    for (const char* odd : {"", "x", "12", ",", "5,", ",5", "1001,5", "5,1001", "1,2,3", "-1,5", "12,ab", ":", ":x",
             ":-3", "http://12,5", "99999999999,1"})
        EXPECT_FALSE(WorldLink(odd)) << odd;
    EXPECT_EQ(WorldLink("436,838").place, (WorldPos{436, 838}));
    EXPECT_EQ(WorldLink("0,1000").place, (WorldPos{0, 1000}));
    EXPECT_EQ(WorldLink(":1207").report, 1207);
    EXPECT_EQ(WorldLink("report:7").report, 7);
}

struct WorldTalk : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_back_cd", "value": "150"},
                {"name": "wow_distance_unit", "value": "1.5"}],
            "wow_city_map": [{"id": 3, "name": "晨原"}], "wow_alliance_power": [{"id": 4, "name": "使者"}],
            "item_info": []})");
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"server_time":1000})");
    }
    void enterMap(const std::string& alliance = "w1") {
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
        client.reply("WorldWar.getinfo",
            R"({"x":478,"y":770,"city":3,"alliance_id":")" + alliance + R"(","login":{},"list":{}})");
        client.step(.1);
    }
    void tell(int channel, const std::string& lines) { // sends the channel's history
        client.reply("WorldWar.getChatList", R"({"type":)" + std::to_string(channel) + R"(,"list":[)" + lines + "]}");
        client.step(.1);
    }
    static std::string line(const std::string& text, int channel = 1, const std::string& more = "") {
        return R"({"type":)" + std::to_string(channel) + R"(,"uid":"2","role_name":"小满","text":")" + text + '"' +
               more + "}";
    }
    void hear(const std::string& text, int channel = 1) { client.reply("WorldWar.chatmsg", line(text, channel)); }
    Wow3ChatPanel& chat() { return *hub->worldSociety->wow3ChatPanel.get(); }
    std::string lines() {
        std::string all;
        for (auto* row : chat().list->rows())
            all += row->contentTxt->plainText() + "|";
        return all;
    }
    std::string strip() {
        std::string all;
        for (auto* row : hub->worldMap->worldWarPanel->upPanel->scroll->rows())
            all += row->msgTxt->plainText() + "|";
        return all;
    }
};

TEST_F(WorldTalk, EachChannelAsksOnceForItsHistory) {
    enterMap();
    EXPECT_EQ(sent("WorldWar.getChatList"), 1) << "the strip shows what everybody says";
    tell(1, line("一") + "," + line("二"));
    hear("三", 2);
    client.step(.1);
    EXPECT_EQ(strip(), "一|二|三|");
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    EXPECT_EQ(lines(), "一|二|");
    client.press("Wow3ChatPanel/tabBtn2");
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.getChatList {"type":2})") << "though somebody has spoken there";
    tell(2, line("零") + "," + line("三"));
    EXPECT_EQ(lines(), "零|三|") << "nothing stands there twice";
    hear("四", 1);
    client.step(.1);
    EXPECT_EQ(lines(), "零|三|");
    client.press("Wow3ChatPanel/tabBtn1");
    client.step(.1);
    EXPECT_EQ(lines(), "一|二|四|");
    EXPECT_EQ(sent("WorldWar.getChatList"), 2);

    client.press("Wow3ChatPanel/tabBtn3");
    client.step(.1);
    tell(3, line("守夜"));
    Data->of<WorldWarData>().alliance_id = "w2";
    client.step(.1);
    EXPECT_EQ(lines(), "") << "the old alliance's words are gone";
    EXPECT_EQ(asked(), R"(WorldWar.getChatList {"type":3})");
    tell(3, line("北风"));
    EXPECT_EQ(lines(), "北风|");
    EXPECT_EQ(strip(), "一|二|三|四|");
}

TEST_F(WorldTalk, WhatIsSaidIsHeardAlsoWithoutAHistory) {
    enterMap();
    client.refuse("WorldWar.getChatList", "no");
    client.step(.1);
    hear("早");
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    EXPECT_EQ(strip(), "早|");
    EXPECT_EQ(lines(), "早|");
    client.press("Wow3ChatPanel/tabBtn2");
    client.step(.1);
    client.refuse("WorldWar.getChatList", "no");
    client.step(.1);
    hear("晚", 2);
    client.step(.1);
    EXPECT_EQ(lines(), "晚|");
    EXPECT_EQ(sent("WorldWar.getChatList"), 2);
}

TEST_F(WorldTalk, WhatWasMissedIsAskedForAfterASignIn) {
    hub->town->indexPanel->showWow3PanelByName("Wow3ChatPanel", 0);
    client.step(.1);
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible()) << "the chat lies over the map";
    tell(1, line("一"));
    EXPECT_EQ(lines(), "一|");
    client.reply("Role.loginr");
    client.step(.1);
    EXPECT_EQ(sent("WorldWar.getChatList"), 2);
    tell(1, line("一") + "," + line("二"));
    EXPECT_EQ(lines(), "一|二|");
    EXPECT_EQ(strip(), "一|二|");
}

TEST_F(WorldTalk, OfManyLinesOnlyTheNewestGetRows) {
    enterMap();
    tell(1, "");
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    for (int i = 0; i < 1000; ++i)
        hear(std::to_string(i));
    client.step(.1);
    EXPECT_EQ(chat().list->Length(), 20);
    EXPECT_EQ(hub->worldMap->worldWarPanel->upPanel->scroll->Length(), 21);
    EXPECT_EQ(lines().substr(0, 4), "980|");
}

TEST_F(WorldTalk, OnlyLinksAreMarkupInTheWordsOfPlayers) {
    WorldWarChatMsg msg{.uid = "2"};
    auto shown = [&](const std::string& text) {
        msg.text = text;
        return talk::said(msg);
    };
    EXPECT_EQ(shown("[url=436,838][u](436,838)[/u][/url] 来"), "[url=436,838](436,838)[/url] 来");
    EXPECT_EQ(shown("[url=:12]战报[/url]"), "[url=:12]战报[/url]");
    EXPECT_EQ(shown("[url=2000,1]那里[/url]"), "那里");
    for (const char* odd : {"[FF0000]红", "[url=1,2]没有结尾", "[url=", "[b][u]"}) {
        std::string read = withoutMarkup(shown(odd));
        EXPECT_EQ(read, odd) << "prints as written";
    }
    msg.uid = "sys";
    EXPECT_EQ(shown("[FF0000]红"), "[FF0000]红");
    EXPECT_LT(shown(std::string(10000, 'a')).size(), 10001u);
}

TEST_F(WorldTalk, APlaceIsSharedAsALink) {
    enterMap();
    hub->worldSociety->showWow3ChatPanel("[url=436,838][u](436,838[/u]) [/url]");
    client.step(.1);
    EXPECT_EQ(chat().chatInput->text(), "(436,838) ") << "as it will be read";
    chat().chatInput->type("集合\\n");
    client.press("Wow3ChatPanel/sendBtn");
    EXPECT_EQ(asked(), R"(WorldWar.chat {"type":1,"text":"[url=436,838][u](436,838[/u]) [/url]集合"})");
    EXPECT_EQ(chat().chatInput->text(), "");
    client.refuse("WorldWar.chat", "太快了");
    client.step(.1);
    EXPECT_EQ(chat().chatInput->text(), "(436,838) 集合\\n") << "no word is lost";
}

TEST_F(WorldTalk, ATapOnTheStripFollowsALinkOrOpensTheChat) {
    enterMap();
    auto tap = [this](const std::string& text) {
        Data->of<WorldWarChatData>().forget();
        client.step(.1);
        tell(1, line(text));
        client.step(1);
        client.press("WorldWarPanel/Wow3MainUpPanel/scroll/#1");
        client.step(1);
    };
    const long before = sent("WorldWar.tile");
    tap("[url=470,771]跟着这盏灯往前走就到了，别走散[/url]");
    EXPECT_EQ(sent("WorldWar.tile"), before + 1) << "what stands there is asked for";
    EXPECT_FALSE(hub->worldSociety->wow3ChatPanel.visible());
    tap("[url=470,9999]跟着这盏灯往前走就到了，别走散[/url]");
    EXPECT_TRUE(hub->worldSociety->wow3ChatPanel.visible()) << "that leads nowhere";
}

TEST_F(WorldTalk, WhoHasNoAllianceIsLedToTheirList) {
    hub->worldMap->showWorldWarPanel();
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    client.press("Wow3ChatPanel/tabBtn3");
    client.step(.5);
    EXPECT_FALSE(Dialog->isActive()) << "nobody has said yet that there is none";
    EXPECT_EQ(chat().channel(), 1);
    enterMap("");
    tell(1, line("早"));
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    client.press("Wow3ChatPanel/tabBtn3");
    client.step(.1);
    EXPECT_EQ(sent("WorldWar.getChatList"), 1);
    client.press("DialogManager/cancelBtn");
    client.step(.1);
    EXPECT_EQ(chat().channel(), 1);
    EXPECT_EQ(lines(), "早|");
}

TEST_F(WorldTalk, WhoHasLeftTheAllianceIsToldSoAtItsFire) {
    enterMap();
    hub->worldSociety->showWow3ChatPanel();
    client.step(.1);
    client.press("Wow3ChatPanel/tabBtn3");
    client.press("Wow3ChatPanel/closeBtn");
    client.step(.1);
    Data->of<WorldWarData>().alliance_id = "";
    hub->worldSociety->showWow3ChatPanel();
    client.step(.5);
    EXPECT_EQ(chat().channel(), 1);
    EXPECT_TRUE(Dialog->isActive());
}

TEST_F(WorldTalk, TheLastCardIsShown) {
    enterMap();
    auto& society = *hub->worldSociety;
    society.showWow3InformationPanel("2");
    society.showWow3InformationPanel("3");
    auto& card = *society.wow3InformationPanel.get();
    client.reply("WorldWar.role", R"({"role_name":"小满","mod":"ailin","city":"3","power":5})");
    client.step(.1);
    EXPECT_EQ(client.text("Wow3InformationPanel/gpnameTxt"), "") << "that was somebody else";
    client.reply("WorldWar.role", R"({"role_name":"慢半拍[b]","mod":"kaen","city":"3","alliance":"守夜人","power":5})");
    client.step(.1);
    EXPECT_EQ(client.text("Wow3InformationPanel/gpnameTxt"), "慢半拍[b]");
    EXPECT_EQ(client.text("Wow3InformationPanel/countryTxt"), "晨原");
    client.press("Wow3InformationPanel/addBtn");
    EXPECT_EQ(asked(), R"(WorldWar.setContact {"uid":"3","type":1})");
    client.reply("WorldWar.setContact", R"({"uid":"3","type":1})");
    EXPECT_EQ(client.toasts().size(), 1u);

    struct Case {
        const char* uid;
        int type;
        bool adds, writes;
    };
    for (auto c : {Case{"2", 1, true, true}, {"2", 2, false, true}, {"7", 1, false, false}}) {
        society.showWow3InformationPanel(c.uid, c.type);
        client.reply("WorldWar.role", R"({"role_name":"谁","mod":"kaen","city":"77"})");
        client.step(.1);
        EXPECT_EQ(card.addBtn->isActive(), c.adds) << c.uid << " " << c.type;
        EXPECT_EQ(card.blackBtn->isActive(), c.adds) << c.uid << " " << c.type;
        EXPECT_EQ(card.mailBtn->isActive(), c.writes) << c.uid << " " << c.type;
    }
    society.showWow3InformationPanel("404");
    client.refuse("WorldWar.role", "没有这个人");
    client.step(.1);
    EXPECT_FALSE(society.wow3InformationPanel.visible()) << "there is nothing to show";
}

TEST_F(WorldTalk, WhatIsChosenAmongContactsIsChangedTogether) {
    enterMap();
    hub->worldSociety->showWow3FirendPanel();
    const std::string people =
        R"({"list":[{"uid":"2","role_name":"甲","mod":"kaen","quality":3},{"uid":"3","role_name":"乙","mod":"kaen"},{"uid":"4","role_name":"丙"}]})";
    client.reply("WorldWar.getContactList", people);
    client.step(.2);
    for (const char* row : {"#3", "#1", "#2", "#2"}) // the second tap on #2 takes it back
        client.at(std::string("Wow3FirendPanel/list/") + row + "/checkBoxBtn").get<Toggle>()->tap();
    auto& button = *hub->worldSociety->wow3FirendPanel->delBtn;
    for (int tap = 0; tap < 2; ++tap)
        button.tap();
    client.refuse("WorldWar.setContact", "不行");
    client.step(.1);
    button.tap();
    EXPECT_EQ(asked(), R"(WorldWar.setContact {"uid":"4,2","type":2})") << "the same people are still chosen";
    client.reply("WorldWar.setContact", R"({"uid":"4,2","type":2})");
    client.step(.1);
    EXPECT_EQ(client.toasts().size(), 2u);
    client.step(1);
    EXPECT_EQ(asked(), "WorldWar.getContactList");
    client.press("Wow3FirendPanel/tabBtn2");
    client.step(.1);
    client.reply("WorldWar.getContactList", people);
    client.step(.1);
    EXPECT_EQ(hub->worldSociety->wow3FirendPanel->list->Length(), 0) << "these are not the blocked ones";
    EXPECT_TRUE(Data->of<WorldWarSocietyData>().selectList.empty());
}

struct PracticeTalk : PracticeTest {};

TEST_F(PracticeTalk, WhoIsBlockedIsNoContactAndNotHeard) {
    enter(9);
    auto says = [this](const char* name) {
        ask("WorldWar.getChatList", {{"type", 3}}, "");
        return compact(last).find(name) != std::string::npos;
    };
    EXPECT_TRUE(says("105344"));
    expect({
        {"WorldWar.setBlack", {{"uid", "105344"}, {"type", 1}}, "data.uid", "105344"},
        {"WorldWar.role", {{"uid", "105344"}}, "data.role_name", "苔花如米"},
        {"WorldWar.role", {{"uid", "npc"}}, "error", "player_not_exist"},
    });
    EXPECT_FALSE(says("105344"));
    ask("WorldWar.getContactList", {}, "");
    EXPECT_EQ(compact(last).find("105344"), std::string::npos);
    ask("WorldWar.setContact", {{"uid", "105344"}, {"type", 1}}, "");
    ask("WorldWar.getBlacklist", {}, "");
    EXPECT_EQ(compact(last).find("105344"), std::string::npos);
}

} // namespace
