#include "battle/skills/SkillBanners.h"
#include "battle/BattleAvatar.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"

void SkillTalkShow::show(const BattleAvatar& avatar, const BattleData::Action& act, Handler<> callback) {
    const Skill_info* skill = Cache->SkillInfo[act.data.skillid];
    if (!skill) return;
    bool great = !skill->effect_icon.empty();
    const float side = avatar.left ? -1.f : 1.f;
    constexpr float underScores = 150; // distance from the upper edge: below the names of both sides, above all heads
    const Vec2 at{side * 134, process().canvasSize().y / 2 - underScores};

    cloth->set(avatar.left ? "battleCall1" : "battleCall2");
    cloth->node().scale.x = -side;
    skillNameTxt->size = great ? 42 : 38;
    skillNameTxt->set(plain(skill->name));
    skillNameTxt->node().moveTo({side * -62, -4});
    strip->moveTo({side * 103, 0});
    skillFrame->set("battleStrip");
    bool monster = avatar.info->npc == 1;
    eyes->setActive(!monster);
    head->setActive(monster);
    head->set("head_" + avatar.model->model);
    eyes->show(avatar.model->model);
    eyes->speed = 0; // a still picture
    eyes->node().scale.x = avatar.left ? -1 : 1;
    setActive(true);
    constexpr float rises = .1f, stays = 1.1f;
    moves->realTime = true;
    moves
        ->play({
            {*this, Motion::Place, at + Vec2{side * 200, 0}, at, rises, 0, Ease::In},
            {*this, Motion::Alpha, .2f, 1, rises, 0, Ease::In},
        })
        .then(std::move(callback))
        .after(stays, {{*this, Motion::Place, at, at + Vec2{side * 200, 0}, .15f}, {*this, Motion::Alpha, 1, 0, .15f}})
        .then({this, [this] { setActive(false); }});
}

void SkillShow::show(const BattleData::Action& act, Handler<> callback) {
    const Skill_info* skill = Cache->SkillInfo[act.data.skillid];
    const BattleData::Hero* hero = Data->of<BattleData>().getHeroInfo(act.from);
    skillNameTxt->set(skill ? plain(skill->name) : "");
    heroNameTxt->set(hero ? plain(hero->name) : "");
    setActive(true);
    constexpr float far = 700, moves_ = .2f, stays = 2;
    float y = heroNameTxt->node().pos().y;
    moves
        ->play({
            {heroNameTxt, Motion::Place, Vec2{-far, y}, Vec2{0, y}, moves_},
            {bg, Motion::Scale, Vec2{1, 0}, Vec2{1, 1}, moves_},
        })
        .then(std::move(callback))
        .after(stays, {{heroNameTxt, Motion::Place, Vec2{0, y}, Vec2{far, y}, moves_},
                          {bg, Motion::Scale, Vec2{1, 1}, Vec2{1, 0}, moves_}})
        .then({{heroNameTxt, Motion::Place, Vec2{-far, y}, Vec2{-far, y}}});
}
