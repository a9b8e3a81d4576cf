// The roster, its growth, the formation and the weapon types.
#pragma once
#include "hub/HubPart.h"

struct ItemInfo;
struct hero_info;
struct weapon_type_change;

class HeroesHub : public HubPart {
public:
    void showHerosPanel(int) { notOpen("HerosPanel"); }
    void showMagicAndProfilePanel() { notOpen("MagicAndProfilePanel"); }
    void hideMagicAndProfile() {}
    void showMagicDetailPanel(Json) { notOpen("MagicDetailPanel"); }
    void showMajorPanel() { notOpen("HeroMajorPanel1"); }
    void hideMajor() {}
    void showChangeMajorPanel(const weapon_type_change*) { notOpen("ChangeMajorPanel"); }
    void hideChangeMajorPanel() {}
    void showNewChangeMajorPanel(const weapon_type_change&) { notOpen("NewMajorPanel"); }
    void showNewHeroOpen(const ItemInfo&, int, int) { notOpen("NewHeroPanel"); }
    void showNewCollect(const ItemInfo&, int, const std::string&) { notOpen("NewCollectPanel"); }
};
