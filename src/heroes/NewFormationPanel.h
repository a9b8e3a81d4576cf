// The formation page of the heroes' panel: fifteen places, the bench, and details of the chosen hero. The player drags
// heroes between places and the bench. The server owns the formation: a move is shown at once and sent when the one
// before was answered; if the server refuses it, it is taken back.
//
// New players have few places and many hero cards. Those heroes sleep on the bench, which then has two rows; a tap
// wakes one, who leaps to a free place. The golden shadow on that place shows who is next.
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
    Field<Label> title{this, "title"}, onlineTxt{this, "onlineTxt"}; // onlineTxt: taken and open places
    Fields<HeroUpItem> places{this, "FormationItem#", Places};

    Field<Node> lower{this, "lower"}; // everything between the places and the bench
    Field<DynamicCountLabel> fightTxt{this, "lower/fightTxt"};
    Field<Label> gainTxt{this, "lower/gainTxt", Hidden}; // the change of combat power by the last move
    Field<Button> majorBtn{this, "lower/majorBtn"}, bagBtn{this, "lower/bagBtn"};
    Field<TipSign> majorTip{this, "lower/majorBtn/majorTip", Hidden};
    Field<Label> bagNumTxt{this, "lower/bagBtn/bagNumTxt"}; // number of hero cards in the bag

    // The chosen hero
    Field<Sprite> majorSign{this, "lower/majorSign"};
    Field<Label> heroNameTxt{this, "lower/heroNameTxt"};
    Field<Button> infoBtn{this, "lower/infoBtn"}, commentBtn{this, "lower/commentBtn"}, sayBtn{this, "lower/sayBtn"};
    Field<Drop> fireOut{this, "lower/sayBtn"};
    Field<SkillStrip> skills{this, "lower/skills"};
    Field<Label> skillTxt{this, "lower/skillTxt"};

    Field<Label> benchTxt{this, "lower/benchTxt"};
    Field<Sprite> night{this, "night", Hidden}; // the background of the higher bench
    Field<Node> seats{this, "night/seats"};     // clips the benches to the visible part
    Field<Sprite> benches{this, "night/seats/benches"};
    Field<HeroNewFormationList> scroll{this, "scroll"};
    Field<Drop> bench{this, "scroll"};

    // Light on the first free place while there are sleepers, with the golden shadow of the next one.
    Field<Sprite> invitation{this, "invitation", Hidden};
    Field<HeroWakes> wakes{this, "wakes", Hidden};
    Field<Sprite> guideArrow{this, "guideArrow", Hidden}; // tutorial: points from the bench to a free place
    Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};

    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);
    void choose(HeroUpItem& item);
    int chosenPid() const; // 0: none
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override;

private:
    using Formation = std::map<int, int>; // place to pid
    void showAll();
    void showPlaces();
    void showHeroList();
    void layOut();
    HeroUpItem* freePlace() const; // the first one; null: none
    HeroPtr whoComes() const;      // the hero who comes when the player taps a free place; null: none
    void invite();
    void wake(const HeroPtr& sleeper, int pos);
    void joined(const HeroPtr& hero, Vec2 from, int pos);
    void showSelectInfo(const HeroPtr& hero);
    void showSkill(SkillBox& skill);
    void showBag();
    void move(int pos, int pid);
    void moved(const Message& msg);
    void refused();
    void showFightTxt(const int& value);
    void showGuide(int after); // after: the tutorial step that follows when a move was answered
    void showWay(HeroUpItem& free);
    void endWay() { guideArrow->setActive(false); }
    void endGuide();
    void sold(const Message& msg);
    HeroPtr chosen() const;

    Around<HerosPanel> panel_{this};
    Formation placed_; // what is shown: the server's formation plus the moves that it hasn't answered yet
    HeroMoves moves_{this, CMD.RoleTeam_sethero, {this, &NewFormationPanel::moved},
        {this, &NewFormationPanel::refused}};
    int cpi_ = 0;         // combat power when it was last shown
    bool early_ = false;  // only the places of the front row are open
    float fitted_ = 0;    // height of the canvas for which these were laid out
    bool isGuide = false; // the tutorial waits until a hero stands on the free place
    // After a new sign-in all HeroInfo objects are new, even if they look the same.
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](const Message&) { showAll(); }}}}};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
