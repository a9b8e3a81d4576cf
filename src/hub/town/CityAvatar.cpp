#include "hub/town/CityAvatar.h"
#include "engine/Process.h"

void CityAvatar::live(Vec2 feet, float high, const std::string& name) {
    standAt(feet, high);
    body->node().size = {high * .7f, high * .9f}; // without the air around it
    body->node().moveTo({0, high * -.1f});
    talkBg->moveTo({0, high * .72f});
    nameTxt->set(name);
    nameTxt->node().size = {nameTxt->measure().x + 18, 26};
    nameTxt->node().moveTo({0, -high * .546f - 15});
}

void CityAvatar::showName() { nameTxt->setActive(true); }

void CityAvatar::showTalkMsg(const std::string& msg) {
    msgStr = msg;
    talkTxt->set(msg + "...");
    talkTxt->node().size.x = talkTxt->measure().x + 2;
    talkBg->size.x = talkTxt->node().size.x + 24;
    float x = node().rest().x, room = 310 - talkBg->size.x / 2; // within the canvas
    talkBg->moveTo({std::clamp(x, -room, std::max(-room, room)) - x, talkBg->rest().y});
    talkBg->setActive(true);
    hideEmotion();
    cancelInvoke(&CityAvatar::showTalkPoint);
    invoke(1, &CityAvatar::showTalkPoint, 1);
}

void CityAvatar::showTalkPoint() {
    pCount = pCount % 3 + 1;
    talkTxt->set(msgStr + std::string(size_t(pCount), '.'));
}

void CityAvatar::lookLeftAndRight(Handler<> callback, int count, float delayTime) {
    changeDirect = nowDirect() == Left ? Right : Left;
    process().after(delayTime,
        {this, [=, this] { count > 0 ? lookLeftAndRight(callback, count - 1, delayTime) : callback(); }});
}

// --- scenes ---

void CityAvatar::hop(float height, float up, float down, Handler<> callback) {
    jumpHeight = height;
    jumpUpTime = up;
    jumpDownTime = down;
    showJump(model->node().rest(), model->node().rest(), std::move(callback));
}

void CityAvatar::go(Vec2 from, Vec2 to, float seconds, Handler<> callback) {
    node().moveTo(from);
    showMoveTo(to, std::move(callback), seconds);
}

void CityAvatar::showSmallJump(Handler<> callback) {
    hop(8, .15f, .05f, {this, [=, this] { hop(4, .15f, .05f, callback); }});
}

void CityAvatar::showFallDown(Vec2 from, Vec2 to, bool left, Handler<> callback) {
    float lying = left ? -90 : 90, slide = left ? 50 : -50;
    Node& body = model->node();
    Handler<> rise{this, [=, this, &body] {
                       jumpHeight = 90;
                       jumpUpTime = .15f;
                       jumpDownTime = .1f;
                       process().tween(body, Motion::Turn, lying, 0, .2f);
                       showJump(body.rest(), {}, callback);
                   }};
    Handler<> land{this, [=, this] {
                       process().tween(node(), Motion::Place, to, to + Vec2{slide, 0}, .4f);
                       showSmallJump({this, [=, this] { process().after(.8f, rise); }});
                   }};
    jumpHeight = 60;
    jumpUpTime = .2f;
    jumpDownTime = .15f;
    process().tween(body, Motion::Turn, 0, lying, .15f, .1f);
    process().tween(node(), Motion::Place, from, to, .2f);
    showJump({}, {0, -15}, land);
}

void CityAvatar::showMoveFallDown(float delay, bool left, float fromY, Handler<> callback, float runTime, float fromX,
    float toX, float fallWidth) {
    float side = left ? -1 : 1, start = side * (fromX ? fromX : 400), end = side * (toX ? toX : 55);
    float x = fallWidth ? fallWidth + end : -end;
    auto fall = [=, this] { showFallDown({end, fromY}, {x, fromY}, left, callback); };
    auto run = [=, this] { go({start, fromY}, {end, fromY}, runTime ? runTime : 1.5f, {this, fall}); };
    process().after(delay, {this, run});
}

void CityAvatar::showOutScreen(bool left, float fromY, Handler<> callback) {
    go({node().rest().x, fromY}, {left ? 400.f : -400.f, fromY}, 1.5f, std::move(callback));
}

void CityAvatar::jumpStone(float delay, bool left, float fromY, Handler<> callback) {
    float side = left ? -1 : 1;
    auto at = [=](float x) { return Vec2{side * x, fromY}; };
    Handler<> over{this, [=, this] {
                       jumpHeight = 65;
                       jumpUpTime = .3f;
                       jumpDownTime = .2f;
                       showJump({}, {});
                       go(at(60), at(-60), .3f, {this, [=, this] { go(at(-60), at(-400), 1.5f, callback); }});
                   }};
    process().after(delay, {this, [=, this] { go(at(400), at(60), 1.5f, over); }});
}
