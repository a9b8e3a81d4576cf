// Chat, mail, and what players write about heroes.
#pragma once
#include "core/models/DataManager.h"
#include "hub/HubPart.h"
#include "social/ChatData.h"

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
    void showPrivateChat(const ChatData::Msg& with); // who said that
    bool redPacketCame = false;                      // since the chat was last open: it stays in its channel
    void showEmailPanel();
    void showBBSPanel(const hero_info& hero); // what players write about them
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
    std::deque<std::string> missed_; // what was said before the login, as far as it has not floated by
    void checkAutoChat();            // each second: what robots say in the first days of a server
    std::string lastRobot_;          // the line that was said last
    void onChatRedPacket(const Message& msg);
    void onHistoryMsg(const Message& msg) { // before the login is known again it comes without lines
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
