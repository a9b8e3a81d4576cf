// Paper, on which texts are read: rows, letters and speech balloons, and things on them.
#include "engine/paint/papers.h"
#include "engine/paint/pen.h"

namespace {

struct Paper {
    std::string_view name;
    unsigned top, bottom, edge;             // colours at the top, at the bottom and of the rim
    float radius, rim, gloss, shadow, foot; // gloss: light on the upper edge; foot: height of the darker lower edge
    unsigned contour;                       // dark line around things that lie on a board or can be pressed; 0: none
    Color ink;
};
constexpr Color white{255, 255, 255}, brown{84, 54, 34}, dim{142, 122, 94};
constexpr unsigned outline = 0x2e1c16;
constexpr Paper papers[] = {
    {"paper", 0xfffbee, 0xf4e6c8, 0xdcc192, 16, 1.5f, .30f, 5, 5, outline, brown},
    {"paperGold", 0xfff7c6, 0xffdf80, 0xffb83a, 16, 3, .40f, 9, 5, outline, brown},    // something can be done now
    {"paperGrey", 0xd6cbbb, 0xc3b5a2, 0xad9c86, 16, 1.5f, .10f, 3, 4, outline, brown}, // finished
    {"balloon", 0xfffbee, 0xf6ead0, 0xdcc192, 18, 1.5f, .20f, 4, 0, outline, brown},
    {"balloonOwn", 0xe9ffd0, 0xbfeb98, 0x8fcf6a, 18, 1.5f, .20f, 4, 0, outline, brown},
    {"balloonGold", 0xfff3b4, 0xffdc7a, 0xf0a63a, 18, 2, .30f, 6, 0, outline, brown},
    {"tag", 0xe9d6ae, 0xe2cb9c, 0xd2b682, 99, 1, 0, 0, 0, 0, {128, 88, 50}},
    {"inlay", 0xeadbb8, 0xf3e8cc, 0xcdb384, 10, 1, 0, 0, 0, 0, brown},
    {"purse on paper", 0xe2cda0, 0xecdcb8, 0xc9ab74, 99, 1, 0, 0, 0, 0, brown},
    {"meter", 0xa88a62, 0xc4a67a, 0x8f7450, 99, 1.5f, 0, 0, 0, 0, white},
    {"barGold", 0xffe27a, 0xf0992c, 0xfff3c0, 99, 1, .35f, 0, 0, 0, white},
    {"stand", 0xdde4ff, 0xb9c6f2, 0x8fa0dc, 16, 1.5f, .25f, 0, 0, 0, brown},
    {"plain", 0xfffdf4, 0xeeddb8, 0xc9a870, 14, 2, .30f, 3, 4, outline, {122, 80, 40}},
    {"plainRed", 0xfff0e8, 0xf0c8b8, 0xd08a78, 14, 2, .30f, 3, 4, outline, {164, 52, 44}},
    {"plainOff", 0xe4d8c0, 0xdccfb4, 0xcdbd9c, 14, 1.5f, 0, 0, 0, 0, dim},
};

const Paper* paperOf(std::string_view look) {
    look = look.substr(0, look.find(':'));
    auto found = std::ranges::find(papers, look, &Paper::name);
    return found == std::end(papers) ? nullptr : found;
}

// The tail of a speech balloon. side: 1 points to the right, -1 to the left.
void tail(const Pen& pen, float side, float out, Paint color) {
    pen.fill({{-5 * side, -14 - out / 4}, {(11 - out) * side, -20}, {-5 * side, -34 + out}}, {color, 0, 0});
}

void seat(Picture& p, float m, float w, float h, Paint c) { // a soft light under a standing figure
    p.fill(disc(m + w / 2, m + h / 2, w / 2, h / 2),
        [&](float, float, float d) { return c.with(.5f * std::clamp(-d / (h * .4f), 0.f, 1.f)); });
}

} // namespace

Paint inHue(std::string_view look, Paint c) {
    size_t colon = look.find(':');
    if (colon == look.npos || colon + 1 == look.size()) return c;
    float degrees = 0;
    for (char digit : look.substr(colon + 1)) {
        if (digit < '0' || digit > '9') return c;
        degrees = degrees * 10 + float(digit - '0');
    }
    float most = std::max({c.r, c.g, c.b}), least = std::min({c.r, c.g, c.b});
    float warm = std::max(0.f, std::cos((degrees - 30) / 57.3f)); // brown needs a stronger colour than blue
    Paint turned = hue(degrees, std::min(1.f, (most - least) / std::max(most, .01f) * (1 + .12f * warm)), most);
    return turned.with(c.a);
}

const Color* inkOnPaper(std::string_view look) {
    auto* paper = paperOf(look);
    return paper ? &paper->ink : nullptr;
}

bool paintPaper(Picture& p, std::string_view look, float u) {
    const float m = 12 * u, w = float(p.w) - 2 * m, h = float(p.h) - 2 * m;
    if (look.starts_with("seat")) {
        seat(p, m, w, h, inHue(look, 0xb1beefu));
        return true;
    }
    if (look == "chosen") { // only a rim
        const float r = std::min({19 * u, w / 2, h / 2});
        auto ring = [&](float out, float thick, Paint c) {
            auto outer = box(m - out, m - out, w + 2 * out, h + 2 * out, r + out);
            p.fill([=](float x, float y) { return std::abs(outer(x, y) + thick / 2) - thick / 2; }, c);
        };
        ring(1.5f * u, 7 * u, Paint(outline, .8f));
        ring(0, 4 * u, Paint(0xffc83cu));
        ring(0, 1.5f * u, Paint(0xfff0b0u));
        return true;
    }
    const Paper* kind = paperOf(look);
    if (!kind) return false;
    const Paper& l = *kind;
    const float r = std::min({l.radius * u, w / 2, h / 2}), rim = l.rim * u, foot = l.foot * u, line = 2 * u;
    const Paint top = inHue(look, l.top), bottom = inHue(look, l.bottom), edge = inHue(look, l.edge);
    const bool balloon = l.name.starts_with("balloon"), own = l.name == "balloonOwn";
    const float left = l.name.starts_with("purse") ? 0 : m, wide = w + m - left; // a purse reaches under its icon

    if (l.shadow > 0)
        p.fill(
            box(left, m + l.shadow * u * .5f, wide, h, r),
            [&](float, float, float d) { return Paint(0u, .5f * std::clamp(.5f - d / (l.shadow * u), 0.f, 1.f)); },
            2 * l.shadow * u);
    if (l.contour) p.fill(box(left - line, m - line, wide + 2 * line, h + 2 * line, r + line), Paint(l.contour, .8f));

    Pen pen(p, {own ? m + w : m, m}, u, 0);
    const float side = own ? 1.f : -1.f;
    if (balloon) tail(pen, side, -2, Paint(l.contour, .8f));
    if (balloon) tail(pen, side, 0, edge);
    p.fill(box(left, m, wide, h, r), edge);
    if (foot > 0)
        p.fill(box(left + rim, m + rim, wide - 2 * rim, h - 2 * rim, r - rim), mix(bottom, Paint(0x6a4018u), .3f));
    p.fill(box(left + rim, m + rim, wide - 2 * rim, h - 2 * rim - foot, std::max(r - rim, 0.f)),
        [&](float, float y, float d) {
            float t = std::clamp((y - m) / h, 0.f, 1.f), light = l.gloss * .35f * std::max(0.f, 1 - 2.2f * t);
            if (d > -10 * u && t < .5f) light += l.gloss * std::exp(d / (2.5f * u)) * (1 - 2 * t);
            return mix(mix(top, bottom, t), Paint(0xffffffu), light);
        });
    if (balloon) tail(pen, side, 3, mix(top, bottom, .2f));
    return true;
}
