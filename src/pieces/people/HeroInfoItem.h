// A place in another player's formation. A tap shows the hero who stands there.
//   place.show(hero); // or place.lock(pos)
#pragma once
#include "pieces/people/HeroPlace.h"

class HeroInfoItem : public HeroPlace {
public:
    Field<Button> con{this, ""};
    void onCreate() override;
};
