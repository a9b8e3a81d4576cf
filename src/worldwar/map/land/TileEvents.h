// What happens on the tiles of the world war: somebody takes one or loses it, fights, farms or builds there. Each
// message changes the tile's record in WorldWarData, and then the map around shows it. Nobody needs to call this class.
#pragma once
#include "core/session/Replies.h"
#include "worldwar/map/WorldWarData.h"

class TileEvents : public BaseBehaviour {
    void renewMenu(WorldPos tile);
    void endCountdown(WorldPos tile);
    void work(Json push, WorldWarData::Countdown::Kind kind, bool done); // troops fight or farm
    void raise(WorldPos tile, bool higher);                              // animates a fortress
    void onMoveInfo(const Message& msg);
    void onNotifyInfo(const Message& msg);
    void onOccupiedInfo(const Message& msg);
    void onFightInfo(const Message& msg);
    void onGiveUpInfo(const Message& msg);
    void onAttackCityInfo(const Message& msg);
    void onMarkInfo(const Message& msg);
    void onMarkListInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_move, {this, &TileEvents::onMoveInfo}, Replies::Alive},
                              {CMD.WorldWar_notify, {this, &TileEvents::onNotifyInfo}, Replies::Alive},
                              {CMD.WorldWar_occupied, {this, &TileEvents::onOccupiedInfo}, Replies::Alive},
                              {CMD.WorldWar_fight, {this, &TileEvents::onFightInfo}, Replies::Alive},
                              {CMD.WorldWar_giveup, {this, &TileEvents::onGiveUpInfo}, Replies::Alive},
                              {CMD.WorldWar_attackCity, {this, &TileEvents::onAttackCityInfo}, Replies::Alive},
                              {CMD.WorldWar_mark, {this, &TileEvents::onMarkInfo}, Replies::Alive},
                              {CMD.WorldWar_getMarkList, {this, &TileEvents::onMarkListInfo}, Replies::Alive},
                          }};
    Around<class WorldWarMap> map_{this};
    Around<class WorldWarPanel> panel_{this};
};
