#include "heroes/HeroShowListPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroBox.h"
#include <algorithm>
#include <set>

void HeroListHeadItem::onCreate() {
    itself->onClick = {this, [this] {
                           if (info) main->heroes->showCardPanel(*info);
                       }};
}

void HeroListHeadItem::show(const hero_info* who) {
    info = who;
    hero->setActive(who);
    major->setActive(who);
    if (!who) return;
    hero->show(who->model, who->appraise);
    major->set(HeroConstants::getMajor(*who));
    nameTxt->set(HeroConstants::getHeroName(*who));
    newSign->setActive(who->is_new == 1);
    kingSign->setActive(who->king_limit == 1);
    classSign->set(HeroConstants::getClassStr(*who));
}

// --- the catalogue ---

// The values behind the entries of each drop-down list.
static constexpr int qualities[] = {0, 6, 5, 4, 3, 2};
static constexpr HeroShowListPanel::Order orders[] = {HeroShowListPanel::NewFirst, HeroShowListPanel::ByQuality};

void HeroShowListPanel::onCreate() {
    std::vector<std::string> byQuality{tr("HeroShowListPanel.heroTypeTxt1"), tr("HeroShowListPanel.heroTypeTxt2")};
    for (int quality : {5, 4, 3, 2})
        byQuality.push_back(HeroConstants::getHeroRarityByQuality(quality));
    std::vector<std::string> byWeapon{tr("HeroShowListPanel.heroMajorTxt1")}, byKind{tr("HeroShowListPanel.kindTxt0")};
    for (int type = 1; type <= 5; ++type)
        byWeapon.push_back(HeroConstants::getTypeStr(type));
    std::set<int> there;
    for (auto& who : Cache->heroList)
        there.insert(who.kind);
    for (int kind = 1; kind <= 5; ++kind) {
        if (!there.contains(kind)) continue;
        byKind.push_back(tr("HeroShowListPanel.kindTxt" + std::to_string(kind)));
        kinds_.push_back(kind);
    }
    qualityType->fill(byQuality);
    newType->fill({tr("HeroShowListPanel.heroNewTxt1"), tr("HeroShowListPanel.heroNewTxt2")}, 1);
    majorType->fill(byWeapon);
    kindType->fill(byKind);
    auto showOthers = [this] {
        heroList->removeItems();
        showList();
    };
    for (auto* list : {qualityType.get(), newType.get(), majorType.get(), kindType.get()})
        list->onChange = {this, showOthers};
}

std::vector<const hero_info*> HeroShowListPanel::getHeroList(int major, int quality, Order order, int kind) {
    std::vector<const hero_info*> all;
    for (auto& who : Cache->heroList) {
        bool fits = quality == 6 ? who.appraise >= 6 : !quality || who.appraise == quality;
        if (fits && who.server_day <= Data->role->server_day && (!major || who.weapon_type == major) &&
            (!kind || who.kind == kind))
            all.push_back(&who);
    }
    auto rank = [&](const hero_info* who) {
        int64_t quality = who->appraise;
        return order == NewFirst ? int64_t(who->is_new) * 100000 + quality * 10000
                                 : quality * 100000 + who->comprehensive;
    };
    std::ranges::stable_sort(all, std::greater(), rank);
    return all;
}

void HeroShowListPanel::showList() {
    auto chosen = [](const DropDown& list) { return size_t(std::max(0, list.chosen())); };
    auto all = getHeroList(int(chosen(*majorType)), qualities[chosen(*qualityType)], orders[chosen(*newType)],
        kinds_[chosen(*kindType)]);
    countTxt->set(tr("HeroShowListPanel.countTxt", all.size()));
    heroList->update(std::move(all));
}
