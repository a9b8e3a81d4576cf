#include "hub/IndexMain.h"
#include "core/panels/SceneSingleton.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/draw/Entrances.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/ClockHub.h"
#include "hub/session/SessionHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include <algorithm>

// The current hub, if there is one.
struct HubPlace : SceneSingleton<HubPlace> {
    Ref<IndexMain> hub;
};
template <> IndexMain* Service<IndexMain>::get() const { return HubPlace::Instance()->hub.get(); }

IndexMain::IndexMain() : rows_(std::make_unique<HubRows>()) {}
IndexMain::~IndexMain() = default;

void IndexMain::onCreate() {
    if (!GlobalTools::current().GotoInitDate()) return;
    HubPlace::Instance()->hub = this;
    for (auto* part : parts_)
        part->join(*rows_);
    std::vector<int> ranks;
    eachSlot([&](auto& slot) {
        if (slot.info.closing) ranks.push_back(slot.info.closing);
    });
    std::ranges::sort(ranks);
    if (auto twice = std::ranges::adjacent_find(ranks); twice != ranks.end())
        process().log.error("two panels of the hub close at rank " + std::to_string(*twice));
    eachSlot([&](auto& slot) {
        const PanelInfo& last = wayBack(slot).back()->info;
        if (last.backTo.empty()) return;
        process().log.error(std::string(slot.info.name) + " never leads back to the town, as " +
                            std::string(last.name) + " leads to " + std::string(last.backTo));
    });
    for (auto& door : rows_->menus())
        eachSlot([&](auto& slot) {
            if (door.event.state && slot.info.name == door.name) slot.event = door.event.state;
        });
    if (Socket) Socket->onDoubt = {this, &IndexMain::closeAround};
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
        // other panels lie below the current one
        bool seen = slot.visible() && (slot.node() == nowPanel() || slot.node()->depth > 0);
        any |= seen && which(slot.info);
    });
    return any;
}

// --- changing between panels ---

void IndexMain::showBars(Bars bars) {
    TopPanel->setActive(bars.top);
    resPanel->setActive(bars.res && !bars.top);
    bottomPanel->setActive(bars.bottom);
    TopPanel->levelText->setActive(true);
    expPanel->setActive(false);
}

void IndexMain::hideAllPanel(Node& panel, Bars bars) {
    const bool comesBack = onWay(&panel) != way_.end();
    // The panel may still be open below others, although the player has left it. Hiding it first makes it start anew.
    if (&panel != nowPanel() && !comesBack) panel.setActive(false);
    // All other panels move back by one step, with their windows and frames.
    constexpr int step = 10000;
    eachSlot([&](auto& slot) {
        const bool below = slot.loaded() && slot.node() != &panel && slot.node()->depth <= 0;
        if (below && &panel != nowPanel()) slot.node()->depth -= step;
    });
    inBattle_ = false;
    eachSlot([&](auto& slot) { inBattle_ |= slot.info.fight && slot.node() == &panel; });
    if (!inBattle_) sortPopUps(panel);
    putWindowsAside(panel);
    if (!inBattle_) walkTo(panel, bars);
    if (Socket) Socket->holdReplies(inBattle_ ? panel.components().front().get() : nullptr);
    nowPanel_ = &panel;
    if (!inBattle_) clock->playIndexMusic();
    showBars(bars);
    chatBtnPanel->setActive(false);
    chatBtnPanel->moveTo({});
    panel.depth = 0;
    panel.toLast();
    panel.dress.bars = {bars.top   ? TopBar::height
                        : bars.res ? ResBar::height
                                   : 0,
        bars.bottom ? bottomPanel->size.y : 0};
    comesBack ? Scroll::showAsLeft(panel) : panel.setActive(true);
    bringWindowsBack(panel);
}

void IndexMain::hideAllPanel() {
    eachSlot([](auto& slot) {
        if (slot.info.resident) slot.hide();
    });
    showBars({});
}

void IndexMain::hideAll() {
    hideTopPanels();
    hideAllPanel();
    chatBtnPanel->setActive(false);
}

// --- the way from the town to the current panel, and the windows over its panels ---

std::vector<IndexMain::Stop>::iterator IndexMain::onWay(const Node* panel) {
    return std::ranges::find(way_, panel, [](auto& stop) { return stop.panel.get(); });
}

void IndexMain::walkTo(Node& panel, Bars bars) {
    std::erase_if(way_, [](auto& stop) { return !stop.panel; });
    way_.erase(onWay(&panel), way_.end());
    way_.push_back({&panel, bars});
}

void IndexMain::putWindowsAside(const Node& next) {
    Node* now = nowPanel();
    eachSlot([&](auto& slot) {
        if (!slot.visible() || slot.node() == &next) return;
        if (slot.node() == now && slot.info.resident)
            slot.hide();
        else if (slot.node() != now && (slot.info.resident || slot.window_ || inBattle_))
            slot.putAside(now == &next ? nullptr : now); // opening the current panel again closes its windows
    });
}

void IndexMain::bringWindowsBack(const Node& now) {
    eachSlot([&](auto& slot) {
        if (!slot.aside_ || !slot.loaded()) return;
        const bool popUp = !slot.info.resident && !slot.window_; // above everything except fights
        if (popUp && inBattle_) return;
        if (popUp || slot.under_.get() == &now) {
            slot.aside_ = false;
            Scroll::showAsLeft(*slot.node());
        } else if (!slot.under_ || onWay(slot.under_.get()) == way_.end()) {
            slot.drop(); // the player has left the panel below it
        }
    });
}

static bool takesText(const Node& window) {
    return std::ranges::any_of(window.children(),
        [](auto& c) { return c->live() && (c->template get<Input>() || takesText(*c)); });
}

void IndexMain::closeAround(Button& tapped) {
    for (const Node* n = &tapped.node(); n && n != nowPanel(); n = n->parent()) {
        if (!n->page || !n->live() || !Entrances::isWindow(*n)) continue;
        Button* exit = Touches::exitOf(*n);
        if (exit && !Socket->renews(*n) && !takesText(*n)) exit->tap();
        return;
    }
}

void IndexMain::showLastPanel() {
    std::erase_if(way_, [](auto& stop) { return !stop.panel; });
    if (way_.size() < 2) return showIndexPanel();
    const Stop last = way_.back();
    hideAllPanel(*last.panel, last.bars);
}

std::vector<PanelSlotBase*> IndexMain::wayBack(PanelSlotBase& from) const {
    auto called = [this](std::string_view name) {
        PanelSlotBase* found = nullptr;
        eachSlot([&](auto& slot) {
            if (slot.info.name == name) found = &slot;
        });
        return found;
    };
    std::vector<PanelSlotBase*> way;
    for (auto* next = &from; next && std::ranges::find(way, next) == way.end(); next = called(next->info.backTo))
        way.push_back(next);
    return way;
}

void IndexMain::goBack(PanelSlotBase& from) {
    for (auto* slot : wayBack(from))
        if (slot != &from && slot->loaded() && onWay(slot->node()) != way_.end()) return slot->open();
    auto& lanterns = *town->indexPanel->lanterns;
    const bool sky = lanterns.leftOpen();
    showIndexPanel();
    if (sky) lanterns.unfold();
}

GameSocket::SocketCallback IndexMain::ifStaying(GameSocket::SocketCallback open) const {
    auto told = [this, open, from = nowPanel_](const Message& msg) {
        if (from.get() == nowPanel()) open(msg);
    };
    return {open.owner(), told};
}

void IndexMain::showIndexPanel() {
    hideTopPanels();
    auto& panel = town->indexPanel.show();
    panel.lanterns->fold();
    panel.showBottomMask(false);
    TopPanel->levelText->setActive(false); // the road shows the level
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
    return !sees([this](auto& info) { return info.ownRewards && session->changing.starts_with(*info.ownRewards); });
}

bool IndexMain::showsPower() const {
    return !sees([](auto& info) { return info.ownPower; });
}

bool IndexMain::canShowGuide() const {
    if (inBattle() || revealing() || sees([](auto& info) { return info.first; })) return false;
    return showList.empty() || sees([](auto& info) { return info.popUp; }); // the next one would cover a lesson at once
}

// --- pop-ups ---

static constexpr double rewardComes = .3; // seconds between a message and the pop-up with the reward that it brings

// Both wait for the end of the frame, when whoever asked for the answer has said whether something is looked at first.
// So all that came with it keeps its order.
void IndexMain::addShowList(Handler<> popUp) {
    process().after(0, {this, [this, popUp] { queue(popUp); }});
}

void IndexMain::tellGain(Handler<> tell) {
    process().after(0, {this, [this, tell] { revealing() || inBattle() ? queue(tell) : tell(); }});
}

void IndexMain::queue(Handler<> popUp) {
    if (showList.empty()) nextPopUp_ = process().scaled() + rewardComes;
    Tip->letPass(rewardComes);
    showList.push_back(std::move(popUp));
}

void IndexMain::sortPopUps(const Node& next) {
    if (&next == town->indexPanel.node()) {
        for (auto& popUp : std::exchange(showInTown_, {}))
            queue(std::move(popUp));
    } else if (&next != nowPanel() && sees([](auto& info) { return info.popUp; })) { // it leads there
        std::ranges::move(std::exchange(showList, {}), std::back_inserter(showInTown_));
    }
}

bool IndexMain::popUpsWait() const {
    return revealing() || inBattle() || sees([](auto& info) { return info.first || info.popUp; });
}

void IndexMain::checkShowList() {
    if (showList.empty()) return;
    town->indexPanel.node()->renew(); // until the pop-up has come, a finger that only taps on opens no door
    if (process().scaled() < nextPopUp_) return;
    if (popUpsWait()) return;
    nextPopUp_ = process().scaled() + rewardComes;
    auto next = std::move(showList.front());
    showList.pop_front();
    next();
}

void IndexMain::reveal(Component& owner, float seconds) {
    std::erase_if(reveals_, [&](auto& one) { return one.owner == &owner; });
    reveals_.push_back({&owner, process().scaled() + seconds});
}

bool IndexMain::Reveal::lasts() const { return owner && owner->isActive() && owner->process().scaled() < until; }

bool IndexMain::reveals(const Component& owner) const {
    return std::ranges::any_of(reveals_, [&](auto& one) { return one.owner == &owner && one.lasts(); });
}

bool IndexMain::revealing() const { return std::ranges::any_of(reveals_, &Reveal::lasts); }

void IndexMain::onUpdate() {
    std::erase_if(reveals_, [](auto& one) { return !one.lasts(); });
    checkShowList();
    bool away = nowPanel() != town->indexPanel.node();
    eachSlot([&away](auto& slot) {
        slot.followEvent();
        away |= slot.window_ && slot.visible();
    });
    if (std::exchange(away_, away) && !away) town->askWhatWaits();
}
