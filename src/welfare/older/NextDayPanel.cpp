#include "welfare/older/NextDayPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "welfare/WelfareData.h"

static constexpr int claimed = 2;

void NextDayPanel::onCreate() {
    items->show(Cache->setting("act_next_day_res"));
    Handler<const Message&> taken{this, [this](const Message&) {
                                      Data->of<WelfareData>().nextInfo.state = claimed;
                                      show();
                                  }};
    getBtn->onClick = {this, [taken] { Socket->Ask(CMD.Act2day_reward, {}, taken); }};
}

void NextDayPanel::show() {
    getBtn->show(Data->of<WelfareData>().nextInfo.state == claimed ? ClaimButton::Claimed : ClaimButton::Open);
    getBtn->setActive(true);
}
