// An order that the player views: its room with the hearth, where the members sit at long tables. It shows
// KnightData::view.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightHead.h"
#include "pieces/forward.h"

class KnightFormationItem : public BaseBehaviour { // a member; whoever is away has left a portrait on the chair
public:
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<HeroBox> icon{this, "icon"};
    Field<Sprite> bowl{this, "bowl"};
    Field<PostSign> posSign{this, "posSign"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, totalTxt{this, "totalTxt"},
        timeTxt{this, "timeTxt"}; // totalTxt: combat power
    Field<Button> lookBtn{this, ""};
    void show(const KnightData::MemberInfo& info);
    void onCreate() override;

private:
    std::string uid_, model_;
};

class KnightFormationPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<KnightHead> head{this, "head"};
    Field<Sprite> glow{this, "glow"};
    Field<Frames> fire{this, "fire"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> noticeTxt{this, "noticeTxt"}, onlineTxt{this, "onlineTxt"};
    Field<LoopScrollView<KnightFormationItem>> scrollView{this, "scrollView"};
    void show();
    void onEnable() override;
};
