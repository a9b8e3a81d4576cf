// Up to three golden heroes. Each is a statue until the player wins that hero: then the gold falls off, and a reward
// waits. The light falls on one of them; a tap on another one lets it move there.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/LooseItem.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"
#include <set>

// One who stands at the side.
class GoldStatueItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt"};
    void show(const PromotionData::ActGoldHeroInfo& award, BaseAvatar::Direct looks);
};

class ActGoldheroPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> moduletitleTxt{this, "moduletitleTxt"};
    Field<OfferClock> timeTxt{this, "timeTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> beam{this, "beam"}, plinth{this, "plinth"}, flakes{this, "flakes"};
    Field<BaseAvatar> avatar{this, "avatar"};   // on whom the light falls
    Field<Button> Container{this, "Container"}; // opens the card of that hero
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Sprite> levelSign{this, "levelSign"}, majorSign{this, "majorSign"};
    Field<Label> heronameTxt{this, "heronameTxt"}, nameTxt{this, "nameTxt"}, targetTxt{this, "targetTxt"};
    Fields<LooseItem> itemBox{this, "itemBox#", 6, Hidden};
    Fields<Sprite> side{this, "side#", 2, Hidden}; // plinths of the others
    Fields<GoldStatueItem> tabBtn{this, "tabBtn#", 2, Hidden};
    Field<Button> goToBtn{this, "goToBtn"}; // to where the hero is won
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Label> stateTxt{this, "getBtn/stateTxt"};

    void choose(size_t award);
    void onCreate() override;
    void onEnable() override;

private:
    using Award = PromotionData::ActGoldHeroInfo;
    static std::vector<Award*> awards(); // of heroes that there are, three at the most
    void onInfo(const Message& msg);
    void show();
    void showChosen(const Award& award);
    void showOthers();
    void fallOff(); // the gold
    void claim();
    Replies replies{this, {
                              {CMD.ActGoldenHero_getinfo, {this, &ActGoldheroPanel::onInfo}, Replies::State},
                          }};
    size_t chosen_ = 0;
    std::set<int> awake_; // whose awakening was seen
};
