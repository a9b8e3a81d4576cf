#include "engine/draw/Canvas.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/draw/Entrances.h"
#include "engine/draw/Pictures.h"
#include "engine/flow/FlowMarks.h"
#include "engine/paint/people/figure.h"
#include "engine/widgets/Stage.h"
#include <SDL2/SDL_ttf.h>

constexpr float degrees = 57.29578f;

static uint8_t part(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }
static Color operator*(Color a, Color b) { return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)}; }

Canvas::Canvas(Process& process, int width, int height)
    : process_(process), live_(process.options.window), entrances_(std::make_unique<Entrances>(process)) {
    onto(std::make_unique<Screen>(width, height));
}
Canvas::~Canvas() = default;

void Canvas::onto(std::unique_ptr<Screen> screen) {
    pictures_.reset(); // they belong to the old screen
    screen_ = std::move(screen);
    resize();
}

void Canvas::resize() {
    pictures_.reset();
    painters_.forget();
    coming_.clear();
    last_.clear();
    for (auto& list : prepared_)
        list.missing.clear();
    screen_->resize();
    pictures_ = std::make_unique<Pictures>(*screen_, live_ ? &painters_ : nullptr);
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

// --- what is painted meanwhile ---

// The most pictures to take over in one frame: more would delay it.
static size_t portion(bool live) { return live ? 24 : SIZE_MAX; }

void Canvas::draw() {
    screen_->drop(0);
    missing_.clear();
    clip_ = screen_->all();
    ground();
    open(process_.root());
    for (Node* p : process_.pages())
        open(*p);
    if (live_) screen_->putKept(entrances_->before());
    if (names) writeNames();
}

// Shows a page when its pictures are there, but never later than 0.3 s after it was opened.
void Canvas::open(Node& n) {
    constexpr double patience = .3;
    if (!live_) return page(n);
    auto known = std::ranges::find(pages_, &n, [](const Page& p) { return p.node.get(); });
    if (known == pages_.end()) known = pages_.insert(known, {&n, process_.real(), false});
    size_t prints = screen_->prints(), missing = missing_.size();
    if (auto* sheet = n.get<Unrolled>();
        sheet && sheet->waits && !known->open && process_.real() < known->since + patience) {
        asking_ = true; // this has its pictures painted
        page(n);
        asking_ = false;
        return screen_->drop(prints);
    }
    asking_ = !known->open;
    page(n);
    if (std::exchange(asking_, false) && missing_.size() > missing && process_.real() < known->since + patience)
        return screen_->drop(prints);
    known->open = true;
    entrances_->seen(n);
}

// Waits up to 10 ms for the missing pictures, as most are painted by then. True if more have come.
bool Canvas::await() {
    using Time = std::chrono::steady_clock;
    auto until = Time::now() + std::chrono::milliseconds(10);
    auto waits = [&] {
        return std::ranges::any_of(missing_, [&](auto& key) {
            auto c = coming_.find(key);
            return c != coming_.end() && (!live_ || c->second.quick);
        });
    };
    bool came = false;
    while (waits()) {
        auto left = std::chrono::ceil<std::chrono::milliseconds>(until - Time::now());
        if (live_ && left.count() <= 0) break;
        auto finished = painters_.takeWithin(live_ ? left : std::chrono::seconds(1), portion(live_));
        came |= !finished.empty();
        collect(std::move(finished));
    }
    for (auto& c : coming_)
        c.second.quick = false;
    return came;
}

// True if the last frame stays visible for now: a page has gone, and the next one is not complete yet.
bool Canvas::leaves() {
    auto gone = [](const Page& p) { return !p.node || !p.node->live(); };
    bool waits = std::ranges::any_of(pages_, [&](auto& p) { return !gone(p) && !p.open; });
    if (waits && std::ranges::any_of(pages_, gone)) return true;
    std::erase_if(pages_, gone);
    for (auto& key : missing_)
        if (auto c = coming_.find(key); c != coming_.end()) c->second.late = !last_.contains(c->second.like);
    return false;
}

void Canvas::tellTrouble(const Painted& p) {
    if (p.file.empty() && !p.why.empty()) process_.log.error("nothing was painted: " + p.why);
    if (!p.file.empty() && !p.why.empty()) process_.art().broken(p.file, p.why);
}

void Canvas::collect(std::vector<Painted> finished) {
    for (auto& p : finished) {
        if (p.settled) {
            pictures_->settled(p);
            continue;
        }
        tellTrouble(p);
        Shot& s = pictures_->add(p.key, p);
        auto coming = coming_.extract(p.key);
        if (coming.mapped().late) s.came = process_.real();
        last_[coming.mapped().like] = p.key;
        for (auto& list : prepared_)
            std::erase(list.missing, p.key);
    }
}

void Canvas::prepare(const std::vector<Ahead>& pictures, Handler<> done) {
    place_ = {};
    place_.alpha = 0; // nothing is shown, only painted
    clip_ = screen_->all();
    missing_.clear();
    for (auto& p : pictures) {
        if (!live_ && !drawn_) break; // nobody sees it
        const bool stage = p.size.x == Process::canvas.x && p.size.y != Process::canvas.y;
        const bool slides = p.size.y > Process::canvas.y;
        const Vec2 room = slides ? Vec2{process_.canvasSize().x, p.size.y} : Stage::room(process_, p.size.y);
        place_.scale.x = p.mirrored ? -1 : 1;
        if (p.action.empty()) stage ? scene(p.name, room) : sprite(p.name, p.size);
        for (int frame = 0; frame < figureFrames && !p.action.empty(); ++frame)
            figureOf(p.name, p.action, frame, p.size.y);
    }
    prepared_.push_back({std::exchange(missing_, {}), std::move(done)});
    // Opening fonts takes time too.
    for (Face face : {Face::Regular, Face::Bold, Face::Title})
        process_.fonts().font(face, 18);
}

size_t Canvas::preparing() const {
    size_t all = 0;
    for (auto& list : prepared_)
        all += list.missing.size();
    return all;
}

void Canvas::deliver() {
    collect(painters_.take(portion(live_)));
    while (!live_ && preparing())
        collect(painters_.takeWithin(std::chrono::seconds(1)));
    std::vector<Handler<>> done;
    std::erase_if(prepared_, [&](auto& list) {
        if (list.missing.empty()) done.push_back(std::move(list.done));
        return list.missing.empty();
    });
    for (auto& told : done)
        process_.call(told);
}

// --- the walk through the tree ---

bool Canvas::frame() {
    process_.arrange();
    drawn_ = true;
    collect(painters_.take(portion(live_)));
    if (entrances_->begin(process_.pages(), live_)) screen_->keep();
    draw();
    while (!missing_.empty() && await())
        draw();
    if (leaves()) {
        entrances_->hold();
        return false;
    }
    bool drawn = screen_->show();
    pictures_->frame();
    process_.fonts().frame();
    return drawn;
}

bool Canvas::ready(const Node& page) const { return !live_ || entrances_->ready(page); }

Canvas::Place Canvas::inside(const Place& p, const Node& n, Vec2 at) {
    at = Vec2{at.x * p.scale.x, at.y * p.scale.y}.turned(p.turn);
    float sense = p.scale.x * p.scale.y < 0 ? -1.f : 1.f; // a mirrored node turns the other way
    return {p.at + at, {p.scale.x * n.scale.x * n.press, p.scale.y * n.scale.y * n.press},
        p.alpha * std::min(n.alpha, 1.f) * n.fade, p.turn + sense * n.turn, std::max(p.flash, n.flash), p.tint * n.tint,
        p.silhouette.a > n.silhouette.a ? p.silhouette : n.silhouette};
}

void Canvas::page(Node& n) { // only the layers that it has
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
    auto now = entrances_->of(n);
    shade_ = now.shade;
    covered_ = now.covered;
    p.at = p.at + now.slide;
    p.scale = p.scale * now.zoom;
    p.alpha *= now.alpha;
    for (layer_ = -1; layer_ < 3; ++layer_)
        if (found >> (layer_ + 1) & 1) walk(n, p, 0);
}

// A plate or a balloon whose words are still to come from the server.
static bool waitsForWords(const Node& n) {
    auto* label = n.get<Label>();
    return label && label->text().empty();
}

void Canvas::walk(Node& n, const Place& p, int layer) {
    if (!n.live() || (p.alpha <= 0 && !asking_)) return; // pages often begin invisible
    if (covered_ && n.dress.look == "close") return;     // one closing button is enough
    if (n.layer) layer = n.layer;
    place_ = p;
    if (layer == layer_ && !n.dress.look.empty() && n.size.x > 0 && !waitsForWords(n)) look(n.dress.look, n.size);
    Box around = clip_;
    Finish outside = finish_;
    if (!n.clip || clip(n)) {
        constexpr float ends = 6.5f; // how much lower the ends of a banner hang than its middle, where the title is
        if (n.dress.look.starts_with("banner")) place_.at.y += ends * place_.scale.y;
        if (layer == layer_ && n.visual()) n.visual()->draw(*this);
        children(n, p, layer);
    }
    clip_ = around;
    finish_ = outside;
}

bool Canvas::clip(const Node& n) {
    Vec2 half = n.size * .5f - Vec2{3, 3}; // its rim stays visible
    half = {std::abs(half.x * place_.scale.x), std::abs(half.y * place_.scale.y)};
    float cos = std::abs(std::cos(place_.turn / degrees)), sin = std::abs(std::sin(place_.turn / degrees));
    half = {half.x * cos + half.y * sin, half.x * sin + half.y * cos};
    Vec2 from = pixel(place_.at + Vec2{-half.x, half.y}), to = pixel(place_.at + Vec2{half.x, -half.y});
    Box frame{int(from.x), int(from.y), int(to.x) - int(from.x), int(to.y) - int(from.y)};
    if (n.outline != Outline::Box) finish_ = {.outline = n.outline, .frame = frame};
    clip_ = clip_.within(frame);
    return clip_.w > 0;
}

void Canvas::children(Node& n, const Place& p, int layer) {
    size_t first = order_.size(); // shared with the calls around this one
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

template <class Paint> Shot& Canvas::painted(const std::string& key, Paint paint) { // paints the picture at once
    if (Shot* s = pictures_->find(key)) return *s;
    std::string kept = key; // painting may ask for other pictures, which changes key_
    Painted all = Painters::paint([&] { return Painted(paint()); });
    tellTrouble(all);
    return pictures_->add(kept, all);
}

// While the picture is painted on another thread, returns a similar one, or null. order() returns the painting function
// with all the data it needs.
template <class Order> Shot* Canvas::ordered(const std::string& key, int area, const std::string& name, Order order) {
    if (Shot* s = pictures_->find(key)) return s;
    std::string like = key[0] + name + (place_.scale.x < 0 ? "<" : "");
    if (auto [coming, fresh] = coming_.try_emplace(key, Coming{like, true}); fresh)
        painters_.ask(coming->first, area, order());
    missing_.push_back(key);
    auto other = last_.find(like);
    return other == last_.end() ? nullptr : pictures_->find(other->second);
}

bool Canvas::seen(Vec2 corner, Vec2 size) const {
    if (place_.turn != 0) return true;
    Vec2 node = pixel(place_.at), by{std::abs(place_.scale.x), std::abs(place_.scale.y)};
    float reach = std::max(std::abs(corner.x), std::abs(corner.x + size.x)) * by.x + 2; // also if it is mirrored
    Box b{int(node.x - reach), int(node.y + corner.y * by.y) - 2, int(2 * reach), int(size.y * by.y) + 4};
    return b.within(clip_).w > 0;
}

// corner: of the picture, in pixels from the centre of the node, y downwards. turns: mirrored together with its node,
// unlike a text.
void Canvas::print(Shot& s, Vec2 corner, Color tint, bool turns, Part part) {
    if (!s.picture && !s.plain) return;
    Vec2 node = pixel(place_.at), by{std::abs(place_.scale.x), std::abs(place_.scale.y)};
    auto inside = [](float share, int all, int from, int length) {
        return std::clamp(int(std::lround(float(all) * share)) - from, 0, length);
    };
    Box from{inside(part.left, s.wide, s.x, s.w), inside(part.top, s.high, s.y, s.h), 0, 0};
    from.w = inside(part.right, s.wide, s.x, s.w) - from.x;
    from.h = inside(part.bottom, s.high, s.y, s.h) - from.y;
    Vec2 at{(corner.x + float(s.x + from.x)) * by.x, (corner.y + float(s.y + from.y)) * by.y},
        size{float(from.w) * by.x, float(from.h) * by.y};
    if (turns && place_.scale.x < 0)
        at.x = (float(s.x + from.x - s.wide) - corner.x) * by.x; // the picture was painted mirrored, or is symmetrical
    if (turns && place_.scale.y < 0) at.y = -at.y - size.y;
    Box to{int(std::lround(node.x + at.x)), int(std::lround(node.y + at.y)), int(std::lround(size.x)),
        int(std::lround(size.y))};
    tint = tint * place_.tint;
    float alpha = std::clamp(place_.alpha, 0.f, 1.f);
    constexpr double fades = .2;
    if (s.came >= 0) alpha *= float(std::min(1., (process_.real() - s.came) / fades));
    tint.a = uint8_t(std::lround(float(tint.a) * alpha));
    if (tint.a == 0 || to.w <= 0 || to.h <= 0) return;
    Print p{.picture = s.picture,
        .from = from,
        .to = to,
        .clip = clip_,
        .solid = s.solid,
        .tint = tint,
        .turn = -place_.turn,
        .upsideDown = turns && place_.scale.y < 0,
        .light = light_};
    if (p.turn != 0) p.pivot = node - Vec2{float(to.x), float(to.y)};
    Print cover = p; // the same shape in a single colour
    cover.tint = {};
    const bool covered = s.picture && (place_.flash > 0 || place_.silhouette.a > 0);
    if (covered) {
        Finish shape = finish_;
        shape.white = true;
        pictures_->settle(s, cover, process_.real(), shape);
    }
    const bool hidden = covered && cover.tint.a > 0 && place_.silhouette.a == 255;
    if (!hidden) pictures_->settle(s, p, process_.real(), finish_);
    if (!hidden && p.tint.a > 0) screen_->put(p);
    if (!covered || cover.tint.a == 0) return;
    auto lay = [&](Color color) {
        cover.tint = color * Color{255, 255, 255, tint.a};
        if (cover.tint.a > 0) screen_->put(cover);
    };
    lay(place_.silhouette);
    lay({255, 255, 255, uint8_t(255 * std::clamp(place_.flash, 0.f, 1.f))});
}

void Canvas::print(Shot* s, Vec2 corner, Vec2 size, Color tint, Part part) {
    if (!s) return;
    Place place = place_;
    Vec2 by{size.x / float(s->wide), size.y / float(s->high)}; // not 1 if a picture of another size stands in
    place_.scale = {place.scale.x * by.x, place.scale.y * by.y};
    print(*s, {corner.x / by.x, corner.y / by.y}, tint, true, part);
    place_ = place;
}

void Canvas::area(Vec2 corner, Vec2 size, Color color) {
    int w = int(size.x), h = int(size.y);
    Shot plain{.w = w, .h = h, .wide = w, .high = h, .plain = true};
    print(plain, corner, color);
}

// The parts of the window outside the canvas look like an evening sky.
void Canvas::ground() {
    Box all = screen_->all();
    place_ = {};
    print(painted(key('g', {}, {}),
              [&] {
                  Picture p(1, all.h); // one pixel wide, as all columns are equal
                  for (int y = 0; y < p.h; ++y)
                      p.px[size_t(y)] = mix(Paint(0x262c4eu), Paint(0x0e1020u), (float(y) + .5f) / float(p.h));
                  Pixels out(p);
                  out.stretch(all.w);
                  return out;
              }),
        middle_ * -1);
}

static bool covers(Vec2 size) { return size.x >= Process::canvas.x && size.y >= Process::canvas.y; }

void Canvas::look(const std::string& name, Vec2 size, Part part, Vec2 middle) {
    Box all = screen_->all();
    if (covers(size)) size = {std::max(size.x, float(all.w) / unit_), std::max(size.y, float(all.h) / unit_)};
    constexpr float rim = 12; // space around it for shadows
    int w = pixels(size.x + 2 * rim), h = pixels(size.y + 2 * rim);
    Vec2 corner = Vec2{float(w) / -2, float(h) / -2} + Vec2{middle.x, -middle.y} * unit_;
    if (!seen(corner, {float(w), float(h)})) return;
    if (const bool night = name == "night"; night || name == "shade") { // at once, even if the panel moves in
        Place panel = place_;
        if (covers(size)) {
            place_.at = {};
            place_.scale = {1, 1};
            place_.turn = 0;
        }
        place_.alpha = night ? 1 - (1 - shade_) * (1 - shade_) : shade_;
        area(corner, {float(w), float(h)}, {7, 9, 20});
        return void(place_ = panel);
    }
    auto* s = ordered(key('l', {w, h}, name), w * h / 4, name, [&] {
        return [=, narrow = size.x > 150 && stretches(name) ? std::min(w, pixels(100)) : w, unit = unit_] {
            Picture p(narrow, h);
            paintLook(p, name, unit);
            Pixels out(p);
            out.stretch(w);
            return Painted(std::move(out));
        };
    });
    auto share = [=](float of, float length) { // the outer parts include the rim
        return of <= 0 ? 0 : of >= 1 ? 1 : (rim + length * of) / (length + 2 * rim);
    };
    print(s, corner, {float(w), float(h)}, {},
        {share(part.left, size.x), share(part.right, size.x), share(part.top, size.y), share(part.bottom, size.y)});
}

void Canvas::dim(Color light) {
    auto faded = [&](uint8_t c) {
        return uint8_t(std::lround(255 - float(255 - c) * std::clamp(place_.alpha, 0.f, 1.f)));
    };
    Box all = screen_->all();
    screen_->put({.to = all, .clip = all, .tint = {faded(light.r), faded(light.g), faded(light.b)}, .dims = true});
}

void Canvas::sprite(const std::string& name, Vec2 size, Color tint, Vec2 middle, Tone tone) {
    Box all = screen_->all();
    Vec2 most = process_.canvasSize();
    // A background: what stands on it has places on the canvas, so it continues beyond the canvas.
    bool back = covers(size) && size.x <= most.x && size.y <= most.y;
    // Its painter goes on above and below, and an endless one at both sides, too. The sides of others are continued.
    if (back) size = {process_.art().endless(name) ? most.x : Process::canvas.x, most.y};
    int w = pixels(size.x), h = pixels(size.y), wide = back ? std::max(w, all.w) : w,
        high = back ? std::max(h, all.h) : h;
    Vec2 at{middle.x * unit_, middle.y * unit_}, whole{float(wide), float(high)};
    if (!seen(at - whole * .5f, whole)) return;
    const std::string& shown = process_.art().standOf(name).mark;
    bool mirrored = place_.scale.x < 0, grey = tone == Tone::Grey;
    auto order = [&] {
        int grain = process_.art().soft(name) ? std::max(1, std::min(w, h) / 180) : 1;
        const int usual = back ? pixels(Process::canvas.x) : w; // width of the part for which it is made
        return [=, unit = unit_ / float(grain), sketch = process_.art().sketch(name)] {
            Picture p(w / grain, h / grain);
            p.unit = unit;
            p.middle = usual / grain;
            std::string why = sketch.paint(p);
            Pixels out(p);
            if (grain > 1) out.enlarge(w, h);
            if (grey) out.drain();
            if (mirrored) out.mirror();
            Painted all(wide > w || high > h ? out.spread(wide, high) : std::move(out));
            all.file = sketch.file;
            all.why = std::move(why);
            return all;
        };
    };
    auto* s = ordered(key('s', {w, h, mirrored + 2 * grey}, name), w * h, name, order);
    light_ = tone == Tone::Light;
    print(s, at - whole * .5f, whole, tint);
    light_ = false;
    if (shown.empty() || middle != Vec2{}) return;                 // repeated pictures have no letters
    constexpr int sizes[] = {12, 16, 21, 28, 36, 44, 60, 80, 120}; // only a few, as each must be painted
    float room = std::min(size.x, size.y) * .72f;
    auto* letters = std::prev(std::ranges::upper_bound(sizes + 1, std::end(sizes), int(room)));
    auto lay = [&] { return &process_.fonts().lay(shown, *letters, Face::Bold, 0); };
    const TextBlock* block = lay();
    for (; block->size.x > size.x * .82f && letters != sizes; block = lay())
        --letters;
    text(*block, *letters, size, 0, {255, 255, 255});
}

void Canvas::scene(const std::string& name, Vec2 size, Color tint) {
    const int middle = pixels(Process::canvas.x), h = pixels(size.y), wide = std::max(middle, pixels(size.x));
    const int w = process_.art().endless(name) ? wide : middle;
    Vec2 whole{float(wide), float(h)};
    if (!seen(whole * -.5f, whole)) return;
    auto order = [&] {
        return [=, sketch = process_.art().sketch(name), canvas = pixels(process_.canvasSize().y)] {
            Picture p(w, h, canvas);
            p.middle = middle;
            std::string why = sketch.paint(p);
            Pixels out(p);
            Painted all(wide > w ? out.spread(wide, h) : std::move(out));
            all.file = sketch.file;
            all.why = std::move(why);
            return all;
        };
    };
    print(ordered(key('v', {w, h, wide}, name), wide * h, name, order), whole * -.5f, whole, tint);
}

// The place of a figure in its picture, in multiples of a person's height; feetBelow: from the upper edge.
constexpr float feetBelow = 1.8f, figureWide = 2.4f, figureHigh = 2;

Shot* Canvas::figureOf(const std::string& model, const std::string& action, int frame, float high) {
    bool mirrored = place_.scale.x < 0;
    auto order = [&] {
        const Figure& f = process_.art().figureOf(model);
        float tall = high * f.size * unit_;
        return [=, unit = unit_] {
            int w = int(std::ceil(tall * figureWide)), h = int(std::ceil(tall * figureHigh));
            Picture p(w, h);
            paintFigure(p, f, action, frame, {float(w) / 2, std::floor(tall * feetBelow)}, high * unit);
            Pixels out(p);
            if (mirrored) out.mirror();
            return Painted(std::move(out));
        };
    };
    int size = int(high * 4);
    return ordered(key('f', {frame, mirrored, size}, model, action), size * size / 4, model, order);
}

void Canvas::figure(const std::string& model, const std::string& action, int frame, float high, Vec2 feet) {
    float tall = high * process_.art().figureOf(model).size * unit_;
    Vec2 size{std::ceil(tall * figureWide), std::ceil(tall * figureHigh)};
    Vec2 stand{size.x / 2, std::floor(tall * feetBelow)}, corner = Vec2{feet.x * unit_, -feet.y * unit_} - stand;
    if (!seen(corner, size)) return;
    if (std::abs(place_.scale.y) > 1.25f) high *= 2; // so that an enlarged figure stays sharp
    print(figureOf(model, action, frame, high), corner, size);
    if (!live_ || action == "dead" || action == "blink" || action == "muse") return;
    size_t missing = missing_.size(); // its next picture is not urgent
    figureOf(model, action, (frame + 1) % figureFrames, high);
    missing_.resize(std::min(missing, missing_.size()));
}

// --- letters ---

static uint32_t cover(const SDL_Surface* s, int x, int y) { // alpha of a pixel in a rendered text
    return static_cast<const uint32_t*>(s->pixels)[y * s->pitch / 4 + x] >> 24;
}

static Pixels written(TTF_Font* font, const std::string& text, Color c, int shadow) { // shadow: distance below, or 0
    auto* s = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
    if (!s) return Pixels(1, 1); // only spaces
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
struct LetterInk {
    std::string_view name;
    unsigned top, bottom, contour;
};
constexpr LetterInk inks[] = {{"white", 0xffffff, 0xd4dcf8, 0x2a2548}, {"green", 0xe4ffb8, 0x52c44e, 0x17452c},
    {"orange", 0xfff3a0, 0xff8420, 0x74240e}, {"red", 0xffc8b4, 0xff4438, 0x5c1222},
    {"silver", 0xffffff, 0xa4b2da, 0x2c3660}, {"gold", 0xfff8d0, 0xf2b03c, 0x4c2c14}};
} // namespace

static Pixels contoured(TTF_Font* font, const std::string& letter, const LetterInk& ink, int edge) {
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

static unsigned packed(Paint c) { return Pixels::pack(c) & 0xffffff; }

// Letters of any colour: lighter above, with a contrasting contour.
static LetterInk inkFor(std::string_view style) {
    auto ink = std::ranges::find(inks, style, &LetterInk::name);
    if (ink != std::end(inks)) return *ink;
    if (style.size() != 6) return inks[0];
    Color c = colorOf(style);
    Paint own(unsigned(c.r << 16 | c.g << 8 | c.b)), dark(0x1c1634u), light(0xffffffu);
    bool dim = c.r * 3 + c.g * 6 + c.b < 900;
    return {style, packed(mix(own, light, dim ? .2f : .5f)), packed(own),
        packed(dim ? mix(own, light, .8f) : mix(own, dark, .75f))};
}

// Lightens a colour that was meant for a light background until it can be read on a dark one.
static Color readable(Color c) {
    constexpr float enough = 1600, white = 2550;
    float light = float(c.r * 3 + c.g * 6 + c.b), lift = std::max(0.f, (enough - light) / (white - light));
    auto up = [&](uint8_t v) { return uint8_t(float(v) + float(255 - v) * lift); };
    return {up(c.r), up(c.g), up(c.b), c.a};
}

// Darkens a colour that was meant for a dark background until it can be read on paper.
static Color inked(Color c) {
    constexpr float strength = .54f, most = 106;
    float grey = float(c.r * 3 + c.g * 6 + c.b) / 10, dim = grey > most ? most / grey : 1;
    auto calm = [&](uint8_t v) { return uint8_t(std::clamp((grey + (float(v) - grey) * strength) * dim, 0.f, 255.f)); };
    return {calm(c.r), calm(c.g), calm(c.b), c.a};
}

// Draws a picture that stands among the letters. False: the run is text.
bool Canvas::pictured(const TextBlock& block, const Run& run, int size, Vec2 area, int align) {
    if (run.picture.empty()) return false;
    const float side = float(size) * TextStyle::pictureSide, line = block.size.y / float(block.widths.size());
    const Vec2 middle{block.left(run.line, area.x, align) + run.x + run.w / 2,
        line * (float(run.line) + .5f) - block.size.y / 2};
    sprite(run.picture, {side, side}, {}, middle);
    return true;
}

void Canvas::text(const TextBlock& block, int size, Vec2 area, int align, Color color) {
    float top = -block.size.y / 2;                 // centred vertically
    bool dark = color.r + color.g + color.b > 380; // light text has a dark background
    for (auto& r : block.runs) {
        Vec2 at = Vec2{block.left(r.line, area.x, align) + r.x, top + r.y} * unit_;
        if (!seen(at, {r.w * unit_, float(size) * 2 * unit_}) || pictured(block, r, size, area, align)) continue;
        Color c = !r.colored ? color : dark ? readable(r.color) : inked(r.color);
        int shadow = dark && c.r + c.g + c.b > 380 ? pixels(1.5f) : 0; // under light text
        auto& s = painted(key('t', {size, int(r.face) << 8 | r.lines, int(c.r << 16 | c.g << 8 | c.b)}, r.text),
            [&] { return written(process_.fonts().font(r.face, size, r.lines, unit_), r.text, c, shadow); });
        print(s, at, {255, 255, 255, c.a}, false);
    }
}

static std::string hex(Color c) {
    char text[7];
    std::snprintf(text, sizeof text, "%02X%02X%02X", c.r, c.g, c.b);
    return text;
}

// Each letter is kept as a picture, since such numbers change all the time.
void Canvas::letters(const TextBlock& block, int size, Vec2 area, int align, std::string_view all) {
    int edge = pixels(float(size) * .09f);
    for (auto& r : block.runs) {
        if (pictured(block, r, size, area, align)) continue;
        const std::string own = r.colored ? hex(readable(r.color)) : "";
        const std::string_view style = own.empty() ? all : own;
        Vec2 at = Vec2{block.left(r.line, area.x, align) + r.x, r.y - block.size.y / 2} * unit_ -
                  Vec2{float(edge), float(edge)};
        for (size_t i = 0, n; i < r.text.size(); i += n) {
            for (n = 1; i + n < r.text.size() && (r.text[i + n] & 0xc0) == 0x80;)
                ++n;
            std::string_view letter(r.text.data() + i, n);
            float advance = 0;
            auto& s = painted(key('c', {size, int(r.face)}, letter, style), [&] {
                std::string text(letter);
                auto* font = process_.fonts().font(r.face, size, 0, unit_);
                advance = widthOf(font, text);
                return contoured(font, text, inkFor(style), edge);
            });
            if (advance > 0) s.advance = advance; // it was painted just now
            print(s, at, {}, false);
            at.x += s.advance;
        }
    }
}
