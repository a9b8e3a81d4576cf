#include "core/popups/Celebration.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"

void Celebration::closes(Button& backdrop, Handler<> close) {
    close_ = std::move(close);
    backdrop.onClick = {this, &Celebration::tap};
}

void Celebration::tap() {
    if (!dark_ || early_++ > 1) close_();
}

Moves& Celebration::begin(std::string_view sound, Moves::Rows first) {
    sound_ = sound;
    dark_ = !first.empty();
    early_ = 0;
    rays->setActive(false);
    rising->setActive(false);
    return moves->play(std::move(first))
        .then({this, &Celebration::burst})
        .together({{rays, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .15f}});
}

void Celebration::burst() {
    dark_ = false;
    if (!sound_.empty()) SoundUtils::PlaySFX(sound_);
    auto& chance = process().chance;
    auto between = [&](float low, float high) { return low + (high - low) * chance.part(); };
    Moves::Rows rows{{rays, Motion::Turn, 0, 30, 2}};
    for (auto& s : star) {
        s->set("currencySpark");
        s->node().size = {36, 36};
        Vec2 from{between(-280, 280), between(-280, 280)}, to = from + Vec2{0, between(50, 120)};
        float wait = between(0, .5f);
        rows.push_back({s, Motion::Place, from, to, 1.5f, wait});
        rows.push_back({s, Motion::Alpha, 0, 1, .2f, wait});
        rows.push_back({s, Motion::Alpha, 1, 0, .5f, wait + 1});
    }
    rising->setActive(true);
    rising->play(std::move(rows));
}
