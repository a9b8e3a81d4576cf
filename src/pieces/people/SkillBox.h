// Icons of a hero's skills; locked ones are dark. Holding a finger on one shows what it does.
//
//   Field<SkillStrip> skills{this, "skills"};
//   skills->onChoose = {this, &HeroStonePanel::showSkillInfo};   // gets a SkillBox; show() calls it too
//   skills->show(*hero);
#pragma once
#include "core/panels/BaseBehaviour.h"

struct HeroInfo;
struct Skill_info;
struct hero_info;

class SkillBox : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"}, box{this, "box"};
    Field<Sprite> black{this, "black", Hidden}, select{this, "select", Hidden};
    Field<Button> button{this, ""};
    const Skill_info* info = nullptr;
    bool isOpen = false;

    void show(const Skill_info& skill, int level, int atk, bool open);
    std::string describe() const; // its effect at this level and with this attack
    int level() const { return _level; }
    void onCreate() override;

private:
    int _level = 1, _atk = 0;
};

class SkillStrip : public BaseBehaviour {
public:
    static constexpr int Most = 8;
    Fields<SkillBox> box{this, "box#", Most, Hidden};
    Handler<SkillBox&> onChoose;     // called for taps, and by show()
    void show(const HeroInfo& hero); // the chosen skill stays chosen until another hero is shown
    void choose(SkillBox& chosen);
    void onCreate() override;

    // In the order of hero_info, up to the first missing one.
    static std::vector<const Skill_info*> skillsOf(const hero_info& who);

private:
    int pid_ = 0;
    SkillBox* chosen_ = nullptr;
};
