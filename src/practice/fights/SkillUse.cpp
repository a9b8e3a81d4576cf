#include "practice/fights/SkillUse.h"
#include <algorithm>
#include <iterator>

using namespace practice;
using S = SkillUse;

enum { Spark = 1, Ice, Dizzy, Burn, Poison, Crack, Haze, Slow, Power = 11, Guard, Shield, Focus, Light, Lamp };

static constexpr SkillUse uses[] = {
    {101, S::Turn, S::One, 130},
    {Counter, S::Struck, S::One, 60},
    {103, S::Turn, S::Behind, 140},
    {104, S::Turn, S::One, 120, Crack},
    {105, S::Turn, S::Front, 100},
    {106, S::Opening, S::Self, 0, Power},
    {107, S::Turn, S::One, 190},
    {Endure, S::Struck, S::Self},
    {109, S::Turn, S::Weakest, 230},
    {Dispel, S::Turn, S::Column, 180},
    {111, S::Turn, S::All, 110},
    {112, S::Turn, S::Six, 90, 0, 20},
    {201, S::Turn, S::Behind, 130},
    {202, S::Opening, S::Self, 0, Light},
    {203, S::Turn, S::Two, 100},
    {Venom, S::Turn, S::One, 100, Poison},
    {205, S::Turn, S::All, 75},
    {206, S::Opening, S::Self, 0, Focus},
    {207, S::Turn, S::One, 160, Ice},
    {208, S::Turn, S::Weakest, 180},
    {209, S::Turn, S::One, 240},
    {210, S::Turn, S::Column, 160, Haze},
    {211, S::Turn, S::Back, 160},
    {212, S::Round, S::One, 90},
    {301, S::Turn, S::One, 140},
    {302, S::Opening, S::Self, 0, Power},
    {303, S::Turn, S::One, 125, Slow},
    {304, S::Turn, S::One, 120, Spark},
    {Fire, S::Turn, S::Front, 85, Burn},
    {306, S::Turn, S::Ally, 0, Shield},
    {307, S::Turn, S::Four, 90},
    {308, S::Turn, S::Two, 150},
    {309, S::Turn, S::All, 85, Ice},
    {310, S::Turn, S::One, 230},
    {311, S::Turn, S::Six, 100},
    {312, S::Turn, S::All, 110, Crack},
    {401, S::Turn, S::One, 105, Dizzy},
    {Block, S::Struck, S::Self},
    {403, S::Turn, S::Self, 0, Guard},
    {404, S::Turn, S::Column, 110},
    {Share, S::Struck, S::Ally, 30},
    {Reflect, S::Struck, S::One, 40},
    {407, S::Turn, S::Front, 110, Slow},
    {408, S::Opening, S::Allies, 0, Guard},
    {409, S::Turn, S::Allies, 0, Shield},
    {410, S::Turn, S::Behind, 200, 0, 25},
    {411, S::Opening, S::Allies, 0, Power},
    {412, S::Turn, S::Allies, 60, Guard},
    {501, S::Turn, S::Ally, 170},
    {502, S::Turn, S::One, 95, Haze},
    {Cleanse, S::Turn, S::Ally, 150},
    {504, S::Turn, S::Ally, 60, Power},
    {505, S::Turn, S::Allies, 80},
    {506, S::Opening, S::Allies, 0, Lamp},
    {507, S::Turn, S::One, 150, 0, 40},
    {508, S::Round, S::Ally, 90},
    {509, S::Turn, S::Allies, 90, Guard},
    {510, S::Turn, S::Fallen, 250},
    {511, S::Turn, S::Allies, 70, Light},
    {512, S::Turn, S::All, 100},
};

const SkillUse* practice::skillUse(int id) {
    auto* found = std::ranges::lower_bound(uses, id, {}, &SkillUse::id);
    return found != std::end(uses) && found->id == id ? found : nullptr;
}
