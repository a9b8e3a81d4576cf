#include "heroes/HeroWakes.h"
#include "core/tools/SoundUtils.h"
#include "data/records/Heroes.h"
#include "heroes/HeroNewFormationList.h"
#include "hub/IndexMain.h"

// Seconds since the first ray
static constexpr float wakes = .1f, leaps = .82f, falls = 1.08f, lands = 1.26f, isRead = 3.2f;

void HeroWakes::show(const HeroInfo& who, Vec2 from, HeroUpItem& to) {
    land();
    to_ = &to;
    pid_ = who.pid;
    words_ = who.baseInfo ? who.baseInfo->quote : "";
    setActive(true);
    main->reveal(*this, isRead);
    follow();
    hero->changeDirect = BaseAvatar::Left;
    hero->show(who.mod);
    talk->hush();
    SoundUtils::PlaySFX("magic");

    const Vec2 seat = from + Vec2{0, 40}, risen = seat + Vec2{0, 44}, place = to.node().onCanvas({0, 24}),
               over = place + Vec2{(seat.x - place.x) * .25f, 52};
    constexpr Vec2 small{.2f, .2f}, usual{1, 1}, large{1.7f, 1.7f};
    constexpr Color pale = HeroNewFormationList::moonlight, clear{pale.r, pale.g, pale.b, 0};
    rays->node().moveTo(risen);
    wave->node().moveTo(seat - Vec2{0, 46});
    dust->node().moveTo(place - Vec2{0, 50});
    dust->setActive(false);
    moves->play({
        {rays, Motion::Scale, small, usual, .4f},
        {rays, Motion::Alpha, 0, 1, .2f},
        {rays, Motion::Turn, 0, 40, 1.4f},
        {rays, Motion::Alpha, {}, 0, .4f, leaps},
        {wave, Motion::Scale, small, Vec2{1.3f, 1.3f}, .6f, wakes},
        {wave, Motion::Alpha, 1, 0, .6f, wakes},
        {hero, Motion::Silhouette, pale, clear, .4f, wakes},
        {hero, Motion::Flash, .9f, 0, .4f, wakes},
        {hero, Motion::Place, seat, risen, .34f, wakes, Ease::OutBack},
        {hero, Motion::Scale, usual, large, .34f, wakes, Ease::OutBack},
    });
    moves->together({
        {hero, Motion::Place, {}, over, falls - leaps, leaps},
        {hero, Motion::Place, {}, place, lands - falls, falls, Ease::In},
        {hero, Motion::Scale, {}, to.node().scale, .3f, leaps + .1f, Ease::In},
    });
    leaveSparks(risen, over, place);
    invoke(lands, &HeroWakes::arrive);
}

void HeroWakes::leaveSparks(Vec2 from, Vec2 over, Vec2 to) { // along the path of the leap
    for (int i = 0; i < sparks; ++i) {
        const float part = float(i) / sparks, rest = 1 - part, passes = leaps + (lands - leaps) * part;
        Node& n = spark[size_t(i)].node();
        n.moveTo(from * (rest * rest) + over * (2 * rest * part) + to * (part * part));
        moves->together({
            {n, Motion::Alpha, 0, 1, .1f, passes},
            {n, Motion::Shift, Vec2{}, Vec2{0, -26}, .7f, passes, Ease::In},
            {n, Motion::Alpha, 1, 0, .6f, passes + .13f},
        });
    }
}

void HeroWakes::arrive() {
    if (!to_) return;
    HeroUpItem& place = *to_;
    land();
    place.land();
    landing->play({{dust, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .3f}, {dust, Motion::Alpha, 1, 0, .5f, .1f}});
    if (words_.empty()) return;
    const Vec2 head = place.Avatar->overHead(), feet = place.node().onCanvas({0, -74});
    // Above the bench are the texts about the chosen hero, but below its lower row is the bar.
    constexpr float highest = 300, bar = 200; // above "highest" there is no room for a balloon
    const bool inUpperRow = !place.index && feet.y + process().canvasSize().y / 2 > bar;
    const bool below = head.y > highest || inUpperRow;
    talk->say(words_, below ? feet : head, {.stay = 2.6f, .below = below});
    speaker_ = &place;
    spokeAt_ = place.node().onCanvas();
}

void HeroWakes::onUpdate() { // the bench may be moved under the words
    if (!speaker_ || speaker_->node().onCanvas() == spokeAt_) return;
    speaker_ = nullptr;
    talk->hush();
}

void HeroWakes::follow() {
    if (!to_) return;
    const bool there = to_->info && to_->info->pid == pid_;
    there ? to_->Avatar->setActive(false) : setActive(false);
}

void HeroWakes::land() {
    if (to_) to_->Avatar->setActive(bool(to_->info));
    to_ = nullptr;
    cancelInvoke(&HeroWakes::arrive);
    hero->setActive(false);
}
