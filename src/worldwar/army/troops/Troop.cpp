#include "worldwar/army/troops/Troop.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"

using Army = WorldWarArmyData;
static constexpr auto& Data = Services::Data;

TroopPlaces placesOf(const Army::ConscriptInfo& told) {
    TroopPlaces places{};
    for (auto& [hero, place] : told.heroList)
        if (place >= 1 && place <= int(places.size())) places[size_t(place - 1)] = hero;
    return places;
}

static const Army::NewTroopHeroInfo nobody;

const Army::NewTroopHeroInfo& soldiersOf(int pid) {
    auto& army = Data->of<WorldWarArmyData>().troop;
    if (!army) return nobody;
    auto hero = army->heroList.find(pid);
    return hero == army->heroList.end() ? nobody : hero->second;
}

Army::NewTroopInfo* troopOf(int id) {
    auto& army = Data->of<WorldWarArmyData>().troop;
    if (!army) return nullptr;
    auto troop = std::ranges::find(army->troopList, id, &Army::NewTroopInfo::id);
    return troop == army->troopList.end() ? nullptr : &*troop;
}

std::string troopState(const Army::NewTroopInfo& troop) {
    if (troop.state < 0 || troop.state > 3) return "";
    if (troop.state == 0 && troop.place) return tr("Wow3TroopState.01");
    if (troop.state == 0 && !troop.leader) return "";
    return tr("Wow3TroopState." + std::to_string(troop.state));
}

void setTroopHero(const Army::NewTroopHeroBack& told) {
    auto& army = Data->of<WorldWarArmyData>();
    if (!army.troop) return;
    auto find = [&](int pid) {
        auto hero = army.troop->heroList.find(pid);
        return hero == army.troop->heroList.end() ? nullptr : &hero->second;
    };
    auto *comes = find(told.heroid), *leaves = find(told.oldid);
    const Army::NewTroopHeroInfo before = comes ? *comes : Army::NewTroopHeroInfo{};
    if (leaves) { // the other hero takes the free place
        leaves->num = told.oldnum;
        leaves->troopid = before.troopid;
    }
    if (comes) {
        comes->num = told.num;
        comes->troopid = told.troopid;
    }
    if (army.con) { // army.con holds the places of one troop, perhaps of this one
        auto& places = army.con->heroList;
        const int from = places.contains(told.heroid) ? places[told.heroid] : 0;
        places.erase(told.heroid);
        places.erase(told.oldid);
        if (leaves && from) places[told.oldid] = from;
        if (comes && army.con->troopid == told.troopid) places[told.heroid] = told.pos;
    }
    countTroops();
}

using Heroes = std::map<int, Army::NewTroopHeroInfo>;

static void count(Army::NewTroopInfo& troop, const Heroes& heroes) {
    troop.power = troop.speed = troop.num = troop.max = 0;
    bool conscripts = false;
    for (auto& [pid, hero] : heroes) {
        if (hero.troopid != troop.id) continue;
        troop.power += hero.power;
        troop.num += hero.num;
        troop.max += hero.max;
        if (hero.speed && (!troop.speed || hero.speed < troop.speed)) troop.speed = hero.speed; // the slowest counts
        conscripts |= hero.conscript != 0;
    }
    if (conscripts)
        troop.state = 1;
    else if (troop.state == 1)
        troop.state = 0;
}

void countTroop(Army::NewTroopInfo& troop) { count(troop, troop.heroList); }

void countTroops() {
    auto& army = Data->of<WorldWarArmyData>();
    if (!army.troop) return;
    const Heroes& heroes = army.troop->heroList;
    for (auto& troop : army.troop->troopList) {
        count(troop, heroes);
        auto leader = heroes.find(troop.leader);
        if (leader != heroes.end() && leader->second.troopid == troop.id) continue;
        int any = 0;
        for (auto& [pid, hero] : heroes)
            if (hero.troopid == troop.id) any = pid;
        const bool shown = army.con && army.con->troopid == troop.id; // only then the places are known
        const TroopPlaces places = shown ? placesOf(*army.con) : TroopPlaces{any};
        auto first = std::ranges::find_if(places, [](int pid) { return pid != 0; });
        troop.leader = first == places.end() ? 0 : *first;
    }
}

// --- a hero ---

void Wow3ArmyItem::onCreate() {
    HeroUpItem::onCreate();
    auto carried = con->onDrop;
    auto drop = [this, carried](Node& place) {
        const bool free = !info && !isLock && index;
        carried(place);
        if (free && &place != &node()) onPull(*this, place);
    };
    con->onDrop = {this, drop};
}

void Wow3ArmyItem::show(int pid) { show(pid, soldiersOf(pid)); }

void Wow3ArmyItem::show(int pid, const Army::NewTroopHeroInfo& known) {
    entry = known;
    extras = Class | Stars;
    HeroUpItem::show(pid ? Data->hero->getHeroInfo(pid) : nullptr);
    lockTxt->setActive(false);
    conSign->setActive(!info && index);
    inTroopSign->setActive(false);
    const bool conscripts = info && entry.conscript > 0 && entry.expire;
    recruitSign->showUntil(conscripts ? entry.expire : 0, {}, CountdownLabel::Hours);
    showStamina();
    if (!info) return showSoldiers(0);
    cpiTxt->set(entry.num ? std::to_string(entry.num) : Cache->setting("wow_troop_per_base"));
    levelLabel->set(tr("Wow3ArmyItem.levelTxt", entry.level));
    if (!index && entry.troopid) {
        inTroopSign->setActive(true);
        inTroopSign->set(tr("Wow3ArmyItem.inTroop", entry.troopid));
    }
    constexpr float few = .34f, many = .8f;
    const float full = entry.max > 0 ? float(entry.num) / float(entry.max) : 0;
    showSoldiers(!index || marches || !entry.num ? 0 : full < few ? 1 : full < many ? 2 : Rows);
    if (marches) ring->set(index == 1 ? "troopStand1" : "troopStand0");
}

void Wow3ArmyItem::showLock(int troop, int pos) {
    show(0);
    lock(pos);
    conSign->setActive(false);
    heroNameTxt->set(tr("Wow3ArmyItem.heroNameTxt"));
    lockTxt->setActive(true);
    lockTxt->set(tr("Wow3ArmyItem.lockTxt", troop, pos));
    ring->setActive(marches);
    if (marches) ring->set("troopStand2");
}

void Wow3ArmyItem::showSoldiers(int rows) {
    for (int i = 0; i < Rows; ++i) {
        soldiers[size_t(i)].setActive(i < rows);
        if (i < rows && soldiers[size_t(i)].model.empty())
            soldiers[size_t(i)].show(dressed("zhongjiaqishi", Side::Friend));
    }
}

void Wow3ArmyItem::showStamina() {
    showIf(info && index, stamina, strengthTxt, menSp, heartSp);
    constexpr int full = 100;
    const int cost = Cache->number("wow_stamina_cost"), left = entry.stamina;
    const bool enough = left >= cost;
    stamina->color = enough ? "barFill" : "barRed";
    stamina->held = float(enough ? left - cost : left) / full;
    stamina->gained = enough ? float(cost) / full : 0;
    strengthTxt->set(std::to_string(left) + "/" + std::to_string(full));
}

// --- a troop ---

void TroopSlots::onCreate() {
    for (auto& place : places)
        place->con->fixed = !place->onTake;
}

void TroopSlots::show(const Army::NewTroopInfo& troop, const TroopPlaces& heroes) {
    for (size_t i = 0; i < places.size(); ++i) {
        places[i].index = int(i) + 1;
        if (int(i) < troop.posmax)
            places[i].show(heroes[i]);
        else
            places[i].showLock(troop.id, int(i) + 1);
    }
}

void TroopSlots::show(const Army::NewTroopInfo& troop) {
    for (size_t i = 0; i < places.size(); ++i) {
        Wow3ArmyItem& place = places[i];
        place.index = int(i) + 1;
        auto here = [&](auto& hero) { return hero.second.pos == place.index && Data->hero->getHeroInfo(hero.first); };
        auto hero = std::ranges::find_if(troop.heroList, here);
        if (hero != troop.heroList.end()) {
            place.show(hero->first, hero->second);
        } else {
            place.show(0);
            place.heroNameTxt->set("");
            place.conSign->setActive(false);
        }
    }
}

void TroopTotals::show(const Army::NewTroopInfo& troop) {
    powerTxt->set(std::to_string(troop.power));
    speedTxt->set(std::to_string(troop.speed));
    progressTxt->set(std::to_string(troop.num) + "/" + std::to_string(troop.max));
    progress->held = troop.max > 0 ? float(troop.num) / float(troop.max) : 0;
}

void Wow3MainItem::show(const Army::NewTroopInfo& troop) {
    const HeroPtr leader = troop.leader ? Data->hero->getHeroInfo(troop.leader) : nullptr;
    black->setActive(isLock);
    blackTxt->set(tr("Wow3MainItem.blackTxt", troop.id));
    numberTxt->set(std::to_string(troop.id));
    avatar->setActive(bool(leader));
    if (leader) avatar->show(leader->mod);
    heroNameTxt->set(leader ? HeroConstants::getHeroName(*leader) : "");
    stateTxt->set(troopState(troop));
    speedTxt->set(std::to_string(troop.speed));
    powerTxt->set(std::to_string(troop.power));
    troopTxt->set(tr("Wow3ArmyPanel.troops", troop.num));
}

void Wow3MainItem::showLock(int troop) {
    isLock = true;
    show({.id = troop});
    numberTxt->set("");
    isLock = false;
}

void Wow3CityItem::showLock(int troop) {
    Wow3MainItem::showLock(troop);
    square->set("troopSquare3");
    for (auto* all : {&mates, &recruits})
        for (auto& one : *all)
            one->setActive(false);
    showIf(false, flag, fortress, wanted, troopTxt, powerTxt, menSp, powerSp);
}

void Wow3CityItem::show(const Army::NewTroopInfo& troop) {
    Wow3MainItem::show(troop);
    powerTxt->set(StringUtil::formatCount(troop.power));
    troopTxt->set(std::to_string(troop.num)); // beside its sign
    enum { Conscripts = 1, Away = 2 };
    const bool away = troop.state >= Away;
    square->set(away ? "troopSquare2" : "troopSquare0");
    avatar->setActive(avatar->isActive() && !away);
    showIf(true, flag, troopTxt, powerTxt, menSp, powerSp);
    fortress->setActive(troop.place);
    std::vector<std::string> models;
    int heroes = 0;
    for (auto& [pid, hero] : Data->of<WorldWarArmyData>().troop->heroList) {
        if (hero.troopid != troop.id) continue;
        ++heroes;
        const HeroPtr who = pid == troop.leader ? nullptr : Data->hero->getHeroInfo(pid);
        if (who) models.push_back(who->mod);
    }
    for (size_t i = 0; i < mates.size(); ++i) {
        mates[i].setActive(!away && !troop.place && i < models.size());
        if (i < models.size()) mates[i].show(models[i]);
    }
    wanted->setActive(!away && !troop.place && heroes < troop.posmax);
    for (size_t i = 0; i < recruits.size(); ++i) { // recruits run up from the gate, again and again
        recruits[i].setActive(troop.state == Conscripts);
        if (troop.state != Conscripts || !recruits[i].model.empty()) continue;
        recruits[i].show("troop_recruit_" + std::to_string(i + 1));
        recruits[i].play("walk");
        constexpr float seconds = 2.4f;
        const float late = .5f * float(i);
        process().tween(recruits[i].node(), Motion::Shift, Vec2{64, 40}, Vec2{}, seconds, late).looping(Play::Loop);
        process().tween(recruits[i].node(), Motion::Alpha, 1, .2f, seconds, late).with(Ease::In).looping(Play::Loop);
    }
}
