// What the five teams of heroes wear, one for each weapon type, and the mastery of the weapon types.
#pragma once
#include "core/models/BaseData.h"
#include "data/ItemInfo.h"
#include <optional>
#include <set>

class EquipData : public BaseData {
public:
    struct Equip {
        std::string s1, s2, s3, s4, s5; // ids of items; empty: nothing is worn there
    };
    struct List {     // one team
        int type = 0; // its weapon type, 1 to 5
        Equip equip;
        ItemInfo::Major effect; // what all of it adds
        int cpi = 0;
        int bonus = 0;                                         // a row of new_equip_bonus
        std::map<std::string, ItemPtr, std::less<>> equipList; // by the place where it is worn
    };
    Property<std::vector<JsonValue>> list{this, "list"};
    std::map<int, List> teamList; // by weapon type
    void init();                  // after a reply has filled it; the bag must know the items

    ItemPtr getEquipOn(std::string_view slot, int team) const;       // empty: nothing is worn there
    bool compare(const ItemInfo& item, int team) const;              // better than what the team wears
    int isEquip(int item) const;                                     // the team that wears it; 0: none
    std::set<std::string, std::less<>> checkEuipTip(int team) const; // slots for which the bag has something better
    int getCpiInfo(int team) const;
    ItemInfo::Major getEffectInfo(int team) const;
    int geyAvgEquip() const; // the average grade of all places, rounded up

    struct WornPiece {
        int team = 0; // 0: no team wears anything there
        ItemPtr piece;
    };
    WornPiece weakestWorn(std::string_view slot) const; // of all teams: what a new piece is measured against

    std::optional<ItemInfo> getItemInfo; // what was forged last
    void initGetItemInfo(Json item) { getItemInfo = ItemInfo::read(item); }

    struct MajorList { // how well a weapon type is mastered
        int type = 0, level = 0, cpi = 0;
    };
    struct MajorInfo {
        int master = 0; // the main type
        std::vector<MajorList> list;
        std::map<int, MajorList> majorList; // by weapon type
        MajorList getMajorByType(int type) const;
    };
    std::optional<MajorInfo> majorInfo; // empty until the server has told it
    void initMajorInfo(Json data);

    // Red dots
    Property<int> hasMergyNew{this, "hasMergyNew"}; // better equipment has come, so often
    void clearEquipTip() {                          // the player has looked at it
        if (hasMergyNew) hasMergyNew.update(0);
    }
    Property<int> majorTip{this, "majorTip"}; // so many weapon types can be mastered better
};
BOOST_DESCRIBE_STRUCT(EquipData::Equip, (), (s1, s2, s3, s4, s5))
BOOST_DESCRIBE_STRUCT(EquipData::List, (), (type, equip, effect, cpi, bonus))
BOOST_DESCRIBE_STRUCT(EquipData::MajorList, (), (type, level, cpi))
BOOST_DESCRIBE_STRUCT(EquipData::MajorInfo, (), (master, list))
