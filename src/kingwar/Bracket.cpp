#include "kingwar/Bracket.h"
#include "core/session/GameSocket.h"

void ReplayButton::show(const std::string& combatid) {
    auto replay = [combatid] {
        Services::Socket->Ask({Services::CMD.Arena_combatlog, Services::CMD.Combat_complete}, {{"id", combatid}});
    };
    enable(!combatid.empty());
    onClick = {this, replay};
}

const Fields<Sprite>& Bracket::lines(int round) const {
    return round == 0 ? line1List : round == 1 ? line2List : line3List;
}
const Fields<ReplayButton>& Bracket::buttons(int round) const {
    return round == 0 ? bo1List : round == 1 ? bo2List : bo3List;
}

void Bracket::place(Plan plan) {
    plan_ = std::move(plan);
    for (int round = 0; round < rounds; ++round) {
        auto& all = lines(round);
        for (size_t i = 0; i < all.size(); ++i) {
            const Vec2 from = round ? plan_.matches[size_t(round) - 1][i] : plan_.from[i],
                       to = plan_.matches[size_t(round)][i / 2], way = to - from;
            Node& line = all[i].node();
            line.moveTo((from + to) * .5f);
            line.size = Vec2{std::abs(way.x), std::abs(way.y)} + plan_.margin * 2;
            line.scale.x = way.x < 0 ? -1.f : 1.f;
            line.depth = round;
        }
        auto& met = buttons(round);
        for (size_t i = 0; i < met.size(); ++i) {
            met[i].node().moveTo(plan_.matches[size_t(round)][i]);
            met[i].node().layer = 1;
        }
    }
    show({}, -1);
}

const Bracket::Match* Bracket::match(int round, int number) const {
    auto& all = rounds_[size_t(round)];
    return size_t(number) < all.size() ? &all[size_t(number)] : nullptr;
}

int Bracket::winner(int round, int number) const {
    auto* fought = match(round, number);
    return fought && fought->decided ? who(round, number * 2 + (fought->winner ? 1 : 0)) : -1;
}

int Bracket::who(int round, int from) const { return round ? winner(round - 1, from) : from; }

std::pair<int, int> Bracket::reached(int place) const {
    int round = 0, from = place;
    for (; round < rounds && winner(round, from / 2) == place; ++round)
        from /= 2;
    return {round, from};
}

bool Bracket::out(int place) const {
    const auto [round, from] = reached(place);
    return round < rounds && winner(round, from / 2) >= 0;
}

std::optional<Vec2> Bracket::next() const {
    const auto [round, from] = reached(own_);
    if (own_ < 0 || round == rounds || out(own_)) return {};
    return at(round, from / 2);
}

Bracket::Line Bracket::lineOf(int round, int from) const {
    const Vec2 begin = round ? plan_.matches[size_t(round) - 1][size_t(from)] : plan_.from[size_t(from)];
    Line line{.round = round, .from = from, .up = plan_.matches[size_t(round)][size_t(from) / 2].y > begin.y};
    line.who = who(round, from);
    auto* fought = match(round, from / 2);
    if (!fought || !fought->decided || line.who < 0) return line;
    const bool won = (fought->winner ? 1 : 0) == from % 2;
    line.way = !won ? Lost : line.who == own_ ? Own : line.who == rival_ ? Rival : Won;
    return line;
}

void Bracket::show(const Rounds& all, int own) {
    rounds_ = all;
    own_ = own;
    rival_ = -1;
    if (plan_.rivals && own < 0) {
        own_ = winner(rounds - 1, 0);
        rival_ = winner(rounds - 1, 1);
    } else if (plan_.rivals && !out(own)) {
        const auto [round, from] = reached(own);
        rival_ = who(round, from ^ 1);
    }
    if (!plan_.line) return;
    for (int round = 0; round < rounds; ++round) {
        auto& from = lines(round);
        for (size_t i = 0; i < from.size(); ++i)
            from[i].set(plan_.line(lineOf(round, int(i))));
        auto& met = buttons(round);
        for (size_t i = 0; i < met.size(); ++i) {
            auto* fought = match(round, int(i));
            const Line line = lineOf(round, int(i) * 2 + (fought && fought->winner ? 1 : 0));
            const float size = line.way >= Rival ? plan_.ownSize : plan_.size;
            const std::string combatid = fought && fought->decided ? fought->combatid : "";
            met[i].node().need<Sprite>().set(plan_.match(line, !combatid.empty()));
            met[i].node().size = {size, size};
            met[i].show(combatid);
        }
    }
}
