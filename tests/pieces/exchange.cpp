// Rows of shops.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "engine/widgets/Touches.h"
#include "pieces/rows/ExchangeList.h"
#include <gtest/gtest.h>

namespace {

struct ShopPanel : BaseBehaviour {
    Field<ExchangeList> list{this, "list"};
    int heard = 0;
};

struct Exchanges : testing::Test {
    TestClient client;
    ShopPanel* panel = nullptr;
    void SetUp() override {
        client.design(R"({"item_info": [{"id": "friendship", "name": "友情点"}, {"id": "medal", "name": "勋章"},
                                        {"id": "gold", "name": "钻石"}, {"id": "bread", "name": "面包"},
                                        {"id": "hero_1", "name": "米拉", "type": 4}]})");
        panel = &client.make<ShopPanel>("ShopPanel");
        role().friendship = 260;
        role().level = 20;
    }
    RoleData& role() { return *panel->Data->role; }
    std::string button() { return client.text("ShopPanel/list/#1/exchangeBtn/stateTxt"); }
    static Exchange bread(std::string price, int taken = 0, int limit = 0) {
        return {.goods = "3:bread:2",
            .price = std::move(price),
            .taken = taken,
            .limit = limit,
            .take = {Services::CMD.Arena_exchange, {{"id", 7}}}};
    }
};

TEST_F(Exchanges, SayWhyAThingCannotBeHad) {
    struct Case {
        Exchange offer;
        std::string caption, told; // message after a tap; empty: the exchange is made
    };
    Exchange sold = bread("2:friendship:200"), closed = sold, open = sold, today = bread("2:gold:200", 3, 3);
    sold.sold = true;
    today.daily = true;
    closed.level = 21;
    open.level = 20;
    for (auto& c : {Case{bread("2:friendship:260"), "兑换", ""}, {bread("2:friendship:500"), "兑换", "还差 240 友情点"},
             {bread("2:friendship:261;3:medal:5"), "兑换", "还差 1 友情点、5 勋章"},
             {bread("2:friendship:500", 3, 3), "已兑换", "已经换完了"}, {sold, "已兑换", "已经换完了"},
             {today, "已买完", "今天已经买完了"}, {closed, "21级", "21级开放"}, {open, "兑换", ""}}) {
        const size_t sent = client.sent().size(), toasts = client.toasts().size();
        panel->list->fill({c.offer});
        EXPECT_EQ(button(), c.caption) << c.told;
        client.step(1);
        const Vec2 at = client.at("ShopPanel/list/#1/exchangeBtn").onCanvas();
        client.process.touches().press(at); // the button may be disabled
        client.process.touches().release(at);
        client.step(4); // until it can be read no more
        EXPECT_EQ(client.toasts().size() > toasts ? client.toasts().back() : "", c.told);
        EXPECT_EQ(client.sent().size() > sent, c.told.empty()) << c.told;
        client.reply("Arena.exchange");
    }
}

TEST_F(Exchanges, HaveUpToThreePrices) {
    panel->list->fill({bread("2:friendship:261;3:medal:5;2:gold:7", 1, 4)});
    EXPECT_EQ(client.numbers("ShopPanel/list"), "260/261 0/5 0/7 3/4 2");
}

TEST_F(Exchanges, AreMarkedWhenTheyAreCheaper) {
    for (auto [discount, marked] : {std::pair(0, false), {1, true}, {9, true}, {10, false}}) {
        Exchange offer = bread("2:friendship:10");
        offer.discount = discount;
        panel->list->fill({offer});
        EXPECT_EQ(client.shows("ShopPanel/list/#1/itemBox/discountSign"), marked) << discount;
    }
}

TEST_F(Exchanges, FollowWhatThePlayerHas) {
    panel->list->fill({bread("2:friendship:500")});
    EXPECT_EQ(client.text("ShopPanel/list/#1/priceTxt1").substr(5), "260/500");
    role().friendship = 600; // changes while the list is visible
    client.step(1);
    EXPECT_EQ(client.text("ShopPanel/list/#1/priceTxt1").substr(5), "500");
    client.press("ShopPanel/list/#1/exchangeBtn");
    EXPECT_EQ(client.sent().back().text(), R"(Arena.exchange {"id":7})");
    panel->list->fill({bread("2:gold:5")});
    EXPECT_EQ(button(), "充值") << "diamonds can be bought";
}

TEST_F(Exchanges, AreCountedOnceTheServerHasAgreed) {
    Exchange offer = bread("2:friendship:10", 1, 3);
    offer.asks = DiamondsTip::ActGoldSignExchange;
    offer.take.then = {panel, [this](const Message&) { ++panel->heard; }};
    panel->list->fill({offer});
    auto left = [this] { return client.text("ShopPanel/list/#1/leftTxt"); };
    client.press("ShopPanel/list/#1/exchangeBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 10 友情点换取面包 x2吗？");
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(left(), "还能换 2/3");
    client.refuse("Arena.exchange", "no");
    EXPECT_EQ(left(), "还能换 2/3");
    for (const char* now : {"还能换 1/3", "还能换 0/3"}) {
        client.step(1);
        client.press("ShopPanel/list/#1/exchangeBtn"); // ignored, as the first request is pending
        client.reply("Arena.exchange");
        EXPECT_EQ(left(), now);
    }
    EXPECT_EQ(button(), "已兑换");
    EXPECT_EQ(panel->heard, 2);

    panel->list->fill({bread("2:friendship:10")});
    client.step(1);
    client.press("ShopPanel/list/#1/exchangeBtn");
    panel->list->fill({});
    client.reply("Arena.exchange"); // the offer has gone meanwhile
    EXPECT_EQ(panel->list->Length(), 0);
}

} // namespace
