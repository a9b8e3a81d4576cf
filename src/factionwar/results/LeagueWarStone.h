// A crystal of the battlefield. When it is hit, it glows red, shakes and throws splinters.
//
//   Field<LeagueWarStone> stone1{this, "stone1"};    // has the crystal's size, on the left or right half
//   stone1->stone->set("powerstone" + std::to_string(faction));
//   stone1->UnderAttack(isSkill);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class LeagueWarStone : public BaseBehaviour {
public:
    Field<Sprite> stone{this, "stone"};
    Field<Sprite> struck{this, "stone/struck", Hidden}; // the red glow
    Field<Moves> killCon{this, "killCon"};              // effects of a hit
    Field<Sprite> glow{this, "killCon/glow", Hidden};
    Field<Sprite> ring{this, "killCon/ring", Hidden};
    Field<Sprite> splinters{this, "killCon/splinters", Hidden};
    Field<Sprite> skillEffect{this, "killCon/skillEffect", Hidden}; // a star
    void UnderAttack(bool isAtk);                                   // isAtk: true for a great blow
    void onCreate() override;

private:
    void place(bool great);
    std::vector<std::string> attackList_, skillList_; // effects for great blows, for all others
};
