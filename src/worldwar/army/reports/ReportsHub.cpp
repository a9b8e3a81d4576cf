// Reports and sieges of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/reports/Wow3ReportPanel.h"
#include "worldwar/army/reports/Wow3ReportResultPanel.h"
#include "worldwar/army/reports/Wow3SiegeAnimationPanel.h"
#include "worldwar/map/WorldMapHub.h"

void WorldArmyHub::join(HubRows& hub) {
    hub.land(Fight::Guest, [this] { // a fight that was opened from its report
        return wow3ReportResultPanel.loaded() ? wow3ReportResultPanel->landscape() : "";
    });
}

void WorldArmyHub::showWow3ReportPanel() { wow3ReportPanel.show().showAll(); }

void WorldArmyHub::showWow3ReportDetail(int id) {
    auto told = [this](const Message& msg) { openReport(msg, Wow3ReportResultPanel::Guest); };
    Socket->AskNewest(CMD.WorldWar_viewReport, {{"id", id}}, main->ifStaying({this, told}));
}

void WorldArmyHub::lookWow3Report(int id, int win) {
    ReportField::prepare(process(), win);
    auto told = [this](const Message& msg) { openReport(msg, Wow3ReportResultPanel::Own); };
    Socket->AskNewest(CMD.WorldWar_getReportInfo, {{"id", id}}, main->ifStaying({this, told}));
}

void WorldArmyHub::lookReportOf(WorldPos tile) {
    auto told = [this, tile](const Message& msg) {
        const auto all = msg.as<std::vector<WorldWarArmyData::ReportInfo>>("list");
        auto report = std::ranges::find_if(all, [&](auto& one) { return one.x == tile.x && one.y == tile.y; });
        if (report == all.end()) return showWow3ReportPanel(); // others have won the tile
        if (report == all.begin()) main->worldMap->tellReport(false);
        lookWow3Report(report->id, report->win);
    };
    Socket->AskNewest(CMD.WorldWar_getReportList, {}, main->ifStaying({this, told}));
}

void WorldArmyHub::openReport(const Message& msg, int reader) {
    const auto report = msg.as<WorldWarArmyData::ReportDetail>();
    auto open = [this, reader, report] {
        wow3ReportResultPanel.showOver().show(report, Wow3ReportResultPanel::Reader(reader));
    };
    ReportField::prepare(process(), report.list.empty() ? ReportField::untold : report.list.back().win, {this, open});
}

void WorldArmyHub::showWow3SiegeAnimationPanel(int siege) {
    Wow3SiegeAnimationPanel::prepare(process(), {this, [this, siege] { wow3SiegeAnimationPanel.load().show(siege); }});
}

void WorldArmyHub::reportPanels(PanelList& all) {
    all.add("Wow3ReportPanel", [this] { showWow3ReportPanel(); }).after(1.5f);
    auto report = [&](const char* name, int id) {
        all.add(std::string("Wow3ReportResultPanel") + name,
               [this, id] {
                   showWow3ReportPanel();
                   lookWow3Report(id, 0);
               })
            .after(2.5f);
    };
    report("", 1);
    report(".lost", 2);
    report(".tied", 3);
    report(".defended", 4);
    report(".none", 5);
    all.add("Wow3ReportResultPanel.link", [this] { showWow3ReportDetail(901); }).after(2.5f);
    all.add("Wow3SiegeAnimationPanel", [this] { showWow3SiegeAnimationPanel(1); }).after(2.2f);
    all.add("Wow3SiegeAnimationPanel.pass", [this] { showWow3SiegeAnimationPanel(2); }).after(2.2f);
}
