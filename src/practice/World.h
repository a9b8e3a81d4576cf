// What all roles of one practice side share: the hour, chance and the design data. Nothing here belongs to a role.
#pragma once
#include "data/CacheData.h"
#include <random>

class Log;
struct PracticeOptions;

namespace practice {

class World {
public:
    World(const PracticeOptions& options, Log& log);
    Log& log() const { return log_; }
    double now() const;     // Unix time; tests let it run ahead
    void goTo(double time); // never back
    int chance(int below);  // 0 to below - 1
    CacheData& design();    // as the client's Cache; without rows when there is no file
    // The file with these, as the client gets it: its events take place today, and the war of the factions now. Empty:
    // there is none.
    const std::string& designData();
    std::string setting(std::string_view name) const; // of the client's settings, which hold it for both sides

private:
    const PracticeOptions& options_;
    Log& log_;
    std::mt19937 chance_;
    std::unique_ptr<CacheData> design_;
    std::string designFile_, designData_;
    int64_t dated_ = 0; // its events begin on that day, by its midnight
    double ahead_ = 0;
    const int64_t began_;
};

} // namespace practice
