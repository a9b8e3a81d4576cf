// The part of the hub for the bag, equipment, merging and the exchange shop.
#pragma once
#include "hub/HubPart.h"

class AwardGivePanel;
class Bag;
class EquipExchangePanel;
class EquipInfoPanel;
class EquipPanel;
class MergyGuidePanel;
class MergyPanel;
struct ItemInfo;

class ItemsHub : public HubPart {
public:
    PanelSlot<AwardGivePanel> awardGivePanel{this, {.name = "AwardGivePanel", .first = true}};
    PanelSlot<Bag> bagPanel{this,
        {.name = "BagPanel", .backTo = "HerosPanel", .bars = {.top = true, .res = true}, .resident = true}};
    PanelSlot<EquipPanel> equipPanel{this,
        {.name = "EquipPanel", .bars = {.top = true, .res = true}, .resident = true}};
    PanelSlot<EquipInfoPanel> equipInfoPanel{this, {.name = "EquipInfoPanel"}};
    PanelSlot<EquipExchangePanel> equipExchangePanel{this,
        {.name = "EquipExchangePanel", .bars = {.top = true, .res = true}, .closing = 5, .alone = true}};
    PanelSlot<MergyPanel> mergePanel1{this,
        {.name = "MergePanel1", .backTo = "EquipPanel", .bars = {.res = true}, .closing = 15, .resident = true}};
    PanelSlot<MergyGuidePanel> mergyGuidePanel{this, {.name = "MergyGuidePanel"}};

    void showBagPanel();
    void showEquipPanel();
    void showEquipPanel(const ItemInfo& piece, int team); // opens the piece's slot of this team
    void showEquipInfoPanel(const ItemInfo& item);        // details of one piece of equipment
    void showMergePanel1(int tab);                        // 0: equipment, 1: hero cards
    void hideMergePanel1() { mergePanel1.close(); }
    // Lists the places where something can be found. ids: rows of act_guide, "3,7".
    void showMergyGuidePanel(const std::string& ids);
    void hideMergyGuidePanel() { mergyGuidePanel.close(); }
    void showEquipExchangePanel();
    void hideEquipExchangePanel() { equipExchangePanel.close(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void joinSession(HubRows& hub);
    void onTeams(Json data);
    void onItemList(const Message& msg);
    void onEquipBack(const Message& msg) { onTeams(msg.data()); }
    Replies replies{this, {
                              {CMD.RoleItem_list, {this, &ItemsHub::onItemList}},
                              {CMD.RoleTeam_getinfo, {this, &ItemsHub::onEquipBack}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    void onLevel(const int& level);
    int level_ = 0;      // of the player, the last one that was looked at
    double told_ = -1e9; // when the window was shown, or a later one of several rewards flew home
    void onGive(Json reward);
    void onItems(Json change);
    void lightDots(bool moreFood);
};
