// The goblin merchant, a booth in the street of events. He opens his coat, and four things hang there, each to be had
// once. At certain hours, or for diamonds, he closes it and has others.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/SeenFirst.h"
#include "promotions/LooseItem.h"
#include "promotions/PromotionData.h"

struct act_goblin_shop;

// One pocket.
class MerchantItem : public BaseBehaviour {
public:
    Field<Sprite> showEffect{this, "showEffect", Hidden}; // it is very cheap today
    Field<LooseItem> box{this, "box"};
    Field<Sprite> moth{this, "moth", Hidden}; // nothing is left in it
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> useBtn{this, "useBtn"};
    Field<PriceTag> prizeTxt1{this, "useBtn/prizeTxt1"};
    Field<Label> prizeTxt2{this, "useBtn/prizeTxt2", Hidden}; // before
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
    Field<Sprite> shut{this, "shut", Hidden}; // the coat, when it is closed
    Fields<MerchantItem> item{this, "item#", 4, Hidden};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Label> cdTxt{this, "cdTxt"}; // the hour at which he has others
    Field<Button> freshBtn{this, "freshBtn"};
    Field<Label> freshTxt{this, "freshBtn/freshTxt"};
    Field<Moves> moves{this, ""};
    Field<SeenFirst> first{this, ""};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void onInfo(const Message& msg);
    void show();
    void showHour();
    void look(); // whether that hour has come
    void say(const char* words);
    void open(); // claps the coat shut, and opens it again
    void buy(int goods);
    void refresh();
    Replies replies{this, {
                              {CMD.Actgoblin_getinfo, {this, &MerchantPanel::onInfo}, Replies::State},
                          }};
    int cdHour = 0; // of today; 0: tomorrow
};
