#include "knights/home/KnightHomeHub.h"
#include "core/panels/PanelList.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightAddPanel.h"
#include "knights/home/KnightFormationPanel.h"
#include "knights/home/KnightHomePanel.h"
#include "knights/home/KnightInvitePanel.h"
#include "knights/home/KnightRankPanel.h"
#include "knights/home/WorldWarMarriagePanel.h"

void KnightHomeHub::prepare() {
    process().picture().prepare(
        {{"homeRoom", {640, 0}}, {"doorstep", {640, 0}}, {"doorOpen", {480, 260}}, {"bannerHall", {640, 0}}});
}

void KnightHomeHub::showKnightHomePanel() { knightHomePanel.showOver(); }
void KnightHomeHub::showKnightAddPanel() { knightAddPanel.showOver(); }
void KnightHomeHub::showKnightInvitePanel() { knightInvitePanel.showOver(); }
void KnightHomeHub::showKnightRankPanel() { knightRankPanel.showOver(); }
void KnightHomeHub::showKnightFormationPanel() { knightFormationPanel.showOver(); }

void KnightHomeHub::panels(PanelList& all) {
    all.add("KnightHomePanel", [this] { showKnightHomePanel(); });
    all.add("KnightAddPanel", [this] {
        main->knights->showKnightPanel();
        showKnightAddPanel();
    });
    all.add("KnightInvitePanel", [this] { showKnightInvitePanel(); });
    all.add("KnightRankPanel", [this] { showKnightRankPanel(); });
    all.add("KnightFormationPanel", [this] {
        showKnightRankPanel();
        knightRankPanel->look("9002");
    });
    all.add("KnightPanel.marriage", [] { main->knights->showKnightPanel(); }).press("tabBtn3").after(1.2f);
    all.made<WorldWarMarryPanel>("WorldWarMarryPanel");
    all.made<WorldWarBuyringPanel>("WorldWarBuyringPanel");
    all.made<WeddingPanel>("WeddingPanel",
           [](auto& panel) {
               panel.show({.role_name1 = "小满",
                   .mod1 = "ailin",
                   .quality1 = 4,
                   .role_name2 = "夜航船",
                   .mod2 = "cangqiongsaifu",
                   .quality2 = 7});
           })
        .after(4);
}
