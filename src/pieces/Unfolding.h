// Base of panels that celebrate something the player has achieved or received: first the card appears, then its title,
// then the rest. A pop-up for a new level waits behind it. A tap anywhere closes it.
//
//   class PrizePanel : public Unfolding { Field<Label> scoreTxt{this, "scoreTxt"}; … };
//   setActive(true);
//   unfold("gift").then({{scoreTxt, Motion::Alpha, 0, 1, .2f}});
#pragma once
#include "core/popups/Celebration.h"

class Unfolding : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // the area around the card
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"}, title{this, "title"};
    void onCreate() override;
    void onEnable() override { cover(true); }
    void onDisable() override { cover(false); }

protected:
    Moves& unfold(std::string_view sound);

private:
    void cover(bool on);
};
