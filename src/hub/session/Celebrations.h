// The two pop-ups of a player who grows.
#pragma once
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"

// A new level, and what it unlocks. When the player has read it, the gift of that level is offered, then what waits.
class LevelUpPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // around the card
    Field<Celebration> celebration{this, "celebration"};
    Field<Animation> heroHead{this, "heroHead"}; // jumps up to the new stone
    Field<Label> lastTxt{this, "lastTxt"}, levelTxt{this, "levelTxt"}, nextTxt{this, "nextTxt"};
    Field<Label> getTxt{this, "getTxt"}, openTxt{this, "openTxt"};
    Field<Button> ok{this, "ok"};
    void show() { showlevelup(); }
    void show(bool showNow); // else after the pop-ups that are seen
    void onCreate() override;
    void onDisable() override;

private:
    void showlevelup();
    void onClick();
};

// Combat power that has grown: flies in, counts up and fades.
class FightUp : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Node> banner{this, "banner"};
    Field<Button> black{this, "banner/black"}; // a tap sends it away
    Field<Sprite> cpiEffect{this, "banner/cpiEffect"};
    Field<DynamicCountLabel> fightTxt{this, "banner/fightTxt"};
    Field<Label> addFightTxt{this, "banner/addFightTxt"};
    void show(int cpi, int64_t addCpi);
    void onCreate() override { black->onClick = {this, &FightUp::hide}; }

private:
    void movie();
    void hide();
    int showCpi = 0;
};
