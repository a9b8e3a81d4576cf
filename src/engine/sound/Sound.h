// Music and effects by name; each can be muted. If the folder "sounds" has no file with the name, they are played from
// the notes in sounds.json. Without a sound device nothing is heard, but everything works.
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
    // Plays until other music is asked for; "" ends it. Asking for the same music again changes nothing. The last piece
    // continues where it was left, older ones with their next part.
    void music(std::string_view name);
    // Plays in addition to everything else. tone: a variant, if the list has one: "click.golden" is a variant of
    // "click". "levelup.again" is played when "levelup" is repeated within seconds.
    void effect(std::string_view name, std::string_view tone = "");
    void voice(std::string_view name); // replaces the current one; silent while music is muted
    void muteMusic(bool on);           // afterwards the music continues
    void muteEffects(bool on);
    void sleep(bool on);    // the game is not visible: everything is silent until it is visible again
    void stepBack(bool on); // the player looks at another window: the music is quieter until they return
    bool musicMuted() const { return musicMuted_; }
    bool effectsMuted() const { return effectsMuted_; }
    const std::string& playing() const { return music_; } // the music asked for, even if muted
    const std::string& last() const { return last_; }     // the last effect asked for

private:
    struct Device;
    std::unique_ptr<Device> device_; // null: silent
    bool musicMuted_ = false, effectsMuted_ = false;
    std::string music_, last_;
};
