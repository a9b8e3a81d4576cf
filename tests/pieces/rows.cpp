// Amounts, places and members, as shown in rows.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "pieces/people/Comparison.h"
#include "pieces/people/Rival.h"
#include "pieces/rows/CombatLogItem.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/MemberRow.h"
#include "pieces/rows/PropList.h"
#include "pieces/rows/RankItem.h"
#include "pieces/rows/RankRewards.h"
#include <gtest/gtest.h>

namespace {

struct Rows : testing::Test, Services {
    TestClient client;
    void SetUp() override {
        client.design(R"({"item_info": [{"id": "bread", "name": "面包"}, {"id": "friendship", "name": "友情点"}],
            "wow_rune_info": [{"id": 7, "shape": 2}]})");
    }
};

TEST_F(Rows, AmountsStayShort) {
    auto& box = client.make<ItemBox>("box");
    for (auto [amount, says] : {std::pair(9999, "x9999"), {10050, "x10050"}, {99999, "x99999"}, {100000, "x10万"}}) {
        box.show("bread", 3, amount);
        EXPECT_EQ(client.says("box"), says);
    }
    client.make<GiftLine>("gifts").show("3:bread:2;3:bread:5", 3);
    EXPECT_EQ(client.numbers("gifts"), "6 15");
}

TEST_F(Rows, ARuneIsAGiftToo) {
    auto& line = client.make<GiftLine>("gifts");
    line.show("7:7:1");
    client.errors(); // its pictures don't exist here
    EXPECT_EQ(line.itembox[0].icon->node().shift.y, -10) << "in the free area of its shape";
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

TEST_F(Rows, DiamondsAreThoseThatWereGivenToo) {
    Data->role->gold = 4;
    Data->role->ticket = 6;
    client.make<PriceTag>("tag").showNeed("2:gold:11");
    EXPECT_EQ(client.numbers("tag"), "10/11");
}

TEST_F(Rows, TheBandOfThePlayerIsLit) {
    auto& row = client.make<RankRewardItem>("row");
    for (auto [place, lit] : {std::pair(3, false), {4, true}, {9, true}, {10, false}}) {
        row.show({4, 9, "3:bread:1"}, place);
        EXPECT_EQ(row.node().dress.look, lit ? "paperGold" : "paper") << place;
    }
}

TEST_F(Rows, ThePlayerIsAtTheTableOfHisPlace) {
    auto& list = client.make<RankRewards>("list");
    const std::vector<RankBand> bands{{1, 1, "3:bread:9"}, {2, 2, "3:bread:8"}, {3, 3, "3:bread:7"},
        {4, 4, "3:bread:6"}, {5, 20, "3:bread:5"}, {21, 500, ""}};
    for (auto [place, own] : {std::pair(0, -1), {1, 0}, {3, 2}, {4, 3}, {20, 4}, {500, 5}, {501, -1}}) {
        list.show(bands, place);
        const auto groups = list.groups();
        ASSERT_EQ(groups.size(), bands.size());
        for (size_t i = 0; i < groups.size(); ++i)
            EXPECT_EQ(groups[i]->own(), int(i) == own) << place << " in group " << i;
        EXPECT_EQ(list.rows()[0]->guests->isActive(), place != 4) << "nobody shares the fourth place";
    }
    list.show({{1, 10, "3:bread:9"}}, 0);
    EXPECT_EQ(client.numbers("list"), "9 1-10");
    list.show({}, 5);
    EXPECT_TRUE(list.groups().empty());
}

TEST_F(Rows, PlayersAreTheirOwn) {
    Data->role->uid = "9";
    auto& row = client.make<RankItem>("row");
    for (const char* uid : {"8", "9"}) {
        row.show({3, uid, "小满", "saber", 4, "900"});
        EXPECT_EQ(row.node().dress.look, *uid == '9' ? "paperGold" : "paper");
        EXPECT_EQ(client.says("row"), "小满 · 3 · 900");
    }
    client.make<MemberRow>("member").showMember(
        {.name = "小满", .level = 28, .total = 900, .today = 40, .online = true});
    EXPECT_EQ(client.numbers("member"), "28 40 900");
    client.make<Rival>("rival").show({.mod = "saber", .name = "小满", .quality = 4, .cpi = 900, .rank = 3});
    EXPECT_EQ(client.numbers("rival"), "900 3");
    client.make<CombatLogItem>("fight").show({.time = 1716170400, .role_name = "小满", .level = 28, .quality = 4});
    EXPECT_EQ(client.numbers("fight"), "28 2024-05-20 10:00:00");
}

TEST_F(Rows, ValuesAreCompared) {
    client.make<Comparison>("props").show(compared({{"攻击", 40}, {"速度", 7}}, {{"攻击", 25}, {"生命", 9}}));
    EXPECT_EQ(client.says("props"), "攻击 · +40 · +15 · 速度 · +7 · +7 · 生命 · +0 · -9");
    client.make<PropList>("list").show("hp:120;atk:30");
    EXPECT_EQ(client.says("list"), "生命 +120 · 攻击 +30");
}

} // namespace
