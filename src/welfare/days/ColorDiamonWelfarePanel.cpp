#include "welfare/days/ColorDiamonWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "engine/draw/Figure.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"

// --- a gift ---

void ColorDiamondGift::show(const std::string& reward, ClaimButton::State state) {
    const bool open = state == ClaimButton::Open, claimed = state == ClaimButton::Claimed;
    if (auto gift = ResInfo::str2info(reward)) item->show(*gift);
    item->button->enable(open); // a tap on one that rests tells what it is
    item->node().alpha = claimed ? .5f : open ? 1 : .75f;
    getBtn->show(state);
    getBtn->setActive(!claimed);
    tick->setActive(claimed);
    light->setActive(open);
    if (open) process().tween(light->node(), Motion::Alpha, .35f, 1, .9f).with(Ease::InOut).looping(Play::PingPong);
}

// --- a day ---

ClaimButton::State ColorDiamondWelfareItem::Day::state(Side side) const {
    if (claimed & side) return ClaimButton::Claimed;
    return reached && (side == Free || card) ? ClaimButton::Open : ClaimButton::NotYet;
}

int ColorDiamondWelfareItem::Day::identity() const { return row->day; }

void ColorDiamondWelfareItem::onCreate() {
    freeSignBtn->onClick = coinBox->button->onClick = {this, [this] { panel_->claim(day_, Free, coinBox->node()); }};
    monthSignBtn->onClick = goldBox->button->onClick = {this, [this] { panel_->claim(day_, Card, goldBox->node()); }};
}

void ColorDiamondWelfareItem::show(const Day& day) {
    day_ = day;
    titleTxt->set(tr("ColorDiamondWelfareItem.titleTxt", day.row->day));
    free->show(day.row->normal_reward, day.state(Free));
    card->show(day.row->super_reward, day.state(Card));
    lock->setActive(!day.card && monthSignBtn->state() != ClaimButton::Claimed);
    setActive(true);
}

void ColorDiamond::show(const Days& shown) {
    int lit = 0;
    for (size_t i = 0; i < shown.size(); ++i) {
        days[i].show(shown[i]);
        lit |= int(shown[i].reached) << i;
    }
    stone->set("caveDiamond" + std::to_string(lit));
}

// --- the panel ---

void ColorDiamonWelfarePanel::onCreate() {
    goToRechargeBtn->onClick = {this, [] {
                                    main->welfare->hideColorDiamond();
                                    main->welfare->showRechargePanel();
                                }};
    player->show(holding(Data->role->mod, Tool::Hammer));
    showDays({.vip = 3}); // Until the server has told the days, all faces are dark, and nothing is locked.
}

void ColorDiamonWelfarePanel::onDisable() {
    if (main && main->isActive()) Data->role->act_manygold.update(0);
}

void ColorDiamonWelfarePanel::show() {
    auto& info = Data->of<WelfareData>().actManyGoldInfo;
    showDays(info);
    const int tier = std::clamp(info.vip, 1, 3); // the first card brings nothing here
    cardTxt->set(tr("ColorDiamonWelfarePanel.card" + std::to_string(tier)));
    cardTxt->setActive(true);
    daysTxt->set(tr("ColorDiamonWelfarePanel.daysTxt", std::max(info.days, 0)));
    daysTxt->setActive(true);
}

// Days with a gift to take come first, then today, days to come, and past days with the latest first.
static std::pair<int, int> turnOf(const ColorDiamondWelfareItem::Day& day, int today) {
    const int number = day.row->day;
    if (day.canGet()) return {0, number};
    if (number == today) return {1, number};
    return day.reached ? std::pair(3, -number) : std::pair(2, number);
}

void ColorDiamonWelfarePanel::showDays(const WelfareData::ActManyGoldInfo& info) {
    const bool card = info.vip >= Cache->number("so_many_gold_special");
    ColorDiamond::Days all;
    for (auto& row : Cache->of<WelfareTables>().SoManyGoldList)
        all.push_back({&row, info.claimed(row.day), row.day <= info.days, card});
    std::ranges::sort(all, {}, [&](auto& day) { return turnOf(day, info.days); });
    std::vector<ColorDiamond::Days> diamonds;
    for (size_t i = 0; i < all.size(); ++i) {
        if (i % ColorDiamond::faces == 0) diamonds.emplace_back();
        diamonds.back().push_back(all[i]);
    }
    list->update(diamonds);
    const auto reached = std::ranges::count_if(all, &Day::reached);
    light->node().alpha = float(reached) / float(std::max<size_t>(all.size(), 1));
}

void ColorDiamonWelfarePanel::claim(const Day& day, ColorDiamondWelfareItem::Side side, Node& gift) {
    auto taken = [this, day, side, gift = Ref<Node>(&gift)](const Message&) {
        auto& welfare = Data->of<WelfareData>();
        auto& list = welfare.actManyGoldInfo.list;
        const int before = welfare.actManyGoldInfo.claimed(day.row->day);
        std::erase_if(list, [&](auto& one) { return toNumber(one.first) == day.row->day; });
        list[std::to_string(day.row->day)] = std::to_string(before | side);
        main->welfare->gather(side == ColorDiamondWelfareItem::Free ? day.row->normal_reward : day.row->super_reward,
            gift ? *gift : this->list->node());
        show();
    };
    Socket->AskInTurn(CMD.ActManyGold_reward, {{"day", day.row->day}, {"type", int(side)}}, {this, taken});
}
