#include "kingwar/KingWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"
#include "hub/IndexMain.h"

void KingWarHub::join(HubRows& hub) {
    hub.menu({
        .name = "KnightWarPanel",
        .button = "kingwarBtn",
        .open = {this, &KingWarHub::showKnightWarPanel},
        .waits = {Data->role->kingwar},
        .closed = [this] { return beforeKingWar(); },
    });
    hub.menu({.name = "KnightWarShopPanel", .link = {this, &KingWarHub::showShop}});
}

std::string KingWarHub::beforeKingWar() {
    if (!Data->role->kingwar_open) return "";
    float days = std::ceil(float(Data->role->kingwar_open - Data->role->now()) / 86400);
    return days > 0 ? tr("IndexPanel._challengeTxt.2", int(days)) : tr("IndexPanel._challengeTxt.soon");
}

void KingWarHub::showShop() {
    if (!Data->role->kingwar_open) return showKnightWarPanel();
    main->showIndexPanel();
    Tip->show(tr("IndexPanel.KnightWarShopPanel.Tip.1"));
}
