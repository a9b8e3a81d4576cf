// Banners with the name of a skill. It hangs in the sky below the name of the fighter's side, next to the fighter's
// eyes, and disappears with the blow.
#pragma once
#include "battle/BattleData.h"
#include "core/panels/Moves.h"

class BattleAvatar;

// Shown at the start of every skill. It runs in real time, so that it can be read at any speed of the fight.
class SkillTalkShow : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"}; // in the side's colour
    Field<Node> strip{this, "strip"};   // the strip with the eyes
    Field<Sprite> skillFrame{this, "strip/skillFrame"};
    Field<Animation> eyes{this, "strip/window/eyes"};
    Field<Sprite> head{this, "strip/window/head"}; // shown instead for monsters, whose eyes may be anywhere
    Field<Label> skillNameTxt{this, "skillNameTxt"};
    Field<Moves> moves{this, ""};
    void show(const BattleAvatar& avatar, const BattleData::Action& act, Handler<> callback = {});
};

// The fighter's name slides across the screen above a bar with the skill's name.
class SkillShow : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, skillNameTxt{this, "skillNameTxt"};
    Field<Moves> moves{this, ""};
    void show(const BattleData::Action& act, Handler<> callback = {});
};
