// What all roles of one practice side share: time, chance and the design data. Nothing here belongs to a role.
#pragma once
#include "data/CacheData.h"
#include "engine/system/Clock.h"
#include "practice/Calendar.h"
#include <random>

class Log;
struct PracticeOptions;

namespace practice {

class World {
public:
    // "last": when something last happened there before the program began; 0: never.
    World(const PracticeOptions& options, Log& log, double last = 0);
    Log& log() const { return log_; }
    double now() const;     // Unix time
    void goTo(double time); // never back
    // Of a longer time that passes at once, or without the program, only the last hour is lived through: what was due
    // even earlier happens at its beginning.
    static constexpr double lived = 3600;
    double behind() const { return std::max(0., began_ - now()); } // seconds that still have to be lived through
    // 0 to below - 1. Whoever asks has luck of their own, so that a new rule leaves that of all others alone.
    int chance(int below, const std::string& whose);
    const Calendar& calendar() const { return calendar_; }
    CacheData& design(); // the same tables as the client's Cache; without rows when there is no file
    // The file with these as the client gets it: its events have their dates, and the wars their hours. Empty: there
    // is none.
    const std::string& designData();
    int fileVersion() const;                          // of the file itself: it has the same number at each start
    std::string setting(std::string_view name) const; // one of the client's, which hold for both sides

private:
    const PracticeOptions& options_;
    Log& log_;
    const unsigned seed_;
    std::map<std::string, std::mt19937> chances_; // by whose they are
    std::unique_ptr<CacheData> design_;
    std::string designFile_, designData_;
    const Clock device_;
    double ahead_ = 0;
    const double began_; // the start of the program
    const Calendar calendar_;
};

} // namespace practice
