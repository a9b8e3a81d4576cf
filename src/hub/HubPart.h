// A feature's part of the hub. Each feature has one class of this kind; there, and nowhere else, it says which panels
// it opens, and what else belongs to it: doors of the town, pages of the street of events, members of the session's
// bundle, the ways back from its fights (HubRows.h).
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
// Where the panel's header isn't included, its class is declared forward, and the openers stand in the source.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Replies.h"

class HubPart;
class HubRows;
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

class HubPart : public BaseBehaviour {
public:
    virtual void join(HubRows&) {}     // with what it hands in (hub/HubRows.h)
    virtual void panels(PanelList&) {} // what brings up each one (core/panels/PanelList.h): a test opens them all
    const std::vector<PanelSlotBase*>& slots() const { return slots_; }

private:
    friend class PanelSlotBase;
    std::vector<PanelSlotBase*> slots_;
};
