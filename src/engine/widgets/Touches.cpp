#include "engine/widgets/Touches.h"
#include "engine/Process.h"
#include "engine/flow/FlowRoles.h"
#include "engine/flow/Layouts.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Pane.h"
#include <algorithm>

// A page that the flow lays out covers the whole canvas, although only its sheet is visible. Other nodes cover if they
// have a look or a picture that fills the canvas.
bool Touches::covers(const Node& n) {
    if (n.dress.look.starts_with("speech")) return false; // a balloon comes and goes over those who stand beside
    if (!n.dress.look.empty()) return true;
    if (n.size.x < Process::canvas.x || n.size.y < Process::canvas.y) return false;
    auto* picture = dynamic_cast<Sprite*>(n.visual());
    return (n.page && n.dress.hint != "free") || (picture && !picture->name().empty());
}

static Node* above(const Node& n) { return n.page ? nullptr : n.parent(); } // the node around it on its page
static size_t recordAround(const Touch& t) { // the rows around it, as rows may contain rows
    size_t all = 0;
    for (const Node* n = &t.node(); n; n = n->page ? nullptr : n->parent())
        if (n->record) all = all * 31 + n->record;
    return all;
}
static Node& pageOf(Node& n) {
    Node* up = above(n);
    return up ? pageOf(*up) : n;
}

// Announcements and the like don't stop a finger.
static bool passesBy(const Node& n) {
    if (!n.live()) return true;
    const bool whole = n.size.x >= Process::canvas.x && n.size.y >= Process::canvas.y;
    return !n.touchArea() && !(whole && Touches::covers(n)) &&
           std::ranges::all_of(n.children(), [](auto& c) { return c->page || passesBy(*c); });
}

// The topmost node at a place for which "wanted" is true. If another node covers the place, the nearest wanted node
// around that one.
template <class Wanted> static Node* hit(Process& process, Vec2 at, Wanted wanted, const Node* but = nullptr) {
    process.arrange();
    int layerNow = 0;
    auto look = [&](auto& self, Node& n, Vec2 p, int layer) -> Node* { // p: the place relative to the centre of n
        if (n.layer) layer = n.layer;
        if (!n.live() || n.scale.x == 0 || n.scale.y == 0 || n.press == 0 || n.alpha <= 0) return nullptr;
        p = p.turned(-n.turn);
        p = {p.x / n.scale.x, p.y / n.scale.y}; // whole: a button that sinks doesn't leave the finger at its edge
        bool in = std::abs(p.x) <= n.size.x / 2 && std::abs(p.y) <= n.size.y / 2;
        if (n.clip && !in) return nullptr;
        std::vector<Node*> order;
        for (auto& c : n.children())
            if (!c->page) order.push_back(c.get());
        std::ranges::stable_sort(order, {}, &Node::depth);
        for (auto c = order.rbegin(); c != order.rend(); ++c)
            if (Node* found = self(self, **c, p - (*c)->rest() - (*c)->shift, layer)) return found;
        return in && layer == layerNow && (wanted(n) || Touches::covers(n)) ? &n : nullptr;
    };
    std::vector<Node*> all = process.pages();
    all.insert(all.begin(), &process.root());
    for (auto p = all.rbegin(); p != all.rend(); ++p) { // the highest page first
        if (*p == but || passesBy(**p)) continue;
        for (layerNow = 2; layerNow >= -1; --layerNow) {
            if (Node* found = look(look, **p, at - (*p)->rest() - (*p)->shift, 0)) {
                while (found && !wanted(*found))
                    found = above(*found);
                return found;
            }
        }
    }
    return nullptr;
}

template <class T, class Method, class... A> static void tell(T& t, Method method, A... about) {
    Process& process = t.process();
    const bool before = process.touches().tapping(true);
    try {
        (t.*method)(about...);
    } catch (...) {
        process.failed(classOf(t));
    }
    process.touches().tapping(before);
}

// A tap on a sign counts for its own button, even where a neighbour's picture covers it.
static Touch* bySign(Touch* met, Vec2 at) {
    Node* around = dynamic_cast<Button*>(met) && !met->node().page ? met->node().parent() : nullptr;
    if (!around) return met;
    const Vec2 p = around->fromCanvas(at);
    auto signs = [&](const Node& button) {
        const Node* sign = button.find("~txt");
        if (!sign || sign->dress.look != "sign") return false;
        const Vec2 away = p - button.rest() - sign->rest();
        return std::abs(away.x) <= sign->size.x / 2 && std::abs(away.y) <= sign->size.y / 2;
    };
    if (signs(met->node())) return met;
    for (auto& c : around->children())
        if (auto* button = c->live() ? c->get<Button>() : nullptr; button && signs(*c)) return button;
    return met;
}

Touch* Touches::under(Vec2 at, const Node* but) const {
    Node* n = hit(process_, at, [](Node& n) { return n.touchArea(); }, but);
    return n ? bySign(n->touchArea(), at) : nullptr;
}

Node* Touches::pageUnder(Vec2 at) const {
    return hit(process_, at, [](Node& n) { return n.page; });
}

// A tap beside a window counts for its closing button. Null if it has none, or if there is too little room beside it.
Touch* Touches::exitBeside(Vec2 at) const {
    constexpr float finger = 44;
    Node* page = pageUnder(at);
    if (!page) return nullptr;
    const Node* shade = page->find("~shade"); // the page has a layout of its own
    const bool window = page->dress.look == "shade" || (shade && shade->dress.look == "shade");
    Node* sheet = window ? page->find("~sheet") : nullptr;
    if (!sheet) return nullptr;
    at = page->fromCanvas(at);
    auto holds = [&](const Node& n, float around) {
        Vec2 d = at - n.rest(), half = n.size * .5f + Vec2{around, around};
        return std::abs(d.x) <= half.x && std::abs(d.y) <= half.y;
    };
    Vec2 away = at - sheet->rest(), room = process_.canvasSize() * .5f, half = sheet->size * .5f;
    auto free = [&](float away, float middle, float half, float room) { // there is enough room on that side
        return std::abs(away) > half && room - half - (away > 0 ? middle : -middle) >= finger;
    };
    if (holds(*sheet, reach) ||
        !(free(away.x, sheet->rest().x, half.x, room.x) || free(away.y, sheet->rest().y, half.y, room.y)))
        return nullptr;
    for (auto& c : page->children()) // something may stick out of the sheet
        if (c->live() && !c->page && c->size.x < Process::canvas.x && holds(*c, 0)) return nullptr;
    return exitOf(*page);
}

Button* Touches::exitOf(const Node& page) {
    Button* exit = nullptr;
    for (auto& c : page.children())
        if (auto* b = c->get<Button>(); b && c->live() && b->enabled && natureOf(*c) == Role::Close) exit = b;
    return exit;
}

Touch* Touches::meant(Vec2 at) const {
    Touch* met = under(at);
    if (met && !dynamic_cast<Scroll*>(met)) return met;
    const Vec2 room = process_.canvasSize() * .5f;
    for (float far : {reach / 2, reach}) {
        for (int way = 0; way < 8; ++way) {
            const Vec2 place = at + Vec2{far, 0}.turned(float(way) * 45);
            if (std::abs(place.x) > room.x || std::abs(place.y) > room.y) continue; // no window covers what lies there
            Touch* near = under(place);
            if (near && near->enabled && near->sinks() && near->taps() && !near->calm) return near;
        }
    }
    Touch* exit = exitBeside(at);
    return exit ? exit : met;
}

void Touches::read(const Node* thing, const std::string& text) {
    if (!std::exchange(reads_, thing) && !thing) return;
    read_ = thing;
    unfold(thing, text);
}

// What lies open to the eye is read also where another area takes the tap, such as one that closes the window. A button
// that can be seen isn't taken for what lies around it.
void Touches::readUnder() {
    auto says = [](const Node& n) -> std::string {
        if (auto* touch = n.touchArea(); touch && touch->tells) return touch->tells();
        auto* label = n.get<Label>();
        return label && label->abridged() ? label->text() : "";
    };
    Node* n = hit(process_, finger_, [&](Node& n) { return (n.touchArea() && covers(n)) || !says(n).empty(); });
    if (std::string text = n ? says(*n) : ""; !text.empty()) read(n, text);
}

static bool isHeldForItself(Touch* touch) {
    auto* button = dynamic_cast<Button*>(touch);
    return button && (button->onHold || button->onLong);
}

Touch* Touches::tapped(Touch* met) {
    for (Node* n = met ? &met->node() : nullptr; n; n = above(*n))
        if (Touch* t = n->touchArea(); t && (!t->enabled || t->taps())) return t;
    return nullptr;
}

Node* Touches::dropUnder(Vec2 at) const {
    return hit(process_, at, [](Node& n) { return n.get<Drop>(); });
}

void Touches::hold(Touch* t, bool pressed) {
    held_ = t && t->enabled ? t : nullptr;
    if (!held_ || !pressed) return;
    Node& n = t->node();
    if (t->sinks()) process_.tweenTo(n, Motion::Press, .95f, .06f).inRealTime();
    tell(*t, &Touch::onPress, n.fromCanvas(finger_));
}

// Cells of a list or grid grow a little when they are tapped.
static bool isCell(const Node& n) {
    const Node* around = n.page ? nullptr : n.parent();
    return around && (around->get<Grid>() || dynamic_cast<List*>(around->touchArea()));
}

void Touches::letGo() {
    record_ = 0;
    Ref<Touch> t = std::exchange(held_, {});
    if (!t) return;
    Node& n = t->node();
    if (t->sinks()) process_.tweenTo(n, Motion::Press, 1.f, .12f).with(moved_ ? Ease::Out : Ease::OutBack).inRealTime();
    tell(*t, &Touch::onRelease, n.fromCanvas(finger_));
}

void Touches::ignore(Vec2 at) {
    letGo();
    met_ = {};
    finger_ = start_ = at;
    moved_ = stayed_ = heard_ = false;
}

void Touches::answered() { answered_ = process_.real(); }

static bool stops(Touch* gliding) {
    if (auto* list = dynamic_cast<Scroll*>(gliding)) return list->halt();
    auto* land = dynamic_cast<Pane*>(gliding);
    return land && land->halt();
}

void Touches::press(Vec2 at) {
    letGo(); // of another finger
    wasRead_ = read_;
    read(nullptr);
    finger_ = start_ = at;
    since_ = process_.real();
    moved_ = stayed_ = false;
    pressed_ = true;
    Touch *met = meant(at), *hearer = tapped(met);
    heard_ = hears(hearer, at);
    if (heard_) last_.heard = hearer ? hearer->node().name : "";
    for (Node* n = heard_ && met ? &met->node() : nullptr; n; n = above(*n)) // whoever stops a glide does nothing else
        if (stops(n->touchArea())) met = n->touchArea();
    if (focus_.get() != met) focus(nullptr);
    met_ = met;
    if (!heard_) return; // it can still be dragged
    hold(met, true);
    if (std::string text = met && met->tells ? met->tells() : ""; !text.empty()) read(&met->node(), text);
    record_ = held_ ? recordAround(*held_) : 0;
    if (record_) name_ = held_->node().name;
}

// First an area that wants this direction, then one that takes any.
Touch* Touches::taker(Vec2 way) const {
    for (Vec2 wanted : {way, Vec2{}})
        for (Node* n = met_ ? &met_->node() : nullptr; n; n = above(*n))
            if (Touch* t = n->touchArea(); t && t->enabled && t->drags(wanted)) return t;
    return nullptr;
}

void Touches::drag(Vec2 to) {
    Vec2 step = to - finger_;
    if (!moved_) {
        if ((to - start_).length() <= slack) return;
        moved_ = true;
        last_ = {};
        read(nullptr);
        step = to - start_;
        Touch* t = taker(step);
        if (t != held_.get()) {
            letGo();
            hold(t, false);
        }
    }
    finger_ = to;
    if (!held_ || !held_->enabled) return;
    Node& n = held_->node();
    Vec2 in = n.fromCanvas(to);
    tell(*held_, &Touch::onDrag, in, in - n.fromCanvas(to - step));
}

// The sound depends on the look of the button.
void Touches::sound(const Touch& t) const {
    static constexpr std::pair<std::string_view, std::string_view> tones[] = {{"primary", "golden"}, {"close", "close"},
        {"tab", "tab"}, {"off", "off"}};
    auto looksSo = [&](auto& tone) { return t.node().dress.look.starts_with(tone.first); };
    auto tone = std::ranges::find_if(tones, looksSo);
    if (!t.sound.empty()) process_.sound().effect(t.sound, tone == std::end(tones) ? "" : tone->second);
}

void Touches::count(const Ref<Touch>& tapped) {
    cause = tapped;
    for (Node* n = tapped ? tapped->node().parent() : nullptr; n; n = n->page ? nullptr : n->parent())
        if (auto* list = dynamic_cast<List*>(n->touchArea())) list->used = true;
}

// --- what was meant ---

// Such as an arrow that turns pages, for a finger that stays there.
static bool isMadeForQuickTaps(const Touch& t) { return t.often || is(t.node(), Turns); }

// Rewards in a list are taken one after another, wherever they have moved.
static bool isReward(const Touch& t) { return t.reward && recordAround(t); }

std::string Touches::nameAt(Vec2 at) const {
    const Touch* touch = tapped(under(at));
    if (!touch) return "";
    const bool closes = natureOf(touch->node()) == Role::Close; // whatever it is called
    return closes ? "close" : touch->node().name;
}

// Whether the player can have meant what the finger has met. Called once for each press.
bool Touches::hears(const Touch* met, Vec2 at) {
    constexpr float near = 44; // taps as near as that to each other are at the same place
    const double now = process_.real();
    const bool soon = now < last_.when + haste; // after a tap at any place
    if ((at - last_.at).length() > near) last_ = {};
    const bool tapsOn = last_.when > never;
    // Only a finger that was there already taps on: it hasn't set out for what another thing has left behind.
    const bool quick =
        met && (isReward(*met) || (tapsOn && met->node().name == last_.heard && isMadeForQuickTaps(*met)));
    // The last tap wasn't heard only because a question had just closed, and not at its button.
    const bool missed = last_.came == never && last_.when >= answered_ && last_.when < answered_ + haste;
    const bool hurries = !quick && !missed && now < last_.when + haste, rested = now >= last_.when + toSee;
    double came = quick ? never : last_.came, opened = never;
    for (const Node* n = met ? &met->node() : nullptr; n; n = above(*n)) {
        if (n->page) opened = n->since;
        if (n->page ? tapsOn : !quick) came = std::max(came, n->since);
    }

    last_.at = at;
    last_.when = now;
    last_.meets = nameAt(at);
    if (std::exchange(excused_, false)) return true;
    if (now < answered_ + haste) return false;
    const bool calm = met && met->calm;
    if (calm && soon && now < opened + toAgree) return false;
    if (!hurries) return now >= came + (calm && !rested ? toAgree : toSee);
    return !calm && now >= std::max(came, tappedAt_) + rate;
}

// Notices what comes to the place of the last tap.
void Touches::watch() {
    constexpr double patience = 10; // for what a tap has caused
    if (process_.real() > last_.when + patience) last_ = {};
    if (last_.when == never) return;
    if (std::string meets = nameAt(last_.at); meets != last_.meets) {
        last_.meets = std::move(meets);
        last_.came = process_.real();
    }
}

void Touches::release(Vec2 at) {
    finger_ = at;
    if (!heard_ && !moved_) return;
    Touch *now = under(at), *wanted = tapped(met_.get());
    const bool held = stayed_ && reads_;
    const bool free = !moved_ && !stayed_ && (!wanted || !wanted->enabled || dynamic_cast<Scroll*>(wanted));
    if (free && !reads_) readUnder();
    if (!free || read_ == wasRead_) read(nullptr); // a second tap only closes it
    if (Touch* off = now == met_.get() && !moved_ && !held ? tapped(now) : nullptr; off && !off->enabled) {
        sound(*off);
        tell(*off, &Touch::onRefused);
    }
    if (!held_ && !record_) return void(stayed_ = false);
    if (record_ && !moved_ && (!held_ || recordAround(*held_) != record_)) { // the list was filled again meanwhile
        bool same = now && recordAround(*now) == record_ && now->node().name == name_;
        letGo();
        hold(same ? now : nullptr, true);
    }
    Ref<Touch> t = held_;
    // A page that has opened meanwhile covers it.
    bool taps =
        t && !moved_ && !held && t->enabled && t->isActive() && (!now || &pageOf(now->node()) == &pageOf(t->node()));
    letGo();
    Touch* taker = taps && t ? tapped(t.get()) : nullptr;
    if (taker && taker->enabled) {
        sound(*taker);
        if (Node& n = taker->node(); isCell(n))
            process_.tween(n, Motion::Press, 1 + std::min(.08f, 12 / n.size.x), 1, .2f).with(Ease::Out).inRealTime();
        count(taker);
        tappedAt_ = process_.real();
        tell(*taker, &Touch::onTap);
        cause = {};
    }
    stayed_ = false;
}

void Touches::wheel(Vec2 at, float steps) {
    read(nullptr);
    Touch* met = under(at);
    for (bool lying : {false, true})
        for (Node* n = met ? &met->node() : nullptr; n; n = above(*n))
            if (auto* list = dynamic_cast<Scroll*>(n->touchArea()); list && list->lying == lying && list->room() > 0) {
                last_ = {};
                return list->moveBy(Vec2{1, -1} * (steps * 60));
            }
}

void Touches::key(Key which) {
    Input* input = focus();
    if (input && !input->unfinished().empty()) return;      // the input method needs the key
    if (input && which == Key::Back) return focus(nullptr); // only ends the typing
    keys_ |= 1u << int(which);
    if (input) tell(*input, &Input::key, which);
}

void Touches::type(std::string_view text) {
    if (Input* input = focus()) tell(*input, &Input::type, text);
}

void Touches::compose(std::string_view letters, size_t caret) {
    size_t at = 0;
    while (at < letters.size() && (caret > 0 || (letters[at] & 0xc0) == 0x80))
        caret -= (letters[at++] & 0xc0) != 0x80;
    if (Input* input = focus()) input->compose(letters, at);
}

void Touches::focus(Input* input) {
    if (focus_ && focus_ != input && !focus_->unfinished().empty()) focus_->compose({}, 0);
    focus_ = input;
}

bool Touches::wentDown(Key which) const { return keys_ >> int(which) & 1; }

void Touches::frame() {
    keys_ = 0;
    pressed_ = false;
    watch();
    if (held_ && !held_->isActive()) letGo();
    if (focus_ && !focus_->isActive()) focus(nullptr);
    if (reads_ && (!read_ || !read_->live())) read(nullptr);
    if (!held_ || moved_ || stayed_ || process_.real() - since_ < .5) return;
    stayed_ = true;
    if (!reads_ && !isHeldForItself(held_.get())) readUnder();
    if (!reads_) tell(*held_, &Touch::onStay);
}
