// The controller of a running session. It exists while the player is in the game, switches between panels and their
// bars, and passes the server's messages on to the features. Everything that belongs to one feature is in that
// feature's part:
//   main->heroes->showHerosPanel(0);      (include "heroes/HeroesHub.h")
#pragma once
#include "hub/Bars.h"
#include "hub/HubPart.h"
#include <deque>
#include <limits>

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

    SessionHub* session = nullptr; // start and end of the session
    RoleHub* role = nullptr;       // changes to the player's data
    ClockHub* clock = nullptr;     // what depends on the time of day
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
    KnightHomeHub* knightHome = nullptr; // the rooms of an order of knights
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

    const HubRows& rows() const { return *rows_; } // everything that the features have added (hub/HubRows.h)
    void listPanels(PanelList& all) const;         // the panels of all features, with functions that open them

    Field<Node> panels{this, "panels"}; // the parent of all panels

    // The bars around the current panel. They lie above it.
    Field<TopBar> TopPanel{this, "TopPanel", Hidden};
    Field<ResBar> resPanel{this, "resPanel", Hidden}; // the top bar has the resources, too
    Field<ExpBar> expPanel{this, "expPanel", Hidden}; // in fights and mazes; the town has a bar of its own
    Field<Node> bottomPanel{this, "bottomPanel", Hidden}, chatBtnPanel{this, "chatBtnPanel", Hidden};

    // Switching between panels. hideAllPanel(panel, bars) shows it above the others, between these bars.
    void hideAllPanel(Node& panel, Bars bars);
    void hideAllPanel();              // hides the panels that stay loaded, and the bars
    void showLastPanel();             // returns to the panel before a fight
    void goBack(PanelSlotBase& from); // opens the panel to which "from" leads when it is closed
    void showIndexPanel();
    void hideTopPanels(const PanelSlotBase* but = nullptr); // closes at most one panel with a "closing" rank
    void hideAll();                                         // both, and the chat button; nothing comes here at present
    Node* nowPanel() const { return nowPanel_.get(); }
    // For an answer that opens a panel: it does so only if the player is still on the same one as now.
    //   Socket->Ask(CMD.UnionWar_enterland, {{"id", id}}, main->ifStaying({this, &LandWarHub::onEnterLand}));
    GameSocket::SocketCallback ifStaying(GameSocket::SocketCallback open) const;
    bool inBattle() const { return inBattle_ && nowPanel_; } // true during a fight: messages from the server wait
    bool showsRewards() const;                               // false while a panel shows those of the newest change
    bool showsPower() const;                                 // false while a panel is visible that shows power itself
    bool canShowGuide() const;                               // false while something more important is on the screen

    // Pop-ups that come by themselves, one after the other. They wait during a fight, while something is revealed, and
    // while a panel is visible that is "first" or a "popUp" (PanelInfo). Each is called in a later frame, even if
    // nothing is in its way. If one of them leads the player to another panel, the others wait for the town.
    void addShowList(Handler<> popUp);
    bool popUpsWait() const;       // announcements then wait, too
    void tellGain(Handler<> tell); // for what was won: at once, unless there is a fight or something is revealed

    // What has just come is looked at first, such as a door that opens: pop-ups, lessons and announcements wait. The
    // panel that shows it says in the answer for how long. It ends when "owner" is hidden; a later call replaces it.
    //   main->reveal(*this, 1.3f); // seconds; 0: it is over
    static constexpr float untilHidden = std::numeric_limits<float>::infinity();
    void reveal(Component& owner, float seconds = untilHidden);
    bool revealing() const;
    bool reveals(const Component& owner) const; // true if this one does

    template <class Part> void take(Part*& place) { parts_.push_back(place = &node().child("").template add<Part>()); }
    void onCreate() override;
    void onUpdate() override;

private:
    template <class F> void eachSlot(F what) const;
    template <class F> bool sees(F which) const;
    void showBars(Bars bars);
    void putWindowsAside(const Node& next);
    void bringWindowsBack(const Node& now);
    // A window over a darkened page closes if what was tapped there got no answer: it would offer the same again,
    // though that may be done. It stays if it asks for its contents anew after the sign-in, or if the player can write
    // there.
    void closeAround(Button& tapped);
    struct Stop {
        Ref<Node> panel;
        Bars bars;
    };
    void walkTo(Node& panel, Bars bars);
    std::vector<Stop>::iterator onWay(const Node* panel);
    // A panel, the one to which it leads back, and so on. A circle of names, which is reported at the start, ends where
    // it closes.
    std::vector<PanelSlotBase*> wayBack(PanelSlotBase& from) const;
    std::unique_ptr<HubRows> rows_;
    std::vector<HubPart*> parts_;
    Ref<Node> nowPanel_;
    std::vector<Stop> way_; // from the town to the player's panel, without fights
    bool inBattle_ = false;
    bool away_ = false; // from the town, or in a window over it
    void queue(Handler<> popUp);
    void checkShowList();
    void sortPopUps(const Node& next); // before the player goes there
    std::deque<Handler<>> showList, showInTown_;
    double nextPopUp_ = 0; // not before this time
    struct Reveal {
        Ref<Component> owner;
        double until;
        bool lasts() const;
    };
    std::vector<Reveal> reveals_;
};
