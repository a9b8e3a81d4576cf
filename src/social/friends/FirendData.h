// Friends, requests of friendship and blessings.
#pragma once
#include "core/models/BaseData.h"

class FirendData : public BaseData {
public:
    struct Online { // a friend who is in the game
        std::string uid, role_name, mod, short_name;
        std::string main; // what they are busy with
    };
    std::vector<Online> onlineList;
    void initOnline(Json list) { onlineList = list.as<std::vector<Online>>(); }
};
BOOST_DESCRIBE_STRUCT(FirendData::Online, (), (uid, role_name, mod, short_name, main))
