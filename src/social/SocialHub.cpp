#include "social/SocialHub.h"
#include "core/DataManager.h"
#include "core/GlobalTools.h"
#include "core/RoleData.h"
#include "engine/Preferences.h"
#include "engine/Process.h"
#include "social/ChatData.h"

void SocialHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> chat{this, &SocialHub::showChatPanel}, mail{this, &SocialHub::showEmailPanel}, friends{this, &SocialHub::showFirendPanel};
    Handler<> ladder{this, &SocialHub::showArenaPanel}, arena{this, &SocialHub::showArena2Panel}, friendly{this, &SocialHub::showFriendFightPanel};
    hub.menu({.name = "ChatPanel", .button = "chatBtn", .open = chat, .link = chat, .waits = {role.redpacket}, .runs = [this] {
                  return process().preferences().number(GlobalTools::UserInfoScreen, 1) != 0;
              }});
    hub.menu({.name = "EmailPanel", .button = "emailBtn", .open = mail, .link = mail});
    hub.menu({.name = "FirendPanel", .button = "firendsBtn", .open = friends, .link = friends});
    hub.menu({.name = "LadderPanel", .button = "arenaBtn", .open = ladder, .link = ladder, .waits = {role.ladder}, .guide = {15002}});
    hub.menu({.name = "ArenaPanel", .button = "arena2Btn", .open = arena, .link = arena, .waits = {role.arena_tips}, .guide = {116002}});
    hub.menu(
        {.name = "FirendFightPanel", .button = "firendFightBtn", .open = friendly, .link = friendly, .waits = {role.friendwar}, .guide = {21002}});
}

void SocialHub::onStart() {
    if (Socket) Socket->Send(CMD.Chat_all, {{"types", process().preferences().text(GlobalTools::ChatHistoryMsg, "1,2,3,4")}});
}

void SocialHub::onHistoryMsg(const Message& msg) { Data->chat->initAllChatList(msg.data()["list"]); }
