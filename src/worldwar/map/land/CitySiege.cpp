#include "worldwar/map/land/CitySiege.h"
#include "core/tools/SoundUtils.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Figure.h"

static constexpr float guardHigh = 88;

static float sizeOf(int type) { // size of a city, compared with the largest kind
    return type == TILE_BUILDING_LARGE ? 1 : type == TILE_BUILDING_MIDDLE ? .76f : .72f;
}
float CitySiege::lift(int type) { return 110 * (1 - sizeOf(type)); }

std::string CitySiege::guardOf(WorldSide side) {
    constexpr unsigned cloths[] = {0x7d6cc0, Side::Friend, Side::Friend, Side::Foe}; // colours of the roofs
    return dressed("zhongjiaqishi", cloths[side]);
}

int CitySiege::figures(int troops, int total) { return total > most ? (troops * most + total - 1) / total : troops; }

// Places on both sides of the gate, from the gate outwards. Standing guards are close together, fallen ones lie further
// out.
void CitySiege::place(int number, bool stands) {
    constexpr Vec2 up[] = {{0, -104}, {54, -98}, {104, -86}, {150, -66}, {190, -40}};
    constexpr Vec2 down[] = {{0, -112}, {112, -118}, {152, -104}, {188, -70}, {212, -36}};
    auto& guard = guards[size_t(number)];
    const Vec2 at = (stands ? up : down)[(number + 1) / 2];
    guard.node().moveTo({number % 2 ? -at.x : at.x, at.y});
    guard.node().scale.x = guard.node().rest().x > 0 ? -1 : 1;
    guard.node().alpha = stands ? 1 : .8f;
    guard.play(stands ? "stand" : "lie");
}

Vec2 CitySiege::stand(int number, const WorldWarData::PosInfo& city) const {
    constexpr Vec2 places[] = {{108, -146}, {202, -128}, {266, -66}, {286, 14}}, behind{24, -22}; // around the walls
    constexpr int many = int(std::size(places));
    const int guards = tile_ == city.pos ? stands_ : 0, outside = guards > 7 ? 2 : guards > 5 ? 1 : 0;
    const int pair = number / 2 + outside;
    const Vec2 at = places[pair % many] + behind * float(pair / many) + Vec2{0, lift(city.type)};
    return {number % 2 ? at.x : -at.x, at.y};
}

void CitySiege::show(const WorldWarData::PosInfo& city, const WorldWarData::Siege& siege) {
    const bool same = isActive() && tile_ == city.pos && side_ == city.side;
    const int stand = std::clamp(figures(siege.step, siege.total), 0, most), before = same ? stands_ : stand;
    tile_ = city.pos;
    side_ = city.side;
    stands_ = stand;
    setActive(true);
    node().moveTo(placeOf(city.pos));
    men->scale = Vec2{1, 1} * sizeOf(city.type);
    board->moveTo({0, lift(city.type) - 218});
    shield->set("garrisoned" + std::to_string(city.side));
    nameTxt->set(city.buildInfo ? city.buildInfo->name : "");
    leftTxt->set(tr("CitySiege.leftTxt", siege.step, siege.total));
    backTxt->show(siege.revive, onRevived, CountdownLabel::Minutes);
    backTxt->setActive(siege.step < siege.total); // hidden while the garrison is complete
    if (same && before == stand) return;
    moves->finish(); // guards who are still falling lie down at once
    const std::string model = guardOf(city.side);
    std::vector<Ahead> soon;
    for (const char* does : {"attack", "lie"})
        for (bool mirrored : {false, true})
            soon.push_back({model, {0, guardHigh * men->scale.y}, does, mirrored});
    if (!same) process().picture().prepare(soon);
    for (int i = 0; i < most; ++i) {
        auto& guard = guards[size_t(i)];
        guard.setActive(i < figures(siege.total, siege.total));
        if (!guard.isActive()) continue;
        guard.show(model);
        guard.speed = .88f + .05f * float(i % 5); // so that they don't all blink at once
        place(i, i < std::max(before, stand));
    }
    fights_ = -1;
    if (stand < before) fall(before, stand);
}

// The guards fall one after the other, the outermost first: up, over, and down with a thump.
void CitySiege::fall(int from, int to) {
    constexpr float up = .1f, down = .12f;
    for (int i = from - 1; i >= to; --i) {
        auto& guard = guards[size_t(i)];
        const Vec2 ground{}, high{guard.node().rest().x < 0 ? -12.f : 12.f, 34};
        moves
            ->then({{guard, Motion::Shift, ground, high, up}, {guard, Motion::Shift, high, ground, down, up, Ease::In}})
            .then({this, [this, i] {
                       place(i, false);
                       SoundUtils::PlaySFX("thump");
                   }});
    }
}

void CitySiege::fight(bool left, bool right) {
    const int sides = left + 2 * right;
    if (std::exchange(fights_, sides) == sides) return;
    for (int i = 0; i < stands_; ++i)
        guards[size_t(i)].play("stand");
    for (int side : {0, 1}) {
        auto& dust = fray[size_t(side)];
        dust.setActive(stands_ && (sides & 1 << side));
        if (!dust.isActive()) continue;
        const bool last = stands_ % 2 == side; // the outermost standing guard is on this side
        auto& guard = guards[size_t(std::max(0, stands_ - (last ? 1 : 2)))];
        guard.play("attack");
        dust.node().moveTo(guard.node().rest() + Vec2{side ? 22.f : -22.f, -2});
    }
}
