#include "worldwar/economy/Science.h"
#include "data/Record.h"
#include <algorithm>

static constexpr int levelKey(int science, int level) { return 10000 + science * 100 + level; }

std::array<ScienceEffect, 3> effectsOf(const wow_city_science_level& row) {
    return {{{row.type_id_1, row.type_value_1}, {row.type_id_2, row.type_value_2}, {row.type_id_3, row.type_value_3}}};
}

Sciences::Rows Sciences::HandleFormation(int id) const {
    Rows all{.row = tables.WowCityScienceList[id]};
    if (!all.row) return all;
    auto found = known.find(id);
    auto& levels = tables.WowCityScienceLevelList;
    if (found == known.end()) {
        all.next = levels[levelKey(id, all.row->start_level + 1)];
        return all;
    }
    all.own = &found->second;
    all.now = levels[levelKey(id, all.level())];
    if (all.level() < all.row->level_max) all.next = levels[levelKey(id, all.level() + 1)];
    return all;
}

std::vector<std::pair<int, int>> Sciences::conditions(const wow_city_science& row) {
    return pairsOf<int, int>(row.open_condition);
}

bool Sciences::met(const wow_city_science& row) const {
    return std::ranges::all_of(conditions(row), [this](auto& needed) {
        auto own = known.find(needed.first);
        return own != known.end() && own->second.level >= needed.second;
    });
}

bool Sciences::checkOpen(int id) const {
    auto* row = tables.WowCityScienceList[id];
    return row && !known.contains(id) && !met(*row);
}

int Sciences::running() const {
    return int(std::ranges::count_if(known, [](auto& one) { return one.second.expire != 0; }));
}

std::vector<int> Sciences::finish(int id, int level) {
    if (!tables.WowCityScienceList[id]) return {};
    known[id] = {id, level, 0};
    std::vector<int> changed{id};
    const int all = tables.WowCityScienceList.Count();
    for (int i = 1; i <= all; ++i) {
        auto* row = tables.WowCityScienceList[i];
        if (!row || row->open_condition.empty() || known.contains(i) || !met(*row)) continue;
        known[i] = {i, row->start_level, 0};
        changed.push_back(i);
    }
    return changed;
}

bool Sciences::changesTroops(int id, int level) const {
    auto* row = tables.WowCityScienceLevelList[levelKey(id, level)];
    constexpr int types[] = {2, 3, 5, 6, 7, 8, 9, 10, 13, 14};
    return row && std::ranges::any_of(effectsOf(*row), [&](auto& one) { return std::ranges::count(types, one.type); });
}
