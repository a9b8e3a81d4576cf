// What the cities of the player's faction bring at each settlement of the day.
#pragma once
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
#include "factionwar/loot/LeagueWarLandAwardItem.h"

class LeagueWarLandAwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs btn{this, "btn#", {"", ""}}; // one for each settlement of the day
    Fields<Label> btnTxt{this, "btn#/btnTxt", 2};
    Field<LeagueWarLandAwardItem> item1{this, "item1"};
    void show() { setActive(true); }
    void onCreate() override;
    void onEnable() override;

private:
    void showTime(int tab);
    void onCityInfo(const Message& msg);
    Replies replies{this, {{CMD.League_getCityInfo, {this, &LeagueWarLandAwardPanel::onCityInfo}, Replies::State}}};
};
