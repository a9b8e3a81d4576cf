// What is written on a tile of the world war, above the land: names, countdowns, garrisons, bookmarks. There are as
// many of these as the window shows tiles; while the land is dragged each takes another tile.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "worldwar/map/WorldWarData.h"

class WorldCity : public BaseBehaviour { // the plate with a name, below what stands there
public:
    Field<Sprite> nameSp{this, "nameSp"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt", Hidden}; // levelTxt: troops in a fortress
    void show(const WorldWarData::PosInfo& tile);
};

class TileCountdown : public BaseBehaviour {
public:
    Field<Sprite> cancelSp{this, "cancelSp"}, fraySp{this, "fraySp", Hidden}; // fraySp: they fight there
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    void show(const WorldWarData::PosInfo& tile);
    static bool covers(const WorldWarData::PosInfo& tile, Vec2 place); // of the land
};

class TileGarrison : public BaseBehaviour {
public:
    Field<Sprite> defSp{this, "defSp"};
    Field<Label> numTxt{this, "numTxt"};
    void show(const WorldWarData::PosInfo& tile);
};

class WonMark : public BaseBehaviour { // the player has just taken the field
public:
    Field<Sprite> flag{this, "flag"};
    Field<Label> gainTxt{this, "gainTxt"};
    void show(int terrain);
    static std::string gainOf(int terrain); // "+200/h"
};

class WorldFloor : public BaseBehaviour {
public:
    WorldPos pos{-1000000, 0};
    int resType = 0;                                             // what grows there: Terrain.h
    void showFloor(WorldPos tile, int terrain);                  // by its record
    static std::string title(const WorldWarData::PosInfo& tile); // the name on its plate; empty: it has none
    bool tells() const;                                          // a name, or how long something takes
    void hush(); // until it is shown anew: what happens there tells it by itself

private:
    void showProtect(int64_t end, bool begins);
    void endProtect();
    // Each is made when there is something to tell.
    Ref<WorldCity> city_;
    Ref<TileCountdown> cancel_;
    Ref<TileGarrison> def_;
    Ref<WonMark> won_;
    Ref<Sprite> sign_, protect_;
    int64_t protectEnd_ = 0;
};
