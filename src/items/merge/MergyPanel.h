// The merge workshop: a smithy to forge, merge and break down equipment, and an altar to merge hero cards.
//   main->items->showMergePanel1(0);      // 0: equipment, 1: hero cards
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "items/merge/MergyHerosPanel.h"
#include "items/merge/NewEquipMergePanel.h"

class MergyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> glow{this, "glow"}; // the flickering light of the fire, or of the souls
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Toggle> equipToggle{this, "equipToggle"}, heroToggle{this, "heroToggle"};
    Field<TipSign> tipEquip{this, "equipToggle/tipEquip", Hidden}, tipHero{this, "heroToggle/tipHero", Hidden};
    Field<NewEquipMergePanel> equipPanel{this, "equipPanel", Hidden};
    Field<MergyHerosPanel> herosPanel{this, "herosPanel", Hidden};

    void show(int tab);
    void onCreate() override;
    void onEnable() override;

private:
    void choose(Toggle& tab);
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.RoleMerge_info, {this, &MergyPanel::onInfo}}}};
};
