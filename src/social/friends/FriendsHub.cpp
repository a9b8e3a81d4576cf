#include "social/friends/FriendsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/HubRows.h"
#include "social/friends/CityPanel.h"
#include "social/friends/ExchangePanel.h"
#include "social/friends/FirendPanel.h"
#include "social/friends/FriendFightPanel.h"

void FriendsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> friends{this, &FriendsHub::showFirendPanel};
    Handler<> friendly{this, &FriendsHub::showFriendFightPanel};
    for (auto fight : {Fight::Friendship, Fight::Friendship2})
        hub.route(fight, friendly);
    hub.menu({
        .name = "FirendPanel",
        .button = "firendsBtn",
        .open = friends,
        .link = friends,
        .waits = {role.fnotify, role.fbless},
    });
    hub.menu({.button = "cityBtn", .open = {this, &FriendsHub::showCityPanel}});
    hub.menu({
        .name = "FirendFightPanel",
        .button = "firendFightBtn",
        .open = friendly,
        .link = friendly,
        .waits = {role.friendwar},
        .guide = {21002},
    });
}

void FriendsHub::onNotify(const Message&) { Data->role->fnotify.update(1); }
void FriendsHub::onBless(const Message&) { Data->role->fbless.update(1); }

void FriendsHub::showFirendPanel() { firendPanel.show(); }
void FriendsHub::showCityPanel() { cityPanel.show(); }
void FriendsHub::showFriendFightPanel() { friendFightPanel.show(); }

void FriendsHub::showExchangePanel() {
    exchangePanel.show();
    hideFriendFightPanel();
}

void FriendsHub::panels(PanelList& all) {
    all.add("FirendPanel", [this] { showFirendPanel(); });
    all.add("FirendPanel.blessings", [this] { showFirendPanel(); }).press("blessBtn");
    auto open = [this](Field<Button> FirendPanel::* button) {
        return [this, button] {
            showFirendPanel();
            (firendPanel.get()->*button)->tap();
        };
    };
    all.add("FirendAddPanel", open(&FirendPanel::addBtn));
    all.add("FirendAgreePanel", open(&FirendPanel::inviteBtn));
    all.add("FirendDelPanel", open(&FirendPanel::delBtn));
    all.add("FirendBlackPanel", open(&FirendPanel::blackBtn));
    all.add("CityPanel", [this] { showCityPanel(); });
    all.add("FriendFightPanel", [this] { showFriendFightPanel(); });
    all.add("ExchangePanel", [this] { showExchangePanel(); });
}
