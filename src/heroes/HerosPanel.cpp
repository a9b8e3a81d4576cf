#include "heroes/HerosPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/NewFormationPanel.h"
#include "heroes/growth/HeroEvolutionPanel.h"
#include "heroes/growth/HeroExpPanel.h"
#include "heroes/growth/HeroGemPanel.h"
#include "heroes/growth/HeroStonePanel.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"

void HerosPanel::onCreate() {
    frame->doors->onOpen = {this, &HerosPanel::show};
    frame->returnBtn->onClick = {this, [] {
                                     main->heroes->hideHerosPanel();
                                     main->showIndexPanel();
                                 }};
    frame->shareBtn->onClick = {this, [this] { frame->shareTip->hide(); }};
}

void HerosPanel::onEnable() {
    auto& guide = *main->guide;
    auto door = [this](int tab) -> const Ref<Button>& { return frame->doors->btn[size_t(tab)].button; };
    guide.bind(door(Experience), {22002});
    guide.bind(door(Stones), {70002, 120003, 121003});
    guide.bind(frame->returnBtn, {60004, 70005, 150009, 22005, 121004}, {}, GuideManager::DOWN);
    frame->shareTip->show(Data->role->share2);
    main->heroes->checkGemTip();
}

void HerosPanel::onDisable() {
    auto& guide = *main->guide;
    for (int tab : {Experience, Stones})
        guide.unbind(frame->doors->btn[size_t(tab)].button);
    guide.unbind(frame->returnBtn);
    hero_ = 0;
}

Node& HerosPanel::page(int tab) {
    static constexpr void (*makers[])(Node&) = {
        [](Node& n) { n.add<NewFormationPanel>(); },
        [](Node& n) { n.add<HeroExpPanel>(); },
        [](Node& n) { n.add<HeroStonePanel>(); },
        [](Node& n) { n.add<HeroEvolutionPanel>(); },
        [](Node& n) { n.add<HeroGemPanel>(); },
    };
    auto& page = pages_[tab];
    if (page) return *page;
    page = &node().child("panel" + std::to_string(tab + 1));
    page->setActive(false);
    page->dress.bars = {ResBar::height, HeroDoors::height};
    makers[tab](*page);
    return *page;
}

void HerosPanel::show(int tab) {
    auto& heroes = *Data->hero;
    if (!heroes.Init || tab < Formation || tab > Weapon) return;
    tab_ = tab;
    // The player sees the page now, so its dot goes out until something changes.
    Property<int>* tips[] = {&heroes.formationTip, &Data->bag->foodTip, &heroes.stoneTip, &heroes.evolutionTip,
        &heroes.gemTip};
    *tips[tab] = 0;
    for (int other = 0; other < HeroDoors::Count; ++other)
        if (other != tab && pages_[other]) pages_[other]->setActive(false);
    page(tab).setActive(true);
    showDoors();
}

void HerosPanel::choose(int pid) {
    hero_ = pid;
    showDoors();
}

void HerosPanel::showDoors() {
    auto& heroes = *Data->hero;
    HeroPtr hero = heroes.getHeroInfo(hero_);
    frame->doors->show(hero ? *hero : *heroes.master, tab_);
    std::array<int, HeroDoors::Count> counts{main->heroes->freePlaces(), Data->bag->foodTip, heroes.stoneTip,
        heroes.evolutionTip, heroes.gemTip};
    counts[size_t(tab_)] = 0; // the open page needs no dot
    frame->doors->dots(counts);
}
