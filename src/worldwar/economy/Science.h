// The rules of research: the effects of a science's levels, its conditions, and the sciences that it opens.
//
//   Sciences all{Cache->of<WorldEconomyTables>(), *Data->of<WorldWarEconomyData>().scienceList};
//   auto one = all.HandleFormation(12);
//   if (one.next && !all.checkOpen(12) && !all.checkFull()) …     // the next level can begin
//   for (int id : all.finish(12, 3)) …                            // these have changed
#pragma once
#include "worldwar/economy/WorldEconomyTables.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include <array>

// Effects: the rows of wow_science_type. Places and Weapon have the values "troop:places" and "weapon type:percent",
// the two gains "resource:amount".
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
    Known& known; // holds only open sciences

    struct Rows {
        const wow_city_science* row = nullptr;                 // null: unknown science
        const WorldWarEconomyData::ScienceInfo* own = nullptr; // null: not open yet
        const wow_city_science_level *now = nullptr, *next = nullptr;
        int level() const { return own ? own->level : 0; }
        bool runs() const { return own && own->expire; }
    };
    static constexpr int most = 2; // limit of researches at the same time
    Rows HandleFormation(int id) const;
    static std::vector<std::pair<int, int>> conditions(const wow_city_science& row); // science, level
    bool checkOpen(int id) const;                                                    // true: still closed
    int running() const;
    bool checkFull() const { return running() >= most; }
    // Enters a reached level. Returns the changed sciences: this one, and those that it opens. An opened science can
    // open others with a higher number.
    std::vector<int> finish(int id, int level);
    bool changesTroops(int id, int level) const;

private:
    bool met(const wow_city_science& row) const;
};
