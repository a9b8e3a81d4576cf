#include "pieces/people/BaseAvatar.h"
#include "engine/Process.h"

static constexpr const char* actions[] = {"walk", "stand", "attack"};
static constexpr const char* faces[] = {"none", "zzz", "Love", "Bulb", "dian", "Exclamationmark", "Music", "Chaos",
    "Sweat", "Angry", "Questionmark"};

void BaseAvatar::onCreate() { shadow->set("shadow"); }

void BaseAvatar::show(const std::string& name) {
    hideEmotion();
    model->show(name);
    Play();
    turn();
}

void BaseAvatar::pose(const std::string& name, const Pose& as) {
    setActive(!name.empty());
    if (name.empty()) return;
    changeState = stand;
    changeDirect = as.looks.value_or(as.feet.x < 0 ? Right : Left);
    show(name);
    standAt(as.feet, as.high);
    shadow->setActive(as.shadow);
    model->play(as.does);
}

void gather(const Fields<BaseAvatar>& figures, std::initializer_list<std::pair<std::string, BaseAvatar::Pose>> people) {
    size_t i = 0;
    for (auto& [name, as] : people)
        figures[i++].pose(name, as);
}

Vec2 BaseAvatar::middleOf(Vec2 feet, float high) { return feet + Vec2{0, high * .546f}; }

Vec2 BaseAvatar::overHead() const { return node().onCanvas({0, model->top() - node().size.y * .42f}); }

void BaseAvatar::standAt(Vec2 feet, float high) {
    node().size = {high, high * 1.3f};
    node().moveTo(middleOf(feet, high));
    node().depth = -int(feet.y);
}

void BaseAvatar::Play() {
    cState = changeState;
    model->play(actions[cState], cState == attack ? Handler<>(this, &BaseAvatar::endAttack) : Handler<>());
}

void BaseAvatar::turn() { // figures are painted looking to the left
    cDirect = changeDirect;
    model->node().scale.x = cDirect == Right ? -1 : 1;
}

void BaseAvatar::onUpdate() {
    if (model->model.empty()) return;
    if (cState != changeState) Play();
    if (cDirect != changeDirect) turn();
    constexpr float upright = 1, lying = 1.9f; // the shadow of a lying figure is longer
    const bool lies = model->action == "lie", isLong = shadow->node().scale.x > upright;
    if (lies != isLong) shadow->node().scale.x = lies ? lying : upright;
}

void BaseAvatar::showAttack(Handler<> callback) {
    changeState = attack;
    attackBack = std::move(callback);
}

void BaseAvatar::endAttack() {
    cState = stand; // so that the handler can start another attack
    if (changeState == attack) changeState = stand;
    auto back = std::exchange(attackBack, {});
    back();
}

// --- feelings ---

void BaseAvatar::showEmotion(Face feeling) {
    if (feeling == none) return;
    face->set(std::string("face_") + faces[feeling]);
    face->setActive(true);
    process().tween(face->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .25f).with(Ease::OutBack);
    cancelInvoke(&BaseAvatar::hideEmotion);
    invoke(2, &BaseAvatar::hideEmotion);
}

void BaseAvatar::showRandomEmotion() {
    if (process().chance.between(0, 99) > 50) showEmotion(Face(process().chance.between(none, Questionmark)));
}

void BaseAvatar::isEmotion(bool on) {
    _isEmotion = on;
    cancelInvoke(&BaseAvatar::showRandomEmotion);
    if (on) invoke(12, &BaseAvatar::showRandomEmotion, 12);
}

// --- movements ---

void BaseAvatar::leaveGround() {
    jumping = true;
    process()
        .tween(shadow->node(), Motion::Scale, Vec2{1, 1}, Vec2{.6f, .6f}, jumpUpTime)
        .only({this,
            [this] {
                process().tween(shadow->node(), Motion::Scale, Vec2{.6f, .6f}, Vec2{1, 1}, jumpDownTime).with(Ease::In);
            }});
}

void BaseAvatar::onHalt() {
    model->node().turn = 0; // it may be in the middle of a turn
    if (!std::exchange(jumping, false)) return;
    model->node().moveTo({});
    shadow->node().scale = {1, 1};
}

void BaseAvatar::land(Vec2 at, const Handler<>& callback) {
    jumping = false;
    model->node().moveTo(at);
    callback();
}

void BaseAvatar::showJump(Vec2 init, Vec2 jumpTo, Handler<> callback) {
    if (jumping) return;
    leaveGround();
    Vec2 top = init + Vec2{0, jumpHeight};
    process()
        .tween(model->node(), Motion::Place, init, top, jumpUpTime)
        .only({this, [=, this] {
                   process()
                       .tween(model->node(), Motion::Place, top, jumpTo, jumpDownTime)
                       .with(Ease::In)
                       .only({this, [=, this] { land(jumpTo, callback); }});
               }});
}

void BaseAvatar::showJumpTo(Vec2 target, Handler<> callback) {
    if (jumping) return;
    process().tweenTo(node(), Motion::Place, target, jumpUpTime);
    showJump({}, {}, std::move(callback));
}

void BaseAvatar::showMoveTo(Vec2 target, Handler<> callback, float seconds) {
    changeState = walk;
    auto arrived = [this, callback] {
        changeState = stand;
        callback();
    };
    process().tweenTo(node(), Motion::Place, target, seconds).with(Ease::Linear).then({this, arrived});
}

void BaseAvatar::showRound(float angle) {
    process().tween(model->node(), Motion::Turn, 0, angle, angle * .3f / 360).with(Ease::Linear);
    hideEmotion();
}

void BaseAvatar::playEffect(Animation* effect) {
    if (!effect) return;
    effect->setActive(true);
    effect->play(effect->action);
}
