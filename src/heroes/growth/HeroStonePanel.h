// The awakening page of the heroes' panel: five stones around the hero light the next star. When all stars are lit,
// five stones raise the hero's skills.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "heroes/HeroGrowth.h"
#include "heroes/growth/Cheer.h"
#include "heroes/growth/GrowthPage.h"
#include "heroes/growth/HeroStoneMergyPanel.h"
#include "pieces/forward.h"
#include "pieces/people/SkillBox.h"

// One of the five sockets.
class HeroStoneSocket : public BaseBehaviour {
public:
    Field<Sprite> plate{this, "plate"};
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, tipTxt{this, "tipTxt"};
    Field<Button> con{this, ""};
    StoneWork::Socket info;
    void show(const StoneWork::Socket& socket);

private:
    bool shown_ = false;
};

// The celebrations, in this order: a star that unlocks a skill, a star that doesn't, a new level of all skills.
class StarCheer : public Cheer {
public:
    Field<Node> card{this, "card"};
    Field<SkillBox> skill{this, "card/skill"};
    Field<Label> skillNameTxt{this, "card/skillNameTxt"}, skillTxt{this, "card/skillTxt"};

protected:
    void showSkill(const Skill_info* info, const HeroInfo& hero);
};
class HerotSoneSuccessPanel : public StarCheer {
public:
    Field<Label> defaultTxt2{this, "defaultTxt2"};
    void show(const HeroInfo& before, const HeroInfo& now, const Skill_info& skill);
};
class HeroStoneSuccess2Panel : public StarCheer {
public:
    Field<Label> nextTxt{this, "nextTxt"};
    void show(const HeroInfo& before, const HeroInfo& now, const Skill_info* next, int quality);
};
class HeroSkillSuccessPanel : public Cheer {
public:
    Field<Label> nextTxt{this, "nextTxt"};
    void show(const HeroInfo& before, const HeroInfo& now);
};

class HeroStonePanel : public GrowthPage {
public:
    Field<Label> cpiTxt{this, "cpiTxt"};
    Fields<Sprite> star{this, "star#", 5};
    Field<Label> skillUpTxt{this, "skillUpTxt", Hidden};
    Field<SkillStrip> skills{this, "skills"};
    Field<Label> skillNameTxt{this, "skillNameTxt"};
    Fields<HeroStoneSocket> socket{this, "socket#", 5};
    Field<Label> full{this, "full", Hidden};           // shown when everything is reached
    Field<Label> heroBlack{this, "heroBlack", Hidden}; // shown when the lead hero first needs more treasures
    Field<Button> starBtn{this, "starBtn", Hidden}, skillBtn{this, "skillBtn", Hidden}, autoBtn{this, "autoBtn"};
    Field<HeroStoneWakePanel> wakePanel{this, "wakePanel", Hidden};
    Field<HeroStoneMergyPanel> mergyPanel{this, "mergyPanel", Hidden};
    Field<HerotSoneSuccessPanel> success{this, "success", Hidden};
    Field<HeroStoneSuccess2Panel> success2{this, "success2", Hidden};
    Field<HeroSkillSuccessPanel> skillUp{this, "skillUp", Hidden};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

protected:
    void showHero(const HeroInfo& hero) override;
    bool waits(const HeroInfo& hero) const override;

private:
    void showStars(const HeroInfo& hero, StoneWork::Phase phase);
    void showStoneInfo(const HeroInfo& hero);
    void showSkillInfo(SkillBox& box);
    void onBoxClick(int socket);
    void ask(std::string_view command);
    void setback(const Message& msg);
    void startback(const HeroPtr& before, const Message& msg);
    void celebrate(const HeroInfo& before, const HeroInfo& now);
    void infoback(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleWake_getinfo, {this, &HeroStonePanel::infoback}, Replies::State},
                              // Replies::Alive: the stones are fitted even if the page was closed before the answer.
                              {CMD.RoleWake_set, {this, &HeroStonePanel::setback}, Replies::Alive},
                              {CMD.RoleWake_setSkill, {this, &HeroStonePanel::setback}, Replies::Alive},
                              {CMD.RoleWake_auto, {this, &HeroStonePanel::setback}, Replies::Alive},
                              {CMD.RoleWake_autoSkill, {this, &HeroStonePanel::setback}, Replies::Alive},
                              {CMD.RoleWake_merge, {this, [this](const Message&) { refresh(); }}},
                          }};
    StoneWork::Phase phase_ = StoneWork::Full;
};
