// The smaller windows of the dice board: a die with a chosen face, the rules of the automatic run, the floors, and what
// flies over the board when something was won or a floor is entered.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

struct dungeon;

// Six dice, each showing the face that it will fall on.
class DicePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Fields<Button> dice{this, "dice#", 6};
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
    void onCreate() override;

private:
    void buy(int face);
    Around<class MysteryPanel> board_{this};
};

// What happens in an automatic run, read once before the first one.
class AutoRulePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Fields<Label> line{this, "line#", 6};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    Handler<> onRead;
    void onCreate() override;

private:
    void read();
};

// A floor with what its first stone yields. A tap on it goes there.
class FloorItem : public BaseBehaviour {
public:
    Field<Sprite> view{this, "view"}; // how it looks there
    Field<ItemBox> box{this, "box"};
    Field<Label> floorTxt{this, "floorTxt"}, nameTxt{this, "nameTxt"}, titleTxt{this, "titleTxt"};
    Field<Sprite> hereSign{this, "hereSign", Hidden}, lockSp{this, "lockSp", Hidden};
    Field<Button> button{this, ""};
    void show(const dungeon& row);
    void onCreate() override;

private:
    int floor_ = 0;
    Around<class FloorSelectPanel> panel_{this};
};

// The floors, ten on a page.
class FloorSelectPanel : public BaseBehaviour {
public:
    Field<Label> toptitle{this, "toptitle"}, defaultTxt{this, "defaultTxt"};
    Fields<FloorItem> floorItem{this, "floorItem#", 10, Hidden};
    Field<Button> leftBtn{this, "leftBtn"}, RightBtn{this, "RightBtn"}, closeBtn{this, "closeBtn"};
    int nowCount = 0; // the floor with which the page was opened
    void show(int floor);
    void choose(int floor);
    void onCreate() override;

private:
    void turnBack();
    void turnOn();
};

// A strip that opens over the board, with the number of the floor that was entered.
class CurtainPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Node> curtain{this, "curtain"}, leftImage{this, "leftImage"};
    Field<Label> floorTxt{this, "leftImage/floorTxt"};
    void show(int floor);
};

// What was just won rises over the scene and is gone: nothing to press, as it happens with every second throw.
class LootPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> descSp{this, "descSp", Hidden}; // what has brought it
    Fields<ItemBox> box{this, "box#", 5, Hidden};
    void show(const std::string& reward, const std::string& sign = ""); // a reward text; a sprite
};
