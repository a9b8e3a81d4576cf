// The collection book: its cards make each hero in the formation stronger.
#pragma once
#include "data/records/Heroes.h"
#include "dungeons/DungeonTables.h"
#include "practice/Deed.h"

namespace practice {

struct Collected {
    int count = 0;     // cards
    int64_t power = 0; // each hero in the formation gets it
};

inline Collected collected(Deed& d, int chapter = 0) { // 0: in the whole book
    Collected all;
    const Json placed = d.record("collect")["list"];
    for (auto& row : d.design.HeroCollectInfoList) {
        const int cards = int(placed[std::to_string(row.id)].size());
        if (!cards || (chapter && row.chapter != chapter)) continue;
        auto* count = d.design.of<DungeonTables>().HeroCollectCountList[row.req_num];
        all.count += cards;
        all.power += row.appraise * row.appraise * 15 * (count ? count->rate(cards) : 0) / 100;
    }
    return all;
}

} // namespace practice
