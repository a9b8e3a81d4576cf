#include "engine/sound/Sound.h"
#include "engine/sound/score.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace {

// Something that can be played, with the samples it needs.
struct Clip {
    std::vector<int16_t> samples;
    std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk{nullptr, Mix_FreeChunk};
};

// What there is by name: sound files and the list of what is played.
class Library {
public:
    Library(Files& files, Log& log) : files_(files), log_(log) {
        for (auto& file : files.assets("sounds"))
            names_[file.substr(0, file.find('.'))] = "sounds/" + file;
        boost::system::error_code ec;
        auto v = boost::json::parse(files.asset("sounds.json").value_or("{}"), ec);
        if (ec) log.error("sounds.json: " + ec.message());
        readInto(list_, v, "sounds.json", [&](auto& where, auto& why) { log.error(where + ": " + why); });
    }
    bool isFile(const std::string& name) const { return names_.contains(name); }
    Clip effect(const std::string& name) const {
        auto other = list_.names.find(name);
        return make(name, [&] { return play(find(list_.effects, other == list_.names.end() ? name : other->second)); });
    }
    Clip music(const std::string& name, const std::atomic<bool>& stop) const {
        return make(name, [&] {
            Arrangement how = find(list_.music, name);
            auto tune = list_.tunes.find(how.tune);
            return play(how, tune == list_.tunes.end() ? Tune{} : tune->second, stop);
        });
    }

private:
    template <class P> Clip make(const std::string& name, P play) const {
        Clip c;
        if (auto file = names_.find(name); file != names_.end()) {
            std::string bytes = files_.asset(file->second).value_or("");
            c.chunk.reset(Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1));
            if (c.chunk) return c;
            log_.error("cannot play " + file->second + ": " + Mix_GetError());
        }
        c.samples = play().samples();
        c.chunk.reset(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(c.samples.data()), Uint32(c.samples.size() * 2)));
        return c;
    }
    // The longest entry of which the name speaks; the one without a name stands for all others.
    template <class T> T find(const std::map<std::string, T>& all, const std::string& name) const {
        auto best = all.end();
        for (auto e = all.begin(); e != all.end(); ++e)
            if (name.find(e->first) != name.npos && (best == all.end() || e->first.size() > best->first.size()))
                best = e;
        if (best == all.end() || best->first.empty()) log_.warning("no sound \"" + name + "\"");
        return best == all.end() ? T{} : best->second;
    }
    Files& files_;
    Log& log_;
    std::map<std::string, std::string> names_; // of files
    SoundList list_;
};

// Makes music on a thread of its own, since that takes a moment, and fades from one to the next.
class Jukebox {
public:
    explicit Jukebox(Library& library) : library_(library) {}
    ~Jukebox() {
        stop_ = true;
        want("", true);
        thread_.join();
    }
    void want(const std::string& name, bool atOnce) {
        std::lock_guard hold(lock_);
        wanted_ = name;
        if (atOnce) {
            Mix_HaltChannel(0);
            Mix_HaltChannel(1);
        }
        if (atOnce && !now_.empty()) { // its clip is kept for the next time
            side_ = 1 - side_;
            now_ = "";
        }
        wake_.notify_one();
    }

private:
    static constexpr int fade = 1200;
    void run() {
        std::unique_lock hold(lock_);
        while (!stop_) {
            if (wanted_ == now_) {
                wake_.wait(hold);
            } else if (Mix_Playing(1 - side_)) { // still fading out
                wake_.wait_for(hold, std::chrono::milliseconds(20));
            } else if (wanted_.empty() || wanted_ == names_[1 - side_]) {
                change();
            } else {
                std::string name = wanted_;
                clips_[1 - side_] = {};
                names_[1 - side_] = "";
                hold.unlock();
                Clip made = library_.music(name, stop_);
                hold.lock();
                clips_[1 - side_] = std::move(made);
                names_[1 - side_] = name;
            }
        }
    }
    void change() {
        Mix_FadeOutChannel(side_, fade);
        now_ = wanted_;
        side_ = 1 - side_;
        if (!now_.empty()) Mix_FadeInChannel(side_, clips_[side_].chunk.get(), -1, fade);
    }
    Library& library_;
    std::mutex lock_;
    std::condition_variable wake_;
    std::string wanted_, now_, names_[2];
    Clip clips_[2]; // each on the channel of its number
    int side_ = 0;
    std::atomic<bool> stop_ = false;
    std::thread thread_{[this] { run(); }};
};

} // namespace

struct Sound::Device {
    enum { Voice = 2, Effects = 3, Channels = 20 }; // music has 0 and 1
    Library library;
    std::map<std::string, Clip, std::less<>> clips;
    std::map<std::string, uint32_t> begun; // when each was played last
    std::unique_ptr<Jukebox> jukebox = std::make_unique<Jukebox>(library);

    Device(Files& files, Log& log) : library(files, log) {
        Mix_AllocateChannels(Channels);
        Mix_ReserveChannels(Effects);
    }
    ~Device() {
        jukebox.reset();
        Mix_HaltChannel(-1);
        clips.clear();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    void play(std::string_view name, int channel, std::string_view tone = "") {
        if (name.empty()) return;
        uint32_t now = SDL_GetTicks(), &before = begun[std::string(name)]; // in whatever tone
        if (channel < 0 && before && now - before < 40) return;            // many at once would only be loud
        before = now;
        std::string toned(name);
        if (!tone.empty() && !library.isFile(toned)) toned.append(".").append(tone);
        auto c = clips.find(toned);
        if (c == clips.end()) c = clips.emplace(toned, library.effect(toned)).first;
        Mix_PlayChannel(channel, c->second.chunk.get(), 0);
    }
};

// Where there is no sound card its library fills the terminal with complaints.
static void unheard(const char*, int, const char*, int, const char*, ...) {}
static void hush() {
    void* library = SDL_LoadObject("libasound.so.2");
    void* hear = library ? SDL_LoadFunction(library, "snd_lib_error_set_handler") : nullptr;
    if (hear) reinterpret_cast<int (*)(decltype(&unheard))>(hear)(unheard);
}

Sound::Sound(Files& files, Log& log, bool audible) {
    if (!audible) return;
    hush();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
        Mix_OpenAudioDevice(Tape::rate, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0)
        device_ = std::make_unique<Device>(files, log);
    else
        log.warning(std::string("no sound: ") + SDL_GetError());
}

Sound::~Sound() = default;

void Sound::music(std::string_view name) {
    music_ = name;
    if (device_ && !musicMuted_) device_->jukebox->want(music_, false);
}

void Sound::effect(std::string_view name, std::string_view tone) {
    last_ = name;
    if (device_ && !effectsMuted_) device_->play(name, -1, tone);
}

void Sound::voice(std::string_view name) {
    last_ = name;
    if (device_ && !musicMuted_) device_->play(name, Device::Voice);
}

void Sound::muteMusic(bool on) {
    musicMuted_ = on;
    if (!device_) return;
    device_->jukebox->want(on ? "" : music_, on);
    if (on) Mix_HaltChannel(Device::Voice);
}

void Sound::muteEffects(bool on) {
    effectsMuted_ = on;
    for (int c = Device::Effects; device_ && on && c < Device::Channels; ++c)
        Mix_HaltChannel(c);
}
