// Luxury sign-in rewards: one gift for today, and two more for a number of days, on three steps up to the sun. At their
// foot lies a cushion for each day, with a crown if it was signed. Missed days can be bought.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct GoldSignGift;

class ActGoldLuxItem1 : public BaseBehaviour { // a day in the row of days
public:
    Field<Sprite> icon{this, "icon"}, gouSign{this, "gouSign", Hidden};
    Field<Label> timeTxt{this, "timeTxt"};
    Field<Button> signBtn{this, "signBtn", Hidden};
    void show(int day);
    int day() const { return day_; }
    void onCreate() override;

private:
    Around<class ActGoldLuxPanel> luxPanel_{this};
    int day_ = 0;
};

class ActGoldLuxItem2 : public BaseBehaviour { // a gift on its step
public:
    Field<Sprite> step{this, "step"}, carpet{this, "step/carpet"};
    Field<Label> nameTxt{this, "nameTxt"}, numTxt{this, "numTxt"};
    Field<GiftLine> boxList{this, "gifts"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    void show(const GoldSignGift& gift);
};

class ActGoldLuxPanel : public BaseBehaviour {
public:
    static constexpr int gifts = 3;
    Field<DynamicScrollView<ActGoldLuxItem1>> scrollView{this, "scrollView"};
    Field<Sprite> arrowL{this, "arrowL", Hidden}, arrowR{this, "arrowR", Hidden}; // there are more days
    Fields<ActGoldLuxItem2> item{this, "item#", gifts, Hidden};
    Field<BaseAvatar> own{this, "own"}; // wears a crown for a moment after signing in
    void show();
    void makeUpFor(int day); // claims a missed day, after a question
    void onCreate() override;
    void onEnable() override;

private:
    void draw();
    void showToday();
    void showArrow();
    void sign(int day);
    void claim(size_t gift);
};
