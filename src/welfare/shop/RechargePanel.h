// Where diamonds are bought. The three cards are trees: planted once, they bear some every day.
#pragma once
#include "core/popups/Balloon.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareData.h"
#include "welfare/shop/RechargeWelfarePanel.h"

struct pay_info;

// A card. Who owns it sees its tree: today's diamonds hang in it until they are picked, then small buds count the days
// that are left. Who doesn't sees a seedling, a board with what it will bring, and the price.
class RechargeCardItem : public BaseBehaviour {
public:
    Field<Sprite> tree{this, "tree"};
    Field<Sprite> buds{this, "buds", Hidden};
    Fields<Sprite> fruit{this, "fruit#", 6, Hidden};
    Field<Sprite> basket{this, "basket", Hidden};
    Field<Button> bird{this, "bird", Hidden}; // does a chore for the owner, and says which
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Label> nameTxt{this, "nameTxt", Hidden}, remainTxt{this, "remainTxt", Hidden};
    Field<Node> sale{this, "sale"};
    Field<Label> titleTxt{this, "sale/titleTxt"};
    Field<Label> desc1Txt{this, "sale/desc1Txt"}, desc2Txt{this, "sale/desc2Txt"}, desc3Txt{this, "sale/desc3Txt"};
    Field<Button> buyBtn{this, "buyBtn"}; // pays, or picks
    Field<Label> buyTxt{this, "buyBtn/Label"};
    Field<Sprite> gem{this, "buyBtn/gem", Hidden};

    void show(const pay_info& row);                  // before anything is known of it
    void showData(const WelfareData::VipCard* card); // null: the player doesn't own it
    void pick(const WelfareData::VipCard& card);     // today's diamonds fall into the basket and fly to the purse
    bool ripe() const { return card_.daily == 1; }
    void onCreate() override;

private:
    void buy();
    void chat();
    void showFruit();
    void grow();
    void fly();
    Field<Moves> falling_{this, "basket"};
    std::vector<Vec2> places_; // of the fruit
    const pay_info* dinfo = nullptr;
    WelfareData::VipCard card_; // id 0: it isn't owned
    bool told_ = false;         // the server has, once
    size_t said_ = 0;
};

// Diamonds for money. The more there are, the larger is what they lie in.
class RechargeScrollItem : public BaseBehaviour {
public:
    Field<Sprite> item{this, "item"};
    Field<Label> titleTxt{this, "titleTxt"}, extraTxt{this, "extraTxt", Hidden}; // extraTxt: more, the first time
    Field<Button> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getBtn/Label"};
    void show(const pay_info& row);
    void update(); // whether it was bought before
    int id() const;
    void arrive(); // what was paid for goes to the purse
    void onCreate() override;

private:
    const pay_info* nowInfo = nullptr;
};

class RechargePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> welfareBtn{this, "welfareBtn"}; // the gifts of the cards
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
