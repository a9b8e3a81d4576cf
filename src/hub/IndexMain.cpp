#include "hub/IndexMain.h"
#include "core/GameSocket.h"
#include "core/GlobalTools.h"
#include "core/SceneSingleton.h"
#include "hub/IndexPanel.h"
#include "hub/TownHub.h"
#include <algorithm>

// The hub that is there now, if any.
struct HubPlace : SceneSingleton<HubPlace> {
    Ref<IndexMain> hub;
};
template <> IndexMain* Service<IndexMain>::get() const { return HubPlace::Instance()->hub.get(); }

void IndexMain::onCreate() {
    if (!GlobalTools::now().GotoInitDate()) return;
    HubPlace::Instance()->hub = this;
    for (auto* part : parts_) part->join(rows_);
    std::vector<int> ranks;
    for (auto* part : parts_)
        for (auto* slot : part->slots())
            if (slot->info.closing) ranks.push_back(slot->info.closing);
    std::ranges::sort(ranks);
    if (auto twice = std::ranges::adjacent_find(ranks); twice != ranks.end())
        process().log.error("two panels of the hub close at rank " + std::to_string(*twice));
    showIndexPanel();
}

// --- changing between panels ---

PanelSlotBase* IndexMain::slotOf(const Node& panel) const {
    for (auto* part : parts_)
        for (auto* slot : part->slots())
            if (slot->node() == &panel) return slot;
    return nullptr;
}

void IndexMain::hideAllPanel(Node& panel, Bars bars) {
    if (nowPanel_ && !inBattle_) lastPanel = nowPanel_, lastBars = nowBars;
    for (auto* part : parts_)
        for (auto* slot : part->slots())
            if (slot->info.resident && slot->visible() && slot->node() != &panel) slot->node()->setActive(false);
    auto* slot = slotOf(panel);
    inBattle_ = slot && slot->info.fight;
    if (Socket) Socket->holdReplies(inBattle_ ? this : nullptr);
    nowPanel_ = &panel;
    nowBars = {bars.top, bars.top || bars.res, bars.bottom};
    TopPanel->setActive(nowBars.top), resPanel->setActive(nowBars.res), bottomPanel->setActive(nowBars.bottom);
    expPanel->setActive(false), chatBtnPanel->setActive(false);
    panel.setActive(true);
}

void IndexMain::showLastPanel() {
    if (lastPanel)
        hideAllPanel(*lastPanel, lastBars);
    else
        showIndexPanel();
}

void IndexMain::showIndexPanel() {
    hideTopPanels();
    town->indexPanel.show();
    expPanel->setActive(true), chatBtnPanel->setActive(true);
}

void IndexMain::hideTopPanels() {
    PanelSlotBase* first = nullptr;
    for (auto* part : parts_)
        for (auto* slot : part->slots())
            if (slot->info.closing && slot->loaded() && (!first || slot->info.closing < first->info.closing)) first = slot;
    if (!first) return;
    if (first->closer)
        first->closer();
    else
        first->close();
}

void IndexMain::checkShowList() {
    if (showList.empty()) return;
    auto first = std::move(showList.front());
    showList.pop_front();
    first();
}
