// What is given back to those who paid while the game was tried out. The more it was, the higher the step on which the
// player stands.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"

struct close_beta_reward;

class RechargeReturnStep : public BaseBehaviour { // one of the three
public:
    Field<Label> percentTxt{this, "percentTxt"}, rangeTxt{this, "rangeTxt"}, maxTxt{this, "maxTxt"};
    void show(const close_beta_reward& row, const close_beta_reward* next, bool reached);
};

class RechargeReturnPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> returnCountTxt{this, "returnCountTxt", Hidden}; // so many diamonds on top
    Field<Label> levelTxt{this, "levelTxt"};
    Fields<RechargeReturnStep> row{this, "row#", 3};
    Field<BaseAvatar> lineSp{this, "lineSp", Hidden}; // stands on the step that was reached
    Field<Label> rechargeTxt{this, "rechargeTxt"}, goldCountTxt{this, "goldCountTxt"};
    Field<Label> mutipleTxt{this, "mutipleTxt"};             // so many times
    Field<Label> needCountTxt{this, "needCountTxt", Hidden}; // until the next step
    Field<Button> rechargeBtn{this, "rechargeBtn"};
    void onCreate() override;

private:
    void onInfo(const Message& msg);
    void show();
    Replies replies{this, {
                              {CMD.ActBeta_getinfo, {this, &RechargeReturnPanel::onInfo}, Replies::State},
                          }};
};
