#include "battle/BattleHub.h"
#include "battle/BattleData.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"

void BattleHub::join(HubRows& hub) {
    for (auto fight : {Fight::Guest, Fight::Other})
        hub.route(fight, {this, &BattleHub::showBefore});
}

void BattleHub::showBefore() {
    if (main->inBattle()) main->showLastPanel();
}

void BattleHub::onCreate() {
    Data->battle->removeAllBattleCallBack();
    for (auto& [fight, back] : main->rows().routes())
        Data->battle->addBattleCallback(fight, {this, [back = back](int) { back(); }});
}

void BattleHub::onCombatCompleteBack(const Message& msg) {
    Data->battle->initBattle(msg.data());
    showBattlePanel();
    leave(); // there is no screen for it yet
}

// A way back may open nothing: then the player sees again what was there before the fight.
void BattleHub::leave() {
    Data->battle->showCallBack();
    showBefore();
}
