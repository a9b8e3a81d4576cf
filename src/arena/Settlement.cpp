#include "arena/Settlement.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"

void Settlement::onCreate() {
    boxBtn->onClick = {this, [this] {
                           roundLight->setActive(false);
                           onOpen();
                       }};
}

void Settlement::show(std::string_view hourSetting, ClaimButton::State reward) {
    hours_ = DayHours(StringUtil::leadingZero(uint32_t(Cache->number(hourSetting)) % 24, 2) + ":00-23:59");
    reward_ = reward;
    roundLight->setActive(reward == ClaimButton::Open);
    awardCdTxt->node().dress.look = reward == ClaimButton::Open ? "badge" : "sign";
    awardCdTxt->face = reward == ClaimButton::Open ? Face::Bold : Face::Regular;
    awardCdTxt->color = reward == ClaimButton::Open ? Color{92, 48, 10} : Color{255, 222, 150};
    next_ = 0;
    cancelInvokes();
    invoke(1, &Settlement::tick, 1);
    tick();
}

void Settlement::tick() {
    int64_t now = Data->role->now();
    auto next = hours_.next(now);
    int64_t until = next ? next->from : 0;
    if (next_ && until != next_) onHour();
    next_ = until;
    if (reward_ == ClaimButton::Open)
        awardCdTxt->set(tr("Settlement.claim"));
    else if (reward_ == ClaimButton::Claimed && hours_.running(now))
        awardCdTxt->set(tr("Settlement.claimed"));
    else
        awardCdTxt->set(tr("Settlement.left", StringUtil::Data2Str(until - now)));
}
