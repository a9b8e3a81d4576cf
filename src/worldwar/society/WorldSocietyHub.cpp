#include "worldwar/society/WorldSocietyHub.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"

void WorldSocietyHub::join(HubRows& hub) {
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) {
                                                      main->worldMap->showWorldWarPanel();
                                                      showWow3ChatPanel();
                                                  }}});
}

void WorldSocietyHub::panels(PanelList& all) {
    alliancePanels(all);
    talkPanels(all);
    postPanels(all);
    newsPanels(all);
}
void WorldSocietyHub::showTargetDone(int id) {
    auto* target = Cache->WowMissonList[id];
    main->town->indexPanel->showBanner(target ? tr("IndexPanel.targetTxt", target->title) : "");
}
// --- talk ---

void WorldSocietyHub::showWow3ChatPanel(const std::string& text) {
    wow3ChatPanel.showOver();
    if (!text.empty()) wow3ChatPanel->write(text);
}
void WorldSocietyHub::showWow3InformationPanel(const std::string& uid, int type) {
    wow3InformationPanel.showOver().show(uid, type);
}
void WorldSocietyHub::showWow3FirendPanel() { wow3FirendPanel.showOver().show(); }
static void talkPanels(PanelList& all, WorldSocietyHub& society) {
    all.add("Wow3ChatPanel", [&] { society.showWow3ChatPanel(); });
    all.add("Wow3ChatPanel.country", [&] { society.showWow3ChatPanel(); }).press("tabBtn2");
    all.add("Wow3ChatPanel.alliance", [&] { society.showWow3ChatPanel(); }).press("tabBtn3");
    auto card = [&](const std::string& name, const char* uid, int type = 1) {
        auto open = [&society, uid, type] {
            Services::main->worldMap->showWorldWarPanel(); // which tells whose friends they are
            society.showWow3InformationPanel(uid, type);
        };
        all.add(name, open).after(2);
    };
    card("Wow3InformationPanel", "105230");
    card("Wow3InformationPanel.ally", "105344");
    card("Wow3InformationPanel.contact", "101902", 2);
    auto strange = [&society] {
        society.showWow3InformationPanel("1");
        constexpr const char* who =
            R"({"role_name": "[b]云上邮差的信差", "alliance": "最长的同盟名", "city": "77", "power": 2000000000,
            "text": "风大的时候，先把灯笼收进屋里再说话", "mod": "ailin"})";
        Services::Socket->receive({std::string(Services::CMD.WorldWar_role), {{"data", boost::json::parse(who)}}});
    };
    all.add("Wow3InformationPanel.strange", strange);
    all.add("Wow3FirendPanel", [&] { society.showWow3FirendPanel(); }).press("list/#1/checkBoxBtn");
    auto nobody = [&society] {
        society.showWow3FirendPanel();
        Services::Socket->receive({std::string(Services::CMD.WorldWar_getContactList), {{"data", JsonObject()}}});
    };
    all.add("Wow3FirendPanel.nobody", nobody);
    all.add("Wow3FirendPanel.blocked", [&] { society.showWow3FirendPanel(); }).press("tabBtn2");
}
void WorldSocietyHub::panels(PanelList& all) { talkPanels(all, *this); }
