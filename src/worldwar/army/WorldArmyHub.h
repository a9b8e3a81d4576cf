// The armies of the world war: the main city in which they stand, their marches, fortresses and reports; and the maps
// of its countries.
#pragma once
#include "hub/HubPart.h"
#include "worldwar/map/WorldWarData.h"

struct wow_personal_building_info;

class WorldArmyHub : public HubPart {
public:
    PanelSlot<> wow3MainPanel{this, {.name = "Wow3MainPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3RolePanel{this, {.name = "Wow3RolePanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3ReportPanel{this, {.name = "Wow3ReportPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3MapPanel{this, {.name = "Wow3MapPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3BornPanel{this, {.name = "Wow3BornPanel"}};     // chooses a country
    PanelSlot<> wow3BattlePanel{this, {.name = "Wow3BattlePanel"}}; // sends a troop
    PanelSlot<> wow3FortPanel{this, {.name = "Wow3FortPanel"}};
    PanelSlot<> wow3FortressPanel{this, {.name = "Wow3FortressPanel"}}; // builds one, or makes it higher
    PanelSlot<> wow3SiegeAnimationPanel{this, {.name = "Wow3SiegeAnimationPanel"}};

    void showWow3ArmyPanel() { wow3MainPanel.show(); }
    void showWow3MainPanel() { wow3MainPanel.show(); }
    void hideWow3MainPanel() { wow3MainPanel.close(); }
    void skip2Wow3SciencePanel(int /*tab*/, int /*id*/) { wow3MainPanel.show(); } // research is a page of the city
    void showWow3RolePanel() { wow3RolePanel.show(); }
    void showWow3ReportPanel() { wow3ReportPanel.show(); }
    void showWow3MapPanel() { wow3MapPanel.show(); }
    void showWow3BornPanel() { wow3BornPanel.show(); }
    // The tile, what grows there (null: nothing is known of it), and the kind of march as WorldWarMapMenu knows them
    void showWow3BattlePanel(const WorldWarData::TileInfo&, const wow_personal_building_info*, int /*march*/) {
        wow3BattlePanel.showOver();
    }
    void showWow3FortPanel() { wow3FortPanel.showOver(); } // Data->worldWarArmy->fort
    void buildFortress(const WorldWarData::TileInfo&, const wow_personal_building_info*) {
        wow3FortressPanel.showOver();
    }
    void showWow3SiegeAnimationPanel(int /*siege*/) { wow3SiegeAnimationPanel.showOver(); } // 1 it begins, 2 it is won
};
