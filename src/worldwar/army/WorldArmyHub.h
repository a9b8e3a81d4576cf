// The armies of the world war: the main city in which they stand, their marches, fortresses and reports; and the maps
// of its countries.
#pragma once
#include "hub/HubPart.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/WorldWarData.h"

class Wow3BattlePanel;
class Wow3BornPanel;
class Wow3FortPanel;
class Wow3FortressPanel;
class Wow3MainPanel;
class Wow3MapPanel;
class Wow3RecruitAccPanel;
class Wow3RecruitPanel;
class Wow3ReportPanel;
class Wow3ReportResultPanel;
class Wow3RolePanel;
class Wow3SiegeAnimationPanel;
struct wow_personal_building_info;

class WorldArmyHub : public HubPart {
public:
    PanelSlot<Wow3MainPanel> wow3MainPanel{this,
        {.name = "Wow3MainPanel", .backTo = "WorldWarPanel", .bars = {.res = true}}};
    PanelSlot<Wow3RecruitPanel> wow3RecruitPanel{this, {.name = "Wow3RecruitPanel"}};          // takes in soldiers
    PanelSlot<Wow3RecruitAccPanel> wow3RecruitAccPanel{this, {.name = "Wow3RecruitAccPanel"}}; // the same, at once
    PanelSlot<Wow3RolePanel> wow3RolePanel{this, {.name = "Wow3RolePanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3ReportPanel> wow3ReportPanel{this,
        {.name = "Wow3ReportPanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3ReportResultPanel> wow3ReportResultPanel{this,
        {.name = "Wow3ReportResultPanel"}}; // one of them as a whole
    PanelSlot<Wow3MapPanel> wow3MapPanel{this, {.name = "Wow3MapPanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3BornPanel> wow3BornPanel{this, {.name = "Wow3BornPanel"}};       // chooses a country
    PanelSlot<Wow3BattlePanel> wow3BattlePanel{this, {.name = "Wow3BattlePanel"}}; // sends a troop
    PanelSlot<Wow3FortPanel> wow3FortPanel{this, {.name = "Wow3FortPanel"}};
    PanelSlot<Wow3FortressPanel> wow3FortressPanel{this, {.name = "Wow3FortressPanel"}};
    PanelSlot<Wow3SiegeAnimationPanel> wow3SiegeAnimationPanel{this, {.name = "Wow3SiegeAnimationPanel"}};

    // The own city has two pages: its sciences, and its troops. From anywhere; who has no city chooses a country.
    void showWow3MainPanel() { skip2Wow3SciencePanel(1, 0); }
    void showWow3ArmyPanel(int troop = 1);
    void hideWow3MainPanel() { wow3MainPanel.leave(); }
    // The heroes of a troop take in soldiers. It stands in the city, or in the fortress that was told last if
    // that has a place. changed: the sheet has closed, and whoever shows the troop draws it anew.
    void showRecruitPanel(const WorldWarArmyData::NewTroopInfo& troop, Handler<> changed = {});
    // Those that are on their way come at once, from the reserve; for a troop in the city.
    void showRecruitAccPanel(const WorldWarArmyData::NewTroopInfo& troop, Handler<> changed = {});
    void skip2Wow3SciencePanel(int tab, int id); // 1 to 3; 0: none of its sciences is meant
    void showWow3RolePanel();
    void hideWow3RolePanel() { wow3RolePanel.leave(); }
    void showWow3ReportPanel();
    void showWow3ReportDetail(int id);    // also somebody else's, from a link
    void lookReportOf(WorldPos tile);     // the newest one from there
    void lookWow3Report(int id, int win); // one of the player's own, from their list
    void showWow3MapPanel();
    void showWow3BornPanel();
    // The tile, what grows there (null: nothing is known of it), and the kind of march as WorldWarMapMenu knows them
    void showWow3BattlePanel(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land, int march);
    void showWow3FortPanel();     // the one that was told last
    void showWow3FortressPanel(); // makes it higher
    void buildFortress(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land); // a new one
    void showWow3SiegeAnimationPanel(int siege); // 1 of a city, 2 of a pass
    void panels(PanelList& all) override;

private:
    void fortressPanels(PanelList& all);
    void reportPanels(PanelList& all);
    void soldierPanels(PanelList& all);
    void territoryPanels(PanelList& all);
    void onWorldInfo(const Message& msg);
    void openReport(const Message& msg, int reader);
    void enterCity(Handler<> page);
    void openCity() { std::exchange(wanted_, {})(); }
    Handler<> wanted_; // page of the city, as soon as the map knows where it is
    Replies replies{this, {{CMD.WorldWar_getinfo, {this, &WorldArmyHub::onWorldInfo}, Replies::Alive}}};
};
