// The refund for players who paid during the beta test. It has three steps, and the player's figure stands on the one
// that was reached.
#pragma once
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareData.h"

struct close_beta_reward;

class RechargeReturnStep : public BaseBehaviour { // one of the three steps
public:
    Field<Label> percentTxt{this, "percentTxt"}, rangeTxt{this, "rangeTxt"}, maxTxt{this, "maxTxt"};
    void show(const close_beta_reward& row, const close_beta_reward* next, bool reached);
};

class RechargeReturnPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> returnCountTxt{this, "returnCountTxt", Hidden}; // extra diamonds
    Field<Label> levelTxt{this, "levelTxt"};
    Fields<RechargeReturnStep> row{this, "row#", 3};
    Field<BaseAvatar> lineSp{this, "lineSp", Hidden}; // the player's figure
    Field<Label> rechargeTxt{this, "rechargeTxt"}, goldCountTxt{this, "goldCountTxt"};
    Field<Label> mutipleTxt{this, "mutipleTxt"};             // the refund as a multiple of the diamonds bought
    Field<Label> needCountTxt{this, "needCountTxt", Hidden}; // yuan until the next step
    Field<Button> rechargeBtn{this, "rechargeBtn"};
    void onCreate() override;

private:
    void show();
    Replies replies{this,
        {
            {CMD.ActBeta_getinfo, told(this, &WelfareData::actBeta, &RechargeReturnPanel::show), Replies::State},
        }};
};
