// The controller of a running session: it exists while the player is in the game, changes between panels and their
// bars, and hands what the server says to the features. What belongs to one feature stands in that feature's part:
//   main->heroes->showHerosPanel(0);      (include "heroes/HeroesHub.h")
#pragma once
#include "hub/HubPart.h"
#include <deque>

class AdventureHub;
class BattleHub;
class DungeonsHub;
class EventsHub;
class FactionsHub;
class HeroesHub;
class ItemsHub;
class KnightsHub;
class RecruitHub;
class SocialHub;
class TownHub;
class WorldWarHub;

class IndexMain : public BaseBehaviour {
public:
    TownHub* town = nullptr; // the town menu and the hub's own windows
    BattleHub* battle = nullptr;
    HeroesHub* heroes = nullptr;
    ItemsHub* items = nullptr;
    RecruitHub* recruit = nullptr;
    AdventureHub* adventure = nullptr;
    DungeonsHub* dungeons = nullptr;
    SocialHub* social = nullptr;
    FactionsHub* factions = nullptr;
    KnightsHub* knights = nullptr;
    WorldWarHub* worldWar = nullptr;
    EventsHub* events = nullptr;

    Node& panels() const { return *panels_; } // under which they are made
    const HubRows& rows() const { return rows_; }

    // The bars around the current panel
    Field<Node> TopPanel{this, "TopPanel", Hidden}, resPanel{this, "resPanel", Hidden}, expPanel{this, "expPanel", Hidden},
        bottomPanel{this, "bottomPanel", Hidden}, chatBtnPanel{this, "chatBtnPanel", Hidden};

    // Changing between panels
    void hideAllPanel(Node& panel, Bars bars);
    void showLastPanel();
    void showIndexPanel();
    void hideTopPanels(); // closes one overlay at the most
    Node* nowPanel() const { return nowPanel_.get(); }
    bool inBattle() const { return inBattle_ && nowPanel_; } // a fight is shown: what the server says waits

    // Pop-ups that wait for the one before
    void addShowList(Handler<> action) { showList.push_back(std::move(action)); }
    void checkShowList();

    template <class Part> void take(Part*& place) { parts_.push_back(place = &node().child("").template add<Part>()); }
    void onCreate() override;

private:
    PanelSlotBase* slotOf(const Node& panel) const;
    Field<Node> panels_{this, "panels"};
    HubRows rows_;
    std::vector<HubPart*> parts_;
    Ref<Node> nowPanel_, lastPanel;
    Bars nowBars, lastBars;
    bool inBattle_ = false;
    std::deque<Handler<>> showList;
};
