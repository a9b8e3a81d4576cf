// A player on the battlefield, who leaps to the other side's crystal, strikes it and leaps back.
//
//   item->show(member, war.city.attack);                       // in the clothes of the side for which they fight
//   item->showAttack(false, *stone2, {this, &Field::counts});  // false: the last blow is not finished
//
// The feet stand on the item's place. Figures in front are larger.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"

class LeagueWarStone;

class WarPlayerItem : public BaseBehaviour {
public:
    Field<Sprite> selSign{this, "selSign", Hidden}; // marks the player's own figure
    Field<Sprite> skillLight{this, "skillLight", Hidden};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Sprite> hitTail{this, "hitTail", Hidden}; // trail of the blade
    Field<Sprite> dust{this, "dust", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden};
    LeagueWarData::Enemy info;

    void show(const LeagueWarData::Enemy& member, int side);
    void showOwn(int side);
    void leave(); // ends any blow, and the place is free afterwards
    bool free() const { return info.uid.empty(); }
    bool busy() const { return busy_; }

    // Strikes a crystal. The callback follows a moment after the hit.
    bool showAttack(bool isSkill, LeagueWarStone& stone, Handler<> callback);
    // Gathers light and grows to double size, before a great blow.
    void showSkillLight(Handler<> callback);
    static Vec2 target(const LeagueWarStone& stone); // where a blow on this crystal lands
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
