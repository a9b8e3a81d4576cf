// For players without an order: the list of orders that can be joined, invitations, and founding an order.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"
#include "pieces/PriceTag.h"
#include "pieces/rows/GroundLines.h"

class KnightApplyItem : public BaseBehaviour { // the house of an order
public:
    Field<Sprite> house{this, "house"}, lights{this, "lights"}, door{this, "door"}, things{this, "things"};
    Field<KnightBadge> shortName{this, "shortName"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, numTxt{this, "numTxt"};
    Field<Button> itself{this, ""}, lookBtn{this, "lookBtn"}, applyBtn{this, "applyBtn"};
    Field<Label> stateTxt{this, "stateTxt", Hidden}; // the reason why the player cannot apply
    void show(const KnightData::KnightInfo& order);
    static std::string StateToString(int state);
    void onCreate() override;

private:
    void showHouse();
    Around<class KnightApplyPanel> panel_{this};
    KnightData::KnightInfo info;
};

class KnightCreatePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<KnightBadge> badge{this, "preview/badge"}; // preview of the new order's badge and name
    Field<Label> previewTxt{this, "preview/previewTxt"};
    Field<Label> nameTxt1{this, "nameTxt1"};
    Field<Input> nameTxt{this, "nameTxt"};
    Field<Label> shortTxt1{this, "shortTxt1"};
    Field<Input> shortTxt{this, "shortTxt"};
    Field<Label> examineTxt{this, "examineTxt"};
    Field<Toggle> toggle1{this, "check/toggle1"}, toggle2{this, "check/toggle2"}; // who may join
    Field<Label> InvitationTxt{this, "InvitationTxt"};
    Field<Toggle> toggle3{this, "call/toggle3"},
        toggle4{this, "call/toggle4"}; // whether to call for new members at once
    Field<PriceTag> prizeTxt{this, "prizeTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    int getCheckType() const { return toggle2->on() ? 2 : 1; }
    int getNeedType() const { return toggle3->on() ? 0 : 1; }
    void onCreate() override;
    void onUpdate() override;

private:
    void save();
};

class KnightApplyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<GroundLines> streets{this, "streets"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<LoopScrollView<KnightApplyItem>> list{this, "list"};
    Field<Button> checkInviteBtn{this, "checkInviteBtn"}, createBtn{this, "createBtn"};
    Field<Label> inviteBtnTxt{this, "checkInviteBtn/inviteBtnTxt"};
    Field<TipSign> tipNum{this, "checkInviteBtn/tipNum", Hidden};
    Field<KnightCreatePanel> createPanel{this, "createPanel", Hidden};
    void show();
    void apply(const std::string& id);
    void look(const std::string& id);
    void onCreate() override;
    void onUpdate() override;

private:
    void showInvitations();
    void onKinghtListInfo(const Message& msg);
    void onBeInviteBack(const Message& msg);
    void onReturn(const Message& msg);
    Replies replies{this, {
                              {CMD.Union_getlist, {this, &KnightApplyPanel::onKinghtListInfo}, Replies::State},
                              {CMD.Union_beinvite, {this, &KnightApplyPanel::onBeInviteBack}},
                              {CMD.Role_loginr, {this, &KnightApplyPanel::onReturn}},
                          }};
    Bindings bindings{this, [this](auto& bind) {
                          for (auto* told : {&Data->of<KnightData>().invite_num, &Data->role->union_invite})
                              bind(*told, {this, [this](const int&) { showInvitations(); }});
                      }};
};
