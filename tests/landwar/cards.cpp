// Cards that the orders play on each other in the land war, the small windows of its field, and its rewards.
#include "hub/HubTest.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarEndPanel.h"
#include "landwar/field/LandWarPanel.h"
#include "pieces/ItemBox.h"

namespace {

struct WarCards : HubTest {
    void SetUp() override {
        makeScene(
            R"({"union_war_card": [{"id": 1, "name": "丰收", "category": 1, "effect_value": 5, "desc_4": "打出去了"},
                {"id": 2, "name": "雷暴", "category": 2, "effect_value": 5}, {"id": 3, "name": "号角", "category": 1}],
            "union_war_land": [{"id": 1, "name": "晨光牧场", "star": 1}, {"id": 2, "name": "星湖渡口", "star": 2}],
            "union_war_land_reward": [{"id": 1, "land_id": 1, "start_day": 1, "end_day": 7, "res": "2:coin:1", "res_cross": "2:coin:2"},
                {"id": 2, "land_id": 1, "start_day": 8, "end_day": 30, "res": "2:coin:3;2:gold:4"}],
            "union_war_rank_reward": [{"id": 1, "start_day": 1, "end_day": 7, "start_rank": 1, "end_rank": 1, "res": "2:coin:1", "res_cross": "2:coin:2"},
                {"id": 2, "start_day": 1, "end_day": 7, "start_rank": 2, "end_rank": 20, "res": "2:coin:3", "res_cross": "2:coin:4"},
                {"id": 3, "start_day": 8, "end_day": 30, "start_rank": 1, "end_rank": 20, "res": "2:coin:5"}],
            "setting": [{"name": "union_war_buff_order", "value": "3,1,2"}, {"name": "union_war_double_req", "value": "2:gold:10"},
                {"name": "union_war_cd_req", "value": "2:gold:10"},
                {"name": "union_war_time", "value": "20:30"}, {"name": "union_war_relation_bonus", "value": "5"}]})");
        enter(R"({"role_name":"艾琳","level":28,"uid":"me","union_id":"o1","gold":150,"ticket":105,"server_day":5})");
        hub->landWar->enterLand(1);
        land(1);
    }
    void land(int card) {
        client.reply("UnionWar.enterland", R"({"id":1,"my":"灯塔","gems":[],"card_logs":[
            {"id":"o2","name":"白鹿团","type":1,"num":2},{"id":"o3","name":"苍狼团","type":2,"num":1}],"card_id":)" +
                                               std::to_string(card) + R"(,"card_expire":)" + in(100) + "}");
        client.step();
    }
    static std::string in(int seconds) { return std::to_string(Data->role->now() + seconds); }
    void deal(int card, int seconds = 100) {
        client.reply("UnionWar.refreshCard", R"({"id":)" + std::to_string(card) + R"(,"expire":)" + in(seconds) + "}");
    }
    LandWarPanel& panel() { return *hub->landWar->landWarPanel.get(); }
    std::string text(const std::string& path) { return client.text("LandWarPanel/cards/" + path); }
    bool shows(const std::string& path) { return client.shows("LandWarPanel/cards/" + path); }
    void press(const std::string& path) { client.press("LandWarPanel/cards/" + path); }
    bool answers() { return panel().cards->replayPanel->replayBtn->enabled; }
};

TEST_F(WarCards, EachRelationCountsLikeOneMoreCard) {
    press("detailBtn");
    EXPECT_EQ(asked(), "UnionWar.cardinfo");
    EXPECT_EQ(text("cardPanel/effectTxt1"), "号角 还没有") << "in the order of the setting, also before the answer";
    client.reply("UnionWar.cardinfo",
        R"({"relation":1,"add":5,"cards":{"1":2,"2":"2"},"target":[{"id":"o2","name":"白鹿团","short_name":"白","league":"银月"}]})");
    EXPECT_EQ(text("cardPanel/effectTxt1"), "号角 还没有");
    EXPECT_EQ(text("cardPanel/effectTxt2"), "丰收 x2 +15%");
    EXPECT_EQ(text("cardPanel/effectTxt3"), "雷暴 x2 15%");
    press("cardPanel/list/#1/useBtn");
    EXPECT_EQ(asked(), R"(UnionWar.usecard {"id":"o2"})");
    client.reply("UnionWar.usecard", "{}");
    EXPECT_TRUE(shows("usedSign"));
    press("detailBtn");
    EXPECT_FALSE(shows("cardPanel/list/#1/useBtn"));
}

TEST_F(WarCards, AnAnswerWantsACardOfTheSameKind) {
    press("noticeItem1/repayBtn");
    EXPECT_TRUE(answers());
    deal(2, 200); // the card changes while the window is open
    EXPECT_FALSE(answers());
    EXPECT_TRUE(shows("replayPanel/tipTxt"));
    deal(1, 250);
    client.reply("Role.loginr");
    client.reply("Role.getInfo", R"({"nothing":{}})");
    land(2);
    EXPECT_FALSE(answers()) << "it has changed while the connection was lost";
    deal(3, 300);
    EXPECT_TRUE(answers());
    EXPECT_FALSE(shows("replayPanel/tipTxt"));
    press("replayPanel/replayBtn");
    EXPECT_EQ(asked(), R"(UnionWar.usecard {"id":"o2"})");
    deal(1, 400);
    client.reply("UnionWar.usecard", "{}");
    EXPECT_FALSE(shows("usedSign")) << "it was the card before that was played";
    EXPECT_FALSE(shows("noticeItem2/repayBtn"));
    press("noticeItem2/revengeBtn");
    EXPECT_FALSE(panel().cards->replayPanel->backBtn->enabled);
}

TEST_F(WarCards, ALaterCardTakesTheFilm) {
    const auto play = [this](std::string_view card) {
        client.reply("UnionWar.card", R"({"fname":"白[b]鹿","fshort_name":"白","to":"o1",)" + std::string(card) + "}");
    };
    play(R"("id":1)");
    EXPECT_EQ(asked(), "UnionWar.cardlog");
    EXPECT_EQ(text("bigCard/cardTipBg/useTxt"), "☆白☆白[b]鹿\n打给了我们");
    client.step(4.5);
    play(R"("id":2,"to":"o3","tname":"苍狼团")");
    client.step(1);
    EXPECT_EQ(text("bigCard/lift/card/nameTxt"), "雷暴") << "when the first one would have left";
    client.step(5);
    EXPECT_FALSE(shows("bigCard"));
    play(R"("id":99)");
    EXPECT_FALSE(shows("bigCard"));
}

TEST_F(WarCards, TheNextCardIsAskedForWhenTheTimeIsUp) {
    client.step(99);
    EXPECT_EQ(sent("UnionWar.refreshCard"), 0);
    client.step(3);
    EXPECT_EQ(sent("UnionWar.refreshCard"), 1);
    client.refuse("UnionWar.refreshCard", "too early");
    client.step(5);
    EXPECT_EQ(sent("UnionWar.refreshCard"), 2) << "its clock is a little behind";
    deal(2, 200);
    client.step(9);
    EXPECT_EQ(sent("UnionWar.refreshCard"), 2);
}

TEST_F(WarCards, DoubleSpeedIsSoldInTensUpToWhatCanBePaid) {
    client.press("LandWarPanel/addBtn");
    EXPECT_EQ(client.numbers("LandWarPanel/buyPanel/descTxt"), "10 100");
    client.press("LandWarPanel/buyPanel/picker/allBtn");
    EXPECT_EQ(client.numbers("LandWarPanel/buyPanel/descTxt"), "20 200");
    client.press("LandWarPanel/buyPanel/okBtn");
    EXPECT_EQ(asked(), R"(UnionWar.buyspeed {"num":"20"})") << "of 255 diamonds";
    client.press("LandWarPanel/buyPanel/okBtn"); // nothing comes of a second tap
    client.refuse("UnionWar.buyspeed", "钻石不足");
    EXPECT_TRUE(client.shows("LandWarPanel/buyPanel"));
}

TEST_F(WarCards, RewardsAreThoseOfTheDayAndOfTheZone) {
    Data->of<LandWarData>().zone = 1;
    Data->role->server_day = 7;
    auto& rewards = hub->node().child("").add<LandWarAwardPanel>();
    client.reply("UnionWar.roleranks", R"({"rank":15,"list":[]})");
    auto groups = rewards.scrollView->groups();
    ASSERT_EQ(groups.size(), 2u);
    EXPECT_EQ(groups[1]->items[0].countTxt->text(), "x4");
    EXPECT_TRUE(groups[1]->own());
    EXPECT_FALSE(groups[0]->own());
    Data->role->server_day = 8;
    Data->of<LandWarData>().zone = 0;
    client.reply("UnionWar.roleranks", R"({"rank":15,"list":[]})");
    groups = rewards.scrollView->groups();
    ASSERT_EQ(groups.size(), 1u) << "from the eighth day on";
    EXPECT_EQ(groups[0]->items[0].countTxt->text(), "x5");
}

TEST_F(WarCards, EachLandSendsAWagonWithTheHarvestOfTheDay) {
    auto& harvest = hub->node().child("").add<LandWarAwardPanel2>();
    const auto load = [&](int day, int zone, size_t wagon = 0) {
        Data->role->server_day = day;
        Data->of<LandWarData>().zone = zone;
        harvest.setActive(false);
        harvest.setActive(true);
        std::string all;
        for (auto& box : harvest.itemList[wagon].Grid->itembox)
            if (box->node().active()) all += box->countTxt->text();
        return all;
    };
    EXPECT_EQ(load(8, 0), "x3x4");
    EXPECT_EQ(load(7, 0), "x1");
    EXPECT_EQ(load(7, 1), "x2") << "among orders of other servers";
    EXPECT_EQ(load(7, 0, 1), "") << "no table has the harvest of this land";
    EXPECT_FALSE(harvest.itemList[2].node().active()) << "there are two lands";
}

TEST_F(WarCards, TheReportHasNineLinesAtMost) {
    std::string lands;
    for (int i = 1; i <= 10; ++i)
        lands +=
            std::string(i > 1 ? "," : "") + R"({"id":)" + std::to_string(i) + R"(,"name":"灯塔","short_name":"灯"})";
    client.reply("UnionWar.close", R"({"reports":[)" + lands + "]}");
    EXPECT_EQ(client.text("LandWarEndPanel/Grid/land9/ownerTxt"), "☆灯☆灯塔");
    EXPECT_EQ(client.text("LandWarEndPanel/wonTxt"), "我们赢得了 9 片领地");
    hub->landWar->landWarEndPanel.load().show({{{3, "苍狼团", "苍"}}});
    EXPECT_TRUE(client.shows("LandWarEndPanel/Grid/land1"));
    EXPECT_FALSE(client.shows("LandWarEndPanel/Grid/land2"));
}

} // namespace
