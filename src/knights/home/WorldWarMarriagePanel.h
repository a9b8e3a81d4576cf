// Marriages between members of an order. A member with a ring can ask for proposals here, and accepts or refuses them.
// This is a page of the order's panel, and shows each wedding while it is open.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/DataManager.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "knights/KnightData.h"
#include "knights/home/WeddingPanel.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

// One person of a couple.
class MarryPartner : public BaseBehaviour {
public:
    Field<HeroBox> avatar{this, "avatar"};
    Field<Button> lookIcon{this, "avatar"}; // opens the player's card
    Field<PostSign> sprite{this, "sprite"};
    Field<Label> nameTxt{this, "nameTxt"}, heroLv{this, "heroLv"}, statusTxt{this, "statusTxt"};
    void show(const std::string& name, const std::string& mod, int quality, int level, int pos, int online);
};

// A member who wants to marry, perhaps with a proposal, or a couple.
class WorldWarMarriageItem : public BaseBehaviour {
public:
    Field<MarryPartner> partner1{this, "partner1"}, partner2{this, "partner2"};
    Field<Sprite> sign{this, "sign"}; // between the two: wanted, proposed or married
    Field<Label> signTxt{this, "signTxt"};
    Field<Button> ApplicationBtn{this, "ApplicationBtn"}; // proposes
    Field<Button> divorceBtn{this, "divorceBtn"};         // accepts the proposal, or divorces
    Field<Button> smallBtn{this, "smallBtn"};             // refuses the proposal, or withdraws it
    Field<Label> divorceTxt{this, "divorceBtn/txt"}, smallTxt{this, "smallBtn/txt"};
    Field<Button> cancelBtn{this, "cancelBtn"}; // withdraws the player's listing
    void show(const KnightData::MarryInfo& info);
    void onCreate() override;

private:
    Around<class WorldWarMarriagePanel> panel_{this};
    KnightData::MarryInfo info_;
};

// The player uses a ring to ask for proposals. More rings can be bought here.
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

// The same question in a separate window. Nothing opens it.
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
    Field<Label> nameTxt{this, "nameTxt"};     // name of the spouse
    Field<Label> numberTxt{this, "numberTxt"}; // number of members, and the limit
    Field<Label> descriptionTxt{this, "descriptionTxt"};
    Field<Button> AppBtn{this, "AppBtn"};
    Field<DynamicScrollView<WorldWarMarriageItem>> list{this, "list"};
    Field<WorldWarMarryPanel> marryPanel{this, "marryPanel", Hidden};
    Field<WorldWarBuyringPanel> buyringPanel{this, "buyringPanel", Hidden};
    Field<WeddingPanel> wedding{this, "wedding", Hidden};
    // These ask the player first.
    void propose(const KnightData::MarryInfo& to);
    void accept(const KnightData::MarryInfo& from);
    void divorce(int id);
    void onCreate() override;
    void onUpdate() override { fit(); }

private:
    void fit();
    void ask(const std::string& question, int id, Handler<> yes);
    void apply();
    void onMarriage(const Message& msg);
    Vec2 fitted_; // size for which the page was laid out
    Replies replies{this, {
                              {CMD.Union_marriage, {this, &WorldWarMarriagePanel::onMarriage}, Replies::State},
                              {CMD.Union_marrynotify, {this, [this](const Message&) { replies.ask(); }}},
                          }};
};
