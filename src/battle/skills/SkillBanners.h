// What a fighter does has a name: it hangs in the sky below the name of that side, beside the eyes of whoever strikes,
// and leaves with the blow.
#pragma once
#include "battle/BattleData.h"
#include "core/panels/Moves.h"

class BattleAvatar;

// At the start of every blow that is a skill. In real time, so that it can be read at every speed.
class SkillTalkShow : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"}; // of the side
    Field<Node> strip{this, "strip"};   // with the eyes
    Field<Sprite> skillFrame{this, "strip/skillFrame"};
    Field<Animation> eyes{this, "strip/window/eyes"};
    Field<Sprite> head{this, "strip/window/head"}; // instead, of a monster: its eyes may be anywhere
    Field<Label> skillNameTxt{this, "skillNameTxt"};
    Field<Moves> moves{this, ""};
    void show(const BattleAvatar& avatar, const BattleData::Action& act, Handler<> callback = {});
};

// The name of a fighter slides across the screen above a bar with that of the skill.
class SkillShow : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, skillNameTxt{this, "skillNameTxt"};
    Field<Moves> moves{this, ""};
    void show(const BattleData::Action& act, Handler<> callback = {});
};
