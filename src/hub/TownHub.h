// The town menu and the hub's own windows.
#pragma once
#include "hub/HubPart.h"

class IndexPanel;
class TapLight;

class TownHub : public HubPart {
public:
    PanelSlot<IndexPanel> indexPanel{this, {.name = "IndexPanel", .bars = {true, true, true}, .resident = true}};
    PanelSlot<TapLight> taplight{this, {.name = "TapLightPanel"}};
    PanelSlot<> settingPanel{this, {.name = "SettingPanel"}};
    PanelSlot<> playerInfoPanel{this, {.name = "PlayerInfoPanel"}};

    void showSettingPanel() { settingPanel.show(); }
    void showPlayerInfoPanel(const std::string& /*uid*/) { playerInfoPanel.show(); }
    void showTapLight(); // where the finger is
    void join(HubRows& hub) override;
    void onCreate() override;
};
