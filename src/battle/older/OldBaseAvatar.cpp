#include "battle/older/OldBaseAvatar.h"
#include "engine/Process.h"

static constexpr int steps = 3;
using Way = OldBaseAvatar::Action;
static constexpr Way turnRound[] = {Way::down, Way::left, Way::up};

double OldBaseAvatar::now() const { return ignoreTimeScale ? process().real() : process().scaled(); }

void OldBaseAvatar::onStart() {
    if (!picName.empty()) loadPic(picName);
}

void OldBaseAvatar::loadPic(const std::string& picStr) {
    picName = picStr.empty() ? "11000001" : picStr;
    shadow->set("shadow");
    shadow->setActive(showShadow);
    Play();
}

void OldBaseAvatar::Play() {
    if (picName.empty()) return;
    int next = mIndex + (framerate < 1 ? -1 : 1);
    if (!playing_ && !loop && (next < 0 || next >= steps)) mIndex = framerate < 0 ? steps - 1 : 0;
    playing_ = true;
    show();
}

void OldBaseAvatar::ResetToBeginning() {
    mIndex = framerate < 0 ? steps - 1 : 0;
    show();
}

void OldBaseAvatar::show() {
    static constexpr int rows[] = {0, 3, 2, 2}; // row of each direction's pictures; right is the mirrored left
    mUpdate = now() + (framerate ? 1. / std::abs(framerate) : 0);
    picture->set(picName + "_" + std::to_string(rows[cState] * steps + mIndex));
    picture->node().scale.x = cState == right ? -1 : 1;
    if (!std::exchange(showJump, false) || std::exchange(jumping, true)) return;
    auto land = [this] {
        auto& fall = process().tween(picture->node(), Motion::Shift, Vec2{0, 50}, Vec2{}, .18f);
        fall.with(Ease::In).only({this, [this] { jumping = false; }});
    };
    process().tween(picture->node(), Motion::Shift, Vec2{}, Vec2{0, 50}, .25f).only({this, land});
}

void OldBaseAvatar::onUpdate() {
    if (!playing_) return;
    cState = mTurnRound ? turnState : state;
    if (!framerate || now() < mUpdate) return;
    int next = mTurnRound ? steps : mIndex + (framerate < 0 ? -1 : 1);
    if (!loop && (next < 0 || next >= steps)) return Pause();
    if (mTurnRound) turnOn();
    mIndex = mTurnRound ? 0 : (next + steps) % steps;
    show();
}

// Turns to the right, then through all other directions a little slower.
void OldBaseAvatar::turnOn() {
    if (turnState == right) {
        turnIndex = -1;
        turnState = turnRound[0];
        framerate = int(float(framerate) * .8f);
    } else if (++turnIndex < int(std::size(turnRound))) {
        turnState = turnRound[turnIndex];
    } else {
        turnState = right;
        framerate = int(float(framerate) / .8f);
        mTurnRound = alwaysTurnRound;
    }
}
