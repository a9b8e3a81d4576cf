#include "engine/draw/Entrances.h"
#include "engine/Process.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Stage.h"
#include "engine/widgets/Touches.h"

static constexpr double entrance = .18, leaving = .12, melting = .25; // seconds
static constexpr double toSee = .3;                                   // seconds for which a new window ignores touches
static constexpr double toStop = .2;                                  // seconds in which nobody can hold back a finger

bool Entrances::isWindow(const Node& page) {
    auto dark = [](const Node& n) { return n.dress.look == "shade" || n.dress.look == "night"; };
    return dark(page) || std::ranges::any_of(page.children(), [&](auto& c) { return c->live() && dark(*c); });
}

bool Entrances::begin(const std::vector<Node*>& pages, bool lively) {
    double now = process_.real(), passed = std::min(now - last_, .05); // a slow frame must not make it jump
    Node* scene = process_.scenes().scene();
    bool melts = scene != scene_.get() && !shown_.empty(), leaves = std::ranges::any_of(shown_, [&](auto& s) {
        return s.window && std::ranges::find(pages, s.page.get()) == pages.end();
    });
    scene_ = scene;
    if (leaves && process_.touches().tappedAt() < last_) alone_ = now;
    gone_ += passed_ = passed;
    if (melts || leaves) {
        gone_ = passed_ = Process::frameTime;
        fades_ = melts ? melting : leaving;
    }

    next_.clear();
    for (Node* page : pages) {
        auto old = std::ranges::find_if(shown_, [&](auto& s) { return s.page.get() == page; });
        if (old == shown_.end()) {
            next_.push_back({.page = page,
                .window = isWindow(*page),
                .own = process_.comesIn(*page),
                .time = lively ? 0 : toSee,
                .seen = !lively});
            continue;
        }
        if (old->seen && old->time == 0) old->since = now;
        if (old->seen) old->time += old->time > 0 ? passed : Process::frameTime; // without the time to paint it
        old->window = isWindow(*page);
        next_.push_back(std::move(*old));
    }
    shown_.swap(next_);
    last_ = now;

    float light = 1; // The light that the shades above let through: together they are only as dark as one.
    for (auto s = shown_.rbegin(); s != shown_.rend(); ++s) {
        s->look = {.shade = 0, .covered = light < 1};
        const float part = std::min(1.f, float(s->time / entrance)), rest = 1 - part;
        if (part < 1 && !s->own && Stage::of(*s->page)) { // as if one walked up to it
            s->look.alpha = std::min(1.f, .4f + 2 * part);
            s->look.zoom = 1 + .06f * rest * rest;
        }
        if (!s->window) continue;
        s->look.shade = std::min(shade * std::min(1.f, 1.6f * part), 1 - (1 - shade) / light);
        constexpr float apart = .6f; // without a sheet it needs a darker background
        if (light < 1 && !s->page->find("~sheet")) s->look.shade = std::max(s->look.shade, apart);
        light *= 1 - s->look.shade;
        if (part >= 1 || s->own || s->page->dress.look != "shade") continue;
        const Node* sheet = s->page->find("~sheet");
        bool tall = sheet && sheet->size.y > Process::canvas.y * .55f;
        s->look.alpha = std::min(1.f, .4f + 2 * part);
        if (tall)
            s->look.slide = {0, -40 * rest * rest * rest};
        else
            s->look.zoom = .88f + .12f * eased(Ease::OutBack, part);
    }
    return melts || leaves;
}

void Entrances::seen(const Node& page) {
    for (auto& s : shown_)
        if (s.page.get() == &page) s.seen = true;
}

Entrances::Look Entrances::of(const Node& page) const {
    auto s = std::ranges::find_if(shown_, [&](auto& s) { return s.page.get() == &page; });
    return s == shown_.end() ? Look{} : s->look;
}

bool Entrances::ready(const Node& page) const {
    auto gone = [](auto& s) { return !s.page || !s.page->live(); }; // but the player still sees it
    if (process_.real() < alone_ + toStop || std::ranges::any_of(shown_, gone)) return false;
    auto s = std::ranges::find_if(shown_, [&](auto& s) { return s.page.get() == &page; });
    if (s == shown_.end()) return !page.page;
    return process_.real() >= s->since + (s->window ? toSee : 0);
}
