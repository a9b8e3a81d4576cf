#include "battle/older/SuperAvatar.h"
#include "core/tools/MovieUtils.h"
#include "data/ResourceManager.h"

void SuperAvatar::initHero() {
    hp = hpMax = 100;
    showHP(0);
    hpLine->setActive(true);
}

void SuperAvatar::initPosition(Vec2 pos) {
    standInit = pos;
    node().moveTo(pos);
}

void SuperAvatar::showHP(float redHp) {
    hp = std::max(hp + redHp, 0.f);
    hpLine->held = hp / hpMax;
    if (!dead()) return;
    showDead();
    hpLine->setActive(false);
}

void SuperAvatar::UnderAttack(const std::string& skill, bool isDead) {
    if (!skill.empty()) ResourceManager::showSkillEffect(*skillEffect, skill);
    constexpr Color red{255, 0, 0}, white{255, 255, 255};
    body->play({{model, Motion::Tint, red, red, .5f}}).then({{model, Motion::Tint, red, white}});
    if (!isDead) MovieUtils::shake(node(), 20, .5f);
}

void SuperAvatar::showDead() { // flies away, towards its own side
    auto& chance = process().chance;
    const bool right = nowDirect() == Right;
    const float seconds = .6f + .2f * chance.part(), wait = .01f + .19f * chance.part();
    Vec2 from = node().rest(), way{1.5f * float(chance.between(400, 499)), float(chance.between(400, 499))};
    if (right) way.x = -way.x;
    shadow->setActive(false);
    body->play({
        {model, Motion::Tint, Color{255, 255, 255}, Color{255, 255, 255}},
        {model, Motion::Turn, 0, right ? 720 : -720, seconds, wait, Ease::Linear},
        {*this, Motion::Place, from, from + way, seconds, wait},
    });
}

void SuperAvatar::flash(Sprite& effect, Handler<> callback) {
    effect.setActive(true);
    body->play({
                   {effect, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .3f},
                   {effect, Motion::Alpha, 1, 0, .2f, .25f},
               })
        .then({this, [&effect] { effect.setActive(false); }})
        .then(std::move(callback));
}

void SuperAvatar::showNormalAttack(Handler<> callback) {
    showAttack();
    flash(*hitTail, std::move(callback));
}

void SuperAvatar::showSkillLight(Handler<> callback) { flash(*skillLight, std::move(callback)); }

void SuperAvatar::showHeadAttack(Handler<> callback) {
    const float side = nowDirect() == Right ? -1 : 1;
    const Vec2 usual{side, 1}, large{1.2f * side, 1.2f};
    State(stand);
    body->play(hop({}, {}, 50, .25f, .18f))
        .together({
            {model, Motion::Turn, 0, side * 90, .18f, .15f},
            {model, Motion::Scale, usual, large, .18f, .15f},
        })
        .together({
            {model, Motion::Turn, side * 90, 0, .1f, .33f},
            {model, Motion::Scale, large, usual, .1f, .33f},
        })
        .then(std::move(callback));
}
