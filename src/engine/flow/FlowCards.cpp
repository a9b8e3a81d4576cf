// Pictures with their names, values and buttons: parts of a panel, rows of a list, and values that stand loose on a
// page.
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/flow/Flow.h"
#include "engine/paint/paint.h"
#include "engine/system/Numbers.h"
#include <optional>

using namespace theme;

// --- pictures ---

// Things on a picture: a frame behind it, effects above it, marks and numbers on its corners. A number takes the lower
// right corner, so marks are above it at the right edge.
void Flow::adorn(const Nodes& things, float x, float y, float width, float height) {
    const float mark = std::min(badge, width * .4f);
    bool counted = std::ranges::any_of(things, [](Node* t) { return t->get<Label>() && !is(*t, Levels); });
    float markTop = counted ? y - 6 : y + height - mark + 6, nextMark = counted ? mark : -mark;
    for (Node* t : things) {
        Role role = roleOf(*t);
        if (is(*t, Chosen) && role == Role::Effect) {
            placeRim(*t, x, y, width, height);
        } else if (role == Role::Back || role == Role::Effect) {
            put(*t, x, y, width, height);
            t->depth = role == Role::Back ? -1 : 2;
        } else if (auto* label = t->get<Label>()) {
            placeNumber(*label, x, y, width, height);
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
    constexpr float high = 24, over = 5; // it may reach beyond the picture on one side, as there are neighbours
    constexpr float small = 60;          // width of a picture
    Node& number = label.node();
    const float room = width + over;
    int align = is(number, Counts) ? 1 : is(number, Levels) ? -1 : 0;
    setType(number, {font::usual, cream, align, Face::Bold});
    label.letters = "white";
    if (label.text().starts_with('x') && (width < small || label.measure().x > room))
        label.cut = label.text().substr(1);
    if (label.measure().x > room) fitLine(number, {font::usual, cream, align, Face::Bold}, room);
    number.laid.text = {}; // the next number must be fitted again
    put(number, align < 0 ? x - 2 : x - over + 1, is(number, Levels) ? y - 2 : y + height - high + 2, room, high);
    number.depth = 3;
}

// The rim around a selected thing.
void Flow::placeRim(Node& rim, float x, float y, float width, float height) {
    constexpr float out = 5;
    setLook(rim, "chosen");
    put(rim, x - out, y - out, width + 2 * out, height + 2 * out);
    rim.depth = 4;
}

static int emblemType(float side) { return side > 80 ? font::emblem : side > 50 ? font::large : font::usual; }

void Flow::placePicture(Node& picture, float x, float y, float width, float height) {
    if (!picture.visual() && !figured(picture) && isSlot(picture))
        return put(picture, x, y, width, placeSlot(picture, width));
    if (!picture.placed()) put(picture, x, y, width, height);
    if (auto* label = picture.get<Label>()) {
        setLook(picture, "emblem:" + label->text());
        fitLine(picture, {emblemType(std::min(width, height)), {255, 255, 255}, 0, Face::Title}, width - 8);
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

// --- values ---

float Flow::placeInLines(const Nodes& values, float x, float y, float width) { // small values, one after the other
    constexpr float space = 16;
    float used = 0, top = y, high = 0; // used: of this line
    for (Node* value : values) {
        float wide = std::min(setType(*value, detail).measure().x, width);
        if (used > 0 && used + wide > width + 1) {
            used = 0;
            y += high;
            high = 0;
        }
        float tall = wrapLines(*value, detail, wide, linesInRow).y;
        put(*value, x + used, y, wide, tall);
        used += wide + space;
        high = std::max(high, tall);
    }
    return y + high - top;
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

std::vector<Nodes> Flow::takePurses(Nodes& pictures, Nodes& values) { // coinSp and coinTxt, if the text is a number
    std::vector<Nodes> purses;
    if (pictures.empty()) return purses;
    std::erase_if(values, [&](Node* value) {
        const std::string& text = value->get<Label>()->text();
        if (text.size() > 10 || !std::isdigit((unsigned char)text[0])) return false;
        auto isIcon = [name = bare(value->name)](Node* p) { return p->get<Sprite>() && bare(p->name) == name; };
        auto icon = std::ranges::find_if(pictures, isIcon);
        if (icon == pictures.end()) return false;
        purses.push_back({*icon, value});
        pictures.erase(icon);
        return true;
    });
    return purses;
}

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

// --- cards ---

// A portrait on the left, name and values beside it, buttons to the right or below.
struct Flow::Card {
    bool row = false; // a row of a list: lower, and everything is centred vertically
    float x = 0, width = 0;

    // The contents.
    Nodes views, pictures, marks, buttons, bars, heads, values, paras, others;
    std::vector<Nodes> purses; // pictures with numbers
    Node* rank = nullptr;      // a number before the portrait

    // The room left for words, which shrinks while the card is filled. low: where the words placed so far end.
    float left = 0, right = 0, top = 0, low = 0;
    float side = 0;     // width and height of the portrait
    Nodes words, atEnd; // placed beside the portrait; placed at the right end

    void keepRoomForPortrait();
};

Flow::Card Flow::sortedCard(Nodes all, Where where) {
    Card card;
    card.row = where == InList;
    card.views = take(all, {Role::View});
    card.pictures = take(all, {Role::Emblem, Role::Icon});
    card.marks = take(all, {Role::Back, Role::Effect, Role::Badge});
    card.buttons = take(all, {Role::Button, Role::Help, Role::Close, Role::Tab});
    card.bars = take(all, {Role::Bar});
    card.paras = take(all, {Role::Para});
    card.heads = take(all, {Role::Title, Role::Head});
    card.values = take(all, {Role::Text});
    card.others = std::move(all);
    card.purses = takePurses(card.pictures, card.values);
    if (card.heads.size() > 1) {
        card.values.insert(card.values.begin(), card.heads.begin() + 1, card.heads.end());
        card.heads.resize(1);
    }
    if (card.row)
        card.pictures.insert(card.pictures.begin(), card.views.begin(), card.views.end());
    else if (card.pictures.empty())
        card.pictures.swap(card.marks); // without a picture below them, marks are pictures themselves
    return card;
}

static bool isHero(const Nodes& pictures) {
    return pictures.size() == 1 && (pictures[0]->get<Animation>() || figured(*pictures[0]));
}

void Flow::placeViews(Card& card) { // a single hero stands in the first landscape
    constexpr float edge = 8;
    for (Node* view : card.views) {
        float wide = card.width - 2 * edge, high = std::round(wide * viewShape), top = card.top - pad + edge;
        placePicture(*view, card.x + edge, top, wide, high);
        if (isHero(card.pictures)) {
            placePicture(*card.pictures[0], card.x + card.width / 2 - high * .43f, top, high * .86f, high * .96f);
            card.pictures[0]->depth = 1;
            card.pictures.clear();
        }
        card.top += high + 4;
    }
}

// Larger pictures: a single hero, several, or one with few words.
void Flow::placeGallery(Card& card) {
    const Nodes pictures = card.pictures;
    const size_t words = card.heads.size() + card.values.size() + card.paras.size() + card.bars.size();
    const bool single = isHero(pictures);
    if (pictures.empty() || (!single && pictures.size() <= 2 && words >= 2)) return;
    const int count = int(pictures.size()), each = balanced(count, 5);
    const float share = (card.width - 2 * pad + gap) / float(each) - gap;
    const float side = single ? hero : count == 1 ? loneThing : std::min(oneOfMany, share);
    const float step = side + gap;
    for (int i = 0; i < count; ++i) {
        int column = i % each, line = i / each, here = std::min(each, count - line * each);
        float left = card.x + (card.width - (float(here) * step - gap)) / 2;
        placePicture(*pictures[size_t(i)], left + float(column) * step, card.top + float(line) * step, side, side);
    }
    if (count == 1) adorn(std::exchange(card.marks, {}), card.x + (card.width - side) / 2, card.top, side, side);
    card.top += float(linesFor(count, each)) * step;
    card.pictures.clear();
}

constexpr float rankSide = 44, rankStep = rankSide + 8;

void Flow::Card::keepRoomForPortrait() {
    if (pictures.empty()) return;
    bool oneLine = values.empty() && buttons.empty() && paras.empty() && bars.empty();
    side = !row ? portrait : oneLine ? inSlimRow : others.empty() ? inRow : inRewardRow;
    left += side + 12;
    bool ranked = row && pictures.size() == 2 && pictures[0]->get<Label>();
    if (ranked && width > 400) {
        rank = pictures[0];
        pictures.erase(pictures.begin());
        left += rankStep;
    }
}

void Flow::placeButtonsAtEnd(Card& card) { // one or two buttons, or a mark
    if (card.buttons.size() <= 2 && (card.row || card.width > 400)) card.atEnd.swap(card.buttons);
    const bool tight = card.atEnd.size() > 1 || !card.others.empty(); // two buttons, or one beside rewards
    const float least = !card.row ? 84 : tight ? oneOfTwo : rowButton;
    bool onlyMark = card.atEnd.empty() && card.marks.size() == 1;
    if (card.row && (card.pictures.empty() || (onlyMark && card.pictures[0]->get<Label>()))) {
        card.atEnd.insert(card.atEnd.begin(), card.marks.begin(), card.marks.end());
        card.marks.clear();
    }
    for (size_t i = card.atEnd.size(); i-- > 0;) {
        Node& n = *card.atEnd[i];
        float wide = 28, high = 28; // size of a mark
        if (n.touchArea() && !n.get<Sprite>()) {
            wide = least;
            high = card.row ? rowButtonHigh : buttonHigh;
            placeButton(n, 160, high, font::usual); // to measure its text
            for (auto& c : n.children())
                if (c->get<Label>() && c->active()) wide = std::max(wide, c->laid.text.x + 28);
            placeButton(n, wide, high, font::usual);
        }
        card.right -= wide;
        put(n, card.right, card.top, wide, high);
        card.right -= gap;
    }
}

void Flow::placeStateAtEnd(Card& card) { // only if nothing else stands there
    auto state = std::ranges::find_if(card.values, [](Node* v) { return is(*v, States); });
    bool free = card.row && card.atEnd.empty() && card.width > 300;
    if (!free || state == card.values.end() || card.values.size() < 2) return;
    Vec2 need = fitName(**state, bold(font::usual, soft), card.width / 3);
    float wide = std::max(need.x, rowButton); // as wide as the button that other rows have there
    put(**state, card.right - wide, card.top, wide, need.y);
    card.right -= wide + gap;
    card.atEnd = {*state};
    card.values.erase(state);
}

void Flow::placeThingsAtEnd(Card& card) { // a few things, if there is room left for a name
    if (!card.row || card.others.size() != 1 || roleOf(*card.others[0]) != Role::Grid) return;
    constexpr float space = 12, name = 110; // space: keeps long amounts apart
    const bool oneWord = card.heads.size() + card.values.size() + card.paras.size() <= 1;
    const float side = oneWord && card.atEnd.empty() ? loneReward : rewardInRow;
    Node& grid = *card.others[0];
    Nodes things = visible(grid);
    float need = (side + space) * float(things.size()) - space, x = 0;
    bool slots = std::ranges::all_of(things, [](Node* t) { return isSlot(*t); });
    if (!slots || card.right - need <= card.left + name) return;
    for (Node* t : things) {
        put(*t, x, 0, side, placeSlot(*t, side));
        x += side + space;
    }
    card.right -= need;
    put(grid, card.right, card.top, need, finish(grid, need, side));
    card.right -= gap;
    card.atEnd.push_back(&grid);
    card.others.clear();
}

void Flow::putWord(Card& card, Node& word, float x, float width, float height) {
    put(word, x, card.low, width, height);
    card.words.push_back(&word);
}

// In a row, a short value stands beside the name as a tag. Without a name, the first value becomes the headline.
void Flow::placeName(Card& card) {
    const bool sumsUp = !card.row && !onPaper_ && card.heads.empty() && card.side > 0;
    if ((card.row || sumsUp) && card.heads.empty() && !card.values.empty()) {
        card.heads = {card.values[0]};
        card.values.erase(card.values.begin());
    }
    if (card.heads.empty()) return;
    constexpr float space = 10, inTag = 16;
    const float room = card.right - card.left;
    Node& name = *card.heads[0];
    Vec2 need = fitName(name, card.row ? rowName : sumsUp ? summary : heading, room);
    if (sumsUp) name.get<Label>()->letters = "gold";
    auto isShort = [&](Node* v) {
        return v->dress.hint != "text" && setType(*v, bold(font::usual, soft)).measure().x + inTag < widestTag;
    };
    auto tag = card.row && card.values.size() + card.paras.size() > 1 ? std::ranges::find_if(card.values, isShort)
                                                                      : card.values.end();
    float tagWide = tag == card.values.end() ? 0 : (*tag)->get<Label>()->measure().x + inTag;
    bool both = tagWide > 0 && need.x + space + tagWide <= room;
    putWord(card, name, card.left, both ? need.x : room, need.y);
    if (both) {
        Node& value = **tag;
        setLook(value, "tag");
        {
            Ground own(*this, false);
            fitLine(value, bold(font::usual, inkOf(value.dress.look)), tagWide);
        }
        putWord(card, value, card.left + need.x + space, tagWide, tagHigh);
        value.laid.corner.y += (need.y - tagHigh) / 2;
        card.values.erase(tag);
    }
    card.low += need.y + (card.row ? 0 : 4);
}

// Read from a text like "Open chests (4/10)" or "(4/10)".
struct Progress {
    std::string before, digits;
    float part = 0;
};

static double amountIn(std::string_view digits) { // reads numbers like 12万
    const size_t unit = digits.find("万");
    return toNumber<double>(digits.substr(0, unit)) * (unit == digits.npos ? 1 : 10000);
}

static std::optional<Progress> progressIn(std::string_view text) {
    size_t open = text.rfind('('), slash = text.find('/', open);
    if (!text.ends_with(')') || open == text.npos || slash == text.npos) return {};
    std::string digits(text.substr(open + 1, text.size() - open - 2)), before(text.substr(0, open));
    before.erase(before.find_last_not_of(' ') + 1);
    if (digits.find_first_not_of("0123456789/万") != digits.npos) return {};
    double done = amountIn(text.substr(open + 1, slash - open - 1)),
           all = amountIn(text.substr(slash + 1, text.size() - slash - 2));
    return Progress{before, digits, float(done / std::max(1., all))};
}

// Shows progress that a row's text tells as a bar below it.
bool Flow::placeProgress(Card& card, Node& text) {
    auto progress = card.row ? progressIn(text.get<Label>()->text()) : std::nullopt;
    if (!progress) return false;
    const float room = card.right - card.left;
    Label& label = setType(text, detail);
    const bool alone = progress->before.empty();
    label.cut = alone ? " " : progress->before;
    label.wraps = label.measure().x > room;
    constexpr float belowTitle = 3; // the digits are higher than the bar
    if (alone) card.low += belowTitle;
    float high = alone ? 0 : label.measure(label.wraps ? room : 0).y + 2;
    putWord(card, text, card.left, room, high);
    text.laid.text = {}; // another number needs another bar
    card.low += high;

    Node &around = *text.parent(), &groove = around.at("~way " + text.name),
         &told = addLabel(around, ("~told " + text.name).c_str(), progress->digits);
    setLook(groove, "meter");
    groove.need<Sprite>().fill(progress->part);
    putWord(card, groove, card.left, room, meterHigh);
    fitLine(told, bold(font::usual, {255, 255, 255}), room);
    told.get<Label>()->letters = "white";
    putWord(card, told, card.left, room, meterHigh);
    told.laid.corner.y -= 2; // digits are lower than a line
    told.depth = 1;
    card.low += meterHigh + 4;
    return true;
}

void Flow::placeWords(Card& card) { // from top to bottom: name, numbers with icons, bars, values, sentences
    float room = card.right - card.left;
    placeName(card);
    if (!card.purses.empty()) {
        card.low += placePurses(card.purses, card.left, card.low, room) + 6;
        for (auto& purse : card.purses)
            card.words.insert(card.words.end(), purse.begin(), purse.end());
    }
    for (Node* bar : card.bars) {
        setLook(*bar, onPaper_ ? "meter" : "bar");
        putWord(card, *bar, card.left, room, 22);
        card.low += 28;
    }
    for (Nodes* texts : {&card.values, &card.paras})
        std::erase_if(*texts, [&](Node* text) { return placeProgress(card, *text); });
    if (!card.values.empty()) {
        card.low += card.row ? placeInLines(card.values, card.left, card.low, room)
                             : placeInColumns(card.values, card.left, card.low, room) + 4;
        card.words.insert(card.words.end(), card.values.begin(), card.values.end());
    }
    for (Node* para : card.paras) {
        float portraitEnd = card.top + card.side;
        if (!card.row && card.side > 0 && card.low > portraitEnd - 14) { // below the portrait, words use the full width
            card.left = card.x + pad;
            room = card.width - 2 * pad;
            card.low = std::max(card.low, portraitEnd) + 4;
        }
        bool detail = card.row && !card.heads.empty();
        Vec2 need = wrapLines(*para, {font::usual, detail ? soft : cream}, room, card.row ? linesInRow : 0);
        putWord(card, *para, card.left, room, need.y);
        card.low += need.y + (card.row ? 0 : 4);
    }
}

void Flow::placePictures(Card& card) { // the portrait is as high as the words; other pictures are below them
    constexpr float step = furtherPicture + 6;
    for (size_t i = 1; i < card.pictures.size(); ++i)
        placePicture(*card.pictures[i], card.left + float(i - 1) * step, card.low + 2, furtherPicture, furtherPicture);
    if (card.pictures.size() > 1) card.low += step;

    float low = std::max(card.low, card.top + card.side);
    for (Node* n : card.atEnd)
        low = std::max(low, card.top + n->size.y);
    auto centred = [&](float high) { return card.top + (low - card.top - high) / 2; };
    if (card.row) {
        for (Node* word : card.words)
            word->laid.corner.y += (low - card.low) / 2;
        for (Node* n : card.atEnd)
            n->laid.corner.y = centred(n->size.y);
    }
    card.low = low;

    if (card.pictures.empty()) return;
    float left = card.x + (card.row ? rowLeft : pad), top = card.row ? centred(card.side) : card.top;
    if (card.rank) {
        placePicture(*card.rank, left, top + (card.side - rankSide) / 2, rankSide, rankSide);
        left += rankStep;
    }
    Node& portrait = *card.pictures[0];
    if (card.row && portrait.get<Sprite>() && roleOf(portrait) == Role::Icon) { // a picture without a frame
        constexpr float edge = 3;
        addPlate(*portrait.parent(), "stand", inHue("stand"), left, top, card.side, card.side, -1);
        placePicture(portrait, left + edge, top + edge, card.side - 2 * edge, card.side - 2 * edge);
    } else if (card.row && portrait.get<Label>() && card.words.empty()) { // "21-50" gets the room that it needs
        float need = setType(portrait, {emblemType(card.side), {255, 255, 255}, 0, Face::Title}).measure().x + 14;
        placePicture(portrait, left, top, std::max(card.side, need), card.side);
    } else {
        if (!card.row && !onPaper_) // a light behind it
            addPlate(*portrait.parent(), "seat", inHue("seat"), left - 14, top - 8, card.side + 28, card.side + 16, -1);
        placePicture(portrait, left, top, card.side, card.side);
    }
    adorn(card.marks, left, top, card.side, card.side);
}

float Flow::placeCard(Nodes all, float x, float y, float width, Where where) {
    Card card = sortedCard(std::move(all), where);
    const float edge = card.row ? rowPad : pad, inner = width - 2 * pad;
    card.x = x;
    card.width = width;
    card.left = x + (card.row ? rowLeft : pad);
    card.right = x + width - pad;
    card.top = y + edge;

    // Whatever stands around the words is placed first.
    if (!card.row) {
        placeViews(card);
        placeGallery(card);
    }
    card.keepRoomForPortrait();
    placeButtonsAtEnd(card);
    placeStateAtEnd(card);
    placeThingsAtEnd(card);

    card.low = card.top;
    placeWords(card);
    placePictures(card);

    // The rest uses the full width.
    float low = card.low;
    if (!card.others.empty())
        low += gap + placeStack(*card.others[0]->parent(), card.others, x + pad, low + gap, inner, asTallAsItLikes);
    if (!card.buttons.empty())
        low += gap + placeButtons(card.buttons, x + pad, low + gap, inner, buttonHigh, font::usual);
    return low + edge - y;
}

// Narrow things: picture, texts and buttons below each other.
float Flow::placeTile(Nodes all, float x, float y, float width) {
    Nodes marks = take(all, {Role::Back, Role::Effect, Role::Badge}),
          buttons = take(all, {Role::Button, Role::Tab, Role::Close, Role::Help}),
          others = take(all, {Role::List, Role::Grid, Role::Part, Role::Check, Role::Slider, Role::Input});
    const float top = y, side = std::min(width < 150 ? 68.f : 84.f, width - 24); // size of a picture
    y += 12;
    bool first = true;
    for (Node* n : all) {
        Role role = roleOf(*n);
        if (role == Role::View) {
            placePicture(*n, x + 8, y - 4, width - 16, side);
            y += side;
        } else if (role == Role::Icon || role == Role::Emblem) {
            float left = x + (width - side) / 2;
            placePicture(*n, left, y, side, side);
            if (std::exchange(first, false)) adorn(std::exchange(marks, {}), left, y, side, side);
            y += side + 4;
        } else if (role == Role::Bar) {
            setLook(*n, onPaper_ ? "meter" : "bar");
            put(*n, x + 10, y + 2, width - 20, 18);
            y += 24;
        } else if (n->get<Label>()) {
            Type type = role == Role::Head ? bold(width > 180 ? font::large : font::usual, cream) : below;
            float high = role == Role::Para ? wrapLines(*n, type, width - 16).y : fitName(*n, type, width - 12).y;
            put(*n, x + 6, y, width - 12, high);
            y += high;
        }
    }
    if (!others.empty()) y += 4 + placeStack(*others[0]->parent(), others, x + 8, y + 4, width - 16, asTallAsItLikes);
    for (Node* mark : marks)
        put(*mark, x + width - badge + 4, top - 4, badge, badge);
    for (Node* button : buttons) {
        put(*button, x + 10, y + 4, width - 20, tileButtonHigh);
        placeButton(*button, width - 20, tileButtonHigh, font::usual);
        y += tileButtonHigh + 6;
    }
    return y + 8 - top;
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

bool Flow::isSlot(const Node& node) {
    if (vacant(node) || node.dress.board.x > 0) return true;
    int pictures = 0, names = 0;
    for (Node* c : visible(node)) {
        Role role = roleOf(*c);
        bool onPicture = role == Role::Back || role == Role::Effect || role == Role::Badge ||
                         (role == Role::Text && is(*c, Counts | Levels));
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
                          : placeCard(all, 0, 0, width, OnPage);
        constexpr float crest = 140; // an ornament for a large empty area
        if (height > used + 200 && !onPaper_)
            addPlate(part, "crest", "crest", (width - crest) / 2, (used + height - crest) / 2, crest, crest);
        auto drawn = [](Node* c) { return c->dress.hint == "free"; }; // placed by code, which knows the size
        const bool tooLong = height > 0 && used > height && !std::ranges::all_of(all, drawn);
        if (tooLong || part.get<Scroll>()) makeScroll(part, used); // what scrolled before may have room now
        return height > 0 ? height : used;
    });
}
