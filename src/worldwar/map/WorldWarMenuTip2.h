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

// The same in one line, while a siege runs: the guards and their number stand on the land itself.
class SiegePrize : public BaseBehaviour {
public:
    Field<Label> firstTxt{this, "firstTxt"};
    Fields<GainItem> gain{this, "gain#", 4, Hidden};
    void show(const WorldWarData::TileInfo& tile);
};

class WorldWarMenuTip2 : public BaseBehaviour {
public:
    Field<Sprite> back{this, "back"};
    Field<Label> guardTxt{this, "guardTxt"};
    Field<Label> holderTxt{this, "holderTxt"}, firstTxt{this, "firstTxt"}; // only of one that is held
    Fields<Label> titleTxt{this, "titleTxt#", 3};                          // what the next ones are about
    Fields<GainItem> corpsGain{this, "corpsGain#", 4, Hidden}, rankGain{this, "rankGain#", 4, Hidden},
        hourGain{this, "hourGain#", 4, Hidden};
    Fields<Label> hurtTxt{this, "hurtTxt#", 3}, powerTxt{this, "powerTxt#", 3};
    Field<CountdownLabel> recureTxt{this, "recureTxt", Hidden}, protectTxt{this, "protectTxt", Hidden};
    void show(const WorldWarData::TileInfo& tile);

private:
    void showGuard(int troops);
    WorldWarData::TileInfo tinfo_;
};
