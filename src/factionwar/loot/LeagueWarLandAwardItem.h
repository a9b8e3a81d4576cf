// What the cities of a faction have brought at a settlement, and its claim.
//   awardItem1->nowType = 1;                                   // which settlement of the day
//   awardItem1->show("13:00", res, earned, claimed);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "items/ItemBox.h"

class LeagueWarLandAwardItem : public BaseBehaviour {
public:
    Field<Label> cdTxt{this, "cdTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    int nowType = 0;
    void show(const std::string& timeStr, const std::string& res, bool state, bool isGet);
};
