#include "pieces/people/HeroPlace.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroTables.h"
#include "pieces/people/BaseAvatar.h"

void HeroPlace::lock(int pos) {
    auto* row = Cache->of<HeroTables>().HeroNumList[pos];
    isLock = true;
    clear(row ? tr("HeroCommon.heroNameTxt.state1", row->level) : tr("HeroCommon.heroNameTxt.state2"));
}

void HeroPlace::clear(const std::string& text) {
    info = nullptr;
    mark(false);
    tip->hide();
    for (auto* part : {major.get(), classSign.get()})
        part->set("");
    for (auto* label : {levelLabel.get(), starLabel.get(), cpiTxt.get()})
        label->set("");
    Avatar->setActive(false);
    Avatar->node().silhouette = {0, 0, 0, 0};
    ring->set(HeroConstants::getQualityPan(Quality::Ordinary));
    ring->setActive(!isLock);
    lockImg->setActive(isLock);
    heroNameTxt->set(text);
}

void HeroPlace::show(const HeroPtr& hero) {
    isLock = false;
    clear(tr("HeroCommon.heroNameTxt.state3"));
    if (!(info = hero)) return;
    heroNameTxt->set(HeroGrowth::nameOf(*hero));
    cpiTxt->set(std::to_string(hero->cpi));
    ring->set(HeroConstants::getQualityPan(hero->quality));
    Avatar->setActive(true);
    Avatar->show(hero->mod);
    if (extras & Level) levelLabel->set(std::to_string(hero->level));
    if (extras & Stars) starLabel->set(stars(*hero));
    if (!hero->baseInfo) return;
    major->set(HeroConstants::getMajor(*hero->baseInfo));
    if (extras & Class) classSign->set(HeroConstants::getClassStr(*hero->baseInfo));
}

std::string HeroPlace::stars(const HeroInfo& hero) {
    std::string stars;
    for (int i = 0; hero.wake_level > 0 && i < hero.getWakeLevel(); ++i)
        stars += "★";
    return stars.empty() ? stars : ItemConstants::getColorNameByQuality(stars, hero.starQuality());
}
