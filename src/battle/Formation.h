// Positions and sizes of all fighters. The fewer they are, the larger, so that they fill the field.
//
//   Formation formation(report.heroArr1, report.heroArr2);
//   auto& stand = formation.stands.at(hero.index);
//
// Up to three stand in one column, up to eight in two, more in three. The places in the report decide who is in front
// and in which order they stand (1 to 5 the first line, 6 to 10 the second, 11 to 15 the last). Each column stands in
// the gaps of the one before. A leader of monsters is larger than the others. Against a giant, the fighters stand in
// rows at its feet.
#pragma once
#include "battle/BattleData.h"

struct Formation {
    struct Stand {
        Vec2 feet;
        float high = 100; // height of a person who stands there
        float grown = 1;  // a fighter is scaled by this while it acts
        bool giant = false;
        bool turned = false;  // looks towards its own side, because the giant stands there
        bool crowded = false; // one of many: those who have no part in a blow step into the dark
    };
    bool crowd() const { return crowd_; } // too many to count
    std::map<int, Stand> stands;          // by their index in the report

    Formation() = default;
    Formation(WalkTable<BattleData::Hero>& left, WalkTable<BattleData::Hero>& right);

private:
    using Column = std::vector<const BattleData::Hero*>;
    void place(const std::vector<Column>& columns, float way);
    static void raise(Stand& leader);
    void gatherBelow(WalkTable<BattleData::Hero>& heros, int giant);
    void lineUpBelow(WalkTable<BattleData::Hero>& heros, int giant);
    float deep() const; // distance from the nearest to the farthest position
    bool crowd_ = false;
    float high_ = 0, rows_ = 1; // height of a person in the middle of the field; longest column
};
