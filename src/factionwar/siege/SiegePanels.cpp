#include "core/panels/PanelList.h"
#include "core/session/GameSocket.h"
#include "factionwar/FactionWarHub.h"

void FactionWarHub::siegePanels(PanelList& all) {
    auto enter = [this](int city) {
        showLeagueWar();
        Socket->Send(CMD.League_enterWar, {{"id", city}, {"league", 1}});
    };
    all.add("LeagueBattleWar", [enter] { enter(19); }).after(2); // the player's faction attacks
    all.add("LeagueBattleWar.defence", [enter] { enter(4); }).after(2);
    all.add("LeagueBattleWar.cities", [enter] { enter(4); }).after(2).press("changeBtn");
    all.add("LeagueBattleWar.rewards", [enter] { enter(4); }).after(3).press("atkBtn");
}
