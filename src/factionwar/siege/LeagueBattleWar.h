// The battlefield of a city. The war map opens it whenever the player has entered one, also from another one:
//   battleWar->show();   // Data->leagueWar has the answer by then
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueBattleWar : public BaseBehaviour {
public:
    void show();
};
