// The lists of the player's land: all fields, with a filter for each resource, and all fortresses.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "worldwar/army/territory/LandHeld.h"

class Wow3RoleManorItem : public BaseBehaviour {
public:
    Field<Sprite> land{this, "land"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Fields<Sprite> resSp{this, "resSp#", 3, Hidden};
    Field<Label> armyTxt{this, "armyTxt", Hidden};
    Field<Gauge> durable{this, "durable"};
    Field<Label> durTxt{this, "durTxt"};
    Field<Button> posBtn{this, "posBtn"}; // opens the map at this place
    Field<Label> posTxt{this, "posBtn/Label"};
    void show(const LandHeld& held);
    void onCreate() override;

private:
    WorldPos pos_;
};

class Wow3RoleManorPanel : public BaseBehaviour {
public:
    Field<Label> NumTxt{this, "NumTxt"};
    Field<DropDown> manorType{this, "manorTypeBtn"};
    Field<Label> tieleNameTxt{this, "tieleNameTxt"}, tieleResTxt{this, "tieleResTxt"}, tieleDurTxt{this, "tieleDurTxt"},
        tielePosTxt{this, "tielePosTxt"};
    Field<LoopScrollView<Wow3RoleManorItem>> list{this, "list"};
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    Replies replies{this,
        {{CMD.WorldWar_field, told(this, &WorldWarArmyData::fields, &Wow3RoleManorPanel::show), Replies::State}}};
};

class Wow3RoleFortressPanel : public BaseBehaviour {
public:
    Field<Label> NumTxt{this, "NumTxt"};
    Field<Label> tieleNameTxt{this, "tieleNameTxt"}, tieleArmyTxt{this, "tieleArmyTxt"},
        tieleDurTxt{this, "tieleDurTxt"}, tielePosTxt{this, "tielePosTxt"};
    Field<LoopScrollView<Wow3RoleManorItem>> list{this, "list"};

private:
    void show();
    Replies replies{this,
        {{CMD.WorldWar_getFortressList, told(this, &WorldWarArmyData::fortresses, &Wow3RoleFortressPanel::show),
            Replies::State}}};
};
