#include "engine/draw/Pictures.h"
#include "engine/paint/paint.h"
#include <SDL2/SDL.h>

Pictures::~Pictures() {
    for (auto& [key, shot] : all_) {
        SDL_DestroyTexture(shot.picture);
        for (auto& s : shot.shown)
            SDL_DestroyTexture(s.picture);
    }
}

Shot* Pictures::find(const std::string& key) {
    auto found = all_.find(key);
    if (found == all_.end()) return nullptr;
    found->second.used = frame_;
    return &found->second;
}

Shot& Pictures::add(const std::string& key, const Painted& p) {
    Shot& s = all_[key];
    s.picture = screen_.load(p.pixels, p.solid);
    s.w = p.pixels.w;
    s.h = p.pixels.h;
    s.wide = p.wide;
    s.high = p.high;
    s.x = p.x;
    s.y = p.y;
    s.solid = p.solid;
    s.used = frame_;
    bytes_ += p.pixels.argb.size() * 4;
    return s;
}

void Pictures::drop(SDL_Texture* picture, int w, int h) {
    if (!picture) return;
    bytes_ -= size_t(w) * size_t(h) * 4;
    SDL_DestroyTexture(picture);
}

void Finish::on(Pixels& p, int x, int y) const {
    if (white)
        for (auto& c : p.argb)
            c |= 0xffffff;
    if (outline == Outline::Box) return;
    float w = float(frame.w), h = float(frame.h), lean = h * .35f;
    auto round = box(0, 0, w, h, std::min(w, h) * .2f);
    auto ring = disc(w / 2, h / 2, w / 2, h / 2);
    auto far = [&](float px, float py) {
        switch (outline) {
        case Outline::Ring: return ring(px, py);
        case Outline::Arch:
            return py < w / 2 ? std::hypot(px - w / 2, py - w / 2) - w / 2 : std::abs(px - w / 2) - w / 2;
        case Outline::Strip: {
            float middle = w / 2 + lean * (.5f - py / h);
            return (std::abs(px - middle) - (w - lean) / 2) * h / std::hypot(h, lean);
        }
        default: return round(px, py);
        }
    };
    for (int py = 0; py < p.h; ++py) {
        for (int px = 0; px < p.w; ++px) {
            float part = std::clamp(.5f - far(float(px + x - frame.x) + .5f, float(py + y - frame.y) + .5f), 0.f, 1.f);
            uint32_t& c = p.at(px, py);
            c = (c & 0xffffff) | uint32_t(float(c >> 24) * part + .5f) << 24;
        }
    }
}

void Pictures::settle(Shot& s, Print& p, double now, Finish finish) {
    constexpr double still = .2;
    bool plain = p.tint == Color{} && p.turn == 0 && !p.upsideDown && p.from.w == p.to.w && p.from.h == p.to.h;
    if (!p.picture || (finish.plain() && (plain || !screen_.keeps()))) return;
    Print as = p;
    Color tint = p.tint;
    as.to.x = as.to.y = 0;
    as.clip = {};
    if (!finish.plain()) {
        as.tint = {}; // stored without its tint, as it often fades
        finish.frame.x -= p.to.x;
        finish.frame.y -= p.to.y;
    }
    auto known = std::ranges::find_if(s.shown, [&](auto& o) { return o.as == as && o.finish == finish; });
    if (known == s.shown.end()) {
        forget(s, 2);
        known = s.shown.insert(s.shown.end(), {.as = as, .finish = finish, .since = now, .used = frame_});
        if (finish.plain()) return;
    }
    known->used = frame_;
    if (!known->number && (!finish.plain() || now - known->since >= still)) keep(*known);
    if (!known->picture) {
        if (!finish.plain()) p.tint.a = 0; // empty, or ready in one of the next frames
        return;
    }
    Box to = known->to;
    to.x += p.to.x;
    to.y += p.to.y;
    p = {.picture = known->picture,
        .from = {0, 0, to.w, to.h},
        .to = to,
        .clip = p.clip,
        .solid = known->solid,
        .light = p.light};
    if (!finish.plain()) p.tint = tint;
}

void Pictures::keep(Settled& to) {
    Box area = Screen::around(to.as);
    constexpr int most = 8192; // larger than any window, so never seen as a whole
    if (area.w > most || area.h > most) return;
    if (painters_ && area.area() > room_) return; // later, in one of the next frames
    bool now = !painters_ || !to.finish.plain();
    room_ -= area.area();
    to.number = ++number_;
    auto cutting = std::make_shared<Cutting>(screen_.cut(to.as, area));
    auto paint = [cutting, area, finish = to.finish, number = number_] {
        Pixels all = std::move(*cutting).picture();
        finish.on(all, area.x, area.y);
        Painted seen(std::move(all));
        seen.x += area.x;
        seen.y += area.y;
        seen.settled = number;
        return seen;
    };
    now ? settled(paint()) : painters_->ask({}, area.area(), paint);
}

void Pictures::settled(const Painted& p) {
    for (auto& [key, shot] : all_) {
        auto to = std::ranges::find(shot.shown, p.settled, &Settled::number);
        if (to == shot.shown.end() || p.pixels.w == 0) continue;
        to->picture = screen_.load(p.pixels, p.solid);
        to->to = {p.x, p.y, p.pixels.w, p.pixels.h};
        to->solid = p.solid;
        bytes_ += p.pixels.argb.size() * 4;
    }
}

void Pictures::forget(Shot& s, unsigned age) {
    std::erase_if(s.shown, [&](auto& shown) {
        if (frame_ - shown.used <= age) return false;
        drop(shown.picture, shown.to.w, shown.to.h);
        return true;
    });
}

// Pictures may use as much memory as 22 screens; beyond that the oldest are removed. If the visible ones alone need
// more, the limit is raised, as searching again soon would be useless.
void Pictures::frame() {
    ++frame_;
    room_ = screen_.all().area() * 3 / 2;
    constexpr unsigned soon = 256; // a figure that has moved on doesn't come back to exactly the same place
    if (frame_ % soon == 0)
        for (auto& p : all_)
            forget(p.second, soon);
    size_t usual = size_t(screen_.all().area()) * 4 * 22, wanted = usual / 4 * 3;
    if (bytes_ <= std::max(usual, limit_)) return;
    for (unsigned age = 1800; bytes_ > wanted && age > 1; age = age * 2 / 3) // slowly, as animations repeat
        forget(age);
    limit_ = bytes_ > wanted ? bytes_ / 2 * 3 : 0;
}

void Pictures::forget(unsigned age) {
    for (auto& p : all_)
        forget(p.second, age);
    std::erase_if(all_, [&](auto& p) {
        const Shot& s = p.second;
        if (frame_ - s.used <= age) return false;
        drop(s.picture, s.w, s.h); // its settled versions are at least as old, so they were removed already
        return true;
    });
}
