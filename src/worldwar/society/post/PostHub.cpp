// Mail and rankings of the world war: their rows in the list of panels, and how they are opened.
#include "core/panels/PanelList.h"
#include "worldwar/older/Wow3CoordinateItem.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/post/Wow3EmailPanel.h"
#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "worldwar/society/post/Wow3RankingPanel.h"

void WorldSocietyHub::showWow3EmailPanel(int players, int alliance, int game) {
    wow3EmailPanel.show().show(players, alliance, game);
}

void WorldSocietyHub::showWow3EmailWritePanel(const std::string& name, const std::string& uid) {
    wow3EmailWritePanel.load().showServerInfo(name, uid, Wow3EmailWritePanel::Personal);
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::writeToAlliance() {
    wow3EmailWritePanel.load().showServerInfo("", "", Wow3EmailWritePanel::Alliance);
    wow3EmailWritePanel->contactBtn->setActive(false);
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::writeLetter() {
    wow3EmailWritePanel.load().showWrite();
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::showWow3RankingPanel() { wow3RankingPanel.show(); }

void WorldSocietyHub::postPanels(PanelList& all) {
    auto mail = [&](const char* name) -> PanelList::Row& {
        return all.add(name, [this] { showWow3EmailPanel(1, 1, 1); });
    };
    mail("Wow3EmailPanel");
    mail("Wow3EmailPanel.alliance").press("tabBtn2");
    mail("Wow3EmailPanel.game").press("tabBtn3");
    constexpr const char* first = "Wow3EmailPersonaltem/openBtn";
    mail("Wow3EmailPanel.thread").press(first);
    mail("Wow3EmailPanel.order").press("tabBtn2").press(first);
    mail("Wow3EmailPanel.gifts").press("tabBtn3").press(first);
    all.add("Wow3EmailPanel.nobody", [this] { showWow3EmailPanel(0, 0, 0); }).after(1.3f);
    auto alone = [this] {
        showWow3RankingPanel();
        wow3RankingPanel->tabBtn[1].tap();
    };
    all.add("Wow3RankingPanel.alone", alone).after(1.3f);
    auto writer = [&](const char* name, auto write) -> PanelList::Row& {
        return all.add(std::string("Wow3EmailWritePanel") + name, [this, write] {
            showWow3EmailPanel(0, 0, 0);
            write(*this);
        });
    };
    writer("", [](auto& society) { society.showWow3EmailWritePanel("月亮请假了", "101544"); });
    auto written = [](auto& society) {
        society.showWow3EmailWritePanel("月亮请假了", "101544");
        society.wow3EmailWritePanel->inputTxt->type("城墙修好了，灯也亮着。回来喝汤吧。");
    };
    writer(".written", written);
    writer(".flies", written).after(.95f).press("sendBtn");
    auto speech = [](auto& society) { // a notice of full length
        society.writeToAlliance();
        for (int i = 0; i < 12; ++i)
            society.wow3EmailWritePanel->inputTxt->type("今晚八点，我们一起去霜语关。带上灯，");
    };
    writer(".alliance", speech);
    writer(".contacts", [](auto& society) { society.writeLetter(); }).press("contactBtn");
    all.made<Wow3EmailWritePanel>("Wow3EmailWritePanel.fixed", [](auto& p) { p.show("月亮请假了", "101544", false); });
    all.made<Wow3CoordinateItem>("Wow3CoordinateItem", [](auto& row) { row.show(436, 838, 0, 0); });
    all.add("Wow3RankingPanel", [this] { showWow3RankingPanel(); });
    all.add("Wow3RankingPanel.alliances", [this] { showWow3RankingPanel(); }).press("tabBtn2");
}
