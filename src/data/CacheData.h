// The design data: tables of heroes, items, menus and everything else that game designers decide. Panels and models use
// it as "Cache". It is empty until the login has updated it.
//
//   if (auto* hero = Cache->heroList[1012]) nameTxt->set(hero->name);   // include data/records/Heroes.h
//   if (Cache->number("food_alert_num") < count) …
//
// Only tables used by several features are here; a feature's own tables are in that feature (Table.h).
#pragma once
#include "data/Table.h"
#include <set>

class CacheData : public TableStore {
public:
    explicit CacheData(Trouble trouble = report);
    static void report(const std::string& where, const std::string& why); // writes to the log

    // Settings: values by name, read as the type that the caller needs.
    std::string setting(std::string_view name);
    int number(std::string_view name);
    float real(std::string_view name);
    std::optional<std::string> errorText(std::string_view id); // the text that players see for an error of the server

    Table<struct setting_info, std::string> SettingInfo;
    Table<struct error_code, std::string> ErrorCodeList;
    Table<struct loading_tips> LoadingTipsList;
    Table<struct role_levelup_exp> RoleLevelupExpList;
    Table<struct chat_robot, std::string> ChatRobotList; // only the lines for the current server day

    // Heroes.
    Table<struct hero_info> heroList;
    Table<struct Skill_info> SkillInfo;
    Table<struct hero_exp> HeroExpList;
    Table<struct hero_upgrade> UpgradeList;
    Table<struct hero_awake_merge, std::string> HeroAwakeMergeList;
    Table<struct hero_awake, std::string> HeroAwakeList; // key: quality, awakening level and weapon type, like "5-3-1"
    Table<struct hero_awake_level> HeroAwakeLevelList;
    Table<struct hero_collect_info> HeroCollectInfoList;
    Table<struct hero_comment> HeroCommentList;
    Table<struct combine_skill_info> CombineSkillInfoList;
    Table<struct hero_sp_weapon_level> HeroSpWeaponLevelList; // also has an empty row for level 0
    Table<struct enemy_evaluate> EnemyEvaluateList;
    Table<struct hero_fuse_info> HeroFuseInfoList;
    Table<struct buff_type, std::string> BuffTypeList;

    void InitHeroInfo(); // updates is_new and can_exchange, which depend on the server day
    void flashHeroList() { InitHeroInfo(); }
    const hero_upgrade* getUpgradeByQuality(int quality, int level);
    const hero_awake* getWakeInfo(int quality, int wakeLevel, int weaponType);
    const hero_awake* getWakeInfo(int quality, int weaponType); // the row that tells what raises skills
    const hero_awake_level* getWakeLevelInfo(int quality, int weaponType);
    std::string getDescByCpi(int64_t own, int64_t other);                       // describes the strength of an enemy
    std::vector<const hero_collect_info*> getCollectInfoByChapter(int chapter); // 1 to 4; in the order of the rows
    std::string HeroCollectInfoIndexsList(std::string_view card);               // ids of collections that need it

    // Items.
    Table<struct item_info, std::string> ItemList;
    Table<struct equip_index> EquipIndexList;
    Table<struct new_equip_bonus> NewEquipBonusList;
    Table<struct new_equip_decompose> NewEquipDecomposeList;
    Table<struct weapon_type_info> WeaponTypeInfoListList;
    Table<struct weapon_type_level> WeaponTypeLevelListList;
    Table<struct weapon_type_bonus> WeaponTypeBonusList;
    Table<struct weapon_type_change> WeaponTypeChangeList;
    std::vector<const equip_index*> getEquipIndexList(int weaponType); // places for the equipment of a team

    // The menu, the tutorial and the adventure.
    Table<struct menus, std::string> MenusList;
    Table<struct guide> GuideList;
    Table<struct act_guide> ActGuideList;
    Table<struct act_guide_key> ActGuideKeyList;
    Table<struct main> mainList;
    Table<struct main_event> MainEventList;
    Table<struct quest_info> QuestInfoList;

    // Events and payment.
    Table<struct act_bubble_up> ActBubbleUpList;
    Table<struct act_level_gift> ActLevelGiftList;
    Table<struct act_active_new> ActActiveNewList;
    Table<struct pay_info> PayInfo;
    Table<struct vip> VipList;
    Table<struct red_packet> RedPacketList;
    Table<struct scout_refresh_pay> ScoutRefreshPayList;
    Table<struct arena_info> ArenaInfoList;
    Table<struct card_collect_channel, std::string> CardCollectChannelList; // key: card and channel, like "12zarbo"

    // Factions.
    Table<struct league_info> LeagueInfoList;
    Table<struct league_position, std::string> LeaguePositionList;
    Table<struct league_level> LeagueLevelList;
    Table<struct league_war_list> LeagueWarListList;
    Table<struct league_war_rank_reward> LeagueWarRankRewardList; // key: number of the row, from 0

    // The world war.
    Table<struct wow_city_map> WowCityMapList;
    Table<struct wow_alliance_building_info> WowAllianceBuildingInfoList;
    Table<struct wow_personal_building_info> WowPersonalBuildingInfoList;
    Table<struct wow_mission_info> WowMissonList;
    Table<struct wow_rune_info> WowRuneInfoList;
    Table<struct wow_buy_resource> WowBuyResourceList;
    Table<struct wow_mine_info> WowMineInfoList;
    Table<struct wow_rob_multi> WowRobMultiList;
    Table<struct wow_rob_rate> WowRobRateList;

private:
    std::vector<int> chapters_[4];
    std::unique_ptr<ParsedTable> collections_;
};

void makeViews(CacheData& in); // makes the tables of all features; the build writes this function

// The names of all tables that the program reads. The design data of a server may have others, which are not kept.
std::set<std::string, std::less<>> tablesInUse();
