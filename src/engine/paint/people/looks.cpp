// Boxes for widgets: sheets, cards, buttons, bars and small ornaments.
#include "engine/paint/papers.h"
#include "engine/paint/pen.h"
#include "engine/paint/scenery.h"
#include "engine/paint/windows.h"

struct Look {
    std::string_view name;
    unsigned top, bottom, edge;            // colours at the top, at the bottom and of the rim
    float radius, rim, gloss, shadow, lip; // gloss: light on the upper edge; lip: the darker lower edge of a button
    Color ink;
};
static constexpr Color cream{246, 240, 226}, white{255, 255, 255};
static constexpr Look looks[] = {
    {"card", 0x414d7c, 0x343e66, 0x5b69a2, 14, 1.5f, .10f, 4, 0, cream},
    {"chip", 0x2b3357, 0x2f3860, 0x46528a, 10, 1, 0, 0, 0, cream},
    {"slot", 0x1b2038, 0x2a3152, 0xc9a461, 12, 2, 0, 4, 0, cream},
    {"gold", 0x6b5a3c, 0x453a34, 0xe0b869, 14, 2, .16f, 5, 0, cream},
    {"button", 0x6c8be6, 0x4660bd, 0x9db4f5, 14, 1.5f, .30f, 4, 5, white},
    {"primary", 0xffd878, 0xe59a35, 0xfff0bb, 14, 1.5f, .40f, 4, 5, {92, 48, 10}},
    {"good", 0x7ccb7d, 0x459a58, 0xb4ecae, 14, 1.5f, .30f, 4, 5, white},
    {"danger", 0xc0686a, 0x8e434c, 0xdc9f9a, 14, 1.5f, .22f, 4, 5, white},
    {"quiet", 0x4f5b8c, 0x3e4872, 0x7884b8, 14, 1.5f, .16f, 2, 3, {214, 220, 244}},
    {"off", 0x3d4258, 0x343950, 0x4a5068, 14, 1.5f, .04f, 0, 0, {140, 146, 166}},
    {"badge", 0xffd878, 0xe59a35, 0xfff0bb, 12, 1.5f, .40f, 3, 0, {92, 48, 10}},
    {"sign", 0x3a4074, 0x232848, 0xc9a461, 11, 1.3f, .14f, 4, 0, {255, 233, 184}},
    {"plate", 0x35407a, 0x222a50, 0xc9a461, 18, 2, .18f, 5, 0, cream},
    {"emblem", 0, 0, 0xe0b869, 12, 2, .25f, 3, 0, white},
    {"bar", 0x12162a, 0x1a2038, 0x4d588a, 99, 1.5f, 0, 0, 0, white},
    {"barFill", 0x8fe07c, 0x3f9f58, 0xc9f5b4, 99, 1, .35f, 0, 0, white},
    {"barLost", 0xffffff, 0xe2e4f4, 0xffffff, 99, 1, 0, 0, 0, white},
    {"barGain", 0xe6ffc4, 0xa8e48c, 0xf4ffe4, 99, 1, .35f, 0, 0, white},
    {"barBlue", 0x6fb4ff, 0x3563d8, 0xb8dcff, 99, 1, .35f, 0, 0, white},
    {"barRed", 0xff9a7c, 0xd0453c, 0xffd0b4, 99, 1, .35f, 0, 0, white},
    {"barPaper", 0xcdb48c, 0xbba078, 0xd8c4a0, 99, 1, 0, 0, 0, white},
    {"barHurt", 0xffc860, 0xe08a28, 0xffe6a8, 99, 1, .35f, 0, 0, white},
    {"dot", 0xffc848, 0xffc848, 0xffc848, 99, 0, 0, 0, 0, {74, 36, 6}}, // something waits here
    {"count", 0xffc848, 0xffc848, 0xffc848, 99, 0, 0, 0, 0, {74, 36, 6}},
    {"close", 0xe87a6c, 0xa93a3a, 0xf9d0a4, 99, 2, .30f, 3, 3, white},
    {"help", 0x6c8be6, 0x4660bd, 0xf9d0a4, 99, 2, .30f, 3, 3, white},
    {"field", 0x12162a, 0x1a2038, 0x5b69a2, 12, 1.5f, 0, 0, 0, cream},
    {"fieldOn", 0x141930, 0x1e2544, 0xffd878, 12, 2, 0, 0, 0, cream},
    {"caret", 0xffde96, 0xffde96, 0xffde96, 1, 0, 0, 0, 0, cream},
    {"caretInk", 0x8a5a36, 0x8a5a36, 0x8a5a36, 1, 0, 0, 0, 0, cream},
    {"knob", 0xfff3cf, 0xe0a64a, 0xfff9e4, 99, 2, .35f, 4, 0, white},
    {"thumb", 0x8d99cf, 0x7884b8, 0x8d99cf, 99, 0, 0, 0, 0, white},
    {"purse", 0x171b30, 0x1f2540, 0x4d588a, 99, 1.5f, 0, 0, 0, cream},
    {"check", 0x12162a, 0x1a2038, 0x7884b8, 9, 2, 0, 0, 0, white},
    {"checkOn", 0x7ccb7d, 0x459a58, 0xd4f7cc, 9, 2, .30f, 0, 0, white},
};

static const Look& lookOf(std::string_view name) {
    for (auto& l : looks)
        if (l.name == name.substr(0, name.find(':'))) return l;
    return looks[0];
}

Color inkOf(const std::string& look) {
    for (const Color* ink : {inkOnPaper(look), inkOnScenery(look), inkOnWindow(look)})
        if (ink) return *ink;
    return lookOf(look).ink;
}

bool stretches(const std::string& look) { return !inkOnScenery(look) && look != "crest"; }

static auto diamond(float x, float y, float r) {
    return Shape{[=](float px, float py) { return (std::abs(px - x) + std::abs(py - y) - r) * .7f; },
        {x - r, y - r, x + r, y + r}};
}

static void shield(Picture& p, float m, float w, float h, float u, Paint top, Paint bottom) {
    auto form = [=](float in) {
        float big = w * .72f;
        return Shape{[=](float x, float y) {
                         float side = std::max(std::hypot(x - m - w * .98f + big, y - m - h * .30f),
                                          std::hypot(x - m - w * .02f - big, y - m - h * .30f)) -
                                      big;
                         return std::max({y < m + h * .30f ? std::abs(x - m - w / 2) - w * .48f : side,
                                    m + h * .03f + 5 * u * std::abs(std::sin((x - m) / w * 6.2831853f)) - y}) +
                                in;
                     },
            {m - 6 * u, m - 6 * u, m + w + 6 * u, m + h + 6 * u}};
    };
    p.fill(form(-2 * u), Paint(0u, .35f), 6 * u);
    p.fill(form(0), Paint(0xf3d594u));
    p.fill(form(3 * u), Paint(0x7a5526u));
    p.fill(form(4.5f * u), [&](float x, float y, float d) { // quarters in two tones, lit from above
        Paint c = mix(top, bottom, (y - m) / h);
        if ((x < m + w / 2) != (y < m + h * .48f)) c = mix(c, Paint(0u), .22f);
        return mix(c, Paint(0xffffffu), .25f * std::exp(d / (3 * u)));
    });
}

void paintLook(Picture& p, const std::string& name, float u) { // p: 12 units larger than the node on each side
    if (paintPaper(p, name, u) || paintWindow(p, name, u) || paintScenery(p, name, u)) return;
    Look l = lookOf(name);
    float m = 12 * u, w = float(p.w) - 2 * m, h = float(p.h) - 2 * m;
    if (name == "crest") { // a faint rising sun for empty areas
        const Pen pen(p, {m + w / 2, m + h * .68f}, std::min(w, h) / 100, 0);
        const Ink faint(Paint(0xffe6b8u, .13f), 0, 0);
        Path sun;
        for (int i = 0; i <= 24; ++i)
            sun.push_back(Vec2{std::cos(float(i) * .1309f), std::sin(float(i) * .1309f)} * 21);
        pen.fill(sun, faint);
        for (int i = 0; i < 9; ++i) {
            const float far = i % 2 ? 42 : 50;
            pen.moved({0, 0}, float(i) * 20 - 80).fill({{-4.2f, 26}, {0, far}, {4.2f, 26}}, faint);
        }
        return pen.fill(slab({-48, -8}, {48, -4}, 2), faint);
    }
    if (name == "dot" || name == "count") { // a small light with a star, or with room for a number
        const Pen pen(p, {m + w / 2, m + h / 2}, h / 100, 1.2f * u);
        const float half = std::max(50 * w / h, 50.f);
        pen.moved({0, 0}, 0, {half / 50, 1}).glow({0, 0}, 50 + 1100 * u / h, Paint(0xffb040u, .8f));
        pen.fill(slab({4 - half, -46}, {half - 4, 46}, 46), {0xffc848u, 1.8f, .8f, 20});
        if (name == "dot") pen.fill(star({0, 0}, 32, 11, 4), {Paint(0xffffffu), 0, 0});
        return;
    }
    if (name == "line") { // an ornament before and after a heading
        p.fill(diamond(m + 6 * u, m + h / 2, 6 * u), Paint(0xe0b869u));
        return;
    }
    float r = std::min({l.radius * u, w / 2, h / 2}), rim = l.rim * u, lip = l.lip * u;
    const bool plain = l.name != "emblem"; // an emblem has a colour of its own
    auto tone = [&](unsigned color) { return plain ? inHue(name, color) : Paint(color); };
    Paint top = tone(l.top), bottom = tone(l.bottom);
    if (l.name == "emblem") { // an emblem's colour depends on the text after the colon
        bool number = std::isdigit((unsigned char)name.back());
        float tone = number ? 222 : float(hashOf(name) % 360);
        top = hue(tone, .55f, .78f);
        bottom = hue(tone + 20, .68f, .44f);
    }
    if (l.name == "emblem" && h > 80 * u) return shield(p, m, w, h, u, top, bottom);
    float left = l.name == "purse" ? 0 : m; // a purse reaches under the icon at its left end
    w += m - left;
    auto shape = box(left, m, w, h, r);
    if (l.shadow > 0)
        p.fill(
            box(left, m + l.shadow * u * .5f, w, h, r),
            [&](float, float, float d) { return Paint(0u, .5f * std::clamp(.5f - d / (l.shadow * u), 0.f, 1.f)); },
            2 * l.shadow * u);
    if (const float line = 2 * u; lip > 0) // buttons have a dark contour, like figures
        p.fill(box(left - line, m - line, w + 2 * line, h + 2 * line, r + line), mix(bottom, Paint(0x140c20u), .72f));
    p.fill(shape, mix(tone(l.edge), bottom, .1f));
    auto inner = box(left + rim, m + rim, w - 2 * rim, h - 2 * rim, std::max(r - rim, 0.f));
    if (lip > 0) p.fill(inner, mix(bottom, Paint(0u), .35f));
    p.fill(box(left + rim, m + rim, w - 2 * rim, h - 2 * rim - lip, std::max(r - rim, 0.f)),
        [&](float, float y, float d) {
            float t = std::clamp((y - m) / h, 0.f, 1.f);
            Paint c = mix(top, bottom, t);
            float light = l.gloss * .35f * std::max(0.f, 1 - 2.2f * t);
            if (d > -10 * u && t < .5f) light += l.gloss * std::exp(d / (2.5f * u)) * (1 - 2 * t);
            return mix(c, Paint(0xffffffu), light);
        });
    float cx = m + w / 2, cy = m + (h - lip) / 2, s = std::min(w, h) * .19f;
    auto stroke = [&](float ax, float ay, float bx, float by, float thick) {
        p.fill(Shape{[=](float x, float y) {
                         float dx = bx - ax, dy = by - ay,
                               t = std::clamp(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy), 0.f, 1.f);
                         return std::hypot(x - ax - dx * t, y - ay - dy * t) - thick;
                     },
                   {std::min(ax, bx) - thick, std::min(ay, by) - thick, std::max(ax, bx) + thick,
                       std::max(ay, by) + thick}},
            Paint(0xffffffu));
    };
    if (l.name == "close") {
        stroke(cx - s, cy - s, cx + s, cy + s, 2.2f * u);
        stroke(cx - s, cy + s, cx + s, cy - s, 2.2f * u);
    }
    if (l.name == "checkOn") {
        stroke(cx - s * 1.2f, cy, cx - s * .2f, cy + s, 2.2f * u);
        stroke(cx - s * .2f, cy + s, cx + s * 1.4f, cy - s, 2.2f * u);
    }
}
