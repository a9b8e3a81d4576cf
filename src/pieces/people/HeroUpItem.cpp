#include "pieces/people/HeroUpItem.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "pieces/people/BaseAvatar.h"

void HeroUpItem::onCreate() {
    con->shows = &Avatar->node();
    con->copies = false;
    con->lifts = 1.2f;
    con->onClick = {this, &HeroUpItem::tap};
    con->onStart = {this, [this] {
                        lifted_ = info;
                        if (info) SoundUtils::PlaySFX("move");
                        pose_ = Avatar->model->action;
                        Avatar->State(BaseAvatar::walk); // its legs move in the air
                    }};
    con->onOver = {this, &HeroUpItem::over};
    con->onDrop = {this, [this](Node& place) {
                       const std::string now = Avatar->model->action; // another one may stand here by now
                       Avatar->State(BaseAvatar::stand);
                       Avatar->model->play(now == "walk" ? pose_ : now);
                       HeroPtr hero = std::exchange(lifted_, nullptr);
                       if (hero && &place != &node()) onTake(hero, *this, place);
                   }};
}

void HeroUpItem::tap() {
    const bool putBack = info && process().touches().stayed(); // the hero was lifted, but not carried anywhere
    if (!putBack) onClick(*this);
}

void HeroUpItem::over(Node* place) {
    if (lit_) lit_->setActive(false);
    lit_ = nullptr;
    if (!lifted_) return;
    auto* item = place && place != &node() ? place->get<HeroUpItem>() : nullptr;
    if (!item || item->isLock) return;
    lit_ = item->target.get();
    lit_->setActive(true);
}

void HeroUpItem::land() {
    SoundUtils::PlaySFX(SoundUtils::clickStone);
    constexpr float fall = .12f, sink = .14f;
    constexpr Vec2 full{1, 1}, low{1.12f, .86f};
    Node& hero = Avatar->node();
    process().tween(hero, Motion::Shift, Vec2{0, 34}, Vec2{}, fall).with(Ease::In);
    process().tween(hero, Motion::Scale, low, full, sink * 2, fall).with(Ease::OutBack);
}

void HeroUpItem::comeFrom(Vec2 place) {
    process().tween(Avatar->node(), Motion::Shift, place - node().onCanvas(), Vec2{}, .28f).with(Ease::InOut);
}
