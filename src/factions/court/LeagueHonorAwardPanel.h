// Pay day at the court: a chest for each post, the king's on top. The player's own is open, and its daily gift is taken
// here.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct league_position;

class LeagueHonorAwardItem : public BaseBehaviour { // a chest with its post
public:
    enum Owner { Others, Waits, Taken }; // Waits, Taken: it is the player's own
    Field<Sprite> yellowBox{this, "ownBg", Hidden}, chest{this, "chest"};
    Field<BaseAvatar> holder{this, "holder", Hidden}; // the player, beside the own chest
    Field<Sprite> rankImg{this, "rankImg"};
    Field<Label> rankTxt{this, "nameTxt"};
    Field<GiftLine> itemList{this, "gifts"};
    void show(const league_position& row, Owner owner);
};

class LeagueHonorLowItem : public LeagueHonorAwardItem {}; // smaller, as there are many

class LeagueHonorAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<DynamicScrollView<LeagueHonorLowItem>> lowest{this, "lowest"}; // the other posts, on the lowest step
    Fields<LeagueHonorAwardItem> posts{this, "post#", 3, Hidden};
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Button> okBtn{this, "okBtn", Hidden};
    void show();
    void onCreate() override;

private:
    void take();
};
