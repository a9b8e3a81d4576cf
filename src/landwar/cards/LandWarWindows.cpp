#include "landwar/cards/LandWarWindows.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"

// --- double speed ---

static int64_t priceOfSpeed() { return std::max<int64_t>(1, priceOf("union_war_double_req")); } // for one purchase

void LandWarBuyPanel::onCreate() {
    picker->step = 10;
    picker->onChange = {this, &LandWarBuyPanel::showPrice};
    okBtn->onClick = {this, &LandWarBuyPanel::buy};
}

void LandWarBuyPanel::show() {
    setActive(true);
    const int64_t diamonds = Data->role->gold + Data->role->ticket;
    picker->show(std::max(diamonds / priceOfSpeed(), picker->step));
    showPrice();
}

void LandWarBuyPanel::showPrice() {
    descTxt->set(tr("LandWarBuyPanel.descTxt", picker->count(), priceOfSpeed() * picker->count()));
}

void LandWarBuyPanel::buy() {
    auto bought = [this](const Message&) { setActive(false); };
    Socket->Ask(CMD.UnionWar_buyspeed, {{"num", std::to_string(picker->count())}}, {this, bought});
}

// --- the result of an attack ---

void LandWarFirePanel::show(const LandWarData::FireInfo& came) {
    if (main->inBattle()) return;
    titleSp->set(tr(came.held == 1 ? "LandWarFirePanel.cgjbdr" : "LandWarFirePanel.gjxg"));
    winTxt->set(tr(came.win ? "LandWarFirePanel.winTxt2" : "LandWarFirePanel.winTxt1"));
    hitTxt->set(tr("LandWarFirePanel.hitTxt", came.hurt));
    scoreTxt->set(tr("LandWarFirePanel.scoreTxt", (came.score > 0 ? "+" : "") + std::to_string(came.score)));
    Moves::Rows lines;
    for (const Label* line : {winTxt.get(), hitTxt.get(), scoreTxt.get()}) {
        line->node().setActive(false);
        const float delay = .08f * float(lines.size() / 2);
        lines.push_back({*line, Motion::Shift, Vec2{0, -20}, Vec2{}, .15f, delay});
        lines.push_back({*line, Motion::Alpha, 0, 1, .15f, delay});
    }
    celebration->node().alpha = came.win ? 1 : 0;
    setActive(true);
    unfold(came.win ? "gift" : "fall").then(std::move(lines));
}

// --- the land is decided ---

void LandWarTipPanel::onCreate() {
    for (auto* button : {&okBtn, &closeBtn})
        (*button)->onClick = {this, &LandWarTipPanel::leave};
}

void LandWarTipPanel::show(const LandWarData::LandBalance& balance) {
    const std::string winner = plain(balance.name);
    descTxt->set(balance.type != 2 ? tr("LandWarTipPanel.descTxt2", winner, Cache->setting("union_war_immediate_rate"))
                 : winner.empty()  ? tr("LandWarTipPanel.descTxt1")
                                   : tr("LandWarTipPanel.descTxt1.winner", winner));
    setActive(true);
}

void LandWarTipPanel::leave() {
    setActive(false);
    main->landWar->leaveLand();
}
