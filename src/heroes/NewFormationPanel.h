// The heroes' panel, formation: fifteen places, the bench, and the hero who was chosen last. A hero is carried from one
// place to another, to the bench or from there. The server owns the formation: what a finger has set stands there at
// once, is asked for one move after the other, and goes back when the server says no.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/models/BaseData.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroFireOutPanel.h"
#include "pieces/people/HeroMoves.h"
#include "pieces/people/HeroUpItem.h"
#include "pieces/people/SkillBox.h"

class HerosPanel;

// Somebody who rests.
class HeroBenchItem : public HeroUpItem {
public:
    void show(const HeroPtr& hero);
    void onCreate() override;

private:
    Around<class NewFormationPanel> panel_{this};
};
using HeroNewFormationList = LoopScrollView<HeroBenchItem>;

class NewFormationPanel : public BaseBehaviour {
public:
    static constexpr int Places = 15;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, onlineTxt{this, "onlineTxt"}; // so many of the open places are taken
    Fields<HeroUpItem> places{this, "FormationItem#", Places};

    Field<DynamicCountLabel> fightTxt{this, "fightTxt"};
    Field<Label> gainTxt{this, "gainTxt", Hidden}; // what the last move has changed
    Field<Button> majorBtn{this, "majorBtn"}, bagBtn{this, "bagBtn"};
    Field<TipSign> majorTip{this, "majorBtn/majorTip", Hidden};
    Field<Label> bagNumTxt{this, "bagBtn/bagNumTxt"}; // hero cards in the bag

    // The one who was chosen last
    Field<Sprite> majorSign{this, "majorSign"};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    Field<Button> infoBtn{this, "infoBtn"}, commentBtn{this, "commentBtn"}, sayBtn{this, "sayBtn"};
    Field<Drop> fireOut{this, "sayBtn"};
    Field<SkillStrip> skills{this, "skills"};
    Field<Label> skillTxt{this, "skillTxt"};

    Field<HeroNewFormationList> scroll{this, "scroll"};
    Field<Drop> bench{this, "scroll"};
    Field<Sprite> guideArrow{this, "guideArrow", Hidden}; // shows a newcomer the way from the bench to a free place
    Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};

    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);
    void choose(HeroUpItem& item);
    int chosenPid() const; // 0: nobody was
    void onCreate() override;
    void onEnable() override;

private:
    using Formation = std::map<int, int>; // pid by place
    void showAll();
    void showPlaces();
    void showHeroList();
    void showSelectInfo(const HeroPtr& hero);
    void showSkill(SkillBox& skill);
    void showBag();
    void move(int pos, int pid);
    void moved(const Message& msg);
    void showFightTxt(const int& value);
    void showGuide(int after); // until a move was answered
    void showWay(HeroUpItem& free);
    void endWay() { guideArrow->setActive(false); }
    void sold(const Message& msg);
    HeroPtr chosen() const;

    Around<HerosPanel> panel_{this};
    Formation placed_; // as it is seen: the model's, with the moves that are still under way
    HeroMoves moves_{this, CMD.RoleTeam_sethero, {this, &NewFormationPanel::moved},
        {this, &NewFormationPanel::showAll}};
    int cpi_ = 0;         // as it was last told
    bool isGuide = false; // the tutorial waits for the next move
    // after a new sign-in the heroes are others, even if they look the same
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](const Message&) { showAll(); }}}}};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
