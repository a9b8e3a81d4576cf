#include "welfare/gifts/QuickRisePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "welfare/WelfareData.h"

static int goal() { return Services::Data->of<WelfareData>().actCatchupInfo.level; }
static int64_t cost() { return priceOf("level_catch_up_req"); }

void QuickRisePanel::onCreate() {
    static constexpr const char* friends[] = {"leiou", "tobi", "saixili"};
    for (size_t i = 0; i < others.size(); ++i)
        others[i].show(friends[i]);
    goToBtn->onClick = {this, &QuickRisePanel::buy};
}

void QuickRisePanel::onEnable() {
    // The balloon and everything in it float up and down.
    for (auto* part : {&balloon->node(), &avatar->node(), &basket->node(), &nowTxt->node()})
        process().tween(*part, Motion::Shift, Vec2{0, -6}, Vec2{0, 6}, 1.6f).with(Ease::InOut).looping(Play::PingPong);
    avatar->changeDirect = BaseAvatar::Right;
    avatar->show(Data->role->icon);
    highTxt->set(tr("QuickRisePanel.highTxt", Data->of<WelfareData>().actCatchupInfo.level_hi));
    nowTxt->set(std::to_string(Data->role->level));
    goToTxt->set(std::to_string(goal()));
    btnGoToTxt->set(tr("QuickRisePanel.btnGoToTx", cost(), goal()));
}

void QuickRisePanel::buy() {
    confirmSpend(DiamondsTip::CatchupBuy, tr("QuickRisePanel.DiamondsDialog", cost(), goal()),
        {this, [] { Socket->Ask(CMD.ActCatchup_do); }}, {this, &goal});
}
