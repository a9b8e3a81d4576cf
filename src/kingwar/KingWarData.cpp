#include "kingwar/KingWarData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Settings.h"
#include "engine/Process.h"
#include <algorithm>

KingWarData::KingWarData() = default;
KingWarData::~KingWarData() = default;

static void odd(const std::string& what) { Process::current().log.error("king war: " + what); }

void KingWarData::initRaceInfo(Json data) {
    race = json2info<RaceInfo>(data);
    if (auto& members = race->list; !members.empty() && members.size() != racers) {
        odd("there are " + std::to_string(members.size()) + " racers");
        members.resize(racers);
    }
    for (int round = 0; auto& matches : race->raceList) {
        const size_t most = 8u >> round++;
        const std::string name = "race" + std::to_string(round);
        matches = json2info<std::vector<RaceRaceInfo>>(data[name]);
        if (matches.size() > most) {
            odd(name + " has " + std::to_string(matches.size()) + " matches");
            matches.resize(most);
        }
        for (auto& match : matches) {
            if (match.uid.empty() || race->member(match.uid)) continue;
            odd(match.uid + " won in " + name + " without being a racer");
            match = {};
        }
    }
}

const KingWarData::RaceMemberInfo* KingWarData::RaceInfo::member(std::string_view uid) const {
    auto found = std::ranges::find(list, uid, &RaceMemberInfo::uid);
    return uid.empty() || found == list.end() ? nullptr : &*found;
}

KingWarData::RaceMemberInfo* KingWarData::RaceInfo::member(std::string_view uid) {
    return const_cast<RaceMemberInfo*>(std::as_const(*this).member(uid));
}

// The server only tells when the coaches leave. Setting "kingwar_moments" has the seconds from then on: four rounds on
// the lands, four for the crown, and the next war.
static std::vector<int64_t> momentsOf(int64_t departure) {
    const auto* row = Services::Cache->SettingInfo["kingwar_moments"];
    std::vector<int64_t> all;
    if (row && departure)
        for (auto& seconds : StringUtil::Split(row->value, ','))
            all.push_back(departure + toNumber(seconds));
    return all;
}

// A moment is told for a minute more, so that panels ask again if the server is a little late.
static int64_t coming(int64_t moment) {
    constexpr int late = 60;
    return moment + late > Services::Data->role->now() ? moment : 0;
}

int64_t KingWarData::nextRound(int race, int step) const {
    constexpr int rounds = 4;
    const auto moments = momentsOf(apply_end_time);
    const size_t next = size_t(step + (race == EmperorRace ? rounds : 0));
    return step < rounds && next < moments.size() ? coming(moments[next]) : 0;
}

int64_t KingWarData::nextWar() const {
    const auto moments = momentsOf(apply_end_time);
    return moments.empty() ? 0 : coming(moments.back());
}

int KingWarData::gradeOf(int star) {
    if (star < 1 || star > 10) return 0;
    return star <= 3 ? 1 : star <= 6 ? 2 : star <= 8 ? 3 : star == 9 ? 4 : 5;
}

std::string KingWarData::getColorByStar(int star) {
    static constexpr const char* colors[] = {"", "[00e4ff]", "[d200ff]", "[ff8c26]", "[ff0808]", "[ffc926]"};
    return colors[gradeOf(star)];
}
