#include "worldwar/army/fortress/Wow3FortDetailPanel.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "heroes/CardPanel.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/fortress/Wow3FortPanel.h"

using Army = WorldWarArmyData;

void Wow3FortDetailPanel::onCreate() {
    for (auto& place : Grid->places)
        place->onClick = {this, &Wow3FortDetailPanel::choose};
    leftBtn->onClick = {this, [this] { look(-1); }};
    rightBtn->onClick = {this, [this] { look(1); }};
    infoBtn->onClick = {this, &Wow3FortDetailPanel::showHero};
    recruitBtn->onClick = {this, &Wow3FortDetailPanel::recruit};
}

// The view moves into the room.
void Wow3FortDetailPanel::open(int troop, Vec2 from) {
    troop_ = troop;
    chosen_ = 0;
    showPanel();
    constexpr float goes = .24f;
    constexpr Vec2 far{.5f, .5f}, full{1, 1};
    process().tween(node(), Motion::Alpha, 0, 1, goes / 2);
    process().tween(stage->node(), Motion::Scale, Vec2{.8f, .4f}, full, goes);
    for (Node* part : {&stage->node(), &Grid->node()})
        process().tween(*part, Motion::Shift, from, Vec2{}, goes);
    process().tween(Grid->node(), Motion::Scale, far, full, goes);
}

void Wow3FortDetailPanel::refresh() {
    if (!isActive()) return;
    if (fortPanel_->guest(troop_))
        showPanel();
    else
        setActive(false); // the troop has left
}

void Wow3FortDetailPanel::showPanel() {
    if (!fortPanel_->guest(troop_)) return;
    stage->set("fortRoom" + std::to_string(fortPanel_->floorOf(troop_)));
    const TroopPlaces heroes = Data->of<WorldWarArmyData>().places(troop_);
    for (size_t i = 0; i < heroes.size(); ++i) {
        Wow3ArmyItem& place = Grid->places[i];
        place.index = int(i) + 1;
        place.show(heroes[i]);
        place.mark(place.index == chosen_);
        if (place.info) continue;
        place.heroNameTxt->set(""); // nobody can be sent there
        place.conSign->setActive(false);
    }
    showTopInfo();
    setActive(true);
}

void Wow3FortDetailPanel::showTopInfo() {
    const auto& fort = fortPanel_->info();
    const auto& troop = *fortPanel_->guest(troop_);
    troopTxt1->set(tr("Wow3SciencePopupPanel.troopsTxt1", troop.id));
    tNumTxt->set(std::to_string(troop.id));
    flag->set("fortFlag" + std::to_string(fortPanel_->floorOf(troop_)));
    cityTxt->set(tr("Wow3ArmyPanel.cityTxt", fortressName(fort.name)));
    stateTxt->set(troopState(troop));
    totals->show(troop);
    auto busy = [&](int other) { return other != troop_ && troopOf(other)->state == Army::Troop::Conscripts; };
    const bool here = troop.state == Army::Troop::Idle || troop.state == Army::Troop::Conscripts;
    recruitBtn->enable(here && std::ranges::none_of(fort.troops, busy));
    showIf(fort.troops.size() > 1, leftBtn, rightBtn);
}

void Wow3FortDetailPanel::choose(HeroUpItem& place) {
    chosen_ = place.index;
    for (auto& one : Grid->places)
        one->mark(one->index == chosen_);
}

void Wow3FortDetailPanel::look(int step) {
    const auto& all = fortPanel_->info().troops;
    const int many = int(all.size());
    if (many < 2) return;
    const int here = int(std::ranges::find(all, troop_) - all.begin());
    troop_ = all[size_t((here + step + many) % many)];
    chosen_ = 0;
    showPanel();
}

void Wow3FortDetailPanel::showHero() {
    const Wow3ArmyItem* place = chosen_ ? &Grid->places[size_t(chosen_ - 1)] : nullptr;
    if (!place || !place->info) return Tip->show(tr("Wow3ArmyPanel.infoBtn.tip"));
    const auto known = place->entry;
    main->heroes->showCardPanel(*place->info);
    main->heroes->cardPanel->showWow(known.level, known.stamina, known.power, known.speed);
}

// The sheet for soldiers lies over the fortress, so the player comes back here afterwards.
void Wow3FortDetailPanel::recruit() {
    if (!fortPanel_->guest(troop_)) return;
    setActive(false);
    main->worldArmy->showRecruitPanel(troop_, {fortPanel_.get(), &Wow3FortPanel::show});
    constexpr float looks = .1f;
    invoke(looks, &Wow3FortDetailPanel::comeBack, looks);
}

void Wow3FortDetailPanel::comeBack() {
    if (main->worldArmy->wow3RecruitPanel.visible()) return;
    cancelInvoke(&Wow3FortDetailPanel::comeBack);
    showPanel();
}
