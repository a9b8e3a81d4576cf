// The heroes' panel, formation: fifteen places, the bench, and the hero who was chosen last. A hero is carried from one
// place to another, to the bench or from there. The server owns the formation: what a finger has set stands there at
// once, is asked for one move after the other, and goes back when the server says no.
//
// Who begins has few places and many cards. Then the heroes of the cards sleep on the bench, which is twice as high; a
// tap wakes one, who leaps to a free place. There stands, in gold, the shadow of whoever would be next.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroFireOutPanel.h"
#include "heroes/HeroNewFormationList.h"
#include "heroes/HeroWakes.h"
#include "pieces/people/HeroMoves.h"
#include "pieces/people/SkillBox.h"

class HerosPanel;

class NewFormationPanel : public BaseBehaviour {
public:
    static constexpr int Places = 15, Front = 5;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, onlineTxt{this, "onlineTxt"}; // so many of the open places are taken
    Fields<HeroUpItem> places{this, "FormationItem#", Places};

    Field<Node> lower{this, "lower"}; // all between the places and the bench
    Field<DynamicCountLabel> fightTxt{this, "lower/fightTxt"};
    Field<Label> gainTxt{this, "lower/gainTxt", Hidden}; // what the last move has changed
    Field<Button> majorBtn{this, "lower/majorBtn"}, bagBtn{this, "lower/bagBtn"};
    Field<TipSign> majorTip{this, "lower/majorBtn/majorTip", Hidden};
    Field<Label> bagNumTxt{this, "lower/bagBtn/bagNumTxt"}; // hero cards in the bag

    // The one who was chosen last
    Field<Sprite> majorSign{this, "lower/majorSign"};
    Field<Label> heroNameTxt{this, "lower/heroNameTxt"};
    Field<Button> infoBtn{this, "lower/infoBtn"}, commentBtn{this, "lower/commentBtn"}, sayBtn{this, "lower/sayBtn"};
    Field<Drop> fireOut{this, "lower/sayBtn"};
    Field<SkillStrip> skills{this, "lower/skills"};
    Field<Label> skillTxt{this, "lower/skillTxt"};

    Field<Label> benchTxt{this, "lower/benchTxt"};
    Field<Sprite> night{this, "night", Hidden}; // the foot of the wall, with two benches
    Field<Node> seats{this, "night/seats"};     // what is seen of them
    Field<Sprite> benches{this, "night/seats/benches"};
    Field<HeroNewFormationList> scroll{this, "scroll"};
    Field<Drop> bench{this, "scroll"};

    // Light on the first free place, as long as somebody sleeps; the golden shadow there is of who would come.
    Field<Sprite> invitation{this, "invitation", Hidden};
    Field<HeroWakes> wakes{this, "wakes", Hidden};
    Field<Sprite> guideArrow{this, "guideArrow", Hidden}; // shows a newcomer the way from the bench to a free place
    Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};

    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);
    void choose(HeroUpItem& item);
    int chosenPid() const; // 0: nobody was
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    using Formation = std::map<int, int>; // pid by place
    void showAll();
    void showPlaces();
    void showHeroList();
    void layOut();
    HeroUpItem* freePlace() const; // the first; null: there is none
    HeroPtr whoComes() const;      // when a free place is tapped; empty: nobody
    void invite();
    void wake(const HeroPtr& sleeper, int pos);
    void joined(const HeroPtr& hero, Vec2 from, int pos);
    void showSelectInfo(const HeroPtr& hero);
    void showSkill(SkillBox& skill);
    void showBag();
    void move(int pos, int pid);
    void moved(const Message& msg);
    void showFightTxt(const int& value);
    void showGuide(int after); // until a move was answered
    void showWay(HeroUpItem& free);
    void endWay() { guideArrow->setActive(false); }
    void endGuide();
    void sold(const Message& msg);
    HeroPtr chosen() const;

    Around<HerosPanel> panel_{this};
    Formation placed_; // as it is seen: the model's, with the moves that are still under way
    HeroMoves moves_{this, CMD.RoleTeam_sethero, {this, &NewFormationPanel::moved},
        {this, &NewFormationPanel::showAll}};
    int cpi_ = 0;         // as it was last told
    bool early_ = false;  // there are no places but those of the front row
    bool isGuide = false; // the tutorial waits until somebody stands on the free place
    // after a new sign-in the heroes are others, even if they look the same
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](const Message&) { showAll(); }}}}};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
