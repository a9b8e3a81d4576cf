#include "pieces/people/MovieAvatar.h"
#include "engine/Process.h"

static constexpr float edge = 400, stone = 60, across = 1.5f;

// --- parts of the moves ---

Moves& MovieAvatar::go(bool left, Vec2 from, Vec2 to, float seconds, float delay) {
    changeDirect = left ? Right : Left;
    State(walk);
    model->node().turn = 0;
    model->node().moveTo({});
    end_ = to;
    return moves->play({{*this, Motion::Place, from, to, seconds, delay, Ease::Linear}});
}

Moves::Rows MovieAvatar::hop(Vec2 from, Vec2 to, float height, float up, float down, float delay) {
    jumpHeight = height;
    jumpUpTime = up;
    jumpDownTime = down;
    Vec2 top = from + Vec2{0, height};
    float small = height > 30 ? .6f : .9f;
    return {
        {model, Motion::Place, from, top, up, delay},
        {model, Motion::Place, top, to, down, delay + up, Ease::In},
        {shadow, Motion::Scale, Vec2{1, 1}, Vec2{small, small}, up, delay},
        {shadow, Motion::Scale, Vec2{small, small}, Vec2{1, 1}, down, delay + up, Ease::In},
    };
}

void MovieAvatar::tell(Moves& after, Handler<> callback) {
    waiting_.push_back(std::move(callback));
    after.then({this, &MovieAvatar::over});
}

void MovieAvatar::over() {
    for (auto& callback : std::exchange(waiting_, {}))
        process().call(callback);
}

// --- walks ---

void MovieAvatar::showEnterScreen(bool left, int toX, float fromY, Handler<> callback, float runTime) {
    float to = float(toX), from = edge - to;
    auto& walked = go(left, {left ? -from : from, fromY}, {to, fromY}, runTime > 0 ? runTime : across);
    tell(walked.then({this, [this] { State(stand); }}), std::move(callback));
}

void MovieAvatar::showOutScreen(bool left, float fromY, Handler<> callback) {
    tell(go(left, end_, {left ? edge : -edge, fromY}, across), std::move(callback));
}

void MovieAvatar::showMoveToStone(bool left, float fromY, Handler<> callback) {
    auto& walked = go(left, end_, {left ? -stone : stone, fromY}, .3f);
    tell(walked.then({this, [this] { State(stand); }}), std::move(callback));
}

void MovieAvatar::jumpStone(float delay, bool left, float fromY, Handler<> callback) {
    float side = left ? -1 : 1;
    Vec2 start{side * edge, fromY}, before{side * stone, fromY}, behind{-before.x, fromY}, out{-start.x, fromY};
    go(left, start, before, across, delay)
        .then(hop({}, {}, 65, .3f, .2f))
        .together({
            {*this, Motion::Place, before, behind, .3f, 0, Ease::Linear},
            {*this, Motion::Place, behind, out, across, .3f, Ease::Linear},
        });
    end_ = out;
    tell(*moves, std::move(callback));
}

// --- stumbling ---

// The place of the model when it lies on its side, as it turns around its middle.
Vec2 MovieAvatar::lying() const { return {0, node().size.x * -.3f}; }

Moves& MovieAvatar::trip(Vec2 from, Vec2 to, bool left) {
    float turned = left ? -90 : 90;
    Vec2 rest = to + Vec2{left ? 50.f : -50.f, 0};
    end_ = rest;
    moves->then({this, [this] { State(stand); }})
        .together(hop({}, lying(), 60, .2f, .15f))
        .together({
            {*this, Motion::Place, from, to, .2f},
            {model, Motion::Turn, 0, turned, .15f, .1f},
        })
        .then({{*this, Motion::Place, to, rest, .4f}});
    bounce();
    return moves->after(.8f, hop(lying(), {}, 90, .15f, .1f)).together({{model, Motion::Turn, turned, 0, .2f}});
}

void MovieAvatar::bounce() {
    moves->together(hop(lying(), lying(), 8, .15f, .05f)).together(hop(lying(), lying(), 4, .15f, .05f, .2f));
}

void MovieAvatar::showMoveFallDown(float delay, bool left, float fromY, Handler<> callback, float runTime, float fromX,
    float toX, float fallWidth) {
    float side = left ? -1 : 1, start = side * (fromX != 0 ? fromX : edge), end = side * (toX != 0 ? toX : 55);
    float slide = fallWidth != 0 ? end + fallWidth : -end;
    go(left, {start, fromY}, {end, fromY}, runTime > 0 ? runTime : across, delay);
    tell(trip({end, fromY}, {slide, fromY}, left), std::move(callback));
}

void MovieAvatar::showFallDown(Vec2 from, Vec2 to, bool left, Handler<> callback) {
    moves->stop();
    tell(trip(from, to, left), std::move(callback));
}

void MovieAvatar::showSmallJump(Handler<> callback) {
    moves->stop();
    bounce();
    tell(*moves, std::move(callback));
}

// --- speaking and looking around, also while walking ---

void MovieAvatar::showTalkMsg(const std::string& msg, bool left, Handler<> callback, float showTime, float delay) {
    hideEmotion();
    const auto side = left ? Balloon::Right : Balloon::Left;
    speech->say(msg, overHead(), {.stay = showTime, .delay = delay, .side = side}, std::move(callback));
}

void MovieAvatar::lookLeftAndRight(Handler<> callback, int count, float delayTime) {
    glances->stop();
    for (int i = 0; i <= count; ++i)
        glances
            ->then({this,
                [this] {
                    changeDirect = nowDirect() == Left ? Right : Left;
                    changeState = stand;
                }})
            .after(delayTime, Handler<>{});
    glances->then(std::move(callback));
}
