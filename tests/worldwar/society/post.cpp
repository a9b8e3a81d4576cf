// Mail of the world war, its writer, and the rankings.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/post/Wow3EmailPanel.h"
#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "worldwar/society/post/Wow3RankingPanel.h"

namespace {

std::string places(const std::string& text) { // all links in the text
    std::string all, marked = withPlaces(text);
    for (size_t at = 0; (at = marked.find("[url=", at)) != marked.npos; ++at)
        all += marked.substr(at + 5, marked.find(']', at) - at - 5) + ";";
    return all;
}

TEST(Letters, PlacesInThemAreLinks) {
    const std::pair<const char*, const char*> cases[] = {{"走(12,34)", "12,34;"}, {"( 1 2 , 34 )", "12,34;"},
        {"(0,1000)", "0,1000;"}, {"((3,4)", "3,4;"}, {"(1,2)再(3,4)", "1,2;3,4;"}, {"(1001,5)", ""}, {"(12,ab)", ""},
        {"(,5)(5,)", ""}, {"(123456789,1)", ""}, {"(1,12345)", ""}, {"(1,2", ""}, {"(", ""}};
    for (auto [text, links] : cases)
        EXPECT_EQ(places(text), links) << text;
    EXPECT_TRUE(withPlaces("两个 字 (1,2)").starts_with("两个 字 ")) << "other blanks stay";
}

struct PostTest : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_mail_word_num", "value": "200"}],
            "wow_city_map": [{"id": 3, "name": "晨原"}],
            "item_info": [{"id": "wood", "icon": "wood", "type": 7}]})");
        enterWar();
        say("getinfo", R"({"x":478,"y":770,"city":3,"alliance_id":"w1","login":{},"list":{}})");
        say("getMemberList");
    }
    void sayMany(const std::string& command, int type = 0) { // thirty letters or places of a ranking
        std::string all;
        for (int id = 1; id <= 30; ++id)
            all += (id > 1 ? ",{\"id\":\"" : "{\"id\":\"") + std::to_string(id) + "\"}";
        say(command, "{\"type\":" + std::to_string(type) + ",\"list\":[" + all + "]}");
    }
};

struct LoftTest : PostTest {
    Wow3EmailPanel* loft = nullptr;
    void SetUp() override {
        PostTest::SetUp();
        hub->worldSociety->showWow3EmailPanel(0, 1, 1);
        loft = hub->worldSociety->wow3EmailPanel.get();
        client.step(.1);
    }
    void open(int row) {
        loft->list->row(row)->openBtn->tap();
        client.step(.1);
    }
    static constexpr const char* players =
        R"({"type":1,"list":[{"id":"a","fuid":"8","title":"小满","text":"早","isnew":1},{"id":"b","fuid":"9","title":"[b]慢半拍","text":"晚"}]})";
};

TEST_F(LoftTest, AnAnswerFillsOnlyTheTabThatItIsFor) {
    loft->tabBtn[2].tap();
    say("getmsgList", players);
    EXPECT_EQ(loft->list->Length(), 0);
    say("getmsgList", R"({"type":3,"list":[{"id":"c","text":"修好了","res":"2:wood:5"}]})");
    EXPECT_EQ(loft->list->Length(), 1);
    loft->tabBtn[1].tap();
    EXPECT_EQ(loft->list->Length(), 0) << "until the letters of this one are known";
    say("getmsgList", R"({"type":2,"list":[]})");
    EXPECT_FALSE(loft->addBtn->isActive());
    Data->of<WorldWarData>().alliance_id = "";
    say("getmsgList", R"({"type":2})");
    EXPECT_TRUE(loft->addBtn->isActive()) << "who belongs to no alliance finds the way to one";
}

TEST_F(LoftTest, ADotLeadsToAnotherTab) {
    auto dots = [&] {
        std::string all;
        for (auto* tab : {"tabBtn1", "tabBtn2", "tabBtn3"})
            all += client.shows(std::string("Wow3EmailPanel/") + tab + "/tipNum") ? "1" : "0";
        return all;
    };
    hub->worldSociety->showWow3EmailPanel(1, 1, 1);
    EXPECT_EQ(dots(), "011") << "the letters of the first one are in view";
    loft->tabBtn[1].tap();
    EXPECT_EQ(dots(), "001");
}

TEST_F(LoftTest, NewLettersAreInSightInEachTabAndAtEachVisit) {
    sayMany("getmsgList", 1);
    loft->list->moveTo(400);
    loft->tabBtn[1].tap();
    sayMany("getmsgList", 2);
    EXPECT_EQ(loft->list->offset, 0);
    loft->list->moveTo(400);
    EXPECT_GT(loft->list->offset, 0);
    client.press("Wow3EmailPanel/closeBtn");
    hub->worldSociety->showWow3EmailPanel(0, 1, 0);
    sayMany("getmsgList", 2);
    EXPECT_EQ(loft->list->offset, 0);
}

TEST_F(LoftTest, AGiftIsTakenOnce) {
    loft->tabBtn[2].tap();
    say("getmsgList", R"({"type":1,"list":[]})");
    say("getmsgList", R"({"type":3,"list":[{"id":"c","text":"修好了","res":"2:wood:5","isnew":1}]})");
    open(0);
    EXPECT_EQ(asked(), R"(WorldWar.readMsg {"id":"c","type":3})");
    EXPECT_FALSE(loft->list->row(0)->closeSign->isActive()) << "it was read";
    loft->emailDetail->OrangeBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.fetchMsgRes {"id":"c","type":3})");
    client.refuse("WorldWar.fetchMsgRes", "仓库满了");
    client.step(.1);
    EXPECT_TRUE(loft->emailDetail->OrangeBtn->enabled);
    for (int tap = 0; tap < 2; ++tap)
        loft->emailDetail->OrangeBtn->tap();
    client.step(.1);
    EXPECT_TRUE(loft->emailDetail->isActive()) << "there is no answer yet";
    say("fetchMsgRes");
    EXPECT_FALSE(loft->emailDetail->isActive());
    EXPECT_FALSE(loft->list->row(0)->fileSign->isActive());
    open(0);
    EXPECT_FALSE(loft->emailDetail->OrangeBtn->enabled);
    EXPECT_EQ(loft->emailDetail->Enclosure->text(), tr("Wow3EmailDetailPanel.taken"));
}

TEST_F(LoftTest, AReplyStaysUntilTheServerHasIt) {
    say("getmsgList", players);
    open(0);
    auto& thread = *loft->emailBox;
    say("getMsgReply", R"({"list":[{"from":"8","title":"小满","text":"早"}]})");
    say("msg", R"({"type":1})");
    say("getMsgReply", R"({"list":[{"from":"8","text":"早"},{"from":"8","text":"在吗"}]})");
    EXPECT_EQ(thread.list1->Length(), 2) << "more was written meanwhile";
    thread.replyBtn->tap();
    EXPECT_EQ(sent("WorldWar.sendMsg"), 0) << "there is nothing to send";
    thread.inputTxt->set("好\n的\\n");
    thread.replyBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.sendMsg {"type":1,"text":"好的","to":"a"})");
    client.refuse("WorldWar.sendMsg", "信鸽迷路了");
    client.step(.1);
    EXPECT_EQ(thread.inputTxt->text(), "好\n的\\n");
    thread.replyBtn->tap();
    thread.setActive(false);
    open(1);
    say("sendMsg");
    EXPECT_TRUE(thread.isActive()) << "the answer was for another one";
    thread.inputTxt->set("走");
    thread.replyBtn->tap();
    say("sendMsg");
    client.step(1);
    EXPECT_FALSE(thread.isActive()) << "the pigeon is away";
}

TEST_F(LoftTest, OddLettersAreReadToo) {
    const JsonObject first{{"id", "a"}, {"pos", 6}, {"title", "[b]猫"}, {"text", std::string(10000, '(') + "1,2)"}};
    const JsonObject second{{"id", "b"}, {"pos", 4}, {"text", "😀[url=9,9]"}};
    const JsonObject answer{{"type", 2}, {"list", boost::json::array{first, second, JsonObject()}}};
    loft->tabBtn[1].tap();
    say("getmsgList", boost::json::serialize(answer));
    EXPECT_EQ(loft->list->Length(), 3);
    open(0);
    EXPECT_TRUE(loft->emailDetail->isActive());
    EXPECT_GT(loft->emailDetail->scrollView->room(), 0) << "all of it can be read";
    open(1);
    EXPECT_EQ(loft->emailDetail->scrollView->rows()[0]->contentTxt->plainText(), "😀[url=9,9]");
}

TEST_F(PostTest, ALetterGoesToWhomItIsFor) {
    auto& society = *hub->worldSociety;
    society.writeLetter();
    auto& writer = *society.wow3EmailWritePanel.get();
    auto write = [&](const std::string& text) {
        writer.inputTxt->set(text);
        writer.sendBtn->tap();
        return asked();
    };
    auto& picker = *writer.ContactsPanel;
    write("早");
    EXPECT_TRUE(picker.isActive()) << "without a recipient it asks for one";
    say("getMemberList", R"({"list":[{"uid":"7","role_name":"旧名","pos":3},{"uid":"8","role_name":"小满","pos":1}]})");
    EXPECT_EQ(picker.list->Length(), 1) << "the player is known by the uid";
    EXPECT_FALSE(picker.allBtn->isActive());
    say("getMemberList", R"({"list":[{"uid":"7","pos":4}]})");
    EXPECT_FALSE(picker.allBtn->isActive()) << "somebody else has asked";
    picker.tabBtn[1].tap();
    picker.tabBtn[0].tap();
    say("getContactList", R"({"list":[{"uid":"9","role_name":"慢半拍"}]})");
    say("getMemberList", R"({"list":[{"uid":"7","pos":4},{"uid":"8","role_name":"小满","pos":3}]})");
    EXPECT_TRUE(picker.allBtn->isActive()) << "officers write to all";
    picker.list->row(0)->itself->tap();
    writer.sendBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.sendMsg {"type":1,"text":"早","to":"8"})") << "what was written stays";
    client.refuse("WorldWar.sendMsg", "信鸽迷路了");
    client.step(.1);
    society.showWow3EmailWritePanel("小满", "8");
    EXPECT_EQ(writer.inputTxt->text(), "早") << "no word is lost";
    society.writeToAlliance();
    EXPECT_EQ(writer.inputTxt->text(), "") << "but none goes to somebody else";
    EXPECT_FALSE(writer.contactBtn->isActive());
    EXPECT_EQ(writer.inputTxt->limit, 200);
    EXPECT_EQ(write("集合"), R"(WorldWar.sendMsg {"type":2,"text":"集合"})");
    say("sendMsg");
    client.step(2);
    EXPECT_FALSE(society.wow3EmailWritePanel.visible()) << "the pigeons are away";
    society.writeLetter();
    EXPECT_EQ(write("喂"), R"(WorldWar.sendMsg {"type":1,"text":"喂","to":"8"})") << "the mailbox knows its last one";
}

TEST_F(PostTest, AnAlliancesLetterIsTooLongForOnePigeon) {
    auto& society = *hub->worldSociety;
    society.writeToAlliance();
    auto& writer = *society.wow3EmailWritePanel.get();
    std::string text;
    for (int i = 0; i < 16; ++i)
        text += "😀"; // counts as two characters
    writer.inputTxt->type(text);
    EXPECT_EQ(writer.lastTxt->text(), "还能写 168 个字");
    writer.ContactsPanel->choose({"8", "小满", ""});
    EXPECT_EQ(writer.lastTxt->text(), "多了 2 个字");
    writer.sendBtn->tap();
    EXPECT_EQ(sent("WorldWar.sendMsg"), 0);
    EXPECT_EQ(writer.inputTxt->text(), text);
}

TEST_F(PostTest, ALetterFliesOnce) {
    auto& society = *hub->worldSociety;
    society.showWow3EmailWritePanel("小满", "8");
    auto& writer = *society.wow3EmailWritePanel.get();
    const Vec2 there = writer.sendBtn->node().onCanvas();
    auto tapAgainAndAgain = [&] { // taps the button, whichever is there
        for (int i = 0; i < 3; ++i) {
            client.process.touches().press(there);
            client.step();
            client.process.touches().release(there);
            client.step(.35);
        }
    };
    writer.inputTxt->set("早");
    tapAgainAndAgain();
    say("sendMsg");
    tapAgainAndAgain();
    EXPECT_EQ(sent("WorldWar.sendMsg"), 1);
    EXPECT_TRUE(writer.birds[0].isActive()) << "it is in the air";
    society.wow3EmailWritePanel.leave();
    society.showWow3RankingPanel();
    client.step(5);
    EXPECT_TRUE(society.wow3RankingPanel.visible()) << "nobody is brought back";
    society.showWow3EmailWritePanel("小满", "8");
    EXPECT_EQ(writer.inputTxt->text(), "") << "its words have gone with it";
    EXPECT_TRUE(writer.sendBtn->isActive());
}

TEST_F(PostTest, ALateRankingTurnsNoPageBack) {
    hub->worldSociety->showWow3RankingPanel();
    auto& sky = *hub->worldSociety->wow3RankingPanel.get();
    client.step(.1);
    sky.tabBtn[1].tap();
    client.step(.1);
    say("playerRank", R"({"rank":0,"city":3,"power":5,"list":[{"uid":"8","role_name":"小满","rank":1,"city":77}]})");
    EXPECT_FALSE(sky.list->isActive());
    say("allianceRank",
        R"({"name":"守夜人","id":"w1","rank":4,"city":0,"list":[{"id":"w1","name":"守夜人","rank":4}]})");
    EXPECT_TRUE(sky.unmyWow3RankItem->isActive());
    say("allianceRank", R"({"name":""})");
    EXPECT_FALSE(sky.unmyWow3RankItem->isActive());
    EXPECT_TRUE(sky.applyBtn->isActive());
    EXPECT_EQ(sky.list1->Length(), 0);
    sky.tabBtn[0].tap();
    EXPECT_EQ(sky.myWow3RankItem->rankTxt->text(), "未上榜");
    EXPECT_EQ(sky.myWow3RankItem->ssTxt->text(), "晨原");
    EXPECT_EQ(sky.list->Length(), 1);
    EXPECT_EQ(sent("WorldWar.playerRank"), 1);
    sky.tabBtn[1].tap();
    EXPECT_EQ(sent("WorldWar.allianceRank"), 2);
    sayMany("allianceRank");
    sky.list1->moveTo(400);

    hub->worldSociety->wow3RankingPanel.leave();
    hub->worldSociety->showWow3RankingPanel();
    client.step(.1);
    EXPECT_EQ(sent("WorldWar.allianceRank"), 3) << "it opens with the ranking that was left";
    EXPECT_EQ(sent("WorldWar.playerRank"), 1);
    sayMany("allianceRank");
    EXPECT_EQ(sky.list1->offset, 0) << "the first places are in sight";
}

struct PracticePost : PracticeTest {};

TEST_F(PracticePost, GiftsLeaveTheLetterAndSomebodyAnswers) {
    enter(9);
    expect({
        {"WorldWar.fetchMsgRes", {{"id", "20"}, {"type", 3}}, "change.give", "2:wood:2000"},
        {"WorldWar.fetchMsgRes", {{"id", "20"}, {"type", 3}}, "error", "礼物已经领过了"},
        {"WorldWar.sendMsg", {{"type", 1}, {"text", "早"}, {"to", "40"}}, "error", ""},
        {"WorldWar.sendMsg", {{"type", 1}, {"text", "早"}, {"to", ""}}, "error", "还没有选收信人"},
    });
    practice->pass(20);
    EXPECT_EQ(ask("WorldWar.getMsgReply", {{"id", "40"}}, "data.list.5.from"), "101544");
    EXPECT_NE(ask("WorldWar.playerRank", {}, "data.rank"), "0");
    EXPECT_EQ(ask("WorldWar.allianceRank", {}, "data.name"), "守夜人");
}

} // namespace
