// Sign-in rewards of the golden sign: a flight of stairs to the sunrise, with a broad step for each day. At the top
// lies what can be claimed: today, and missed days, whose bare steps cost diamonds. What is to come lies on clouds. The
// red carpet at the foot grows by each signed day, and the higher stands the sun.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct GoldSignSign;

class ActGoldSignItem : public BaseBehaviour { // a step
public:
    Field<Sprite> step{this, "step"}, carpet{this, "step/carpet"}, roll{this, "step/roll"};
    Field<BaseAvatar> player{this, "player", Hidden};
    Field<Label> titleTxt{this, "titleTxt"}, stateTxt{this, "stateTxt"}, getedTxt{this, "getedTxt"};
    Field<GiftLine> boxList{this, "gifts"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Button> signBtn{this, "signBtn"};
    Field<PriceTag> signTxt{this, "signBtn/signTxt"};
    void show(const GoldSignSign& day);
    void stand(float wide, float high);
    void unroll(); // the carpet, after its day was signed
    bool today() const;
    int day() const { return day_; }
    void onCreate() override;

private:
    Around<class ActGoldSignPanel> signPanel_{this};
    int day_ = 0;
    std::string gifts_;
};

class ActGoldSignPanel : public BaseBehaviour {
public:
    Field<Node> sun{this, "sun"};
    Field<Sprite> face{this, "sun/face"}, gaze{this, "sun/gaze"};
    Field<DynamicScrollView<ActGoldSignItem>> scrollView{this, "scrollView"};
    void show();             // a signed day lies below the others
    void sign(int day);      // claims its reward
    void makeUpFor(int day); // claims a missed day, after a question
    void onCreate() override { scrollView->inOrder = true; }
    void onUpdate() override;

private:
    void build();     // gives each step its size
    float built_ = 0; // height of the canvas for which this was done
};

// The date of the event's n-th day, in the format that the text "form" describes.
std::string dayOfGoldSign(int day, std::string_view form);
