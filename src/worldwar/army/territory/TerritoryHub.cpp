// The own land of the world war: how it is opened.
#include "core/panels/PanelList.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/territory/Wow3RolePanel.h"

void WorldArmyHub::showWow3RolePanel() { wow3RolePanel.show(); }

void WorldArmyHub::territoryPanels(PanelList& all) {
    auto open = [this] { showWow3RolePanel(); };
    all.add("Wow3RolePanel", open).after(2);
    all.add("Wow3RolePanel.fields", open).after(1).press("tabBtn2");
    all.add("Wow3RolePanel.fortresses", open).after(1).press("tabBtn3");
}
