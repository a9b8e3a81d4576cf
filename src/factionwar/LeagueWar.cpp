#include "factionwar/LeagueWar.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"

static LeagueWarData& model() { return *Services::Data->leagueWar; }

void LeagueWar::onCreate() {
    fightBtn->onClick = {this, [] { // the first one that burns
                             if (model().battleList.empty()) return;
                             auto& city = model().battleList.front();
                             Socket->Ask(CMD.League_enterWar, {{"id", city.id}, {"league", city.defend}});
                         }};
    hangBtn->onClick = {this, [this] { warHangPanel->show(); }};
    rankBtn->onClick = {this, [this] { rankPanel->show(); }};
}

void LeagueWar::onEnable() { ask(); }

void LeagueWar::ask() { Socket->Send(CMD.League_getWarInfo); }

void LeagueWar::onInfo(const Message& msg) {
    model().initData(msg.data());
    model().init();
    model().startTime = int(Data->role->now());
}

void LeagueWar::onEnter(const Message& msg) {
    model().initData(msg.data());
    model().initBattle();
    battleWar->show();
}

void LeagueWar::onClose(const Message& msg) {
    model().initEndWarInfo(msg.data());
    endPanel->show();
    battleWar->setActive(false);
    ask();
}
