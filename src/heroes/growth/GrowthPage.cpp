#include "heroes/growth/GrowthPage.h"
#include "data/records/Heroes.h"
#include "heroes/HeroGrowth.h"
#include "heroes/growth/Cheer.h"
#include "pieces/people/BaseAvatar.h"

void GrowthPage::onCreate() {
    row->onChoose = {this, &GrowthPage::choose};
    row->waits = [this](const HeroInfo& hero) { return waits(hero); };
}

void GrowthPage::choose(HeroPtr hero) {
    if (hero->baseInfo) stage->set("homelandLow_" + hero->baseInfo->born);
    avatar->show(hero->mod);
    showName(*hero, hero->level);
    showHero(*hero);
}

void GrowthPage::showName(const HeroInfo& hero, int level) {
    nameTxt->set(HeroGrowth::nameOf(hero) + "  Lv." + std::to_string(level));
}

void GrowthPage::spend(const HeroInfo& on, const std::vector<const Node*>& things, Node& to, Handler<> then) {
    HeroPtr shown = hero();
    if (shown && shown->pid == on.pid) return offer(*moves, things, to, std::move(then));
    then();
}
