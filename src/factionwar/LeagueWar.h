// The map of the war: which faction holds which city, and where it burns. From here one enters a city and opens all
// other windows of the war, which are its children and lie over it.
#pragma once
#include "core/session/Replies.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "factionwar/loot/WarHangPanel.h"
#include "factionwar/results/LeagueWarEndPanel.h"
#include "factionwar/siege/LeagueBattleWar.h"

class LeagueWar : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Button> fightBtn{this, "fightBtn"}, hangBtn{this, "hangBtn"}, rankBtn{this, "rankBtn"};

    // Each covers the ones before it
    Field<LeagueBattleWar> battleWar{this, "battlePanel", Hidden};
    Field<WarHangPanel> warHangPanel{this, "warHangPanel", Hidden};
    Field<LeagueWarAwardPanel> rankPanel{this, "rankPanel", Hidden};
    Field<LeagueWarEndPanel> endPanel{this, "endPanel", Hidden};

    void onCreate() override;
    void onEnable() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void onEnter(const Message& msg);
    void onClose(const Message& msg);
    Replies replies{this, {
                              {CMD.League_getWarInfo, {this, &LeagueWar::onInfo}},
                              {CMD.League_enterWar, {this, &LeagueWar::onEnter}},
                              {CMD.League_warClose, {this, &LeagueWar::onClose}},
                          }};
};
