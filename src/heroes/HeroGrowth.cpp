#include "heroes/HeroGrowth.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include "heroes/HeroTables.h"
#include "items/BagData.h"
#include "pieces/PriceTag.h"
#include <algorithm>

// --- awakening ---

StoneWork::StoneWork(const HeroInfo& hero) : leads_(hero.master == 1) {
    if (!hero.baseInfo) return;
    const int type = hero.baseInfo->weapon_type;
    auto stones = Data->hero->getHeroStone(hero.pid);
    auto* row = Cache->getWakeInfo(hero.quality, hero.wake_level + 1, type);
    auto* limit = Cache->getWakeLevelInfo(hero.quality, type);
    phase = row ? Stars : Skills;
    if (!limit || stones.skill_level >= limit->level_up_num) phase = Full;
    if (phase == Full) return;

    int64_t times = 1;
    if (phase == Skills) {
        row = Cache->getWakeInfo(hero.quality, type);
        auto* level = Cache->of<HeroTables>().HeroAwakeSkillLevelList[hero.skill_level];
        if (level) times = level->multi;
    }
    if (!row) return;
    const auto& in = phase == Skills ? stones.skill_slot : stones.stones;
    const std::string* fitted[] = {&in.s1, &in.s2, &in.s3, &in.s4, &in.s5};
    const auto needs = row->stones();
    for (size_t i = 0; i < sockets.size(); ++i) {
        auto& socket = sockets[i];
        if (auto need = ResInfo::str2info(*needs[i])) {
            socket.need = need->key;
            socket.amount = need->num * times;
        }
        if (!fitted[i]->empty())
            socket.state = Fitted;
        else if (socket.need.empty())
            socket.state = Missing;
        else if (Data->bag->getItemHas(socket.need, socket.amount))
            socket.state = Held;
        else if (Data->bag->getItemMergy(socket.need, 3 * socket.amount))
            socket.state = CanMerge;
    }
}

int StoneWork::fitted() const { return int(std::ranges::count(sockets, Fitted, &Socket::state)); }

bool StoneWork::waits() const {
    return !over() && fitted() < 5 && std::ranges::count(sockets, Missing, &Socket::state) == 0;
}

// --- levels ---

bool HeroGrowth::mealLifts() {
    if (!Data->bag->showFoodTip()) return false;
    int64_t meal = 0;
    for (auto& food : StringUtil::Split(Cache->setting("hero_exp_piece_list"), ','))
        if (auto* row = Cache->ItemList[food]) meal += Data->bag->getItemCount(food) * row->effect_base;
    return std::ranges::any_of(Data->hero->fightList, [meal](auto& place) {
        auto& hero = *place.second;
        auto* next = Cache->HeroExpList[hero.level + 1];
        return next && hero.level < hero.level_max && hero.exp + meal >= next->getExp();
    });
}

// --- evolution ---

std::string HeroGrowth::step(const HeroInfo& hero) {
    return hero.upgrade_level > 0 ? "+" + std::to_string(hero.upgrade_level) : "";
}

std::string HeroGrowth::nameOf(const HeroInfo& hero) {
    return HeroConstants::getHeroName(plain(hero.name), hero.quality) + step(hero);
}

int HeroGrowth::limitOf(std::string_view setting, int quality) {
    for (auto [one, most] : pairsOf<int, int>(Cache->setting(setting)))
        if (one == quality) return most;
    return -1;
}

HeroGrowth::Cards HeroGrowth::cards(const HeroInfo& hero) {
    auto* next = Cache->getUpgradeByQuality(hero.quality, hero.upgrade_level + 1);
    if (!next || !hero.baseInfo) return {};
    return {Data->bag->getItemCount(hero.baseInfo->hero_card),
        hero.master == 1 ? next->card_num_special : next->card_num};
}

bool HeroGrowth::canEvolve(const HeroInfo& hero, int64_t left) {
    auto* next = Cache->getUpgradeByQuality(hero.quality, hero.upgrade_level + 1);
    auto [held, needed] = cards(hero);
    if (!next || !hero.baseInfo || held < needed) return false;
    auto price = ResInfo::str2info(next->extra_req);
    return Data->role->coin >= (price ? price->num : 0) + left;
}

// --- special weapons ---

static bool canWake(const HeroInfo& hero) {
    using S = Services;
    int most = S::Cache->number("sp_weapon_awake_max");
    if (hero.master == 1) most = std::min(most, HeroGrowth::limitOf("sp_weapon_role_limit", hero.quality));
    auto* weapon = S::Cache->of<HeroTables>().HeroSpWeaponTypeList[hero.baseInfo->sp_weapon_type];
    if (!weapon || hero.gem_wake >= most) return false;
    auto needs = ResInfo::str2list(weapon->req(hero.gem_wake + 1));
    auto held = [](const ResInfo& need) { return S::Data->bag->getItemCount(need.key) >= need.num; };
    return needs.size() >= 2 && held(needs[0]) && held(needs[1]);
}

std::vector<ItemInfo> HeroGrowth::gemNeeds(const HeroInfo& hero) {
    auto* next = Cache->HeroSpWeaponLevelList[hero.gem_level + 1];
    if (!next || !hero.baseInfo) return {};
    const int spirits[] = {next->num_5, next->num_6, next->num_7, next->num_8};
    const int coins[] = {next->coin_num_5, next->coin_num_6, next->coin_num_7, next->coin_num_8};
    auto kinds = StringUtil::Split(Cache->setting("sp_weapon_material_item"), ',');
    const size_t quality = size_t(hero.baseInfo->appraise - 5), type = size_t(hero.baseInfo->weapon_type - 1);
    if (quality >= std::size(spirits) || type >= kinds.size()) return {};
    return {ItemInfo::createItemInfoByBaseId(kinds[type], spirits[quality]),
        ItemInfo::createItemInfoByBaseId("coin", coins[quality])};
}

static bool canLevel(const HeroInfo& hero) {
    auto* next = Services::Cache->HeroSpWeaponLevelList[hero.gem_level + 1];
    auto needs = HeroGrowth::gemNeeds(hero);
    auto held = [](const ItemInfo& need) { return heldOf(need.sysid) >= need.num; };
    return !needs.empty() && hero.gem_wake >= next->awake_level && std::ranges::all_of(needs, held);
}

bool HeroGrowth::canRaiseGem(const HeroInfo& hero) {
    auto* who = hero.baseInfo;
    return who && who->sp_weapon_type && who->appraise >= 5 && (canWake(hero) || canLevel(hero));
}

// --- the buttons of HeroDoors ---

HeroGrowth::Way HeroGrowth::way(const HeroInfo& hero, Door door) {
    const bool fights = hero.pos > 0;
    if (door == Formation) return {tr(fights ? "HeroGrowth.fights" : "HeroGrowth.rests")};
    if (!fights) return {tr("HeroGrowth.first")};
    switch (door) {
    case Experience: {
        if (hero.level >= hero.level_max)
            return {tr(cards(hero).needed ? "HeroGrowth.evolveFirst" : "HeroGrowth.highest")};
        float part = hero.expPart();
        return {std::to_string(int(part * 100)) + "%", part};
    }
    case Stones: {
        StoneWork work(hero);
        const bool rises = work.needsTreasures() && hero.quality < Quality::DarkGolden; // by treasures
        if (work.over()) return {tr(rises ? "HeroGrowth.treasures" : "HeroGrowth.full")};
        int fitted = work.fitted();
        bool ready = fitted == 5 || work.waits();
        const char* can = work.phase == StoneWork::Stars ? "HeroGrowth.canAwake" : "HeroGrowth.canWake";
        return {ready ? tr(can) : std::to_string(fitted) + "/5", float(fitted) / 5, ready};
    }
    case Evolution: {
        auto [held, needed] = cards(hero);
        if (!needed) return {tr("HeroGrowth.full")};
        if (canEvolve(hero)) return {tr("HeroGrowth.canEvolve"), 1, true};
        return {std::to_string(held) + "/" + std::to_string(needed), float(held) / float(needed)};
    }
    default:
        if (!hero.baseInfo || !hero.baseInfo->sp_weapon_type) return {tr("HeroGrowth.none")};
        if (canRaiseGem(hero)) return {tr("HeroGrowth.canWake"), 1, true};
        return {tr("HeroGrowth.step", hero.gem_wake),
            float(hero.gem_wake) / float(std::max(1, Cache->number("sp_weapon_awake_max")))};
    }
}
