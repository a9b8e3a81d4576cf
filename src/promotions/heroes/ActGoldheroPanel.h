// Up to three golden heroes. Each is a statue until the player gets that hero. Then the gold falls off, and a reward
// can be claimed. A beam of light shows the selected one; a tap selects another.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"
#include <set>

// A hero at the side.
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
    Field<BaseAvatar> avatar{this, "avatar"};   // the selected hero
    Field<Button> Container{this, "Container"}; // opens the hero's card
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Sprite> levelSign{this, "levelSign"}, majorSign{this, "majorSign"};
    Field<Label> heronameTxt{this, "heronameTxt"}, nameTxt{this, "nameTxt"}, targetTxt{this, "targetTxt"};
    Fields<LooseItem> itemBox{this, "itemBox#", 6, Hidden};
    Fields<Sprite> side{this, "side#", 2, Hidden}; // stands of the heroes at the sides
    Fields<GoldStatueItem> tabBtn{this, "tabBtn#", 2, Hidden};
    Field<Button> goToBtn{this, "goToBtn"}; // leads to where the hero can be won
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Label> stateTxt{this, "getBtn/stateTxt"};

    void choose(size_t award);
    void onCreate() override;
    void onEnable() override;

private:
    using Award = PromotionData::ActGoldHeroInfo;
    static std::vector<Award*> awards(); // at most three; heroes missing in the design tables are left out
    void onInfo(const Message& msg);
    void show();
    void showChosen(const Award& award);
    void showOthers();
    void fallOff(); // the gold falls off
    void claim();
    Replies replies{this, {
                              {CMD.ActGoldenHero_getinfo, {this, &ActGoldheroPanel::onInfo}, Replies::State},
                          }};
    size_t chosen_ = 0;
    std::set<int> awake_; // indices of awards whose gold has fallen off already
};
