#include "promotions/heroes/CardCollectPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "data/Prices.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "hub/IndexMain.h"
#include "promotions/PromotionTables.h"

using Piece = PromotionData::CardCollectCardInfo::Piece;

static const card_collect_list* rowOf(int card) {
    return Services::Cache->of<PromotionTables>().CardCollectListList[card];
}

// --- a card in the list ---

static bool isOver(const PromotionData::CardCollectListInfo& card) { return card.end_time == 0; }

static std::string dateOf(const PromotionData::CardCollectListInfo& card) {
    constexpr int forEver = 1000;
    if (isOver(card)) return tr("CardCollectItem.dateTxt3");
    auto* row = rowOf(card.id);
    if (row && toNumber(row->end_day) >= forEver) return tr("CardCollectItem.dateTxt4");
    return tr("CardCollectItem.dateTxt1", GameDay::text(card.end_time, tr("CardCollectItem.dateTxt2")));
}

void CardCollectItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(id_); }};
}

void CardCollectItem::show(const PromotionData::CardCollectListInfo& card) {
    id_ = card.id;
    auto* row = rowOf(id_);
    icon->set(row ? "head_" + row->model : "");
    nameTxt->set(row ? row->name : "");
    const bool worn = row && Data->role->mod == row->model;
    dateTxt->set(worn ? tr("CardCollectItem.worn") : dateOf(card));
    dateTxt->color = card.urgent ? Color{255, 150, 130} : Color{};
    tipNum->show(card.tips);
    select(false);
}

void CardCollectItem::select(bool on) {
    kuang->set(on ? "mirrorHand2" : "mirrorHand1");
    if (on) tipNum->hide();
}

// --- a missing piece ---

void CardCollectDayItem::show(const card_collect_reward& reward, Piece piece) {
    setActive(true);
    showIf(piece != Piece::Taken, gifts, titleTxt); // afterwards one sees the hero here
    gifts->show(reward.res);
    titleTxt->set(piece == Piece::Today ? tr("CardCollectDayItem.today") : reward.desc);
    signBtn->setActive(piece == Piece::Missed);
    if (piece == Piece::Missed) priceTxt->show(Cache->setting("card_collect_pay"));
}

// --- the panel ---

PromotionData::CardCollectCardInfo& CardCollectPanel::seen() const {
    return Data->of<PromotionData>().cardCollect.show;
}
const card_collect_list* CardCollectPanel::row() const { return rowOf(seen().id); }

PromotionData::CardCollectListInfo* CardCollectPanel::listed(int card) const {
    auto& all = Data->of<PromotionData>().cardCollect.list;
    auto found = std::ranges::find(all, card, &PromotionData::CardCollectListInfo::id);
    return found == all.end() ? nullptr : &*found;
}

bool CardCollectPanel::over() const {
    auto* card = listed(seen().id);
    return card && isOver(*card);
}

Piece CardCollectPanel::pieceOf(int which) const { return over() ? Piece::Taken : seen().piece(which); }

static const card_collect_reward* rewardOf(const card_collect_list& card, int day) { // day 0: the gift for every day
    constexpr int each = 8;
    return Services::Cache->of<PromotionTables>().CardCollectRewardList[card.type * each - (each - 1) + day];
}

void CardCollectPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("CardCollectPanel.Show"));
    mainScrollView->lying = true;
    getBtn->onClick = {this, &CardCollectPanel::takeToday};
    dailyBtn->onClick = {this, [this] { take(CMD.ActCollectCard_dailyGift, {{"id", seen().id}}); }};
    setAvatarBtn->onClick = {this, [this] { wear(true); }};
    cancelAvatarBtn->onClick = {this, [this] { wear(false); }};
    tryBtn->onClick = {this, &CardCollectPanel::tryOn};
    for (int which = 1; which <= pieces; ++which) {
        day[size_t(which - 1)].itself->onClick = {this, &CardCollectPanel::takeToday};
        day[size_t(which - 1)].signBtn->onClick = {this, [this, which] { makeUp(which); }};
    }
}

void CardCollectPanel::onEnable() {
    countTime = 0;
    show();
}

void CardCollectPanel::onInfo(const Message& msg) {
    auto& offers = Data->of<PromotionData>();
    offers.cardCollect = msg.as<PromotionData::CardCollect>();
    auto& all = offers.cardCollect;
    std::erase_if(all.list, [](auto& card) {
        const bool unknown = !rowOf(card.id);
        if (unknown) Process::current().log.error("a card is offered that nobody knows: " + shown(card.id));
        return unknown;
    });
    dressForChannel();
    mainScrollView->update(all.list);
    show();
}

// On some channels a card shows another hero. At most one card is changed: the one with the highest id.
void CardCollectPanel::dressForChannel() {
    auto& cards = Cache->of<PromotionTables>().CardCollectListList;
    for (auto& card : cards) {
        auto* other = Cache->CardCollectChannelList[shown(card.id) + Data->role->channel.get()];
        if (!other) continue;
        card_collect_list changed = card;
        changed.icon = other->icon;
        changed.model = other->model;
        changed.image = other->image;
        changed.desc_2 = other->desc_2;
        return cards.set(card.id, changed);
    }
}

void CardCollectPanel::choose(int card) {
    if (chosen_.has(card)) return;
    if (countTime) show(); // ends the trying on
    mark(card);
    auto told = [this](const Message& msg) {
        seen() = msg.as<Card>();
        show();
    };
    auto lost = [this, card] {
        if (chosen_.has(card)) mark(seen().id);
    };
    Socket->AskNewest(CMD.ActCollectCard_card, {{"id", card}}, {this, told}, {this, lost});
}

void CardCollectPanel::mark(int card) {
    chosen_.choose(card);
    chosen_.mark(*mainScrollView);
}

void CardCollectPanel::show() {
    cancelInvoke(&CardCollectPanel::countDown);
    countTime = 0;
    if (auto* card = listed(seen().id)) card->tips = 0; // or its dot would come back when the list is shown anew
    mark(seen().id);
    own->pose(Data->role->mod, {{-262, -206}, 246});
    showPieces();
    showWords();
    showButtons();
}

void CardCollectPanel::showPieces() {
    auto* card = row();
    heroBox->pose(card ? card->model : "", {{2, -150}, 560});
    for (int which = 1; which <= pieces; ++which) {
        const Piece piece = card ? pieceOf(which) : Piece::Later;
        auto& part = shard[size_t(which - 1)];
        part.setActive(true);
        part.node().plain();
        part.set("mirrorShard" + shown(which * 10 + piece));
        auto* reward = card ? rewardOf(*card, which) : nullptr;
        auto& item = day[size_t(which - 1)];
        if (reward)
            item.show(*reward, piece);
        else
            item.setActive(false);
        if (reward) Tooltip::explain(*item.itself, rewardsOf(*reward));
        item.itself->enable(piece == Piece::Today); // a tap on another one tells what its reward is
    }
    glass->setActive(card && !seen().done);
    auto* daily = card ? rewardOf(*card, 0) : nullptr;
    dailyBtn->setActive(daily);
    if (daily) Tooltip::explain(*dailyBtn, rewardsOf(*daily));
    dailyBtn->enable(pieceOf(0) == Piece::Today, tr(over() ? "CardCollectPanel.over" : "CardCollectPanel.dailyGone"));
    dailyTip->show(pieceOf(0) == Piece::Today);
}

std::string CardCollectPanel::rewardsOf(const card_collect_reward& reward) const {
    return StringUtil::join(ResInfo::str2itemList(reward.res), "\n",
        [](const ItemInfo& item) { return item.title() + " x" + StringUtil::formatCount(item.num); });
}

void CardCollectPanel::showWords() {
    auto* card = row();
    auto* info = listed(seen().id);
    titleBtn->setActive(card);
    starTxt->setActive(card);
    endTimeTxt->setActive(info);
    if (!card) return talk->hush();
    nameTxt->set(card->name);
    constexpr int most = 5;
    const int stars = std::clamp(card->star, 0, most);
    std::string lit;
    for (int i = 0; i < most; ++i)
        lit += i == stars ? "[8A8098]★" : "★";
    starTxt->set(lit);
    Tooltip::explain(*titleBtn, card->desc_1 + "\n" + card->desc);
    if (info)
        endTimeTxt->set(
            isOver(*info) ? tr("CardCollectItem.cardCollectPanel") : tr("CardCollectPanel.endTimeTxt", dateOf(*info)));
    const std::string& says = seen().done ? tr("CardCollectPanel.whole") : card->desc_2;
    talk->say(says, {-30, 268}, {.in = .2f, .stay = 60, .side = Balloon::Right, .widest = 112});
}

void CardCollectPanel::showButtons() {
    auto* card = row();
    const bool done = card && seen().done == 1, worn = done && Data->role->mod == card->model;
    const bool today = card && seen().day >= 1 && seen().day <= pieces && pieceOf(seen().day) == Piece::Today;
    getBtn->setActive(card && !done);
    setAvatarBtn->setActive(done && !worn);
    cancelAvatarBtn->setActive(worn);
    const std::string rests = over()                 ? tr("CardCollectPanel.over")
                              : seen().day >= pieces ? tr("CardCollectPanel.missed", pieces - seen().taken())
                                                     : tr("CardCollectPanel.taken");
    getTxt->set(today ? tr("CardCollectPanel.getBtn", seen().taken() + 1) : rests);
    getBtn->enable(today, rests);
    tryBtn->enable(card && !done && !countTime); // a whole card is put on instead
    tipTxt->set(tr("CardCollectPanel.tipTxt1"));
}

// --- claiming pieces ---

void CardCollectPanel::take(std::string_view command, const JsonObject& data) {
    Socket->Ask(command, data, {this, &CardCollectPanel::onPiece});
}

void CardCollectPanel::takeToday() { take(CMD.ActCollectCard_gift, {{"id", seen().id}, {"day", 0}}); }

void CardCollectPanel::makeUp(int which) {
    const int64_t price = priceOf("card_collect_pay");
    Subject piece{this, [this] { return seen().id; }}; // another card may be shown while the question is open
    auto pay = [this, which, card = seen().id] { take(CMD.ActCollectCard_gift, {{"id", card}, {"day", which}}); };
    confirmSpend(DiamondsTip::CardCollectSign, tr("CardCollectDayItem.signBtn.DiamondsDialog", price), {this, pay},
        piece);
}

void CardCollectPanel::onPiece(const Message& msg) {
    Card before = seen(), now = msg.as<Card>();
    if (now.id != before.id) return; // another card is shown in the meantime
    seen() = now;
    moves->finish();
    Moves::Rows lift, snap;
    for (int which = 1; which <= pieces; ++which) {
        if (now.piece(which) != Piece::Taken || before.piece(which) == Piece::Taken) continue;
        auto& part = shard[size_t(which - 1)];
        day[size_t(which - 1)].setActive(false);
        constexpr Vec2 flat{1, 1}, near{1.15f, 1.15f}, edge{.02f, 1.15f};
        lift.push_back({part, Motion::Scale, flat, near, .3f});
        snap.push_back({part, Motion::Scale, near, edge, .25f, 0, Ease::In});
    }
    if (lift.empty()) return show();
    main->reveal(*this, now.done ? 2.4f : 1);
    SoundUtils::PlaySFX("glassTurns");
    auto whole = [this] {
        show();
        process().tween(glass->node(), Motion::Flash, 1, 0, .5f);
        if (!seen().done) return;
        SoundUtils::PlaySFX(SoundUtils::levelup);
        process().tween(heroBox->node(), Motion::Flash, 1, 0, .8f);
        heroBox->showAttack();
    };
    moves->play(std::move(lift)).then(std::move(snap)).then({this, whole});
}

// --- wearing the hero ---

void CardCollectPanel::wear(bool on) {
    auto changed = [this](const Message&) {
        mainScrollView->update(Data->of<PromotionData>().cardCollect.list);
        show();
    };
    Socket->Ask(CMD.ActCollectCard_avatar, {{"cardid", on ? JsonValue(seen().id) : JsonValue("")}}, {this, changed});
}

// For some seconds the player's figure and the hero in the mirror change places.
void CardCollectPanel::tryOn() {
    constexpr int seconds = 5;
    auto* card = row();
    if (!card || countTime) return;
    countTime = seconds;
    talk->hush();
    for (auto& part : shard)
        part->setActive(false);
    for (auto& item : day)
        item->setActive(false);
    glass->setActive(false);
    heroBox->show(Data->role->mod);
    own->show(card->model);
    for (auto& one : {heroBox.get(), own.get()})
        process().tween(one->node(), Motion::Flash, 1, 0, .5f);
    tryBtn->enable(false);
    tipTxt->set(tr("CardCollectPanel.tipTxt2", countTime));
    invoke(1, &CardCollectPanel::countDown, 1);
}

void CardCollectPanel::countDown() {
    if (--countTime > 0) return tipTxt->set(tr("CardCollectPanel.tipTxt2", countTime));
    show();
}
