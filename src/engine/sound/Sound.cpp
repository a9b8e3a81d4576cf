#include "engine/sound/Sound.h"
#include "engine/sound/score.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <cmath>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

using Samples = std::vector<int16_t>;
using Chunk = std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)>;

// The sound files and the list sounds.json, by name.
class Library {
public:
    Library(Files& files, Log& log) : files_(files), log_(log), list_(soundList(files, log)) {
        for (auto& file : files.assets("sounds"))
            names_[file.substr(0, file.find('.'))] = "sounds/" + file;
    }
    bool isFile(const std::string& name) const { return names_.contains(name); }
    bool isEffect(const std::string& name) const { return list_.effects.contains(name); }
    Chunk file(const std::string& name) const {
        auto file = names_.find(name);
        if (file == names_.end()) return {nullptr, Mix_FreeChunk};
        std::string bytes = files_.asset(file->second).value_or("");
        Chunk c(Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1), Mix_FreeChunk);
        if (!c) log_.error("cannot play " + file->second + ": " + Mix_GetError());
        return c;
    }
    Effect effect(const std::string& name) const { return find(list_.effects, name); }
    std::unique_ptr<Band> band(const std::string& name, size_t part) const {
        return std::make_unique<Band>(find(list_.music, name), list_, part);
    }

private:
    // Finds the entry with the longest name contained in the asked one; the entry "" matches all.
    template <class T> T find(const std::map<std::string, T>& all, const std::string& asked) const {
        auto other = list_.names.find(asked);
        const std::string& name = other == list_.names.end() ? asked : other->second;
        auto best = all.end();
        for (auto e = all.begin(); e != all.end(); ++e)
            if (name.find(e->first) != name.npos && (best == all.end() || e->first.size() > best->first.size()))
                best = e;
        if (best == all.end() || best->first.empty()) log_.warning("no sound \"" + name + "\"");
        return best == all.end() ? T{} : best->second;
    }
    Files& files_;
    Log& log_;
    std::map<std::string, std::string> names_; // file names
    SoundList list_;
};

// Makes music on its own thread, bar by bar, and blends from one piece to the next. The last piece is kept and
// continues where it was if it is asked for again. Other pieces continue with their next part.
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
        const bool sounds = std::ranges::any_of(pieces_, [](auto& p) { return p.volume > 0; });
        wanted_ = name;
        patience_ = patient;
        if (name.empty() || heard_.empty() || !sounds) heard_ = name;
        hurries_ = atOnce;
        wake_.notify_one();
    }
    void add(std::vector<float>& out, float level) { // called on the audio thread
        std::lock_guard hold(lock_);
        if (heard_ != wanted_ && (patience_ -= float(out.size()) / 2 / Tape::rate) <= 0) {
            heard_ = wanted_;
            wake_.notify_one();
        }
        constexpr float breaksOff = 4, atOnce = 60; // factors for how fast the music ends if no other follows
        const float end = !heard_.empty() ? step : hurries_ ? atOnce * step : breaksOff * step;
        for (Piece& p : pieces_) {
            bool on = !heard_.empty() && p.name == heard_;
            for (size_t i = 0; i < out.size() && (on || p.volume > 0); i += 2) {
                if (p.at >= p.now.size()) {
                    if (p.next.empty()) { // not made yet
                        p.volume = on ? p.volume : 0;
                        break;
                    }
                    std::swap(p.now, p.next);
                    if (p.band) p.next.clear();
                    p.at = 0;
                    wake_.notify_one();
                }
                p.volume = std::clamp(p.volume + (on ? step : -end), 0.f, 1.f);
                const float loud = p.volume * (2 - p.volume) * level; // so that two blending pieces are as loud as one
                out[i] += float(p.now[p.at]) * loud;
                out[i + 1] += float(p.now[p.at + 1]) * loud;
                p.at += 2;
            }
        }
    }

private:
    static constexpr float step = 1 / (1.2f * Tape::rate); // volume change per sample while blending
    static constexpr float patient = .4f; // seconds: a short look through a door does not change the music
    struct Piece {
        std::string name;
        std::unique_ptr<Band> band; // null: a file, which is repeated
        Samples now, next;
        size_t at = 0;
        float volume = 0;
    };
    void run() {
        std::unique_lock hold(lock_);
        auto lacks = [this](const Piece& p) { // a piece that fades out also needs more
            return p.band && p.next.empty() && (p.name == heard_ || p.volume > 0);
        };
        while (!stop_) {
            const bool unknown =
                !heard_.empty() && std::ranges::find(pieces_, heard_, &Piece::name) == std::end(pieces_);
            const bool full = pieces_[0].volume > 0 && pieces_[1].volume > 0;
            if (unknown && !full) {
                Piece &newer = pieces_[last_], &older = pieces_[1 - last_];
                begin(older.volume > 0 ? newer : older, hold); // the newer one may not have been heard yet
            } else if (auto p = std::ranges::find_if(pieces_, lacks); p != std::end(pieces_)) {
                Band* band = p->band.get();
                hold.unlock();
                Samples made = band->next();
                hold.lock();
                p->next = std::move(made);
            } else if (unknown) { // both places are taken until one has faded out
                wake_.wait_for(hold, std::chrono::milliseconds(20));
            } else {
                wake_.wait(hold);
            }
        }
    }
    void begin(Piece& p, std::unique_lock<std::mutex>& hold) {
        last_ = &p - pieces_;
        if (p.band) goOn_[p.name] = p.band->nextPart();
        p = {};
        std::string name = heard_;
        hold.unlock();
        Piece made{.name = name};
        if (auto file = library_.file(name)) {
            auto* samples = reinterpret_cast<int16_t*>(file->abuf);
            made.next.assign(samples, samples + file->alen / 4 * 2);
            made.next.resize(std::max<size_t>(made.next.size(), 2)); // an empty file is silence
            made.now = made.next;
        } else {
            made.band = library_.band(name, goOn_[name]);
            made.next = made.band->next();
        }
        hold.lock();
        p = std::move(made);
    }
    Library& library_;
    std::mutex lock_;
    std::condition_variable wake_;
    std::string wanted_, heard_; // the one asked for, and the one that plays until patience_ has run out
    float patience_ = 0;
    bool hurries_ = false;
    Piece pieces_[2];
    ptrdiff_t last_ = 1;                 // the piece that was begun last
    std::map<std::string, size_t> goOn_; // the next part of each piece
    std::atomic<bool> stop_ = false;
    std::thread thread_{[this] { run(); }};
};

// Plays effects. An effect that is needed for the first time is made on another thread and plays a moment later.
// Effects that were not used for long are removed.
class Effects {
public:
    explicit Effects(Library& library) : library_(library) {}
    ~Effects() {
        {
            std::lock_guard hold(lock_);
            stop_ = true;
        }
        wake_.notify_one();
        thread_.join();
    }
    void play(const std::string& name, int channel) {
        auto known = known_.find(name);
        if (known == known_.end())
            known = known_.emplace(name, library_.isFile(name) ? Effect{} : library_.effect(name)).first;
        const uint32_t version = known->second.vary > 0 ? ++played_ % 4 : 0;
        const Asked a{name + "#" + std::to_string(version), name, known->second, version, channel, SDL_GetTicks()};
        std::lock_guard hold(lock_);
        if (sound(a)) return;
        asked_.push_back(a);
        wake_.notify_one();
    }
    void forgetAsked() {
        std::lock_guard hold(lock_);
        asked_.clear();
    }

private:
    struct Clip {
        Samples samples;
        Chunk chunk{nullptr, Mix_FreeChunk};
        uint32_t heard = 0;
    };
    struct Asked {
        std::string key, name;
        Effect effect;
        uint32_t version;
        int channel;
        uint32_t when;
    };
    bool sound(const Asked& a) { // false: the effect must be made first
        auto c = clips_.find(a.key);
        if (c == clips_.end()) return false;
        constexpr uint32_t tooLate = 400; // milliseconds
        c->second.heard = SDL_GetTicks();
        if (c->second.chunk && c->second.heard - a.when < tooLate) Mix_PlayChannel(a.channel, c->second.chunk.get(), 0);
        return true;
    }
    void run() {
        std::unique_lock hold(lock_);
        while (!stop_) {
            if (asked_.empty()) {
                wake_.wait(hold);
                continue;
            }
            const Asked a = asked_.front();
            if (sound(a)) {
                asked_.pop_front();
                continue;
            }
            hold.unlock();
            Clip made = make(a);
            hold.lock();
            makeRoom();
            clips_.emplace(a.key, std::move(made));
        }
    }
    Clip make(const Asked& a) const {
        Clip c{.chunk = library_.file(a.name)};
        if (c.chunk) return c;
        c.samples = ::play(a.effect, a.version);
        c.chunk.reset(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(c.samples.data()), Uint32(c.samples.size() * 2)));
        return c;
    }
    void makeRoom() {
        constexpr size_t most = 24;
        constexpr uint32_t longAgo = 20000;
        if (clips_.size() < most) return;
        auto oldest = std::ranges::min_element(clips_, {}, [](auto& c) { return c.second.heard; });
        if (SDL_GetTicks() - oldest->second.heard > longAgo) clips_.erase(oldest);
    }
    Library& library_;
    std::mutex lock_;
    std::condition_variable wake_;
    std::map<std::string, Effect> known_;
    std::map<std::string, Clip> clips_;
    std::deque<Asked> asked_;
    uint32_t played_ = 0;
    bool stop_ = false;
    std::thread thread_{[this] { run(); }};
};

} // namespace

struct Sound::Device {
    enum { Voice = 0, Free = 1, Channels = 18 };
    static constexpr int room = 4; // effects are mixed at a quarter of their volume, so that several fit
    Library library;
    std::map<std::string, uint32_t, std::less<>> begun; // when each effect was last played
    std::unique_ptr<Jukebox> jukebox = std::make_unique<Jukebox>(library);
    std::unique_ptr<Effects> effects = std::make_unique<Effects>(library);
    std::vector<float> mixed;
    float gain = 1, aside = 1, awake = 1;
    std::atomic<bool> sleeps = false, behind = false; // behind: another window has the focus

    Device(Files& files, Log& log) : library(files, log) {
        Mix_AllocateChannels(Channels);
        Mix_ReserveChannels(Free);
        Mix_Volume(-1, MIX_MAX_VOLUME / room);
        auto master = [](void* me, Uint8* out, int bytes) {
            static_cast<Device*>(me)->master(reinterpret_cast<int16_t*>(out), size_t(bytes) / 2);
        };
        Mix_SetPostMix(master, this);
    }
    ~Device() {
        Mix_SetPostMix(nullptr, nullptr);
        jukebox.reset();
        Mix_HaltChannel(-1);
        effects.reset();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    // The last step before the loudspeaker: music gets quieter during loud effects, and too loud passages are turned
    // down instead of being cut off.
    void master(int16_t* out, size_t count) {
        if (sleeps && awake <= 0) return void(std::fill_n(out, count, 0));
        constexpr float most = .85f * 32767, small = .05f * 32767, loud = .13f * 32767;
        mixed.assign(out, out + count);
        float sum = 1, peak = 1;
        for (float& x : mixed) {
            x *= room;
            sum += x * x;
        }
        const float effects = std::clamp((std::sqrt(sum / float(count)) - small) / (loud - small), 0.f, 1.f);
        constexpr float background = .3f;
        const float want = (1 - .45f * effects) * (behind ? background : 1);
        aside += (want - aside) * (want < aside ? .3f : .03f); // falls in 70 ms, rises in 0.8 s
        jukebox->add(mixed, aside);
        for (float x : mixed)
            peak = std::max(peak, std::abs(x));
        const float before = gain * awake;
        awake = std::clamp(awake + (sleeps ? -.2f : .1f), 0.f, 1.f);
        gain = std::min(most / peak, gain + (1 - gain) * .08f);
        const float now = gain * awake;
        for (size_t i = 0; i < count; ++i) { // gets quieter within half a millisecond, louder over the whole buffer
            const bool quickly = now < before && !sleeps;
            const float part = quickly ? std::min(float(i / 2) / 24, 1.f) : float(i) / float(count);
            out[i] = int16_t(std::clamp(mixed[i] * (before + (now - before) * part), -most, most));
        }
    }
    void play(std::string_view name, int channel, std::string_view tone = "") {
        if (name.empty() || sleeps) return;
        const uint32_t now = SDL_GetTicks();
        auto before = begun.find(name); // also with another tone
        if (before == begun.end()) before = begun.emplace(name, 0).first;
        constexpr uint32_t together = 40; // milliseconds: the same effect many times at once would only be loud
        if (channel < 0 && before->second && now - before->second < together) return;
        constexpr uint32_t soon = 4000;
        const bool again = before->second && now - before->second < soon;
        before->second = now;
        std::string toned(name);
        if (again && library.isEffect(toned + ".again")) tone = "again";
        if (!tone.empty() && !library.isFile(toned)) toned.append(".").append(tone);
        effects->play(toned, channel);
    }
};

// Without a sound card, this library writes many errors to the terminal.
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

void Sound::sleep(bool on) {
    if (!device_) return;
    device_->sleeps = on;
    on ? Mix_Pause(-1) : Mix_Resume(-1);
}

void Sound::stepBack(bool on) {
    if (device_) device_->behind = on;
}

void Sound::muteEffects(bool on) {
    effectsMuted_ = on;
    if (!device_ || !on) return;
    device_->effects->forgetAsked();
    for (int c = Device::Free; c < Device::Channels; ++c)
        Mix_HaltChannel(c);
}
