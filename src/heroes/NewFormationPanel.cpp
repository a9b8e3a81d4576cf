#include "heroes/NewFormationPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Menus.h"
#include "dungeons/DungeonsHub.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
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

// --- the bench ---

void HeroBenchItem::onCreate() {
    HeroUpItem::onCreate();
    onClick = {panel_.get(), &NewFormationPanel::choose};
    onTake = {panel_.get(), &NewFormationPanel::carried};
}

// As the hero of a card would be; pid is below 0 and names the card.
static HeroPtr sleeperOf(const ItemInfo& card, const hero_info& who) {
    auto hero = std::make_shared<HeroInfo>();
    hero->pid = -card.id;
    hero->sysid = who.uid;
    hero->name = who.name;
    hero->mod = who.model;
    hero->baseInfo = &who;
    hero->quality = who.appraise;
    hero->cpi = who.comprehensive;
    return hero;
}
static bool sleeps(const HeroInfo& hero) { return hero.pid < 0; }

void HeroBenchItem::show(const HeroPtr& hero) {
    HeroUpItem::show(hero);
    node().alpha = hero ? 1 : 0;
    if (!hero) return;
    const bool card = sleeps(*hero), sits = panel_->early();
    node().at("~card").setActive(!sits);
    ring->setActive(!sits);
    Avatar->shadow->setActive(!sits);
    Avatar->node().scale = Vec2{1, 1} * (sits ? 1.4f : 1);
    Avatar->model->play(card ? "doze" : sits ? "sit" : "stand");
    Avatar->node().silhouette = card ? HeroWakes::pale : Color{0, 0, 0, 0};
    if (card) {
        levelLabel->set("");
        classSign->set("");
    }
    sleep->setActive(card && hero->sysid % 4 == 3);
    mark(hero->pid == panel_->chosenPid());
}

// --- somebody wakes ---

void HeroWakes::show(const HeroInfo& who, Vec2 from, HeroUpItem& to) {
    land();
    to_ = &to;
    to.Avatar->setActive(false);
    hero->changeDirect = BaseAvatar::Left;
    hero->show(who.mod);
    const Vec2 start = from + Vec2{0, 40}, risen = start + Vec2{0, 44}, end = to.node().onCanvas({0, 24}),
               over = end + Vec2{(start.x - end.x) * .25f, 52};
    constexpr Vec2 usual{1, 1}, large{1.7f, 1.7f};
    setActive(true);
    rays->node().moveTo(risen);
    wave->node().moveTo(start - Vec2{0, 46});
    dust->node().moveTo(end - Vec2{0, 50});
    dust->setActive(false);
    SoundUtils::PlaySFX("magic");
    moves->play({
        {hero, Motion::Place, start, risen, .34f, .12f, Ease::OutBack},
        {hero, Motion::Scale, usual, large, .34f, .12f, Ease::OutBack},
        {hero, Motion::Silhouette, pale, gone, .4f, .1f},
        {hero, Motion::Flash, .9f, 0, .4f, .1f},
        {rays, Motion::Scale, Vec2{.2f, .2f}, usual, .4f},
        {rays, Motion::Alpha, 0, 1, .2f},
        {rays, Motion::Turn, 0, 40, 1.4f},
        {rays, Motion::Alpha, {}, 0, .4f, .8f},
        {wave, Motion::Scale, Vec2{.2f, .2f}, Vec2{1.3f, 1.3f}, .6f, .1f},
        {wave, Motion::Alpha, 1, 0, .6f, .1f},
    });
    for (int i = 0; i < sparks; ++i) { // they stay behind on its way
        const float part = float(i) / sparks, k = 1 - part;
        const Vec2 at = risen * (k * k) + over * (2 * k * part) + end * (part * part);
        Node& n = spark[size_t(i)].node();
        n.moveTo(at);
        moves->together({{n, Motion::Alpha, 0, 1, .1f, .82f + .4f * part},
            {n, Motion::Shift, Vec2{}, Vec2{0, -26}, .7f, .82f + .4f * part, Ease::In},
            {n, Motion::Alpha, 1, 0, .6f, .95f + .4f * part}});
    }
    moves->together({
        {hero, Motion::Place, {}, over, .26f, .82f},
        {hero, Motion::Place, {}, end, .18f, 1.08f, Ease::In},
        {hero, Motion::Scale, {}, to.node().scale, .3f, .92f, Ease::In},
    });
    words_ = who.baseInfo ? who.baseInfo->quote : "";
    invoke(1.26f, &HeroWakes::arrive);
}

void HeroWakes::arrive() {
    if (!to_) return;
    auto& place = *to_;
    land();
    place.land();
    landing->play({{dust, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .3f}, {dust, Motion::Alpha, 1, 0, .5f, .1f}});
    const Vec2 head = place.Avatar->overHead();
    constexpr float highest = 300; // above that a balloon has no room
    const bool below = head.y > highest;
    if (!words_.empty())
        talk->say(words_, below ? place.node().onCanvas({0, -74}) : head, {.stay = 2.6f, .below = below});
}

void HeroWakes::hide() {
    if (to_) to_->Avatar->setActive(false);
}

void HeroWakes::land() {
    if (to_) to_->Avatar->setActive(bool(to_->info));
    to_ = nullptr;
    cancelInvoke(&HeroWakes::arrive);
    hero->setActive(false);
}

// --- the page ---

void NewFormationPanel::onCreate() {
    for (int pos = 1; pos <= Places; ++pos) {
        HeroUpItem& place = places[size_t(pos - 1)];
        place.index = pos;
        place.onClick = {this, &NewFormationPanel::choose};
        place.onTake = {this, &NewFormationPanel::carried};
    }
    scroll->arrangeDirection = LoopScroll::Left_to_Right;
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
    struct Step { // of the tutorial: then a hand shows how to drag, and what comes after it
        int talk, after;
    };
    for (auto [talk, after] : {Step{60002, 60004}, {22007, 22002}})
        main->guide->bindFinish(talk, {this, [this, after = after] { showGuide(after); }});
    constexpr int cameAgain = 150007;
    main->guide->bindFinish(cameAgain, {this, [this] { isGuide = true; }});
}

void NewFormationPanel::onEnable() {
    seats_.clear();
    auto* mastery = Cache->MenusList["HeroMajorPanel1"];
    majorBtn->setActive(!mastery || Data->role->level >= mastery->level);
    majorTip->show(Data->equip->majorTip);
    main->guide->bind(majorBtn, {106005});
    showAll();
}

void NewFormationPanel::follow(Bindings& bind) {
    bind(Data->role->cpi, {this, &NewFormationPanel::showFightTxt});
    bind(Data->hero->showList, {this, [this](const int&) { showAll(); }});
    bind(Data->role->fight_max, {this, [this](const int&) { showAll(); }});
    cpi_ = Data->role->cpi;
    fightTxt->set(std::to_string(cpi_));
}

void NewFormationPanel::showAll() { // as the model has it; a move that waits is drawn again when it is answered
    if (!moves_.empty()) return;
    layOut();
    placed_.clear();
    for (auto& [pos, hero] : Data->hero->fightList)
        if (pos <= Data->role->fight_max) placed_[pos] = hero->pid; // the others can be set anew, from the bench
    showPlaces();
    showHeroList();
    showBag();
    HeroPtr hero = chosen();
    if (!hero && !Data->hero->fightList.empty()) hero = Data->hero->fightList.begin()->second;
    if (hero) showSelectInfo(hero);
}

void NewFormationPanel::showPlaces() {
    for (auto& place : places) {
        if (place->index > Data->role->fight_max) {
            place->lock(place->index);
            continue;
        }
        auto pid = placed_.find(place->index);
        HeroPtr hero = pid == placed_.end() ? nullptr : Data->hero->getHeroInfo(pid->second);
        place->Avatar->node().silhouette = {0, 0, 0, 0};
        place->Avatar->node().alpha = 1;
        if (place->isLock || place->info != hero || !hero) place->show(hero);
        place->tip->show(!place->info);
        place->mark(place->info && place->info->pid == chosenPid());
    }
    wakes->hide();
    onlineTxt->set(std::to_string(placed_.size()) + "/" + std::to_string(Data->role->fight_max));
}

void NewFormationPanel::showHeroList() {
    std::vector<HeroPtr> resting;
    for (auto& hero : Data->hero->heroList)
        if (!std::ranges::any_of(placed_, [&](auto& place) { return place.second == hero->pid; }))
            resting.push_back(hero);
    auto rank = [](const HeroPtr& hero) { return int64_t(hero->cpi) * 10 + hero->quality; };
    std::ranges::stable_sort(resting, std::greater(), rank);
    auto cards = cardsAwaited();
    std::ranges::stable_sort(cards, std::greater(), rank);
    next_ = cards.empty() ? nullptr : cards.front();
    benchTxt->set(next_ ? tr("NewFormationPanel.asleep", cards.size()) : tr("NewFormationPanel.bench"));
    resting.insert(resting.end(), cards.begin(), cards.end());
    scroll->update(early_ ? seated(std::move(resting)) : std::move(resting));
    if (early_) { // five in a line, however few there are
        constexpr float wide = 108, next = 124, left = 10;
        std::tie(scroll->cells.each, scroll->cells.left, scroll->cells.next) = std::tuple(5, left, next);
        std::tie(scroll->cells.row, scroll->cells.room) = std::tuple(Vec2{wide, 0}, scroll->node().size.x);
        scroll->node().touch();
    }
    invite();
    constexpr int isTold = 106003; // what the sign of a weapon means
    if (auto* first = scroll->row(0)) main->guide->bind(first->con, {isTold}, {}, GuideManager::DOWN, true);
}

// As long as one looks, everybody keeps their seat; who comes takes a free one.
std::vector<HeroPtr> NewFormationPanel::seated(std::vector<HeroPtr> all) {
    std::vector<HeroPtr> out;
    for (int pid : seats_) {
        auto who = std::ranges::find(all, pid, &HeroInfo::pid);
        out.push_back(who == all.end() ? nullptr : *who);
        if (who != all.end()) all.erase(who);
    }
    for (auto& hero : all) {
        auto free = std::ranges::find(out, nullptr);
        free == out.end() ? out.push_back(hero) : void(*free = hero);
    }
    while (!out.empty() && !out.back())
        out.pop_back();
    seats_.clear();
    for (auto& hero : out)
        seats_.push_back(hero ? hero->pid : 0);
    return out;
}

// Of heroes whom the player has not got yet, one each: what is left evolves them, and stays in the bag.
std::vector<HeroPtr> NewFormationPanel::cardsAwaited() const {
    std::vector<HeroPtr> out;
    if (Data->role->level >= Cache->number("hero_to_bag_level")) return out;
    for (auto& card : Data->bag->getItemByType(ItemInfo::TypeHero)) {
        const hero_info* who = card->hero();
        auto same = [who](const HeroPtr& hero) { return hero->sysid == who->uid; };
        if (who && !card->is_lock && !std::ranges::any_of(Data->hero->heroList, same) &&
            !std::ranges::any_of(out, same))
            out.push_back(sleeperOf(*card, *who));
    }
    return out;
}

// As long as there are but five places, they lie in a wedge and the heroes stand large; the bench has two lines then,
// in the room of all the places that open much later.
void NewFormationPanel::layOut() {
    const bool early = Data->role->fight_max <= first;
    for (int pos = first + 1; pos <= Places; ++pos)
        places[size_t(pos - 1)].setActive(!early);
    for (const char* name : {"~front", "~middle", "~back2"})
        node().at(name).setActive(!early);
    night->setActive(early);
    if (std::exchange(early_, early) == early) return;
    constexpr float middle = 9, more = 160;
    struct Spot {
        Vec2 at;
        float size;
    };
    static constexpr Spot wedge[first] = {{{middle, -290}, 1.42f}, {{middle - 216, -262}, 1.26f},
        {{middle + 216, -262}, 1.26f}, {{middle - 114, -172}, 1.12f}, {{middle + 114, -172}, 1.12f}};
    const float tall = std::max(0.f, process().canvasSize().y - 1136); // so much more court
    for (int i = 0; i < first; ++i) {
        Node& n = places[size_t(i)].node();
        auto [at, size] = early ? wedge[i] : Spot{{middle + 117 * float(i - 2), -196}, 1};
        if (early) {
            at.y -= tall * (i < 3 ? .5f : .25f);
            size *= 1 + tall / 1300;
        }
        n.dress.at = at;
        n.scale = {size, size};
        n.depth = early ? -int(at.y) : 0;
        n.at("levelLabel").moveTo(early ? Vec2{-22, -4} : Vec2{-26, 58});
        n.at("major").moveTo(early ? Vec2{46, -4} : Vec2{42, 56});
    }
    const float up = early ? more : -more;
    for (const char* name : {"fightTxt", "gainTxt", "majorBtn", "bagBtn", "majorSign", "heroNameTxt", "infoBtn",
             "commentBtn", "sayBtn", "skills", "skillTxt", "benchTxt"})
        node().at(name).dress.at.y += up;
    for (const char* name : {"~sheet", "scroll"}) {
        Node& n = node().at(name);
        n.dress.at.y += up / 2;
        n.size.y += up;
    }
    scroll->arrangeDirection = early ? LoopScroll::Up_to_Down : LoopScroll::Left_to_Right;
    scroll->lying = !early;
    scroll->cells.room = 0;
    node().touch();
}

void NewFormationPanel::invite() {
    auto free = std::ranges::find_if(places, [](auto& place) { return !place->isLock && !place->info; });
    const bool on = next_ && free != places.end();
    invitation->setActive(on);
    if (!on) return;
    HeroUpItem& place = **free;
    place.tip->hide();
    place.heroNameTxt->set(tr("NewFormationPanel.free"));
    place.ring->set(HeroConstants::getQualityPan(Quality::Golden));
    place.Avatar->setActive(true);
    place.Avatar->show(next_->mod);
    place.Avatar->node().silhouette = {255, 230, 156, 205};
    place.Avatar->node().alpha = .9f;
    invitation->node().moveTo(place.node().onCanvas({0, 44}));
    invitation->node().scale = place.node().scale;
    invitation->node().depth = place.node().depth - 1;
    process().tween(invitation->node(), Motion::Alpha, .45f, 1, 1.2f).with(Ease::InOut).looping(Play::PingPong);
}

void NewFormationPanel::showBag() {
    bool there = Data->role->level < Cache->number("hero_to_bag_level");
    bagBtn->setActive(there);
    size_t cards = Data->bag->getItemByType(ItemInfo::TypeHero).size();
    bagNumTxt->set((cards ? "[00FF00]" : "") + std::to_string(cards));
}

// --- who was chosen ---

int NewFormationPanel::chosenPid() const { return panel_ ? panel_->hero() : 0; }

HeroPtr NewFormationPanel::chosen() const { return Data->hero->getHeroInfo(chosenPid()); }

void NewFormationPanel::choose(HeroUpItem& item) {
    if (item.isLock) return Tip->show(tr("NewFormationPanel.locked", item.heroNameTxt->text()));
    if (!item.info && !item.index) return; // an empty seat on the bench
    if (item.info && sleeps(*item.info)) return wake(item.info, item.node().onCanvas(), 0);
    if (!item.info) {
        HeroPtr who = chosen();
        const bool rests = who && std::ranges::none_of(placed_, [&](auto& place) { return place.second == who->pid; });
        return rests ? move(item.index, who->pid) : next_ ? wake(next_, seatOf(next_), item.index) : showWay(item);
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
    std::string step = hero->upgrade_level > 0 ? " +" + std::to_string(hero->upgrade_level) : "";
    heroNameTxt->set(HeroConstants::getHeroName(*hero) + step + "  Lv." + std::to_string(hero->level));
    majorSign->set(hero->baseInfo ? HeroConstants::getMajor(*hero->baseInfo) : "");
    commentBtn->setActive(hero->master != 1);
    skillTxt->set("");
    skills->show(*hero);
}

void NewFormationPanel::showSkill(SkillBox& skill) {
    std::string closed = skill.isOpen ? "" : tr("NewFormationPanel.skillNameTxt");
    skillTxt->set("[FFDE96]" + skill.info->name + " Lv." + std::to_string(skill.level()) + "[-]" + closed + "  " +
                  skill.describe());
}

// --- cards ---

Vec2 NewFormationPanel::seatOf(const HeroPtr& hero) const {
    for (int i = 0; i < scroll->Length(); ++i)
        if (auto* row = scroll->row(i); row && row->info == hero) return row->node().onCanvas();
    return scroll->node().onCanvas(); // it was scrolled away
}

void NewFormationPanel::wake(const HeroPtr& card, Vec2 from, int pos) {
    auto woken = [this, card, from, pos, known = Data->hero->heroHash](const Message& msg) {
        for (auto& hero : Data->hero->heroList)
            if (hero->sysid == card->sysid && !known.contains(hero->pid)) {
                joined(hero, from, pos);
                break;
            }
        constexpr float landed = 1.6f;
        auto tell = [combo = msg.data()["combo"].value()] { main->dungeons->showCollectBattleResultPanel(combo); };
        if (!msg.data()["combo"].empty()) process().after(landed, {this, tell});
    };
    Socket->Ask(CMD.RoleItem_use, {{"id", -card->pid}, {"num", "1"}}, {this, woken});
}

// pos: where the player wants to see the hero; 0: anywhere
void NewFormationPanel::joined(const HeroPtr& hero, Vec2 from, int pos) {
    if (!pos && !hero->pos)
        for (int free = Data->role->fight_max; free > 0; --free)
            if (!placed_.contains(free)) pos = free;
    if (pos && pos != hero->pos) move(pos, hero->pid);
    if (!pos) pos = hero->pos;
    showBag();
    showSelectInfo(hero);
    if (pos) return wakes->show(*hero, from, places[size_t(pos - 1)]);
    for (int i = 0; i < scroll->Length(); ++i) // no place is free: awake, but still on the bench
        if (auto* row = scroll->row(i); row && row->info == hero) return wakes->show(*hero, from, *row);
}

// --- moves ---

void NewFormationPanel::carried(const HeroPtr& hero, HeroUpItem& from, Node& to) {
    if (sleeps(*hero)) {
        auto* place = to.get<HeroUpItem>();
        if (place && place->index && !place->isLock) wake(hero, from.node().onCanvas(), place->index);
        return;
    }
    if (!Data->hero->getHeroInfo(hero->pid)) return; // has left meanwhile
    auto* target = to.get<HeroUpItem>();
    if (target && target->isLock) return;
    if (target && target->index) {
        move(target->index, hero->pid);
    } else if (from.index && target && target->info && !sleeps(*target->info)) {
        move(from.index, target->info->pid);
    } else if (from.index && (target || to.get<HeroNewFormationList>())) { // on the bench, beside those who sleep
        if (placed_.size() > 1) move(from.index, 0);                       // the last one stays
    }
}

void NewFormationPanel::move(int pos, int pid) { // who stood there goes where the other one came from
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
    if (std::exchange(isGuide, false)) {
        endWay();
        main->guide->checkNext();
    }
    showAll();
}

void NewFormationPanel::showGuide(int after) {
    auto free = std::ranges::find_if(places, [](auto& place) { return !place->isLock && !place->info; });
    if (free == places.end() || !scroll->Length()) return main->guide->showGuide(after); // the player knows it already
    isGuide = true;
    showWay(**free);
}

// A light goes from the bench to the free place: in the tutorial until somebody was set there, else twice.
void NewFormationPanel::showWay(HeroUpItem& free) {
    auto* from = scroll->row(0);
    if (!from) return Tip->show(tr("NewFormationPanel.nobody"));
    constexpr float once = 1.1f;
    guideArrow->setActive(true);
    Vec2 start = from->node().onCanvas(), end = free.node().onCanvas();
    main->guide->showWay(node(), start, end);
    process().tween(guideArrow->node(), Motion::Place, start, end, once).with(Ease::InOut).looping(Play::Loop);
    cancelInvoke(&NewFormationPanel::endWay);
    if (!isGuide) invoke(2 * once, &NewFormationPanel::endWay);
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
    if (Json combo = msg.data()["combo"]; !combo.empty()) main->dungeons->showCollectBattleResultPanel(combo);
}
