// The roster, its growth, the formation and the weapon types.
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
        {.name = "HeroListPanel", .bars = {.top = true}, .resident = true}};
    PanelSlot<NewHeroPanel> newHeroPanel{this, {.name = "NewHeroPanel"}};
    PanelSlot<OpenHeroMaxPanel> openHeroMaxPanel{this, {.name = "OpenHeroMaxPanel"}};
    PanelSlot<AllStrategyPanel> allStrategyPanel{this, {.name = "AllStrategyPanel"}};
    PanelSlot<NewCollectHeroPanel> newCollectPanel{this, {.name = "NewCollectPanel"}};
    PanelSlot<MagicAndProfilePanel> magicAndProfilePanel{this,
        {.name = "MagicAndProfilePanel", .bars = {.top = true}, .closing = 1, .alone = true, .ownPower = true}};
    PanelSlot<ChangeMajorPanel> changeMajorPanel{this,
        {.name = "ChangeMajorPanel", .bars = {.res = true}, .closing = 4, .alone = true}};
    PanelSlot<HeroMajorPanel1> majorPanel{this,
        {.name = "HeroMajorPanel1", .bars = {.res = true}, .closing = 7, .ownPower = true}};
    PanelSlot<MagicDetailPanel> magicDetailPanel{this, {.name = "MagicDetailPanel"}};
    PanelSlot<NewMajorPanel> newMajorPanel{this, {.name = "NewMajorPanel"}};

    void showHerosPanel(int tab, int pid = 0); // HerosPanel::Formation …, about this hero
    void hideHerosPanel() { herosPanel.hide(); }
    void showCardPanel(const HeroInfo& hero); // of one whom somebody owns
    void showCardPanel(const hero_info& who);
    void showHeroListPanel(); // all heroes that there are
    void showAllStrategyPanel();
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
    void showHeroOpen(); // the formation has more places
    void hideHero() { openHeroMaxPanel.close(); }
    void showNewHeroOpen(const ItemInfo& card, int cpi, int type); // NewHeroPanel::Joins …
    void hideNewHeroOpen();
    void showNewCollect(const ItemInfo& card, int cpi, const hero_collect_info& book);
    Field<HeroLevelUp> heroLevel{this, "heroLevelPanel", Hidden}; // above all windows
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
    bool freshStones_ = true; // the next bundle brings them
    void showFreePlaces();
    void showFightMax(const int& value);
    void offerPlace();
    int places_ = 0;           // of the formation, when it was last looked at
    void letBookWait();        // while somebody new wants to join
    bool bookWaits_ = false;   // its pop-up comes after the one of the new hero
    Handler<> evolutionWaits_; // so does the offer to evolve somebody
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
