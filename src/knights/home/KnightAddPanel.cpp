#include "knights/home/KnightAddPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

// --- somebody who waits ---

static std::string withGift(const KnightData::MemberInfo& guest) { // nobody comes to a new home with empty hands
    constexpr int gifts[] = {Tool::Lantern, Tool::Mug, Tool::Spoon};
    return holding(guest.mod, gifts[std::hash<std::string>()(guest.uid) % std::size(gifts)]);
}

void KnightAddScrollItem::onCreate() {
    icon->isEmotion(true);
    canelBtn->calm = true; // who was sent away may never come back
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    okBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Agree); }};
    canelBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Refuse); }};
}

void KnightAddScrollItem::show(const KnightData::MemberInfo& info) {
    uid_ = info.uid;
    if (const std::string model = withGift(info); std::exchange(model_, model) != model) icon->show(model);
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(tr("KnightAddScrollItem.levelTxt", info.level));
    cpiTxt->set(tr("KnightAddScrollItem.cpiTxt", info.cpi));
}

void KnightAddScrollItem::onUpdate() { // they look at the door
    icon->changeDirect = node().rest().x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
}

void KnightAddScrollItem::walkFrom(Vec2 place) {
    constexpr float walks = .5f; // seconds
    const Vec2 goal = icon->node().onCanvas() - icon->node().shift, way = place - goal;
    if (way.length() < 1) return;
    auto arrive = [this] {
        icon->changeState = BaseAvatar::stand;
        node().renew(); // the finger may still mean whoever stood here
    };
    icon->changeState = BaseAvatar::walk;
    process().tween(icon->node(), Motion::Shift, way, Vec2{}, walks).with(Ease::Linear).only({this, arrive});
}

// --- the door ---

void KnightAddPanel::onList(const Message& msg) {
    applicants_ = msg.as<std::vector<KnightData::MemberInfo>>("list");
    list->update(applicants_);
}

void KnightAddPanel::onNotify(const Message&) { // another applicant, who is shown at once
    Data->role->union_apply.update(0);
    replies.ask();
}

void KnightAddPanel::answer(const std::string& uid, Answer answer) {
    auto whoIsLeft = [this] { // the applicant has gone, or somebody else has answered
        if (isActive()) replies.ask();
    };
    Socket->AskInTurn(CMD.Union_check, {{"uid", uid}, {"type", int(answer)}},
        {this, [this, uid, answer](const Message&) { answered(uid, answer); }}, {this, whoIsLeft});
}

void KnightAddPanel::answered(const std::string& uid, Answer answer) {
    auto& all = applicants_;
    auto one = std::ranges::find(all, uid, &KnightData::MemberInfo::uid);
    if (one == all.end()) return;
    std::map<std::string, Vec2> stood;
    for (size_t i = 0; i < all.size(); ++i)
        if (auto* row = list->row(int(i))) stood[all[i].uid] = row->icon->node().onCanvas();
    if (isActive() && stood.contains(uid)) leave(stood[uid], withGift(*one), answer);
    all.erase(one);
    list->update(all);
    process().arrange();
    for (size_t i = 0; i < all.size(); ++i) // the others move up
        if (auto* row = list->row(int(i)); row && stood.contains(all[i].uid)) row->walkFrom(stood[all[i].uid]);
}

void KnightAddPanel::leave(Vec2 from, const std::string& model, Answer answer) {
    constexpr Vec2 threshold{0, 260};
    constexpr float walks = .9f, far = .6f; // seconds, and how small somebody is in the door
    const bool comesIn = answer == Agree;
    const float side = from.x < 0 ? -1.f : 1.f, outside = process().canvasSize().x / 2 + 80;
    const Vec2 to = comesIn ? threshold : Vec2{side * outside, from.y};
    BaseAvatar& one = guest[gone_++ % guest.size()];
    one.setActive(true);
    one.show(model);
    one.changeDirect = to.x > from.x ? BaseAvatar::Right : BaseAvatar::Left;
    one.node().moveTo(from);
    if (comesIn) openDoor();
    process().tween(one.node(), Motion::Scale, Vec2{1, 1}, Vec2{1, 1} * (comesIn ? far : 1), walks);
    one.showMoveTo(to, {&one, [&one] { one.setActive(false); }}, walks);
}

void KnightAddPanel::openDoor() {
    constexpr float stays = 1.4f;
    door->setActive(true);
    cancelInvoke(&KnightAddPanel::shutDoor);
    invoke(stays, &KnightAddPanel::shutDoor);
}

void KnightAddPanel::shutDoor() { door->setActive(false); }

void KnightAddPanel::onDisable() {
    shutDoor();
    for (auto& one : guest)
        one->setActive(false);
}
