// The player's items, on five tabs, and what can be done with them.
//   main->items->showBagPanel();
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/CountPicker.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"

// An item with its marks: locked, or enough pieces for a whole item. The chat uses it, too.
class BagItem : public ItemBox {
public:
    Field<Sprite> select{this, "select", Hidden}, lockSign{this, "lockSign", Hidden}, arrow{this, "arrow", Hidden};
    void show(const ItemInfo& item);
    void show(const ItemPtr& item, int chosen); // for the bag, where a tap selects the item

private:
    Around<class Bag> bag_{this};
};

// A picture puzzle of the hero to whom pieces belong: as much of it lies there as the player has.
class PiecePuzzle : public BaseBehaviour {
public:
    Field<Animation> hero{this, "hero"};
    Field<Sprite> gaps{this, "gaps"}; // covers what is missing
    Field<Label> countTxt{this, "countTxt"};
    void show(const ItemPtr& piece); // hides itself for anything else, and for null
};

// Details of the selected item.
class BagDetailItem : public BaseBehaviour {
public:
    Field<BagItem> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, descTxt{this, "descTxt"};
    Field<Button> lockBtn{this, "lockBtn"}; // for hero cards
    Field<Label> lockTxt{this, "lockBtn/lockTxt"};
    Field<Button> detailBtn{this, "detailBtn"}, sellBtn{this, "sellBtn"}, menuBtn{this, "menuBtn"},
        mergyBtn{this, "mergyBtn"}, useAllBtn{this, "useAllBtn"}, useBtn{this, "useBtn"};
    Field<Button> onceBtn{this, "onceBtn", Hidden}; // for developers: like autoBtn, but one item after the other
    void show(const ItemPtr& item);                 // null: nothing is selected
    void onCreate() override;

private:
    void use(const JsonValue& num);
    void sell();
    void turnLock();
    void setLock(const ItemPtr& item, bool on);
    void mergeOneByOne(std::vector<std::string> ready);
    void placeButtons();
    ItemPtr info_;
    Around<class Bag> bag_{this};
};

class Bag : public BaseBehaviour {
public:
    enum Tab { All, Heroes, Stuff, Pieces, Equipment };
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", "", "", "", ""}};
    Field<TipSign> pieceTip{this, "tabBtn4/pieceTip", Hidden};
    Field<Label> bagText{this, "bagText"}; // number of items
    Field<LoopScrollView<BagItem>> scroll{this, "scroll"};
    Field<PiecePuzzle> puzzle{this, "puzzle", Hidden}; // of the selected piece, if its tab has room
    Field<BagDetailItem> detail{this, "detail"};
    Field<Button> autoBtn{this, "autoBtn", Hidden}; // merges all complete sets of pieces

    void showGroupItem(int tab);
    // Both show only some items and no tabs: those that can be used; pieces of equipment for one slot.
    void showItemsFilter();
    void showItemByEquipType(const std::string& slot, bool plainFirst);
    void choose(int id);
    void refresh(); // call this when the bag has changed; keeps selection and position
    void onCreate() override;
    void onEnable() override;

private:
    BagData::Items sortedItems() const;
    void list();
    void mergeAll();
    void onChange(const Message& msg);
    void onUsed(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleItem_list, {this, [this](auto&) { refresh(); }}},
                              {CMD.Role_getInfo, {this, [this](auto&) { refresh(); }}}, // after a new sign-in
                              {CMD.Change, {this, &Bag::onChange}},
                              {CMD.RoleItem_use, {this, &Bag::onUsed}},
                              {CMD.RoleItem_sell, {this, &Bag::onUsed}},
                              {CMD.RoleItem_merge, {this, &Bag::onUsed}},
                              {CMD.RoleItem_mergex, {this, &Bag::onUsed}},
                          }};
    void showOnly(std::function<BagData::Items()> which);
    std::function<BagData::Items()> only_; // the items to show instead of a tab; empty: a tab is shown
    BagData::Items items_;                 // the list as it is shown
    Choice<int> chosen_;
};
