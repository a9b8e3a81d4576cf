#include "dungeons/collection/CollectBattleResultPanel.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "dungeons/collection/CollectBattleItem.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "pieces/people/BaseAvatar.h"

void ComboView::show(const combine_skill_info& info, bool works) {
    auto struck = [works](const std::string& text) { return works || text.empty() ? text : "[s]" + text + "[/s]"; };
    BG->set("comboStage" + std::to_string(works ? info.appraise : 1));
    titleTxt->set(info.name);
    signTxt->set(tr(works ? "CollectBattleResultPanel.SignTxt" : "CollectBattleResultPanel.unSignTxt"));
    effectTxt1->set(struck(CollectBattleItem::effectText(info.effect_rate, true)));
    effectTxt2->set(struck(CollectBattleItem::effectText(info.effect_value, false)));
    auto heroes = StringUtil::Split(info.hero_list, ',');
    const float apart = std::min(150.f, 560.f / float(std::max<size_t>(heroes.size(), 1)));
    for (size_t i = 0; i < model.size(); ++i) {
        auto* hero = i < heroes.size() ? HeroConstants::getHeroInfo(toNumber(heroes[i])) : nullptr;
        const Vec2 feet = inMiddle(i, heroes.size(), {apart, 0}) + Vec2{0, i % 2 ? -66.f : -48.f};
        model[i].pose(hero ? hero->model : "", {feet, 210});
        model[i].node().tint = works ? Color{255, 255, 255} : Color{110, 114, 150};
    }
}

void CollectBattleResultPanel::onCreate() {
    black->onClick = {this, [this] {
                          if (!moves->playing()) next();
                      }};
}

void CollectBattleResultPanel::show(Json combos) {
    for (auto& [id, code] : combos.members()) {
        auto* combo = Cache->CombineSkillInfoList[toNumber(id)];
        const int now = Json(code).number(Nothing);
        if (combo && now != Nothing) infoList.push_back({combo, now == Started});
    }
    if (!isActive()) next();
}

void CollectBattleResultPanel::next() {
    if (infoList.empty()) return setActive(false);
    const auto now = infoList.front();
    infoList.pop_front();
    play(*now.combo, now.works);
}

void CollectBattleResultPanel::play(const combine_skill_info& info, bool works) {
    setActive(true);
    ComboView& view = works ? *effect : *uneffect;
    effect->setActive(works);
    uneffect->setActive(!works);
    view.show(info, works);
    defaultTxt->setActive(false);
    Moves::Rows rows;
    const Vec2 title = view.titleTxt->node().rest(), sign = view.signTxt->node().rest();
    if (works) {
        process().sound().effect("levelup");
        rows = {{view.BG, Motion::Place, Vec2{-926, 0}, Vec2{28, 0}, .2f},
            {view.BG, Motion::Place, {}, Vec2{}, .3f, .2f}, {view.titleTxt, Motion::Alpha, 0, 1, .2f, .1f},
            {view.titleTxt, Motion::Place, title - Vec2{550, 0}, title, .2f, .1f},
            {view.signTxt, Motion::Alpha, 0, 1, .2f, .1f},
            {view.signTxt, Motion::Place, sign + Vec2{550, 0}, sign, .2f, .1f},
            {view.rays, Motion::Alpha, 0, 1, .3f, .3f}, {view.wings, Motion::Alpha, 0, 1, .2f, .35f},
            {view.wings, Motion::Scale, Vec2{.3f, .5f}, Vec2{1, 1}, .35f, .35f, Ease::OutBack}};
    } else {
        process().sound().effect("fall");
        rows = {{view.BG, Motion::Scale, Vec2{1, 0}, Vec2{1, 1.2f}, .2f},
            {view.BG, Motion::Scale, {}, Vec2{1, 1}, .1f, .2f}, {view.titleTxt, Motion::Alpha, 0, 1, .2f, .1f},
            {view.titleTxt, Motion::Place, title + Vec2{0, 20}, title, .2f, .1f},
            {view.signTxt, Motion::Alpha, 0, 1, .2f, .1f},
            {view.signTxt, Motion::Place, sign + Vec2{0, 30}, sign, .2f, .1f},
            {view.effectTxt1, Motion::Alpha, 0, 1, .3f, .2f}, {view.effectTxt2, Motion::Alpha, 0, 1, .3f, .2f}};
    }
    float late = works ? .25f : .2f;
    for (auto& hero : view.model) // they appear one after the other
        if (hero->isActive()) {
            const Vec2 there = hero->node().rest();
            rows.push_back({hero, Motion::Alpha, 0, 1, .2f, late});
            rows.push_back(
                {hero, Motion::Place, there + Vec2{0, works ? 70.f : 30.f}, there, .25f, late, Ease::OutBack});
            late += works ? .1f : 0;
        }
    moves->play(std::move(rows)).after(.1f, {this, [this] { defaultTxt->setActive(true); }});
}
