#include "hub/IndexMain.h"
#include "core/panels/SceneSingleton.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include <algorithm>

// The hub that is there now, if any.
struct HubPlace : SceneSingleton<HubPlace> {
    Ref<IndexMain> hub;
};
template <> IndexMain* Service<IndexMain>::get() const { return HubPlace::Instance()->hub.get(); }

void IndexMain::onCreate() {
    if (!GlobalTools::now().GotoInitDate()) return;
    HubPlace::Instance()->hub = this;
    for (auto* part : parts_)
        part->join(rows_);
    std::vector<int> ranks;
    eachSlot([&](auto& slot) {
        if (slot.info.closing) ranks.push_back(slot.info.closing);
    });
    std::ranges::sort(ranks);
    if (auto twice = std::ranges::adjacent_find(ranks); twice != ranks.end())
        process().log.error("two panels of the hub close at rank " + std::to_string(*twice));
    showIndexPanel();
}

void IndexMain::listPanels(PanelList& all) const {
    for (auto* part : parts_)
        part->panels(all);
}

template <class F> void IndexMain::eachSlot(F what) const {
    for (auto* part : parts_)
        for (auto* slot : part->slots())
            what(*slot);
}

template <class F> bool IndexMain::sees(F which) const {
    bool any = false;
    eachSlot([&](auto& slot) {
        // others lie under the current panel
        bool seen = slot.visible() && (slot.node() == nowPanel() || slot.node()->depth > 0);
        any |= seen && which(slot.info);
    });
    return any;
}

// --- changing between panels ---

void IndexMain::showBars(Bars bars) {
    nowBars = bars;
    TopPanel->setActive(bars.top);
    resPanel->setActive(bars.res && !bars.top);
    bottomPanel->setActive(bars.bottom);
    expPanel->setActive(false);
}

void IndexMain::hideResidents(const Node* but) {
    eachSlot([&](auto& slot) {
        if (slot.info.resident && slot.visible() && slot.node() != but) slot.node()->setActive(false);
    });
}

void IndexMain::hideAllPanel(Node& panel, Bars bars) {
    if (nowPanel_ && !inBattle_) {
        lastPanel = nowPanel_;
        lastBars = nowBars;
        lastWindows.clear();
        eachSlot([&](auto& slot) {
            if (slot.info.resident && slot.visible() && slot.node() != nowPanel())
                lastWindows.emplace_back(slot.node());
        });
    }
    hideResidents(&panel);
    inBattle_ = false;
    eachSlot([&](auto& slot) { inBattle_ |= slot.info.fight && slot.node() == &panel; });
    if (Socket) Socket->holdReplies(inBattle_ ? panel.components().front().get() : nullptr);
    nowPanel_ = &panel;
    showBars(bars);
    chatBtnPanel->setActive(false);
    chatBtnPanel->moveTo({});
    panel.depth = 0;
    panel.toLast();
    panel.dress.bars = {bars.top   ? TopBar::height
                        : bars.res ? ResBar::height
                                   : 0,
        bars.bottom ? bottomPanel->size.y : 0};
    panel.setActive(true);
}

void IndexMain::hideAllPanel() {
    hideResidents(nullptr);
    showBars({});
}

void IndexMain::hideAll() {
    hideTopPanels();
    hideAllPanel();
    chatBtnPanel->setActive(false);
}

void IndexMain::showLastPanel() {
    auto windows = std::exchange(lastWindows, {});
    if (lastPanel && lastPanel.get() != town->indexPanel.node())
        hideAllPanel(*lastPanel, lastBars);
    else
        showIndexPanel();
    for (auto& window : windows)
        if (window) window->setActive(true);
}

void IndexMain::showIndexPanel() {
    hideTopPanels();
    town->indexPanel.show();
    expPanel->setActive(true);
    chatBtnPanel->setActive(true);
}

void IndexMain::hideTopPanels(const PanelSlotBase* but) {
    PanelSlotBase* first = nullptr;
    eachSlot([&](auto& slot) {
        bool gives = slot.info.closing && slot.loaded() && &slot != but;
        if (gives && (!first || slot.info.closing < first->info.closing)) first = &slot;
    });
    if (!first) return;
    if (first->closer)
        first->closer();
    else
        first->close();
}

bool IndexMain::showsRewards() const {
    return !sees([](auto& info) { return info.ownRewards; });
}

bool IndexMain::showsPower() const {
    return !sees([](auto& info) { return info.ownPower; });
}

bool IndexMain::canShowGuide() const {
    return !sees([](auto& info) { return info.first; });
}

void IndexMain::checkShowList() {
    if (showList.empty()) return;
    auto first = std::move(showList.front());
    showList.pop_front();
    first();
}

static constexpr float rewardComes = .3f; // so late after the message that brings it

void IndexMain::afterReveal(Handler<> popUp) {
    heldBack_.push_back(std::move(popUp));
    invoke(rewardComes, &IndexMain::showHeldBack);
}

void IndexMain::endReveal() {
    revealing_ = false;
    invoke(0, &IndexMain::showHeldBack);
}

void IndexMain::showHeldBack() { // nor do they lie on a reward or a new level that is being read
    if (revealing_) return;
    if (!heldBack_.empty() && !canShowGuide()) return invoke(rewardComes, &IndexMain::showHeldBack);
    for (auto& popUp : std::exchange(heldBack_, {}))
        popUp();
}
