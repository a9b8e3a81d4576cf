#include "welfare/days/ColorDiamonWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"

// --- a day ---

size_t ColorDiamondWelfareItem::Day::identity() const { return row ? size_t(row->day) : 0; }

void ColorDiamondWelfareItem::onCreate() {
    freeSignBtn->onClick = {this, [this] { claim(Free); }};
    monthSignBtn->onClick = {this, [this] { claim(Card); }};
}

void ColorDiamondWelfareItem::claim(Side side) { panel_->claim(day_, side); }

void ColorDiamondWelfareItem::show(const Day& day) {
    day_ = day;
    titleTxt->set(tr("ColorDiamondWelfareItem.titleTxt", day.row->day));
    if (auto gift = ResInfo::str2info(day.row->normal_reward)) coinBox->show(*gift);
    if (auto gift = ResInfo::str2info(day.row->super_reward)) goldBox->show(*gift);
    auto state = [&](Side side) {
        return day.claimed & side ? ClaimButton::Claimed : day.open(side) ? ClaimButton::Open : ClaimButton::NotYet;
    };
    freeSignBtn->show(state(Free));
    monthSignBtn->show(state(Card));
    node().dress.look = day.canGet() ? "paperGold" : day.reached ? "paperGrey" : "paper";
}

// --- the panel ---

void ColorDiamonWelfarePanel::onCreate() {
    goToRechargeBtn->onClick = {this, [] {
                                    main->welfare->hideColorDiamond();
                                    main->welfare->showRechargePanel();
                                }};
}

void ColorDiamonWelfarePanel::onDisable() {
    if (main && main->isActive()) Data->role->act_manygold.update(0);
}

void ColorDiamonWelfarePanel::onInfo(const Message& msg) {
    Data->of<WelfareData>().initActManyGold(msg.data());
    show(true);
}

// Order of the days: those with a reward to claim, the latest first, then today, later days, and past days with the
// latest first.
static std::pair<int, int> turnOf(const ColorDiamondWelfareItem::Day& day, int today) {
    const int number = day.row->day;
    if (day.canGet()) return {0, -number};
    if (number == today) return {1, number};
    return day.reached ? std::pair(3, -number) : std::pair(2, number);
}

void ColorDiamonWelfarePanel::show(bool anew) {
    auto& info = Data->of<WelfareData>().actManyGoldInfo;
    const bool card = info.vip >= Cache->number("so_many_gold_special");
    std::vector<Day> days;
    for (auto& row : Cache->of<WelfareTables>().SoManyGoldList)
        days.push_back({&row, info.claimed(row.day), row.day <= info.days, card});
    std::ranges::sort(days, {}, [&](auto& day) { return turnOf(day, info.days); });
    anew ? list->fill(days) : list->update(days);
    diamond->set("caveDiamond" + std::to_string(std::clamp(info.days, 0, 7)));
    daysTxt->set(tr("ColorDiamonWelfarePanel.daysTxt", std::max(info.days, 0)));
    cardTxt->set(tr("ColorDiamonWelfarePanel.card" + std::to_string(std::clamp(info.vip, 0, 3))));
}

void ColorDiamonWelfarePanel::claim(const Day& day, ColorDiamondWelfareItem::Side side) {
    auto taken = [this, day, side](const Message&) {
        auto& welfare = Data->of<WelfareData>();
        auto& list = welfare.actManyGoldInfo.list;
        const int before = welfare.actManyGoldInfo.claimed(day.row->day);
        std::erase_if(list, [&](auto& one) { return toNumber(one.first) == day.row->day; });
        list[std::to_string(day.row->day)] = std::to_string(before | side);
        main->welfare->gather(side == ColorDiamondWelfareItem::Free ? day.row->normal_reward : day.row->super_reward,
            diamond->node());
        show(false);
    };
    Socket->AskInTurn(CMD.ActManyGold_reward, {{"day", day.row->day}, {"type", int(side)}}, {this, taken});
}
