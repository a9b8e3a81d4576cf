// How a great skill is seen. None has a painting of its own: each is put together from what happens (its form), what it
// happens with (its shape), what stands in the sky, and its colour. All four follow from the skill's row, so a new row
// has its own look.
//
//   GreatSkill great(skill, hero.weapon_type);
//   great.begin(effects, heart);                                  // night falls, its sign rises
//   great.play(effects, {.from = staff, .feet = feet}, landed);   // and the blow
#pragma once
#include "battle/skills/BattleEffects.h"

struct Skill_info;

class GreatSkill {
public:
    enum Form { None, Falls, Rains, Bursts, Sweeps, Grows, Shines };
    Form form = None;
    std::string shape; // what falls, rains or grows
    std::string sky;   // behind the field; "": nothing
    int hue = 0;       // degrees; from 360 on: all colours

    GreatSkill() = default;
    GreatSkill(const Skill_info* skill, int weapon); // None if the skill is a plain one
    Color glow() const;                              // on whom it meets
    explicit operator bool() const { return form != None; }
    std::string picture(const std::string& what) const { return "great" + what + std::to_string(hue); }

    struct Aim {
        Vec2 from;              // the weapon
        std::vector<Vec2> feet; // of all whom it meets
        float high = 200;       // of a person there
        float way = 1;          // to the right; -1: to the left
        bool crit = false;
    };
    std::string veil() const { return picture(sky == "Sun" ? "Dawn" : "Veil"); } // over the whole field
    std::vector<Ahead> pictures(BattleEffects& effects, const Aim& aim) const;
    void begin(BattleEffects& effects, const Aim& aim) const;
    void play(BattleEffects& effects, const Aim& aim, Handler<> lands = {}) const;
    static constexpr float lands = .56f; // after play: then the numbers come

private:
    void fall(BattleEffects& effects, const Aim& aim) const;
    void rain(BattleEffects& effects, const Aim& aim) const;
    void burst(BattleEffects& effects, const Aim& aim) const;
    void sweep(BattleEffects& effects, const Aim& aim) const;
    void grow(BattleEffects& effects, const Aim& aim) const;
    void shine(BattleEffects& effects, const Aim& aim) const;
    void crash(BattleEffects& effects, Vec2 at, float size, float delay, bool behind = false) const;
    int tone(int number) const; // of the one with this number: its own, or the next of all colours
};
