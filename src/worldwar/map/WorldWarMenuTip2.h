// What a building of an alliance brings to whoever takes it first, or who has taken it and who fought for it best.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "worldwar/map/WorldWarData.h"

class GainItem : public BaseBehaviour { // so much of something
public:
    Field<Sprite> iconSp{this, "iconSp"};
    Field<Label> getTxt{this, "getTxt"};
    void show(const std::string& icon, const std::string& num);
};

class WorldWarMenuTip2 : public BaseBehaviour {
public:
    // Below a city that is stormed it is low and wide, below the heroes of one that was just won a single line.
    enum Form { Whole, Siege, Won };
    Field<Sprite> back{this, "back"};
    Field<Label> nameTxt{this, "nameTxt", Hidden}; // where no plaque above the tile tells it
    Field<Label> guardTxt{this, "guardTxt"};
    Field<Label> holderTxt{this, "holderTxt"}, firstTxt{this, "firstTxt"}; // only of one that is held
    Fields<Label> titleTxt{this, "titleTxt#", 3};                          // what the next ones are about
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
