#include "dungeons/collection/CollectBattleItem.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "pieces/people/BaseAvatar.h"

// --- a hero ---

CollectBattleHeroItem::State CollectBattleHeroItem::stateOf(int id) {
    if (HeroPtr hero = Data->hero->findHero(id)) return hero->pos ? Fights : Rests;
    return Data->bag->getItemCount("hero_" + std::to_string(id)) > 0 ? InBag : Missing;
}

void CollectBattleHeroItem::show(int id, State state) {
    auto* info = HeroConstants::getHeroInfo(id);
    setActive(info);
    if (!info) return;
    ring->set(HeroConstants::getQualityRing(info->appraise));
    hero->show(info->model);
    hero->changeDirect = BaseAvatar::Left;
    major->set(HeroConstants::getMajor(*info));
    heroNameTxt->set(HeroConstants::getHeroName(*info));
    const bool there = state == Fights || state == Rests;
    hero->model->node().tint = there ? Color{255, 255, 255} : state == InBag ? Color{120, 124, 160} : Color{24, 28, 60};
    battleSign->setActive(state == Fights);
    restSign->setActive(state == Rests);
    bagSign->setActive(state == InBag);
}

// --- the combo ---

CollectBattleItem::Owned CollectBattleItem::count(const combine_skill_info& info) {
    Owned all;
    for (auto& id : StringUtil::Split(info.hero_list, ',')) {
        const auto state = CollectBattleHeroItem::stateOf(toNumber(id));
        all.owned += state <= CollectBattleHeroItem::Rests;
        all.near += state != CollectBattleHeroItem::Missing;
    }
    return all;
}

std::string CollectBattleItem::effectText(std::string_view effects, bool percent) {
    std::string all;
    for (auto& [name, value] : HeroConstants::getFightEffect(effects)) {
        all += tr(all.empty() ? "CollectBattleResultPanel.effectTxt.1" : "CollectBattleResultPanel.effectTxt.2", name,
            value);
        if (percent) all += "%";
    }
    return all;
}

void CollectBattleItem::show(const combine_skill_info* info, const std::map<int, int64_t>& powers) {
    auto power = powers.find(info->id);
    show(*info, power == powers.end() ? 0 : power->second);
}

void CollectBattleItem::show(const combine_skill_info& info, int64_t cpi) {
    setActive(true);
    stage->set("comboStage" + std::to_string(info.appraise));
    titleTxt->set(ItemConstants::getColorNameByQuality(info.name, info.appraise));
    const int owned = count(info).owned;
    progressTxt->set(
        tr("CollectBattleItem.progressTxt", StringUtil::ofNeeded(owned, info.req_num, owned == info.req_num)));
    effectTxt1->set(effectText(info.effect_rate, true));
    effrctTxt2->set(effectText(info.effect_value, false));
    cpiTxt->set(cpi > 0 ? tr("CollectBattleItem.cpiTxt", StringUtil::formatCount(cpi)) : "");

    auto heroes = StringUtil::Split(info.hero_list, ',');
    constexpr float middle = 138, room = 320, apart = 106;
    const float step = std::min(apart, room / float(std::max<size_t>(heroes.size(), 1)));
    for (size_t i = 0; i < hero.size(); ++i) {
        if (i >= heroes.size()) {
            hero[i].setActive(false);
            continue;
        }
        const int id = toNumber(heroes[i]);
        hero[i].show(id, CollectBattleHeroItem::stateOf(id));
        placeOnBoard(hero[i].node(), inMiddle(i, heroes.size(), {step, 0}) + Vec2{middle, i % 2 ? -8.f : 0.f});
    }
}
