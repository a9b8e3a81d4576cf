// Skills of a hero as icons: those that are still closed lie in the dark. A finger held on one tells what it does.
//
//   Field<SkillStrip> skills{this, "skills"};
//   skills->onChoose = {this, &HeroStonePanel::showSkillInfo};   // a SkillBox; also of the first one, at each show()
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
    std::string describe() const; // what it does at this level, with this attack
    int level() const { return _level; }
    void onCreate() override;

private:
    void tell(bool held);
    int _level = 1, _atk = 0;
};

class SkillStrip : public BaseBehaviour {
public:
    static constexpr int Most = 8;
    Fields<SkillBox> box{this, "box#", Most, Hidden};
    Handler<SkillBox&> onChoose; // a finger's tap
    void show(const HeroInfo& hero);
    void choose(SkillBox& chosen);
    void onCreate() override;

    // In the order of the row, up to the first that is missing.
    static std::vector<const Skill_info*> skillsOf(const hero_info& who);
};
