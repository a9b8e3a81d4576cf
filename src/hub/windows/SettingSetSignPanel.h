// Changes the personal message that others see below the player's name.
#pragma once
#include "core/panels/BaseBehaviour.h"

class SettingSetSignPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt{this, "defaultTxt"};
    Field<Input> nameTxt{this, "nameTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    void show() { setActive(true); }
    void onCreate() override;
    void onEnable() override;

private:
    void save();
    void saved(const std::string& text);
};
