#include "arena/FightLog.h"
#include "core/tools/GameDay.h"
#include "data/HeroConstants.h"

// The arena sends the time as text, the ladder in seconds.
static std::string timeOf(const ArenaData::ReplayList& log) {
    bool number = !log.time.empty() && log.time.find_first_not_of("0123456789") == std::string::npos;
    return number ? GameDay::text(toNumber<int64_t>(log.time), "MM-dd HH:mm:ss") : plain(log.time);
}

void ReplayListScrollItem::show(const ArenaData::ReplayList& log) {
    CombatLogItem::show({
        .combatid = log.combatid,
        .win = log.win,
        .role_name = log.role_name,
        .level = log.level,
        .mod = log.mod,
        .quality = log.quality,
    });
    std::string tag = log.short_name.empty() ? "" : plain("(" + log.short_name + ")");
    nameTxt->set(tag + HeroConstants::getHeroName(plain(log.role_name), log.quality));
    timeTxt->set(timeOf(log));
    int lost = log.newrank - log.oldrank;
    upSign->setActive(lost != 0);
    upSign->set(lost > 0 ? "downmark" : "upmark");
    rankTxt->set(std::to_string(std::abs(lost)));
}

void FightLog::onEnable() { Socket->Send(command_); }
