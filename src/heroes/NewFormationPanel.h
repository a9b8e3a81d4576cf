// The heroes' panel, formation: fifteen places, the bench, and the hero who was chosen last. A hero is carried from one
// place to another, to the bench or from there. The server owns the formation: what a finger has set stands there at
// once, is asked for one move after the other, and goes back when the server says no.
//
// Who begins has few places and many cards. Then the heroes of the cards sleep on the bench, which is twice as high; a
// tap wakes one, who leaps to a free place. There stands, in gold, the shadow of whoever would be next.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/models/BaseData.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroFireOutPanel.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroMoves.h"
#include "pieces/people/HeroUpItem.h"
#include "pieces/people/SkillBox.h"

class HerosPanel;

// Somebody who rests, or sleeps: the hero of a card.
class HeroBenchItem : public HeroUpItem {
public:
    Field<Sprite> sleep{this, "sleep", Hidden};
    void show(const HeroPtr& hero);
    void onCreate() override;

private:
    Around<class NewFormationPanel> panel_{this};
};
using HeroNewFormationList = LoopScrollView<HeroBenchItem>;

// Colours return to a sleeper, who leaps from the bench to a place.
class HeroWakes : public BaseBehaviour {
public:
    static constexpr Color pale{150, 166, 226, 128}, gone{150, 166, 226, 0};
    static constexpr int sparks = 12;
    Field<Sprite> rays{this, "rays"}, wave{this, "wave"}, dust{this, "dust"};
    Fields<Sprite> spark{this, "spark#", sparks};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Moves> moves{this, ""}, landing{this, "dust"};
    void show(const HeroInfo& who, Vec2 from, HeroUpItem& to);
    void hide(); // who is still on the way, where that place was drawn anew
    void onDisable() override { land(); }

private:
    void arrive();
    void land();
    Ref<HeroUpItem> to_;
    std::string words_;
};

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
    Field<Label> benchTxt{this, "benchTxt"};
    Field<Sprite> night{this, "night", Hidden};           // where they sleep
    Field<Sprite> invitation{this, "invitation", Hidden}; // light on the first free place
    Field<HeroWakes> wakes{this, "wakes", Hidden};
    Field<Sprite> guideArrow{this, "guideArrow", Hidden}; // shows a newcomer the way from the bench to a free place
    Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};

    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);
    void choose(HeroUpItem& item);
    int chosenPid() const; // 0: nobody was
    bool early() const { return early_; }
    void onCreate() override;
    void onEnable() override;

private:
    using Formation = std::map<int, int>; // pid by place
    void showAll();
    void showPlaces();
    void showHeroList();
    std::vector<HeroPtr> cardsAwaited() const;
    std::vector<HeroPtr> seated(std::vector<HeroPtr> all);
    void layOut();
    void invite();
    Vec2 seatOf(const HeroPtr& hero) const;
    void wake(const HeroPtr& card, Vec2 from, int pos);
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
    void sold(const Message& msg);
    HeroPtr chosen() const;

    Around<HerosPanel> panel_{this};
    Formation placed_; // as it is seen: the model's, with the moves that are still under way
    HeroMoves moves_{this, CMD.RoleTeam_sethero, {this, &NewFormationPanel::moved},
        {this, &NewFormationPanel::showAll}};
    std::vector<int> seats_;        // on the early bench, by pid; 0: somebody has left it
    HeroPtr next_;                  // the best of those who sleep; empty: nobody does
    static constexpr int first = 5; // places in the front row
    bool early_ = false;            // there are no others yet
    int cpi_ = 0;                   // as it was last told
    bool isGuide = false;           // the tutorial waits for the next move
    // after a new sign-in the heroes are others, even if they look the same
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](const Message&) { showAll(); }}}}};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
