#include "worldwar/map/FortRaised.h"
#include "core/tools/SoundUtils.h"
#include "engine/draw/Figure.h"

static constexpr Vec2 none{}, full{1, 1};

void FortRaised::prepare(WorldPos tile, const char* word) {
    if (auto before = std::exchange(stands_, {})) before();
    moves->stop();
    node().moveTo(placeOf(tile));
    wordTxt->set(*word ? tr(word) : "");
    showIf(false, light, wordTxt, &crew[0], &crew[1]);
    for (size_t i = 0; i < crew.size(); ++i)
        if (crew[i].model.empty()) crew[i].show(holding("troop_recruit_" + std::to_string(i + 1), Tool::Hammer));
    SoundUtils::PlaySFX("thump");
}

Moves::Rows FortRaised::cheer() {
    SoundUtils::PlaySFX(SoundUtils::levelup);
    constexpr Vec2 low{0, 96}, high{0, 134};
    constexpr float stays = 1.3f;
    Moves::Rows rows{{light, Motion::Scale, Vec2{.2f, .2f}, full, .3f}, {light, Motion::Alpha, 1, 0, .6f, .3f},
        {dust, Motion::Alpha, 1, 0, .4f}, {wordTxt, Motion::Place, low, high, .3f, 0, Ease::OutBack},
        {wordTxt, Motion::Alpha, 1, 0, .4f, stays}};
    for (auto& one : crew) {
        one->play("cheer");
        rows.push_back({one, Motion::Scale, none, full, .16f, 0, Ease::OutBack});
        rows.push_back({one, Motion::Alpha, 1, 0, .3f, stays + .1f});
    }
    return rows;
}

void FortRaised::begin(WorldPos tile) {
    prepare(tile, "");
    tower->setActive(false);
    moves->play({{dust, Motion::Scale, Vec2{.3f, .3f}, Vec2{1.2f, 1.2f}, .5f}, {dust, Motion::Alpha, 1, 0, .5f, .2f}});
}

void FortRaised::found(WorldPos tile, Handler<> stands) {
    prepare(tile, "FortRaised.found");
    stands_ = std::move(stands);
    constexpr float waits = .15f, rises = .45f;
    const Vec2 foot{0, -tower->node().size.y * .36f};
    auto stood = [this] {
        if (auto known = std::exchange(stands_, {})) known();
        constexpr float drawn = .1f; // by then the land shows the fortress
        moves->together(cheer()).together({{tower, Motion::Alpha, 1, 0, .01f, drawn}});
    };
    moves
        ->play({{dust, Motion::Scale, Vec2{.3f, .3f}, Vec2{1.3f, 1.3f}, rises}, {dust, Motion::Alpha, 1, 1, rises},
            {tower, Motion::Alpha, 1, 1, rises},
            {tower, Motion::Scale, Vec2{1, .02f}, full, rises, waits, Ease::OutBack},
            {tower, Motion::Shift, foot, none, rises, waits, Ease::OutBack}})
        .then({this, stood});
}

void FortRaised::grow(WorldPos tile) {
    prepare(tile, "FortRaised.grow");
    constexpr float leaps = .16f;
    constexpr Vec2 tall{1.02f, 1.2f}, up{0, 16};
    moves
        ->play({{dust, Motion::Scale, Vec2{.3f, .3f}, Vec2{1.2f, 1.2f}, leaps * 2}, {dust, Motion::Alpha, 1, 1, leaps},
            {tower, Motion::Alpha, 1, 1, leaps}, {tower, Motion::Scale, full, tall, leaps},
            {tower, Motion::Shift, none, up, leaps}, {tower, Motion::Scale, tall, full, leaps, leaps, Ease::In},
            {tower, Motion::Shift, up, none, leaps, leaps, Ease::In}})
        .then({this, [this] { moves->together(cheer()).together({{tower, Motion::Alpha, 1, 0, .01f}}); }});
}
