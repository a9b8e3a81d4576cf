#include "welfare/shop/RechargePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/publisher/GameManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "welfare/WelfareHub.h"

static void flyToPurse(int diamonds, const Node& from) {
    auto& hub = *Services::main;
    hub.role->fly("gem", diamonds, hub.resPanel->goldTxt->node(), &from);
}

// --- a card ---

void RechargeCardItem::onCreate() {
    for (auto& one : fruit)
        places_.push_back(one->node().rest());
    buyBtn->onClick = {this, &RechargeCardItem::buy};
    bird->onClick = {this, &RechargeCardItem::chat};
}

void RechargeCardItem::show(const pay_info& row) {
    dinfo = &row;
    tree->set("orchardTree" + std::to_string(row.id));
    titleTxt->set(row.name);
    desc1Txt->set(tr("RechargeCardItem.desc1Txt", row.gold_now));
    if (auto* allows = Cache->VipList[row.id]) desc2Txt->set(tr("RechargeCardItem.desc2Txt", allows->vip_num));
    desc3Txt->set(row.days ? tr("RechargeCardItem.desc3Txt", row.gold_day, row.days)
                           : tr("RechargeCardItem.desc3Txt1", row.gold_day));
    nameTxt->set(tr("RechargeCardItem.nameTxt", row.name, row.gold_day));
    showData(nullptr);
    buyBtn->enable(false); // until showData() is called
    told_ = false;
}

void RechargeCardItem::showData(const WelfareData::VipCard* card) {
    if (!dinfo) return;
    const bool owned = card, bought = owned && !card_.id && told_;
    card_ = card ? *card : WelfareData::VipCard();
    told_ = true;
    tree->node().alpha = owned ? 1 : .3f; // a faint preview
    sale->setActive(!owned);
    showIf(owned, nameTxt, remainTxt, bird, basket);
    const std::string today = tr(ripe() ? "RechargeCardItem.remain" : "RechargeCardItem.remainGot");
    remainTxt->set(card_.expire ? tr("RechargeCardItem.remainTxt2", today, std::max(card_.expire, 0))
                                : tr("RechargeCardItem.remainTxt1", today));
    buyBtn->setActive(!owned || ripe());
    buyBtn->enable(true);
    buyBtn->node().dress.look = owned ? "primary" : "good";
    buyBtn->node().touch();
    buyTxt->letters = owned ? "gold" : "white";
    gem->setActive(owned);
    buyTxt->set(owned ? tr("RechargeCardItem.get", dinfo->gold_day) : tr("RechargeCardItem.price", dinfo->price));
    showFruit();
    if (bought) grow();
}

void RechargeCardItem::grow() { // after the purchase the seedling grows into the tree, with its first diamonds
    const float foot = tree->node().size.y * .44f;
    Moves::Rows rows{
        {tree, Motion::Scale, Vec2{.12f, .12f}, Vec2{1, 1}, .9f, 0, Ease::OutBack},
        {tree, Motion::Shift, Vec2{0, -foot * .88f}, Vec2{}, .9f, 0, Ease::OutBack},
        {bird, Motion::Shift, Vec2{260, 190}, Vec2{}, .8f, .7f},
    };
    for (float delay = .8f; auto& one : fruit) {
        rows.push_back({one, Motion::Scale, Vec2{0, 0}, Vec2{1, 1}, .25f, delay, Ease::OutBack});
        delay += .07f;
    }
    falling_->play(std::move(rows));
}

void RechargeCardItem::showFruit() {
    for (size_t i = 0; i < places_.size(); ++i) {
        fruit[i].node().plain();
        fruit[i].node().moveTo(places_[i]);
        fruit[i].setActive(ripe());
    }
    const bool grows = card_.id && !ripe();
    buds->setActive(grows);
    constexpr int forLife = 9; // this card has no days to count, so the number of buds is arbitrary
    buds->set("orchardBuds" + std::to_string(card_.expire ? std::clamp(card_.expire - 1, 0, 30) : forLife));
}

void RechargeCardItem::buy() {
    if (card_.id)
        Socket->AskInTurn(CMD.Vip_dailyGift, {{"id", card_.id}});
    else if (dinfo)
        Manager->pay(dinfo->price, dinfo->name, *dinfo);
}

void RechargeCardItem::pick(const WelfareData::VipCard& card) {
    if (!ripe()) return showData(&card);
    card_ = card;
    buyBtn->setActive(false);
    constexpr float each = .08f, fall = .3f;
    const Vec2 into = basket->node().rest() + Vec2{0, 14};
    process().tween(tree->node(), Motion::Turn, -1.2f, 1.2f, .09f).with(Ease::InOut).looping(Play::PingPong);
    Moves::Rows rows;
    float delay = .1f;
    for (auto& one : fruit) {
        const float aside = float(int(rows.size()) % 5 - 2) * 7;
        rows.push_back({one, Motion::Place, one->node().rest(), into + Vec2{aside, 0}, fall, delay, Ease::In});
        rows.push_back({one, Motion::Scale, Vec2{1, 1}, Vec2{.5f, .5f}, fall, delay});
        delay += each;
    }
    falling_->play(std::move(rows)).then({this, &RechargeCardItem::fly});
}

void RechargeCardItem::fly() {
    process().tweenTo(tree->node(), Motion::Turn, 0, .2f);
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    flyToPurse(dinfo->gold_day, basket->node());
    const auto now = card_;
    showData(&now);
}

// The next feature of the card; the first line is skipped, as it only names the diamonds.
void RechargeCardItem::chat() {
    auto* allows = Cache->VipList[card_.id];
    auto lines = StringUtil::Split(allows ? allows->desc : "", '\n');
    if (lines.size() < 2) return;
    said_ = said_ % (lines.size() - 1) + 1;
    talk->say(lines[said_], bird->node().onCanvas({0, 20}), {.stay = 2});
}

// --- a pack of diamonds ---

void RechargeScrollItem::onCreate() {
    getBtn->onClick = {this, [this] { Manager->pay(nowInfo->price, nowInfo->name, *nowInfo); }};
}

int RechargeScrollItem::id() const { return nowInfo ? nowInfo->id : 0; }

void RechargeScrollItem::show(const pay_info& row) {
    nowInfo = &row;
    item->set("orchardHarvest" + std::to_string(std::clamp(row.position, 1, 6)));
    titleTxt->set(std::to_string(row.gold_now));
    extraTxt->set(tr("RechargeScrollItem.titleTxt2", row.gold_extra));
    getTxt->set(tr("RechargeCardItem.price", row.price));
    titleTxt->node().moveTo({0, -12});
}

void RechargeScrollItem::update() {
    const bool more = nowInfo->gold_extra > 0 && Data->of<WelfareData>().rechargeInfo.bought(nowInfo->id) == 0;
    extraTxt->setActive(more);
    titleTxt->node().moveTo({more ? -58.f : 0, -12});
}

void RechargeScrollItem::arrive() {
    flyToPurse(nowInfo->gold_now, item->node());
    process().tween(item->node(), Motion::Alpha, 0, 1, .3f, .8f);
}

// --- the panel ---

void RechargePanel::onCreate() {
    gather(friends, {{Data->role->icon, {{-262, 2}, 150}}, {"saixili", {{6, -50}, 146}}});
    welfareBtn->onClick = {this, [this] {
                               tipNum->hide();
                               panel->setActive(true);
                           }};
    mallBtn->onClick = {this, [] { main->welfare->showMallPanel(); }};
    for (int id = 1; id <= 3; ++id)
        if (auto* row = Cache->PayInfo[id]) cardOf(id)->show(*row);
    listPacks();
}

RechargeCardItem* RechargePanel::cardOf(int id) const {
    return id == 1 ? weekGet.get() : id == 2 ? monthGet.get() : id == 3 ? foreverGet.get() : nullptr;
}

// Shows the largest pack first. The fourth and the last pack change places, so that the smallest one begins the second
// row.
void RechargePanel::listPacks() {
    constexpr int diamonds = 2, inLine = 3;
    constexpr float wide = 206, high = 178;
    std::vector<const pay_info*> rows;
    for (auto& row : Cache->PayInfo)
        if (row.type == diamonds) rows.push_back(&row);
    if (rows.size() > 3) std::swap(rows[3], rows.size() == 4 ? rows[2] : rows.back());
    const float top = list->node().size.y / 2;
    for (size_t i = 0; i < rows.size(); ++i) {
        auto& pack = pack_.make(list->node());
        pack.node().moveTo({(float(i % inLine) - 1) * wide, top - high * (float(i / inLine) + .5f)});
        pack.show(*rows[i]);
        packs_.emplace_back(&pack);
    }
    list->length = high * float((rows.size() + inLine - 1) / inLine);
}

void RechargePanel::onVipInfo(const Message& msg) {
    auto& welfare = Data->of<WelfareData>();
    auto& info = welfare.rechargeInfo;
    welfare.rechargeInfo = msg.as<WelfareData::RechargeInfo>();
    bool ripe = false;
    for (int id = 1; id <= 3; ++id) {
        cardOf(id)->showData(info.card(id));
        ripe |= cardOf(id)->ripe();
    }
    if (std::ranges::find(info.cards, 1, &WelfareData::VipCard::gift) != info.cards.end()) tipNum->show(1);
    panel->showAgain();
    for (auto& pack : packs_)
        pack->update();
    if (ripe)
        talk->say(tr("RechargePanel.talk"), friends[0].overHead(), {.in = .2f, .stay = 4, .side = Balloon::Right});
}

void RechargePanel::onDailyInfo(const Message& msg) {
    const int id = msg.data()["id"].number();
    auto* card = Data->of<WelfareData>().rechargeInfo.card(id);
    if (!card || !cardOf(id)) return;
    card->daily = 0;
    cardOf(id)->pick(*card);
}

void RechargePanel::onGiftInfo(const Message& msg) {
    if (auto* card = Data->of<WelfareData>().rechargeInfo.card(msg.data()["id"].number())) card->gift = 0;
    panel->showInfo();
}

void RechargePanel::onNew(const Message& msg) { // the hub requests the cards
    for (auto& pack : packs_)
        if (pack->id() == msg.data()["id"].number()) pack->arrive();
}
