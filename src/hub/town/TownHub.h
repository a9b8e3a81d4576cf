// The town menu and the hub's own windows.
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
    PanelSlot<SettingPanel> settingPanel{this, {.name = "SettingPanel"}};
    PanelSlot<PushMsgPanel> pushPanel{this, {.name = "PushMsgPanel"}};
    PanelSlot<PlayerInfoPanel> playerInfoPanel{this, {.name = "PlayerInfoPanel", .resident = true}};
    PanelSlot<AdventureGuidePanel> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};

    void showSettingPanel();
    void hideSettingPanel() { settingPanel.hide(); }  // it still hears what the server says of a new name
    void showPlayerInfoPanel(const std::string& uid); // the card of another player
    void showAdventureGuidePanel();                   // how to become stronger
    void hideAdventureGuidePanel() { adventureGuidePanel.close(); }
    void showTapLight(); // where the finger is
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    void onPushMessage(const Message& msg);
    Replies replies{this, {{CMD.MsgBox_message, {this, &TownHub::onPushMessage}}}};
};
