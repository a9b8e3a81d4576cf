#include "core/panels/SmallParts.h"

Handler<> UIEventListenerExtension::guarded(Handler<> click) {
    auto* guard = Instance();
    return {click.owner() ? click.owner() : guard, [guard, click] {
                if (std::exchange(guard->current, true)) return;
                guard->process().call(click);
                guard->current = false;
            }};
}

Vec2 evenly(const Label& text, float widest) {
    const float length = text.measure().x, lines = std::max(std::ceil(length / widest), 1.f);
    return text.measure(std::min(widest, length / lines + 20));
}
