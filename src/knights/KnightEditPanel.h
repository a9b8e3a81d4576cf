// Here the leader edits the order's notice, who may join, and the members' chat group.
#pragma once
#include "core/panels/BaseBehaviour.h"

class KnightEditPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Label> noticeTxt{this, "noticeTxt"};
    Field<Input> descTxt{this, "descTxt"};
    Field<Label> examineTxt{this, "examineTxt"};
    Fields<Toggle> toggle{this, "check/toggle#", 3}; // everybody, after approval, nobody
    Field<Label> groupTxt{this, "groupTxt"};
    Field<Input> toloTxt{this, "toloTxt"}; // number of the chat group
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    void show();
    int getCheckType() const;
    void setCheckType(int value);
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void save();
};
