// The signs on a tile of the world war, drawn above the land: names, countdowns, garrisons, bookmarks. There is one
// WorldFloor for each tile in the window; when the land moves, they are reused for other tiles.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "worldwar/map/WorldWarData.h"

class WorldCity : public BaseBehaviour { // the plate with the name, below a building
public:
    Field<Sprite> nameSp{this, "nameSp"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt", Hidden}; // levelTxt: a fortress's troops
    void show(const WorldWarData::PosInfo& tile);
};

class TileCountdown : public BaseBehaviour {
public:
    Field<Sprite> cancelSp{this, "cancelSp"}, fraySp{this, "fraySp", Hidden}; // fraySp: a fight
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    void show(const WorldWarData::PosInfo& tile);
    static bool covers(const WorldWarData::PosInfo& tile, Vec2 place); // place: on the land
};

class TileGarrison : public BaseBehaviour {
public:
    Field<Sprite> defSp{this, "defSp"};
    Field<Label> numTxt{this, "numTxt"};
    void show(const WorldWarData::PosInfo& tile);
};

class WonMark : public BaseBehaviour { // marks a field that the player has just taken
public:
    Field<Sprite> flag{this, "flag"};
    Field<Label> gainTxt{this, "gainTxt"};
    void show(int terrain);
    static std::string gainOf(int terrain); // such as "+200/h"
};

class WorldFloor : public BaseBehaviour {
public:
    WorldPos pos{-1000000, 0};
    void showFloor(WorldPos tile, int terrain);                  // shows the tile's record
    static std::string title(const WorldWarData::PosInfo& tile); // the name on its plate; empty: none
    bool tells() const;                                          // true: it shows a name or a countdown
    void hush(); // hides the signs until the next showFloor(): an animation tells the same

private:
    void showProtect(int64_t end, bool begins);
    void endProtect();
    // These are made when they are first needed.
    Ref<WorldCity> city_;
    Ref<TileCountdown> cancel_;
    Ref<TileGarrison> def_;
    Ref<WonMark> won_;
    Ref<Sprite> sign_, protect_;
    int64_t protectEnd_ = 0;
};
