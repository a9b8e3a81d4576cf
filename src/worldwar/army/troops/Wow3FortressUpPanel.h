// What the next level of a fortress brings, and what it costs: a page of the fortress.
//   Data->worldWarArmy->initFortressInfo(msg.data());
//   upPanel->show();
#pragma once
#include "core/panels/BaseBehaviour.h"

class Wow3FortressUpPanel : public BaseBehaviour {
public:
    static constexpr int Highest = 4;
    Field<Label> title{this, "title"};
    Field<Label> troopCurrentTxt{this, "troopCurrentTxt"}, troopNextTxt{this, "troopNextTxt"};
    Field<Label> durCurrentTxt{this, "durCurrentTxt"}, durNextTxt{this, "durNextTxt"};
    Field<Label> woodMsgTxt{this, "woodTxt"}, ironMsgTxt{this, "ironTxt"}, stoneMsgTxt{this, "stoneTxt"};
    Field<Label> timeTxt{this, "timeTxt"};
    Field<Button> upBtn{this, "upBtn"};
    void show(); // Data->worldWarArmy->fort
    void onCreate() override;

private:
    bool showCost(std::string_view cost); // false: the player has less
};
