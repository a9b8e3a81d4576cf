#include "factions/FactionsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"

bool FactionsHub::showOwn() { // who is in none chooses first
    if (Data->role->league_id) {
        showLeaguePanel(0);
        return true;
    }
    showLeagueSelectPanel();
    return false;
}

void FactionsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> own{this, [this] {
                      if (!showOwn()) Tip->show(tr("IndexPanel.showPanelByMenu.LeagueTip"));
                  }};
    hub.menu({
        .name = "LeaguePanel",
        .button = "leagueBtn",
        .open = {this, [this] { showOwn(); }},
        .link = own,
        .waits = {role.league_gift, role.league_boss, role.league_donate, role.league_pray},
        .guide = {12001, 119001},
    });
    // Pages of the same panel, which is to turn to them
    for (auto* page : {"WelfarePanel", "HunterPanel", "GodnessPanel"})
        hub.menu({.name = page, .link = own});
}
