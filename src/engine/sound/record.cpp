#include "engine/sound/record.h"
#include "engine/sound/score.h"
#include "engine/system/Log.h"
#include <filesystem>
#include <fstream>

static void add(std::string& to, uint32_t number, int bytes) { // lowest byte first
    for (int i = 0; i < bytes; ++i)
        to += char(number >> (8 * i));
}

static bool save(const std::string& path, const std::vector<int16_t>& samples) {
    constexpr uint32_t sides = 2, each = 2, header = 36;
    const auto bytes = uint32_t(samples.size()) * each;
    std::string wav = "RIFF";
    add(wav, header + bytes, 4);
    wav += "WAVEfmt ";
    add(wav, 16, 4);
    add(wav, 1, 2); // format: uncompressed samples
    add(wav, sides, 2);
    add(wav, Tape::rate, 4);
    add(wav, Tape::rate * sides * each, 4);
    add(wav, sides * each, 2);
    add(wav, each * 8, 2);
    wav += "data";
    add(wav, bytes, 4);
    for (int16_t sample : samples)
        add(wav, uint32_t(uint16_t(sample)), 2);
    return bool(std::ofstream(path, std::ios::binary) << wav);
}

bool recordSounds(const Files& files, Log& log, const std::string& folder, std::string_view only) {
    std::error_code trouble;
    std::filesystem::create_directories(folder, trouble);
    const SoundList list = soundList(files, log);
    bool saved = true;
    auto wanted = [&](const std::string& name) { return !name.empty() && name.starts_with(only); };
    for (auto& [name, effect] : list.effects)
        if (wanted(name)) saved &= save(folder + "/" + name + ".wav", play(effect));
    for (auto& [name, how] : list.music) {
        if (!wanted(name)) continue;
        constexpr size_t minute = size_t(Tape::rate) * 2 * 60;
        Band band(how, list);
        std::vector<int16_t> all;
        while (all.size() < minute) {
            const auto bar = band.next();
            all.insert(all.end(), bar.begin(), bar.end());
        }
        saved &= save(folder + "/music_" + name + ".wav", all);
    }
    if (!saved) log.error("sounds could not be written to " + folder);
    return saved;
}
