// A room in which a hero is kept until a deadline. It is locked, free or taken, and becomes free when the time is over.
//
//   Fields<KeepScrollItem> keep{this, "keep#", 5};
//   keep[0].show(hero, info.expire, "2:hero_soul:1200"); // the price is a reward text; without it none is shown
//   keep[1].showOpen();
//   keep[2].showLock();
//   keep[0].onClick = {this, [this] { ask(0); }};        // for taken and locked rooms: see state()
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/CountdownLabel.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"
#include <functional>

struct hero_info;

class KeepScrollItem : public BaseBehaviour {
public:
    enum State { Locked, Free, Taken };
    Field<Button> itself{this, ""};
    Field<Sprite> window{this, "window"};
    Field<BaseAvatar> hero{this, "view/hero", Hidden};
    Field<Sprite> lockImg{this, "lockImg", Hidden};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Field<PriceTag> costTxt{this, "costTxt"};
    Handler<> onClick;
    void show(const hero_info& who, int64_t end, std::string_view price = "", Handler<> left = {});
    void show(State state); // an empty room
    void showOpen() { show(Free); }
    void showLock() { show(Locked); }
    State state() const { return state_; }
    void onCreate() override;

private:
    State state_ = Locked;
};

// Asks whether to buy one more room. bought: rooms bought so far. Each costs more, so an answer to the purchase before
// closes the question.
void offerRoom(const std::function<int()>& bought, Handler<> buy);
