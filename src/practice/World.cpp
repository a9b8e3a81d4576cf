#include "practice/World.h"
#include "core/session/Packing.h"
#include "data/Blob.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include "practice/wars/FactionWar.h"
#include "practice/wars/LandWar.h"
#include <sstream>

using namespace practice;

static JsonValue tableIn(const std::string& file, Log& log) {
    return parseCommented(contents(file).value_or("[]"), file, log);
}

// Without a folder for roles, as in tests and pictures, everything is open.
World::World(const PracticeOptions& options, Log& log, double last)
    : options_(options),
      log_(log),
      seed_(options.chance ? options.chance : std::random_device()()),
      began_(std::max(now(), last)), // the device's clock may have been set back
      calendar_(tableIn(options.folder + "/calendar.json", log), options.data.empty() ? began_ : 0) {
    ahead_ = (last > 0 ? std::max(last, began_ - lived) : began_) - now();
}

double World::now() const { return (options_.clock > 0 ? options_.clock : device_.unix()) + ahead_; }

void World::goTo(double time) { ahead_ += std::max(0., time - now()); }

int World::chance(int below, const std::string& whose) {
    if (below < 2) return 0;
    auto [own, fresh] = chances_.try_emplace(whose);
    if (fresh) own->second.seed(seed_ + unsigned(std::hash<std::string>()(whose)));
    return int(own->second() % unsigned(below));
}

CacheData& World::design() {
    if (design_) return *design_;
    const std::string& packed = designData();
    auto trouble = [this, there = !packed.empty()](auto& where, auto& why) {
        if (there) log_.error("design data: " + where + ": " + why);
    };
    design_ = std::make_unique<CacheData>(trouble);
    try {
        if (!packed.empty())
            readTables(*design_,
                decompression(DESDecrypt(packed, setting("CacheKey"), setting("CacheStart")), largestDesignData));
    } catch (const BadData& e) {
        log_.error(std::string("the design data cannot be read: ") + e.what());
    }
    return *design_;
}

// Adds what the file can't know: when the anniversary is, and when the factions are at war.
static std::string datedTables(std::string_view plain, int64_t now, const Hours& anniversary) {
    static constexpr std::string_view events = "act_anniversary", settings = "setting";
    CacheHeader header = parseCacheHeader(plain);
    const std::string_view all = plain.substr(size_t(header.pos + header.size));
    std::vector<std::pair<std::string, std::string>> tables;
    for (auto& [name, place] : Json(header.data).members()) {
        std::string rows(all.substr(size_t(Json(place)["offset"].big()), size_t(Json(place)["size"].big())));
        if (name == events) {
            JsonValue dated = boost::json::parse(rows);
            for (auto& row : dated.as_array())
                for (auto& [member, time] : {std::pair("open_time", anniversary.start), {"over_time", anniversary.end},
                         {"close_time", anniversary.close}})
                    row.as_object()[member] = time;
            rows = boost::json::serialize(dated);
        }
        if (name == settings) {
            auto hours = FactionWar::settings(now);
            hours["union_war_time"] = LandWar::hours(now);
            JsonValue dated = boost::json::parse(rows);
            for (auto& row : dated.as_array())
                if (auto found = hours.find(Json(row)["name"].text()); found != hours.end())
                    row.as_object()["value"] = found->second;
            rows = boost::json::serialize(dated);
        }
        tables.emplace_back(name, std::move(rows));
    }
    const Json known = header.data;
    return known.has(events) || known.has(settings) ? writeTables(tables) : std::string();
}

const std::string& World::designData() {
    std::string file = contents(options_.designData).value_or("");
    if (file == designFile_) return designData_;
    designFile_ = designData_ = std::move(file);
    const std::string key = setting("CacheKey"), start = setting("CacheStart");
    try {
        if (designFile_.empty()) return designData_;
        std::string plain = datedTables(decompression(DESDecrypt(designFile_, key, start), largestDesignData),
            int64_t(began_), calendar_.next("act_anniversary", began_));
        if (!plain.empty()) designData_ = DESEncrypt(compress(plain), key, start);
    } catch (const std::exception& e) { // the client will say what is wrong with it
        log_.info(std::string("the design data keeps its dates: ") + e.what());
    }
    return designData_;
}

int World::fileVersion() const { return versionOf(contents(options_.designData).value_or("")); }

std::string World::setting(std::string_view name) const {
    std::istringstream settings(contents(options_.assets + "/GameSetting.txt").value_or(""));
    for (std::string word, is, value; settings >> word;)
        if (word == name && settings >> is >> value) return value;
    return "";
}
