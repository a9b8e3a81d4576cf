// The window with things to select for a merge, and its rows.
#pragma once
#include "data/ItemInfo.h"
#include "items/merge/Picker.h"
#include "pieces/forward.h"

class MergyEqipItem;

class MergyListItem : public PickerRow {
public:
    Field<ItemBox> box{this, "box"};
    Field<Sprite> classSign{this, "classSign", Hidden}; // class of a hero
    Field<Label> levelTxt{this, "levelTxt"};            // equipment: its combat power; hero card: the hero's name
    void show(const Candidate<ItemPtr>& one);
};

class MergyItemPanel : public Picker<MergyListItem, ItemPtr> {
public:
    enum MergyType { equip, hero, stone };
    void show(MergyType type, Done done); // lists all that are not locked
    // A tap on a box opens the window, and the selection goes into the slots. filled is called when they have changed.
    void fills(Fields<MergyEqipItem>& boxes, Slots<ItemPtr>& slots, MergyType type, Handler<> filled);
};
