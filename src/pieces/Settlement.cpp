#include "pieces/Settlement.h"
#include "core/tools/RenewHours.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"

void Settlement::onCreate() {
    boxBtn->onClick = {this, [this] {
                           roundLight->setActive(false);
                           onOpen();
                       }};
}

void Settlement::show(std::string_view hourSetting, ClaimButton::State reward) {
    hour_ = Cache->number(hourSetting);
    reward_ = reward;
    roundLight->setActive(reward == ClaimButton::Open);
    claimBtn->setActive(reward == ClaimButton::Open);
    awardCdTxt->setActive(reward != ClaimButton::Open);
    next_ = 0;
    cancelInvokes();
    invoke(1, &Settlement::tick, 1);
    tick();
}

void Settlement::tick() {
    const int64_t settled = renewedUntil(), today = GameDay::begin(settled) + hour_ * 3600;
    const bool over = today <= settled;
    const int64_t until = over ? today + GameDay::length : today;
    if (next_ && until != next_) onHour();
    next_ = until;
    const bool claimed = reward_ == ClaimButton::Claimed && over;
    const int64_t left = until - Data->role->now();
    awardCdTxt->set(claimed ? tr("Settlement.claimed") : tr("Settlement.left", StringUtil::Data2Str(left)));
}
