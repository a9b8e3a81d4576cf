// Somebody on the battlefield. They stand among their own, leap at the other side's crystal, strike it and leap home.
//
//   item->show(member, cityInfo.attack);                       // in the clothes of the side for which they fight
//   item->showAttack(false, *stone2, {this, &Field::counts});  // false: they are still busy with the blow before
//
// The item stands on its place with its feet; who stands nearer is larger.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"

class LeagueWarStone;

class WarPlayerItem : public BaseBehaviour {
public:
    Field<Sprite> selSign{this, "selSign", Hidden}; // under the player's own figure
    Field<Sprite> skillLight{this, "skillLight", Hidden};
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Sprite> hitTail{this, "hitTail", Hidden}; // of a blade
    Field<Sprite> dust{this, "dust", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    LeagueWarData::Enemy info;

    void show(const LeagueWarData::Enemy& member, int side);
    void showOwn(int side);
    void hide(bool show); // false: nobody stands here
    bool free() const { return info.uid.empty(); }
    bool busy() const { return busy_; }
    void rest();  // back on its place, whatever was under way
    void leave(); // the same, and nobody stands here any more

    // A blow on a crystal; callback: a moment after it was hit.
    bool showAttack(bool isSkill, LeagueWarStone& stone, Handler<> callback);
    // Gathers light and grows to its double; a great blow follows.
    void showSkillLight(Handler<> callback);
    static Vec2 target(const LeagueWarStone& stone); // where a blow on it lands
    Vec2 home() const { return old; }
    float high() const;
    void onCreate() override;

private:
    void showJumpTo(Vec2 to, Handler<> callback);
    void showTail(Handler<> callback);
    void dress(const std::string& name, int quality, const std::string& model, int side);
    Field<Moves> moves_{this, ""};
    Vec2 old;
    bool busy_ = false;
};
