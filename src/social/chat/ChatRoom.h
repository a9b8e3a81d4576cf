// The common part of all chat windows: the channels, the lines of one of them, a menu for each line, and the input
// field. The derived class supplies the lines and sends what the player types:
//
//   class Wow3ChatPanel : public ChatRoom {
//       Wow3ChatPanel() : ChatRoom(3) {}                             // number of channels
//       std::vector<ChatLine> lines() const override;                // the lines of the chosen channel
//       bool mayEnter(int channel) override;                         // if not, it tells the player why
//       void send(const std::string& text, Handler<> lost) override; // calls "lost" if sending fails
//       std::vector<std::string> offers() const override;            // menu for the lines of other players
//       void act(const ChatLine& line, int offer) override;          // a menu entry was chosen, from 0
//       bool follow(const std::string& link) override;               // a link in a line was tapped
//   };
//
// Pass each new line of the chosen channel to add().
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

std::string inOneLine(std::string text); // removes line breaks, also a typed "\\n"

struct ChatLine {
    std::string uid;       // "sys": an announcement
    std::string mod;       // model of the speaker
    std::string name, msg; // can contain markup
    std::string role_name; // the speaker's name without markup
    int quality = 0;
    std::string post, postIcon; // the speaker's rank; empty: none
    std::string zone, zoneIcon; // the speaker's server; empty: the player's own
    bool king = false;
};

class ChatScrollItem : public BaseBehaviour {
public:
    Field<Sprite> ownBg{this, "ownBg", Hidden}, yellowBg{this, "yellowBg", Hidden};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> kingSign{this, "kingSign", Hidden}, zoneSign{this, "zoneSign", Hidden},
        posSign{this, "posSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, contentTxt{this, "contentTxt"};
    Field<Label> posTxt{this, "posTxt", Hidden}, zoneTxt{this, "zoneTxt", Hidden};
    Field<Button> itself{this, ""};
    void show(const ChatLine& line);
    const ChatLine& line() const { return line_; }
    void onCreate() override;

private:
    Around<class ChatRoom> room_{this};
    ChatLine line_;
};

class ChatRoom : public BaseBehaviour {
public:
    explicit ChatRoom(int channels) : tabBtn(this, "tabBtn#", std::vector<std::string>(size_t(channels))) {}
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn;
    Field<DynamicScrollView<ChatScrollItem>> list{this, "list"};
    Field<Input> chatInput{this, "chatInput"};
    Field<Button> sendBtn{this, "sendBtn"};

    int channel() const { return tabBtn.chosen() + 1; }
    void enter(int channel); // switches to the channel and shows its lines
    void refill();
    void tapped(const ChatScrollItem& row);
    void onCreate() override;
    void onUpdate() override;

protected:
    virtual std::vector<ChatLine> lines() const = 0;
    virtual bool mayEnter(int channel) = 0;
    virtual void entered() {}                                    // the player has switched to another channel
    virtual bool isCommand(const std::string&) { return false; } // true: it was a command and is not sent
    virtual void send(const std::string& text, Handler<> lost) = 0;
    virtual std::vector<std::string> offers() const = 0;
    virtual void act(const ChatLine& line, int offer) = 0;
    virtual bool follow(const std::string& link); // false: the link leads nowhere, so the tap counts for the line
    void add(ChatLine line);                      // adds the newest line of the chosen channel

private:
    static constexpr size_t most = 20;
    void choose(int tab);
    void submit();
    void toEnd();
    void stayAtEnd();
    bool atEnd_ = false;          // scroll to the end in the next frame, when the rows have their places
    float room_ = 0;              // scroll range of the list in the last frame
    std::vector<ChatLine> fresh_; // lines added since the last frame
};
