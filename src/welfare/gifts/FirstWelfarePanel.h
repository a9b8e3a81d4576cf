// A new player's first free hero, who arrives half an hour after the registration.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/GiftLine.h"

class FirstWelfarePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descHeroTxt{this, "descHeroTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    // heroItem: the hero on the way. avatar: the player, who waits.
    Field<BaseAvatar> heroItem{this, "heroItem"}, avatar{this, "avatar"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> heroBtn{this, "heroItem"}, nameBtn{this, "nameTxt"}; // both open the hero's card
    Field<CountdownLabel> numTime{this, "numTime"};
    Field<GiftLine> rewards{this, "rewards"}; // extra rewards
    Field<Button> getBtn{this, "getBtn"};
    void onCreate() override;
    void onEnable() override;

private:
    void approach(); // once a second: moves the hero closer
    void arrive();
    int64_t showTime = 0; // time of arrival
};
