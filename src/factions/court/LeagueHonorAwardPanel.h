// The daily gift of each post at the court. The player takes the one for their own post here.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct league_position;

class LeagueHonorAwardItem : public BaseBehaviour {
public:
    Field<Sprite> yellowBox{this, "ownBg", Hidden}; // marks the player's post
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
