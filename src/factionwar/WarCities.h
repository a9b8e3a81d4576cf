// The windows of the war map about cities: their rewards, the list of contested ones, and the choice of a side when
// entering.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/loot/LeagueWarLandAwardItem.h"
#include "pieces/forward.h"

// A city and its reward.
class WarCityItem : public BaseBehaviour {
public:
    Field<Sprite> cityIcon{this, "cityIcon"}, zhanSign{this, "zhanSign", Hidden}; // taken by another faction
    Field<Label> titleTxt{this, "titleTxt"}, infoTxt{this, "infoTxt"};
    Field<SmallIconItem> icon{this, "icon"};
    void show(const LeagueWarData::Map& info, int faction); // faction: the one in whose list the city stands
};

// The cities of a faction, both its original and its conquered ones, with their rewards at the two settlements of the
// day.
class LeagueWarCityInfoPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs btn{this, "btn#", {"", "", ""}}; // one for each faction
    Fields<Label> btnTxt{this, "btn#/btnTxt", 3};
    Field<DynamicScrollView<WarCityItem>> city{this, "city"};
    Field<Label> defaultTxt1{this, "defaultTxt1"};
    Field<LeagueWarLandAwardItem> awardItem1{this, "awardItem1"}, awardItem2{this, "awardItem2"};
    void show(); // opens with the player's own faction
    void showCitys(int type);
    void onCreate() override;

private:
    void showTime(int cityType);
};

// A contested city, with a button to each side.
class WarScrollItem : public BaseBehaviour {
public:
    Field<Sprite> city{this, "city"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Gauge> hpLine{this, "hpLine"};
    // The attackers are on the left, the defenders on the right.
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

// All contested cities. The battlefield opens the list as well, to change to another city:
//   map->warListPanel->setActive(true);
class LeagueWarCityListPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<WardScrollView> list{this, "list"};
    void show();
    void onEnable() override;

private:
    Replies replies{this, {
                              {CMD.League_getWarList, {this, [this](const Message&) { show(); }}},
                              // the map has read the shares from this answer before
                              {CMD.League_getWarInfo, {this, [this](const Message&) { show(); }}},
                          }};
};

// The question before entering a city from the map. Members of one of its sides enter at once; others choose a side.
class LeagueWarOKPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<Sprite> icon1{this, "side1/icon1"}, icon2{this, "side2/icon2"}; // attackers, defenders
    Field<Label> txt1{this, "side1/txt1"}, txt2{this, "side2/txt2"};
    Field<Button> btn1{this, "side1/btn1"}, btn2{this, "side2/btn2"};
    void checkEnter(const LeagueWarData::Map& map);
    void show(const LeagueWarData::Map& map);
    void follow(); // closes the question if the fight over the city has ended
    void onCreate() override;

private:
    void enter(const LeagueWarData::Map& map, int side);
    LeagueWarData::Map _map;
};
