// Soldiers for the heroes of the world war: their sheets' rows in the list of panels, and how they are opened.
#include "core/panels/PanelList.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/soldiers/Wow3RecruitAccPanel.h"
#include "worldwar/army/soldiers/Wow3RecruitPanel.h"

void WorldArmyHub::showRecruitPanel(int troop, Handler<> changed) {
    wow3RecruitPanel.load().show(troop, std::move(changed));
    wow3RecruitPanel.showOver();
}

void WorldArmyHub::showRecruitAccPanel(int troop, Handler<> changed) {
    wow3RecruitAccPanel.load().show(troop, std::move(changed));
    wow3RecruitAccPanel.showOver();
}

void WorldArmyHub::soldierPanels(PanelList& all) {
    using Sheet = void (WorldArmyHub::*)(int troop, Handler<>);
    auto sheet = [&](const char* name, int troop, Sheet show) {
        auto open = [this, troop, show] { // once the server has told the city's troops
            showWow3ArmyPanel(troop);
            auto look = [this, troop, show] {
                if (troopOf(troop)) (this->*show)(troop, {});
            };
            process().after(2, {this, look});
        };
        all.add(name, open).after(4);
    };
    sheet("Wow3RecruitPanel", 2, &WorldArmyHub::showRecruitPanel);
    sheet("Wow3RecruitPanel.open", 3, &WorldArmyHub::showRecruitPanel);
    sheet("Wow3RecruitAccPanel", 2, &WorldArmyHub::showRecruitAccPanel);
}
