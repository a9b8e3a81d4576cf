// Merges six pieces of equipment for the same slot into a better one. They lie in a ring around the fire, selected by
// the player or automatically, cheapest first.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/GameSocket.h"
#include "core/session/Replies.h"
#include "items/merge/MergeLight.h"
#include "items/merge/MergyListItem.h"

class MergyEquipPanel : public BaseBehaviour {
public:
    Fields<MergyEqipItem> item{this, "item#", 6};
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> autoBtn{this, "autoBtn"}, okBtn{this, "okBtn"}, changeBtn{this, "changeBtn"};
    Field<Button> equipBtn{this, "equipBtn"}; // opens the teams' equipment
    Field<TipSign> tipSign{this, "equipBtn/tipSign", Hidden};
    Field<Button> shopBtn{this, "shopBtn"}; // opens the exchange shop, where merge points are spent
    Field<MergeLight> light{this, "light"};
    Field<MergyItemPanel> selectPanel{this, "selectPanel", Hidden};

    bool showAutoSelect();   // false: there are not six pieces for any place
    void showSlots(bool on); // false: hides them while the new piece is shown
    void onCreate() override;
    void onEnable() override;

private:
    void fill();
    void merge();
    void send();
    void onMerged(const Message& msg);
    void showResult(const std::string& res);
    ItemPtr precious() const; // a selected piece far above the worn ones, which the player must confirm; null: none
    Around<class NewEquipMergePanel> forge_{this};
    void onBag(const Message& msg);
    Replies replies{this, {{CMD.Role_getInfo, {this, &MergyEquipPanel::onBag}}}}; // after a new sign-in, at midnight
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Slots<ItemPtr> slots_{6};
};
