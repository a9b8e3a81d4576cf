// The lines of the four chat channels, and the red packet that the player can grab.
//
// Other panels can show the chat by binding to it, as the road of the town does:
//
//   Bindings bindings{this, [this](auto& bind) {
//       auto& chat = Data->of<ChatData>();
//       bind(chat.said, {this, &Road::onSaid});                   // each new line of any channel
//       bind(chat.floats, {this, &Road::onFloats});               // older lines, one after the other
//       bind(chat.allChatList, {this, &Road::onHistory}, AtOnce); // the last lines of the chosen channels
//   }};
#pragma once
#include "core/models/BaseData.h"

// Replaces the codes {1} to {4} in what a player says by small faces.
std::string withFaces(std::string text);

class ChatData : public BaseData {
public:
    ChatData();
    ~ChatData() override;

    enum Channel { World = 1, Faction, Private, Knights };
    static constexpr size_t most = 20, mostInTown = 8; // lines kept for each channel, and for the town

    struct Msg {
        int type = 0;                          // a Channel
        std::string uid, name, msg, mod, time; // uid: "sys" for an announcement, "npc" for a line made by the client
        int vip = 0, quality = 0;
        int position = 0;       // rank in the faction: a row of league_position
        std::string short_name; // short name of the faction
        std::string toname, touid;
        int toquality = 0;
        std::string uname; // name of the order of knights
        std::string alias;
        int server_id = 0, zone = 0, king = 0;
    };
    std::vector<Msg> msgList, familyList, priList, knightList; // lines by channel, oldest first
    std::vector<Msg>* channel(int type);                       // null: no such channel

    Property<Msg> said{this, "said"};                            // the newest line of any channel
    Property<Msg> floats{this, "floats"};                        // a line that only flies by in the town
    Property<std::vector<Msg>> allChatList{this, "allChatList"}; // lines shown in the town, oldest first
    Property<int> unread{this, "unread"};                        // 1: there are lines that the player hasn't seen

    struct RedPacketInfo {
        int my = 0, mycount = 0; // what the player can hand out: a row of red_packet, and how many of them
        std::string id;          // the packet to grab; empty: there is none
        int cfgid = 0;           // its row of red_packet
        int type = 0;            // the Channel in which it was handed out
        std::string name;        // name of the player who handed it out
        int quality = 0;
    };
    RedPacketInfo redPacketInfo;

    void init(Json logs);            // logs: "list1" to "list4", only the channels that have changed
    void initAllChatList(Json list); // the lines shown in the town
    void addMsg(Msg line, bool toTown);
    void forget(const std::string& uid); // removes the lines that this player said, and the private ones said to them
};
BOOST_DESCRIBE_STRUCT(ChatData::Msg, (),
    (type, uid, name, msg, mod, time, vip, quality, position, short_name, toname, touid, toquality, uname, alias,
        server_id, zone, king))
BOOST_DESCRIBE_STRUCT(ChatData::RedPacketInfo, (), (my, mycount, id, cfgid, type, name, quality))
