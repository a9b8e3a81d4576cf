#include "kingwar/crystals/KnightWarRewardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/ClaimButton.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/people/BaseAvatar.h"
#include <cstdio>

static constexpr float crooked = -6; // degrees; the player's weight tilts the chandelier

// --- lucky cards ---

void KnightWarLuckCard::show(const KingWarData::GiftLuckcardInfo& gift, int number, int held) {
    setActive(true);
    const bool open = gift.state == ClaimButton::Open, claimed = gift.state == ClaimButton::Claimed;
    paper->set("crownCard" + std::to_string(open ? 1 : claimed ? 2 : 0));
    freTxt->set(tr("KnightWarRewardPanel.freTxt", StringUtil::inked(held >= number, std::to_string(held)), number));
    Grid->show(gift.res);
    Grid->node().alpha = claimed ? .5f : 1;
    receivedTxt->setActive(claimed);
    receiveBtn->enable(open, claimed ? tr("KnightWarRewardPanel.receivedTxt") : tr("KnightWarRewardPanel.lacks"));
}

void KnightWarRewardPanel::showLuckCard() {
    auto& gifts = Data->of<KingWarData>().gift->luckcard;
    const size_t seen = std::min(gifts.size(), card.size());
    const auto held = std::ranges::count_if(gifts.begin(), gifts.begin() + std::ptrdiff_t(seen),
        [](auto& gift) { return gift.state > 0; });
    for (size_t i = 0; i < card.size(); ++i) {
        card[i].setActive(i < seen);
        if (i < seen) card[i].show(gifts[i], int(i) + 1, int(held));
    }
}

void KnightWarRewardPanel::claimCard(int id) {
    auto claimed = [this](const Message& msg) {
        auto& gifts = Data->of<KingWarData>().gift->luckcard;
        const int given = msg.data()["id"].number();
        if (auto gift = std::ranges::find(gifts, given, &KingWarData::GiftLuckcardInfo::id); gift != gifts.end())
            gift->state = ClaimButton::Claimed;
        showLuckCard();
    };
    Socket->AskInTurn(CMD.KingWar_luckCardGift, {{"id", id}}, {this, claimed});
}

// --- exchanging diamonds for crystals ---

void KnightWarRewardPanel::showExchanges() {
    std::vector<Exchange> offers;
    auto& war = Data->of<KingWarData>();
    for (auto& one : war.gift->exchange) {
        auto extra = ResInfo::str2item(one.res_extra);
        auto counted = [panel = Ref(this)](const Message& msg) {
            for (auto& offer : Data->of<KingWarData>().gift->exchange)
                if (offer.id == msg.data()["id"].number()) offer.num = msg.data()["num"].number();
            if (panel) panel->showExchanges();
        };
        offers.push_back({
            .goods = one.res,
            .price = one.req,
            .taken = one.num,
            .limit = one.max,
            .sold = one.num >= one.max,
            .daily = true,
            .desc = extra ? tr("KnightWarRewardItem.descTxt", extra->title(), extra->num) : "",
            .take = {CMD.KingWar_goldExchange, {{"id", one.id}}, {&war, counted}},
            .asks = DiamondsTip::KingWarGoldExchange,
            .unchecked = true,
        });
    }
    exchangePanel->scrollView->update(std::move(offers));
}

// --- the panel ---

void KnightWarRewardPanel::onCreate() {
    gather(holder, {{"ailasha", {{-120, -118}, 190, "carry"}}, {"baerda", {{124, -118}, 194, "carry"}},
                       {"ailin", {{-232, -204}, 250, "carry"}}, {"kelaiya", {{234, -204}, 244, "carry"}}});
    for (size_t i = 0; i < card.size(); ++i)
        card[i].receiveBtn->onClick = {this, [this, i] { claimCard(Data->of<KingWarData>().gift->luckcard[i].id); }};
    exchangeBtn->onClick = {this, [this] {
                                showExchanges();
                                exchangePanel->setActive(true);
                            }};
    receiveBtn->onClick = {this, &KnightWarRewardPanel::OnDailyGift};
    exchangeBtn->enable(false);
    receiveBtn->enable(false);
}

void KnightWarRewardPanel::follow(Bindings& bind) {
    auto count = [this](const int& crystals) { numTxt->set(StringUtil::formatCount(crystals)); };
    bind(Data->role->crystal, {this, count}, AtOnce);
}

void KnightWarRewardPanel::onEnable() { showChandelier(); }

void KnightWarRewardPanel::show(const Message& msg) {
    auto& war = Data->of<KingWarData>();
    war.gift = msg.as<KingWarData::GiftInfo>();
    exchangeBtn->enable(!war.gift->exchange.empty());
    showChandelier();
    showGift();
    showLuckCard();
    if (exchangePanel->isActive()) showExchanges();
    if (war.gift->done != 1)
        talk->say(tr("KnightWarRewardPanel.talk"), holder[2].overHead(), {.stay = 4, .side = Balloon::Right});
}

int KnightWarRewardPanel::burning() const {
    int bits = 0;
    auto& war = Data->of<KingWarData>();
    if (war.gift)
        for (size_t i = 0; i < std::min<size_t>(sources, war.gift->daily.size()); ++i)
            if (war.gift->daily[i].state == 1) bits |= 1 << i;
    return bits;
}

// Crystals hang below the burning candles until they are shaken off.
void KnightWarRewardPanel::showChandelier() {
    constexpr int bare = 32;
    auto& war = Data->of<KingWarData>();
    const bool done = war.gift && war.gift->done == 1;
    chandelier->set("crownLight" + std::to_string(burning() + (done || !war.gift ? bare : 0)));
    heap->set("crownCloth0");
    cloth->set("crownCloth1");
    self->pose(Data->role->mod, {.feet = {230, -507}, .high = 230, .does = "hang", .shadow = false});
    self->node().turn = -crooked; // keeps the player upright
    swing->turn = crooked;
    const auto sourcesOf = war.gift ? war.gift->daily : std::vector<KingWarData::GiftDatlyInfo>();
    for (size_t i = 0; i < welfareTxt.size(); ++i) {
        welfareTxt[i].setActive(i < sourcesOf.size());
        if (i >= sourcesOf.size()) continue;
        auto& one = sourcesOf[i];
        welfareTxt[i].set(
            tr("KnightWarRewardPanel.welfareTxt", one.state == 1 ? "FFE070" : "A8A0B8", one.name, one.rate));
    }
}

void KnightWarRewardPanel::showGift() {
    auto daily = ResInfo::str2info(Cache->setting("kingwar_base_crystal"));
    const int base = daily ? int(daily->num) : 0;
    auto& war = Data->of<KingWarData>();
    const float bonus = float(war.gift->rate) / 100.f * float(base);
    char more[32];
    std::snprintf(more, sizeof more, "%.7g", double(bonus));
    const bool done = war.gift->done == 1;
    numberTxt->set(std::to_string(base) + "[8CFF70]+" + more);
    numberTxt->node().alpha = done ? .6f : 1;
    additionTxt->set(tr("KnightWarRewardPanel.additionTxt", war.gift->rate));
    heap->node().alpha = done ? 0 : 1;
    receiveBtn->enable(!done, tr("KnightWarRewardPanel.tomorrow"));
    receiveBtn->node().dress.look = done ? "off" : "primary";
    receiveBtn->node().find("word")->need<Label>().set(
        tr(done ? "KnightWarRewardPanel.receivedTxt" : "KnightWarRewardPanel.get"));
}

void KnightWarRewardPanel::OnDailyGift() {
    const int before = Data->role->crystal;
    auto got = [this, before](const Message&) {
        Data->of<KingWarData>().gift->done = 1;
        receiveBtn->enable(false, tr("KnightWarRewardPanel.tomorrow"));
        shake();
        const int won = Data->role->crystal - before;
        shaking->then({this, [this, won] {
                           showGift();
                           main->role->fly("crystal_gold", won, numTxt->node(), &heap->node());
                       }});
    };
    Socket->Ask(CMD.KingWar_dailyGift, {}, {this, got});
}

// The chandelier swings to both sides and jolts, then all crystals fall.
void KnightWarRewardPanel::shake() {
    auto drop = [this] {
        showChandelier();
        SoundUtils::PlaySFX("magic");
    };
    rain->node().alpha = 1;
    shaking->play({{swing, Motion::Turn, crooked, crooked - 7, .3f, 0, Ease::InOut}})
        .then({{swing, Motion::Turn, crooked - 7, crooked + 12, .35f, 0, Ease::InOut}})
        .then({this, drop})
        .together({{swing, Motion::Turn, crooked + 12, crooked, .5f, 0, Ease::OutBack},
            {rain, Motion::Place, Vec2{0, 150}, Vec2{0, -110}, .7f, 0, Ease::In},
            {rain, Motion::Alpha, 1, 0, .15f, .6f}, {heap, Motion::Scale, Vec2{1, .7f}, Vec2{1.05f, 1.1f}, .7f}});
}
