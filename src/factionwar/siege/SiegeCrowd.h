// The players on the battlefield, who come and go, and leap to the other side's crystal to strike it. The player has a
// separate place in front, the others any that is free; whoever finds none isn't shown, but fights all the same.
//
//   crowd->show();                                           // when a city was entered
//   crowd->strike(crowd->self(), SiegeCrowd::Great, landed); // landed: called a moment after the hit
#pragma once
#include "core/session/Replies.h"
#include "factionwar/results/LeagueWarStone.h"
#include "factionwar/siege/WarInfoItem.h"
#include "factionwar/siege/WarPlayerItem.h"
#include "pieces/people/BaseAvatar.h"

class SiegeCrowd : public BaseBehaviour {
public:
    Field<LeagueWarStone> stone1{this, "stone1"}, stone2{this, "stone2"}; // attackers' crystal, defenders' crystal
    Fields<WarPlayerItem> leftShow{this, "leftShow#", 12}, rightShow{this, "rightShow#", 12};
    Field<WarPlayerItem> player1{this, "player1"}, player2{this, "player2"}; // the player's place on each side
    Field<Node> air{this, "air"};                                            // parent of everything that flies
    Field<WarInfoItem> warItem{this, "warItem"};

    enum Blow { Ordinary, Great };
    void show();
    bool strike(WarPlayerItem& who, Blow blow, Handler<> landed); // false: the last blow is not finished
    WarPlayerItem& self() const { return onLeft_ ? *player1 : *player2; }
    LeagueWarStone& struckBy(const WarPlayerItem& who) const { return who.home().x < 0 ? *stone2 : *stone1; }

private:
    void add(const LeagueWarData::Enemy& member, bool left);
    void remove(const std::string& uid);
    WarPlayerItem* find(const std::string& uid) const;
    void drawWay(const WarPlayerItem& who, Vec2 to, Blow blow);
    void leaveImage(Vec2 from, Vec2 to);
    void onJoinInfo(const Message& msg);
    void onLeaveInfo(const Message& msg);
    void onKillInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.League_kill, {this, &SiegeCrowd::onKillInfo}, Replies::Alive},
                              {CMD.League_joinwar, {this, &SiegeCrowd::onJoinInfo}, Replies::Alive},
                              {CMD.League_leavewar, {this, &SiegeCrowd::onLeaveInfo}, Replies::Alive},
                          }};
    bool onLeft_ = true; // the player is on the attackers' side
    Pool<Sprite> ways_;
    Field<Moves> image_{this, "image"}; // the afterimage of a great leap
    Field<BaseAvatar> imageAvatar_{this, "image/Avatar"};
};
