#include "data/HeroConstants.h"
#include "core/panels/BaseBehaviour.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Record.h"
#include "engine/draw/Figure.h"

const hero_info* HeroConstants::getHeroInfo(int id) {
    auto* cache = Services::Cache.get();
    return cache ? cache->heroList[id] : nullptr;
}

std::vector<const hero_info*> HeroConstants::getHeroArray(std::string_view ids) {
    std::vector<const hero_info*> out;
    for (auto& id : StringUtil::Split(ids, ','))
        out.push_back(getHeroInfo(toNumber(id)));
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
    auto all = pairsOf(text);
    for (auto& [name, value] : all)
        name = tr("Equip.prop." + name);
    return all;
}
