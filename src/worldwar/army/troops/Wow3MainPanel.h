// The main city in the world war, seen from within its walls. One troop stands in front, the others behind it. The
// player drags heroes from the bench below to the troop's five places. Each move is sent to the server, one after the
// other; its answer updates the troop's totals.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/HeroMoves.h"
#include "worldwar/army/troops/Troop.h"
#include "worldwar/army/troops/Wow3RecTipPanel.h"

class Wow3ArmyPanel;
class Wow3MainPanel;

// A hero on the bench.
class Wow3BenchItem : public Wow3ArmyItem {
public:
    void show(int pid);
    void onCreate() override;

private:
    Around<Wow3ArmyPanel> panel_{this};
};
using Wow3ArmyScrollView = LoopScrollView<Wow3BenchItem>;

class Wow3ArmyPanel : public BaseBehaviour {
public:
    Field<Button> castle{this, "castle"}, barn{this, "barn"}, forge{this, "forge"}; // the houses of the scene
    Fields<Wow3CityItem> others{this, "troop#", 4};
    Field<Label> titleTxt{this, "titleTxt"}, cityTxt{this, "cityTxt"}, stateTxt{this, "stateTxt"};
    Field<TroopSlots> Grid{this, "Grid"};
    Field<TroopTotals> totals{this, ""};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"};
    Field<Button> recruitBtn{this, "recruitBtn"}, accBtn{this, "accBtn"}, infoBtn{this, "infoBtn"},
        closeBtn{this, "closeBtn"};
    Field<Label> cantRecTxt{this, "cantRecTxt", Hidden}, prepareTxt{this, "prepareTxt"};
    Field<Drop> bench{this, "listContainer"}, benchRow{this, "scrollView"}; // a hero dropped here leaves the troop
    Field<Wow3ArmyScrollView> scrollView{this, "scrollView"};
    Field<Wow3RecTipPanel> tipPanel{this, "tipPanel", Hidden};

    void show(int troop);
    void showPanel();   // updates everything after the model has changed
    void showTopInfo(); // totals and state of the troop
    const WorldWarArmyData::Troop& info() const;
    const TroopPlaces& places() const { return placed_; }
    void choose(HeroUpItem& item);
    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);
    int chosen() const { return chosen_; }
    void onCreate() override;

private:
    void invite(HeroUpItem& place);
    void sortBench();
    void showPlaces();
    void showOthers();
    void showButtons(const WorldWarArmyData::Troop& troop);
    void pull(Wow3ArmyItem& place, Node& from);
    std::string refusal(const Wow3ArmyItem& target) const; // why this hero can't go there; empty: allowed
    void swapOnBench(int one, int other);
    void set(int place, int pid); // asks for confirmation if soldiers would be lost
    void move(int place, int pid);
    void moved(const Message&);
    void refused();
    void look(int step);
    void change(const Wow3CityItem& card, int troop); // the two troops exchange their places
    void recruit();
    void showHero();
    void count();
    void onChange(const Message&) { count(); } // soldiers have arrived, or a troop has set out or is back

    Around<Wow3MainPanel> mainPanel{this};
    int troop_ = 0, next_ = 0; // next_: shown as soon as the last move is answered
    TroopPlaces placed_{};     // as shown: the model's places, with the moves that are not answered yet
    std::vector<int> roster_;  // the bench, in the order shown
    int chosen_ = 0;           // hero id; 0: none
    std::optional<Vec2> from_; // the former place of the troop that moves to the front, on the canvas
    HeroMoves moves_{this, CMD.WorldWar_sethero, {this, &Wow3ArmyPanel::moved}, {this, &Wow3ArmyPanel::refused}};
    Replies replies{this, {
                              {CMD.WorldWar_conscriptdone, {this, &Wow3ArmyPanel::onChange}},
                              {CMD.WorldWar_finish, {this, &Wow3ArmyPanel::onChange}},
                          }};
};

class Wow3MainPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "BG/titleTxt"};
    Field<Button> ReturnBtn{this, "ReturnBtn"};
    Field<Wow3ArmyPanel> armyPanel{this, "Wow3ArmyPanel", Hidden};
    void look(int troop);                // the troop in front when the panel opens
    void showArmyPanel(int troop);       // asks the server for its places first
    int troop() const { return troop_; } // the one that was asked for last
    void renew() { replies.ask(); }
    static void checkTip(); // the red dot on the army's door: a troop lacks heroes
    void onDisable() override { checkTip(); }

private:
    void onTroop(const Message&);
    int troop_ = 1;
    Replies replies{this, {{CMD.WorldWar_troop, {this, &Wow3MainPanel::onTroop}, Replies::State}}};
};
