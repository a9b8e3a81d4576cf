// The cities and passes of the player's alliance, all or one kind: models on a sand table. Each opens the map at its
// place.
#pragma once
#include "core/lists/DropDown.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/GroundLines.h"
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
    Field<GroundLines> sand{this, "sand"};
    Field<Sprite> compass{this, "sand/compass"}; // lies where the last line has room
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> NumTxt{this, "NumTxt"};
    Field<DropDown> manorTypeBtn{this, "manorTypeBtn"};
    Field<LoopScrollView<Wow3Union0ccupyManorItem>> list{this, "list"};
    static std::string typeName(int type); // empty: unknown kind
    static std::string pictureOf(int type);
    void onCreate() override;
    void onEnable() override { manorTypeBtn->choose(0); }
    void onUpdate() override;

private:
    void show();
    void onCities(const Message& msg);
    std::vector<WorldWarSocietyData::AllianceCityInfo> cities_;
    Replies replies{this, {{CMD.WorldWar_getAllianceCity, {this, &Wow3Union0ccupyPanel::onCities}, Replies::State}}};
};
