#include "arena/ladder/LadderCards.h"
#include "arena/ladder/ArenaPanel.h"
#include "arena/ladder/LadderTables.h"
#include "core/models/DataManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"

static const ladder_card* rowOf(int card) { return Services::Cache->of<LadderTables>().ladderCardList[card]; }

// --- playing a card ---

void CardOKPanel::show(const LadderData::Member& member, int event) {
    auto play = [this, id = member.id, event] {
        auto played = [this, id, card = Data->of<LadderData>().nowCard()](const Message&) {
            panel_->throwCard(id, *card);
        };
        Socket->Ask(CMD.Ladder_card, {{"id", id}, {"evid", event}}, {this, played});
    };
    // The question closes if the player's cards change, or if this member leaves the group in the evening.
    auto about = [id = member.id] {
        auto& ladder = Data->of<LadderData>();
        return std::pair(ladder.cards.get(), ladder.getMember(id) != nullptr);
    };
    ask({member.name, member.quality, member.good, member.bad, member.mod}, Data->of<LadderData>().nowCard(),
        {this, about}, {this, play});
}

// --- cards played on the player ---

void ArenaCardListScrollItem::show(const LadderData::Event& event) {
    event_ = event.id;
    auto* row = rowOf(event.cardid);
    card->node().need<Sprite>().set("event" + std::to_string(event.cardid));
    if (row) Tooltip::explain(*card, row->tips_des);
    sign->show(row && row->type == 1 && !event.done);
    card->onClick = {this, [this] { panel_->arenaEventPanel->show(event_); }};
}

void EventListScrollView::show(const std::vector<LadderData::Event>& events) {
    const float seen = offset;
    fill(events);
    layHand(*this, items());
    moveTo(seen);
}

void ArenaEventPanel::onCreate() {
    CardEvent::onCreate();
    delBtn->onClick = {this, &ArenaEventPanel::remove};
    getBtn->onClick = {this, &ArenaEventPanel::claim};
    for (auto* button : {&replayBtn, &fightBackBtn})
        (*button)->onClick = {this, &ArenaEventPanel::answer};
}

void ArenaEventPanel::show(int id) {
    auto& ladder = Data->of<LadderData>();
    auto* event = ladder.getEvent(id);
    if (!event) return;
    event_ = id;
    CardEvent::show(
        {
            .card = rowOf(event->cardid),
            .name = event->fromName,
            .mod = event->mod,
            .quality = event->quality,
            .claimed = event->done == 1,
            .answerable = ladder.getMember(event->from) != nullptr,
        },
        ladder.nowCard());
}

void ArenaEventPanel::answer() {
    auto& ladder = Data->of<LadderData>();
    auto* event = ladder.getEvent(event_);
    auto* sender = event ? ladder.getMember(event->from) : nullptr;
    setActive(false);
    if (sender) panel_->cardOKPanel->show(*sender, event_);
}

void ArenaEventPanel::remove() {
    auto removed = [this, id = event_](const Message&) {
        std::erase_if(Data->of<LadderData>().events.edit(), [&](auto& event) { return event.id == id; });
        panel_->showEvents();
    };
    Socket->AskInTurn(CMD.Ladder_delEvent, {{"id", event_}}, {this, removed});
    setActive(false);
}

void ArenaEventPanel::claim() {
    auto claimed = [this, id = event_](const Message&) {
        for (auto& event : Data->of<LadderData>().events.edit())
            if (event.id == id) event.done = 1;
        panel_->showEvents();
        if (event_ == id) showClaimed();
    };
    Socket->AskInTurn(CMD.Ladder_getEventRes, {{"id", event_}}, {this, claimed});
}

// --- the log ---

void ArenaCardHisListScrollItem::show(const LadderData::CardHis& line) {
    auto* row = rowOf(line.cardid);
    const bool bad = row && row->bad();
    const std::string color = bad ? "d8402c" : "2f9a4c";
    winSign->set(bad ? "badmark" : "goodmark");
    card->set("event" + std::to_string(line.cardid));
    msgTxt->set(
        tr(line.type == 1 ? "ArenaCardHisListScrollItem.msgTxt.state1" : "ArenaCardHisListScrollItem.msgTxt.state2",
            color, plain(line.name), color, row ? row->name : "", row ? row->effect() : ""));
    timeTxt->set(GameDay::text(line.time, "MM-dd HH:mm:ss"));
}

void ArenaCardListPanel::onLog(const Message& msg) { list->update(msg.as<std::vector<LadderData::CardHis>>("list")); }
