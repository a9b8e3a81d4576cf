// A combo of heroes: its effect, and which of them the player has. It works when the player has all of them.
//
//   Field<CollectBattleItem> combo{this, "combo"};
//   combo->show(*Cache->CombineSkillInfoList[id], power);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct combine_skill_info;

class CollectBattleHeroItem : public BaseBehaviour {
public:
    enum State { Fights = 1, Rests, InBag, Missing };
    Field<Sprite> ring{this, "ring"};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Sprite> major{this, "major"}, battleSign{this, "battleSign", Hidden}, restSign{this, "restSign", Hidden},
        bagSign{this, "bagSign", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    void show(int id, State state);
    static State stateOf(int id);
};

class CollectBattleItem : public BaseBehaviour {
public:
    Field<Sprite> stage{this, "comboStage"};
    Field<Label> titleTxt{this, "titleTxt"}, progressTxt{this, "progressTxt"}, effectTxt1{this, "effectTxt1"},
        effrctTxt2{this, "effrctTxt2"}, cpiTxt{this, "cpiTxt"};
    Fields<CollectBattleHeroItem> hero{this, "CollectHeroBox#", 5, Hidden};
    void show(const combine_skill_info& info, int64_t cpi);
    void show(const combine_skill_info* info, const std::map<int, int64_t>& powers);

    struct Owned {
        int owned = 0, near = 0; // near: owned, or in the bag as a card
    };
    static Owned count(const combine_skill_info& info);
    // "攻击 +8%" with percent, "生命 +600" without
    static std::string effectText(std::string_view effects, bool percent);
};
