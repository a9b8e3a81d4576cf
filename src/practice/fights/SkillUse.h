// What skills do in a fight of the practice side. Design rows describe them in words only.
#pragma once

namespace practice {

struct SkillUse {
    enum When {
        Turn,    // instead of a plain blow
        Opening, // once, before the first blow
        Round,   // works by itself when a round begins
        Struck,  // works by itself when an enemy strikes; each has its own rule
    };
    enum Aim { One, Behind, Weakest, Two, Four, Six, Front, Back, Column, All, Self, Ally, Allies, Fallen };
    int id;
    When when;
    Aim aim;
    int percent = 0; // parts of the attack: damage, or what allies get back
    int buff = 0;    // a row of buff_info for the targets; it often fails with enemies
    int suck = 0;    // percent of the damage that heal the attacker
};

const SkillUse* skillUse(int id); // null: it does nothing in a fight

// Skills with a rule of their own: they help by themselves, or burn and poison on under their names.
// Two end buffs: good ones of enemies, bad ones of friends.
enum SkillId {
    Counter = 102,
    Endure = 108,
    Dispel = 110,
    Venom = 204,
    Fire = 305,
    Block = 402,
    Share = 405,
    Reflect = 406,
    Cleanse = 503,
};

} // namespace practice
