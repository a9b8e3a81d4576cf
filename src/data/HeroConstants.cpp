#include "data/HeroConstants.h"
#include "core/panels/BaseBehaviour.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "engine/draw/Figure.h"

const hero_info* HeroConstants::getHeroInfo(int id) {
    auto* cache = Services::Cache.get();
    return cache ? cache->heroList[id] : nullptr;
}

std::vector<const hero_info*> HeroConstants::getHeroArray(std::string_view ids) {
    std::vector<const hero_info*> out;
    for (auto& id : StringUtil::Split(ids, ','))
        out.push_back(getHeroInfo(ToolKit::str2Int(id)));
    return out;
}

std::string HeroConstants::getHeroRarityByQuality(int quality) { return tr("Hero.Quality." + std::to_string(quality)); }
std::string HeroConstants::getHeroQualityColorName(int quality) { return tr("Hero.Color." + std::to_string(quality)); }

std::string HeroConstants::getQualityStr(int quality) {
    using I = ItemConstants;
    static constexpr std::string_view names[] = {I::Green, I::Blue, I::Violet, I::Orange, I::Red, I::Golden,
        I::DarkGolden};
    bool coloured = quality >= Quality::Green && quality <= Quality::DarkGolden;
    return std::string(coloured ? names[quality - Quality::Green] : I::White);
}

std::string HeroConstants::getClassStr(const hero_info& record) {
    bool better = record.is_better == 1, lower = record.appraise == Quality::Blue || record.appraise == Quality::Violet;
    return "class" + std::to_string(better && lower ? Quality::Blue : record.appraise) + (better ? "s" : "");
}

Color HeroConstants::getHeroColor(int quality) {
    switch (quality) {
    case Quality::Red: return {255, 92, 92};
    case Quality::Golden: return {255, 236, 82};
    case Quality::DarkGolden: return {253, 143, 182};
    default: return {234, 172, 79};
    }
}

std::string HeroConstants::getTypeStr(int weaponType) {
    bool known = weaponType >= Weapon::Sword && weaponType <= Weapon::Lantern;
    return known ? tr("Equip.type." + std::to_string(weaponType)) : "";
}
std::string HeroConstants::getSexStr(int sex) {
    return sex >= Sex::Woman && sex <= Sex::Unknown ? tr("hero.sex." + std::to_string(sex)) : "";
}

std::vector<std::pair<std::string, std::string>> HeroConstants::getFightEffect(std::string_view text) {
    std::vector<std::pair<std::string, std::string>> out;
    for (auto& entry : StringUtil::Split(text, ';'))
        if (auto parts = StringUtil::Split(entry, ':'); parts.size() > 1)
            out.emplace_back(tr("Equip.prop." + parts[0]), parts[1]);
    return out;
}
