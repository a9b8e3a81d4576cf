#include "hub/town/TownDoor.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/session/ClockHub.h"

// Lengths are relative to the middle of the button. Houses fill it; only their pictures differ in size.
struct TownDoor::Shape {
    float icon, above;    // side of the picture, and how far it is above the middle; 0: as large as the button
    int font;             // of the name
    float high, low, air; // of the name: its height, how far it is above the lower edge, and the air beside it
    Vec2 dot;             // from the end of the name, or from the middle of the picture
    Vec2 glow;            // how much larger than the picture
    Color shade, closed;  // tints of the picture
    Color name, quiet;    // colours of the name, lit and in the shade
};
const TownDoor::Shape TownDoor::shapes[] = {
    {0, 0, 20, 30, 15, 26, {-2, 13}, {2, 2}, {152, 162, 214}, {92, 98, 154}, {255, 231, 168}, {194, 200, 234}},
    {52, 11, 18, 27, 14, 26, {-6, 14}, {2, 2}, {180, 186, 228}, {92, 98, 154}, {255, 231, 168}, {194, 200, 234}},
    {74, 16, 20, 30, 29, 0, {38, 30}, {1.8f, 1.6f}, {255, 255, 255}, {80, 86, 126}, {255, 231, 168}, {220, 224, 246}},
};
static constexpr float signCovers = 9; // how far the name of a house lies on its picture

void TownDoor::begin(Kind kind) {
    kind_ = kind;
    node().dress.hint = "free";
    const Shape& s = shapes[kind];
    const Vec2 all = node().size;
    const Vec2 picture = s.icon > 0 ? Vec2{s.icon, s.icon} : Vec2{all.x, all.y - s.high + signCovers};
    Node &name = node().at("~txt"), &face = node().at("~face"), &glow = node().at("~glow");
    face.size = picture;
    const float above = s.icon > 0 ? s.above : (all.y - picture.y) / 2;
    face.moveTo({0, above});
    constexpr float painted = 120; // all glows are one picture
    glow.size = {painted, painted};
    glow.scale = {picture.x * s.glow.x / painted, picture.y * s.glow.y / painted};
    glow.moveTo({0, above - (kind == House ? picture.y / 8 : 2)});
    glow.depth = -1;
    auto& light = glow.need<Sprite>();
    light.set("townGlow");
    light.light = true;
    if (kind == House) { // the shade of a cloud, on the grass around the house
        Node& cloud = node().at("~cloud");
        cloud.need<Sprite>().set("townCloud");
        cloud.size = {painted, painted};
        cloud.scale = {(picture.x + 70) / painted, (picture.y * .45f + 20) / painted};
        cloud.moveTo({0, above - picture.y * .36f});
        cloud.depth = -2;
    }
    auto& label = name.need<Label>();
    label.size = s.font;
    label.align = 0;
    label.fixed = Label::Size | Label::Ink | Label::Align;
    name.moveTo({0, s.low - all.y / 2});
    name.layer = kind == House; // no house covers the name of another one
    name.depth = 1;
    constexpr float dot = 26;
    for (auto& c : node().children())
        if (auto* sign = c->get<TipSign>()) {
            sign->onTurn = {this, &TownDoor::light};
            c->size = {dot, dot};
            c->depth = 3;
            c->layer = name.layer;
        }
}

bool TownDoor::lit() const {
    return std::ranges::any_of(node().children(), [](auto& c) { return c->active() && c->template get<TipSign>(); });
}

void TownDoor::show(const std::string& shut) {
    shut_ = !shut.empty();
    const Shape& s = shapes[kind_];
    Node& name = node().at("~txt");
    auto& label = name.need<Label>();
    label.set(shut_ ? shut : process().layouts().caption(node()) + more);
    const bool sign = kind_ != Dock && !shut_;
    name.dress.look = sign ? "sign" : "";
    label.letters = kind_ != Dock && shut_ ? "B4BAE6" : "";
    name.size = {kind_ == Dock ? node().size.x : label.measure().x + s.air, s.high};
    const Vec2 end = kind_ == Dock ? Vec2{0, s.above} : Vec2{name.size.x / 2, s.low - node().size.y / 2};
    for (auto& c : node().children())
        if (c->get<TipSign>()) c->moveTo(end + s.dot);
    light();
}

void TownDoor::light() {
    const Shape& s = shapes[kind_];
    const bool on = !shut_ && lit();
    node().at("~face").tint = shut_ ? s.closed : on ? Color{} : s.shade;
    constexpr float byDay = .6f; // the meadow is bright itself
    const bool night = townNow() == "town";
    node().at("~glow").setActive(on);
    node().at("~glow").alpha = kind_ == Dock || night ? 1 : byDay;
    if (kind_ == House) node().at("~cloud").setActive(!on && !night);
    node().at("~txt").get<Label>()->color = on ? s.name : shut_ && kind_ == Dock ? Color{124, 130, 174} : s.quiet;
}
