#include "items/ItemsHub.h"
#include "core/DataManager.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/MergyData.h"

void ItemsHub::join(HubRows& hub) {
    auto merge = [this](int tab) { return Handler<>(this, [this, tab] { showMergePanel1(tab); }); };
    Handler<> bag{this, &ItemsHub::showBagPanel}, equip{this, &ItemsHub::showEquipPanel};
    hub.menu({.name = "BagPanel", .button = "packBtn", .open = bag, .link = bag, .waits = {Data->bag->pieceTip}});
    hub.menu({.name = "EquipPanel", .button = "equipBtn", .open = equip, .link = equip, .waits = {Data->equip->hasMergyNew}});
    hub.menu({.name = "MergePanel",
        .button = "megyBtn",
        .open = merge(0),
        .link = merge(0),
        .waits = {Data->mergy->equipTip, Data->mergy->heroTip},
        .guide = {18001, 24001}});
    hub.menu({.name = "MergePanel_EquipMergy", .link = merge(0)});
    hub.menu({.name = "MergePanel_HeroMergy", .link = merge(1)});
    hub.menu({.name = "EquipExchangePanel", .link = {this, &ItemsHub::showEquipExchangePanel}});
}
