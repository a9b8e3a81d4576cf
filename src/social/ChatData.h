// What was said in the four channels, and the red packet that can be grabbed.
//
// Whoever shows the chat elsewhere binds to it, as the town's road does:
//
//   Bindings bindings{this, [this](auto& bind) {
//       auto& chat = Data->of<ChatData>();
//       bind(chat.said, {this, &Road::onSaid});                     // a new line: floats by, and a balloon
//       bind(chat.floats, {this, &Road::onFloats});                 // from before the login: only floats by
//       bind(chat.allChatList, {this, &Road::onHistory}, AtOnce);   // the last ones of the chosen channels
//   }};
#pragma once
#include "core/models/BaseData.h"

class ChatData : public BaseData {
public:
    ChatData();
    ~ChatData() override;

    enum Channel { World = 1, Faction, Private, Knights };
    static constexpr size_t most = 20, mostInTown = 8; // lines that are kept of a channel, and for the town

    struct Msg {
        int type = 0;                          // a Channel
        std::string uid, name, msg, mod, time; // uid "sys": an announcement, "npc": a line that nobody wrote
        int vip = 0, quality = 0;
        int position = 0;       // in the faction: a row of league_position
        std::string short_name; // of the faction
        std::string toname, touid;
        int toquality = 0;
        std::string uname; // of the order
        std::string alias;
        int server_id = 0, zone = 0, king = 0;
    };
    std::vector<Msg> msgList, familyList, priList, knightList; // by channel, the oldest first
    std::vector<Msg>* channel(int type);                       // null: there is none of that number

    Property<Msg> said{this, "said"};                            // the newest line of all
    Property<std::string> floats{this, "floats"};                // the text of one from before the login
    Property<std::vector<Msg>> allChatList{this, "allChatList"}; // for the town, the oldest first
    Property<int> unread{this, "unread"}; // 1: something new was said since the player last looked

    struct RedPacketInfo {
        int my = 0, mycount = 0; // what the player can hand out: a row of red_packet, and how many
        std::string id;          // of the one to grab; empty: there is none
        int cfgid = 0;           // a row of red_packet
        int type = 0;            // its channel
        std::string name;        // who handed it out
        int quality = 0;
    };
    RedPacketInfo redPacketInfo;

    void init(Json logs);            // the channels that it tells: "list1" to "list4"
    void initAllChatList(Json list); // for the town
    void addMsg(Msg line, bool toTown);
    void forget(const std::string& uid); // what that player has said, and what was said to them alone
};
BOOST_DESCRIBE_STRUCT(ChatData::Msg, (),
    (type, uid, name, msg, mod, time, vip, quality, position, short_name, toname, touid, toquality, uname, alias,
        server_id, zone, king))
BOOST_DESCRIBE_STRUCT(ChatData::RedPacketInfo, (), (my, mycount, id, cfgid, type, name, quality))
