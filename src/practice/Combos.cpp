#include "practice/Combos.h"
#include "core/tools/StringUtil.h"
#include "data/records/Heroes.h"

using namespace practice;

int64_t Combos::power(const combine_skill_info& combo) { return 120 * combo.appraise * combo.appraise * combo.req_num; }

std::set<int> Combos::complete(Deed& d) {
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

int64_t Combos::power(Deed& d) {
    int64_t all = 0;
    for (int id : complete(d))
        all += power(*d.design.CombineSkillInfoList[id]);
    return all;
}

void Combos::tellChanges() {
    enum { Ended, Started = 2 };
    const auto now = complete(d_);
    JsonObject changes;
    for (auto& combo : d_.design.CombineSkillInfoList) {
        const bool before = before_.contains(combo.id), is = now.contains(combo.id);
        if (before == is) continue;
        changes[std::to_string(combo.id)] = is ? int(Started) : int(Ended);
    }
    if (!changes.empty()) d_.data["combo"] = std::move(changes);
}
