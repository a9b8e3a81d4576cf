// A feature's part of the hub. Each feature has one class of this kind; there, and nowhere else, it says which panels
// it opens, what it takes from the session's bundle and from pushed changes, where its fights lead back to, and which
// entries of the town menu are its own.
//
//   class DungeonsHub : public HubPart {
//   public:
//       PanelSlot<MazePanel> mazePanel{this, {.name = "MazePanel", .bars = {.res = true}, .closing = 8}};
//       void showMazePanel() { mazePanel.show(); }
//       void hideMazePanel() { mazePanel.close(); }
//       void join(HubRows& hub) override { hub.route(Fight::Maze, {this, &DungeonsHub::showMazePanel}); }
//       void panels(PanelList& all) override { all.add("MazePanel", [this] { showMazePanel(); }); }
//   };
//
// Where the panel's header isn't included, its class is declared forward, and the openers stand in the source.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Replies.h"
#include "data/Fight.h"
#include "hub/Menu.h"
#include "hub/Pages.h"
#include <deque>
#include <unordered_map>

class HubPart;
class PanelList;

struct Bars { // around a panel: above, the resources, below
    bool top = false, res = false, bottom = false;
};

struct PanelInfo {
    std::string_view name; // of its node
    // The panel to which its closing button leads, by name, if the player has come through it. Else that is the town.
    std::string_view backTo;
    Bars bars;
    int closing = 0; // place in the order in which overlays give way when the player returns to the town; 0: it stays
    bool resident = false;   // every change of panel hides it, and it is kept
    bool fight = false;      // while it is the current panel, what the server says waits
    bool alone = false;      // another overlay gives way before it opens
    bool ownRewards = false; // while it is seen it shows by itself what was won
    bool ownPower = false;   // likewise what combat power has come
    bool first = false;      // while it is seen the tutorial waits
};

// One panel of the hub: made when first needed, destroyed when closed. It lies above the bars until it is shown as the
// current panel, which stands between them. Its opener says what it is:
//
//   shopPanel.show();           // the current panel, in place of the one before
//   offerPanel.showOver();      // a window: hidden with the panel over which it lies, and back with it
//   newsPanel.load().show(…);   // a pop-up: goes on lying above all but a fight; the panel shows itself
class PanelSlotBase {
public:
    PanelSlotBase(HubPart* owner, PanelInfo info);
    PanelSlotBase(const PanelSlotBase&) = delete;
    const PanelInfo info;
    Handler<> closer; // when closing means more than destroying it
    Node* node() const { return node_.get(); }
    bool loaded() const { return bool(node_); }
    bool visible() const { return node_ && node_->live(); }
    void hide(); // it stays loaded
    void close();
    void leave(); // as by a closing button without a handler: closes it, and leads back from the current panel

protected:
    void clear(); // for one that is alone
    void raise(); // above the other pop-ups, when it comes anew
    void lieOver() { window_ = true; }
    void open(); // the switch of the hub
    Node& make();
    HubPart* owner_;
    Ref<Node> node_;

private:
    friend class IndexMain;
    void putAside(Node* under);
    void drop(); // as if the player had closed it
    bool window_ = false;
    bool aside_ = false; // hidden with the panel over which it lay
    Ref<Node> under_;    // that one
};

template <class T> class PanelSlot : public PanelSlotBase {
public:
    using PanelSlotBase::PanelSlotBase;
    T* get() const { return node_ ? node_->template get<T>() : nullptr; }
    T* operator->() const { return get(); }
    T& load() { // hidden; its opener sets values and shows it
        static_assert(
            requires { sizeof(T); }, "include the panel's header where it is opened: in the hub's source");
        if (!node_) return make().template add<T>();
        raise();
        return *get();
    }
    T& show() { // as the hub's current panel
        clear();
        load();
        open();
        return *get();
    }
    T& showOver() { // as a window over it
        load();
        lieOver();
        get()->setActive(true);
        return *get();
    }
};

// What the parts hand in. A name or rank given twice is refused with a line in the log.
//
// Turns of the session's bundle: quests, chat, stones, items, teams, adventure, events, heroes, masteries (10 to 90).
// Of a change: quests and events below 100, heroes 100, the role 200, what was given 300, the world war 310, the
// bag 400: whoever looks at it sees all the rest up to date.
class HubRows {
public:
    // A member of the session's bundle; rank: its turn.
    void section(int rank, std::string_view member, Handler<Json> apply) {
        add(sections_, {rank, member, std::move(apply), {}});
    }
    // A member of a pushed change; rank: its turn, whatever the order in the message.
    void change(int rank, std::string_view member, Handler<Json> apply) {
        add(changes_, {rank, member, std::move(apply), {}});
    }
    // The same for one that is an object: called for each of its members, and what is odd costs that one only.
    void changes(int rank, std::string_view member, Handler<std::string_view, Json> each) {
        add(changes_, {rank, member, {}, std::move(each)});
    }
    // Every other member of a change, before all of these.
    void otherChanges(Handler<std::string_view, Json> each) { others_ = std::move(each); }
    // Where a fight of that type leads back to.
    void route(Fight::Type fight, Handler<> back);
    // Where such fights take place: the number of a landscape. Other tells it for all that have none of their own.
    void land(Fight::Type fight, std::function<std::string()> number);
    // An entry of the town menu.
    void menu(MenuRow row);
    // A page of the street of events.
    template <class Panel> void page(PageRow row) {
        row.make = [](Node& n) { n.add<Panel>(); };
        if constexpr (requires(Panel & panel, const std::string& event) { panel.show(event); })
            row.show = [](Node& n, const std::string& event) { n.get<Panel>()->show(event); };
        add(std::move(row));
    }

    void applySections(Json data) const { apply(sections_, data); }
    // a member of odd form is logged, the others go on
    void applyChanges(Json change) const;
    const std::map<Fight::Type, Handler<>>& routes() const { return routes_; }
    std::string landOf(Fight::Type fight) const;
    const std::deque<MenuRow>& menus() const { return menus_; }
    const std::deque<PageRow>& pages() const { return pages_; }

private:
    struct Row {
        int rank;
        std::string_view member;
        Handler<Json> apply;
        Handler<std::string_view, Json> each; // instead
    };
    using Rows = std::unordered_map<std::string_view, Row>;
    void add(Rows& rows, Row row);
    void add(PageRow page);
    void apply(const Rows& rows, Json from) const;
    static void apply(const Row& row, Json value);
    Rows sections_, changes_;
    Handler<std::string_view, Json> others_;
    std::map<Fight::Type, Handler<>> routes_;
    std::map<Fight::Type, std::function<std::string()>> lands_;
    std::deque<MenuRow> menus_;
    std::deque<PageRow> pages_;
};

class HubPart : public BaseBehaviour {
public:
    virtual void join(HubRows&) {}
    virtual void panels(PanelList&) {} // what brings up each one (core/panels/PanelList.h): a test opens them all
    const std::vector<PanelSlotBase*>& slots() const { return slots_; }

private:
    friend class PanelSlotBase;
    std::vector<PanelSlotBase*> slots_;
};
