// The golden sign: sign-in rewards, luxury sign-in rewards, and the wheel of wishes.
#include "PracticeTest.h"
#include "engine/sound/Sound.h"
#include "festivals/FestivalsHub.h"
#include "hub/HubTest.h"

namespace {

struct GoldSign : HubTest {
    void SetUp() override {
        makeScene(
            R"({"item_info": [{"id": "coin", "icon": "coin", "type": 7, "appraise": 2}, {"id": "gold", "icon": "gem", "type": 7, "appraise": 5}]})");
        enter(
            R"({"role_name":"艾琳","mod":"saber","level":28,"gold":500,"act_goldsign":124,"server_time":1716170400})");
        hub->festivals->showActGoldPanel();
        client.step();
    }
    void info(std::string_view more = "") {
        std::string wishes;
        for (int i = 1; i <= 10; ++i)
            wishes += (i > 1 ? "," : "") + std::string("{\"id\":") + std::to_string(100 + i) +
                      R"(,"res":"2:coin:5","done":0})";
        client.reply("ActGoldSign.getinfo",
            R"({"start_time":1716040800,"end_time":1717000000,"day":3,"kind":1,"wish_list":[)" + wishes +
                R"(],"sign":[{"day":1,"req":"2:gold:20","res":"2:coin:1","state":1},
            {"day":2,"req":"2:gold:20","res":"2:coin:1","state":4},{"day":3,"res":"2:coin:1","state":2}],"pro_sign":[1],
            "pro_gift":[{"id":1,"type":1,"num":0,"max":1,"req":"2:gold:60","res":"2:coin:1","state":1},
                {"id":2,"type":2,"num":1,"max":2,"res":"2:coin:1","state":0}])" +
                std::string(more) + "}");
    }
    bool told() { return client.shows("AwardGivePanel/title"); }
};

TEST_F(GoldSign, DaysAreClaimedOrPaidForAndTheirCarpetIsUnrolled) {
    info();
    EXPECT_EQ(client.text("signPanel/scrollView/#1/titleTxt"), "5月20日");
    EXPECT_TRUE(client.shows("signPanel/scrollView/#1/player")) << "the player stands on today's step";
    EXPECT_FALSE(client.shows("signPanel/scrollView/#1/step/carpet"));
    client.press("signPanel/scrollView/#1/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.sign {"day":3})");
    client.reply("ActGoldSign.sign");
    EXPECT_TRUE(client.shows("signPanel/scrollView/#1/step/carpet"));
    EXPECT_FALSE(client.shows("signPanel/scrollView/#1/getBtn"));
    client.step(1);
    EXPECT_TRUE(client.shows("signPanel/scrollView/#3/player")) << "a signed day goes down to the others";
    client.press("signPanel/scrollView/#1/signBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 20 钻石补签吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.sign {"day":1})");
}

TEST_F(GoldSign, TheCarpetIsSeenBeforeItsRewardAndThatBeforeANewLevel) {
    info();
    client.press("signPanel/scrollView/#1/getBtn");
    client.press("signPanel/scrollView/#1/getBtn");
    client.reply("ActGoldSign.sign", "{}", R"({"level":29,"give":"2:coin:1;2:gold:5"})");
    client.step(.7);
    EXPECT_FALSE(told());
    client.step(1);
    EXPECT_TRUE(told());
    client.press("AwardGivePanel/black");
    client.step(1);
    EXPECT_TRUE(client.shows("LevelUpPanel"));
}

TEST_F(GoldSign, TodaysLuxuryCountsForTheOtherGifts) {
    client.press("ActGoldPanel/tabBtn2");
    info();
    EXPECT_TRUE(client.shows("luxPanel/item1")) << "who has gone on stays there";
    EXPECT_EQ(Data->role->act_goldsign, 124 & ~12);
    client.press("luxPanel/item1/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.prosign {"day":3})");
    client.reply("ActGoldSign.prosign", R"({"day":3,"num":2})");
    EXPECT_FALSE(client.at("luxPanel/item1/getBtn").touchArea()->enabled);
    client.press("luxPanel/item2/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.progift {"id":2})");
}

TEST_F(GoldSign, AFlagRisesWithItsGoalAndPaysOnce) {
    info(R"(,"active":[{"id":1,"desc":"a","num":5,"max":5,"state":2},{"id":4,"desc":"b","num":2,"max":5,"state":0},
        {"id":9,"desc":"c","num":7,"max":5,"state":1,"res":"2:coin:1"}],"recharge":[{"id":3,"amount":30,"state":1}])");
    client.press("ActGoldPanel/tabBtn3");
    EXPECT_EQ(client.text("aimPanel/scrollView/#1/flag/nameTxt"), "c") << "what can be claimed comes first";
    EXPECT_EQ(client.text("aimPanel/scrollView/#1/flag/numTxt"), "5/5");
    EXPECT_EQ(client.text("aimPanel/scrollView/#3/flag/nameTxt"), "a");
    EXPECT_GT(client.at("aimPanel/scrollView/#1/flag").rest().y, client.at("aimPanel/scrollView/#2/flag").rest().y);
    client.press("aimPanel/scrollView/#1/flag/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.gift {"int":9})");
    client.reply("ActGoldSign.gift");
    EXPECT_EQ(client.text("aimPanel/scrollView/#3/flag/nameTxt"), "c") << "a claimed one goes behind the others";
    EXPECT_FALSE(client.at("aimPanel/scrollView/#3/flag/getBtn").touchArea()->enabled);

    client.press("ActGoldPanel/tabBtn4");
    client.press("payPanel/scrollView/#1/flag/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldSign.recharge {"int":3})");
}

TEST_F(GoldSign, WhatCanBeClaimedIsInSightWheneverItsTabOpens) {
    std::string aims = R"({"id":1,"state":1})";
    for (int i = 2; i <= 9; ++i)
        aims += ",{\"id\":" + std::to_string(i) + "}";
    info(",\"active\":[" + aims + "]");
    client.press("ActGoldPanel/tabBtn3");
    auto& list = *client.at("aimPanel/scrollView").get<List>();
    client.step();
    list.moveTo(99);
    EXPECT_EQ(list.offset, 99);
    client.press("ActGoldPanel/tabBtn4");
    client.press("ActGoldPanel/tabBtn3");
    EXPECT_EQ(list.offset, 0);
}

TEST_F(GoldSign, TheLightBrakesAndStopsWhereTheServerSays) {
    info();
    client.press("ActGoldPanel/tabBtn5");
    client.press("wishPanel/wishBtn"); // the first wish is free
    EXPECT_EQ(asked(), "ActGoldSign.wish");
    client.reply("ActGoldSign.wish", R"({"id":103,"num":1,"req":"2:gold:60"})");
    EXPECT_FALSE(client.at("wishPanel/wishBtn").touchArea()->enabled);
    // From the first niche to the ninth in 19 steps, then four slower ones. The last one ends when its niche is lit.
    const double brakes = 19 * .15, stops = brakes + .3 + .45 + .6 + .375;
    const std::string music = Process::current().sound().playing();
    EXPECT_NE(music, "");
    client.step(stops - .2);
    EXPECT_EQ(Process::current().sound().playing(), "") << "the music holds its breath, too";
    EXPECT_FALSE(client.shows("wishPanel/item3/getSign"));
    client.step(1.2);
    EXPECT_TRUE(client.shows("wishPanel/item3/getSign"));
    client.step(.6);
    EXPECT_FALSE(told()) << "everybody has seen it";
    EXPECT_EQ(Process::current().sound().playing(), music);
    client.press("wishPanel/wishBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 60 钻石许愿吗？");
}

TEST_F(GoldSign, WhoLeavesTheWheelIsToldAtOnce) {
    info();
    client.press("ActGoldPanel/tabBtn5");
    client.press("wishPanel/wishBtn");
    client.reply("ActGoldSign.wish", R"({"id":110,"num":10,"req":""})");
    client.step(1);
    client.press("ActGoldPanel/tabBtn1");
    client.step(.5);
    EXPECT_TRUE(told());
    client.press("AwardGivePanel/black");
    client.step(1);
    client.press("ActGoldPanel/tabBtn5");
    EXPECT_TRUE(client.shows("wishPanel/item10/getSign"));
    EXPECT_FALSE(client.at("wishPanel/wishBtn").touchArea()->enabled) << "the tenth wish was the last";
}

TEST_F(GoldSign, TheNextEventMayBeginWhileTheLightRuns) {
    info();
    client.press("ActGoldPanel/tabBtn5");
    client.press("wishPanel/wishBtn");
    client.reply("ActGoldSign.wish", R"({"id":103,"num":1,"req":"2:gold:60"})");
    client.reply("ActGoldSign.getinfo", R"({"start_time":1717000001,"end_time":1718000000,"wish_list":[{"id":103}]})");
    client.step(8);
    EXPECT_FALSE(client.shows("wishPanel/item3"));
    EXPECT_FALSE(client.shows("wishPanel/item1/getSign")) << "its wishes are new";

    info();
    client.press("wishPanel/wishBtn");
    client.reply("ActGoldSign.wish", R"({"id":103,"num":1,"req":"2:gold:60"})");
    client.reply("ActGoldSign.getinfo", R"({"start_time":1716040800,"end_time":1717000000})");
    client.step(8); // a server that errs has told no wishes
    EXPECT_FALSE(client.shows("wishPanel/item3"));
}

TEST_F(GoldSign, AWishForNoNicheIsLoggedAndTheWheelRests) {
    info(R"(,"wish_num":8)");
    client.press("ActGoldPanel/tabBtn5");
    client.press("wishPanel/wishBtn");
    client.reply("ActGoldSign.wish", R"({"id":7,"num":9,"req":""})");
    EXPECT_EQ(client.errors().size(), 1u);
    EXPECT_TRUE(client.at("wishPanel/wishBtn").touchArea()->enabled) << "one more is left";
}

struct GoldSignPractice : PracticeTest {};

TEST_F(GoldSignPractice, WishesGetDearerUpToTheTenth) {
    enter(2);
    for (const char* req : {"2:gold:60", "2:gold:80", "2:gold:100", "2:gold:120", "2:gold:140", ""})
        EXPECT_EQ(ask("ActGoldSign.wish", {}, "data.req"), req);
    expect({
        {"ActGoldSign.wish", {}, "error", "心愿都已经实现了"},
        {"ActGoldSign.sign", {{"day", 6}}, "error", ""},
        {"ActGoldSign.sign", {{"day", 7}}, "error", "这一天现在不能签到"},
        {"ActGoldSign.prosign", {{"day", 6}}, "data.num", "4"},
        {"ActGoldSign.gift", {{"int", 1}}, "error", ""},
        {"ActGoldSign.gift", {{"int", 1}}, "error", "现在不能领取"},
        {"ActGoldSign.exchange", {{"id", 2}}, "data.num", "4"},
    });
}

} // namespace
