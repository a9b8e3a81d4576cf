// The wheel of wishes. Its ten niches hold rewards, and each wish wins one of them: a light runs around the wheel,
// slows down and stops. While it slows down the rest of the panel becomes dark.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "festivals/goldsign/Wheel.h"
#include "pieces/forward.h"

struct GoldSignWish;

class ActGoldWishItem : public BaseBehaviour { // a niche with a reward
public:
    Field<Sprite> icon{this, "icon"};
    Field<Sprite> trail{this, "trail"}, light{this, "light"};
    Field<ItemBox> itemBox{this, "ItemBox"};
    Field<Sprite> getSign{this, "getSign", Hidden}; // the reward was won
    void show(const GoldSignWish& wish);
    void dim(); // switches off the light of this niche
};

class ActGoldWishPanel : public BaseBehaviour {
public:
    static constexpr int lamps = 6;
    Field<Sprite> wheel{this, "wheel"};
    Fields<Sprite> lampL{this, "lampL#", lamps}, lampR{this, "lampR#", lamps};
    Field<Sprite> sun{this, "sun"}, gaze{this, "sun/gaze"};
    Field<Sprite> dusk{this, "dusk", Hidden}, shine{this, "shine", Hidden};
    Fields<ActGoldWishItem> item{this, "item#", Wheel::niches};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> wishBtn{this, "wishBtn"};
    Field<Label> wishTxt{this, "wishBtn/wishTxt"};
    Field<PriceTag> needTxt{this, "needTxt"}; // price of the next wish
    Field<Label> bgTxt{this, "bgTxt"};
    void show();
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Mood { Calm = 1, Breathless, Glad, Sighing };
    void wish();
    void onWish(const Message& msg);
    void showPrice();
    void feel(Mood mood);
    void blink(); // switches the lamps
    void begin();
    void step();
    void leave();
    void brake();
    void arrive();
    void settle();
    int now_ = 0, target_ = -1; // niches: where the light is, and where it will stop. target_ -1: the light rests
    std::string won_;           // the reward there
    int start_ = 0;             // of the event that gives it: the next one may begin while the light runs
    int steps_ = 0, blinks_ = 0;
    bool braking_ = false;
    float length_ = 0;  // seconds for one step of the light
    std::string music_; // the music that pauses while the light slows down
    Mood mood_ = Calm;
};
