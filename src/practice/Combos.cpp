#include "practice/Combos.h"
#include "core/tools/StringUtil.h"
#include "data/records/Heroes.h"

using namespace practice;

int64_t practice::powerOf(const combine_skill_info& combo) {
    return 120 * combo.appraise * combo.appraise * combo.req_num;
}

std::set<int> practice::combosOf(Deed& d) {
    std::set<std::string> owned;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (!hero.gone) owned.insert(hero.text("sysid"));
    std::set<int> all;
    for (auto& combo : d.design.CombineSkillInfoList) {
        auto heroes = StringUtil::Split(combo.hero_list, ',');
        if (std::ranges::count_if(heroes, [&](auto& id) { return owned.contains(id); }) >= combo.req_num)
            all.insert(combo.id);
    }
    return all;
}

void practice::tellCombos(Deed& d, const std::set<int>& before) {
    enum { Ended, Started = 2 };
    const auto now = combosOf(d);
    JsonObject changes;
    for (int id : before)
        if (!now.contains(id)) changes[std::to_string(id)] = int(Ended);
    for (int id : now)
        if (!before.contains(id)) changes[std::to_string(id)] = int(Started);
    if (!changes.empty()) d.data["combo"] = std::move(changes);
}
