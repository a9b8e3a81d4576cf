// The shop of the arena: what fights have earned in glory becomes things. There are only so many of each.
#pragma once
#include "arena/ArenaData.h"
#include "core/panels/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "pieces/BaseAvatar.h"
#include "pieces/ItemBox.h"

class Arena2ShopItem : public BaseBehaviour {
public:
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> nameTxt{this, "nameTxt"}, lastTxt{this, "lastTxt"};
    Field<Sprite> progress{this, "progress"};
    Field<Label> needTxt{this, "needTxt"};
    Field<Button> exchangeBtn{this, "exchangeBtn"};
    void show(const ArenaData::ShopList& good);
    void onCreate() override;

private:
    Around<class Arena2ShopPanel> panel_{this};
    int id_ = 0;
};

class Arena2ShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> honerTxt{this, "honerTxt"}; // glory
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<DynamicScrollView<Arena2ShopItem>> scrollView{this, "scrollView"};
    void show();
    void buy(int id);
    void onCreate() override;

private:
    void showGlory();
};
