#include "worldwar/map/land/CityWon.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Ahead.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Figure.h"
#include "engine/flow/Layouts.h"
#include "worldwar/society/WorldWarSocietyData.h"

static std::string figureOf(Json best) {
    return dressed(Services::Data->of<WorldWarSocietyData>().faceOf(best["role_name"].text()), Side::Friend);
}

void CityWon::learn(const WorldWarData::TileInfo& info) {
    if (info.pos() != tile) return;
    auto appear = [this, info] {
        constexpr int justNow = 10;
        auto& won = Data->of<WorldWarData>().won.all();
        const auto known = won.find(tile);
        if (info.pos() != tile || known == won.end()) return; // another city is nearer now
        const bool stood = isActive();
        show(info);
        if (!stood && known->second + justNow > Data->role->now()) celebrate();
    };
    const float high = info.type == TILE_BUILDING_LARGE ? 148 : 112; // as in the layout
    std::vector<Ahead> all;
    for (size_t i = 0; i < most; ++i)
        if (const Json best = Json(info.hurt_rank)[i]) all.push_back({figureOf(best), {0, high}, "cheer"});
    process().picture().prepare(all, {this, appear});
}

void CityWon::show(const WorldWarData::TileInfo& info) {
    node().moveTo(placeOf(tile));
    setActive(true);
    onShown();
    process().layouts().arrange(*this, "town", info.type != TILE_BUILDING_LARGE);
    const auto* city = Services::Cache->WowAllianceBuildingInfoList[info.id];
    wordTxt->set(tr("CityWon.wordTxt", city ? city->name : ""));
    for (size_t i = 0; i < most; ++i) {
        const Json best = Json(info.hurt_rank)[i];
        const bool known(best);
        showIf(known, &heroes[i], &names[i], &deeds[i]);
        if (!known) continue;
        const std::string name = best["role_name"].text();
        heroes[i].show(figureOf(best));
        heroes[i].play("cheer");
        names[i].set(plain(name));
        deeds[i].set(tr("CityWon.deed", best["value"].number()));
    }
}

// The dust settles, the banner shoots up from the keep, and the heroes leap before the gate one after the other.
void CityWon::celebrate() {
    SoundUtils::PlaySFX(SoundUtils::levelup);
    constexpr float rises = .35f, waits = .2f, leaps = .22f;
    constexpr Vec2 none{}, full{1, 1};
    Moves::Rows rows{{dust, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.5f, 1.5f}, .6f},
        {dust, Motion::Alpha, 1, 0, .5f, .15f}, {light, Motion::Scale, Vec2{.2f, .2f}, full, .5f, waits},
        {banner, Motion::Scale, Vec2{.9f, 0}, full, rises, waits, Ease::OutBack},
        {banner, Motion::Shift, Vec2{0, -90}, none, rises, waits, Ease::OutBack},
        {ribbon, Motion::Scale, Vec2{.1f, 1}, full, .2f, .7f, Ease::OutBack},
        {wordTxt, Motion::Alpha, 0, 1, .15f, .82f}};
    for (size_t i = 0; i < most; ++i) {
        if (!heroes[i].isActive()) continue;
        const float late = .5f + .12f * float(i);
        rows.push_back({heroes[i], Motion::Shift, Vec2{0, 60}, none, leaps, late, Ease::In});
        rows.push_back({heroes[i], Motion::Alpha, 0, 1, .08f, late});
        rows.push_back({names[i], Motion::Alpha, 0, 1, .15f, late + leaps});
        rows.push_back({deeds[i], Motion::Alpha, 0, 1, .15f, late + leaps});
    }
    moves->play(std::move(rows));
}
