#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"

void SoundUtils::PlaySFX(std::string_view name) { Process::current().sound().effect(name); }

void SoundUtils::PlaySFX(effect which) {
    static constexpr const char* names[] = {"click", "clickStone", "girlattack", "hit", "dingdong", "levelup", "news"};
    PlaySFX(names[which]);
}

void SoundUtils::PlayGuideSFX(std::string_view name) {
    auto& sound = Process::current().sound();
    if (!sound.musicMuted()) sound.voice(name);
}
