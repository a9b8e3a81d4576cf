// The forge makes equipment from materials. Two more pages merge six pieces into one and break down spare ones.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/Tabs.h"
#include "core/models/BaseData.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "items/ItemTables.h"
#include "items/merge/DecomposePage.h"
#include "items/merge/MergyComposeAwardPanel.h"
#include "items/merge/MergyEquipPanel.h"
#include "pieces/rows/ExchangeList.h"

struct ResInfo;

// A material with the held and the needed amount. A tap shows where to get more.
class MergyComposeItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> countTxt{this, "countTxt"}, nameTxt{this, "nameTxt"};
    Field<Sprite> light{this, "light", Hidden}, addSign{this, "addSign", Hidden}; // addSign: there is not enough
    bool show(const std::string& req); // req: a reward text. Returns whether there is enough.
};

// An offer to exchange materials for others. While its button is held, it goes on exchanging.
class MergyStoneGuideItem : public BaseBehaviour {
public:
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"}, descTxt{this, "descTxt"},
        needTxt{this, "needTxt"};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"};
    void show(const new_equip_exchange& info);
    void refresh() { show(info_); }
    void rest() { cancelInvoke(&MergyStoneGuideItem::goOn); } // until the button is held anew
    void onCreate() override;

private:
    void goOn();
    Around<class MergyStoneGuidePanel> panel_{this};
    new_equip_exchange info_;
};

class MergyStoneGuidePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> descTxt{this, "descTxt"};
    Field<DynamicScrollView<MergyStoneGuideItem>> scroll{this, "scroll"};
    void show();
    void exchange(int id);

private:
    static std::vector<new_equip_exchange> offers(); // those for the player's level, newest first
};

class NewEquipMergePanel : public BaseBehaviour {
public:
    enum Page { Compose, Merge, Decompose };
    Tabs tabBtn{this, "tabBtn#", {"compose", "merge", "decompose"}};

    Field<Moves> light{this, "compose"};
    Field<Sprite> piece{this, "compose/piece"}; // a picture of the piece to be made
    Fields<MergyComposeItem> composeItem{this, "compose/composeItem#", 3};
    Field<Label> tipTxt{this, "compose/tip/tipTxt"}; // news of what other players have forged
    Field<DropDown> popupList{this, "compose/popupList"};
    Tabs typeToggle{this, "compose/typeToggle#", {"", "", ""}};
    Fields<Sprite> typeSp{this, "compose/typeToggle#/typeSp", 3};
    Field<Label> luckTxt{this, "compose/luckTxt"};
    Field<Gauge> progress{this, "compose/progress"};
    Field<Label> progressTxt{this, "compose/progressTxt"}, luckyTypeTxt{this, "compose/luckyTypeTxt"},
        luckyDescTxt{this, "compose/luckyDescTxt"};
    Field<Toggle> stoneToggle{this, "compose/stoneToggle"}; // uses luck stones
    Field<ItemBox> dstone{this, "compose/dstone"};
    Field<Label> stoneTxt{this, "compose/stoneTxt"};
    Field<Button> exchangeBtn{this, "compose/exchangeBtn"}, composeBtn{this, "compose/composeBtn"},
        equipBtn{this, "compose/equipBtn"};
    Field<TipSign> tipSign{this, "compose/equipBtn/tipSign", Hidden};

    Field<MergyEquipPanel> merge{this, "merge"};
    Field<DecomposePage> decompose{this, "decompose"};
    Field<MergyComposeAwardPanel> awardPanel{this, "awardPanel", Hidden};
    Field<MergyStoneGuidePanel> stoneGuidePanel{this, "stoneGuidePanel", Hidden};

    void choose(Page page) { tabBtn.choose(page); }
    void showComposeInfo();
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void fillSteps();
    const new_equip_compose* nowComposeInfo();
    void showLuck(const new_equip_compose& recipe);
    void showGuide(int material); // where to find it. material: 0 to 2; 3: the luck stone
    bool hasLuckStones();
    void make();
    void onInfo(const Message& msg);
    void onCompose(const Message& msg);
    void flash(const ItemInfo& forged);
    void showNext(); // next news in tipTxt
    Replies replies{this, {
                              {CMD.RoleMerge_composeInfo, {this, &NewEquipMergePanel::onInfo}, Replies::State},
                              {CMD.Role_getInfo, {this, [this](auto&) { showComposeInfo(); }}}, // after a new sign-in
                              {CMD.RoleMerge_composeexchange, {this, [this](auto&) { showComposeInfo(); }}},
                              {CMD.RoleMerge_composebuy, {this, [this](auto&) { showComposeInfo(); }}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    std::vector<int> steps_;        // the step behind each entry of popupList
    std::vector<std::string> news_; // of what other players have forged
    int64_t luckStones_ = 0;        // in the bag, when they were last shown
    size_t tipCount_ = 0;
    bool newsRuns_ = false;
    bool enough_ = false; // materials for the piece that is chosen
};
