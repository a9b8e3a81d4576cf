#include "worldwar/army/countries/WorldPicture.h"
#include "engine/Process.h"

void WorldPicture::showLand(int country, float zoom) {
    view = WorldView::of(country);
    unit_ = worldUnit * zoom;
    const Vec2 middle = view.Map2Scene(worldTile(countryRoom(country).middle));
    middle_ = {-middle.x * unit_.x, -middle.y * unit_.y};
}

Vec2 WorldPicture::place(Vec2 tile) const {
    const Vec2 p = view.Map2Scene(tile);
    return middle_ + Vec2{p.x * unit_.x, p.y * unit_.y};
}

Vec2 WorldPicture::tileAt(Vec2 place) const {
    const Vec2 p = place - middle_;
    return view.Scene2Map({p.x / unit_.x, p.y / unit_.y});
}

Sprite& WorldPicture::mark(Node& under, const std::string& name, const std::string& sprite, float side, Vec2 at) {
    Node& node = under.child(name);
    node.size = {side, side};
    node.moveTo(at);
    node.depth = -int(at.y);
    auto& made = node.add<Sprite>();
    made.set(sprite);
    return made;
}

void WorldPicture::onPress(Vec2 at) {
    pressed_ = at;
    since_ = process().real();
}

void WorldPicture::onRelease(Vec2 at) {
    constexpr double longest = .2;
    constexpr float farthest = 5;
    short_ = process().real() - since_ < longest && (at - pressed_).length() <= farthest;
}

void WorldPicture::onTap() {
    if (short_) onClick(tileAt(pressed_));
}

static LandSize landOf(int country, float larger, float earth) {
    const Vec2 half = countryRoom(country).half;
    return {Vec2{half.x * 2, half.y * 2 + earth} * larger, earth * larger};
}
LandSize landOnMap(int country) { return landOf(country, 1, earthBelow); }
LandSize landNear(int country, float larger) { return landOf(country, larger, earthNear); }
