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

void LadderData::init() {
    membersList.clear();
    std::set<int> taken;
    for (auto& member : listOf<Member>(members.get())) {
        const std::string at = "place " + std::to_string(member.rank) + " of " + member.id;
        if (member.rank < 1 || member.rank > places)
            odd(at + " does not exist");
        else if (!taken.insert(member.rank).second)
            odd(at + " is taken");
        else
            membersList.push_back(std::move(member));
    }
    eventsList.clear();
    for (auto& event : listOf<Event>(events.get()))
        Cache->of<LadderTables>().ladderCardList[event.cardid]
            ? eventsList.push_back(std::move(event))
            : odd("event " + std::to_string(event.id) + " has the unknown card " + std::to_string(event.cardid));
    initCardInfo();
}

void LadderData::initCardInfo() {
    cardList.clear();
    nowCardId = cards->empty() ? 0 : cards->front();
    cardRest = int(cards->size());
    for (int card : cards.get()) {
        auto* row = Cache->of<LadderTables>().ladderCardList[card];
        if (!row) odd("there is no card " + std::to_string(card));
        cardList.push_back(row);
    }
    nowCardInfo = cardList.empty() ? nullptr : cardList.front();
}

bool LadderData::checkCard(int debuff) const {
    return std::ranges::any_of(cardList, [&](auto* card) { return card && card->debuff == debuff; });
}

const LadderData::Member* LadderData::getMember(std::string_view player) const {
    auto found = std::ranges::find(membersList, player, &Member::id);
    return found == membersList.end() ? nullptr : &*found;
}

const LadderData::Event* LadderData::getEvent(int event) const {
    auto found = std::ranges::find(eventsList, event, &Event::id);
    return found == eventsList.end() ? nullptr : &*found;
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

void LadderData::initRankData(Json list) { rankList = json2info<std::vector<RankMember>>(list); }
void LadderData::initLogs(Json list) { logList = json2info<std::vector<ArenaData::ReplayList>>(list); }
void LadderData::initCardLogs(Json list) { cardHisList = json2info<std::vector<CardHis>>(list); }
