#include "heroes/NewFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Menus.h"
#include "dungeons/DungeonsHub.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "engine/system/Preferences.h"
#include "heroes/Benches.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/bag/Bag.h"
#include "social/SocialHub.h"
#include <algorithm>
#include <cmath>

// A preference of each role: the player has carried somebody from the bench to a place. Until then, the bench says how.
static std::string carryKey(const RoleData& role) { return role.key("carried"); }

// --- the page ---

void NewFormationPanel::onCreate() {
    for (int pos = 1; pos <= Places; ++pos) {
        HeroUpItem& place = places[size_t(pos - 1)];
        place.index = pos;
        place.onClick = {this, &NewFormationPanel::choose};
        place.onTake = {this, &NewFormationPanel::carried};
    }
    scroll->layOut(early_);
    seats->clip = true;
    skills->onChoose = {this, &NewFormationPanel::showSkill};
    auto ofHero = [this](auto what) {
        return Handler<>(this, [this, what] {
            if (HeroPtr hero = chosen()) what(*hero);
        });
    };
    infoBtn->onClick = ofHero([](const HeroInfo& hero) { main->heroes->showCardPanel(hero); });
    commentBtn->onClick = ofHero([](const HeroInfo& hero) {
        if (hero.baseInfo) main->social->showBBSPanel(*hero.baseInfo);
    });
    sayBtn->onClick = ofHero([this](const HeroInfo& hero) { fireOutPanel->show(hero); });
    fireOut->onDrop = {this, [](Node&) { Tip->show(tr("FormationDragItem.OnDragDropRelease.tip")); }};
    bagBtn->onClick = {this, [] {
                           main->items->showBagPanel();
                           main->items->bagPanel->tabBtn[Bag::Heroes].tap();
                       }};
    majorBtn->onClick = {this, [this] {
                             majorTip->hide();
                             Data->equip->majorTip = 0;
                             main->heroes->showMajorPanel();
                         }};
    fireOutPanel->onSold = {this, &NewFormationPanel::sold};
    struct Step { // Steps of the tutorial: after `talk` a hand shows how to drag, and `after` follows.
        int talk, after;
    };
    for (auto [talk, after] : {Step{60002, 60004}, {22007, 22002}})
        main->guide->bindFinish(talk, {this, [this, after = after] { showGuide(after); }});
    constexpr int door = 22001, feeding = 22002;
    auto knows = [this] { // the game was closed after this step was done: go on to the next one
        if (!freePlace()) main->guide->showGuide(feeding);
    };
    main->guide->bindFinish(door, {this, knows});
    constexpr int cameAgain = 150007;
    main->guide->bindFinish(cameAgain, {this, [this] { isGuide = true; }});
}

void NewFormationPanel::onEnable() {
    scroll->rise();
    auto* mastery = Cache->MenusList["HeroMajorPanel1"];
    majorBtn->setActive(!mastery || Data->role->level >= mastery->level);
    majorTip->show(Data->equip->majorTip);
    main->guide->bind(majorBtn, {106005});
    showAll();
}

void NewFormationPanel::onDisable() { // the answer to the last move comes when the player has left
    if (main && main->isActive() && !moves_.empty()) endGuide();
}

void NewFormationPanel::onUpdate() {
    if (!early_) return;
    if (fitted_ != process().canvasSize().y) {
        layOut();
        invite();
    }
    // The benches scroll with the heroes on them.
    constexpr float underFeet = 25; // the figure of an empty list (Flow.h) stands on a bench
    benches->node().shift = {-std::fmod(scroll->offset, Benches::grain), scroll->Length() ? 0 : underFeet};
}

void NewFormationPanel::follow(Bindings& bind) {
    bind(Data->role->cpi, {this, &NewFormationPanel::showFightTxt});
    bind(Data->hero->showList, {this, [this](const int&) { showAll(); }});
    bind(Data->role->fight_max, {this, [this](const int&) { showAll(); }});
    cpi_ = Data->role->cpi;
    fightTxt->set(std::to_string(cpi_));
}

void NewFormationPanel::showAll() { // does nothing before all moves are answered, which calls it again
    if (!moves_.empty()) return;
    layOut();
    placed_.clear();
    for (auto& [pos, hero] : Data->hero->fightList)
        if (pos <= Data->role->fight_max) placed_[pos] = hero->pid; // heroes beyond the open places appear on the bench
    showPlaces();
    showHeroList();
    showBag();
    HeroPtr hero = chosen();
    if (!hero && !Data->hero->fightList.empty()) hero = Data->hero->fightList.begin()->second;
    if (hero) showSelectInfo(hero);
    if (!freePlace() || !scroll->first()) endGuide(); // nobody is left to be carried
}

void NewFormationPanel::showPlaces() {
    for (auto& place : places) {
        if (place->index > Data->role->fight_max) {
            place->lock(place->index);
            continue;
        }
        auto pid = placed_.find(place->index);
        HeroPtr hero = pid == placed_.end() ? nullptr : Data->hero->getHeroInfo(pid->second);
        if (place->isLock || place->info != hero || !hero) place->show(hero);
        place->tip->show(!place->info);
        place->mark(place->info && place->info->pid == chosenPid());
    }
    onlineTxt->set(std::to_string(placed_.size()) + "/" + std::to_string(Data->role->fight_max));
}

void NewFormationPanel::showHeroList() {
    std::vector<HeroPtr> resting;
    for (auto& hero : Data->hero->heroList)
        if (!std::ranges::any_of(placed_, [&](auto& place) { return place.second == hero->pid; }))
            resting.push_back(hero);
    const bool carry = !resting.empty() && (freePlace() || !process().preferences().has(carryKey(*Data->role)));
    scroll->seat(std::move(resting));
    const int asleep = scroll->asleep();
    benchTxt->set(asleep            ? tr(carry ? "NewFormationPanel.carry" : "NewFormationPanel.asleep", asleep)
                  : scroll->first() ? tr("NewFormationPanel.bench")
                                    : tr("NewFormationPanel.empty"));
    wakes->follow();
    invite();
    constexpr int isTold = 106003; // explains the sign of a weapon type
    if (auto* first = scroll->first()) main->guide->bind(first->con, {isTold}, {}, GuideManager::DOWN, true);
}

// While only the front row is open, its places form a wedge, the heroes are large, and the bench has two rows. It uses
// the space of the places that open much later.
void NewFormationPanel::layOut() {
    const bool early = Data->role->fight_max <= Front;
    const float high = early ? process().canvasSize().y : 0;
    if (early_ == early && fitted_ == high) return;
    early_ = early;
    fitted_ = high;
    for (int pos = Front + 1; pos <= Places; ++pos)
        places[size_t(pos - 1)].setActive(!early);
    for (const char* name : {"~front", "~middle", "~back2"})
        node().at(name).setActive(!early);
    night->setActive(early);
    process().layouts().arrange(*this, "early", early);

    static constexpr struct {
        float size, sinks; // sinks: part of a longer window's extra height by which the place moves down
    } wedge[Front] = {{1.42f, .5f}, {1.26f, .5f}, {1.26f, .5f}, {1.12f, .25f}, {1.12f, .25f}};
    const float more = std::max(0.f, high - Process::canvas.y), grown = 1 + more / 1300;
    for (size_t i = 0; i < Front; ++i) {
        Node& place = places[i].node();
        place.scale = Vec2{1, 1} * (early ? wedge[i].size * grown : 1);
        if (early) place.dress.at.y -= more * wedge[i].sinks;
    }
    scroll->layOut(early);
}

HeroUpItem* NewFormationPanel::freePlace() const {
    auto free = std::ranges::find_if(places, [](auto& place) { return !place->isLock && !place->info; });
    return free == places.end() ? nullptr : free->get();
}

HeroPtr NewFormationPanel::whoComes() const {
    HeroPtr who = chosen();
    const bool rests = who && std::ranges::none_of(placed_, [&](auto& place) { return place.second == who->pid; });
    return rests ? who : scroll->next();
}

void NewFormationPanel::invite() {
    HeroUpItem* place = scroll->next() ? freePlace() : nullptr;
    invitation->setActive(place);
    if (!place) return;
    place->tip->hide();
    place->heroNameTxt->set(tr("NewFormationPanel.free"));
    place->ring->set(HeroConstants::getQualityPan(Quality::Golden));
    place->Avatar->setActive(true);
    place->Avatar->show(whoComes()->mod);
    place->Avatar->node().silhouette = {255, 230, 156, 205};
    Node& light = invitation->node();
    light.moveTo(place->node().onCanvas({0, 44}));
    light.scale = place->node().scale;
    process().tween(light, Motion::Alpha, .45f, 1, 1.2f).with(Ease::InOut).looping(Play::PingPong);
}

void NewFormationPanel::showBag() {
    bool there = Data->role->level < Cache->number("hero_to_bag_level");
    bagBtn->setActive(there);
    size_t cards = Data->bag->getItemByType(ItemInfo::TypeHero).size();
    bagNumTxt->set((cards ? "[00FF00]" : "") + std::to_string(cards));
}

// --- the chosen hero ---

int NewFormationPanel::chosenPid() const { return panel_ ? panel_->hero() : 0; }

HeroPtr NewFormationPanel::chosen() const { return Data->hero->getHeroInfo(chosenPid()); }

void NewFormationPanel::choose(HeroUpItem& item) {
    if (item.isLock) return Tip->show(tr("NewFormationPanel.locked", item.heroNameTxt->text()));
    if (!item.info && !item.index) return; // a free seat on the bench
    if (item.info && HeroNewFormationList::sleeps(*item.info)) return wake(item.info, 0);
    if (!item.info) {
        HeroPtr who = whoComes();
        if (!who) return showWay(item);
        return HeroNewFormationList::sleeps(*who) ? wake(who, item.index) : move(item.index, who->pid);
    }
    item.tip->hide();
    showSelectInfo(item.info);
}

void NewFormationPanel::showSelectInfo(const HeroPtr& hero) {
    if (panel_) panel_->choose(hero->pid);
    for (auto& place : places)
        place->mark(place->info && place->info->pid == hero->pid);
    for (int i = 0; i < scroll->Length(); ++i)
        if (auto* row = scroll->row(i)) row->mark(row->info && row->info->pid == hero->pid);
    heroNameTxt->set(HeroGrowth::nameOf(*hero) + "  Lv." + std::to_string(hero->level));
    majorSign->set(hero->baseInfo ? HeroConstants::getMajor(*hero->baseInfo) : "");
    commentBtn->setActive(hero->master != 1);
    skillTxt->set("");
    skills->show(*hero);
    invite();
}

void NewFormationPanel::showSkill(SkillBox& skill) {
    std::string closed = skill.isOpen ? "" : tr("NewFormationPanel.skillNameTxt");
    skillTxt->set("[FFDE96]" + skill.info->name + " Lv." + std::to_string(skill.level()) + "[-]" + closed + "  " +
                  skill.describe());
}

// --- sleeping heroes ---

// pos: the place for the hero; 0: any
void NewFormationPanel::wake(const HeroPtr& sleeper, int pos) {
    auto* seat = scroll->seatOf(*sleeper);
    const Vec2 from = (seat ? seat->node() : scroll->node()).onCanvas();
    auto woken = [this, who = sleeper->sysid, from, pos](const Message& msg) {
        if (HeroPtr hero = Data->hero->findHero(who)) {
            joined(hero, from, pos);
            Tip->show(tr("NewFormationPanel.spent", HeroConstants::getHeroName(*hero)));
        }
        constexpr float landed = 1.6f;
        auto tell = [combo = msg.data()["combo"].value()] { main->dungeons->showCollectBattleResultPanel(combo); };
        process().after(landed, {this, tell});
    };
    Socket->Ask(CMD.RoleItem_use, {{"id", HeroNewFormationList::cardOf(*sleeper)}, {"num", "1"}}, {this, woken});
}

void NewFormationPanel::joined(const HeroPtr& hero, Vec2 from, int pos) { // the hero may have a place already
    const bool stands = hero->pos;
    if (HeroUpItem* free = pos || stands ? nullptr : freePlace()) pos = free->index;
    if (pos && pos != hero->pos) move(pos, hero->pid);
    if (!pos) pos = hero->pos;
    showBag();
    showSelectInfo(hero);
    if (auto* to = pos ? &places[size_t(pos - 1)] : scroll->seatOf(*hero)) wakes->show(*hero, from, *to);
}

// --- moves ---

void NewFormationPanel::carried(const HeroPtr& hero, HeroUpItem& from, Node& to) {
    auto* target = to.get<HeroUpItem>();
    if (target && target->isLock) return;
    if (target && target->index && !from.index) process().preferences().set(carryKey(*Data->role), 1);
    if (HeroNewFormationList::sleeps(*hero)) {
        if (target && target->index) wake(hero, target->index);
        return;
    }
    if (!Data->hero->getHeroInfo(hero->pid)) return; // the hero was dismissed meanwhile
    if (target && target->index) {
        move(target->index, hero->pid);
    } else if (from.index && target && target->info && !HeroNewFormationList::sleeps(*target->info)) {
        move(from.index, target->info->pid);
    } else if (from.index && (target || to.get<HeroNewFormationList>())) { // to the bench
        if (placed_.size() > 1) move(from.index, 0);                       // the last hero must stay
    }
}

void NewFormationPanel::move(int pos, int pid) { // the hero who was at pos gets the other one's old place
    int before = 0, other = placed_.contains(pos) ? placed_[pos] : 0;
    for (auto& [place, who] : placed_)
        if (who == pid) before = place;
    if (before == pos) return;
    placed_.erase(pos);
    if (before) placed_.erase(before);
    if (before && other) placed_[before] = other;
    if (pid) placed_[pos] = pid;
    showPlaces();
    showHeroList();
    if (HeroPtr hero = Data->hero->getHeroInfo(pid)) showSelectInfo(hero);
    if (pid) places[size_t(pos - 1)].land();
    if (before && other) places[size_t(before - 1)].comeFrom(places[size_t(pos - 1)].node().onCanvas());
    moves_.add({{"pos", pos}, {"pid", pid}});
}

void NewFormationPanel::moved(const Message&) {
    endGuide();
    showAll();
}

void NewFormationPanel::refused() {
    if (Socket->refused()) showAll(); // if the answer was lost, the next sign-in tells where everybody stands
}

void NewFormationPanel::endGuide() {
    if (!std::exchange(isGuide, false)) return;
    endWay();
    main->guide->checkNext();
}

void NewFormationPanel::showGuide(int after) {
    HeroUpItem* free = freePlace();
    if (!free || !scroll->first()) return main->guide->showGuide(after); // the player has done this step already
    isGuide = true;
    showWay(*free);
}

// A light moves from the bench to the free place: in the tutorial after its hand until a hero was placed, otherwise
// twice.
void NewFormationPanel::showWay(HeroUpItem& free) {
    auto* from = scroll->first();
    if (!from) return Tip->show(tr("NewFormationPanel.nobody"));
    constexpr float once = 1.1f, hand = 4.5f; // hand: so long the tutorial's hand shows the way itself
    Vec2 start = from->node().onCanvas(), end = free.node().onCanvas();
    main->guide->showWay(node(), start, end);
    auto shine = [this, start, end] {
        guideArrow->setActive(true);
        process().tween(guideArrow->node(), Motion::Place, start, end, once).with(Ease::InOut).looping(Play::Loop);
    };
    cancelInvoke(&NewFormationPanel::endWay);
    auto afterHand = [this, shine] {
        if (isGuide) shine();
    };
    if (isGuide) return void(process().after(hand, {this, afterHand}));
    shine();
    invoke(2 * once, &NewFormationPanel::endWay);
}

void NewFormationPanel::showFightTxt(const int& value) {
    const int more = value - std::exchange(cpi_, value);
    fightTxt->showCount(value);
    if (!more) return;
    gainTxt->set(more > 0 ? "+" + std::to_string(more) : std::to_string(more));
    gainTxt->letters = more > 0 ? "green" : "red";
    gainTxt->setActive(true);
    process().tween(gainTxt->node(), Motion::Alpha, 1, 0, .4f, 1.6f);
    process().tween(gainTxt->node(), Motion::Shift, Vec2{0, -14}, Vec2{0, 6}, .3f).with(Ease::OutBack);
}

void NewFormationPanel::sold(const Message& msg) {
    showAll();
    main->dungeons->showCollectBattleResultPanel(msg.data()["combo"]);
}
