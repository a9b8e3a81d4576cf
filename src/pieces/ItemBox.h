// Items as players see them everywhere: the icon in a frame of its quality, with the number on it. A finger held on it
// tells what it is.
//
//   Field<ItemBox> item{this, "item"};              item->show(info);
//   Field<ItemGrid> rewards{this, "rewards"};       rewards->show(row.award);      // all that a reward text names
//   Fields<ItemBox> items{this, "item#", 6};        showItems(items, row.award);   // the same in boxes that are there
//   item->show(info, ItemBox::NoNumber);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

struct ResInfo;

class ItemIcon : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, heroBg{this, "heroBg", Hidden}, icon{this, "icon"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> button{this, ""}; // its tap is the panel's
    ItemInfo itemInfo;              // shown last
    bool openPress = true;          // a held finger tells what it is
    enum Number { WithNumber, NoNumber };
    void onCreate() override;
    void onDisable() override;

protected:
    void frame(const std::string& sprite, int64_t count, Number number);

private:
    void onPress(bool held);
    bool telling_ = false;
};

class ItemBox : public ItemIcon {
public:
    void show(const ItemInfo& info, Number number = WithNumber);
    void show(const ResInfo& res, Number number = WithNumber); // an entry of a reward text: an item or a rune
    void show(const std::string& iconStr, int quality, int64_t count, Number number = WithNumber);
    void show(const std::string& runeShape, const std::string& runeIcon, int quality, int64_t count, int shape,
        Number number = WithNumber);

private:
    void place(const ItemInfo& info, float scale = 1, float up = 0);
};

// The small one, for rows of lists.
class SmallIconItem : public ItemIcon {
public:
    void show(const ItemInfo& info);
};

// As many boxes as needed.
class ItemGrid : public Grid {
public:
    void show(std::string_view resStr, ItemBox::Number number = ItemBox::WithNumber); // a reward text
    void show(const std::vector<ItemInfo>& items, ItemBox::Number number = ItemBox::WithNumber);
    ItemBox& add();
    std::vector<ItemBox*> boxes() const;
};

// hides those that stay empty
void showItems(const Fields<ItemBox>& boxes, std::string_view resStr, ItemBox::Number number = ItemBox::WithNumber);
