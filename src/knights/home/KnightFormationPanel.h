// An order that the player looks at: what it says of itself, and who is in it. It shows KnightData::view.
#pragma once
#include "core/panels/LoopScrollView.h"
#include "heroes/HeroBox.h"
#include "knights/KnightHead.h"

class KnightFormationItem : public BaseBehaviour {
public:
    Field<HeroBox> icon{this, "icon"};
    Field<Button> lookBtn{this, "icon"}; // to the player's card
    Field<PostSign> leaderSign{this, "leaderSign"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, numTxt{this, "numTxt"},
        stateTxt{this, "stateTxt"};
    void show(const KnightData::MemberInfo& info);
    void onCreate() override;

private:
    std::string uid_;
};

class KnightFormationPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<KnightHead> head{this, "head"};
    Field<Label> noticeTxt{this, "noticeTxt"};
    Field<LoopScrollView<KnightFormationItem>> scrollView{this, "scrollView"};
    void show();
    void onEnable() override { show(); }
};
