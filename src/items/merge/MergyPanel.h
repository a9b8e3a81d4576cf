// The merge workshop: equipment is forged, merged and broken down by the fire, hero cards are merged in its blue light.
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
    Field<Sprite> glow{this, "glow"}; // of the fire: it flickers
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
