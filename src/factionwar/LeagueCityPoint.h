// A city on the war map. Only contested cities can be tapped.
#pragma once
#include "factionwar/LeagueWarData.h"

class LeagueCityPoint : public BaseBehaviour {
public:
    Field<Sprite> glow{this, "glow", Hidden}; // light of the fire on the land
    Field<Sprite> pointSign{this, "pointSign"};
    Field<Frames> fightSign{this, "fightSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> attackSign{this, "attackSign", Hidden}; // the attacking faction
    Field<Gauge> share{this, "share", Hidden};            // the attackers' share
    Field<Button> clickSign{this, "clickSign", Hidden};
    void show(const LeagueWarData::Map& mInfo);
    int holder() const { return _info.defend; } // 0: not shown yet
    void celebrate();                           // when it has a new holder
    void onCreate() override;

private:
    Around<class LeagueWar> map_{this};
    LeagueWarData::Map _info;
};
