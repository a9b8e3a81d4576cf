// A place of another player's formation, on their card: a tap opens the card of the hero who stands there.
#pragma once
#include "pieces/people/HeroPlace.h"

class HeroInfoItem : public HeroPlace {
public:
    Field<Button> con{this, ""};
    void onCreate() override;
};
