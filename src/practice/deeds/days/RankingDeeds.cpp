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

// What the player has done for each ranking in this contest, "since" it began, and what was "claimed".
Thing& book(Deed& d) { return d.record("rankings"); }

enum State { NotYet, Open, Claimed };
struct Place {
    int number = 0; // 0: none
    State state = NotYet;
    std::string reward;
};

// In the end the last player of each band has reached its "num", and those above them have more, step by step. All
// begin with little, so "share" of that is enough.
Place placeOf(Deed& d, const Ranking& ranking, double share) {
    const int64_t num = book(d).number(ranking.id);
    const JsonValue told = d.look(info, {});
    double above = 0; // what the last player of the band before has
    for (Json band : Json(told)["act"]["box"][ranking.id]) {
        const int first = band["start"].number(), last = band["end"].number();
        const double least = band["num"].real(), step = above ? (above - least) / (last - first + 1) : 0;
        for (int place = first; num && place <= last; ++place)
            if (double(num) >= (least + step * (last - place)) * share) return {place, NotYet, band["res"].text()};
        above = least;
    }
    return {};
}

Place placeNow(Deed& d, const Ranking& ranking) {
    constexpr double atFirst = .1; // nobody leads with a single hero
    const practice::Hours hours = d.hours(contest);
    const bool runs = hours.runs(d.now());
    Place place = placeOf(d, ranking, runs ? std::max(atFirst, hours.passed(d.now())) : 1);
    if (place.number && !runs) place.state = book(d)["claimed"].has(ranking.id) ? Claimed : Open;
    return place;
}

void sendRewards(Deed& d) {
    const JsonValue told = d.look(info, {});
    for (auto& ranking : rankings) {
        const Place place = placeOf(d, ranking, 1);
        if (!place.number || book(d)["claimed"].has(ranking.id)) continue;
        practice::post(d, {Json(told)["ranks"][ranking.id]["title"].text() + "的奖励",
                              "你是第" + std::to_string(place.number) + "名。\n奖励一直替你留着。", place.reward});
    }
}

void keepHours(Deed& d) {
    const practice::Hours hours = d.hours(contest);
    const int64_t now = hours.open(d.now()) ? hours.start : 0, before = book(d)["since"].big(-1);
    if (d.calendar().allOpen() || now == before) return;
    if (before > 0) sendRewards(d);
    book(d).all = {{"since", now}};
}

void light(Deed& d) {
    keepHours(d);
    d.role.set("act_rank",
        int(std::ranges::any_of(rankings, [&d](auto& one) { return placeNow(d, one).state == Open; })));
}

void tell(Deed& d) {
    keepHours(d);
    const bool open = d.hours(contest).open(d.now()) && !d.isFirstDay();
    JsonObject ranks;
    for (auto& ranking : rankings) {
        const Place place = placeNow(d, ranking);
        ranks[ranking.id] = {{"enable", int(open)}, {"rank", place.number}, {"state", int(place.state)}};
    }
    d.data["ranks"] = std::move(ranks);
}

void claim(Deed& d) {
    keepHours(d);
    auto ranking = std::ranges::find(rankings, d.request["type"].text(), &Ranking::id);
    const Place place = ranking == std::end(rankings) ? Place() : placeNow(d, *ranking);
    if (place.state != Open) d.refuse("条件还没有达成");
    d.bring(place.reward);
    book(d).part("claimed")[ranking->id] = 1;
}

void count(Deed& d) {
    keepHours(d);
    if (!d.hours(contest).runs(d.now())) return;
    for (auto& ranking : rankings)
        book(d).set(ranking.id, d.counted(ranking.quest, book(d).number(ranking.id)));
}

} // namespace

Deeds RankingDeeds() {
    return {
        {"doors", light},
        {"quest", count},
        {"ActRank.getinfo", tell},
        {"ActRank.reward", claim},
    };
}
