// Gifts and payments.
#include "data/records/Events.h"
#include "data/records/Settings.h"
#include "practice/Deed.h"

// What was paid for waits until the client fetches it.
static void paid(Deed& d) {
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    if (!offer) return;
    d.receive(*offer);
    Thing& own = d.record("welfare");
    const std::string card = "card " + std::to_string(offer->id);
    if (offer->type == 1) own.set(card, std::max(own.number(card), int64_t(d.now())) + offer->days * 86400);
    own.add("bought", offer->gold_now + offer->gold_extra);
}

// The cards that the player has, and what was paid for so far.
static void tellCards(Deed& d) {
    constexpr int forLife = 3;
    Thing& own = d.record("welfare");
    boost::json::array cards;
    for (int card = 1; card <= forLife; ++card) {
        int64_t until = own.number("card " + std::to_string(card));
        bool has = card == forLife ? until || d.role.number("vip") >= forLife : double(until) > d.now();
        if (has)
            cards.push_back(
                JsonObject{{"id", card}, {"expire", card == forLife ? 0 : until}, {"gift", 0}, {"daily", 1}});
    }
    JsonObject logs; // so often, by row
    for (auto* offer : d.paid()) {
        auto& times = logs[std::to_string(offer->id)];
        times = Json(times).number() + 1;
    }
    d.data = {{"logs", std::move(logs)}, {"cards", std::move(cards)}};
}

static void fetch(Deed& d) {
    Thing& own = d.record("welfare");
    d.add("gold", own.number("bought"));
    own.set("bought", 0);
}

Deeds WelfareDeeds() {
    return {
        {"Resource.new", paid}, {"Resource.fetch", fetch}, {"Vip.getinfo", tellCards},
        {"Sign.getinfo", [](Deed& d) { d.after(0, "Practice.gift"); }}, // until the calendar is there
    };
}
