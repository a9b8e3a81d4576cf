// The leader of an order changes the post of a member or expels them.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "knights/KnightData.h"
#include "pieces/forward.h"

// Asks the leader a small question, so that nobody hands over the leadership by accident.
class KnightLeaderTipPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, describeTxt{this, "describeTxt"}, questionTxt{this, "questionTxt"};
    Field<Input> answerTxt{this, "answerTxt"};
    Field<Label> errorSign{this, "errorSign", Hidden};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void show(const std::string& uid);
    void onCreate() override;
    void onUpdate() override;

private:
    void check(); // the answer was submitted
    void agree();
    std::string _uid;
    bool typing_ = false;
};

class KnightTipPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<HeroBox> hero{this, "member/hero"}; // the member
    Field<Label> describeTxt{this, "member/describeTxt"};
    enum Choice { Lead, Post2, Post3, Plain, Expel, choices };
    Fields<Toggle> toggle{this, "choices/toggle#", choices};
    Fields<Node> highLight{this, "choices/toggle#/highLight", choices, Hidden};
    Fields<Label> tipTxts{this, "choices/toggle#/tipTxt", choices}; // explains the post
    Field<Label> pos2Txt{this, "choices/toggle2/pos2Txt"}, pos3Txt{this, "choices/toggle3/pos3Txt"}; // present holders
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};

    void show(const KnightData::MemberInfo& member);
    void onCreate() override;
    void onEnable() override;
    Handler<const std::string&> onLead; // the leadership goes to this member, after another question

private:
    void save();
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.Union_posamount, {this, &KnightTipPanel::onInfo}, Replies::State}}};
    std::string _uid;
};
