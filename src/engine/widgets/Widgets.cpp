#include "engine/widgets/Widgets.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/flow/Flow.h"
#include "engine/paint/people/figure.h"
#include "engine/system/Utf.h"
#include "engine/widgets/Touches.h"
#include <algorithm>

template class Field<Node>;
template class Field<Label>;
template class Field<Sprite>;
template class Field<Button>;
template class Field<Toggle>;
template class Field<List>;
template class Fields<Node>;
template class Fields<Label>;
template class Fields<Sprite>;
template class Fields<Button>;
template class Handler<>;

// --- labels ---

// True if the new text only continues the old one or changes a number in it.
static bool sameBeginning(std::string_view a, std::string_view b) {
    auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    for (size_t i = 0, k = 0;; ++i, ++k) {
        while (i < a.size() && isDigit(a[i]))
            ++i;
        while (k < b.size() && isDigit(b[k]))
            ++k;
        if (i >= a.size() || k >= b.size()) return true;
        if (a[i] != b[k]) return false;
    }
}

// Scrolls the text around a headline back to its start, as it is about something new.
static void beginAnew(const Node& headline) {
    for (Node* n = headline.parent(); n; n = n->page ? nullptr : n->parent()) {
        auto* pane = dynamic_cast<Scroll*>(n->touchArea());
        if (!pane) continue;
        if (!dynamic_cast<List*>(pane)) pane->toStart(); // rows of a list have headlines of their own
        return;
    }
}

void Label::set(std::string text) {
    if (text_ == text) return;
    bool seen = !text_.empty() && !text.empty();
    std::swap(text_, text);
    const bool fitted = !cut.empty() || shrunk; // the flow must find out again what fits
    cut.clear();
    shrunk = 0;
    if (seen && Flow::isHeadline(*this) && !sameBeginning(text, text_)) beginAnew(node());
    if (!seen || fitted || !Flow::hasRoom(*this)) node().touch();
}

const std::string& Label::shown() const {
    const std::string& text = cut.empty() ? text_ : cut;
    bool number = !text.empty() && (std::isdigit((unsigned char)text[0]) || text[0] == '(');
    if (caption.empty() || !number) return text;
    // Called each frame, so the text keeps its memory.
    const char* gap = caption.ends_with('.') ? "" : " "; // Lv.60
    if (!letters.empty()) return shown_.assign(caption).append(gap).append(text);
    return shown_.assign("[A9B4DE]").append(caption).append("[-]").append(gap).append(text);
}

std::string Label::plainText() const { return withoutMarkup(text_); }
bool Label::abridged() const { return cut.find("…") != cut.npos; }
const TextBlock& Label::lay(float width) const {
    Face written = letters.empty() || face == Face::Title ? face : Face::Bold;
    if (down > 0) return process().fonts().layDown(shown(), shownSize(), written, down, node().size.y);
    return process().fonts().lay(shown(), shownSize(), written, width);
}
Vec2 Label::measure(float width) const { return lay(width).size; }
const TextBlock& Label::block() const { return lay(wraps ? node().size.x : 0); }

std::string Label::linkAt(Vec2 at) const {
    auto& b = block();
    for (auto& r : b.runs) {
        float left = b.left(r.line, node().size.x, align);
        float line = b.size.y / float(b.widths.size()), top = b.size.y / 2 - line * float(r.line);
        if (!r.url.empty() && at.x >= left + r.x && at.x <= left + r.x + r.w && at.y <= top && at.y >= top - line)
            return r.url;
    }
    return {};
}

void Label::draw(Canvas& c) {
    if (!letters.empty()) return c.letters(block(), shownSize(), node().size, align, letters);
    c.text(block(), shownSize(), node().size, align, color.a ? color : Color{240, 236, 226});
}

Label* Label::like(const Label& o) {
    size = o.size;
    face = o.face;
    color = o.color;
    align = o.align;
    caption = o.caption;
    letters = o.letters;
    down = o.down;
    cut = o.cut;
    shrunk = o.shrunk;
    wraps = o.wraps;
    fixed = Size | Font | Ink | Align;
    text_ = o.text_;
    return this;
}

Visual* Label::copy() const { return (new Label)->like(*this); }

// --- pictures ---

void Sprite::fadeTo(std::string name, float seconds) {
    if (name_ == name) return;
    std::string old = name_;
    set(std::move(name));
    before_ = std::move(old);
    since_ = process().scaled();
    seconds_ = seconds;
}

void Sprite::set(std::string name) {
    before_.clear();
    if (name_ == name) return;
    if (name.empty() != name_.empty()) node().touch();
    name_ = std::move(name);
}

bool Sprite::bar() const {
    for (const char* word : {"exp", "hp", "Bar", "rogress"})
        if (node().name.find(word) != std::string::npos) return true;
    return part_ < 1;
}

void Sprite::draw(Canvas& c) {
    const float part = before_.empty() ? 1 : float((process().scaled() - since_) / seconds_);
    if (!(part < 1)) {
        before_.clear();
        return paint(c, name_, tint);
    }
    auto seen = [&](float share) { // the new one appears before the old one vanishes, so that nothing shines through
        Color color = tint;
        color.a = uint8_t(float(tint.a) * std::clamp(2 * share, 0.f, 1.f));
        return color;
    };
    paint(c, before_, seen(1 - part));
    paint(c, name_, seen(part));
}

void Sprite::paint(Canvas& c, const std::string& name, Color tint) {
    Tone tone = grey ? Tone::Grey : light ? Tone::Light : Tone::Own;
    const std::string& look = node().dress.look;
    if (look == "bar" || look == "meter") {
        std::string own = name.empty() ? "" : process().art().standOf(name).kind,
                    usual = look == "meter" && part_ >= 1 ? "barGold" : "barFill"; // a full meter is golden
        if (part_ > .02f) c.look(own.starts_with("bar") ? own : usual, node().size, {.right = part_});
    } else if (!name.empty() && look != "chosen") { // the rim alone shows the choice
        c.sprite(name, node().size, tint, {}, tone);
    }
}

Visual* Sprite::copy() const {
    auto* s = new Sprite;
    s->name_ = name_;
    s->part_ = part_;
    s->tint = tint;
    s->grey = grey;
    s->light = light;
    return s;
}

void Gauge::draw(Canvas& c) {
    Vec2 size = node().size;
    if (node().dress.look.empty()) c.look("bar", size);
    auto draw = [&](const std::string& look, float from, float to) {
        to = std::min(to, 1.f);
        if (to - from < .005f) return;
        c.look(look, size,
            way == Right  ? Part{.left = from, .right = to}
            : way == Left ? Part{.left = 1 - to, .right = 1 - from}
                          : Part{.top = 1 - to, .bottom = 1 - from});
    };
    float own = std::clamp(held, 0.f, 1.f);
    draw(color, 0, own);
    draw(less, own, own + lost);
    draw(more, own, own + gained);
    if (!sides) return;
    draw(other, own, 1);
    float side = std::min(size.x, size.y) * 1.7f, at = way == Left ? .5f - own : own - .5f;
    c.look("clash", {side, side}, {}, way == Up ? Vec2{0, at * size.y} : Vec2{at * size.x, 0});
}

Visual* Gauge::copy() const {
    auto* p = new Gauge;
    p->held = held;
    p->gained = gained;
    p->lost = lost;
    p->sides = sides;
    p->way = way;
    p->color = color;
    p->other = other;
    p->more = more;
    p->less = less;
    return p;
}

void Dimmer::draw(Canvas& c) { c.dim(light); }

Visual* Dimmer::copy() const {
    auto* d = new Dimmer;
    d->light = light;
    return d;
}

double Frames::now() const { return process().scaled(); }

void Frames::play(std::string name, int count, bool loops, Handler<> end) {
    name_ = std::move(name);
    count_ = std::max(1, count);
    loops_ = loops;
    since_ = now();
    end_ = std::move(end);
    picture_ = name_ + "1";
    node().touch();
}

void Frames::onUpdate() {
    if (name_.empty()) return;
    int n = shown();
    if (n < count_ || loops_) return void(picture_ = name_ + std::to_string(n % count_ + 1));
    name_.clear();
    picture_.clear();
    std::exchange(end_, {})();
}

void Frames::draw(Canvas& c) {
    if (!picture_.empty()) c.sprite(picture_, node().size);
}

Visual* Frames::copy() const {
    auto* f = new Frames;
    f->name_ = name_;
    f->picture_ = picture_;
    f->count_ = count_;
    f->loops_ = loops_;
    f->since_ = since_;
    f->rate = rate;
    return f;
}

void Animation::show(std::string name) {
    model = std::move(name);
    if (action.empty()) play("stand");
}

void Animation::play(const std::string& what, Handler<> end) {
    action = what;
    end_ = std::move(end);
    since_ = process().scaled() - (loops() ? double(hashOf(model + node().parent()->name) % 97) / 97
                                           : 0); // different for each, so that a crowd does not move in step
}

bool Animation::loops() const { return repeats(action); }
int Animation::frame() const { return int((process().scaled() - since_) * speed * (loops() ? 8 : 12) + .001); }

void Animation::onUpdate() {
    if (loops() || frame() < figureFrames) return;
    auto end = std::move(end_);
    if (action != "dead") play("stand");
    end();
}

float Animation::high() const { // height of a person
    Vec2 room = node().parent()->size;
    return node().size.y > 0 ? node().size.y : std::min(room.x, room.y) * .72f;
}

float Animation::top() const { return high() * figureTop(process().art().figureOf(model)); }

Vec2 Animation::feet() const { return {0, node().size.y > 0 ? 0 : -node().parent()->size.y * .42f}; }

void Animation::draw(Canvas& c) {
    constexpr float fromNear = 150;
    if (model.empty()) return;
    int all = frame(), f = action == "dead" ? 0 : all % figureFrames;
    std::string shown = action == "stand" && all % 32 == 21 ? "blink" : action;
    if (action == "stand" && high() >= fromNear) { // now and then it does something typical of its character
        static constexpr int way[] = {1, 2, 3, 4, 3, 4, 3, 4, 3, 3, 2, 1};
        constexpr int every = 104, first = 64;
        if (const int at = all % every - first; at >= 0 && at < int(std::size(way))) {
            shown = "muse";
            f = way[at];
        }
    }
    static constexpr int upToBlow[figureFrames] = {0, 1, 1, 2, 3, 4, 4, 4};
    if (endsWithBlow && action == "attack") f = upToBlow[f];
    c.figure(model, shown, f, high(), feet());
}

Visual* Animation::copy() const {
    auto* a = new Animation;
    a->model = model;
    a->action = action;
    a->speed = speed;
    a->since_ = since_;
    return a;
}

// --- buttons and switches ---

void Button::enable(bool on, std::string why) {
    if (enabled != on) node().touch();
    enabled = on;
    why_ = std::move(why);
}

void Button::onRefused() {
    if (!why_.empty()) process().toast(why_);
}

bool Button::leaves() const { return !onClick && (natureOf(node()) == Role::Close || is(node(), Refuses)); }

void Button::tap() {
    if (!enabled) return;
    if (!leaves()) return onClick();
    process().arrange(); // a window that has only just opened is no page before
    Node* page = &node();
    while (!page->page && page->parent())
        page = page->parent();
    if (page->dress.leave)
        page->dress.leave();
    else
        page->setActive(false);
}

void Button::onTap() {
    if (!onLong || !process().touches().stayed()) tap();
}

bool Button::taps() const { return onClick || leaves() || process().touches().stayed(); }

void Button::onStay() { onLong(); }

// Shows three running lights on the button. Calls with true and false are counted.
void Button::wait(bool on) {
    waits_ += on ? 1 : -1;
    Node* bead = node().find("~wait");
    if (bead) bead->setActive(waits_ > 0);
    if (bead || waits_ <= 0) return;
    bead = &node().child("~wait");
    bead->size = {std::min(node().size.x, 64.f), std::min(node().size.y, 30.f)};
    bead->moveTo({});
    bead->depth = 999; // above everything on the button
    bead->dress = {.look = "purse", .fixed = true, .hint = "free"};
    constexpr float light = 9, apart = 15, beat = .3f;
    for (int i = 0; i < 3; ++i) {
        Node& n = bead->child("~light" + std::to_string(i + 1));
        n.size = {light, light};
        n.moveTo({apart * float(i - 1), 0});
        n.dress = {.look = "knob", .fixed = true, .hint = "free"};
        process().tween(n, Motion::Fade, .25f, 1, beat, .12f * float(i)).looping(Play::PingPong).inRealTime();
    }
}

void Button::onPress(Vec2) {
    holding_ = true;
    onHold(true);
}

void Button::onRelease(Vec2) {
    if (std::exchange(holding_, false)) onHold(false);
}

void Toggle::show() {
    auto caption = [&](Ref<Node>& shown, const char* name) {
        if (!shown) shown = node().find(name);
        if (!shown) shown = node().find(std::string("Animation/") + name);
        return shown.get();
    };
    node().touch();
    if (Node* n = caption(lit, "highLight")) n->setActive(on_);
    if (Node* n = caption(dim, "gray")) n->setActive(!on_);
    if (page) page->setActive(on_);
}

void Toggle::set(bool to) {
    std::vector<Ref<Toggle>> others; // showing or hiding a page may change the tree
    if (Node* around = node().parent(); around && group && to) {
        for (auto& c : around->children()) {
            if (auto* t = c->get<Toggle>(); t && t != this && t->group) {
                t->on_ = false;
                others.emplace_back(t);
            }
        }
    }
    on_ = to;
    for (auto& t : others)
        if (t) t->show();
    show();
}

// Only the picture fades in: the page can be used at once.
static void fadeIn(Node& n) { n.process().tween(n, Motion::Fade, .2f, 1, .16f).inRealTime(); }

void Toggle::tap() {
    if (!enabled || (group && on_)) return;
    Ref<Toggle> self = this;
    set(!on_);
    onChange(on_);
    if (!self || !group) return;
    if (page) return fadeIn(*page);
    for (auto& beside : node().parent()->children()) // a tab without a page of its own changes the lists beside it
        if (dynamic_cast<List*>(beside->touchArea())) fadeIn(*beside);
}

void Slider::set(float value) {
    value = value > 0 ? std::min(value, 1.f) : 0;
    value_ = steps > 0 ? std::round(value * float(steps)) / float(steps) : value;
}

void Slider::onDrag(Vec2 at, Vec2) {
    float before = value_;
    set(at.x / std::max(1.f, node().size.x) + .5f);
    if (value_ != before) onChange(value_);
}

// --- typing ---

// The end of the character at this place, including its accents; an emoji counts as one.
static size_t after(std::string_view s, size_t at) {
    auto joins = [](char32_t c) { // combines with the character before it
        return (c >= 0x300 && c < 0x370) || (c >= 0x20d0 && c < 0x2100) || (c >= 0xfe00 && c < 0xfe10) ||
               (c >= 0x1f3fb && c < 0x1f400) || (c >= 0xe0020 && c < 0xe0080) || c == 0x200d;
    };
    auto flag = [](char32_t c) { return c >= 0x1f1e6 && c < 0x1f200; };
    if (at >= s.size()) return s.size();
    std::string_view rest = s.substr(at);
    char32_t c = takeChar(rest);
    for (bool half = flag(c); !rest.empty(); half = false) {
        std::string_view further = rest;
        char32_t more = takeChar(further);
        if (!joins(more) && c != 0x200d && !(half && flag(more))) break;
        c = more;
        rest = further;
    }
    return s.size() - rest.size();
}

static size_t before(std::string_view s, size_t at) {
    size_t last = 0;
    for (size_t i = 0; i < at && i < s.size(); i = after(s, i))
        last = i;
    return last;
}

void Input::set(std::string text) {
    text_ = std::move(text); // not cut to the limit: it may be saved again unchanged
    caret_ = text_.size();
    chosen_ = typed_ = false;
    node().touch();
}

void Input::giveBack(const std::string& text) {
    set(text + text_);
    typed_ = true;
}

void Input::compose(std::string_view letters, size_t caret) {
    unfinished_ = letters;
    inUnfinished_ = std::min(caret, letters.size());
    node().touch();
}

void Input::type(std::string_view more) {
    if (!unfinished_.empty()) compose({}, 0);
    std::string text(more);
    std::erase_if(text, [&](char c) { return (unsigned char)c < 32 && !(lines && c == '\n'); });
    if (limit > 0) {
        std::string fits = cutTo(text, size_t(limit) - std::min(size_t(limit), chosen() ? 0 : unitsOf(text_)));
        if (fits != text) process().toast(process().texts("Input.full"));
        text = std::move(fits);
    }
    if (text.empty()) return;
    if (chosen()) {
        text_.clear();
        caret_ = 0;
    }
    chosen_ = false;
    typed_ = true;
    text_.insert(caret_, text);
    caret_ += text.size();
    node().touch();
    onChange();
}

void Input::key(Key which) {
    auto erase = [&](size_t from, size_t to) {
        if (chosen()) {
            from = 0;
            to = text_.size();
        }
        if (from == to) return;
        chosen_ = false;
        typed_ = true;
        text_.erase(from, to - from);
        caret_ = from;
        node().touch();
        onChange();
    };
    switch (which) {
    case Key::Erase: return erase(before(text_, caret_), caret_);
    case Key::Delete: return erase(caret_, after(text_, caret_));
    case Key::Left: caret_ = before(text_, caret_); break;
    case Key::Right: caret_ = after(text_, caret_); break;
    case Key::First: caret_ = 0; break;
    case Key::Last: caret_ = text_.size(); break;
    case Key::Enter:
        if (lines && !onSubmit) return type("\n");
        return onSubmit(text_);
    default: break;
    }
    chosen_ = which == Key::All && !text_.empty();
}

bool Input::focused() const { return process().touches().focus() == this; }

void Input::onTap() {
    chosen_ = !focused() && !typed_ && !lines && !text_.empty();
    process().touches().focus(this);
    caret_ = text_.size();
    Node* written = node().find("~in/~text");
    if (!written || text_.empty()) return;
    auto* label = written->get<Label>();
    Vec2 size = written->size, at = written->fromCanvas(node().onCanvas(pressed_));
    float nearest = 1e9f;
    for (size_t i = 0;; i = after(text_, i)) {
        auto& block = process().fonts().lay(plainLines(std::string_view(text_).substr(0, i)), label->size, label->face,
            label->wraps ? size.x : 0);
        float high = block.size.y / float(std::max<size_t>(1, block.widths.size())),
              line = size.y / 2 - block.size.y + high / 2;
        float far = std::abs(at.x + size.x / 2 - (block.widths.empty() ? 0 : block.widths.back()));
        if (lines) far += 1000 * std::round(std::abs(at.y - line) / high); // the line matters more than the column
        if (far <= nearest) {
            nearest = far;
            caret_ = i;
        }
        if (i >= text_.size()) break;
    }
}

// --- what scrolls ---

float Scroll::room() const {
    process().arrange();
    return std::max(0.f, length - (lying ? node().size.x : node().size.y));
}

void Scroll::shift(float to) {
    if (to == offset) return;
    for (auto& c : node().children())
        if (!c->dress.stays && !c->page) c->settle(c->rest() + (lying ? Vec2{offset - to, 0} : Vec2{0, to - offset}));
    offset = to; // moved already, so no layout is needed
    onMove();
}

void Scroll::moveTo(float to) {
    speed_ = pulled_ = 0;
    shift(std::clamp(to, 0.f, room()));
}

void Scroll::moveBy(Vec2 d) { moveTo(offset + (lying ? -d.x : d.y)); }

void Scroll::reveal(const Node& inside) {
    const Vec2 at = node().fromCanvas(inside.onCanvas()), half = (node().size - inside.size) * .5f;
    lying ? reveal(offset + half.x + at.x, inside.size.x) : reveal(offset + half.y - at.y, inside.size.y);
}

void Scroll::reveal(float from, float size) {
    const float room = lying ? node().size.x : node().size.y - fades, least = std::min(from, from + size - room);
    if (offset < least || offset > from) moveTo(offset < least ? least : from);
}

void Scroll::toStart() {
    halt();
    shift(0);
}

void Scroll::onDisable() {
    left_ = {offset, std::exchange(used, false)};
    toStart();
}

void Scroll::showAsLeft(Node& window) {
    std::vector<Ref<Scroll>> all;
    auto restore = [&](auto& further, const Node& n) -> void {
        if (auto* scroll = dynamic_cast<Scroll*>(n.touchArea()); scroll && !n.live()) {
            scroll->used = scroll->left_.used;
            scroll->shift(scroll->left_.offset);
            all.emplace_back(scroll);
        }
        for (auto& c : n.children())
            if (c->active()) further(further, *c); // a hidden tab begins anew
    };
    restore(restore, window);
    window.setActive(true);
    for (auto& scroll : all)
        if (scroll && !scroll->isActive()) scroll->onDisable(); // the window has closed its page
}

bool Scroll::halt() {
    pulled_ = 0;
    return std::abs(std::exchange(speed_, 0.f)) > 3;
}

bool Scroll::drags(Vec2 way) const {
    return room() > 0 && (way == Vec2{} || lying == (std::abs(way.x) > std::abs(way.y)));
}

void Scroll::onDrag(Vec2, Vec2 step) {
    float by = lying ? -step.x : step.y, to = offset + by;
    if (!std::exchange(held_, true)) pulled_ = 0; // by a finger that had let go before the next frame
    pulled_ += by;
    shift(to < 0 || to > room() ? offset + by * .4f : to); // beyond an end it follows only in part
}

void Scroll::onUpdate() {
    if (held_) return void(speed_ = (speed_ + std::exchange(pulled_, 0.f)) / 2);
    float end = std::clamp(offset, 0.f, room()), past = offset - end;
    if (speed_ == 0 && past == 0) return;
    speed_ *= past != 0 ? .6f : .95f;
    if (std::abs(speed_) > .3f || std::abs(past) > 1) return shift(offset + speed_ - past * .2f);
    speed_ = 0;
    shift(end);
}

void List::reposition() {
    toStart();
    node().touch();
}

void List::refresh() {
    Node* seen = nullptr; // the first visible row that was laid out
    for (auto& c : node().children())
        if (!seen && c->active() && c->size.y > 0 &&
            std::abs(lying ? c->rest().x : c->rest().y) < (lying ? node().size.x : node().size.y) / 2)
            seen = c.get();
    Vec2 was = seen ? seen->rest() : Vec2{};
    node().touch();
    process().arrange();
    if (Vec2 moved = seen ? seen->rest() - was : Vec2{}; moved != Vec2{}) moveTo(offset + (lying ? moved.x : -moved.y));
}

void List::onUpdate() {
    Scroll::onUpdate();
    auto isRow = [](auto& n) { return n->live() && !n->name.starts_with('~'); };
    const int rows = cells.all ? cells.all : int(std::ranges::count_if(node().children(), isRow));
    if (std::exchange(rows_, rows) != rows && used) node().renew(); // the others have moved
}

// --- carrying ---

bool Drag::drags(Vec2 way) const {
    const bool asks = way != Vec2{} && !carried_;
    for (const Node* n = &node(); asks && n; n = n->page ? nullptr : n->parent())
        if (auto* list = dynamic_cast<Scroll*>(n->touchArea()); list && list->enabled && list->drags(way)) return false;
    return true;
}

void Drag::lift() {
    if (fixed) return;
    onStart();
    Node& page = process().root().child("carried");
    page.kind = "Drag"; // so that the flow doesn't treat its contents as a window
    page.dress.hint = "free";
    page.page = true;
    page.depth = 900;
    Node& copy = shown().copyLook(page);
    copy.moveTo(shown().onCanvas() - process().touches().start());
    if (lifts != 1) { // larger, and above the finger
        constexpr float quick = .12f;
        process().tweenTo(copy, Motion::Scale, copy.scale * lifts, quick).inRealTime();
        process().tween(copy, Motion::Shift, Vec2{}, Vec2{0, copy.size.y * (lifts - 1)}, quick).inRealTime();
    }
    carried_ = &page;
    if (!copies) shown().alpha = .3f;
}

void Drag::goOver(Node* target) {
    if (target == over_.get()) return;
    over_ = target;
    onOver(target);
}

void Drag::onDrag(Vec2, Vec2) {
    Vec2 finger = process().touches().finger();
    if (!carried_) lift();
    if (!carried_) return;
    carried_->shift = finger;
    goOver(process().touches().dropUnder(finger));
}

void Drag::putBack() {
    if (!carried_) return;
    carried_->destroyNow();
    if (!copies) shown().alpha = 1;
    goOver(nullptr);
}

void Drag::onRelease(Vec2) {
    if (!carried_) return;
    putBack();
    Node* target = process().touches().dropUnder(process().touches().finger());
    Ref<Drag> self = this;
    if (target) target->get<Drop>()->onDrop(node());
    if (self) onDrop(target ? *target : node());
}
