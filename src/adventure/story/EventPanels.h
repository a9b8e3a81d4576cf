// The events on the road apart from conversations: a fight, a request, a chest. Each panel asks the server to complete
// the event, and the journey continues when the answer comes.
#pragma once
#include "adventure/story/TalkPanel.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Typewriter.h"
#include "core/session/GameSocket.h"
#include "pieces/forward.h"

struct main;
struct main_event;

// Monsters block the road: shows their strength and the reward, after a short conversation.
class MonsterAttackPanel : public Encounter {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> descTxt{this, "descTxt"}, itemDescTxt{this, "itemDescTxt"};
    Fields<ItemBox> itemList{this, "smallIcon#", 6, Hidden};
    Fields<Label> labelList{this, "itemTxt#", 6};
    void show(const main_event& info);

private:
    void finish() override;
};

// Somebody asks for an item, offers another in exchange, and says thanks.
class GivePanel : public Encounter {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ItemBox> needed{this, "needed"};
    Field<Label> moneyTxt{this, "moneyTxt"}, defaultTxt{this, "defaultTxt"}, itemDescTxt{this, "itemDescTxt"};
    Fields<ItemBox> itemList{this, "smallIcon#", 6, Hidden};
    Fields<Label> labelList{this, "itemTxt#", 6};
    void show(const main_event& info);

private:
    void squeeze();
    void finish() override;
    void thank();
    std::string thanks_;
    bool given_ = false;
};

// A chest at the roadside. It opens when the server has answered, and closes when the text was read.
class ChestPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> black{this, "black"}; // the area around the chest: a tap closes the panel if the server has refused
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Sprite> chestLight{this, "chestLight", Hidden};
    Field<Sprite> bigChest{this, "bigChest"};
    Field<Button> chest{this, "bigChest"};
    Field<Sprite> arrow{this, "arrow", Hidden};
    Field<TalkBox> talk{this, "talk"};
    Field<Typewriter> typeEffect{this, "talk/talkTxt"};
    Field<Label> descTxt{this, "descTxt"};
    Fields<ItemBox> itemList{this, "smallIcon#", 6, Hidden}; // contents of the chest
    void show(const main_event& info);
    void showOpen(std::string_view reward); // reward: a reward text
    void onCreate() override;

private:
    void say(const std::string& text, Handler<> end);
    void wobble(bool on);
    void open();
    void refused();
    void leave();
    std::string complete_;
    enum { Closed, Asked, Refused, Open, Read } state_ = Closed;
    Field<Moves> moves{this, "bigChest"};
};

// The way to the next site, with the level that it needs.
class FightNotenoughPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> mapicon{this, "mapicon"};
    Field<Label> title{this, "title"}, siteTxt{this, "siteTxt"}, descTxt{this, "descTxt"};
    Field<Label> defaultTxt1{this, "defaultTxt1"}, fightTxt1{this, "fightTxt1"};
    Field<Label> defaultTxt2{this, "defaultTxt2"}, fightTxt2{this, "fightTxt2"};
    Field<Sprite> bgRed{this, "bgRed", Hidden}; // the player's level is too low
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, goBtn{this, "goBtn"};
    Field<Label> btnTxt{this, "goBtn/btnTxt"};
    void show(const ::main* next);
    void onCreate() override;
    void onEnable() override;

private:
    void go();
    int level_ = 0; // the player's level that the site needs
};
