#include "factionwar/results/LeagueWarStone.h"
#include "core/tools/Drawn.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"

void LeagueWarStone::onCreate() {
    attackList_ = StringUtil::Split(Services::Cache->setting("league_attack_movie"), ',');
    skillList_ = StringUtil::Split(Services::Cache->setting("league_clutch_attack_movie"), ',');
    ring->set("stoneRing");
    splinters->set("stoneSplinters");
    struck->set("stoneStruck");
    glow->set("stoneGlow");
    glow->light = true;
}

// The blow comes from the middle of the field and the splinters fly outwards. The pictures show a blow from the left.
void LeagueWarStone::place(bool great) {
    const Vec2 all = node().size;
    const float aside = node().onCanvas().x < 0 ? -1 : 1, size = great ? 1 : .6f;
    killCon->node().moveTo({});
    killCon->node().scale = {aside, 1};
    auto put = [&](Sprite& part, Vec2 at, Vec2 part_size) {
        part.node().size = part_size * size;
        part.node().moveTo({at.x * all.x, at.y * all.y});
    };
    const Vec2 hit = great ? Vec2{-.06f, .03f} : Vec2{-.2f, -.12f};
    put(*glow, {0, 0}, all * (great ? 1.5f : 2.1f));
    put(*ring, {great ? -.2f : -.26f, -.4f}, {all.x * 1.3f, all.x * .38f});
    put(*splinters, hit, {all.x * 1.2f, all.x * 1.2f});
    put(*skillEffect, hit, {all.x * .9f, all.x * .9f});
    struck->node().size = stone->node().size;
}

void LeagueWarStone::UnderAttack(bool isAtk) {
    SoundUtils::PlaySFX(isAtk ? "blast" : "crystal");
    place(isAtk);
    killCon->play({
        {struck, Motion::Alpha, .95f, 0, .15f, .35f},
        {glow, Motion::Alpha, .9f, 0, .5f},
        {ring, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .45f},
        {ring, Motion::Alpha, 1, 0, .3f, .2f},
        {splinters, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .35f},
        {splinters, Motion::Shift, Vec2{}, Vec2{0, -46}, .4f, .15f, Ease::In},
        {splinters, Motion::Alpha, 1, 0, .25f, .3f},
    });
    if (auto& effects = isAtk ? attackList_ : skillList_; !effects.empty())
        ResourceManager::showSkillEffect(*skillEffect, drawn(process().chance, effects));
    Node& crystal = stone->node();
    process().tween(crystal, Motion::Flash, .7f, 0, .18f);
    MovieUtils::shake(crystal, 20);
}
