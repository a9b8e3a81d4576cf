#include "welfare/shop/VipWarningPanel.h"
#include "factionwar/FactionWarHub.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareHub.h"

void VipWarningPanel::onCreate() {
    lookBtn->onClick = {this, [] {
                            auto& hub = *main.get();
                            hub.factionWar->hideLeagueWar();
                            hub.welfare->hideVipWarningPanel();
                            hub.welfare->showRechargePanel();
                        }};
}

void VipWarningPanel::show(int card) {
    const int tier = card == 1 || card == 2 ? card : 3;
    const std::string name = tr("VipWarningPanel.viplevelStr." + std::to_string(tier));
    tree->set("orchardCard" + std::to_string(tier));
    desc1Txt->set(tr("VipWarningPanel.desc1Txt", "D9B300", name));
    desc2Txt->set(tr("VipWarningPanel.desc2Txt", "D9B300", name));
}
