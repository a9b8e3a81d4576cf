// Signing in: a row for each day of the event. A missed one is made up for with diamonds.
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
    void sign(int day);      // for nothing
    void makeUpFor(int day); // asks before
};

std::string dayOfGoldSign(int day, std::string_view form); // its date
