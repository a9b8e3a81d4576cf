#include "engine/flow/FlowMarks.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/flow/Flow.h"
#include <algorithm>

void Typed::show() {
    Input& input = *node().parent()->get<Input>();
    bool focus = input.focused(), chosen = input.chosen() && input.unfinished().empty();
    bool same = shown_ && text_ == input.text() && caret_ == input.caret() && focus_ == focus && chosen_ == chosen &&
                unfinished_ == input.unfinished() && inUnfinished_ == input.caretInUnfinished() &&
                hint_ == input.hint && font_ == input.font;
    Node &text = node().at("~text"), &caret = node().at("~caret");
    caret.alpha = chosen ? .4f : focus && std::fmod(process().real(), 1.) < .6 ? 1.f : 0.f;
    if (same && !node().laid.stale) return;
    shown_ = true;
    text_ = input.text();
    hint_ = input.hint;
    font_ = input.font;
    caret_ = input.caret();
    unfinished_ = input.unfinished();
    inUnfinished_ = input.caretInUnfinished();
    if (input.chosen() && !chosen) { // the new letters will replace the whole text
        text_.clear();
        caret_ = 0;
    }
    focus_ = focus;
    chosen_ = chosen;
    if (Dress& d = node().parent()->dress; !d.fixed) d.look = focus ? "fieldOn" : "field";
    place(input, text.need<Label>(), caret);
}

void Typed::place(const Input& input, Label& text, Node& caret) {
    std::string_view all = text_, letters = unfinished_;
    std::string start = plainLines(all.substr(0, caret_)),
                under = letters.empty() ? "" : "[u]" + plainLines(letters) + "[/u]";
    bool empty = text_.empty() && letters.empty();
    text.size = input.font ? input.font : theme::font::usual;
    text.align = -1;
    text.wraps = input.lines;
    const Dress& field = input.node().dress;
    const bool onPaper = field.fixed && field.look.empty(); // without a box, the text is written on the paper
    constexpr Color brown{84, 54, 34}, pale{154, 124, 96};  // dark text has no shadow
    text.color = onPaper ? (empty ? pale : brown) : empty ? theme::faint : theme::cream;
    text.set(empty ? input.hint : start + under + plainLines(all.substr(caret_)));
    Vec2 room = node().size - Vec2{6, 0}; // the rim stays free
    auto& before = process().fonts().lay(start + plainLines(letters.substr(0, inUnfinished_)), text.size, text.face,
        input.lines ? room.x : 0);
    float x = before.widths.empty() ? 0 : before.widths.back(), high = float(text.size) * theme::lineHigh;
    Vec2 need = text.measure(input.lines ? room.x : 0);
    float left = input.lines ? 0 : std::min(0.f, room.x - 2 - x); // the caret stays visible
    float top = input.lines ? std::min(0.f, room.y - before.size.y) : (room.y - need.y) / 2;
    text.node().size = {input.lines ? room.x : need.x, need.y};
    text.node().settle({left + (text.node().size.x - room.x) / 2, (room.y - need.y) / 2 - top});
    caret.dress.look = onPaper ? "caretInk" : "caret";
    caret.size = {2, high - 2};
    caret.settle({left + x + 1 - room.x / 2, room.y / 2 - top - before.size.y + high / 2});
    if (chosen_) {
        caret.size = text.node().size + Vec2{4, 0};
        caret.settle(text.node().rest());
    }
}

void Knob::show() {
    Node& slider = *node().parent();
    float value = slider.get<Slider>()->value();
    node().settle({(value - .5f) * (slider.size.x - node().size.x), 0});
    if (Node* groove = slider.find("~groove")) groove->get<Sprite>()->fill(value);
}

void ScrollBar::show() {
    Node &n = node(), &around = *n.parent();
    const Scroll& s = *around.get<Scroll>();
    const float room = s.room();
    if (room <= 0 || s.lying) return void(n.size = {});
    constexpr float wide = 3, least = 36;
    float view = around.size.y, track = view - above - below, high = std::max(least, track * view / s.length);
    n.size = {wide, high};
    n.settle({around.size.x / 2 - right, view / 2 - above - high / 2 - (track - high) * s.offset / room});
}

void ListEnd::onUpdate() {
    const Scroll& s = *node().parent()->get<Scroll>();
    node().alpha = std::clamp((s.room() - s.offset) / node().size.y, 0.f, 1.f);
}

void ListEnd::draw(Canvas& canvas) { canvas.look(look, node().size); }

Visual* ListEnd::copy() const {
    auto* made = new ListEnd;
    made->look = look;
    return made;
}

void Unrolled::onEnable() { since_ = process().real(); }
void Unrolled::onUpdate() { seen = height > 0 && (!waits || process().real() >= since_ + patience); }
