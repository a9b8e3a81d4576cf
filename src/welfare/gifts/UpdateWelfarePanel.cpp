#include "welfare/gifts/UpdateWelfarePanel.h"
#include "core/models/DataManager.h"
#include "welfare/WelfareData.h"

static WelfareData::ActUpdate& info() { return Services::Data->welfare->actUpdate; }

void UpdateWelfarePanel::onCreate() {
    Handler<const Message&> taken{this, [this](const Message&) {
                                      info().state = ClaimButton::Claimed;
                                      show();
                                  }};
    getBtn->onClick = {this, [taken] { Socket->Ask(CMD.ActUpdate_reward, {}, taken); }};
}

void UpdateWelfarePanel::onInfo(const Message& msg) {
    Data->welfare->initActUpdate(msg.data());
    titleTxt->set(tr("UpdateWelfarePanel.titleTxt", info().version));
    contentTxt->set(plain(info().content));
    grid->show(info().res);
    show();
}

void UpdateWelfarePanel::show() {
    const int state = info().state;
    restartTxt->setActive(state == ClaimButton::NotYet);
    getBtn->setActive(state == ClaimButton::Open || state == ClaimButton::Claimed);
    getBtn->show(ClaimButton::State(state));
}
