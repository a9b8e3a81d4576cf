#include "knights/home/KnightAddPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"

void KnightAddScrollItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    okBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Agree); }};
    canelBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Refuse); }};
}

void KnightAddScrollItem::show(const KnightData::MemberInfo& info) {
    uid_ = info.uid;
    icon->show(info.mod, info.quality);
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(tr("KnightAddScrollItem.levelTxt", info.level));
    cpiTxt->set(tr("KnightAddScrollItem.cpiTxt", info.cpi));
}

void KnightAddPanel::onList(const Message& msg) {
    auto& order = Data->of<KnightData>();
    order.initAddInfo(msg.data()["list"]);
    list->update(order.addList);
    showGuests();
}

void KnightAddPanel::onNotify(const Message&) { // another applicant, who is shown at once
    Data->role->union_apply.update(0);
    replies.ask();
}

// --- the applicants at the door ---

namespace {
struct Place {
    Vec2 feet;
    float high;
};
constexpr Place of[] = {{{-98, 50}, 156}, {{98, 50}, 156}, {{-222, 108}, 140}, {{222, 108}, 140}};
constexpr Vec2 door{0, 222};
constexpr float walks = .9f; // seconds
float outside(const Process& process) { return process.canvasSize().x / 2 + 80; }
} // namespace

void KnightAddPanel::showGuests() {
    auto& all = Data->of<KnightData>().addList;
    auto waits = [&](auto& uid) { return std::ranges::find(all, uid, &KnightData::MemberInfo::uid) != all.end(); };
    for (size_t i = 0; i < guest.size(); ++i) {
        if (waiting_[i].empty() || waits(waiting_[i])) continue;
        waiting_[i].clear();
        guest[i].setActive(false);
    }
    for (auto& one : all) {
        if (std::ranges::find(waiting_, one.uid) != std::end(waiting_)) continue;
        auto place = std::ranges::find_if(waiting_, &std::string::empty);
        if (place == std::end(waiting_)) return;
        *place = one.uid;
        const size_t i = size_t(place - waiting_);
        const Place& there = of[i];
        const bool left = there.feet.x < 0;
        guest[i].setActive(true);
        guest[i].show(one.mod);
        guest[i].node().alpha = 1;
        guest[i].node().scale = {1, 1};
        guest[i].changeDirect = left ? BaseAvatar::Right : BaseAvatar::Left;
        guest[i].standAt({(left ? -1.f : 1.f) * outside(process()), there.feet.y}, there.high);
        guest[i].showMoveTo(BaseAvatar::middleOf(there.feet, there.high), {}, walks);
    }
}

void KnightAddPanel::leave(const std::string& uid, Answer answer) {
    auto place = std::ranges::find(waiting_, uid);
    if (place == std::end(waiting_)) return showGuests();
    const size_t i = size_t(place - waiting_);
    const bool left = of[i].feet.x < 0, comesIn = answer == Agree;
    BaseAvatar& one = guest[i];
    one.changeDirect = left == comesIn ? BaseAvatar::Right : BaseAvatar::Left;
    const Vec2 to = comesIn ? door : Vec2{(left ? -1.f : 1.f) * outside(process()), of[i].feet.y};
    const float high = of[i].high * (comesIn ? .6f : 1);
    if (comesIn) process().tween(one.node(), Motion::Scale, Vec2{1, 1}, Vec2{.6f, .6f}, walks);
    one.showMoveTo(BaseAvatar::middleOf(to, high), {this, &KnightAddPanel::showGuests}, walks);
}

void KnightAddPanel::onDisable() {
    for (size_t i = 0; i < guest.size(); ++i) {
        waiting_[i].clear();
        guest[i].setActive(false);
    }
}

// --- the panel ---

void KnightAddPanel::answer(const std::string& uid, Answer answer) {
    auto whoIsLeft = [this] { // the applicant has gone, or somebody else has answered
        if (isActive()) replies.ask();
    };
    Socket->AskInTurn(CMD.Union_check, {{"uid", uid}, {"type", int(answer)}},
        {this, [this, uid, answer](const Message&) { answered(uid, answer); }}, {this, whoIsLeft});
}

void KnightAddPanel::answered(const std::string& uid, Answer answer) {
    auto& order = Data->of<KnightData>();
    std::erase_if(order.addList, [&](auto& one) { return one.uid == uid; });
    list->update(order.addList);
    leave(uid, answer);
}
