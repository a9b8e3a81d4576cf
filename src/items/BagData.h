// The player's items, materials and hero cards, and the equipment that the teams wear.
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
    Property<int> pieceTip{this, "pieceTip"}; // red dot: number of items that can be made from pieces
    Table itemList, flagList;                 // itemList: in the bag; flagList: worn

    void initData(Json data);   // replaces everything
    ItemPtr addItem(Json item); // adds or updates it; an item without a design row is returned, but not kept
    void delItem(int id);

    // What has changed last is last. Equipment that was put on since initData() is still there, with its flag.
    Items getItemByType(int type) const;
    Items getUseItems() const;
    Items unopened() const; // gifts that the player can open now
    // slot: ItemInfo::EquipAll for all slots
    Items getEquipByType(std::string_view slot) const { return getEquipListByType(slot, itemList); }
    Items getEquipListByType(std::string_view slot, const Table& table) const;
    Items getAllEquipByType(std::string_view slot) const; // worn ones first
    Items getItemBySysId(std::string_view part) const;    // items whose sysid contains part
    ItemPtr getFlagItem(int id) const;                    // a worn item; null: none has this id
    bool holds(const Items& items) const;                 // true if all of them are in the bag

    int64_t getItemCount(std::string_view sysid) const;
    int64_t getItemCount(std::span<const std::string> keys) const;
    bool getItemHas(std::string_view sysid, int64_t count) const; // true if a single item has this count
    // whether this number of awakening stones can be merged from lower ones
    bool getItemMergy(std::string_view key, int64_t count) const { return canMake(key, count, 0); }
    bool showFoodTip() const; // there is enough food for a red dot

    // Updated with every change, so that red dots needn't search the bag.
    struct Tally {
        int plainCards = 0;               // hero cards of green quality
        std::map<std::string, int> spare; // pieces of equipment that can be merged, by their place
        int64_t food = 0;
        int wholes = 0; // number of items that can be made from pieces
    };
    const Tally& tally() const { return tally_; }

private:
    using Shelf = std::map<int64_t, ItemPtr>; // sorted by the order in which the items came or changed
    void shelve(const ItemPtr& item);         // after all others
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
