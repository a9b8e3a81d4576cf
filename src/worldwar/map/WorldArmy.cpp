#include "worldwar/map/WorldArmy.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include "engine/draw/Ahead.h"
#include "engine/draw/Canvas.h"
#include "worldwar/society/WorldWarSocietyData.h"

static constexpr float high = 78, room = 104; // room: height of the picture, including a raised weapon

void WorldArmy::show(const WorldWarData::LineInfo& line, bool ours) {
    march = line.id;
    friendly = ours;
    const std::string side = friendly ? "0" : "1";
    foot->set("worldFoot" + side);
    flag->set("worldColours" + side);
    const std::string model = dressed("zhongjiaqishi", friendly ? Side::Friend : Side::Foe); // all armies look alike
    if (std::exchange(shown_, model) != model) body->show(model);
    nameTxt->set("");                     // removes the name of the last army
    body->changeState = BaseAvatar::walk; // also for a figure that gets its leader's face at once
    body->standAt({}, room);
}

void WorldArmy::goTo(Vec2 place, bool toTheRight) {
    step(place, toTheRight);
    body->changeState = BaseAvatar::walk;
    name->moveTo({0, 108});
}

static std::string allyOf(const std::string& roleName) {
    return dressed(Services::Data->of<WorldWarSocietyData>().faceOf(roleName), Side::Friend);
}

void WorldArmy::prepare(Process& process, const std::string& roleName, Handler<> done) {
    std::vector<Ahead> all;
    for (const char* does : {"walk", "attack"})
        for (bool mirrored : {false, true})
            all.push_back({allyOf(roleName), {0, room}, does, mirrored});
    process.picture().prepare(all, std::move(done));
}

void WorldArmy::step(Vec2 place, bool toTheRight) {
    node().moveTo(place);
    node().depth = -int(place.y); // nearer armies are drawn later
    body->changeDirect = toTheRight ? BaseAvatar::Right : BaseAvatar::Left;
    flag->node().scale.x = toTheRight ? -1 : 1; // the flag hangs behind the army
    flag->node().moveTo({toTheRight ? -27.f : 27.f, 62});
}

void WorldArmy::fightAt(Vec2 place, bool toTheRight) {
    constexpr float closing = .12f; // part of the remaining way in each frame: the next guard stands elsewhere
    const Vec2 way = place - node().rest();
    step(way.length() > 300 ? place : node().rest() + way * closing, toTheRight);
    body->changeState = BaseAvatar::attack;
    name->moveTo({0, -28}); // leaves the guards above visible
}

void WorldArmy::tellName(const std::string& roleName) {
    const std::string shown = plain(roleName);
    name->setActive(!shown.empty());
    if (shown.empty() || nameTxt->text() == shown) return;
    nameTxt->set(shown);
    if (const std::string model = allyOf(roleName); std::exchange(shown_, model) != model) body->show(model);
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
