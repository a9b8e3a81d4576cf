// Buttons, switches, sliders and text fields.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"
#include "engine/system/Numbers.h"

using namespace theme;

std::string Flow::captionOrName(const Node& control) { // without a text, the name shows which one is missing
    std::string text = control.process().layouts().caption(control);
    return text.empty() ? control.name.substr(0, control.name.find("Btn")) : text;
}

static bool hasCaption(const Node& control) { // a layout file has put a label on it
    return std::ranges::any_of(control.parent()->children(),
        [&](auto& c) { return c->active() && c->placed() && c->dress.on == &control; });
}

// --- buttons ---

static std::string_view lookFor(const Node& button, Role role, bool main, bool golden) {
    if (!button.touchArea()->enabled) return "off";
    if (auto* toggle = button.get<Toggle>()) return toggle->on() ? "tabOn" : "tab";
    if (role == Role::Tab) return "tab";
    if (role == Role::Close) return "close";
    if (role == Role::Help) return "help";
    if (golden) return "primary";
    if (is(button, Destroys)) return "danger";
    return main && !is(button, Refuses) ? "button" : "quiet";
}

// In a row, a button that claims is golden, the last button is blue, and others have the colour of paper. Disabled
// buttons are faint, and if all are disabled none stands out.
static std::string_view lookInRow(const Node& button) {
    if (!button.touchArea()->enabled) return "plainOff";
    if (button.touchArea()->reward) return "primary";
    if (is(button, Destroys)) return "plainRed";
    if (button.dress.hint == "aside") return "plain"; // it leads to another window, or the price is missing
    const Node* last = nullptr;
    int count = 0;
    for (auto& c : button.parent()->children()) {
        if (roleOf(*c) != Role::Button || numberIn(c->name) != numberIn(button.name)) continue;
        last = c.get();
        ++count;
    }
    return last == &button && count <= 2 && button.parent()->dress.look != "paperGrey" ? "button" : "plain";
}

static std::string_view dimmed(const Node& button, std::string_view look) {
    if (button.touchArea()->enabled) return look;
    return look.starts_with("plain")   ? "plainOff" // for buttons on paper
           : look.starts_with("round") ? "roundOff"
                                       : "off";
}

static void changeInk(const Node& button, Color before, Color now) { // of its words
    if (auto* text = button.get<Label>(); text && text->color == before) text->color = now;
    for (auto& child : button.children())
        changeInk(*child, before, now);
}

void Flow::dim(Node& button) {
    Dress& dress = button.dress;
    if (!dress.fixed || dress.look.empty()) return;
    static constexpr std::string_view faintOnes[] = {"off", "plainOff", "roundOff"};
    const std::string before = dress.look, usual = std::exchange(dress.later, {});
    if (!usual.empty() && std::ranges::count(faintOnes, before)) dress.look = usual; // else it has got another one
    if (const auto now = dimmed(button, dress.look); now != dress.look) dress.later = std::exchange(dress.look, now);
    if (dress.look != before) changeInk(button, inkOf(before), inkOf(dress.look));
}

static bool isMain(int font) { return font > font::usual; }
static float rimBelow(int font) { return isMain(font) ? 5 : 3; } // the lower rim of a button, free of texts

// Its caption is in the middle, further texts are small below it, pictures are at its left end.
void Flow::placeButton(Node& button, float width, float height, int font) {
    dim(button);
    if (button.find("~face")) return placePicturedButton(button, width, height);

    Role role = natureOf(button);
    bool roundHelp = role == Role::Help && width < 60;
    if (role == Role::Help && !roundHelp) role = Role::Button;
    const bool golden = golden_ ? golden_ == &button : is(button, Agrees);
    setLook(button, onPaper_ && role == Role::Button && !button.get<Toggle>()
                        ? lookInRow(button)
                        : lookFor(button, role, isMain(font), golden));
    Ground own(*this, false);
    Color ink = inkOf(button.dress.look);
    if (auto* itself = button.get<Label>()) {
        fitLine(button, bold(font, ink), width - 12);
        itself->align = 0;
    }

    Nodes labels, pictures;
    for (Node* c : visible(button))
        (c->get<Label>() ? labels : pictures).push_back(c);
    bool captioned = button.get<Label>() || hasCaption(button);
    if (!captioned && role != Role::Close) {
        bool codeSpeaks = std::ranges::any_of(button.children(),
            [](auto& c) { return c->template get<Label>() && c->name[0] != '~'; });
        std::string caption = roundHelp ? "?" : process_.layouts().caption(button);
        if (!caption.empty() || !codeSpeaks)
            labels.insert(labels.begin(), &addLabel(button, "~txt", caption.empty() ? captionOrName(button) : caption));
    }

    constexpr float icon = 28, iconStep = 30;
    float left = captioned ? 6 : 6 + 32 * float(pictures.size());
    if (!labels.empty()) placeButtonTexts(labels, left, width, height, font, ink);
    for (size_t i = 0; i < pictures.size(); ++i)
        put(*pictures[i], 10 + iconStep * float(i), (height - rimBelow(font) - icon) / 2, icon, icon);
    finish(button, width, height);
}

// width, height: of the whole button. left: where the texts may begin.
void Flow::placeButtonTexts(const Nodes& labels, float left, float width, float height, int font, Color ink) {
    const bool several = labels.size() > 1, inOneLine = several && width > 300;
    const float room = width - left - 6, free = height - rimBelow(font), space = 12;
    float high = float(font) * lineHigh;

    // Each label gets its font and is shortened to its room.
    float sum = space * float(labels.size() - 1);
    for (Node* label : labels) {
        bool first = label == labels[0] || inOneLine;
        Type type = first ? bold(font, ink) : Type{font::usual, ink, 0};
        sum += fitLine(*label, type, inOneLine ? room / float(labels.size()) : room).x;
    }

    // Two small lines are better than a shortened one.
    Node& caption = *labels[0];
    if (!several && !caption.get<Label>()->cut.empty() && height > 46) {
        if (Vec2 need = wrapLines(caption, bold(font::usual, ink), room); need.y <= free)
            high = need.y;
        else
            fitLine(caption, bold(font, ink), room);
    }

    // All lines together are centred. They overlap only if there is too little room.
    constexpr float below = 23, air = 3;
    const float closer = std::clamp(high + below + air - free, 0.f, 5.f);
    float x = left + (room - sum) / 2,
          y = std::round((free - high - (several && !inOneLine ? below - air - closer : 0)) / 2);
    for (Node* label : labels) {
        if (inOneLine) {
            put(*label, x, y, label->laid.text.x, high);
            x += label->laid.text.x + space;
        } else {
            put(*label, left, y, room, label == labels[0] ? high : below);
            y += high - closer;
        }
    }
}

// A button with a picture has its caption on a sign below, as icons and houses do. With a look from the layout file it
// needs no sign. Its other labels follow below; a lock lies on the picture.
void Flow::placePicturedButton(Node& button, float width, float height) {
    const bool plate = button.dress.fixed && !button.dress.look.empty(), on = button.touchArea()->enabled;
    Node &face = *button.find("~face"), &text = addLabel(button, "~txt", process_.layouts().caption(button));
    const bool named = !text.get<Label>()->text().empty();
    const int font = font::usual;
    fitLine(text, bold(font, plate ? inkOf(button.dress.look) : on ? gold : soft), std::max(width, 80.f));

    const float signWidth = plate ? width : text.laid.text.x + 22, signHigh = named ? float(font + 8) : 0,
                signTop = height - signHigh - (plate ? 8 : 0);
    if (!plate) setLook(text, named ? "sign" : "");
    put(text, (width - signWidth) / 2, signTop, signWidth, signHigh);
    text.depth = 1;

    face.get<Sprite>()->tint = on ? Color{} : Color{105, 110, 170};
    float side = std::min(width, height - signHigh - 8) - 8;
    plate ? put(face, (width - side) / 2, 5, side, side) : put(face, 0, 0, width, height - signHigh * .55f);

    for (auto& c : button.children()) {
        if (!c->active() || c->name[0] == '~') continue;
        if (c->dress.look == "dot") {
            float right = plate ? width : named ? (width + signWidth) / 2 + 10 : (width + std::min(width, height)) / 2;
            put(*c, right - 22, plate || !named ? -4 : signTop - 9, dot, dot);
        } else if (c->get<Sprite>()) {
            put(*c, width / 2 - 38, signTop - 36, 32, 32);
        } else if (auto* label = c->get<Label>()) {
            fitLine(*c, bold(font::usual, gold), width);
            label->letters = on ? "white" : "silver";
            put(*c, on ? 0 : width / 2 - 8, signTop - (on ? 16 : 32), on ? width : 46, 23);
        }
        c->depth = 2;
    }
    finish(button, width, height);
}

// All have the same width; the last line is centred.
float Flow::placeButtons(const Nodes& buttons, float x, float y, float width, float height, int font) {
    if (buttons.empty()) return 0;
    const int count = int(buttons.size()), lines = linesFor(count, buttonsInLine), each = linesFor(count, lines);
    for (int i = 0; i < count; ++i) {
        int column = i % each, line = i / each, here = std::min(each, count - line * each);
        float gaps = gap * float(here - 1), wide = std::min((width - gaps) / float(here), widestButton);
        float left = x + (width - wide * float(here) - gaps) / 2;
        Node& button = *buttons[size_t(i)];
        put(button, left + (wide + gap) * float(column), y + (height + gap) * float(line), wide, height);
        placeButton(button, wide, height, font);
    }
    return float(lines) * (height + gap) - gap;
}

// --- switches ---

// A strip of equally wide tabs.
float Flow::placeTabs(const Nodes& tabs, float x, float y, float width) {
    const int count = int(tabs.size()), lines = linesFor(count, tabsInLine), each = linesFor(count, lines);
    const float wide = (width - 2 * tabInset - tabGap * float(each - 1)) / float(each);
    for (int i = 0; i < count; ++i) {
        Node& tab = *tabs[size_t(i)];
        const auto* toggle = tab.get<Toggle>();
        const float lower = toggle && toggle->on() ? 0 : tabLower;
        const float left = x + tabInset + (wide + tabGap) * float(i % each);
        put(tab, left, y + (tabHigh + tabGap) * float(i / each) + lower, wide, tabHigh - lower);
        placeButton(tab, wide, tabHigh - lower, font::usual);
        setLook(tab, inHue(tab.dress.look));
    }
    return (tabHigh + tabGap) * float(lines) - tabGap;
}

float Flow::placeCheck(Node& check, float x, float y, float width) {
    constexpr float box = 32;
    Node &mark = check.at("~box"), *text = nullptr;
    setLook(mark, check.get<Toggle>()->on() ? "checkOn" : "check");
    put(check, x, y, width, checkHigh);
    put(mark, 0, (checkHigh - box) / 2, box, box);
    for (auto& c : check.children())
        if (c->get<Label>() && c->name[0] != '~') text = c.get();
    if (!text && !hasCaption(check)) text = &addLabel(check, "~txt", captionOrName(check));
    if (text) {
        fitLine(*text, prompt, width - checkText);
        put(*text, checkText, (checkHigh - labelHigh) / 2, width - checkText, labelHigh);
    }
    return finish(check, width, checkHigh);
}

float Flow::placeChecks(const Nodes& checks, float x, float y, float width) {
    constexpr size_t each = checksInLine;
    constexpr float indent = 6;
    const float wide = (width - gap * float(each - 1)) / float(each);
    for (size_t i = 0; i < checks.size(); ++i) {
        bool alone = i % each == 0 && i + 1 == checks.size();
        placeCheck(*checks[i], x + indent + float(i % each) * (wide + gap), y + float(i / each) * (checkHigh + gap),
            (alone ? width : wide) - indent);
    }
    return float(linesFor(int(checks.size()), checksInLine)) * (checkHigh + gap) - gap;
}

// --- values that the player sets ---

float Flow::placeSlider(Node& slider, float width) {
    constexpr float grooveHigh = 14, knobSide = 30;
    Node &groove = slider.at("~groove"), &knob = slider.at("~knob");
    groove.need<Sprite>(); // its look draws everything
    setLook(groove, "bar");
    put(groove, 0, (sliderHigh - grooveHigh) / 2, width, grooveHigh);
    setLook(knob, "knob");
    knob.depth = 1;
    finish(slider, width, sliderHigh);
    knob.size = {knobSide, knobSide};
    knob.need<Knob>().show();
    return sliderHigh;
}

float Flow::placeInput(Node& input, float width, float height) {
    constexpr float rimX = 9, rimY = 6;
    setLook(input, "field");
    Node& inside = input.at("~in");
    inside.clip = true;
    put(inside, rimX, rimY, width - 2 * rimX, height - 2 * rimY);
    finish(input, width, height);
    inside.need<Typed>().show();
    return height;
}
