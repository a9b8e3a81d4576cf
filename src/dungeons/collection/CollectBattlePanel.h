// Lists the combos of which the player has at least one hero: complete ones first, then by strength. It opens from the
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
    Field<Sprite> arrow{this, "arrow", Hidden}; // there are more below
    void onCreate() override;

private:
    void onCombo(const Message& msg);
    void showArrow();
    Replies replies{this, {{CMD.RoleTeam_getCombo, {this, &CollectBattlePanel::onCombo}, Replies::State}}};
};
