// One place of the formation: who stands there, that it is free, or the level that opens it. What a finger does there
// is said by those that derive from it: HeroInfoItem opens the hero's card, HeroUpItem is carried, HeroRowItem is
// chosen.
//
//   place.extras = HeroPlace::Level | HeroPlace::Stars;        // besides figure, name and combat power
//   pos > role.fight_max ? place.lock(pos) : place.show(hero); // hero: empty when nobody stands there
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/TipsManager.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"

class HeroPlace : public BaseBehaviour {
public:
    enum Extra { Level = 1, Stars = 2, Class = 4 };
    int extras = Level | Stars | Class;

    Field<Sprite> select{this, "select", Hidden};
    Field<Sprite> ring{this, "ring"}; // on which the hero stands
    Field<Sprite> lockImg{this, "lockImg", Hidden};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Label> levelLabel{this, "levelLabel"}, starLabel{this, "starLabel"};
    Field<Sprite> major{this, "major"}, classSign{this, "classSign"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<TipSign> tip{this, "tip", Hidden};
    HeroPtr info; // empty: nobody stands here
    bool isLock = false;

    void lock(int pos);             // tells when this place opens
    void show(const HeroPtr& hero); // empty: nobody
    void mark(bool on) { select->setActive(on); }

private:
    void clear(const std::string& text);
};
