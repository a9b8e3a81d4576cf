// Buttons for four kinds of fights, for scenes without a town. The scene sets what they do.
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
