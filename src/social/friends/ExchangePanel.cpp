#include "social/friends/ExchangePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "social/friends/FriendTables.h"
#include "social/friends/FriendsHub.h"

void ExchangeScrollItem::onCreate() {
    okBtn->onClick = {this, [this] { Socket->AskInTurn(CMD.FriendWar_exchange, {{"id", id_}}); }};
}

void ExchangeScrollItem::show(const friendship_exchange& offer) {
    id_ = offer.id;
    if (auto item = ResInfo::str2item(offer.target)) {
        box->show(*item);
        nameTxt->set(ItemConstants::getColorNameByQuality(*item));
    }
    auto costs = ResInfo::str2list(offer.source);
    prizeTxt1->show(costs.empty() ? ResInfo() : costs[0]);
    prizeTxt2->setActive(costs.size() > 1);
    if (costs.size() > 1) prizeTxt2->show(costs[1]);
}

void ExchangePanel::onCreate() {
    keeper->show("maerta");
    returnBtn->onClick = {this, [] {
                              main->friends->hideExchangePanel();
                              main->friends->showFriendFightPanel();
                          }};
}

void ExchangePanel::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.friendship, friendshipTxt, AtOnce);
    bind(role.courage_medal, courageTxt, AtOnce);
    bind(role.champion_medal, championTxt, AtOnce);
    for (auto* amount : {&role.friendship, &role.courage_medal, &role.champion_medal})
        bind(*amount, {this, [this](const int&) { show(); }});
    show();
}

void ExchangePanel::show() { scroll->update(Cache->of<FriendTables>().FriendshipExchangeList); }
