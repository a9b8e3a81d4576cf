#include "factionwar/results/LeagueWarStone.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"

void LeagueWarStone::onCreate() {
    attackList_ = StringUtil::Split(Services::Cache->setting("league_attack_movie"), ',');
    skillList_ = StringUtil::Split(Services::Cache->setting("league_clutch_attack_movie"), ',');
    ring->set("stoneRing");
    splinters->set("stoneSplinters");
}

std::string LeagueWarStone::drawn(const std::vector<std::string>& effects) const { // never the last of several
    if (effects.empty()) return "";
    return effects[size_t(process().chance.between(0, std::max(int(effects.size()) - 2, 0)))];
}

// The blow comes from the middle of the field, and what it throws off flies on.
void LeagueWarStone::place(float size) {
    const bool fromRight = node().onCanvas().x < 0;
    const Vec2 all = node().size;
    auto put = [&](Sprite& part, Vec2 at, Vec2 part_size) {
        part.node().size = part_size;
        part.node().moveTo(at);
    };
    killCon->node().moveTo({});
    killCon->node().scale = {fromRight ? -size : size, size};
    put(*ring, {0, -.4f * all.y}, {all.x * 1.3f, all.x * .38f});
    put(*splinters, {0, 0}, {all.x * 1.2f, all.x * 1.2f});
    put(*skillEffect, {-.06f * all.x, .03f * all.y}, {all.x * .8f, all.x * .8f});
}

void LeagueWarStone::UnderAttack(bool isAtk) {
    place(isAtk ? 1 : .62f);
    killCon->play({
        {ring, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .45f},
        {ring, Motion::Alpha, 1, 0, .3f, .2f},
        {splinters, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .35f},
        {splinters, Motion::Shift, Vec2{}, Vec2{0, -46}, .4f, .15f, Ease::In},
        {splinters, Motion::Alpha, 1, 0, .25f, .3f},
    });
    if (const std::string effect = drawn(isAtk ? attackList_ : skillList_); !effect.empty())
        ResourceManager::showSkillEffect(*skillEffect, effect);

    constexpr Color red{255, 96, 84};
    Node& crystal = stone->node();
    auto& p = process();
    p.tween(crystal, Motion::Flash, .85f, .25f, .5f).only({this, [&crystal] { crystal.flash = 0; }});
    p.tween(crystal, Motion::Tint, red, red, .5f).only({this, [&crystal] { crystal.tint = {}; }});
    MovieUtils::shake(crystal, 3, 0, 0, 20, .08f, true);
}
