// What waits on the road besides a talk: a fight, somebody who asks for something, a chest. Each asks the server for
// the event to be cleared, and the road goes on from the answer.
#pragma once
#include "adventure/story/TalkPanel.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Typewriter.h"
#include "core/session/GameSocket.h"
#include "pieces/forward.h"

struct main;
struct main_event;

// Monsters are in the way: how strong they are, what there is to win, and what both sides have to say first.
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

// Somebody asks for a thing that the player may have, and offers another one.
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
};

// A chest at the roadside. It opens with the answer, and closes when its words have been read.
class ChestPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> black{this, "black"}; // around the chest: a tap there leaves what the server has refused
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Sprite> chestLight{this, "chestLight", Hidden};
    Field<Sprite> bigChest{this, "bigChest"};
    Field<Button> chest{this, "bigChest"};
    Field<Sprite> arrow{this, "arrow", Hidden};
    Field<TalkBox> talk{this, "talk"};
    Field<Typewriter> typeEffect{this, "talk/talkTxt"};
    Field<Label> descTxt{this, "descTxt"};
    Fields<ItemBox> itemList{this, "smallIcon#", 6, Hidden}; // what was in it
    void show(const main_event& info);
    void showOpen(std::string_view reward); // what was in it: a reward text
    void onCreate() override;
    void onDisable() override;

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

// The way to another site: where it is, and which level it asks for.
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
    int level_ = 0; // that is asked for
};
