// A feature's part of the hub. Each feature has one class of this kind. It declares the panels that the feature opens,
// and everything else that the feature adds to the hub: doors of the town, pages of the street of events, handlers for
// parts of the session's data, the ways back from its fights (HubRows.h).
//
//   class DungeonsHub : public HubPart {
//   public:
//       PanelSlot<MazePanel> mazePanel{this, {.name = "MazePanel", .bars = {.res = true}, .closing = 8}};
//       void showMazePanel() { mazePanel.show(); }
//       void hideMazePanel() { mazePanel.close(); }
//       void join(HubRows& hub) override;
//       void panels(PanelList& all) override;
//   };
//
//   void DungeonsHub::join(HubRows& hub) { hub.route(Fight::Maze, {this, &DungeonsHub::showMazePanel}); }
//   void DungeonsHub::panels(PanelList& all) { all.add("MazePanel", [this] { showMazePanel(); }); }
//
// If the panel's header isn't included, declare its class forward and define the functions that open it in the .cpp.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Replies.h"

class HubPart;
class HubRows;
class PanelList;

struct Bars { // the bars around a panel: above it, the resources, below it
    bool top = false, res = false, bottom = false;
};

constexpr std::string_view AllMessages = ""; // every command begins with it

struct PanelInfo {
    std::string_view name; // the name of its node
    // The panel that opens when this one is closed, if the player came through it; otherwise the one that it names in
    // turn, and at last the town.
    std::string_view backTo;
    Bars bars;
    // When the player returns to the town, the loaded panel with the lowest number is closed. 0: never.
    int closing = 0;
    bool resident = false; // hidden instead of closed, also when another panel opens
    bool fight = false;    // while it is the current panel, messages from the server wait
    bool alone = false;    // closes another panel that has a "closing" number before it opens
    // It shows the rewards of these messages itself, so the hub doesn't while it is visible: a command, or what several
    // begin with ("Rich.").
    std::optional<std::string_view> ownRewards = {};
    bool ownPower = false; // it shows new combat power itself, so the hub doesn't while it is visible
    bool first = false;    // the tutorial and other pop-ups wait while it is visible
    bool popUp = false;    // other pop-ups wait while it is visible; the tutorial may point at it
};

// One panel of the hub: made when first needed, destroyed when closed. There are three ways to open it:
//
//   shopPanel.show();           // as the current panel, between the bars; it replaces the one before
//   offerPanel.showOver();      // as a window: hidden and shown together with the panel below it
//   newsPanel.load().show(…);   // as a pop-up: above everything except fights; the panel shows itself
class PanelSlotBase {
public:
    PanelSlotBase(HubPart* owner, PanelInfo info);
    PanelSlotBase(const PanelSlotBase&) = delete;
    const PanelInfo info;
    Handler<> closer; // called instead of close(), if closing needs more than that
    // The event that the panel shows. The hub knows it if a door of the town has the panel's name. While the value is 0
    // the event is over, and all buttons rest but those that lead out or turn pages.
    const Property<int>* event = nullptr;
    Node* node() const { return node_.get(); }
    bool loaded() const { return bool(node_); }
    bool visible() const { return node_ && node_->live(); }
    void hide(); // the panel stays loaded
    void close();
    // What a closing button does if it has no handler: closes the panel, and if it was the current one, opens the panel
    // that "backTo" names.
    void leave();

protected:
    void clear(); // for panels with "alone"
    void raise(); // puts a hidden panel above the other pop-ups
    void lieOver() { window_ = true; }
    void open(); // makes it the current panel
    Node& make();
    HubPart* owner_;
    Ref<Node> node_;

private:
    friend class IndexMain;
    void putAside(Node* under);
    void drop(); // as if the player had closed it
    void followEvent();
    void rest(Node& in, bool over);
    bool window_ = false;
    bool aside_ = false; // hidden together with the panel below it
    Ref<Node> under_;    // the panel below it
    bool over_ = false;  // the event, so its buttons rest
};

template <class T> class PanelSlot : public PanelSlotBase {
public:
    using PanelSlotBase::PanelSlotBase;
    T* get() const { return node_ ? node_->template get<T>() : nullptr; }
    T* operator->() const { return there(get()); }
    T& load() { // makes the panel, hidden; the caller sets its values and shows it
        static_assert(requires { sizeof(T); }, "include the panel's header where it is opened: in the hub's source");
        if (!node_) return make().template add<T>();
        raise();
        return *get();
    }
    T& show() { // as the current panel
        clear();
        load();
        open();
        return *get();
    }
    T& showOver() { // as a window over the current panel
        load();
        lieOver();
        get()->setActive(true);
        return *get();
    }
};

class HubPart : public BaseBehaviour {
public:
    virtual void join(HubRows&) {}     // adds the feature's rows to the hub
    virtual void panels(PanelList&) {} // adds a function for each panel that opens it; a test opens them all
    const std::vector<PanelSlotBase*>& slots() const { return slots_; }

private:
    friend class PanelSlotBase;
    std::vector<PanelSlotBase*> slots_;
};
