// The cities and passes that the player's alliance holds, all or those of a kind. Each leads to its place on the map.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3Union0ccupyManorItem : public BaseBehaviour {
public:
    Field<Sprite> ground{this, "ground"}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, typeTxt{this, "typeTxt"},
        countryTxt{this, "countryTxt"};
    Field<Button> posBtn{this, "posBtn"};
    Field<Label> posTxt{this, "posBtn/Label"};
    void show(const WorldWarSocietyData::AllianceCityInfo& city);
};

class Wow3Union0ccupyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> NumTxt{this, "NumTxt"};
    Field<DropDown> manorTypeBtn{this, "manorTypeBtn"};
    Field<DynamicScrollView<Wow3Union0ccupyManorItem>> list{this, "list"};
    static std::string typeName(int type); // empty: it is of no known kind
    static std::string pictureOf(int type);
    void onCreate() override;

private:
    void show();
    void onCities(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_getAllianceCity, {this, &Wow3Union0ccupyPanel::onCities}, Replies::State}}};
};
