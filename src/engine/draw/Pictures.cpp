#include "engine/draw/Pictures.h"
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
    s.picture = screen_.load(p.pixels);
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

void Pictures::settle(Shot& s, Print& p, double now) {
    constexpr double still = .2;
    bool plain = p.tint == Color{} && p.turn == 0 && !p.upsideDown && p.from.w == p.to.w && p.from.h == p.to.h;
    if (plain || !p.picture || !screen_.keeps()) return;
    Print as = p;
    as.to.x = as.to.y = 0;
    as.clip = {};
    auto known = std::ranges::find(s.shown, as, &Settled::as);
    if (known == s.shown.end()) {
        forget(s, 2);
        s.shown.push_back({.as = as, .since = now, .used = frame_});
        return;
    }
    known->used = frame_;
    if (!known->number && now - known->since >= still) keep(*known);
    if (!known->picture) return;
    Box to = known->to;
    to.x += p.to.x;
    to.y += p.to.y;
    p = {.picture = known->picture,
        .from = {0, 0, to.w, to.h},
        .to = to,
        .clip = p.clip,
        .solid = known->solid,
        .light = p.light};
}

void Pictures::keep(Settled& to) {
    Box area = Screen::around(to.as);
    if (area.area() > room_) return; // in one of the next frames
    room_ -= area.area();
    to.number = ++number_;
    auto cutting = std::make_shared<Cutting>(screen_.cut(to.as, area));
    auto paint = [cutting, area, number = number_] {
        Painted seen(std::move(*cutting).picture());
        seen.x += area.x;
        seen.y += area.y;
        seen.settled = number;
        return seen;
    };
    painters_ ? painters_->ask({}, area.area(), paint) : settled(paint());
}

void Pictures::settled(const Painted& p) {
    for (auto& [key, shot] : all_) {
        auto to = std::ranges::find(shot.shown, p.settled, &Settled::number);
        if (to == shot.shown.end() || p.pixels.w == 0) continue;
        to->picture = screen_.load(p.pixels);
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

// Pictures may take as much as 22 screens; from there on the oldest go. When those that are seen at the moment take
// more, there is no use in looking again soon.
void Pictures::frame() {
    ++frame_;
    room_ = screen_.all().area() * 3 / 2;
    constexpr unsigned soon = 256; // what moved on does not come back in the same place
    if (frame_ % soon == 0)
        for (auto& p : all_)
            forget(p.second, soon);
    size_t usual = size_t(screen_.all().area()) * 4 * 22, wanted = usual / 4 * 3;
    if (bytes_ <= std::max(usual, limit_)) return;
    for (unsigned age = 1800; bytes_ > wanted && age > 1; age /= 4)
        forget(age);
    limit_ = bytes_ > wanted ? bytes_ / 2 * 3 : 0;
}

void Pictures::forget(unsigned age) {
    for (auto& p : all_)
        forget(p.second, age);
    std::erase_if(all_, [&](auto& p) {
        const Shot& s = p.second;
        if (frame_ - s.used <= age) return false;
        drop(s.picture, s.w, s.h); // what was kept of it as shown is at least as old
        return true;
    });
}
