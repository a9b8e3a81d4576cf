// All combos of heroes of whom the player has somebody: complete ones first, then the better ones. A page of the
// collection book.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "dungeons/collection/CollectBattleItem.h"

class CollectBattlePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt{this, "defaultTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<CollectBattleItem>> list{this, "list"};
    Field<Sprite> arrow{this, "arrow", Hidden}; // there is more below
    void onCreate() override;

private:
    void onCombo(const Message& msg);
    void showArrow();
    Replies replies{this, {{CMD.RoleTeam_getCombo, {this, &CollectBattlePanel::onCombo}, Replies::State}}};
};
