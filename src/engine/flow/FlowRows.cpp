// A single row of a list: paper whose colour tells its state, with everything on one middle line, or somebody who
// speaks.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/paint/paint.h"
#include "engine/system/Numbers.h"
#include <optional>

using namespace theme;

// Backgrounds that show a state are not drawn: the colour of the row's paper shows it.
static bool saysByColour(const Node* c) { return roleOf(*c) == Role::Back && is(*c, Own | Lit); }

// The paper of a row shows its state: golden if something can be claimed or if it is the player's own, grey if it is
// over.
static std::string_view paperFor(const Nodes& all) {
    auto any = [&](auto what) { return std::ranges::any_of(all, what); };
    auto claims = [](Node* c) {
        return roleOf(*c) == Role::Button && c->touchArea()->reward && c->touchArea()->enabled;
    };
    if (any(claims) || any(saysByColour)) return "paperGold";
    auto past = [](Node* c) { return c->dress.hint == "past"; };
    return any(past) ? "paperGrey" : "paper";
}

float Flow::placeThing(Node& thing, float width) { // shown as a picture, a slot or a row
    if (!thing.laid.stale && thing.laid.room == Vec2{width, 0}) return thing.laid.height;
    if (thing.visual()) {
        placePicture(thing, 0, 0, width, width);
        return width;
    }
    if (isSlot(thing)) return placeSlot(thing, width);
    return layOutOnce(thing, width, asTallAsItLikes, [&] {
        Nodes all = visible(thing), rims = take(all, {Role::Rim});
        if (float high = placeSpeech(thing, all, width); high > 0) return high;
        std::string_view paper = paperFor(all);
        std::erase_if(all, saysByColour);
        setLook(thing, wantsDark(thing) ? "card" : paper);
        Ground ground(*this, isPaper(thing.dress.look));
        float high = placeRow(all, width);
        if (auto* toggle = thing.get<Toggle>(); toggle && toggle->on()) rims.push_back(&thing.at("~chosen"));
        for (Node* rim : rims)
            placeRim(*rim, 0, 0, width, high);
        return high;
    });
}

// Somebody who speaks: figure, name and speech balloon. The player's own words are on the right.
float Flow::placeSpeech(Node& row, Nodes all, float width) {
    constexpr float nameHigh = 30, padX = 18, padY = 11, least = 40, mark = 26, besides = speaker + 10, inTag = 10;
    Nodes tells = take(all, saysByColour), who = take(all, {Role::Icon}), says = take(all, {Role::Para}),
          name = take(all, {Role::Head}), marks = take(all, {Role::Badge}), tags = take(all, {Role::Text});
    bool speech = who.size() == 1 && says.size() == 1 && name.size() == 1 && all.empty() && width >= 400;
    if (!speech || !(figured(*who[0]) || who[0]->get<Animation>())) return 0;
    const bool own = std::ranges::any_of(tells, [](Node* t) { return !is(*t, Lit); }), news = !own && !tells.empty();
    setLook(row, "");
    auto place = [&](Node& node, float x, float y, float wide, float high) { // mirrored for the player's own words
        put(node, own ? width - x - wide : x, y, wide, high);
    };

    float x = besides;
    for (Node* m : marks) {
        place(*m, x, 0, mark, mark);
        x += mark + 4;
    }
    float tagged = 0; // a title of the speaker stands beside the name
    for (Node* tag : tags) {
        setLook(*tag, "tag");
        tagged += fitLine(*tag, bold(font::usual, inkOf(tag->dress.look)), widestTag).x + 2 * inTag;
    }
    Vec2 called = fitLine(*name[0], {font::usual, cream, own ? 1 : -1, Face::Bold}, width - x - tagged - 20);
    place(*name[0], x, 0, called.x + 2, mark);
    x += called.x + 10;
    for (Node* tag : tags) {
        float wide = tag->laid.text.x + 2 * inTag;
        place(*tag, x, 0, wide, tagHigh);
        x += wide + 4;
    }

    Vec2 need;
    {
        Ground paper(*this, true);
        need = wrapLines(*says[0], letter, width - besides - 40, linesSaid);
    }
    const float wide = std::max(need.x, least) + 2 * padX, high = need.y + 2 * padY;
    Node& balloon = addPlate(row, "balloon", news ? "balloonGold" : own ? "balloonOwn" : "balloon", 0, 0, 0, 0, -1);
    place(balloon, besides, nameHigh, wide, high);
    place(*says[0], besides + padX, nameHigh + padY, wide - 2 * padX, need.y);

    place(addPlate(row, "seat", inHue("seat"), 0, 0, 0, 0, -2), -4, speaker - 30, speaker + 8, 30);
    placePicture(*who[0], own ? width - speaker : 0, 0, speaker, speaker);
    return std::max(nameHigh + high, speaker + 4);
}

// --- on the paper ---

// From left to right: a rank, the portrait, words below each other, and at the end buttons, a state or rewards. All are
// centred on the same line. What finds no place there follows below in the full width.
struct Flow::Row : Contents {
    float width = 0;
    float left = rowLeft, right = 0; // the room for words, which shrinks while the row is filled
    float low = rowPad;              // where the words placed so far end
    float side = 0;                  // width and height of the portrait
    Node* rank = nullptr;            // a number before the portrait
    Nodes words = {}, atEnd = {};    // those that were placed there

    void keepRoomForPortrait();
};

constexpr float rankSide = 44, rankStep = rankSide + 8;

void Flow::Row::keepRoomForPortrait() {
    if (pictures.empty()) return;
    const bool oneLine = values.empty() && buttons.empty() && paras.empty() && bars.empty();
    side = oneLine ? inSlimRow : others.empty() ? inRow : inRewardRow;
    left += side + 12;
    if (pictures.size() == 2 && pictures[0]->get<Label>() && width > 400) {
        rank = pictures[0];
        pictures.erase(pictures.begin());
        left += rankStep;
    }
}

void Flow::placeButtonsAtEnd(Row& row) { // one or two buttons, or a mark
    if (row.buttons.size() <= 2) row.atEnd.swap(row.buttons);
    const bool tight = row.atEnd.size() > 1 || !row.others.empty(); // two buttons, or one beside rewards
    const bool onlyMark = row.atEnd.empty() && row.marks.size() == 1;
    if (row.pictures.empty() || (onlyMark && row.pictures[0]->get<Label>())) {
        row.atEnd.insert(row.atEnd.begin(), row.marks.begin(), row.marks.end());
        row.marks.clear();
    }
    row.right = placeFromRight(row.atEnd, row.right, rowPad, tight ? oneOfTwo : rowButton, rowButtonHigh);
}

void Flow::placeStateAtEnd(Row& row) { // only if nothing else stands there
    auto state = std::ranges::find_if(row.values, [](Node* v) { return is(*v, States); });
    const bool free = row.atEnd.empty() && row.width > 300;
    if (!free || state == row.values.end() || row.values.size() < 2) return;
    const Vec2 need = fitName(**state, bold(font::usual, soft), row.width / 3);
    const float wide = std::max(need.x, rowButton); // as wide as the button that other rows have there
    put(**state, row.right - wide, rowPad, wide, need.y);
    row.right -= wide + gap;
    row.atEnd = {*state};
    row.values.erase(state);
}

void Flow::placeThingsAtEnd(Row& row) { // a few things, if there is room left for a name
    if (row.others.size() != 1 || roleOf(*row.others[0]) != Role::Grid) return;
    constexpr float space = 12, name = 110; // space: keeps long amounts apart
    const bool oneWord = row.heads.size() + row.values.size() + row.paras.size() <= 1;
    const float side = oneWord && row.atEnd.empty() ? loneReward : rewardInRow;
    Node& grid = *row.others[0];
    Nodes things = visible(grid);
    float need = (side + space) * float(things.size()) - space, x = 0;
    bool slots = std::ranges::all_of(things, [](Node* t) { return isSlot(*t); });
    if (!slots || row.right - need <= row.left + name) return;
    for (Node* t : things) {
        put(*t, x, 0, side, placeSlot(*t, side));
        x += side + space;
    }
    row.right -= need;
    put(grid, row.right, rowPad, need, finish(grid, need, side));
    row.right -= gap;
    row.atEnd.push_back(&grid);
    row.others.clear();
}

void Flow::putWord(Row& row, Node& word, float x, float width, float height) {
    put(word, x, row.low, width, height);
    row.words.push_back(&word);
}

// Without a name, the first value takes its place. A short value stands beside it as a tag.
void Flow::placeName(Row& row) {
    if (row.heads.empty() && !row.values.empty()) {
        row.heads = {row.values[0]};
        row.values.erase(row.values.begin());
    }
    if (row.heads.empty()) return;
    constexpr float space = 10, inTag = 16;
    const float room = row.right - row.left;
    const Vec2 need = fitName(*row.heads[0], rowName, room);
    auto isShort = [&](Node* v) {
        return v->dress.hint != "text" && setType(*v, bold(font::usual, soft)).measure().x + inTag < widestTag;
    };
    auto tag = row.values.size() + row.paras.size() > 1 ? std::ranges::find_if(row.values, isShort) : row.values.end();
    const float tagWide = tag == row.values.end() ? 0 : (*tag)->get<Label>()->measure().x + inTag;
    const bool both = tagWide > 0 && need.x + space + tagWide <= room;
    putWord(row, *row.heads[0], row.left, both ? need.x : room, need.y);
    if (both) {
        Node& value = **tag;
        setLook(value, "tag");
        {
            Ground own(*this, false);
            fitLine(value, bold(font::usual, inkOf(value.dress.look)), tagWide);
        }
        putWord(row, value, row.left + need.x + space, tagWide, tagHigh);
        value.laid.corner.y += (need.y - tagHigh) / 2;
        row.values.erase(tag);
    }
    row.low += need.y;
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

// Shows progress that a text tells as a bar below it. Returns false if it tells none.
bool Flow::placeProgress(Row& row, Node& text) {
    const auto progress = progressIn(text.get<Label>()->text());
    if (!progress) return false;
    const float room = row.right - row.left;
    Label& label = setType(text, detail);
    const bool alone = progress->before.empty();
    label.cut = alone ? " " : progress->before;
    label.wraps = label.measure().x > room;
    constexpr float belowTitle = 3; // the digits are higher than the bar
    if (alone) row.low += belowTitle;
    float high = alone ? 0 : label.measure(label.wraps ? room : 0).y + 2;
    putWord(row, text, row.left, room, high);
    text.laid.text = {}; // another number needs another bar
    row.low += high;

    Node &around = *text.parent(), &groove = around.at("~way " + text.name),
         &told = addLabel(around, ("~told " + text.name).c_str(), progress->digits);
    setLook(groove, "meter");
    groove.need<Sprite>().fill(progress->part);
    putWord(row, groove, row.left, room, meterHigh);
    fitLine(told, bold(font::usual, {255, 255, 255}), room);
    told.get<Label>()->letters = "white";
    putWord(row, told, row.left, room, meterHigh);
    told.laid.corner.y -= 2; // digits are lower than a line
    told.depth = 1;
    row.low += meterHigh + 4;
    return true;
}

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

void Flow::placeWords(Row& row) { // from top to bottom: name, numbers with icons, bars, values, sentences
    placeName(row);
    const float room = row.right - row.left;
    auto keep = [&](const Nodes& placed) { row.words.insert(row.words.end(), placed.begin(), placed.end()); };
    if (!row.purses.empty()) row.low += placePurses(row.purses, row.left, row.low, room) + 6;
    std::ranges::for_each(row.purses, keep);
    row.low += placeBars(row.bars, row.left, row.low, room);
    keep(row.bars);
    for (Nodes* texts : {&row.values, &row.paras})
        std::erase_if(*texts, [&](Node* text) { return placeProgress(row, *text); });
    row.low += placeInLines(row.values, row.left, row.low, room);
    keep(row.values);
    for (Node* para : row.paras) {
        const float high = wrapLines(*para, {font::usual, row.heads.empty() ? cream : soft}, room, linesInRow).y;
        putWord(row, *para, row.left, room, high);
        row.low += high;
    }
}

float Flow::placeRow(Nodes all, float width) {
    Row row{contentsOf(std::move(all))};
    row.pictures.insert(row.pictures.begin(), row.views.begin(), row.views.end());
    row.width = width;
    row.right = width - pad;

    // Both ends come first: words get the room that is left between them.
    row.keepRoomForPortrait();
    placeButtonsAtEnd(row);
    placeStateAtEnd(row);
    placeThingsAtEnd(row);
    placeWords(row);
    row.low += placeSmallPictures(row.pictures, row.left, row.low);

    // The highest of them tells where the middle is.
    float low = std::max(row.low, rowPad + row.side);
    for (Node* n : row.atEnd)
        low = std::max(low, rowPad + n->size.y);
    auto centred = [&](float high) { return rowPad + (low - rowPad - high) / 2; };
    for (Node* word : row.words)
        word->laid.corner.y += (low - row.low) / 2;
    for (Node* n : row.atEnd)
        n->laid.corner.y = centred(n->size.y);
    placePortrait(row, centred(row.side));
    return placeBelow(row, 0, low, width) + rowPad;
}

void Flow::placePortrait(Row& row, float top) {
    if (row.pictures.empty()) return;
    float left = rowLeft;
    if (row.rank) {
        placePicture(*row.rank, left, top + (row.side - rankSide) / 2, rankSide, rankSide);
        left += rankStep;
    }
    Node& portrait = *row.pictures[0];
    if (portrait.get<Sprite>() && roleOf(portrait) == Role::Icon) { // a picture without a frame
        constexpr float edge = 3;
        addPlate(*portrait.parent(), "stand", inHue("stand"), left, top, row.side, row.side, -1);
        placePicture(portrait, left + edge, top + edge, row.side - 2 * edge, row.side - 2 * edge);
    } else if (portrait.get<Label>() && row.words.empty()) { // "21-50" gets the room that it needs
        float need = setType(portrait, emblem(row.side)).measure().x + 14;
        placePicture(portrait, left, top, std::max(row.side, need), row.side);
    } else {
        placePicture(portrait, left, top, row.side, row.side);
    }
    adorn(row.marks, left, top, row.side, row.side);
}
