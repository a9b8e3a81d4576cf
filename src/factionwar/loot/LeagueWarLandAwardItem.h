// What the cities of a faction have brought at a settlement, and its claim.
//   awardItem1->nowType = 1;                                   // which settlement of the day
//   awardItem1->show("13:00", res, earned, claimed);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"

// The same as settings and model tell it: settlements count from 1.
struct CityAward {
    std::string time, res; // "13:00", a reward text
    bool earned = false, claimed = false;
    static CityAward of(int settlement, int faction);
    static void claim(int settlement); // the server has handed it out
};

class LeagueWarLandAwardItem : public BaseBehaviour {
public:
    Field<Label> cdTxt{this, "cdTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<Label> waitTxt{this, "waitTxt", Hidden}; // there is nothing yet
    Field<ClaimButton> getBtn{this, "getBtn"};
    int nowType = 0;
    void show(const std::string& timeStr, const std::string& res, bool state, bool isGet);
    void onCreate() override;

private:
    void claim();
};
