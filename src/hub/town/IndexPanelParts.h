// What frames the houses of the town.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"

// The events that run for the player, one under the other. They fold away, and what finds no room is reached by
// scrolling.
class EventColumn : public BaseBehaviour {
public:
    Field<Button> giftBtn{this, "giftBtn"};
    Field<TipSign> foldedTip{this, "giftBtn/tipNum", Hidden}; // something waits in the folded column
    Field<Scroll> view{this, "view"};
    Field<Node> giftGrid{this, "view/giftGrid"};
    Field<Button> moreBtn{this, "moreBtn", Hidden};         // to those further down, and back
    Field<TipSign> moreTip{this, "moreBtn/tipNum", Hidden}; // something waits further down
    Fields<Button> giftBtns{this, "view/giftGrid/giftBtn#", 30, Hidden};
    Field<Button> giftBtnZarboAd{this, "giftBtnZarboAd", Hidden}; // no channel has advertisements
    Fields<TipSign> tipNum{this, "view/giftGrid/giftBtn#/tipNum", 30, Hidden};
    Field<CountdownLabel> limitTimeTxt{this, "view/giftGrid/giftBtn6/timeTxt"},
        firstTimeTxt{this, "view/giftGrid/giftBtn7/timeTxt"};

    void showOrHideGift();
    void fit(); // to the events that are seen now
    void onCreate() override;

private:
    void showMore();
    bool isMenuShow = false; // folded
    int seen_ = 0;
};

// The buttons on the bar above the town.
class TownTopPanel : public BaseBehaviour {
public:
    Field<Button> roleBtn{this, "roleBtn"}, addGoldBtn{this, "addGoldBtn"}, systemBtn{this, "systemBtn"};
    Field<Button> addCoinBtn{this, "addCoinBtn", Hidden}; // gold cannot be bought here
};
