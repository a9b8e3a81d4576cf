// Alliances, chat, mail, rankings and targets of the world war. The openers of each folder are in its own file:
// alliance/AllianceHub.cpp, talk/TalkHub.cpp, post/PostHub.cpp, news/NewsHub.cpp.
#pragma once
#include "hub/HubPart.h"

class Wow3ChatPanel;
class Wow3EmailPanel;
class Wow3EmailWritePanel;
class Wow3FirendPanel;
class Wow3InformationPanel;
class Wow3NewsPanel;
class Wow3OtherUnionPanel;
class Wow3RankingPanel;
class Wow3TargetPanel;
class Wow3UnionApplyPanel;
class Wow3UnionPanel;

class WorldSocietyHub : public HubPart {
public:
    // --- alliance ---
    PanelSlot<Wow3UnionPanel> wow3UnionPanel{this, {.name = "Wow3UnionPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3OtherUnionPanel> wow3OtherUnionPanel{this,
        {.name = "Wow3OtherUnionPanel"}}; // other alliances can only be viewed
    PanelSlot<Wow3UnionApplyPanel> wow3UnionApplyPanel{this,
        {.name = "Wow3UnionApplyPanel", .backTo = "WorldWarPanel"}};

    void showWow3UnionPanel(const std::string& id = ""); // empty: the player's own; others open over the present panel
    void showWow3UnionApplyPanel();                      // for players without an alliance
    void belongTo(const std::string& alliance);          // the server tells the player's alliance; empty: none

    // --- talk: all three open over the present panel ---
    PanelSlot<Wow3ChatPanel> wow3ChatPanel{this, {.name = "Wow3ChatPanel", .resident = true}};
    PanelSlot<Wow3InformationPanel> wow3InformationPanel{this, {.name = "Wow3InformationPanel"}};
    PanelSlot<Wow3FirendPanel> wow3FirendPanel{this, {.name = "Wow3FirendPanel"}};

    void showWow3ChatPanel(const std::string& text = "");                // text: already in the input field
    void showWow3InformationPanel(const std::string& uid, int type = 1); // type 2: a contact, who can't be added again
    void showWow3FirendPanel();                                          // contacts and blocked players

    // --- post, and rankings ---
    PanelSlot<Wow3EmailPanel> wow3EmailPanel{this,
        {.name = "Wow3EmailPanel", .backTo = "WorldWarPanel", .resident = true}};
    PanelSlot<Wow3EmailWritePanel> wow3EmailWritePanel{this, {.name = "Wow3EmailWritePanel", .resident = true}};
    PanelSlot<Wow3RankingPanel> wow3RankingPanel{this,
        {.name = "Wow3RankingPanel", .backTo = "WorldWarPanel", .resident = true}};

    void showWow3EmailPanel(int players, int alliance, int game); // 1: there is an unread letter
    // The writer of letters opens over the present panel.
    void showWow3EmailWritePanel(const std::string& name, const std::string& uid);
    void writeToAlliance();
    void writeLetter(); // the player chooses the recipient
    void showWow3RankingPanel();

    // --- news and targets ---
    PanelSlot<Wow3NewsPanel> wow3NewsPanel{this, {.name = "Wow3NewsPanel", .backTo = "WorldWarPanel"}};
    PanelSlot<Wow3TargetPanel> wow3TargetPanel{this,
        {.name = "Wow3TargetPanel", .backTo = "WorldWarPanel", .bars = {.res = true}}};

    void showWow3NewsPanel();
    void showWow3TargetPanel();
    void showTargetDone(int id);
    void announce(const std::string& text); // flies past the town; elsewhere it is a short message

    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void alliancePanels(PanelList& all);
    void talkPanels(PanelList& all);
    void postPanels(PanelList& all);
    void newsPanels(PanelList& all);
    void onWow3ChatMsg(const Message& msg);
    void onAgree(const Message& msg);
    void onMembers(const Message& msg);
    void onLoginReward(const Message& msg);
    void onDay(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_chatmsg, {this, &WorldSocietyHub::onWow3ChatMsg}},
                              {CMD.WorldWar_agreex, {this, &WorldSocietyHub::onAgree}},
                              {CMD.WorldWar_getMemberList, {this, &WorldSocietyHub::onMembers}},
                              {CMD.WorldWar_loginReward, {this, &WorldSocietyHub::onLoginReward}},
                              {CMD.Daily_init, {this, &WorldSocietyHub::onDay}},
                          }};
};
