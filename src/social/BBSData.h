// Players' comments about a hero: the newest and the best ones, for the hero that was requested last.
#pragma once
#include "core/models/BaseData.h"

class BBSData : public BaseData {
public:
    struct Msg {
        int best = 0; // 1: among the best comments
        int id = 0;
        std::string msg;
        std::string uid; // "sys": the comment comes from the design tables
        std::string role_name;
        int league_id = 0, league_pos = 0; // faction and rank of the writer
        int like = 0;
        std::string mod;
        int quality = 0;
    };
    std::vector<Msg> newList, hotList;
    int can = 0; // 1: the player may comment on this hero
};
BOOST_DESCRIBE_STRUCT(BBSData::Msg, (), (best, id, msg, uid, role_name, league_id, league_pos, like, mod, quality))
