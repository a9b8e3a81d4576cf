// Colours and names of qualities and equipment. Numbers outside Green to DarkGolden count as ordinary.
#pragma once
#include "data/records/Items.h"

// An item or hero that a player owns; baseInfo is its row in the design data.
template <class T>
concept ItemInHand = requires(const T& item) { item.baseInfo->effect_base; };
template <class T>
concept HeroInHand = requires(const T& hero) { hero.baseInfo->hero_skill_1; };

namespace Quality { // the values of "appraise" in design rows
enum { Ordinary = 1, Green, Blue, Violet, Orange, Red, Golden, DarkGolden };
}

struct ItemConstants {
    static constexpr std::string_view White = "Ordinary", Green = "Green", Blue = "Blue", Violet = "Violet",
                                      Orange = "Orange", Red = "Red", Golden = "Golden",
                                      DarkGolden = "Duzaruzid"; // names of frames, trays and rings begin with these
    static constexpr std::string_view BoxStr = "Case", StarStr = " Ring";

    static std::string getQualityColor(int quality); // "ff8c26"

    // The name in the colour of its quality. Use plain() first for names chosen by players.
    static std::string getColorNameByQuality(std::string_view name, int quality);
    static std::string getColorNameByQuality(const item_info& record) {
        return getColorNameByQuality(record.name, record.appraise);
    }
    // The colour depends on the item's grade, not on the quality of its row. Food has no grade.
    template <ItemInHand T> static std::string getColorNameByQuality(const T& item) {
        if (!item.baseInfo) return "";
        constexpr int food = 2;
        auto& row = *item.baseInfo;
        return row.kind == food ? getColorNameByQuality(row) : getColorNameByQuality(row.name, row.effect_base + 1);
    }

    // Name of a frame.
    static std::string getBoxNameByQuality(int quality) {
        return "quality" + std::to_string(quality ? quality : Quality::Green);
    }
    static std::string getStarNameByQuality(int quality) { return "star" + std::to_string(quality); }

    static std::string getEquipTypeName(std::string_view equipType); // the place where it is worn
    template <ItemInHand T> static std::string getEquipTypeName(const T& item) {
        return getEquipTypeName(item.baseInfo ? std::string_view(item.baseInfo->equip_type) : "");
    }
};
