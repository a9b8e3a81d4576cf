// What is said in the world war, by channel, the oldest line first. The history of a channel is asked for once, and
// again when the player belongs to another country or alliance: then the old one's lines are gone.
//
//   auto& chat = Data->of<WorldWarChatData>();
//   chat.learn(channel);                                 // each frame: asks if it isn't known
//   for (auto& line : chat.lines(channel)) …
//   bind(chat.said, {this, &Strip::onSaid});             // a new line of any channel
//   bind(chat.history, {this, &Strip::onHistory});       // of this channel it was told now
#pragma once
#include "core/models/BaseData.h"
#include <deque>

struct WorldWarChatMsg {
    int type = 0; // a WorldWarChatData::Channel
    std::string uid;
    std::string role_name, text, time, server, mod;
    int pos = 0, city = 0; // post in the alliance, country
    std::string alliance;
    bool system() const { return uid == "sys"; }
};
BOOST_DESCRIBE_STRUCT(WorldWarChatMsg, (), (type, uid, role_name, text, time, server, mod, pos, city, alliance))

class WorldWarChatData : public BaseData {
public:
    enum Channel { World = 1, Country, Alliance };
    static constexpr size_t most = 20; // lines of a channel after a new one has come
    std::deque<WorldWarChatMsg> worldList, localList, unionList;
    std::deque<WorldWarChatMsg> newest; // of all channels; at first the history of the world's
    static constexpr size_t mostNewest = 21;
    Property<WorldWarChatMsg> said{this, "said"};
    Property<int> history{this, "history"};

    void learn(int channel);
    void forget() { InitList(); } // lines may have been missed
    const std::deque<WorldWarChatMsg>& lines(int channel);

    bool isInit() const { return _isinit; }
    void InitList();
    void InitAllList(Json answer); // the history of one channel, which takes the place of its lines
    void AddMsg(WorldWarChatMsg msg);

private:
    struct Known {
        std::string group; // country or alliance to which the lines belong
        bool asked = false, told = false;
    };
    std::deque<WorldWarChatMsg>* listOf(int channel); // null: there is no such channel
    std::string groupOf(int channel) const;
    void renew(int channel);
    Known known_[3];
    bool _isinit = false;
};
