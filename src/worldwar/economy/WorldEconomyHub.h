// The economy of the world war: resources, their exchange, and research.
#pragma once
#include "hub/HubPart.h"

class Wow3PolicyPanel;
class Wow3SciencePanel;

class WorldEconomyHub : public HubPart {
public:
    PanelSlot<Wow3SciencePanel> wow3SciencePanel{this,
        {.name = "Wow3SciencePanel", .backTo = "Wow3MainPanel", .bars = {.res = true}, .resident = true}};
    PanelSlot<Wow3PolicyPanel> wow3PolicyPanel{this, {.name = "Wow3PolicyPanel"}}; // lies over the map

    void showSciences(int tab, int id); // if the city is unknown, use main->worldArmy->skip2Wow3SciencePanel()
    void showWow3PolicyPanel();
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    static int scienceTab(int id);
    void onTechDone(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_techdone, {this, &WorldEconomyHub::onTechDone}, Replies::Alive}}};
};
