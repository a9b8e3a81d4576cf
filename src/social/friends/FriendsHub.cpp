#include "social/friends/FriendsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"

void FriendsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> friends{this, [this] {
                          Data->role->fnotify = Data->role->fbless = 0;
                          showFirendPanel();
                      }};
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
    hub.menu({
        .name = "FirendFightPanel",
        .button = "firendFightBtn",
        .open = friendly,
        .link = friendly,
        .waits = {role.friendwar},
        .guide = {21002},
    });
}

void FriendsHub::onFirendNew(const Message&) { Data->role->fnotify.update(1); }
