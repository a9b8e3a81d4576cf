// The goblin merchant, gift codes and the news of versions.
#include "core/models/DataManager.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "promotions/booths/InputKeyPanel.h"
#include "promotions/booths/MerchantPanel.h"
#include "promotions/booths/VersionPanel.h"

namespace {

struct Booths : HubTest {
    void SetUp() override {
        makeScene();
        std::string versions;
        for (int id = 1; id <= 12; ++id)
            versions += (id > 1 ? "," : "") + std::string(R"({"id":)") + std::to_string(id) + R"(,"version":"v)" +
                        std::to_string(id) + R"(","res":")" + (id == 11 ? "" : "2:gold:5") + R"("})";
        design(
            R"({"item_info": [{"id": "gold", "icon": "gem", "type": 7, "name": "钻石"}, {"id": "bread", "icon": "bread", "type": 5, "name": "面包"}],
            "act_goblin_shop": [{"id": 1, "res": "3:bread:5", "req": "2:gold:298", "discount": 80}, {"id": 2, "res": "3:bread:1", "req": "2:coin:5"},
                {"id": 3, "res": "3:bread:1", "req": "2:gold:100", "discount": 50}, {"id": 4, "res": "3:bread:1", "req": "2:gold:100", "discount": 51},
                {"id": 5, "res": "3:bread:1", "req": "2:coin:5", "discount": 0}],
            "menus": [{"id": "ActivityPanel", "level": 1}, {"id": "MerchantPanel", "name": "商人", "level": 30, "order": 1}],
            "act_goblin_shop_refresh": [{"num": 1, "req": "2:gold:20"}, {"num": 2, "req": "2:gold:40"}],
            "setting": [{"name": "act_goblin_shop_sale", "value": "50"}, {"name": "invite_reward", "value": "2:gold:5"},
                {"name": "invite_level", "value": "20"}, {"name": "invite_num_max", "value": "10"}],
            "release_logs": [)" +
            versions + "]}");
        enter(R"({"role_name":"晨","level":60,"gold":9000,"coin":50,"server_time":1716170400})");
    }
};

TEST_F(Booths, TheGoblinSellsWhatHangsInHisCoat) {
    client.make<MerchantPanel>("MerchantPanel");
    client.reply("ActGoblin.getinfo", R"({"num":0,"buy":7,"list":{"2":"1","1":"1","99":"1"}})");
    EXPECT_EQ(client.errors().size(), 1u) << "nobody knows the last one";
    EXPECT_FALSE(client.shows("item3")) << "its pocket is empty";
    EXPECT_EQ(client.text("freshBtn/freshTxt"), "40 钻石") << "the last price holds for all further ones";
    EXPECT_EQ(client.numbers("item2"), "8 5 239 298") << "tenths of its price, how many, the new price and the old one";
    client.press("item1/useBtn");
    EXPECT_EQ(asked(), R"(ActGoblin.buy {"id":2})") << "coins are spent without a question";
    client.reply("ActGoblin.buy", R"({"id":2})");
    EXPECT_TRUE(client.shows("item1/getTxt"));
    EXPECT_TRUE(client.shows("item1/box")) << "one still sees what it was";
    client.press("item2/useBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 239 钻石购买面包 x5吗？");
    client.reply("ActGoblin.getinfo", R"({"num":1,"buy":0,"list":{"2":"1"}})");
    client.step(.5);
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "he has others now";
    // Called directly, as the town covers the button in this test.
    client.at("MerchantPanel/freshBtn").get<Button>()->tap();
    EXPECT_EQ(asked(), "ActGoblin.refresh");
    client.reply("ActGoblin.refresh", R"({"num":0,"buy":0,"list":{"3":"1","4":"1","5":"1","2":"1"}})");
    client.step(2);
    EXPECT_TRUE(client.shows("item1/showEffect")) << "half of its price";
    EXPECT_FALSE(client.shows("item2/showEffect"));
    client.press("item3/useBtn");
    client.press("item4/useBtn");
    EXPECT_EQ(asked(), R"(ActGoblin.buy {"id":5})") << "a gift costs nothing";
    client.reply("ActGoblin.buy", R"({"id":5})");
    EXPECT_EQ(asked(), R"(ActGoblin.buy {"id":2})") << "tapped before the first answer";
}

TEST_F(Booths, TheGoblinComesFromALevelOn) {
    for (int level : {29, 30}) {
        Data->role->level = level;
        hub->town->indexPanel->showPanelByMenu("MerchantPanel");
        client.step();
        EXPECT_EQ(client.shows("MerchantPanel"), level == 30);
    }
}

TEST_F(Booths, ACodeIsGoneOnceItWasSent) {
    client.make<InputKeyPanel>("InputKeyPanel");
    EXPECT_FALSE(client.at("InputKeyPanel/copyBtn").touchArea()->enabled) << "there is nothing to copy yet";
    client.reply("ActGift.getinfo", R"({"code":"晨01","count":3})");
    EXPECT_EQ(client.text("InputKeyPanel/getTxt"), "已有 3/10 位好友到来");
    auto& code = *client.at("InputKeyPanel/cdkeyTxt").get<Input>();
    code.set("晨旗");
    client.press("InputKeyPanel/keyBtn");
    EXPECT_EQ(asked(), R"(ActGift.fetch {"id":"晨旗"})");
    EXPECT_EQ(code.text(), "");
}

TEST_F(Booths, TheLastTenVersionsAreRead) {
    auto& panel = client.make<VersionPanel>("VersionPanel");
    client.reply("ActVersion.getinfo", R"({"list":[2,12]})");
    auto rows = panel.list->rows();
    ASSERT_EQ(rows.size(), VersionPanel::most);
    EXPECT_EQ(rows[0]->getBtn->state(), ClaimButton::Claimed);
    EXPECT_FALSE(rows[1]->getBtn->isActive()) << "it gives nothing";
    rows[9]->getBtn->tap();
    EXPECT_EQ(asked(), R"(ActVersion.reward {"id":3})");
    client.reply("ActVersion.reward", R"({"id":3})");
    EXPECT_EQ(panel.list->rows()[9]->getBtn->state(), ClaimButton::Claimed);
}

} // namespace
