#include "factionwar/siege/WarTopAvatar.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/Faction.h"

void WarTopAvatar::onCreate() {
    BaseAvatar::onCreate();
    look->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void WarTopAvatar::show(const LeagueWarData::RankPlayerInfo& info) {
    uid_ = info.uid;
    BaseAvatar::show(Faction::inClothes(info.mod, info.league_id));
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    leagueTxt->set(LeagueWarData::getLeagueColorStr(info.league_id, plain(info.league_short)));
    scoreTxt->set(tr("LeagueBattleWar.scoreTxt", info.score));
    posSign->setActive(info.pos > 0);
    posSign->set(std::to_string(info.pos) + "icon");
}
