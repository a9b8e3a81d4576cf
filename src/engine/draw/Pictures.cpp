#include "engine/draw/Pictures.h"
#include <SDL2/SDL.h>

Pictures::~Pictures() {
    for (auto& p : all_)
        SDL_DestroyTexture(p.second.picture);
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

// Pictures may take as much as 22 screens; from there on the oldest go. When those that are seen at the moment take
// more, there is no use in looking again soon.
void Pictures::frame() {
    ++frame_;
    size_t usual = size_t(screen_.all().area()) * 4 * 22, wanted = usual / 4 * 3;
    if (bytes_ <= std::max(usual, limit_)) return;
    for (unsigned age = 1800; bytes_ > wanted && age > 1; age /= 4)
        forget(age);
    limit_ = bytes_ > wanted ? bytes_ / 2 * 3 : 0;
}

void Pictures::forget(unsigned age) {
    std::erase_if(all_, [&](auto& p) {
        const Shot& s = p.second;
        if (frame_ - s.used <= age) return false;
        bytes_ -= size_t(s.w) * size_t(s.h) * 4;
        SDL_DestroyTexture(s.picture);
        return true;
    });
}
