#include "hub/guide/GuidePanel.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "pieces/people/BaseAvatar.h"

// --- the speaker ---

void GuideMessage::onCreate() {
    constexpr Vec2 feet{-226, -62};
    avatar->standAt(feet, 219);
    msgTxt->wraps = true;
}

void GuideMessage::show(const std::string& msg, const std::string& model, Handler<> end) {
    callback = std::move(end);
    avatar->changeDirect = BaseAvatar::Right;
    avatar->show(model);
    setActive(!msg.empty());
    lines_ = StringUtil::Split(msg, '|');
    count_ = 0;
    if (!msg.empty()) showTalk();
}

void GuideMessage::showTalk() {
    while (count_ < lines_.size())
        if (auto& line = lines_[count_++]; !line.empty()) return msgTxt->set(line);
    Handler<> end = callback; // a copy, as the handler may show the next message
    end();
}

// --- the button of the step ---

void GuideTarget::standFor(const Ref<Touch>& btn) {
    real_ = btn;
    sound = btn->sound;
    tells = [this] { return real_ && real_->tells ? real_->tells() : ""; };
}

bool GuideTarget::isHeld() const {
    auto* button = dynamic_cast<Button*>(real_.get());
    return button && (button->onHold || button->tells) && !button->onClick;
}

void GuideTarget::onPress(Vec2 at) {
    if (real_ && real_->enabled) real_->onPress(at);
}

void GuideTarget::onStay() {
    if (real_ && real_->enabled) real_->onStay();
}

void GuideTarget::onDrag(Vec2 at, Vec2 step) {
    if (real_ && real_->enabled) real_->onDrag(at, step);
}

void GuideTarget::onRelease(Vec2 at) {
    if (!real_ || !real_->enabled) return;
    real_->onRelease(at);
    const bool read = process().touches().stayed() && !tells().empty(); // which is no tap
    if (read || isHeld()) onDone();
}

void GuideTarget::onTap() {
    if (!real_ || isHeld()) return;
    if (!real_->enabled) return real_->onRefused();
    process().touches().count(real_); // requests count for the real button, which shows that they are pending
    real_->onTap();
    onDone();
}

// --- the overlay ---

void GuidePanel::onCreate() {
    node().depth = 1500; // above questions, as a step may point to an answer; below toasts
    shade->add<Dimmer>();
}

void GuidePanel::onEnable() { process().tween(node(), Motion::Fade, 0, 1, .2f).inRealTime(); }

void GuidePanel::dim(bool on) {
    shade->setActive(on);
    black->setActive(on);
}

void GuidePanel::speakAt(float y) {
    const float half = msgBox->node().size.y / 2, edge = process().canvasSize().y / 2 - half;
    if (button_) {
        constexpr float air = 24;
        const Node& lit = button_->node();
        const Vec2 at = lit.onCanvas();
        const float room = std::abs(lit.onCanvas(lit.size * .5f).y - at.y) + half + air + std::abs(away_.y);
        if (std::abs(y - at.y) < room) y = at.y > 0 ? at.y - room : at.y + room;
    }
    const Vec2 at{0, std::clamp(y, -edge, edge)};
    msgBox->node().moveTo(at);
    constexpr Vec2 underMedal{-226, -72}; // where it covers neither words nor the button of the step
    skip->node().moveTo(at + underMedal);
}

void GuidePanel::point(const Ref<Touch>& btn, Vec2 away, float turn, bool mirrored, Handler<> done) {
    hidePointer();
    button_ = btn;
    away_ = away;
    copy_ = &btn->node().copyLook(*target);
    copy_->shift = {};
    if (done) {
        auto& finger = copy_->add<GuideTarget>();
        finger.standFor(btn);
        finger.onDone = std::move(done);
    } else {
        copy_->add<Button>().onClick = black->onClick; // the copy covers what lies behind it
    }
    const Vec2 size = btn->node().size;
    const bool plain = btn->node().dress.look.empty(); // a picture without a plate
    halo->set(plain ? "guideGlow" : "guideHalo");
    constexpr float often = .1f;
    invoke(often, &GuidePanel::renew, often);
    halo->node().size = size + Vec2{148, 148};
    halo->setActive(true);
    arrow->node().turn = turn;
    arrow->node().scale = {reachesOver(*btn) && turn == 0 ? -1.f : 1.f, mirrored ? -1.f : 1.f};
    arrow->setActive(true);
    knock->setActive(true);
    constexpr float dips = .3f, deep = 8;
    const Vec2 back = away.length() > 0 ? away * (deep / away.length()) : Vec2{0, deep};
    process()
        .tween(arrow->node(), Motion::Shift, back, Vec2{}, dips)
        .with(Ease::InOut)
        .looping(Play::PingPong)
        .inRealTime();
    process()
        .tween(knock->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1.1f, 1.1f}, 2 * dips)
        .looping(Play::Loop)
        .inRealTime();
    process().tween(knock->node(), Motion::Alpha, 1, 0, 2 * dips).looping(Play::Loop).inRealTime();
    follow();
}

// The hand is on the right of the button, unless that is too close to the edge of the screen.
bool GuidePanel::reachesOver(const Touch& btn) const {
    constexpr float hand = 84;
    return btn.node().onCanvas().x + hand > process().canvasSize().x / 2;
}

void GuidePanel::renew() { // the button and its contents may still be moving
    if (!button_ || !copy_) return;
    const Node& from = button_->node();
    copy_->destroyChildren();
    copy_->alpha = from.alpha;
    copy_->tint = from.tint;
    for (auto& child : from.children())
        if (child->active() && !child->page) child->copyLook(*copy_);
}

void GuidePanel::hidePointer() {
    cancelInvoke(&GuidePanel::renew);
    button_ = {};
    moves->stop();
    target->destroyChildren();
    showIf(false, halo, knock, arrow);
}

void GuidePanel::sweep(Vec2 from, Vec2 to) {
    hidePointer();
    constexpr float once = 2;
    arrow->node().turn = 0;
    arrow->node().scale = {1, 1};
    arrow->node().shift = {};
    arrow->setActive(true);
    constexpr Vec2 finger{8, 60}; // from the fingertip to the middle of the hand
    Moves::Row way{arrow, Motion::Place, from + finger, to + finger, once, 0, Ease::InOut};
    moves->play({way}).then({way}).then({this, [this] { arrow->setActive(false); }});
}

void GuidePanel::follow() {
    if (!button_ || !copy_) return;
    const Node& from = button_->node();
    const Vec2 at = from.onCanvas(), corner = from.onCanvas(from.size * .5f) - at;
    if (from.size.x > 0 && from.size.y > 0)
        copy_->scale = {2 * std::abs(corner.x) / from.size.x, 2 * std::abs(corner.y) / from.size.y};
    copy_->moveTo(at);
    halo->node().moveTo(at);
    knock->node().moveTo(at + away_ * .4f);
    arrow->node().moveTo(at + away_);
}

void GuidePanel::onUpdate() { follow(); }
