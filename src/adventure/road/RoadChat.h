// The chat as the town shows it: new lines float across the road, the last one appears in a speech balloon, and the
// latest ones stay at the edge.
#pragma once
#include "core/models/DataManager.h"
#include "core/popups/Balloon.h"
#include "social/ChatData.h"
#include <array>

class RoadChat : public BaseBehaviour {
public:
    Field<Node> screenTxts{this, "screenTxts"}; // the floating lines
    Field<Balloon> talkbg{this, "talkbg", Hidden};
    Field<Node> talkHistory{this, "talkHistory"}, veil{this, "talkHistory/veil"};  // veil: the background of the lines
    Fields<Label> talkHistoryList{this, "talkHistory/talkHistoryTxt#", 4, Hidden}; // more would cover the heroes

    void addScreenTxt(const std::string& text);  // a floating line; text may contain markup
    void showScreenTxt(const std::string& text); // the same, but after many of them the chat's red dot lights up
    void showTalkMsg(const std::string& text);   // in the balloon
    void showTalkMsgHistory();
    void showScreen(bool on); // shows or hides the floating lines
    void onCreate() override;
    void onDisable() override { talkbg->hush(); }
    void onUpdate() override;

private:
    void onSaid(const ChatData::Msg& line);
    Bindings bindings{this, [this](auto& bind) {
                          auto& chat = Data->of<ChatData>();
                          bind(chat.said, {this, &RoadChat::onSaid});
                          bind(chat.floats, {this, &RoadChat::addScreenTxt});
                          bind(chat.allChatList, {this, [this](auto&) { showTalkMsgHistory(); }}, AtOnce);
                      }};
    Pool<Label> pool_;
    struct Lane {
        float y, wait;
    };
    Lane lane(float seconds);      // finds a lane for a line that needs this time to come in
    double shown_ = 0;             // seconds for which the town was visible; lines pause while it is hidden
    std::array<double, 3> free_{}; // when each lane becomes free; more lanes would cover the heroes
    int flying_ = 0, msgCount = 0;
    bool _closeScreen = false;
};
