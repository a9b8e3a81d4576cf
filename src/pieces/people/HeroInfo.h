// One hero whom a player owns, as the game server describes them: who they are, how strong, and where they stand.
#pragma once
#include "engine/system/Json.h"
#include <memory>

struct hero_info;

struct HeroInfo {
    int pid = 0;   // of this hero, by the server
    int sysid = 0; // who they are: a row of hero_info
    std::string name, mod;
    const hero_info* baseInfo = nullptr; // the row; null: there is none
    int master = 0;                      // 1: the lead hero, who stands for the player
    int pos = 0;                         // place in the formation, 1 to 15; 0: on the bench
    int position = 0;

    int level = 0, level_max = 0;
    int64_t exp = 0, expLast = 0; // expLast: with the food that is just being given
    int quality = 0;
    int cpi = 0; // combat power; the other members that end so tell what part of it comes from where
    int hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;

    // What made them stronger
    int star_step = 0;  // tier of awakening, five stars each
    int wake_level = 0; // stars over all tiers
    int wake_id = 0, wake_cpi = 0;
    int upgrade_id = 0, upgrade_level = 0, upgrade_cpi = 0, upgrade_next_cpi = 0; // evolution: the +N behind the name
    int skill_level = 0, skill_cpi = 0;
    int open_skill = 0; // so many of the skills in the row are open
    int level_cpi = 0, level_next_cpi = 0, add_max_level = 0, level_bonus = 0, level_bonus_cpi = 0;
    int gem_wake = 0, gem_level = 0, gem_cpi = 0; // the hero's own weapon
    int rune_cpi = 0;
    JsonValue rune_suit; // sets of runes that are complete, and their tier, in the order of the server

    static constexpr std::string_view NoModel = "999999"; // the figure of heroes without one of their own

    static HeroInfo read(Json from);                // with its row
    static HeroInfo beginner(const hero_info& who); // as everybody begins
    void initHero(int id);                          // looks the row up
    int getWakeLevel() const;                       // stars lit in this tier, 0 to 5
    float expPart() const;                          // of the way to the next level
};
BOOST_DESCRIBE_STRUCT(HeroInfo, (),
    (pid, sysid, name, mod, master, pos, position, level, level_max, exp, quality, cpi, hp, atk, def, crit, tenacity,
        hit, dodge, speed, star_step, wake_level, wake_id, wake_cpi, upgrade_id, upgrade_level, upgrade_cpi,
        upgrade_next_cpi, skill_level, skill_cpi, open_skill, level_cpi, level_next_cpi, add_max_level, level_bonus,
        level_bonus_cpi, gem_wake, gem_level, gem_cpi, rune_cpi, rune_suit))

using HeroPtr = std::shared_ptr<HeroInfo>; // news of a hero come as a new one; who holds the old one keeps it
