// The heroes of the formation side by side, up to eight; all of them, or those with one weapon type.
//
//   Field<AvatarGrid> heroes{this, "heroes"};
//   noHeroTip->setActive(heroes->show(Weapon::Bow) == 0);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class AvatarGrid : public BaseBehaviour {
public:
    Fields<BaseAvatar> list{this, "Avatar#", 8, Hidden};
    int show(int type); // 0: all, who then hop now and then; gives back how many there are
    void onDisable() override { cancelInvokes(); }

private:
    void place(int count);
    void hop();
    int jumpTime = 0;
};
