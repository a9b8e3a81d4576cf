// Pop-ups for a new level and for higher combat power.
#pragma once
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"

// A new level and what it unlocks. When it is closed, the job that opens with that level and its gift join the line of
// pop-ups, behind those that wait already.
class LevelUpPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // the area around the card
    Field<Celebration> celebration{this, "celebration"};
    Field<Animation> heroHead{this, "heroHead"}; // jumps up to the new step
    Field<Label> lastTxt{this, "lastTxt"}, levelTxt{this, "levelTxt"}, nextTxt{this, "nextTxt"};
    Field<Label> getTxt{this, "getTxt"}, openTxt{this, "openTxt"};
    Field<Button> ok{this, "ok"};
    void show() { showlevelup(); }
    void show(bool showNow); // showNow: false waits for open pop-ups
    void onCreate() override;
    void onDisable() override;

private:
    void showlevelup();
    void onClick();
    int level_ = 0; // the level shown
};

// The new combat power: it flies in, counts up and fades.
class FightUp : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Node> banner{this, "banner"};
    Field<Button> black{this, "banner/black"}; // a tap closes it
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
