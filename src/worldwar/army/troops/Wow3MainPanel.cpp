#include "worldwar/army/troops/Wow3MainPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "heroes/CardPanel.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/runes/WorldRunesHub.h"

using Army = WorldWarArmyData;
static constexpr int kept = 200; // soldiers that a hero keeps when leaving the army

// --- the bench ---

void Wow3BenchItem::onCreate() {
    Wow3ArmyItem::onCreate();
    onClick = {panel_.get(), &Wow3ArmyPanel::choose};
    onTake = {panel_.get(), &Wow3ArmyPanel::carried};
}

void Wow3BenchItem::show(int pid) {
    Wow3ArmyItem::show(pid);
    mark(pid == panel_->chosen());
}

// --- the troop ---

void Wow3ArmyPanel::onCreate() {
    for (auto& place : Grid->places) {
        place->onClick = {this, &Wow3ArmyPanel::choose};
        place->onTake = {this, &Wow3ArmyPanel::carried};
        place->onPull = {this, &Wow3ArmyPanel::pull};
    }
    castle->onClick = {this, [] { main->worldArmy->skip2Wow3SciencePanel(3, 0); }};
    barn->onClick = {this, [] { main->worldArmy->skip2Wow3SciencePanel(2, 0); }};
    forge->onClick = {this, [] { main->worldRunes->showWorkShopPanel(); }};
    scrollView->arrangeDirection = LoopScroll::Left_to_Right;
    leftBtn->onClick = {this, [this] { look(-1); }};
    rightBtn->onClick = {this, [this] { look(1); }};
    recruitBtn->onClick = {this, &Wow3ArmyPanel::recruit};
    accBtn->onClick = {this, [this] { main->worldArmy->showRecruitAccPanel(troop_, {this, &Wow3ArmyPanel::count}); }};
    infoBtn->onClick = {this, &Wow3ArmyPanel::showHero};
    closeBtn->onClick = {this, [] { main->worldArmy->hideWow3MainPanel(); }};
}

static const Army::Troop noTroop;

const Army::Troop& Wow3ArmyPanel::info() const {
    auto* troop = troopOf(troop_);
    return troop ? *troop : noTroop;
}

void Wow3ArmyPanel::show(int troop) {
    if (!moves_.empty()) return void(next_ = troop); // the server still works on the front troop
    next_ = 0;
    if (std::exchange(troop_, troop) != troop) chosen_ = 0;
    setActive(true);
    showPanel();
    if (auto from = std::exchange(from_, {}))
        for (auto& place : Grid->places)
            if (place->info) place->comeFrom(*from);
}

void Wow3ArmyPanel::showPanel() {
    auto& army = Data->of<Army>();
    if (!moves_.empty() || !troopOf(troop_)) return;
    placed_ = army.places(troop_);
    for (int& pid : placed_)
        if (!Data->hero->getHeroInfo(pid)) pid = 0; // the hero has left
    roster_.clear();
    for (auto& hero : Data->hero->heroList)
        if (hero->master != 1 && army.hero(hero->pid) && !std::ranges::count(placed_, hero->pid))
            roster_.push_back(hero->pid);
    sortBench();
    showPlaces();
    showTopInfo();
}

void Wow3ArmyPanel::sortBench() {
    constexpr int inTroop = 100; // members of other troops come first
    auto rank = [](int pid) {
        const HeroPtr hero = Data->hero->getHeroInfo(pid);
        return (hero ? hero->quality : 0) + (soldiersOf(pid).troopid ? inTroop : 0);
    };
    std::ranges::stable_sort(roster_, std::greater(), rank);
    scrollView->used = false; // also after a row was tapped
}

void Wow3ArmyPanel::showPlaces() {
    Grid->show(info(), placed_);
    for (auto& place : Grid->places)
        place->mark(place->info && place->info->pid == chosen_);
    scrollView->update(roster_);
}

void Wow3ArmyPanel::showTopInfo() {
    const auto& troop = info();
    titleTxt->set(tr("Wow3SciencePopupPanel.troopsTxt1", troop.id));
    cityTxt->set(tr("Wow3BattleCity.titleTxt"));
    auto& army = Data->of<Army>();
    if (troop.place) cityTxt->set(tr("Wow3ArmyPanel.cityTxt", fortressName(army.base(troop.place).name)));
    prepareTxt->set(tr("Wow3ArmyPanel.prepareTxt", army.reserve));
    totals->show(troop);
    stateTxt->set(troopState(troop));
    showButtons(troop);
    showOthers();
}

void Wow3ArmyPanel::showButtons(const Army::Troop& troop) {
    const bool recruits = troop.state == Army::Troop::Idle || troop.state == Army::Troop::Conscripts;
    recruitBtn->enable(recruits);
    recruitBtn->node().dress.key = recruits && troop.place ? "Wow3ArmyPanel.recruitTxt.2" : "Wow3ArmyPanel.recruitTxt";
    recruitBtn->node().touch();
    cantRecTxt->setActive(!recruits);
    prepareTxt->setActive(recruits);
    cantRecTxt->set(tr(troop.state == Army::Troop::Away ? "Wow3ArmyPanel.cantRecTxt.2" : "Wow3ArmyPanel.cantRecTxt.3"));
    accBtn->setActive(!troop.place && troop.state == Army::Troop::Conscripts && Data->of<Army>().reserve > 0);
}

// The next troops, as many as fit behind the front one.
void Wow3ArmyPanel::showOthers() {
    const auto& all = Data->of<Army>().troops;
    const auto here = std::ranges::find(all, troop_, &Army::Troop::id) - all.begin();
    constexpr size_t researched = 4; // no science opens further troops
    for (size_t i = 0; i < others.size(); ++i) {
        Wow3CityItem& item = others[i];
        item.setActive(i + 1 < std::max(all.size(), researched));
        if (i + 1 >= all.size()) {
            item.showLock(int(i) + 2);
            item.itself->onClick = {};
            continue;
        }
        const auto& troop = all[(size_t(here) + i + 1) % all.size()];
        item.show(troop);
        item.itself->onClick = {this, [this, &item, id = troop.id] { change(item, id); }};
    }
}

void Wow3ArmyPanel::change(const Wow3CityItem& card, int troop) {
    from_ = card.node().onCanvas();
    mainPanel->showArmyPanel(troop);
}

void Wow3ArmyPanel::look(int step) {
    const auto& all = Data->of<Army>().troops;
    const int many = int(all.size());
    const auto here = int(std::ranges::find(all, mainPanel->troop(), &Army::Troop::id) - all.begin());
    if (many) mainPanel->showArmyPanel(all[size_t((here + step + many) % many)].id);
}

void Wow3ArmyPanel::choose(HeroUpItem& item) {
    if (!item.info) return invite(item);
    chosen_ = item.info->pid;
    showPlaces();
}

// A tap on an empty place calls the hero chosen on the bench, or else the first hero there without a troop.
void Wow3ArmyPanel::invite(HeroUpItem& item) {
    auto* place = dynamic_cast<Wow3ArmyItem*>(&item);
    if (!place || !place->index) return;
    if (std::string why = refusal(*place); !why.empty()) return Tip->show(why);
    auto who = std::ranges::find(roster_, chosen_);
    if (who == roster_.end()) who = std::ranges::find(roster_, 0, [](int pid) { return soldiersOf(pid).troopid; });
    if (who == roster_.end()) return;
    if (soldiersOf(*who).conscript) return Tip->show(tr("Wow3ArmyDragItem.tip.1"));
    chosen_ = *who;
    set(place->index, chosen_);
}

void Wow3ArmyPanel::showHero() {
    const HeroPtr hero = chosen_ ? Data->hero->getHeroInfo(chosen_) : nullptr;
    if (!hero) return Tip->show(tr("Wow3ArmyPanel.infoBtn.tip"));
    const auto& known = soldiersOf(chosen_);
    main->heroes->showCardPanel(*hero);
    main->heroes->cardPanel->showWow(known.level, known.stamina, known.power, known.speed);
}

void Wow3ArmyPanel::recruit() {
    const auto& troop = info();
    if (!troop.place) return main->worldArmy->showRecruitPanel(troop_, {this, &Wow3ArmyPanel::count});
    auto& map = main->worldMap->worldWarPanel; // troops in a fortress are handled there
    const int fortress = troop.place, id = troop.id;
    main->worldArmy->hideWow3MainPanel();
    main->worldMap->showWorldWarPanel();
    map->skip2Fort = id;
    map->map->openFortress(fortress);
}

// --- moving heroes ---

std::string Wow3ArmyPanel::refusal(const Wow3ArmyItem& target) const {
    const auto& troop = info();
    const int why = target.entry.conscript             ? 2
                    : target.isLock                    ? 3
                    : troop.state == Army::Troop::Busy ? 5
                    : troop.state == Army::Troop::Away ? 4
                    : troop.place                      ? 6
                                                       : 0;
    return why ? tr("Wow3ArmyDragItem.tip." + std::to_string(why)) : "";
}

void Wow3ArmyPanel::carried(const HeroPtr& hero, HeroUpItem& from, Node& to) {
    if (soldiersOf(hero->pid).conscript) return Tip->show(tr("Wow3ArmyDragItem.tip.1"));
    auto* target = to.get<Wow3ArmyItem>();
    if (target)
        if (std::string why = refusal(*target); !why.empty()) return Tip->show(why);
    chosen_ = hero->pid; // wherever the hero was put down
    if (!target) return from.index ? set(from.index, 0) : showPlaces();
    if (target->index) return set(target->index, hero->pid);
    if (!target->info) return;
    if (from.index) return set(from.index, target->info->pid);
    swapOnBench(hero->pid, target->info->pid);
}

void Wow3ArmyPanel::pull(Wow3ArmyItem& place, Node& from) {
    auto* source = from.get<Wow3ArmyItem>();
    if (!source || !source->info) return;
    if (std::string why = refusal(*source); !why.empty()) return Tip->show(why);
    chosen_ = source->info->pid;
    source->index ? set(place.index, chosen_) : showPlaces(); // heroes from the bench are dragged, not called
}

void Wow3ArmyPanel::swapOnBench(int one, int other) {
    auto a = std::ranges::find(roster_, one), b = std::ranges::find(roster_, other);
    if (a == roster_.end() || b == roster_.end()) return;
    std::iter_swap(a, b);
    scrollView->used = false; // this order is asked for
    scrollView->update(roster_);
}

void Wow3ArmyPanel::set(int place, int pid) {
    const int old = placed_[size_t(place - 1)];
    if (old == pid) return;
    const auto& leaves = soldiersOf(old);
    const auto& comes = soldiersOf(pid);
    const bool changesPlaces = std::ranges::count(placed_, pid) || (comes.troopid && comes.troopid != troop_);
    const bool loses = old && !(pid && changesPlaces) && leaves.num > kept;
    if (!loses) return move(place, pid);
    auto go = [this, place, pid, old] {
        if (placed_[size_t(place - 1)] == old) move(place, pid);
    };
    showPlaces();
    tipPanel->show(leaves, leaves.num - kept, Wow3RecTipPanel::Leaves, {this, go});
}

void Wow3ArmyPanel::move(int place, int pid) { // the hero who stood there takes the other one's old place
    int& here = placed_[size_t(place - 1)];
    const int old = here;
    auto from = pid ? std::ranges::find(placed_, pid) : placed_.end();
    auto onBench = std::ranges::find(roster_, pid);
    int before = 0;
    if (from != placed_.end()) {
        before = int(from - placed_.begin()) + 1;
        *from = old;
    } else if (onBench != roster_.end()) {
        if (old) {
            *onBench = old;
        } else {
            roster_.erase(onBench);
            sortBench();
        }
    } else if (old) {
        roster_.push_back(old);
    }
    here = pid;
    showPlaces();
    if (pid) Grid->places[size_t(place - 1)].land();
    if (before && old) Grid->places[size_t(before - 1)].comeFrom(Grid->places[size_t(place - 1)].node().onCanvas());
    moves_.add({{"troopid", troop_}, {"pos", place}, {"heroid", pid}});
}

void Wow3ArmyPanel::moved(const Message&) {
    if (!moves_.empty()) return;
    if (next_) return show(next_);
    showPlaces();
    showTopInfo();
}

void Wow3ArmyPanel::refused() { next_ ? show(next_) : showPanel(); }

void Wow3ArmyPanel::count() { // the server knows how strong they are now, and where they live
    showPanel();
    mainPanel->renew();
}

// --- the city ---

void Wow3MainPanel::look(int troop) {
    troop_ = troop;
    if (isActive()) showArmyPanel(troop); // it lies below the sciences, which were opened from here
}

void Wow3MainPanel::onTroop(const Message&) { showArmyPanel(troopOf(troop_) ? troop_ : 1); }

void Wow3MainPanel::showArmyPanel(int troop) {
    troop_ = troop;
    auto told = [this](const Message& msg) {
        const int told = msg.data()["troopid"].number();
        if (!troopOf(told)) return process().log.warning("nobody has troop " + std::to_string(told));
        armyPanel->show(told);
    };
    Socket->AskNewest(CMD.WorldWar_conscriptinfo, {{"troopid", troop}}, {this, told});
}

void Wow3MainPanel::checkTip() {
    auto* map = main ? main->worldMap->worldWarPanel.get() : nullptr; // the session may be ending
    if (!map) return;
    const auto& army = Data->of<Army>();
    if (!army.known) return;
    auto lacks = [&](const Army::Troop& troop) { return int(army.members(troop.id).size()) != troop.posmax; };
    map->armyTip->show(std::ranges::any_of(army.troops, lacks));
}
