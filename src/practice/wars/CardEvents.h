// Cards that others have played on the player: the "events" of the ladder and of the king war. Some bring a gift, which
// waits until the player claims it. Whoever answers the card or throws it away has it, too.
//
//   CardEvents events{d, d.record("ladder"), "cardid", d.design.of<LadderTables>().ladderCardList};
//   events.add({{"cardid", 5}, {"from", uid}}, 9);
//   events.remove(3);
#pragma once
#include "data/Table.h"
#include "pieces/PlayedCard.h"
#include "practice/Deed.h"

namespace practice {

template <class Card> class CardEvents {
public:
    CardEvents(Deed& d, Thing& record, const char* card, Table<Card>& cards) // card: the member that names it
        : d_(d), record_(record), card_(card), cards_(cards) {}

    std::string giftOf(const JsonObject& event) const { // empty: there is none, or it was claimed
        const played_card* card = cards_[in(event, card_).number()];
        return card && card->type == 1 && !in(event, "done").number() ? card->effect_value : "";
    }
    void add(JsonObject event, size_t most) const { // takes the place of old ones whose gift doesn't wait
        constexpr size_t gifts = 30;                // so many wait at most
        int last = 0;
        for (Json one : record_["events"])
            last = std::max(last, one["id"].number());
        event["id"] = last + 1;
        event["done"] = 0;
        auto& all = record_.rows("events");
        makeRoom(all, most, [this](auto& old) { return !giftOf(old).empty(); });
        addFirst(all, std::move(event), gifts);
    }
    void claim(int id) const {
        JsonObject* event = record_.row("events", id);
        if (!event) d_.refuse("item_not_exist");
        const std::string gift = giftOf(*event);
        if (gift.empty()) d_.refuse("already_got");
        (*event)["done"] = 1;
        d_.give(gift);
    }
    void remove(int id) const { // does nothing if it is gone
        const JsonObject* event = record_.row("events", id);
        if (!event) return;
        d_.give(giftOf(*event));
        eraseIf(record_.rows("events"), [id](auto& one) { return Json(one)["id"].number() == id; });
    }

private:
    Deed& d_;
    Thing& record_;
    const char* card_;
    Table<Card>& cards_;
};

} // namespace practice
