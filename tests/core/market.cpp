// The shared pieces at work in one panel.
#include "MarketPanel.h"
#include "TestClient.h"
#include "engine/flow/Audit.h"
#include <gtest/gtest.h>

namespace {

constexpr const char* offers = R"({"list": [{"id": 3, "name": "面包", "res": "3:bread:5", "price": 20},
                                           {"id": 4, "name": "礼包", "res": "3:bread:1;2:gold:90;3:bread:2;3:bread:3;3:bread:4", "price": 60}],
                                  "end_time": 1716170410, "free": 1})";

TEST(Market, ListsSellsAndRefreshes) {
    TestClient client;
    client.process.texts = [others = client.process.texts](std::string_view key) {
        std::string text = marketText(key);
        return text.empty() ? others(key) : text;
    };
    client.design(
        R"({"item_info": [{"id": "bread", "icon": "bread", "appraise": 3}, {"id": "gold", "icon": "gem", "appraise": 5}],
                      "scout_refresh_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:25"}]})");
    auto asked = [&] { return client.sent().back().text(); };
    auto& market = client.make<MarketPanel>("MarketPanel");
    EXPECT_EQ(asked(), "Market.getinfo");
    client.reply("Market.getinfo", offers);
    EXPECT_EQ(client.text("MarketPanel/list/#2/nameTxt"), "礼包");
    EXPECT_EQ(client.text("MarketPanel/cdTxt"), "下一批货物 00:00:10");
    for (auto [w, h] : {std::pair(640, 1136), {900, 1136}}) {
        client.process.fitCanvas(w, h);
        client.process.arrange();
        for (auto& fault : audit(market.node()))
            ADD_FAILURE() << fault;
    }

    client.press("MarketPanel/list/#2/buyBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "花费 60 钻石购买礼包？");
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
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "花费 25 钻石刷新？");
    client.press("DiamondsDialogManager/cancelBtn");
    size_t before = client.sent().size();
    client.step(12);
    EXPECT_EQ(client.sent().size(), before + 1); // the offers are over
    EXPECT_EQ(asked(), "Market.getinfo");
}

} // namespace
