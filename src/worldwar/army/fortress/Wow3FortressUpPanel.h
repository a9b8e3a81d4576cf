// What the next level of a fortress brings, and what it costs: a page of its plan (Wow3FortressPanel.h).
#pragma once
#include "core/panels/BaseBehaviour.h"

// What it takes to build, beside what the player has.
class FortressCost : public BaseBehaviour {
public:
    enum Deed { Raises, Founds }; // only who founds needs food
    Field<Label> woodMsgTxt{this, "woodMsgTxt"}, stoneMsgTxt{this, "stoneMsgTxt"}, ironMsgTxt{this, "ironMsgTxt"},
        cerealsMsgTxt{this, "cerealsMsgTxt", Hidden};
    bool show(std::string_view cost, Deed deed); // false: the player has less
};

class Wow3FortressUpPanel : public BaseBehaviour {
public:
    Field<Label> troopCurrentTxt{this, "troopCurrentTxt"}, troopNextTxt{this, "troopNextTxt"};
    Field<Label> durCurrentTxt{this, "durCurrentTxt"}, durNextTxt{this, "durNextTxt"};
    Field<FortressCost> cost{this, ""};
    Field<Label> timeTxt{this, "timeTxt"};
    Field<Button> upBtn{this, "upBtn"};
    void show(); // Data->of<WorldWarArmyData>().fort
    void onCreate() override;
};
