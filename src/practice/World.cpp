#include "practice/World.h"
#include "core/session/Packing.h"
#include "data/Blob.h"
#include "engine/system/Log.h"
#include "practice/Bytes.h"
#include "practice/Practice.h"
#include <chrono>
#include <sstream>

using namespace practice;

World::World(const PracticeOptions& options, Log& log)
    : options_(options), log_(log), chance_(options.chance ? options.chance : std::random_device()()) {}

double World::now() const {
    std::chrono::duration<double> real = std::chrono::system_clock::now().time_since_epoch();
    return real.count() + ahead_;
}

void World::goTo(double time) { ahead_ += std::max(0., time - now()); }
int World::chance(int below) { return int(chance_() % unsigned(std::max(1, below))); }

CacheData& World::design() {
    if (design_) return *design_;
    auto packed = contents(options_.designData);
    auto trouble = [this, there = packed.has_value()](auto& where, auto& why) {
        if (there) log_.error("design data: " + where + ": " + why);
    };
    design_ = std::make_unique<CacheData>(trouble);
    try {
        if (packed)
            readTables(*design_,
                decompression(DESDecrypt(*packed, setting("CacheKey"), setting("CacheStart")), largestDesignData));
    } catch (const BadData& e) {
        log_.error(std::string("the design data cannot be read: ") + e.what());
    }
    return *design_;
}

std::string World::setting(std::string_view name) const {
    std::istringstream settings(contents(options_.assets + "/GameSetting.txt").value_or(""));
    for (std::string word, is, value; settings >> word;)
        if (word == name && settings >> is >> value) return value;
    return "";
}
