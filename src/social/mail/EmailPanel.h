// The mailbox: the list of letters with their gifts, and a window to read one.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "social/EmailData.h"

class EmailScrollItem : public BaseBehaviour {
public:
    Field<Sprite> newImg{this, "newImg"}, openedImg{this, "openedImg", Hidden}, fileSign{this, "fileSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, timeTxt{this, "timeTxt"};
    Field<Button> itself{this, ""}, openBtn{this, "openBtn"};
    void show(const EmailData::Mail& mail);
    void onCreate() override;

private:
    Around<class EmailPanel> panel_{this};
    int id_ = 0;
};

class EmailDetailPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> contentTxt{this, "contentTxt"}, attachTxt{this, "attachTxt"};
    Field<Node> gifts{this, "gifts"};
    Fields<ItemBox> item{this, "gifts/item#", 5};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> okTxt{this, "okBtn/okTxt"};
    void show(const EmailData::Mail& mail);
    void onCreate() override;

private:
    void confirm();
    Around<class EmailPanel> panel_{this};
    int id_ = 0;
};

class EmailPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Label> countTxt{this, "countTxt"};
    Field<LoopScrollView<EmailScrollItem>> list{this, "list"};
    Field<Button> batchBtn{this, "batchBtn"};
    Field<EmailDetailPanel> detail{this, "detailPanel", Hidden};

    void open(int mail);
    void claim(int mail);
    void onCreate() override;

private:
    void ask();
    void showMails();
    void batch();
    void onNew(const Message& msg);
    void onList(const Message& msg);
    void onDel(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleEmail_getlist, {this, &EmailPanel::onList}, Replies::State},
                              {CMD.RoleEmail_delete, {this, &EmailPanel::onDel}},
                              {CMD.RoleEmail_new, {this, &EmailPanel::onNew}},
                          }};
};
