// The chat of the world war, with channels for the world, the country and the alliance. The last speakers stand around
// a fire behind the wall. Shared places and reports are links. The chat opens over the present panel.
#pragma once
#include "core/models/DataManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "social/chat/ChatEditPanel.h"
#include "social/chat/ChatRoom.h"
#include "worldwar/society/WorldWarChatData.h"

class Wow3ChatPanel : public ChatRoom {
public:
    Wow3ChatPanel() : ChatRoom(3) {}
    Field<Stage> stage{this, "stage"};
    Field<Sprite> glow{this, "glow"};
    Fields<BaseAvatar> guest{this, "guest#", 6, Hidden};
    Field<Button> chatEditBtn{this, "chatEditBtn"};
    Field<ChatEditPanel> editPanel{this, "editPanel", Hidden};

    void write(const std::string& text); // fills the input field; links appear as readers will see them
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    std::vector<ChatLine> lines() const override;
    bool mayEnter(int channel) override;
    void entered() override;
    void send(const std::string& text, Handler<> lost) override;
    std::vector<std::string> offers() const override;
    void act(const ChatLine& line, int offer) override;
    bool follow(const std::string& link) override;
    static ChatLine lineOf(const WorldWarChatMsg& msg);
    void onSaid(const WorldWarChatMsg& msg);
    void onHistory(const int& channel);
    void gather();                      // places the speakers around the fire
    std::array<std::string, 6> guests_; // ids of the speakers
    std::string shares_;                // the link in the input field, with its markup
    Bindings bindings{this, [this](auto& bind) {
                          auto& news = Data->of<WorldWarChatData>();
                          bind(news.said, {this, &Wow3ChatPanel::onSaid});
                          bind(news.history, {this, &Wow3ChatPanel::onHistory});
                      }};
};
