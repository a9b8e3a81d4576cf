#include "engine/draw/Screen.h"
#include <SDL2/SDL.h>
#include <algorithm>
#include <stdexcept>

static SDL_Rect rect(const Box& b) { return {b.x, b.y, b.w, b.h}; }

Box Screen::around(const Print& p) {
    if (p.turn == 0) return p.to;
    float l = 1e6f, t = 1e6f, r = -1e6f, b = -1e6f;
    for (int corner = 0; corner < 4; ++corner) {
        Vec2 at =
            p.pivot + (Vec2{corner & 1 ? float(p.to.w) : 0, corner & 2 ? float(p.to.h) : 0} - p.pivot).turned(p.turn);
        l = std::min(l, at.x);
        r = std::max(r, at.x);
        t = std::min(t, at.y);
        b = std::max(b, at.y);
    }
    return Box{p.to.x + int(l) - 2, p.to.y + int(t) - 2, int(r - l) + 5, int(b - t) + 5};
}

static bool stretched(const Print& p) { return p.picture && (p.from.w != p.to.w || p.from.h != p.to.h); }

static Box hidden(const Print& p) {
    if (p.light || p.dims || p.tint.a < 255 || p.turn != 0 || p.upsideDown) return {};
    if (p.solid.holds(p.from)) return p.to.within(p.clip);
    if (p.from.w != p.to.w || p.from.h != p.to.h) return {};
    Box core = p.solid.within(p.from);
    return Box{p.to.x + core.x - p.from.x, p.to.y + core.y - p.from.y, core.w, core.h}.within(p.clip);
}

Screen::Screen(int width, int height) : all_{0, 0, width, height} {}

SDL_Renderer* Screen::renderer() { // without a window, one that draws into memory is made on first use
    if (out_) return out_;
    memory_ = SDL_CreateRGBSurfaceWithFormat(0, all_.w, all_.h, 32, SDL_PIXELFORMAT_ARGB8888);
    out_ = memory_ ? SDL_CreateSoftwareRenderer(memory_) : nullptr;
    if (!out_) throw std::runtime_error(std::string("nowhere to draw: ") + SDL_GetError());
    return out_;
}

// Without a graphics card OpenGL runs on the processor: twenty times slower than redrawing only what has changed.
static bool emulated() {
    auto ask = SDL_GL_GetCurrentContext() ? SDL_GL_GetProcAddress("glGetString") : nullptr;
    const char* card = ask ? reinterpret_cast<const char* (*)(unsigned)>(ask)(0x1f01) : nullptr; // GL_RENDERER
    return card && (SDL_strstr(card, "llvmpipe") || SDL_strstr(card, "softpipe") || SDL_strstr(card, "Software"));
}

Screen::Screen(SDL_Window* window) {
    out_ = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!out_ || emulated()) {
        if (out_) SDL_DestroyRenderer(out_);
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // or SDL would use OpenGL all the same
        out_ = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    }
    if (!out_) out_ = SDL_CreateRenderer(window, -1, 0);
    SDL_RendererInfo info{};
    if (!out_ || SDL_GetRendererInfo(out_, &info))
        throw std::runtime_error(std::string("nothing can draw into the window: ") + SDL_GetError());
    keeps_ = info.flags & SDL_RENDERER_SOFTWARE;
    resize();
}

Screen::~Screen() {
    if (out_) SDL_DestroyRenderer(out_); // also frees its textures
    SDL_FreeSurface(memory_);
}

void Screen::resize() {
    if (kept_) SDL_DestroyTexture(std::exchange(kept_, nullptr));
    if (out_) SDL_GetRendererOutputSize(out_, &all_.w, &all_.h);
    before_.clear();
    spoil();
}

SDL_Texture* Screen::load(const Pixels& p, const Box& solid) {
    // The processor fades a picture five times faster if it has no alpha channel.
    auto format = keeps_ && solid.area() == p.w * p.h ? SDL_PIXELFORMAT_RGB888 : SDL_PIXELFORMAT_ARGB8888;
    auto* t = SDL_CreateTexture(renderer(), format, SDL_TEXTUREACCESS_STATIC, p.w, p.h);
    if (t) SDL_UpdateTexture(t, nullptr, p.argb.data(), p.w * 4);
    if (t) SDL_SetTextureScaleMode(t, SDL_ScaleModeLinear);
    return t;
}

void Screen::put(Print p) {
    p.touches = around(p).within(p.clip);
    p.hides = hidden(p);
    if (p.touches.w > 0) now_.push_back(p);
}

void Screen::keep() {
    if (kept_) SDL_DestroyTexture(kept_);
    kept_ = spoilt_ ? nullptr : load(pixels(), all_);
}

void Screen::putKept(float alpha) {
    if (!kept_ || alpha <= 0) return;
    Print p{};
    p.picture = kept_;
    p.from = p.to = p.clip = p.solid = all_;
    p.tint.a = uint8_t(std::lround(alpha * 255));
    put(p);
}

bool Screen::show() {
    compare();
    for (auto& area : changed_)
        draw(area);
    before_.swap(now_);
    now_.clear();
    if (changed_.empty()) return false;
    if (memory_)
        SDL_RenderFlush(renderer());
    else
        SDL_RenderPresent(renderer());
    return true;
}

// Compares both lists and looks a little ahead where they differ. Outside the changed areas, both frames draw the same
// prints in the same order.
void Screen::compare() {
    changed_.clear();
    if (std::exchange(spoilt_, false)) return changed_.push_back(all_);
    auto [a, b] = std::ranges::mismatch(before_, now_);
    auto enda = before_.end(), endb = now_.end();
    while (enda != a && endb != b && *std::prev(enda) == *std::prev(endb)) {
        --enda;
        --endb;
    }
    while (a != enda || b != endb) {
        if (a != enda && b != endb && *a == *b) {
            ++a;
            ++b;
            continue;
        }
        int gone = a != enda, come = b != endb;
        for (int n = 1; n < 16; ++n) {
            if (b != endb && enda - a > n && a[n] == *b) {
                gone = n;
                come = 0;
                break;
            }
            if (a != enda && endb - b > n && b[n] == *a) {
                gone = 0;
                come = n;
                break;
            }
        }
        for (; gone > 0; --gone, ++a)
            change(before_, size_t(a - before_.begin()));
        for (; come > 0; --come, ++b)
            change(now_, size_t(b - now_.begin()));
    }
    if (keeps_)
        widen();
    else if (!changed_.empty())
        changed_.assign(1, all_);
}

// A stretched picture must be redrawn as a whole: a part of it would look different.
void Screen::widen() {
    for (bool grown = true; grown;) {
        grown = false;
        for (auto& p : now_) {
            for (auto& area : changed_) {
                if (stretched(p) && p.touches.within(area).w > 0 && !area.holds(p.touches)) {
                    area = area.with(p.touches);
                    grown = true;
                }
            }
        }
    }
}

void Screen::change(const std::vector<Print>& frame, size_t print) {
    Box area = frame[print].touches;
    for (size_t above = print + 1; above < frame.size(); ++above)
        if (frame[above].hides.holds(area)) return; // covered by an opaque print
    change(area);
}

void Screen::change(Box area) { // joins it with an area close to it
    constexpr size_t most = 24;
    for (;;) {
        auto grows = [&](const Box& o) { return o.with(area).area() - o.area() - area.area(); };
        auto best = std::ranges::min_element(changed_, {}, grows);
        if (best == changed_.end() || (grows(*best) > 2000 && changed_.size() < most)) break;
        area = area.with(*best);
        *best = changed_.back();
        changed_.pop_back();
    }
    changed_.push_back(area);
}

// The parts of an area around another one in it.
static std::array<Box, 4> beside(const Box& part, const Box& all) {
    int right = part.x + part.w, below = part.y + part.h;
    return {{{all.x, all.y, all.w, part.y - all.y}, {all.x, below, all.w, all.y + all.h - below},
        {all.x, part.y, part.x - all.x, part.h}, {right, part.y, all.x + all.w - right, part.h}}};
}

void Screen::draw(const Box& area) {
    size_t first = now_.size();
    while (first > 0 && !now_[--first].hides.holds(area)) {} // prints below an opaque one are invisible
    size_t sheet = first;                                    // the largest window also hides what is below it
    for (size_t i = first + 1; i < now_.size(); ++i)
        if (sheet == first || now_[i].hides.within(area).area() > now_[sheet].hides.within(area).area()) sheet = i;
    for (size_t i = first; i < now_.size(); ++i) {
        const Print& p = now_[i];
        Box seen = p.touches.within(area), hidden = now_[sheet].hides.within(seen);
        if (i >= sheet || hidden.area() < 4000 || stretched(p) || p.turn != 0) {
            draw(p, seen);
        } else {
            for (auto& rest : beside(hidden, seen))
                draw(p, rest);
        }
    }
}

void Screen::draw(const Print& p, const Box& seen) {
    Box core = p.hides.within(seen);
    if (seen.w <= 0 || seen.h <= 0) return;
    if (core == seen) {
        copy(p, core, false);
    } else if (core.area() < 4000 || !keeps_) {
        copy(p, seen, true);
    } else { // copying opaque pixels is several times faster than mixing
        copy(p, core, false);
        for (auto& rest : beside(core, seen))
            if (rest.w > 0 && rest.h > 0) copy(p, rest, true);
    }
}

void Screen::copy(const Print& p, const Box& area, bool mixed) {
    constexpr int most = 16384; // the software renderer always works on the whole picture, even if little is visible
    SDL_Rect clip = rect(area), from = rect(p.from), to = rect(p.to);
    if (p.picture && (to.w > most || to.h > most)) return;
    SDL_RenderSetClipRect(renderer(), &clip);
    if (!p.picture) {
        SDL_SetRenderDrawBlendMode(renderer(), p.dims  ? SDL_BLENDMODE_MOD
                                               : mixed ? SDL_BLENDMODE_BLEND
                                                       : SDL_BLENDMODE_NONE);
        SDL_SetRenderDrawColor(renderer(), p.tint.r, p.tint.g, p.tint.b, p.tint.a);
        return void(SDL_RenderFillRect(renderer(), &to));
    }
    SDL_SetTextureBlendMode(p.picture, p.light ? SDL_BLENDMODE_ADD : mixed ? SDL_BLENDMODE_BLEND : SDL_BLENDMODE_NONE);
    SDL_SetTextureScaleMode(p.picture, p.light && p.turn != 0 ? SDL_ScaleModeNearest : SDL_ScaleModeLinear); // a third
    SDL_SetTextureColorMod(p.picture, p.tint.r, p.tint.g, p.tint.b);
    SDL_SetTextureAlphaMod(p.picture, p.tint.a);
    if (p.turn == 0 && !p.upsideDown) return void(SDL_RenderCopy(renderer(), p.picture, &from, &to));
    SDL_FPoint pivot{p.pivot.x, p.pivot.y};
    SDL_FRect turned{float(to.x), float(to.y), float(to.w), float(to.h)};
    SDL_RenderCopyExF(renderer(), p.picture, &from, &turned, p.turn, &pivot,
        p.upsideDown ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE);
}

Cutting Screen::cut(Print p, const Box& area) {
    Cutting out{{area.w, area.h}, {}, p.tint};
    auto* paper = SDL_CreateTexture(renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, area.w, area.h);
    if (!paper || SDL_SetRenderTarget(renderer(), paper)) {
        SDL_DestroyTexture(paper);
        return {};
    }
    p.to.x -= area.x;
    p.to.y -= area.y;
    p.tint = {};
    p.light = false;
    auto draw = [&](Pixels& to, uint8_t ground, bool mixed) {
        SDL_RenderSetClipRect(renderer(), nullptr);
        SDL_SetRenderDrawColor(renderer(), ground, ground, ground, mixed ? 255 : 0);
        SDL_RenderClear(renderer());
        copy(p, {0, 0, area.w, area.h}, mixed);
        SDL_RenderReadPixels(renderer(), nullptr, SDL_PIXELFORMAT_ARGB8888, to.argb.data(), area.w * 4);
    };
    bool turned = p.turn != 0 || p.upsideDown; // turned pictures are never copied without mixing
    draw(out.seen, 0, turned);
    if (turned) draw(out.onWhite = Pixels(area.w, area.h), 255, true);
    SDL_SetRenderTarget(renderer(), nullptr);
    SDL_DestroyTexture(paper);
    return out;
}

Pixels Cutting::picture() && {
    for (size_t i = 0; i < onWhite.argb.size(); ++i) { // black and white backgrounds differ by 1 - alpha
        uint32_t black = seen.argb[i], through = std::min(255u, (onWhite.argb[i] >> 8 & 255) - (black >> 8 & 255)),
                 a = 255 - through, c = a << 24;
        for (int shift = 0; a > 0 && shift < 24; shift += 8)
            c |= std::min(255u, ((black >> shift & 255) * 255 + a / 2) / a) << shift;
        seen.argb[i] = c;
    }
    if (tint != Color{}) {
        auto part = [](uint32_t c, uint32_t of) { return ((c & 255) * of + 127) / 255; };
        for (auto& c : seen.argb)
            c = part(c >> 24, tint.a) << 24 | part(c >> 16, tint.r) << 16 | part(c >> 8, tint.g) << 8 | part(c, tint.b);
    }
    return std::move(seen);
}

Pixels Screen::pixels() {
    Pixels p = Pixels::unfilled(all_.w, all_.h);
    if (!keeps_) { // a presented frame cannot be read back, so draw it again
        now_ = before_;
        draw(all_);
        now_.clear();
    }
    SDL_RenderSetClipRect(renderer(), nullptr);
    SDL_RenderReadPixels(renderer(), nullptr, SDL_PIXELFORMAT_ARGB8888, p.argb.data(), p.w * 4);
    for (auto& c : p.argb)
        c |= 0xff000000;
    return p;
}
