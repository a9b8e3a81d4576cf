#include "hub/HubPart.h"
#include "core/aids/Debuger.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Touches.h"
#include "hub/Homes.h"
#include "hub/IndexMain.h"
#include <algorithm>

PanelSlotBase::PanelSlotBase(HubPart* owner, PanelInfo info) : info(info), owner_(owner) {
    owner->slots_.push_back(this);
}

Node& PanelSlotBase::make() {
    Node& n = owner_->main->panels->child(std::string(info.name));
    n.setActive(false);
    n.depth = 10;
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

static void touchAll(Node& n) {
    n.touch();
    for (auto& c : n.children())
        touchAll(*c);
}

void PanelSlotBase::followEvent() {
    if (!event || !node_) return;
    const bool over = *event == 0;
    if (std::exchange(node_->dress.over, over) != over) touchAll(*node_);
}

void PanelSlotBase::close() {
    aside_ = false;
    if (Ref<Node> n = std::exchange(node_, {})) n->destroyNow();
}
