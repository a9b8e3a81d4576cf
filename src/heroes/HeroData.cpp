#include "heroes/HeroData.h"
#include "data/HeroConstants.h"
#include "data/ItemInfo.h"
#include "data/records/Heroes.h"
#include <algorithm>
#include <cmath>

HeroPtr HeroData::take(Json from) {
    auto hero = std::make_shared<HeroInfo>(HeroInfo::read(from));
    if (hero->master == 1)
        master = hero;
    else
        hero->mod = hero->baseInfo ? hero->baseInfo->model : "";
    if (hero->mod.empty()) hero->mod = HeroInfo::NoModel;
    return heroHash[hero->pid] = hero;
}

void HeroData::arrange() {
    heroChange = true;
    std::ranges::stable_sort(heroList, {}, &HeroInfo::pos);
    fightList.clear();
    for (auto& hero : heroList)
        if (hero->pos > 0) fightList[hero->pos] = hero;
}

void HeroData::findBest() {
    auto best = std::ranges::max_element(heroList, {}, &HeroInfo::cpi);
    bestHero = best == heroList.end() ? std::make_shared<HeroInfo>() : *best;
}

void HeroData::init() {
    if (list->is_null()) return;
    JsonValue all = std::exchange(list.edit(), {});
    heroList.clear();
    heroHash.clear();
    for (auto& [pid, hero] : Json(all).members())
        if (hero.is_object()) heroList.push_back(take(hero));
    findBest();
    arrange();
}

std::vector<HeroPtr> HeroData::heroUpdate(Json delta) {
    std::vector<HeroPtr> risen;
    if (!Init) return risen;
    for (auto& [pid, value] : delta.members()) {
        if (!value.is_object()) continue;
        HeroPtr old = getHeroInfo(Json(value)["pid"].number()), hero = take(value);
        if (old && old->level < hero->level) risen.push_back(hero);
        if (auto at = std::ranges::find(heroList, old); old && at != heroList.end())
            *at = hero;
        else
            heroList.push_back(hero);
    }
    arrange();
    return risen;
}

void HeroData::heroDelete(Json pids) {
    std::vector<HeroPtr> gone;
    for (Json pid : pids)
        if (auto node = heroHash.extract(pid.number())) gone.push_back(node.mapped());
    if (gone.empty()) return;
    std::erase_if(heroList, [&](auto& hero) { return std::ranges::find(gone, hero) != gone.end(); });
    findBest();
    arrange();
}

HeroPtr HeroData::getHeroInfo(int pid) const {
    auto hero = heroHash.find(pid);
    return hero == heroHash.end() ? nullptr : hero->second;
}

HeroPtr HeroData::findHero(int sysid) const {
    auto hero = std::ranges::find(heroList, sysid, &HeroInfo::sysid);
    return hero == heroList.end() ? nullptr : *hero;
}

const hero_info* HeroData::newcomer(const ItemInfo& card) const {
    const hero_info* who = card.hero();
    return who && !findHero(who->uid) ? who : nullptr;
}

bool HeroData::checkOnline(int sysid) const {
    return std::ranges::any_of(fightList,
        [&](auto& place) { return place.second->baseInfo && place.second->baseInfo->uid == sysid; });
}

double HeroData::getTypePercent(int weaponType) const {
    auto fits = std::ranges::count_if(fightList,
        [&](auto& place) { return place.second->baseInfo && place.second->baseInfo->weapon_type == weaponType; });
    return fightList.empty() ? 0 : std::nearbyint(double(float(fits) / float(fightList.size()) * 100));
}

// --- stones, jobs and stories ---

void HeroData::initStone(Json all) {
    auto& stones = stoneList.emplace();
    for (auto& [pid, one] : all.members()) {
        int key = toNumber(pid);
        (stones[key] = json2info<HeroStones>(one)).pid = key;
    }
}

const HeroData::HeroStones& HeroData::updateStone(Json one) {
    if (!stoneList) stoneList.emplace();
    auto stones = json2info<HeroStones>(one);
    return (*stoneList)[stones.pid] = stones;
}

HeroData::HeroStones HeroData::getHeroStone(int pid) const {
    return stoneList && stoneList->contains(pid) ? stoneList->at(pid) : HeroStones();
}

void HeroData::initMajor(Json ids) {
    majorOpenList.clear();
    for (Json id : ids)
        majorOpenList[id.number()] = id.number();
}

void HeroData::initStory(Json news) {
    storyList.clear();
    for (Json id : news["list"])
        storyList[id.number()] = HeroConstants::getHeroInfo(id.number());
}
