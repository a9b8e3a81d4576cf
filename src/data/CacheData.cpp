#include "data/CacheData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/Packing.h"
#include "data/records/Events.h"
#include "data/records/Factions.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include "data/records/WorldWar.h"

// --- keys made of several members ---

static std::string awakeKey(const std::string& quality, const std::string& level, const std::string& weaponType) {
    return quality + "-" + level + "-" + weaponType;
}

static std::optional<std::string> awakeKeyOf(Json row, int) {
    return awakeKey(row["appraise"].text(), row["star_level"].text(), row["weapon_type"].text());
}

static std::optional<std::string> channelKeyOf(Json row, int) { return row["id"].text() + row["channel"].text(); }

static std::optional<std::string> todaysLine(Json row, int) {
    auto* data = Services::Data.get();
    if (data && row["server_day"].number() != data->role->server_day) return {};
    return row["id"].text();
}

// --- the tables with their keys ---

CacheData::CacheData(Trouble trouble)
    : TableStore(std::move(trouble)),
      SettingInfo(*this, "setting", "name"),
      ErrorCodeList(*this, "error_code", "id"),
      LoadingTipsList(*this, "loading_tips", "id"),
      RoleLevelupExpList(*this, "role_levelup_exp", "level"),
      ChatRobotList(*this, "chat_robot", todaysLine),
      heroList(*this, "hero_info", "uid"),
      SkillInfo(*this, "skill_info", "id"),
      HeroExpList(*this, "hero_exp", "level"),
      UpgradeList(*this, "hero_upgrade", "id"),
      HeroAwakeMergeList(*this, "hero_awake_merge", "id"),
      HeroAwakeList(*this, "hero_awake", awakeKeyOf),
      HeroAwakeLevelList(*this, "hero_awake_level", "id"),
      HeroCollectInfoList(*this, "hero_collect_info",
          [this](Json row, int) { // collects the collections of each chapter in the order of the rows
              int id = row["id"].number(), chapter = row["chapter"].number();
              if (chapter >= 1 && chapter <= 4) chapters_[chapter - 1].push_back(id);
              return std::optional(id);
          }),
      HeroCommentList(*this, "hero_comment", "id"),
      CombineSkillInfoList(*this, "combine_skill_info", "id"),
      HeroSpWeaponLevelList(*this, "hero_sp_weapon_level", "level", [this] { HeroSpWeaponLevelList.set(0, {}); }),
      EnemyEvaluateList(*this, "enemy_evaluate", "id"),
      HeroFuseInfoList(*this, "hero_fuse_info", "id"),
      BuffTypeList(*this, "buff_type", "id"),
      ItemList(*this, "item_info", "id"),
      EquipIndexList(*this, "equip_index", "id"),
      NewEquipBonusList(*this, "new_equip_bonus", "id"),
      NewEquipDecomposeList(*this, "new_equip_decompose", "id"),
      WeaponTypeInfoListList(*this, "weapon_type_info", "id"),
      WeaponTypeLevelListList(*this, "weapon_type_level", "level"),
      WeaponTypeBonusList(*this, "weapon_type_bonus", "id"),
      WeaponTypeChangeList(*this, "weapon_type_change", "id"),
      MenusList(*this, "menus", "id"),
      GuideList(*this, "guide", "id"),
      ActGuideList(*this, "act_guide", "id"),
      ActGuideKeyList(*this, "act_guide_key", "id"),
      mainList(*this, "main", "id"),
      MainEventList(*this, "main_event", "id"),
      QuestInfoList(*this, "quest_info", "id"),
      ActBubbleUpList(*this, "act_bubble_up", "id"),
      ActLevelGiftList(*this, "act_level_gift", "id"),
      ActActiveNewList(*this, "act_active_new", "id"),
      PayInfo(*this, "pay_info", "id"),
      VipList(*this, "vip", "level"),
      RedPacketList(*this, "red_packet", "id"),
      ScoutRefreshPayList(*this, "scout_refresh_pay", "num"),
      ArenaInfoList(*this, "arena_info", "id"),
      CardCollectChannelList(*this, "card_collect_channel", channelKeyOf),
      LeagueInfoList(*this, "league_info", "id"),
      LeaguePositionList(*this, "league_position", "position"),
      LeagueLevelList(*this, "league_level", "level"),
      LeagueWarListList(*this, "league_war_list", "id"),
      LeagueWarRankRewardList(
          *this, "league_war_rank_reward", [](Json, int place) { return std::optional(place); },
          [this] {
              for (int i = 0; i < LeagueWarRankRewardList.Count(); ++i) {
                  auto row = *LeagueWarRankRewardList[i];
                  row.id = i;
                  LeagueWarRankRewardList.set(i, row);
              }
          }),
      WowCityMapList(*this, "wow_city_map", "id"),
      WowAllianceBuildingInfoList(*this, "wow_alliance_building_info", "id"),
      WowPersonalBuildingInfoList(*this, "wow_personal_building_info", "id"),
      WowMissonList(*this, "wow_mission_info", "id"),
      WowRuneInfoList(*this, "wow_rune_info", "id"),
      WowBuyResourceList(*this, "wow_buy_resource", "id"),
      WowMineInfoList(*this, "wow_mine_info", "id"),
      WowRobMultiList(*this, "wow_rob_multi", "id"),
      WowRobRateList(*this, "wow_rob_rate", "rob_num") {}

static constexpr const char* collectionsOfCards = "hero_collect_info_indexs"; // an object, not a list of rows

std::set<std::string, std::less<>> tablesInUse() {
    CacheData all([](auto&, auto&) {});
    makeViews(all);
    std::set<std::string, std::less<>> names{collectionsOfCards};
    for (auto* view : all.views())
        names.insert(view->table);
    return names;
}

void CacheData::report(const std::string& where, const std::string& why) {
    Process::current().log.error("design data: " + where + ": " + why);
}

// --- settings ---

std::string CacheData::setting(std::string_view name) {
    if (auto* row = SettingInfo[name]) return row->value;
    tell("setting", "there is none called " + std::string(name));
    SettingInfo.set(name, {std::string(name), ""}); // so that it is reported only once
    return "";
}

int CacheData::number(std::string_view name) { return toNumber(setting(name)); }
float CacheData::real(std::string_view name) { return float(toNumber<double>(setting(name))); }

std::optional<std::string> CacheData::errorText(std::string_view id) {
    auto* row = ErrorCodeList[id];
    return row ? std::optional(row->desc) : std::nullopt;
}

// --- heroes ---

void CacheData::InitHeroInfo() {
    for (auto& hero : heroList) {
        hero.is_new = Services::Data->role->checkNewHero(hero);
        hero.can_exchange = Services::Data->role->checkExchangeHero(hero);
    }
}

template <class T, class K, class Fits> static const T* first(Table<T, K>& in, Fits fits) {
    for (auto& row : in)
        if (fits(row)) return &row;
    return nullptr;
}

const hero_upgrade* CacheData::getUpgradeByQuality(int quality, int level) {
    return first(UpgradeList, [&](auto& row) { return row.hero_appraise == quality && row.level == level; });
}

const hero_awake* CacheData::getWakeInfo(int quality, int wakeLevel, int weaponType) {
    return HeroAwakeList[awakeKey(std::to_string(quality), std::to_string(wakeLevel), std::to_string(weaponType))];
}

const hero_awake* CacheData::getWakeInfo(int quality, int weaponType) {
    return first(HeroAwakeList,
        [&](auto& row) { return row.is_level_up == 1 && row.appraise == quality && row.weapon_type == weaponType; });
}

const hero_awake_level* CacheData::getWakeLevelInfo(int quality, int weaponType) {
    return first(HeroAwakeLevelList,
        [&](auto& row) { return row.appraise == quality && row.weapon_type == weaponType; });
}

std::string CacheData::getDescByCpi(int64_t own, int64_t other) {
    float rate = float(other) / float(own) * 100;
    auto* row = first(EnemyEvaluateList,
        [&](auto& row) { return float(row.cpi_rate_min) <= rate && rate < float(row.cpi_rate_max); });
    return row ? row->desc : "";
}

std::vector<const hero_collect_info*> CacheData::getCollectInfoByChapter(int chapter) {
    std::vector<const hero_collect_info*> all;
    HeroCollectInfoList.load();
    if (chapter >= 1 && chapter <= 4)
        for (int id : chapters_[chapter - 1])
            all.push_back(HeroCollectInfoList[id]);
    return all;
}

std::string CacheData::HeroCollectInfoIndexsList(std::string_view card) {
    if (!collections_) collections_ = getSegment(collectionsOfCards);
    return collections_ ? Json(collections_->all)[card].text() : "";
}

// --- items ---

std::vector<const equip_index*> CacheData::getEquipIndexList(int weaponType) {
    std::vector<const equip_index*> all;
    for (auto& row : EquipIndexList)
        if (row.weapon_type == weaponType) all.push_back(&row);
    return all;
}
