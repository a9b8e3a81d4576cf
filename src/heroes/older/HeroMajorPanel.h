// An earlier window for the mastery of weapon types; HeroMajorPanel1 has replaced it.
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"

class HeroMajorPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Tabs equip{this, "equip#", std::vector<std::string>(5)};
    Field<HeroBox> hero{this, "hero"}; // a typical hero of the type
    Field<Label> nameTxt{this, "nameTxt"}, positionTxt{this, "positionTxt"}, descTxt{this, "descTxt"};
    Field<Button> okBtn{this, "okBtn"}, upBtn{this, "upBtn"}, closeBtn{this, "closeBtn"};
    void show(int type);
    void onCreate() override;
    void onEnable() override;

private:
    void onInfo(const Message& msg);
    void onUp(const Message& msg);
    void onType(const Message& msg);
    Replies replies{this, {{CMD.RoleTeam_getWeaponTypes, {this, &HeroMajorPanel::onInfo}, Replies::State}}};
    int type_ = 1;
};
