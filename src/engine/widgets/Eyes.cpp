#include "engine/widgets/Eyes.h"
#include "engine/Process.h"
#include "engine/flow/FlowRoles.h"
#include "engine/widgets/Touches.h"
#include <algorithm>

static bool isButton(const Node& n) { return n.live() && n.get<Button>(); }

static Node* rowAround(const Touch& touch) {
    Node* n = &touch.node();
    while (n && !n->record)
        n = Touches::above(*n);
    return n && !n->page ? n : nullptr;
}

// A tap on a row with a single button presses that one.
static const Node& deedOf(const Touch& touch) {
    const Node &n = touch.node(), *only = nullptr;
    if (!n.record) return n;
    for (auto& c : n.children())
        if (isButton(*c)) {
            if (only) return n;
            only = c.get();
        }
    return only ? *only : n;
}

// True if the button beside it would agree.
static bool refuses(const Node& button) {
    auto agrees = [](auto& other) { return isButton(*other) && is(*other, Agrees); };
    return !is(button, Agrees) && std::ranges::any_of(button.parent()->children(), agrees);
}

bool Eyes::allowsHaste(const Touch& touch) {
    constexpr std::array sides{"left", "Left", "right", "Right"};
    auto named = [&](const char* side) { return touch.node().name.find(side) != std::string::npos; };
    return touch.often || std::ranges::any_of(sides, named);
}

Eyes::Thing Eyes::look() const {
    auto& touches = process_.touches();
    Touch *met = touches.under(last_.at), *touch = Touches::tapped(met);
    // not a bar that lies above and lets taps through
    Thing thing{.page = met ? &Touches::pageOf(met->node()) : touches.pageUnder(last_.at)};
    if (!touch) return thing;
    thing.at = touch->node().onCanvas();
    for (const Node* n = &touch->node(); n; n = Touches::above(*n))
        thing.names = thing.names * 31 + std::hash<std::string>()(n->name);
    return thing;
}

static bool stays(Vec2 before, Vec2 now) { return (now - before).length() <= Touches::slack; }

void Eyes::frame() {
    constexpr double patience = 10, arrival = 1.5; // for what a tap has caused; until that has moved to its place
    const auto opened = std::exchange(opened_, {});
    const double now = process_.real();
    if (now > last_.when + patience) return void(list_ = {});
    const Thing thing = look(), &before = last_.meets;
    const bool anew = std::ranges::find(opened, thing.page) != opened.end();
    const bool came = anew || thing.page != before.page || thing.names != before.names;
    if (came) {
        last_.came = now;
        last_.opened = anew || (last_.opened && thing.page == before.page);
    }
    if (came || (now < last_.came + arrival && !stays(before.at, thing.at))) { // what swings there is no news
        last_.meets = thing;
        last_.since = now;
    }
    watchRows();
}

void Eyes::watchRows() {
    if (list_.around && !list_.around->live()) list_ = {}; // a list that comes back is read anew
    if (!list_.around) return;
    const auto before = std::exchange(list_.rows, {});
    for (auto& row : list_.around->children()) {
        if (!row->live() || !row->record) continue;
        Seat seat{row->onCanvas(), process_.real()};
        auto old = before.find(row->record);
        list_.rows[row->record] = old != before.end() && stays(old->second.at, seat.at) ? old->second : seat;
    }
}

Eyes::Verdict Eyes::judge(const Touch* touch, Vec2 at) {
    constexpr float close = 44;    // taps as near as that to each other are at the same place
    constexpr double blindly = .7; // seconds; whoever taps on as quickly as that doesn't look
    const double now = process_.real();
    const Tap last = (at - last_.at).length() <= close ? last_ : Tap();
    last_ = last;
    last_.at = at;
    last_.when = now;
    last_.meets = look();
    if (!touch) return Meant;

    Node* row = rowAround(*touch);
    if (row && row->parent() == list_.around.get()) {
        const Node& button = deedOf(*touch);
        const bool same = button.name == list_.deed, stayed = (at - list_.finger).length() <= close;
        const bool free = same && (touch->often || is(button, Claims));
        if (free && stayed && touch->enabled && row->record != list_.record) return Meant;
        // Who came here in the meantime was probably not meant, but the row that stood here before.
        double& since = list_.rows.try_emplace(row->record, Seat{{}, now}).first->second.since;
        const bool goesOn = free || (same && stayed && !refuses(button));
        if (!goesOn && now < since + toRead) {
            if (!same && stayed && now < last.when + blindly) since = now; // as long as the finger taps on there
            process_.tween(*row, Motion::Flash, .5f, 0, .4f).inRealTime(); // look, it's a new one
            return Unseen;
        }
    }
    const bool quick = allowsHaste(*touch);
    if (by == touch && quick) return Meant;
    const Vec2 size = touch->node().size;
    const bool whole = size.x >= Process::canvas.x && size.y >= Process::canvas.y; // it says "tap to go on"
    const bool leaves = !last.opened && natureOf(touch->node()) == Role::Close;    // window after window
    const bool hammers = last.ignored && last.opened; // and would close what has just been won
    if (!leaves && now < last.since + (whole && hammers ? toRead : toSee)) return Unseen;
    if (whole || quick) return now < last.heard + pause ? TooSoon : Meant;
    // Who was ignored taps on without looking, for a second.
    const bool blind = last.ignored && now < std::max(last.since, last.heard) + 2 * toSee;
    return now < last.when + (blind ? toSee : pause) ? TooSoon : Meant;
}

void Eyes::takes(const Touch& touch, Vec2 at) {
    last_.heard = process_.real();
    if (dynamic_cast<const Scroll*>(&touch)) return; // nothing is there any more
    Node* row = rowAround(touch);
    const Node& button = deedOf(touch);
    const bool answers = !row && list_.around && &Touches::pageOf(*list_.around) != &Touches::pageOf(touch.node());
    if (answers) return;                                 // a question about the row
    if (!row || &button == row) return void(list_ = {}); // it turned a page, chose a row, or opened others
    if (list_.around != row->parent()) {
        list_ = {.around = row->parent()};
        for (auto& one : row->parent()->children()) // all of them have been seen
            if (one->live() && one->record) list_.rows[one->record] = {one->onCanvas()};
    }
    list_.record = row->record;
    list_.deed = button.name;
    list_.finger = at;
}

void Eyes::tapped(bool ignored) {
    last_.when = process_.real();
    last_.ignored = ignored;
}

void Eyes::turnAway() {
    last_ = {};
    list_ = {};
}

void Eyes::rest() {
    turnAway();
    news_.clear();
    by = {};
}

// --- what others know ---

void Eyes::renewed(const Node& what, double seconds) {
    std::erase_if(news_, [&](auto& one) { return !one.first || one.second < process_.real(); });
    news_.emplace_back(&what, process_.real() + seconds);
}

bool Eyes::isNew(const Touch& touch) const {
    auto isAbout = [&](auto& one) {
        const Node* n = last_.when < one.second ? &touch.node() : nullptr;
        while (n && one.first != n)
            n = Touches::above(*n);
        return n;
    };
    return std::ranges::any_of(news_, isAbout);
}

void Eyes::expects(const Node& page) {
    if (last_.meets.page == &page) last_.since = std::max(last_.since, last_.when + toRead - toSee);
}
