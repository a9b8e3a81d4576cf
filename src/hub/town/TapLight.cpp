#include "hub/town/TapLight.h"
#include "engine/Process.h"

void TapLight::show(Vec2 at) {
    node().depth = 3000; // above the toasts
    setActive(true);
    Node& n = light->node();
    n.moveTo(at);
    process().tween(n, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .35f);
    process().tween(n, Motion::Alpha, 1, 0, .35f).only({this, [this] { setActive(false); }});
}
