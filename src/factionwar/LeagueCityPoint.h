// A city on the map of the war. Only one that is fought over can be tapped.
#pragma once
#include "factionwar/LeagueWarData.h"

class LeagueCityPoint : public BaseBehaviour {
public:
    Field<Sprite> glow{this, "glow", Hidden}; // of the fire, on the land
    Field<Sprite> pointSign{this, "pointSign"};
    Field<Frames> fightSign{this, "fightSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> attackSign{this, "attackSign", Hidden}; // who wants it
    Field<Gauge> share{this, "share", Hidden};            // how much of it the attackers have
    Field<Button> clickSign{this, "clickSign", Hidden};
    void show(const LeagueWarData::Map& mInfo);
    int holder() const { return _info.defend; } // 0: it was not shown yet
    void celebrate();                           // it belongs to somebody else now
    void onCreate() override;

private:
    Around<class LeagueWar> map_{this};
    LeagueWarData::Map _info;
};
