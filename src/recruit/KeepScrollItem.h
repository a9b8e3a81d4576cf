// A room where a hero waits until a moment has come. It is locked, free or taken, and is free again when the time is
// over.
//
//   Fields<KeepScrollItem> keep{this, "keep#", 5};
//   keep[0].show(hero, info.expire, "2:hero_soul:1200");   // price: a reward text; none without it
//   keep[1].showOpen();
//   keep[2].showLock();
//   keep[0].onClick = {this, [this] { ask(0); }};          // of a taken or a locked one: state() tells which
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/CountdownLabel.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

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
    void show(const hero_info& who, int64_t end, std::string_view price = "");
    void showOpen() { show(Free); }
    void showLock() { show(Locked); }
    State state() const { return state_; }
    void onCreate() override;

private:
    void show(State state);
    State state_ = Locked;
};

// Asks whether the player buys one more room. bought: so many they have bought already.
void offerRoom(int bought, Handler<> buy);
