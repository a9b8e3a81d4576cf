// Where fights lead back to.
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
    battle.addBattleCallback(3, way("a"));
    battle.addBattleCallback(3, way("b"));
    battle.addBattleCallback(BattleData::AnyType, way("any"));
    battle.winner = 1;
    battle.type = 3;
    battle.showCallBack();
    battle.type = 4;
    battle.showCallBack();
    EXPECT_EQ(log, "a1b1any1");
}

} // namespace
