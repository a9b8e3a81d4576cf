#include "worldwar/society/WorldWarChatData.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"
#include "engine/system/Log.h"
#include "worldwar/map/WorldWarData.h"

std::deque<WorldWarChatMsg>* WorldWarChatData::listOf(int channel) {
    switch (channel) {
    case World: return &worldList;
    case Country: return &localList;
    case Alliance: return &unionList;
    default: return nullptr;
    }
}

std::string WorldWarChatData::groupOf(int channel) const {
    if (channel == World) return "";
    auto& world = Data->of<WorldWarData>();
    return channel == Country ? std::to_string(world.city) : world.alliance_id.get();
}

void WorldWarChatData::renew(int channel) { // drops old lines after a change of country or alliance
    Known& known = known_[channel - 1];
    std::string group = groupOf(channel);
    if (known.group == group) return;
    known = {.group = std::move(group)};
    listOf(channel)->clear();
    std::erase_if(newest, [channel](auto& line) { return line.type == channel; });
    history.update(channel);
}

const std::deque<WorldWarChatMsg>& WorldWarChatData::lines(int channel) {
    if (listOf(channel)) renew(channel);
    static const std::deque<WorldWarChatMsg> none;
    return listOf(channel) ? *listOf(channel) : none;
}

void WorldWarChatData::learn(int channel) {
    if (!listOf(channel) || !Socket || !Socket->Connected()) return;
    renew(channel);
    Known& known = known_[channel - 1];
    if (known.told || known.asked) return;
    known.asked = true;
    auto told = [this, channel, group = known.group](const Message& msg) {
        if (group != groupOf(channel)) return; // the player has changed country or alliance since
        if (!isInit()) InitList();
        InitAllList(msg.data());
        known_[channel - 1].told = true;
    };
    auto lost = [this, channel, group = known.group] {
        const bool none = Socket->refused(); // there is no history, but what is said from now on is kept
        if (none && !isInit()) InitList();
        known_[channel - 1] = {.group = group, .told = none};
    };
    Socket->AskInTurn(CMD.WorldWar_getChatList, {{"type", channel}}, {this, told}, {this, lost});
}

void WorldWarChatData::InitList() {
    _isinit = true;
    for (int channel : {World, Country, Alliance}) {
        known_[channel - 1] = {};
        listOf(channel)->clear();
    }
    newest.clear();
}

static void keepLast(std::deque<WorldWarChatMsg>& lines, size_t most) {
    while (lines.size() > most)
        lines.pop_front();
}

void WorldWarChatData::InitAllList(Json answer) {
    const int channel = answer["type"].number();
    auto* list = listOf(channel);
    if (!_isinit || !list) return;
    renew(channel);
    list->clear();
    for (Json line : answer["list"]) {
        list->push_back(json2info<WorldWarChatMsg>(line));
        list->back().type = channel;
    }
    if (channel == World && newest.empty()) {
        newest = *list;
        keepLast(newest, mostNewest);
    }
    history.update(channel);
}

void WorldWarChatData::AddMsg(WorldWarChatMsg msg) {
    auto* list = listOf(msg.type);
    if (!list) return Process::current().log.info("a line of the chat for channel " + std::to_string(msg.type));
    if (!_isinit) return;
    renew(msg.type);
    list->push_back(msg);
    keepLast(*list, most);
    newest.push_back(msg);
    keepLast(newest, mostNewest);
    said.update(std::move(msg));
}
