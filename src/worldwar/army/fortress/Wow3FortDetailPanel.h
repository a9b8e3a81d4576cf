// A troop in its room of the fortress. It can get soldiers there, but its heroes can't be changed.
#pragma once
#include "engine/widgets/Stage.h"
#include "worldwar/army/troops/Troop.h"

class Wow3FortPanel;

class Wow3FortDetailPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> troopTxt1{this, "troopTxt1"}, cityTxt{this, "cityTxt"}, stateTxt{this, "stateTxt"};
    Field<Sprite> flag{this, "flag"};
    Field<Label> tNumTxt{this, "tNumTxt"}; // number on the flag
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TroopSlots> Grid{this, "Grid"};
    Field<TroopTotals> totals{this, ""};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"};
    Field<Button> infoBtn{this, "infoBtn"}, recruitBtn{this, "recruitBtn"};

    void open(int troop, Vec2 from); // from: the floor on the canvas from which the view moves in
    void refresh();                  // call it when the fortress has changed
    void onCreate() override;

private:
    void showPanel();
    void showTopInfo();
    void choose(HeroUpItem& place);
    void look(int step);
    void showHero();
    void recruit();
    void comeBack();
    Around<Wow3FortPanel> fortPanel_{this};
    int troop_ = 0;
    int chosen_ = 0; // chosen place, from 1; 0: none
};
