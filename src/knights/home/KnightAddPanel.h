// The applicants to the player's order. The first ones wait at its door.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightData.h"
#include "pieces/forward.h"

class KnightAddScrollItem : public BaseBehaviour {
public:
    Field<HeroBox> icon{this, "icon"};
    Field<Button> lookBtn{this, "icon"}; // opens the player's card
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> canelBtn{this, "canelBtn"}, okBtn{this, "okBtn"};
    void show(const KnightData::MemberInfo& info);
    void onCreate() override;

private:
    Around<class KnightAddPanel> panel_{this};
    std::string uid_;
};

class KnightAddPanel : public BaseBehaviour {
public:
    enum Answer { Agree = 1, Refuse };
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Fields<BaseAvatar> guest{this, "guest#", 4, Hidden};
    Field<LoopScrollView<KnightAddScrollItem>> list{this, "list"};
    void answer(const std::string& uid, Answer answer);
    void onDisable() override;

private:
    void showGuests();                                 // those who are shown already keep their places
    void leave(const std::string& uid, Answer answer); // to the house or back to the road
    void onList(const Message& msg);
    void onNotify(const Message& msg);
    void answered(const std::string& uid, Answer answer);
    std::string waiting_[4]; // uids of the applicants at the door
    Replies replies{this, {
                              {CMD.Union_getApplyList, {this, &KnightAddPanel::onList}, Replies::State},
                              {CMD.Union_notify, {this, &KnightAddPanel::onNotify}},
                          }};
};
