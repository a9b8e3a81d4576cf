// The sheet of an alliance building: the reward for the first to take it, or its first holder and the best fighters.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "worldwar/map/WorldWarData.h"

class GainItem : public BaseBehaviour { // an amount of something
public:
    Field<Sprite> iconSp{this, "iconSp"};
    Field<Label> getTxt{this, "getTxt"};
    void show(const std::string& icon, const std::string& num);
};

class WorldWarMenuTip2 : public BaseBehaviour {
public:
    // Below a city under attack the sheet is low and wide; below the heroes of a victory it is a single line.
    enum Form { Whole, Siege, Won };
    Field<Sprite> back{this, "back"};
    Field<Label> nameTxt{this, "nameTxt", Hidden}; // only if no plate above the tile has the name
    Field<Label> guardTxt{this, "guardTxt"};
    Field<Label> wallTxt{this, "wallTxt", Hidden};                         // as nameTxt
    Field<Label> holderTxt{this, "holderTxt"}, firstTxt{this, "firstTxt"}; // only for held buildings
    Fields<Label> titleTxt{this, "titleTxt#", 3};                          // headings of the parts below
    Fields<GainItem> corpsGain{this, "corpsGain#", 4, Hidden}, rankGain{this, "rankGain#", 4, Hidden},
        hourGain{this, "hourGain#", 4, Hidden};
    Fields<Label> hurtTxt{this, "hurtTxt#", 3}, powerTxt{this, "powerTxt#", 3};
    Field<CountdownLabel> recureTxt{this, "recureTxt", Hidden}, protectTxt{this, "protectTxt", Hidden};
    void show(const WorldWarData::TileInfo& tile, Form form = Whole);

private:
    void showGuard(int troops);
    void take(Form form);
    void stack(bool held, size_t gains);
    Form form_ = Whole;
    WorldWarData::TileInfo tinfo_;
};
