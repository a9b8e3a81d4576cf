#include "hub/HubPart.h"
#include "core/aids/Debuger.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "engine/draw/Entrances.h"
#include "engine/flow/FlowRoles.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Touches.h"
#include "hub/Homes.h"
#include "hub/IndexMain.h"
#include <algorithm>

PanelSlotBase::PanelSlotBase(HubPart* owner, PanelInfo info) : info(info), owner_(owner) {
    owner->slots_.push_back(this);
}

// The depth of the highest page inside; each page lies above the one around it (Process::pages).
static int topOf(const Node& n, int around = 0) {
    const int depth = n.page ? std::max(n.depth, around + 1) : around;
    int top = depth;
    for (auto& child : n.children())
        if (child->active()) top = std::max(top, topOf(*child, depth));
    return top;
}

// Above the bars, and above all windows that are open, with the pages inside them.
static void lift(Node& n) {
    constexpr int window = 10, highest = 14; // panels that lie higher have said so themselves
    if (n.depth > highest) return;
    int top = window;
    for (auto& other : n.parent()->children())
        if (other->active() && other->depth >= window && other->depth <= highest) top = std::max(top, topOf(*other));
    n.depth = std::min(top, highest);
}

Node& PanelSlotBase::make() {
    Node& n = owner_->main->panels->child(std::string(info.name));
    n.setActive(false);
    lift(n);
    n.dress.home = homeOf(info.name, classOf(*owner_));
    n.dress.leave = {owner_, [this] { leave(); }};
    node_ = &n;
    return n;
}

void PanelSlotBase::open() {
    window_ = false;
    owner_->main->hideAllPanel(*node_, info.bars);
}

void PanelSlotBase::clear() {
    if (info.alone) owner_->main->hideTopPanels(this);
}

void PanelSlotBase::raise() {
    if (visible()) return;
    node_->toLast();
    lift(*node_);
    window_ = aside_ = false;
}

void PanelSlotBase::hide() {
    aside_ = false;
    if (node_) node_->setActive(false);
}

void PanelSlotBase::drop() {
    if (closer)
        closer();
    else if (info.resident)
        hide();
    else
        close();
}

void PanelSlotBase::leave() {
    const bool current = node() == owner_->main->nowPanel();
    drop();
    if (current) owner_->main->goBack(*this);
}

void PanelSlotBase::putAside(Node* under) {
    node_->setActive(false);
    aside_ = true;
    under_ = under;
}

void PanelSlotBase::rest(Node& in, bool over) {
    if (&in != node() && Entrances::isWindow(in)) return; // what was won there can still be looked at and closed
    auto* b = in.get<Button>();
    if (b && over && b->enabled && b->onClick && meaning(in).empty()) b->enable(false, tr("PanelSlot.over"));
    if (b && !over && b->why() == tr("PanelSlot.over")) b->enable(true); // others rest for reasons of their own
    for (auto& child : in.children())
        rest(*child, over);
}

void PanelSlotBase::followEvent() {
    if (!event || !node_) return;
    const bool over = *event == 0; // a panel may show its buttons anew meanwhile
    if (std::exchange(over_, over) || over) rest(*node_, over);
}

void PanelSlotBase::close() {
    aside_ = false;
    if (Ref<Node> n = std::exchange(node_, {})) n->destroyNow();
}
