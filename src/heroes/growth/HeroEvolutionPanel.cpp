#include "heroes/growth/HeroEvolutionPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/standOut.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

static const hero_upgrade* stepOf(const HeroInfo& hero, int level) {
    return Services::Cache->getUpgradeByQuality(hero.quality, level);
}

// --- effect of a step ---

namespace {
struct Worth { // sum of all steps up to one
    int atk = 0, hp = 0, speed = 0, power = 0;
};
} // namespace

static Worth worthOf(const hero_upgrade* step) {
    if (!step) return {};
    const auto major = ItemInfo::parseProp(step->effect);
    return {major.atk, major.hp, toNumber(step->wow_speed_sp), toNumber(step->wow_power_sp)};
}

// The effect of a step, as a text: shown before and after it.
static std::string gainsOf(const hero_upgrade& step, const hero_upgrade* last) {
    const Worth before = worthOf(last), after = worthOf(&step);
    return tr("HeroEvolutionPanel.descTxt.1", "Lv.",
               step.level_cap + Services::Cache->number("hero_default_level_max")) +
           tr("HeroEvolutionPanel.descTxt.2", after.atk - before.atk, after.hp - before.hp) +
           tr("HeroEvolutionPanel.descTxt.4", after.speed - before.speed, after.power - before.power) +
           tr("HeroEvolutionPanel.descTxt.3", step.effect_rate);
}

// --- the hero at one step ---

void HeroEvolutionDown::show(const HeroInfo& hero) {
    const int level = hero.upgrade_level;
    show(hero, level, std::min(level + 1, 5), "+" + std::to_string(hero.upgrade_cpi), "+");
}

void HeroEvolutionDown::showNext(const HeroInfo& hero, bool isFull) {
    const int level = hero.upgrade_level + !isFull;
    const bool better = hero.upgrade_next_cpi != 0;
    const std::string mark = better ? "+[00ff00]" : "+";
    const int power = better ? hero.upgrade_next_cpi : hero.upgrade_cpi;
    show(hero, level, std::min((level + 1) / 2, 5), mark + std::to_string(power), mark);
}

void HeroEvolutionDown::show(const HeroInfo& hero, int level, int frame, const std::string& power,
    const std::string& mark) {
    const Worth worth = worthOf(stepOf(hero, level));
    ring->set("x" + std::to_string(frame));
    Avatar->show(hero.mod);
    levelTxt->set("+" + std::to_string(level));
    cpiTxt->set(tr("HeroEvolutionPanel.downTxt", power));
    cpi1Txt->set(tr("HeroEvolutionPanel.downTxt1", mark + std::to_string(worth.speed)));
    cpi2Txt->set(tr("HeroEvolutionPanel.downTxt2", mark + std::to_string(worth.power)));
}

// --- the page ---

void HeroEvolutionPanel::onCreate() {
    GrowthPage::onCreate();
    okBtn->onClick = {this, &HeroEvolutionPanel::evolve};
}

bool HeroEvolutionPanel::waits(const HeroInfo& hero) const { return HeroGrowth::canEvolve(hero); }

void HeroEvolutionPanel::showHero(const HeroInfo& hero) {
    auto* next = stepOf(hero, hero.upgrade_level + 1);
    const bool full = hero.upgrade_level >= HeroGrowth::limitOf("hero_upgrade_max", hero.quality);
    down1->show(hero);
    down2->showNext(hero, full);
    fullSign->setActive(full);
    okBtn->enable(!full, tr("HeroEvolutionPanel.full"));
    standOut(*okBtn, HeroGrowth::canEvolve(hero));

    auto card = ItemInfo::createItemInfoByBaseId(hero.baseInfo ? hero.baseInfo->hero_card : "", 1);
    item->setActive(card.baseInfo);
    if (card.baseInfo) item->show(card, ItemBox::NoNumber);
    auto [held, needed] = HeroGrowth::cards(hero);
    countTxt->set(StringUtil::ofNeeded(Data->bag->getItemCount(card.sysid), needed));
    if (!next) {
        descTxt->set("");
        return costTxt->set("");
    }
    descTxt->set(gainsOf(*next, stepOf(hero, hero.upgrade_level)));
    auto price = ResInfo::str2item(next->extra_req);
    const int64_t cost = price ? price->num : 0;
    costTxt->set(tr("HeroEvolutionPanel.costTxt", price && price->baseInfo ? price->baseInfo->name : "",
        StringUtil::inked(Data->role->coin >= cost, StringUtil::formatCount(cost))));
}

void HeroEvolutionPanel::evolve() {
    HeroPtr before = hero();
    if (!before) return;
    auto celebrate = [this, before] {
        if (HeroPtr now = Data->hero->getHeroInfo(before->pid)) success->show(*before, *now);
    };
    auto evolved = [=, this](auto&) {
        spend(*before, {&item->icon->node()}, down2->node(), {this, celebrate});
        refresh();
    };
    Socket->Ask(CMD.Roleupgrade_start, {{"pid", before->pid}}, {this, evolved});
}

void HeroWakeSuccessPanel::show(const HeroInfo& before, const HeroInfo& info) {
    if (auto* step = stepOf(info, info.upgrade_level))
        descTxt->set(gainsOf(*step, stepOf(info, info.upgrade_level - 1)));
    begin(before, info, tr("HeroWakeSuccessPanel.title", HeroConstants::getHeroName(info), info.upgrade_level),
        {descTxt});
}
