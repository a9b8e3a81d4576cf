#include "practice/wars/People.h"
#include "worldwar/map/WorldWarData.h"
#include <algorithm>
#include <tuple>

namespace practice {

// "w1" is the first.
static constexpr const char* alliances[] = {"守夜人", "北风之约", "麦浪之约", "第一盏灯", "远海渔火"};

std::vector<std::string> People::all() {
    auto uids = in(state(), "people").as<std::vector<std::string>>();
    for (auto& [uid, alliance] : state()["allies"].as_object())
        if (!std::ranges::count(uids, uid)) uids.emplace_back(uid);
    std::erase_if(uids, [this](auto& uid) { return !d_.card(uid)["role_name"]; }); // kept by an earlier program
    return uids;
}

std::vector<std::string> People::strongest() {
    auto uids = all();
    if (!Json(state()["home"]).text().empty()) uids.push_back(d_.role.text("uid"));
    std::ranges::sort(uids, {}, [this](auto& uid) { return std::tuple(-d_.card(uid).number("cpi"), uid); });
    return uids;
}

std::string People::allianceOf(const std::string& uid) {
    if (uid.empty()) return "";
    if (uid == d_.role.text("uid")) return Json(state()["alliance"]).text();
    // They have changed sides, or the file gives them one.
    if (const Json joined = Json(state()["allies"])[uid]) return joined.text();
    return "w" + std::to_string(1 + toNumber(uid) / 11 % 3);
}

std::string People::allianceName(const std::string& id) {
    const size_t number = id.size() == 2 && id[0] == 'w' ? size_t(id[1] - '1') : std::size(alliances);
    return number < std::size(alliances) ? alliances[number] : id; // those that players found go by their name
}

int People::sideOf(const std::string& uid) {
    if (uid.empty()) return SIDE_NONE;
    const std::string own = d_.role.text("uid"), alliance = allianceOf(own);
    return uid == own ? SIDE_SELF : !alliance.empty() && allianceOf(uid) == alliance ? SIDE_ALLY : SIDE_ENEMY;
}

bool People::friends(const std::string& uid, const std::string& other) {
    const std::string alliance = allianceOf(uid);
    return !uid.empty() && (uid == other || (!alliance.empty() && alliance == allianceOf(other)));
}

} // namespace practice
