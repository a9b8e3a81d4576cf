#include "battle/BattleHub.h"
#include "battle/BattleData.h"
#include "core/models/DataManager.h"
#include "dungeons/DungeonsHub.h"
#include "hub/IndexMain.h"

void BattleHub::join(HubRows& hub) {
    for (auto fight : {Fight::Guest, Fight::Other})
        hub.route(fight, {this, [] { main->showLastPanel(); }});
}

void BattleHub::onCreate() {
    Data->battle->removeAllBattleCallBack();
    for (auto& [fight, back] : main->rows().routes())
        Data->battle->addBattleCallback(fight, {this, [back = back](int) { back(); }});
}

void BattleHub::onCombatCompleteBack(const Message& msg) {
    Data->battle->initData(msg.data());
    showBattlePanel();
    main->dungeons->hideMystery();
}
