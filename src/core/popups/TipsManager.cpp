#include "core/popups/TipsManager.h"
#include "core/popups/FreePlace.h"
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"

template <> TipsManager* Service<TipsManager>::get() const { return TipsManager::Instance(); }

static constexpr float lineHeight = 36, widest = 600, gap = 16;
static constexpr float top = 182;        // a toast that has risen above this height vanishes
static constexpr Vec2 upAndDown{0, 420}; // how far from the middle they may lie
static constexpr size_t mostWaiting = 1000;

void TipsManager::onCreate() {
    node().dress.hint = "free";
    node().depth = 2000; // above everything else
}

void TipsManager::show(const std::string& msg, int size) {
    if (heard) heard(msg);
    if (showList.size() < mostWaiting) showList.push_back({msg, size}); // more come only from a damaged server
    std::erase_if(list, [](auto& t) { return !t; });
    if (!list.empty()) return; // the running timer will show it
    cancelInvoke(&TipsManager::beginMovie);
    invoke(0, &TipsManager::beginMovie, .4f); // at the end of the frame, when pop-ups that come with it are known
}

void TipsManager::remind(const std::string& msg) {
    auto isSeen = [&](auto& tip) { return tip && tip->label->text() == msg; };
    if (std::ranges::none_of(list, isSeen) && std::ranges::find(showList, msg, &MsgInfo::msg) == showList.end())
        show(msg);
}

void TipsManager::letPass(double seconds) { waits_ = process().scaled() + seconds; }

// Moves the toasts together.
void TipsManager::giveWay() {
    float wide = 0, above = -1000, below = 1000;
    for (auto& t : list) {
        if (!t) continue;
        const Vec2 size = t->node().size;
        wide = std::max(wide, size.x);
        above = std::max(above, t->y + size.y / 2);
        below = std::min(below, t->y - size.y / 2);
    }
    if (above < below) return;
    const Vec2 middle{0, (above + below) / 2}, size{wide, above - below};
    if (hidesUrgent(node(), size, panel->rest() + middle))
        process().tweenTo(*panel, Motion::Place, freePlace(node(), size, {}, upAndDown) - middle, .2f);
}

void TipsManager::beginMovie() {
    if (showList.empty() || process().scaled() < waits_) return giveWay();
    const bool first = list.empty();
    Tips& tip = tip_.make(*panel);
    tip.showTime = process().real();
    list.emplace_back(&tip);
    auto [msg, size] = showList.front();
    showList.pop_front();
    Label& l = *tip.label;
    l.size = size;
    l.fixed |= Label::Size;
    l.set(msg);
    Node& n = tip.node();
    constexpr float rim = 8;
    float wide = std::min(widest, l.measure().x + 48), line = l.measure(wide - 2 * rim).y; // of one or more lines
    n.size = {wide, line > lineHeight ? line + 2 * rim : lineHeight};
    l.node().size = n.size;
    tip.y = (lineHeight - n.size.y) / 2; // longer toasts grow downwards, so that the upper edges are in line
    n.moveTo({0, tip.y});
    moveList(n.size.y + gap);
    if (first) {                   // those who wait already will have room there, too
        constexpr size_t seen = 4; // at once
        const float rise = float(std::min(showList.size(), seen - 1)) * (lineHeight + gap);
        const Vec2 room = freePlace(node(), n.size + Vec2{0, rise}, {}, upAndDown);
        panel->moveTo(room - Vec2{0, tip.y + rise / 2});
    }
    constexpr float toRead = 2.5f;
    Handler<> fades{&tip, [this, &tip] { hideTip(tip, toRead); }};
    process().tween(n, Motion::Scale, Vec2{.75f, .75f}, Vec2{1, 1}, .15f).then(fades);
}

void TipsManager::moveList(float height) {
    for (auto now = list; auto& t : now) {
        if (!t) continue;
        t->y += height;
        process().tweenTo(t->node(), Motion::Place, Vec2{0, t->y}, .5f);
        if (t->y - t->node().size.y / 2 > top) hideTip(*t);
    }
}

void TipsManager::hideTip(Tips& tip, float delay) {
    Handler<> gone{&tip, [this, &tip] { remove(tip); }};
    process().tweenTo(tip.node(), Motion::Alpha, .2f, .15f, delay);
    process().tweenTo(tip.node(), Motion::Scale, Vec2{.75f, .75f}, .15f, delay).only(gone);
}

void TipsManager::remove(Tips& tip) {
    std::erase_if(list, [&](auto& t) { return !t || t.get() == &tip; });
    tip.node().destroyNow();
    if (list.empty() && showList.empty()) cancelInvoke(&TipsManager::beginMovie);
}

void TipsManager::removeAllTips() {
    for (auto now = list; auto& t : now)
        if (t && process().real() - t->showTime > 20) hideTip(*t);
}

void TipSign::show(int count, bool check) {
    if (!GlobalTools::current().isReviewBuild) setActive(check && count > 0);
}

void TipSign::showNumber(int count, bool check) {
    constexpr int most = 99;
    show(count, check);
    if (count < 2 && !node().find("~number")) return;
    Node& n = node().at("~number");
    auto& number = n.need<Label>();
    number.set(std::to_string(std::min(count, most)));
    number.size = 18;
    number.face = Face::Bold;
    number.align = 0;
    number.color = {74, 36, 6};
    n.dress.look = "count";
    n.size = {count > 9 ? 36.f : 28.f, 28};
    n.moveTo({});
    n.setActive(count > 1);
}
