#include "worldwar/army/troops/Troop.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"

using Army = WorldWarArmyData;
static constexpr auto& Data = Services::Data;

const Army::Soldiers& soldiersOf(int pid) {
    static const Army::Soldiers nobody;
    auto* hero = Data->of<Army>().hero(pid);
    return hero ? *hero : nobody;
}

const Army::Troop* troopOf(int id) { return Data->of<Army>().troop(id); }

std::string troopState(const Army::Troop& troop) {
    if (troop.state < 0 || troop.state > 3) return "";
    if (troop.state == 0 && troop.place) return tr("Wow3TroopState.01");
    if (troop.state == 0 && !troop.leader) return "";
    return tr("Wow3TroopState." + std::to_string(troop.state));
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

void Wow3ArmyItem::show(int pid) {
    entry = soldiersOf(pid);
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

void TroopSlots::show(const Army::Troop& troop, const TroopPlaces& heroes) {
    for (size_t i = 0; i < places.size(); ++i) {
        places[i].index = int(i) + 1;
        if (int(i) < troop.posmax)
            places[i].show(heroes[i]);
        else
            places[i].showLock(troop.id, int(i) + 1);
    }
}

void TroopTotals::show(const Army::Troop& troop) {
    powerTxt->set(std::to_string(troop.power));
    speedTxt->set(std::to_string(troop.speed));
    progressTxt->set(std::to_string(troop.num) + "/" + std::to_string(troop.max));
    progress->held = troop.max > 0 ? float(troop.num) / float(troop.max) : 0;
}

void Wow3MainItem::show(const Army::Troop& troop) {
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

void Wow3CityItem::show(const Army::Troop& troop) {
    Wow3MainItem::show(troop);
    powerTxt->set(StringUtil::formatCount(troop.power));
    troopTxt->set(std::to_string(troop.num)); // beside its sign
    const bool away = troop.state >= Army::Troop::Away, conscripts = troop.state == Army::Troop::Conscripts;
    square->set(away ? "troopSquare2" : "troopSquare0");
    avatar->setActive(avatar->isActive() && !away);
    showIf(true, flag, troopTxt, powerTxt, menSp, powerSp);
    fortress->setActive(troop.place);
    const auto members = Data->of<Army>().members(troop.id);
    std::vector<std::string> models;
    for (auto* one : members) {
        const HeroPtr who = one->heroid == troop.leader ? nullptr : Data->hero->getHeroInfo(one->heroid);
        if (who) models.push_back(who->mod);
    }
    for (size_t i = 0; i < mates.size(); ++i) {
        mates[i].setActive(!away && !troop.place && i < models.size());
        if (i < models.size()) mates[i].show(models[i]);
    }
    wanted->setActive(!away && !troop.place && int(members.size()) < troop.posmax);
    for (size_t i = 0; i < recruits.size(); ++i) { // recruits run up from the gate, again and again
        recruits[i].setActive(conscripts);
        if (!conscripts || !recruits[i].model.empty()) continue;
        recruits[i].show("troop_recruit_" + std::to_string(i + 1));
        recruits[i].play("walk");
        constexpr float seconds = 2.4f;
        const float late = .5f * float(i);
        process().tween(recruits[i].node(), Motion::Shift, Vec2{64, 40}, Vec2{}, seconds, late).looping(Play::Loop);
        process().tween(recruits[i].node(), Motion::Alpha, 1, .2f, seconds, late).with(Ease::In).looping(Play::Loop);
    }
}
