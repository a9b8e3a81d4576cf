// The sign-in of each day.
#include "practice/Deed.h"
#include "welfare/SignInData.h"
#include "welfare/WelfareTables.h"

namespace {

void tellRound(Deed& d) {
    for (auto* member : {"round", "count", "add", "list"})
        if (Json value = d.record("sign")[member]) d.data[member] = value.value();
}

void nextDay(Deed& d) {
    Thing& own = d.record("sign");
    const int64_t now = own.number("count") + std::max<int64_t>(d.request["days"].big(), 1);
    own.set("count", now);
    if (now > SignInData::days)
        own.set({{"round", own.number("round") + 1}, {"count", 1}, {"add", 0}, {"list", JsonObject()}});
    d.role.set("signin", 0);
}

void sign(Deed& d) {
    auto& tables = d.design.of<WelfareTables>();
    Thing& own = d.record("sign");
    const int64_t now = own.number("count"), asked = d.request["point"].big(), pos = asked ? asked : now;
    const std::string name = std::to_string(pos);
    if (pos < 1 || pos > now || own["list"].has(name)) d.refuse("already_got");
    if (pos < now) {
        auto* price = tables.SignAddList[int(own.number("add")) + 1];
        if (!price) d.refuse("num_limit");
        d.pay(price->req);
        own.add("add", 1);
    }
    own.part("list")[name] = 1;
    int last = 0;
    for (auto& row : tables.SignInList)
        last = std::max(last, row.round);
    for (auto& row : tables.SignInList) {
        if (row.count != pos || row.round != std::min<int64_t>(own.number("round"), last)) continue;
        d.give(row.base_res);
        d.give(row.extra_res);
    }
    if (pos == now) d.role.set("signin", 1);
    tellRound(d);
    d.data["pos"] = pos;
}

} // namespace

Deeds SignDeeds() {
    return {
        {"day", nextDay},
        {"Sign.getinfo", tellRound},
        {"Sign.start", sign},
    };
}
