#include "core/CommonResPanel.h"
#include "core/GameManager.h"
#include "core/SoundUtils.h"
#include "core/StringUtil.h"

void CommonResPanel::onCreate() {
    for (Button* b : {addCoinBtn.get(), addGoldBtn.get()}) b->onClick = {this, [this, b] { onMouseClick(*b); }};
}

void CommonResPanel::onEnable() {
    invoke(1, &CommonResPanel::updateLocalTime, 1);
    invoke(60, &CommonResPanel::showPower, 60);
    updateLocalTime(), showPower();
}

void CommonResPanel::updateLocalTime() {
    timeTxt->set(StringUtil::dateText(StringUtil::ConvertIntDateTime(process().clock.unix()), "hh:mmt\\M"));
    netState->set(Socket && Socket->Connected() ? "wifi1" : "");
}

void CommonResPanel::showPower() {
    int level = Manager->GetBatteryLevel();
    powerLine->fill(float(level) / 100);
    powerLine->node().parent()->setActive(level > 1); // 1 is also said by what has no battery
}

void CommonResPanel::updateCoin(const int64_t& value) { coinTxt->set(StringUtil::formatCount(value)); }
void CommonResPanel::updateGold(const int& value) { goldTxt->set(StringUtil::formatCount(value)); }
void CommonResPanel::updateTicket(const int& value) { ticketTxt->set(StringUtil::formatCount(value)); }

void CommonResPanel::onMouseClick(const Button& button) {
    SoundUtils::PlaySFX(SoundUtils::click);
    process().log.info(button.node().name);
}
