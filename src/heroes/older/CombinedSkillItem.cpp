#include "heroes/older/CombinedSkillItem.h"
#include "data/HeroConstants.h"

void CombinedSkillItem::show(const Skill_info* info, Default why) {
    const bool learnt = why == Learnt && info;
    showIf(learnt, skill, combinedTxt, skillHeroTxt);
    defaultTxt->setActive(!learnt);
    if (!learnt) return defaultTxt->set(tr(why == OnlyOne ? "CombinedSkillItem.onlyOne" : "CombinedSkillItem.never"));
    skill->show(*info, 1, 0, true);
    combinedTxt->set(info->name);
    std::string names;
    for (auto* hero : HeroConstants::getHeroArray(info->hero_req))
        if (hero) names += (names.empty() ? "" : ", ") + HeroConstants::getHeroName(*hero);
    skillHeroTxt->set(tr("CombinedSkillItem.skillHeroTxt", names));
}
