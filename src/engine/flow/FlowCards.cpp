// Cards on a page, tiles beside each other, and the parts that they fill.
#include "engine/Process.h"
#include "engine/flow/Flow.h"

using namespace theme;

// --- cards ---

static bool isHero(const Nodes& pictures) {
    return pictures.size() == 1 && (pictures[0]->get<Animation>() || figured(*pictures[0]));
}

// Landscapes, over the full width. A single hero stands in the first one. Returns the height.
float Flow::placeViews(Contents& card, float x, float y, float width) {
    constexpr float edge = 8;
    const float top = y;
    for (Node* view : card.views) {
        const float wide = width - 2 * edge, high = std::round(wide * viewShape);
        placePicture(*view, x + edge, y - pad + edge, wide, high);
        if (isHero(card.pictures)) {
            placePicture(*card.pictures[0], x + width / 2 - high * .43f, y - pad + edge, high * .86f, high * .96f);
            card.pictures[0]->depth = 1;
            card.pictures.clear();
        }
        y += high + 4;
    }
    return y - top;
}

// Larger pictures: a single hero, several, or one with few words. Returns the height; 0: they are no gallery.
float Flow::placeGallery(Contents& card, float x, float y, float width) {
    const Nodes pictures = card.pictures;
    const size_t words = card.heads.size() + card.values.size() + card.paras.size() + card.bars.size();
    const bool single = isHero(pictures);
    if (pictures.empty() || (!single && pictures.size() <= 2 && words >= 2)) return 0;
    const int count = int(pictures.size()), each = balanced(count, 5);
    const float share = (width - 2 * pad + gap) / float(each) - gap;
    const float side = single ? hero : count == 1 ? loneThing : std::min(oneOfMany, share);
    const float step = side + gap;
    for (int i = 0; i < count; ++i) {
        int column = i % each, line = i / each, here = std::min(each, count - line * each);
        float left = x + (width - (float(here) * step - gap)) / 2;
        placePicture(*pictures[size_t(i)], left + float(column) * step, y + float(line) * step, side, side);
    }
    if (count == 1) adorn(std::exchange(card.marks, {}), x + (width - side) / 2, y, side, side);
    card.pictures.clear();
    return float(linesFor(count, each)) * step;
}

// Two values beside each other; a long one takes the whole width. If there are many, each gets a field.
float Flow::placeInColumns(const Nodes& values, float x, float y, float width) {
    constexpr float fieldHigh = 30;
    const float cell = (width - gap) / 2, top = y;
    const bool fields = values.size() > 5;
    float high = 0;
    int column = 0;
    auto nextLine = [&] {
        y += std::exchange(high, 0.f);
        column = 0;
    };
    for (Node* n : values) {
        float need = setType(*n, value).measure().x + (fields ? 12 : 0);
        bool lastAlone = fields && column == 0 && n == values.back();
        float room = need > cell || lastAlone ? width : cell;
        if (column > 0 && room > cell) nextLine();
        bool field = fields && need <= room;
        float tall = field ? fieldHigh : wrapLines(*n, value, room).y;
        if (field) fitLine(*n, centred, room);
        setLook(*n, !field ? "" : onPaper_ ? "inlay" : "chip");
        put(*n, x + (cell + gap) * float(column), y, room, tall);
        high = std::max(high, tall + (field ? 6 : 4));
        if (room > cell || ++column == 2) nextLine();
    }
    return y + high - top;
}

float Flow::placeBars(const Nodes& bars, float x, float y, float width) {
    constexpr float high = 22, step = 28;
    for (Node* bar : bars) {
        setLook(*bar, onPaper_ ? "meter" : "bar");
        put(*bar, x, y, width, high);
        y += step;
    }
    return step * float(bars.size());
}

// All pictures but the first, beside each other.
float Flow::placeSmallPictures(const Nodes& pictures, float x, float y) {
    constexpr float step = furtherPicture + 6;
    for (size_t i = 1; i < pictures.size(); ++i)
        placePicture(*pictures[i], x + float(i - 1) * step, y + 2, furtherPicture, furtherPicture);
    return pictures.size() > 1 ? step : 0;
}

// Places buttons and marks from right to left. least: width of a button. Returns where the first of them begins.
float Flow::placeFromRight(const Nodes& all, float right, float top, float least, float buttonHeight) {
    for (size_t i = all.size(); i-- > 0;) {
        Node& n = *all[i];
        float wide = 28, high = 28; // size of a mark
        if (n.touchArea() && !n.get<Sprite>()) {
            wide = least;
            high = buttonHeight;
            placeButton(n, 160, high, font::usual); // to measure its text
            for (auto& c : n.children())
                if (c->get<Label>() && c->active()) wide = std::max(wide, c->laid.text.x + 28);
            placeButton(n, wide, high, font::usual);
        }
        right -= wide;
        put(n, right, top, wide, high);
        right -= gap;
    }
    return right;
}

// What needs the full width. Returns where it ends.
float Flow::placeBelow(const Contents& card, float x, float y, float width) {
    const float inner = width - 2 * pad;
    if (!card.others.empty())
        y += gap + placeStack(*card.others[0]->parent(), card.others, x + pad, y + gap, inner, asTallAsItLikes);
    if (!card.buttons.empty()) y += gap + placeButtons(card.buttons, x + pad, y + gap, inner, buttonHigh, font::usual);
    return y;
}

// A portrait on the left, words beside it, one or two buttons on the right. Large pictures stand above them, and what
// needs the full width below.
float Flow::placeCard(Nodes all, float x, float y, float width) {
    Contents card = contentsOf(std::move(all));
    if (card.pictures.empty()) card.pictures.swap(card.marks); // without a picture below them, marks are pictures
    float top = y + pad;
    top += placeViews(card, x, top, width);
    top += placeGallery(card, x, top, width);

    const float side = card.pictures.empty() ? 0 : portrait, portraitEnd = top + side;
    Nodes atEnd;
    if (card.buttons.size() <= 2 && width > 400) atEnd.swap(card.buttons);
    const float left = x + pad + (side > 0 ? side + 12 : 0),
                room = placeFromRight(atEnd, x + width - pad, top, 84, buttonHigh) - left;

    // Words, from top to bottom. Beside a portrait the first value sums up the window if there is no name.
    float low = top;
    const bool sumsUp = !onPaper_ && card.heads.empty() && side > 0 && !card.values.empty();
    if (sumsUp) {
        card.heads = {card.values[0]};
        card.values.erase(card.values.begin());
    }
    for (Node* name : card.heads) {
        const float high = fitName(*name, sumsUp ? summary : heading, room).y;
        if (sumsUp) name->get<Label>()->letters = "gold";
        put(*name, left, low, room, high);
        low += high + 4;
    }
    if (!card.purses.empty()) low += placePurses(card.purses, left, low, room) + 6;
    low += placeBars(card.bars, left, low, room);
    if (!card.values.empty()) low += placeInColumns(card.values, left, low, room) + 4;
    for (Node* para : card.paras) {
        const float high = wrapLines(*para, value, room).y;
        put(*para, left, low, room, high);
        low += high + 4;
    }
    low += placeSmallPictures(card.pictures, left, low);

    if (side > 0) {
        if (!onPaper_) // a light behind it
            addPlate(*card.pictures[0]->parent(), "seat", inHue("seat"), x + pad - 14, top - 8, side + 28, side + 16,
                -1);
        placePicture(*card.pictures[0], x + pad, top, side, side);
        adorn(card.marks, x + pad, top, side, side);
    }
    low = std::max(low, portraitEnd);
    for (Node* button : atEnd)
        low = std::max(low, top + button->size.y);
    return placeBelow(card, x, low, width) + pad - y;
}

// One of several things side by side: pictures, texts and buttons below each other.
float Flow::placeTile(Nodes all, float width) {
    Nodes marks = take(all, {Role::Back, Role::Rim, Role::Badge}),
          buttons = take(all, {Role::Button, Role::Tab, Role::Close, Role::Help}),
          others = take(all, {Role::List, Role::Grid, Role::Part, Role::Check, Role::Slider, Role::Input});
    const float side = std::min(84.f, width - 24); // of a picture
    float y = 12;
    for (Node* n : all) {
        if (n->get<Label>()) {
            const Type name = bold(width > 180 ? font::large : font::usual, cream);
            const float high = fitName(*n, roleOf(*n) == Role::Head ? name : below, width - 12).y;
            put(*n, 6, y, width - 12, high);
            y += high;
        } else {
            placePicture(*n, (width - side) / 2, y, side, side);
            adorn(std::exchange(marks, {}), (width - side) / 2, y, side, side);
            y += side + 4;
        }
    }
    if (!others.empty()) y += 4 + placeStack(*others[0]->parent(), others, 8, y + 4, width - 16, asTallAsItLikes);
    for (Node* button : buttons) {
        put(*button, 10, y + 4, width - 20, tileButtonHigh);
        placeButton(*button, width - 20, tileButtonHigh, font::usual);
        y += tileButtonHigh + 6;
    }
    return y + 8;
}

// --- parts ---

bool Flow::isPaper(std::string_view look) { return look.starts_with("paper"); }

// Texts placed by a layout file or by code have colours for a dark surface.
bool Flow::wantsDark(const Node& node) {
    return std::ranges::any_of(node.children(), [](auto& c) {
        if (!c->active() || c->name[0] == '~' || c->dress.board.x > 0) return false;
        auto* label = c->template get<Label>();
        return (label && c->placed() && !(label->fixed & Label::Ink)) || (!c->visual() && wantsDark(*c));
    });
}

float Flow::placePart(Node& part, float width, float height) {
    return layOutOnce(part, width, height, [&] {
        if (part.dress.board.x > 0) return part.dress.board.y * 1.25f; // larger than in a list
        Nodes all = visible(part);
        if (holds(part, Role::List)) // a section: its widgets stand above its list, without a card
            return std::max(height, placeStack(part, all, 0, 0, width, height));

        bool oneText = all.size() == 1 && all[0]->get<Label>();
        Vec2 need = part.placed() && oneText ? wrapLines(*all[0], centred, width - 16) : Vec2{};
        if (need.y > 0 && need.y <= height + 12 && height < need.y + 60) { // a toast or a sign
            setLook(part, "sign");
            Ground sign(*this, false);
            wrapLines(*all[0], centred, width - 16);
            put(*all[0], 8, (height - need.y) / 2, width - 16, need.y);
            return height;
        }

        auto isButton = [](Node* c) { return roleOf(*c) == Role::Button; };
        if (height <= 0 && std::ranges::all_of(all, isButton)) { // buttons alone need no card
            setLook(part, "");
            return placeButtons(all, 0, 0, width, buttonHigh, font::usual);
        }
        auto isControl = [](Node* c) { return roleOf(*c) == Role::Input || roleOf(*c) == Role::Slider; };
        const bool form = std::ranges::any_of(all, isControl);
        setLook(part, form || wantsDark(part) ? "card" : "paper");
        Ground ground(*this, isPaper(part.dress.look));
        float used = form ? placeStack(part, all, pad, pad, width - 2 * pad, asTallAsItLikes) + 2 * pad
                          : placeCard(all, 0, 0, width);
        auto drawn = [](Node* c) { return c->dress.hint == "free"; }; // placed by code, which knows the size
        const bool tooLong = height > 0 && used > height && !std::ranges::all_of(all, drawn);
        if (tooLong || part.get<Scroll>()) makeScroll(part, used); // what scrolled before may have room now
        return height > 0 ? height : used;
    });
}
