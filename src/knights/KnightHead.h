// The badge and the public details of an order. The panel's layout hides the parts that it does not need.
//
//   Field<KnightHead> head{this, "head"};
//   head->show(Data->of<KnightData>().card());       // another order: Data->of<KnightData>().view
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"

class KnightHead : public BaseBehaviour {
public:
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt"};
    Field<Label> knightNameTxt{this, "knightNameTxt"}, knightLevelTxt{this, "knightLevelTxt"},
        memberNumTxt{this, "memberNumTxt"}, LeaderNameTxt{this, "LeaderNameTxt"};
    Field<Sprite> expSp{this, "expSp"}; // full at the highest level
    Field<Label> expTxt{this, "expTxt"}, examineTxt{this, "examineTxt"}, ToloTxt{this, "ToloTxt"};
    void show(const KnightData::Card& order);
    static std::string CheckToString(int check);    // who may join
    static std::string inOneLine(std::string name); // name of an order or a player, without line breaks
};
