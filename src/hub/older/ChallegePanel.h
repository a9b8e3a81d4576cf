// Four ways to fight others, for scenes that have no town. The scene says where they lead.
#pragma once
#include "core/panels/BaseBehaviour.h"

class ChallegePanel : public BaseBehaviour {
public:
    Field<Button> firendBtn{this, "firendBtn"}, arenaBtn{this, "arenaBtn"}, bossBtn{this, "bossBtn"},
        leagueBtn{this, "leagueBtn"};
    void showPanel() { setActive(true); }
    void hidePanel() { setActive(false); }
    void showOrHide() { setActive(!node().active()); }
};
