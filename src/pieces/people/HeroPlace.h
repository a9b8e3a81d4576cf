// A place of the formation: shows its hero, that it is free, or the level that opens it. Derived classes add what the
// player can do: HeroInfoItem shows the hero's card, HeroUpItem can be carried, HeroRowItem can be chosen.
//
//   place.extras = HeroPlace::Level | HeroPlace::Stars;        // shown besides figure, name and combat power
//   pos > role.fight_max ? place.lock(pos) : place.show(hero); // hero: empty if the place is free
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
    Field<Sprite> ring{this, "ring"}; // the ring on which the hero stands
    Field<Sprite> lockImg{this, "lockImg", Hidden};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Label> levelLabel{this, "levelLabel"}, starLabel{this, "starLabel"};
    Field<Sprite> major{this, "major"}, classSign{this, "classSign"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<TipSign> tip{this, "tip", Hidden};
    HeroPtr info; // empty: the place is free
    bool isLock = false;

    void lock(int pos);             // shows the level that opens this place
    void show(const HeroPtr& hero); // empty: the place is free
    void mark(bool on) { select->setActive(on); }
    static std::string stars(const HeroInfo& hero); // of awakening, in the colour of their tier; empty: none

private:
    void clear(const std::string& text);
};
