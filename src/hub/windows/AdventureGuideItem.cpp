#include "hub/windows/AdventureGuideItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/ItemsHub.h"
#include "pieces/ItemBox.h"

void AdventureGuideItem::onCreate() { goBtn->onClick = {this, &AdventureGuideItem::go}; }

static constexpr int offer = 2;

void AdventureGuideItem::show(const act_guide& info) {
    info_ = info;
    info.type == offer ? showOffer() : showFeature();
}

void AdventureGuideItem::showFeature() {
    const bool open = Data->role->level >= info_.open_level;
    icon->set(info_.icon);
    icon->setActive(true);
    titleTxt->set(info_.name);
    descTxt->set(info_.desc);
    showStars();
    goBtn->setActive(open && !info_.guide_menu.empty());
    levelTxt->set(tr("AdventureGuideItem.levelTxt", info_.open_level));
    levelTxt->setActive(!open);
}

void AdventureGuideItem::showStars() { // stars show how much it helps
    constexpr int most = 5;
    std::string stars;
    for (int i = 0; i < most; ++i)
        stars += i < info_.star_num ? "★" : "☆";
    starTxt->set(stars);
    starTxt->setActive(info_.star_num > 0);
}

void AdventureGuideItem::showOffer() {
    auto item = ResInfo::str2item(info_.res).value_or(ItemInfo());
    itemBox->show(item);
    itemBox->setActive(true);
    titleTxt->set(ItemConstants::getColorNameByQuality(item));
    descTxt->set(tr("AdventureGuideItem.before", info_.req_show_num));
    nowPriceTxt->showNeed(info_.req);
    nowPriceTxt->setActive(true);
    showButton(false);
    buyBtn->enable(false); // until the number left is known
    buyBtn->setActive(true);
    askLeft();
}

void AdventureGuideItem::askLeft() {
    if (info_.type != offer) return;
    Socket->AskNewest(CMD.RoleMerge_composebuynum, {{"id", info_.id}}, {this, &AdventureGuideItem::showLeft});
}

void AdventureGuideItem::showLeft(const Message& msg) {
    const int left = std::max(0, info_.limit - msg.data()["num"].number());
    limitTxt->set(tr("AdventureGuideItem.limitTxt", left));
    limitTxt->setActive(true);
    showButton(left == 0);
}

void AdventureGuideItem::showButton(bool sold) {
    buyBtn->show({.price = info_.req, .sold = sold, .daily = true, .go = {this, &AdventureGuideItem::buy}});
}

void AdventureGuideItem::go() {
    if (info_.guide_menu == "ChatPanel" || !main->town->indexPanel->showPanelByMenu(info_.guide_menu)) return;
    auto& items = *main->items;
    if (items.mergePanel1.node() != main->nowPanel()) items.hideMergePanel1();
    items.hideMergyGuidePanel();
    main->town->hideAdventureGuidePanel();
}

void AdventureGuideItem::buy() {
    const int64_t price = ResInfo::str2info(info_.req).value_or(ResInfo()).num;
    auto pay = [this] {
        Socket->Ask(CMD.RoleMerge_composebuy, {{"data", info_.id}}, {this, &AdventureGuideItem::showLeft});
    };
    confirmSpend(DiamondsTip::ActGuideBuy, tr("AdventureGuideItem.DiamondsDialog", price), {this, pay});
}
