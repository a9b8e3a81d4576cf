// Buttons around the houses of the town.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"

// The running events, one below the other. The column can be folded, and scrolls if it is too long.
class EventColumn : public BaseBehaviour {
public:
    Field<Button> giftBtn{this, "giftBtn"};
    Field<TipSign> foldedTip{this, "giftBtn/tipNum", Hidden}; // shown while the column is folded
    Field<Scroll> view{this, "view"};
    Field<Node> giftGrid{this, "view/giftGrid"};
    Field<Button> moreBtn{this, "moreBtn", Hidden};         // scrolls down, then back
    Field<TipSign> moreTip{this, "moreBtn/tipNum", Hidden}; // something is waiting further down
    Fields<Button> giftBtns{this, "view/giftGrid/giftBtn#", 30, Hidden};
    Field<Button> giftBtnZarboAd{this, "giftBtnZarboAd", Hidden}; // no channel has advertisements at present
    Fields<TipSign> tipNum{this, "view/giftGrid/giftBtn#/tipNum", 30, Hidden};
    Field<CountdownLabel> limitTimeTxt{this, "view/giftGrid/giftBtn6/timeTxt"},
        firstTimeTxt{this, "view/giftGrid/giftBtn7/timeTxt"};

    void showOrHideGift();
    void fit(); // adapts the column to the visible events
    void onCreate() override;

private:
    void showMore();
    bool isMenuShow = false; // the column is folded
    int seen_ = 0;
};

// The buttons on the bar above the town.
class TownTopPanel : public BaseBehaviour {
public:
    Field<Button> roleBtn{this, "roleBtn"}, addGoldBtn{this, "addGoldBtn"}, systemBtn{this, "systemBtn"};
    Field<Button> addCoinBtn{this, "addCoinBtn", Hidden}; // gold coins cannot be bought here
};
