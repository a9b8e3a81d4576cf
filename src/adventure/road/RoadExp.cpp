#include "adventure/road/RoadExp.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Settings.h"
#include "engine/Process.h"

void RoadExp::onCreate() {
    process().tween(glow->node(), Motion::Alpha, .45f, 1, .6f).with(Ease::InOut).looping(Play::PingPong);
}

void RoadExp::lie(int64_t exp, int64_t more) {
    lying_ = exp;
    rate_ = more;
    showExp();
}

void RoadExp::showExp() {
    if (held_) return;
    ExpBar::showExp();
    const int level = Data->role->level;
    auto* next = Cache->RoleLevelupExpList[level + 1];
    levelTxt->set(std::to_string(level));
    nextTxt->set(next ? std::to_string(level + 1) : "");
    nextTxt->setActive(next);
    worth_ = expLine->gained = 0;
    glow->setActive(false);
    if (!next || next->exp() <= 0 || lying_ <= 0) return;
    const int64_t missing = std::max<int64_t>(0, next->exp() - Data->role->exp);
    worth_ = missing > lying_ ? float(lying_) / float(missing) : 1;
    expLine->gained = std::min(float(lying_) / float(next->exp()), 1 - expLine->held);
    glow->setActive(enough());
    expTxt->set(enough() ? tr("RoadExp.enough", level + 1) : untilEnough(missing));
}

std::string RoadExp::untilEnough(int64_t missing) const {
    constexpr int64_t minute = 60, hour = 3600, day = 24 * hour;
    const int64_t rate = std::max<int64_t>(1, rate_), left = (missing - lying_) / rate;
    const std::string all = StringUtil::formatCount(missing);
    // No more than a day's worth gathers at once.
    if (missing / rate >= day) return tr("RoadExp.daily", all, left / day + 1);
    return tr("RoadExp.lying", all, StringUtil::formatCount(lying_),
        left >= 2 * hour ? tr("RoadExp.hours", left / hour + 1) : tr("RoadExp.minutes", left / minute + 1));
}

// --- the heap pours into the bar ---

void RoadExp::gain(int64_t exp) {
    auto* next = Cache->RoleLevelupExpList[toNumber(levelTxt->text()) + 1];
    worth_ = 0; // what lay there is on its way
    from_ = expLine->held;
    more_ = next && next->exp() > 0 ? std::min(float(exp) / float(next->exp()), 1 - from_) : 0;
    expLine->gained = more_;
}

void RoadExp::pour(float part) {
    expLine->held = from_ + more_ * part;
    expLine->gained = more_ * (1 - part);
}

Vec2 RoadExp::end(float part) const {
    return expLine->node().onCanvas({expLine->node().size.x * (from_ + more_ * part - .5f), 0});
}

bool RoadExp::risen() const { return Data->role->level > toNumber(levelTxt->text()); }

void RoadExp::shine() {
    const float half = expLine->node().size.x / 2, y = expLine->node().rest().y;
    const float middle = expLine->node().rest().x;
    runner->setActive(true);
    process()
        .tween(runner->node(), Motion::Place, Vec2{middle - half, y}, Vec2{middle + half, y}, .1f)
        .with(Ease::In)
        .only({this, [this] { runner->setActive(false); }});
}

void RoadExp::turnLevel() {
    const int level = Data->role->level;
    flip(*levelTxt, level);
    if (Cache->RoleLevelupExpList[level + 1]) flip(*nextTxt, level + 1);
}

void RoadExp::flip(Label& badge, int level) {
    constexpr float half = .09f;
    Node& n = badge.node();
    auto back = [this, &badge, &n, level] {
        badge.set(std::to_string(level));
        process().tween(n, Motion::Scale, Vec2{0, 1.3f}, Vec2{1, 1}, half * 2).with(Ease::OutBack);
    };
    process().tween(n, Motion::Scale, Vec2{1, 1}, Vec2{0, 1.3f}, half).with(Ease::In).only({&badge, back});
}
