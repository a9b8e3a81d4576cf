#include "worldwar/map/WorldArmy.h"

static constexpr float high = 78, room = 104; // room: of its picture, with a weapon raised

void WorldArmy::show(const WorldWarData::LineInfo& line, bool ours) {
    march = line.id;
    friendly = ours;
    const std::string side = friendly ? "0" : "1";
    foot->set("worldFoot" + side);
    flag->set("worldColours" + side);
    const std::string model = dressed("zhongjiaqishi", friendly ? Side::Friend : Side::Foe); // all look alike
    if (std::exchange(shown_, model) != model) body->show(model);
    const bool right = placeOf(line.to()).x >= placeOf(line.from()).x;
    body->changeDirect = right ? BaseAvatar::Right : BaseAvatar::Left;
    body->changeState = BaseAvatar::walk;
    body->standAt({}, room);
    flag->node().scale.x = right ? -1 : 1; // it hangs behind the army
    flag->node().moveTo({right ? -27.f : 27.f, 62});
}

void WorldArmy::goTo(Vec2 place) {
    node().moveTo(place);
    node().depth = -int(place.y); // who is nearer is drawn later
}

bool WorldArmy::covers(Vec2 place) const {
    const Vec2 away = place - node().rest();
    return std::abs(away.x) < high * .45f && away.y > -high * .2f && away.y < high * 1.1f;
}

void WorldArmy::tellTime(int64_t end) {
    runTip->setActive(end);
    if (end) timeTxt->show(end, {}, CountdownLabel::Hours);
}
