// The one writer of letters in the world war: to a player, on the small paper that a pigeon can carry, or to the whole
// alliance. Its openers in WorldSocietyHub serve all screens. The paper lies there until the server has the letter;
// then it is rolled up, and the pigeon takes it away.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"
#include "worldwar/society/WorldWarSocietyData.h"

struct Recipient {
    std::string uid, name, mod;
};

class ContactsScrollItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<HeroBox> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const Recipient& who);
    void onCreate() override;

private:
    Around<class Wow3EmailContactsPanel> panel_{this};
    Recipient who_;
};

// Who is to get it: somebody of the alliance, a contact, or the whole alliance if the player's post allows that.
class Wow3EmailContactsPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn{this, "btnGrid/tabBtn#", {"", ""}}; // members, contacts
    Field<LoopScrollView<ContactsScrollItem>> list{this, "list"};
    Field<Button> allBtn{this, "allBtn", Hidden};
    void show();
    void choose(const Recipient& who);
    void onCreate() override;

private:
    void ask();
    void onMembers(const Message& msg);
    void onContacts(const Message& msg);
    Around<class Wow3EmailWritePanel> writePanel{this};
};

class Wow3EmailWritePanel : public BaseBehaviour {
public:
    enum Type { Personal = 1, Alliance };
    Field<Button> black{this, "black"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};

    Field<Sprite> bird{this, "bird"};
    Fields<Frames> flight{this, "flight#", 3, Hidden}; // to an alliance several set out
    Field<Sprite> tag{this, "tag"};
    Field<Label> nameTxt{this, "nameTxt"}; // of the recipient
    Field<Button> contactBtn{this, "contactBtn"};

    Field<Node> paper{this, "paper"};
    Field<Sprite> sheet{this, "paper/sheet"};
    Field<Input> inputTxt{this, "paper/inputTxt"};
    Field<Sprite> roll{this, "roll", Hidden};
    Field<Label> lastTxt{this, "lastTxt"}; // how long it can be
    Field<Button> sendBtn{this, "sendBtn"};
    Field<Wow3EmailContactsPanel> ContactsPanel{this, "ContactsPanel", Hidden};
    Field<Moves> moves{this, ""};

    void showServerInfo(const std::string& name, const std::string& uid, int type); // uid: empty for the alliance
    void showWrite();                                                               // to nobody yet
    void show(const std::string& name, const std::string& uid, bool closebool);     // to this player and no other
    void onCreate() override;
    void onDisable() override;

private:
    void address(const std::string& name, const std::string& uid, int type);
    void send();
    void fly();
    void leave();
    int _type = Personal;
    std::string _uid;
};
