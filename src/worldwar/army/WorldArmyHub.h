// The armies of the world war: the main city in which they stand, their marches, fortresses and reports; and the maps
// of its countries.
#pragma once
#include "core/session/told.h"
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
enum class March;

class WorldArmyHub : public HubPart {
public:
    PanelSlot<Wow3MainPanel> wow3MainPanel{this,
        {.name = "Wow3MainPanel", .backTo = "WorldWarPanel", .bars = {.res = true}}};
    PanelSlot<Wow3RecruitPanel> wow3RecruitPanel{this, {.name = "Wow3RecruitPanel"}};          // soldiers for a troop
    PanelSlot<Wow3RecruitAccPanel> wow3RecruitAccPanel{this, {.name = "Wow3RecruitAccPanel"}}; // the same, at once
    PanelSlot<Wow3RolePanel> wow3RolePanel{this,
        {.name = "Wow3RolePanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3ReportPanel> wow3ReportPanel{this,
        {.name = "Wow3ReportPanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3ReportResultPanel> wow3ReportResultPanel{this, {.name = "Wow3ReportResultPanel"}}; // a single report
    PanelSlot<Wow3MapPanel> wow3MapPanel{this, {.name = "Wow3MapPanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3BornPanel> wow3BornPanel{this, {.name = "Wow3BornPanel"}};       // a country is chosen
    PanelSlot<Wow3BattlePanel> wow3BattlePanel{this, {.name = "Wow3BattlePanel"}}; // a troop is sent
    PanelSlot<Wow3FortPanel> wow3FortPanel{this, {.name = "Wow3FortPanel"}};
    PanelSlot<Wow3FortressPanel> wow3FortressPanel{this, {.name = "Wow3FortressPanel"}};
    PanelSlot<Wow3SiegeAnimationPanel> wow3SiegeAnimationPanel{this, {.name = "Wow3SiegeAnimationPanel"}};

    // The player's city has two pages: sciences and troops. A player without a city chooses a country first.
    void showWow3MainPanel() { skip2Wow3SciencePanel(1, 0); }
    void showWow3ArmyPanel(int troop = 1);
    void hideWow3MainPanel() { wow3MainPanel.leave(); }
    // Soldiers for the heroes of a troop. changed: the sheet has closed; the caller shows the troop anew.
    void showRecruitPanel(int troop, Handler<> changed = {});
    // Soldiers under way arrive at once, paid from the reserve. Only for troops in the city.
    void showRecruitAccPanel(int troop, Handler<> changed = {});
    void skip2Wow3SciencePanel(int tab, int id); // tab: 1 to 3; id 0: no particular science
    void showWow3RolePanel();
    void hideWow3RolePanel() { wow3RolePanel.leave(); }
    void showWow3ReportPanel();
    void showWow3ReportDetail(int id);    // any report, also from a link of another player
    void lookReportOf(WorldPos tile);     // the newest report from this tile
    void lookWow3Report(int id, int win); // a report from the player's own list
    void showWow3MapPanel();
    void showWow3BornPanel();
    // The tile, what grows there (null: unknown), and the kind of march
    void showWow3BattlePanel(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land, March march);
    void showWow3FortPanel(int id);     // a fortress of which the server has told
    void showWow3FortressPanel(int id); // the plan for its next level
    void buildFortress(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land); // founds one
    void showWow3SiegeAnimationPanel(int siege); // siege: 1 a city, 2 a pass
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void fortressPanels(PanelList& all);
    void reportPanels(PanelList& all);
    void soldierPanels(PanelList& all);
    void territoryPanels(PanelList& all);
    void openReport(const Message& msg, int reader);
    void enterCity(Handler<> page);
    // The hub listens before any panel, so panels find the answer in the model.
    Replies replies{this, {
                              {CMD.WorldWar_troop, told(this, &WorldWarArmyData::onTroop)},
                              {CMD.WorldWar_conscriptinfo, told(this, &WorldWarArmyData::onConscriptInfo)},
                              {CMD.WorldWar_fortressInfo, told(this, &WorldWarArmyData::onFortressInfo)},
                              {CMD.WorldWar_sethero, told(this, &WorldWarArmyData::onSetHero)},
                              {CMD.WorldWar_conscript, told(this, &WorldWarArmyData::onConscript)},
                              {CMD.WorldWar_speed, told(this, &WorldWarArmyData::onSpeed)},
                              {CMD.WorldWar_cancel, told(this, &WorldWarArmyData::onCancel)},
                              {CMD.WorldWar_conscriptdone, told(this, &WorldWarArmyData::onConscriptDone)},
                              {CMD.WorldWar_finish, told(this, &WorldWarArmyData::onFinish)},
                          }};
};
