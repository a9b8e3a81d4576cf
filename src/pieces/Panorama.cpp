#include "pieces/Panorama.h"
#include "engine/Process.h"
#include "engine/widgets/Widgets.h"

void Panorama::show(const std::string& picture, Vec2 size) {
    picture_ = picture;
    size_ = size;
    for (auto& one : node().children()) {
        one->size = size_ + lap;
        one->get<Sprite>()->set(picture_);
    }
    fill();
}

void Panorama::onUpdate() {
    if (picture_.empty()) return;
    gone_ = std::fmod(gone_ + speed * float(Process::frameTime) * process().timeScale, size_.x);
    fill();
}

// Places the pictures side by side from the left edge of the window to the right one.
void Panorama::fill() {
    const float width = size_.x, canvas = process().canvasSize().x, toLeft = canvas / 2 + node().rest().x;
    const size_t count = size_t(std::ceil(canvas / width)) + 1;
    while (node().children().size() < count) {
        Node& one = node().child("picture");
        one.size = size_ + lap;
        one.dress.hint = "free";
        one.add<Sprite>().set(picture_);
    }
    const float first = std::floor((width / 2 + gone_ - toLeft) / width); // all before it have left the window
    float x = first * width - gone_;
    for (auto& one : node().children()) {
        one->moveTo({x, 0});
        x += width;
    }
}
