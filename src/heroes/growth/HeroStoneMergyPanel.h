// Two pop-ups for an awakening stone: what it adds to a hero, and how to merge it from lower stones.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"
#include "pieces/rows/PropList.h"

struct HeroInfo;

// For a stone that can be fitted, or found on the dice board.
class HeroStoneWakePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"};
    Field<PropList> props{this, "props"};
    Field<Button> backBtn{this, "closeBtn"}, getBtn{this, "getBtn"}, awakeBtn{this, "awakeBtn"};
    enum Kind { Star, Skill };
    void show(const HeroInfo& hero, const ItemInfo& stone, int socket, Kind kind);
    void onCreate() override;

private:
    int pid_ = 0, socket_ = 0;
    Kind kind_ = Star;
    ItemInfo stone_;
};

// Merges a stone from lower ones, which may have to be merged first: a tap on a material shows how that one is made.
class HeroStoneMergyPanel : public BaseBehaviour {
public:
    static constexpr int Steps = 6, Materials = 3;
    Field<Label> title{this, "title"};
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, limitTxt{this, "limitTxt", Hidden};
    Field<PropList> props{this, "props"};
    Fields<ItemBox> step{this, "step#", Steps, Hidden}; // the way from the wanted stone down to the shown one
    Field<ItemBox> downBox{this, "downBox"};            // the stone that is shown
    Fields<ItemBox> material{this, "material#", Materials, Hidden}; // its materials
    Fields<Label> downCountTxt{this, "downCountTxt#", Materials, Hidden};
    Field<Label> costTxt{this, "costTxt"};
    Field<Button> backBtn{this, "closeBtn"}, getBtn{this, "getBtn"}, okBtn{this, "okBtn"};
    void show(const ItemInfo& stone);
    void onCreate() override;

private:
    void showStoneBox();
    void onDownClick(int material);
    void merge();
    Replies replies{this, {{CMD.RoleWake_merge, {this, [this](const Message&) { showStoneBox(); }}}}};
    std::vector<std::string> way_; // from the wanted stone to the shown one
    bool can_ = false;             // the wanted stone can be merged or is there
    ItemInfo stone_;
};

// Opens the last dungeon of the dice board that the player can reach and that drops this stone. False if there is none
// yet; the player is told.
bool findStone(const ItemInfo& stone);

// Tells what merging has cost since the player had this many coins. The server also merges the lower stones that are
// missing, and those cost something, too.
void tellPaid(int64_t coins);
