// What each post at the court brings every day, and the gift of the player's own one.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct league_position;

class LeagueHonorAwardItem : public BaseBehaviour {
public:
    Field<Sprite> yellowBox{this, "ownBg", Hidden}; // it is the player's post
    Field<Sprite> rankImg{this, "rankImg"};
    Field<Label> rankTxt{this, "nameTxt"};
    Fields<ItemBox> item{this, "item#", 5};
    void show(const league_position& row);
};

class LeagueHonorAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<DynamicScrollView<LeagueHonorAwardItem>> list{this, "list"};
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Button> okBtn{this, "okBtn", Hidden};
    void show();
    void onCreate() override;

private:
    void take();
};
