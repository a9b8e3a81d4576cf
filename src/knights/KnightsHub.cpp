#include "knights/KnightsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "knights/KnightApplyPanel.h"
#include "knights/KnightPanel.h"

void KnightsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu({
        .name = "KnightPanel",
        .button = "leagueWarBtn",
        .open = {this, &KnightsHub::openOwn},
        .link = {this, &KnightsHub::showOwn},
        .waits = {role.union_invite, role.union_apply, role.union_home, role.union_race},
        .count =
            [&role] {
                bool own = !role.union_id.get().empty();
                return own ? role.union_apply == 1 || role.union_home == 1 || role.union_race == 1
                           : role.union_invite == 1;
            },
    });
}

void KnightsHub::showKnightPanel() { knightPanel.show(); }
void KnightsHub::showKnightApplyPanel() { knightApplyPanel.show(); }

void KnightsHub::showOwn() { Data->role->union_id->empty() ? showKnightApplyPanel() : showKnightPanel(); }

void KnightsHub::openOwn() {
    Socket->Ask(CMD.Union_getinfo, {}, main->ifStaying({this, [this](const Message&) { showOwn(); }}));
    if (!Data->role->union_id->empty()) // paints the hall until the answer comes
        process().picture().prepare(
            {{"orderHall", {640, 622}}, {"orderBanner", {176, 244}}, {"orderTable", {690, 100}}});
}

void KnightsHub::know() {
    if (Data->of<KnightData>().id.get() != Data->role->union_id.get()) Socket->Send(CMD.Union_getinfo);
}

void KnightsHub::joined(const std::string& id) {
    Data->role->union_id = id;
    hideKnightApplyPanel();
    showKnightPanel();
    knightPanel->welcome();
}

void KnightsHub::left() {
    Data->role->union_id = "";
    auto& order = Data->of<KnightData>();
    order.id = order.name = "";
    hideKnightPanel();
}

void KnightsHub::onUnionGetInfo(const Message& msg) {
    auto& order = Data->of<KnightData>();
    const bool belonged = !Data->role->union_id->empty();
    order.initData(msg.data());
    order.initKnitData();
    Data->role->union_id = order.id;
    if (!order.id->empty()) return;
    if (belonged) Tip->show(tr("KnightsHub.expelled")); // the leader has expelled the player
    if (!knightPanel.visible()) return;
    left();
    showKnightApplyPanel();
}

void KnightsHub::onUnionBeinvite(const Message&) { Data->role->union_invite.update(1); }

void KnightsHub::onUnionNotifyInfo(const Message&) { // somebody has applied
    Data->role->union_apply.update(1);
    Socket->Send(CMD.UnionRace_getinfo);
}

void KnightsHub::accepted(const std::string& id) {
    if (knightApplyPanel.visible()) return joined(id);
    Data->role->union_id = id;
    know();
    auto& panel = *main->town->indexPanel.get();
    panel.leagueWarTipSign->show(1, panel.leagueWarBtn->enabled);
}

void KnightsHub::onUnionPass(const Message& msg) { accepted(msg.data()["id"].text()); }

void KnightsHub::panels(PanelList& all) {
    auto own = [this] { showKnightPanel(); };
    auto apply = [this] { showKnightApplyPanel(); };
    all.add("KnightPanel", own).after(2);
    all.add("KnightPanel.welcome", [this] { joined(Data->role->union_id); }).after(1.1f);
    all.add("KnightPanel.order", own).press("tabBtn1").after(1.2f);
    all.add("KnightEditPanel", [this] {
        showKnightPanel();
        knightPanel->editPanel->setActive(true);
    });
    all.add("KnightTipPanel", [this] {
        showKnightPanel();
        knightPanel->tipPanel->show({.uid = "101544", .role_name = "不睡觉的猫", .mod = "qila", .quality = 3});
    });
    all.add("KnightLeaderTipPanel", [this] {
        showKnightPanel();
        knightPanel->leaderTipPanel->show("101544");
    });
    all.add("KnightApplyPanel", apply);
    all.add("KnightCreatePanel", [this] {
        showKnightApplyPanel();
        knightApplyPanel->createPanel->setActive(true);
    });
}
