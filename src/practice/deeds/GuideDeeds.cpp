// The walk to all panels (practice/Guide.h) asks for these on its way.
#include "data/records/Settings.h"
#include "practice/Deed.h"

static void give(Deed& d) {
    d.give("3:chest_gold:1;3:hero_1052:1;3:food_1:10");
    d.add("ticket", 20);
}

static void grow(Deed& d) {
    if (auto* next = d.design.RoleLevelupExpList[int(d.role.number("level")) + 1])
        d.add("exp", next->exp() - d.role.number("exp"));
    d.role.add("cpi", 3600);
}

// What a panel's sample needs (src/practice/samples): members of the role and of what features remember. Null removes
// one.
static void put(JsonObject& into, Json more) {
    for (auto& [name, value] : more.members())
        if (value.is_null())
            into.erase(name);
        else if (value.is_object())
            put(practice::part(into, name), value);
        else
            into[name] = value;
}

static void prepare(Deed& d) {
    put(d.role.all, d.request["role"]);
    for (auto& [feature, more] : d.request["records"].members())
        put(d.record(feature).all, more);
}

Deeds GuideDeeds() {
    return {
        {"Practice.gift", give},
        {"Practice.level", grow},
        {"Practice.prepare", prepare},
    };
}
