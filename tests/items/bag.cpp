// The bag, worn equipment, and values of items.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "data/records/Items.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include <gtest/gtest.h>

namespace {

struct OwnBag : testing::Test, Services {
    TestClient client;
    BagData* bag = nullptr;
    void SetUp() override {
        client.design(R"({
            "item_info":[{"id":"bread","type":10,"kind":2},{"id":"sword","type":1,"equip_type":"mainhand"},{"id":"ring","type":1,"equip_type":"ring"},
                {"id":"great","type":1,"equip_type":"mainhand","use_level":90},
                {"id":"stone1","type":5,"kind":1},{"id":"stone2","type":5,"kind":1},{"id":"stone3","type":5,"kind":1},{"id":"loop","type":5},
                {"id":"piece","type":8,"compose":"10:x"},{"id":"gift","type":2},{"id":"chest","type":3,"appraise":10},{"id":"card","type":4,"appraise":2}],
            "equip_index":[{"id":1,"weapon_type":1,"equip_type":"mainhand"},{"id":2,"weapon_type":2,"equip_type":"mainhand"}],
            "new_equip_bonus":[{"id":1,"enhance":5,"bonus_rate":10}],
            "hero_awake_merge":[{"id":"stone2","material_req":"3:stone1:2"},{"id":"stone3","material_req":"3:stone2:1"},
                {"id":"loop","material_req":"3:loop:1"}]})");
        bag = Data->bag;
        EXPECT_EQ(bag->getItemCount("bread"), 0);
        EXPECT_FALSE(bag->getItemHas("bread", 1) || bag->getFlagItem(1));
        bag->initData(JsonValue(boost::json::parse(
            R"({"max":50,"list":{"1":{"id":1,"sysid":"bread","num":5},"2":{"id":2,"sysid":"bread","num":7},
            "3":{"id":3,"sysid":"sword","num":1,"cpi":20},"4":{"id":4,"sysid":"sword","num":1,"flag":1,"cpi":10},"5":{"id":5,"sysid":"piece","num":9},
            "6":{"id":6,"sysid":"card","num":1}}})")));
    }
    ItemPtr add(const char* item) { return bag->addItem(JsonValue(boost::json::parse(item))); }
    static std::string ids(const BagData::Items& items) {
        std::string out;
        for (auto& i : items)
            out += std::to_string(i->id);
        return out;
    }
};

TEST_F(OwnBag, CountsWhatIsThere) {
    EXPECT_EQ(bag->getItemCount("bread"), 12);
    EXPECT_EQ(bag->getItemCount(std::vector<std::string>{"bread", "piece", "bread"}), 21);
    EXPECT_TRUE(bag->getItemHas("bread", 7) && !bag->getItemHas("bread", 10));
    EXPECT_EQ(ids(bag->getItemByType(ItemInfo::TypeNotEquip)) + " " + ids(bag->getEquipByType("")) + " " +
                  ids(bag->getAllEquipByType("mainhand")),
        "1256 3 43");
    EXPECT_EQ(ids(bag->getItemBySysId("rea")) + ids(bag->getItemBySysId("")), "12");
    EXPECT_EQ(bag->getFlagItem(4)->cpi, 10);
}

TEST_F(OwnBag, FollowsChanges) {
    auto before = bag->getItemByType(ItemInfo::TypeFood)[0];
    EXPECT_EQ(add(R"({"id":1,"sysid":"bread","num":6,"addnum":1})")->addnum, 1);
    EXPECT_EQ(ids(bag->getItemByType(ItemInfo::TypeFood)), "21") << "what has changed is last";
    EXPECT_EQ(before->num * 100 + bag->getItemCount("bread"), 513);
    add(R"({"id":5,"sysid":"piece","num":10})");
    add(R"({"id":7,"sysid":"card","num":1})");
    EXPECT_EQ(bag->tally().plainCards * 100 + bag->tally().food * 1000 + bag->tally().wholes, 13201);
    add(R"({"id":3,"sysid":"sword","num":1,"flag":1})");
    EXPECT_TRUE(bag->getFlagItem(3) && !bag->itemList.contains(3));
    EXPECT_EQ(bag->tally().spare.at("mainhand"), 0);
    EXPECT_EQ(ids(bag->getItemByType(ItemInfo::TypeEquip)), "3");
    for (int id : {2, 4, 6, 7, 99})
        bag->delItem(id);
    EXPECT_EQ(ids(bag->getItemByType(ItemInfo::TypeNotEquip)) + std::to_string(bag->getItemCount("bread")), "156");
    EXPECT_TRUE(bag->getFlagItem(4)); // worn items are not removed by delItem
    EXPECT_EQ(bag->tally().plainCards + bag->tally().food, 6);
    EXPECT_FALSE(add(R"({"id":1,"sysid":"unknown"})")->baseInfo);
    EXPECT_EQ(bag->itemList.size(), 1u);
}

TEST_F(OwnBag, KnowsWhichStonesCanBeMade) {
    add(R"({"id":8,"sysid":"stone1","num":5})");
    add(R"({"id":9,"sysid":"stone2","num":5})");
    struct {
        const char* key;
        int count;
        bool can;
    } cases[] = {{"stone1", 1, false}, {"stone2", 2, true}, {"stone2", 3, false}, {"stone3", 5, true},
        {"stone3", 6, false}, {"loop", 1, false}};
    for (auto& c : cases)
        EXPECT_EQ(bag->getItemMergy(c.key, c.count), c.can) << c.key << " " << c.count;
    add(R"({"id":8,"sysid":"stone1","num":6})");
    EXPECT_TRUE(bag->getItemMergy("stone3", 6)); // six stone1 make up for the missing stone2
}

TEST_F(OwnBag, SeesBetterEquipment) {
    auto& equip = *Data->equip;
    equip.initData(JsonValue(
        boost::json::parse(R"({"list":[{"type":1,"equip":{"s1":"4","s2":"99","s3":""}},{"type":2,"equip":[]}]})")));
    equip.init();
    EXPECT_EQ(equip.getEquipOn("mainhand", 1)->id, 4);
    struct {
        const char* item;
        int team;
        bool better;
    } cases[] = {{R"({"sysid":"sword","cpi":10})", 1, false}, {R"({"sysid":"sword","cpi":11})", 1, true},
        {R"({"sysid":"sword"})", 2, true}, {R"({"sysid":"sword"})", 3, false}, {R"({"sysid":"ring"})", 1, false},
        {R"({"sysid":"unknown"})", 1, false}, {R"({"sysid":"great","cpi":99})", 1, false}};
    for (auto& c : cases)
        EXPECT_EQ(equip.compare(ItemInfo::read(JsonValue(boost::json::parse(c.item))), c.team), c.better)
            << c.item << c.team;
    equip.teamList[1].cpi = 100;
    equip.teamList[1].bonus = 1; // a tenth, which the team loses with a sword of +0
    for (int cpi : {20, 21}) {
        ItemInfo sword = ItemInfo::createItemInfoByBaseId("sword", 1);
        sword.cpi = cpi;
        EXPECT_EQ(equip.compare(sword, 1), cpi == 21) << "it must bring more than it costs";
    }
    EXPECT_EQ(equip.bonusLoss(*equip.getEquipOn("mainhand", 1), 1), 10)
        << "whoever takes the piece off loses all of it";
    equip.majorInfo = {.master = 2, .list = {{.type = 2, .level = 3}}};
    EXPECT_EQ(equip.majorInfo->getMajorByType(2).level * 10 + equip.majorInfo->getMajorByType(1).type, 31);
}

TEST_F(OwnBag, HasOrders) {
    auto item = [](const char* sysid, int num = 1) {
        return std::make_shared<ItemInfo>(ItemInfo::createItemInfoByBaseId(sysid, num));
    };
    EXPECT_EQ(ItemCompare::Compare(*item("gift"), *item("chest")), 0);
    EXPECT_LT(ItemCompare::Compare(*item("card"), *item("sword")), 0);
    EXPECT_LT(ItemCompare::Compare(*item("stone1"), *item("sword")), 0);
    EXPECT_LT(ItemPieceCompare::Compare(*item("piece", 10), *item("piece", 9)), 0);
}

TEST_F(OwnBag, ReadsValues) {
    auto shown = [](std::string_view text) {
        std::string out;
        for (auto& [name, value] : ItemInfo::getProps(ItemInfo::parseProp(text)))
            out += std::string(name) + std::to_string(value) + " ";
        return out;
    };
    EXPECT_EQ(shown("atk:30;hp:1;luck:5;;hp:7;def:-5"), "hp7 atk30 def-5 ");
    EXPECT_EQ(shown(";"), "");
}

} // namespace
