// What is said in the world war, by channel, the oldest line first. Whoever shows it opens the store with InitList();
// before that nothing is kept.
#pragma once
#include "core/models/BaseData.h"
#include <deque>

struct WorldWarChatMsg {
    int type = 0; // channel: 1 world, 2 country, 3 alliance
    std::string uid;
    std::string role_name, text, time, server, mod;
    int pos = 0, city = 0; // post in the alliance, country
    std::string alliance;
    bool system() const { return uid == "sys"; }
};
BOOST_DESCRIBE_STRUCT(WorldWarChatMsg, (), (type, uid, role_name, text, time, server, mod, pos, city, alliance))

class WorldWarChatData : public BaseData {
public:
    static constexpr size_t most = 20; // lines of a channel after a new one has come
    std::deque<WorldWarChatMsg> worldList, localList, unionList;
    bool isInit() const { return _isinit; }

    void InitList() {
        _isinit = true;
        worldList.clear();
        localList.clear();
        unionList.clear();
    }
    void InitAllList(Json answer) { // the history of one channel
        auto* list = listOf(answer["type"].number());
        if (!_isinit || !list) return;
        for (Json line : answer["list"]) {
            list->push_back(json2info<WorldWarChatMsg>(line));
            list->back().type = answer["type"].number();
        }
    }
    void AddMsg(WorldWarChatMsg msg) {
        auto* list = listOf(msg.type);
        if (!_isinit || !list) return;
        list->push_back(std::move(msg));
        while (list->size() > most)
            list->pop_front();
    }

private:
    std::deque<WorldWarChatMsg>* listOf(int channel) { // null: there is no such channel
        return channel == 1 ? &worldList : channel == 2 ? &localList : channel == 3 ? &unionList : nullptr;
    }
    bool _isinit = false;
};
