// Who is winning the city: both sides with their shares and kills, the bar between them, and the time that is left.
//
//   warItem->show(war.cityInfo);            // when a city was entered
//   warItem->showKills(war.cityInfo);       // after each blow: the bar runs to where it belongs
//   front->node().moveTo({warItem->border(), y});
#pragma once
#include "core/panels/CountdownLabel.h"
#include "factionwar/LeagueWarData.h"

class WarInfoItem : public BaseBehaviour {
public:
    Field<Sprite> cloth1{this, "cloth1"}, cloth2{this, "cloth2"}; // 1: who attacks, 2: who defends
    Field<Sprite> leagueIcon1{this, "leagueIcon1"}, leagueIcon2{this, "leagueIcon2"};
    Field<Label> shortTxt1{this, "shortTxt1"}, shortTxt2{this, "shortTxt2"};
    Field<Label> perTxt1{this, "perTxt1"}, perTxt2{this, "perTxt2"};
    Field<Sprite> city{this, "city"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Gauge> hpLine{this, "hpLine"}; // with the mark where both meet
    Field<Label> menTxt1{this, "menTxt1"}, menTxt2{this, "menTxt2"};

    void show(const LeagueWarData::Map& info);
    void showKills(const LeagueWarData::Map& info);
    float border() const; // where both sides meet now, from the middle of the screen
    void onCreate() override;
    void onUpdate() override;

private:
    float share_ = .5f; // of the attackers: where the bar runs to
};
