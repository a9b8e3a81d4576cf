// The newspaper of the world war, its targets, login days, sieges and season.
#include "PracticeTest.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/news/Wow3NewsPanel.h"
#include "worldwar/society/news/Wow3TargetPanel.h"

namespace {

struct NewsTest : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_siege_rank_point", "value": "1:10;2:20;3:40;4:80;5:160;6:320"}, {"name": "wow_help", "value": "甲"},
                {"name": "wow_personal_achievement_des", "value": "甲"}, {"name": "wow_alliance_achievement_des", "value": "乙"},
                {"name": "wow_world_achievement_des", "value": "丙"}, {"name": "wow_limit_achievement_des", "value": "丁"}],
            "wow_mission_info": [{"id": 1, "type": 1, "panelname": "WorldWarPanel", "title": "旌旗遍野"}],
            "wow_siege_rank_reward": [{"id": 1, "res": "2:gold:300"}], "wow_season_rank_reward": [], "wow_season_desc": [],
            "wow_city_map": [{"id": 1, "name": "霜林"}],
            "wow_alliance_building_info": [{"id": 150, "name": "霜语关", "type": 3, "level": 4, "position": "324,276"}]})");
        enterWar();
        say("getinfo",
            R"({"x":478,"y":770,"city":1,"target_open":1,"list":{},"login":{"open":1,"days":3,"end_time":"明天",
            "reward":[{"id":1,"state":2},{"id":2,"state":1},{"id":3,"state":1},{"id":7,"state":0}]}})");
        say("tips", R"({"count":0,"list":{},"msg4":3})");
    }
    WorldWarPanel& war() { return *hub->worldMap->worldWarPanel.get(); }
    Wow3NewsPanel& paper() { return *hub->worldSociety->wow3NewsPanel.get(); }
    Wow3TargetPanel& targets() { return *hub->worldSociety->wow3TargetPanel.get(); }
    WorldWarSocietyData& society() { return Data->of<WorldWarSocietyData>(); }
    void openTargets() {
        hub->worldSociety->showWow3TargetPanel();
        client.step(.1);
    }
};

TEST_F(NewsTest, AClosedPaperCountsWhatWasNotRead) {
    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    client.press("Wow3NewsPanel/closeBtn"); // before the first answer
    client.step(.1);
    EXPECT_EQ(war().newsCountTip, 3);

    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    say("getNewsInfo", R"({"count":3,"list":[5,6,7]})");
    EXPECT_EQ(asked(), R"(WorldWar.getNewInfo {"key":5})");
    say("getNewInfo",
        R"({"key":5,"type":2,"res":"","type2":{"name":"","owner":"[b]乙","city_id":150,"power_ranks":"甲,3"}})");
    EXPECT_EQ(paper().headTxt->plainText(), "霜语关有主了");
    EXPECT_TRUE(paper().power[0].isActive());
    EXPECT_FALSE(paper().power[1].isActive());
    EXPECT_EQ(paper().pageTxt->text(), "1/3");
    EXPECT_TRUE(paper().okBtn->isActive());
    EXPECT_FALSE(paper().getBtn->isActive());
    say("putnew", R"({"key":8})");
    client.press("Wow3NewsPanel/closeBtn");
    client.step(.1);
    EXPECT_EQ(war().newsCountTip, 3) << "6, 7 and the new one";
    EXPECT_TRUE(war().newsBtn->isActive());
}

TEST_F(NewsTest, ACouponIsPaidBeforeThePageTurnsAndWhatIsRefusedIsSkipped) {
    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    say("getNewsInfo", R"({"count":2,"list":[5,6,7]})");
    client.refuse("WorldWar.getNewInfo", "旧了");
    client.step(.1);
    EXPECT_EQ(asked(), R"(WorldWar.getNewInfo {"key":6})");
    say("getNewInfo", R"({"key":6,"type":9,"res":"2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1"})");
    client.step(3);
    paper().getBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.getNewAward {"key":6})");
    client.refuse("WorldWar.getNewAward", "背包满了");
    client.step(.1);
    EXPECT_TRUE(paper().getBtn->isActive()) << "it can still be claimed";
    paper().getBtn->tap();
    say("getNewAward", "{}");
    EXPECT_FALSE(paper().getBtn->isActive());
    client.step(3); // the coupon is cut out
    EXPECT_EQ(asked(), R"(WorldWar.getNewInfo {"key":7})");
    say("getNewInfo", R"({"key":7,"type":4,"res":"","type4":{}})");
    paper().okBtn->tap();
    client.step(.1);
    EXPECT_FALSE(hub->worldSociety->wow3NewsPanel.visible());
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    EXPECT_FALSE(war().newsBtn->isActive());
}

TEST_F(NewsTest, ANewPageLiesBehindAllThatWait) {
    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    say("getNewsInfo", R"({"count":2,"list":[8,5]})");
    say("getNewInfo", R"({"key":8,"type":4,"res":"2:gold:1","type4":{}})");
    say("putnew", R"({"key":9})");
    EXPECT_EQ(paper().pageTxt->text(), "1/3");
    paper().getBtn->tap();
    say("getNewAward", "{}");
    client.step(3);
    EXPECT_EQ(asked(), R"(WorldWar.getNewInfo {"key":5})");
}

TEST_F(NewsTest, ALateAnswerTurnsNoPageBack) {
    openTargets();
    auto& page = *targets().wonderPanel;
    EXPECT_EQ(asked(), R"(WorldWar.getTargetList {"type":1})");
    say("getTargetList", R"({"type":1,"start":"","end":"","list":[{"id":1,"num":3,"max":5,"desc":"甲"},
        {"id":99,"num":5,"max":5,"state":1,"desc":"乙","res":"2:gold:5"}]})");
    ASSERT_EQ(page.list->Length(), 2);
    EXPECT_EQ(page.list->rows()[0]->titleTxt->text(), "乙") << "what can be claimed stands first";
    EXPECT_TRUE(page.list->rows()[1]->goBtn->isActive());

    targets().tabs->tabBtn10->itself->tap();
    targets().tabs->tabBtn13->itself->tap();
    EXPECT_EQ(page.list->Length(), 0);
    say("getTargetList", R"({"type":2,"list":[{"id":1}]})");
    EXPECT_EQ(page.list->Length(), 0) << "these are the alliance's";
    targets().tabs->tabBtn6->itself->tap();
    say("getTargetList", R"({"type":3,"list":[{"id":1}]})");
    EXPECT_FALSE(page.isActive());
    EXPECT_TRUE(targets().SeasonPanel->isActive());
}

TEST_F(NewsTest, AChestComesOutOfTheSandAsFarAsItsTargetIsReached) {
    openTargets();
    say("getTargetList", R"({"type":1,"list":[{"id":1,"num":0,"max":4},{"id":2,"num":1,"max":1,"state":1},
        {"id":3,"num":4,"max":4,"state":2},{"id":4,"num":2,"max":4},{"id":5,"num":7,"max":5,"state":1}]})");
    std::string chests, counts;
    for (auto* row : targets().wonderPanel->list->rows()) {
        chests += row->node().find("chest")->get<Sprite>()->name() + " ";
        counts += row->node().find("countTxt")->get<Label>()->text() + " ";
    }
    EXPECT_EQ(chests, "warDugChest11 warDugChest11 warDugChest0 warDugChest12 warDugChest4 ");
    EXPECT_EQ(counts, "7/5 1/1 0/4 4/4 2/4 ") << "the last one that can be claimed is on top";
}

TEST_F(NewsTest, ADotStaysUntilEverythingIsClaimed) {
    openTargets();
    say("getTargetList", R"({"type":1,"list":[{"id":1,"num":1,"max":1,"state":1,"res":"2:gold:5"}]})");
    client.step(1);
    EXPECT_TRUE(targets().tabs->tabBtn4->tipNum->isActive());
    targets().wonderPanel->list->rows()[0]->getBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.fetchTargetRes {"id":1})");
    say("fetchTargetRes", "{}");
    EXPECT_EQ(asked(), R"(WorldWar.getTargetList {"type":1})");
    EXPECT_EQ(society().rewardsAt(1), 0);

    targets().tabs->tabBtn4->itself->tap();
    client.step(1);
    auto& days = *targets().loginRewardPanel;
    auto first = [&] { return days.list->rows()[0]->getBtn.get(); };
    first()->tap();
    EXPECT_EQ(asked(), R"(WorldWar.loginReward {"day":2})");
    say("loginReward", R"({"id":2,"state":2})");
    EXPECT_EQ(days.list->rows().back()->titleTxt->text(), tr("WowLoginRewardPanel.dayTxt", 2)) << "it sinks at once";
    EXPECT_EQ(society().rewards(), 1) << "the third day is left";
    client.step(1);
    first()->tap();
    EXPECT_EQ(asked(), R"(WorldWar.loginReward {"day":3})");
    say("loginReward", R"({"id":3,"state":2})");
    EXPECT_EQ(society().rewards(), 0);
}

TEST_F(NewsTest, TheDoorOfTheTargetsTellsWhatIsToBeHadBehindIt) {
    auto door = [&] {
        return war().targetTipGo->isActive()    ? war().targetTipNumTxt->text()
               : war().targetTipGo1->isActive() ? "!"
                                                : "";
    };
    say("tips", R"({"count":2,"list":{"1":2,"2":0}})");
    EXPECT_EQ(door(), "2");
    say("achievement", R"({"id":1,"count":3})");
    EXPECT_EQ(door(), "3");
    openTargets();
    client.press("Wow3TargetTabsPanel/returnBtn");
    EXPECT_EQ(door(), "5") << "with the two login days";
    say("tips", R"({"count":0,"list":{"2":0}})");
    EXPECT_EQ(door(), "!") << "one can still be reached";
    say("tips", R"({"count":0,"list":{}})");
    EXPECT_EQ(door(), "");
}

TEST_F(NewsTest, ATabThatIsLeftShowsWhatStillWaitsThere) {
    openTargets();
    auto& tabs = *targets().tabs;
    tabs.tabBtn4->itself->tap();
    EXPECT_FALSE(tabs.tabBtn4->tipNum->isActive());
    tabs.tabBtn3->itself->tap();
    EXPECT_TRUE(tabs.tabBtn4->tipNum->isActive());
}

TEST_F(NewsTest, WhoIsInThePaperHasTheirOwnFace) {
    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    say("getNewsInfo", R"({"count":1,"list":[5]})");
    say("playerRank", R"({"list":[{"role_name":"乙","mod":"qila"}]})");
    say("getNewInfo",
        R"({"key":5,"type":2,"res":"","type2":{"name":"","owner":"乙","city_id":150,"power_ranks":"乙,3"}})");
    EXPECT_EQ(paper().power[0].icon->name(), "head_qila");
}

TEST_F(NewsTest, NobodyIsInAPictureTwice) {
    hub->worldSociety->showWow3NewsPanel();
    client.step(.1);
    say("getNewsInfo", R"({"count":1,"list":[5]})");
    say("getNewInfo", R"({"key":5,"type":2,"res":"","type2":{"name":"","owner":"乙","city_id":150,
        "power_ranks":"艾琳,3;乙,3","hurt_ranks":"艾琳,3"}})");
    EXPECT_NE(paper().winner->model->model, paper().comrade->model->model);
    EXPECT_TRUE(paper().comrade->isActive());
    say("putnew", R"({"key":6})");
    paper().okBtn->tap();
    client.step(2);
    say("getNewInfo", R"({"key":6,"type":2,"res":"","type2":{"name":"","owner":"乙","city_id":150,
        "power_ranks":"乙,3","hurt_ranks":"乙,3"}})");
    EXPECT_FALSE(paper().comrade->isActive());
}

TEST_F(NewsTest, AGoalReachedOnTheMapIsNotToldAgainAtHome) {
    say("achievement", R"({"id":1})");
    EXPECT_EQ(client.toasts().back(), "目标达成：旌旗遍野");
    client.press("WorldWarPanel/backBtn");
    client.step(.2);
    EXPECT_FALSE(client.shows("questTip"));
}

TEST_F(NewsTest, TheSeasonSaysWhatIsStillMissing) {
    Data->of<WorldWarData>().alliance_id = "w1";
    openTargets();
    targets().tabs->tabBtn6->itself->tap();
    client.step(.1);
    auto& season = *targets().SeasonPanel;
    say("getFInfo",
        R"({"rank":[{"name":"甲","score":90},{"name":"丙","score":50},{"name":"乙","score":50}],"score":50})");
    say("alliance", R"({"id":"w1","name":"乙"})");
    EXPECT_TRUE(season.rank[2].isActive());
    EXPECT_FALSE(season.rank[3].isActive());
    EXPECT_EQ(season.nextTxt->text(), "再拿 1 分就是第2名") << "others have as many";
    EXPECT_EQ(season.cdTxt->text(), "时间未定") << "the server told no end";
    say("getFInfo", R"({"rank":[{"name":"乙","score":95},{"name":"甲","score":90}],"score":95})");
    EXPECT_LT(season.hero[0].node().shift.y, 0) << "who has climbed begins below";
    client.step(2);
    EXPECT_EQ(season.hero[0].node().shift.y, 0);

    targets().tabs->tabBtn5->itself->tap();
    client.step(.1);
    std::string rank;
    for (int i = 0; i < 12; ++i)
        rank += std::string(i ? "," : "") + R"({"id":"w1","name":"[b]甲","score":5})";
    say("cityRankEvent", R"({"end_time":"今晚","close_time":"明天","rank":[)" + rank + "]}");
    auto& siege = *targets().cityRankPanel;
    EXPECT_TRUE(siege.rank[9].isActive());
    EXPECT_EQ(siege.rank[0].rewardNum->text(), "x300");
    EXPECT_EQ(siege.rank[0].unionName->plainText(), "[b]甲");
}

// --- the practice side ---

struct PracticeNews : PracticeTest {};

TEST_F(PracticeNews, WhatWasReadOrPaidIsGone) {
    enter(9);
    const std::string many = ask("WorldWar.getNewsInfo", {}, "data.count");
    EXPECT_GT(std::stoi(at(last, "data.list.0")), std::stoi(at(last, "data.list.1"))) << "the newest comes first";
    expect({
        {"WorldWar.getNewInfo", {{"key", 11}}, "data.type", "3"},
        {"WorldWar.getNewsInfo", {}, "data.count", many}, // there is a coupon
        {"WorldWar.getNewAward", {{"key", 11}}, "error", ""},
        {"WorldWar.getNewAward", {{"key", 11}}, "error", "这一页已经旧了"},
        {"WorldWar.getNewsInfo", {}, "data.count", std::to_string(std::stoi(many) - 1)},
        {"WorldWar.getNewInfo", {{"key", 12}}, "data.type", "2"},
        {"WorldWar.getNewInfo", {{"key", 12}}, "error", "这一页已经旧了"},
        {"WorldWar.getNewsInfo", {}, "data.list.0", "16"}, // still the newest
        {"WorldWar.fetchTargetRes", {{"id", 1}}, "error", "already_got"},
        {"WorldWar.fetchTargetRes", {{"id", 7}}, "error", ""},
        {"WorldWar.fetchTargetRes", {{"id", 7}}, "error", "already_got"},
        {"WorldWar.fetchTargetRes", {{"id", 8}}, "error", "already_got"}, // the target isn't reached
        {"WorldWar.loginReward", {{"day", 3}}, "data.state", "2"},
        {"WorldWar.loginReward", {{"day", 3}}, "error", "already_got"},
        {"WorldWar.loginReward", {{"day", 7}}, "error", "already_got"},
    });
}

TEST_F(PracticeNews, ARewardWaitsAlsoWhenWhatWasReachedIsLost) {
    enter(9);
    ask("WorldWar.getRuneList", {}, "");
    const JsonValue runes = last;
    for (Json rune : Json(runes)["data"]["list"])
        for (int pos = 1; rune["heroid"].number() && pos <= 4; ++pos) // one of them is its place
            ask("WorldWar.setRune",
                {{"type", 2}, {"heroid", rune["heroid"].number()}, {"pos", pos}, {"id", rune["id"].number()}}, "");
    expect({{"WorldWar.getHeroRune", {}, "data.list", "{}"}, {"WorldWar.fetchTargetRes", {{"id", 4}}, "error", ""}});
}

TEST_F(PracticeNews, ACityThatFallsIsInTheNewsAndInTheRanking) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    auto scores = [this] {
        int64_t all = 0;
        ask("WorldWar.cityRankEvent", {}, "");
        for (Json one : Json(last)["data"]["rank"])
            all += one["score"].big();
        return all;
    };
    const int64_t before = scores();
    const int news = std::stoi(ask("WorldWar.getNewsInfo", {}, "data.count"));
    practice->pass(60); // a practice player takes a city
    EXPECT_GT(scores(), before);
    EXPECT_EQ(ask("WorldWar.getNewsInfo", {}, "data.count"), std::to_string(news + 1));
}

TEST_F(PracticeNews, AllianceAndHeroesOfAFirstSiegeGetWhatTheCityPromised) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const JsonObject city{{"x", 427}, {"y", 831}};
    expect({
        {"WorldWar.tile", city, "data.step", "7"},
        {"WorldWar.attack", {{"x", 427}, {"y", 831}, {"type", 2}, {"troop", 1}}, "error", ""},
    });
    practice->pass(90);
    expect({{"WorldWar.tile", city, "data.step", "5"}, {"WorldWar.tile", city, "data.uid", ""}});
    practice->pass(60); // allies have arrived
    EXPECT_NE(ask("WorldWar.tile", city, "data.uid"), "");
    ask("WorldWar.getNewsInfo", {}, "");
    std::set<std::string> coupons;
    const JsonValue news = last;
    for (Json key : Json(news)["data"]["list"])
        coupons.insert(ask("WorldWar.getNewInfo", {{"key", key.number()}}, "data.res"));
    EXPECT_TRUE(coupons.contains("2:coin:84000;2:gold:180")) << "120 and 60000 for all, 60 and 24000 for the best";
}

TEST_F(PracticeNews, WhoSettlesIsWelcomedAndTheirDaysCount) {
    enter(10, 60);
    ask("WorldWar.getinfo", {}, "");
    EXPECT_EQ(ask("WorldWar.getNewsInfo", {}, "data.count"), "0") << "they live nowhere yet";
    ask("WorldWar.enter", {{"cityid", 3}}, "");
    EXPECT_EQ(ask("WorldWar.getinfo", {}, "data.login.days"), "1");
    EXPECT_EQ(at(last, "data.login.reward.0.state"), "1");
    const std::string key = ask("WorldWar.getNewsInfo", {}, "data.list.0");
    EXPECT_EQ(ask("WorldWar.getNewInfo", {{"key", key}}, "data.type"), "1");
    practice->pass(86400);
    EXPECT_EQ(ask("WorldWar.getinfo", {}, "data.login.days"), "2");
}

} // namespace
