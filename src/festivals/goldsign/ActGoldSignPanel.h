// Sign-in rewards of the golden sign: a row for each day. Missed days can be claimed for diamonds.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"

struct GoldSignSign;

class ActGoldSignItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, stateTxt{this, "stateTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Button> signBtn{this, "signBtn"};
    Field<PriceTag> signTxt{this, "signBtn/signTxt"};
    void show(const GoldSignSign& day);
    void onCreate() override;

private:
    Around<class ActGoldSignPanel> signPanel_{this};
    int day_ = 0;
};

class ActGoldSignPanel : public BaseBehaviour {
public:
    Field<DynamicScrollView<ActGoldSignItem>> scrollView{this, "scrollView"};
    void show();
    void sign(int day);      // claims today's reward
    void makeUpFor(int day); // claims a missed day, after a question
};

// the date of the event's n-th day, in the format that the text "form" describes
std::string dayOfGoldSign(int day, std::string_view form);
