#include "worldwar/map/land/CitySiege.h"
#include "core/tools/SoundUtils.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"

static std::string guardOf(int side) {
    constexpr unsigned nobody = 0x7d6cc0;
    return dressed("zhongjiaqishi", side == SIDE_ENEMY ? unsigned(Side::Foe) : nobody);
}

void CitySiege::paint(std::vector<Ahead>& all) {
    constexpr float high = 88;
    for (const char* does : {"stand", "attack", "lie"})
        for (bool mirrored : {false, true})
            all.push_back({guardOf(SIDE_NONE), {0, high}, does, mirrored});
}

// Who stands closes up to the gate; who has fallen lies farther out.
void CitySiege::place(int number, bool stands) {
    constexpr Vec2 up[] = {{0, -104}, {54, -98}, {104, -86}, {150, -66}, {190, -40}};
    constexpr Vec2 down[] = {{0, -112}, {112, -118}, {152, -104}, {188, -70}, {212, -36}};
    const Vec2 at = (stands ? up : down)[(number + 1) / 2];
    guards[size_t(number)].node().moveTo({number % 2 ? -at.x : at.x, at.y});
}

Vec2 CitySiege::stand(int number) {
    constexpr Vec2 places[] = {{-108, -146}, {108, -146}, {-186, -150}, {186, -150}};
    return places[size_t(number) % std::size(places)];
}

void CitySiege::fight(int armies) {
    for (int i = 0; i < stands_; ++i) { // whoever is met strikes back
        auto& guard = guards[size_t(i)];
        const bool strikes = i >= stands_ - std::min(armies, int(fray.size()));
        const char* does = strikes ? "attack" : "stand";
        guard.node().scale.x = guard.node().rest().x > 0 ? -1 : 1;
        if (guard.action != does) guard.play(does);
    }
    for (int i = 0; i < int(fray.size()); ++i) {
        const int next = stands_ - 1 - i; // who falls next
        auto& dust = fray[size_t(i)];
        dust.setActive(i < armies && next >= 0);
        if (!dust.isActive()) continue;
        const Vec2 at = guards[size_t(next)].node().rest();
        dust.node().moveTo(at + Vec2{at.x < 0 ? -22.f : 22.f, -2});
    }
}

void CitySiege::show(const WorldWarData::PosInfo& city, const WorldWarData::Siege& siege) {
    const WorldPos tile = city.pos;
    const int side = city.side;
    const bool same = isActive() && tile_ == tile;
    const int before = std::exchange(stands_, std::min(siege.step, most)), all = std::min(siege.total, most);
    tile_ = tile;
    setActive(true);
    node().moveTo(placeOf(tile));
    shield->set("garrisoned" + std::to_string(std::clamp(side, 0, 3)));
    nameTxt->set(city.buildInfo ? city.buildInfo->name : "");
    leftTxt->set(tr("CitySiege.left", siege.step, siege.total));
    backTxt->show(siege.revive, onRevived, CountdownLabel::Minutes);
    backTxt->setActive(siege.step < siege.total); // nobody has to come back yet
    if (same && before == stands_) return;
    const std::string model = guardOf(side);
    const bool falls = same && stands_ < before;
    for (int i = 0; i < most; ++i) {
        guards[size_t(i)].setActive(i < all);
        if (i >= all) continue;
        auto& guard = guards[size_t(i)];
        guard.show(model);
        guard.speed = .88f + .05f * float(i % 5); // not all blink at once
        const bool up = i < (falls ? before : stands_);
        guard.play(up ? "stand" : "lie");
        place(i, up);
        guard.node().alpha = up ? 1 : .8f;
    }
    if (falls) fall(before, stands_);
}

// One after the other, from the outside to the gate: up, over, and down with a thump.
void CitySiege::fall(int from, int to) {
    constexpr float each = .22f, up = .12f, down = .14f;
    moves->play({});
    for (int i = from - 1; i >= to; --i) {
        auto& guard = guards[size_t(i)];
        const float side = guard.node().rest().x < 0 ? -1.f : 1.f, late = each * float(from - 1 - i);
        auto lie = [this, &guard, i] {
            guard.play("lie");
            guard.node().alpha = .8f;
            place(i, false);
            SoundUtils::PlaySFX("thump");
        };
        moves->after(late, Moves::Rows{{guard, Motion::Shift, Vec2{}, Vec2{side * 12, 34}, up},
                               {guard, Motion::Shift, Vec2{side * 12, 34}, Vec2{}, down, up, Ease::In}});
        moves->together({this, lie});
    }
}
