// The letters of the player; the newest one lies on top.
//   post(d, {"领地战的奖励", "你是第3名。", "2:gold:300"});
#pragma once
#include "practice/Deed.h"
#include "social/EmailData.h"

namespace practice {

struct Letter {
    std::string title, content, gift; // gift: a reward text, or nothing
};

inline bool hasGift(const JsonObject& letter) { // one that was not claimed yet
    return !in(letter, "attachment").text().empty() && in(letter, "state").number() != EmailData::Claimed;
}

inline void post(Deed& d, const Letter& letter) {
    Thing& mail = d.record("mail");
    mail.add("last", 1);
    d.role.add("email", 1); // the dot of the mailbox
    auto& all = mail.rows("list");
    all.insert(all.begin(),
        JsonObject{{"id", mail.number("last")}, {"title", letter.title}, {"content", letter.content},
            {"time", int64_t(d.now())}, {"attachment", letter.gift}, {"state", 0}});
    constexpr size_t most = 40; // if there are more, old ones go that hold nothing any more
    for (size_t i = all.size(); all.size() > most && i-- > 1;)
        if (!hasGift(all[i].as_object())) all.erase(all.begin() + long(i));
}

} // namespace practice
