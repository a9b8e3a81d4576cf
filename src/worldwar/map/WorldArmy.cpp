#include "worldwar/map/WorldArmy.h"
#include "engine/Process.h"
#include "engine/draw/Ahead.h"
#include "engine/draw/Canvas.h"
#include "worldwar/society/news/Wow3NewsPanel.h"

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
    name->moveTo({0, 108});
}

void WorldArmy::goTo(Vec2 place) {
    node().moveTo(place);
    node().depth = -int(place.y); // who is nearer is drawn later
}

static std::string figureOf(const std::string& name) { return dressed(NewsHeroItem::portrait(name), Side::Friend); }

void WorldArmy::prepare(Process& process, const std::string& name, Handler<> done) {
    std::vector<Ahead> all;
    for (const char* does : {"walk", "attack"})
        for (bool mirrored : {false, true})
            all.push_back({figureOf(name), {0, room}, does, mirrored});
    process.picture().prepare(std::move(all), std::move(done));
}

void WorldArmy::fightAt(Vec2 place, bool toTheRight) {
    goTo(place);
    body->changeDirect = toTheRight ? BaseAvatar::Right : BaseAvatar::Left;
    body->changeState = BaseAvatar::attack;
    flag->node().scale.x = toTheRight ? -1 : 1;
    flag->node().moveTo({toTheRight ? -27.f : 27.f, 62});
    name->moveTo({0, -28}); // the guards are seen above them
}

void WorldArmy::tellName(const std::string& name) {
    this->name->setActive(!name.empty());
    if (name.empty() || nameTxt->text() == name) return;
    nameTxt->set(name);
    const std::string model = figureOf(name);
    if (std::exchange(shown_, model) != model) body->show(model);
    constexpr float rim = 22, high = 28;
    nameSp->node().size = {nameTxt->measure().x + rim, high};
    nameSp->node().touch();
}

bool WorldArmy::covers(Vec2 place) const {
    const Vec2 away = place - node().rest();
    return std::abs(away.x) < high * .45f && away.y > -high * .2f && away.y < high * 1.1f;
}

void WorldArmy::tellTime(int64_t end) {
    runTip->setActive(end);
    if (end) timeTxt->show(end, {}, CountdownLabel::Hours);
}
