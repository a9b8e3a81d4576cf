#include "heroes/HeroTables.h"

static const std::string none;

const std::string& hero_sp_weapon_type::effect(int step) const {
    static constexpr std::string hero_sp_weapon_type_effects::* all[Steps] = {&hero_sp_weapon_type::effect_1,
        &hero_sp_weapon_type::effect_2, &hero_sp_weapon_type::effect_3, &hero_sp_weapon_type::effect_4,
        &hero_sp_weapon_type::effect_5, &hero_sp_weapon_type::effect_6, &hero_sp_weapon_type::effect_7,
        &hero_sp_weapon_type::effect_8, &hero_sp_weapon_type::effect_9, &hero_sp_weapon_type::effect_10,
        &hero_sp_weapon_type::effect_11, &hero_sp_weapon_type::effect_12, &hero_sp_weapon_type::effect_13,
        &hero_sp_weapon_type::effect_14, &hero_sp_weapon_type::effect_15};
    return step < 1 || step > Steps ? none : this->*all[step - 1];
}

const std::string& hero_sp_weapon_type::req(int step) const {
    static constexpr std::string hero_sp_weapon_type::* all[Steps] = {&hero_sp_weapon_type::req_1,
        &hero_sp_weapon_type::req_2, &hero_sp_weapon_type::req_3, &hero_sp_weapon_type::req_4,
        &hero_sp_weapon_type::req_5, &hero_sp_weapon_type::req_6, &hero_sp_weapon_type::req_7,
        &hero_sp_weapon_type::req_8, &hero_sp_weapon_type::req_9, &hero_sp_weapon_type::req_10,
        &hero_sp_weapon_type::req_11, &hero_sp_weapon_type::req_12, &hero_sp_weapon_type::req_13,
        &hero_sp_weapon_type::req_14, &hero_sp_weapon_type::req_15};
    return step < 1 || step > Steps ? none : this->*all[step - 1];
}
