// Music and effects by name, each with a switch of its own. Where no file of the folder "sounds" has the name they
// are played from the list sounds.json. Without a sound device everything goes on silently.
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
    // Goes on until another is asked for; the same one is not begun again; "" ends it. The one before last is taken up
    // where it was left, any other with its next part.
    void music(std::string_view name);
    // Beside whatever plays. In a tone of its own where the list has one: "click.golden" is such a tone of "click", and
    // "levelup.again" is heard when "levelup" is asked for again within seconds.
    void effect(std::string_view name, std::string_view tone = "");
    void voice(std::string_view name); // one at a time: ends the one before; silent while music is muted
    void muteMusic(bool on);           // music goes on afterwards
    void muteEffects(bool on);
    void sleep(bool on); // nobody looks at the game: all is silent, and goes on from there afterwards
    bool musicMuted() const { return musicMuted_; }
    bool effectsMuted() const { return effectsMuted_; }
    const std::string& playing() const { return music_; } // the music asked for, also while muted
    const std::string& last() const { return last_; }     // the effect asked for last

private:
    struct Device;
    std::unique_ptr<Device> device_; // none: silent
    bool musicMuted_ = false, effectsMuted_ = false;
    std::string music_, last_;
};
