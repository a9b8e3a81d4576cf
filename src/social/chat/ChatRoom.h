// What every chat window has: its channels, the lines of one of them, what a tap on a line offers, and the field to
// type in. A window says where its lines come from and what becomes of what the player types:
//
//   class Wow3ChatPanel : public ChatRoom {
//       Wow3ChatPanel() : ChatRoom(3) {}                                  // channels
//       std::vector<ChatLine> lines() const override;                     // of the chosen channel
//       bool mayEnter(int channel) override;                              // says why not
//       void send(const std::string& text, Handler<> lost) override;      // lost: it did not get through
//       std::vector<std::string> offers() const override;                 // of another one's line …
//       void act(const ChatLine& line, int offer) override;               // … and what each does, from 0
//       bool follow(const std::string& link) override;                    // a link in a line was tapped
//   };
//
// A new line of the chosen channel is handed to add().
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

std::string inOneLine(std::string text); // of players; a written "\\n" was meant as a break too

struct ChatLine {
    std::string uid;       // "sys": an announcement
    std::string mod;       // what the speaker looks like
    std::string name, msg; // with their markup
    std::string role_name; // as it is called
    int quality = 0;
    std::string post, postIcon; // what the speaker is among theirs; empty: nothing
    std::string zone, zoneIcon; // where they come from; empty: from here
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
    void enter(int channel); // and shows what was said there
    void refill();
    void tapped(const ChatScrollItem& row);
    void onCreate() override;
    void onUpdate() override;

protected:
    virtual std::vector<ChatLine> lines() const = 0;
    virtual bool mayEnter(int channel) = 0;
    virtual void entered() {}                                    // by a tap
    virtual bool isCommand(const std::string&) { return false; } // not meant for others; it has been done
    virtual void send(const std::string& text, Handler<> lost) = 0;
    virtual std::vector<std::string> offers() const = 0;
    virtual void act(const ChatLine& line, int offer) = 0;
    virtual bool follow(const std::string& link); // false: it leads nowhere, the tap was for the line
    void add(ChatLine line);                      // the newest one of this channel

private:
    static constexpr size_t most = 20;
    void choose(int tab);
    void submit();
    void giveBack(const std::string& text);
    void toEnd();
    void stayAtEnd();
    bool atEnd_ = false;          // it goes there in the next frame, once the rows have their places
    float room_ = 0;              // for which the list could be moved
    std::vector<ChatLine> fresh_; // since the last frame
};
