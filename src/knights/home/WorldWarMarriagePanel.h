// Marriages between members of an order. Who has a ring and is free makes it known here; others propose, and the first
// one says yes or no. It is a page of the order's panel. Who looks at it sees each wedding.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/DataManager.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "knights/KnightData.h"
#include "knights/home/WeddingPanel.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

// One of the two.
class MarryPartner : public BaseBehaviour {
public:
    Field<HeroBox> avatar{this, "avatar"};
    Field<Button> lookIcon{this, "avatar"}; // to the player's card
    Field<PostSign> sprite{this, "sprite"};
    Field<Label> nameTxt{this, "nameTxt"}, heroLv{this, "heroLv"}, statusTxt{this, "statusTxt"};
    void show(const std::string& name, const std::string& mod, int quality, int level, int pos, int online);
};

// Somebody who would like to marry, with a proposal perhaps, or a couple.
class WorldWarMarriageItem : public BaseBehaviour {
public:
    Field<MarryPartner> partner1{this, "partner1"}, partner2{this, "partner2"};
    Field<Sprite> sign{this, "sign"}; // between the two: what they are to each other
    Field<Label> signTxt{this, "signTxt"};
    Field<Button> ApplicationBtn{this, "ApplicationBtn"}; // propose
    Field<Button> divorceBtn{this, "divorceBtn"};         // say yes, or part
    Field<Button> smallBtn{this, "smallBtn"};             // say no, or withdraw the proposal
    Field<Label> divorceTxt{this, "divorceBtn/txt"}, smallTxt{this, "smallBtn/txt"};
    Field<Button> cancelBtn{this, "cancelBtn"}; // withdraw
    void show(const KnightData::MarryInfo& info);
    void onCreate() override;

private:
    Around<class WorldWarMarriagePanel> panel_{this};
    KnightData::MarryInfo info_;
};

// With a ring one makes it known that one would like to marry. More rings can be bought here.
class WorldWarMarryPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> ring{this, "ring"};
    Field<Label> descTxt{this, "descTxt"}, consumeTxt{this, "consumeTxt"};
    Field<Button> addBtn{this, "addBtn"}, cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void onCreate() override;
    void onEnable() override { showRings(); }

private:
    void showRings();
    void buy();
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](auto&) { showRings(); }}}}}; // after a new sign-in
};

// The same question in a window of its own. Nothing leads to it.
class WorldWarBuyringPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> Text1{this, "Text1"}, Text2{this, "Text2"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void onCreate() override;
};

class WorldWarMarriagePanel : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"};     // the spouse
    Field<Label> numberTxt{this, "numberTxt"}; // members, and how many there may be
    Field<Label> descriptionTxt{this, "descriptionTxt"};
    Field<Button> AppBtn{this, "AppBtn"};
    Field<DynamicScrollView<WorldWarMarriageItem>> list{this, "list"};
    Field<WorldWarMarryPanel> marryPanel{this, "marryPanel", Hidden};
    Field<WorldWarBuyringPanel> buyringPanel{this, "buyringPanel", Hidden};
    Field<WeddingPanel> wedding{this, "wedding", Hidden};
    void divorce(int id); // asks first
    void onCreate() override;
    void onUpdate() override { fit(); }

private:
    void fit();
    void apply();
    void onMarriage(const Message& msg);
    Vec2 fitted_; // for this room
    Replies replies{this, {
                              {CMD.Union_marriage, {this, &WorldWarMarriagePanel::onMarriage}, Replies::State},
                              {CMD.Union_marrynotify, {this, [this](const Message&) { replies.ask(); }}},
                          }};
};
