#include "dungeons/board/BoardBars.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/StringUtil.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/StoneYield.h"
#include "heroes/HeroData.h"

void BoardBars::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.coin, {this, [this](const int64_t& coin) { coinTxt->set(StringUtil::formatCount(coin)); }}, AtOnce);
    bind(role.gold, {this, [this](const int& gold) { moneyTxt1->set(StringUtil::formatCount(gold)); }}, AtOnce);
    bind(role.ticket, {this, [this](const int& ticket) { moneyTxt2->set(StringUtil::formatCount(ticket)); }}, AtOnce);
}

void BoardBars::showFloor() {
    auto& board = Data->of<MysteryData>();
    nameTxt->set(tr("MysteryPanel.nameTxt", board.id, board.now.name));
    for (size_t i = 0; i < descTxt.size(); ++i) {
        const std::string stone = std::to_string(i + 1);
        StoneYield yield(board.yieldOf(stone));
        descTxt[i].set(yield.item ? tr("MysteryPanel.descTxt", yield.name, yield.least, yield.most) : "");
        descSp[i].setActive(bool(yield.item));
        descSp[i].set("stone" + stone);
    }
}

void BoardBars::showProgress() {
    auto& board = Data->of<MysteryData>();
    const float part = board.progress(board.position);
    per->held = part;
    percentTxt->set(tr("MysteryPanel.percentTxt", int(std::lround(part * 100))));
    runner->set("head_" + Data->hero->master->mod);
    runner->node().shift.x = (part - .5f) * per->node().size.x;
}

void BoardBars::update() {
    auto& board = Data->of<MysteryData>();
    const auto pool = board.pool();
    diceNum->set(std::to_string(pool.dice));
    CDTxt->set(pool.left < 0 ? "" : StringUtil::timeFormat(pool.left));
    diceTxt->set(tr("MysteryPanel.diceTxt", StringUtil::formatCount(board.bagDice())));
    auto* next = board.nextDie();
    next ? goldTxt->show(next->cost) : goldTxt->set(tr("MysteryPanel.noDie"));
    const int hp = board.bonus();
    state->set(hp > 0 ? "gainicon" : "weakicon");
    state->setActive(hp != 0);
    Tooltip::explain(*stateBtn, tr("MysteryPanel.state", (hp > 0 ? "+" : "") + std::to_string(hp)));
}
