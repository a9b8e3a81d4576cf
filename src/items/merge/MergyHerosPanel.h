// Merges five hero cards of a group into a new one. Sometimes a hero's soul is left over, which the market accepts.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Replies.h"
#include "items/merge/MergeLight.h"
#include "items/merge/MergyListItem.h"

// Merges the first five cards of a group with one tap.
class QuickPanelItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, countTxt{this, "countTxt"};
    Field<Button> mergeBtn{this, "mergeBtn"};
    void show(int group, size_t count);
};

class QuickPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<QuickPanelItem> group{this, "group#", 9, Hidden};
    void show();
    void checkBtns(); // counts the cards again
    void onCreate() override;
    void onEnable() override;

private:
    void sendMerge(int group);
    static std::vector<ItemPtr> cardsOf(int group); // all that are not locked
    Around<class MergyHerosPanel> page_{this};
};

class MergyHerosPanel : public BaseBehaviour {
public:
    Fields<MergyEqipItem> item{this, "item#", 5};
    Field<MergeLight> light{this, "light"};
    Field<Label> descTxt{this, "descTxt"}, soulTxt{this, "soulTxt"};
    Field<Sprite> souls{this, "souls", Hidden}; // in the basin of the altar
    Field<Button> autoBtn{this, "autoBtn"}, okBtn{this, "okBtn"}, callBtn{this, "callBtn"};
    Field<TipSign> tipAuto{this, "autoBtn/tipAuto", Hidden};
    Field<MergyItemPanel> selectPanel{this, "selectPanel", Hidden};
    Field<QuickPanel> quickPanel{this, "quickPanel", Hidden};
    void mergeQuickly(const std::vector<ItemPtr>& cards); // offers to continue afterwards
    void onCreate() override;
    void onEnable() override;

private:
    void fill();
    void merge();
    void goOn();
    void onMerged(const Message& msg);
    void showResult(const std::string& res);
    void onBag(const Message& msg);
    Replies replies{this, {{CMD.Role_getInfo, {this, &MergyHerosPanel::onBag}}}}; // after a new sign-in, at midnight
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Slots<ItemPtr> slots_{5};
    bool quickly_ = false;
};
