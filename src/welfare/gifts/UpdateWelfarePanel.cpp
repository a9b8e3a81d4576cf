#include "welfare/gifts/UpdateWelfarePanel.h"
#include "core/models/DataManager.h"
#include "welfare/WelfareData.h"

static WelfareData::ActUpdate& offer() { return Services::Data->of<WelfareData>().actUpdate; }

void UpdateWelfarePanel::onCreate() {
    Handler<const Message&> taken{this, [this](const Message&) {
                                      offer().state = ClaimButton::Claimed;
                                      show();
                                  }};
    getBtn->onClick = {this, [taken] { Socket->Ask(CMD.ActUpdate_reward, {}, taken); }};
}

void UpdateWelfarePanel::onInfo(const Message& msg) {
    Data->of<WelfareData>().actUpdate = msg.as<WelfareData::ActUpdate>();
    titleTxt->set(tr("UpdateWelfarePanel.titleTxt", std::max(offer().version, 0)));
    contentTxt->set(offer().content);
    grid->show(offer().res);
    show();
}

void UpdateWelfarePanel::show() {
    const int state = offer().state;
    restartTxt->setActive(state == ClaimButton::NotYet);
    getBtn->setActive(state == ClaimButton::Open || state == ClaimButton::Claimed);
    getBtn->show(ClaimButton::State(state));
}
