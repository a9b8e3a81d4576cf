// The chat, with channels for everybody, the faction, friends and the order of knights, and the red packets handed out
// there. It opens above any other panel.
#pragma once
#include "core/models/DataManager.h"
#include "core/session/Replies.h"
#include "social/ChatData.h"
#include "social/chat/ChatEditPanel.h"
#include "social/chat/ChatRoom.h"
#include <optional>

// A red packet with a text and a button.
class RedPacketItem : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> okTxt{this, "okBtn/okTxt"};
    void onCreate() override { icon->set("redPacket"); }
};

class ChatPanel : public ChatRoom {
public:
    ChatPanel() : ChatRoom(4) {}
    Field<Button> editBtn{this, "editBtn"};
    Field<RedPacketItem> redBtn{this, "redBtn", Hidden};         // a packet to grab
    Field<RedPacketItem> sendRedBtn{this, "sendRedBtn", Hidden}; // a packet to hand out
    Field<Label> priNameTxt{this, "priNameTxt", Hidden};         // name of the partner in a private chat
    Field<ChatEditPanel> editPanel{this, "editPanel", Hidden};

    void showPri(const ChatData::Msg& with); // a private chat with the player who said this line
    void onCreate() override;
    void onEnable() override;

private:
    std::vector<ChatLine> lines() const override;
    bool mayEnter(int channel) override;
    void entered() override;
    void send(const std::string& text, Handler<> lost) override;
    std::vector<std::string> offers() const override;
    void act(const ChatLine& line, int offer) override;
    static ChatLine lineOf(const ChatData::Msg& msg);
    void onSaid(const ChatData::Msg& msg);
    bool isCommand(const std::string& typed) override; // commands for developers
    bool showStep(const std::string& number);
    void showPartner();
    void showPlace(); // gives the window the look of its channel: town, faction, friends or order

    void onGetRed(const Message& msg);
    void onRecRed(const Message& msg);
    void enterRed();
    void showRed();
    void grab();
    void handOut();
    Replies replies{this, {
                              {CMD.Chat_logs, {this, [this](const Message&) { refill(); }}},
                              {CMD.Chat_getredpacket, {this, &ChatPanel::onGetRed}},
                              {CMD.Role_loginr, {this, [](const Message&) { Socket->Send(CMD.Chat_getredpacket); }}},
                          }};
    Bindings bindings{this, [this](auto& bind) { bind(Data->of<ChatData>().said, {this, &ChatPanel::onSaid}); }};
    std::optional<ChatData::Msg> priInfo;
    bool opened_ = false; // The panel was just opened, so it may switch to the channel of a red packet.
};
