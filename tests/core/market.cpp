// Tests the example panel together with the shared pieces in it.
#include "MarketHub.h"
#include "core/panels/PanelList.h"
#include "engine/flow/Audit.h"
#include "hub/HubTest.h"

namespace {

constexpr const char* offers = R"({"list": [{"id": 3, "name": "面包", "res": "3:bread:5", "price": 20},
                                           {"id": 4, "name": "礼包", "res": "3:bread:1;2:gold:90;3:bread:2;3:bread:3;3:bread:4", "price": 60}],
                                  "end_time": 1716170410, "free": 1})";

struct MarketTest : HubTest {
    MarketHub* market = nullptr;
    void SetUp() override {
        makeScene();
        hub->take(market);
        client.addTexts("tests/core/market.txt");
        design(
            R"({"item_info": [{"id": "bread", "icon": "bread", "appraise": 3}, {"id": "gold", "icon": "gem", "appraise": 5}],
                "scout_refresh_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:25"}]})");
        enter(R"({"level": 28, "gold": 900})");
    }
};

TEST_F(MarketTest, ListsSellsAndRefreshes) {
    PanelList all;
    market->panels(all);
    all.rows().front().open();
    EXPECT_EQ(asked(), "Market.getinfo");
    client.press("MarketPanel/flushBtn");
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "it may be free: nobody knows yet";
    client.reply("Market.getinfo", offers);
    EXPECT_EQ(client.text("MarketPanel/title"), "商队");
    EXPECT_EQ(client.says("MarketPanel/list"), "面包 · 购买 · 20 · x5 · 礼包 · 购买 · 60 · x1 · x90 · x2 · x3 · x4");
    EXPECT_TRUE(client.text("MarketPanel/cdTxt").starts_with("下一批货物 00:00:"));
    for (auto [w, h] : {std::pair(640, 1136), {900, 1136}}) {
        client.process.fitCanvas(w, h);
        client.process.arrange();
        for (auto& fault : audit(*market->marketPanel.node()))
            ADD_FAILURE() << fault;
    }

    client.press("MarketPanel/list/#2/buyBtn");
    client.reply("Market.getinfo", R"({"list": []})");
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "the offer is gone";
    client.reply("Market.getinfo", offers);
    client.press("MarketPanel/list/#2/buyBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 60 钻石购买礼包吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Market.buy {"id":4})");
    EXPECT_TRUE(client.toasts().empty());
    client.reply("Market.buy", "{}", R"({"gold": 12})");
    EXPECT_EQ(client.toasts().back(), "获得 礼包");
    EXPECT_FALSE(client.at("MarketPanel/list/#2/buyBtn").touchArea()->enabled);

    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(asked(), "Market.flush");
    client.reply("Market.flush", R"({"list": [], "end_time": 1716170410, "flush_num": 4})");
    EXPECT_FALSE(client.shows("MarketPanel/flushSign"));
    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 25 钻石刷新吗？");
    client.press("DiamondsDialogManager/cancelBtn");
    EXPECT_EQ(sent("Market.getinfo"), 1);
    client.step(12);
    EXPECT_EQ(sent("Market.getinfo"), 2) << "the offers are over";

    client.press("MarketPanel/closeBtn");
    client.step();
    EXPECT_FALSE(market->marketPanel.loaded());
}

TEST_F(MarketTest, OpenedAgainItDoesNotWaitForTheLostAnswer) {
    market->showMarketPanel();
    client.press("MarketPanel/closeBtn");
    client.step();
    market->showMarketPanel();
    EXPECT_EQ(sent("Market.getinfo"), 1);
    client.step(11);
    client.reply("Market.news"); // the connection still works
    client.step(10);
    EXPECT_EQ(sent("Market.getinfo"), 2);
}

// After 20 seconds the request counts as lost, but the server may have taken the diamonds.
TEST_F(MarketTest, AfterALostAnswerItAsksHowThingsStand) {
    market->showMarketPanel();
    client.reply("Market.getinfo", R"({"list": [], "end_time": 1916170410, "free": 1})");
    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(asked(), "Market.flush");
    client.step(11);
    client.reply("Market.news"); // the connection still works
    client.step(10);
    EXPECT_EQ(sent("Role.loginr"), 1);
    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(sent("Market.flush"), 1) << "what it would cost now is not known";
    client.reply("Role.loginr");
    EXPECT_EQ(sent("Market.getinfo"), 2);
    client.press("MarketPanel/flushBtn");
    client.reply("Role.getInfo", R"({"nothing":{}})");
    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(sent("Market.flush"), 1);
    client.reply("Market.getinfo", R"({"list": [], "end_time": 1716170410, "flush_num": 1})");
    client.press("MarketPanel/flushBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 25 钻石刷新吗？");
}

} // namespace
