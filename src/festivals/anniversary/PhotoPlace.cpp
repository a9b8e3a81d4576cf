#include "festivals/anniversary/PhotoPlace.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"

static constexpr Color rim{255, 248, 224};

void PhotoPlace::show(const std::string& who, Vec2 feet, float high, State state) {
    state_ = state;
    const bool missing = state == Missing;
    const float side = feet.x > 0 ? 1.f : -1.f, line = high > 200 ? 3.2f : 2.2f;
    node().moveTo(feet);
    node().shift = {};
    auto stand = [&](Animation& figure, Vec2 at, Color over) {
        Node& n = figure.node();
        n.size = {high, high};
        n.scale.x = side; // faces the middle
        n.moveTo(at);
        n.silhouette = over;
        figure.speed = missing ? 0.f : 1.f;                       // all figures of a gap have the same pose
        figure.show(missing ? holding(who, Tool::Nothing) : who); // a missing friend is shown without tools
        figure.play("stand");
    };
    for (size_t i = 0; i < edge.size(); ++i) {
        edge[i].setActive(missing);
        if (missing) stand(edge[i], Vec2{line, 0}.turned(360 * float(i) / float(edge.size())), rim);
    }
    stand(*model, {}, missing ? behind : Color{0, 0, 0, 0});
    shadow->setActive(!missing);
    shadow->set("shadow");
    shadow->node().size = {high * .62f, high * .17f};
    shadow->node().moveTo({0, 1});
    whoTxt->setActive(missing && high > 200);
    whoTxt->set("?");
    whoTxt->node().moveTo({0, high * .62f});
    if (state == Here && high < 200 && process().chance.part() < .4f) cheer();
}

void PhotoPlace::come() {
    state_ = Here;
    auto land = [this] {
        process()
            .tween(node(), Motion::Shift, Vec2{0, 70}, Vec2{}, .2f)
            .with(Ease::In)
            .then({this, &PhotoPlace::cheer});
    };
    process().tween(node(), Motion::Shift, Vec2{}, Vec2{0, 70}, .18f).only({this, land});
    process().tween(model->node(), Motion::Flash, .9f, 0, .5f);
}
