// Goals of the golden sign, for activity or for recharging, each a flag that hangs as high as its progress; and the
// shop for the event's coins.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "festivals/Purse.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/GiftLine.h"

struct GoldSignAim;

class ActGoldAimItem : public BaseBehaviour { // a flag, which rises with the progress
public:
    Field<Node> flag{this, "flag"};
    Field<Sprite> cloth{this, "flag/cloth"};
    Field<Label> nameTxt{this, "flag/nameTxt"}, numTxt{this, "flag/numTxt"};
    Field<GiftLine> boxList{this, "flag/gifts"};
    Field<ClaimButton> getBtn{this, "flag/getBtn"};
    void show(const GoldSignAim& aim);
    void hoist();
    void onCreate() override;

private:
    Around<class ActGoldAimPanel> aimPanel_{this};
    int id_ = 0;
    float risen_ = 0; // 0 to 1
};

class ActGoldAimPanel : public BaseBehaviour {
public:
    enum Aims { ForActivity, ForRecharging };
    Field<BaseAvatar> herald{this, "herald"}; // stands on the carpet
    Field<DynamicScrollView<ActGoldAimItem>> scrollView{this, "scrollView"};
    void show(Aims which);
    void claim(int id);
    void onCreate() override { scrollView->lying = scrollView->inOrder = true; }
    void onEnable() override;

private:
    std::vector<GoldSignAim>& aims() const;
    void draw();
    Aims which_ = ForActivity;
};

class ActGoldExchangePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> coinSp{this, "coinSp"};
    Field<Purse> coinTxt{this, "coinTxt"};
    Field<ExchangeList> scrollView{this, "scrollView"};
    void onCreate() override;
    void onEnable() override { scrollView->fill({}); } // empty until the server has sent the offers

private:
    std::vector<Exchange> offers();
    void onShop(const Message& msg);
    Replies replies{this, {
                              {CMD.ActGoldSign_shop, {this, &ActGoldExchangePanel::onShop}, Replies::State},
                          }};
};
