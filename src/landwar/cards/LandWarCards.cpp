#include "landwar/cards/LandWarCards.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "landwar/LandWarTables.h"

static LandWarData::LandInfo& here() { return Services::Data->of<LandWarData>().landInfo; }

void LandWarCards::onCreate() {
    detailBtn->onClick = {this, [this] { cardPanel->setActive(true); }};
    for (auto& line : cardLogList)
        line->onReply = {this, &LandWarCards::showReplayPanel};
}

void LandWarCards::show() {
    showSelfCard();
    showCardLogs();
}

// --- the card of the player's order ---

void LandWarCards::showSelfCard() {
    myCard->show(here().card);
    usedSign->setActive(here().card_used == 1);
    auto ask = [] { Socket->Send(CMD.UnionWar_refresCard); };
    flashTxt->askAt(here().card_expire, {this, ask}, CountdownLabel::Minutes);
    if (cardPanel->isActive()) cardPanel->show();
    if (replayPanel->isActive()) replayPanel->showCard();
}

void LandWarCards::onRefresh(const Message& msg) {
    Data->of<LandWarData>().initCard(msg.data()["id"].number());
    here().card_expire = msg.data()["expire"].number();
    here().card_used = 0;
    showSelfCard();
}

void LandWarCards::play(const std::string& order) {
    auto played = [this, card = here().card, until = here().card_expire](const Message&) {
        if (card) Tip->show("[00ff00]" + card->desc_4 + "[-]", 20);
        if (here().card_expire != until) return; // the order has got another card in the meantime
        here().card_used = 1;
        showSelfCard();
        cardPanel->setActive(false); // it would cover the animation
    };
    Socket->Ask(CMD.UnionWar_usecard, {{"id", order}}, {this, played});
}

// --- cards that were played ---

void LandWarCards::onCard(const Message& msg) {
    showCard(msg.as<LandWarData::UseCardInfo>());
    Socket->Send(CMD.UnionWar_cardlog);
}

void LandWarCards::showCard(const LandWarData::UseCardInfo& used) {
    bigCard->showMovie(used, minesOf ? minesOf(used.to) : std::vector<Vec2>());
}

void LandWarCards::onLog(const Message& msg) {
    here().card_logs = msg.as<std::vector<LandWarData::CardLog>>("logs");
    showCardLogs();
}

void LandWarCards::showCardLogs() {
    auto& logs = here().card_logs;
    tipTxt->setActive(logs.empty());
    for (size_t i = 0; i < cardLogList.size(); ++i)
        cardLogList[i].show(i < logs.size() ? &logs[i] : nullptr);
}
