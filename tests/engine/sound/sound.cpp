// The sounds that are played, recorded in a file instead of the loudspeaker.
#include "engine/sound/Sound.h"
#include "engine/Process.h"
#include "engine/sound/score.h"
#include "engine/system/Files.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

namespace {

namespace fs = std::filesystem;

struct Speaker {
    std::string folder = fs::temp_directory_path() / "sound.XXXXXX", file;
    std::string before = getenv("SDL_AUDIODRIVER") ? getenv("SDL_AUDIODRIVER") : "dummy";
    Speaker() {
        folder = mkdtemp(folder.data());
        file = folder + "/heard";
        // Ten times as fast as real time.
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "2", 1);
    }
    ~Speaker() {
        setenv("SDL_AUDIODRIVER", before.c_str(), 1);
        fs::remove_all(folder);
    }
    bool silent() const { return loudest(fs::file_size(file) + 16384) == 0; } // ignores what is already in the buffer
    bool fallsSilent() const {                                                // within a second
        for (int i = 0; i < 5; ++i)
            if (silent()) return true;
        return false;
    }
    // Volume of the first sound. An effect that is made too late is never played, so a busy machine is asked again.
    int hears(const std::function<void()>& what) const {
        size_t from = fs::file_size(file);
        for (int tries = 0; tries < 60; ++tries) {
            what();
            for (const size_t until = from + 5 * second; from < until; from += part)
                if (int first = loudest(from); first > 100) return std::max(first, loudest(from + part));
        }
        return 0;
    }

private:
    static constexpr size_t second = Tape::rate * 4, part = second / 5; // bytes
    int loudest(size_t from) const {
        while (fs::file_size(file) < from + part)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::vector<int16_t> heard(part / 2);
        std::ifstream(file, std::ios::binary).seekg(long(from)).read(reinterpret_cast<char*>(heard.data()), long(part));
        return *std::ranges::max_element(heard);
    }
};

TEST(Sound, EffectsAreMadeByName) {
    Speaker speaker;
    Process p({.sound = true});
    auto& s = p.sound();
    EXPECT_TRUE(speaker.silent());
    EXPECT_GT(speaker.hears([&] { s.effect("lose"); }), 500);
    s.muteEffects(true);
    EXPECT_TRUE(speaker.silent());
    s.effect("win");
    EXPECT_TRUE(speaker.silent());
    EXPECT_TRUE(p.log.recent().empty());
    s.muteEffects(false);
    s.effect("xyz");
    s.effect("xyz");
    EXPECT_EQ(p.log.recent().size(), 1u);
}

TEST(Sound, FilesComeFirstAndMusicStopsAtOnce) {
    Speaker speaker;
    fs::create_directories(speaker.folder + "/sounds");
    std::vector<int16_t> flat(Tape::rate, 4321);
    std::ofstream(speaker.folder + "/sounds/beep.wav", std::ios::binary)
        << std::string("RIFF\xac\x58\x01\0WAVEfmt \x10\0\0\0\1\0\1\0\x44\xac\0\0\x88\x58\1\0\2\0\x10\0data\x88\x58\1\0",
               44)
        << std::string(reinterpret_cast<char*>(flat.data()), flat.size() * 2);
    Process p({.assets = speaker.folder, .sound = true});
    auto& s = p.sound();
    EXPECT_NEAR(speaker.hears([&] { s.effect("beep"); }), 4321, 40);
    s.muteEffects(true);
    EXPECT_TRUE(speaker.hears([&] { s.music("beep"); }));
    s.muteMusic(true);
    EXPECT_TRUE(speaker.silent());
    s.music("");
    s.music("beep");
    EXPECT_TRUE(speaker.silent());
    EXPECT_TRUE(speaker.hears([&] { s.muteMusic(false); }));
    EXPECT_TRUE(p.log.errors().empty());
}

// Here the first one is silent, as it may be made too late to be heard on a busy machine.
TEST(Sound, WhatIsAskedForAgainCanSoundOtherwise) {
    Speaker speaker;
    std::ofstream(speaker.folder + "/sounds.json") << R"({"effects": {
        "ding": {"loud": 0, "notes": ["bell 0 A5 .2"]}, "ding.again": {"loud": 0.1, "notes": ["bell 0 A5 .2"]}}})";
    Process p({.assets = speaker.folder, .sound = true});
    auto ding = [&] { p.sound().effect("ding"); };
    ding();
    EXPECT_TRUE(speaker.silent());
    auto twice = [&] {
        ding();
        std::this_thread::sleep_for(std::chrono::milliseconds(50)); // both at once are one
        ding();
    };
    EXPECT_TRUE(speaker.hears(twice));
}

TEST(Sound, GoesOnWithoutADevice) {
    Speaker speaker;
    setenv("SDL_AUDIODRIVER", "none", 1);
    Process p({.sound = true});
    p.sound().music("bgm1");
    p.sound().effect("click");
    p.sound().voice("P1");
    p.sound().muteMusic(true);
    p.sound().muteEffects(true);
    EXPECT_EQ(p.sound().playing(), "bgm1");
    EXPECT_EQ(p.log.recent().size(), 1u);
}

TEST(Sound, ManyAtOnceAreTurnedDownInsteadOfCut) {
    Speaker speaker;
    Process p({.sound = true});
    auto all = [&] {
        for (auto* name : {"hit", "win", "blast", "dieLands", "drum", "thump", "pick", "levelup", "warning"})
            p.sound().effect(name);
    };
    int loudest = 0;
    for (int round = 0; round < 20 && loudest < 20000; ++round) { // the effects are made one after the other
        while (!speaker.silent()) {}
        loudest = std::max(loudest, speaker.hears(all));
    }
    EXPECT_GT(loudest, 20000);
    EXPECT_LT(loudest, 28000);
}

TEST(Sound, IsSilentWhileNobodyLooks) {
    Speaker speaker;
    Process p({.sound = true});
    auto& s = p.sound();
    EXPECT_TRUE(speaker.hears([&] { s.music("bgm2"); }));
    s.sleep(true);
    s.effect("win");
    EXPECT_TRUE(speaker.fallsSilent());
    EXPECT_TRUE(speaker.hears([&] { s.sleep(false); }));
}

TEST(Sound, BarsFollowEachOtherWithoutAClick) {
    SoundList list;
    list.tunes["up"] = {"1 5", "1------- | 5-------"};
    list.companions["all"] = {.voice = "strings", .plays = "*"};
    Band band({.parts = {"up 1 zither"}, .with = {"all"}, .tempo = 200}, list);
    auto before = band.next();
    for (int bar = 0; bar < 4; ++bar) {
        auto s = band.next();
        int step = 0;
        for (size_t i = 2; i < s.size(); ++i)
            step = std::max(step, std::abs(s[i] - s[i - 2]));
        EXPECT_GT(step, 100);
        EXPECT_LT(std::abs(s[0] - before[before.size() - 2]), step);
        before = s;
    }
}

TEST(Sound, TunesFitTheirChords) {
    Log log;
    auto v = boost::json::parse(Files(log, "assets", "").asset("sounds.json").value());
    auto list = Json(v).as<SoundList>([](auto& where, auto& why) { ADD_FAILURE() << where << ": " << why; });
    EXPECT_FALSE(list.tunes.empty());
    for (auto& [name, tune] : list.tunes) {
        std::istringstream chords(tune.chords);
        EXPECT_EQ(std::ranges::count(tune.melody, '|') + 1,
            std::distance(std::istream_iterator<std::string>(chords), {}))
            << name;
    }
    for (auto& [name, how] : list.music) {
        for (auto& part : how.parts)
            EXPECT_TRUE(list.tunes.contains(part.substr(0, part.find(' ')))) << name << ": " << part;
        for (auto& companion : how.with)
            EXPECT_TRUE(list.companions.contains(companion)) << name << ": " << companion;
    }
    for (auto& [name, other] : list.names)
        EXPECT_TRUE(list.effects.contains(other) || list.music.contains(other)) << name;
}

} // namespace
