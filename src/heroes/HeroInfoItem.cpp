#include "heroes/HeroInfoItem.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroTables.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"

void HeroInfoItem::onCreate() { con->onClick = {this, &HeroInfoItem::onClick}; }

void HeroInfoItem::lock(int pos) {
    auto* row = Cache->of<HeroTables>().HeroNumList[pos];
    clear(Locked, row ? tr("HeroCommon.heroNameTxt.state1", row->level) : tr("HeroCommon.heroNameTxt.state2"));
}

void HeroInfoItem::clear(State state, const std::string& text) {
    info = nullptr;
    for (auto* part : {major.get(), classSign.get()})
        part->set("");
    for (auto* label : {levelLabel.get(), starLabel.get(), cpiTxt.get()})
        label->set("");
    Avatar->setActive(false);
    ring->set(HeroConstants::getQualityPan(Quality::Ordinary));
    ring->setActive(state == Free);
    lockImg->setActive(state == Locked);
    heroNameTxt->set(text);
}

void HeroInfoItem::show(const HeroPtr& hero) {
    clear(Free, tr("HeroCommon.heroNameTxt.state3"));
    if (!(info = hero)) return;
    heroNameTxt->set(
        HeroConstants::getHeroName(*hero) + (hero->upgrade_level > 0 ? "+" + std::to_string(hero->upgrade_level) : ""));
    levelLabel->set(std::to_string(hero->level));
    cpiTxt->set(std::to_string(hero->cpi));
    ring->set(HeroConstants::getQualityPan(hero->quality));
    Avatar->setActive(true);
    Avatar->show(hero->mod);
    std::string stars;
    for (int i = 0; i < hero->getWakeLevel() && hero->wake_level > 0; ++i)
        stars += "★";
    // each tier has the colour of a quality
    starLabel->set(ItemConstants::getColorNameByQuality(stars, hero->star_step));
    if (!hero->baseInfo) return;
    major->set(HeroConstants::getMajor(*hero->baseInfo));
    classSign->set(HeroConstants::getClassStr(*hero->baseInfo));
}

void HeroInfoItem::onClick() {
    if (info) main->heroes->showCardPanel(*info);
}
