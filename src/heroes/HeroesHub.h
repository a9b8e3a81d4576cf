// The roster, its growth, the formation and the weapon types.
#pragma once
#include "hub/HubPart.h"

class HerosPanel;
struct HeroInfo;
struct ItemInfo;
struct hero_info;
struct weapon_type_change;
class ChangeMajorPanel;
class HeroMajorPanel1;
class MagicAndProfilePanel;
class MagicDetailPanel;
class NewMajorPanel;

class HeroesHub : public HubPart {
public:
    PanelSlot<HerosPanel> herosPanel{this, {.name = "HerosPanel", .resident = true}};
    PanelSlot<> cardPanel{this, {.name = "CardPanel"}};
    PanelSlot<> heroListPanel{this, {.name = "HeroListPanel", .bars = {.top = true}, .resident = true}};
    PanelSlot<MagicAndProfilePanel> magicAndProfilePanel{this,
        {.name = "MagicAndProfilePanel", .bars = {.top = true}, .closing = 1, .alone = true}};
    PanelSlot<ChangeMajorPanel> changeMajorPanel{this,
        {.name = "ChangeMajorPanel", .bars = {.res = true}, .closing = 4, .alone = true}};
    PanelSlot<HeroMajorPanel1> majorPanel{this, {.name = "HeroMajorPanel1", .bars = {.res = true}, .closing = 7}};
    PanelSlot<MagicDetailPanel> magicDetailPanel{this, {.name = "MagicDetailPanel"}};
    PanelSlot<NewMajorPanel> newMajorPanel{this, {.name = "NewMajorPanel"}};
    PanelSlot<> newHeroPanel{this, {.name = "NewHeroPanel"}};
    PanelSlot<> openHeroMaxPanel{this, {.name = "OpenHeroMaxPanel"}};
    PanelSlot<> allStrategyPanel{this, {.name = "AllStrategyPanel"}};
    PanelSlot<> newCollectPanel{this, {.name = "NewCollectPanel"}};

    void showHerosPanel(int tab); // HerosPanel::Formation …
    void hideHerosPanel() { herosPanel.hide(); }
    void showCardPanel(const HeroInfo&) { cardPanel.show(); } // of one whom somebody owns
    void showCardPanel(const hero_info&) { cardPanel.show(); }
    void showHeroListPanel() { heroListPanel.show(); } // all heroes that there are
    void showAllStrategyPanel() { allStrategyPanel.showOver(); }
    void hideAllStrategyPanel() { allStrategyPanel.close(); }
    void showMagicAndProfilePanel();
    void hideMagicAndProfile() { magicAndProfilePanel.close(); }
    void showMagicDetailPanel(Json added);              // treasures that were just found
    void showMagicDetailPanel(const std::string& item); // one of them
    void hideMagicDetail() { magicDetailPanel.close(); }
    void showMajorPanel();
    void hideMajor() { majorPanel.close(); }
    void showChangeMajorPanel(const weapon_type_change* job); // null: the first
    void hideChangeMajorPanel() { changeMajorPanel.close(); }
    void showNewChangeMajorPanel(const weapon_type_change& job);
    void hideNewChangeMajorPanel() { newMajorPanel.close(); }
    void showHeroOpen() { openHeroMaxPanel.showOver(); } // the formation has more places
    void hideHero() { openHeroMaxPanel.close(); }
    void showNewHeroOpen(const ItemInfo&, int /*cpi*/, int /*type*/) { newHeroPanel.show(); }
    void showNewCollect(const ItemInfo&, int /*cpi*/, const std::string& /*name*/) { newCollectPanel.show(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override { invoke(120, &HeroesHub::checkGemTip, 120); }
    void showNewJob(); // that the player's level has just unlocked, if any

    // What the server says of heroes
    void onHeroInfoBack(Json heros); // who is new, changed and gone
    // ranks above somebody in the formation, the lead hero aside
    bool checkHeroComprehensive(const hero_info& who) const;

    // Red dots of awakening and evolution, and of the heroes' own weapons.
    void checkHeroStone();
    void checkGemTip();

private:
    void growthPanels(PanelList& all); // those of the folder growth
    void joinSession(HubRows& hub);
    void onHeroes(Json data);
    void onHeroBack(const Message& msg) { onHeroes(msg.data()); }
    void onStones(Json data);
    void infoWakeback(const Message& msg) { onStones(msg.data()); }
    Replies replies{this, {
                              {CMD.RoleHero_getHeros, {this, &HeroesHub::onHeroBack}},
                              {CMD.RoleWake_getinfo, {this, &HeroesHub::infoWakeback}},
                              {CMD.Role_loginr, {this, [this](const Message&) { freshStones_ = true; }}},
                          }};
    bool freshStones_ = true; // the next bundle brings them
    void showFreePlaces();
    void showFightMax(const int& value);
    int places_ = 0; // of the formation, when it was last looked at
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
