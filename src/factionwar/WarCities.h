// The windows of the war map that tell of its cities: what they bring, where it is fought, and on whose side one
// enters.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/loot/LeagueWarLandAwardItem.h"
#include "pieces/forward.h"

// A city with what it brings.
class WarCityItem : public BaseBehaviour {
public:
    Field<Sprite> cityIcon{this, "cityIcon"}, zhanSign{this, "zhanSign", Hidden}; // who else has taken it
    Field<Label> titleTxt{this, "titleTxt"}, infoTxt{this, "infoTxt"};
    Field<SmallIconItem> icon{this, "icon"};
    void show(const LeagueWarData::Map& info, int faction); // in whose list it stands
};

// The cities of a faction, those at home in it and those that it has taken, with what they have brought it at both
// settlements of the day.
class LeagueWarCityInfoPanel : public BaseBehaviour {
public:
    static constexpr size_t most = 11;
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs btn{this, "btn#", {"", "", ""}}; // the factions
    Fields<WarCityItem> city{this, "grid/city#", most, Hidden};
    Field<Label> defaultTxt1{this, "defaultTxt1"};
    Field<LeagueWarLandAwardItem> awardItem1{this, "awardItem1"}, awardItem2{this, "awardItem2"};
    void show(); // the player's own faction
    void showCitys(int type);
    void onCreate() override;

private:
    void showTime(int cityType);
};

// One city that is fought over, with a door to each side.
class WarScrollItem : public BaseBehaviour {
public:
    Field<Sprite> city{this, "city"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Gauge> hpLine{this, "hpLine"};
    // Left who attacks, right who defends
    Field<Sprite> leagueIcon1{this, "leagueIcon1"}, leagueIcon2{this, "leagueIcon2"};
    Field<Label> nameTxt1{this, "nameTxt1"}, nameTxt2{this, "nameTxt2"};
    Field<Label> perTxt1{this, "perTxt1"}, perTxt2{this, "perTxt2"};
    Field<Button> atkBtn1{this, "atkBtn1"}, atkBtn2{this, "atkBtn2"};
    Field<Label> typeSign1{this, "atkBtn1/typeSign"}, typeSign2{this, "atkBtn2/typeSign"};
    void show(const LeagueWarData::Map& info);
    void onCreate() override;

private:
    void enter(int side) const;
    LeagueWarData::Map _info;
};
using WardScrollView = DynamicScrollView<WarScrollItem>;

// All cities that are fought over. Also the battlefield opens it, to go to another one:
//   map->warListPanel->setActive(true);
class LeagueWarCityListPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<WardScrollView> list{this, "list"};
    void show();
    void onEnable() override;

private:
    void onList(const Message& msg);
    Replies replies{this, {
                              {CMD.League_getWarList, {this, &LeagueWarCityListPanel::onList}},
                              // the map has taken the shares from it
                              {CMD.League_getWarInfo, {this, [this](const Message&) { show(); }}},
                          }};
};

// The way into a city from the map. Who belongs to one of its sides fights there at once; others choose whom they help.
class LeagueWarOKPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<Sprite> icon1{this, "icon1"}, icon2{this, "icon2"}; // who attacks, who defends
    Field<Label> txt1{this, "txt1"}, txt2{this, "txt2"};
    Field<Button> btn1{this, "btn1"}, btn2{this, "btn2"};
    void checkEnter(const LeagueWarData::Map& map);
    void show(const LeagueWarData::Map& map);
    void follow(); // the map has changed: nobody is asked about a fight that is over
    void onCreate() override;

private:
    void enter(const LeagueWarData::Map& map, int side);
    LeagueWarData::Map _map;
};
