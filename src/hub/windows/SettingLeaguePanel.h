// Changes the player's faction: shows the other two with their number of players. The first change is free. Afterwards
// the session starts again.
#pragma once
#include "core/session/Replies.h"

class SettingLeaguePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt1{this, "defaultTxt1"};
    Fields<Sprite> leagueSp{this, "faction#/leagueSp", 3};
    Fields<Label> leagueNameTxt{this, "faction#/leagueNameTxt", 3}, leagueTxt{this, "faction#/leagueTxt", 3};
    Fields<Button> orangeBtn{this, "faction#/orangeBtn", 3};
    Field<Label> defaultTxt2{this, "defaultTxt2"};
    Field<Label> freeTxt{this, "freeTxt"}, reqTxt{this, "reqTxt"}; // the price; only one of the two is shown
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
    void onCreate() override;

private:
    void choose(int faction);
    void OnInfo(const Message& msg);
    void OnChangeLeague(const Message& msg);
    Replies replies{this, {{CMD.League_changeinfo, {this, &SettingLeaguePanel::OnInfo}}}};
};
