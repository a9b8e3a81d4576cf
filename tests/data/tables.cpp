// The tables of design data and the look-ups of the client.
#include "TestClient.h"
#include "core/login/StartScenes.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include <gtest/gtest.h>

namespace {

constexpr auto& Cache = Services::Cache;

struct OwnTables { // like the tables of a feature
    TableStore& in;
    Table<setting_info> UnionLevelList{in, "union_level", "level"};
};
static_assert(std::ranges::input_range<Table<setting_info>>); // as lists want it

TEST(Tables, RowsAreFoundByTheirKey) {
    TestClient client;
    client.design(R"({"hero_info":[{"uid":7,"name":"甲"},{"uid":12,"name":"乙","hp":3},{"uid":9}],
        "item_info":[{"id":"1001","name":"剑\\n盾"},{"id":1002}], "union_level":[{"level":"4","name":"x"}], "menus":[]})");
    EXPECT_EQ(Cache->heroList[7]->name, "甲");
    EXPECT_EQ(Cache->heroList[7], Cache->heroList[7]);
    EXPECT_EQ(Cache->heroList[12]->hp, 3);
    EXPECT_EQ(Cache->heroList[8], nullptr);
    EXPECT_EQ(Cache->ItemList["1001"]->name, "剑\n盾");
    EXPECT_EQ(Cache->ItemList["1002"]->name, "");
    EXPECT_EQ(Cache->of<OwnTables>().UnionLevelList[4]->name, "x");
    EXPECT_EQ(Cache->GuideList[1], nullptr);
    EXPECT_EQ(Cache->MenusList.Count(), 0);

    std::string walk;
    for (auto& hero : Cache->heroList)
        walk += std::to_string(hero.uid) + " ";
    EXPECT_EQ(walk, "12 9 7 ") << "from the highest key down";
    Cache->heroList.set(9, *Cache->heroList[7]);
    Cache->heroList.set(10, {});
    EXPECT_EQ(Cache->heroList[9]->name, "甲");
    const hero_info *one = Cache->heroList[7], *other = Cache->heroList[12]; // their rows are exchanged
    Cache->heroList.set(7, *other);
    Cache->heroList.set(12, *one);
    EXPECT_EQ(Cache->heroList[7]->name + Cache->heroList[12]->name, "乙甲");
    EXPECT_EQ(Cache->heroList.Count(), 4);
}

struct OtherTables {
    TableStore& in;
    Table<setting_info> AllLevels{in, "union_level", "level"};
};

TEST(Tables, ListsOfPairs) {
    using Texts = std::vector<std::pair<std::string, std::string>>;
    using Numbers = std::vector<std::pair<int, int>>;
    EXPECT_EQ(pairsOf("atk:120;;odd;hp:9:1;"), (Texts{{"atk", "120"}, {"hp", "9"}}));
    EXPECT_EQ((pairsOf<int, int>("3:5;10:x;4:10")), (Numbers{{3, 5}, {10, 0}, {4, 10}}));
    EXPECT_EQ(pairOf("odd"), std::pair(std::string("odd"), std::string()));
    EXPECT_TRUE(pairsOf("").empty());
}

TEST(Tables, TheLogNamesBothWhoViewOneTable) {
    TestClient client;
    client.design(R"({"union_level": []})");
    Cache->of<OwnTables>();
    Cache->of<OtherTables>();
    auto told = client.errors();
    ASSERT_EQ(told.size(), 1u);
    EXPECT_NE(told[0].find("OwnTables"), told[0].npos) << told[0];
    EXPECT_NE(told[0].find("OtherTables"), told[0].npos) << told[0];
}

TEST(Tables, MistakesAreNamedAndTheRestStands) {
    TestClient client;
    EXPECT_EQ(Cache->heroList[1], nullptr);
    client.design(
        R"({"hero_info":[{"uid":1},{"name":"x"},{"uid":2,"hp":"many","atk":5},{"uid":1,"hp":8},7], "guide":{}})");
    EXPECT_EQ(Cache->heroList[1]->hp, 8);
    EXPECT_EQ(Cache->heroList[2]->atk, 5);
    EXPECT_EQ(Cache->GuideList.Count(), 0);
    std::string all;
    for (auto& e : client.errors())
        all += e + "\n";
    EXPECT_EQ(all, R"(design data: hero_info: Cache is't init.
design data: hero_info[1].uid: null is no key
design data: hero_info[3]: has the key 1 of an earlier row, which it replaces
design data: hero_info[4].uid: null is no key
design data: hero_info[2].hp: "many" where a whole number belongs
design data: guide: is no list of rows
)");
}

TEST(Tables, LookupsByMoreThanTheKey) {
    TestClient client;
    Services::Data->role->server_day = 3;
    client.design(R"({
        "enemy_evaluate":[{"id":1,"desc":"weak","cpi_rate_min":100,"cpi_rate_max":150},{"id":2,"desc":"strong","cpi_rate_min":150,"cpi_rate_max":200}],
        "hero_awake":[{"id":1,"appraise":2,"star_level":3,"weapon_type":1},{"id":2,"appraise":2,"star_level":4,"weapon_type":1,"is_level_up":1}],
        "hero_upgrade":[{"id":1,"hero_appraise":5,"level":2},{"id":2,"hero_appraise":5,"level":3}],
        "hero_sp_weapon_level":[{"level":1,"effect_rate":5}],
        "league_war_rank_reward":[{"id":70},{"id":71}],
        "hero_collect_info":[{"id":2,"chapter":1},{"id":5,"chapter":3},{"id":1,"chapter":1}],
        "hero_collect_info_indexs":{"card_7":"2,5","card_8":1},
        "equip_index":[{"id":1,"weapon_type":2,"equip_type":"helm"},{"id":2,"weapon_type":1},{"id":3,"weapon_type":2,"equip_type":"ring"}],
        "chat_robot":[{"id":"a","server_day":3},{"id":"b","server_day":4}],
        "hero_info":[{"uid":1,"server_day":3},{"uid":2,"exchange_start":3,"exchange_day":1}],
        "setting":[{"name":"summon_again_time","value":"0"},{"name":"rate","value":"0.25"}], "error_code":[{"id":"e1","desc":"no"}]})");
    EXPECT_EQ(Cache->getDescByCpi(1000, 1500), "strong");
    EXPECT_EQ(Cache->getDescByCpi(0, 1500), "");
    EXPECT_EQ(Cache->getWakeInfo(2, 3, 1)->id, 1);
    EXPECT_EQ(Cache->getWakeInfo(2, 1)->id, 2);
    EXPECT_EQ(Cache->getUpgradeByQuality(5, 3)->id, 2);
    EXPECT_EQ(Cache->HeroSpWeaponLevelList[0]->effect_rate, 0);
    EXPECT_EQ(Cache->HeroSpWeaponLevelList[1]->effect_rate, 5);
    EXPECT_EQ(Cache->LeagueWarRankRewardList.Count(), 2);
    EXPECT_EQ(Cache->getCollectInfoByChapter(1).back()->id, 1);
    EXPECT_TRUE(Cache->getCollectInfoByChapter(5).empty());
    EXPECT_EQ(Cache->HeroCollectInfoIndexsList("card_7"), "2,5");
    EXPECT_EQ(Cache->getEquipIndexList(2).front()->equip_type, "ring");
    EXPECT_TRUE(Cache->ChatRobotList["a"] && !Cache->ChatRobotList["b"]);
    Cache->InitHeroInfo();
    EXPECT_TRUE(Cache->heroList[1]->is_new && !Cache->heroList[1]->can_exchange && Cache->heroList[2]->can_exchange);
    EXPECT_EQ(Cache->real("rate"), .25f);
    EXPECT_EQ(Cache->errorText("e1"), "no");
    EXPECT_EQ(Cache->errorText("e2"), std::nullopt);
}

TEST(Tables, TheLoadingScreenHasATip) {
    TestClient client;
    auto& screen = client.make<PreLoading>("PreLoading");
    EXPECT_EQ(screen.getNewText(), "");
    client.design(R"({"loading_tips":[]})");
    EXPECT_EQ(screen.getNewText(), "");
    client.design(R"({"loading_tips":[{"id":7,"msg":"rest"}]})");
    EXPECT_EQ(screen.getNewText(), "rest");
}

} // namespace
