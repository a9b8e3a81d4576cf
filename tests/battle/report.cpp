// Reading a fight report.
#include "TestClient.h"
#include "battle/BattleData.h"
#include <gtest/gtest.h>

namespace {

std::string order(const std::vector<int>& keys) {
    WalkTable<int> table;
    for (int key : keys)
        table.add(key, key);
    std::string out;
    for (int key : table)
        out += std::to_string(key) + " ";
    return out;
}

TEST(Report, WalksItsTablesInTheOrderOfTheServer) {
    EXPECT_EQ(order({1, 2, 3, 4, 5}), "5 4 3 2 1 ");
    EXPECT_EQ(order({5, 8}), "5 8 ");        // both hash to the last of three slots
    EXPECT_EQ(order({5, 8, 11}), "5 11 8 "); // there are seven slots now
    EXPECT_EQ(order({7, 7, 14}), "14 7 ");   // a second record with the same key is refused
}

TEST(Report, FindsRoomForEveryAction) { // these come back to the same few slots if their number is no prime
    WalkTable<int> table;
    for (int key = 0; key < 112700; ++key)
        table.add(key, 0);
    for (int key : {138160, 513610, 263310, 200735})
        EXPECT_TRUE(table.add(key, 0));
}

TEST(Report, BecomesFightersAndSteps) {
    TestClient client;
    client.design(R"({"monster_info": [{"id": 3, "weapon_type": 3, "sound_hurt": "growl"}],
                      "hero_info": [{"uid": 1001, "weapon_type": 1, "model": "tobi"}]})");
    BattleData battle;
    battle.initBattle(boost::json::parse(R"({
        "type": 7, "winner": 2, "skills": [101],
        "team": [{"index": 20, "name": "晨旗", "cpi": 500}, {"index": 21}],
        "hero": [{"index": 1, "teamid": 20, "sysid": 1001, "weapon_type": 5, "sound_attack": "hey", "hp": 90, "hp_max": 100},
                 {"index": 2, "teamid": 21, "sysid": 3, "npc": 1, "mod": "slime_green", "weapon_type": 1},
                 {"index": 3, "teamid": 99, "sysid": 77}],
        "action": [{"id": 1, "count": 0, "type": 8, "from": 1, "data": {"effects": ""}},
                   {"id": 2, "count": 1, "from": 1, "to": [{"id": 2, "damage": -40, "hp": 60, "crit": 1}], "data": {"skillid": 101}},
                   {"id": 3, "count": 1, "type": 8, "from": 2, "data": {"effects": "{\"12\": {\"hp\": -35, \"atk\": 5}, \"x\": {}}"}}]})"));

    EXPECT_EQ(battle.getHeroInfo(1)->mod, "tobi");
    EXPECT_EQ(battle.getHeroInfo(1)->weapon_type, 1);
    EXPECT_EQ(battle.getHeroInfo(1)->sound_attack, "hey");
    EXPECT_EQ(battle.getHeroInfo(2)->weapon_type, 3);
    EXPECT_EQ(battle.getHeroInfo(2)->sound_hurt, "growl");
    EXPECT_EQ(battle.getTeamByHero(1), 0);
    EXPECT_EQ(battle.getTeamByHero(3), 1); // fighters of neither team count as the right side
    EXPECT_EQ(battle.getTeamByHero(4), -1);

    auto step = battle.getRoundAction(1);
    ASSERT_EQ(step.size(), 2u);
    EXPECT_EQ(step[0]->id, 3); // the highest id comes first
    EXPECT_EQ(step[0]->data.heroList->find(12)->hp, -35);
    EXPECT_EQ(step[1]->to[0].damage, -40);
    EXPECT_FALSE(step[1]->data.heroList);
    EXPECT_TRUE(battle.getRoundAction(2).empty());

    battle.getHeroInfo(1)->hp = 3;
    battle.restart();
    EXPECT_EQ(battle.getHeroInfo(1)->hp, 90);

    battle.initBattle(boost::json::parse(R"({"winner": 0, "action": []})")); // missing fields keep their last value
    EXPECT_TRUE(battle.getRoundAction(1).empty());
    EXPECT_EQ(battle.team1().name, "晨旗");
    EXPECT_EQ(battle.type, 7);
    EXPECT_TRUE(battle.getHeroInfo(2));
}

} // namespace
