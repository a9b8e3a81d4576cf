// Quests: the chains that the server leads, and the awards that wait.
#include "data/records/Menus.h"
#include "dungeons/QuestData.h"
#include "hub/HubTest.h"

namespace {

TEST(Quests, GiveWayToTheNextAndCountTheirAwards) {
    TestClient client;
    client.design(R"({"quest_info":[{"id":101,"title":"a"},{"id":102,"title":"b"}]})");
    auto& quest = *Services::Data->quest;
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
    design(R"({"quest_info":[{"id":101,"title":"启程","type":1}]})");
    enter();
    client.reply("Mall.buy", "{}", R"({"quest":{"101":{"id":101,"state":1}}})");
    EXPECT_EQ(client.text("questTip/questTxt"), "主线任务完成：启程");
    client.errors(); // there are no menus
}

} // namespace
