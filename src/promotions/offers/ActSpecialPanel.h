// A chain of purchases. Each purchase opens a door, and behind it is the next offer.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"

class ActSpecialPanel : public BaseBehaviour {
public:
    static constexpr int most = 8;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<OfferClock> cdTxt{this, "cdTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<Sprite> step{this, "step#", most, Hidden}; // one lamp for each door
    Field<LooseItem> itemBox{this, "itemBox"};
    Field<Sprite> discountSign{this, "discountSign"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Balloon> descTxt{this, "descTxt", Hidden}; // what the keeper says about the offer
    Field<Label> nameTxt{this, "nameTxt"}, buyNumTxt{this, "buyNumTxt"};
    Field<Label> countTxt1{this, "countTxt1"}; // the full price
    Field<Button> buyBtn{this, "buyBtn"};
    Field<PriceTag> countTxt2{this, "buyBtn/countTxt2"}; // the current price
    Field<Label> getTxt{this, "getTxt", Hidden};         // shown when all offers were bought
    Field<Moves> moves{this, ""};
    void onCreate() override;
    void onEnable() override;

private:
    using Offer = PromotionData::ActSpecialList;
    const Offer* nowItem() const; // the offer for sale, or the last one if all were bought; null: the list is empty
    bool finished() const;
    void show();
    void showSteps();
    void buy();
    void onBuy(int bought, int next);
    void walkThrough();
    Replies replies{this, {
                              {CMD.ActSpecial_getinfo,
                                  told(this, &PromotionData::actSpecialInfo, &ActSpecialPanel::show), Replies::State},
                          }};
};
