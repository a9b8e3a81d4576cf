#include "dungeons/collection/CollectBattlePanel.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"

void CollectBattlePanel::onCreate() { list->onMove = {this, &CollectBattlePanel::showArrow}; }

void CollectBattlePanel::onCombo(const Message& msg) {
    std::map<int, int64_t> powers;
    for (auto& [id, power] : msg.data()["cpis"].members())
        powers[toNumber(id)] = Json(power).big();
    std::vector<const combine_skill_info*> combos;
    for (auto& combo : Cache->CombineSkillInfoList)
        if (CollectBattleItem::count(combo).near) combos.push_back(&combo);
    std::ranges::sort(combos, {}, [](auto* combo) { return std::pair(-combo->appraise, combo->id); });
    std::stable_partition(combos.begin(), combos.end(),
        [](auto* combo) { return CollectBattleItem::count(*combo).owned == combo->req_num; });
    list->fill(combos, powers);
    invoke(.5f, &CollectBattlePanel::showArrow);
}

void CollectBattlePanel::showArrow() { arrow->setActive(list->room() - list->offset > 4); }
