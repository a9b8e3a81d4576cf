#include "factionwar/LeagueCityPoint.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "factionwar/LeagueWar.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"

void LeagueCityPoint::onCreate() {
    clickSign->onClick = {this, [this] {
                              if (Data->of<LeagueWarData>().auto_ == 1) return Tip->show(tr("LeagueCityPoint.Tip"), 20);
                              map_->battleWar->prepare(_info);
                              map_->fightOKPanel->checkEnter(_info);
                          }};
}

void LeagueCityPoint::show(const LeagueWarData::Map& mInfo) {
    const bool fought = mInfo.contested(), capital = mInfo.city->area == league_war_city::Capital;
    _info = mInfo;
    setActive(true);
    nameTxt->set(mInfo.city->name);
    const std::string holder = std::to_string(mInfo.defend);
    pointSign->set(
        capital ? "capital" + std::to_string(mInfo.city->old_faction) : "citymark" + holder + (fought ? "fight" : ""));
    showIf(fought, glow, fightSign, attackSign, share, clickSign);
    if (!fought) return;
    constexpr int flames = 8;
    if (!fightSign->playing()) fightSign->play("warFire", flames);
    attackSign->set(std::to_string(mInfo.attack) + "sicon");
    Faction::share(*share, mInfo.attack, mInfo.defend, mInfo.attack_per / 100);
}

void LeagueCityPoint::celebrate() {
    Node &sign = pointSign->node(), &light = glow->node();
    process().tween(sign, Motion::Scale, Vec2{1.9f, 1.9f}, Vec2{1, 1}, .5f).with(Ease::OutBack);
    process().tween(sign, Motion::Flash, .9f, 0, .6f);
    glow->setActive(true);
    auto fade = [this] { glow->setActive(_info.contested()); };
    process().tween(light, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, 1).only({this, fade});
}
