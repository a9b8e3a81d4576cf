// A land of the order, seen through a window of its hall. Or the window of one that is still to be won, or of one that
// only a later level of the order opens.
#pragma once
#include "core/panels/BaseBehaviour.h"

class KnightCityAwardItem : public BaseBehaviour {
public:
    Field<Sprite> sp{this, "sp"}; // the view: the land itself, an evening, shutters
    Field<Sprite> icon{this, "icon", Hidden}, shine{this, "shine", Hidden}; // what falls through it onto the floor
    Field<Label> nameTxt{this, "nameTxt", Hidden}, limitTxt{this, "limitTxt", Hidden},
        unOccupyTxt{this, "unOccupyTxt", Hidden};
    Field<Button> itself{this, ""}, getBtn{this, "getBtn", Hidden};
    void showOpen();
    void showLimit(const std::string& level); // of the order
    void show(int land, int state);           // state 1: it has a reward
    void onCreate() override;

private:
    enum Kind { Held, Open, Locked };
    void show(Kind kind);
    void claim();
    int key = 0;    // the land
    int canGet = 0; // its state
};
