// The automatic war, the plunder, and the rewards for ranks and cities.
#include "PracticeTest.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "factionwar/loot/LeagueWarLandAwardItem.h"
#include "factionwar/loot/LeagueWarScorePanel.h"
#include "factionwar/loot/WarHangPanel.h"
#include "hub/HubTest.h"

namespace {

struct Loot : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "league_war_bonus_max", "value": "50"},
                {"name": "league_war_auto_period", "value": "60"},
                {"name": "league_war_balance_time", "value": "13:00,20:30"}],
            "league_war_bonus_pay": [{"num": 1, "req": "2:gold:20", "bonus_rate": 105},
                {"num": 2, "req": "2:gold:40", "bonus_rate": 120},
                {"num": 3, "req": "2:gold:100", "bonus_rate": 150}],
            "league_war_cd_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:20"},
                {"num": 3, "req": "2:gold:99"}],
            "league_war_rank_reward": [{"start_rank": 4, "end_rank": 10, "res": "2:coin:4"},
                {"start_rank": 2, "end_rank": 2, "res": "2:coin:2"},
                {"start_rank": 1, "end_rank": 1, "res": "2:coin:1"}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7},
                {"id": "gold", "name": "钻石", "icon": "gem", "type": 7}]})");
        enter(
            R"({"role_name":"艾琳","level":50,"uid":"me","league_id":1,"mod":"tobi","gold":500,"league_auto":1,"server_time":1000})");
    }
    LeagueWarData& war() { return Data->of<LeagueWarData>(); }
    std::string at(const std::string& path) { return client.text(path); }
};

// --- the automatic war ---

TEST_F(Loot, AStepOfTheBonusSaysWhatItCosts) {
    auto& panel = client.make<WarHangPanel>("WarHangPanel");
    struct Case {
        int bought;
        const char *bonus, *price;
        bool open;
    };
    for (auto [bought, bonus, price, open] : {Case{0, "0%", "20", true}, {2, "20%", "100", true},
             {3, "50%", "100", false}, {9, "50%", "100", false}, {1, "5%", "40", true}}) {
        SCOPED_TRACE(bought);
        client.reply("League.getAutoinfo", R"({"auto": 0, "auto_res": "", "paynum": )" + std::to_string(bought) + "}");
        EXPECT_EQ(at("thumbTxt"), bonus);
        EXPECT_TRUE(at("addPayBtn/goldTxt").ends_with(price)) << at("addPayBtn/goldTxt");
        EXPECT_EQ(panel.addPayBtn->enabled, open);
    }
    client.step();
    client.press("addPayBtn");
    EXPECT_EQ(at("DiamondsDialogManager/context"), "确定花费 40 钻石提高收获加成吗？");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("League.addpay");
    EXPECT_EQ(war().paynum, 2);
    EXPECT_EQ(at("thumbTxt"), "20%");
}

TEST_F(Loot, WhatWaitsStaysUntilItIsCollected) {
    auto& panel = client.make<WarHangPanel>("WarHangPanel");
    client.reply("League.getAutoinfo", R"({"num": 91, "paynum": 2, "auto": 1, "auto_num": 7, "auto_res": "2:coin:5"})");
    client.step();
    EXPECT_EQ(client.numbers("WarHangPanel"), "91 5 20% 100 60 7 20% 20% 50%");
    EXPECT_TRUE(panel.hangSp->active());
    client.press("stopBtn");
    client.refuse("League.getAutoWarReward", "no");
    client.reply("League.stopAutoWar");
    client.step();
    EXPECT_FALSE(panel.hangSp->active());
    EXPECT_EQ(war().auto_, 0);
    EXPECT_EQ(war().hangInfo->auto_res, "2:coin:5");
    EXPECT_EQ(Data->role->league_auto, 1);
    client.press("getBtn");
    client.reply("League.getAutoWarReward");
    EXPECT_TRUE(client.shows("nullRewardTxt"));
    EXPECT_FALSE(panel.getBtn->enabled);
    EXPECT_EQ(Data->role->league_auto, 0);
}

// --- the plunder ---

struct Plunder : Loot {
    LeagueWarScorePanel* panel = nullptr;
    void open(const std::string& more = "") {
        panel = &client.make<LeagueWarScorePanel>("LeagueWarScorePanel");
        std::string list;
        for (int i = 1; i <= 40; ++i)
            list += (i > 1 ? "," : "") +
                    (R"({"uid": "p)" + std::to_string(i) + R"(", "role_name": "甲", "mod": "tobi", "rank": )") +
                    std::to_string(i) + R"(, "score": 100, "league_id": )" + (i == 2 ? "1" : "2") + "}";
        client.reply("League.getScoreInfo",
            R"({"score": 50, "rank": 41, "logs": ["旧"], "list": [)" + list + "]" + more + "}");
        client.step(.5);
    }
    std::string log() { // lines from top to bottom
        std::string all;
        for (int i = 0; i < panel->hisTxt->Length(); ++i)
            if (auto* row = panel->hisTxt->row(i)) all += row->showTxt->text();
        return all;
    }
};

TEST_F(Plunder, AGrabChangesTheNumbersOnly) {
    open();
    EXPECT_FALSE(panel->list->row(1)->openBtn->enabled) << "of the player's own faction";
    panel->list->moveTo(120);
    client.step();
    client.say(R"({"c": "League", "m": "grablog", "data": {"msg": "A"}})");
    client.say(R"({"c": "League", "m": "grablog", "data": {"msg": "B"}})");
    EXPECT_EQ(log(), "BA旧");
    panel->list->row(3)->openBtn->tap();
    EXPECT_EQ(asked(), R"(League.grab {"uid":"p4"})");
    client.say(R"({"c": "League", "m": "updateScore", "data": {"uid": "p4", "score": 70, "rank": 9, "cd": )" +
               std::to_string(Data->role->now() + 30) + "}}");
    client.reply("League.grab", R"({"cd": 1060, "rank": 40, "score": 80, "point": 30})");
    client.step(2);
    EXPECT_EQ(client.toasts().back(), "拿到 30 积分");
    EXPECT_EQ(panel->list->offset, 120);
    EXPECT_EQ(panel->list->row(3)->valueTxt->text(), "积分 70");
    EXPECT_EQ(panel->list->row(3)->btnTxt->text(), "00:28") << "others have to wait, too";
    EXPECT_EQ(panel->scoreTxt->text(), "80");
    EXPECT_EQ(war().cd, 1060) << "on the battlefield, too";
    EXPECT_EQ(log(), "BA旧");
    EXPECT_FALSE(panel->list->row(3)->light->node().active());
    client.step(30);
    EXPECT_TRUE(panel->list->row(3)->light->node().active()) << "the next one can try";
    panel->list->used = true;
    client.reply("League.getScoreInfo", R"({"list": [{"uid": "p4", "score": 9}, {"uid": "p1"}]})");
    client.step();
    EXPECT_EQ(panel->list->row(0)->valueTxt->text(), "积分 9") << "a new ranking has a new order";
}

TEST_F(Plunder, NobodySaysThatTheRoadIsEmptyBeforeTheAnswer) {
    client.make<LeagueWarScorePanel>("LeagueWarScorePanel");
    auto seen = [&] { return client.at("LeagueWarScorePanel/list/~none").fade; };
    client.step(2);
    EXPECT_EQ(seen(), 0);
    client.reply("League.getScoreInfo", R"({"list": []})");
    client.step(1);
    EXPECT_EQ(seen(), 1);
}

TEST_F(Plunder, TheCooldownIsBoughtOffAtThePriceThatWasShown) {
    const int end = Data->role->now() + 60;
    open(R"(, "clear": 7, "cd": )" + std::to_string(end));
    war().cd = end;
    client.press("cd/cdBtn");
    EXPECT_EQ(at("DiamondsDialogManager/context"), "第8次清除冷却，确定花费 20 钻石吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), "League.clear");
    client.reply("League.clear", R"({"clear": 8})");
    client.step();
    EXPECT_FALSE(client.shows("cd/cdBtn"));
    EXPECT_EQ(war().cd, 0);
    panel->setActive(false);
    EXPECT_EQ(asked(), "League.leaveScore");
}

// --- awards ---

TEST_F(Loot, TheOwnPlaceIsLit) {
    auto& panel = client.make<LeagueWarAwardPanel>("LeagueWarAwardPanel");
    const std::pair<int, const char*> places[] = {{1, "1* 2 4-10 "}, {3, "1 2 4-10 "}, {4, "1 2 4-10* "},
        {10, "1 2 4-10* "}, {11, "1 2 4-10 "}};
    for (auto& [rank, lit] : places) {
        war().rank = rank;
        panel.show();
        std::string all;
        for (auto* group : panel.list->groups())
            all += group->rankTxt->text() + (group->own() ? "* " : " ");
        EXPECT_EQ(all, lit);
        EXPECT_EQ(client.numbers("LeagueWarAwardPanel/rankTxt"), std::to_string(rank));
    }
}

TEST_F(Loot, ACityIsPaidForFromItsHourOn) {
    war().landAward = LeagueWarData::CityInfoData{.award_1 = 1, .award_2 = 1};
    constexpr int oneOClock = 13 * 3600;
    for (int late : {-1, 0}) {
        war().today_time = int(Data->role->now()) - oneOClock - late;
        EXPECT_EQ(CityAward::of(1, 1).time == tr("CityAward.before", 1), late < 0);
        EXPECT_EQ(CityAward::of(2, 1).time, tr("CityAward.before", 2));
    }
}

TEST_F(Loot, TwoClaimsOfCitiesAreBothHeard) {
    war().landAward = LeagueWarData::CityInfoData{.award_1 = 1, .award_2 = 1};
    LeagueWarLandAwardItem* item[2];
    for (int i : {0, 1}) {
        item[i] = &client.make<LeagueWarLandAwardItem>("item" + std::to_string(i + 1));
        item[i]->nowType = i + 1;
        item[i]->show("13:00", "2:coin:5", true, false);
        item[i]->getBtn->tap();
    }
    EXPECT_EQ(item[0]->getBtn->state(), ClaimButton::Open) << "before the answer";
    client.refuse("League.cityAward", "no");
    client.reply("League.cityAward");
    EXPECT_EQ(sent("League.cityAward"), 2);
    EXPECT_EQ(item[0]->getBtn->state(), ClaimButton::Open);
    EXPECT_EQ(item[1]->getBtn->state(), ClaimButton::Claimed);
    EXPECT_EQ(war().landAward->get_1, 0);
    EXPECT_EQ(war().landAward->get_2, 1);

    item[0]->getBtn->tap();
    item[0]->show("13:00", "2:coin:5", false, false); // another faction's reward
    client.reply("League.cityAward");
    EXPECT_EQ(item[0]->getBtn->state(), ClaimButton::NotYet);
    EXPECT_EQ(war().landAward->get_1, 1);
}

// --- the practice side ---

struct PracticeLoot : PracticeTest {};

TEST_F(PracticeLoot, WhoLooksOnGetsTheWholeBonus) {
    enter(9);
    ask("League.getAutoWarReward", {}, "");
    ask("League.startAutoWar", {}, "");
    for (int fights = 0; fights < 10; ++fights) {
        practice->pass(60);
        ask("League.getAutoinfo", {}, "");
    }
    EXPECT_EQ(at(last, "data.auto_res"), "2:coin:26400;2:league_medal:11");
}

TEST_F(PracticeLoot, RemembersWhatWasTaken) {
    enter(9);
    expect({
        {"League.getAutoinfo", {}, "data.auto_num", "0"},
        {"League.getAutoWarReward", {}, "error", ""},
        {"League.startAutoWar", {}, "error", ""},
    });
    practice->pass(65);
    expect({
        {"Role.getInfo", {}, "error", ""},
        {"League.getWarInfo", {}, "data.auto_res", "1"},
        {"League.getAutoinfo", {}, "data.auto_num", "1"},
        {"League.getAutoWarReward", {}, "change.league_auto", "0"},
        {"League.getAutoinfo", {}, "data.auto_res", ""},
        {"League.stopAutoWar", {}, "error", ""},
        {"League.getScoreInfo", {}, "data.rank", "5"},
        {"League.grab", {{"uid", "101902"}}, "error", "不能拿自己人的积分"},
        {"League.grab", {{"uid", "105003"}}, "error", ""},
        {"League.grab", {{"uid", "105230"}}, "error", "先歇一会儿，冷却还没有结束"},
        {"League.clear", {}, "data.clear", "1"},
        {"League.grab", {{"uid", "105003"}}, "error", "刚有人来过，先去找别人吧"},
        {"League.grab", {{"uid", "105230"}}, "error", ""},
    });
}

} // namespace
