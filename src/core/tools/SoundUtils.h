// The sounds that panels play by name.
#pragma once
#include <string_view>

struct SoundUtils {
    enum effect { click, clickStone, girlattack, hit, dingdong, levelup, news };
    static void PlaySFX(effect which);
    static void PlaySFX(std::string_view name);
    static void PlayGuideSFX(std::string_view name); // a voice of the tutorial; silent while the music is muted
};
