#include "worldwar/army/soldiers/Wow3RecruitAccPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "worldwar/army/soldiers/Muster.h"

void Wow3RecruitAccPanel::onCreate() {
    MusterSheet::onCreate();
    accBtn->onClick = {this, &Wow3RecruitAccPanel::speed};
    for (auto& one : itemList)
        one->drum = true;
    drummer->pose("daixi", {{-196, 244}, 168});
}

void Wow3RecruitAccPanel::begin() {
    nowTime_ = int(Data->role->now());
    perTime_ = secondsEach();
    stock_ = {};
}

void Wow3RecruitAccPanel::refresh() {
    const bool first = stock_.takers.empty();
    SharedStock stock{.held = {reserve()}};
    for (int pid : Data->of<WorldWarArmyData>().places(troop_)) {
        auto& one = stock.takers.emplace_back(SharedStock::Taker{.id = pid, .price = {1}});
        const auto& entry = soldiersOf(pid);
        if (!entry.conscript || entry.expire <= nowTime_) continue;
        one.room = entry.conscript; // the time alone would count more if the bonus has risen since they set out
        if (perTime_ > 0) one.room = std::min(one.room, int(std::ceil(float(entry.expire - nowTime_) / perTime_)));
    }
    choose(std::move(stock));
    for (size_t i = 0; first && i < places; ++i) // as many as the reserve has, beginning with the first hero
        stock_.takers[i].num = stock_.most(i);
    for (size_t i = 0; i < places; ++i)
        showItem(i);
    showTotals();
}

void Wow3RecruitAccPanel::showItem(size_t index) {
    Wow3RecruitAccItem& one = itemList[index];
    const auto* troop = troopOf(troop_);
    const auto& entry = soldiersOf(stock_.takers[index].id);
    showIf(entry.heroid, one.time1Txt, one.time2Txt, one.prepareTxt);
    if (!entry.heroid) return one.showNone(troop && int(index) >= troop->posmax);
    one.showHero(entry);
    const auto& taker = stock_.takers[index];
    const double left = taker.room ? entry.expire - nowTime_ : 0;
    const std::string now = StringUtil::timeFormat(left, true);
    one.time1Txt->set(taker.num ? "[s]" + now + "[/s]" : now);
    one.time2Txt->set(StringUtil::timeFormat(taker.num < taker.room ? left - double(perTime_) * taker.num : 0, true));
    one.prepareTxt->set(tr("Wow3RecruitAccItem.prepareTxt", taker.num));
    one.lay({.room = entry.max,
        .helmets = entry.num + taker.num,
        .guests = entry.num + entry.conscript,
        .from = entry.num,
        .most = stock_.most(index),
        .chosen = taker.num});
    one.prepareTxt->setActive(taker.num);
    one.placeOverPot(one.prepareTxt->node());
}

void Wow3RecruitAccPanel::showTotals() {
    prepareTxt->set(tr("Wow3RecruitAccPanel.prepareTxt", stock_.taken(), reserve()));
}

void Wow3RecruitAccPanel::speed() {
    const std::string list = stock_.list();
    if (list.empty() || over_) return;
    Socket->Ask(CMD.WorldWar_speed, {{"troopid", troop_}, {"list", list}}, {this, &Wow3RecruitAccPanel::onSpeed},
        {this, &Wow3RecruitAccPanel::lost});
}

void Wow3RecruitAccPanel::onSpeed(const Message&) {
    constexpr float seen = .9f; // by then everybody wears a helmet
    over_ = true;
    process().sound().effect("drum");
    for (size_t i = 0; i < places; ++i)
        if (std::exchange(stock_.takers[i].num, 0)) itemList[i].cheer();
    refresh();
    invoke(seen, &Wow3RecruitAccPanel::leave);
}
