// The encounter: the player's heroes walk in from the left, somebody comes towards them, both stop. Windows where
// somebody is met begin with it:
//
//   Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
//   avatarPanel->show(true, "", "slime_green", false, {this, &MonsterAttackPanel::say});
//
// On the scene of a panel (Stage) they stand on its ground; give the strip its place there. In a window without one it
// brings a piece of road along.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

class AvatarPanel : public BaseBehaviour {
public:
    Field<Node> strip{this, "strip"};
    Field<Sprite> road{this, "strip/road", Hidden};
    Field<Node> grid{this, "strip/grid"};                                 // the left side
    Fields<BaseAvatar> avatarList{this, "strip/grid/avatar#", 5, Hidden}; // the first one speaks
    Field<BaseAvatar> avatarRight{this, "strip/avatarRight", Hidden};

    // modelLeft: who comes alone; empty: the formation. showEmote: when they have arrived, some show what they feel.
    void show(bool showRight, const std::string& modelLeft, const std::string& rightModel, bool showEmote,
        Handler<> callback = {});
    void onCreate() override;

private:
    std::vector<std::string> formation() const;
    void stand(BaseAvatar& one, Vec2 place);
    void showLeft(const std::vector<std::string>& models);
    void arrive(bool showEmote, const Handler<>& callback);
    Field<Moves> moves{this, ""};
};
using AvatarPanel2 = AvatarPanel;
