// Chat, mail, and players' comments about heroes.
#pragma once
#include "core/models/DataManager.h"
#include "hub/HubPart.h"
#include "social/ChatData.h"
#include <deque>

class BBSPanel;
class ChatPanel;
class EmailPanel;
struct hero_info;

class SocialHub : public HubPart {
public:
    PanelSlot<ChatPanel> chatPanel{this, {.name = "ChatPanel", .resident = true}};
    PanelSlot<EmailPanel> emailPanel{this,
        {.name = "EmailPanel", .bars = {.top = true, .res = true}, .resident = true, .alone = true}};
    PanelSlot<BBSPanel> bbsPanel{this, {.name = "BBSPanel", .resident = true}};

    void showChatPanel();
    void showPrivateChat(const ChatData::Msg& with); // a private chat with the player who said this line
    bool redPacketCame = false; // A red packet came since the chat was last open. The chat then stays in its channel.
    void showEmailPanel();
    void showBBSPanel(const hero_info& hero); // players' comments about this hero
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;

private:
    void askForTown();
    void onChat(Json logs);
    void fill(Json logs);
    void onChatLogs(const Message& msg) { fill(msg.data()); }
    void onChatMsg(const Message& msg);
    void showChatScreen();
    std::deque<ChatData::Msg> showMsgList; // lines that have still to fly by in the town
    void checkAutoChat();                  // once a second: lines of robots in the first days of a server
    std::string lastRobot_;                // the last line that a robot said
    void onChatRedPacket(const Message& msg);
    void onHistoryMsg(const Message& msg) { // after a reconnection this message can come without a list
        if (Json list = msg.data()["list"]) Data->of<ChatData>().initAllChatList(list);
    }
    void onEmailNew(const Message& msg);
    Bindings bindings{this, [this](auto& bind) { bind(Data->of<ChatData>().unread, {this, &SocialHub::lightChat}); }};
    void lightChat(const int& unread);
    Replies replies{this, {
                              {CMD.Chat_logs, {this, &SocialHub::onChatLogs}},
                              {CMD.Chat_msg, {this, &SocialHub::onChatMsg}},
                              {CMD.Chat_redpacket, {this, &SocialHub::onChatRedPacket}},
                              {CMD.Chat_all, {this, &SocialHub::onHistoryMsg}},
                              {CMD.Role_loginr, {this, [this](const Message&) { askForTown(); }}},
                              {CMD.RoleEmail_new, {this, &SocialHub::onEmailNew}},
                          }};
};
