// A thing that can be picked for a merge, and the window that lists them.
#pragma once
#include "data/ItemInfo.h"
#include "items/merge/Picker.h"
#include "pieces/forward.h"

class MergyEqipItem;

class MergyListItem : public PickerRow {
public:
    Field<ItemBox> box{this, "box"};
    Field<Sprite> classSign{this, "classSign", Hidden}; // of a hero
    Field<Label> levelTxt{this, "levelTxt"};            // combat power of a piece, name of a hero
    void show(const Candidate<ItemPtr>& one);
};

class MergyItemPanel : public Picker<MergyListItem, ItemPtr> {
public:
    enum MergyType { equip, hero, stone };
    void show(MergyType type, Done done); // all that are not locked
    // A tap on one of the boxes asks what goes into the slots; "filled" hears that they have changed.
    void fills(Fields<MergyEqipItem>& boxes, Slots<ItemPtr>& slots, MergyType type, Handler<> filled);
};
