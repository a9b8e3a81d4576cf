// The chat as the town shows it: each new message flies through the sky behind the heroes, and whoever said it has a
// balloon above the lower buttons. There the last eight lines stay; two of them are seen, and a finger draws the others
// down. Ailin speaks in the same balloon, and BubbleTips shows its reminders on the lower line.
#pragma once
#include "core/models/DataManager.h"
#include "social/ChatData.h"

class RoadChat : public BaseBehaviour {
public:
    Field<Node> talkbg{this, "talkbg", Hidden}; // the balloon with its speaker
    Field<Node> paper{this, "talkbg/paper"};
    Field<Sprite> head{this, "talkbg/head"};
    Field<Label> showTxt{this, "talkbg/showTxt"};
    Field<Button> talkHistory{this, "talkHistory"}; // opens the chat
    Field<Node> talkHistoryGrid{this, "talkHistory/talkHistoryGrid"};
    Fields<Label> talkHistoryList{this, "talkHistory/talkHistoryGrid/talkHistoryTxt#", 8, Hidden};

    void addScreenTxt(const std::string& text);  // lets a line fly; text may contain markup
    void showScreenTxt(const std::string& text); // the same, but after many of them the chat's red dot lights up
    void showTalkMsg(const std::string& text, const std::string& model); // in the balloon; model: of the speaker
    void tell(const std::string& text);                                  // by Ailin
    void takeBack(const std::string& text);                              // she no longer says this
    void showTalkMsgHistory();
    void showScreen(bool on); // shows or hides the flying lines
    void onCreate() override;
    void onUpdate() override;
    void onDisable() override { hideTalk(); }

private:
    void onSaid(const ChatData::Msg& line);
    void onFloats(const ChatData::Msg& line);
    Node& sky() const;
    Vec2 freePlace(float edge) const;
    void say(const std::string& words, const std::string& model, float seconds);
    void hideTalk();
    void showTalkHistoryItem(const ChatData::Msg& info, Label& label);
    int lines() const; // as many as there are, of the eight
    void showLatest();
    void scroll(float last);
    Bindings bindings{this, [this](auto& bind) {
                          auto& chat = Data->of<ChatData>();
                          bind(chat.said, {this, &RoadChat::onSaid});
                          bind(chat.floats, {this, &RoadChat::onFloats});
                          bind(chat.allChatList, {this, [this](auto&) { showTalkMsgHistory(); }}, AtOnce);
                      }};
    Around<class AdventrueMovie> road_{this};
    int msgCount = 0; // lines said since the chat's dot was lit
    bool _closeScreen = false;
    std::string told_;         // what Ailin says
    bool interrupted_ = false; // by a message; then she says it again
    float shown_ = 0;          // number of the line that is seen at the lower edge
    struct Town {
        bool reminder = false, chat = false; // there is a reminder; the chat is open to the player
        bool operator==(const Town&) const = default;
    } town_;
};
