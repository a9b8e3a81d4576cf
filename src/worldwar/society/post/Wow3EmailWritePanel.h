// The writer of letters in the world war, to a player or to the whole alliance. All screens open it through
// WorldSocietyHub. The sheet stays on the sill until the server has the letter; then a pigeon takes it to the distant
// tower.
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

// The choice of the recipient: a member, a contact, or the whole alliance if the player's post allows it.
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
    Fields<Frames> birds{this, "flight#", 3, Hidden}; // letters to an alliance need several birds
    Field<Animation> writer{this, "writer"};          // the player's figure
    Field<Sprite> lamp{this, "lamp", Hidden};         // in the tower; it lights up when the letter arrives

    Field<Node> paper{this, "paper"}, head{this, "paper/head"}, foot{this, "paper/foot"};
    Field<Sprite> sheet{this, "paper/sheet"};
    Field<Label> nameTxt{this, "paper/head/nameTxt"}; // the recipient's name
    Field<Button> contactBtn{this, "paper/head/contactBtn"};
    Field<Input> inputTxt{this, "paper/inputTxt"};
    Field<Label> lastTxt{this, "paper/foot/lastTxt"}; // number of characters that still fit
    Field<Label> fromTxt{this, "paper/foot/fromTxt"};
    Field<Sprite> roll{this, "roll", Hidden}, feather{this, "feather", Hidden};
    Field<Button> sendBtn{this, "sendBtn"};
    Field<Label> actTxt{this, "sendBtn/actTxt"};
    Field<Wow3EmailContactsPanel> ContactsPanel{this, "ContactsPanel", Hidden};
    Field<Moves> moves{this, ""};

    void showServerInfo(const std::string& name, const std::string& uid, int type); // uid: empty for the alliance
    void showWrite(); // from the mailbox: to whom its last letter went, at first to nobody
    void show(const std::string& name, const std::string& uid, bool closebool); // the recipient can't be changed
    void readdress(const std::string& name, const std::string& uid, int type);  // keeps the text
    void onCreate() override;
    void onDisable() override;

private:
    int room() const; // number of characters that still fit; negative: too long
    void showRoom();
    void address(const std::string& name, const std::string& uid, int type);
    void send();
    void fly();
    int _type = Personal;
    std::string _uid;
    struct {
        std::string name, uid;
        int type = Personal;
    } mailbox_;                // the recipient that was chosen for letters from the mailbox
    bool fromMailbox_ = false; // this letter is one
    bool flies_ = false;       // the letter was sent and is flying
};
