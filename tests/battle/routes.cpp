// Where the player returns to after a fight.
#include "TestClient.h"
#include "battle/BattleData.h"
#include <gtest/gtest.h>

namespace {

TEST(Fights, LeadBackByTheirType) {
    TestClient client;
    BattleData battle;
    std::string log;
    auto way = [&](const char* name) {
        return Handler<int>(&battle, [&, name](int winner) { log += name + std::to_string(winner); });
    };
    battle.showCallBack();
    battle.addBattleCallback(Fight::Friendship, way("a"));
    battle.addBattleCallback(Fight::Friendship, way("b"));
    battle.addBattleCallback(Fight::Other, way("any"));
    battle.winner = 1;
    battle.type = Fight::Friendship;
    battle.showCallBack();
    battle.type = Fight::Dice;
    battle.showCallBack();
    EXPECT_EQ(log, "a1b1any1");
}

} // namespace
