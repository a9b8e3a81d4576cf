// Items: an icon in a frame coloured by quality, with the amount. Holding a finger on it shows a description.
//
//   Field<ItemBox> item{this, "item"};              item->show(info);
//   Field<ItemGrid> rewards{this, "rewards"};       rewards->show(row.award);      // everything in a reward text
//   Fields<ItemBox> items{this, "item#", 6};        showItems(items, row.award);   // the same in existing boxes
//   Fields<LooseItem> gift{this, "gift#", 6};       showItems(gift, row.award);    // or without frames
//   item->show(info, ItemBox::NoNumber);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

struct ResInfo;

class ItemIcon : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, heroBg{this, "heroBg", Hidden}, icon{this, "icon"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> button{this, ""}; // taps are handled by the panel
    ItemInfo itemInfo;              // the item shown last
    bool openPress = true;          // holding a finger on it shows a description
    // InFull: x123456 instead of x12万, if there is room
    enum Number { WithNumber, NoNumber, InFull };
    void onCreate() override;

protected:
    void frame(const std::string& sprite, int64_t count, Number number);
};

class ItemBox : public ItemIcon {
public:
    void show(const ItemInfo& info, Number number = WithNumber);
    void showPiece(const ItemInfo& piece);                     // of equipment, which has a quality of its own
    void show(const ResInfo& res, Number number = WithNumber); // an entry of a reward text: an item or a rune
    void show(const std::string& iconStr, int quality, int64_t count, Number number = WithNumber);
    void show(const std::string& runeShape, const std::string& runeIcon, int quality, int64_t count, int shape,
        Number number = WithNumber);

private:
    void place(const ItemInfo& info, float scale = 1, float up = 0);
};

// A smaller one for rows of lists.
class SmallIconItem : public ItemIcon {
public:
    void show(const ItemInfo& info);
};

// An item in a scene: without a frame, but with its number.
class LooseItem : public ItemIcon {
public:
    void show(const ResInfo& res, Number number = WithNumber); // hides the node if the item is unknown
};

// A grid with as many boxes as needed.
class ItemGrid : public Grid {
public:
    void show(std::string_view resStr, ItemBox::Number number = ItemBox::WithNumber); // resStr: a reward text
    void show(const std::vector<ItemInfo>& items, ItemBox::Number number = ItemBox::WithNumber);
    ItemBox& add();
    std::vector<ItemBox*> boxes() const;
};

// Shows a reward text in existing boxes and hides the others. Returns how many it has filled.
size_t showItems(const Fields<ItemBox>& boxes, std::string_view resStr, ItemBox::Number number = ItemBox::WithNumber);
size_t showItems(const Fields<LooseItem>& items, std::string_view resStr);
