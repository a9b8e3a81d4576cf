// A hero on the way to the newcomer: half an hour after the first step they are there.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

class FirstWelfarePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descHeroTxt{this, "descHeroTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> heroItem{this, "heroItem"}, avatar{this, "avatar"}; // who comes; who waits
    Field<Label> nameTxt{this, "nameTxt"};
    Field<CountdownLabel> numTime{this, "numTime"};
    Fields<ItemBox> rewards{this, "item#", 3, Hidden}; // what the hero brings along
    Field<Button> getBtn{this, "getBtn"};
    void onCreate() override;
    void onEnable() override;

private:
    void approach(); // each second
    void arrive();
    int64_t showTime = 0; // when the hero is there
};
