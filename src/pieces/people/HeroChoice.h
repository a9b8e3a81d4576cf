// A panel whose pages are all about one hero: each page goes on with whom the one before had chosen. A HeroRow in it
// asks for that hero and tells of another choice by itself.
//   class HerosPanel : public HeroChoice { … };
#pragma once
#include "core/panels/BaseBehaviour.h"

class HeroChoice : public BaseBehaviour {
public:
    virtual int hero() const = 0; // by pid; 0: nobody yet
    virtual void choose(int pid) = 0;
};
