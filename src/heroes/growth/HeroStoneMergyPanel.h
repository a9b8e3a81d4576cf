// A single awakening stone: what it adds to a hero, and how it is made of others when it is missing.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"
#include "pieces/rows/PropList.h"

struct HeroInfo;

// It can be fitted, or found on the dice board.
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

// It is merged from lower ones, and those from still lower ones: each tap on a material goes one step down.
class HeroStoneMergyPanel : public BaseBehaviour {
public:
    static constexpr int Steps = 6, Materials = 3;
    Field<Label> title{this, "title"};
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, limitTxt{this, "limitTxt", Hidden};
    Field<PropList> props{this, "props"};
    Fields<ItemBox> step{this, "step#", Steps, Hidden};             // the way down, when it is longer than one
    Field<ItemBox> downBox{this, "downBox"};                        // this one is made …
    Fields<ItemBox> material{this, "material#", Materials, Hidden}; // … of these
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
    std::vector<std::string> way_; // from the stone that was asked for to the one that is looked at
    bool can_ = false;             // the former can be had
    ItemInfo stone_;
};

// Leads to the last dungeon of the dice board that the player can reach and that has this stone. False: there is none
// yet, which the player is told.
bool findStone(const ItemInfo& stone);
