// Rare heroes who can be found for a few days. They wait in a shelter for the rain to end. The player sees which combos
// they would complete, and can search once or ten times.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "dungeons/collection/CollectBattleItem.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroShowListPanel.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"
#include "recruit/RecuitShowPanel.h"

// A hero in the shelter.
class ActHeroLimitShowItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // opens the hero's card
    Field<BaseAvatar> heroBox{this, "heroBox"};
    Field<Sprite> majorSign{this, "majorSign"}, classSign{this, "classSign"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const hero_info& hero);
};

// A combo: the heroes whom the player has, and the missing one.
class RareComboItem : public BaseBehaviour {
public:
    static constexpr int most = 5;
    Field<Button> itself{this, ""}; // opens the details of the combo
    Field<Label> nameTxt{this, "nameTxt"};
    Fields<Sprite> head{this, "head#", most, Hidden};
    Field<Sprite> gap{this, "gap", Hidden}; // marks the missing hero, if it is only one
    Field<Label> restTxt{this, "restTxt"};
    void show(const combine_skill_info& combo);
};

// A list of all heroes that can be found.
class ActHeroLimitHeroPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<HeroListHeadItem>> scrollView{this, "scrollView"};
    void show(const std::vector<const hero_info*>& heroes);
};

// The details of a combo.
class RareComboPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<CollectBattleItem> collectBattleItem{this, "collectBattleItem"};
};

class ActHeroLimitPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Frames> rain{this, "rain"};
    Field<Sprite> stranger{this, "stranger"}; // a dark figure, as the hero isn't known yet
    Field<Label> titleTxt{this, "titleTxt"};
    Field<OfferClock> reduceTimeTxt{this, "reduceTimeTxt"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"}, cardBtn{this, "cardBtn"};
    Field<Sprite> qualityS1{this, "qualityS1"}, qualityS2{this, "qualityS2"}; // the lowest and the highest quality
    Fields<ActHeroLimitShowItem> showItem{this, "showItem#", 3, Hidden};
    Fields<RareComboItem> combine{this, "combineTxt#", 3, Hidden};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // heroes found by other players

    // One search, and ten searches.
    Field<Button> diamondBtn{this, "diamondBtn"}, goldBtn{this, "goldBtn"};
    Field<Label> Txt1{this, "diamondBtn/Txt1"}, Txt2{this, "diamondBtn/Txt2"}, Txt3{this, "goldBtn/Txt3"},
        Txt4{this, "goldBtn/Txt4"};
    Field<Sprite> off1{this, "diamondBtn/off"}, off2{this, "goldBtn/off"};
    Field<Label> discountTxt1{this, "diamondBtn/off/discountTxt1"}, discountTxt2{this, "goldBtn/off/discountTxt2"};

    Field<ActHeroLimitHeroPanel> actHeroLimitHero{this, "actHeroLimitHero", Hidden};
    Field<RareComboPanel> combinePanel{this, "combinePanel", Hidden};
    Field<RecuitShowPanel> recuitShowPanel{this, "recuitShowPanel", Hidden};
    Field<Moves> moves{this, ""};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Search { One = 1, Ten }; // numbers of the requests
    static int priceOf(Search search);
    void onCombo(const Message& msg);
    void show();
    void showPrices();
    void showGuests();
    void showCombos();
    void showCombo(int combo);
    void runLine();
    void leaveLine();
    void search(Search search);
    void onFound(const Message& msg);
    void come(Json heroes);
    void sendBack();
    void rest(bool on); // disables the buttons while a hero comes
    Replies replies{this, {
                              {CMD.RoleTeam_getCombo, {this, &ActHeroLimitPanel::onCombo}, Replies::State},
                              {CMD.ActHeroLimit_getinfo,
                                  told(this, &PromotionData::actHeroLimit, &ActHeroLimitPanel::show), Replies::State},
                          }};
    std::map<int, int64_t> cpiList; // by combo id: the power that it gives the player
    size_t tipCount = 0;            // index of the line shown in tipTxt
    bool comes_ = false;            // a hero was found and is on the way
    std::optional<Vec2> far_;       // original place of "stranger", while the figure comes nearer
};
