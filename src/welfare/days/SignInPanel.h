// The sign-in calendar. Claimed days bear a seal. To claim today's reward, the player's figure runs along the desk,
// falls into the ink and stamps the day. Missed days can be claimed for diamonds.
#pragma once
#include "core/popups/Celebration.h"
#include "core/session/Anew.h"
#include "pieces/ItemBox.h"
#include "pieces/forward.h"
#include "pieces/people/MovieAvatar.h"

struct gift_sign_in;

class SignInItem : public BaseBehaviour { // a day of the calendar
public:
    Field<Button> box{this, ""}; // background of the day
    Field<ItemBox> item{this, "item"};
    Field<Sprite> day{this, "day", Hidden}; // marks days with a better reward
    Field<Label> dayTxt{this, "day/dayTxt"};
    Field<Sprite> gou{this, "gou", Hidden}; // the seal of a claimed day
    Field<Label> bu{this, "bu", Hidden};    // missed: the reward can be claimed for diamonds
    Field<Sprite> today{this, "today", Hidden};
    void show(const gift_sign_in& record, int day);
    void showChange();
    void press(); // the seal is stamped onto the day

private:
    void tap();
    Field<Moves> moves_{this, "gou"};
    Around<class SignInPanel> panel_{this};
    int day_ = 0;
};

// The reward of the day that was just claimed.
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
    Field<Node> bg{this, "bg"}; // everything except the panel with the reward
    Field<BaseAvatar> keeper{this, "bg/keeper"};
    Field<Label> titleTxt{this, "bg/titleTxt"};
    Fields<SignInItem> itemList{this, "bg/day#", 25};
    Field<Node> desk{this, "bg/desk"};
    Field<MovieAvatar> avatar{this, "bg/desk/avatar"};
    Field<Sprite> splash{this, "bg/desk/splash", Hidden};
    Field<Label> tipTxt{this, "bg/tipTxt", Hidden}; // shown on the last day of a round
    Field<Button> signBtn{this, "bg/signBtn"};
    Field<Label> signTxt{this, "bg/signBtn/Label"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<SignInDetailPanel> panel{this, "panel", Hidden};

    void show();
    void makeUp(int day); // claims a missed day, after a question
    void onCreate() override;
    void onDisable() override;

private:
    void run();
    void sendSign();
    void showButton();
    void onSign(const Message& msg);
    void showRewards(const gift_sign_in& day);
    const gift_sign_in* rowOf(int day) const;
    Field<Moves> ink_{this, "bg/desk/splash"};
    Replies replies{this, {{CMD.Sign_start, {this, &SignInPanel::onSign}}}};
    Anew anew{this, [] { Socket->Send(CMD.Sign_getinfo); }};
    std::vector<const gift_sign_in*> roundList; // by day, from 0
    bool running_ = false; // the figure runs to the ink; today's reward is claimed when it gets up again
};
