// The equipment of the five teams, one for each weapon type, and the mastery of the weapon types.
#pragma once
#include "core/models/BaseData.h"
#include "data/ItemInfo.h"
#include <optional>
#include <set>

class EquipData : public BaseData {
public:
    struct Equip {
        std::string s1, s2, s3, s4, s5; // ids of items; empty: a free slot
    };
    struct List {     // one team
        int type = 0; // its weapon type, 1 to 5
        Equip equip;
        ItemInfo::Major effect; // sum of all worn pieces
        int cpi = 0;
        int bonus = 0;                                         // id of a new_equip_bonus
        std::map<std::string, ItemPtr, std::less<>> equipList; // by slot
    };
    Property<std::vector<JsonValue>> list{this, "list"};
    std::map<int, List> teamList; // by weapon type
    void init();                  // call this after a reply has filled list; BagData must have the items already

    ItemPtr getEquipOn(std::string_view slot, int team) const; // null: the slot is free
    // True if the item can be worn and is better than the team's piece in that slot, by more than the team would lose
    // of its bonus.
    bool compare(const ItemInfo& item, int team) const;
    // Percent of the team's bonus that would be lost with this item, or without it if the team wears it.
    int bonusLoss(const ItemInfo& item, int team) const;
    int isEquip(int item) const;                                     // the team that wears this item; 0: none
    std::set<std::string, std::less<>> checkEuipTip(int team) const; // slots for which the bag has something better
    int getCpiInfo(int team) const;
    ItemInfo::Major getEffectInfo(int team) const;
    int geyAvgEquip() const; // average grade of all slots, rounded up

    struct WornPiece {
        int team = 0; // 0: no team wears anything in this slot
        ItemPtr piece;
    };
    WornPiece weakestWorn(std::string_view slot) const; // of all teams; new pieces are compared with it

    struct MajorList { // the mastery of a weapon type
        int type = 0, level = 0, cpi = 0;
    };
    struct MajorInfo {
        int master = 0; // the main type
        std::vector<MajorList> list;
        MajorList& getMajorByType(int type); // an untrained type counts as level 1
    };
    std::optional<MajorInfo> majorInfo; // no value until the server has sent it
    bool canTrain(int type);            // the bag has the proofs for its next level

    // Red dots
    Property<int> hasMergyNew{this, "hasMergyNew"}; // counts new pieces that are better than a worn one
    void clearEquipTip() {                          // the player has seen them
        if (hasMergyNew) hasMergyNew.update(0);
    }
    Property<int> majorTip{this, "majorTip"}; // number of weapon types whose mastery can be raised
};
BOOST_DESCRIBE_STRUCT(EquipData::Equip, (), (s1, s2, s3, s4, s5))
BOOST_DESCRIBE_STRUCT(EquipData::List, (), (type, equip, effect, cpi, bonus))
BOOST_DESCRIBE_STRUCT(EquipData::MajorList, (), (type, level, cpi))
BOOST_DESCRIBE_STRUCT(EquipData::MajorInfo, (), (master, list))
