// A window in the order's hall that shows one of its lands. If there is no land yet, the window shows an evening, or
// shutters while the order's level is too low. A tap claims the land's reward; on an evening it leads to where lands
// are won.
#pragma once
#include "core/panels/BaseBehaviour.h"

class KnightCityAwardItem : public BaseBehaviour {
public:
    Field<Sprite> sp{this, "sp"}; // the view: the land, an evening or shutters
    Field<Sprite> icon{this, "icon", Hidden}, shine{this, "shine", Hidden}; // a reward and its light on the floor
    Field<Label> nameTxt{this, "nameTxt", Hidden}, limitTxt{this, "limitTxt", Hidden},
        unOccupyTxt{this, "unOccupyTxt", Hidden};
    Field<Button> itself{this, ""}, getBtn{this, "getBtn", Hidden};
    Handler<> onVisit;
    void showOpen();
    void showLimit(const std::string& level); // level of the order that opens the window
    void show(int land, int state);           // state 1: a reward can be claimed
    void onCreate() override;

private:
    enum Kind { Held, Open, Locked };
    void show(Kind kind);
    void tap();
    void claim();
    Kind kind_ = Open;
    int key = 0;    // id of the land
    int canGet = 0; // its state, see show()
};
