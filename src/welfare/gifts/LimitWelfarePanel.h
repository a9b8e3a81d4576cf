// The cheap first card: for two days it costs little, and three more rewards come with it.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"

class LimitWelfareItem : public BaseBehaviour { // a reward that comes with the card
public:
    enum Kind { Bonus = 1, CardGift, FirstPayment };
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    void show(Kind kind);
    void onCreate() override;

private:
    void claim();
    Kind itemType = Bonus;
};

class LimitWelfarePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> glass{this, "glass"}, tree{this, "tree"};  // it grows from what has run through
    Field<Label> returnPercentTxt{this, "returnPercentTxt"}; // so much comes back
    Field<Label> oldPrice{this, "oldPrice"}, nowPrice{this, "nowPrice"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Fields<LimitWelfareItem> item{this, "item#", 3};
    Field<Button> buyBtn{this, "buyBtn", Hidden};
    Field<Label> getedTxt{this, "getedTxt", Hidden};
    void onCreate() override;

private:
    void show();
    void onInfo(const Message& msg);
    Handler<const Message&> again_{this, [this](const Message&) { replies.ask(); }};
    Replies replies{this, {
                              {CMD.ActTimeLimit_getinfo, {this, &LimitWelfarePanel::onInfo}, Replies::State},
                              {CMD.ActTimeLimit_reward, again_}, {CMD.Resource_new, again_}, // the card has come
                          }};
};
