// The smaller windows of the dice board: the dice with a chosen face, the rules of the automatic run, the list of
// floors, and short announcements of gains and new floors.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

struct dungeon;

// Six dice to buy, each of which falls on the face that it shows.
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

// Explains the automatic run; shown once, before the first one.
class AutoRulePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Fields<Label> line{this, "line#", 6};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void onCreate() override;

private:
    void read();
    Around<class FloorRuns> runs_{this};
};

// A floor with the yield of its first stone. A tap enters the floor.
class FloorItem : public BaseBehaviour {
public:
    Field<Sprite> view{this, "view"}; // a picture of its scenery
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

// The list of floors, ten on a page.
class FloorSelectPanel : public BaseBehaviour {
public:
    Field<Label> toptitle{this, "toptitle"}, defaultTxt{this, "defaultTxt"};
    Fields<FloorItem> floorItem{this, "floorItem#", 10, Hidden};
    Field<Button> leftBtn{this, "leftBtn"}, RightBtn{this, "RightBtn"}, closeBtn{this, "closeBtn"};
    int nowCount = 0; // the floor for which the page is shown
    void show(int floor);
    void choose(int floor);
    void onCreate() override;

private:
    void turnBack();
    void turnOn();
};

// Shows the number of the new floor on a strip across the board.
class CurtainPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Node> curtain{this, "curtain"}, leftImage{this, "leftImage"};
    Field<Label> floorTxt{this, "leftImage/floorTxt"};
    void show(int floor);
};

// Shows what was just won for a moment. It needs no tap, as it appears after every second throw.
class LootPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> descSp{this, "descSp", Hidden}; // picture of the event that brought it
    Fields<ItemBox> box{this, "box#", 5, Hidden};
    Field<Node> celebration{this, "celebration"};                       // toasts make way (FreePlace.h)
    void show(const std::string& reward, const std::string& sign = ""); // a reward text, and the name of a picture
};
