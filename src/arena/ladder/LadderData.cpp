#include "arena/ladder/LadderData.h"
#include "arena/ladder/LadderTables.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include <set>

static void odd(const std::string& what) { Process::current().log.error("ladder: " + what); }

static const ladder_card* cardWith(int card) { return Services::Cache->of<LadderTables>().ladderCardList[card]; }

void LadderData::init(Json told) {
    initData(told);
    std::set<int> taken;
    std::erase_if(members.edit(), [&](auto& member) {
        const bool exists = member.rank >= 1 && member.rank <= places,
                   fits = exists && taken.insert(member.rank).second;
        if (!fits)
            odd("place " + std::to_string(member.rank) + " of " + member.id +
                (exists ? " is taken" : " does not exist"));
        return !fits;
    });
    std::erase_if(events.edit(), [](auto& event) {
        const bool known = cardWith(event.cardid);
        if (!known) odd("event " + std::to_string(event.id) + " has the unknown card " + std::to_string(event.cardid));
        return !known;
    });
    for (int card : cards.get())
        if (!cardWith(card)) odd("there is no card " + std::to_string(card));
}

const ladder_card* LadderData::nowCard() const { return cards->empty() ? nullptr : cardWith(cards->front()); }

const LadderData::Member* LadderData::getMember(std::string_view player) const {
    auto found = std::ranges::find(members.get(), player, &Member::id);
    return found == members->end() ? nullptr : &*found;
}

const LadderData::Event* LadderData::getEvent(int event) const {
    auto found = std::ranges::find(events.get(), event, &Event::id);
    return found == events->end() ? nullptr : &*found;
}

// --- the last visit ---

std::string LadderData::lookKey() { return Data->role->key("ladder"); }

LadderData::Look LadderData::lastLook() const {
    auto parts = StringUtil::Split(Process::current().preferences().text(lookKey()), ':');
    if (parts.size() != 3) return {};
    Look look{toNumber(parts[0]), toNumber(parts[1]), toNumber(parts[2])};
    return look.id == id && look.gid == gid ? look : Look();
}

void LadderData::look(Look now) {
    const std::string text = StringUtil::join(std::array{now.id, now.gid, now.rank}, ":");
    Process::current().preferences().set(lookKey(), text);
}
