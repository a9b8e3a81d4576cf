#include "social/SocialHub.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "data/records/Settings.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void SocialHub::joinSession(HubRows& hub) {
    hub.section(20, "chat", {this, &SocialHub::onChat});
    for (auto fight : {Fight::Friendship, Fight::Friendship2})
        hub.route(fight, {this, &SocialHub::showFriendFightPanel});
}

void SocialHub::join(HubRows& hub) {
    joinSession(hub);
    auto& role = *Data->role;
    Handler<> chat{this, &SocialHub::showChatPanel};
    Handler<> mail{this, [this] {
                       Data->role->email = 0;
                       showEmailPanel();
                   }};
    Handler<> friends{this, [this] {
                          Data->role->fnotify = Data->role->fbless = 0;
                          showFirendPanel();
                      }};
    Handler<> friendly{this, &SocialHub::showFriendFightPanel};
    hub.menu({
        .name = "ChatPanel",
        .button = "chatBtn",
        .open = chat,
        .link = chat,
        .waits = {role.redpacket},
        .runs = [this] { return process().preferences().number(GlobalTools::UserInfoScreen, 1) != 0; },
    });
    hub.menu({.name = "EmailPanel", .button = "emailBtn", .open = mail, .link = mail, .waits = {role.email}});
    hub.menu({
        .name = "FirendPanel",
        .button = "firendsBtn",
        .open = friends,
        .link = friends,
        .waits = {role.fnotify, role.fbless},
    });
    hub.menu({
        .name = "FirendFightPanel",
        .button = "firendFightBtn",
        .open = friendly,
        .link = friendly,
        .waits = {role.friendwar},
        .guide = {21002},
    });
}

// that the town shows
static std::string channels() { return Process::now().preferences().text(GlobalTools::ChatHistoryMsg, "1,2,3,4"); }

void SocialHub::onStart() {
    invoke(1, &SocialHub::checkAutoChat, 1);
    if (Socket) Socket->Send(CMD.Chat_all, {{"types", channels()}});
}

void SocialHub::onHistoryMsg(const Message& msg) { Data->chat->initAllChatList(msg.data()["list"]); }

// --- chat ---

void SocialHub::onChat(Json logs) { // later bundles would repeat what was said since
    if (Data->chat->Init) return;
    Data->chat->initData(logs);
    Data->chat->init();
}

void SocialHub::onChatMsg(const Message& msg) {
    auto line = BaseData::json2info<ChatData::Msg>(msg.data());
    bool wanted = process().preferences().number(GlobalTools::ChatMsg, 1) == 1;
    if (line.type == 2 && line.uid != Data->role->uid && wanted) Data->chat->unread.update(1);
    addLine(std::move(line));
}

void SocialHub::addLine(ChatData::Msg line) {
    if (channels().find(std::to_string(line.type)) == std::string::npos) return;
    auto& history = Data->chat->allChatList;
    history.push_back(std::move(line));
    if (history.size() > 8) history.erase(history.begin());
}

void SocialHub::checkAutoChat() {
    auto& role = *Data->role;
    if (role.server_day > 2) return;
    std::tm time = process().clock.local(process().clock.unix());
    int second = time.tm_hour * 3600 + time.tm_min * 60 + time.tm_sec;
    for (int kind : {1, 2}) {
        std::string key;
        for (int part : {role.server_id % 2, role.server_day.get(), second, kind})
            key += (key.empty() ? "" : "_") + std::to_string(part);
        auto* row = Cache->ChatRobotList[key];
        if (!row || std::exchange(lastMsg, key) == key) continue;
        auto* faction = Cache->LeagueInfoList[role.league_id];
        ChatData::Msg line;
        line.type = row->kind;
        line.uid = "npc";
        line.name = row->name;
        line.msg = row->message;
        line.mod = row->model;
        line.time = StringUtil::dateText(time, "MM-dd HH:mm");
        line.quality = row->appraise;
        line.position = row->position;
        line.short_name = faction ? faction->short_name : "";
        if (line.type == 1) Data->chat->msgList.push_back(line);
        addLine(std::move(line));
    }
}

void SocialHub::lightChat(const int& unread) {
    auto& town = *main->town->indexPanel.get();
    town.chatTipSign->show(unread, town.chatBtn->enabled);
}

void SocialHub::onChatRedPacket(const Message& msg) {
    Data->role->redpacket.update(msg.data()["type"].number());
    Socket->Send(CMD.Chat_getredpacket);
}

// --- mail and friends ---

void SocialHub::onEmailNew(const Message&) { Data->role->email.update(std::max(1, Data->role->email.get())); }
void SocialHub::onFirendNew(const Message&) { Data->role->fnotify.update(1); }
