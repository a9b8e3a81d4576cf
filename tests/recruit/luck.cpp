// The lucky cards: vouchers and payments, the result, other players' wishes, and exploring.
#include "PracticeTest.h"
#include "core/publisher/GameManager.h"
#include "hub/HubTest.h"
#include "items/BagData.h"
#include "recruit/LuckCardPanel.h"
#include "recruit/RecruitHub.h"

namespace {

struct LuckCards : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "act_luck_card_level", "value": "20"}, {"name": "act_luck_card_daily_limit", "value": "100"},
                {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
            "pay_info": [{"id": 12, "name": "签", "price": 6}, {"id": 13, "name": "签", "price": 12}],
            "act_luck_card_bonus": [{"id": 1, "num": 100, "res": "2:gold:50"}, {"id": 2, "num": 200, "res": "2:gold:50"}, {"id": 3, "num": 201, "res": "2:gold:50"}],
            "item_info": [{"id": "voucher", "icon": "coin", "type": 5}, {"id": "luck_ticket", "icon": "coin", "type": 5}, {"id": "gold", "icon": "gem", "type": 7}]})");
        enter(R"({"role_name":"艾琳","level":28,"quality":4,"gold":500,"server_time":1716170400})");
        Data->bag->initData(JsonValue(boost::json::parse(
            R"({"max":50,"list":{"1":{"id":1,"sysid":"voucher","num":1},"2":{"id":2,"sysid":"luck_ticket","num":9}}})")));
        hub->recruit->showLuckCardPanel();
    }
    void info(std::string_view more = "") {
        client.reply("LuckCard.getinfo",
            R"({"req":"3:voucher:1","id":7,"pay_id":12,"res":"2:gold:60","count":200)" + std::string(more) + "}");
    }
    void drawn(std::string_view more, std::string_view change = "") {
        client.reply("LuckCard.notify",
            R"({"type":1,"level":3,"res":"2:gold:60;2:gold:120","id":8)" + std::string(more) + "}", change);
    }
    long payments() {
        return std::ranges::count_if(client.hostCalls, [](auto& call) { return call[0] == "doPay"; });
    }
};

TEST_F(LuckCards, AreDrawnWithAVoucherOrPaidOnce) {
    EXPECT_FALSE(client.at("LuckCardPanel/choseBtn").touchArea()->enabled) << "nothing is known yet";
    info();
    EXPECT_EQ(client.text("LuckCardPanel/choseBtn/drawTxt"), "领取");
    EXPECT_EQ(client.numbers("LuckCardPanel"), "1 1.5 2 3 10 200/500 100 200 201 60 6 1 9 6");
    EXPECT_TRUE(client.shows("LuckCardPanel/packageTick2")) << "200 of 200";
    EXPECT_FALSE(client.shows("LuckCardPanel/packageTick3")) << "200 of 201";
    client.press("LuckCardPanel/choseBtn");
    EXPECT_EQ(asked(), R"(LuckCard.start {"id":7})");
    client.reply("LuckCard.start");
    drawn(R"(,"pay_id":13,"next_res":"2:gold:120","count":250)", R"({"items":{"delete":[1]}})");
    EXPECT_EQ(client.text("LuckCardPanel/choseBtn/drawTxt"), "抽1签");
    EXPECT_EQ(client.text("LuckCardPanel/priceTxt"), "12元");
    EXPECT_EQ(client.numbers("LuckCardPanel"), "1 1.5 2 3 10 250/500 100 200 201 120 1 120 9 12");
    EXPECT_EQ(client.text("LuckCardPanel/log/line1"), "艾琳 第一签抽到 中吉，得 120 钻石");
    EXPECT_FALSE(client.shows("cardPanel/BG"));
    client.step(1.5);
    EXPECT_EQ(client.text("cardPanel/BG/jiTxt"), "中吉");

    client.press("cardPanel/BG/otherJi/againBtn");
    EXPECT_EQ(payments(), 1);
    client.press("LuckCardPanel/choseBtn");
    EXPECT_EQ(payments(), 1) << "one payment is open";
    client.step(1);
    drawn(R"(,"pay_id":0,"count":350)");
    EXPECT_TRUE(client.shows("LuckCardPanel/endSign"));
    EXPECT_FALSE(client.shows("LuckCardPanel/choseBtn"));
    EXPECT_FALSE(Manager->paying());
}

TEST_F(LuckCards, TheCardOffersTheNextOneForAVoucherToo) {
    info();
    drawn(R"(,"req":"3:voucher:1","pay_id":13,"next_res":"2:gold:120")");
    client.step(1.5);
    EXPECT_EQ(client.text("cardPanel/BG/otherJi/nextTxt"), "下一签 用12元券，得 120 钻石起");
}

TEST_F(LuckCards, AResultCountsAlsoWithoutItsWindowOrBeforeTheState) {
    drawn(R"(,"pay_id":13)");
    client.step(1.5);
    EXPECT_TRUE(client.shows("cardPanel/BG"));
    hub->showIndexPanel();
    Manager->pay(6, "签");
    drawn(R"(,"pay_id":13)");
    EXPECT_FALSE(Manager->paying());

    hub->recruit->showLuckCardPanel();
    info(R"(,"pay_id":99,"req":"")"); // no such row in pay_info
    EXPECT_FALSE(client.at("LuckCardPanel/choseBtn").touchArea()->enabled);
}

TEST_F(LuckCards, WishesSwayWhateverIsWritten) {
    std::string wishes = R"(,"wish":[{"type":9,"role_name":"[FF0000]","text":")";
    for (int i = 0; i < 10000; ++i)
        wishes += "长";
    wishes += R"("},{"type":2,"role_name":"小满","text":"[b]😀"})";
    for (int i = 0; i < 20; ++i)
        wishes += R"(,{"text":"x"})";
    info(wishes + "]");
    client.step(8);
    EXPECT_LT(client.at("LuckCardPanel/wishItem1/contentTxt").get<Label>()->cut.size(), 30u * 3) << "as has room";
    EXPECT_EQ(client.text("LuckCardPanel/wishItem2/contentTxt"), "[b]😀");
    drawn(R"(,"level":1,"pay_id":13)");
    info(wishes + "]"); // a reply as after a reconnection: the card is shown all the same
    client.step(1.5);
    client.press("cardPanel/BG/bigJi/checkBox3");
    client.press("cardPanel/BG/bigJi/writeBtn");
    EXPECT_EQ(asked(), "LuckCard.getinfo") << "an empty wish";
    client.at("cardPanel/BG/bigJi/wishTxt").get<Input>()->set("天亮");
    client.press("cardPanel/BG/bigJi/writeBtn");
    EXPECT_EQ(asked(), R"(LuckCard.wish {"type":3,"text":"天亮"})");
    client.reply("LuckCard.wish", R"({"type":3,"text":"天亮"})");
    client.step(1);
    EXPECT_FALSE(client.shows("cardPanel/BG"));
    EXPECT_EQ(client.text("LuckCardPanel/wishItem1/contentTxt"), "天亮");
    EXPECT_EQ(Data->of<LuckCardData>().state->wish.size(), 22u);
}

TEST_F(LuckCards, ExploringTakesTicketsOrAsks) {
    info();
    for (int level : {19, 20}) {
        Data->role->level = level;
        client.press("LuckCardPanel/exploreBtn");
        EXPECT_EQ(sent("LuckCard.shop"), level == 20);
    }
    client.reply("LuckCard.shop", R"({"num":3,"req_1":"2:gold:20","req_2":"2:gold:180"})");
    client.step(1);
    EXPECT_EQ(client.numbers("explorePanel/BG/tenBtn"), "10 180");
    client.press("explorePanel/BG/tenBtn"); // nine tickets are not enough
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "探索券不足，确定花费 180 钻石探索吗？");
    client.press("DiamondsDialogManager/cancelBtn");
    client.press("explorePanel/BG/onceBtn");
    EXPECT_EQ(asked(), R"(LuckCard.search {"type":1})");
    client.reply("LuckCard.search", R"({"type":1,"reslist":["3:luck_ticket:2"]})",
        R"({"items":{"update":{"2":{"id":2,"sysid":"luck_ticket","num":10}}}})");
    EXPECT_EQ(asked(), "LuckCard.shop");
    client.reply("LuckCard.shop", R"({"num":4,"req_1":"2:gold:20","req_2":"2:gold:180"})");
    client.step(1);
    EXPECT_TRUE(client.shows("awardPanel/Grid/ItemBox1"));
    EXPECT_EQ(client.text("explorePanel/BG/descTxt3"), "今天 4/100 次");
    EXPECT_EQ(client.numbers("explorePanel/BG/tenBtn"), "10 10") << "just enough tickets";
    client.press("awardPanel/black");
    client.step(1);
    client.press("explorePanel/BG/tenBtn");
    EXPECT_EQ(asked(), R"(LuckCard.search {"type":2})");
}

TEST_F(LuckCards, WhatWasFoundIsShownAlsoIfTheMapWasClosedMeanwhile) {
    constexpr auto prices = R"({"num":3,"req_1":"2:gold:20","req_2":"2:gold:180"})";
    info();
    for (auto [later, again] : {std::pair(.1, false), {1, false}, {1, true}}) { // again: and is being opened anew
        client.press("LuckCardPanel/exploreBtn");
        client.reply("LuckCard.shop", prices);
        client.step(1);
        client.press("explorePanel/BG/onceBtn");
        client.press("explorePanel/BG/closeBtn");
        client.step(later);
        if (again) client.press("LuckCardPanel/exploreBtn");
        client.reply("LuckCard.search", R"({"type":1,"reslist":["3:luck_ticket:2"]})");
        client.reply("LuckCard.shop", prices);
        client.step(1);
        EXPECT_TRUE(client.shows("awardPanel/Grid/ItemBox1")) << later << again;
        EXPECT_EQ(client.at("explorePanel/BG").scale.x, 1) << later << again;
        client.press("awardPanel/black");
        client.step(1);
        client.press("explorePanel/BG/closeBtn");
        client.step(1);
    }
    client.press("LuckCardPanel/exploreBtn");
    client.reply("LuckCard.shop", prices);
    client.step(1);
    info(); // as after a reconnection: the new prices come while the map is closing
    client.press("explorePanel/BG/closeBtn");
    client.step(.1);
    client.reply("LuckCard.shop", prices);
    client.step(1);
    EXPECT_FALSE(client.shows("explorePanel/BG"));
}

struct LuckPractice : PracticeTest {};

TEST_F(LuckPractice, ThreeCardsADay) {
    enter(9, 1, 3);
    visitor->ask("LuckCard.start", {{"id", 1}});
    practice->pass(1);
    JsonValue first = visitor->hear("LuckCard.notify");
    EXPECT_EQ(Json(first)["data"]["pay_id"].number(), 13);
    EXPECT_GT(Json(first)["change"]["gold"].number(), 8800);
    auto host = practice->host();
    for (int pay : {13, 14}) {
        host->call("doPay", {"12", "签", "9", "晨", "lin", "60", std::to_string(pay)});
        practice->pass(1);
        JsonValue next = visitor->hear("LuckCard.notify");
        EXPECT_EQ(Json(next)["data"]["pay_id"].number(), pay == 13 ? 14 : 0);
    }
}

TEST_F(LuckPractice, ADayOfExploringBringsWhomTheMapPromises) {
    enter(9, 1, 3);
    JsonValue last;
    for (int left = 100 - 12; left > 0; left -= left >= 10 ? 10 : 1)
        last = visitor->ask("LuckCard.search", {{"type", left >= 10 ? 2 : 1}});
    EXPECT_EQ(Json(last)["data"]["reslist"][0].text(), "3:hero_1046:1");
    last = visitor->ask("LuckCard.search", {{"type", 1}}); // refused
    EXPECT_EQ(Json(last)["data"]["reslist"].size(), 0);
}

TEST_F(LuckCards, EachWishFitsOnItsPaper) {
    const char* wishes[] = {"新年快乐，祝大家身体健康", "明天，一起去看海上的日出",
        "希望今年自己和朋友们平安度过每一天吧", "天晴，风暖，人平安。愿灯火长明到天亮"};
    std::string all;
    for (auto* wish : wishes)
        all += (all.empty() ? "" : ",") + std::string(R"({"type":1,"role_name":"晨","text":")") + wish + "\"}";
    info(R"(,"wish":[)" + all + "]");
    client.process.arrange();
    for (int i = 1; i <= 4; ++i) {
        auto& text = *client.at("LuckCardPanel/wishItem" + std::to_string(i) + "/contentTxt").get<Label>();
        EXPECT_FALSE(text.abridged()) << text.cut;
    }
}

} // namespace
