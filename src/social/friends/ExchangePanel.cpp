#include "social/friends/ExchangePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include "social/friends/FriendTables.h"
#include "social/friends/FriendsHub.h"

void ExchangePanel::onCreate() {
    keeper->show("maerta");
    returnBtn->onClick = {this, &ExchangePanel::leave};
    show();
}

void ExchangePanel::leave() {
    main->friends->hideExchangePanel();
    main->friends->showFriendFightPanel();
}

void ExchangePanel::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.friendship, friendshipTxt, AtOnce);
    bind(role.courage_medal, courageTxt, AtOnce);
    bind(role.champion_medal, championTxt, AtOnce);
}

void ExchangePanel::show() {
    std::vector<Exchange> offers;
    for (auto& row : Cache->of<FriendTables>().FriendshipExchangeList)
        offers.push_back({
            .goods = row.target,
            .price = row.source,
            .take = {CMD.FriendWar_exchange, {{"id", row.id}}},
            .way = {this, &ExchangePanel::leave},
        });
    scroll->fill(offers);
}
