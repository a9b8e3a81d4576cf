// The gallery of the past emperors, whose portraits hang on its wall.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "pieces/KnightBadge.h"

class KnightWarEmperorLogItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // a tap opens the player's card
    Field<Sprite> frame{this, "frame"}, avatar{this, "avatar"};
    Field<Label> roundTxt{this, "roundTxt"}, nameTxt2{this, "nameTxt2"}, nameTxt1{this, "nameTxt1"},
        cpiTxt{this, "cpiTxt"};
    Field<KnightBadge> knightTxt{this, "knightTxt"};
    void show(const KingWarData::EmperorLogInfo& info);
};

class KnightWarEmperorLogPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<KnightWarEmperorLogItem>> scrollView{this, "scrollView"};
    void show(const std::vector<KingWarData::EmperorLogInfo>& emperors);
};
