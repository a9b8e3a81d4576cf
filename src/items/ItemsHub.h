// The bag, equipment, merging and the exchange shop.
#pragma once
#include "hub/HubPart.h"

class ItemsHub : public HubPart {
public:
    void showBagPanel() { notOpen("BagPanel"); }
    void showEquipPanel() { notOpen("EquipPanel"); }
    void showMergePanel1(int) { notOpen("MergePanel1"); }
    void hideMergePanel1() {}
    void showEquipExchangePanel() { notOpen("EquipExchangePanel"); }
    void hideEquipExchangePanel() {}
};
