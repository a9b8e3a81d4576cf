// A picture with whatever lies on it; as a slot, with its name below; as a small icon, with its number beside it.
#include "engine/Process.h"
#include "engine/flow/Flow.h"

using namespace theme;

// Things on a picture: a frame behind it, a rim around it, marks and a number on its corners. The number takes the
// lower right corner, so marks are above it at the right edge.
void Flow::adorn(const Nodes& things, float x, float y, float width, float height) {
    const float mark = std::min(badge, width * .4f);
    const bool counted = std::ranges::any_of(things, [](Node* t) { return t->get<Label>(); });
    float markTop = counted ? y - 6 : y + height - mark + 6, nextMark = counted ? mark : -mark;
    for (Node* t : things) {
        if (auto* label = t->get<Label>()) {
            placeNumber(*label, x, y, width, height);
        } else if (roleOf(*t) == Role::Rim) {
            placeRim(*t, x, y, width, height);
        } else if (roleOf(*t) == Role::Back) {
            put(*t, x, y, width, height);
            t->depth = -1;
        } else {
            put(*t, x + width - mark + 6, markTop, mark, mark);
            t->depth = 3;
            markTop += nextMark;
        }
    }
}

// A number on a picture. If it is too long it loses its "x", then becomes smaller. Small pictures have no room for an
// "x" before five digits, so none of their numbers has one.
void Flow::placeNumber(Label& label, float x, float y, float width, float height) {
    constexpr float high = 24, over = 5; // it may reach beyond the picture on the left, as there are neighbours
    constexpr float small = 60;          // width of a picture
    constexpr Type type{font::usual, cream, 1, Face::Bold};
    Node& number = label.node();
    const float room = width + over;
    setType(number, type);
    label.letters = "white";
    if (label.text().starts_with('x') && (width < small || label.measure().x > room))
        label.cut = label.text().substr(1);
    if (label.measure().x > room) fitLine(number, type, room);
    number.laid.text = {}; // the next number must be fitted again
    put(number, x - over + 1, y + height - high + 2, room, high);
    number.depth = 3;
}

// The rim around a selected thing.
void Flow::placeRim(Node& rim, float x, float y, float width, float height) {
    constexpr float out = 5;
    setLook(rim, "chosen");
    put(rim, x - out, y - out, width + 2 * out, height + 2 * out);
    rim.depth = 4;
}

void Flow::placePicture(Node& picture, float x, float y, float width, float height) {
    if (!picture.visual() && !figured(picture) && isSlot(picture))
        return put(picture, x, y, width, placeSlot(picture, width));
    if (!picture.placed()) put(picture, x, y, width, height);
    if (auto* label = picture.get<Label>()) {
        setLook(picture, "emblem:" + label->text());
        fitLine(picture, emblem(std::min(width, height)), width - 8);
    }
    if (figured(picture)) {
        picture.size = {width, height};
        return placeFigure(picture);
    }
    if (picture.get<Animation>() && !picture.placed()) // a figure stands on the middle of its node
        return put(picture, x + width * .1f, y + height * .55f, width * .8f, height * .78f);
    adorn(visible(picture), 0, 0, width, height);
    finish(picture, width, height);
}

void Flow::placeFigure(Node& figure) {
    float w = figure.size.x, h = figure.size.y, s = std::min(w, h);
    if (Node* c = figure.find("shadow")) {
        put(*c, w / 2 - s * .32f, h * .92f - s * .12f, s * .64f, s * .24f);
        c->depth = -1;
    }
    if (Node* c = figure.find("face")) {
        float head = h * .92f - figure.find("model")->get<Animation>()->top();
        const float side = s * .36f, edge = process_.canvasSize().x / 2 - figure.onCanvas().x + w / 2;
        put(*c, std::clamp(edge - side, (w - side) / 2, w / 2 + s * .04f), head - s * .32f, side, side);
        c->depth = 1;
    }
    finish(figure, w, h);
}

// --- slots ---

bool Flow::isSlot(const Node& node) {
    if (node.dress.board.x > 0) return true;
    int pictures = 0, names = 0;
    for (Node* c : visible(node)) {
        Role role = roleOf(*c);
        bool onPicture =
            role == Role::Back || role == Role::Rim || role == Role::Badge || (role == Role::Text && is(*c, Counts));
        if (role == Role::Icon)
            ++pictures;
        else if (role == Role::Head)
            ++names;
        else if (!onPicture)
            return false;
    }
    return pictures == 1 && names <= 1;
}

float Flow::placeSlot(Node& slot, float width) {
    return layOutOnce(slot, width, asTallAsItLikes, [&] {
        if (Vec2 board = slot.dress.board; board.x > 0) return board.y * width / board.x;
        Nodes all = visible(slot), names = take(all, {Role::Head}), icon = take(all, {Role::Icon});
        setLook(slot, "");
        auto isBack = [](Node* c) { return roleOf(*c) == Role::Back; };
        bool framed = !icon.empty() && !icon[0]->visual() && std::ranges::any_of(visible(*icon[0]), isBack);
        if (!framed && std::ranges::none_of(all, isBack)) addPlate(slot, "slot", "slot", 0, 0, width, width);
        const float rim = framed ? 0 : 5;
        if (!icon.empty()) placePicture(*icon[0], rim, rim, width - 2 * rim, width - 2 * rim);
        adorn(all, 0, 0, width, width);
        if (names.empty()) return width;
        const float high = fitName(*names[0], below, width + 6).y;
        put(*names[0], -3, width + 3, width + 6, high);
        return width + high;
    });
}

// --- icons with numbers ---

float Flow::placePurses(const std::vector<Nodes>& purses, float x, float y, float width) { // up to four in a line
    constexpr float least = 100, most = 170, step = purseIcon + 4;
    const int count = int(purses.size()), each = balanced(count, std::clamp(int((width + gap) / (least + gap)), 1, 4));
    const float wide = std::min(most, (width - gap * float(each - 1)) / float(each));
    for (int i = 0; i < count; ++i) {
        Node &icon = *purses[size_t(i)][0], &value = *purses[size_t(i)][1];
        float left = x + (wide + gap) * float(i % each), top = y + step * float(i / each);
        setLook(value, onPaper_ ? "purse on paper" : "purse");
        fitLine(value, centred, wide - 40);
        put(value, left + purseOut, top + (purseIcon - purseHigh) / 2, wide - purseOut, purseHigh);
        placePicture(icon, left, top, purseIcon, purseIcon);
        icon.depth = 1;
    }
    return step * float(linesFor(count, each)) - 4;
}
