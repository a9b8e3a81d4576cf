// A question to all players. Five characters are enough for the answer: each has a square of its own.
#pragma once
#include "core/session/Replies.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"

class QuestionnairePanel : public BaseBehaviour {
public:
    static constexpr int longest = 5;
    Field<Button> black{this, "black"}; // around it
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> keeper{this, "keeper"}; // who asks
    Field<Label> describeTxt1{this, "describeTxt1"}, describeTxt2{this, "describeTxt2"};
    Field<OfferClock> timeTxt{this, "timeTxt"};
    Fields<Sprite> cell{this, "cell#", longest, Hidden};
    Fields<Label> letter{this, "letter#", longest, Hidden};
    Field<Input> dialogTxt{this, "dialogTxt", Hidden};
    Field<Button> gotoBtn{this, "gotoBtn", Hidden};
    Field<Sprite> seal{this, "seal", Hidden}; // the answer is on its way
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override; // what is typed appears in the squares

private:
    void onGetinfo(const Message& msg);
    void show();
    void send();
    Replies replies{this, {
                              {CMD.ActVote_getinfo, {this, &QuestionnairePanel::onGetinfo}, Replies::State},
                          }};
};
