#include "kingwar/KnightWarPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/ToolKit.h"
#include "hub/IndexMain.h"
#include "kingwar/KingWarData.h"
#include "kingwar/KingWarHub.h"
#include "kingwar/crown/KnightWarEmperorLogPanel.h"
#include "kingwar/crown/KnightWarRankPanel.h"
#include "kingwar/crystals/KnightWarRewardPanel.h"
#include "kingwar/crystals/KnightWarShopPanel.h"
#include "kingwar/race/KnightWarDuelPanel.h"
#include "kingwar/signup/KnightWarLandPanel.h"
#include "kingwar/signup/KnightWarSignPanel.h"

// The bits of the role's "kingwar" for each door. Those of the rankings stay set until the reward is claimed.
static constexpr int news[] = {4, 8, 1 | 2, 16 | 32 | 64 | 128, 0};

void KnightWarPanel::onCreate() {
    doors->bottomBtn.onChange = {this, [this](int door) {
                                     seen(Door(door));
                                     enter(Door(door));
                                 }};
    doors->closeBtn->onClick = {this, &KnightWarPanel::back};
    numTxt->set("");
    showTipSign();
}

void KnightWarPanel::follow(Bindings& bind) {
    bind(Data->role->kingwar, {this, [this](const int&) { showTipSign(); }});
}

void KnightWarPanel::turnTo(Door door) {
    doors->bottomBtn.choose(door);
    enter(door);
}

// Changes the page only if the player is waiting for it, or if the war has moved on.
void KnightWarPanel::show(const Message& msg) {
    auto& war = Data->of<KingWarData>();
    const int before = war.check;
    war.initData(msg.data());
    war.Init = true;
    if (landPanel) landPanel->show();
    if (signPanel && signPanel->isActive()) signPanel->show();
    askWhenTheyLeave();
    numTxt->set(tr("KnightWarPanel.numTxt", war.round));
    if (door() == Race) seen(Race);
    if (door() == Race && (!page_ || before != war.check)) showRace();
    showTipSign();
}

void KnightWarPanel::askWhenTheyLeave() { // the answer then contains all players who have signed up
    constexpr int late = 1;               // seconds; the server's clock may be slightly behind
    const int64_t left = Data->of<KingWarData>().apply_end_time - Data->role->now();
    cancelInvoke(&KnightWarPanel::ask);
    if (left >= 0) invoke(float(left + late), &KnightWarPanel::ask);
}

void KnightWarPanel::enter(Door door) {
    switch (door) {
    case Race: showRace(); break;
    case Emperor: showDuelPanel(KingWarData::EmperorRace); break;
    case Rewards: turnPage(page(rewardPanel).node()); break;
    case Ranks: turnPage(page(rankPanel).node()); break;
    case Shop: turnPage(page(shopPanel).node()); break;
    }
    showTipSign();
}

// News count as seen once their door was tapped; who was led there finds them still marked.
void KnightWarPanel::seen(Door door) {
    if (door != Ranks) Data->role->kingwar.update(Data->role->kingwar & ~news[door]);
}

void KnightWarPanel::showTipSign() {
    for (int i = Race; i <= Shop; ++i)
        doors->bottomBtn.dot(i, i == door() ? 0 : Data->role->kingwar & news[i]);
}

void KnightWarPanel::showRace() {
    constexpr int unknown = -1; // before the first answer
    auto& war = Data->of<KingWarData>();
    switch (war.Init ? int(war.check) : unknown) {
    case KingWarData::SignUp: return showSignPanel();
    case KingWarData::Ranked: return showLandPanel();
    case KingWarData::KnockOut: return showDuelPanel(KingWarData::AreaRace);
    }
    if (page_) page_->setActive(false);
    page_ = nullptr;
}

void KnightWarPanel::watch() {
    if (Data->of<KingWarData>().settled()) return showDuelPanel(KingWarData::AreaRace);
    Tip->show(tr("KnightWarLandPanel.Tip"));
    ask(); // in case the war has moved on
}

void KnightWarPanel::back() { // from the area's knock-out to where the player came from; otherwise closes the theatre
    const bool races = duelPanel && page_ == &duelPanel->node() && duelPanel->type == KingWarData::AreaRace;
    if (races) return Data->of<KingWarData>().check == KingWarData::SignUp ? showSignPanel() : showLandPanel();
    main->kingWar->hideKnightWarPanel();
    main->showIndexPanel();
}

// --- pages ---

template <class Page> Page& KnightWarPanel::page(Ref<Page>& page) {
    if (!page) page = &ToolKit::loadPrefab<Page>(node());
    return *page;
}

void KnightWarPanel::turnPage(Node& to) {
    if (page_ && page_.get() != &to) page_->setActive(false);
    page_ = &to;
    to.setActive(true);
}

void KnightWarPanel::showSignPanel() { turnPage(page(signPanel).node()); }
void KnightWarPanel::showLandPanel() { turnPage(page(landPanel).node()); }

void KnightWarPanel::showDuelPanel(int type) {
    auto& duel = page(duelPanel);
    if (page_ && page_.get() != &duel.node()) page_->setActive(false);
    page_ = &duel.node();
    duel.open(type);
}

void KnightWarPanel::askLog() {
    auto told = [this](const Message& msg) {
        page(logPanel).show(msg.as<std::vector<KingWarData::EmperorLogInfo>>("list"));
    };
    Socket->Ask(CMD.KingWar_emperorLogs, {}, {this, told});
}
