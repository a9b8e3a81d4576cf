#include "factions/FactionsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "factions/LeaguePanel.h"
#include "factions/LeagueSelectPanel.h"
#include "hub/HubRows.h"
#include "pieces/Faction.h"

// All windows of a faction have its colour and crest and show a figure in its clothes.
static std::shared_ptr<const Home> homeOf(int faction) {
    constexpr int hues[] = {152, 4, 218};
    const int id = Faction::orFirst(faction);
    return std::make_shared<Home>(Home{hues[id - 1], "icon" + std::to_string(id), std::string(Faction::somebody(id))});
}

void FactionsHub::showLeaguePanel(int type) {
    leaguePanel.load();
    leaguePanel.node()->dress.home = homeOf(Data->role->league_id);
    leaguePanel.show().show(type);
}
void FactionsHub::showLeagueSelectPanel() { leagueSelectPanel.show(); }

bool FactionsHub::showOwn() { // false: the player has no faction, and the choice of one opens
    if (Data->role->league_id) {
        showLeaguePanel(0);
        return true;
    }
    showLeagueSelectPanel();
    return false;
}

void FactionsHub::showPage(LeaguePage page) {
    if (Data->role->league_id) leaguePanel.load().turnTo(page);
    if (!showOwn()) Tip->show(tr("IndexPanel.showPanelByMenu.LeagueTip"));
}

void FactionsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    auto page = [this](LeaguePage which) { return Handler<>{this, [this, which] { showPage(which); }}; };
    hub.menu({
        .name = "LeaguePanel",
        .button = "leagueBtn",
        .open = {this, [this] { showOwn(); }},
        .link = page(LeaguePage::None),
        .waits = {role.league_gift, {role.league_boss, "HunterPanel"}, {role.league_donate, "GodnessPanel"},
            {role.league_pray, "WelfarePanel"}},
        .guide = {12001, 119001},
    });
    hub.menu({.name = "WelfarePanel", .link = page(LeaguePage::Prayer)});
    hub.menu({.name = "HunterPanel", .link = page(LeaguePage::Hunt)});
    hub.menu({.name = "GodnessPanel", .link = page(LeaguePage::Goddesses)});
}

// Seconds until a page opened from the faction has come to rest.
static constexpr float opened = 1.7f;

void FactionsHub::panels(PanelList& all) {
    auto page = [this](LeaguePage which) { return [this, which] { showPage(which); }; };
    all.add("LeagueSelectPanel", [this] { showLeagueSelectPanel(); });
    all.add("LeagueSuccessPanel", [this] {
        showLeagueSelectPanel();
        if (auto* faction = Faction::row(1)) leagueSelectPanel->success->show(*faction);
    });
    all.add("LeaguePanel", [this] { showLeaguePanel(0); });
    all.add("LeaguePanel.members", [this] { showLeaguePanel(0); }).press("btn2");
    all.add("LeaguePanel.log", [this] { showLeaguePanel(0); }).press("btn3");
    all.add("LeagueHonorPanel", page(LeaguePage::Court));
    auto later = [this](LeaguePage door, auto open) { // opens a dialog once the server has sent the faction's state
        return [this, door, open] {
            showPage(door);
            if (leaguePanel.loaded()) process().after(1, {this, [this, open] { open(*leaguePanel->info); }});
        };
    };
    auto add = [&](const char* name, LeaguePage door, auto open, float rest = opened) {
        all.add(name, later(door, open)).after(rest);
    };
    add("LeagueEditPanel", LeaguePage::None, [](auto& info) { info.editPanel->show(); });
    add("LeagueHonorAwardPanel", LeaguePage::Court, [](auto& info) { info.honorPanel->awardPanel->show(); });
    add("LeagueSetPositionPanel", LeaguePage::Court, [](auto& info) { info.honorPanel->setPanel->show(); });
    add("FirendPrincessPanel", LeaguePage::Court, [](auto& info) {
        info.honorPanel->setPanel->show();
        info.honorPanel->setPanel->fiendPanel->show(1);
    });
    all.add("LeagueWelfarePanel", page(LeaguePage::Prayer));
    all.add("LeagueWelfarePanel.answered", page(LeaguePage::Prayer)).press("okBtn").after(.6f);
    all.add("LeagueHunterPanel", page(LeaguePage::Hunt));
    all.add("LeagueGodnessPanel", page(LeaguePage::Goddesses));
    all.add("LeagueGodnessPanel.grows", page(LeaguePage::Goddesses)).press("coinBtn1").after(1.2f);
    all.add("LeagueGodnessPanel.blossoms", page(LeaguePage::Goddesses)).press("girlBtn3");
    add(
        "LeagueHonorPanel.appointment", LeaguePage::Court,
        [](auto& info) { // the last entry, because the seat is taken afterwards
            LeagueSetPositionPanel& dialog = *info.honorPanel->setPanel;
            dialog.show();
            dialog.choose(1, {.uid = "101544", .role_name = "不睡觉的猫", .mod = "qila", .quality = 3});
            dialog.saveBtn->tap();
        },
        1.1f);
}
