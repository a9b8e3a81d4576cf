// The player's land in the world war: the panel's rows, and how it is opened.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/territory/Wow3RolePanel.h"

void WorldArmyHub::showWow3RolePanel() { wow3RolePanel.show(); }

void WorldArmyHub::territoryPanels(PanelList& all) {
    auto open = [this] { showWow3RolePanel(); };
    all.add("Wow3RolePanel", open).after(2);
    all.add("Wow3RolePanel.fields", open).after(1).press("tabBtn2");
    all.add("Wow3RolePanel.fortresses", open).after(1).press("tabBtn3");
    auto won = [this] { // the player has a new field since the last visit
        Process::current().preferences().set(Data->role->key("fields"), "435|841");
        showWow3RolePanel();
    };
    all.add("Wow3RolePanel.won", won).after(1.45f);
    for (auto* name : {"Wow3RolePanel.new", "Wow3RolePanel.odd"})
        all.add(name, open).after(3);
}
