// One item: in the bag, worn, or named by a reward text.
#pragma once
#include "engine/Json.h"

struct item_info;

struct ItemInfo {
    int flag = 0;                        // not 0: worn, or kept apart in another way
    int id = 0;                          // of this piece, by the server
    std::string sysid;                   // what it is: a row of item_info
    int64_t num = 0;                     // so many are there, or given
    int level = 0, quality = 0;          // of equipment
    int addnum = 0;                      // so many have just come
    std::string prams;                   // of a reward text: its range or rate
    const item_info* baseInfo = nullptr; // the row; null: there is none

    void initItem(); // looks the row up
    static ItemInfo createItemInfoByBaseId(std::string sysid, int64_t num);

    // Values of item_info.type, kind and equip_type
    static constexpr int TypeEquip = 1, TypeGift = 2, TypeChest = 3, TypeHero = 4, TypeStuff = 5, TypeBuff = 6, TypeEnergy = 7, TypePiece = 8,
                         TypeFood = 10, TypeNotEquip = 99;
    static constexpr int KindStone = 1, KindFood = 2;
    static constexpr std::string_view EquipMainhand = "mainhand", EquipOffhand = "offhand", EquipChest = "chest", EquipLegs = "legs",
                                      EquipBelt = "belt", EquipBoots = "boots", EquipRing = "ring", EquipAmulet = "amulet", EquipHelm = "helm",
                                      EquipGlove = "glove", EquipAll = "";
};
BOOST_DESCRIBE_STRUCT(ItemInfo, (), (flag, id, sysid, num, level, quality, addnum, prams))
