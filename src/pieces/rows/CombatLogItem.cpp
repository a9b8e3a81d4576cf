#include "pieces/rows/CombatLogItem.h"
#include "core/session/GameSocket.h"
#include "core/tools/GameDay.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"

void CombatLogItem::show(const CombatLog& log) {
    winImg->set(log.win == 1 ? "winmark" : "losemark");
    Res->showHeadIcon(*icon, log.mod);
    nameTxt->set(HeroConstants::getHeroName(plain(log.role_name), log.quality));
    levelTxt->set(std::to_string(log.level));
    typeTxt->set(log.type);
    timeTxt->set(GameDay::full(log.time));
    auto replay = [id = log.combatid] { Socket->Ask({CMD.Arena_combatlog, CMD.Combat_complete}, {{"id", id}}); };
    replayBtn->onClick = {this, replay};
}
