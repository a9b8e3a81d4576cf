// Summoning. The player draws one or ten heroes from two pools, one for tickets and one for diamonds. Visiting heroes
// can be bought with summon souls while they are in the town, and there are four gifts.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/CountdownLabel.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"
#include "recruit/CallData.h"
#include "recruit/RecuitShowPanel.h"

struct summon_info;

// A visiting hero, who can be bought with summon souls.
class RecuitNewHeroItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // opens the hero's card
    Field<Sprite> pan{this, "pan"};
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Sprite> majorSign{this, "majorSign"}, classSign{this, "classSign"}, discountSign{this, "discountSign"};
    Field<Label> heroName{this, "heroName"}, limitTxt{this, "limitTxt"};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"};
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};
    void showInfo(const hero_info* hero); // null: hides the item
    void showLimitTxt(int exchanged);
    const hero_info* info() const { return _info; }
    void onCreate() override;

private:
    Around<class CallPanel> panel_{this};
    const hero_info* _info = nullptr;
};

// A gift of summon souls.
class CallGiftItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Button> goBtn{this, "goBtn", Hidden};    // leads to where the gift is earned
    Field<Label> descTxt{this, "descTxt", Hidden}; // progress towards the gift
    void show(int state, std::string_view reward, const std::string& type);
};

class CallPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"}, listBtn{this, "listBtn"};
    Field<TipSign> tipNum{this, "listBtn/tipNum", Hidden}; // a new visitor has come
    Field<Button> scoutBtn{this, "scoutBtn"};              // to scouting, from its level on

    Field<CountdownLabel> actTimeTxt{this, "actTimeTxt"};
    Field<Label> summonSoulTxt{this, "summonSoulTxt"};
    Fields<RecuitNewHeroItem> newHero{this, "newHero#", 3, Hidden};
    Field<Label> emptyTxt{this, "emptyTxt", Hidden}; // no visitors today

    Fields<Node> callCard{this, "callCard#", 4}; // float in the gates
    // The pool for tickets.
    Field<Label> coinTitle{this, "coinTitle"};
    Field<Sprite> qualityS2{this, "qualityS2"};
    Field<Label> freeTxt{this, "freeTxt"}, getSoul1Txt{this, "getSoul1Txt"};
    Field<HeldTag> pointTxt{this, "pointTxt"};
    Field<Button> coinBtn1{this, "coinBtn1"}, coinBtn2{this, "coinBtn2"};
    Field<PriceTag> pointPrize1Txt{this, "coinBtn1/pointPrize1Txt"}, pointPrizeTxt{this, "coinBtn2/pointPrizeTxt"};
    // The pool for diamonds.
    Field<Label> goldTitle{this, "goldTitle"};
    Field<Sprite> qualityG2{this, "qualityG2"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Label> tipTxt{this, "tipTxt"}, getSoul2Txt{this, "getSoul2Txt"};
    Field<Button> goldBtn1{this, "goldBtn1"}, goldBtn2{this, "goldBtn2"};
    Field<PriceTag> goldPrize1Txt{this, "goldBtn1/goldPrize1Txt"}, goldPrizeTxt{this, "goldBtn2/goldPrizeTxt"};

    Field<CallGiftItem> daily{this, "daily"}, weekend{this, "weekend"}, charge{this, "charge"}, all{this, "all"};
    Field<RecuitShowPanel> showPanel{this, "showPanel", Hidden};

    void exchange(const hero_info& hero);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Pool { Tickets = 1, Diamonds };
    struct Gift { // how a gift is called in messages and settings
        const char* type;
        const char* setting; // name of the setting that holds its reward
        Field<CallGiftItem> CallPanel::* item;
        Property<int> CallData::* state;
    };
    static const Gift gifts[4];

    void ask();
    void show();
    void refresh();                                 // also asks how often the player has bought each visitor
    std::vector<const hero_info*> visitors() const; // cheapest first
    void showPools();
    void showPool(Pool pool);
    void showHeroes();
    void placeHeroes(size_t count);
    void showLimits();
    void showGifts();
    int64_t whenOver(const hero_info& hero) const;
    void drawGold(bool batch);
    void offerDiamonds(const char* text);
    void draw(Pool pool, bool batch);
    void onDrawn(const Message& msg);
    void onExchange(const Message& msg);
    void onGift(const Gift& gift);
    void onLog(const Message& msg);
    void goOn();
    void bindGuide();

    Replies replies{this, {
                              {CMD.Tavern_getinfo, {this, [this](const Message&) { refresh(); }}, Replies::State},
                              {CMD.Tavern_getlog, {this, &CallPanel::onLog}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    std::map<int, int> exchanged_; // by hero id: how often the player has bought them
    int souls_ = 0;                // summon souls before the draw
    bool openGuide = false;        // continue the tutorial when the next reveal ends
};
