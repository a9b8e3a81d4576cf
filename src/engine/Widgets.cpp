#include "engine/Widgets.h"
#include "engine/Art.h"
#include "engine/Canvas.h"
#include "engine/Process.h"
#include "engine/Touches.h"
#include "engine/Utf.h"
#include "engine/paint/figure.h"
#include <algorithm>

// --- labels ---

void Label::set(std::string text) {
    if (text_ == text) return;
    text_ = std::move(text);
    node().touch();
}

std::string Label::shown() const {
    bool number = !text_.empty() && (std::isdigit((unsigned char)text_[0]) || text_[0] == '(');
    return caption.empty() || !number ? text_ : "[A9B4DE]" + caption + "[-] " + text_;
}

std::string Label::plainText() const { return withoutMarkup(text_); }
Vec2 Label::measure(float width) const { return process().fonts().lay(shown(), size ? size : 18, face, width).size; }
const TextBlock& Label::block() const { return process().fonts().lay(shown(), size ? size : 18, face, wraps ? node().size.x : 0); }

std::string Label::linkAt(Vec2 at) const {
    auto& b = block();
    for (auto& r : b.runs) {
        float wide = b.widths[r.line], left = align < 0 ? -node().size.x / 2 : align > 0 ? node().size.x / 2 - wide : -wide / 2;
        float line = b.size.y / float(b.widths.size()), top = b.size.y / 2 - line * float(r.line);
        if (!r.url.empty() && at.x >= left + r.x && at.x <= left + r.x + r.w && at.y <= top && at.y >= top - line) return r.url;
    }
    return {};
}

void Label::draw(Canvas& c) {
    if (!letters.empty()) return void(c.letters(text_, letters, size ? size : 18, {align * (node().size.x - measure().x) / 2, 0}));
    c.text(block(), size ? size : 18, node().size, align, color.a ? color : Color{240, 236, 226});
}

Visual* Label::copy() const {
    auto* l = new Label;
    l->size = size, l->face = face, l->color = color, l->align = align, l->caption = caption, l->letters = letters;
    l->wraps = wraps, l->fixed = Size | Font | Ink | Align, l->text_ = text_;
    return l;
}

std::string plain(std::string_view text) { // a mark of no width keeps the brackets from being read
    std::string out;
    for (char c : text) {
        out += c;
        if (c == '[') out += "\u2060";
    }
    return out;
}

// --- pictures ---

void Sprite::set(std::string name) {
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
    if (node().dress.look == "bar") {
        auto* own = process().art().standOf(name_);
        if (part_ > .02f) c.look(own ? own->second.kind : "barFill", node().size, part_);
    } else if (every > 0)
        for (float y = every / 2; y < node().size.y; y += every) c.sprite(name_, {node().size.x, node().size.x}, tint, {0, -y});
    else if (!name_.empty())
        c.sprite(name_, node().size, tint);
}

Visual* Sprite::copy() const {
    auto* s = new Sprite;
    s->name_ = name_, s->part_ = part_, s->every = every, s->tint = tint, s->grey = grey;
    return s;
}

void Animation::show(std::string name) {
    model = std::move(name);
    if (action.empty()) play("stand");
}

void Animation::play(const std::string& what, Handler<> end) {
    action = what, end_ = std::move(end);
    bool loops = what == "stand" || what == "walk";
    since_ = process().scaled() -
             (loops ? double(hashOf(model + node().parent()->name) % 97) / 97 : 0); // a crowd does not breathe in step, nor is it painted at once
}

int Animation::frame() const { return int((process().scaled() - since_) * speed * (action == "stand" || action == "walk" ? 8 : 12) + .001); }

void Animation::onUpdate() {
    if (action == "stand" || action == "walk" || frame() < figureFrames) return;
    auto end = std::move(end_);
    if (action != "dead") play("stand");
    end();
}

float Animation::high() const { // of a person
    Vec2 room = node().parent()->size;
    return node().size.y > 0 ? node().size.y : std::min(room.x, room.y) * .72f;
}

float Animation::top() const { return high() * figureTop(figureOf(model, process().art().words())); }

void Animation::draw(Canvas& c) {
    if (model.empty()) return;
    int all = frame(), f = action == "dead" ? 0 : all % figureFrames;
    std::string shown = action == "stand" && all % 32 == 21 ? "blink" : action;
    c.figure(model, shown, f, high(), {}, {0, node().size.y > 0 ? 0 : -node().parent()->size.y * .42f});
}

Visual* Animation::copy() const {
    auto* a = new Animation;
    a->model = model, a->action = action, a->speed = speed, a->since_ = since_;
    return a;
}

// --- buttons and switches ---

void Button::enable(bool on) {
    if (enabled != on) node().touch();
    enabled = on;
}

void Button::tap() {
    if (!enabled || long_) return;
    auto click = onClick; // it may replace itself
    click();
}

void Button::held() { long_ = true, onLong(); }

void Button::onPress(Vec2) {
    long_ = false, holding_ = true;
    if (onLong) invoke(.5f, &Button::held);
    onHold(true);
}

void Button::onDrag(Vec2, Vec2 step) { onMove(step); }

void Button::onRelease(Vec2) {
    cancelInvoke(&Button::held);
    if (std::exchange(holding_, false)) onHold(false);
}

void Toggle::show(bool to) {
    on_ = to;
    if (page) page->setActive(to);
    node().touch();
}

void Toggle::set(bool to) {
    if (group && to)
        for (auto& c : node().parent()->children())
            if (auto* t = c->get<Toggle>(); t && t != this && t->group) t->show(false);
    show(to);
}

void Toggle::tap() {
    if (!enabled || (group && on_)) return;
    set(!on_);
    onChange(on_);
}

void Slider::set(float value) {
    value = std::clamp(value, 0.f, 1.f);
    value_ = steps > 0 ? std::round(value * float(steps)) / float(steps) : value;
}

void Slider::onDrag(Vec2 at, Vec2) {
    float before = value_;
    set(at.x / std::max(1.f, node().size.x) + .5f);
    if (value_ != before) onChange(value_);
}

// --- typing ---

void Input::set(std::string text) {
    text_ = limit > 0 ? cutTo(text, size_t(limit)) : std::move(text);
    caret_ = text_.size();
    node().touch();
}

void Input::type(std::string_view more) {
    std::string text(more);
    if (!lines) std::erase(text, '\n');
    if (limit > 0) text = cutTo(text, size_t(limit) - std::min(size_t(limit), unitsOf(text_)));
    if (text.empty()) return;
    text_.insert(caret_, text);
    caret_ += text.size();
    node().touch();
    onChange();
}

void Input::key(int code) {
    auto left = [&](size_t at) {
        if (at > 0) do
                --at;
            while (at > 0 && (text_[at] & 0xc0) == 0x80);
        return at;
    };
    auto right = [&](size_t at) {
        if (at < text_.size()) do
                ++at;
            while (at < text_.size() && (text_[at] & 0xc0) == 0x80);
        return at;
    };
    auto erase = [&](size_t from, size_t to) {
        if (from == to) return;
        text_.erase(from, to - from), caret_ = from;
        node().touch();
        onChange();
    };
    switch (Key(code)) {
    case Key::Erase: return erase(left(caret_), caret_);
    case Key::Delete: return erase(caret_, right(caret_));
    case Key::Left: caret_ = left(caret_); break;
    case Key::Right: caret_ = right(caret_); break;
    case Key::First: caret_ = 0; break;
    case Key::Last: caret_ = text_.size(); break;
    case Key::Enter:
        if (lines && !onSubmit) return type("\n");
        return onSubmit(text_);
    default: break;
    }
}

bool Input::focused() const { return process().touches().focus() == this; }
void Input::onTap() { process().touches().focus(this), caret_ = text_.size(); }

// --- what scrolls ---

float Scroll::room() const { return std::max(0.f, length - (lying ? node().size.x : node().size.y)); }

void Scroll::moveTo(float to) {
    process().arrange(); // the length must be known
    to = std::clamp(to, 0.f, room());
    if (to == offset) return;
    for (auto& c : node().children()) c->settle(c->rest() + (lying ? Vec2{offset - to, 0} : Vec2{0, to - offset}));
    offset = to; // the flow need not run for this
    onMove();
}

void Scroll::moveBy(Vec2 d) { moveTo(offset + (lying ? -d.x : d.y)); }

void List::reposition() {
    if (sorted) node().sortByName();
    offset = 0;
    node().touch();
}

void Grid::reposition() {
    if (sorted) node().sortByName();
    node().touch();
}

// --- carrying ---

void Drag::onDrag(Vec2, Vec2 step) {
    if (!carried_) {
        Node& page = process().root().child("carried");
        page.page = true, page.depth = 900;
        Vec2 at = node().onCanvas();
        Node& copy = node().copyLook(page);
        copy.moveTo(at);
        carried_ = &page;
        if (!copies) node().alpha = .3f;
        onStart();
    }
    if (carried_) carried_->shift = carried_->shift + step;
}

void Drag::onRelease(Vec2) {
    if (!carried_) return;
    carried_->destroyNow();
    carried_ = {};
    if (!copies) node().alpha = 1;
    Node* target = process().touches().dropUnder(process().touches().finger());
    Ref<Drag> self = this;
    if (target) target->get<Drop>()->onDrop(node());
    if (self) onDrop(target ? *target : node());
}
