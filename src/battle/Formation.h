// Where the fighters of both sides stand, and how large: as large as their number allows, so that they fill the field.
//
//   Formation formation(report.heroArr1, report.heroArr2);
//   auto& stand = formation.stands.at(hero.index);
//
// Up to three stand one below the other, up to eight in two columns, more in three. Who is in front and who stands
// above whom follows from their places in the report (1 to 5 the first line, 6 to 10 the second, 11 to 15 the last).
// Each column looks through the gaps of the one before it. Whoever leads monsters is larger than they are. Before a
// giant they stand in rows across the field, at its feet.
#pragma once
#include "battle/BattleData.h"

struct Formation {
    struct Stand {
        Vec2 feet;
        float high = 100; // of a person who stands there
        float grown = 1;  // so many times larger is whoever acts
        bool giant = false;
        bool turned = false;  // looks back over its own side: the giant stands there
        bool crowded = false; // among so many that all who have no part in a blow step back into the dark
    };
    bool crowd() const { return crowd_; } // nobody can count them
    std::map<int, Stand> stands;          // by their index in the report

    Formation() = default;
    Formation(WalkTable<BattleData::Hero>& left, WalkTable<BattleData::Hero>& right);

private:
    using Column = std::vector<const BattleData::Hero*>;
    void place(const std::vector<Column>& columns, float way);
    static void raise(Stand& leader);
    void gatherBelow(WalkTable<BattleData::Hero>& heros, int giant);
    void lineUpBelow(WalkTable<BattleData::Hero>& heros, int giant);
    float deep() const; // from the farthest to the nearest
    bool crowd_ = false;
    float high_ = 0, rows_ = 1; // of a person in the middle of the field; in the longest column
};
