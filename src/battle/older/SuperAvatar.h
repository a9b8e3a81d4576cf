// A fighter that works without a report: its owner calls each movement. Real fights use BattleAvatar.
#pragma once
#include "pieces/people/MovieAvatar.h"

class SuperAvatar : public MovieAvatar {
public:
    Field<Sprite> skillLight{this, "skillLight", Hidden}, skillEffect{this, "skillEffect", Hidden};
    Field<Sprite> hitTail{this, "hitTail", Hidden};
    Field<Gauge> hpLine{this, "hpLine", Hidden};
    Vec2 standInit; // where it returns to
    float hp = 100, hpMax = 100;

    bool dead() const { return hp <= 0; }
    void initHero();
    void initPosition(Vec2 pos);
    void showHP(float redHp); // redHp: is added to the hit points
    void UnderAttack(const std::string& skill, bool isDead);
    void showDead();
    void showNormalAttack(Handler<> callback);
    void showHeadAttack(Handler<> callback);
    void showSkillLight(Handler<> callback);

private:
    void flash(Sprite& effect, Handler<> callback);
    Field<Moves> body{this, "model"};
};
