// Cards that players play on each other, friendly ones and nasty ones. The target gets an event and can answer with a
// card or ignore it. The ladder and the king war use the same cards, each with its own commands and tables:
//
//   struct ladder_card : played_card { … };                       // the design row
//   cardOKPanel->ask({.name = m.name, …}, held, {this, [] { return Data->of<LadderData>().cards.get(); }}, play);
//   eventPanel->show({.card = row, .name = e.fromName, …}, held); // the panel handles its buttons
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/DialogManager.h"
#include "data/Record.h"
#include "engine/widgets/Widgets.h"
#include "pieces/forward.h"

struct played_card {
    int id = 0;
    std::string name;
    int debuff = 0; // 1: a nasty card
    int type = 0;   // 1: the target can claim something
    std::string effect_value;
    std::string tips_des;  // description of the card
    std::string event_des; // text of the sender
    std::string desc;      // what has happened; {0}: name of the sender
    std::string point;     // its effect, coloured
    bool bad() const { return debuff == 1; }
    std::string face() const { return "card" + std::to_string(id); } // name of its picture
    std::string effect() const;                                      // without the colour at its beginning
};
BOOST_DESCRIBE_STRUCT(played_card, (), (id, name, debuff, type, effect_value, tips_des, event_des, desc, point))

// Places the cards of a list like a hand of cards. Four fit side by side; more lie in a row that scrolls sideways.
void layHand(List& list, const std::vector<Node*>& cards);

// The player's next card. Who is tapped while it is taken up gets it:
//   Field<CardInHand> hand{this, "card"};
//   hand->show(ladder.nowCard());
//   if (hand->give()) return question->show(member);
class CardInHand : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Handler<> onTake;                   // for those whose menu is open already: give() it to them
    void show(const played_card* card); // null: there is none
    bool give();                        // true: it was taken up; it is put back
    void onCreate() override;
    void onDisable() override { lift(false); }

private:
    void lift(bool up);
    const played_card* card_ = nullptr;
    bool up_ = false;
};

// Asks whether to play the player's card on somebody.
class CardQuestion : public BaseBehaviour {
public:
    struct Target {
        std::string name;
        int quality = 0, good = 0, bad = 0; // good, bad: number of cards that were already played on them
        std::string mod;                    // empty: the figure is not shown
    };
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<Sprite> card{this, "card"};
    Field<Label> disTxt{this, "disTxt"}, stateTxt{this, "stateTxt"}, tipTxt{this, "tipTxt"}; // tipTxt: the effect
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, heartTxt{this, "heartTxt"}, deadTxt{this, "deadTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};

    // held: the player's card; null: the player is told that there is none. Closes if "about" changes.
    void ask(const Target& who, const played_card* held, Subject about, Handler<> play);
    void onCreate() override;
    void onUpdate() override;

private:
    Subject about_;
    Handler<> play_;
};

// Shows a card that somebody has played on the player.
class CardEvent : public BaseBehaviour {
public:
    struct Event {
        const played_card* card = nullptr;
        std::string name, mod; // the sender
        int quality = 0;
        bool claimed = false;   // the reward was claimed
        bool answerable = true; // the sender can be reached
    };
    Field<Sprite> titleBg{this, "titleBg"}, titleImg{this, "titleImg"}; // friendly or nasty
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> card{this, "card"};
    Field<Label> cardTxt{this, "cardTxt"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> banana{this, "banana", Hidden}; // shown instead of the figure
    Field<Label> talkTxt{this, "talkTxt"};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, msgTxt{this, "msgTxt"};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // why no answer is possible
    Field<Button> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Button> delBtn{this, "delBtn"}, delayBtn{this, "closeBtn"};
    Field<Button> replayBtn{this, "replayBtn", Hidden};    // answers a friendly card
    Field<Button> fightBackBtn{this, "answerBtn", Hidden}; // answers a nasty card

    void show(const Event& event, const played_card* held); // held: the card for an answer; null: none
    void showClaimed();
    void onCreate() override;
};
