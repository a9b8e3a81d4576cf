// What was said in the chat.
#pragma once
#include "core/models/BaseData.h"

class ChatData : public BaseData {
public:
    struct Msg {
        int type = 0; // 1 everybody's chat, 2 the faction, 3 between two players, 4 the order of knights
        std::string uid, name, msg, mod, time;
        int vip = 0, quality = 0;
        int position = 0;       // in the faction: a row of league_position
        std::string short_name; // of the faction
        std::string toname, touid;
        int toquality = 0;
        std::string uname; // of the order
        std::string alias;
        int server_id = 0, zone = 0, king = 0;
    };
    Property<std::vector<JsonValue>> list1{this, "list1"};
    std::vector<Msg> msgList; // everybody's chat, the oldest first

    Property<int> unread{this, "unread"}; // 1: something new was said since the player last looked

    std::vector<Msg> allChatList; // of all channels, for the town
    void initAllChatList(Json list) { allChatList = json2info<std::vector<Msg>>(list); }

    void init() { // after a reply has filled it
        msgList.clear();
        for (auto& line : list1.get())
            msgList.push_back(json2info<Msg>(line));
    }
};
BOOST_DESCRIBE_STRUCT(ChatData::Msg, (),
    (type, uid, name, msg, mod, time, vip, quality, position, short_name, toname, touid, toquality, uname, alias,
        server_id, zone, king))
