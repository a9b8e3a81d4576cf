#include "hub/windows/SettingLeaguePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "data/Prices.h"
#include "data/records/Factions.h"
#include "hub/IndexMain.h"
#include "hub/session/SessionHub.h"

void SettingLeaguePanel::onCreate() {
    for (auto& b : orangeBtn)
        b->onClick = {this, [this, faction = b->node().number] { choose(faction); }};
}

static FreeOrPrice newFaction() {
    return {.free = Services::Data->role->league_change < 1, .price = priceOf("change_league_req")};
}

void SettingLeaguePanel::show() {
    auto& role = *Data->role;
    setActive(true);
    for (int id = 1; id <= 3; ++id) {
        size_t i = size_t(id) - 1;
        auto* faction = Cache->LeagueInfoList[id];
        leagueSp[i].set("icon" + std::to_string(id));
        leagueNameTxt[i].set(faction ? faction->name : "");
        leagueTxt[i].set("");
        showIf(id != role.league_id, &leagueSp[i], &leagueNameTxt[i], &leagueTxt[i], &orangeBtn[i]);
    }
    freeTxt->setActive(newFaction().free > 0);
    reqTxt->setActive(newFaction().free == 0);
    reqTxt->set(tr("SettingLeaguePanel.reqTxt", newFaction().price));
    Socket->Send(CMD.League_changeinfo);
}

void SettingLeaguePanel::OnInfo(const Message& msg) {
    for (int id = 1; id <= 3; ++id)
        if (Json value = msg.data()["list"][std::to_string(id)])
            leagueTxt[size_t(id) - 1].set(tr("SettingLeaguePanel.leagueTxt", value.text()));
}

void SettingLeaguePanel::choose(int faction) {
    Handler<> ask{this, [this, faction] {
                      Socket->Ask(CMD.League_change, {{"id", faction}}, {this, &SettingLeaguePanel::OnChangeLeague});
                  }};
    newFaction().take(DiamondsTip::RoleChangeLeague, "SettingLeaguePanel.orangeBtn.DiamondsDialog", ask);
}

void SettingLeaguePanel::OnChangeLeague(const Message& msg) {
    Data->role->league_id = msg.data()["id"].number();
    main->session->tellEnd("DialogDefaultTitle", tr("SettingLeaguePanel.OnChangeLeague.Dialog"),
        {main->session, &SessionHub::signOut});
}
