#include "engine/paint/windows.h"
#include "engine/paint/papers.h"
#include "engine/paint/pen.h"

namespace {

constexpr Color white{255, 255, 255}, cream{246, 240, 226};

struct Cloth {
    std::string_view name;
    unsigned top, bottom; // colours at the top and at the bottom
    Color ink;            // colour of text on it
    void (*paint)(const struct Piece&);
};

struct Piece { // what is being painted
    Picture& to;
    float edge, w, h, unit; // edge: margin around it for shadows
    Paint top, bottom;

    auto area(float in, float r) const { // the whole piece, smaller by "in" on each side
        return box(edge + in * unit, edge + in * unit, w - 2 * in * unit, h - 2 * in * unit, std::max(r, 0.f) * unit);
    }
    float down(float y) const { return std::clamp((y - edge) / h, 0.f, 1.f); }
    void shadow(float in, float below, float soft, float r, float strength) const {
        auto shape = box(edge + in * unit, edge + below * unit, w - 2 * in * unit, h, r * unit);
        to.fill(
            shape,
            [&](float, float, float d) { return Paint(0u, strength * std::clamp(.5f - d / (soft * unit), 0.f, 1.f)); },
            2 * soft * unit);
    }
};

const Paint outline(0x1a1226u);

// A sheet: a golden band between two dark lines, with studs in the lower corners, lit from above.
void sheet(const Piece& p) {
    constexpr float r = 24, band = 6, line = 2, lit = 420;
    const float u = p.unit;
    p.shadow(0, 5, 10, r, .5f);
    p.to.fill(p.area(-line, r + line), outline);
    p.to.fill(p.area(0, r), [&](float, float y, float d) { // rounded: light outside, darker inside
        float across = std::clamp(-d / (band * u), 0.f, 1.f), t = p.down(y) * .8f;
        return mix(mix(Paint(0xffe7a6u), Paint(0xc88a38u), t), mix(Paint(0xd79b44u), Paint(0x8a5622u), t), across);
    });
    p.to.fill(p.area(band, r - band), mix(p.bottom, Paint(0x0a0814u), .6f));
    p.to.fill(p.area(band + line, r - band - line), [&](float, float y, float d) {
        float t = std::clamp((y - p.edge) / std::min(p.h, lit * u), 0.f, 1.f);
        return mix(mix(p.top, p.bottom, t), Paint(0xffffffu), .1f * std::exp(d / (3 * u)));
    });

    constexpr float in = 13, stud = 8.5f;
    if (p.h < 120 * u) return; // no room for studs
    for (float x : {p.edge + in * u, p.edge + p.w - in * u}) {
        const float y = p.edge + p.h - in * u;
        p.to.fill(disc(x, y, (stud + line) * u, (stud + line) * u), outline);
        p.to.fill(disc(x, y, stud * u, stud * u), [&](float, float at, float) {
            return mix(Paint(0xffeaaeu), Paint(0xb9792eu), std::clamp((at - y) / (20 * u) + .5f, 0.f, 1.f));
        });
        Pen(p.to, {x, y}, u, 0)
            .fill({{0, 4.5f}, {4.5f, 0}, {0, -4.5f}, {-4.5f, 0}}, {mix(p.top, Paint(0xffffffu), .35f), 0, 0});
    }
}

// The parts above and below a scrolling body.
void cover(const Piece& p) {
    p.shadow(0, 3, 8, 0, .45f);
    p.to.fill(p.area(0, 0), [&](float, float y, float) { return mix(p.top, p.bottom, p.down(y)); });
    const float band = 4 * p.unit;
    for (float y : {p.edge, p.edge + p.h - band})
        p.to.fill(box(p.edge, y, p.w, band, 0), [&](float, float at, float) {
            return mix(Paint(0xffe7a6u), Paint(0x9a6428u), std::clamp((at - y) / band, 0.f, 1.f));
        });
}

// A board: deeper than the sheet, for lists.
void board(const Piece& p) {
    constexpr float r = 18;
    p.to.fill(p.area(0, r), mix(p.top, Paint(0x080610u), .45f));
    p.to.fill(p.area(2, r - 2), [&](float, float y, float d) {
        float shade = .34f * std::exp(d / (5 * p.unit)) * (1 - p.down(y)); // shadow of its upper edge
        return mix(mix(p.top, p.bottom, p.down(y)), Paint(0x080610u), shade);
    });
}

// The banner of the title: cloth with a golden seam and folded ends.
void banner(const Piece& p) {
    constexpr float drop = 13, end = 20, fold = 38, r = 6; // the ends hang lower and are behind the cloth
    const float u = p.unit, wide = p.w / u, high = p.h / u, cloth = p.h - drop * u;
    const Paint dark(0x100818u), dim = mix(p.bottom, dark, .28f), deep = mix(p.bottom, dark, .62f);
    const Pen pen(p.to, {p.edge, p.edge}, u, 2.2f * u);
    for (bool right : {false, true}) {
        auto at = [&](float x, float y) { return Vec2{right ? wide - x : x, -y}; };
        pen.fill({at(-8, drop), at(fold, drop), at(fold, high), at(-8, high), at(6, (high + drop) / 2)},
            {dim, 1, .4f, 12});
        pen.fill({at(end, high - drop), at(fold, high - drop), at(fold, high)}, {deep, 1, 0});
    }
    auto part = [&](float out) {
        return box(p.edge + (end - out) * u, p.edge - out * u, p.w - 2 * (end - out) * u, cloth + 2 * out * u,
            (r + out) * u);
    };
    p.to.fill(part(2), outline);
    p.to.fill(part(0), [&](float, float y, float d) {
        float t = std::clamp((y - p.edge) / cloth, 0.f, 1.f);
        if (d > -7 * u && d < -4.5f * u) return mix(Paint(0xffe9a8u), Paint(0xd79a3eu), t); // the seam
        return mix(mix(p.top, p.bottom, t * t * .9f + .05f), Paint(0xffffffu), t < .45f ? .12f * (1 - t) : 0);
    });
}

// A tab, open below, where it joins the board.
void tabOf(const Piece& p, bool chosen) {
    constexpr float r = 16, line = 2;
    const float u = p.unit, below = (r + 12) * u; // is cut off again
    p.to.fill(box(p.edge, p.edge, p.w, p.h + below, r * u), Paint(0x120d20u, chosen ? 1.f : .75f));
    p.to.fill(box(p.edge + line * u, p.edge + line * u, p.w - 2 * line * u, p.h + below, (r - line) * u),
        [&](float, float y, float d) {
            float t = p.down(y);
            if (chosen && d > -3 * u) return mix(Paint(0xffe9a8u), p.bottom, std::min(1.f, t * 1.1f));
            return mix(mix(p.top, p.bottom, t), Paint(0xffffffu),
                chosen ? .12f * (1 - t) : .05f * std::exp(d / (2 * u)));
        });
    for (int y = int(p.edge + p.h); y < p.to.h; ++y)
        std::fill_n(p.to.px.begin() + ptrdiff_t(y) * p.to.w, p.to.w, Paint{0, 0, 0, 0});
}
void tab(const Piece& p) { tabOf(p, false); }
void tabOn(const Piece& p) { tabOf(p, true); }

void bead(const Piece& p) { // behind a single value
    const float r = p.h / p.unit / 2;
    p.to.fill(p.area(0, r), mix(p.bottom, Paint(0xffffffu), .24f));
    p.to.fill(p.area(1.5f, r - 1.5f), [&](float, float y, float) { return mix(p.top, p.bottom, p.down(y)); });
}

void vacancy(const Piece& p) { // an empty place for one more thing: a pocket with its seam
    constexpr float r = 16, stitch = 7, step = 12;
    p.to.fill(p.area(0, r), [&](float, float y, float) { // it is deeper at the top
        return mix(Paint(0x0a0612u, .3f), p.top.with(.3f), std::min(1.f, p.down(y) * 2.5f));
    });
    auto in = p.area(5, r - 5);
    auto seam = [&](float x, float y) {
        const bool lies = std::abs(y - p.edge - p.h / 2) > std::abs(x - p.edge - p.w / 2);
        const float along = lies ? x - p.edge - p.w / 2 : y - p.edge - p.h / 2;
        const float into = std::abs(std::remainder(along / p.unit, step));
        return std::max(std::abs(in(x, y)) - p.unit, (into - stitch / 2) * p.unit);
    };
    p.to.fill(seam, p.bottom.with(.75f));
}

void fade(const Piece& p) { // covers the lower end of a list that continues
    p.to.fill(box(p.edge, p.edge, p.w, p.h, 0),
        [&](float, float y, float) { return p.bottom.with(std::min(1.f, p.down(y) * 1.1f)); });
}

constexpr Cloth cloths[] = {
    {"sheet", 0x303a60, 0x1b2038, cream, sheet},
    {"cover", 0x303a60, 0x262e4c, cream, cover},
    {"board", 0x1b2140, 0x262d52, cream, board},
    {"banner", 0x6a86e8, 0x3f55b0, white, banner},
    {"tab", 0x333c68, 0x232a4a, {190, 196, 222}, tab},
    {"tabOn", 0x5b6cb4, 0x1b2140, {255, 236, 186}, tabOn},
    {"bead", 0x161a34, 0x1e2344, cream, bead},
    {"vacancy", 0x3a4470, 0x6a76a8, cream, vacancy},
    {"fade", 0x262d52, 0x262d52, cream, fade},
};

const Cloth* clothOf(std::string_view look) {
    auto found = std::ranges::find(cloths, look.substr(0, look.find(':')), &Cloth::name);
    return found == std::end(cloths) ? nullptr : found;
}

} // namespace

const Color* inkOnWindow(std::string_view look) {
    auto* cloth = clothOf(look);
    return cloth ? &cloth->ink : nullptr;
}

bool paintWindow(Picture& to, std::string_view look, float unit) {
    auto* cloth = clothOf(look);
    if (!cloth) return false;
    const float edge = 12 * unit;
    cloth->paint({to, edge, float(to.w) - 2 * edge, float(to.h) - 2 * edge, unit, inHue(look, cloth->top),
        inHue(look, cloth->bottom)});
    return true;
}
