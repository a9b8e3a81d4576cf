// How a great skill looks. None has a painting of its own: it is composed of a form (what happens), a shape (with
// what), a sky and a colour. All four are derived from the skill's row, so each new row gets its own look.
//
//   GreatSkill great(skill, hero.weapon_type);
//   great.begin(effects, heart);                                  // it gets dark, and the skill's sign appears
//   great.play(effects, {.from = staff, .feet = feet}, landed);   // the blow
#pragma once
#include "battle/skills/BattleEffects.h"

struct Skill_info;

class GreatSkill {
public:
    enum Form { None, Falls, Rains, Bursts, Sweeps, Grows, Shines };
    Form form = None;
    std::string shape; // what falls, rains or grows
    std::string sky;   // the picture behind the field; "": none
    int hue = 0;       // colour in degrees; 360 or more: all colours

    GreatSkill() = default;
    GreatSkill(const Skill_info* skill, int weapon); // form is None for a plain skill
    Color glow() const;                              // light on the targets
    explicit operator bool() const { return form != None; }
    std::string picture(const std::string& what) const { return "great" + what + std::to_string(hue); }

    struct Aim {
        Vec2 from;              // position of the weapon
        std::vector<Vec2> feet; // all targets
        float high = 200;       // height of a person there
        float way = 1;          // 1: strikes to the right; -1: to the left
        bool crit = false;
    };
    std::string veil() const { return picture(sky == "Sun" ? "Dawn" : "Veil"); } // the picture that covers the field
    std::vector<Ahead> pictures(BattleEffects& effects, const Aim& aim) const;
    void begin(BattleEffects& effects, const Aim& aim) const;
    void play(BattleEffects& effects, const Aim& aim, Handler<> lands = {}) const;
    static constexpr float lands = .56f; // seconds after play() until the numbers appear

private:
    void fall(BattleEffects& effects, const Aim& aim) const;
    void rain(BattleEffects& effects, const Aim& aim) const;
    void burst(BattleEffects& effects, const Aim& aim) const;
    void sweep(BattleEffects& effects, const Aim& aim) const;
    void grow(BattleEffects& effects, const Aim& aim) const;
    void shine(BattleEffects& effects, const Aim& aim) const;
    void crash(BattleEffects& effects, Vec2 at, float size, float delay, bool behind = false) const;
    int tone(int number) const; // colour of the nth piece: always hue, or the next one if the skill has all colours
};
