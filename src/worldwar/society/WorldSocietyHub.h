// Alliances of the world war, what is said and written there, its rankings and targets.
#pragma once
#include "hub/HubPart.h"

class Wow3NewsPanel;
class Wow3TargetPanel;
class Wow3EmailPanel;
class Wow3EmailWritePanel;
class Wow3RankingPanel;

class WorldSocietyHub : public HubPart {
public:
    PanelSlot<Wow3ChatPanel> wow3ChatPanel{this, {.name = "Wow3ChatPanel", .resident = true}};
    PanelSlot<Wow3TargetPanel> wow3TargetPanel{this, {.name = "Wow3TargetPanel", .backTo = "WorldWarPanel"}};
class Wow3ChatPanel;
class Wow3FirendPanel;
class Wow3InformationPanel;

    PanelSlot<> wow3UnionPanel{this, {.name = "Wow3UnionPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3UnionApplyPanel{this, {.name = "Wow3UnionApplyPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3RankingPanel> wow3RankingPanel{this, {.name = "Wow3RankingPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3EmailPanel> wow3EmailPanel{this, {.name = "Wow3EmailPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3NewsPanel> wow3NewsPanel{this, {.name = "Wow3NewsPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3EmailWritePanel> wow3EmailWritePanel{this, {.name = "Wow3EmailWritePanel", .resident = true}};
    PanelSlot<> wow3EmailWritePanel{this, {.name = "Wow3EmailWritePanel"}}; // writes to a player, or to the alliance
    PanelSlot<Wow3InformationPanel> wow3InformationPanel{this, {.name = "Wow3InformationPanel"}};

    void showWow3ChatPanel(const std::string& text = "");                // that stands in the field to type in
    void showWow3TargetPanel();
    PanelSlot<> wow3NewsPanel{this, {.name = "Wow3NewsPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3FirendPanel> wow3FirendPanel{this, {.name = "Wow3FirendPanel"}};

    // These three lie over what is seen.
    void showWow3InformationPanel(const std::string& uid, int type = 1); // 2: a contact, who is not to be added
    void showWow3FirendPanel();                                          // contacts, and those who are blocked
    void showWow3UnionPanel(const std::string& /*id*/) { wow3UnionPanel.show(); } // empty: the player's own
    void showWow3UnionApplyPanel() { wow3UnionApplyPanel.show(); }
    void showWow3RankingPanel();
    void showWow3EmailPanel(int players, int alliance, int game); // 1: there is an unread letter
    void showWow3NewsPanel();
    // The one writer of letters, over whatever is seen.
    void showWow3EmailWritePanel(const std::string& name, const std::string& uid);
        wow3EmailWritePanel.showOver();
    }
    void writeToAlliance();
    void showWow3InformationPanel(const std::string& /*uid*/, int /*type*/) { wow3InformationPanel.show(); }
    void writeLetter(); // whose recipient is still to be chosen

    void showWow3EmailWritePanel(const std::string& /*name*/, const std::string& /*uid*/) {
    void writeToAlliance() { wow3EmailWritePanel.showOver(); }
    void showWow3NewsPanel() { wow3NewsPanel.show(); }
    void showTargetDone(int id); // flies by the town
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void onWow3ChatMsg(const Message& msg);
    void onLoginReward(const Message& msg);
    void onDay(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_chatmsg, {this, &WorldSocietyHub::onWow3ChatMsg}},
                              {CMD.WorldWar_loginReward, {this, &WorldSocietyHub::onLoginReward}},
                              {CMD.Daily_init, {this, &WorldSocietyHub::onDay}},
                          }};
};
