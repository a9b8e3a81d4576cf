// An order that the player views: its hall, and below it the list of its members. It shows KnightData::view.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightHall.h"
#include "knights/KnightHead.h"
#include "pieces/rows/MemberRow.h"

class KnightFormationItem : public MemberRow { // shows the member's combat power
public:
    void show(const KnightData::MemberInfo& info);
};

class KnightFormationPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<KnightHall> hall{this, "hall"};
    Field<KnightHead> head{this, "head"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> noticeTxt{this, "noticeTxt"};
    Field<LoopScrollView<KnightFormationItem>> scrollView{this, "scrollView"};
    void show();
    void onEnable() override { show(); }
};
