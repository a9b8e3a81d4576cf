// Invitations from orders. The first three without an answer are shown, and how many more there are.
#pragma once
#include "core/session/Replies.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"

class KnightInviteItem : public BaseBehaviour {
public:
    Field<KnightBadge> shortName{this, "shortName"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, numTxt{this, "numTxt"};
    Field<Button> rejectBtn{this, "rejectBtn"}, okBtn{this, "okBtn"};
    void show(const KnightData::InviteInfo& info);
    void onCreate() override;

private:
    Around<class KnightInvitePanel> panel_{this};
    std::string id_;
};

class KnightInvitePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> noneTxt{this, "letters/noneTxt", Hidden};
    Fields<KnightInviteItem> item{this, "letters/item#", 3, Hidden};
    Field<Label> moreTxt{this, "moreTxt", Hidden};
    void accept(const std::string& id);
    void reject(const std::string& id);

private:
    void onList(const Message& msg);
    void onBeInvited(const Message& msg);
    Replies replies{this, {
                              {CMD.Union_getInviteList, {this, &KnightInvitePanel::onList}, Replies::State},
                              {CMD.Union_beinvite, {this, &KnightInvitePanel::onBeInvited}},
                          }};
};
