// The alliances' part of WorldSocietyHub.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/Wow3UnionApplyPanel.h"
#include "worldwar/society/alliance/Wow3UnionPanel.h"

void WorldSocietyHub::showWow3UnionPanel(const std::string& id) {
    if (id.empty()) return void(wow3UnionPanel.show());
    wow3OtherUnionPanel.close(); // it may still show another alliance
    wow3OtherUnionPanel.load().look(id);
    wow3OtherUnionPanel.showOver();
}

void WorldSocietyHub::showWow3UnionApplyPanel() { wow3UnionApplyPanel.show(); }

void WorldSocietyHub::belongTo(const std::string& alliance) {
    Data->role->alliance_id = alliance;
    auto& society = Data->of<WorldWarSocietyData>();
    if (std::exchange(society.membersOf, alliance) != alliance) { // the map shows the members' faces, too
        society.allianceMemberList.clear();
        auto lost = [] { Data->of<WorldWarSocietyData>().membersOf.clear(); }; // the next visit to the map asks again
        if (!alliance.empty()) Socket->Send(CMD.WorldWar_getMemberList, {this, lost});
    }
    auto& world = Data->of<WorldWarData>();
    if (world.alliance_id.get() == alliance) return;
    world.alliance_id = alliance;
    if (auto* war = main->worldMap->worldWarPanel.get()) war->map->areas->askAnew(); // all land changes its colours
}

void WorldSocietyHub::onMembers(const Message& msg) {
    auto& society = Data->of<WorldWarSocietyData>();
    society.allianceMemberList = msg.as<std::vector<WorldWarSocietyData::AllianceMemberInfo>>("list");
    society.remember(society.allianceMemberList);
}

void WorldSocietyHub::onAgree(const Message& msg) { // an alliance has taken the player in
    const std::string id = msg.data()["id"].text();
    auto& known = Data->of<WorldWarSocietyData>().allianceList;
    auto one = std::ranges::find(known, id, &WorldWarSocietyData::AllianceCheckInfo::id);
    belongTo(id);
    main->worldMap->news.alliance.update(1);
    announce(one == known.end() ? tr("WorldSocietyHub.joined") : tr("WorldSocietyHub.joined.name", plain(one->name)));
}

void WorldSocietyHub::alliancePanels(PanelList& all) {
    auto own = [this] { showWow3UnionPanel(); };
    all.add("Wow3UnionPanel", own).after(2);
    all.add("Wow3UnionPanel.level", own).after(2.6f);
    all.add("Wow3UnionPanel.info", own).after(2).press("infoBtn");
    all.add("Wow3UnionPanel.members", own).after(1).press("memberBtn");
    auto manage = [this](bool transfer) {
        showWow3UnionPanel();
        auto choose = [this, transfer] {
            if (!wow3UnionPanel.loaded()) return;
            auto& members = *wow3UnionPanel->memberPanel;
            members.setActive(true);
            members.manage({.uid = "101544", .role_name = "不睡觉的猫", .mod = "qila", .pos = 2});
            if (transfer) members.editPanel->transferPanel->setActive(true);
        };
        process().after(.6f, {this, choose});
    };
    all.add("Wow3UnionEditPanel", [manage] { manage(false); }).after(1.4f);
    all.add("Wow3UnionTransferPanel", [manage] { manage(true); }).after(1.4f);
    all.add("Wow3UnionPanel.cities", own).after(1).press("cityBtn");
    auto empire = [this] {
        showWow3UnionPanel();
        wow3UnionPanel->occupyPanel->setActive(true);
    };
    all.add("Wow3UnionPanel.empire", empire).after(1.5f);
    all.add("Wow3UnionPanel.applicants", own).after(1).press("applyBtn");
    all.add("Wow3OtherUnionPanel", [this] { showWow3UnionPanel("w2"); }).after(2);
    auto apply = [this] { showWow3UnionApplyPanel(); };
    all.add("Wow3UnionApplyPanel", apply).after(1);
    all.add("Wow3UnionApplyPanel.crowded", apply).after(1.5f);
    all.add("Wow3UnionApplyPanel.found", [this] {
        showWow3UnionApplyPanel();
        wow3UnionApplyPanel->buildPanel->inputTxt->set("灯下故人");
        wow3UnionApplyPanel->buildPanel->setActive(true);
    });
}
