#include "dungeons/maze/MazeData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "dungeons/DungeonTables.h"

MazePlace MazePlace::of(std::string_view name) {
    auto parts = StringUtil::Split(name, '_');
    return parts.size() == 2 ? MazePlace{toNumber(parts[0]), toNumber(parts[1])} : MazePlace{-1, -1};
}

void MazeData::init() {
    nowInfo = Cache->of<DungeonTables>().FbChapterList[id];
    event_cfgs.edit().resize(events->size()); // events without a description get a plain sign
}

std::set<std::string> MazeData::walls() const {
    std::set<std::string> all;
    MazePlace at;
    for (auto& line : StringUtil::Split(nowInfo ? nowInfo->map : "", '|')) {
        at.col = 0;
        for (auto& cell : StringUtil::Split(line, ',')) {
            if (cell == "-1" && at.row < rows && at.col < columns) all.insert(at.name());
            ++at.col;
        }
        ++at.row;
    }
    return all;
}

int MazeData::searches(int maze) const {
    return maze == 1 ? search_num_1 : maze == 2 ? search_num_2 : maze == 3 ? search_num_3 : 0;
}
