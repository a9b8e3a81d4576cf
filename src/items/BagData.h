// What the player carries: items, materials and hero cards; and what their teams wear.
//
//   if (Data->bag->getItemCount("food_1") > 0) …
//   for (auto& item : Data->bag->getItemByType(ItemInfo::TypeHero)) …
#pragma once
#include "core/models/BaseData.h"
#include "data/ItemInfo.h"
#include <span>
#include <unordered_map>

class BagData : public BaseData {
public:
    using Items = std::vector<ItemPtr>;
    using Table = std::map<int, ItemPtr>; // by id

    Property<int> max{this, "max"};
    Property<int> foodTip{this, "foodTip"};   // red dot: there is food, and a hero who can eat it
    Property<int> pieceTip{this, "pieceTip"}; // red dot: so many pieces make a whole
    Table itemList, flagList;                 // in the bag; worn

    void initData(Json data);   // everything there is
    ItemPtr addItem(Json item); // new or changed; an item of which nothing is known is given back, but not kept
    void delItem(int id);

    Items getItemByType(int type) const; // in the order in which they came
    Items getUseItems() const;
    // ItemInfo::EquipAll: for any
    Items getEquipByType(std::string_view slot) const { return getEquipListByType(slot, itemList); }
    Items getEquipListByType(std::string_view slot, const Table& table) const;
    Items getAllEquipByType(std::string_view slot) const; // the worn ones first
    Items getItemBySysId(std::string_view part) const;    // whose name in the tables contains it
    ItemPtr getFlagItem(int id) const;                    // a worn one; empty: there is none

    int64_t getItemCount(std::string_view sysid) const;
    int64_t getItemCount(std::span<const std::string> keys) const;
    bool getItemHas(std::string_view sysid, int64_t count) const; // in one place
    // whether so many awakening stones can be made
    bool getItemMergy(std::string_view key, int64_t count) const { return canMake(key, count, 0); }
    bool showFoodTip() const; // a lot to eat

    // Kept up to date with every change, so that red dots need no walk through the bag.
    struct Tally {
        int plainCards = 0; // green hero cards
        int64_t food = 0;
        int wholes = 0; // pieces of which there are enough
    };
    const Tally& tally() const { return tally_; }

private:
    using Shelf = std::map<int64_t, ItemPtr>;           // by their turn
    void shelve(const ItemPtr& item, int64_t turn = 0); // 0: behind all others
    void unshelve(const ItemInfo& item);
    void count(const ItemInfo& item, int sign);
    bool canMake(std::string_view key, int64_t count, int depth) const;
    template <class Fits> static Items filter(const Table& table, Fits fits);

    struct Hash {
        using is_transparent = void;
        size_t operator()(std::string_view s) const { return std::hash<std::string_view>()(s); }
    };
    std::map<int, Shelf> listList; // by type
    std::unordered_map<std::string, Shelf, Hash, std::equal_to<>> sorts_;
    std::unordered_map<int, int64_t> turns_;
    int64_t lastTurn_ = 0;
    Tally tally_;
};
