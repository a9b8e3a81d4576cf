// The window that shows what the player has been given.
#include "data/ResInfo.h"
#include "hub/HubTest.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/ItemBox.h"

namespace {

TEST_F(HubTest, RewardsAreCalledByTheirNames) {
    design(R"({"item_info":[{"id":"a","name":"剑","type":1},{"id":"b","name":"金币"},
        {"id":"c","name":"伊莎贝尔","appraise":5},{"id":"d","name":"钻石","appraise":4}],
        "wow_rune_info":[{"id":7,"name":"符文","icon_1":99999,"icon_2":99999}]})");
    enter();
    auto& panel = hub->items->awardGivePanel.load();
    panel.show("3:a:1:5;3:a:1;2:b:9;7:7:1;odd;2:b:1;2:b:1;2:b:1;2:d:1;3:c:1", true);
    client.step(1);
    std::string names;
    for (size_t i = 0; i < panel.itembox.size(); ++i)
        names += panel.itemTxt[i].plainText() + " ";
    EXPECT_EQ(names, "伊莎贝尔 钻石 剑+5 剑 金币 符文 ") << "the best of more than six";
    EXPECT_EQ(panel.tipTxt.get()->plainText(), tr("AwardGivePanel.more", 3));
    EXPECT_EQ(client.errors().size(), 1u); // reports the unknown item
    const float amongSix = panel.itembox[0].node().size.x;
    panel.show("3:b:1", false, "MysteryPanel.gathered");
    panel.show("3:a:1", false);
    client.press("AwardGivePanel/black");
    client.step(.5);
    EXPECT_EQ(panel.itemTxt[0].plainText(), "金币") << "one after the other";
    EXPECT_EQ(client.text("AwardGivePanel/title/~text"), tr("MysteryPanel.gathered"));
    EXPECT_GT(panel.itembox[0].node().size.x, amongSix);
}

TEST(ItemBox, ShowsNothingOfWhatItHeldBefore) {
    TestClient client;
    client.design(
        R"({"item_info":[{"id":"card","type":4,"icon":"tobi"}], "wow_rune_info":[{"id":7,"shape":2,"icon_1":99999,"icon_2":99999}]})");
    auto& box = client.make<ItemBox>("box");
    auto look = [&] { return std::pair(box.icon->node().scale, box.icon->node().shift); };
    box.show("99999", 3, 1);
    auto plain = look();
    for (auto* before : {"3:card:1", "7:7:1"}) {
        box.show(*ResInfo::str2info(before));
        EXPECT_NE(look(), plain);
        box.show("99999", 3, 1);
        EXPECT_EQ(look(), plain);
        EXPECT_EQ(box.itemInfo.baseInfo, nullptr) << "a held finger would tell of it";
    }
}

} // namespace
