#include "paint.h"
#include "things.h"

unsigned hashOf(std::string_view name) {
    unsigned h = 2166136261u;
    for (unsigned char c : name) h = (h ^ c) * 16777619u;
    return h ^ h >> 15;
}

Paint hue(float degrees, float s, float v) {
    auto part = [&](float n) {
        float k = std::fmod(n + degrees / 60 + 6, 6.f);
        return v - v * s * std::clamp(std::min(k, 4 - k), 0.f, 1.f);
    };
    return {part(5), part(3), part(1)};
}

// --- stand-ins for art ---

// Hills under a sky; the hour and the land follow from the name.
static void scene(Picture& p, unsigned h, int tone) {
    float t = float(tone >= 0 ? tone : int(h % 360));
    Paint high = hue(t, .62f, .26f), low = hue(t + 40, .45f, .78f);
    float mx = p.w * (.25f + .5f * float(h >> 4 & 15) / 15), my = p.h * .15f, mr = p.w * .07f;
    auto all = [](float, float) { return -9.f; };
    std::vector<float> top(p.w + 1);
    p.fill(all, [&](float x, float y, float) {
        float glow = std::exp(-std::hypot(x - mx, y - my) / (mr * 4));
        return mix(mix(high, low, std::pow(y / p.h, 1.3f)), Paint(0xfff2d0u), .55f * glow);
    });
    for (unsigned i = 0, r = h; i < 70; ++i) {
        r = r * 1664525u + 1013904223u;
        p.fill(
            disc(float(r >> 8) / (1 << 24) * p.w, float((r * 69069u) >> 8) / (1 << 24) * p.h * .5f, .9f + (r >> 28) * .06f, .9f + (r >> 28) * .06f),
            Paint(0xffffffu, .2f + float(r >> 5 & 7) * .08f));
    }
    p.fill(disc(mx, my, mr, mr), Paint(0xfff4d8u, .95f), 2);
    for (int layer = 0; layer < 4; ++layer) {
        float base = p.h * (.46f + .14f * layer), f = 2.2f / p.w * (1 + layer * .5f), o = float(h >> (layer * 3) & 63);
        Paint c = mix(low, hue(t - 10, .65f, .13f), .30f + .22f * layer);
        for (float x = 0; x <= float(p.w); ++x)
            top[size_t(x)] = base - p.h * .10f *
                                        (std::sin(x * f * 3 + o) * .5f + (1 - std::abs(std::sin(x * f * 5 + o * 2))) * (.9f - .3f * layer) +
                                            std::sin(x * f * 17 + o) * .06f);
        if (layer == 2) // a castle with lit windows stands there
            for (int i = 0; i < 6; ++i) {
                float tw = p.w * (.020f + .008f * float(h >> i & 3)), th = p.h * (.05f + .03f * float(h >> (2 * i) & 3)),
                      tx = p.w * (mx < p.w / 2.f ? .62f : .14f) + i * p.w * .042f, ty = top[size_t(tx)] - th;
                p.fill(box(tx, ty, tw, th + p.h * .1f, 0), c);
                p.fill(Shape{[=](float x, float y) { return std::max(std::abs(x - tx - tw / 2) - (y - ty + tw * 1.7f) * .42f, y - ty - 1); },
                           {tx - tw, ty - tw * 2, tx + 2 * tw, ty + 2}},
                    mix(c, Paint(0u), .25f));
                if (tw > 6)
                    p.fill(box(tx + tw * .38f, ty + tw * .7f, tw * .24f, tw * .45f, tw * .1f), Paint(0xffd98au, .95f)),
                        p.fill(disc(tx + tw / 2, ty + tw * .9f, tw, tw), Paint(0xffc860u, .10f), tw);
            }
        p.fill([&](float x, float y) { return top[size_t(x)] - y; },
            [&](float, float y, float) { return mix(c, mix(c, low, .45f - .14f * layer), std::clamp((y - base) / (p.h * .2f), 0.f, 1.f)); }, 1.5f);
    }
}

void paintSprite(Picture& p, const std::string& name, const std::string& kind, int tone) {
    unsigned h = hashOf(name);
    float w = float(p.w), hh = float(p.h), s = std::min(w, hh), t = tone >= 0 ? float(tone) : float(h % 360);
    if (kind == "scene") {
        scene(p, h, tone);
        if (hh >= 400) return;
        auto edge = box(0, 0, w, hh, 9);
        p.cut(edge);
        return p.fill([&](float x, float y) { return std::max(edge(x, y), -edge(x, y) - 2); }, Paint(0xe6d3a0u, .8f));
    }
    if (paintThing(p, kind, h, tone)) return;
    if (kind == "mark") { // a small tag
        p.fill(box(0, 0, w, hh, s * .3f), Paint(0xfff0c8u));
        p.fill(box(s * .07f, s * .07f, w - s * .14f, hh - s * .14f, s * .24f),
            [&](float, float y, float) { return mix(hue(t, .62f, .93f), hue(t, .8f, .66f), y / hh); });
        return;
    }
    // anything else: a tile of its own colour with a cut stone behind its letters
    p.fill(box(0, 0, w, hh, s * .18f), hue(t, .30f, .88f));
    p.fill(box(s * .04f, s * .04f, w - s * .08f, hh - s * .08f, s * .15f),
        [&](float, float y, float) { return mix(hue(t, .50f, .66f), hue(t + 25, .62f, .34f), y / hh); });
    int sides = 4 + int(h >> 6 & 3);
    auto stone = [=](float x, float y) {
        float a = std::atan2(y - hh / 2, x - w / 2), step = 6.2831853f / sides, k = std::fmod(a + 6.2831853f * 2 + step / 4, step) - step / 2;
        return std::hypot(x - w / 2, y - hh / 2) * std::cos(k) - s * .33f;
    };
    p.fill(stone, [&](float x, float y, float) {
        float facet = std::floor((std::atan2(y - hh / 2, x - w / 2) + 3.1415927f) / 6.2831853f * sides * 2);
        return hue(t, .45f, .55f + .10f * std::fmod(facet * 3, 4.f)).with(.75f);
    });
}
