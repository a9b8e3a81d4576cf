// The heroes of the formation side by side, at most eight: all, or those with one weapon type.
//
//   Field<AvatarGrid> heroes{this, "heroes"};
//   noHeroTip->setActive(heroes->show(Weapon::Bow) == 0);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class AvatarGrid : public BaseBehaviour {
public:
    Fields<BaseAvatar> list{this, "Avatar#", 8, Hidden};
    int show(int type); // type: a Weapon, or 0 for all, who then jump from time to time; returns their number
    void onDisable() override { cancelInvokes(); }

private:
    void place(int count);
    void hop();
    int jumpTime = 0;
};
