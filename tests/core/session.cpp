// The session with the game server, as the rest of the client uses it.
#include "TestClient.h"
#include "core/Debuger.h"
#include "core/Replies.h"
#include <gtest/gtest.h>

namespace {

struct ShopPanel : BaseBehaviour {
    Field<Button> buyBtn{this, "buyBtn"};
    Field<Label> coinTxt{this, "coinTxt"};
    Replies replies{this, {{CMD.Mall_buy, {this, &ShopPanel::onBuy}}, {CMD.Change, {this, &ShopPanel::onChange}, Replies::Alive},
                              {CMD.Mall_getinfo, {this, &ShopPanel::onInfo}, Replies::Asked}}};
    std::string heard;
    void onCreate() override { buyBtn->onClick = {this, &ShopPanel::buy}; }
    void buy() {
        Socket->Send(CMD.Mall_buy, {{"id", 7}}, {this, [this] { heard += "lost "; }});
    }
    void onBuy(const Message& m) { coinTxt->set(m.data()["coin"].text()), heard += "buy "; }
    void onInfo(const Message&) { heard += "info ", setActive(true); }
    void onChange(const Message& m) { heard += "change" + m["change"]["coin"].text() + " "; }
};

TEST(Session, APanelAsksAndHears) {
    TestClient client;
    auto& shop = client.make<ShopPanel>("ShopPanel");
    client.press("ShopPanel/buyBtn");
    EXPECT_EQ(client.sent().back().text(), R"(Mall.buy {"id":7})");
    client.reply("Mall.buy", R"({"coin":12})", R"({"coin":12})");
    EXPECT_EQ(client.text("ShopPanel/coinTxt"), "12");
    EXPECT_EQ(shop.heard, "change12 buy ");
}

} // namespace
