// What an order says of itself, in the words and with the badge that it has everywhere. A panel shows as much of it as
// it wants: its layout file hides the rest.
//
//   Field<KnightHead> head{this, "head"};
//   head->show(Data->of<KnightData>().card());       // the player's own; of another: Data->of<KnightData>().view
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"

class KnightHead : public BaseBehaviour {
public:
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt"};
    Field<Label> knightNameTxt{this, "knightNameTxt"}, knightLevelTxt{this, "knightLevelTxt"},
        memberNumTxt{this, "memberNumTxt"}, LeaderNameTxt{this, "LeaderNameTxt"};
    Field<Sprite> expSp{this, "expSp"}; // full at the top level
    Field<Label> expTxt{this, "expTxt"}, examineTxt{this, "examineTxt"}, ToloTxt{this, "ToloTxt"};
    void show(const KnightData::Card& order);
    static std::string CheckToString(int check);    // who may join
    static std::string inOneLine(std::string name); // of an order or a player, however it was typed
};
