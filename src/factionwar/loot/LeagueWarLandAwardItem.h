// What the cities of a faction bring at a settlement, with a button to claim it.
//   awardItem1->nowType = 1;                                   // settlement of the day, from 1
//   awardItem1->show("13:00", res, earned, claimed);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"

// The values for LeagueWarLandAwardItem::show, taken from the settings and the model. Settlements count from 1.
struct CityAward {
    std::string time, res; // like "13:00"; a reward text
    bool earned = false, claimed = false;
    static CityAward of(int settlement, int faction);
    static void claim(int settlement); // call it when the server has granted the claim
};

class LeagueWarLandAwardItem : public BaseBehaviour {
public:
    Field<Label> cdTxt{this, "cdTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<Label> waitTxt{this, "waitTxt", Hidden}; // shown while there is no reward
    Field<ClaimButton> getBtn{this, "getBtn"};
    int nowType = 0;
    void show(const std::string& timeStr, const std::string& res, bool state, bool isGet);
    void onCreate() override;

private:
    void claim();
};
