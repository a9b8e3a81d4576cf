#include "kingwar/KingWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "kingwar/KingWarData.h"
#include "kingwar/KnightWarPanel.h"
#include "kingwar/tournament/KnightDuelPanel.h"

void KingWarHub::join(HubRows& hub) {
    hub.menu({
        .name = "KnightWarPanel",
        .button = "kingwarBtn",
        .open = {this, [this] { showKnightWarPanel(); }},
        .waits = {Data->role->kingwar},
        .opens = &Data->role->kingwar_open,
        .closed = [this] { return beforeKingWar(); },
    });
    hub.menu({.name = "KnightWarShopPanel", .link = {this, &KingWarHub::showShop}});
}

std::string KingWarHub::beforeKingWar() {
    if (!Data->role->kingwar_open) return "";
    float days = std::ceil(float(Data->role->kingwar_open - Data->role->now()) / GameDay::length);
    return days > 0 ? tr("IndexPanel._challengeTxt.2", int(days)) : tr("IndexPanel._challengeTxt.soon");
}

void KingWarHub::showShop() {
    if (!Data->role->kingwar_open) return showKnightWarPanel(KnightWarPanel::Shop);
    main->showIndexPanel();
    Tip->show(tr("IndexPanel.KnightWarShopPanel.Tip.1"));
}

void KingWarHub::showKnightDuelPanel() { knightDuelPanel.show(); }

void KingWarHub::showKnightWarPanel() { knightWarPanel.show(); }

void KingWarHub::showKnightWarPanel(int door) { knightWarPanel.show().turnTo(KnightWarPanel::Door(door)); }

void KingWarHub::panels(PanelList& all) {
    auto fair = [this] { showKnightDuelPanel(); };
    all.add("KnightDuelPanel", fair).after(2);
    all.add("KnightDuelPanel.fighters", fair).after(1.5f).press("changeBtn");
    all.add("KnightDuelPanel.rewards", fair).after(1.5f).press("boxBtn");

    auto at = [this](int door) { return [this, door] { showKnightWarPanel(door); }; };
    auto race = [this] { // opens the knock-out at any stage of the war
        showKnightWarPanel();
        knightWarPanel->showDuelPanel(KingWarData::AreaRace);
    };
    all.add("KnightWarPanel.signup", [this] { showKnightWarPanel(); });
    all.add("KnightWarPanel.left", [this] { showKnightWarPanel(); }).after(2.5f);
    all.add("KnightWarPanel.land", [this] {
        showKnightWarPanel();
        knightWarPanel->showLandPanel();
    });
    all.add("KnightWarPanel.race", race).press("KnightWarDuelPanel/leftPlayer2");
    all.add("KnightWarPanel.card", race)
        .press("KnightWarDuelPanel/leftPlayer2")
        .press("KnightWarDuelPanel/leftPlayer2/menu/atkBtn");
    all.add("KnightWarPanel.event", race).press("KnightWarDuelPanel/scrollView/#1/card");
    all.add("KnightWarPanel.places", race).press("KnightWarDuelPanel/rankRewardBtn");
    all.add("KnightWarPanel.log", race).press("KnightWarDuelPanel/emperorBtn");
    all.add("KnightWarPanel.crown", at(KnightWarPanel::Emperor));
    all.add("KnightWarPanel.rewards", at(KnightWarPanel::Rewards));
    all.add("KnightWarPanel.exchange", at(KnightWarPanel::Rewards)).press("KnightWarRewardPanel/exchangeBtn");
    all.add("KnightWarPanel.ranking", at(KnightWarPanel::Ranks)).after(3); // until the emperor is crowned
    all.add("KnightWarPanel.claim", at(KnightWarPanel::Ranks)).press("KnightWarRankPanel/occupyBtn");
    all.add("KnightWarPanel.order", at(KnightWarPanel::Ranks)).press("KnightWarRankPanel/scrollView/#1");
    all.add("KnightWarPanel.players", at(KnightWarPanel::Ranks)).press("KnightWarRankPanel/btn5");
    all.add("KnightWarPanel.shop", at(KnightWarPanel::Shop));
}
