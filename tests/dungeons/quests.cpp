// Quests: chains led by the server, and rewards to claim.
#include "data/records/Menus.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/quests/QuestAndHeroPanel.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"

namespace {

TEST(Quests, GiveWayToTheNextAndCountTheirAwards) {
    TestClient client;
    client.design(R"({"quest_info":[{"id":101,"title":"a"},{"id":102,"title":"b"}]})");
    auto& quest = Services::Data->of<QuestData>();
    auto& label = client.make<Label>("dot");
    quest.doneCount.bind(&label);
    quest.initData(JsonValue(
        boost::json::parse(R"({"list":{"0":{"state":1},"101":{"id":9,"num":1,"max":5},"205":{"state":1}}})")));
    quest.init();
    EXPECT_EQ(quest.questList.size(), 2u);
    EXPECT_EQ(quest.getDoneQuest()->id, 205);
    struct {
        const char *update, *titles, *dot;
    } cases[] = {{R"({"id":101,"nextid":101,"state":1})", "101a 205 ", "2"},
        {R"({"id":101,"nextid":101,"state":1})", "101a 205 ", "2"}, {R"({"id":101,"nextid":102})", "102b 205 ", "1"},
        {R"({"id":102,"nextid":0})", "205 ", "1"}, {R"({"id":205,"nextid":0})", "", "0"}};
    for (auto& c : cases) {
        quest.updateQuest(BaseData::json2info<QuestData::QuestInfo>(JsonValue(boost::json::parse(c.update))));
        std::string titles;
        for (auto& [id, q] : quest.questList)
            titles += std::to_string(id) + (q.info ? q.info->title : "") + " ";
        EXPECT_EQ(titles, c.titles) << c.update;
        EXPECT_EQ(label.text(), c.dot) << c.update;
    }
}

TEST_F(HubTest, ADoneQuestFliesByWithItsKind) {
    design(R"({"quest_info":[{"id":101,"title":"启程","type":1},{"id":102,"title":"前行","type":1}]})");
    enter();
    client.reply("Mall.buy", "{}", R"({"quest":{"101":{"id":101,"state":1}}})");
    client.step(.5);
    EXPECT_EQ(client.text("questTip/questTxt"), "主线任务完成：启程");
    client.reply("Mall.buy", "{}", R"({"quest":{"102":{"id":102,"state":1}}})");
    client.step(2);
    EXPECT_EQ(client.text("questTip/questTxt"), "主线任务完成：前行") << "the first one was not claimed yet";
}

struct QuestWindow : HubTest {
    void SetUp() override {
        makeScene(R"({"quest_info":[
            {"id":101,"show_id":50,"type":1,"title":"启程","desc":"达到5级。","res":"2:gold:5"},
            {"id":102,"prev_quest_id":101,"show_id":51,"type":1,"title":"前行","desc":"达到10级。"},
            {"id":201,"show_id":10,"type":1,"title":"同行","desc":"召唤。","guide_menu":"CallPanel"},
            {"id":301,"show_id":7,"type":1,"title":"闲谈","desc":"聊天。","guide_menu":"CollectPanel"},
            {"id":901,"show_id":3,"type":2,"title":"等待","desc":"等。"}],
            "menus":[{"id":"CallPanel","name":"召唤","level":3},{"id":"CollectPanel","name":"图鉴","level":99}],
            "guide":[{"id":16001,"next_id":16002},{"id":16002,"click":1,"desc":"收好它。"},{"id":16003,"click":1,"desc":"回城吧。"}],
            "item_info":[{"id":"gold","icon":"gem","type":7}]})");
        enter();
        client.reply("Quest.getinfo", R"({"list":{"101":{"num":5,"max":5,"state":1},"201":{"num":123456,"max":200000},
            "301":{"max":1},"901":{"max":1},"77":{"max":1}}})");
        hub->dungeons->showQuestAndHeroPanel();
    }
    std::string row(int n, const char* what) { return "quest/list/#" + std::to_string(n) + "/" + what; }
    std::string titles() {
        std::string all;
        for (auto* r : hub->dungeons->questAndHeroPanel->quest->list->rows())
            all += r->titleTxt->text() + " ";
        return all;
    }
};

TEST_F(QuestWindow, ShowsWhatCanBeClaimedFirstAndClaimsIt) {
    EXPECT_EQ(titles(), "启程 等待 闲谈 同行 ") << "one without a row has nothing to say";
    EXPECT_EQ(client.text(row(4, "descTxt")), "召唤。 (12万/20万)");
    EXPECT_TRUE(client.shows(row(1, "getBtn")) && !client.shows(row(1, "goBtn")));
    EXPECT_TRUE(client.shows(row(2, "getBtn")) && !client.shows(row(2, "goBtn"))) << "nowhere to go for this one";
    EXPECT_TRUE(client.shows(row(4, "goBtn")) && !client.shows(row(4, "getBtn")));
    auto shines = [&](int n) {
        return client.at("quest/list/#" + std::to_string(n)).dress.look.starts_with("paperNoteGold");
    };
    EXPECT_TRUE(shines(1) && !shines(2));
    client.press(row(1, "getBtn"));
    EXPECT_EQ(asked(), R"(Quest.done {"id":101})");
    client.refuse("Quest.done", "no");
    EXPECT_EQ(titles(), "启程 等待 闲谈 同行 ");
    client.press(row(1, "getBtn"));
    client.reply("Quest.done", R"({"id":101,"nextid":102,"num":5,"max":10})");
    EXPECT_EQ(titles(), "等待 闲谈 同行 前行 ") << "it makes room at once";
    EXPECT_FALSE(shines(1));
    EXPECT_EQ(Data->of<QuestData>().doneCount, 0);
}

TEST_F(QuestWindow, ALessonDoesNotWaitForAnAwardThatNobodyHasEarned) {
    for (auto says : {"收好它。", "回城吧。"}) {
        hub->guide->showGuide(16001);
        hub->guide->checkNext();
        client.step(1);
        EXPECT_EQ(client.text("GuidePanel/msgBox/msgTxt"), says);
        hub->guide->skip();
        client.reply("Quest.getinfo", R"({"list":{"901":{"max":1}}})");
    }
}

TEST_F(QuestWindow, ShowsWhatIsDoneWhileItIsOpen) {
    client.reply("Daily.init", "{}",
        R"({"act_active":{"0":{"num":1,"max":1}},"quest":{"901":{"id":901,"num":1,"max":1,"state":1}}})");
    client.step();
    EXPECT_EQ(titles(), "等待 启程 闲谈 同行 ");
}

TEST_F(QuestWindow, GivesWayToWhereAQuestIsWorkedOnUnlessThatIsShut) {
    client.press(row(3, "goBtn"));
    client.step();
    EXPECT_TRUE(client.shows("QuestAndHeroPanel")) << "that door opens later";
    client.press(row(4, "goBtn"));
    client.step();
    EXPECT_TRUE(client.shows("CallPanel"));
    EXPECT_FALSE(client.shows("QuestAndHeroPanel"));
    client.errors(); // the tables for summoning are missing here
}

TEST_F(HubTest, AfterOneStoryComesTheNext) {
    design(
        R"({"hero_info":[{"uid":1,"name":"米拉","model":"mila","born":"晨光平原","hero_desc":"从前……","reward":"2:gold:5;3:bread:1"},
        {"uid":2,"name":"洛克","model":"rock_lu"}],"item_info":[{"id":"gold","icon":"gem","type":7},{"id":"bread","icon":"bread"}]})");
    enter();
    hub->dungeons->showQuestAndHeroPanel();
    client.press("QuestAndHeroPanel/storyBtn");
    EXPECT_EQ(asked(), "RoleScout.getHeroNews");
    client.reply("RoleScout.getHeroNews", R"({"list":["1",2,77]})");
    EXPECT_EQ(client.text("story/countTxt"), "还有 2 位英雄的故事没听");
    client.press("story/list/#1/openBtn");
    EXPECT_TRUE(client.shows("story/panel/items/item2"));
    EXPECT_FALSE(client.shows("story/panel/items/item3"));
    client.press("story/panel/okBtn");
    EXPECT_EQ(asked(), R"(RoleScout.getHeroReward {"id":1})");
    EXPECT_FALSE(client.shows("story/panel"));
    client.reply("RoleScout.getHeroReward", R"({"uid":"1"})");
    EXPECT_EQ(client.text("story/panel/heroNameTxt"), "洛克");
    client.press("story/panel/okBtn");
    client.reply("RoleScout.getHeroReward", R"({"uid":2})");
    EXPECT_FALSE(client.shows("story/panel"));
    EXPECT_EQ(hub->dungeons->questAndHeroPanel->story->list->Length(), 0);
}

} // namespace
