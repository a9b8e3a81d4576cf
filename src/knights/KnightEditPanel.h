// What the leader says of the order: its notice, who may join, and where the members talk.
#pragma once
#include "core/panels/BaseBehaviour.h"

class KnightEditPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Label> noticeTxt{this, "noticeTxt"};
    Field<Input> descTxt{this, "descTxt"};
    Field<Label> examineTxt{this, "examineTxt"};
    Fields<Toggle> toggle{this, "check/toggle#", 3}; // everybody, who was asked for, nobody
    Field<Label> groupTxt{this, "groupTxt"};
    Field<Input> toloTxt{this, "toloTxt"}; // the number of their group
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    void show();
    int getCheckType() const;
    void setCheckType(int value);
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void save();
};
