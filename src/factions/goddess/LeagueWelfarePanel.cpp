#include "factions/goddess/LeagueWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "factions/LeagueData.h"
#include "factions/goddess/GoddessTables.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"

Property<int>& LeagueWelfarePanel::medals() { return Data->role->league_medal; }

void LeagueWelfarePanel::onCreate() {
    okBtn->onClick = {this, [this] { Socket->Ask(CMD.League_pray, {}, {this, &LeagueWelfarePanel::onInfo}); }};
}

void LeagueWelfarePanel::show() { setActive(true); }

void LeagueWelfarePanel::onEnable() {
    avatar->changeDirect = BaseAvatar::Right;
    avatar->show(Data->role->mod);
    calm();
    float x = -250, seconds = 23;
    for (auto& one : afloat) { // each rises slowly and shrinks
        auto& way = process().tween(one->node(), Motion::Place, Vec2{x, 60}, Vec2{x * .6f, 560}, seconds);
        way.with(Ease::Linear).looping(Play::Loop);
        way.time = std::fmod(seconds * 7, 19.);
        auto& size = process().tween(one->node(), Motion::Scale, Vec2{1, 1}, Vec2{.3f, .3f}, seconds);
        size.with(Ease::Linear).looping(Play::Loop);
        size.time = way.time;
        x += 126;
        seconds += 3;
    }
}

void LeagueWelfarePanel::showMedal(const int& value) {
    resTxt->set(tr("LeagueWelfarePanel.resTxt", StringUtil::formatCount(value)));
    draw();
}

// --- price and gift of the next prayer ---

void LeagueWelfarePanel::draw() {
    auto& league = Data->of<LeagueData>();
    const int left = league.pray_num;
    auto& tables = Cache->of<GoddessTables>();
    auto& prices = tables.LeagueGiftPayList;
    auto* next = prices[1 - left];
    if (!next && prices.Count()) next = &*prices.begin(); // the last one holds for all later prayers
    const auto item = next && left < 1 ? ResInfo::str2item(next->req) : std::nullopt;
    const int64_t price = item ? amountOf(next->req) : 0;
    const bool told = tables.LeagueGiftList[league.gift_level] && (left >= 1 || price > 0);
    okBtn->enable(told, tr("LeagueWelfarePanel.untold")); // so that nobody pays for something unknown
    okBtn->calm = price > 0;                              // it pays without a question
    priceTxt->setActive(price > 0);
    if (price > 0) priceTxt->show(next->req);
    levelTxt->set(tr("LeagueWelfarePanel.levelTxt", "Lv.", league.gift_level));
    showGifts(1);
    if (left >= 1) return countTxt->set(tr("LeagueWelfarePanel.countTxt.1", left));

    Data->role->league_pray = 0;
    countTxt->set(tr("LeagueWelfarePanel.countTxt.2", item && item->baseInfo ? item->baseInfo->name : "",
        StringUtil::ofNeeded(medals(), price)));
}

void LeagueWelfarePanel::showGifts(int times) {
    auto* gift = Cache->of<GoddessTables>().LeagueGiftList[Data->of<LeagueData>().gift_level];
    grid->show(gift ? gift->res : "", times);
}

// --- a prayer ---

void LeagueWelfarePanel::onInfo(const Message& msg) {
    Data->of<LeagueData>().initData(msg.data());
    const int times = std::max(1, msg.data()["crit"].number());
    calm();
    showGifts(times);
    release(times);
    rise->together(gain());
    rise->after(.4f, {this, &LeagueWelfarePanel::calm});
    times > 1 ? celebrate(times) : Tip->show(tr("LeagueWelfarePanel.got"));
}

Moves::Rows LeagueWelfarePanel::gain() { // the items of the gift hop, one after the other
    Moves::Rows rows;
    float delay = .1f;
    for (auto& box : grid->itembox) {
        if (!box->isActive()) continue;
        rows.push_back({*box, Motion::Shift, Vec2{}, Vec2{0, 26}, .14f, delay});
        rows.push_back({*box, Motion::Shift, {}, Vec2{}, .2f, delay + .14f, Ease::In});
        rows.push_back({*box, Motion::Flash, .8f, 0, .4f, delay});
        delay += .07f;
    }
    return rows;
}

void LeagueWelfarePanel::release(int times) {
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    auto& chance = process().chance;
    const int many = std::min(times, lanterns);
    const Vec2 hands = lamp->node().pos();
    Moves::Rows rows{{lamp, Motion::Alpha, 0, 1, .5f, .5f}};
    for (int i = 0; i < many; ++i) {
        auto& one = lantern[size_t(i)];
        const float side = many == 1 ? 30 : -260 + 520 * (float(i) + .5f) / float(many);
        const Vec2 end{side + 40 * chance.part() - 20, 330 + 130 * chance.part()};
        const float delay = .1f * float(i);
        rows.push_back({one, Motion::Place, hands, end, 1.7f, delay, Ease::InOut});
        rows.push_back({one, Motion::Scale, Vec2{1, 1}, Vec2{.42f, .42f}, 1.7f, delay});
        rows.push_back({one, Motion::Alpha, 1, 0, .5f, delay + 1.5f});
    }
    rise->play(std::move(rows));
}

void LeagueWelfarePanel::celebrate(int times) {
    celebration->setActive(true);
    celebration->begin("levelup");
    showTxt->set(tr("LeagueWelfarePanel.showTxt", times));
    showTxt->setActive(true);
    process().tween(showTxt->node(), Motion::Scale, Vec2{10, 10}, Vec2{1, 1}, .15f);
}

void LeagueWelfarePanel::calm() {
    rise->stop();
    for (auto& one : lantern)
        one->setActive(false);
    lamp->node().alpha = 1;
    celebration->setActive(false);
    showTxt->setActive(false);
    for (auto& box : grid->itembox)
        box->node().shift = {};
    draw();
}
