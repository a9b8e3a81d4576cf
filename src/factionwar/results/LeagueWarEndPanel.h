// How a round of the war has ended: what it was for each faction, and whose the cities are now, the player's own ones
// first. The war map shows it:
//   endPanel->show();   // Data->of<LeagueWarData>().endWarInfo has the report by then
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"

// A city for which they have fought.
class WarReportItem : public BaseBehaviour {
public:
    Field<Sprite> ownBg{this, "ownBg", Hidden}; // the player's faction was in it
    Field<Sprite> flag{this, "flag"};           // of whom it is now
    Field<Label> cityTxt{this, "cityTxt"}, stateTxt{this, "stateTxt"};
    Field<Label> contentTxt{this, "contentTxt"}; // both sides with their shares, the attackers first
    Field<Gauge> rates{this, "rates"};
    void show(const LeagueWarData::Report& report);
};

// The only one of a round, in large: the city between the flags of both sides.
class WarReportAlone : public WarReportItem {
public:
    Field<Sprite> city{this, "city"};
    Fields<Sprite> side{this, "side#", 2}; // the attackers first
    void show(const LeagueWarData::Report& report);
};

class LeagueWarEndPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    // The factions, the player's own one in the middle
    Fields<Sprite> flag{this, "flag#", 3};
    Fields<BaseAvatar> avatar{this, "avatar#", 3};
    Fields<Label> changeTxt{this, "changeTxt#", 3}; // so many cities more or less
    Field<Label> ownTxt{this, "ownTxt"};            // the same in words, for the own one
    Field<Label> descTxt1{this, "descTxt1"};
    Field<DynamicScrollView<WarReportItem>> list{this, "list"};
    Field<WarReportAlone> alone{this, "alone", Hidden}; // in its place
    Field<Label> rankTxt{this, "rankTxt"};              // the next round
    Field<Button> okBtn{this, "okBtn"};
    void show();
    void onCreate() override;

private:
    struct Change {
        int won = 0, lost = 0;
    };
    static Change changeOf(int faction);
    void showFactions(int own);
    void unfold();
    Field<Moves> entrance_{this, "ownTxt"};
};
