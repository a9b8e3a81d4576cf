// A hero of a player, as described by the game server.
//   HeroPtr hero = Data->hero->getHeroInfo(pid);  // one of the player's own; empty: they have left
//   HeroInfo theirs = HeroInfo::read(msg.data()); // another player's
#pragma once
#include "engine/system/Json.h"
#include <memory>

struct hero_info;

struct HeroInfo {
    int pid = 0;   // id of this hero on the server
    int sysid = 0; // id of the character: a row of hero_info
    std::string name, mod;
    const hero_info* baseInfo = nullptr; // its row in hero_info; null: unknown
    int master = 0;                      // 1: the lead hero, who represents the player
    int pos = 0;                         // place in the formation, 1 to 15; 0: on the bench
    int position = 0;

    int level = 0, level_max = 0;
    int64_t exp = 0, expLast = 0; // expLast: including the food that is just being given
    int quality = 0;
    int cpi = 0; // combat power; the other members ending in cpi are parts of it
    int hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;

    // Improvements
    int star_step = 0;  // tier of awakening, five stars each
    int wake_level = 0; // stars of all tiers together
    int wake_id = 0, wake_cpi = 0;
    int upgrade_id = 0, upgrade_level = 0, upgrade_cpi = 0, upgrade_next_cpi = 0; // evolution: the +N after the name
    int skill_level = 0, skill_cpi = 0;
    int open_skill = 0; // number of open skills in the row
    int level_cpi = 0, level_next_cpi = 0, add_max_level = 0, level_bonus = 0, level_bonus_cpi = 0;
    int gem_wake = 0, gem_level = 0, gem_cpi = 0; // the hero's own weapon
    int rune_cpi = 0;
    JsonValue rune_suit; // complete sets of runes with their tier, in the server's order

    static constexpr std::string_view NoModel = "999999"; // figure of heroes who have none of their own

    static HeroInfo read(Json from);                                  // also looks up its row
    static HeroInfo beginner(const hero_info& who);                   // a new hero with its first values
    void initHero(int id);                                            // looks up its row
    int getWakeLevel() const;                                         // lit stars of the current tier, 0 to 5
    int starQuality() const { return star_step ? star_step + 1 : 0; } // its name and colour; the first tier is green
    float expPart() const;                                            // progress to the next level, from 0 to 1
};
BOOST_DESCRIBE_STRUCT(HeroInfo, (),
    (pid, sysid, name, mod, master, pos, position, level, level_max, exp, quality, cpi, hp, atk, def, crit, tenacity,
        hit, dodge, speed, star_step, wake_level, wake_id, wake_cpi, upgrade_id, upgrade_level, upgrade_cpi,
        upgrade_next_cpi, skill_level, skill_cpi, open_skill, level_cpi, level_next_cpi, add_max_level, level_bonus,
        level_bonus_cpi, gem_wake, gem_level, gem_cpi, rune_cpi, rune_suit))

using HeroPtr = std::shared_ptr<HeroInfo>; // each change creates a new object; the old one stays as it is
