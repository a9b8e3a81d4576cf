// Other players come and go: each has hours of their own, some are there often and some once in a week. Whom the player
// notices is there as well. They rise, too.
//
//   const int64_t since = awaySince(d, uid, shown); // 0: they are online
//   noticed(d, uid);     // they speak in the chat, attack, or dig beside the player
//   beginToday(card);    // what Role.info tells of them on the newest server
//   riseFor(card, days); // and so many days after the player's first one
#pragma once
#include "practice/Deed.h"
#include <cmath>

namespace practice {

inline uint32_t luckOf(const std::string& uid) { return uint32_t(toNumber(uid)) * 2654435761u; }

inline void noticed(Deed& d, const std::string& uid) { d.record("chat").part("spoke")[uid] = int64_t(d.now()); }

// "shown": what tests and pictures find, where time stands still.
inline int64_t awaySince(Deed& d, const std::string& uid, int64_t shown) {
    if (d.calendar().allOpen()) return shown;
    constexpr int64_t visit = 50 * 60, longest = 200;
    const uint32_t who = luckOf(uid);
    const uint32_t rarely = who >> 28 ? 2 + (who >> 24) % 8 : 150; // they come once in this many hours, on average
    const int64_t now = int64_t(d.now()) / visit, spoke = d.record("chat")["spoke"][uid].big();
    int64_t last = now;
    while (((who ^ uint32_t(last)) * 2246822519u >> 8) % rarely && now - last < longest)
        --last;
    const bool there = last == now || int64_t(d.now()) < spoke + visit;
    return there ? 0 : std::max((last + 1) * visit, spoke);
}

// What Role.info tells of somebody who has reached this level, and has so many times the power.
inline void change(JsonValue& card, double level, double more) {
    JsonObject& all = card.as_object();
    all["level"] = int(level);
    all["cpi"] = int64_t(in(all, "cpi").real() * more);
}

// As somebody who plays each evening, which takes them to level 16, 32 and 48 in 1, 8 and 27 days. Most take it easier.
inline void riseFor(JsonValue& card, int64_t days) {
    constexpr double first = 16, last = 100, powerByLevel = 1.8;
    const Json told = card;
    const double before = told["level"].real(), pace = .4 + .05 * (luckOf(told["uid"].text()) >> 28);
    if (days <= 0 || before <= 0 || before >= last) return;
    const double level = std::min(last, first * std::cbrt(std::pow(before / first, 3) + pace * double(days)));
    change(card, level, std::pow(level / before, powerByLevel));
}

// On the servers of the grown roles everybody has twice the power that the files tell.
inline void beGrown(JsonValue& card) {
    constexpr double grown = 2;
    change(card, Json(card)["level"].real(), grown);
}

// The newest server has opened today: nobody there is further than a long evening leads.
inline void beginToday(JsonValue& card) {
    constexpr double evening = 16, equal = 25000; // the power of somebody with such an evening
    const double level = Json(card)["level"].real(), power = Json(card)["cpi"].real();
    if (level <= evening) return;
    change(card, 10 + level / 10, power > equal ? (equal + (power - equal) / 28) / power : 1);
}

} // namespace practice
