// The members of the player's alliance with their strength, contributions and cities. The leader and the deputy change
// posts here, remove members or hand over the leadership.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/LoopScrollView.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/MemberRow.h"
#include "worldwar/society/WorldWarSocietyData.h"

using AllianceMember = WorldWarSocietyData::AllianceMemberInfo;

class Wow3UnionMemberItem : public MemberRow {
public:
    Field<Label> exploitTxt{this, "exploitTxt"}, posTxt1{this, "posTxt1"}; // posTxt1: place of the member's city
    Field<Button> opreateBtn{this, "opreateBtn", Hidden}, goBtn{this, "goBtn"};
    void show(const AllianceMember& member);
    void onCreate() override;

private:
    Around<class Wow3UnionMemberPanel> panel_{this};
    AllianceMember info_;
};

// Asks a small question, so that nobody hands over the leadership by accident.
class Wow3UnionTransferPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, describeTxt{this, "describeTxt"}, questionTxt{this, "questionTxt"};
    Field<Input> answerTxt{this, "answerTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    Handler<> onSure; // the answer was right
    void onCreate() override;
    void onEnable() override { answerTxt->set(""); }
};

class Wow3UnionEditPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<HeroBox> hero{this, "member/hero"}; // the member
    Field<Label> descTxt{this, "member/descTxt"};
    enum Choice { Deputy, Counsel, Envoy, Plain, Lead, Expel, choices };
    Fields<Toggle> box{this, "choices/box#", choices};
    Fields<Node> highLight{this, "choices/box#/highLight", choices, Hidden};
    Fields<Label> nameTxt{this, "choices/box#/nameTxt", choices}, tipTxt{this, "choices/box#/tipTxt", choices};
    Fields<Label> num{this, "choices/box#/num", 3}; // holders of the post, and their limit
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    Field<Wow3UnionTransferPanel> transferPanel{this, "transferPanel", Hidden};
    void show(const AllianceMember& member);
    void onCreate() override;

private:
    void apply();
    void operation(int type, int pos = 0);
    Around<class Wow3UnionMemberPanel> panel_{this};
    AllianceMember member_;
};

class Wow3UnionMemberPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> myinfoBtn{this, "myinfoBtn"};
    Field<DropDown> typeBtn{this, "typeBtn"}; // chooses the order of the rows
    Field<LoopScrollView<Wow3UnionMemberItem>> list{this, "list"};
    Field<Wow3UnionEditPanel> editPanel{this, "editPanel", Hidden};
    void manage(const AllianceMember& member) { editPanel->show(member); }
    Handler<> onChange; // a member has another post or is gone: the surrounding page asks the server again
    void show();        // shows the model's list
    void onCreate() override;
    void onEnable() override {
        typeBtn->choose(0);
        show();
    }

private:
    void goToSelf();
    std::vector<AllianceMember> shown_; // in the shown order
};
