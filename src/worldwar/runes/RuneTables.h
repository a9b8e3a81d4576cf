// Design tables of runes: steps of evolution, prices of enchants, effects of complete suits.
#pragma once
#include "data/Table.h"

struct wow_rune_evolution {
    int evolution_level = 0;
    int material_num = 0; // runes of the same design that this step costs
    int effect = 0;       // percent added to the rune's properties; rounded down to whole hundreds
};
BOOST_DESCRIBE_STRUCT(wow_rune_evolution, (), (evolution_level, material_num, effect))

struct wow_rune_enchant {
    int quality = 0;                                                                    // quality of the rune
    int enchant_num = 0;                                                                // limit of enchants
    std::string material_1, material_2, material_3, material_4, material_5, material_6; // their prices: reward texts
};
BOOST_DESCRIBE_STRUCT(wow_rune_enchant, (),
    (quality, enchant_num, material_1, material_2, material_3, material_4, material_5, material_6))

struct wow_rune_suit {
    int id = 0;
    int num_1 = 0, num_2 = 0; // runes for the first and the second tier
    int icon = 0;
    std::string name;
    std::string effect_1, rate_1; // first tier, a value and a percentage: "atk:60" and "atk_1_6"
    std::string effect_2, rate_2;
};
BOOST_DESCRIBE_STRUCT(wow_rune_suit, (), (id, num_1, num_2, icon, name, effect_1, rate_1, effect_2, rate_2))

struct RuneTables {
    TableStore& in;
    Table<wow_rune_evolution> WowRuneEvolutionList{in, "wow_rune_evolution", "evolution_level"};
    Table<wow_rune_enchant> WowRuneEnchantList{in, "wow_rune_enchant", "quality"};
    Table<wow_rune_suit> WowRuneSuitList{in, "wow_rune_suit", "id"};
};
