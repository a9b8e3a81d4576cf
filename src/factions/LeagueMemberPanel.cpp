#include "factions/LeagueMemberPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "pieces/Faction.h"

void LeagueMemberScrollItem::show(const LeagueData::MemberInfo& info) {
    auto* post = Cache->LeaguePositionList[std::to_string(info.pos)];
    showMember({
        .uid = info.uid,
        .name = info.role_name,
        .mod = info.mod,
        .quality = info.quality,
        .level = info.level,
        .badge = post ? std::to_string(info.pos) + "icon" : "",
        .post = post ? post->name : "",
        .total = info.point,
        .today = info.daily_point,
        .online = info.online == 1,
        .time = info.time,
    });
}

void LeagueMemberPanel::onMembers(const Message& msg) {
    list->update(msg.as<std::vector<LeagueData::MemberInfo>>("list"));
}

void LeagueMessagePanel::onEnable() {
    const int faction = Faction::orFirst(Data->role->league_id);
    sheet->set("chronicle" + std::to_string(faction));
    people->set("keepPeople" + std::to_string(faction));
    herald->show(std::string(Faction::somebody(faction)));
}

void LeagueMessagePanel::onLogs(const Message& msg) { list->update(msg.as<std::vector<LeagueData::Message>>("list")); }
