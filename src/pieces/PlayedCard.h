// Cards that players play on each other, kind ones and mean ones. Whoever is hit gets an event, answers it in kind, or
// lets it be. The ladder and the king war have the same cards, with commands and tables of their own:
//
//   struct ladder_card : played_card { … };                       // the design row
//   cardOKPanel->ask({.name = m.name, …}, held, {this, [this] { return model().nowCardId; }}, play);
//   eventPanel->show({.card = row, .name = e.fromName, …}, held); // its buttons belong to whoever shows it
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/DialogManager.h"
#include "data/Record.h"
#include "pieces/forward.h"

struct played_card {
    int id = 0;
    std::string name;
    int debuff = 0; // 1: a mean one
    int type = 0;   // 1: it brings something that is claimed
    std::string effect_value;
    std::string tips_des;  // what it is
    std::string event_des; // what its sender says
    std::string desc;      // what has happened; {0}: the sender
    std::string point;     // what it does, in a colour
    bool bad() const { return debuff == 1; }
    std::string face() const { return "card" + std::to_string(id); } // its picture
    std::string effect() const;                                      // without the colour at its start
};
BOOST_DESCRIBE_STRUCT(played_card, (), (id, name, debuff, type, effect_value, tips_des, event_des, desc, point))

// They lie on the table like a hand of cards, the last before the others, in 200 of room.
void layHand(const std::vector<Node*>& cards);

// Asks whether the card that is held shall be played on somebody.
class CardQuestion : public BaseBehaviour {
public:
    struct Target {
        std::string name;
        int quality = 0, good = 0, bad = 0; // so many cards lie on them
        std::string mod;                    // empty: they are not seen
    };
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<Sprite> card{this, "card"};
    Field<Label> disTxt{this, "disTxt"}, stateTxt{this, "stateTxt"}, tipTxt{this, "tipTxt"}; // tipTxt: what it does
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, heartTxt{this, "heartTxt"}, deadTxt{this, "deadTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};

    // held: null if there is none, which the player is told. Closes when what it is about has changed.
    void ask(const Target& who, const played_card* held, Subject about, Handler<> play);
    void onCreate() override;
    void onUpdate() override;

private:
    Subject about_;
    Handler<> play_;
};

// A card that somebody has played on the player.
class CardEvent : public BaseBehaviour {
public:
    struct Event {
        const played_card* card = nullptr;
        std::string name, mod; // of who has played it
        int quality = 0;
        bool claimed = false;   // what it brings
        bool answerable = true; // its sender can still be reached
    };
    Field<Sprite> titleBg{this, "titleBg"}, titleImg{this, "titleImg"}; // kindness or malice
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> card{this, "card"};
    Field<Label> cardTxt{this, "cardTxt"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> banana{this, "banana", Hidden}; // instead of them
    Field<Label> talkTxt{this, "talkTxt"};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, msgTxt{this, "msgTxt"};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // why it cannot be answered
    Field<Button> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Button> delBtn{this, "delBtn"}, delayBtn{this, "delayBtn"};
    Field<Button> replayBtn{this, "replayBtn", Hidden};    // answers a kind one
    Field<Button> fightBackBtn{this, "answerBtn", Hidden}; // a mean one

    void show(const Event& event, const played_card* held); // held: the card that an answer would play; null: none
    void showClaimed();
    void onCreate() override;
};
