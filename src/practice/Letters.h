// The letters of the player; the newest one lies on top.
//   post(d, {"领地战的奖励", "你是第3名。", "2:gold:300"});
//   post(d, {.title = "小满的来信", .content = "麦子高了。", .time = d.today() + morning});
#pragma once
#include "core/tools/GameDay.h"
#include "data/ResInfo.h"
#include "practice/Deed.h"
#include "social/EmailData.h"

namespace practice {

constexpr int64_t morning = 8 * 3600; // after midnight: when the post comes

struct Letter {
    std::string title, content, gift = {}; // gift: a reward text, or nothing
    int64_t time = 0;                      // when it was written; 0: now
};

inline bool hasGift(const JsonObject& letter) { // one that was not claimed yet
    return !in(letter, "attachment").text().empty() && in(letter, "state").number() != EmailData::Claimed;
}

inline void post(Deed& d, const Letter& letter) { // the client is told that one has come
    // An open letter shows five gifts. The others come in one of their own.
    constexpr int shown = 5;
    size_t end = 0;
    for (int gifts = 0; gifts < shown && end != std::string::npos; ++gifts)
        end = letter.gift.find(ResInfo::SEPARATOR_EXTERNAL, end + 1);
    if (end != std::string::npos) {
        post(d, {letter.title, letter.content, letter.gift.substr(end + 1), letter.time});
        return post(d, {letter.title, letter.content, letter.gift.substr(0, end), letter.time});
    }
    Thing& mail = d.record("mail");
    mail.add("last", 1);
    d.role.add("email", 1); // the dot of the mailbox
    auto& all = mail.rows("list");
    makeRoom(all, 40, hasGift);
    const int64_t now = int64_t(d.now()), time = letter.time ? std::min(letter.time, now) : now;
    const auto older = std::ranges::find_if(all, [time](Json other) { return other["time"].big() <= time; });
    all.insert(older, JsonObject{{"id", mail.number("last")}, {"title", letter.title}, {"content", letter.content},
                          {"time", time}, {"attachment", letter.gift}, {"state", 0}});
    d.tell("RoleEmail.new", {});
}

// For a deed "over": when the event has closed since the last day; 0: it has not.
inline int64_t closedAt(Deed& d, std::string_view event) {
    const int64_t day = d.today() - d.request["days"].big() * GameDay::length,
                  close = d.calendar().hours(event, double(day)).close;
    return day <= close && close < d.today() ? close + 1 : 0;
}

// For a deed "day": true if this moment has come since the last day.
inline bool justPassed(Deed& d, int64_t time) {
    return time <= d.today() && time > d.today() - d.request["days"].big() * GameDay::length;
}

// What the player has paid for or won in an event but not fetched until then.
inline void sendLeft(Deed& d, std::string_view event, std::string_view gifts) {
    if (gifts.empty()) return;
    post(d, {d.calendar().event(event).title + "的礼物", "活动结束了，你的那一份还在这里。", ResInfo::together(gifts),
                closedAt(d, event)});
}

} // namespace practice
