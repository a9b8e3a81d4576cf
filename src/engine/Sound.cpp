#include "engine/Sound.h"

struct Sound::Device {};
Sound::Sound(Files&, Log&, bool) {}
Sound::~Sound() = default;
void Sound::music(std::string_view name) { music_ = name; }
void Sound::effect(std::string_view name) { last_ = name; }
void Sound::voice(std::string_view name) { last_ = name; }
void Sound::muteMusic(bool on) { musicMuted_ = on; }
void Sound::muteEffects(bool on) { effectsMuted_ = on; }
