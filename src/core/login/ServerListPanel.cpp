#include "core/login/ServerListPanel.h"
#include "core/login/ServerSelectPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/RankBadge.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/GlobalTools.h"

static std::string today() { return GameDay::text(Services::Data->role->now(), "yyyy-MM-dd"); }

ServerMark::ServerMark(const ServerInfo& info) {
    std::string word;
    if (info.open == "1") word = tr("LoginMain.str1");
    if (info.open == "2") {
        icon = info.status == "2" ? "newmark" : info.status == "3" ? "hotmark" : "";
        if (info.date == today())
            word = tr("LoginMain.str2");
        else if (info.status == "1" || info.status == "2" || info.status == "3")
            word = tr("LoginMain.str" + std::to_string(info.status[0] - '0' + 2));
    }
    if (info.open == "3") icon = "maintainmark";
    if (info.open == "4") word = "[FFFF00]❤[-]";
    name = "[FFE818]" + plain(info.title) + "[-] " + word;
}

void ServerListItem::show(const ServerInfo& info, ServerSelectPanel* serverSelect) {
    ServerMark mark(info);
    stateIcon->set(mark.icon);
    shortTxt->set(plain(info.short_));
    nameTxt->set(mark.name);
    lightRow(node(), info.id == serverSelect->nowInfo.id);
    self->onClick = Handler<>(this, [info, serverSelect] {
        if (info.open == "3" && !GlobalTools::current().VIP) return ServerSelectPanel::explain(info);
        serverSelect->showServerInfo(info);
    });
}

void ServerListPanel::onCreate() { closeBtn->onClick = {this, &ServerListPanel::close}; }

void ServerListPanel::show() {
    setActive(true);
    auto& servers = Data->of<ServerLists>();
    selfList->fill(servers.own, serverSelect.get());
    allList->fill(servers.all, serverSelect.get());
    bool any = !servers.own.empty(); // a new player has none
    recentloginTxt->setActive(any);
    selfList->setActive(any);
}

void ServerListPanel::renew() {
    auto& servers = Data->of<ServerLists>();
    selfList->update(servers.own, serverSelect.get());
    allList->update(servers.all, serverSelect.get());
}

void ServerListPanel::close() {
    setActive(false);
    serverSelect->setActive(true);
}
