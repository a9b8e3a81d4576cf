// The small things that most screens share.
#include "TestClient.h"
#include "core/CountdownLabel.h"
#include "core/DataManager.h"
#include "core/DialogManager.h"
#include "core/DynamicCountLabel.h"
#include "core/RoleData.h"
#include "core/StringUtil.h"
#include <gtest/gtest.h>

namespace {

struct ShopPanel : BaseBehaviour {
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    int done = 0;
    void buy() { ++done; }
};

struct Pieces : testing::Test {
    TestClient client;
    ShopPanel& shop = client.make<ShopPanel>("ShopPanel");
};

TEST_F(Pieces, NumbersRollInTenSteps) {
    auto rolled = [&](const char* from, int64_t to) {
        shop.cpiTxt->set(from), shop.cpiTxt->showCount(to);
        std::string all = shop.cpiTxt->text();
        for (int i = 0; i < 60; ++i) {
            client.step();
            if (std::string now = shop.cpiTxt->text(); !all.ends_with(" " + now) && all != now) all += " " + now;
        }
        return all;
    };
    EXPECT_EQ(rolled("100", 150), "105 110 115 120 125 130 135 140 145 150");
    EXPECT_EQ(rolled("100", 105), "100 105");
    EXPECT_EQ(rolled("战力", -20), "-2 -4 -6 -8 -10 -12 -14 -16 -18 -20");
    shop.cpiTxt->showCount(1000), shop.cpiTxt->showCount(0); // the later one counts
    client.step(1);
    EXPECT_EQ(shop.cpiTxt->text(), "0");
}

TEST_F(Pieces, CountdownsFollowTheServersClock) {
    auto& role = *shop.Data->role;
    role.server_time = 5000, role.record_server_time = StringUtil::GetTimeStamp();
    shop.cdTxt->show(5000 + 86400 + 2, {&shop, &ShopPanel::buy});
    EXPECT_EQ(shop.cdTxt->text(), "01天00:00:02");
    client.step(3.1);
    EXPECT_EQ(shop.cdTxt->text(), "23:59:59");
    shop.cdTxt->show(role.now() + 2, {&shop, &ShopPanel::buy}, CountdownLabel::Minutes);
    shop.setActive(false);
    client.step(1);
    EXPECT_EQ(shop.done, 0);
    client.step(5);
    EXPECT_EQ(shop.cdTxt->text(), "00:00");
    EXPECT_EQ(shop.done, 1);
}

TEST_F(Pieces, SpendingIsConfirmedOnceIfThePlayerWishes) {
    auto ask = [&] { confirmSpend(DiamondsTip::ArenaBuy, "花费 50 钻石？", {&shop, &ShopPanel::buy}); };
    ask(), client.press("DiamondsDialogManager/checkBox"), client.press("DiamondsDialogManager/cancelBtn");
    EXPECT_EQ(shop.done, 0);
    ask(), client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(shop.done, 1);
    ask(), client.press("DiamondsDialogManager/checkBox"), client.press("DiamondsDialogManager/okBtn");
    ask();
    EXPECT_EQ(shop.done, 3);
    shop.Data->clearAllData();
    ask();
    EXPECT_EQ(shop.done, 3);
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "花费 50 钻石？");
}

} // namespace
