#include "landwar/cards/LandWarCardPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "landwar/LandWarTables.h"
#include "landwar/cards/LandWarCards.h"

static const union_war_card* rowOf(int card) { return Services::Cache->of<LandWarTables>().UnionWarCardList[card]; }

// --- playing the card ---

void LandWarCardKnightItem::onCreate() {
    useBtn->onClick = {this, [this] { cards_->play(id_); }};
}

static std::string cardsOn(const LandWarData::CardTarget& target) {
    std::string text;
    for (auto& [name, count] : Json(target.cards).members())
        if (auto* row = rowOf(toNumber(name)))
            text +=
                row->name + (row->good() ? "[ffff00]x" : "[ffffff]x") + std::to_string(Json(count).number()) + "[-] ";
    return text;
}

void LandWarCardKnightItem::show(const LandWarData::CardTarget& target) {
    id_ = target.id;
    shortNameTxt->show(target.short_name);
    heroNameTxt->set(plain("[" + target.league + "]" + target.name));
    stateTxt->set(tr("LandWarCardKnightItem.stateStr", target.buff, target.debuff, cardsOn(target)));
    auto& war = Data->of<LandWarData>();
    const bool used = war.landInfo.card_used;
    useBtn->setActive(!used);
    flashTxt->setActive(used);
    flashTxt->show(war.landInfo.card_expire, {}, CountdownLabel::Minutes);
}

void LandWarCardPanel::onEnable() { show(); }

void LandWarCardPanel::onInfo(const Message& msg) {
    Data->of<LandWarData>().cardInfo = msg.as<LandWarData::CardInfo>();
    show();
}

void LandWarCardPanel::show() {
    auto& war = Data->of<LandWarData>();
    auto* card = war.landInfo.card;
    cardSign->show(card);
    descTxt->set(card ? card->desc_1 : "");
    flashTxt->show(war.landInfo.card_expire, {}, CountdownLabel::Minutes);
    showEffects();
    list->update(war.cardInfo.target);
}

// The effects in force on the player's order. Each relation counts as one more card.
void LandWarCardPanel::showEffects() {
    auto& info = Data->of<LandWarData>().cardInfo;
    const auto order = StringUtil::Split(Cache->setting("union_war_buff_order"), ',');
    for (size_t i = 0; i < effectSign.size(); ++i) {
        const int id = i < order.size() ? toNumber(order[i]) : 0;
        auto* row = rowOf(id);
        effectSign[i].setActive(row);
        effectList[i].setActive(row);
        if (!row) continue;
        effectSign[i].set("card" + std::to_string(id));
        auto found = info.cards.find(std::to_string(id));
        if (found == info.cards.end()) {
            effectList[i].set(tr("LandWarCardPanel.effectList1", row->name, 0));
            continue;
        }
        const int64_t count = found->second;
        effectList[i].set(tr("LandWarCardPanel.effectList2", row->name, std::to_string(count) + inkOf(row->good()),
            (row->good() ? "+" : "") + std::to_string((count + info.relation) * row->effect_value)));
    }
    effectList[3].set(tr("LandWarCardPanel.effectTxt4", info.relation));
    effectList[4].set(tr("LandWarCardPanel.effectTxt5", info.add));
}

// --- answering cards ---

void LandWarReplyPanel::onCreate() {
    for (auto* button : {&replayBtn, &backBtn})
        (*button)->onClick = {this, [this] {
                                  setActive(false);
                                  cards_->play(info_.id);
                              }};
}

void LandWarReplyPanel::show(const LandWarData::CardLog& log) {
    info_ = log;
    const bool good = log.good();
    titleBg->set(good ? "eventTitleBG1" : "eventTitleBG2");
    sign->set(good ? "goodwillword" : "maliceword");
    titleTxt->set(tr(good ? "LandWarReplyPanel.good" : "LandWarReplyPanel.bad"));
    badge->show(Data->of<LandWarData>().badgeOf(log.name));
    shortNameTxt->set(plain(log.name));
    talkTxt->set(tr(good ? "UnionWar.CardDescGood" : "UnionWar.CardDescBad"));
    msgTxt->set(tr(good ? "LandWarReplyPanel.msgTxt1" : "LandWarReplyPanel.msgTxt2", plain(log.name),
        inkOf(good) + std::to_string(log.num)));
    replayBtn->setActive(good);
    backBtn->setActive(!good);
    showCard();
    setActive(true);
}

void LandWarReplyPanel::showCard() {
    auto& here = Data->of<LandWarData>().landInfo;
    const bool answers = here.card && here.card->category == info_.type && !here.card_used;
    card->show(here.card);
    replayBtn->enable(answers);
    backBtn->enable(answers);
    tipTxt->setActive(!answers);
    tipTxt->set(tr(info_.good() ? "LandWarReplyPanel.tipTxt1" : "LandWarReplyPanel.tipTxt2"));
    flashTxt->setActive(here.card_used == 1);
    flashTxt->show(here.card_expire, {}, CountdownLabel::Minutes);
}
