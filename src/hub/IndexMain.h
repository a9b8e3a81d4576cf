// The controller of a running session: it exists while the player is in the game, changes between panels and their
// bars, and hands what the server says to the features. What belongs to one feature stands in that feature's part:
//   main->heroes->showHerosPanel(0);      (include "heroes/HeroesHub.h")
#pragma once
#include "hub/Bars.h"
#include "hub/HubPart.h"
#include <deque>

class AdventureHub;
class ArenaHub;
class BattleHub;
class BoardHub;
class ClockHub;
class DungeonsHub;
class EventsHub;
class FactionWarHub;
class FactionsHub;
class FestivalsHub;
class FriendsHub;
class GuideManager;
class HeroesHub;
class ItemsHub;
class KingWarHub;
class KnightHomeHub;
class KnightsHub;
class LandWarHub;
class PromotionsHub;
class RecruitHub;
class RoleHub;
class SessionHub;
class SocialHub;
class TownHub;
class WelfareHub;
class WorldArmyHub;
class WorldEconomyHub;
class WorldMapHub;
class WorldRunesHub;
class WorldSocietyHub;

class IndexMain : public BaseBehaviour {
public:
    IndexMain();
    ~IndexMain() override;

    SessionHub* session = nullptr; // how it starts and ends
    RoleHub* role = nullptr;       // what changes for the player
    ClockHub* clock = nullptr;     // what the hour brings
    TownHub* town = nullptr;       // the town menu and the hub's own windows
    GuideManager* guide = nullptr; // the tutorial
    BattleHub* battle = nullptr;
    HeroesHub* heroes = nullptr;
    ItemsHub* items = nullptr;
    RecruitHub* recruit = nullptr;
    AdventureHub* adventure = nullptr;
    DungeonsHub* dungeons = nullptr;
    BoardHub* board = nullptr; // the dice board
    SocialHub* social = nullptr;
    FriendsHub* friends = nullptr;
    ArenaHub* arena = nullptr;
    FactionsHub* factions = nullptr;
    FactionWarHub* factionWar = nullptr;
    KnightsHub* knights = nullptr;
    KnightHomeHub* knightHome = nullptr; // what lies behind the doors of an order
    LandWarHub* landWar = nullptr;
    KingWarHub* kingWar = nullptr;
    WorldMapHub* worldMap = nullptr;
    WorldArmyHub* worldArmy = nullptr;
    WorldEconomyHub* worldEconomy = nullptr;
    WorldRunesHub* worldRunes = nullptr;
    WorldSocietyHub* worldSociety = nullptr;
    EventsHub* events = nullptr;
    FestivalsHub* festivals = nullptr;
    WelfareHub* welfare = nullptr;
    PromotionsHub* promotions = nullptr;

    const HubRows& rows() const { return *rows_; } // what the features have handed in (hub/HubRows.h)
    void listPanels(PanelList& all) const;         // what brings up each one of all features

    Field<Node> panels{this, "panels"}; // under which they are made

    // The bars around the current panel, which lie above it
    Field<TopBar> TopPanel{this, "TopPanel", Hidden};
    Field<ResBar> resPanel{this, "resPanel", Hidden}; // the top bar has them too
    Field<ExpBar> expPanel{this, "expPanel", Hidden};
    Field<Node> bottomPanel{this, "bottomPanel", Hidden}, chatBtnPanel{this, "chatBtnPanel", Hidden};

    // Changing between panels
    void hideAllPanel(Node& panel, Bars bars);
    void hideAllPanel();                // all that stay loaded, and the bars
    void showLastPanel();               // the one before a fight
    void goBack(const PanelInfo& from); // whither its closing button leads
    void showIndexPanel();
    void hideTopPanels(const PanelSlotBase* but = nullptr); // closes one overlay at the most, and never that one
    void hideAll();                                         // both, and the chat button
    Node* nowPanel() const { return nowPanel_.get(); }
    bool inBattle() const { return inBattle_ && nowPanel_; } // a fight is shown: what the server says waits
    bool showsRewards() const;                               // no panel is seen that does it by itself
    bool showsPower() const;                                 // likewise
    bool canShowGuide() const;                               // nothing is seen for which the tutorial waits

    // Pop-ups that wait for the one before
    void addShowList(Handler<> action) { showList.push_back(std::move(action)); }
    void checkShowList();

    // What has just come is shown to the player first, such as the heroes of a draw; pop-ups about it wait until that
    // was seen.
    void beginReveal() { revealing_ = true; }
    bool revealing() const { return revealing_; }
    void endReveal();
    void afterReveal(Handler<> popUp); // in a later frame, in any case

    template <class Part> void take(Part*& place) { parts_.push_back(place = &node().child("").template add<Part>()); }
    void onCreate() override;

private:
    template <class F> void eachSlot(F what) const;
    template <class F> bool sees(F which) const;
    void showBars(Bars bars);
    void putWindowsAside(const Node& next);
    void bringWindowsBack(const Node& now);
    struct Stop {
        Ref<Node> panel;
        Bars bars;
    };
    void walkTo(Node& panel, Bars bars);
    std::vector<Stop>::iterator onWay(const Node* panel);
    std::unique_ptr<HubRows> rows_;
    std::vector<HubPart*> parts_;
    Ref<Node> nowPanel_;
    std::vector<Stop> way_; // from the town to the panel where the player is, fights aside
    bool inBattle_ = false;
    std::deque<Handler<>> showList;
    void showHeldBack();
    bool revealing_ = false;
    std::vector<Handler<>> heldBack_;
};
