// What is said in the chat, as the town shows it: new lines float across the road, the last one stands in a balloon for
// a moment, and the latest ones stay at the edge.
#pragma once
#include "core/models/DataManager.h"
#include "core/popups/Balloon.h"
#include "social/ChatData.h"
#include <array>

class RoadChat : public BaseBehaviour {
public:
    Field<Node> screenTxts{this, "screenTxts"}; // the floating ones
    Field<Balloon> talkbg{this, "talkbg", Hidden};
    Field<Node> talkHistory{this, "talkHistory"}, veil{this, "talkHistory/veil"};  // veil: behind the lines
    Fields<Label> talkHistoryList{this, "talkHistory/talkHistoryTxt#", 4, Hidden}; // more would run over the heroes

    void addScreenTxt(const std::string& text);  // floats by; markup in it counts
    void showScreenTxt(const std::string& text); // the same, and many of them light the chat's red dot
    void showTalkMsg(const std::string& text);   // in the balloon
    void showTalkMsgHistory();
    void showScreen(bool on); // the floating lines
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
    Lane lane(float seconds);      // for a line that takes so long to come in
    double shown_ = 0;             // seconds; lines wait while the town is hidden, so their lanes do, too
    std::array<double, 3> free_{}; // since when each lane is; more would run over the heroes
    int flying_ = 0, msgCount = 0;
    bool _closeScreen = false;
};
