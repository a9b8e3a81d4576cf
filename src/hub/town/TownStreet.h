// Who is about in the town: its people between the houses, and on the road in front the player's own heroes.
#pragma once
#include "battle/BaseAvatar.h"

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
    Field<Node> people{this, "people"}, heroes{this, "heroes"};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void look(); // who the heroes are now
    std::vector<std::string> shown_;
    Template<TownFigure> figure{"figure"};
};
