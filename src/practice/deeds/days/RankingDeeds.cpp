// The contests of the street: who summons most, and who forges most. After the end a place can be claimed, and who
// doesn't come for it in time gets a letter.
#include "practice/Letters.h"

namespace {

constexpr const char *contest = "sky", *info = "ActRank.getinfo"; // "sky": in the calendar, for all rankings alike

struct Ranking {
    const char* id;
    int quest; // with which it counts
};
constexpr Ranking rankings[] = {{"call", 301}, {"forge", 909}};

// What the player has done for each ranking in this contest, and what was "claimed".
Thing& book(Deed& d) { return d.record("rankings"); }

enum State { NotYet, Open, Claimed };
struct Place {
    int number = 0; // 0: none
    std::string reward;
};

// The last player of each band has its "num", and those above them have more, step by step.
Place placeOf(Deed& d, const Ranking& ranking) {
    const int64_t num = book(d).number(ranking.id);
    const JsonValue told = d.look(info, {});
    double above = 0; // what the last player of the band before has
    for (Json band : Json(told)["act"]["box"][ranking.id]) {
        const int first = band["start"].number(), last = band["end"].number();
        const double least = band["num"].real(), step = above > 0 ? (above - least) / (last - first + 1) : 0;
        for (int place = first; num && place <= last; ++place)
            if (double(num) >= least + step * (last - place)) return {place, band["res"].text()};
        above = least;
    }
    return {};
}

bool isClaimed(Deed& d, const Ranking& ranking) { return book(d)["claimed"].has(ranking.id); }

State stateOf(Deed& d, const Ranking& ranking) {
    if (isClaimed(d, ranking)) return Claimed;
    return placeOf(d, ranking).number && !d.hours(contest).runs(d.now()) ? Open : NotYet;
}

void sendRewards(Deed& d) {
    const int64_t closed = practice::closedAt(d, contest);
    if (!closed) return;
    const JsonValue told = d.look(info, {});
    for (auto& ranking : rankings)
        if (const Place place = placeOf(d, ranking); place.number && !isClaimed(d, ranking))
            practice::post(d,
                {Json(told)["ranks"][ranking.id]["title"].text() + "的奖励",
                    "你是第" + std::to_string(place.number) + "名。\n奖励一直替你留着。", place.reward, closed});
    book(d).all.clear();
}

void light(Deed& d) {
    auto waits = [&d](auto& ranking) { return stateOf(d, ranking) == Open; };
    d.light("act_rank", std::ranges::any_of(rankings, waits));
}

void tell(Deed& d) {
    const int shown = d.hours(contest).open(d.now()) && !d.isFirstDay();
    JsonObject ranks;
    for (auto& one : rankings)
        ranks[one.id] = {{"enable", shown}, {"rank", placeOf(d, one).number}, {"state", int(stateOf(d, one))}};
    d.data["ranks"] = std::move(ranks);
}

void claim(Deed& d) {
    auto ranking = std::ranges::find(rankings, d.request["type"].text(), &Ranking::id);
    if (ranking == std::end(rankings) || stateOf(d, *ranking) != Open) d.refuse("条件还没有达成");
    d.bring(placeOf(d, *ranking).reward);
    book(d).part("claimed")[ranking->id] = 1;
}

void count(Deed& d) {
    if (!d.hours(contest).runs(d.now())) return;
    for (auto& ranking : rankings)
        book(d).set(ranking.id, d.counted(ranking.quest, book(d).number(ranking.id)));
}

} // namespace

Deeds RankingDeeds() {
    return {
        {"over", sendRewards},
        {"doors", light},
        {"quest", count},
        {"ActRank.getinfo", tell},
        {"ActRank.reward", claim},
    };
}
