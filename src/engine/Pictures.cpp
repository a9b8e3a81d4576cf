#include "engine/Pictures.h"
#include <SDL2/SDL.h>

Pictures::~Pictures() {
    for (auto& p : all_) SDL_DestroyTexture(p.second.picture);
}

Shot* Pictures::find(const std::string& key) {
    auto found = all_.find(key);
    if (found == all_.end()) return nullptr;
    found->second.used = frame_;
    return &found->second;
}

Shot& Pictures::add(const std::string& key, Pixels painted, bool cropped) {
    Shot s;
    if (cropped) painted.crop(s.x, s.y);
    s.picture = screen_.load(painted), s.w = painted.w, s.h = painted.h, s.solid = painted.solid(), s.used = frame_;
    bytes_ += painted.argb.size() * 4;
    return all_[key] = s;
}

// A screenful of pictures may take some ten times its own size; from there on the oldest go, and if those that are
// seen at the moment take more, that much is the limit.
void Pictures::frame() {
    ++frame_;
    size_t room = std::max(size_t(screen_.all().area()) * 4 * 22, limit_);
    if (bytes_ <= room) return;
    for (unsigned age = 1800; bytes_ > room / 4 * 3 && age > 1; age /= 4) forget(age);
    limit_ = bytes_ / 2 * 3;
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
