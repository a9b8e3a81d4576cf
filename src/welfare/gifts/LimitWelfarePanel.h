// The first card at a low price, for two days, with three extra rewards.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareData.h"

class LimitWelfareItem : public BaseBehaviour { // one of the extra rewards
public:
    enum Kind { Bonus = 1, CardGift, FirstPayment };
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    Field<ClaimButton> getBtn{this, "getBtn"}; // for the bonus; the others are claimed where they are at home
    Field<Label> stateTxt{this, "getBtn/stateTxt"};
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
    Field<Sprite> glass{this, "glass"}, tree{this, "tree"};  // a sand glass, and a tree that grows as the time runs out
    Field<Label> returnPercentTxt{this, "returnPercentTxt"}; // value of the card, in percent of its price
    Field<Label> oldPrice{this, "oldPrice"}, nowPrice{this, "nowPrice"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Fields<LimitWelfareItem> item{this, "item#", 3};
    Field<Button> buyBtn{this, "buyBtn", Hidden};
    Field<Label> getedTxt{this, "getedTxt", Hidden};
    void onCreate() override;

private:
    void show();
    Handler<const Message&> again_{this, [this](const Message&) { replies.ask(); }};
    Replies replies{this, {
                              {CMD.ActTimeLimit_getinfo,
                                  told(this, &WelfareData::actTimeLimit, &LimitWelfarePanel::show), Replies::State},
                              {CMD.ActTimeLimit_reward, again_}, {CMD.Resource_new, again_}, // the card has arrived
                          }};
};
