// The walk to all panels (practice/Guide.h) asks for these on its way.
#include "data/records/Settings.h"
#include "practice/Deed.h"

static void give(Deed& d) {
    d.give("3:chest_gold:1;3:hero_1052:1;3:food_1:10");
    d.add("ticket", 20);
}

static void grow(Deed& d) {
    constexpr int lead = 5001;
    if (auto* next = d.design.RoleLevelupExpList[int(d.role.number("level")) + 1])
        d.add("exp", next->exp() - d.role.number("exp"));
    d.hero(lead).add("skill_level", 1);
}

static void prepare(Deed& d) { // what a sample needs (src/practice/samples), in the role and in what features remember
    d.role.set(d.request["role"].members());
    for (auto& [feature, members] : d.request["records"].members())
        d.record(feature).set(Json(members).members());
}

Deeds GuideDeeds() {
    return {
        {"Practice.gift", give},
        {"Practice.level", grow},
        {"Practice.prepare", prepare},
    };
}
