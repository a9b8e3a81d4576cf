#include "engine/paint/things.h"
#include "engine/paint/feature.h"

static Pen penFor(Picture& p, const Kind& kind, float& unit) {
    float w = float(p.w), h = float(p.whole), small = std::min(w, h);
    switch (kind.shape) {
    case Kind::Icon: unit = small / 100; return Pen(p, {w / 2, h / 2}, unit, std::max(.8f, 2.4f * unit));
    case Kind::Standing: unit = small / 112; return Pen(p, {w / 2, h * .95f}, unit, std::max(.8f, 1.1f * unit));
    case Kind::Whole:
    case Kind::Endless: unit = float(p.middle) / 640; return Pen(p, {w / 2, h / 2}, unit, std::max(.8f, 1.1f * unit));
    case Kind::Layer:
        unit = kind.wide > 0 ? w / kind.wide : p.unit;
        return Pen(p, {w / 2, h / 2}, unit, std::max(.8f, 1.1f * unit));
    case Kind::Tile: {
        constexpr float flat = 120, standing = 159, highest = 175; // heights of what is 150 wide
        const float high = h * 150 / w;
        const bool square = high > flat && high < standing; // as in lists: all is smaller there, so that flags fit
        unit = square ? h / highest : w / 150;
        return Pen(p, {w / 2, h - 56 * unit}, unit, 1.1f);
    }
    default: unit = w / 150; return Pen(p, {w / 2, h / 2}, unit, std::max(.8f, 1.1f * unit));
    }
}

static void edge(Picture& p) { // the edge of a landscape on a card: round corners and a golden rim
    float w = float(p.w), h = float(p.h);
    auto shape = box(0, 0, w, h, h * .1f);
    p.cut(shape);
    p.fill([&](float x, float y) { return std::max(shape(x, y), -shape(x, y) - std::max(1.5f, h * .025f)); },
        Paint(0xe6d3a0u, .85f));
}

static const Kind* kindIn(std::span<const Kind> list, std::string_view name) {
    auto kind = std::ranges::find(list, name, &Kind::name);
    return kind == list.end() ? nullptr : &*kind;
}

const Kind* kindOf(std::string_view name) {
    for (auto list : {icons(), items(), skills(), frames(), effects(), buildings(), lands(), tiles()})
        if (auto* kind = kindIn(list, name)) return kind;
    for (auto& feature : featureArt())
        if (auto* kind = kindIn(feature.things, name)) return kind;
    return nullptr;
}

std::string_view anyItem(unsigned seed) {
    static constexpr std::string_view some[] = {"potion", "crystal", "orb", "rune", "scroll", "jewel", "pouch", "book"};
    return some[seed % std::size(some)];
}

void paintThing(Picture& p, const Stand& how, unsigned seed) {
    const Kind* kind = kindOf(how.kind);
    if (!kind) kind = kindOf("unknown");
    float unit, tone = how.hue >= 0 ? float(how.hue) : float(seed % 360);
    Pen pen = penFor(p, *kind, unit);
    kind->draw({pen, Vec2{float(p.w), float(p.whole)} * (.5f / unit), seed, how.number, tone, how.hue >= 0,
        hue(tone, .58f, .85f), float(std::min(p.w, p.h)) / p.unit});
    const bool landscape = kind->shape == Kind::Whole || kind->shape == Kind::Endless;
    if (landscape && p.whole <= p.middle) edge(p);
}
