#include "worldwar/runes/RuneTexts.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/WorldWar.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTables.h"

std::string RuneTexts::name(const RuneInfo& rune) {
    return ItemConstants::getColorNameByQuality(rune.info().name, rune.quality());
}

std::string RuneTexts::grown(const RuneInfo& rune) { return name(rune) + "+" + std::to_string(rune.upgrade); }

std::string RuneTexts::enchants(const RuneInfo& rune) {
    return std::to_string(rune.enchant) + "/" + std::to_string(rune.room());
}

std::vector<std::string> RuneTexts::properties(const RuneInfo& rune) {
    std::vector<std::string> all;
    for (auto& [name, percent] : rune.properties())
        all.push_back(tr("Equip.prop." + name) + "+" + std::to_string(percent) + "%");
    return all;
}

std::string RuneTexts::enchant(const WorldWarRuneData::RunePro& property) {
    return tr("Equip.prop." + property.prop) + " " +
           ItemConstants::getColorNameByQuality("+" + std::to_string(property.value), property.quality);
}

std::string RuneTexts::evolution(int level) {
    auto* row = Services::Cache->of<RuneTables>().WowRuneEvolutionList[level];
    return row ? tr("RuneDevItem.allPro", row->effect) : tr("RuneDevItem.noEffectTxt");
}

std::string RuneTexts::wearer(const RuneInfo& rune) {
    HeroPtr hero = rune.heroid ? Services::Data->hero->getHeroInfo(rune.heroid) : nullptr;
    return hero ? HeroConstants::getHeroName(plain(hero->name), hero->quality) : "";
}
