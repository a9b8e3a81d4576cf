// The page of the street of events with a gift for each of seven days on which the player has logged in. The gifts lie
// on the stones of a ford: with each day one more rises from the water, and on the other bank a hero waits. The server
// tells the days by itself.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct act_seven_day;

class SevenDayItem : public BaseBehaviour { // a stone
public:
    Field<Sprite> stone{this, "stone"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<GiftLine> gifts{this, "gifts"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Label> getedTxt{this, "getedTxt"};
    void onCreate() override;
    void show(const act_seven_day& row, ClaimButton::State state);
};

class SevenDayPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Fields<SevenDayItem> days{this, "day#", 7, Hidden};
    Field<BaseAvatar> hero{this, "hero"}, player{this, "player"};
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void show();
    void placePlayer(int today);
    void claim(int day);
    Replies replies{this, {{CMD.Act7Day_getinfo, {this, [this](const Message&) { show(); }}}}};
};
