// Base of panels whose pages are all about one hero. The chosen hero stays the same when the page changes; HeroRow
// (HeroRow.h) gets it here and reports a new choice.
//   class HerosPanel : public HeroChoice { … };
#pragma once
#include "core/panels/BaseBehaviour.h"

class HeroChoice : public BaseBehaviour {
public:
    virtual int hero() const = 0; // pid of the hero; 0: none
    virtual void choose(int pid) = 0;
};
