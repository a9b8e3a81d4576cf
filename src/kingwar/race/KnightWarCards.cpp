#include "kingwar/race/KnightWarCards.h"
#include "core/models/DataManager.h"
#include "core/popups/Tooltip.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "kingwar/KingWarTables.h"
#include "kingwar/race/KnightWarDuelPanel.h"

static const kingwar_card* rowOf(int card) { return Services::Cache->of<KingWarTables>().KingwarCardList[card]; }

// --- playing a card ---

void KnightWarCardOKPanel::show(const KingWarData::RaceMemberInfo& info, int type) {
    show(type, info.uid, 0, {info.role_name, info.quality, info.good, info.bad, info.mod});
}

void KnightWarCardOKPanel::show(const KingWarData::RaceEventDetail& info) {
    show(info.type, info.uid, info.id, {info.role_name, info.quality, info.good, info.bad, info.mod});
}

void KnightWarCardOKPanel::show(int type, const std::string& uid, int event, const Target& who) {
    auto play = [this, type, uid, event] {
        const JsonObject request{{"type", type}, {"uid", uid}, {"evid", event}};
        auto played = [this, type](const Message& msg) { duelPanel->onCardInfo(type, msg); };
        Socket->Ask(CMD.KingWar_card, request, {this, played});
    };
    // Each race has its own hand, and the next card may change before the answer.
    auto about = [this] { return std::pair(duelPanel->type, duelPanel->heldCards()); };
    ask(who, duelPanel->held(), {this, about}, {this, play});
}

// --- a card that was played on the player ---

void KnightWarEventPanel::onCreate() {
    CardEvent::onCreate();
    delBtn->onClick = {this, &KnightWarEventPanel::remove};
    getBtn->onClick = {this, &KnightWarEventPanel::claim};
    for (auto* answer : {&replayBtn, &fightBackBtn})
        (*answer)->onClick = {this, [this] {
                                  setActive(false);
                                  duelPanel->cardOKPanel->show(_info);
                              }};
}

void KnightWarEventPanel::show(const KingWarData::RaceEventDetail& info) {
    _info = info;
    CardEvent::show(
        {
            .card = rowOf(info.cid),
            .name = info.role_name,
            .mod = info.mod,
            .quality = info.quality,
            .claimed = info.done == 1,
        },
        duelPanel->held());
}

void KnightWarEventPanel::remove() {
    const JsonObject event{{"type", _info.type}, {"id", _info.id}};
    auto removed = [this, type = _info.type](const Message& msg) {
        duelPanel->removeEvent(type, msg.data()["id"].number());
    };
    Socket->AskInTurn(CMD.KingWar_delEvent, event, {this, removed});
    setActive(false);
}

void KnightWarEventPanel::claim() {
    auto claimed = [this, id = _info.id](const Message&) {
        if (_info.id == id) showClaimed();
    };
    Socket->AskInTurn(CMD.KingWar_fetchEventRes, {{"type", _info.type}, {"id", _info.id}}, {this, claimed});
}

// --- a card in the list ---

void KnightWarEventItem::show(const KingWarData::RaceEventInfo& event) {
    auto* row = rowOf(event.cid);
    card->node().need<Sprite>().set("event" + std::to_string(event.cid));
    if (row) Tooltip::explain(*card, row->tips_des);
    card->onClick = {this, [this, id = event.id] { duelPanel->openEvent(id); }};
}

void KnightWarEventList::show(const std::vector<KingWarData::RaceEventInfo>& events) {
    const float seen = offset;
    fill(events);
    layHand(*this, items());
    moveTo(seen);
}
