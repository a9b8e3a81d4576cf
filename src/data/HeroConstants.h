// Names, colours and pictures of heroes by quality, weapon type and sex.
#pragma once
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "engine/widgets/Widgets.h"

struct HeroConstants {
    // The name in the colour of its quality.
    static std::string getHeroName(std::string_view name, int quality) {
        return ItemConstants::getColorNameByQuality(name, quality);
    }
    static std::string getHeroName(const hero_info& record) { return getHeroName(record.name, record.appraise); }
    // The lead hero has the name that the player chose.
    template <HeroInHand T> static std::string getHeroName(const T& hero) {
        return getHeroName(plain(hero.name), hero.baseInfo ? hero.baseInfo->appraise : 0);
    }

    static const hero_info* getHeroInfo(int id); // null: there is none
    // ids: separated by commas. Unknown ones are null.
    static std::vector<const hero_info*> getHeroArray(std::string_view ids);

    static std::string getHeroRarityByQuality(int quality);
    static std::string getHeroQualityColorName(int quality);

    // Names of sprites.
    static std::string getBoxNameByQuality(int quality) { return ItemConstants::getBoxNameByQuality(quality); }
    static std::string getQualityStr(int quality); // the beginning of the following four names
    static std::string getQualityBG(int quality) { return getQualityStr(quality) + " Frame"; }
    static std::string getQualityPan(int quality) { return getQualityStr(quality) + " Tray"; }
    static std::string getQualityRing(int quality) { return getQualityStr(quality) + " Magic"; }
    static std::string getQualityGradeUp(int quality) { return getQualityStr(quality) + " Ring"; }
    static std::string getMajor(int weaponType) { return "type" + std::to_string(weaponType); }
    static std::string getMajor(const hero_info& record) { return getMajor(record.weapon_type); }
    static std::string getClassStr(const hero_info& record); // badge of the better heroes of a quality

    static Color getHeroColor(int quality); // colour of the light around a hero

    static std::string getTypeStr(int weaponType);
    static std::string getSexStr(int sex);

    // Reads bonuses such as "hp:100;atk:20"; each gets the name shown to players.
    static std::vector<std::pair<std::string, std::string>> getFightEffect(std::string_view text);
};
