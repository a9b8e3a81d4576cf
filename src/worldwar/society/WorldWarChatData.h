// The chat of the world war, by channel, oldest lines first. The history of a channel is requested once, and again when
// the player's country or alliance changes; the old lines are dropped then.
//
//   auto& chat = Data->of<WorldWarChatData>();
//   chat.learn(channel);                                 // call it each frame: it requests an unknown history
//   for (auto& line : chat.lines(channel)) …
//   bind(chat.said, {this, &Strip::onSaid});             // a new line in any channel
//   bind(chat.history, {this, &Strip::onHistory});       // the history of this channel has arrived
#pragma once
#include "core/models/BaseData.h"
#include <deque>

struct WorldWarChatMsg {
    int type = 0; // value of WorldWarChatData::Channel
    std::string uid;
    std::string role_name, text, time, server, mod;
    int pos = 0, city = 0; // pos: post in the alliance; city: country
    std::string alliance;
    bool system() const { return uid == "sys"; }
};
BOOST_DESCRIBE_STRUCT(WorldWarChatMsg, (), (type, uid, role_name, text, time, server, mod, pos, city, alliance))

class WorldWarChatData : public BaseData {
public:
    enum Channel { World = 1, Country, Alliance };
    static constexpr size_t most = 20; // lines kept in a channel
    std::deque<WorldWarChatMsg> worldList, localList, unionList;
    std::deque<WorldWarChatMsg> newest; // lines of all channels; begins with the history of the world channel
    static constexpr size_t mostNewest = 21;
    Property<WorldWarChatMsg> said{this, "said"};
    Property<int> history{this, "history"};

    void learn(int channel);
    void forget() { InitList(); } // after a lost connection, when lines may be missing
    const std::deque<WorldWarChatMsg>& lines(int channel);

    bool isInit() const { return _isinit; }
    void InitList();
    void InitAllList(Json answer); // the history of one channel; it replaces all lines
    void AddMsg(WorldWarChatMsg msg);

private:
    struct Known {
        std::string group; // country or alliance of the lines
        bool asked = false, told = false;
    };
    std::deque<WorldWarChatMsg>* listOf(int channel); // null: unknown channel
    std::string groupOf(int channel) const;
    void renew(int channel);
    Known known_[3];
    bool _isinit = false;
};
