// How heroes are called and marked: by quality, weapon type and sex.
#pragma once
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "engine/widgets/Widgets.h"

struct HeroConstants {
    // A name in the colour of its quality
    static std::string getHeroName(std::string_view name, int quality) {
        return ItemConstants::getColorNameByQuality(name, quality);
    }
    static std::string getHeroName(const hero_info& record) { return getHeroName(record.name, record.appraise); }
    // the lead hero has the name that the player chose
    template <HeroInHand T> static std::string getHeroName(const T& hero) {
        return getHeroName(plain(hero.name), hero.baseInfo ? hero.baseInfo->appraise : 0);
    }

    static const hero_info* getHeroInfo(int id); // null: there is none
    // list ","; null in the place of each unknown one
    static std::vector<const hero_info*> getHeroArray(std::string_view ids);

    static std::string getHeroRarityByQuality(int quality);
    static std::string getHeroQualityColorName(int quality);

    // Names of sprites
    static std::string getBoxNameByQuality(int quality) { return ItemConstants::getBoxNameByQuality(quality); }
    static std::string getQualityStr(int quality); // with it begin the next four
    static std::string getQualityBG(int quality) { return getQualityStr(quality) + " Frame"; }
    static std::string getQualityPan(int quality) { return getQualityStr(quality) + " Tray"; }
    static std::string getQualityRing(int quality) { return getQualityStr(quality) + " Magic"; }
    static std::string getQualityGradeUp(int quality) { return getQualityStr(quality) + " Ring"; }
    static std::string getMajor(int weaponType) { return "type" + std::to_string(weaponType); }
    static std::string getMajor(const hero_info& record) { return getMajor(record.weapon_type); }
    static std::string getClassStr(const hero_info& record); // the better variant of a quality has a badge of its own

    static Color getHeroColor(int quality); // of the light around a hero

    static std::string getTypeStr(int weaponType);
    static std::string getSexStr(int sex);

    // Bonuses such as "hp:100;atk:20", each with the name that players read.
    static std::vector<std::pair<std::string, std::string>> getFightEffect(std::string_view text);
};
