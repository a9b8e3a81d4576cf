// An item: in the bag, worn, or part of a reward text.
#pragma once
#include "engine/system/Json.h"
#include <memory>

struct hero_info;
struct item_info;

struct ItemInfo {
    struct Major { // bonuses of equipment for a hero
        int hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;
    };

    int flag = 0;                        // not 0: it is worn
    int id = 0;                          // id of this item on the server
    std::string sysid;                   // id of its kind: a row of item_info
    int64_t num = 0;                     // amount owned or given
    int level = 0, quality = 0;          // for equipment: enhancement level and grade
    int cpi = 0;                         // combat power
    Major major, minor;                  // main and extra bonuses
    int addnum = 0;                      // amount that was just added
    mutable int is_lock = 0;             // 1: a hero card protected from being used up
    std::string prams;                   // in a reward text: the range or rate, for equipment its enhancement
    const item_info* baseInfo = nullptr; // its row in item_info; null: unknown

    static ItemInfo read(Json from); // also looks up its row
    void initItem();                 // looks up its row
    static ItemInfo createItemInfoByBaseId(std::string sysid, int64_t num);
    int64_t neededForWhole() const; // number of pieces for a whole thing; 0: it is not a piece
    bool makesWhole() const;        // true for a piece if there are enough for a whole thing
    const hero_info* hero() const;  // the hero of a hero card; null: it is not a hero card
    int opensAt() const;            // the level from which the player can use or wear it; 0: can already
    std::string title() const;      // the coloured name; for equipment with its enhancement

    // Values of item_info.type, kind and equip_type.
    static constexpr int TypeEquip = 1, TypeGift = 2, TypeChest = 3, TypeHero = 4, TypeStuff = 5, TypeBuff = 6,
                         TypeEnergy = 7, TypePiece = 8, TypeFood = 10,
                         TypeNotEquip = 99; // TypeNotEquip: everything but equipment
    static constexpr int KindStone = 1, KindFood = 2;
    static constexpr std::string_view EquipMainhand = "mainhand", EquipOffhand = "offhand", EquipChest = "chest",
                                      EquipLegs = "legs", EquipBelt = "belt", EquipBoots = "boots", EquipRing = "ring",
                                      EquipAmulet = "amulet", EquipHelm = "helm", EquipGlove = "glove", EquipAll = "";

    // Reads texts such as "hp:120;atk:30". Props: all values that are not 0, with their names.
    using Props = std::vector<std::pair<std::string_view, int>>;
    static constexpr std::string_view prop_hp = "hp", prop_atk = "atk", prop_def = "def", prop_crit = "crit",
                                      prop_tenacity = "tenacity", prop_hit = "hit", prop_dodge = "dodge",
                                      prop_speed = "speed";
    static Major parseProp(std::string_view text);
    static Props getProps(const Major& record);
    Props getMajorProps() const { return getProps(major); }
    Props getMinorProps() const { return getProps(minor); }
};
BOOST_DESCRIBE_STRUCT(ItemInfo::Major, (), (hp, atk, def, crit, tenacity, hit, dodge, speed))
BOOST_DESCRIBE_STRUCT(ItemInfo, (), (flag, id, sysid, num, level, quality, cpi, major, minor, addnum, is_lock, prams))

using ItemPtr = std::shared_ptr<const ItemInfo>; // each change creates a new object; the old one stays as it is

// Orders for std::ranges::sort. The first: gifts, chests, hero cards, pieces, materials, equipment, others, each with
// the better ones first. The second: pieces that make a whole thing come first.
struct ItemCompare {
    static int Compare(const ItemInfo& x, const ItemInfo& y);
    bool operator()(const ItemPtr& x, const ItemPtr& y) const { return Compare(*x, *y) < 0; }
};
struct ItemPieceCompare {
    static int Compare(const ItemInfo& x, const ItemInfo& y);
    bool operator()(const ItemPtr& x, const ItemPtr& y) const { return Compare(*x, *y) < 0; }
};
