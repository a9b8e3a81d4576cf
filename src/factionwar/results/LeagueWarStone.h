// A crystal of the battlefield. Struck, it glows red, shakes and throws splinters.
//
//   Field<LeagueWarStone> stone1{this, "stone1"};    // as large as its crystal, and left or right of the middle
//   stone1->stone->set("powerstone" + std::to_string(faction));
//   stone1->UnderAttack(isSkill);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class LeagueWarStone : public BaseBehaviour {
public:
    Field<Sprite> stone{this, "stone"};
    Field<Sprite> struck{this, "stone/struck", Hidden}; // it glows red
    Field<Moves> killCon{this, "killCon"};              // the blow
    Field<Sprite> glow{this, "killCon/glow", Hidden};
    Field<Sprite> ring{this, "killCon/ring", Hidden};
    Field<Sprite> splinters{this, "killCon/splinters", Hidden};
    Field<Sprite> skillEffect{this, "killCon/skillEffect", Hidden}; // the star
    void UnderAttack(bool isAtk);                                   // isAtk: by a great blow
    void onCreate() override;

private:
    void place(bool great);
    std::vector<std::string> attackList_, skillList_; // hits of a great blow; of any other
};
