// The goblin merchant, a page of the street of events. He shows four items in his coat, and each can be bought once. At
// certain hours, or for diamonds, he closes the coat and brings new ones.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"
#include "promotions/PromotionData.h"

struct act_goblin_shop;

// A pocket of the coat.
class MerchantItem : public BaseBehaviour {
public:
    Field<Sprite> showEffect{this, "showEffect", Hidden}; // marks a large discount
    Field<LooseItem> box{this, "box"};
    Field<Sprite> moth{this, "moth", Hidden}; // shown when the item was sold
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> useBtn{this, "useBtn"};
    Field<PriceTag> prizeTxt1{this, "useBtn/prizeTxt1"};
    Field<Label> prizeTxt2{this, "useBtn/prizeTxt2", Hidden}; // the full price
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Sprite> sale{this, "sale", Hidden}, limitSign{this, "limitSign", Hidden};
    Field<Label> saleTxt{this, "saleTxt", Hidden}, limitTxt{this, "limitTxt", Hidden};
    void show(const act_goblin_shop& goods, bool there);
    void showNotBuy();
    int id() const { return id_; }

private:
    int id_ = 0;
};

class MerchantPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> coat{this, "coat"}, arms{this, "arms"}, head{this, "head"}, tooth{this, "tooth"};
    Field<Sprite> shut{this, "shut", Hidden}; // the closed coat
    Fields<MerchantItem> item{this, "item#", 4, Hidden};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Label> cdTxt{this, "cdTxt"}; // the hour when he brings new items
    Field<Button> freshBtn{this, "freshBtn"};
    Field<Label> freshTxt{this, "freshBtn/freshTxt"};
    Field<Moves> moves{this, ""};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void onInfo(const Message& msg);
    void show();
    void showHour();
    void look(); // checks whether that hour has come
    void say(const std::string& words);
    void praise(); // says something about the next of his goods
    void open();   // closes the coat and opens it again
    void buy(int goods);
    void refresh();
    Replies replies{this, {
                              {CMD.Actgoblin_getinfo, {this, &MerchantPanel::onInfo}, Replies::State},
                          }};
    size_t praised_ = 0; // pocket
    int cdHour = 0;      // the next hour with new items; 0: not before tomorrow
};
