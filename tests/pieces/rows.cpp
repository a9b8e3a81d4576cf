// What rows say of amounts, places and members.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/MemberRow.h"
#include "pieces/rows/RankRewardItem.h"
#include <gtest/gtest.h>

namespace {

struct Rows : testing::Test, Services {
    TestClient client;
    void SetUp() override {
        client.design(R"({"item_info": [{"id": "bread", "name": "面包"}, {"id": "friendship", "name": "友情点"}]})");
    }
};

TEST_F(Rows, AmountsStayShort) {
    auto& box = client.make<ItemBox>("box");
    for (auto [amount, says] :
        {std::pair(9999, "x9999"), {10000, "x1万"}, {12900, "x1.2万"}, {99999, "x9.9万"}, {100000, "x10万"}}) {
        box.show("bread", 3, amount);
        EXPECT_EQ(client.says("box"), says);
    }
    client.make<GiftLine>("gifts").show("3:bread:2;3:bread:5", 3);
    EXPECT_EQ(client.numbers("gifts"), "6 15");
}

TEST_F(Rows, APriceTellsWhatIsMissing) {
    auto& tag = client.make<PriceTag>("tag");
    for (int held : {259, 260}) {
        Data->role->friendship = held;
        tag.showNeed("2:friendship:260");
        EXPECT_EQ(client.numbers("tag"), held == 260 ? "260" : "259/260");
        tag.show("2:friendship:260");
        EXPECT_EQ(tag.text().starts_with(tag.plainText()), held == 260) << "else it is red";
    }
}

TEST_F(Rows, TheBandOfThePlayerIsLit) {
    auto& row = client.make<RankRewardItem>("row");
    for (auto [place, lit] : {std::pair(3, false), {4, true}, {9, true}, {10, false}}) {
        row.show({4, 9, "3:bread:1"}, place);
        EXPECT_EQ(row.node().dress.look, lit ? "paperGold" : "paper") << place;
    }
}

TEST_F(Rows, MembersTellTheirDeeds) {
    auto& row = client.make<MemberRow>("row");
    row.showMember({.name = "小满", .level = 28, .total = 900, .today = 40, .online = true});
    EXPECT_EQ(client.numbers("row"), "28 40 900");
}

} // namespace
