// What the player has achieved or was given unfolds in light: first the card, then its title, then what it tells. A new
// level and the tutorial wait behind it, and a tap anywhere ends it.
//
//   class PrizePanel : public Unfolding { Field<Label> scoreTxt{this, "scoreTxt"}; … };
//   setActive(true);
//   unfold("gift").then({{scoreTxt, Motion::Alpha, 0, 1, .2f}});
#pragma once
#include "core/popups/Celebration.h"

class Unfolding : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // around it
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
