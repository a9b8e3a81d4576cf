// Reward texts.
#include "TestClient.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include <gtest/gtest.h>

namespace {

TEST(Rewards, EntriesAreRead) {
    TestClient client;
    struct Case {
        const char *entry, *read;
        size_t errors = 0;
    } cases[] = {{"3:1001:5", "3 1001 5 0 ()"}, {"3:1001:5:20", "3 1001 5 20 (20)"}, {"2:gold:1-3", "2 gold 1 0 (1-3)"},
        {"2:gold:1-3:50:9", "2 gold 1 50 (50)"}, {"3:1001:1234567:", "3 1001 1,234,567 0 ()"},
        {"3:1001", "0 3 0 0 ()", 1}, {"3:1001:many", "3 1001 0 0 ()", 1}};
    for (auto& c : cases) {
        ResInfo r = *ResInfo::str2info(c.entry);
        EXPECT_EQ(std::to_string(r.type) + " " + r.key + " " + r.numStr() + " " + std::to_string(r.rate) + " (" +
                      r.prams + ")",
            c.read);
        EXPECT_EQ(client.errors().size(), c.errors) << c.entry;
    }
    EXPECT_FALSE(ResInfo::str2info(""));
}

TEST(Rewards, ItemsComeWithTheirRows) {
    TestClient client;
    client.design(R"({"item_info":[{"id":"1001","name":"剑","type":1}]})");
    const char* text = ";3:1001:5:20;;2:1001:7;3:1002:1;";
    auto items = ResInfo::str2itemList(text);
    ASSERT_EQ(items.size(), 3u);
    EXPECT_EQ(items[0].baseInfo->name + items[0].prams, "剑20");
    EXPECT_TRUE(items[0].title().ends_with(" +20")) << items[0].title();
    EXPECT_EQ(items[1].num, 7) << "an item whatever its type";
    EXPECT_EQ(items[2].baseInfo, nullptr);
    auto mixed = ResInfo::str2List(text);
    EXPECT_EQ(mixed[0].index() * 100 + mixed[1].index() * 10 + mixed[2].index(), 101u);
    EXPECT_FALSE(ResInfo::res2item(ResInfo::str2list(text)[1]));
    EXPECT_TRUE(ResInfo::str2itemList("").empty());
    EXPECT_EQ(ResInfo::together(";3:coin:1;;2:coin:5;2:coin:7:20;"), "2:coin:12;3:coin:1");
}

} // namespace
