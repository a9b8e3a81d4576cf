// Changes the player's name. The first change is free. Afterwards the session starts again.
#pragma once
#include "core/session/Replies.h"

class SettingNamePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt1{this, "defaultTxt1"};
    Field<Input> nameTxt{this, "nameTxt"};
    Field<Label> defaultTxt2{this, "defaultTxt2"};
    Field<Label> freeTxt{this, "freeTxt"}, reqTxt{this, "reqTxt"}; // the price; only one of the two is shown
    Field<Button> closeBtn{this, "closeBtn"}, saveBtn{this, "saveBtn"};
    void show();
    void onCreate() override;

private:
    void save();
    void onRename(const Message& msg);
    void onReturn(const Message&);
    std::string before_; // the name when the window was opened
    Replies replies{this, {{CMD.Role_loginr, {this, &SettingNamePanel::onReturn}}}};
};
