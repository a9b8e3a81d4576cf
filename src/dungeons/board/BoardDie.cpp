#include "dungeons/board/BoardDie.h"
#include "core/models/DataManager.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "dungeons/board/MysteryData.h"
#include "engine/Process.h"

std::string BoardDie::lying() const {
    return "DiceStop" + std::to_string(std::clamp(Data->of<MysteryData>().point.get(), 1, 6));
}

void BoardDie::lie() {
    cancelInvokes();
    diceMovie->stop();
    showIf(false, diceMovie, black);
    face->set(lying());
    face->setActive(true);
}

void BoardDie::hop() {
    constexpr float up = .12f, down = .1f;
    auto fall = [this] { process().tween(*button, Motion::Shift, Vec2{0, 14}, Vec2{}, down).with(Ease::In); };
    process().tween(*button, Motion::Shift, Vec2{}, Vec2{0, 14}, up).only({this, fall});
    process().tween(*button, Motion::Turn, 9, 0, up + down);
}

// It leaps out of the bowl, falls back, hops once more and lies still.
void BoardDie::fall(float slow, Handler<> then) {
    constexpr Vec2 rest{}, top{0, 250}, small{0, 46};
    constexpr Vec2 full{1, 1}, large{1.4f, 1.4f}, flat{1.12f, .85f};
    face->setActive(false); // the button itself stays, as a finger may hold it
    ring->setActive(false);
    showIf(true, diceMovie, black);
    process().tween(black->node(), Motion::Alpha, 0, 1, .2f);
    invoke(.1f, &BoardDie::shuffle, .1f);
    shuffle();
    SoundUtils::PlaySFX("dieLeaps");
    auto lands = [this](float loud) {
        return Handler<>{this, [this, loud] {
                             SoundUtils::PlaySFX(loud > 1 ? "dieLands" : "dieHops");
                             MovieUtils::shake(*bowl, loud > 1 ? 5 : 2, .12f);
                         }};
    };
    auto over = [this, then] {
        lie();
        then();
    };
    diceMovie
        ->play({
            {diceImage1, Motion::Place, rest, top, .25f * slow},
            {diceImage1, Motion::Scale, full, large, .25f * slow},
            {diceImage1, Motion::Turn, 0, 250, .5f * slow, 0, Ease::Linear},
            {diceImage2, Motion::Place, rest, top, .25f * slow, .04f},
            {diceImage2, Motion::Turn, 0, 250, .45f * slow, .04f, Ease::Linear},
        })
        .then({
            {diceImage1, Motion::Place, top, rest, .24f * slow, 0, Ease::In},
            {diceImage1, Motion::Scale, large, full, .24f * slow, 0, Ease::In},
            {diceImage2, Motion::Place, top, rest, .24f * slow, 0, Ease::In},
        })
        .then(lands(2))
        .then({{diceImage1, Motion::Scale, flat, full, .06f * slow}})
        .then(
            {{diceImage1, Motion::Place, rest, small, .08f * slow}, {diceImage1, Motion::Turn, 250, 360, .14f * slow}})
        .then({{diceImage1, Motion::Place, small, rest, .07f * slow, 0, Ease::In}})
        .then(lands(1))
        .then({this, &BoardDie::land})
        .then({
            {ring, Motion::Scale, Vec2{.5f, .5f}, Vec2{1.25f, 1.25f}, .2f * slow},
            {ring, Motion::Alpha, 1, 0, .2f * slow},
            {black, Motion::Alpha, 1, 0, .2f * slow},
        })
        .then({this, over});
}

void BoardDie::shuffle() {
    const std::string picture = "Dice" + std::to_string(process().chance.between(1, 6));
    diceImage1->set(picture);
    diceImage2->set(picture);
}

void BoardDie::land() {
    cancelInvokes();
    diceImage2->setActive(false);
    diceImage1->node().turn = 0;
    diceImage1->set(lying());
}
