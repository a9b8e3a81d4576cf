#include "engine/draw/Canvas.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/draw/Pictures.h"
#include "engine/paint/figure.h"
#include <SDL2/SDL_ttf.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

constexpr float degrees = 57.29578f;

static uint8_t part(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }
static Color operator*(Color a, Color b) { return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)}; }

// Painting takes large pieces of memory, each for a moment. Fresh ones cost more time than the painting itself.
static void keepMemory() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
#endif
}

void Canvas::giveBack() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

Canvas::Canvas(Process& process, int width, int height) : process_(process) {
    keepMemory();
    onto(std::make_unique<Screen>(width, height));
}
Canvas::~Canvas() = default;

void Canvas::onto(std::unique_ptr<Screen> screen) {
    pictures_.reset(); // they belong to the old one
    screen_ = std::move(screen);
    resize();
}

void Canvas::resize() {
    pictures_.reset();
    screen_->resize();
    pictures_ = std::make_unique<Pictures>(*screen_);
    Box all = screen_->all();
    unit_ = std::min(float(all.w) / Process::canvas.x, float(all.h) / Process::canvas.y);
    middle_ = {float(all.w) / 2, float(all.h) / 2};
    process_.fitCanvas(all.w, all.h);
}

void Canvas::spoil() { screen_->spoil(); }
size_t Canvas::kept() const { return pictures_->bytes(); }
Vec2 Canvas::place(Vec2 p) const { return {(p.x - middle_.x) / unit_, (middle_.y - p.y) / unit_}; }
Vec2 Canvas::pixel(Vec2 p) const { return {middle_.x + p.x * unit_, middle_.y - p.y * unit_}; }
Pixels Canvas::snapshot() { return screen_->pixels(); }

bool Canvas::save(const std::string& png) {
    bool saved = snapshot().save(png);
    if (!saved) process_.log.error("cannot write the picture " + png);
    return saved;
}

// --- the walk through the tree ---

bool Canvas::frame() {
    process_.arrange();
    clip_ = screen_->all();
    ground();
    page(process_.root());
    for (Node* p : process_.pages())
        page(*p);
    if (names) writeNames();
    bool drawn = screen_->show();
    pictures_->frame();
    process_.fonts().frame();
    return drawn;
}

Canvas::Place Canvas::inside(const Place& p, const Node& n, Vec2 at) {
    at = Vec2{at.x * p.scale.x, at.y * p.scale.y}.turned(p.turn);
    float sense = p.scale.x * p.scale.y < 0 ? -1.f : 1.f; // in a mirror it turns the other way
    return {p.at + at, {p.scale.x * n.scale.x * n.press, p.scale.y * n.scale.y * n.press},
        p.alpha * std::min(n.alpha, 1.f), p.turn + sense * n.turn, p.tint * n.tint};
}

void Canvas::page(Node& n) { // layer by layer, as far as there are any
    unsigned found = 0;
    auto seek = [&](auto& self, const Node& n, int layer) -> void {
        if (!n.live()) return;
        if (n.layer) layer = n.layer;
        found |= 1u << (layer + 1);
        for (auto& c : n.children())
            if (!c->page) self(self, *c, layer);
    };
    seek(seek, n, 0);
    Place p = inside({}, n, n.rest() + n.shift);
    for (layer_ = -1; layer_ < 3; ++layer_)
        if (found >> (layer_ + 1) & 1) walk(n, p, 0);
}

void Canvas::walk(Node& n, const Place& p, int layer) {
    if (!n.live() || p.alpha <= 0) return;
    if (n.layer) layer = n.layer;
    place_ = p;
    if (layer == layer_ && !n.dress.look.empty() && n.size.x > 0) look(n.dress.look, n.size);
    Box around = clip_;
    if (!n.clip || clip(n)) {
        if (layer == layer_ && n.visual()) n.visual()->draw(*this);
        children(n, p, layer);
    }
    clip_ = around;
}

bool Canvas::clip(const Node& n) {
    Vec2 half = n.size * .5f - Vec2{3, 3}; // the rim stays visible
    half = {std::abs(half.x * place_.scale.x), std::abs(half.y * place_.scale.y)};
    float cos = std::abs(std::cos(place_.turn / degrees)), sin = std::abs(std::sin(place_.turn / degrees));
    half = {half.x * cos + half.y * sin, half.x * sin + half.y * cos};
    Vec2 from = pixel(place_.at + Vec2{-half.x, half.y}), to = pixel(place_.at + Vec2{half.x, -half.y});
    clip_ = clip_.within({int(from.x), int(from.y), int(to.x) - int(from.x), int(to.y) - int(from.y)});
    return clip_.w > 0;
}

void Canvas::children(Node& n, const Place& p, int layer) {
    size_t first = order_.size(); // the list is shared with those around
    for (auto& c : n.children()) {
        if (c->page) continue;
        Vec2 d = c->rest() + c->shift;
        bool away =
            n.clip && c->size.x > 0 &&
            (std::abs(d.x) > (n.size.x + c->size.x) / 2 + 12 || std::abs(d.y) > (n.size.y + c->size.y) / 2 + 12);
        if (!away) order_.push_back({c->depth, int(order_.size()), c.get()});
    }
    auto before = [](const Child& a, const Child& b) {
        return a.depth != b.depth ? a.depth < b.depth : a.number < b.number;
    };
    if (auto all = order_.begin() + ptrdiff_t(first); !std::is_sorted(all, order_.end(), before))
        std::sort(all, order_.end(), before);
    for (size_t i = first, end = order_.size(); i < end; ++i) {
        Node& c = *order_[i].node;
        walk(c, inside(p, c, c.rest() + c.shift), layer);
    }
    order_.resize(first);
}

// --- pictures and their places ---

const std::string& Canvas::key(char kind, std::initializer_list<int> numbers, std::string_view name,
    std::string_view more) {
    key_.assign(1, kind);
    for (int n : numbers)
        key_.append(reinterpret_cast<const char*>(&n), sizeof n);
    return key_.append(name).append(1, '\0').append(more);
}

template <class Paint> Shot& Canvas::painted(const std::string& key, Paint paint, bool cropped) {
    if (Shot* s = pictures_->find(key)) return *s;
    std::string kept = key; // painting may ask for other pictures
    return pictures_->add(kept, paint(), cropped);
}

bool Canvas::seen(Vec2 corner, Vec2 size) const {
    if (place_.turn != 0) return true;
    Vec2 node = pixel(place_.at), by{std::abs(place_.scale.x), std::abs(place_.scale.y)};
    float reach = std::max(std::abs(corner.x), std::abs(corner.x + size.x)) * by.x + 2; // whether mirrored or not
    Box b{int(node.x - reach), int(node.y + corner.y * by.y) - 2, int(2 * reach), int(size.y * by.y) + 4};
    return b.within(clip_).w > 0;
}

// corner: of the picture, in pixels from the node's centre, y downwards. turns: it is mirrored with its node; texts are
// not.
void Canvas::print(const Shot& s, Vec2 corner, Color tint, bool turns, float part) {
    if (!s.picture && !s.plain) return;
    Vec2 node = pixel(place_.at), by{std::abs(place_.scale.x), std::abs(place_.scale.y)};
    Box from{0, 0, int(std::lround(float(s.w) * part)), s.h};
    Vec2 at{(corner.x + float(s.x)) * by.x, (corner.y + float(s.y)) * by.y},
        size{float(from.w) * by.x, float(from.h) * by.y};
    if (turns && place_.scale.x < 0) at.x = -at.x - size.x;
    if (turns && place_.scale.y < 0) at.y = -at.y - size.y;
    Box to{int(std::lround(node.x + at.x)), int(std::lround(node.y + at.y)), int(std::lround(size.x)),
        int(std::lround(size.y))};
    tint = tint * place_.tint;
    tint.a = uint8_t(std::lround(float(tint.a) * std::clamp(place_.alpha, 0.f, 1.f)));
    Print p{s.picture, from, to, clip_, s.solid, tint, -place_.turn, {}, turns && place_.scale.y < 0, {}, {}};
    if (p.turn != 0) p.pivot = node - Vec2{float(to.x), float(to.y)};
    if (tint.a > 0 && to.w > 0 && to.h > 0) screen_->put(p);
}

// What the canvas leaves free of the window lies in the dark of the evening.
void Canvas::ground() {
    Box all = screen_->all();
    place_ = {};
    print(painted(key('g', {}, {}),
              [&] {
                  Picture p(1, all.h); // the same in every column
                  for (int y = 0; y < p.h; ++y)
                      p.px[size_t(y)] = mix(Paint(0x262c4eu), Paint(0x0e1020u), (float(y) + .5f) / float(p.h));
                  Pixels out(p);
                  out.stretch(all.w);
                  return out;
              }),
        middle_ * -1);
}

static bool covers(Vec2 size) { return size.x >= Process::canvas.x && size.y >= Process::canvas.y; }

void Canvas::look(const std::string& name, Vec2 size, float fill) {
    Box all = screen_->all();
    if (covers(size)) size = {std::max(size.x, float(all.w) / unit_), std::max(size.y, float(all.h) / unit_)};
    constexpr float rim = 12; // around it, for shadows
    int w = pixels(size.x + 2 * rim), h = pixels(size.y + 2 * rim);
    Vec2 corner{float(w) / -2, float(h) / -2};
    if (!seen(corner, {float(w), float(h)})) return;
    if (name == "shade") { // the whole screen grows dark at once, however its panel comes in
        Place panel = place_;
        if (covers(size)) {
            place_.at = {};
            place_.scale = {1, 1};
            place_.turn = 0;
        }
        print({.w = w, .h = h, .plain = true}, corner, {7, 9, 20, 158});
        return void(place_ = panel);
    }
    auto& s = painted(key('l', {w, h}, name), [&] {
        Picture p(size.x > 150 ? std::min(w, pixels(100)) : w, h);
        paintLook(p, name, unit_);
        Pixels out(p);
        out.stretch(w);
        return out;
    });
    print(s, corner, {}, true, fill < 1 ? (rim + size.x * fill) / (size.x + 2 * rim) : 1);
}

void Canvas::sprite(const std::string& name, Vec2 size, Color tint, Vec2 middle, bool grey) {
    Box all = screen_->all();
    Vec2 most = process_.canvasSize();
    // what stands before it is placed on the canvas: it goes on around that
    bool back = covers(size) && size.x <= most.x && size.y <= most.y;
    if (back) size = Process::canvas;
    int w = pixels(size.x), h = pixels(size.y), wide = back ? std::max(w, all.w) : w,
        high = back ? std::max(h, all.h) : h;
    Vec2 at{middle.x * unit_, middle.y * unit_}, whole{float(wide), float(high)};
    if (!seen(at - whole * .5f, whole)) return;
    const std::string& shown = process_.art().standOf(name).mark;
    bool mirrored = place_.scale.x < 0;
    auto& s = painted(key('s', {w, h, mirrored + 2 * grey}, name), [&] {
        int grain = process_.art().soft(name) ? std::max(1, std::min(w, h) / 180) : 1;
        Picture p(w / grain, h / grain);
        process_.art().paint(p, name);
        Pixels out(p);
        if (grain > 1) out.enlarge(w, h);
        if (grey) out.drain();
        if (mirrored) out.mirror();
        return wide > w || high > h ? out.spread(wide, high) : out;
    });
    print(s, at - whole * .5f, tint);
    if (shown.empty() || middle != Vec2{}) return;                 // repeated pictures carry no letters
    constexpr int sizes[] = {12, 16, 21, 28, 36, 44, 60, 80, 120}; // few, as each is painted
    float room = std::min(size.x, size.y) * .72f;
    int letters = *std::prev(std::ranges::upper_bound(sizes + 1, std::end(sizes), int(room)));
    text(process_.fonts().lay(shown, letters, Face::Bold, 0), letters, size, 0, {255, 255, 255});
}

void Canvas::figure(const std::string& model, const std::string& action, int frame, float high, Vec2 feet) {
    const Figure& f = process_.art().figureOf(model);
    float tall = high * f.size * unit_;
    int w = int(std::ceil(tall * 2.4f)), h = int(std::ceil(tall * 2));
    Vec2 stand{float(w) / 2, std::floor(tall * 1.8f)}, corner = Vec2{feet.x * unit_, -feet.y * unit_} - stand;
    if (!seen(corner, {float(w), float(h)})) return;
    bool mirrored = place_.scale.x < 0;
    auto& s = painted(
        key('f', {frame, mirrored, int(high * 4)}, model, action),
        [&] {
            Picture p(w, h);
            paintFigure(p, f, action, frame, stand, high * unit_);
            Pixels out(p);
            if (mirrored) out.mirror();
            return out;
        },
        true);
    if (mirrored) corner.x += float(w - s.w - 2 * s.x); // print mirrors its place, but it was cropped as a mirror image
    print(s, corner);
}

// --- letters ---

static uint32_t cover(const SDL_Surface* s, int x, int y) { // of a written text
    return static_cast<const uint32_t*>(s->pixels)[y * s->pitch / 4 + x] >> 24;
}

static Pixels written(TTF_Font* font, const std::string& text, Color c, int shadow) { // shadow: how far below, 0: none
    auto* s = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
    if (!s) return Pixels(1, 1); // nothing but spaces
    Pixels p(s->w, s->h + shadow);
    for (int y = 0; y < p.h; ++y) {
        for (int x = 0; x < p.w; ++x) {
            uint32_t ink = y < s->h ? cover(s, x, y) : 0, below = shadow && y >= shadow ? cover(s, x, y - shadow) : 0;
            uint32_t dark = below * 150 * (255 - ink) / (255 * 255), all = ink + dark;
            if (!all) continue;
            auto mix = [&](uint32_t light, uint32_t dim) { return (light * ink + dim * dark) / all; };
            p.at(x, y) = all << 24 | mix(c.r, 10) << 16 | mix(c.g, 12) << 8 | mix(c.b, 30);
        }
    }
    SDL_FreeSurface(s);
    return p;
}

namespace {
struct Ink {
    std::string_view name;
    unsigned top, bottom, contour;
};
constexpr Ink inks[] = {{"white", 0xffffff, 0xd4dcf8, 0x2a2548}, {"green", 0xe4ffb8, 0x52c44e, 0x17452c},
    {"orange", 0xfff3a0, 0xff8420, 0x74240e}, {"red", 0xffc8b4, 0xff4438, 0x5c1222},
    {"silver", 0xffffff, 0xa4b2da, 0x2c3660}, {"gold", 0xfff8d0, 0xf2b03c, 0x4c2c14}};
} // namespace

static Pixels contoured(TTF_Font* font, const std::string& letter, const Ink& ink, int edge) {
    auto* thin = TTF_RenderUTF8_Blended(font, letter.c_str(), {255, 255, 255, 255});
    TTF_SetFontOutline(font, edge);
    auto* fat = TTF_RenderUTF8_Blended(font, letter.c_str(), {255, 255, 255, 255});
    TTF_SetFontOutline(font, 0);
    Picture p(fat ? fat->w : 1, fat ? fat->h + edge : 1); // the contour is a little thicker below
    auto lay = [&](SDL_Surface* from, int dx, int dy, auto color) {
        for (int y = 0; from && y < from->h; ++y)
            for (int x = 0; x < from->w; ++x)
                if (int px = x + dx, py = y + dy; px < p.w && py < p.h)
                    Picture::over(p.px[size_t(py) * size_t(p.w) + size_t(px)], color(float(y) / float(from->h)),
                        float(cover(from, x, y)) / 255);
    };
    for (int down : {edge, 0})
        lay(fat, 0, down, [&](float) { return Paint(ink.contour); });
    lay(thin, edge, edge,
        [&](float y) { return mix(Paint(ink.top), Paint(ink.bottom), std::clamp((y - .28f) / .52f, 0.f, 1.f)); });
    SDL_FreeSurface(thin);
    SDL_FreeSurface(fat);
    return Pixels(p);
}

// A colour that was chosen for a light ground is lifted until it can be read on a dark one.
static Color readable(Color c) {
    constexpr float enough = 1600, white = 2550;
    float light = float(c.r * 3 + c.g * 6 + c.b), lift = std::max(0.f, (enough - light) / (white - light));
    auto up = [&](uint8_t v) { return uint8_t(float(v) + float(255 - v) * lift); };
    return {up(c.r), up(c.g), up(c.b), c.a};
}

// And one that was chosen for a dark ground is dark enough for paper, where nothing shouts.
static Color inked(Color c) {
    constexpr float strength = .54f, most = 106;
    float grey = float(c.r * 3 + c.g * 6 + c.b) / 10, dim = grey > most ? most / grey : 1;
    auto calm = [&](uint8_t v) { return uint8_t(std::clamp((grey + (float(v) - grey) * strength) * dim, 0.f, 255.f)); };
    return {calm(c.r), calm(c.g), calm(c.b), c.a};
}

void Canvas::text(const TextBlock& block, int size, Vec2 area, int align, Color color) {
    float top = -block.size.y / 2;                 // in the middle of the node's height
    bool dark = color.r + color.g + color.b > 380; // the ground, as the text on it is light
    for (auto& r : block.runs) {
        Vec2 at = Vec2{block.left(r.line, area.x, align) + r.x, top + r.y} * unit_;
        if (!seen(at, {r.w * unit_, float(size) * 2 * unit_})) continue;
        Color c = !r.colored ? color : dark ? readable(r.color) : inked(r.color);
        int shadow = dark && c.r + c.g + c.b > 380 ? pixels(1.5f) : 0; // below light text
        auto& s = painted(
            key('t', {size, int(r.face) << 8 | r.lines, int(c.r << 16 | c.g << 8 | c.b)}, r.text),
            [&] { return written(process_.fonts().font(r.face, size, r.lines, unit_), r.text, c, shadow); }, true);
        print(s, at, {255, 255, 255, c.a}, false);
    }
}

// Letters are kept one by one: such numbers change all the time.
void Canvas::letters(const TextBlock& block, int size, Vec2 area, int align, std::string_view style) {
    auto ink = std::ranges::find(inks, style, &Ink::name);
    if (ink == std::end(inks)) ink = inks;
    int edge = pixels(float(size) * .09f);
    for (auto& r : block.runs) {
        Vec2 at = Vec2{block.left(r.line, area.x, align) + r.x, r.y - block.size.y / 2} * unit_ -
                  Vec2{float(edge), float(edge)};
        for (size_t i = 0, n; i < r.text.size(); i += n) {
            for (n = 1; i + n < r.text.size() && (r.text[i + n] & 0xc0) == 0x80;)
                ++n;
            std::string_view letter(r.text.data() + i, n);
            int advance = 0;
            auto& s = painted(
                key('c', {size, int(r.face)}, letter, style),
                [&] {
                    std::string text(letter);
                    auto* font = process_.fonts().font(r.face, size, 0, unit_);
                    TTF_SizeUTF8(font, text.c_str(), &advance, nullptr);
                    return contoured(font, text, *ink, edge);
                },
                true);
            if (advance > 0) s.advance = float(advance); // it was painted just now
            print(s, at, {}, false);
            at.x += s.advance;
        }
    }
}

void Canvas::prepare(const std::string& picture, Vec2 size) { // nothing of it is shown yet
    place_ = {};
    place_.alpha = 0;
    clip_ = screen_->all();
    sprite(picture, size);
    // to open them takes time too
    for (Face face : {Face::Regular, Face::Bold, Face::Title})
        process_.fonts().font(face, 18);
}
