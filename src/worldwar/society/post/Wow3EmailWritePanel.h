// The one writer of letters in the world war: to a player, on the small sheet that a pigeon can carry, or to the whole
// alliance. Its openers in WorldSocietyHub serve all screens. The sheet lies on the sill of the loft until the server
// has the letter; then it is rolled up, and the pigeon that waits for it takes it to the tower far away.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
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
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};

    Field<Sprite> bird{this, "bird"};
    Fields<Frames> birds{this, "flight#", 3, Hidden}; // to an alliance several set out
    Field<Animation> writer{this, "writer"};          // the player
    Field<Sprite> lamp{this, "lamp", Hidden};         // in the tower: the letter has come

    Field<Node> paper{this, "paper"}, head{this, "paper/head"}, foot{this, "paper/foot"};
    Field<Sprite> sheet{this, "paper/sheet"};
    Field<Label> nameTxt{this, "paper/head/nameTxt"}; // of the recipient
    Field<Button> contactBtn{this, "paper/head/contactBtn"};
    Field<Input> inputTxt{this, "paper/inputTxt"};
    Field<Label> lastTxt{this, "paper/foot/lastTxt"}; // how much more it can say
    Field<Label> fromTxt{this, "paper/foot/fromTxt"};
    Field<Sprite> roll{this, "roll", Hidden}, feather{this, "feather", Hidden};
    Field<Button> sendBtn{this, "sendBtn"};
    Field<Label> actTxt{this, "sendBtn/actTxt"};
    Field<Wow3EmailContactsPanel> ContactsPanel{this, "ContactsPanel", Hidden};
    Field<Moves> moves{this, ""};

    void showServerInfo(const std::string& name, const std::string& uid, int type); // uid: empty for the alliance
    void showWrite();                                                               // to nobody yet
    void show(const std::string& name, const std::string& uid, bool closebool);     // to this player and no other
    void readdress(const std::string& name, const std::string& uid, int type);      // what was written stays
    void onCreate() override;
    void onDisable() override;

private:
    int room() const; // for so many more characters; below 0 it is too long
    void showRoom();
    void address(const std::string& name, const std::string& uid, int type);
    void send();
    void fly();
    int _type = Personal;
    std::string _uid;
    bool flies_ = false; // it has gone, and its words with it
};
