// Gifts and payments.
#include "data/records/Events.h"
#include "data/records/Settings.h"
#include "practice/Deed.h"

// What was paid for waits until the client fetches it.
static void paid(Deed& d) {
    constexpr int luckCard = 3;
    if (auto* offer = d.design.PayInfo[d.request["id"].number()]) {
        d.record("welfare").add("bought", offer->gold_now + offer->gold_extra);
        if (offer->type == luckCard) d.after(.5, "LuckCard.notify");
    }
    if (Thing& call = d.record("call"); !call.number("charge")) { // the gift for those who pay today
        call.set("charge", 1);
        d.after(0, "Tavern.getinfo");
    }
}

static void fetch(Deed& d) {
    Thing& own = d.record("welfare");
    d.add("gold", own.number("bought"));
    own.set("bought", 0);
}

// Until the calendar is there: a gift, and then a new level.
static void sign(Deed& d) {
    d.give("3:chest_gold:1;3:hero_1052:1;3:food_1:10");
    d.add("ticket", 20);
    d.after(3, "Role.grown");
}

static void grow(Deed& d) {
    if (auto* next = d.design.RoleLevelupExpList[int(d.role.number("level")) + 1])
        d.add("exp", next->exp() - d.role.number("exp"));
    d.role.add("cpi", 3600);
}

Deeds WelfareDeeds() {
    return {
        {"Resource.new", paid},
        {"Resource.fetch", fetch},
        {"Sign.getinfo", sign},
        {"Role.grown", grow},
    };
}
