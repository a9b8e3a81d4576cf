// The rules of research: what a science brings now and next, what it waits for, and what opens when another one ends.
//
//   Sciences all{Cache->of<WorldEconomyTables>(), *Data->of<WorldWarEconomyData>().scienceList};
//   auto one = all.HandleFormation(12);
//   if (one.next && !all.checkOpen(12) && !all.checkFull()) …     // its next level can begin
//   for (int id : all.finish(12, 3)) …                            // these have changed
#pragma once
#include "worldwar/economy/WorldEconomyTables.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include <array>

// Rows of wow_science_type. Values of Places and Weapon are "troop:places" and "weapon type:percent", those of the two
// gains "resource:amount".
struct ScienceType {
    enum : int {
        Soldiers = 3,
        Guards,
        Places,
        Speed,
        Reserve,
        Weapon = 9,
        People = 11,
        Stores,
        Power,
        Conscription,
        RuneTime,
        RunePlaces,
        Prestige,
        Gain,
        OrbGain,
        Percent,
        Losses,
        Exchange
    };
};
struct ScienceEffect {
    int type = 0; // 0: none
    std::string value;
};
std::array<ScienceEffect, 3> effectsOf(const wow_city_science_level& row);

struct Sciences {
    using Known = std::map<int, WorldWarEconomyData::ScienceInfo>;
    WorldEconomyTables& tables;
    Known& known; // a science that isn't in it has not opened yet

    struct Rows {
        const wow_city_science* row = nullptr;                 // null: there is no such science
        const WorldWarEconomyData::ScienceInfo* own = nullptr; // null: it has not opened
        const wow_city_science_level *now = nullptr, *next = nullptr;
        int level() const { return own ? own->level : 0; }
        bool runs() const { return own && own->expire; }
    };
    static constexpr int most = 2; // run at a time
    Rows HandleFormation(int id) const;
    static std::vector<std::pair<int, int>> conditions(const wow_city_science& row); // science, level
    bool checkOpen(int id) const;                                                    // true: it is still closed
    int running() const;
    bool checkFull() const { return running() >= most; }
    // A level is reached. Tells which sciences have changed: this one, and those that open with it. One that opens so
    // can open others with a higher number.
    std::vector<int> finish(int id, int level);
    bool changesTroops(int id, int level) const;

private:
    bool met(const wow_city_science& row) const;
};
