// The part of the hub for heroes: the list of heroes, their growth, the formation and the weapon types.
#pragma once
#include "heroes/HeroLevelUp.h"
#include "hub/HubPart.h"

class AllStrategyPanel;
class CardPanel;
class HeroShowListPanel;
class HerosPanel;
class NewCollectHeroPanel;
class NewHeroPanel;
class OpenHeroMaxPanel;
struct ItemInfo;
struct hero_info;
struct hero_collect_info;
struct weapon_type_change;
class ChangeMajorPanel;
class HeroMajorPanel1;
class MagicAndProfilePanel;
class MagicDetailPanel;
class NewMajorPanel;

class HeroesHub : public HubPart {
public:
    PanelSlot<HerosPanel> herosPanel{this, {.name = "HerosPanel", .resident = true, .ownPower = true}};
    PanelSlot<CardPanel> cardPanel{this, {.name = "CardPanel"}};
    PanelSlot<HeroShowListPanel> heroListPanel{this,
        {.name = "HeroListPanel", .backTo = "CallPanel", .bars = {.top = true}, .resident = true}};
    PanelSlot<NewHeroPanel> newHeroPanel{this, {.name = "NewHeroPanel", .popUp = true}};
    PanelSlot<OpenHeroMaxPanel> openHeroMaxPanel{this, {.name = "OpenHeroMaxPanel", .popUp = true}};
    PanelSlot<AllStrategyPanel> allStrategyPanel{this, {.name = "AllStrategyPanel"}};
    PanelSlot<NewCollectHeroPanel> newCollectPanel{this, {.name = "NewCollectPanel", .popUp = true}};
    PanelSlot<MagicAndProfilePanel> magicAndProfilePanel{this,
        {.name = "MagicAndProfilePanel", .bars = {.top = true}, .closing = 1, .alone = true, .ownPower = true}};
    PanelSlot<ChangeMajorPanel> changeMajorPanel{this,
        {.name = "ChangeMajorPanel", .bars = {.res = true}, .closing = 4, .alone = true}};
    PanelSlot<HeroMajorPanel1> majorPanel{this,
        {.name = "HeroMajorPanel1", .bars = {.res = true}, .closing = 7, .ownPower = true}};
    PanelSlot<MagicDetailPanel> magicDetailPanel{this, {.name = "MagicDetailPanel", .popUp = true}};
    PanelSlot<NewMajorPanel> newMajorPanel{this, {.name = "NewMajorPanel", .popUp = true}};

    void showHerosPanel(int tab, int pid = 0); // tab: HerosPanel::Formation etc.; pid 0: nobody in particular
    void hideHerosPanel() { herosPanel.hide(); }
    void showCardPanel(const HeroInfo& hero); // for a hero that a player owns
    void showCardPanel(const hero_info& who);
    void showHeroListPanel(); // the catalogue of all heroes
    void showAllStrategyPanel();
    void hideAllStrategyPanel() { allStrategyPanel.close(); }
    void showMagicAndProfilePanel();
    void hideMagicAndProfile() { magicAndProfilePanel.close(); }
    void showMagicDetailPanel(Json added);              // for treasures that were just found
    void showMagicDetailPanel(const std::string& item); // for a single treasure
    void hideMagicDetail() { magicDetailPanel.close(); }
    void showMajorPanel();
    void hideMajor() { majorPanel.close(); }
    void showChangeMajorPanel(const weapon_type_change* job); // null: the first job
    void hideChangeMajorPanel() { changeMajorPanel.close(); }
    void showNewChangeMajorPanel(const weapon_type_change& job);
    void hideNewChangeMajorPanel() { newMajorPanel.close(); }
    void showHeroOpen(); // announces new places in the formation
    void hideHero() { openHeroMaxPanel.close(); }
    void showNewHeroOpen(const ItemInfo& card, int cpi, int type); // type: NewHeroPanel::Joins or Evolves
    void hideNewHeroOpen() { newHeroPanel.close(); }
    void showNewCollect(const ItemInfo& card, int cpi, const hero_collect_info& book);
    Field<HeroLevelUp> heroLevel{this, "heroLevelPanel", Hidden}; // above all windows
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override { invoke(120, &HeroesHub::checkGemTip, 120); }
    void showNewJob(int level); // the job that this level unlocks, if there is one

    // News from the server
    void onHeroInfoBack(Json heros); // new, changed and removed heroes
    // True if this hero ranks above at least one in the formation. The lead hero does not count.
    bool checkHeroComprehensive(const hero_info& who) const;
    int freePlaces() const; // in the formation, also if nobody is there to take them

    // Red dots for awakening and evolution, and for special weapons
    void checkHeroStone();
    void checkGemTip();

private:
    void growthPanels(PanelList& all); // the panels in the folder growth
    void joinSession(HubRows& hub);
    void onTreasures(Json added);
    void onHeroes(Json data);
    void onHeroBack(const Message& msg) { onHeroes(msg.data()); }
    void onStones(Json data);
    void infoWakeback(const Message& msg) { onStones(msg.data()); }
    Replies replies{this, {
                              {CMD.RoleHero_getHeros, {this, &HeroesHub::onHeroBack}},
                              {CMD.RoleWake_getinfo, {this, &HeroesHub::infoWakeback}},
                              {CMD.Role_loginr, {this, [this](const Message&) { freshStones_ = true; }}},
                          }};
    bool freshStones_ = true; // the next data about stones are the first after a sign-in
    void showFreePlaces();
    void showFightMax(const int& value);
    void offerPlace();
    int places_ = 0; // number of places in the formation when it was last checked
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
