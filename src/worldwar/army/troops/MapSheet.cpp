#include "worldwar/army/troops/MapSheet.h"
#include "engine/Process.h"

static constexpr Vec2 above{0, 15}, rest{};

void MapSheet::onCreate() {
    bottom->page = true; // above everything else that the panel shows over the map
    black->onClick = {this, [this] {
                          if (!bottom->active()) return setActive(false); // nothing has come to fill it
                          if (!inAnim) hideMovie();
                      }};
}

void MapSheet::move(Vec2 from, Vec2 over, Vec2 to, float seconds, Handler<> end) {
    inAnim = true;
    auto second = [=, this] { process().tween(*bottom, Motion::Shift, over, to, seconds).only(end); };
    process().tween(*bottom, Motion::Shift, from, over, seconds).only({this, second});
}

void MapSheet::slideIn() {
    bottom->setActive(true);
    move({0, -high}, above, rest, .1f, {this, [this] { inAnim = false; }});
}

void MapSheet::hideMovie() {
    move(rest, above, {0, -high}, .07f, {this, [this] {
                                             inAnim = false;
                                             setActive(false);
                                         }});
}
