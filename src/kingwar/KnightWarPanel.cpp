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

// What the role's "kingwar" says of each door, bit by bit. Rankings keep theirs until the reward is claimed.
static constexpr int news[] = {4, 8, 1 | 2, 16 | 32 | 64 | 128, 0};

void KnightWarPanel::onCreate() {
    doors->bottomBtn.onChange = {this, [this](int door) { enter(Door(door)); }};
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

// It changes the page only where the player waits for it, or has been overtaken by the war.
void KnightWarPanel::show(const Message& msg) {
    auto& war = Data->of<KingWarData>();
    const int before = war.check;
    war.initData(msg.data());
    war.Init = true;
    if (landPanel) landPanel->show();
    if (signPanel && signPanel->isActive()) signPanel->show();
    askWhenTheyLeave();
    numTxt->set(tr("KnightWarPanel.numTxt", war.round));
    if (door() == Race) seen(news[Race]);
    if (door() == Race && (!page_ || before != war.check)) showRace();
    showTipSign();
}

void KnightWarPanel::askWhenTheyLeave() { // the coaches, with all who have signed up
    constexpr int late = 1;               // the server's clock may be a little behind
    const int64_t left = Data->of<KingWarData>().apply_end_time - Data->role->now();
    cancelInvoke(&KnightWarPanel::ask);
    if (left >= 0) invoke(float(left + late), &KnightWarPanel::ask);
}

void KnightWarPanel::enter(Door door) {
    if (door != Ranks) seen(news[door]);
    switch (door) {
    case Race: showRace(); break;
    case Emperor: showDuelPanel(KingWarData::EmperorRace); break;
    case Rewards: turnPage(page(rewardPanel).node()); break;
    case Ranks: turnPage(page(rankPanel).node()); break;
    case Shop: turnPage(page(shopPanel).node()); break;
    }
    showTipSign();
}

void KnightWarPanel::seen(int bits) { Data->role->kingwar.update(Data->role->kingwar & ~bits); }

void KnightWarPanel::showTipSign() {
    for (int i = Race; i <= Shop; ++i)
        doors->bottomBtn.dot(i, i == door() ? 0 : Data->role->kingwar & news[i]);
}

void KnightWarPanel::showRace() {
    constexpr int unknown = -1; // until the server has said it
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
    ask(); // unless the war has gone on meanwhile
}

void KnightWarPanel::back() { // from the knock-out of the area to its ranking, else out of the theatre
    const bool races = duelPanel && page_ == &duelPanel->node() && duelPanel->type == KingWarData::AreaRace;
    if (races) return showLandPanel();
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
        Data->of<KingWarData>().initEmperorLog(msg.data());
        page(logPanel).show();
    };
    Socket->Ask(CMD.KingWar_emperorLogs, {}, {this, told});
}
