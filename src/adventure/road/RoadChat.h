// Talk in the town has one place, above its lower buttons: the latest two lines of the chat, each of them whole. Ailin
// speaks there too, and BubbleTips shows its reminders on the lower line.
#pragma once
#include "core/models/DataManager.h"
#include "social/ChatData.h"

class RoadChat : public BaseBehaviour {
public:
    Field<Button> talkHistory{this, "talkHistory"}; // opens the chat
    Fields<Label> talkHistoryList{this, "talkHistory/talkHistoryTxt#", 2, Hidden};
    Field<Node> talkbg{this, "talkbg", Hidden}; // Ailin speaks
    Field<Label> showTxt{this, "talkbg/showTxt"};

    void tell(const std::string& text); // by Ailin, for some seconds
    void showTalkMsgHistory();
    void showScreen(bool on); // off: no lines of the chat
    void onCreate() override;
    void onUpdate() override;
    void onDisable() override { hideTalk(); }

private:
    void onSaid(const ChatData::Msg& line);
    void hideTalk();
    void write(Label& label, const std::string& text, int lines);
    Bindings bindings{this, [this](auto& bind) {
                          auto& chat = Data->of<ChatData>();
                          bind(chat.said, {this, &RoadChat::onSaid});
                          bind(chat.allChatList, {this, [this](auto&) { showTalkMsgHistory(); }}, AtOnce);
                      }};
    int msgCount = 0; // lines said since the chat's dot was lit
    bool _closeScreen = false, reminded_ = false;
};
