#include "items/Gains.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/collection/CollectData.h"
#include "engine/draw/Figure.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "promotions/PromotionsHub.h"

static constexpr std::string_view masterCard = "hero_upgrade_card"; // evolves the lead hero

void Gains::take(const ItemPtr& item) {
    if (!item->baseInfo) return;
    auto& row = *item->baseInfo;
    if (row.type == ItemInfo::TypeEquip && !item->flag) wear(*item);
    if (item->addnum < 1) return;
    if (row.type == ItemInfo::TypeHero) {
        if (auto* hero = item->hero()) onCard({item, hero});
    } else if (row.kind == ItemInfo::KindStone) {
        stones = true;
    } else if (row.kind == ItemInfo::KindFood) {
        food = true;
    } else if (item->sysid == masterCard) {
        checkMaster();
    }
}

void Gains::offer() {
    if (better_) Data->equip->hasMergyNew.update(Data->equip->hasMergyNew + better_);
    auto open = [](const Card& card, auto show) { // not if the card is used before its turn comes
        auto ifHeld = [card, show] {
            if (Data->bag->itemList.contains(card.item->id)) show(card);
        };
        if (card.item) main->addShowList({main.get(), ifHeld});
    };
    for (auto& [best, type] : {std::pair(newHero_, 1), std::pair(evolution_, 2)})
        open(best, [type = type](const Card& card) {
            main->heroes->showNewHeroOpen(*card.item, card.hero->comprehensive, type);
        });
    open(forBook_, [book = book_](const Card& card) {
        main->heroes->showNewCollect(*card.item, card.hero->comprehensive, *book);
    });
}

void Gains::wear(const ItemInfo& item) {
    for (int team = Weapon::Sword; team <= Weapon::Lantern; ++team)
        if (Data->equip->compare(item, team)) return void(++better_);
}

// --- hero cards ---

void Gains::onCard(const Card& card) {
    bool offered = offersHero(card);
    if (offered && (!newHero_.item || card.item->baseInfo->appraise > newHero_.item->baseInfo->appraise))
        newHero_ = card;
    if (!evolution_.item) checkEvolution(card);
    checkCollection(card, offered);
    main->promotions->onHeroCard(card.hero->uid);
}

bool Gains::offersHero(const Card& card) {
    bool room = int(Data->hero->fightList.size()) < Data->role->fight_max;
    return card.hero->appraise >= Quality::Violet && !card.item->is_lock && Data->hero->newcomer(*card.item) &&
           (room || main->heroes->checkHeroComprehensive(*card.hero)) && !main->dungeons->collectPanel.visible();
}

void Gains::checkEvolution(const Card& card) {
    if (!main->town->indexPanel->checkLevelOpen("HerosPanel_EvolutionPanel")) return;
    for (auto& [pos, hero] : Data->hero->fightList) {
        if (!hero->baseInfo || hero->baseInfo->uid != card.hero->uid) continue;
        auto* step = Cache->getUpgradeByQuality(hero->quality, hero->upgrade_level + 1);
        auto price = step ? ResInfo::str2info(step->extra_req) : std::nullopt;
        if (!step || Data->bag->getItemCount(hero->baseInfo->hero_card) < step->card_num ||
            Data->role->coin <= (price ? price->num : 0))
            continue;
        Data->hero->evolutionTip.update(1);
        evolution_ = card;
        return;
    }
}

void Gains::checkMaster() {
    auto& master = *Data->hero->master;
    auto* step = Cache->getUpgradeByQuality(master.quality, master.upgrade_level + 1);
    if (step && Data->bag->getItemCount(masterCard) >= step->card_num_special) Data->hero->evolutionTip.update(1);
}

void Gains::checkCollection(const Card& card, bool offered) {
    if (Data->role->level < Cache->number("hero_collect_alert_level")) return;
    const std::string& sysid = card.item->sysid;
    auto& collect = Data->of<CollectData>();
    for (auto& id : StringUtil::Split(Cache->HeroCollectInfoIndexsList(sysid), ',')) {
        auto* book = Cache->HeroCollectInfoList[toNumber(id)];
        if (!book || collect.checkHas(book->id, sysid)) continue;
        collect.collectTip.update(1);
        const bool better = !forBook_.item || card.hero->appraise > forBook_.hero->appraise;
        if (!offered && better) {
            forBook_ = card;
            book_ = book;
        }
        return;
    }
}
