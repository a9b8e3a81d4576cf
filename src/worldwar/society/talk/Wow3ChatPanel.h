// The chat of the world war: what everybody says, the own country and the own alliance. Who spoke last stands around
// the fire behind the wall. A place or a report that somebody shares is a link in their words. It lies over whatever is
// shown.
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

    void write(const std::string& text); // into the field; a link in it is shown as it will be read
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
    void gather();                      // around the fire
    std::array<std::string, 6> guests_; // their uids
    std::string shares_;                // the link that stands in the field, with its markup
    Bindings bindings{this, [this](auto& bind) {
                          auto& news = Data->of<WorldWarChatData>();
                          bind(news.said, {this, &Wow3ChatPanel::onSaid});
                          bind(news.history, {this, &Wow3ChatPanel::onHistory});
                      }};
};
