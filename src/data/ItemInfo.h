// One item: in the bag, worn, or named by a reward text.
#pragma once
#include "engine/system/Json.h"
#include <memory>

struct hero_info;
struct item_info;

struct ItemInfo {
    struct Major { // what equipment adds to the values of a hero
        int hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;
    };

    int flag = 0;                        // not 0: worn
    int id = 0;                          // of this piece, by the server
    std::string sysid;                   // what it is: a row of item_info
    int64_t num = 0;                     // so many are there, or given
    int level = 0, quality = 0;          // of equipment: its enhancement and grade
    int cpi = 0;                         // combat power that it gives
    Major major, minor;                  // likewise
    int addnum = 0;                      // so many have just come
    mutable int is_lock = 0;             // 1: a hero card that nothing may use up
    std::string prams;                   // of a reward text: its range or rate
    const item_info* baseInfo = nullptr; // the row; null: there is none

    static ItemInfo read(Json from); // with its row
    void initItem();                 // looks the row up
    static ItemInfo createItemInfoByBaseId(std::string sysid, int64_t num);
    int64_t neededForWhole() const; // so many pieces; 0: it is no piece
    bool makesWhole() const;        // a piece of which there are enough
    const hero_info* hero() const;  // of a hero card; null: it is none
    std::string title() const;      // its name in colour, of equipment with its enhancement

    // Values of item_info.type, kind and equip_type
    static constexpr int TypeEquip = 1, TypeGift = 2, TypeChest = 3, TypeHero = 4, TypeStuff = 5, TypeBuff = 6,
                         TypeEnergy = 7, TypePiece = 8, TypeFood = 10,
                         TypeNotEquip = 99; // the last one stands for all but equipment
    static constexpr int KindStone = 1, KindFood = 2;
    static constexpr std::string_view EquipMainhand = "mainhand", EquipOffhand = "offhand", EquipChest = "chest",
                                      EquipLegs = "legs", EquipBelt = "belt", EquipBoots = "boots", EquipRing = "ring",
                                      EquipAmulet = "amulet", EquipHelm = "helm", EquipGlove = "glove", EquipAll = "";

    // Texts such as "hp:120;atk:30"; and the values that are not 0, each with its name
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

using ItemPtr = std::shared_ptr<const ItemInfo>; // news of an item come as a new one; who holds the old one keeps it

// Orders for std::ranges::sort: gifts, chests, hero cards, pieces, materials, equipment, the rest, each with the better
// ones first; and pieces of which there are enough for a whole.
struct ItemCompare {
    static int Compare(const ItemInfo& x, const ItemInfo& y);
    bool operator()(const ItemPtr& x, const ItemPtr& y) const { return Compare(*x, *y) < 0; }
};
struct ItemPieceCompare {
    static int Compare(const ItemInfo& x, const ItemInfo& y);
    bool operator()(const ItemPtr& x, const ItemPtr& y) const { return Compare(*x, *y) < 0; }
};
