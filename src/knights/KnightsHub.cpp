#include "knights/KnightsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void KnightsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu({
        .name = "KnightPanel",
        .button = "leagueWarBtn",
        .open = {this, [] { Socket->Ask(CMD.Union_getinfo); }}, // the answer opens the panel
        .link = {this, [this] { showOwn(!Data->role->union_id.get().empty()); }},
        .waits = {role.union_invite, role.union_apply, role.union_home, role.union_race},
        .count =
            [&role] {
                bool own = !role.union_id.get().empty();
                return own ? role.union_apply == 1 || role.union_home == 1 || role.union_race == 1
                           : role.union_invite == 1;
            },
    });
}

void KnightsHub::showOwn(bool member) { member ? showKnightPanel() : showKnightApplyPanel(); }

void KnightsHub::onUnionGetInfo(const Message& msg) { showOwn(!msg.data()["id"].text().empty()); }

void KnightsHub::onUnionBeinvite(const Message&) { Data->role->union_invite.update(1); }

void KnightsHub::onUnionNotifyInfo(const Message&) { // somebody applies
    Data->role->union_apply.update(1);
    Socket->Send(CMD.UnionRace_getinfo);
}

void KnightsHub::onUnionPass(const Message& msg) {
    Data->role->union_id = msg.data()["id"].text();
    auto& panel = *main->town->indexPanel.get();
    panel.leagueWarTipSign->show(1, panel.leagueWarBtn->enabled);
}
