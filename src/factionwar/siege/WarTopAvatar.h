// One of the five best fighters of the war, who stand on the wall above the battlefield.
#pragma once
#include "factionwar/LeagueWarData.h"
#include "pieces/people/BaseAvatar.h"

class WarTopAvatar : public BaseAvatar {
public:
    Field<Button> look{this, "look"};
    Field<Sprite> posSign{this, "posSign", Hidden}; // post at the court
    Field<Label> nameTxt{this, "nameTxt"}, leagueTxt{this, "leagueTxt"}, scoreTxt{this, "scoreTxt"};
    void show(const LeagueWarData::RankPlayerInfo& info);
    void onCreate() override;

private:
    std::string uid_;
};
