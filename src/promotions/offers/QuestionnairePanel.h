// A question to all players. The answer has up to five characters, each in a square of its own.
#pragma once
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"

class QuestionnairePanel : public BaseBehaviour {
public:
    static constexpr int longest = 5;
    Field<Button> black{this, "black"}; // the area around the letter
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> keeper{this, "keeper"}; // the figure who asks
    Field<Label> describeTxt1{this, "describeTxt1"}, describeTxt2{this, "describeTxt2"};
    Field<OfferClock> timeTxt{this, "timeTxt"};
    Fields<Sprite> cell{this, "cell#", longest, Hidden};
    Fields<Label> letter{this, "letter#", longest, Hidden};
    Field<Input> dialogTxt{this, "dialogTxt", Hidden};
    Field<Button> gotoBtn{this, "gotoBtn", Hidden};
    Field<Sprite> seal{this, "seal", Hidden}; // shown when the answer was sent
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override; // copies the typed characters into the squares

private:
    void show();
    void send();
    Replies replies{this,
        {
            {CMD.ActVote_getinfo, told(this, &PromotionData::vote, &QuestionnairePanel::show), Replies::State},
        }};
};
