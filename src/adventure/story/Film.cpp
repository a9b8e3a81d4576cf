#include "adventure/story/Film.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/Process.h"

// The rim of light is the same figure in white, slightly shifted towards the light.
void FilmFigure::show(const FilmRole& role) {
    constexpr float wide = .011f; // width of the rim, relative to the figure's height
    const std::string model = *role.model ? role.model : Data->role->icon.get();
    for (auto* part : {&rim, &body}) {
        Animation& figure = **part;
        figure.node().size = {role.high, role.high};
        figure.node().dress.hint = "free";
        figure.node().moveTo({});
        figure.node().scale.x = role.right ? -1 : 1;
        figure.show(model);
    }
    rim->node().flash = 1;
    rim->node().alpha = .85f;
    rim->node().depth = -1;
    rim->node().shift = role.light * (role.high * wide);
    body->node().tint = role.tint;
    node().size = {role.high, role.high};
    node().moveTo(role.feet);
}

void FilmFigure::play(const std::string& action) {
    rim->play(action);
    body->play(action);
}

void FilmMotes::onEnable() {
    constexpr int many = 18;
    constexpr float high = 300;
    if (!node().children().empty()) return;
    auto& chance = process().chance;
    for (int i = 0; i < many; ++i) {
        Node& mote = node().child("mote");
        mote.need<Sprite>().set("filmMote");
        mote.need<Sprite>().light = true;
        const float size = 18 + 28 * chance.part(), x = (chance.part() - .5f) * node().size.x, late = 3 * chance.part();
        mote.size = {size, size};
        mote.dress.hint = "free";
        mote.moveTo({x, 0});
        mote.alpha = 0;
        const float rises = 2.4f + 2 * chance.part();
        process()
            .tween(mote, Motion::Shift, {}, Vec2{-x * .4f, high * (.4f + .6f * chance.part())}, rises, late)
            .with(Ease::Linear)
            .looping(Play::Loop);
        process().tween(mote, Motion::Alpha, 0, 1, rises / 2, late).looping(Play::PingPong);
    }
}

void Film::cast(std::span<const FilmRole> roles) {
    for (auto& role : roles)
        node().at(role.part).need<FilmFigure>().show(role);
}

FilmFigure* Film::who(std::string_view part) const {
    Node* n = node().find(part);
    return n ? n->get<FilmFigure>() : nullptr;
}

void Film::rest(std::span<const FilmRow> rows, int step) {
    for (auto& row : rows)
        if (Node* part = row.step == step ? node().find(row.part) : nullptr)
            process()
                .tween(*part, row.motion, row.from, row.to, row.length, row.delay)
                .with(Ease::InOut)
                .looping(Play::PingPong);
}

Moves& Film::play(std::span<const FilmRow> rows, int step) {
    Moves::Rows now;
    for (auto& row : rows) {
        if (row.step != step) continue;
        Node* part = node().find(row.part);
        if (part)
            now.push_back({*part, row.motion, row.from, row.to, row.length, row.delay, row.ease});
        else
            process().log.error("a film has no \"" + std::string(row.part) + "\"");
    }
    return moves->play(std::move(now));
}
