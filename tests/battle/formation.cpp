// Positions of the fighters.
#include "battle/Formation.h"
#include <gtest/gtest.h>

namespace {

WalkTable<BattleData::Hero> side(int many, int first, const char* model = "tobi") {
    WalkTable<BattleData::Hero> all;
    for (int i = 0; i < many; ++i)
        all.add(first + i, {.index = first + i, .npc = 1, .pos = i + 1, .mod = model});
    return all;
}

TEST(Formation, FillsTheFieldAndCoversNobody) {
    struct {
        int left, right;
        float high; // the smallest height allowed
    } cases[] = {{1, 1, 230}, {3, 2, 200}, {2, 6, 170}, {6, 6, 170}, {15, 1, 100}, {15, 15, 100}};
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.left) + " against " + std::to_string(c.right));
        auto left = side(c.left, 1), right = side(c.right, 101);
        const Formation formation(left, right);
        EXPECT_EQ(int(formation.stands.size()), c.left + c.right);
        for (auto& [index, stand] : formation.stands) {
            EXPECT_EQ(stand.feet.x < 0, index < 100);
            EXPECT_LE(std::abs(stand.feet.x) + stand.high * .4f, 321) << index;
            EXPECT_GE(stand.feet.y, -400) << "buttons are there";
            EXPECT_LE(stand.feet.y + stand.high * 1.3f, 370) << "names are there";
            EXPECT_GE(stand.high, c.high);
            for (auto& [other, its] : formation.stands) { // no fighter's number covers another one's face
                const Vec2 apart = stand.feet - its.feet;
                const bool clear = std::abs(apart.x) > stand.high * .5f || std::abs(apart.y) > stand.high * .7f;
                EXPECT_TRUE(index == other || clear) << index << " and " << other;
            }
        }
    }
}

TEST(Formation, WhoeverLeadsMonstersStandsOut) {
    auto left = side(10, 1), right = side(10, 101, "wolf_grey");
    for (auto& monster : right)
        monster.hp_max = monster.index == 103 ? 140 : 100;
    Formation formation(left, right);
    auto& leader = formation.stands[103];
    EXPECT_GT(leader.high, 1.2f * formation.stands[101].high);
    EXPECT_LE(leader.feet.x + leader.high * .4f, 321) << "all of it is seen";
    EXPECT_LE(leader.feet.y + leader.high * 1.3f, 380) << "names are there";
}

TEST(Formation, GathersAtTheFeetOfAGiant) {
    for (int many : {2, 4, 7, 10, 15}) {
        SCOPED_TRACE(many);
        auto left = side(many, 1), right = side(1, 101, "juren_stone");
        Formation formation(left, right);
        const Formation::Stand giant = formation.stands[101];
        EXPECT_GT(giant.high, 2 * formation.stands[1].high);
        for (int i = 1; i <= many; ++i) {
            auto& stand = formation.stands[i];
            EXPECT_LE(std::abs(stand.feet.x) + stand.high * .4f, 330) << i;
            EXPECT_GE(stand.feet.y, -400) << "buttons are there";
            EXPECT_LT(stand.feet.y, giant.feet.y) << "people stand before it";
            EXPECT_EQ(stand.turned, stand.feet.x > giant.feet.x) << "all look at it";
            for (int other = 1; other < i; ++other) {
                const Vec2 apart = stand.feet - formation.stands[other].feet;
                EXPECT_TRUE(std::abs(apart.x) > stand.high * .45f || std::abs(apart.y) > stand.high * .5f)
                    << i << " and " << other;
            }
        }
    }
}

} // namespace
