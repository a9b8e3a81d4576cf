#include "core/panels/CommonResPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/publisher/PhoneState.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"

void CommonResPanel::onCreate() {
    for (Button* b : {addCoinBtn.get(), addGoldBtn.get()})
        b->onClick = {this, [this, b] { onMouseClick(*b); }};
}

void CommonResPanel::follow(Bindings& bind) {
    bind(Data->role->coin, {this, &CommonResPanel::updateCoin}, AtOnce);
    bind(Data->role->gold, {this, &CommonResPanel::updateGold}, AtOnce);
    bind(Data->role->ticket, {this, &CommonResPanel::updateTicket}, AtOnce);
}

void CommonResPanel::onEnable() {
    invoke(1, &CommonResPanel::updateLocalTime, 1);
    updateLocalTime();
}

void CommonResPanel::updateLocalTime() {
    auto& phone = *PhoneState::Instance();
    timeTxt->set(GameDay::text(Data->role->now(), "hh:mmt\\M"));
    netState->set(phone.network);
    powerLine->fill(phone.battery);
    powerLine->node().parent()->setActive(phone.battery > .01f); // a device without a battery reports 1 %
}

void CommonResPanel::updateCoin(const int64_t& value) { coinTxt->set(StringUtil::formatCount(value)); }
void CommonResPanel::updateGold(const int& value) { goldTxt->set(StringUtil::formatCount(value)); }
void CommonResPanel::updateTicket(const int& value) { ticketTxt->set(StringUtil::formatCount(value)); }

void CommonResPanel::onMouseClick(const Button& button) { process().log.info(button.node().name); }
