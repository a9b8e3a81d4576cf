#include "pieces/people/HeroInfo.h"
#include "core/aids/Debuger.h"
#include "core/models/BaseData.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"
#include "engine/system/Numbers.h"
#include <algorithm>

HeroInfo HeroInfo::read(Json from) {
    auto hero = BaseData::json2info<HeroInfo>(from);
    if (from["sysid"]) hero.initHero(hero.sysid);
    hero.expLast = hero.exp;
    return hero;
}

HeroInfo HeroInfo::beginner(const hero_info& who) {
    HeroInfo hero;
    hero.sysid = who.uid;
    hero.name = who.name;
    hero.mod = who.model;
    hero.baseInfo = &who;
    hero.quality = who.appraise;
    hero.level = 1;
    hero.cpi = who.comprehensive;
    hero.hp = who.hp;
    hero.atk = who.atk;
    return hero;
}

void HeroInfo::initHero(int id) {
    if (Services::Res->hasCache) baseInfo = Services::Cache->heroList[id];
    if (!baseInfo) Debuger::Log("请检查缓存 hero_info->" + std::to_string(id));
}

int HeroInfo::getWakeLevel() const {
    return int(std::clamp<int64_t>(int64_t(wake_level) - int64_t(star_step) * 5 + 5, 0, 5));
}

float HeroInfo::expPart() const {
    auto& levels = Services::Cache->HeroExpList;
    auto* next = levels[asInt(int64_t(level) + 1)];
    if (!next) next = levels[levels.Count()];
    int64_t needed = next ? next->getExp() : 0;
    return needed > 0 ? float(expLast) / float(needed) : 1; // a level without a price is reached already
}
