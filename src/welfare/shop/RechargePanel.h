// Sells the three cards and packs of diamonds. The cards are shown as trees that bear diamonds every day.
#pragma once
#include "core/popups/Balloon.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareData.h"
#include "welfare/shop/RechargeWelfarePanel.h"

struct pay_info;

// A card. An owner sees a tree with today's diamonds, and after picking them a bud for each day left. Other players see
// a seedling, what the card brings, and its price.
class RechargeCardItem : public BaseBehaviour {
public:
    Field<Sprite> tree{this, "tree"};
    Field<Sprite> buds{this, "buds", Hidden};
    Fields<Sprite> fruit{this, "fruit#", 6, Hidden};
    Field<Sprite> basket{this, "basket", Hidden};
    Field<Button> bird{this, "bird", Hidden}; // says which features the card unlocks, one with each tap
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Label> nameTxt{this, "nameTxt", Hidden}, remainTxt{this, "remainTxt", Hidden};
    Field<Node> sale{this, "sale"};
    Field<Label> titleTxt{this, "sale/titleTxt"};
    Field<Label> desc1Txt{this, "sale/desc1Txt"}, desc2Txt{this, "sale/desc2Txt"}, desc3Txt{this, "sale/desc3Txt"};
    Field<Button> buyBtn{this, "buyBtn"}; // buys the card, or picks today's diamonds
    Field<Label> buyTxt{this, "buyBtn/Label"};
    Field<Sprite> gem{this, "buyBtn/gem", Hidden};

    void show(const pay_info& row);                  // before the server has sent the player's cards
    void showData(const WelfareData::VipCard* card); // null: the player doesn't own the card
    // animates today's diamonds: they fall into the basket and fly to the purse
    void pick(const WelfareData::VipCard& card);
    bool ripe() const { return card_.daily == 1; }
    void onCreate() override;

private:
    void buy();
    void chat();
    void showFruit();
    void grow();
    void fly();
    Field<Moves> falling_{this, "basket"};
    std::vector<Vec2> places_; // of "fruit", before it falls
    const pay_info* dinfo = nullptr;
    WelfareData::VipCard card_; // id 0: the player doesn't own it
    bool told_ = false;         // showData() was called since show()
    size_t said_ = 0;
};

// A pack of diamonds. Larger packs have a larger container.
class RechargeScrollItem : public BaseBehaviour {
public:
    Field<Sprite> item{this, "item"};
    // extraTxt: the bonus for the first purchase
    Field<Label> titleTxt{this, "titleTxt"}, extraTxt{this, "extraTxt", Hidden};
    Field<Button> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getBtn/Label"};
    void show(const pay_info& row);
    void update(); // hides the bonus after the first purchase
    int id() const;
    void arrive(); // the bought diamonds fly to the purse
    void onCreate() override;

private:
    const pay_info* nowInfo = nullptr;
};

class RechargePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> welfareBtn{this, "welfareBtn"}; // gifts of the cards
    Field<TipSign> tipNum{this, "welfareBtn/tipNum", Hidden};
    Field<Button> mallBtn{this, "mallBtn"};
    Fields<BaseAvatar> friends{this, "friend#", 2};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<RechargeCardItem> foreverGet{this, "foreverGet"}, monthGet{this, "monthGet"}, weekGet{this, "weekGet"};
    Field<Scroll> list{this, "list"};
    Field<RechargeWelfarePanel> panel{this, "panel", Hidden};
    void onCreate() override;

private:
    RechargeCardItem* cardOf(int id) const;
    void listPacks();
    void onVipInfo(const Message& msg);
    void onDailyInfo(const Message& msg);
    void onGiftInfo(const Message& msg);
    void onNew(const Message& msg);
    Template<RechargeScrollItem> pack_{"pack"};
    std::vector<Ref<RechargeScrollItem>> packs_;
    Replies replies{this, {
                              {CMD.Vip_getinfo, {this, &RechargePanel::onVipInfo}, Replies::State},
                              {CMD.Vip_dailyGift, {this, &RechargePanel::onDailyInfo}},
                              {CMD.Vip_gift, {this, &RechargePanel::onGiftInfo}},
                              {CMD.Resource_new, {this, &RechargePanel::onNew}},
                          }};
};
