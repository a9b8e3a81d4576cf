// The bag, equipment, merging and the exchange shop.
#pragma once
#include "hub/HubPart.h"

class AwardGivePanel;

class ItemsHub : public HubPart {
public:
    PanelSlot<AwardGivePanel> awardGivePanel{this, {.name = "AwardGivePanel", .first = true}};
    PanelSlot<> bagPanel{this, {.name = "BagPanel", .resident = true}};
    PanelSlot<> equipPanel{this, {.name = "EquipPanel", .resident = true}};
    PanelSlot<> equipExchangePanel{this, {.name = "EquipExchangePanel", .closing = 5, .alone = true}};
    PanelSlot<> mergePanel1{this, {.name = "MergePanel1", .closing = 15, .resident = true}};
    PanelSlot<> mergyGuidePanel{this, {.name = "MergyGuidePanel"}};

    void showBagPanel() { bagPanel.show(); }
    void showEquipPanel() { equipPanel.show(); }
    void showMergePanel1(int /*tab*/) { mergePanel1.show(); }
    void hideMergePanel1() { mergePanel1.close(); }
    // Where to get something: rows of act_guide, "3,7"
    void showMergyGuidePanel(const std::string& /*ids*/) { mergyGuidePanel.showOver(); }
    void hideMergyGuidePanel() { mergyGuidePanel.close(); }
    void showEquipExchangePanel() { equipExchangePanel.show(); }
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
    void onGive(Json reward);
    void onItems(Json change);
    void lightDots(bool moreFood);
};
