// Makes the parts of the hub. Each new feature needs a line here.
#include "adventure/AdventureHub.h"
#include "arena/ArenaHub.h"
#include "battle/BattleHub.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/board/BoardHub.h"
#include "events/EventsHub.h"
#include "factions/FactionsHub.h"
#include "factionwar/FactionWarHub.h"
#include "festivals/FestivalsHub.h"
#include "game/Game.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/ClockHub.h"
#include "hub/session/RoleHub.h"
#include "hub/session/SessionHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/ItemsHub.h"
#include "kingwar/KingWarHub.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightHomeHub.h"
#include "landwar/LandWarHub.h"
#include "promotions/PromotionsHub.h"
#include "recruit/RecruitHub.h"
#include "social/SocialHub.h"
#include "social/friends/FriendsHub.h"
#include "welfare/WelfareHub.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/society/WorldSocietyHub.h"

void makeHub(Node& scene) {
    auto& hub = scene.add<IndexMain>();
    hub.take(hub.session);
    hub.take(hub.role);
    hub.take(hub.clock);
    hub.take(hub.town);
    hub.take(hub.guide);
    hub.take(hub.battle);
    hub.take(hub.heroes);
    hub.take(hub.items);
    hub.take(hub.recruit);
    hub.take(hub.adventure);
    hub.take(hub.dungeons);
    hub.take(hub.board);
    hub.take(hub.social);
    hub.take(hub.friends);
    hub.take(hub.arena);
    hub.take(hub.factions);
    hub.take(hub.factionWar);
    hub.take(hub.knights);
    hub.take(hub.knightHome);
    hub.take(hub.landWar);
    hub.take(hub.kingWar);
    hub.take(hub.worldMap);
    hub.take(hub.worldArmy);
    hub.take(hub.worldEconomy);
    hub.take(hub.worldRunes);
    hub.take(hub.worldSociety);
    hub.take(hub.events);
    hub.take(hub.festivals);
    hub.take(hub.welfare);
    hub.take(hub.promotions);
}
