#include "heroes/NewHeroPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "data/records/Heroes.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/collection/CollectData.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/RecruitHub.h"

// --- a card ---

void NewHeroPanel::onCreate() {
    changeBtn->calm = true; // it uses up the card
    changeBtn->onClick = {this, &NewHeroPanel::change};
}

// The hero in the formation to whom the card belongs; null: none there.
static HeroPtr ownerOf(const ItemInfo& card) {
    for (auto& [pos, hero] : Services::Data->hero->fightList)
        if (hero->baseInfo && hero->baseInfo->hero_card == card.sysid) return hero;
    return nullptr;
}

void NewHeroPanel::show(const ItemInfo& item, int cpi, Type type) {
    if (isheroListHave || !item.baseInfo) return;
    _info = item;
    isheroListHave = type == Evolves;
    auto& card = *item.baseInfo;
    hero->show(card.icon);
    titleTxt->set(isheroListHave
                      ? tr("NewHeroPanel.titleTxt.state1", HeroConstants::getHeroName(card.name, card.appraise))
                      : tr("NewHeroPanel.titleTxt.state2"));
    orangeTxt->set(tr(isheroListHave ? "NewHeroPanel.orangeTxt.state1" : "NewHeroPanel.orangeTxt.state2"));
    costTxt->setActive(!isheroListHave);
    nameTxt->set(ItemConstants::getColorNameByQuality(card.name, card.effect_base + 1));
    const HeroPtr owner = isheroListHave ? ownerOf(item) : nullptr;
    cpiTxt->set(owner ? tr("NewHeroPanel.cpiTxt", owner->cpi) : tr("NewCollectHeroPanel.cpiTxt", cpi));
    setActive(true);
    constexpr Vec2 below{0, -900}; // outside the window
    auto& coming = celebration->begin("win");
    coming.together({{hero, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .3f, 0, Ease::OutBack},
        {changeBtn, Motion::Shift, below, Vec2{}, .3f, 0, Ease::OutBack}});
    if (!isheroListHave) coming.together({{costTxt, Motion::Alpha, 0, 1, .1f, .2f}});
}

void NewHeroPanel::change() {
    if (isheroListHave) {
        const HeroPtr owner = ownerOf(_info);
        main->recruit->hideTavernPanel();
        main->heroes->showHerosPanel(HerosPanel::Evolution, owner ? owner->pid : 0);
        return main->heroes->hideNewHeroOpen();
    }
    Data->of<CollectData>().collectTip.update(0);
    Socket->Ask(CMD.RoleItem_use, {{"id", _info.id}, {"num", "1"}}, {this, &NewHeroPanel::used});
}

void NewHeroPanel::used(const Message& msg) {
    main->dungeons->showCollectBattleResultPanel(msg.data()["combo"]);
    main->heroes->hideNewHeroOpen();
}

// --- a page of the collection book ---

void NewCollectHeroPanel::onCreate() {
    changeBtn->onClick = {this, [this] {
                              main->dungeons->showCollection(book_);
                              setActive(false);
                          }};
}

void NewCollectHeroPanel::show(const ItemInfo& item, int cpi, const hero_collect_info& book) {
    if (!item.baseInfo) return;
    book_ = book.id;
    hero->show(item.baseInfo->icon);
    titleTxt->set(tr("NewCollectHeroPanel.titleTxt",
        ItemConstants::getColorNameByQuality("【" + book.name + "】", book.appraise)));
    nameTxt->set(ItemConstants::getColorNameByQuality(item.baseInfo->name, item.baseInfo->effect_base + 1));
    cpiTxt->set(tr("NewCollectHeroPanel.cpiTxt", cpi));
    setActive(true);
    moves->play({{changeBtn, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .2f, 0, Ease::OutBack},
        {changeBtn, Motion::Alpha, 0, 1, .1f}});
}

// --- new places in the formation ---

void OpenHeroMaxPanel::onCreate() {
    goBtn->onClick = {this, [] {
                          main->heroes->showHerosPanel(HerosPanel::Formation);
                          main->heroes->hideHero();
                      }};
}

void OpenHeroMaxPanel::show() {
    descTxt->set(tr("OpenHeroMaxPanel.descTxt", Data->role->fight_max.get()));
    setActive(true);
}
