#include "engine/Canvas.h"
#include "engine/Art.h"
#include "engine/Process.h"
#include "engine/paint/figure.h"
#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <SDL2/SDL_ttf.h>

Canvas::Canvas(Process& process, int width, int height, bool) : process_(process) {
    SDL_Init(SDL_INIT_VIDEO);
    window_ = SDL_CreateWindow("Dawnbanner", 0, 0, width, height, 0);
    out_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
    unit_ = std::min(width / Process::canvas.x, height / Process::canvas.y);
    middle_ = {width / 2.f, height / 2.f};
}

Canvas::~Canvas() { SDL_DestroyRenderer(out_), SDL_DestroyWindow(window_), SDL_Quit(); } // textures go with the renderer

Canvas::Shot& Canvas::kept(const std::string& key) {
    Shot& s = pictures_[key];
    s.used = frame_;
    return s;
}

int Canvas::kept() const {
    size_t all = 0;
    for (auto& p : pictures_) all += size_t(p.second.w) * p.second.h * 4;
    return int(all >> 20);
}

void Canvas::forget() { // what nobody has seen for half a minute, when there is much of it
    if (kept() > 64) std::erase_if(pictures_, [&](auto& p) { return frame_ - p.second.used > 1800 && (SDL_DestroyTexture(p.second.texture), true); });
}

// narrow: wider pictures are painted this wide and repeat their middle column.
template <class P> const Canvas::Shot& Canvas::cached(const std::string& key, Vec2 size, P paint, int narrow, int crop) {
    Shot& s = kept(key);
    if (s.texture) return s;
    int w = std::max(1, int(std::lround(size.x))), h = std::max(1, int(std::lround(size.y)));
    Picture p(std::min(w, narrow), h);
    paint(p);
    counts.painted += p.w * p.h;
    int x0 = 0, y0 = 0, x1 = p.w, y1 = p.h;
    if (crop) {
        x0 = p.w, y0 = p.h, x1 = y1 = 1;
        for (int y = 0; y < p.h; ++y)
            for (int x = 0; x < p.w; ++x)
                if (p.px[size_t(y) * p.w + x].a > .004f)
                    x0 = std::min(x0, x), x1 = std::max(x1, x + 1), y0 = std::min(y0, y), y1 = std::max(y1, y + 1);
        x0 = std::min(x0, x1 - 1), y0 = std::min(y0, y1 - 1), w = x1 - x0, h = y1 - y0;
    }
    std::vector<uint32_t> px;
    px.reserve(size_t(w) * h);
    auto byte = [](float v) { return uint32_t(std::clamp(v, 0.f, 1.f) * 255 + .5f); };
    for (int y = y0; y < y1; ++y)
        for (int x = x0; x < x1; ++x) {
            Paint c = p.px[size_t(y) * p.w + (crop < 0 ? x0 + x1 - 1 - x : x)];
            px.insert(px.end(), !crop && x == p.w / 2 ? w - p.w + 1 : 1, byte(c.a) << 24 | byte(c.r) << 16 | byte(c.g) << 8 | byte(c.b));
        }
    s = {SDL_CreateTexture(out_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, w, h), w, h, crop < 0 ? p.w - x1 : x0, y0, frame_};
    SDL_UpdateTexture(s.texture, nullptr, px.data(), w * 4);
    bool solid = std::all_of(px.begin(), px.end(), [](uint32_t c) { return c >> 24 == 255; }); // copied five times faster
    SDL_SetTextureBlendMode(s.texture, solid ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    return s;
}

void Canvas::blit(const Shot& s, Vec2 corner, Color tint, float part, bool upright) { // corner: from the node's centre, y down
    Vec2 scale = place_.scale, by{std::abs(scale.x), std::abs(scale.y)};              // mirrored: pictures turn over, texts stay readable
    Vec2 node{middle_.x + place_.at.x * unit_, middle_.y - place_.at.y * unit_};
    SDL_Rect from{0, 0, int(float(s.w) * part), s.h};
    SDL_Rect to{int(std::lround(node.x + (corner.x * unit_ + float(s.x)) * by.x)), int(std::lround(node.y + (corner.y * unit_ + float(s.y)) * by.y)),
        int(float(from.w) * by.x + .5f), int(float(s.h) * by.y + .5f)};
    if (scale.x < 0 && !upright) to.x = int(std::lround(2 * node.x)) - to.x - to.w;
    if (place_.turn == 0 && (to.x + to.w < 0 || to.y + to.h < 0 || to.x > 2 * middle_.x || to.y > 2 * middle_.y)) return;
    SDL_SetTextureColorMod(s.texture, tint.r, tint.g, tint.b);
    SDL_SetTextureAlphaMod(s.texture, uint8_t(tint.a * std::clamp(place_.alpha, 0.f, 1.f)));
    int flip = upright ? 0 : (scale.x < 0 ? SDL_FLIP_HORIZONTAL : 0) | (scale.y < 0 ? SDL_FLIP_VERTICAL : 0);
    SDL_Point around{int(node.x) - to.x, int(node.y) - to.y};
    if (flip || place_.turn != 0)
        SDL_RenderCopyEx(out_, s.texture, &from, &to, -place_.turn, &around, SDL_RendererFlip(flip));
    else
        SDL_RenderCopy(out_, s.texture, &from, &to);
    ++counts.blits, counts.pixels += to.w * to.h;
}

void Canvas::look(const std::string& name, Vec2 size, float fill) {
    Vec2 all{size.x + 24, size.y + 24};
    std::string key = name + ' ' + std::to_string(int(size.x)) + ' ' + std::to_string(int(size.y));
    auto& s = cached(
        key, all * unit_, [&](Picture& p) { paintLook(p, name, unit_); }, size.x > 150 ? int(100 * unit_) : 1 << 20);
    blit(s, all * -.5f, {}, fill < 1 ? (12 + size.x * fill) / all.x : 1);
}

void Canvas::text(const TextBlock& block, int size, Vec2 area, int align, Color color) {
    float top = -block.size.y / 2; // in the middle of the node's height
    for (auto& r : block.runs) {
        Shot& s = kept(r.text + '\n' + std::to_string(size * 64 + int(r.face) * 16 + r.style));
        if (!s.texture) {
            auto* drawn = TTF_RenderUTF8_Blended(process_.fonts().font(r.face, size, r.style, unit_), r.text.c_str(), {255, 255, 255, 255});
            if (!drawn) continue; // nothing but spaces
            s = {SDL_CreateTextureFromSurface(out_, drawn), drawn->w, drawn->h, 0, 0, frame_};
            SDL_FreeSurface(drawn);
        }
        float left = align < 0 ? -area.x / 2 : align > 0 ? area.x / 2 - block.widths[r.line] : -block.widths[r.line] / 2;
        Color c = r.colored ? r.color : color;
        Vec2 at{left + r.x, top + r.y};
        if (c.r + c.g + c.b > 380) blit(s, at + Vec2{0, 1.5f}, {10, 12, 30, 150}, 1, true); // light text throws a shadow
        blit(s, at, c, 1, true);
    }
}

// Characters are kept one by one: numbers change all the time.
float Canvas::letters(const std::string& text, const std::string& style, int size, Vec2 middle) {
    struct Ink {
        std::string_view name;
        unsigned top, bottom, contour;
    };
    static constexpr Ink inks[] = {{"white", 0xffffff, 0xd4dcf8, 0x2a2548}, {"green", 0xe4ffb8, 0x52c44e, 0x17452c},
        {"orange", 0xfff3a0, 0xff8420, 0x74240e}, {"red", 0xffc8b4, 0xff4438, 0x5c1222}, {"silver", 0xffffff, 0xa4b2da, 0x2c3660},
        {"gold", 0xfff8d0, 0xf2b03c, 0x4c2c14}};
    const Ink* ink = inks;
    for (auto& i : inks)
        if (i.name == style) ink = &i;
    auto* font = process_.fonts().font(Face::Bold, size, 0, unit_);
    int edge = std::max(1, int(std::lround(float(size) * unit_ * .09f)));
    std::vector<std::pair<const Shot*, float>> all;
    float wide = 0;
    for (size_t i = 0, n; i < text.size(); i += n) {
        for (n = 1; i + n < text.size() && (text[i + n] & 0xc0) == 0x80;) ++n;
        std::string c = text.substr(i, n);
        int advance = 0;
        TTF_SizeUTF8(font, c.c_str(), &advance, nullptr);
        Shot& s = kept(c + '\n' + style + std::to_string(size));
        if (!s.texture && c != " ") {
            auto* thin = TTF_RenderUTF8_Blended(font, c.c_str(), {255, 255, 255, 255});
            TTF_SetFontOutline(font, edge);
            auto* fat = TTF_RenderUTF8_Blended(font, c.c_str(), {255, 255, 255, 255});
            TTF_SetFontOutline(font, 0);
            Picture p(fat->w, fat->h + edge); // the contour is a little thicker below
            auto lay = [&](SDL_Surface* from, int dx, int dy, auto color) {
                for (int y = 0; y < from->h; ++y)
                    for (int x = 0; x < from->w; ++x)
                        if (int px = x + dx, py = y + dy; px >= 0 && py >= 0 && px < p.w && py < p.h)
                            Picture::over(
                                p.px[size_t(py) * p.w + px], color(y), float(((uint32_t*)((char*)from->pixels + y * from->pitch))[x] >> 24) / 255);
            };
            for (int down : {edge, 0}) lay(fat, 0, down, [&](int) { return Paint(ink->contour); });
            float top = float(thin->h) * .28f, high = float(thin->h) * .52f;
            lay(thin, edge, edge, [&](int y) { return mix(Paint(ink->top), Paint(ink->bottom), std::clamp((float(y) - top) / high, 0.f, 1.f)); });
            SDL_FreeSurface(thin), SDL_FreeSurface(fat);
            std::string key = c + '\n' + style + std::to_string(size);
            cached(key, {float(p.w), float(p.h)}, [&](Picture& to) { to = p; });
        }
        all.push_back({&s, wide}), wide += float(advance) / unit_;
    }
    for (auto& [s, x] : all)
        if (s->texture) blit(*s, middle + Vec2{x - wide / 2 - float(edge) / unit_, -float(s->h) / unit_ / 2}, {}, 1, true);
    return wide;
}

void Canvas::figure(const std::string& model, const std::string& action, int frame, float high, Color tint, Vec2 at) {
    const Figure& f = process_.art().figureOf(model);
    bool right = place_.scale.x < 0; // turning a picture over is slow: it is kept in both directions
    float unit = high * f.size * unit_;
    Vec2 all{std::ceil(unit * 2.4f), std::ceil(unit * 2)}, feet{all.x / 2, std::floor(unit * 1.8f)};
    auto& s = cached(
        model + '|' + action + std::to_string(frame) + (right ? '>' : '<') + std::to_string(int(high)), all,
        [&](Picture& p) { paintFigure(p, f, action, frame, feet, high * unit_); }, 1 << 20, right ? -1 : 1);
    blit(s, feet * (-1 / unit_) - at, tint, 1, true);
}

void Canvas::sprite(const std::string& name, Vec2 size, Color tint, Vec2 middle) {
    auto& how = process_.art().standOf(name);
    std::string key = name + '|' + std::to_string(int(size.x)) + 'x' + std::to_string(int(size.y));
    blit(cached(key, size * unit_, [&](Picture& p) { process_.art().paint(p, name); }), middle - size * .5f, tint);
    if (how.mark.empty()) return;
    int high = int(std::min(size.x, size.y) * .66f);
    float wide = process_.fonts().lay(how.mark, high, Face::Bold, 0).size.x;
    if (wide > size.x * .84f) high = int(float(high) * size.x * .84f / wide);
    text(process_.fonts().lay(how.mark, high, Face::Bold, 0), high, size, 0, {255, 255, 255});
}

void Canvas::page(Node& n, Place p) { // layer by layer, as far as there are any
    unsigned found = 0;
    auto seek = [&](auto& self, Node& n, int layer) -> void {
        if (!n.active()) return;
        if (n.layer) layer = n.layer;
        found |= 1u << (layer + 1);
        for (auto& c : n.children()) self(self, *c, layer);
    };
    seek(seek, n, 0);
    for (pass_ = -1; pass_ < 3; ++pass_)
        if (found >> (pass_ + 1) & 1) walk(n, p, 0);
}

void Canvas::walk(Node& n, Place p, int layer) {
    if (!n.live() || p.alpha <= 0) return;
    if (n.layer) layer = n.layer;
    bool now = layer == pass_;
    place_ = p;
    if (now && !n.dress.look.empty() && n.size.x > 0) look(n.dress.look, n.size);
    SDL_Rect old, area;
    SDL_RenderGetClipRect(out_, &old); // empty: no clipping
    if (n.clip) {
        Vec2 half = n.size * .5f - Vec2{3, 3}; // the rim stays visible
        area = {int(middle_.x + (p.at.x - half.x) * unit_), int(middle_.y + (-p.at.y - half.y) * unit_), int(half.x * 2 * unit_),
            int(half.y * 2 * unit_)};
        if (!SDL_RectEmpty(&old) && !SDL_IntersectRect(&old, &area, &area)) return;
        SDL_RenderSetClipRect(out_, &area);
    }
    if (now && n.visual()) n.visual()->draw(*this);
    std::vector<Node*> order;
    for (auto& c : n.children()) order.push_back(c.get());
    std::stable_sort(order.begin(), order.end(), [](Node* a, Node* b) { return a->depth < b->depth; });
    float cos = std::cos(p.turn / 57.29578f), sin = std::sin(p.turn / 57.29578f);
    for (Node* c : order) {
        if (c->page) continue;
        Vec2 d = c->pos() + c->shift;
        if (n.clip && (std::abs(d.x) > (n.size.x + c->size.x) / 2 + 12 || std::abs(d.y) > (n.size.y + c->size.y) / 2 + 12)) continue;
        d = {d.x * p.scale.x, d.y * p.scale.y};
        walk(*c,
            {p.at + Vec2{d.x * cos - d.y * sin, d.x * sin + d.y * cos}, {p.scale.x * c->scale.x * c->press, p.scale.y * c->scale.y * c->press},
                p.alpha * c->alpha, p.turn + c->turn},
            layer);
    }
    if (n.clip) SDL_RenderSetClipRect(out_, SDL_RectEmpty(&old) ? nullptr : &old);
}

void Canvas::frame() {
    counts = {};
    process_.arrange();
    SDL_SetRenderDrawColor(out_, 16, 18, 32, 255);
    SDL_RenderClear(out_);
    page(process_.root(), {});
    for (Node* p : process_.pages()) page(*p, {p->shift, p->scale, p->alpha, p->turn});
    SDL_RenderFlush(out_);
    process_.fonts().forget();
    if (++frame_ % 300 == 0) forget();
}

void Canvas::save(const std::string& png) {
    int w, h;
    SDL_GetRendererOutputSize(out_, &w, &h);
    SDL_Surface* s = SDL_CreateRGBSurfaceWithFormat(0, w, h, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_RenderReadPixels(out_, nullptr, SDL_PIXELFORMAT_ARGB8888, s->pixels, s->pitch);
    IMG_SavePNG(s, png.c_str());
    SDL_FreeSurface(s);
}

void Canvas::prepare(const std::string& picture) { place_.alpha = 0, sprite(picture, Process::canvas); }
