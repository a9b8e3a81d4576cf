// An encounter: the player's heroes walk in from the left, somebody comes towards them, both stop. Windows about an
// encounter begin with it:
//
//   Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
//   avatarPanel->show(true, "", "slime_green", false, {this, &MonsterAttackPanel::say});
//
// In a panel with a Stage, they stand on the ground of the scene, and the layout gives the strip its place there. In
// other windows it shows a piece of road.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

class AvatarPanel : public BaseBehaviour {
public:
    Field<Node> strip{this, "strip"};
    Field<Sprite> road{this, "strip/road", Hidden};
    Field<Node> grid{this, "strip/grid"};                                 // the left side
    Fields<BaseAvatar> avatarList{this, "strip/grid/avatar#", 5, Hidden}; // the first hero speaks
    Field<BaseAvatar> avatarRight{this, "strip/avatarRight", Hidden};

    // modelLeft: a single figure on the left; empty: the formation. showEmote: some show feelings when they have
    // arrived.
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
