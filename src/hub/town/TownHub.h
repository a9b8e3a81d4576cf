// The town menu and the windows of the hub itself.
#pragma once
#include "hub/HubPart.h"

class AdventureGuidePanel;
class IndexPanel;
class PlayerInfoPanel;
class PushMsgPanel;
class SettingPanel;
class TapLight;

class TownHub : public HubPart {
public:
    PanelSlot<IndexPanel> indexPanel{this, {.name = "IndexPanel", .bars = {true, true, true}, .resident = true}};
    PanelSlot<TapLight> taplight{this, {.name = "TapLightPanel"}};
    // Resident, as a new name may still be confirmed.
    PanelSlot<SettingPanel> settingPanel{this, {.name = "SettingPanel", .resident = true}};
    PanelSlot<PushMsgPanel> pushPanel{this, {.name = "PushMsgPanel"}};
    PanelSlot<PlayerInfoPanel> playerInfoPanel{this, {.name = "PlayerInfoPanel", .resident = true}};
    PanelSlot<AdventureGuidePanel> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};

    void showSettingPanel();
    void hideSettingPanel() { settingPanel.hide(); }
    void showPlayerInfoPanel(const std::string& uid); // the card of another player
    void showAdventureGuidePanel();                   // ways to become stronger
    void hideAdventureGuidePanel() { adventureGuidePanel.close(); }
    void showTapLight(); // at the finger
    // Asks for the events. With them the server tells what waits behind all doors, as some windows put out a light.
    void askWhatWaits();
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    void onPushMessage(const Message& msg);
    Replies replies{this, {{CMD.MsgBox_message, {this, &TownHub::onPushMessage}}}};
};
