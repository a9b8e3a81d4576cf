#include "pieces/Settlement.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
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
    constexpr int late = 1; // seconds; the server's clock may be slightly behind
    const int64_t now = Data->role->now(), today = GameDay::begin(now) + hour_ * 3600;
    const bool over = today <= now;
    const int64_t until = over ? today + GameDay::length : today;
    if (next_ && until != next_) process().after(late, onHour);
    next_ = until;
    const bool claimed = reward_ == ClaimButton::Claimed && over;
    awardCdTxt->set(claimed ? tr("Settlement.claimed") : tr("Settlement.left", StringUtil::Data2Str(until - now)));
}
