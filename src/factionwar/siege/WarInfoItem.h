// The fight over the player's city at a glance: shares and kills of both sides, the bar between them, and the time
// left.
//
//   warItem->show();       // when a city was entered
//   warItem->showKills();  // after each blow; the bar moves to the new share
//   front->node().moveTo({warItem->border(), y});
#pragma once
#include "core/panels/CountdownLabel.h"

class WarInfoItem : public BaseBehaviour {
public:
    Field<Sprite> cloth1{this, "cloth1"}, cloth2{this, "cloth2"}; // 1: attackers, 2: defenders
    Field<Sprite> leagueIcon1{this, "leagueIcon1"}, leagueIcon2{this, "leagueIcon2"};
    Field<Label> shortTxt1{this, "shortTxt1"}, shortTxt2{this, "shortTxt2"};
    Field<Label> perTxt1{this, "perTxt1"}, perTxt2{this, "perTxt2"};
    Field<Sprite> city{this, "city"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Gauge> hpLine{this, "hpLine"}; // has a mark where both sides meet
    Field<Label> menTxt1{this, "menTxt1"}, menTxt2{this, "menTxt2"};

    void show();
    void showKills();
    float border() const; // where both sides meet on the bar, from the middle of the screen
    void onCreate() override;
    void onUpdate() override;

private:
    float share_ = .5f; // the attackers' share, towards which the bar moves
};
