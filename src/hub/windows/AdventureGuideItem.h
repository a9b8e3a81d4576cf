// A way to become stronger or to get something: a feature to visit, or an offer for diamonds.
//   Field<AdventureGuideScrollView> scrollView{this, "scrollView"};
//   scrollView->fill(rows);                                             // std::vector<act_guide>
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "data/records/Menus.h"
#include "pieces/rows/ExchangeList.h"

class AdventureGuideItem : public BaseBehaviour {
public:
    Field<ItemBox> itemBox{this, "itemBox", Hidden}; // for an offer
    Field<Sprite> icon{this, "icon", Hidden};        // for a feature
    Field<Label> titleTxt{this, "nameTxt"}, descTxt{this, "descTxt"}, limitTxt{this, "limitTxt", Hidden},
        levelTxt{this, "levelTxt", Hidden}, starTxt{this, "starTxt", Hidden};
    Field<PriceTag> nowPriceTxt{this, "nowPriceTxt", Hidden};
    Field<Button> goBtn{this, "goBtn", Hidden};
    Field<ExchangeButton> buyBtn{this, "buyBtn", Hidden};
    void show(const act_guide& info);
    void onCreate() override;

private:
    void showOffer();
    void askLeft();
    void showFeature();
    void showStars();
    void showLeft(const Message& msg);
    void showButton(bool sold);
    void go();
    void buy();
    act_guide info_;
    Replies replies{this, {
                              {CMD.Role_loginr, {this, [this](auto&) { askLeft(); }}, Replies::Alive},
                              {CMD.Daily_init, {this, [this](auto&) { askLeft(); }}, Replies::Alive},
                          }}; // also in a closed group
};
using AdventureGuideScrollView = DynamicScrollView<AdventureGuideItem>;
