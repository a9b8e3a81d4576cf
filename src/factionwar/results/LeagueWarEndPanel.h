// The result of a round of the war: gains and losses of each faction, and who holds the contested cities now, in the
// server's order. The war map opens it:
//   endPanel->show();   // Data->of<LeagueWarData>().endWarInfo must have the report
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"

// A city that was contested in this round.
class WarReportItem : public BaseBehaviour {
public:
    Field<Sprite> ownBg{this, "ownBg", Hidden}; // the player's faction has fought there
    Field<Sprite> flag{this, "flag"};           // the city's holder now
    Field<Label> cityTxt{this, "cityTxt"}, stateTxt{this, "stateTxt"};
    Field<Label> contentTxt{this, "contentTxt"}; // both sides with their shares, attackers first
    Field<Gauge> rates{this, "rates"};
    void show(const LeagueWarData::Report& report);
};

// A large view for a round with a single contested city: the city between the flags of both sides.
class WarReportAlone : public WarReportItem {
public:
    Field<Sprite> city{this, "city"};
    Fields<Sprite> side{this, "side#", 2}; // attackers first
    void show(const LeagueWarData::Report& report);
};

class LeagueWarEndPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    // The factions; the player's own one is in the middle.
    Fields<Sprite> flag{this, "flag#", 3};
    Fields<BaseAvatar> avatar{this, "avatar#", 3};
    Fields<Label> changeTxt{this, "changeTxt#", 3}; // cities won or lost
    Field<Label> ownTxt{this, "ownTxt"};            // the same for the player's faction, in words
    Field<Label> descTxt1{this, "descTxt1"};
    Field<DynamicScrollView<WarReportItem>> list{this, "list"};
    Field<WarReportAlone> alone{this, "alone", Hidden}; // replaces the list if only one city was contested
    Field<Label> rankTxt{this, "rankTxt"};              // when the next round begins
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
