// Music and effects by name, each with a switch of its own.
#pragma once
#include <memory>
#include <string>
#include <string_view>

class Files;
class Log;

class Sound {
public:
    Sound(Files& files, Log& log, bool audible);
    ~Sound();
    void music(std::string_view name);  // goes on until another is asked for; the same one is not begun again
    void effect(std::string_view name); // beside whatever plays
    void voice(std::string_view name);  // one at a time: ends the one before
    void muteMusic(bool on);
    void muteEffects(bool on);
    bool musicMuted() const { return musicMuted_; }
    bool effectsMuted() const { return effectsMuted_; }
    const std::string& playing() const { return music_; } // the music asked for, also while muted
    const std::string& last() const { return last_; }     // the effect asked for last

private:
    struct Device;
    std::unique_ptr<Device> device_;
    bool musicMuted_ = false, effectsMuted_ = false;
    std::string music_, last_;
};
