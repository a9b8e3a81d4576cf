// The benefits and the price of a fortress's next level: a page of its plan (Wow3FortressPanel.h).
#pragma once
#include "core/panels/BaseBehaviour.h"

// The price in resources, and how much of each the player has.
class FortressCost : public BaseBehaviour {
public:
    enum Deed { Raises, Founds }; // only founding costs food
    Field<Label> woodMsgTxt{this, "woodMsgTxt"}, stoneMsgTxt{this, "stoneMsgTxt"}, ironMsgTxt{this, "ironMsgTxt"},
        cerealsMsgTxt{this, "cerealsMsgTxt", Hidden};
    std::string show(std::string_view cost, Deed deed); // tells what the player has too little of; empty: of nothing
};

class Wow3FortressUpPanel : public BaseBehaviour {
public:
    Field<Label> troopCurrentTxt{this, "troopCurrentTxt"}, troopNextTxt{this, "troopNextTxt"};
    Field<Label> durCurrentTxt{this, "durCurrentTxt"}, durNextTxt{this, "durNextTxt"};
    Field<FortressCost> cost{this, ""};
    Field<Label> timeTxt{this, "timeTxt"};
    Field<Button> upBtn{this, "upBtn"};
    int fortress = 0;
    void show();
    void onCreate() override;
};
