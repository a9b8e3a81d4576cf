// The collection book: its cards make each hero in the formation stronger.
#pragma once
#include "data/records/Heroes.h"
#include "dungeons/DungeonTables.h"
#include "practice/Deed.h"

namespace practice {

struct Chapter {
    int count = 0;     // cards in the chapter
    int64_t power = 0; // each hero in the formation gets it
};

inline Chapter chapterOf(Deed& d, int chapter) {
    Chapter all;
    Json placed = d.record("collect")["list"];
    for (auto& row : d.design.HeroCollectInfoList) {
        int cards = int(placed[std::to_string(row.id)].size());
        auto* count = d.design.of<DungeonTables>().HeroCollectCountList[row.req_num];
        if (row.chapter != chapter || !cards) continue;
        all.count += cards;
        all.power += row.appraise * row.appraise * 15 * (count ? count->rate(cards) : 0) / 100;
    }
    return all;
}

inline int64_t powerOfBook(Deed& d) { // for each hero
    int64_t all = 0;
    for (int chapter = 1; chapter <= 4; ++chapter)
        all += chapterOf(d, chapter).power;
    return all;
}

} // namespace practice
