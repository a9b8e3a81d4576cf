// The letters of the player; the newest one lies on top.
//   post(d, {"领地战的奖励", "你是第3名。", "2:gold:300"});
#pragma once
#include "practice/Deed.h"

namespace practice {

struct Letter {
    std::string title, content, gift; // gift: a reward text, or nothing
};

inline void post(Deed& d, const Letter& letter) {
    Thing& mail = d.record("mail");
    mail.add("last", 1);
    d.role.add("email", 1); // the dot of the mailbox
    auto& all = mail.rows("list");
    all.insert(all.begin(),
        JsonObject{{"id", mail.number("last")}, {"title", letter.title}, {"content", letter.content},
            {"time", int64_t(d.now())}, {"attachment", letter.gift}, {"state", 0}});
}

} // namespace practice
