#include "heroes/growth/GrowthPage.h"
#include "data/HeroConstants.h"

void GrowthPage::onCreate() {
    row->onChoose = {this, &GrowthPage::choose};
    row->waits = [this](const HeroInfo& hero) { return waits(hero); };
}

void GrowthPage::choose(HeroPtr hero) {
    avatar->show(hero->mod);
    std::string name = HeroConstants::getHeroName(*hero);
    if (hero->upgrade_level > 0) name += "+" + std::to_string(hero->upgrade_level);
    nameTxt->set(name + "  Lv." + std::to_string(hero->level));
    showHero(*hero);
}
