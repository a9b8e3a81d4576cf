// What the player carries, on five tabs, and what can be done with it.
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

// One thing in a cell, with what is special about it: locked, or enough pieces for a whole. Chat shows such cells, too.
class BagItem : public ItemBox {
public:
    Field<Sprite> select{this, "select", Hidden}, lockSign{this, "lockSign", Hidden}, arrow{this, "arrow", Hidden};
    void show(const ItemInfo& item);
    void show(const ItemPtr& item, int chosen); // in the bag: a tap chooses it

private:
    Around<class Bag> bag_{this};
};

// All about the chosen one.
class BagDetailItem : public BaseBehaviour {
public:
    Field<BagItem> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, descTxt{this, "descTxt"};
    Field<Button> lockBtn{this, "lockBtn"}; // of hero cards
    Field<Label> lockTxt{this, "lockBtn/lockTxt"};
    Field<Button> detailBtn{this, "detailBtn"}, sellBtn{this, "sellBtn"}, menuBtn{this, "menuBtn"},
        mergyBtn{this, "mergyBtn"}, useAllBtn{this, "useAllBtn"}, useBtn{this, "useBtn"};
    Field<Button> onceBtn{this, "onceBtn", Hidden}; // of developers: what autoBtn does, one after the other
    void show(const ItemPtr& item);                 // null: there is nothing
    void onCreate() override;

private:
    void use(const JsonValue& num);
    void sell();
    void turnLock();
    void setLock(bool on);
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
    Field<Label> bagText{this, "bagText"}; // so many things of so many
    Field<LoopScrollView<BagItem>> scroll{this, "scroll"};
    Field<BagDetailItem> detail{this, "detail"};
    Field<Button> autoBtn{this, "autoBtn", Hidden}; // makes all ready pieces whole

    void showGroupItem(int tab);
    // Only what fits, without tabs: what can be used; pieces for one place, the plainer ones first or last.
    void showItemsFilter();
    void showItemByEquipType(const std::string& slot, bool plainFirst);
    void choose(int id);
    void refresh(); // the bag has changed: what the player looks at stays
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
                              {CMD.RoleItem_merge, {this, &Bag::onUsed}},
                              {CMD.RoleItem_mergex, {this, &Bag::onUsed}},
                          }};
    void showOnly(std::function<BagData::Items()> which);
    std::function<BagData::Items()> only_; // instead of a tab
    BagData::Items items_;                 // as they are listed
    Choice<int> chosen_;
};
