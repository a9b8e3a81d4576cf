// The calendar. Each day that was claimed bears a seal, and the player is the stamp: they run along the desk and fall
// into the ink. Days that were missed can be made up for with diamonds.
#pragma once
#include "core/popups/Celebration.h"
#include "core/session/Anew.h"
#include "pieces/ItemBox.h"
#include "pieces/forward.h"
#include "pieces/people/MovieAvatar.h"

struct gift_sign_in;

class SignInItem : public BaseBehaviour { // a day
public:
    Field<Button> box{this, ""}; // the tile
    Field<ItemBox> item{this, "item"};
    Field<Sprite> day{this, "day", Hidden}; // this one counts more
    Field<Label> dayTxt{this, "day/dayTxt"};
    Field<Sprite> gou{this, "gou", Hidden}; // the seal
    Field<Label> bu{this, "bu", Hidden};    // it can be made up for
    Field<Sprite> today{this, "today", Hidden};
    void show(const gift_sign_in& record, int day);
    void showChange();
    void press(); // the seal comes down

private:
    void tap();
    Field<Moves> moves_{this, "gou"};
    Around<class SignInPanel> panel_{this};
    int day_ = 0;
};

// What the day has brought.
class SignInDetailPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Label> dayTxt{this, "dayTxt"};
    Field<ItemBox> item{this, "item"};
    Field<Label> nameTxt{this, "nameTxt"};
    Fields<ItemBox> items{this, "item#", 4, Hidden};
    Field<Button> okBtn{this, "okBtn"};
    void show(const gift_sign_in& record);
};

class SignInPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Node> bg{this, "bg"}; // all but what a day has brought
    Field<BaseAvatar> keeper{this, "bg/keeper"};
    Field<Label> titleTxt{this, "bg/titleTxt"};
    Fields<SignInItem> itemList{this, "bg/day#", 25};
    Field<Node> desk{this, "bg/desk"};
    Field<MovieAvatar> avatar{this, "bg/desk/avatar"};
    Field<Sprite> splash{this, "bg/desk/splash", Hidden};
    Field<Label> tipTxt{this, "bg/tipTxt", Hidden}; // on the last day of a round
    Field<Button> signBtn{this, "bg/signBtn"};
    Field<Label> signTxt{this, "bg/signBtn/Label"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<SignInDetailPanel> panel{this, "panel", Hidden};

    void show();
    void makeUp(int day); // asks first
    void onCreate() override;
    void onDisable() override;

private:
    void run();
    void sendSign();
    void showButton();
    void onSign(const Message& msg);
    void showRewards();
    const gift_sign_in* rowOf(int day) const;
    Field<Moves> ink_{this, "bg/desk/splash"};
    void renew();
    Replies replies{this, {{CMD.Sign_start, {this, &SignInPanel::onSign}}}};
    Anew anew{this, [this] { renew(); }};
    std::vector<const gift_sign_in*> roundList; // by day
    bool running_ = false;                      // towards the ink: today is signed for when they get up
    int claimed_ = 0;                           // the day whose seal comes down
};
