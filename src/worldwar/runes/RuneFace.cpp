#include "worldwar/runes/RuneFace.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Canvas.h"
#include "worldwar/runes/WorldWarRuneData.h"

namespace {

void drawRune(Canvas& c, const std::string& form, const std::string& sign, Vec2 size, int shape, Color tint,
    Tone tone) {
    constexpr float native = 96; // the places below are for this size
    const Vec2 up = WorldWarRuneData::GetIconLocalPos(shape) * (size.y / native);
    c.sprite(form, size, tint, {}, tone);
    c.sprite(sign, size, tint, {up.x, -up.y}, tone);
}

struct RunePicture : Visual { // the picture alone, without a node
    std::string form, sign;
    int shape = 0;
    Color tint;
    void draw(Canvas& c) override { drawRune(c, form, sign, node().size, shape, tint, Tone::Own); }
    Visual* copy() const override {
        auto* other = new RunePicture;
        other->form = form;
        other->sign = sign;
        other->shape = shape;
        other->tint = tint;
        return other;
    }
};

} // namespace

void RuneFace::show(const wow_rune_info& rune) {
    sign_ = std::to_string(rune.icon_1);
    shape_ = rune.shape;
    set(std::to_string(rune.icon_2));
}

void RuneFace::paint(Canvas& c, const std::string& name, Color tint) {
    if (!name.empty()) drawRune(c, name, sign_, node().size, shape_, tint, grey ? Tone::Grey : Tone::Own);
}

Visual* RuneFace::copy() const {
    auto* picture = new RunePicture;
    picture->form = name();
    picture->sign = sign_;
    picture->shape = shape_;
    picture->tint = tint;
    return picture;
}
