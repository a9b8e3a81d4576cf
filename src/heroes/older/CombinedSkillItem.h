// A combination skill of a hero, or the reason why there is none.
#pragma once
#include "pieces/people/SkillBox.h"

class CombinedSkillItem : public BaseBehaviour {
public:
    enum Default { Learnt, Never, OnlyOne };
    Field<SkillBox> skill{this, "skill"};
    Field<Label> combinedTxt{this, "combinedTxt"}, skillHeroTxt{this, "skillHeroTxt"}, defaultTxt{this, "defaultTxt"};
    void show(const Skill_info* info, Default why);
};
