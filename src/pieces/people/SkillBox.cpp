#include "pieces/people/SkillBox.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "pieces/people/HeroInfo.h"

void SkillBox::onCreate() {
    button->tells = [this] {
        return info ? ItemConstants::getColorNameByQuality(info->name, info->appraise) + "\n" + describe() : "";
    };
}

void SkillBox::show(const Skill_info& skill, int level, int atk, bool open) {
    info = &skill;
    isOpen = open;
    _level = level;
    _atk = atk;
    setActive(true);
    Res->showSkillIcon(*icon, skill.icon);
    icon->grey = !open;
    box->set(HeroConstants::getBoxNameByQuality(skill.appraise));
    black->setActive(!open);
    select->setActive(false);
}

std::string SkillBox::describe() const { return info ? info->skillDesc(_level, _atk) : ""; }

// --- all skills of a hero ---

void SkillStrip::onCreate() {
    for (auto& one : box)
        one->button->onClick = {this, [this, &skill = *one] { choose(skill); }};
}

std::vector<const Skill_info*> SkillStrip::skillsOf(const hero_info& who) {
    std::vector<const Skill_info*> all;
    for (int id : {who.hero_skill_1, who.hero_skill_2, who.hero_skill_3, who.hero_skill_4, who.hero_skill_5,
             who.hero_skill_6, who.hero_skill_7, who.hero_skill_8}) {
        if (!id) break;
        all.push_back(Cache->SkillInfo[id]);
    }
    return all;
}

void SkillStrip::show(const HeroInfo& hero) {
    auto all = hero.baseInfo ? skillsOf(*hero.baseInfo) : std::vector<const Skill_info*>();
    for (size_t i = 0; i < box.size(); ++i)
        if (i < all.size() && all[i])
            box[i].show(*all[i], hero.skill_level, hero.atk, int(i) < hero.open_skill);
        else
            box[i].setActive(false);
    const bool same = std::exchange(pid_, hero.pid) == hero.pid && chosen_ && chosen_->isActive();
    SkillBox& now = same ? *chosen_ : box[0];
    if (now.isActive()) choose(now);
}

void SkillStrip::choose(SkillBox& chosen) {
    chosen_ = &chosen;
    for (auto& one : box)
        one->select->setActive(one.get() == &chosen);
    onChoose(chosen);
}
