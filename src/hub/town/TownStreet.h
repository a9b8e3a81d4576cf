// Who is about in the town, between the houses.
#pragma once
#include "pieces/BaseAvatar.h"

// Stands, strolls a little, and now and then shows a feeling.
class TownFigure : public BaseAvatar {
public:
    void live(const std::string& who, Vec2 home, float high, float reach); // reach: how far it strolls to either side

private:
    void next();
    void stroll();
    void feel();
    Vec2 home_;
    float reach_ = 0;
};

class TownStreet : public BaseBehaviour {
public:
    void onCreate() override;

private:
    Template<TownFigure> figure{"figure"};
};
