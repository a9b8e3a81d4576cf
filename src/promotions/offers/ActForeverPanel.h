// A bonus for players who buy the card for life before the offer ends. Their bonus is shown as a street lamp that never
// goes out; the nearest one is the player's.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/RollingLog.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"

class ActForeverPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> moduletitleTxt{this, "moduletitleTxt"};
    Field<OfferClock> timeTxt{this, "timeTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> lamp{this, "lamp"}, shine{this, "shine", Hidden};
    Field<Label> num{this, "num"}, diamond{this, "diamond"}; // the bonus in diamonds
    Field<BaseAvatar> own{this, "own"}, keeper{this, "keeper"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<RollingLog> tipTxts{this, "tipTxts"}; // players who got the bonus
    Field<Button> buyBtn{this, "buyBtn"}, getBtn{this, "getBtn", Hidden};
    Field<Label> getTxt{this, "getTxt", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void light();
    Replies replies{this,
        {
            {CMD.ActForever_getinfo, told(this, &PromotionData::actForever, &ActForeverPanel::show), Replies::State},
        }};
};
