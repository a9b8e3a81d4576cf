// Six pieces for the same place become a better one. They are laid into a ring around the fire: the cheapest by
// themselves, or whatever the player picks.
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
    Field<Button> equipBtn{this, "equipBtn"}; // to those who can wear it
    Field<TipSign> tipSign{this, "equipBtn/tipSign", Hidden};
    Field<Button> shopBtn{this, "shopBtn"}; // to the exchange shop, where merge points are spent
    Field<MergeLight> light{this, "light"};
    Field<MergyItemPanel> selectPanel{this, "selectPanel", Hidden};

    void showAutoSelect();
    void showSlots(bool on); // they make room for the new piece
    void onCreate() override;
    void onEnable() override;

private:
    void fill();
    void merge();
    void send();
    void onMerged(const Message& msg);
    void showResult(const std::string& res);
    ItemPtr precious() const; // far better than what is worn
    Around<class NewEquipMergePanel> forge_{this};
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](auto&) { onEnable(); }}}}}; // after a new sign-in
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Slots<ItemPtr> slots_{6};
};
